#pragma once
#include "engine/ui/Widgets.h"
#include "features/commander/CommanderDbModel.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/GeneralStarBar.h"
#include "ui/kit/RedDotListener.h"

namespace App::Runtime::View {

/// A commander in a list of which one can be chosen.
class CommanderRoleItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> _imgIcon, Frame;
  Engine::Ref<Engine::Text> _txtLevel;
  Engine::Ref<GeneralStarBar> _starBar;
  Engine::Ref<Engine::SceneObject> _goLock, levelGroup;
  Engine::Ref<Engine::Toggle> _toggle;
  Engine::Ref<RedDotListener> _redDotListener;

  /// `onChosen` runs whenever it is switched on.
  void Set(const Modules::CommanderDbModel& commander, const Cfg::SpriteAtlasData& icon, bool isUnlock,
           std::function<void()> onChosen, bool interactable = true);
  /// In the frame of a quality, with just the stars that he has.
  void SetQualityTypeBg(const Modules::CommanderDbModel& commander, const Cfg::SpriteAtlasData& icon, bool isUnlock,
                        std::function<void()> onChosen, Cfg::QualityType quality, bool interactable = true);
  /// Shows what waits on one of the two tabs of the commander screen.
  void RefreshRedDot(bool fromUpgradePanel);
  int32_t CommanderId() const { return commanderId_; }

 private:
  int32_t commanderId_ = 0;
};
BOOST_DESCRIBE_STRUCT(CommanderRoleItem, (),
                      (_imgIcon, Frame, _txtLevel, _starBar, _goLock, levelGroup, _toggle, _redDotListener))

}  // namespace App::Runtime::View
