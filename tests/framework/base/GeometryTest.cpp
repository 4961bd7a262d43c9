/*
 * Checks geometry helpers against cases that can be worked out by hand, and the projectile
 * formulas against one another: a speed computed for a target is fed to the arc, the flight time
 * and the launch angles, which must all lead back to that target. Optional results are tested for
 * emptiness where no solution exists.
 */
#include <gtest/gtest.h>

#include "framework/base/utils/Math3D.h"
#include "framework/base/utils/ProjectileMath.h"

namespace Kestrel::Tools {
namespace {

using namespace Math3D;

TEST(ProjectileMath, HitsItsTarget) {
  float angle = 50 * Engine::DegToRad, gravity = 10;
  for (float height : {-2.0f, 0.0f, 3.0f}) {
    // Here height is how far the launch lies above the target, so the arc ends at -height;
    // LaunchAngle takes the target's own height and gets the sign reversed.
    float speed = ProjectileMath::LaunchSpeed(8, height, gravity, angle);
    auto arc = ProjectileMath::ProjectileArcPoints(20, speed, 8, gravity, angle);
    ASSERT_EQ(arc.size(), 21u);
    EXPECT_NEAR(arc.back().y, -height, 1e-4f);
    EXPECT_NEAR(ProjectileMath::TimeOfFlight(speed, angle, height, gravity) * speed * std::cos(angle), 8, 1e-4f);
    auto angles = ProjectileMath::LaunchAngle(speed, 8, -height, gravity);
    ASSERT_TRUE(angles);
    // A reachable point generally has a steep and a flat solution; which of them is the 50° put in
    // depends on the height.
    EXPECT_TRUE(std::abs(angles->high - angle) < 1e-3f || std::abs(angles->low - angle) < 1e-3f);
    EXPECT_GT(angles->high, angles->low);
  }
  // At speed 1 and gravity 10 the longest level shot is v²/g = 0.1, far short of 100.
  EXPECT_FALSE(ProjectileMath::LaunchAngle(1, 100, 0, gravity));
  EXPECT_TRUE(std::isnan(ProjectileMath::LaunchSpeed(1, -50, gravity, angle)));
}

TEST(Math3D, LinesAndPlanes) {
  // A line is a point and a direction, which needn't have length 1; a plane is its normal and then
  // a point on it.
  EXPECT_EQ(LinePlaneIntersection({{0, 5, 0}, {0, -2, 0}}, {{0, 1, 0}, {3, 1, 3}}), Vector3(0, 1, 0));
  EXPECT_FALSE(LinePlaneIntersection({{0, 5, 0}, {1, 0, 0}}, {{0, 1, 0}, {}}));
  auto shared = PlanePlaneIntersection({{1, 0, 0}, {2, 0, 0}}, {{0, 1, 0}, {0, 3, 0}});
  ASSERT_TRUE(shared);
  EXPECT_EQ(shared->point, Vector3(2, 3, 0));

  // The first line ends where its vector does, at x = 4, so a crossing at x = 5 no longer counts.
  EXPECT_EQ(LineLineIntersection({{}, {4, 0, 0}}, {{1, -1, 0}, {0, 1, 0}}), Vector3(1, 0, 0));
  EXPECT_FALSE(LineLineIntersection({{}, {4, 0, 0}}, {{5, -1, 0}, {0, 1, 0}})) << "beyond the end of the first";
  EXPECT_FALSE(LineLineIntersection({{}, {4, 0, 0}}, {{0, 1, 0}, {4, 0, 0}})) << "parallel";

  EXPECT_EQ(ProjectPointOnLineSegment({}, {4, 0, 0}, {1, 7, 0}), Vector3(1, 0, 0));
  EXPECT_EQ(ProjectPointOnLineSegment({}, {4, 0, 0}, {9, 7, 0}), Vector3(4, 0, 0));
  // The two ends are not alike: the start already gives 1, the end still 0.
  EXPECT_EQ(PointOnWhichSideOfLineSegment({}, {4, 0, 0}, {}), 1);
  EXPECT_EQ(PointOnWhichSideOfLineSegment({}, {4, 0, 0}, {4, 0, 0}), 0);

  // Depth is ignored: the segments lie at z = 0 and z = 5 and still cross.
  EXPECT_TRUE(AreLineSegmentsCrossing({-1, 0, 0}, {1, 0, 0}, {0, -1, 5}, {0, 1, 5})) << "one above the other";
  EXPECT_FALSE(AreLineSegmentsCrossing({-1, 0, 0}, {1, 0, 0}, {3, -1, 0}, {3, 1, 0}));
  EXPECT_FLOAT_EQ(SignedVectorAngle({1, 0, 0}, {0, 1, 0}, {0, 0, 1}), 90);
  EXPECT_FLOAT_EQ(SignedVectorAngle({0, 1, 0}, {1, 0, 0}, {0, 0, 1}), -90);
}

TEST(Math3D, Shapes) {
  std::array<Vector3, 4> square{{{0, 0, 0}, {2, 0, 0}, {2, 2, 0}, {0, 2, 0}}};
  EXPECT_TRUE(IsPointInRectangle({2, 1, 0}, square)) << "on the border";
  EXPECT_FALSE(IsPointInRectangle({2.1f, 1, 0}, square));
  EXPECT_TRUE(IsLineInRectangle({-1, 1, 0}, {3, 1, 0}, square)) << "right through";
  EXPECT_FALSE(IsLineInRectangle({-1, 3, 0}, {3, 3, 0}, square));

  // Distances along the line: from x = -5 the sphere is entered at x = -2 after 3 and left at x =
  // 2 after 7.
  auto hit = LineSphereIntersection({{-5, 0, 0}, {1, 0, 0}}, {}, 2);
  ASSERT_TRUE(hit);
  EXPECT_EQ(*hit, std::pair(3.0f, 7.0f));
  EXPECT_FALSE(LineSphereIntersection({{-5, 3, 0}, {1, 0, 0}}, {}, 2));

  // One point above the face, one beyond a corner, and one beyond each of two edges.
  std::pair<Vector3, Vector3> closest[] = {
      {{0.5f, 0.5f, 9}, {0.5f, 0.5f, 0}}, {{-1, -1, 0}, {0, 0, 0}}, {{1, -4, 0}, {1, 0, 0}}, {{2, 2, 0}, {1, 1, 0}}};
  for (auto& [point, expected] : closest)
    EXPECT_LT(Vector3::Distance(ClosestPointOnTriangleToPoint({0, 0, 0}, {2, 0, 0}, {0, 2, 0}, point), expected),
              1e-5f);
  EXPECT_LT(Vector3::Distance(PlaneFrom3Points({0, 0, 0}, {3, 0, 0}, {0, 3, 0}).point, {1, 1, 0}), 1e-5f);
}

}  // namespace
}  // namespace Kestrel::Tools
