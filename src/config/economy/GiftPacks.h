#pragma once
#include "config/FeatureType.h"
#include "config/Items.h"
#include "config/UnlockConditions.h"

/// Gift packs and growth funds.

namespace Cfg {

ENUMERATION(GiftPackType, (None, 0), (DailyGiftPack, 1), (WeekGiftPack, 2), (MonthGiftPack, 3), (ClearanceGiftPack, 4),
            (AbyssGiftPack, 5), (SkyGiftPack, 6), (DivinationGiftPack, 7), (ArtifactGiftPack, 8), (LuckGiftPack, 9),
            (RuneGiftPack, 10), (SuperGiftPack, 11), (MysticalGiftPack, 12))
ENUMERATION(GiftPackFilterType, (First, 0), (All, 1), (Match, 2), (FirstRule1, 3))

/// How a gift pack is had.
struct PurchaseType : FamilyRecord {};
FAMILY(PurchaseType)

struct FreePurchase : Kind<FreePurchase, PurchaseType> {};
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
BOOST_DESCRIBE_STRUCT(PayPurchase, (), ())

struct GiftPackCfg {
  int32_t Id = 0;
  std::string Name;
  AnyOf<PurchaseType> PurchaseType;  // how the pack is bought
  int32_t BuyTimesLimit = 0;         // purchases allowed in the type's refresh period
  std::string DiscountDesc;          // discount label of the pack row
  int32_t DailyPopupNum = 0;         // pop-ups allowed per day
  std::string PopupDesc;
  std::string PopupDiscountTitle;              // discount title of the pack's pop-up
  MaybeAnyOf<UnlockCondition> PopupCondition;  // must hold for the pack to pop up
  std::vector<AnyOf<UnlockCondition>>
      UnlockConditions;  // must all hold for the pack to pop up and to be listed on its page
  GiftPackType Type{};
  std::vector<item::Simple> GiftContent;
  item::Simple VipExp;  // privilege experience the pack grants
  std::string PackageId;
};
BOOST_DESCRIBE_STRUCT(GiftPackCfg, (),
                      (Id, Name, PurchaseType, BuyTimesLimit, DiscountDesc, DailyPopupNum, PopupDesc,
                       PopupDiscountTitle, PopupCondition, UnlockConditions, Type, GiftContent, VipExp, PackageId))

struct GiftPackUICfg {
  GiftPackType Type{};
  std::string Name;                 // title of the type's page
  GiftPackFilterType FilterType{};  // which packs of the type are pushed when a triggering event arrives
  std::string PopupOnFocusView;
  std::string RefreshTime;         // six-field cron text  of the purchase limit's period
  bool IsPopup = false;            // a pop-up type
  Cfg::FeatureType FeatureType{};  // the feature whose gift-pack page shows this type
  std::string HeaderBg;            // asset address of the header sprite of the type's page
  std::string PopupBg;             // asset address of the skeleton data of the pop-up panel
  SpriteAtlasData ItemBg;          // background of each pack row
};
BOOST_DESCRIBE_STRUCT(GiftPackUICfg, (),
                      (Type, Name, FilterType, PopupOnFocusView, RefreshTime, IsPopup, FeatureType, HeaderBg, PopupBg,
                       ItemBg))

struct GiftPackPurchaseCfg {
  std::vector<item::Simple> GiftContent;  // VipExp record Simple
  item::Simple VipExp;                    // Desc string
  std::string Desc;                       // PackageId string
  std::string PackageId;                  // , ProductId string. The client reads no row of this table
  std::string ProductId;                  // . The client reads no row of this table
};
BOOST_DESCRIBE_STRUCT(GiftPackPurchaseCfg, (), (GiftContent, VipExp, Desc, PackageId, ProductId))

struct GiftPackCustomPopCfg {
  std::string PopName;
  std::string Desc;
  std::vector<int32_t> GiftPackIds;  // . When a feature asks for the custom pop-up named PopName
};
BOOST_DESCRIBE_STRUCT(GiftPackCustomPopCfg, (), (PopName, Desc, GiftPackIds))

struct GrowthFundColumnData {
  int32_t PurchaseId = 0;      // , ColumnName string , HeaderBg record Sp
  std::string ColumnName;      // , HeaderBg record
  SpriteAtlasData HeaderBg;    // , HeaderIcon record
  SpriteAtlasData HeaderIcon;  // , ContentBg record
  SpriteAtlasData ContentBg;
};
BOOST_DESCRIBE_STRUCT(GrowthFundColumnData, (), (PurchaseId, ColumnName, HeaderBg, HeaderIcon, ContentBg))

struct GrowthFundCfg {
  int32_t Id = 0;
  std::string Name;
  std::string ValueDesc;  // the value line of the fund page
  GrowthFundType Type{};
  Cfg::FeatureType FeatureType{};
  int32_t Duration = 0;
  std::string HeaderBg;   // asset address of the page's header sprite
  std::string ContentBg;  // asset address of the page's content background sprite
  SpriteAtlasData ConditionBg;
  std::string ProgressColor;
  std::string Helptext;  // text of the fund's help pop-up
  std::string DescText;
  std::vector<ItemType> ResBarItemTypeList;          // the resources shown in the page's resource bar
  std::vector<GrowthFundColumnData> ColumnDataList;  // the reward columns, in order
};
BOOST_DESCRIBE_STRUCT(GrowthFundCfg, (),
                      (Id, Name, ValueDesc, Type, FeatureType, Duration, HeaderBg, ContentBg, ConditionBg,
                       ProgressColor, Helptext, DescText, ResBarItemTypeList, ColumnDataList))

struct GrowthFundPurchaseCfg {
  int32_t Id = 0;
  std::string Name;  // title of the purchase pop-up
  std::string PurchaseDesc;
  std::string TitleBgColor;  // colour text of the pop-up's title backgrounds
  std::string PopupBg;       // asset address of the pop-up's background sprite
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
