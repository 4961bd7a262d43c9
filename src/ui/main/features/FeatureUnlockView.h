/*
 * Declares the popup for a newly opened feature, with its widgets and the feature type that its
 * opener passes in.
 */
#pragma once
#include "engine/ui/Graphics.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"

namespace Cfg {
// The fixed underlying type lets the parameter below hold the enum by value without the config
// header.
enum class FeatureType : int32_t;
}

namespace App::Runtime::View {

struct FeatureUnlockViewParam {
  Cfg::FeatureType Type{};
};

struct FeatureUnlockViewController : UIController {
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName, txtTitle, txtDesc;
};
BOOST_DESCRIBE_STRUCT(FeatureUnlockViewController, (UIController), (imgIcon, txtName, txtTitle, txtDesc))

/// Tells the player that a feature is open now.
class FeatureUnlockView : public RecordScreen<FeatureUnlockViewController, FeatureUnlockViewParam>,
                          public GameController {
 protected:
  void OnShow() override;
  void OnClose() override;
};

}  // namespace App::Runtime::View
