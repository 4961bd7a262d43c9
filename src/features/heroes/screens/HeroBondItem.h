#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "ui/kit/RedDotListener.h"

namespace Cfg {
struct HeroBondCfg;
}

namespace App::Runtime::View {

/// The icon of a bond, in a frame that depends on its awakenings.
class HeroBondItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> _btn;
  Engine::Ref<Engine::Image> _imgIcon, _AwaneknimgIcon;
  Engine::Ref<RedDotListener> _redDotListener;

  /// A tap opens the bond's tips, with its rewards if `showReward` is set. A negative `qualityIndex` leaves the
  /// background as it is.
  void Set(const Cfg::HeroBondCfg& cfg, const Modules::HeroBondDbModel* awakeData, bool showReward,
           int32_t qualityIndex);
  /// Sets only the icon and its frame.
  void SetAwakenViewItem(const Cfg::HeroBondCfg& cfg, int32_t awakened);
};
BOOST_DESCRIBE_STRUCT(HeroBondItem, (), (_btn, _imgIcon, _AwaneknimgIcon, _redDotListener))

}  // namespace App::Runtime::View
