#pragma once
#include "features/heroes/pets/PetViewParams.h"
#include "features/heroes/pets/screens/PetItems.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct PetViewController : UIController {
  Engine::Ref<PetInfo> petInfo;
  Engine::Ref<Engine::Button> btnBattle;
  Engine::Ref<Engine::Image> btnBattleImage, desk;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::Text> txtBattle, txtTips, txtUnlockedAttr, txtUnlockedAttrValueBefore, txtUnlockedAttrValuefter,
      txtLockedAttr;
  Engine::Ref<Engine::SceneObject> goUnlockedAttr, goLockedAttr, skillItemRoot, costItemRoot, roleItemRoot;
  Engine::Ref<GeneralButton> btnUpgradeStar;
};
BOOST_DESCRIBE_STRUCT(PetViewController, (UIController),
                      (petInfo, btnBattle, btnBattleImage, desk, generalBack, txtBattle, txtTips, txtUnlockedAttr,
                       txtUnlockedAttrValueBefore, txtUnlockedAttrValuefter, txtLockedAttr, goUnlockedAttr,
                       goLockedAttr, skillItemRoot, costItemRoot, roleItemRoot, btnUpgradeStar))

/// Unlocks and upgrades pets, and selects the one that goes into battles.
class PetView : public RecordScreen<PetViewController, PetViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  using Pet = Protobuf::PetDbModelPb;
  /// Refreshes the list and selects a pet; if there is no such pet, the one that goes into battles.
  void SetRole(int32_t id);
  void Choose(int32_t id);
  void SetAttrAndSkill(const Pet& pet);
  void SetUpgradeStarCost(const Pet& pet);
  void SetCommon(const Pet& pet);
  const Pet* Selected() const { return GetModel<Modules::IPetModel>()->GetPetData(selected_); }

  int32_t selected_ = 0;
};

}  // namespace App::Runtime::View
