/*
 * Declares the buff list screen: the item that draws one buff, the controller with the references
 * to the scene, and the screen that feeds one from the other. The item holds no buff data of its
 * own beyond what it has written to its images and texts.
 */
#pragma once
#include "features/dungeons/secret/SecretDungeonParams.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

class SecretBuffIntroItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgQuality, imgIcon, imgQualityTitle;
  Engine::Ref<Engine::Text> txtName, txtLvl, txtDesc;

  void Set(const Modules::SecretBuffData& data);
};
// Boost.Describe makes only the members named here visible by name, so a new reference has to be
// added to this list as well.
BOOST_DESCRIBE_STRUCT(SecretBuffIntroItem, (), (imgQuality, imgIcon, imgQualityTitle, txtName, txtLvl, txtDesc))

struct SecretBuffIntroViewController : UIController {
  Engine::Ref<Engine::RecyclingList> secretBuffIntroGridAdapter;
  Engine::Ref<Engine::Button> btnReturn;
  Engine::Ref<Engine::SceneObject> objEmpty;
  Engine::Ref<Engine::Text> txtTitle;
};
// The base class is named too, so that described members of UIController can be reached through
// this type.
BOOST_DESCRIBE_STRUCT(SecretBuffIntroViewController, (UIController),
                      (secretBuffIntroGridAdapter, btnReturn, objEmpty, txtTitle))

class SecretBuffIntroView : public RecordScreen<SecretBuffIntroViewController, SecretBuffIntroViewParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
