#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "game/interfaces/commander/artifacts/ArtifactDbModel.h"

namespace Cfg {
enum class QualityType : int32_t;
struct ArtifactLevelStarData;
struct ArtifactSkillItem;
namespace Role {
enum class AttrType : int32_t;
}
namespace item {
struct Simple;
}
}  // namespace Cfg

namespace App::Runtime::Modules {

/// Upgrades artifacts and puts them into battle slots. If something isn't possible, the player is told why and nothing
/// is sent.
class IArtifactSystem {
 public:
  using AttrValues = std::map<Cfg::Role::AttrType, int64_t>;

  virtual ~IArtifactSystem() = default;

  virtual void ArtifactUpLevel(int32_t id) = 0;
  virtual void ArtifactUpStar(int32_t id) = 0;
  virtual bool IsCanUpLevel(const ArtifactDbModel& artifact) const = 0;
  virtual bool IsCanUpStar(const ArtifactDbModel& artifact) const = 0;
  /// The cost of the next star, and the highest level before it.
  virtual const Cfg::ArtifactLevelStarData* GetArtifactLevelStarData(int32_t star, Cfg::QualityType quality) const = 0;
  virtual std::vector<Cfg::item::Simple> GetUpLevelCostByQualityAndLevel(Cfg::QualityType quality,
                                                                         int32_t level) const = 0;

  // Battle slots
  /// The artifacts in the slots, in slot order.
  virtual std::vector<ArtifactDbModel> GetCurrentBattleArtifact() const = 0;
  /// An artifact's skill at a star, or null.
  virtual const Cfg::ArtifactSkillItem* GetArtifactSkillItem(int32_t id, int32_t star) const = 0;
  virtual void GoIntoBattle(int32_t id) = 0;
  virtual void RemoveFromBattle(int32_t id) = 0;
  virtual int32_t GetInBattleSlotCount() const = 0;
  virtual int32_t GetUnlockCount() const = 0;
  struct SlotUnlock {
    int32_t Slot = 0, Current = 0, Target = 0;
    std::string Desc;
  };
  /// The next slot that is still locked; none once all are open.
  virtual std::optional<SlotUnlock> GetNextUnlockDesc() const = 0;

  // What artifacts add to attributes
  virtual int64_t GetArtifactAttrValue(int32_t id) const = 0;
  virtual int64_t GetArtifactAttrValue(int32_t id, int32_t level) const = 0;
  virtual AttrValues GetPassiveArtifactSkillAttr(int32_t id, int32_t star) const = 0;
  struct SkillLevel {
    int32_t Level = 0, Limit = 0;
  };
  virtual SkillLevel GetSkillLevelAndLevelLimit(int32_t id, int32_t star) const = 0;
  virtual AttrValues GetAllAttrTotalValue() const = 0;
  virtual int64_t GetAttrTotalValueByType(Cfg::Role::AttrType type) const = 0;

  /// The player has opened the artifacts: none of them counts as new any more.
  virtual void EnterArtifact() = 0;
};

}  // namespace App::Runtime::Modules
