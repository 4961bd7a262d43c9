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

/// What the server counts of one pack.
struct GiftPackDbModel {
  int32_t GiftPackId = 0, PurchaseCount = 0, PopupCount = 0;
  int64_t LastRefreshTime = 0;  // Unix seconds
  bool IsPurchased = false;     // sold out until the counts are set back
};

/// The gift packs, with their rows. Packs that only come up by themselves are there once the server has told them.
class IGiftPackModel {
 public:
  using GiftPackType = Cfg::GiftPackType;
  using Packs = std::vector<const Cfg::GiftPackCfg*>;
  using Types = std::vector<const Cfg::GiftPackUICfg*>;

  virtual ~IGiftPackModel() = default;
  /// Those that can be bought come first, then by id.
  virtual std::vector<GiftPackDbModel> GetGiftPacks(GiftPackType type) const = 0;
  /// None for a pack that was never bought or offered.
  virtual std::optional<GiftPackDbModel> GetGiftPack(int32_t giftPackId) const = 0;

  // Rows, in the order of the tables; null or nothing for what they lack
  virtual const Cfg::GiftPackCfg* GetGiftPackCfg(int32_t giftPackId) const = 0;
  virtual Packs GetGiftPackCfgs(GiftPackType type) const = 0;
  virtual const Cfg::GiftPackUICfg* GetGiftPackUICfg(GiftPackType type) const = 0;
  virtual Types GetGiftPackUICfgs(Cfg::FeatureType feature) const = 0;
  virtual Types GetAllPopupGiftPackUICfgs() const = 0;
  /// Those that are offered under this name, the best first.
  virtual Packs GetCustomGiftPackCfgs(const std::string& popName) const = 0;
  virtual const Cfg::GiftPackPurchaseCfg* GetGiftPackPurchaseCfg(const std::string& packageId) const = 0;

  virtual void UpdateData(const Protobuf::GiftPackDbModelPb& pack) = 0;
};

}  // namespace App::Runtime::Modules
