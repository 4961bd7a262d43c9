/*
 * Checks two things that need no frames: how UIMirror adds mirrored copies to the vertices of an
 * image, and how attributes are turned into text and back. Both tests call the code directly and
 * compare what comes out.
 */
#include "KitTest.h"
#include "game/core/attributes/UsefulAttrs.h"
#include "ui/kit/UIMirror.h"

namespace App::Runtime::View {
namespace {

TEST_F(KitTest, AMirrorFillsTheOtherHalf) {
  auto& object = Engine::SceneObject::Create("image", &canvas->Object());
  object.Add<Engine::RectTransform>().SetSize({200, 100});
  auto& mirror = object.Add<UIMirror>();
  auto modify = [&](UIMirror::MirrorType type, bool reversed) {
    mirror.mirrorType = type;
    mirror.isReversed = reversed;
    std::vector<Engine::Vertex> corners{
        {{-100, -50}, {0, 1}}, {{-100, 50}, {0, 0}}, {{100, 50}, {1, 0}}, {{100, -50}, {1, 1}}};
    std::vector<uint32_t> indices{0, 1, 2, 0, 2, 3};
    mirror.Modify(corners, indices);
    // Each quad has four vertices and six indices, so 8 vertices need 12 indices and 16 need 24.
    EXPECT_EQ(indices.size(), corners.size() * 6 / 4);
    return corners;
  };
  auto half = modify(UIMirror::MirrorType::Horizontal, false);
  ASSERT_EQ(half.size(), 8u);
  // The picture is squeezed into the left half, which takes this corner from x 100 to 0. Vertex 4
  // is the copy of vertex 0, reflected from -100 to 100.
  EXPECT_EQ(half[2].position, Engine::Vector2(0, 50));
  EXPECT_EQ(half[4].position, Engine::Vector2(100, -50)) << "what was at the left end is at the right one too";
  EXPECT_EQ(modify(UIMirror::MirrorType::Horizontal, true)[4].position, Engine::Vector2(100, 50));
  EXPECT_EQ(modify(UIMirror::MirrorType::Quarter, false).size(), 16u);
}

TEST_F(KitTest, AttributesAreKeptAsText) {
  UsefulAttrs attrs{{{1, 1200}, {2, 35000}}};
  std::string text = UsefulAttrsUtil::UsefulAttrsToStr(attrs);
  // The spelling of FinnalAttrDict is part of the text, so changing it would change the format of
  // what is kept.
  EXPECT_EQ(text, R"({"FinnalAttrDict":{"1":1200,"2":35000}})");
  EXPECT_EQ(UsefulAttrsUtil::StrToUsefulAttrs(text)->FinnalAttrDict, attrs.FinnalAttrDict);
  EXPECT_FALSE(UsefulAttrsUtil::StrToUsefulAttrs(""));
  EXPECT_THROW(UsefulAttrsUtil::StrToUsefulAttrs("[1]"), Engine::Error);
}

}  // namespace
}  // namespace App::Runtime::View
