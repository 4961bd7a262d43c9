/*
 * Declares a popup whose content and button callbacks all come in through its parameters. OnShow
 * hands them to the widgets, and OnClose closes the enemy list before the base class does its own
 * part.
 */
#pragma once
#include "features/dungeons/secret/SecretDungeonParams.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct SecretEnemyViewController : UIController {
  Engine::Ref<Engine::Text> txtTitle;
  Engine::Ref<DungeonEnemyItemCtrl> dungeonEnemyItemCtrl;
  Engine::Ref<Engine::SceneObject> generalListAdapter;
  Engine::Ref<GeneralButton> btnCancel, btnSure;
};
// A widget missing from this list is invisible to code that goes through the described members.
BOOST_DESCRIBE_STRUCT(SecretEnemyViewController, (UIController),
                      (txtTitle, dungeonEnemyItemCtrl, generalListAdapter, btnCancel, btnSure))

/// The enemies on an isle, and the rewards for beating them.
class SecretEnemyView : public RecordScreen<SecretEnemyViewController, SecretEnemyViewParam> {
 protected:
  void OnShow() override;
  void OnClose() override;

 private:
  void End(const std::function<void()>& action);
};

}  // namespace App::Runtime::View
