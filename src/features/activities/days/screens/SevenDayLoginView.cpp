/*
 * Shows the rewards of the player's login round and lets today's be claimed. Everything is drawn
 * from the model by Refresh, and claims go out as a command. The screen closes when the model
 * reports the claim, not when the button is tapped.
 */
#include "features/activities/days/screens/SevenDayLoginView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "config/units/Heroes.h"
#include "engine/ui/Events.h"
#include "features/activities/days/SevenDayLoginSystem.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"
#include "ui/main/lobby/UIHelper.h"

namespace App::Runtime::View {

using namespace Modules;

void SevenDayLoginView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  Ui().btnGet->Init("领取", [this] { OnReceiveReward(); });
  WhileOpen<SevenDayLoginReceiveRewardEvent>(*this, [this] { Close(); });
  WhileOpen<SevenDayLoginEnterNewDayEvent>(*this, [this] { Refresh(); });
}

void SevenDayLoginView::OnShow() {
  // Draws the stored record at once and then asks for a new day. The command sends nothing if the
  // day is the same, and otherwise the new day event draws the screen again.
  Refresh();
  SendCommand(GameLogic::SevenDayLoginEnterNewDayCommand());
}

void SevenDayLoginView::Refresh() {
  const ISevenDayLoginModel& model = *GetModel<ISevenDayLoginModel>();
  const auto* mine = model.GetDbModel();
  auto rows = model.GetCfgs();
  // The checks come before front() and back(), which need at least one row.
  if (!mine || rows.empty()) return Close();
  const auto& first = *rows.front();  // its texts and pictures are those of the whole round
  // Claims through the button, which ignores a quick second tap.
  auto claim = [this] { Engine::PointerEvents::Click(Ui().btnGet->Object()); };
  DailyRewardParam days{.Desc = first.TitleDesc, .Footer = first.BgSevenDay, .Bg = first.Bg};
  // Days are numbered by their place in the list, not by the row's own Day, so the order of the
  // table matters.
  for (int32_t day = 1; const auto* row : rows) {
    // With CurrentReceiveDay 3 and nothing claimed today, days 1 and 2 are shown as received, day
    // 3 can be claimed and later days are plain.
    bool isToday = day == mine->CurrentReceiveDay && !mine->IsTodayReceived;
    days.List.push_back({.Day = day,
                         .IsActive = isToday,
                         .IsReceived = day < mine->CurrentReceiveDay,
                         .Item = row->Reward,
                         .ShowItem = row->ShowReward,
                         .OnReceiveReward = isToday ? claim : std::function<void()>(),
                         .Bg = first.BgItem,
                         .Desc = row->ItemDesc});
    ++day;
  }
  Ui().dailyRewardList->Set(days);
  // The last day's display reward is preferred, with the real reward as the fallback. This comes
  // after the list is set, because ShowLast changes the list's last entry.
  ShowLast(rows.back()->ShowReward.value_or(rows.back()->Reward).Id);
  if (first.BgTop) ShowSprite(*Ui().ImgHeader, FindSprite(first.BgTop));
  // Without a title reward, or if its item isn't found, hero is null and the figure is hidden.
  const auto* hero = first.ShowTitleReward ? GetSystem<IItemSystem>()->GetCfg(first.ShowTitleReward->Id) : nullptr;
  Ui().sgTitleHero->Object().SetActive(hero);
  if (hero) UIHelper::SetHeroSkeleton(*hero, *Ui().sgTitleHero, 1);
  Ui().txtGiftReward1Txt->text = Text(first.GiftTxt1);
  Ui().txtGiftReward2Txt->text = Text(first.GiftTxt2);
  // Set on each refresh, because a new day makes a used button available again.
  Ui().btnGet->SetInteractable(!mine->IsTodayReceived);
  Ui().btnGet->SetName(mine->IsTodayReceived ? "已领取" : "领取");
}

// Shows a hero card for the final reward if a hero has that item id. For other items the card is
// hidden and the list's entry stays as it is.
void SevenDayLoginView::ShowLast(int32_t item) {
  const auto& heroes = Rows().TbHero.DataList();
  auto hero = std::ranges::find(heroes, item, &Cfg::HeroCfg::ItemId);
  bool isHero = hero != heroes.end();
  Ui().heroCard->Object().SetActive(isHero);
  if (!isHero) return;
  Ui().dailyRewardList->lastDailyRewardItem->goHero->SetActive(false);  // the card shows rank and suit, too
  Ui().heroCard->Set({.HeroOrFragmentCfgId = hero->Id, .FromDrop = true, .OnClick = [this, item] {
                        GetSystem<IItemSystem>()->ShowItem({.ItemId = item, .ItemCount = 1}, nullptr);
                      }});
}

void SevenDayLoginView::OnReceiveReward() {
  const auto* mine = GetModel<ISevenDayLoginModel>()->GetDbModel();
  // Only a known claim gives the message. Without a record the command is still sent, and
  // ReceiveReward then does nothing.
  if (mine && mine->IsTodayReceived) return Helper::StaticHelper::ShowToast("今日已领取过奖励");
  SendCommand(GameLogic::SevenDayLoginReceiveRewardCommand());
}

}  // namespace App::Runtime::View
