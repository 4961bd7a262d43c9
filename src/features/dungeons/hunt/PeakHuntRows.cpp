/*
 * Fills the widgets that show hunt players: the two sides of a match, the rows of the lists and
 * the places of the podium. Rows get their data from the caller but ask the model for the selected
 * stage and its state, so that stage must be selected before they are drawn. A row can switch
 * between a ranking place and a match, which is why each Set turns both halves on or off. Taps
 * open a player card or send support through the system.
 */
#include "features/dungeons/hunt/PeakHuntRows.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Commanders.h"
#include "features/social/leaderboard/PlayerCards.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/hunt/IPeakHuntSystem.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;
using Protobuf::EPeakHuntStageState;
using enum Protobuf::EPeakHuntStage;

/// The player's own name is green.
static void ShowName(Engine::Text& text, const LeaderboardRankItem& player) {
  bool isMe = player.uid() == GameArchitecture::Interface().GetModel<IPlayerModel>()->PlayerId();
  text.text = player.name();
  text.color = isMe ? Engine::Color::Rgb(0x36FF6A) : Engine::Color::White;
}

// --- A side of a match

void PeakHuntSide::Set(const LeaderboardRankItem* player, bool hasWon, bool canSupport, bool isSupported) {
  // Visibility is set for the empty side too, since the widget may have shown a player before.
  Details->SetActive(player != nullptr);
  Tip->SetActive(!player);
  Victory->SetActive(player && hasWon);
  Support->Object().SetActive(player && canSupport);
  IsSupport->SetActive(player && isSupported);
  // Texts and click handlers keep their old values here, but the objects that belong to a player
  // are hidden.
  if (!player) return;
  ShowName(*Name, *player);
  // A damage of 0 counts as no result yet.
  Damage->text = player->rank_value() ? std::to_string(player->rank_value()) : Text("暂无数据");
  Head->SetHeadPortraitAndFrame(player->head_portrait(), player->head_win());
  int64_t id = player->uid();
  // The handler keeps its own copy, because the pointer belongs to the caller's row and may be
  // gone by the time of the tap.
  HeadButton->SetClick([player = *player] { OpenPlayerCard(player); });
  Support->SetClick([this, id] { GetSystem<IPeakHuntSystem>()->SupportPeakHuntPlayerRequest(id).Forget(); });
}

// --- A row

void PeakHuntDungeonViewRankItemCtrl::Set(const LeaderboardRankItem& player) {
  SingleGo->SetActive(true);
  DoubleGo->SetActive(false);
  // Open places and players who aren't ranked come with an empty name.
  bool isThere = !player.name().empty();
  NameGo->SetActive(isThere);
  txtNoneGo->SetActive(!isThere);
  ShowName(*Name, player);
  RankValue->text = std::to_string(player.rank_value());
  Head->SetHeadPortraitAndFrame(player.head_portrait(), player.head_win());
  HeadButton->SetClick([player] { OpenPlayerCard(player); });

  const auto& model = *GetModel<IPeakHuntModel>();
  bool isShown = model.CurrentSelectStage() == PRE_SELECTION;
  int32_t rank = player.rank();
  // Ranks 1 to 3 have medals, and other ranks use the number text below. In later stages 0 is
  // passed and both stay hidden.
  ShowOnly(isShown ? rank : 0, {Rank1, Rank2, Rank3});
  Rank->Object().SetActive(isShown && (rank < 1 || rank > 3));
  Rank->text = rank < 1 ? Text("无") : std::to_string(rank);
  bool isOver = isShown && model.GetPeakHuntStageState(PRE_SELECTION) == EPeakHuntStageState::EventEnded;
  // Marks appear once the pre-selection is over. Rank 12 with damage is promoted and rank 17 is
  // eliminated; a rank below 1, or one in the top 16 without damage, gets neither mark.
  PromotionGo->SetActive(isOver && rank >= 1 && rank <= 16 && player.rank_value() >= 1);
  EliminationGo->SetActive(isOver && rank > 16);
}

void PeakHuntDungeonViewRankItemCtrl::SetNotQualified(const LeaderboardRankItem& me) {
  // The text below must come after this call, which writes the damage into the same field.
  Set(me);
  RankValue->text = Text("未获得参赛资格");
}

void PeakHuntDungeonViewRankItemCtrl::Set(const PeakHuntRoundListItem& row) {
  SingleGo->SetActive(false);
  DoubleGo->SetActive(true);
  // Participants can't support anybody.
  const auto& model = *GetModel<IPeakHuntModel>();
  const auto* stage = model.GetPeakHuntStageItemByStage(model.CurrentSelectStage());
  // A stage without an entry from the server counts as not qualified.
  bool isGuest = !stage || !stage->qualification();
  // One support per match, so both buttons go away as soon as either side has been chosen, and
  // also outside the challenge time.
  bool canSupport =
      isGuest && row.Support == 0 &&
      model.GetPeakHuntStageState(model.CurrentSelectStage()) == EPeakHuntStageState::RemainingChallengeTime;
  const auto& match = row.PeakHuntRoundItem;
  // A result of 1 means the left side won and 2 the right; any other value marks no winner.
  Left->Set(match.has_left_player() ? &match.left_player() : nullptr, match.result() == 1, canSupport,
            isGuest && row.Support == 1);
  Right->Set(match.has_right_player() ? &match.right_player() : nullptr, match.result() == 2, canSupport,
             isGuest && row.Support == 2);
}

// --- The podium

void PeakHuntTopRankItem::RenderItem(const LeaderboardRankItem* player) {
  SkeletonHero->Object().SetActive(player != nullptr);
  auto& button = Object().GetOrAdd<Engine::Button>();
  if (!player) {
    txtName->text = Text("暂无人上榜");
    txtDamage->text = Text("暂无数据");
    // Clears the handler of an earlier player, whose card would otherwise still open from the
    // empty place.
    return button.SetClick({});
  }
  txtName->text = player->name();
  txtDamage->text = std::to_string(player->rank_value());
  const auto& tables = Rows();
  const auto* skin = tables.TbCommanderSkin.GetOrDefault(player->commander_skin_id());
  const auto* commander = tables.TbCommander.GetOrDefault(player->commander_cfg_id());
  // The worn skin takes precedence over the commander's own figure; an id found in neither table
  // gives an empty name.
  SkeletonHero->Show(skin ? skin->SpineRes : commander ? commander->SpineRes : "");
  button.SetClick([player = *player] { OpenPlayerCard(player); });
}

}  // namespace App::Runtime::View
