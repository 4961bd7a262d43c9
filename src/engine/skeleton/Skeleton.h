#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"

namespace Engine {

/// Bones with sprites on them, and how they move: a small text format that people write (see `Parse`). A skin swaps the
/// sprites of some slots.
class SkeletonData {
 public:
  struct Bone {
    std::string name;
    int parent = -1;
    Vector2 position, scale{1, 1};
    float rotation = 0;
  };
  struct Slot {
    std::string name;
    int bone = 0;
    SpriteRef sprite;
    Vector2 offset, scale{1, 1};
    float rotation = 0;
    Color color;
  };
  /// Key frames of one property of one bone or slot.
  struct Track {
    enum class Property { Position, Rotation, Scale, Color, Sprite };
    int target = 0;
    Property property = Property::Position;
    struct Key {
      float time;
      Vector2 vector;
      float number = 0;
      Color color;
      SpriteRef sprite;
      bool step = false;  // holds until the next key
    };
    std::vector<Key> keys;
  };
  struct Animation {
    std::string name;
    float duration = 0;
    std::vector<Track> tracks;
    std::vector<std::pair<float, std::string>> events;
  };

  std::string name;
  std::vector<Bone> bones;
  std::vector<Slot> slots;
  std::map<std::string, std::map<int, SpriteRef>> skins;
  std::vector<Animation> animations;

  /// Throws `ArgumentError` with the line of a mistake.
  static std::shared_ptr<SkeletonData> Parse(std::string_view text, std::string name);
  const Animation* Find(std::string_view animation) const;
};

/// Plays a skeleton; the scene and the canvas each have a component that draws it. What is missing (data, animation,
/// skin) is logged once and otherwise ignored.
class SkeletonPlayer {
 public:
  std::shared_ptr<SkeletonData> data;
  float timeScale = 1;  // 0 freezes
  bool unscaledTime = false;
  bool flipX = false;

  /// Takes new data and shows its set-up pose; `skin` empty: the default sprites.
  void SetData(std::shared_ptr<SkeletonData> data, std::string skin = {});
  void SetSkin(std::string_view skin);
  const std::string& Skin() const { return skin_; }
  bool Play(std::string_view animation, bool loop = false, int track = 0);
  bool PlayAt(int index, bool loop = false, int track = 0);
  /// Plays it after what the track plays now.
  void Queue(std::string_view animation, bool loop = false, int track = 0);
  void ClearTrack(int track);
  std::string Current(int track = 0) const;
  float Duration(std::string_view animation) const;

  /// At the end of a one-shot and of every round of a loop. Listeners may take themselves off, or end the object.
  Event<const std::string&> onComplete;
  /// Named events inside an animation.
  Event<const std::string&> onEvent;

  /// The pose in the space of the object, one unit a pixel.
  Rect Bounds() const;
  /// Where a bone stands, or none.
  std::optional<Vector2> BonePosition(std::string_view bone) const;

 protected:
  ~SkeletonPlayer() = default;
  void Advance();
  void DrawPose(DrawList& list, const Matrix& local, Color color) const;

 private:
  struct Playing {
    const SkeletonData::Animation* animation = nullptr;
    float time = 0;
    bool loop = false, done = false;
    std::vector<std::pair<std::string, bool>> queue;
  };
  std::string skin_;
  std::vector<Playing> tracks_;
};

/// A skeleton in the world, a hundred pixels a unit.
class SkeletonRenderer : public Drawable, public SkeletonPlayer {
 public:
  Color color;
  Color flash = Color::Clear;  // added on top, for a hit
  bool grey = false;
  /// "Name skin animation": what the template shows.
  bool OnAttribute(std::string_view name, std::string_view value) override;
  void OnCloned(const Component& source) override;
  void OnUpdate() override { Advance(); }
  void Draw(DrawList& list, const Camera& camera) override;
};
BOOST_DESCRIBE_STRUCT(SkeletonRenderer, (Drawable), (color, flash, grey))

/// A skeleton on a canvas. Goes by unscaled time, as screens do.
class SkeletonGraphic : public Graphic, public SkeletonPlayer {
 public:
  SkeletonGraphic() { unscaledTime = true; }
  bool OnAttribute(std::string_view name, std::string_view value) override;
  void OnCloned(const Component& source) override;
  void OnUpdate() override { Advance(); }
  void Paint(DrawList& list) override;
};
BOOST_DESCRIBE_STRUCT(SkeletonGraphic, (Graphic), ())

/// <Skeleton> on a canvas and <SkeletonObject> in the world.
void AddSkeletonElements(class Templates& templates);

}  // namespace Engine
