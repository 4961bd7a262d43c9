#pragma once
#include <optional>
#include <string>
#include <vector>

#include "config/units/Pets.h"
#include "game/pets.pb.h"

namespace App::Runtime::Modules {

/// A skill of a pet, for screens.
struct SimplePetSkillData {
  Cfg::PetSkill SkillData;
  std::string Name, DescText;
  Cfg::SpriteAtlasData Icon;
  bool IsUnlocked = false;
  int32_t RequireStar = 0;
};

/// The pets as the server sends them, together with their rows. A pet without stars is not owned yet.
///
/// Pointers to records are valid until the next reply.
class IPetModel {
 public:
  using PetDbModelPb = Protobuf::PetDbModelPb;

  virtual ~IPetModel() = default;
  virtual void UpdatePetData(const PetDbModelPb& pet) = 0;

  virtual const PetDbModelPb* GetPetData(int32_t cfgId) const = 0;
  virtual std::vector<PetDbModelPb> GetAllPetData() const = 0;
  virtual std::vector<PetDbModelPb> GetOwnedPets() const = 0;
  virtual bool IsUnlocked(int32_t petId) const = 0;
  /// The pet that goes into battles, or null.
  virtual const PetDbModelPb* GetInBattlePet() const = 0;

  // Skills are unlocked by stars.
  virtual std::vector<Cfg::PetSkillDataCfg> GetPetPassiveSkill(const PetDbModelPb& pet) const = 0;
  virtual std::vector<Cfg::PetSkillDataCfg> GetPetActiveSkill(const PetDbModelPb& pet) const = 0;
  virtual std::vector<SimplePetSkillData> GetSkillDataList(const PetDbModelPb& pet) const = 0;
  /// The skill unlocked by the latest star.
  virtual std::optional<SimplePetSkillData> GetCurrentUnlockedSKill(const PetDbModelPb& pet) const = 0;

  // Rows; null or empty if the tables lack them
  virtual const Cfg::PetCfg* GetPetCfg(int32_t petId) const = 0;
  virtual int32_t GetMaxStar(const PetDbModelPb& pet) const = 0;
  /// None at the highest star.
  virtual std::optional<std::vector<Cfg::item::Simple>> GetUpgradeStarCost(const PetDbModelPb& pet) const = 0;
  /// The data of the pet's next star, or of the star after `star`.
  virtual const Cfg::PetStarDataCfg* GetPetStarDataCfg(const PetDbModelPb& pet) const = 0;
  virtual const Cfg::PetStarDataCfg* GetPetStarDataCfg(const PetDbModelPb& pet, int32_t star) const = 0;
};

}  // namespace App::Runtime::Modules
