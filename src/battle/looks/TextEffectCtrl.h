#pragma once
#include <array>
#include <deque>

#include "battle/core/Battle.h"
#include "battle/looks/TextPopEffectComp.h"
#include "framework/base/architecture/IUnregister.h"

namespace Game::Runtime::System::Battle {

/// The numbers of hits and heals, for `ScoreEffectEvent`. Up to 100 appear in a frame, and 300 are visible at once.
class TextEffectCtrl : public IBattleCtrl, public IBattleUpdate {
 public:
  TextEffectCtrl();

  void AddLoadRes(Battle& battle) override;
  /// Creates as many as a battle usually needs.
  void PreCreate();
  void OnStart(Battle& battle) override;
  void OnLeave(Battle& battle) override;

  void UpdateSelf(float seconds) override;
  size_t Active() const { return active_; }

 private:
  struct TextObjectPool {
    std::vector<Engine::Ref<TextPopEffectComp>> all;
    std::vector<TextPopEffectComp*> free;
  };
  TextPopEffectComp* Make(PopupTextType type);
  TextPopEffectComp* Take(PopupTextType type);
  void Show(const ScoreEffectEvent& event);
  /// Finds the place nearest to `from` where the number is entirely on the screen and its way overlaps no other number,
  /// or as little as possible.
  Engine::Vector2 FindRoom(Engine::Vector2 from, const TextPopEffectComp& pop);
  /// Notes the numbers that are near enough to overlap a new one.
  void FindOthers(Engine::Vector2 from, Engine::Vector2 drift, Engine::Vector2 size);
  /// How far the nearest of them is when the new one starts this many of its sizes away: at 1 it touches none. Only
  /// exact if it is more than `most`, the room that has already been found elsewhere.
  float RoomAt(Engine::Vector2 step, float most) const;
  static std::string TextOf(const ScoreEffectEvent& event);

  std::deque<ScoreEffectEvent> queue_;
  std::array<TextObjectPool, 8> pools_;  // by kind
  size_t active_ = 0;
  struct Way {
    Engine::Vector2 From, To, Size;
    Engine::Rect Covers;  // the area from its start to its end
    float Left;           // seconds left
  };
  std::vector<Way> taken_;
  /// Another number on its way, relative to a new one that moves at the same pace. At a distance of 1, the two just
  /// touch.
  struct Other {
    std::array<Engine::Vector2, 5> Places;
    Engine::Vector2 Step;  // the size of the new one
  };
  std::vector<Other> near_;
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace Game::Runtime::System::Battle
