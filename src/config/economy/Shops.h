#pragma once
#include "config/Privileges.h"
#include "config/Shared.h"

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
  std::string Name;
  std::vector<item::Simple> DailyRewards;  // while the card is valid
  std::string PackageId;
  std::string Desc;
  SpriteAtlasData Bg;
  std::string Skeleton;
  int32_t Duration = 0;
  std::vector<AnyOf<Privilege::PrivilegeDetail>> Privileges;
};
BOOST_DESCRIBE_STRUCT(CardCfg, (), (CardType, Name, DailyRewards, PackageId, Desc, Bg, Skeleton, Duration, Privileges))

struct FreeGetTimes {
  int32_t FreeTimes = 0;
  int32_t AdTimes = 0;  // further ones, each for watching an advert
};
BOOST_DESCRIBE_STRUCT(FreeGetTimes, (), (FreeTimes, AdTimes))

struct ShopResCfg {
  int32_t Id = 0;
  std::string Name;
  std::string AltalsName;  // the atlas of `Icon`
  std::string PackageId;
  std::string Icon;
  std::string Desc;
  Cfg::ShopResType ShopResType{};
  ShopResBuyType ResBuyType{};
  Shop::FreeGetTimes GetTimes;
  ChannelType ShowChannel{};  // `IOSCheck` is hidden during a store's review, and while payments are off
  int32_t ShowPosition = 0;   // the place in the game that offers it
  bool IsShowByChapter = false;
  bool IsWatchADCostItem = false;
  std::vector<item::Simple> GiftContent;
  item::Simple VipExp;
};
BOOST_DESCRIBE_STRUCT(ShopResCfg, (),
                      (Id, Name, AltalsName, PackageId, Icon, Desc, ShopResType, ResBuyType, GetTimes, ShowChannel,
                       ShowPosition, IsShowByChapter, IsWatchADCostItem, GiftContent, VipExp))

struct XinShangResItem {
  int32_t ResId = 0;
  item::Simple ResContent;
  int32_t Weight = 0;
  int32_t PurchaseLimit = 0;
  item::Simple CostItem;
};
BOOST_DESCRIBE_STRUCT(XinShangResItem, (), (ResId, ResContent, Weight, PurchaseLimit, CostItem))
}  // namespace Shop

struct ShopResXingShangResCfg {
  int32_t Id = 0;
  int32_t Num = 0;
  std::vector<Shop::XinShangResItem> Res;
  std::unordered_map<int32_t, const Shop::XinShangResItem*> Res_Index;
};
BOOST_DESCRIBE_STRUCT(ShopResXingShangResCfg, (), (Id, Num, Res))
INDEXES(ShopResXingShangResCfg, (Res, ResId))

namespace Mall {
struct ProductCfg {
  std::string ID;
  std::string Name;
  std::string Desc;
  int32_t Cents = 0;
  std::string ThirdPartyId;  // finds the price in the player's currency
};
BOOST_DESCRIBE_STRUCT(ProductCfg, (), (ID, Name, Desc, Cents, ThirdPartyId))
}  // namespace Mall

struct MallItemCfg {
  std::string PackageId;
  std::vector<item::Simple> GiftContent;
  item::Simple VipExp;
  std::string ProductId;
  const Mall::ProductCfg* ProductId_Ref = nullptr;
  std::string Desc;
};
BOOST_DESCRIBE_STRUCT(MallItemCfg, (), (PackageId, GiftContent, VipExp, ProductId, Desc))
REFERENCES(MallItemCfg, (ProductId, Product))

struct ADInfoCfg {
  int32_t id = 0;
  ADInfoType ADType{};
  std::string ADName;
};
BOOST_DESCRIBE_STRUCT(ADInfoCfg, (), (id, ADType, ADName))

struct PrivilegeCfg {
  int32_t Level = 0;
  int32_t VipExp = 0;
  std::vector<AnyOf<Privilege::PrivilegeDetail>> Privileges;
  std::vector<item::Simple> GiftPackRewards;
  item::Simple GiftPackPrice;
  int32_t PrivilegeLevelGiftDiscount = 0;
  std::vector<item::Simple> BuyStrengthCost;  // of the first, second, … purchase of stamina in a day
  std::vector<item::Simple> DailyFreeReward;
};
BOOST_DESCRIBE_STRUCT(PrivilegeCfg, (),
                      (Level, VipExp, Privileges, GiftPackRewards, GiftPackPrice, PrivilegeLevelGiftDiscount,
                       BuyStrengthCost, DailyFreeReward))

struct PrivilegeDescCfg {
  std::string Key;
  std::string Desc;
};
BOOST_DESCRIBE_STRUCT(PrivilegeDescCfg, (), (Key, Desc))

struct StrengthConstantCfg {
  item::Simple GetByItem;  // what one purchase of stamina gives
  int32_t RecoverySpanPerPoint = 0;
  int32_t ShopResStrengthId = 0;
};
BOOST_DESCRIBE_STRUCT(StrengthConstantCfg, (), (GetByItem, RecoverySpanPerPoint, ShopResStrengthId))

}  // namespace Cfg
