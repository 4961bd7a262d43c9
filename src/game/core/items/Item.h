#pragma once
#include <memory>
#include <string>

#include "config/Items.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace App::Runtime::Modules {

/// What the server has sent about one stack.
struct ItemData {
  int64_t ItemSid = 0;  // of the stack
  int32_t ItemId = 0;   // of the catalogue
  int64_t ItemQuantity = 0;
  bool MonitorChange = false;
  std::string ChangeType, Reason;
};

/// A quantity has changed.
struct ItemQuantityChangedEvent {
  using Bus = Brook::Runtime::GlobalBus;
  bool IsAdd = false;
  Modules::ItemData ItemData;
  int64_t Difference = 0;  // never below 0
};
/// All changes of one reply have been applied.
struct UpdateItemDataEvent {};

/// What the player holds of one item of the catalogue.
struct Item {
  std::shared_ptr<const Cfg::Items::ItemCfg> Cfg;
  ItemData Data;

  int32_t Id() const { return Data.ItemId; }
  int64_t Quantity() const { return Data.ItemQuantity; }
};

/// An amount of an item in a list that is merged for display.
struct ItemExtend {
  int32_t Id = 0;
  const Cfg::Items::ItemCfg* Cfg = nullptr;
  int64_t Quantity = 0;
};

/// Items that code refers to by name.
namespace ItemIDFlag {
inline constexpr int32_t Gold = 100001, GemEssence = 100002, CollegeBadge = 100003, Stick = 100004, Energy = 100005,
                         FairyStone = 100006, VipExp = 100007, XuanYuan = 100008, ChiYang = 100009, GoldGuaJi = 100010,
                         WishCheats = 100011, WishPet = 100012, ArtifactDebris = 100015, TreasureToken = 100019,
                         JLMedicine = 100021, PhoenixFire = 100022, TrialReel = 100024, CharteredBook = 100027,
                         HeroAllDebris = 210010;
}  // namespace ItemIDFlag

}  // namespace App::Runtime::Modules
