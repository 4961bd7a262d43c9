#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/commander/CommanderDbModel.h"
#include "ui/kit/GeneralStarBar.h"
#include "ui/kit/RedDotListener.h"

namespace App::Runtime::View {

/// A commander in a list where one can be selected.
class CommanderRoleItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> _imgIcon, Frame;
  Engine::Ref<Engine::Text> _txtLevel;
  Engine::Ref<GeneralStarBar> _starBar;
  Engine::Ref<Engine::SceneObject> _goLock;
  Engine::Ref<Engine::Toggle> _toggle;
  Engine::Ref<RedDotListener> _redDotListener;

  /// `onChosen` runs whenever the item is selected.
  void Set(const Modules::CommanderDbModel& commander, const Cfg::SpriteAtlasData& icon, bool isUnlock,
           std::function<void()> onChosen, bool interactable = true);
  /// The same in the frame of a quality, with only the stars that he has.
  void SetQualityTypeBg(const Modules::CommanderDbModel& commander, const Cfg::SpriteAtlasData& icon, bool isUnlock,
                        std::function<void()> onChosen, Cfg::QualityType quality, bool interactable = true);
  /// Shows the red dot of one of the two tabs of the commander screen.
  void RefreshRedDot(bool fromUpgradePanel);
  int32_t CommanderId() const { return commanderId_; }

 private:
  int32_t commanderId_ = 0;
};
BOOST_DESCRIBE_STRUCT(CommanderRoleItem, (), (_imgIcon, Frame, _txtLevel, _starBar, _goLock, _toggle, _redDotListener))

}  // namespace App::Runtime::View
