/*
 * Declares the pet system that other code reaches through IPetSystem. It keeps no pet data of its
 * own: state lives in IPetModel, and this class reads it to answer questions and changes it only
 * when replies arrive.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/heroes/pets/IPetSystem.h"

namespace App::Runtime::Modules {

class PetSystem : public Brook::Runtime::AbstractSystem, public IPetSystem {
 public:
  void GoIntoBattle(const PetDbModelPb& pet) override;
  void GoOffBattle(const PetDbModelPb& pet) override;
  void UpgradeStar(const PetDbModelPb& pet) override;
  bool CanUpgradeStar(const PetDbModelPb& pet, bool showTips) const override;

  std::string GetShowSpine(const PetDbModelPb& pet) const override;
  std::string GetShowName(const PetDbModelPb& pet) const override;
  Cfg::SpriteAtlasData GetShowIcon(const PetDbModelPb& pet) const override;
  std::string GetPetAttrTypeName(Cfg::HeroAttrType suit) const override;
  const Cfg::PetSkillConstantCfg* GetPetSkillConstant(Cfg::PetSkillType type) const override;

 protected:
  void OnInit() override;

 private:
  // Defined in PetSystem.cpp, so it can be instantiated only there.
  template <class Reply, class Event>
  void On();
  // Const access for reading; the one update, in On, gets the model by itself.
  const IPetModel& Model() const { return *GetModel<IPetModel>(); }
};

}  // namespace App::Runtime::Modules
