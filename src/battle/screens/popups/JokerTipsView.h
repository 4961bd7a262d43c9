/*
 * Declares the popup that explains one joker, and the parameter that names it.
 */
#pragma once
#include "battle/screens/BattleScreen.h"

namespace Cfg {
struct JokerCfg;
}

namespace App::Runtime::View {

struct JokerTipsViewParam {
  // Points to a row owned elsewhere, which must stay alive until OnShow has read it. Null closes
  // the popup at once.
  const Cfg::JokerCfg* cfg = nullptr;
};

struct JokerTipsViewController : UIController {
  Engine::Ref<Engine::RectTransform> root;
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName, txtDesc;
};
BOOST_DESCRIBE_STRUCT(JokerTipsViewController, (UIController), (root, imgIcon, txtName, txtDesc))

/// Explains a joker, next to the place of the tap.
class JokerTipsView : public RecordScreen<JokerTipsViewController, JokerTipsViewParam> {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
