/*
 * Joins the configured gift packs with the player's records of them. The configuration decides
 * which packs exist and how often each can be bought, and packs_ holds the counts and times.
 * GetGiftPacks builds its list from both, whereas the Cfg lookups read the tables alone and return
 * pointers to their rows.
 */
#include "features/shop/gifts/GiftPackModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/GiftPacks.h"

namespace App::Runtime::Modules {

using Cfg::GiftPackCfg;
using Cfg::GiftPackUICfg;

// Collects pointers into the table in table order, without copying rows. They are valid only as
// long as the table's data stays in place.
template <class Row, class Fits>
static std::vector<const Row*> Select(std::span<const Row> rows, Fits fits) {
  std::vector<const Row*> found;
  for (const Row& row : rows)
    if (fits(row)) found.push_back(&row);
  return found;
}

std::vector<GiftPackDbModel> GiftPackModel::GetGiftPacks(GiftPackType type) const {
  const GiftPackUICfg* look = GetGiftPackUICfg(type);
  std::vector<GiftPackDbModel> packs;
  for (const GiftPackCfg* row : GetGiftPackCfgs(type)) {
    // A pack with a record is always listed. One without a record is listed with default values if
    // its type is configured and not a popup, so a popup pack stays out until it has a record.
    if (auto told = GetGiftPack(row->Id))
      packs.push_back(*told);
    else if (look && !look->IsPopup)
      packs.push_back({.GiftPackId = row->Id});
  }
  // Unbought packs come first, since false sorts before true, and each group is ordered by id.
  // Unbought 7, bought 3 and unbought 5 become 5, 7, 3.
  std::ranges::sort(packs, {}, [](const auto& pack) { return std::pair(pack.IsPurchased, pack.GiftPackId); });
  return packs;
}

std::optional<GiftPackDbModel> GiftPackModel::GetGiftPack(int32_t giftPackId) const {
  auto told = packs_.find(giftPackId);
  const GiftPackCfg* row = GetGiftPackCfg(giftPackId);
  // Needs both the record and the row, because the purchase limit comes from the row. With a limit
  // of 2, a pack counts as purchased at the second purchase, not at the first.
  if (told == packs_.end() || !row) return {};
  const auto& pack = told->second;
  return GiftPackDbModel{.GiftPackId = giftPackId,
                         .PurchaseCount = pack.purchase_count(),
                         .PopupCount = pack.popup_count(),
                         .LastRefreshTime = pack.last_refresh_time(),
                         .IsPurchased = pack.purchase_count() >= row->BuyTimesLimit};
}

const GiftPackCfg* GiftPackModel::GetGiftPackCfg(int32_t giftPackId) const {
  return Rows().TbGiftPack.GetOrDefault(giftPackId);
}
GiftPackModel::Packs GiftPackModel::GetGiftPackCfgs(GiftPackType type) const {
  return Select(Rows().TbGiftPack.DataList(), [type](const GiftPackCfg& row) { return row.Type == type; });
}
const GiftPackUICfg* GiftPackModel::GetGiftPackUICfg(GiftPackType type) const {
  return Rows().TbGiftPackUI.GetOrDefault(type);
}
GiftPackModel::Types GiftPackModel::GetGiftPackUICfgs(Cfg::FeatureType feature) const {
  return Select(Rows().TbGiftPackUI.DataList(), [feature](const auto& row) { return row.FeatureType == feature; });
}
GiftPackModel::Types GiftPackModel::GetAllPopupGiftPackUICfgs() const {
  return Select(Rows().TbGiftPackUI.DataList(), [](const GiftPackUICfg& row) { return row.IsPopup; });
}
GiftPackModel::Packs GiftPackModel::GetCustomGiftPackCfgs(const std::string& popName) const {
  Packs packs;
  // Keeps the order of the configured id list, which matters to a caller that takes the first
  // suitable pack. Ids without a row are skipped, and an unknown name gives an empty list.
  if (const auto* pop = Rows().TbGiftPackCustomPop.GetOrDefault(popName))
    for (int32_t id : pop->GiftPackIds)
      if (const GiftPackCfg* row = GetGiftPackCfg(id)) packs.push_back(row);
  return packs;
}
const Cfg::GiftPackPurchaseCfg* GiftPackModel::GetGiftPackPurchaseCfg(const std::string& packageId) const {
  return Rows().TbGiftPackPurchase.GetOrDefault(packageId);
}

}  // namespace App::Runtime::Modules
