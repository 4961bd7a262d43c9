#pragma once
#include <functional>
#include <optional>
#include <span>

#include "config/Shared.h"
#include "engine/core/Task.h"
#include "game/interfaces/equipment/EquipItemData.h"
#include "game/interfaces/equipment/SimpleEquipmentSkillData.h"

namespace Cfg {
enum class QualityType : int32_t;
}

namespace App::Runtime::View {
struct EquipCustomButtonInfo;
}

namespace App::Runtime::Modules {

/// Everything that players do with equipment. If something isn't possible, a toast says why and nothing is sent;
/// callbacks only run after a success.
class IEquipSystem {
 public:
  using Done = std::function<void()>;
  using Simples = std::vector<Cfg::item::Simple>;

  virtual ~IEquipSystem() = default;

  // The bag
  virtual std::vector<EquipItem> GetAllEquipItemDataBySort() const = 0;
  /// Whether the bag is full.
  virtual bool EquipContentIsMax() const = 0;
  /// The step of the pieces that the player currently gets from battles or from the shop.
  virtual int32_t EquipStep() const = 0;
  virtual int32_t ShopEquipStep() const = 0;

  // Tips
  /// Shows a preview of this kind of piece, with an additional button.
  virtual void ShowEquipInfo(int32_t itemId, const View::EquipCustomButtonInfo& button) = 0;
  /// Shows a piece, if `isCompare` next to the one worn on its part. `isShowFunction1` and `isShowFunction2` show the
  /// buttons below the first and the second piece.
  virtual void ShowEquipItemTipByUid(int64_t uid, bool isCompare, bool isShowFunction1, bool isShowFunction2) = 0;

  // Wearing
  virtual std::vector<int64_t> GetQuickWearEquipIds() const = 0;
  /// Calls back with -1 if the bag is empty, 0 if nothing in it is better than the worn pieces, or 1 after a change.
  virtual Engine::Task<> QuickWearEquip(std::function<void(int32_t)> callback) = 0;
  virtual Engine::Task<> EquipWear(int64_t uid, int32_t suitIndex, Done callback = {}) = 0;
  virtual Engine::Task<> EquipUnload(int64_t uid, int32_t suitIndex, Done callback = {}) = 0;
  virtual Engine::Task<> SetSelectEquipSuitIndex(int32_t index, Done callback = {}) = 0;
  virtual Engine::Task<> SetEquipLock(int64_t uid, std::function<void(bool isLock)> callback = {}) = 0;

  // Strengthening a part, identified by the piece worn on it
  virtual bool CanEquipLevelUp(int64_t uid) const = 0;
  /// `effect` runs when the request is sent, without waiting for the answer.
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

  // Enhancing a piece: raises its level, and eventually its quality
  virtual bool CanEquipEnhance(int64_t uid) const = 0;
  virtual Engine::Task<> EquipEnhance(int64_t uid, Done callback = {}) = 0;
  /// None for the best quality.
  virtual std::optional<Cfg::item::Simple> GetEquipEnhanceCost(Cfg::QualityType quality, int32_t step) const = 0;
  /// The progress towards the next quality, in percent.
  virtual int32_t GetEquipEnhanceProcess(const EquipItemData& item) const = 0;

  // Rerolling the attributes of a piece
  virtual Engine::Task<> EquipWash(int64_t uid, Done callback = {}) = 0;
  virtual Engine::Task<> SetEquipSecondaryAttrLock(int64_t uid, int32_t attrIndex, Done callback = {}) = 0;

  // Salvaging pieces
  virtual Engine::Task<> EquipDecomposeEquips(std::vector<int64_t> uids, Done callback = {}) = 0;
  virtual Simples GetEquipDecomposeGainItems(const EquipItemData& item) const = 0;

  // Resonance
  virtual bool IsMaxEquipResonanceLevel() const = 0;
  virtual bool IsEquipResonanceLevelUp() const = 0;
  virtual Engine::Task<> EquipResonanceLevelUp(Done callback = {}) = 0;

  // Bonuses of the selected suit
  virtual EquipItemData::Attrs GetEquipSuitAttr(std::span<const Cfg::Role::AttrType> ignoredAttrs = {}) const = 0;
  /// The bonus for this number of pieces; none if the suit has no bonus.
  virtual std::optional<std::pair<Cfg::Role::AttrType, int32_t>> GetEquipSuitAttrByCfg(
      int32_t suitCount, Cfg::EquipSuitType suit) const = 0;
  virtual std::vector<SimpleEquipmentSkillData> GetEquipBattleSkills() const = 0;
};

}  // namespace App::Runtime::Modules
