#pragma once
#include <array>
#include <deque>

#include "battle/core/Battle.h"
#include "battle/looks/TextPopEffectComp.h"
#include "framework/base/architecture/IUnregister.h"

namespace Game::Runtime::System::Battle {

/// The numbers of hits and healings, on `ScoreEffectEvent`. Up to 100 appear in a frame and 300 are seen at once. The
/// more there are, the smaller each is, light hits above all, so that all of them together never cover the field.
class TextEffectCtrl : public IBattleCtrl, public IBattleUpdate {
 public:
  TextEffectCtrl();

  void AddLoadRes(Battle& battle) override;
  /// Makes those that a battle usually needs.
  void PreCreate();
  void OnStart(Battle& battle) override;
  void OnLeave(Battle& battle) override;

  void UpdateSelf(float seconds) override;
  size_t Active() const { return active_; }

 private:
  struct Pool {
    std::vector<Engine::Ref<TextPopEffectComp>> all;
    std::vector<TextPopEffectComp*> free;
    float usual = 0;  // amount, lately
  };
  TextPopEffectComp* Make(PopupTextType type);
  void Show(const ScoreEffectEvent& event);
  /// The place nearest to `from` where the screen shows all of a number of that size, and its way is free of others or
  /// the least covered.
  Engine::Vector2 FindRoom(Engine::Vector2 from, Engine::Vector2 drift, Engine::Vector2 size);
  static std::string TextOf(const ScoreEffectEvent& event);

  std::deque<ScoreEffectEvent> queue_;
  std::array<Pool, 8> pools_;  // by kind
  size_t active_ = 0;
  struct Way {
    Engine::Vector2 From, To, Size;
    Engine::Rect Covers;  // from its start to its end
    float Left;           // seconds
  };
  std::vector<Way> taken_;
  /// Where another number is on its way, seen from a new one that goes at the same pace. Each at 1 just touches it.
  struct Other {
    std::array<Engine::Vector2, 5> Places;
    Engine::Vector2 Step;  // the size of the new one
  };
  std::vector<Other> near_;
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace Game::Runtime::System::Battle
