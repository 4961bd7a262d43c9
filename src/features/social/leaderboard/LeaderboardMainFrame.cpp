/*
 * Spreads a ranking over the podium, the list and the player's own row. `Show` turns each record
 * into an item, splits the items by rank and passes the first three on to the figures and to the
 * name plates, which both pick them by position. `Clear` hides these parts while a new ranking is
 * on its way, and the `FillItem` calls made by `Show` switch them on again.
 */
#include "features/social/leaderboard/LeaderboardMainFrame.h"

#include "config/units/Pets.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "game/interfaces/heroes/pets/IPetModel.h"
#include "game/looks.pb.h"
#include "ui/kit/Figures.h"

namespace App::Runtime::View {

using namespace Modules;

namespace {

// The pointer leads into the caller's vector, so it is good only during the call. With two items,
// index 2 gives null, which means an empty place.
const LeaderboardContentItem* At(const std::vector<LeaderboardContentItem>& items, size_t index) {
  return index < items.size() ? &items[index] : nullptr;
}

}  // namespace

void LeaderboardHeroItemCtrl::FillItem(const LeaderboardContentItem* item) {
  Object().SetActive(item != nullptr);
  if (!item) return;
  const auto& row = item->Data;
  IPetModel* pets = GetModel<IPetModel>();
  const auto* pet = pets ? pets->GetPetCfg(row.pet_cfg_id()) : nullptr;
  goPet->SetActive(pet != nullptr);
  if (pet) PlayFigure(*sgPet, pet->SpineRes);
  ShowPower(*txtPower, imgPower.Get(), *item);
  guildFlag->ShowFlag(row.guild_flag_id());
  // Skin ids start at 1. The same answer sets both `SkinStar` and `IsWearSkin`.
  bool wearsSkin = row.commander_skin_id() >= 1;
  ICommanderSystem* commanders = GetSystem<ICommanderSystem>();
  std::string spine =
      commanders
          ? commanders->GetShowSpine({.CfgId = row.commander_cfg_id(), .SkinStar = wearsSkin, .IsWearSkin = wearsSkin})
          : "";
  // Without a commander system, or without a figure for this look, the old figure is hidden
  // instead of being left from the player shown before.
  sgCommander->Object().SetActive(!spine.empty());
  if (!spine.empty()) PlayFigure(*sgCommander, spine);
}

void LeaderboardHerosCtrl::FillItem(const std::vector<LeaderboardContentItem>& items) {
  // Places go by position and not by the rank in the record, so the items must come sorted.
  One->FillItem(At(items, 0));
  Two->FillItem(At(items, 1));
  Three->FillItem(At(items, 2));
}

void LeaderboardRankItemCtrl::FillItem(const LeaderboardContentItem* item, LeaderboardContentItem::Action onShowInfo) {
  // An empty place keeps its plate and shows placeholder texts, unlike the figure above it. This
  // also brings back the plates that `Clear` has hidden.
  Object().SetActive(true);
  txtName->text = item ? item->Data.name() : Text("暂无玩家");
  txtValue->text = Text(item ? std::string_view(item->ShowValue) : "-");
  // The handler is set for an empty place too, with no row in it, so that a tap there no longer
  // opens the player of an earlier ranking.
  btnInfo->SetClick([row = item ? std::optional(item->Data) : std::nullopt, onShowInfo = std::move(onShowInfo)] {
    if (row && onShowInfo) onShowInfo(*row);
  });
}

void LeaderboardRankInfoCtrl::FillItem(const std::vector<LeaderboardContentItem>& items,
                                       const LeaderboardContentItem::Action& onShowInfo) {
  One->FillItem(At(items, 0), onShowInfo);
  Two->FillItem(At(items, 1), onShowInfo);
  Three->FillItem(At(items, 2), onShowInfo);
}

void LeaderboardMainFrameCtrl::RefreshSelfInfo(const LeaderboardContentItem& item,
                                               LeaderboardContentItem::Action headAct) {
  self->FillItem(item, std::move(headAct));
}

void LeaderboardMainFrameCtrl::RefreshExcellent(const std::vector<LeaderboardContentItem>& items,
                                                LeaderboardContentItem::Action onShowInfo) {
  heros->FillItem(items);
  rankInfo->FillItem(items, onShowInfo);
}

void LeaderboardMainFrameCtrl::SetRankValueDesc(std::string_view text) { txtValueTitle->text = Text(text); }

void LeaderboardMainFrameCtrl::Show(const LeaderboardData& board, const Style& style,
                                    LeaderboardViewListAdapter& list) {
  auto toItem = [&](const Protobuf::LeaderboardRankItem& row) {
    auto item = style.toItem ? style.toItem(row)
                             : LeaderboardContentItem{.Data = row, .ShowValue = std::to_string(row.rank_value())};
    // An action that `toItem` has set wins over the common one.
    if (!item.OnShowInfo) item.OnShowInfo = style.onShowInfo;
    return item;
  };
  std::vector<LeaderboardContentItem> first, others;
  // Records without a rank are dropped. Ranks 0, 2 and 4 give one item for the podium and one for
  // the list.
  for (const auto& row : board.LeaderboardRankItems)
    if (row.rank() >= 1) (row.rank() <= 3 ? first : others).push_back(toItem(row));
  // Only the podium is sorted here; the list keeps the order of the records.
  std::ranges::sort(first, {}, [](const auto& item) { return item.Data.rank(); });
  // No head action is given, so a tap on the player's own head does nothing. Without an own record
  // the row stays as it was, hidden if `Clear` ran before.
  if (board.MyRankItem) RefreshSelfInfo(toItem(*board.MyRankItem));
  list.SetItems(std::move(others), style.keepPosition);
  RefreshExcellent(first, style.onShowInfo);
}

void LeaderboardMainFrameCtrl::Clear(LeaderboardViewListAdapter& list) {
  heros->FillItem({});
  for (auto& place : {rankInfo->One, rankInfo->Two, rankInfo->Three}) place->Object().SetActive(false);
  list.SetItems({});
  self->Object().SetActive(false);
}

}  // namespace App::Runtime::View
