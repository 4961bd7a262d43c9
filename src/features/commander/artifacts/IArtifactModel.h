#pragma once
#include <span>
#include <vector>

#include "game/artifacts.pb.h"
#include "game/interfaces/commander/artifacts/ArtifactDbModel.h"

namespace Cfg {
enum class QualityType : int32_t;
struct ArtifactConstantCfg;
struct ArtifactUpLevelCfg;
struct ArtifactUpStarCfg;
}  // namespace Cfg

namespace App::Runtime::Modules {

/// The artifacts as the server sends them, together with their rows.
///
/// Pointers to rows are null if the tables lack them; pointers to records are valid until the next complete list.
class IArtifactModel {
 public:
  template <class T>
  using List = google::protobuf::RepeatedPtrField<T>;

  virtual ~IArtifactModel() = default;
  /// Links each record to its row in the new tables.
  virtual void OnGameConfigLoaded() = 0;
  /// Takes the complete state.
  virtual void UpdateData(const Protobuf::GetArtifactDataResponse& data) = 0;
  virtual void UpdateArtifacts(const List<Protobuf::ArtifactDbModelPb>& artifacts) = 0;
  /// Takes a new level or star; the skill level stays as it was.
  virtual void UpdateGrowth(const Protobuf::ArtifactDbModelPb& artifact) = 0;
  virtual void UpdateArtifactSkillLevel(const List<Protobuf::DictionaryKeyIntValueIntData>& levels) = 0;

  virtual const ArtifactDbModel* GetArtifact(int32_t id) const = 0;
  /// One for each row; the owned ones first, then by quality.
  virtual std::vector<ArtifactDbModel> GetAllArtifacts() const = 0;
  virtual std::vector<ArtifactDbModel> GetOwnedArtifacts() const = 0;
  virtual int32_t GetTotalLevel(Cfg::QualityType quality) const = 0;
  /// The ids of the artifacts in the battle slots.
  virtual const std::vector<int32_t>& InBattleArtifacts() const = 0;
  virtual void SetInBattleArtifacts(std::vector<int32_t> ids) = 0;
  /// Whether there is an artifact that the player has not looked at yet.
  virtual bool IsHaveNewArtifact() const = 0;
  virtual void SetIsHaveNewArtifact(bool isNew) = 0;

  // Rows
  virtual const Cfg::ArtifactCfg* GetCfg(int32_t id) const = 0;
  virtual std::span<const Cfg::ArtifactCfg> GetCfgs() const = 0;
  virtual const Cfg::ArtifactUpLevelCfg* GetArtifactUpLevelCfg(int32_t level) const = 0;
  virtual const Cfg::ArtifactUpStarCfg* GetArtifactUpStarCfg(int32_t star) const = 0;
  virtual int32_t MaxLevel() const = 0;
  virtual int32_t MaxStarLevel() const = 0;
  virtual const Cfg::ArtifactConstantCfg& ArtifactConstant() const = 0;
};

}  // namespace App::Runtime::Modules
