/*
 * Draws one row of a ranking from its record. `FillItem` is the entry: it sets the texts and the
 * medals, then hands the head to `ShowHead` and the arena buttons to `ShowChallenge`. Parts that
 * the code tests for null may be missing from a template, while the rank, the name and the head
 * must exist. Nothing is kept between calls, so what a tap needs is copied into its handler.
 */
#include "features/social/leaderboard/LeaderboardContentItem.h"

#include "game/core/text/Text.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "game/interfaces/social/arena/IPvpArenaSystem.h"
#include "ui/kit/Children.h"
#include "ui/main/popups/AskLineUp.h"

namespace App::Runtime::View {

using Modules::PvpArena::IPvpArenaModel, Modules::PvpArena::IPvpArenaSystem;

namespace {

constexpr int64_t FirstPlayer = 110000000;  // lower ids are robots

}  // namespace

void ShowPower(Engine::Text& text, Engine::Image* icon, const LeaderboardContentItem& item) {
  text.text = std::to_string(item.IsPoker ? item.PokerGems : item.Data.power());
  if (!icon) return;
  icon->Object().Parent()->SetActive(!item.IsGuild());
  if (!item.IsPoker) return;  // a list shows either one or the other
  icon->sprite = Engine::SpriteSource()("Items/Gem");
  icon->color = Engine::Color::White;
}

void LeaderboardContentItemCtrl::FillItem(const LeaderboardContentItem& item, LeaderboardContentItem::Action headAct) {
  Object().SetActive(true);
  const auto& row = item.Data;
  int32_t rank = row.rank();
  txtRank->text = rank < 1 ? Text("未上榜") : std::to_string(rank);
  if (One) {
    // The medals replace the number for the first three: rank 3 hides the text, while rank 4 and
    // an unranked 0 keep it.
    txtRank->Object().SetActive(rank < 1 || rank > 3);
    ShowOnly(rank, {One, Two, Three});
  }
  // Only an empty name together with flag -1 gets the placeholder.
  txtName->text = row.guild_flag_id() == -1 && row.name().empty() ? Text("暂无公会") : row.name();
  if (txtValue) txtValue->text = Text(item.ShowValue);
  if (txtPower) ShowPower(*txtPower, imgPower.Get(), item);
  ShowHead(item);
  // The handler owns a copy of the row, because `item` is only a reference and may be gone by the
  // time of the tap.
  if (btnHead)
    btnHead->SetClick([row, headAct = std::move(headAct)] {
      if (headAct) headAct(row);
    });
  if (btnSelf || btnChallenge) ShowChallenge(row);
  if (txtNotRanked) txtNotRanked->text = Text("未上榜");
  if (txtMe) txtMe->text = Text("我");
}

void LeaderboardContentItemCtrl::ShowHead(const LeaderboardContentItem& item) {
  const auto& row = item.Data;
  bool isGuild = item.IsGuild();
  if (guildFlag) guildFlag->ShowFlag(row.guild_flag_id());
  head->Object().SetActive(!isGuild);
  if (!isGuild) head->SetHeadPortraitAndFrame(row.head_portrait(), row.head_win());
}

void LeaderboardContentItemCtrl::ShowChallenge(const Protobuf::LeaderboardRankItem& row) {
  IPvpArenaModel* arena = GetModel<IPvpArenaModel>();
  // The own row is found by its arena rank, so the id test is needed to keep a robot's row from
  // matching.
  bool isMe = arena && arena->MyRank() == row.rank() && row.id() > FirstPlayer;
  if (btnSelf) btnSelf->Object().SetActive(isMe);
  if (!btnChallenge) return;
  btnChallenge->Object().SetActive(!isMe);
  IPvpArenaSystem* system = GetSystem<IPvpArenaSystem>();
  if (isMe || !system) return;
  int64_t id = row.id(), power = row.power();
  auto challenge = [system, id, power] { system->ChallengeOpponent(id, power).Forget(); };
  btnChallenge->Init(system->IsCanBlitzBattle(id, power) ? "压制" : "挑战", [challenge] { AskLineUp(challenge); });
}

}  // namespace App::Runtime::View
