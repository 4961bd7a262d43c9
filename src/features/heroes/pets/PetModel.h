/*
 * Holds one record for each pet, owned or not, and derives stars, costs and skills from the tables
 * on request. The list is filled by the server's message that `OnInit` subscribes to, changed by
 * `UpdatePetData`, and emptied by `ClearData`.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/heroes/pets/IPetModel.h"

namespace App::Runtime::Modules {

class PetModel : public Brook::Runtime::AbstractModel, public IPetModel, public IClearData {
 public:
  // Also takes the other pets out of battle if this one is in it.
  void UpdatePetData(const PetDbModelPb& pet) override;

  // Null for an unknown pet. A pet that isn't owned can still have a record, so use `IsUnlocked`
  // to test ownership.
  const PetDbModelPb* GetPetData(int32_t cfgId) const override;
  // Returns a copy, so changing it doesn't change the model.
  std::vector<PetDbModelPb> GetAllPetData() const override { return pets_; }
  std::vector<PetDbModelPb> GetOwnedPets() const override;
  bool IsUnlocked(int32_t petId) const override;
  const PetDbModelPb* GetInBattlePet() const override;

  std::vector<Cfg::PetSkillDataCfg> GetPetPassiveSkill(const PetDbModelPb& pet) const override;
  std::vector<Cfg::PetSkillDataCfg> GetPetActiveSkill(const PetDbModelPb& pet) const override;
  std::vector<SimplePetSkillData> GetSkillDataList(const PetDbModelPb& pet) const override;
  std::optional<SimplePetSkillData> GetCurrentUnlockedSKill(const PetDbModelPb& pet) const override;

  const Cfg::PetCfg* GetPetCfg(int32_t petId) const override;
  int32_t GetMaxStar(const PetDbModelPb& pet) const override;
  std::optional<std::vector<Cfg::item::Simple>> GetUpgradeStarCost(const PetDbModelPb& pet) const override;
  const Cfg::PetStarDataCfg* GetPetStarDataCfg(const PetDbModelPb& pet) const override;
  const Cfg::PetStarDataCfg* GetPetStarDataCfg(const PetDbModelPb& pet, int32_t star) const override;

  /// Another account has its own pets.
  void ClearData() override { pets_.clear(); }

 protected:
  void OnInit() override;

 private:
  // Adds or replaces one record, without touching the battle marks of others.
  void Store(const PetDbModelPb& pet);
  /// The data of all stars, from the first; empty if the tables lack the pet.
  const std::vector<Cfg::PetStarDataCfg>& StarsOf(const PetDbModelPb& pet) const;
  // Skills of the stars reached so far: the `SummonJoker` ones if `active`, otherwise all others.
  std::vector<Cfg::PetSkillDataCfg> WonSkills(const PetDbModelPb& pet, bool active) const;

  std::vector<PetDbModelPb> pets_;  // in the server's order, then those that it didn't name
};

}  // namespace App::Runtime::Modules
