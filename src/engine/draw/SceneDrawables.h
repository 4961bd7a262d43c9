#pragma once
#include "engine/draw/Camera.h"
#include "engine/draw/Text.h"

namespace Engine {

/// A sprite in the world.
class SpriteRenderer : public Drawable {
 public:
  SpriteRef sprite;
  Color color;
  bool flipX = false;
  bool grey = false;
  SpriteMode mode = SpriteMode::Simple;
  /// In world units; (0, 0) means the sprite's own size.
  Vector2 size;

  Vector2 DrawnSize() const;
  void Draw(DrawList& list, const Camera& camera) override;
};
BOOST_DESCRIBE_STRUCT(SpriteRenderer, (Drawable), (sprite, color, flipX, grey, mode, size))

/// A text in the world; `style.size` counts hundredths of a world unit.
class TextRenderer : public Drawable {
 public:
  std::string text;
  float font = 32;
  Color color;
  TextAlign align = TextAlign::center;
  bool bold = false;
  float outline = 0;
  Color outlineColor = Color::Black;
  std::shared_ptr<Font> face;  // null: the first fallback

  void Draw(DrawList& list, const Camera& camera) override;

 private:
  std::string shaped_;
  TextStyle style_;
  uint32_t fontVersion_ = 0;
  TextLayout layout_;
};
BOOST_DESCRIBE_STRUCT(TextRenderer, (Drawable), (text, font, color, align, bold, outline, outlineColor, face))

/// A line through points. Its sprite lies along it from left to right.
class LineRenderer : public Drawable {
 public:
  std::vector<Vector2> points;
  bool worldSpace = true;
  float widthStart = 0.1f, widthEnd = 0.1f;
  Color colorStart, colorEnd;
  SpriteRef sprite;

  void Draw(DrawList& list, const Camera& camera) override;
};
BOOST_DESCRIBE_STRUCT(LineRenderer, (Drawable),
                      (points, worldSpace, widthStart, widthEnd, colorStart, colorEnd, sprite))

/// Draws the path that its object took in the last `time` seconds.
class TrailRenderer : public Drawable {
 public:
  float time = 0.3f;
  float widthStart = 0.1f, widthEnd = 0;
  Color colorStart, colorEnd = Color::Clear;
  SpriteRef sprite;
  bool emitting = true;  // switching it back on begins a new trail

  void Clear() { points_.clear(); }
  void OnLateUpdate() override;
  void OnEnable() override { Clear(); }
  void Draw(DrawList& list, const Camera& camera) override;

 private:
  struct Point {
    Vector2 position;
    double born;
  };
  std::vector<Point> points_;
  bool wasEmitting_ = false;
};
BOOST_DESCRIBE_STRUCT(TrailRenderer, (Drawable), (time, widthStart, widthEnd, colorStart, colorEnd, sprite, emitting))

/// Simple particles: born at the object, then free in the world or moving along with it. Lengths count in the units of
/// the object, ranges are written "min max". Without a sprite they are soft dots.
class ParticleSystem : public Drawable {
 public:
  SpriteRef sprite;
  float duration = 1, startDelay = 0;
  bool loop = false, playOnEnable = true, unscaledTime = false, worldSpace = true;
  float rate = 10;  // particles a second
  int burst = 0;    // at the start of every round
  Vector2 lifetime{1, 1}, speed{1, 1}, startSize{0.2f, 0.2f}, rotation, spin;
  Vector2 angle{0, 360};  // range of their first direction
  float radius = 0;       // of the disc they are born in
  Vector2 gravity;
  float endSize = 1;  // factor at the end of life
  Color colorStart, colorEnd = Color::Clear;
  bool add = false;  // adds light instead of covering what is behind

  void Play();
  bool IsPlaying() const { return playing_; }
  /// Whether it is playing or still has particles.
  bool IsAlive() const { return playing_ || !particles_.empty(); }

  void OnEnable() override;
  void OnLateUpdate() override;
  void Draw(DrawList& list, const Camera& camera) override;

 private:
  struct Particle {
    Vector2 position, velocity;
    float age, lifetime, size, rotation, spin;
  };
  void Emit(int count, const Matrix& world);
  std::vector<Particle> particles_;
  float time_ = 0, owed_ = 0;
  bool playing_ = false, burstDone_ = false;
};
BOOST_DESCRIBE_STRUCT(ParticleSystem, (Drawable),
                      (sprite, duration, startDelay, loop, playOnEnable, unscaledTime, worldSpace, rate, burst,
                       lifetime, speed, startSize, rotation, spin, angle, radius, gravity, endSize, colorStart,
                       colorEnd, add))

/// The template elements of the world: <Sprite>, <Label>, <Line>, <Trail>, <Particles>, <Camera>.
void AddSceneElements(class Templates& templates);

// Instantiated once, in SceneDrawables.cpp, instead of in each file that uses them.
extern template const ComponentType& TypeOf<SpriteRenderer>();
extern template const ComponentType& TypeOf<TextRenderer>();
extern template const ComponentType& TypeOf<LineRenderer>();

}  // namespace Engine
