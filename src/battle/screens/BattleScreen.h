#pragma once
#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/levels/IEnemyBattleLevelCtrl.h"
#include "engine/base/Format.h"
#include "engine/ui/Widgets.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/looks/IAudioModel.h"
#include "game/core/popups/ViewUtility.h"

/// What the screens of a battle share. They read the battle and ask the battle system; the rules never wait for them
/// but by a reason to pause, which each screen gives back when it closes.
namespace App::Runtime::View {

using namespace Game::Runtime::System::Battle;

/// A screen that follows what happens, for as long as its widgets are there:
///
///   On<WaveChange>([this](const auto& e) { Ui().txtWave->text = std::to_string(e.CurWave); });
template <class ControllerType, class Record>
class BattleScreen : public RecordScreen<ControllerType, Record>, public GameController {
 protected:
  template <class Event, class F>
  void On(F handle) {
    RegisterEvent<Event>(std::move(handle)).UnregisterWhenGameObjectDestroyed(this->Ui().Object());
  }
};

/// The rules of the level that is being played, or null between battles.
inline IEnemyBattleLevelCtrl* CurrentLevel() { return dynamic_cast<IEnemyBattleLevelCtrl*>(Battle::Current().Level); }

/// Opens a screen over the battle, which stands still until that calls back.
template <class Record>
void OpenOverBattle(std::string_view reason, std::string view, Record param, std::function<void()> Record::* onClose) {
  auto& battle = Battle::Current();
  if (ViewUtility::Exists(view)) battle.Clock.Pause(reason);  // who isn't there would never call
  param.*onClose = [reason, same = SameBattle()] {
    if (same) Battle::Current().Clock.Resume(reason);
  };
  battle.Open(std::move(view), std::move(param));
}

/// "words：value", the value in green. The words go through the language lookup.
std::string WithValue(std::string_view words, std::string_view value);

/// One of the game's sounds, by its field: `PlaySound(&Cfg::AudioConstantCfg::BATTLEDEAL)`.
void PlaySound(std::string Cfg::AudioConstantCfg::* sound);

}  // namespace App::Runtime::View
