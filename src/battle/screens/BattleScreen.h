#pragma once
#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/levels/IEnemyBattleLevelCtrl.h"
#include "engine/base/Format.h"
#include "engine/core/Timer.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/looks/IAudioModel.h"
#include "game/core/popups/ViewUtility.h"

/// What the screens of a battle share. They read the battle's state and call the battle system. The rules never wait
/// for them, except while a screen holds a reason to pause, which it drops when it closes.
namespace App::Runtime::View {

namespace Fight = Game::Runtime::System::Battle;

/// Base of screens that react to events, for as long as their widgets exist:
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

/// The rules of the current level, or null between battles.
inline Fight::IEnemyBattleLevelCtrl* CurrentLevel() {
  return dynamic_cast<Fight::IEnemyBattleLevelCtrl*>(Fight::Battle::Current().Level);
}

/// Opens a screen over the battle, and pauses the battle until the screen calls `onClose`.
template <class Record>
void OpenOverBattle(std::string_view reason, std::string view, Record param, std::function<void()> Record::* onClose) {
  auto& battle = Fight::Battle::Current();
  if (ViewUtility::Exists(view)) battle.Clock.Pause(reason);  // a screen that doesn't exist would never call back
  param.*onClose = [reason, same = Fight::SameBattle()] {
    if (same) Fight::Battle::Current().Clock.Resume(reason);
  };
  battle.Open(std::move(view), std::move(param));
}

/// Keeps taps off an offer until the player has seen all of it: they may be meant for the battle that it interrupts.
/// Heroes take 0.7 seconds to be dealt and turned. Cancelling the timer leaves the mask where it is.
void KeepTapsOff(Engine::SceneObject& mask, Engine::Timer& timer, float seconds = 0.9f);

/// "words：value", with the value in green. The words are translated.
std::string WithValue(std::string_view words, std::string_view value);

/// Plays one of the game's sounds, given as a field: `PlaySound(&Cfg::AudioConstantCfg::BATTLEDEAL)`.
void PlaySound(std::string Cfg::AudioConstantCfg::* sound);

}  // namespace App::Runtime::View
