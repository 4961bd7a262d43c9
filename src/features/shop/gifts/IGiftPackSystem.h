#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/interfaces/shop/gifts/GiftPackEvents.h"

namespace Cfg {
struct PurchaseType;
struct SpriteAtlasData;
enum class GeneralColorType : int32_t;
enum class GiftPackType : int32_t;
}  // namespace Cfg

namespace App::Runtime::Modules {

/// A popup that waits until its screen is on top.
struct PushPopupData {
  std::function<void()> OnPopup;
  std::string FocusView;  // the screen to wait for; if empty, any will do, except in a battle
};

/// A system with popups for the first time that the lobby opens. It has to register with
/// `IGiftPackSystem::RegisterPopupData` when it starts.
class ICollectPushPopupData {
 public:
  virtual ~ICollectPushPopupData() = default;
  virtual std::vector<PushPopupData> CollectPushPopupData() = 0;
};

/// Sells gift packs, and offers them on certain occasions.
class IGiftPackSystem {
 public:
  virtual ~IGiftPackSystem() = default;

  // Looks of the button that buys a pack
  virtual Cfg::GeneralColorType GetPurchaseButtonBgColorType(const Cfg::PurchaseType& type) const = 0;
  virtual std::optional<Cfg::SpriteAtlasData> GetPurchaseButtonIcon(const Cfg::PurchaseType& type) const = 0;
  virtual std::string GetPurchaseButtonName(const Cfg::PurchaseType& type, const std::string& packageId) const = 0;

  /// If the purchase isn't possible, a toast says why.
  virtual void PurchaseGiftPack(int32_t giftPackId) = 0;
  virtual bool CanPurchase(Cfg::GiftPackType type, int32_t giftPackId) const = 0;
  /// The red dot paths of free packs, with the packs' ids.
  virtual std::vector<std::pair<std::string, int32_t>> GetAllFreeGiftPackRedDotPathAndId(
      Cfg::GiftPackType type, const std::string& redDotPathPrefix) const = 0;

  /// Offers the first pack with this name that can be offered, if any.
  virtual void PopCustomGiftPack(const std::string& popName) = 0;
  virtual void PopCustomGiftPack(int32_t giftPackId) = 0;

  /// The collector has to live as long as this system.
  virtual void RegisterPopupData(ICollectPushPopupData& collector) = 0;
};

}  // namespace App::Runtime::Modules
