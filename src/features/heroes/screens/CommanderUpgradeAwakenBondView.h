/*
 * Declares the popup that compares a bond before and after an awakening; the same Fill serves the
 * first showing and an event that arrives while it is open.
 */
#pragma once
#include "features/heroes/screens/HeroBondItem.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/heroes/HeroViewParams.h"

namespace App::Runtime::View {

struct CommanderUpgradeAwakenBondViewController : UIController {
  Engine::Ref<HeroBondItem> heroBondItemLeft, heroBondItemRight;
  Engine::Ref<Engine::Text> textEffect1, textEffect2, textContent, txtMainTitle;
};
BOOST_DESCRIBE_STRUCT(CommanderUpgradeAwakenBondViewController, (UIController),
                      (heroBondItemLeft, heroBondItemRight, textEffect1, textEffect2, textContent, txtMainTitle))

/// A bond was awakened: shows it before and after.
class CommanderUpgradeAwakenBondView
    : public RecordScreen<CommanderUpgradeAwakenBondViewController, CommanderUpgradeAwakenBondViewParam>,
      public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Fill(Params()); }

 private:
  // Closes the popup if the config, an item or a text is missing.
  void Fill(const CommanderUpgradeAwakenBondViewParam& param);
};

}  // namespace App::Runtime::View
