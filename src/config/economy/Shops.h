#pragma once
#include "config/Privileges.h"
#include "config/UnlockConditions.h"

/// The shop for items, the merchant, month cards and the mall, with what is sold for money.

namespace Cfg {

ENUMERATION(MonthCardType, (MonthCard, 0), (PermanentCard, 1))
ENUMERATION(ShopResType, (Common, 0), (NoDouAndNotChangeRe, 1), (NeedChangeReward, 2))
ENUMERATION(ShopResBuyType, (Free, 0), (Diamond, 1), (Charge, 2))
ENUMERATION(ChannelType, (Common, 1), (IOSCheck, 2))
/// Where rewarded adverts are offered.
ENUMERATION(ADInfoType, (ADChapterDoubleReward, 1), (ADQuickHangUpReward, 2), (ADWishBoxSingleDraw, 3),
            (ADBattleRevive, 4), (ADShopSingleDraw, 5), (ADEliteBox, 6), (ADChapterSweepDoubleReward, 7))

namespace Shop {
struct CardCfg {
  MonthCardType CardType{};
  std::string Name;                        // title of the card panel, shown through the language lookup
  std::vector<item::Simple> DailyRewards;  // rewards that can be claimed once a day while the card is active
  std::string PackageId;                   // package id of the card's real-money product
  std::string Desc;                        // detail text of the card panel
  SpriteAtlasData Bg;                      // background sprite of the card panel
  std::string Skeleton;
  int32_t Duration = 0;
  std::vector<AnyOf<Privilege::PrivilegeDetail>> Privileges;
};
BOOST_DESCRIBE_STRUCT(CardCfg, (), (CardType, Name, DailyRewards, PackageId, Desc, Bg, Skeleton, Duration, Privileges))
}  // namespace Shop

namespace Shop {
struct FreeGetTimes {
  int32_t FreeTimes = 0;  // free claims the row allows
  int32_t AdTimes = 0;    // claims by watching a rewarded advert
};
BOOST_DESCRIBE_STRUCT(FreeGetTimes, (), (FreeTimes, AdTimes))
}  // namespace Shop

namespace Shop {
struct ShopResCfg {
  int32_t Id = 0;
  std::string Name;
  std::string AltalsName;  // atlas of the icon sprite
  std::string PackageId;   // package id, unique over the table
  std::string Icon;        // sprite name of the icon inside AltalsName
  std::string Desc;
  Cfg::ShopResType ShopResType{};
  ShopResBuyType ResBuyType{};  // how the row is paid
  Shop::FreeGetTimes GetTimes;
  ChannelType ShowChannel{};  // Common rows are listed normally
  int32_t ShowPosition = 0;   // the position group the row is listed in
  bool IsShowByChapter = false;
  bool IsWatchADCostItem = false;
  std::vector<item::Simple> GiftContent;  // what the row grants
  item::Simple VipExp;                    // VIP experience granted with a real-money purchase
};
BOOST_DESCRIBE_STRUCT(ShopResCfg, (),
                      (Id, Name, AltalsName, PackageId, Icon, Desc, ShopResType, ResBuyType, GetTimes, ShowChannel,
                       ShowPosition, IsShowByChapter, IsWatchADCostItem, GiftContent, VipExp))
}  // namespace Shop

namespace Shop {
struct XinShangResItem {
  int32_t ResId = 0;          // ResContent record
  item::Simple ResContent;    // , Weight int, PurchaseLimit int  and CostItem record
  int32_t Weight = 0;         // PurchaseLimit int  and CostItem record
  int32_t PurchaseLimit = 0;  // and CostItem record
  item::Simple CostItem;
};
BOOST_DESCRIBE_STRUCT(XinShangResItem, (), (ResId, ResContent, Weight, PurchaseLimit, CostItem))
}  // namespace Shop

struct ShopResXingShangResCfg {
  int32_t Id = 0;
  int32_t Num = 0;
  std::vector<Shop::XinShangResItem> Res;  // the candidate goods of the group. XinShangResItem is the record of
  std::unordered_map<int32_t, const Shop::XinShangResItem*> Res_Index;
};
BOOST_DESCRIBE_STRUCT(ShopResXingShangResCfg, (), (Id, Num, Res))
INDEXES(ShopResXingShangResCfg, (Res, ResId))

namespace Mall {
struct ProductCfg {
  std::string ID;
  std::string Name;
  std::string Desc;
  int32_t Cents = 0;         // price in cents
  std::string ThirdPartyId;  // price key
};
BOOST_DESCRIBE_STRUCT(ProductCfg, (), (ID, Name, Desc, Cents, ThirdPartyId))
}  // namespace Mall

struct MallItemCfg {
  std::string PackageId;
  std::vector<item::Simple> GiftContent;  // what the package grants
  item::Simple VipExp;                    // privilege experience the package grants
  std::string ProductId;                  // the store product sold by the package
  const Mall::ProductCfg* ProductId_Ref = nullptr;
  std::string Desc;
};
BOOST_DESCRIBE_STRUCT(MallItemCfg, (), (PackageId, GiftContent, VipExp, ProductId, Desc))
REFERENCES(MallItemCfg, (ProductId, Product))

struct ADInfoCfg {
  int32_t id = 0;       // , ADType int as
  ADInfoType ADType{};  // , ADName string . No references
  std::string ADName;   // . No references
};
BOOST_DESCRIBE_STRUCT(ADInfoCfg, (), (id, ADType, ADName))

struct PrivilegeCfg {
  int32_t Level = 0;  // the privilege level
  int32_t VipExp = 0;
  std::vector<AnyOf<Privilege::PrivilegeDetail>> Privileges;
  std::vector<item::Simple> GiftPackRewards;  // contents of this level's privilege gift
  item::Simple GiftPackPrice;                 // price of this level's privilege gift
  int32_t PrivilegeLevelGiftDiscount = 0;
  std::vector<item::Simple> BuyStrengthCost;  // price of one stamina purchase at this level
  std::vector<item::Simple> DailyFreeReward;  // free reward that may be claimed once per UTC day at this level
};
BOOST_DESCRIBE_STRUCT(PrivilegeCfg, (),
                      (Level, VipExp, Privileges, GiftPackRewards, GiftPackPrice, PrivilegeLevelGiftDiscount,
                       BuyStrengthCost, DailyFreeReward))

struct PrivilegeDescCfg {
  std::string Key;  // , Desc string
  std::string Desc;
};
BOOST_DESCRIBE_STRUCT(PrivilegeDescCfg, (), (Key, Desc))

struct StrengthConstantCfg {
  item::Simple GetByItem;  // the stamina one paid purchase grants
  int32_t RecoverySpanPerPoint = 0;
  int32_t ShopResStrengthId = 0;
};
BOOST_DESCRIBE_STRUCT(StrengthConstantCfg, (), (GetByItem, RecoverySpanPerPoint, ShopResStrengthId))

}  // namespace Cfg
