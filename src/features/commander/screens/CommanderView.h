/*
 * Declares the main commander screen with its controller. The view keeps very little state: the
 * chosen id, the open tab and a flag for a level just gained. Everything else is read from the
 * models at each redraw, which starts at SetRole and passes through Choose to the functions that
 * fill the single parts.
 */
#pragma once
#include "features/commander/screens/CommanderInfo.h"
#include "features/commander/screens/CommanderRoleItem.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/commander/CommanderViewParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct CommanderViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<CommanderInfo> commanderInfo;
  Engine::Ref<Engine::Image> desk, btnBattleImage;
  Engine::Ref<Engine::SceneObject> goPet, goUpgradeLevel, goUpgradeStar, skillItemRoot, levelCostItemRoot,
      starCostItemRoot, roleItemRoot, effectGroup, starButtonGroup;
  Engine::Ref<Engine::SkeletonGraphic> petSG;
  Engine::Ref<Engine::Button> btnBattle, btnSkin, btnPet;
  Engine::Ref<RedDotListener> BtnSkinRedDotListener, btnPetRedDotListener;
  Engine::Ref<GeneralButton> btnUpgradeLevel, btnUpgradeStar;
  Engine::Ref<Engine::Text> txtAttackBefore, txtAttackAfter, txtLevelBefore, txtLevelAfter, txtAttackAdditionBefore,
      txtAttackAdditionAfter, txtEffect, txtCommanderTips, txtBattle, txtPet, txtSkin, txtLvLabel, txtLvMulti,
      txtAttackLabel;
};
// A reference missing from this list is unknown to Boost.Describe, so the list has to grow along
// with the struct.
BOOST_DESCRIBE_STRUCT(CommanderViewController, (UIController),
                      (resBar, generalBack, commanderInfo, desk, btnBattleImage, goPet, goUpgradeLevel, goUpgradeStar,
                       skillItemRoot, levelCostItemRoot, starCostItemRoot, roleItemRoot, effectGroup, starButtonGroup,
                       petSG, btnBattle, btnSkin, btnPet, BtnSkinRedDotListener, btnPetRedDotListener, btnUpgradeLevel,
                       btnUpgradeStar, txtAttackBefore, txtAttackAfter, txtLevelBefore, txtLevelAfter,
                       txtAttackAdditionBefore, txtAttackAdditionAfter, txtEffect, txtCommanderTips, txtBattle, txtPet,
                       txtSkin, txtLvLabel, txtLvMulti, txtAttackLabel))

/// Upgrades commanders, wins new ones and sends them into battle, one at a time.
class CommanderView : public RecordScreen<CommanderViewController, CommanderViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Redraws, and opens a result popup only when the new level unlocked or raised a skill.
  void OnLevel(const Modules::CommanderDbModel& commander);
  void OnStar(const Modules::CommanderDbModel& commander);
  void Redraw(const Modules::CommanderDbModel& commander) { SetRole(commander.CfgId, false); }

  /// Refreshes the list and selects a commander; if there is no such commander, the one who goes into battles.
  void SetRole(int32_t id, bool isUpgrade);
  // Meant to be reached through an item's toggle; calling it directly would redraw the details but
  // leave the list showing the old choice.
  void Choose(int32_t id);
  void SetLevelAndSkill(const Modules::CommanderDbModel& commander);
  // Writes the same effect text as SetUpgradeStarCost and has to come before it.
  void SetStarEffect(const Modules::CommanderDbModel& commander);
  void SetUpgradeLevelCost(const Modules::CommanderDbModel& commander);
  void SetUpgradeStarCost(const Modules::CommanderDbModel& commander);
  void SetCommon(const Modules::CommanderDbModel& commander);
  // Also called by itself when a pet enters or leaves battle, so it doesn't depend on the chosen
  // commander.
  void RefreshPet();
  void SelectTab(bool isLevelTab);
  void RefreshTab();
  // Sends the level command at once, or opens the confirmation popup when the level affects a
  // skill.
  void AskForLevel();

  // Looked up afresh at each call; null when the id is unknown.
  const Modules::CommanderDbModel* Selected() const;

  // Stays 0 until the first choice is made.
  int32_t selected_ = 0;
  // The second flag lives only from SetRole to the next SetCommon, which clears it.
  bool isLevelTab_ = true, isUpgrade_ = false;
};

}  // namespace App::Runtime::View
