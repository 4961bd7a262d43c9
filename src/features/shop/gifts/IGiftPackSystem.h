#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "features/shop/gifts/GiftPackEvents.h"

namespace Cfg {
struct PurchaseType;
struct SpriteAtlasData;
enum class GeneralColorType : int32_t;
enum class GiftPackType : int32_t;
}  // namespace Cfg

namespace App::Runtime::Modules {

/// A popup that waits for its screen.
struct PushPopupData {
  std::function<void()> OnPopup;
  std::string FocusView;  // comes up once this screen is on top; empty: at the next change of screens
  bool IsOffer = false;   // sells something: the lobby sees one at a time
};

/// A system that has something to show when the lobby opens for the first time. It registers itself with
/// `IGiftPackSystem::RegisterPopupData` when it starts.
class ICollectPushPopupData {
 public:
  virtual ~ICollectPushPopupData() = default;
  virtual std::vector<PushPopupData> CollectPushPopupData() = 0;
};

/// Sells gift packs, and offers them when something happens.
class IGiftPackSystem {
 public:
  virtual ~IGiftPackSystem() = default;

  // How the button that buys a pack looks
  virtual Cfg::GeneralColorType GetPurchaseButtonBgColorType(const Cfg::PurchaseType& type) const = 0;
  virtual std::optional<Cfg::SpriteAtlasData> GetPurchaseButtonIcon(const Cfg::PurchaseType& type) const = 0;
  virtual std::string GetPurchaseButtonName(const Cfg::PurchaseType& type, const std::string& packageId) const = 0;

  /// What stands in the way is told by a toast.
  virtual void PurchaseGiftPack(int32_t giftPackId) = 0;
  virtual bool CanPurchase(Cfg::GiftPackType type, int32_t giftPackId) const = 0;
  /// Red dots of the packs that cost nothing, with the pack's id.
  virtual std::vector<std::pair<std::string, int32_t>> GetAllFreeGiftPackRedDotPathAndId(
      Cfg::GiftPackType type, const std::string& redDotPathPrefix) const = 0;

  /// Offers the first pack of that name that may be offered; does nothing when there is none.
  virtual void PopCustomGiftPack(const std::string& popName) = 0;
  virtual void PopCustomGiftPack(int32_t giftPackId) = 0;

  /// The collector has to live as long as this system.
  virtual void RegisterPopupData(ICollectPushPopupData& collector) = 0;
};

}  // namespace App::Runtime::Modules
