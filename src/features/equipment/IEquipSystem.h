#pragma once
#include <functional>
#include <optional>
#include <span>

#include "config/Shared.h"
#include "engine/core/Task.h"
#include "features/equipment/EquipItemData.h"
#include "features/equipment/SimpleEquipmentSkillData.h"

namespace Cfg {
enum class QualityType : int32_t;
}

namespace App::Runtime::View {
struct EquipCustomButtonInfo;
}

namespace App::Runtime::Modules {

/// Everything that players do with equipment. What can't be asked for is told in a toast and not sent; callbacks run
/// only after a success.
class IEquipSystem {
 public:
  using Done = std::function<void()>;
  using Simples = std::vector<Cfg::item::Simple>;

  virtual ~IEquipSystem() = default;

  // The bag
  virtual std::vector<EquipItem> GetAllEquipItemDataBySort() const = 0;
  /// There is no room for another piece.
  virtual bool EquipContentIsMax() const = 0;
  /// The step of the pieces that battles and the shop give now.
  virtual int32_t EquipStep() const = 0;
  virtual int32_t ShopEquipStep() const = 0;

  // Tips
  /// What a piece of this kind would be, with a button of the caller's.
  virtual void ShowEquipInfo(int32_t itemId, const View::EquipCustomButtonInfo& button) = 0;
  /// Beside what is worn on its part, if `isCompare`. The functions are the buttons below the first and second piece.
  virtual void ShowEquipItemTipByUid(int64_t uid, bool isCompare, bool isShowFunction1, bool isShowFunction2) = 0;

  // Wearing
  virtual std::vector<int64_t> GetQuickWearEquipIds() const = 0;
  /// Answers -1 when there is nothing in the bag, 0 when nothing is better than what is worn, 1 after a change.
  virtual Engine::Task<> QuickWearEquip(std::function<void(int32_t)> callback) = 0;
  virtual Engine::Task<> EquipWear(int64_t uid, int32_t suitIndex, Done callback = {}) = 0;
  virtual Engine::Task<> EquipUnload(int64_t uid, int32_t suitIndex, Done callback = {}) = 0;
  virtual Engine::Task<> SetSelectEquipSuitIndex(int32_t index, Done callback = {}) = 0;
  virtual Engine::Task<> SetEquipLock(int64_t uid, std::function<void(bool isLock)> callback = {}) = 0;

  // Strengthening a part, through what is worn there
  virtual bool CanEquipLevelUp(int64_t uid) const = 0;
  /// `effect` runs as soon as the request is on its way.
  virtual Engine::Task<> EquipLevelUp(int64_t uid, Done effect = {}) = 0;
  virtual Engine::Task<> EquipQuickLevelUp(int64_t uid, Done effect = {}) = 0;
  virtual bool EquipLevelIsLimit(int64_t uid) const = 0;
  virtual int32_t GetEquipLevelLimit(Cfg::QualityType quality, int32_t step) const = 0;
  virtual Simples GetEquipLevelUpCostItems(const EquipItemData& item) const = 0;

  // Stars of a part
  virtual bool CanEquipLevelStar(Cfg::EquipPartType part, int32_t costId) const = 0;
  virtual Engine::Task<> EquipLevelStar(Cfg::EquipPartType part, int32_t costId,
                                        std::function<void(bool isSuccess)> callback) = 0;

  // Jewels of a part
  virtual Engine::Task<> WearEquipJewel(int32_t wearIndex, int64_t jewelUid, int64_t equipId) = 0;
  virtual Engine::Task<> UnWearEquipJewel(int64_t jewelUid) = 0;
  virtual bool CanSynthesisJewel() const = 0;
  virtual Engine::Task<> SynthesisJewel() = 0;
  virtual bool HasGreaterEquipJewelCanWear(int32_t wearIndex, int64_t equipId) const = 0;

  // Enhancing a piece: its level, and in the end its quality
  virtual bool CanEquipEnhance(int64_t uid) const = 0;
  virtual Engine::Task<> EquipEnhance(int64_t uid, Done callback = {}) = 0;
  /// None for the best quality.
  virtual std::optional<Cfg::item::Simple> GetEquipEnhanceCost(Cfg::QualityType quality, int32_t step) const = 0;
  /// On the way to the next quality, in percent.
  virtual int32_t GetEquipEnhanceProcess(const EquipItemData& item) const = 0;

  // Washing a piece
  virtual Engine::Task<> EquipWash(int64_t uid, Done callback = {}) = 0;
  virtual Engine::Task<> SetEquipSecondaryAttrLock(int64_t uid, int32_t attrIndex, Done callback = {}) = 0;

  // Taking pieces apart
  virtual Engine::Task<> EquipDecomposeEquips(std::vector<int64_t> uids, Done callback = {}) = 0;
  virtual Simples GetEquipDecomposeGainItems(const EquipItemData& item) const = 0;

  // Resonance
  virtual bool IsMaxEquipResonanceLevel() const = 0;
  virtual bool IsEquipResonanceLevelUp() const = 0;
  virtual Engine::Task<> EquipResonanceLevelUp(Done callback = {}) = 0;

  // What the chosen suit gives
  virtual EquipItemData::Attrs GetEquipSuitAttr(std::span<const Cfg::Role::AttrType> ignoredAttrs = {}) const = 0;
  /// What so many pieces add; none for a suit without a bonus.
  virtual std::optional<std::pair<Cfg::Role::AttrType, int32_t>> GetEquipSuitAttrByCfg(
      int32_t suitCount, Cfg::EquipSuitType suit) const = 0;
  virtual std::vector<SimpleEquipmentSkillData> GetEquipBattleSkills() const = 0;
};

}  // namespace App::Runtime::Modules
