#pragma once
#include "engine/ui/Widgets.h"
#include "features/heroes/HeroDbModel.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/RedDotListener.h"

namespace Cfg {
struct HeroBondCfg;
}

namespace App::Runtime::View {

/// The sign of a bond, in the frame that its awakenings have earned.
class HeroBondItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> _btn;
  Engine::Ref<Engine::Image> _imgIcon, _AwaneknimgIcon;
  Engine::Ref<RedDotListener> _redDotListener;

  /// A tap explains it, with its rewards or without. Below 0 the quality of its background stays as it is.
  void Set(const Cfg::HeroBondCfg& cfg, const Modules::HeroBondDbModel* awakeData, bool showReward,
           int32_t qualityIndex);
  /// Only the sign and its frame.
  void SetAwakenViewItem(const Cfg::HeroBondCfg& cfg, int32_t awakened);
};
BOOST_DESCRIBE_STRUCT(HeroBondItem, (), (_btn, _imgIcon, _AwaneknimgIcon, _redDotListener))

/// Of the bonds' own screens.
struct HeroBondViewParam {
  std::function<void()> OnClose;  // set by battles, where there are no rewards
};

/// Of `HeroBondTipsView`, which explains one bond.
struct HeroBondTipsViewParam {
  float OffsetY = -100;
  Cfg::HeroBondType HeroBondType{};
  int32_t ActiveIndex = -1;  // the step that a battle has reached, from 0
  std::function<void()> OnCloseAction;
  bool ShowReward = false;
  int32_t Awakened = 0;
};

}  // namespace App::Runtime::View
