/*
 * Describes the configuration rows of gift packs and growth funds as plain structs, whose members
 * Boost.Describe makes visible to generic code. A pack's `GiftPackType` leads to the
 * `GiftPackUICfg` row that says when its kind refreshes and how it pops up, while its
 * `PurchaseType` says how the player obtains it. Growth funds use `GrowthFundType` to relate a
 * fund to its purchases and its rewards. A new member has to be added to its struct and to the
 * description below it, or reflection passes over it.
 */
#pragma once
#include "config/Shared.h"

/// Gift packs and growth funds.
namespace Cfg {

ENUMERATION(GiftPackType, (None, 0), (DailyGiftPack, 1), (WeekGiftPack, 2), (MonthGiftPack, 3), (ClearanceGiftPack, 4),
            (AbyssGiftPack, 5), (SkyGiftPack, 6), (DivinationGiftPack, 7), (ArtifactGiftPack, 8), (LuckGiftPack, 9),
            (RuneGiftPack, 10), (SuperGiftPack, 11), (MysticalGiftPack, 12))
ENUMERATION(GiftPackFilterType, (First, 0), (All, 1), (Match, 2), (FirstRule1, 3))

/// How a player gets a gift pack.
struct PurchaseType : FamilyRecord {};
FAMILY(PurchaseType)

struct FreePurchase : Kind<FreePurchase, PurchaseType> {};
// The empty lists still count as a description: Boost.Describe then reports a struct without
// members, not an undescribed one.
BOOST_DESCRIBE_STRUCT(FreePurchase, (), ())

/// By watching an advert.
struct AdPurchase : Kind<AdPurchase, PurchaseType> {
  SpriteAtlasData Icon;
};
BOOST_DESCRIBE_STRUCT(AdPurchase, (), (Icon))

struct ItemPurchase : Kind<ItemPurchase, PurchaseType> {
  std::vector<item::Simple> Items;
};
BOOST_DESCRIBE_STRUCT(ItemPurchase, (), (Items))

/// For money, through the mall.
struct PayPurchase : Kind<PayPurchase, PurchaseType> {};
// The record holds no price; the package that is sold is named by `GiftPackCfg::PackageId`.
BOOST_DESCRIBE_STRUCT(PayPurchase, (), ())

struct GiftPackCfg {
  int32_t Id = 0;
  std::string Name;
  AnyOf<PurchaseType> PurchaseType;
  // The refresh is the one in `GiftPackUICfg::RefreshTime`: with 2 here, a third purchase has to
  // wait for it.
  int32_t BuyTimesLimit = 0;  // until the type's next refresh
  std::string DiscountDesc;
  int32_t DailyPopupNum = 0;  // how often a day it pops up by itself
  std::string PopupDesc;
  std::string PopupDiscountTitle;
  MaybeAnyOf<UnlockCondition> PopupCondition;
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;  // all of them, for the page and for popping up by itself
  GiftPackType Type{};
  std::vector<item::Simple> GiftContent;
  // Kept apart from `GiftContent`, so code that reads only that list leaves this item out.
  item::Simple VipExp;
  std::string PackageId;
};
BOOST_DESCRIBE_STRUCT(GiftPackCfg, (),
                      (Id, Name, PurchaseType, BuyTimesLimit, DiscountDesc, DailyPopupNum, PopupDesc,
                       PopupDiscountTitle, PopupCondition, UnlockConditions, Type, GiftContent, VipExp, PackageId))

struct GiftPackUICfg {
  GiftPackType Type{};
  std::string Name;
  GiftPackFilterType FilterType{};  // which of the packs pop up together
  std::string PopupOnFocusView;     // pops up only over this screen; empty for any
  // Six fields, as in `0 0 5 * * *`; the classic cron form `0 5 * * *` has five and does not fit.
  std::string RefreshTime;          // as a cron text of six fields
  bool IsPopup = false;
  // Qualified because the member's own name hides the type inside this struct.
  Cfg::FeatureType FeatureType{};  // whose page lists the packs
  std::string HeaderBg;
  std::string PopupBg;
  SpriteAtlasData ItemBg;
};
BOOST_DESCRIBE_STRUCT(GiftPackUICfg, (),
                      (Type, Name, FilterType, PopupOnFocusView, RefreshTime, IsPopup, FeatureType, HeaderBg, PopupBg,
                       ItemBg))

struct GiftPackPurchaseCfg {
  std::vector<item::Simple> GiftContent;
  item::Simple VipExp;
  std::string Desc;
  std::string PackageId;
  std::string ProductId;
};
BOOST_DESCRIBE_STRUCT(GiftPackPurchaseCfg, (), (GiftContent, VipExp, Desc, PackageId, ProductId))

struct GiftPackCustomPopCfg {
  std::string PopName;  // the name by which features ask for it
  std::string Desc;
  // Plain ids without `_Ref` pointers, so whoever shows the popup has to look the packs up.
  std::vector<int32_t> GiftPackIds;
};
BOOST_DESCRIBE_STRUCT(GiftPackCustomPopCfg, (), (PopName, Desc, GiftPackIds))

struct GrowthFundColumnData {
  int32_t PurchaseId = 0;
  std::string ColumnName;
  SpriteAtlasData HeaderBg;
  SpriteAtlasData HeaderIcon;
  SpriteAtlasData ContentBg;
};
BOOST_DESCRIBE_STRUCT(GrowthFundColumnData, (), (PurchaseId, ColumnName, HeaderBg, HeaderIcon, ContentBg))

struct GrowthFundCfg {
  int32_t Id = 0;
  std::string Name;
  std::string ValueDesc;
  GrowthFundType Type{};
  Cfg::FeatureType FeatureType{};
  int32_t Duration = 0;
  std::string HeaderBg;
  std::string ContentBg;
  SpriteAtlasData ConditionBg;
  std::string ProgressColor;
  std::string Helptext;
  std::string DescText;
  std::vector<ItemType> ResBarItemTypeList;
  std::vector<GrowthFundColumnData> ColumnDataList;
};
BOOST_DESCRIBE_STRUCT(GrowthFundCfg, (),
                      (Id, Name, ValueDesc, Type, FeatureType, Duration, HeaderBg, ContentBg, ConditionBg,
                       ProgressColor, Helptext, DescText, ResBarItemTypeList, ColumnDataList))

struct GrowthFundPurchaseCfg {
  int32_t Id = 0;
  std::string Name;
  std::string PurchaseDesc;
  std::string TitleBgColor;
  std::string PopupBg;
  GrowthFundType Type{};
  std::vector<item::Simple> GiftContent;
  item::Simple VipExp;
  std::string Desc;
  std::string PackageId;
  std::string ProductId;
};
BOOST_DESCRIBE_STRUCT(GrowthFundPurchaseCfg, (),
                      (Id, Name, PurchaseDesc, TitleBgColor, PopupBg, Type, GiftContent, VipExp, Desc, PackageId,
                       ProductId))

struct GrowthFundColumnReward {
  // No column is named here, so only the place in `RewardList` can tell whose reward this is;
  // reordering that list moves rewards to other columns.
  std::vector<item::Simple> Reward;
};
BOOST_DESCRIBE_STRUCT(GrowthFundColumnReward, (), (Reward))

struct GrowthFundRewardCfg {
  int32_t Id = 0;
  GrowthFundType Type{};
  AnyOf<UnlockCondition> UnlockCondition;
  std::vector<GrowthFundColumnReward> RewardList;
};
BOOST_DESCRIBE_STRUCT(GrowthFundRewardCfg, (), (Id, Type, UnlockCondition, RewardList))

}  // namespace Cfg
