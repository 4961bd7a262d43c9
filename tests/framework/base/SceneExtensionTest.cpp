/*
 * Builds small trees of scene objects and runs the free functions that walk, clear, show, reset
 * and measure them and their rectangles. The fixture owns the loop around the objects, and a
 * destroyed object stays in its tree until that loop steps, so tests of destruction call Step
 * before they look at the result. The vector functions at the end need no scene and do without the
 * fixture.
 */
#include <gmock/gmock.h>

#include "engine/core/ComponentType.h"
#include "engine/core/Loop.h"
#include "framework/base/extensions/RectExtension.h"
#include "framework/base/extensions/SceneObjectExtension.h"
#include "framework/base/extensions/VectorExtension.h"
#include "framework/base/utils/MonoTracker.h"

namespace Kestrel::Core::Extensions {
namespace {

using Engine::Edge;
using Engine::Rect;
using Engine::RectTransform;
using Engine::SceneObject;
using Engine::Vector2;
using Engine::Vector3;
using Utils::Tracker::MonoTracker;

class SceneExtensionTest : public testing::Test {
 protected:
  // Puts a space after each name, the last one too, so expected texts end in a space. Order counts
  // in the comparison.
  static std::string Names(const std::vector<SceneObject*>& objects) {
    std::string names;
    for (SceneObject* object : objects) names += object->name + " ";
    return names;
  }
  static RectTransform& MakeRect(SceneObject* parent, Vector2 size) {
    auto& rect = SceneObject::Create("Rect", parent).Add<RectTransform>();
    rect.SetSize(size);
    return rect;
  }
  Engine::Loop loop;
};

TEST_F(SceneExtensionTest, WalksAndClearsATree) {
  SceneObject& root = SceneObject::Create("R");
  SceneObject &a = SceneObject::Create("A", &root), &b = SceneObject::Create("B", &root);
  SceneObject::Create("A1", &a);
  SceneObject::Create("B1", &b).Add<RectTransform>();
  // The walk goes level by level: both children come before A1 and B1.
  EXPECT_EQ(Names(GetDescendants(root)), "A B A1 B1 ");
  // A true result here leaves an object out together with what is below it: A1 goes with A
  // although its own name doesn't match.
  EXPECT_EQ(Names(GetDescendants(root, [](auto& object) { return object.name == "A"; })), "B B1 ");
  EXPECT_TRUE(IsAncestorOf(root, root));
  EXPECT_TRUE(IsAncestorOf(root, *b.Find("B1")));
  EXPECT_FALSE(IsAncestorOf(a, b));
  EXPECT_EQ(GetComponentAtPath<RectTransform>(root, "B/B1"), b.Find("B1")->Rect());
  // Without a path the rectangle of a direct child is found, but not that of a grandchild, so root
  // gives null.
  EXPECT_EQ(GetComponentAtPath<RectTransform>(b), b.Find("B1")->Rect());
  EXPECT_EQ(GetComponentAtPath<RectTransform>(root), nullptr);

  // Here true means destroy, the opposite of the filter above. The callback adds a child on each
  // call, yet just two C appear: the children made during the pass are not visited themselves.
  DestroyChildren(root, [&](auto& object) {
    SceneObject::Create("C", &root);
    return object.name == "B";
  });
  EXPECT_EQ(Names(root.Children()), "A B C C ") << "until the end of the frame";
  loop.Step();
  EXPECT_EQ(Names(root.Children()), "A C C ");
}

TEST_F(SceneExtensionTest, ShowsWhatIsThere) {
  Engine::Ref<RectTransform> part = MakeRect(nullptr, {1, 1});
  CustomSetActive(part, false);
  EXPECT_FALSE(part->Object().IsActive());
  part->Object().Destroy();
  loop.Step();
  // The reference outlives its object, and the next one never had any. Both calls must simply do
  // nothing; a crash or an exception would fail the test.
  CustomSetActive(part, true);
  CustomSetActive(Engine::Ref<SceneObject>(), true);
}

TEST_F(SceneExtensionTest, ResetsUnderAnotherParent) {
  SceneObject &parent = SceneObject::Create("P"), &child = SceneObject::Create("C");
  parent.SetPosition({5, 5, 0});
  parent.SetLocalScale({2, 2, 2});
  child.SetLocalEulerAngles({0, 0, 30});
  // The local values are cleared after the move, so the child takes over the parent's place and
  // scale instead of keeping its own in the world.
  ResetTRS(child, &parent);
  EXPECT_EQ(child.Position(), Vector3(5, 5, 0));
  EXPECT_EQ(child.WorldScale(), Vector3(2, 2, 2));
  EXPECT_EQ(child.LocalEulerAngles(), Vector3());
}

TEST_F(SceneExtensionTest, TrackersTellOnceAlsoOfObjectsNeverShown) {
  std::string told;
  for (const char* name : {"shown", "hidden"}) {
    SceneObject& object = SceneObject::Create(name);
    object.SetActive(std::string_view(name) == "shown");
    auto& tracker = object.Add<MonoTracker>();
    // The key must be stored as a std::string, since any_cast asks for exactly that type; a bare
    // const char* would make it throw.
    tracker.Key = std::string(name);
    tracker.OnDestroyed.Add([&](MonoTracker& gone) { told += std::any_cast<std::string>(gone.Key) + " "; });
    object.Destroy();
  }
  EXPECT_EQ(told, "");
  loop.Step();
  EXPECT_EQ(told, "shown hidden ");
}

TEST_F(SceneExtensionTest, PlacesRectangles) {
  RectTransform& parent = MakeRect(nullptr, {400, 300});
  RectTransform& rect = MakeRect(&parent.Object(), {100, 50});
  // With anchor and pivot both at the top right, the offset is the inset with its sign turned. The
  // far sides follow from the sizes: 400 - 100 - 10 = 290 and 300 - 50 - 20 = 230.
  SetAnchor(rect, AnchorPresets::TopRight, -10, -20);
  SetPivot(rect, PivotPresets::TopRight);
  EXPECT_EQ(GetInsetFromParentEdge(rect, parent, Edge::Right), 10);
  EXPECT_EQ(GetInsetFromParentEdge(rect, parent, Edge::Top), 20);
  EXPECT_EQ(GetInsetFromParentEdge(rect, parent, Edge::Left), 290);
  EXPECT_EQ(GetInsetFromParentEdge(rect, parent, Edge::Bottom), 230);
  // An unknown preset leaves the anchors where they were but still applies the offset.
  SetAnchor(rect, static_cast<AnchorPresets>(16), 3, 4);
  EXPECT_EQ(rect.AnchorMin(), Vector2(1, 1)) << "no such preset";
  EXPECT_EQ(rect.AnchoredPosition(), Vector2(3, 4));

  // The point given is where the corner goes, so the bounds begin at 200 - 100 = 100 and 150 - 50
  // = 100.
  SetTopRightPosition(rect, {200, 150});
  EXPECT_EQ(GetBounds(rect), (Rect{100, 100, 100, 50}));
  SetBottomLeftPosition(rect, {-200, -150});
  EXPECT_EQ(GetBounds(rect), (Rect{-200, -150, 100, 50}));

  SetPivot(rect, PivotPresets::TopLeft);
  MatchParentSize(rect, true);
  EXPECT_EQ(rect.Size(), parent.Size());
  EXPECT_EQ(rect.Pivot(), Vector2(0, 1));
  EXPECT_EQ(GetBounds(rect), GetBounds(parent));
}

TEST_F(SceneExtensionTest, KeepsAnchorsWhenPlacedByAnEdge) {
  RectTransform& parent = MakeRect(nullptr, {400, 300});
  RectTransform& rect = MakeRect(&parent.Object(), {100, 50});
  SetAnchor(rect, AnchorPresets::StretchAll);
  for (Edge edge : {Edge::Left, Edge::Right, Edge::Top, Edge::Bottom}) {
    SetInsetAndSizeFromParentEdgeWithCurrentAnchors(rect, edge, 20, 70);
    EXPECT_EQ(GetInsetFromParentEdge(rect, parent, edge), 20);
    // Relies on Left and Right coming before Top in the enum: they set the width, the other two
    // the height.
    EXPECT_EQ(edge < Edge::Top ? rect.Size().x : rect.Size().y, 70);
  }
  EXPECT_EQ(rect.AnchorMax(), Vector2(1, 1));
}

TEST_F(SceneExtensionTest, FindsPointsInRectangles) {
  RectTransform& rect = MakeRect(nullptr, {100, 50});
  SetPivot(rect, PivotPresets::BottomLeft);
  EXPECT_EQ(ConvertLocalPointToPointNormalizedBySize(rect, {50, 50}), Vector2(0.5f, 1));
  EXPECT_EQ(ConvertPointNormalizedBySizeToLocalPoint(rect, {0.5f, 1}), Vector2(50, 50));
  // A point on the border counts as inside.
  EXPECT_TRUE(IsLocalPointInRect(rect, {0, 50}));
  EXPECT_FALSE(IsLocalPointInRect(rect, {-1, 50}));
  rect.Object().SetLocalScale({2, 3, 1});
  EXPECT_EQ(GetWorldSize(rect), Vector2(200, 150));
}

TEST(VectorExtension, TurnsDirectionsIntoAngles) {
  // Angles run upwards from 0, so straight down is 270 and not -90. A zero vector has no direction
  // and gives 0.
  EXPECT_FLOAT_EQ(GetAngle({0, -1, 0}), 270);
  EXPECT_FLOAT_EQ(GetAngle({}), 0);
  // The axes named in the mask are the ones set to zero.
  EXPECT_EQ(Flatten({1, 2, 3}, AxisX | AxisZ), Vector3(0, 2, 0));
  EXPECT_EQ(WithY(Vector2(1, 2), 5), Vector2(1, 5));
}

}  // namespace
}  // namespace Kestrel::Core::Extensions
