#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "features/heroes/pets/IPetModel.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/GeneralStarBar.h"
#include "ui/kit/RedDotListener.h"

/// The pieces of the pet screens.
namespace App::Runtime::View {

/// The pet itself, with its name and stars.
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

  /// `onChosen` runs whenever it is switched on.
  void Set(const Protobuf::PetDbModelPb& pet, const Cfg::SpriteAtlasData& icon, std::function<void()> onChosen);
  /// In the frame of a quality, and without red dot.
  void SetQualityTypeBg(const Protobuf::PetDbModelPb& pet, const Cfg::SpriteAtlasData& icon,
                        std::function<void()> onChosen, Cfg::QualityType quality);
};
BOOST_DESCRIBE_STRUCT(PetRoleItem, (), (imgIcon, Frame, starBar, goLock, toggle, redDotListener))

/// A pet's skill: its sign, and its name or the star that brings it.
class PetSkillItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::SceneObject> goLock;
  Engine::Ref<Engine::Text> txtName;

  struct Look {
    bool HideName = false;
    bool ForceUnlock = false;  // names it in green, whatever the star
    bool ShowTips = true;      // a tap tells all about it
  };
  void Set(const Modules::SimplePetSkillData& data, const Look& look);
};
BOOST_DESCRIBE_STRUCT(PetSkillItem, (), (btn, imgIcon, goLock, txtName))

}  // namespace App::Runtime::View
