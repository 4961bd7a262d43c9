/*
 * Shows gift packs by feature, then by pack type, then pack by pack. OnShow gathers the features
 * that have something to show and hands them to the bar, whose callback runs RefreshTab; the tabs
 * built there call RefreshContent, which turns each pack it keeps into a row through ToRow.
 * features_ is set again on each show and supplies the red dot prefixes, while current_ remembers
 * the type last asked for so that an update event can redraw it.
 */
#include "features/shop/gifts/screens/GiftPackView.h"

#include "config/FeatureType.h"
#include "config/economy/GiftPacks.h"
#include "engine/base/Lists.h"
#include "features/shop/gifts/IGiftPackSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/loading/ImageUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Cfg::GiftPackType;

namespace {

/// The label of a purchase limit, depending on when the server resets it.
std::string_view LimitLabel(std::string_view refreshTime) {
  // The six fields start with seconds, so "0 0 0 * * 1" is midnight on Monday. The text must match
  // exactly: the same time spelled otherwise, or no time, gets the lifetime label.
  if (refreshTime == "0 0 0 * * *") return "每日限购";
  if (refreshTime == "0 0 0 * * 1") return "每周限购";
  if (refreshTime == "0 0 0 1 * *") return "每月限购";
  return "终身限购";
}

}  // namespace

void GiftPackView::OnCreate() {
  // Only the rows and the header are drawn again; the bar and the tabs stay as OnShow and
  // RefreshTab built them.
  WhileOpen<GiftPackDataUpdateEvent>(*this, [this] { RefreshContent(current_); });
}

std::string GiftPackView::DotsOf(FeatureType feature) const {
  auto found = std::ranges::find(features_, feature, &GiftPackViewParamData::FeatureType);
  return found == features_.end() ? "" : found->RedDotPathPrefix;
}

void GiftPackView::OnShow() {
  const IGiftPackModel& model = *GetModel<IGiftPackModel>();
  features_ = Params().DataList;
  bool isOwnPage = features_.empty();
  if (isOwnPage) features_ = {{FeatureType::PreferentialGiftPack, std::string(RedDotPaths::GIFT_PACK)}};
  std::vector<FeatureType> shown;
  // Keeps the order of first appearance, because the first feature in shown becomes the selected
  // one.
  auto add = [&](FeatureType feature) {
    if (!Engine::Contains(shown, feature)) shown.push_back(feature);
  };
  for (const auto& data : features_)
    if (!model.GetGiftPackUICfgs(data.FeatureType).empty()) add(data.FeatureType);
  // A popup type counts only while one of its packs is unbought. Its feature may be absent from
  // features_, and then DotsOf gives an empty prefix and its tabs and rows carry no red dot.
  if (isOwnPage)
    for (const auto* type : model.GetAllPopupGiftPackUICfgs())
      if (std::ranges::any_of(model.GetGiftPacks(type->Type), [](const auto& pack) { return !pack.IsPurchased; }))
        add(type->FeatureType);
  if (shown.empty()) return Close();

  std::vector<GeneralBackItemData> entries;
  for (FeatureType feature : shown)
    entries.push_back({.Type = feature,
                       .OnAction = [this](FeatureType chosen) { RefreshTab(chosen); },
                       .IsOn = feature == shown.front(),
                       .RedDotPath = DotsOf(feature)});
  Ui().generalBack->Set([this] { Close(); }, std::move(entries), !isOwnPage, true);
}

void GiftPackView::RefreshTab(FeatureType feature) {
  std::vector<ToggleItem> tabs;
  std::string dots = DotsOf(feature);
  for (const auto* type : GetModel<IGiftPackModel>()->GetGiftPackUICfgs(feature))
    tabs.push_back({.Name = type->Name,
                    .FullName = type->Name,
                    .RedDotKey = dots.empty() ? "" : dots + "/" + type->Name,
                    .OnToggleIsOn = [this, shown = type->Type] { RefreshContent(shown); }});
  // Has to be read before the move below, which leaves tabs in an unspecified state.
  bool hasTabs = tabs.size() > 1;
  Ui().generalTagToggles->Init(std::move(tabs));
  Ui().generalTagToggles->SetToggle(0);
  Ui().generalTagToggles->Object().SetActive(hasTabs);
}

