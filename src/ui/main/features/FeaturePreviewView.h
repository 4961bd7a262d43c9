#pragma once
#include "game/core/features/IUnlockSystem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"

namespace Cfg {
struct FeatureCfg;
}
namespace Engine {
class RecyclingList;
}

namespace App::Runtime::View {

/// One thing that has to happen before a feature opens.
class FeaturePreviewConditionItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> goDone;
  Engine::Ref<Engine::Text> txtCondition;
  void Set(const Modules::UnlockResult& result);
};
BOOST_DESCRIBE_STRUCT(FeaturePreviewConditionItem, (), (goDone, txtCondition))

/// A feature, what opens it, and the reward for having opened it.
class FeaturePreviewItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName, txtDesc;
  Engine::Ref<Engine::SceneObject> conditionRoot;  // its first child is the template
  Engine::Ref<GeneralItem> rewardItem;
  Engine::Ref<GeneralButton> btnGet;
  void Set(const Cfg::FeatureCfg* feature);
};
BOOST_DESCRIBE_STRUCT(FeaturePreviewItem, (), (imgIcon, txtName, txtDesc, conditionRoot, rewardItem, btnGet))

struct FeaturePreviewViewController : UIController {
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::RecyclingList> commonListAdapter;
  Engine::Ref<Engine::Text> txtTips, txtTitle;
};
BOOST_DESCRIBE_STRUCT(FeaturePreviewViewController, (UIController), (generalBack, commonListAdapter, txtTips, txtTitle))

/// All features that have a reward for opening them.
class FeaturePreviewView : public Screen<FeaturePreviewViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh(bool keepPosition);
};

}  // namespace App::Runtime::View
