/*
 * Declares the screen for the skin of one commander, opened with that commander's id. The
 * controller holds the scene references, and the view reads the skin through one private helper
 * and draws from it. Drawing and the wear button are kept apart from the switch that puts the skin
 * on or off.
 */
#pragma once
#include "features/commander/screens/CommanderInfo.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct CommanderSkinViewParam {
  int32_t CommanderId = 0;
};

struct CommanderSkinViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<CommanderInfo> commanderInfo;
  Engine::Ref<Engine::Button> btnWear;
  Engine::Ref<Engine::Image> btnWearImage;
  Engine::Ref<Engine::Text> txtWearBtn, txtBefore, txtAfter, skinTips;
  Engine::Ref<Engine::SceneObject> skillItemRoot, levelCostItemRoot;
  Engine::Ref<GeneralButton> btnUpgradeStar;
};
// Boost.Describe sees only the members listed here, so a field added to the struct must be added
// to this list too.
BOOST_DESCRIBE_STRUCT(CommanderSkinViewController, (UIController),
                      (resBar, generalBack, commanderInfo, btnWear, btnWearImage, txtWearBtn, txtBefore, txtAfter,
                       skinTips, skillItemRoot, levelCostItemRoot, btnUpgradeStar))

/// Unlocks, upgrades, puts on and takes off a commander's skin.
class CommanderSkinView : public RecordScreen<CommanderSkinViewController, CommanderSkinViewParam>,
                          public GameController {
 public:
  /// Opens tips about the skin's stars and skills.
  void ShowSkinTips() const;

 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // The result can be empty, so a caller has to test it before reading the skin.
  std::optional<Modules::CommanderSkinData> Skin() const;
  void Draw();
  void DrawWearButton(bool isWorn);
  void SwitchSkin();
};

}  // namespace App::Runtime::View
