#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/heroes/pets/IPetModel.h"
#include "ui/kit/GeneralStarBar.h"
#include "ui/kit/RedDotListener.h"

/// Widgets of the pet screens.
namespace App::Runtime::View {

/// A large picture of a pet, with its name and stars.
class PetInfo : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<GeneralStarBar> starBar;
  Engine::Ref<Engine::SkeletonGraphic> sgIcon;

  void Set(const Protobuf::PetDbModelPb& pet);

 private:
  std::string spineRes_;
};
BOOST_DESCRIBE_STRUCT(PetInfo, (), (txtName, starBar, sgIcon))

/// A pet in the list.
class PetRoleItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgIcon, Frame;
  Engine::Ref<GeneralStarBar> starBar;
  Engine::Ref<Engine::SceneObject> goLock;
  Engine::Ref<Engine::Toggle> toggle;
  Engine::Ref<RedDotListener> redDotListener;

  /// `onChosen` runs whenever the item is selected.
  void Set(const Protobuf::PetDbModelPb& pet, const Cfg::SpriteAtlasData& icon, std::function<void()> onChosen);
  /// The same in the frame of a quality, without a red dot.
  void SetQualityTypeBg(const Protobuf::PetDbModelPb& pet, const Cfg::SpriteAtlasData& icon,
                        std::function<void()> onChosen, Cfg::QualityType quality);
};
BOOST_DESCRIBE_STRUCT(PetRoleItem, (), (imgIcon, Frame, starBar, goLock, toggle, redDotListener))

/// A pet's skill: its icon, and its name or the star that unlocks it.
class PetSkillItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::SceneObject> goLock;
  Engine::Ref<Engine::Text> txtName;

  struct Look {
    bool HideName = false;
    bool ForceUnlock = false;  // shows the name in green, whatever the pet's star
    bool ShowTips = true;      // a tap opens the skill's tips
  };
  void Set(const Modules::SimplePetSkillData& data, const Look& look);
};
BOOST_DESCRIBE_STRUCT(PetSkillItem, (), (btn, imgIcon, goLock, txtName))

}  // namespace App::Runtime::View