GiftPackItemViewModel GiftPackView::ToRow(const GiftPackDbModel& pack) const {
  const IGiftPackSystem& system = *GetSystem<IGiftPackSystem>();
  const auto& row = *GetModel<IGiftPackModel>()->GetGiftPackCfg(pack.GiftPackId);
  const auto& type = *GetModel<IGiftPackModel>()->GetGiftPackUICfg(row.Type);
  auto content = row.GiftContent;
  if (row.VipExp.Num > 0) content.push_back(row.VipExp);
  // Free means paid neither with items nor with money. Only such a pack gets a red dot path, which
  // extends the key of its tab: prefix "A", type "B" and id 7 give "A/B/7" under "A/B".
  bool isFree = !dynamic_cast<const Cfg::ItemPurchase*>(row.PurchaseType.get()) &&
                !dynamic_cast<const Cfg::PayPurchase*>(row.PurchaseType.get());
  std::string dots = DotsOf(type.FeatureType);
  // CurrentValue is what is left to buy: a limit of 5 with 2 purchases gives 3.
  return {.Id = row.Id,
          .Background = type.ItemBg,
          .Name = row.Name,
          .ValueLabel = Text("{0}：", Text(LimitLabel(type.RefreshTime))),
          .TargetValue = row.BuyTimesLimit,
          .CurrentValue = static_cast<float>(row.BuyTimesLimit - pack.PurchaseCount),
          .IsEnough = !pack.IsPurchased,
          .Status = pack.IsPurchased ? GiftPackStatus::Received : GiftPackStatus::CanReceive,
          .ButtonBgColorType = system.GetPurchaseButtonBgColorType(*row.PurchaseType),
          .ButtonIcon = system.GetPurchaseButtonIcon(*row.PurchaseType),
          .ButtonName = pack.IsPurchased ? "已购买" : system.GetPurchaseButtonName(*row.PurchaseType, row.PackageId),
          .Discount = row.DiscountDesc,
          .OnPurchase = [this, id = row.Id] { GetSystem<IGiftPackSystem>()->PurchaseGiftPack(id); },
          .Items = GetSystem<IItemSystem>()->ToGeneralItems(content),
          .RedDotPath = isFree && !dots.empty() ? fmt::format("{}/{}/{}", dots, type.Name, row.Id) : ""};
}

void GiftPackView::RefreshContent(GiftPackType type) {
  current_ = type;
  const IGiftPackModel& model = *GetModel<IGiftPackModel>();
  const auto* look = model.GetGiftPackUICfg(type);
  if (!look) return;
  Ui().txtHeader->text = Text(look->Name);
  ImageUtility::LoadImageSpriteByRes(Ui().imgHeaderBg, look->HeaderBg);

  std::vector<GiftPackItemViewModel> rows;
  for (const GiftPackDbModel& pack : model.GetGiftPacks(type)) {
    const auto* row = model.GetGiftPackCfg(pack.GiftPackId);
    // ToRow dereferences PurchaseType, so packs without one must be dropped here. Bought packs
    // vanish from popup types but stay listed, as received, in the others.
    if (!row->PurchaseType || (look->IsPopup && pack.IsPurchased) ||
        !GetSystem<IUnlockSystem>()->IsUnlocked(row->UnlockConditions))
      continue;
    rows.push_back(ToRow(pack));
  }

  bool isBundle = type == GiftPackType::SuperGiftPack && !rows.empty();
  Ui().superGiftItem->Object().SetActive(isBundle);
  if (isBundle) {
    SuperGiftPackItemData data{.Title = "打包购买额外赠送", .ListData = rows};
    // The pack with the highest id is the bundle: ids 12, 10, 11 sort to 10, 11, 12, and 12 sells
    // the whole set.
    std::ranges::sort(data.ListData, {}, &GiftPackItemViewModel::Id);
    const GiftPackItemViewModel& bundle = data.ListData.back();
    bool isSold = !bundle.IsEnough;
    data.TxtValue = bundle.Discount;
    data.BtnPayName = bundle.ButtonName;
    data.OnPurchase = bundle.OnPurchase;
    data.IsLock = !isSold && std::ranges::all_of(data.ListData, &GiftPackItemViewModel::IsEnough);
    Ui().superGiftItem->Set(data);
    // The bundle has its own widget, so it leaves the list. The reference to it stays valid
    // because it points into the copy in data, not into rows.
    std::erase_if(rows, [id = bundle.Id](const auto& row) { return row.Id == id; });
    // Buying the bundle settles the single packs too, so they appear as received with 0 of 0 left.
    if (isSold)
      for (auto& row : rows) {
        row.IsEnough = false;
        row.TargetValue = 0;
        row.CurrentValue = 0;
        row.Status = GiftPackStatus::Received;
      }
  }
  ListAdapter<GiftPackItem, GiftPackItemViewModel>::On(*Ui().giftPackList).SetItems(std::move(rows));
}

}  // namespace App::Runtime::View
