#pragma once
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// Draws the image beside it into one half of its rectangle, or one quarter, and fills the rest with its mirror image:
/// symmetric art needs half the texture.
class UIMirror : public Engine::Component, public Engine::IMeshModifier {
 public:
  /// What is drawn: the left half, the lower half, or the lower left quarter.
  enum class MirrorType { Horizontal = 0, Vertical = 1, Quarter = 2 };
  MirrorType mirrorType = MirrorType::Horizontal;
  bool isReversed = false;  // the copy of a half is turned by 180 degrees instead

  /// Makes the drawn part as large as its sprite.
  void SetNativeSize();
  void Modify(std::vector<Engine::Vertex>& vertices, std::vector<uint32_t>& indices) override;

 private:
  bool Doubles(Engine::Axis axis) const;
  void Squeeze(std::vector<Engine::Vertex>& vertices, Engine::Axis axis) const;
  void Copy(std::vector<Engine::Vertex>& vertices, std::vector<uint32_t>& indices, Engine::Axis axis) const;
  void FlipTiles(std::vector<Engine::Vertex>& vertices, std::vector<uint32_t>& indices, Engine::Axis axis) const;
};
BOOST_DESCRIBE_ENUM(UIMirror::MirrorType, Horizontal, Vertical, Quarter)
BOOST_DESCRIBE_STRUCT(UIMirror, (), (mirrorType, isReversed))

}  // namespace App::Runtime::View
