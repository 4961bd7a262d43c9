#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Cfg {
struct GiftPackCfg;
struct GiftPackPurchaseCfg;
struct GiftPackUICfg;
enum class FeatureType : int32_t;
enum class GiftPackType : int32_t;
}  // namespace Cfg
namespace App::Protobuf {
class GiftPackDbModelPb;
}

namespace App::Runtime::Modules {

/// The server's counters for one pack.
struct GiftPackDbModel {
  int32_t GiftPackId = 0, PurchaseCount = 0, PopupCount = 0;
  int64_t LastRefreshTime = 0;  // Unix seconds
  bool IsPurchased = false;     // sold out until the counters are reset
};

/// The gift packs with their rows. Packs that are only offered in popups exist once the server has sent them.
class IGiftPackModel {
 public:
  using GiftPackType = Cfg::GiftPackType;
  using Packs = std::vector<const Cfg::GiftPackCfg*>;
  using Types = std::vector<const Cfg::GiftPackUICfg*>;

  virtual ~IGiftPackModel() = default;
  /// Available packs come first; otherwise sorted by id.
  virtual std::vector<GiftPackDbModel> GetGiftPacks(GiftPackType type) const = 0;
  /// None if the pack was never bought or offered.
  virtual std::optional<GiftPackDbModel> GetGiftPack(int32_t giftPackId) const = 0;

  // Rows, in the order of the tables; null or empty if the tables lack them
  virtual const Cfg::GiftPackCfg* GetGiftPackCfg(int32_t giftPackId) const = 0;
  virtual Packs GetGiftPackCfgs(GiftPackType type) const = 0;
  virtual const Cfg::GiftPackUICfg* GetGiftPackUICfg(GiftPackType type) const = 0;
  virtual Types GetGiftPackUICfgs(Cfg::FeatureType feature) const = 0;
  virtual Types GetAllPopupGiftPackUICfgs() const = 0;
  /// The packs to offer under this name, best first.
  virtual Packs GetCustomGiftPackCfgs(const std::string& popName) const = 0;
  virtual const Cfg::GiftPackPurchaseCfg* GetGiftPackPurchaseCfg(const std::string& packageId) const = 0;

  virtual void UpdateData(const Protobuf::GiftPackDbModelPb& pack) = 0;
};

}  // namespace App::Runtime::Modules
