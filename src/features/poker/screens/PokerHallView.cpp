/*
 * Draws the doors to the two daily games and the tournament, each with a countdown, a lock and a
 * red dot. Refresh turns the hall state into an open flag and a time for each door, and
 * PokerGameDoor::Show turns those into what is seen. OnShow first draws what is already known and
 * then calls GetReady; the tournament event draws again.
 */
#include "features/poker/screens/PokerHallView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "features/poker/IPokerDungeonModel.h"
#include "features/poker/PokerEvents.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/poker/IPokerDungeonSystem.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Cfg::ItemType;

static std::string Label(std::string_view name) { return Text("{0}:", Text(name)); }

void PokerGameDoor::Show(bool isOpen, int64_t until, std::function<void()> onEnd, const std::string& whenOver) {
  bool isKnown = until > 0;  // the server has sent it
  // The final second already counts as over: with until at 100, the door is over when the clock
  // reads 100.
  bool isOver = isKnown && until <= Kestrel::Core::Utils::TimeUtil::CurrentUnixSeconds();
  txtActNum->text = !isKnown ? "" : isOver ? whenOver : Label(isOpen ? "活动结束倒计时" : "活动开启倒计时");
  txtActNum->color = Engine::Color::Rgb(isOver ? 0xFF0000 : 0xCBBDE8);
  // Show runs many times on the same door, so the earlier countdown is stopped before the door is
  // hidden or given a new time.
  txtActTime->Stop();
  txtActTime->Object().SetActive(isKnown && !isOver);
  if (isKnown && !isOver) txtActTime->Backward(until, std::move(onEnd));
  txtActTime->Object().Get<Engine::Text>()->color = Engine::Color::Rgb(isOpen ? 0x00FF00 : 0xFFEB04);
  // While the time is unknown, neither the lock nor the dot is shown.
  lock->SetActive(isKnown && !isOpen);
  redDotListener->Object().SetActive(isKnown && isOpen);
}

void PokerHallView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::PokerChallenge, ItemType::Chips, ItemType::Gem});
  Ui().generalBack->Set([this] { Close(); },
                        {{.Type = FeatureType::PvpArenaShop, .OnAction = [this](FeatureType) {
                            GetSystem<IPokerDungeonSystem>()
                                ->EnterPokerDungeonShop([] { ViewUtility::OpenView("PokerShopView").Forget(); })
                                .Forget();
                          }}});
  // Both doors open the same screen, which finds out from the hall state which game is on.
  for (auto& game : {Ui().blackjack, Ui().texsaPoker}) {
    game->btn->SetClick([] { ViewUtility::OpenView("PokerDungeonView").Forget(); });
    game->redDotListener->UpdateListener(RedDotPaths::POKERDUNGEON_BLACKJ_TEXSA);
  }
  Ui().champ->btn->SetClick([] { ViewUtility::OpenView("PokerChampView").Forget(); });
  Ui().champ->redDotListener->UpdateListener(RedDotPaths::POKERDUNGEON_POKERHALLCHAMP);
  WhileOpen<PokerChampDungeonEvent>(*this, [this] { Refresh(); });
  // OnShow rather than Refresh, because the hour may also call for new state through GetReady.
  WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
}

void PokerHallView::OnShow() {
  Refresh();
  GetSystem<IPokerDungeonSystem>()->GetReady();
}

void PokerHallView::Refresh() {
  const PokerHallState& hall = GetModel<IPokerDungeonModel>()->State();
  // When a daily countdown ends, the state itself is out of date, so drawing again would not be
  // enough.
  auto ask = [this] { GetSystem<IPokerDungeonSystem>()->GetReady(); };
  const auto& tables = Rows();
  // The closed game counts down to the opening hour of the day after EndTime, the open one to
  // EndTime itself. Without an EndTime this is 0, which Show treats as unknown.
  int64_t next = hall.EndTime ? Rules::PokerHours(tables, Rules::DaysLater(hall.EndTime, 1)).start : 0;
  // Before the answer, a tap would open the wrong game.
  for (auto& door : {Ui().blackjack, Ui().texsaPoker, Ui().champ}) door->btn->interactable = hall.IsReady;
  bool isPoker = hall.CurGame != 0;
  std::string over = Text("本活动已结束:");
  Ui().blackjack->Show(!isPoker, isPoker ? next : hall.EndTime, ask, over);
  Ui().texsaPoker->Show(isPoker, isPoker ? hall.EndTime : next, ask, over);

  bool isOpen = GetModel<IPokerDungeonModel>()->IsPokerTnTime();
  bool isPokerWeek = hall.PokerGameType != 0;
  Ui().txtChampTitle->text = !hall.IsReady ? "" : Text(isPokerWeek ? "德州扑克锦标赛" : "21点锦标赛");
  // The flag serves as the index: false takes sprite 0, true takes sprite 1. The list needs both
  // entries, as at() throws otherwise.
  Ui().imgChampIcon->sprite = Engine::SpriteSource()(Ui().champIconList.at(isPokerWeek));
  Ui().imgChampIcon->SetEnabled(hall.IsReady);
  // A closed tournament counts down to its start. With an end of 1000 and a length of 300, the
  // door counts to 700 while closed and to 1000 while open; an end of 0 stays 0, so the time
  // remains unknown.
  int64_t end = hall.PokerTourGameEndTime, until = end && !isOpen ? end - Rules::TournamentLength : end;
  Ui().champ->Show(isOpen, until, [this] { Refresh(); }, Text("锦标赛已结束"));
  // This and the two settings below must follow Show, which sets the colour, lock and dot on every
  // call.
  if (isOpen) Ui().champ->txtActNum->color = Engine::Color::Rgb(0xFFEB04);
  // Its ranking can be viewed, and its prize claimed, all week.
  Ui().champ->lock->SetActive(false);
  Ui().champ->redDotListener->Object().SetActive(true);
}

}  // namespace App::Runtime::View
