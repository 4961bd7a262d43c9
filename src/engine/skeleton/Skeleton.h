#pragma once
#include "engine/draw/Camera.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/ui/Canvas.h"

namespace Engine {

/// Plays a skeleton; the scene and the canvas each have a component that draws it. What is missing (data, animation,
/// skin) is logged once and otherwise ignored.
class SkeletonPlayer {
 public:
  float timeScale = 1;  // 0 freezes
  bool unscaledTime = false;
  bool flipX = false;

  /// Sets the data and shows it at rest. An empty `skin` means the default sprites; null data clears it.
  void SetData(std::shared_ptr<const SkeletonData> data, std::string skin = {});
  const std::shared_ptr<const SkeletonData>& Data() const { return data_; }
  void SetSkin(std::string_view skin);
  const std::string& Skin() const { return skin_; }

  /// Starts an animation from its beginning; higher tracks are applied on top of lower ones. False when there is no
  /// such animation.
  bool Play(std::string_view animation, bool loop = false, int track = 0);
  bool PlayAt(int index, bool loop = false, int track = 0);
  /// Plays it once the track's current animation, or the current round of a loop, has ended.
  void Queue(std::string_view animation, bool loop = false, int track = 0);
  void ClearTrack(int track);
  /// The animation that the track shows, even after its end; empty when there is none.
  std::string Current(int track = 0) const;
  float Duration(std::string_view animation) const;  // 0 when there is no such animation

  /// Raised with the animation's name at the end of a one-shot and of every round of a loop. Listeners may unsubscribe,
  /// play something else, or destroy the object.
  Event<const std::string&> onComplete;
  /// Named events inside an animation.
  Event<const std::string&> onEvent;

  /// What the figure covers at rest, in pixels, counted from its origin.
  Rect Bounds() const;
  /// Where a part is now, in pixels from the origin; none when there is no such part.
  std::optional<Vector2> PartPosition(std::string_view part) const;

 protected:
  ~SkeletonPlayer() = default;
  void Advance();
  /// `local` converts pixels to the space of the list.
  void DrawPose(DrawList& list, const Matrix& local, Color color) const;
  void CopyPlayer(const SkeletonPlayer& source);
  /// skeleton="Name", skin="…", animation="…" (looped).
  bool TakeAttribute(std::string_view name, std::string_view value);
  uint32_t looks_ = 0;  // changes with data and skin

 private:
  struct Playing {
    const SkeletonData::Animation* animation = nullptr;
    float time = 0;
    bool loop = false, done = false;
    uint32_t number = 0;  // changes with every start
    std::vector<std::pair<std::string, bool>> queue;
  };
  struct Posed {
    Matrix place;
    Color color;
    const Sprite* sprite;
    bool shown;
    void Tint(Color by) {
      color = color * by;
      shown = true;
    }
  };
  void Start(const SkeletonData::Animation& animation, bool loop, int track);
  void AdvanceTrack(size_t track, float seconds);
  /// Every part as it stands now, or at rest. All skeletons share the list: it is valid until the next call.
  const std::vector<Posed>& Pose(bool atRest = false) const;

  std::shared_ptr<const SkeletonData> data_;
  std::string skin_, first_;
  std::vector<SpriteRef> sprites_;  // of the parts, in this skin
  std::vector<Playing> tracks_;
  uint32_t starts_ = 0;
};
BOOST_DESCRIBE_STRUCT(SkeletonPlayer, (), (timeScale, unscaledTime, flipX))

/// A skeleton in the world, a hundred pixels a unit, with its origin at the object.
class SkeletonRenderer : public Drawable, public SkeletonPlayer {
 public:
  Color color;
  Color flash = Color::Clear;  // added on top, for a hit
  bool grey = false;

  bool OnAttribute(std::string_view name, std::string_view value) override { return TakeAttribute(name, value); }
  void OnCloned(const Component& source) override;
  void OnUpdate() override { Advance(); }
  void Draw(DrawList& list, const Camera& camera) override;
};
BOOST_DESCRIBE_STRUCT(SkeletonRenderer, (Drawable, SkeletonPlayer), (color, flash, grey))

/// A skeleton on a canvas, fitted into its rectangle. Goes by unscaled time, as screens do.
class SkeletonGraphic : public Graphic, public SkeletonPlayer {
 public:
  SkeletonGraphic() { unscaledTime = true; }
  /// Off: drawn in its own size, with its origin at the object.
  bool fit = true;

  bool OnAttribute(std::string_view name, std::string_view value) override { return TakeAttribute(name, value); }
  void OnCloned(const Component& source) override;
  void OnUpdate() override { Advance(); }
  void Paint(DrawList& list) override;
  Vector2 PreferredSize(float width) override;
  bool ContentChanged() override { return std::exchange(measured_, looks_) != looks_; }

 private:
  uint32_t measured_ = 0;
};
BOOST_DESCRIBE_STRUCT(SkeletonGraphic, (Graphic, SkeletonPlayer), (fit))

/// <Skeleton> on a canvas and <SkeletonObject> in the world.
void AddSkeletonElements(class Templates& templates);

// Instantiated once, in Skeleton.cpp, instead of in each file that uses them.
extern template const ComponentType& TypeOf<SkeletonRenderer>();
extern template const ComponentType& TypeOf<SkeletonGraphic>();

}  // namespace Engine
