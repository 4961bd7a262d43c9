#pragma once
#include <array>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Tween.h"
#include "engine/draw/Sprite.h"

namespace Engine {

/// A figure made of a few pictures, and how they move. People write it as text; assets/skeletons/README.md tells how.
class SkeletonData {
 public:
  /// A picture, or a mere joint, attached to another part or to the origin. Parts are drawn in the order of the list.
  struct Part {
    std::string name;
    int parent = -1;
    SpriteRef sprite;
    Vector2 position, scale{1, 1}, pivot{0.5f, 0.5f};
    float rotation = 0;
    Vector2 size;  // in pixels; the picture keeps its shape and is centred in it. (0, 0): its own size
    Color color;
    bool light = false;   // adds its colours to what is behind it
    bool hidden = false;  // seen only while an animation sets its colour or alpha
  };

  /// Key frames of one property of one part, counted from its resting pose: moves and turns are added, scales and
  /// colours multiplied.
  struct Track {
    enum class Property { move, turn, scale, color, alpha, sprite };
    struct Key {
      float time = 0;
      std::array<float, 4> value{};
      SpriteRef sprite;
      std::optional<Ease> ease = Ease::InOutSine;  // on the way to this key; none: a jump at its time
    };
    int part = 0;
    Property property = Property::move;
    std::vector<Key> keys;
  };

  struct Animation {
    std::string name;
    float duration = 0;
    std::vector<Track> tracks;
    std::vector<std::pair<float, std::string>> events;  // by time
  };

  std::string name;
  std::vector<Part> parts;
  /// Sprite names by part. The skin "*" stands for all that are not listed; "*" in its sprites becomes their name.
  std::map<std::string, std::map<int, std::string>> skins;
  std::vector<Animation> animations;

  /// Throws `ArgumentError` with the line of a mistake. A sprite that is missing is logged and not drawn.
  static std::shared_ptr<SkeletonData> Parse(std::string_view text, std::string name);
  const Animation* Find(std::string_view animation) const;
  int FindPart(std::string_view part) const;  // -1 when there is none
};
BOOST_DESCRIBE_ENUM(SkeletonData::Track::Property, move, turn, scale, color, alpha, sprite)

/// Finds a skeleton by name, for templates and other skeletons; set by the assets. Returns null when there is none.
std::function<std::shared_ptr<SkeletonData>(std::string_view)>& SkeletonSource();

}  // namespace Engine
