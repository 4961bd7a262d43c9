#pragma once
#include "battle/core/BattleClock.h"
#include "battle/core/BattleEvents.h"
#include "engine/core/Tween.h"
#include "engine/draw/SceneDrawables.h"

namespace Game::Runtime::System::Battle {

/// The curve of one property, from its start to its target.
struct TweenEffect {
  Engine::Ease AnimationCurve = Engine::Ease::OutQuad;
  float Duration = 0, Delay = 0;
  float From = 0, Target = 0;

  float TotalTime() const { return Delay + Duration; }
  float At(float time) const;
};
BOOST_DESCRIBE_STRUCT(TweenEffect, (), (AnimationCurve, Duration, Delay, From, Target))

/// A number that flies up and fades, each time drifting in another direction. Its curves are relative to the colour,
/// scale and place in its template.
class TextPopEffectComp : public Engine::Component, public IBattleUpdate {
 public:
  Engine::Ref<Engine::TextRenderer> Text;
  /// What a leading "D" or "P" in the text is replaced by.
  std::string Sign;
  TweenEffect ColorEffect{.From = 1}, ScaleEffect{.From = 1, .Target = 1}, MoveEffect;  // alpha, size, height
  float LastTime = 0.6f;

  using Finished = std::function<void(TextPopEffectComp&)>;
  void DoEffect(PopupTextType type, std::string_view text, Finished finish);
  PopupTextType Type() const { return type_; }
  Engine::SceneObject& Root() const { return *Object().Parent(); }
  /// How far it drifts, and in which direction.
  Engine::Vector2 Drift() const { return drift_; }
  /// The approximate size of its text.
  Engine::Vector2 Size() const;
  /// Ends it without calling `finish`.
  void Over();

  void UpdateSelf(float seconds) override;

 private:
  void Show();

  PopupTextType type_{};
  float time_ = 0;
  Engine::Vector2 drift_;
  std::vector<int> directions_;  // not yet used in this round
  int last_ = -1;
  Finished finish_;
};
BOOST_DESCRIBE_STRUCT(TextPopEffectComp, (), (Text, Sign, ColorEffect, ScaleEffect, MoveEffect, LastTime))

}  // namespace Game::Runtime::System::Battle
