#pragma once
#include "game/interfaces/heroes/pets/IPetModel.h"

namespace App::Runtime::Modules {

class IPetSystem {
 public:
  using PetDbModelPb = Protobuf::PetDbModelPb;

  virtual ~IPetSystem() = default;
  virtual void GoIntoBattle(const PetDbModelPb& pet) = 0;
  virtual void GoOffBattle(const PetDbModelPb& pet) = 0;
  virtual void UpgradeStar(const PetDbModelPb& pet) = 0;
  /// `showTips` tells the player what is missing.
  virtual bool CanUpgradeStar(const PetDbModelPb& pet, bool showTips) const = 0;

  // The pet's looks; empty if the tables lack it
  virtual std::string GetShowSpine(const PetDbModelPb& pet) const = 0;
  virtual std::string GetShowName(const PetDbModelPb& pet) const = 0;
  virtual Cfg::SpriteAtlasData GetShowIcon(const PetDbModelPb& pet) const = 0;
  virtual std::string GetPetAttrTypeName(Cfg::HeroAttrType suit) const = 0;
  virtual const Cfg::PetSkillConstantCfg* GetPetSkillConstant(Cfg::PetSkillType type) const = 0;
};

}  // namespace App::Runtime::Modules
