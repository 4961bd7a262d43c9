/*
 * Geometry on lines, planes, triangles, rectangles and spheres, along with functions that turn and
 * move scene objects and measure the pointer's distance to shapes on the screen. Larger tests
 * build on smaller ones: whether a segment touches a rectangle is decided by the crossing test,
 * which takes the closest points of two lines and asks on which side of each segment they fall.
 * Nothing is stored between calls, but the pointer distances read the main camera and the current
 * input.
 */
#include "framework/base/utils/Math3D.h"

#include <algorithm>

#include "engine/core/Input.h"
#include "engine/draw/Camera.h"

namespace Kestrel::Tools::Math3D {

constexpr auto Dot = Vector3::Dot;
constexpr auto Cross = Vector3::Cross;

// Starts at b's point and follows `way`, which lies in plane b at right angles to the shared line,
// until it meets plane a. With normals of length 1, `slope` is the squared sine of the angle
// between the planes, so planes less than about 4.4 degrees apart count as parallel.
std::optional<Line> PlanePlaneIntersection(const Plane& a, const Plane& b) {
  Vector3 shared = Cross(a.normal, b.normal), way = Cross(b.normal, shared);
  float slope = Dot(a.normal, way);
  if (std::abs(slope) <= 0.006f) return std::nullopt;
  return Line{b.point + way * (Dot(a.normal, a.point - b.point) / slope), shared};
}

std::optional<Vector3> LinePlaneIntersection(const Line& line, const Plane& plane) {
  float slope = Dot(line.direction, plane.normal);
  // Only an exact zero counts as parallel; a line that lies within the plane gets no result
  // either.
  if (slope == 0) return std::nullopt;
  return line.point + line.direction * (Dot(plane.point - line.point, plane.normal) / slope);
}

std::optional<Vector3> LineLineIntersection(const Line& a, const Line& b) {
  Vector3 between = b.point - a.point, normal = Cross(a.direction, b.direction);
  float along = Dot(Cross(between, b.direction), normal) / normal.LengthSquared();
  // Exactly parallel lines make `along` 0 / 0, which is NaN. The negated range test rejects that,
  // whereas `along < 0 || along > 1` would let it through.
  if (std::abs(Dot(between, normal)) >= 1e-5f || !(along >= 0 && along <= 1)) return std::nullopt;
  return a.point + a.direction * along;
}

std::optional<std::pair<Vector3, Vector3>> ClosestPointsOnTwoLines(const Line& a, const Line& b) {
  float aa = Dot(a.direction, a.direction), ab = Dot(a.direction, b.direction), bb = Dot(b.direction, b.direction);
  // The determinant of the two equations that make the connection between the points perpendicular
  // to both lines; it is zero when they are parallel.
  float d = aa * bb - ab * ab;
  if (d == 0) return std::nullopt;
  Vector3 between = a.point - b.point;
  float c = Dot(a.direction, between), f = Dot(b.direction, between);
  return std::pair(a.point + a.direction * ((ab * f - c * bb) / d), b.point + b.direction * ((aa * f - c * ab) / d));
}

Vector3 ProjectPointOnLine(const Line& line, Vector3 point) {
  return line.point + line.direction * Dot(point - line.point, line.direction);
}

int PointOnWhichSideOfLineSegment(Vector3 from, Vector3 to, Vector3 point) {
  // The start itself gives 1, while the end itself gives 0.
  if (Dot(point - from, to - from) <= 0) return 1;
  return (point - from).Length() <= (to - from).Length() ? 0 : 2;
}

Vector3 ProjectPointOnLineSegment(Vector3 from, Vector3 to, Vector3 point) {
  Vector3 projected = ProjectPointOnLine({from, (to - from).Normalized()}, point);
  int side = PointOnWhichSideOfLineSegment(from, to, projected);
  return side == 0 ? projected : side == 1 ? from : to;
}

Vector3 ProjectPointOnPlane(const Plane& plane, Vector3 point) {
  return point - plane.normal * Dot(plane.normal, point - plane.point);
}

float SignedVectorAngle(Vector3 reference, Vector3 other, Vector3 normal) {
  float lengths = std::sqrt(reference.LengthSquared() * other.LengthSquared());
  if (lengths < 1e-15f) return 0;
  // Rounding can push the cosine slightly past 1, for which `acos` would return NaN.
  float degrees = std::acos(std::clamp(Dot(reference, other) / lengths, -1.0f, 1.0f)) * Engine::RadToDeg;
  // The cross product is `reference` after a quarter turn counter-clockwise about the normal. With
  // normal (0,0,1) and reference (1,0,0) it is (0,1,0), so (0,-1,0) gets -90.
  return Dot(Cross(normal, reference), other) < 0 ? -degrees : degrees;
}

Plane PlaneFrom3Points(Vector3 a, Vector3 b, Vector3 c) {
  Vector3 normal = Cross(b - a, c - a).Normalized();
  return {normal, normal == Vector3() ? normal : (a + b + c) / 3};
}

bool IsPointInRectangle(Vector3 point, const std::array<Vector3, 4>& corners) {
  auto& [a, b, c, d] = corners;
  Vector3 center = (a + c) / 2;
  // Compares the distance from the centre line along `side` with half the length of the other
  // side. In a 4 by 2 rectangle a point may be 1 away from the long centre line and 2 from the
  // short one.
  auto within = [&](Vector3 side, Vector3 other) {
    return Vector3::Distance(ProjectPointOnLine({center, side.Normalized()}, point), point) <= other.Length() / 2;
  };
  return within(b - a, d - a) && within(d - a, b - a);
}

bool IsLineInRectangle(Vector3 from, Vector3 to, const std::array<Vector3, 4>& corners) {
  // A segment that lies wholly inside crosses no side, so the ends have to be tested first.
  if (IsPointInRectangle(from, corners) || IsPointInRectangle(to, corners)) return true;
  for (size_t i = 0; i < 4; ++i)
    if (AreLineSegmentsCrossing(from, to, corners[i], corners[(i + 1) % 4])) return true;
  return false;
}

bool AreLineSegmentsCrossing(Vector3 fromA, Vector3 toA, Vector3 fromB, Vector3 toB) {
  auto closest = ClosestPointsOnTwoLines({fromA, (toA - fromA).Normalized()}, {fromB, (toB - fromB).Normalized()});
  return closest && PointOnWhichSideOfLineSegment(fromA, toA, closest->first) == 0 &&
         PointOnWhichSideOfLineSegment(fromB, toB, closest->second) == 0;
}

std::optional<std::pair<float, float>> LineSphereIntersection(const Line& line, Vector3 center, float radius) {
  Vector3 toCenter = center - line.point;
  float along = Dot(toCenter, line.direction);
  // The square of half the chord. With radius 5, a line from the origin along x and the centre at
  // (10,3,0), `along` is 10 and `rest` is 25 - 9 = 16, giving 6 and 14. A start inside the sphere
  // makes the first distance negative.
  float rest = radius * radius - (toCenter.LengthSquared() - along * along);
  if (rest < 0) return std::nullopt;
  return std::pair(along - std::sqrt(rest), along + std::sqrt(rest));
}

Vector3 ClosestPointOnTriangleToPoint(Vector3 a, Vector3 b, Vector3 c, Vector3 point) {
  // The point's projection onto the plane, if that lies inside; otherwise the closest point of the nearest side.
  Vector3 normal = Cross(b - a, c - a).Normalized(), foot = ProjectPointOnPlane({normal, a}, point);
  auto inside = [&](Vector3 from, Vector3 to) { return Dot(Cross(to - from, foot - from), normal) >= 0; };
  // For corners on one line the normal is zero; all three side tests would then pass and return
  // the point itself, hence the check before them.
  if (normal != Vector3() && inside(a, b) && inside(b, c) && inside(c, a)) return foot;
  return std::ranges::min({ProjectPointOnLineSegment(a, b, point), ProjectPointOnLineSegment(b, c, point),
                           ProjectPointOnLineSegment(c, a, point)},
                          {}, [&](Vector3 candidate) { return Vector3::Distance(candidate, point); });
}

float AngleVectorPlane(Vector3 vector, Vector3 normal) { return Engine::Pi / 2 - DotProductAngle(vector, normal); }
float DotProductAngle(Vector3 a, Vector3 b) { return std::acos(std::clamp(Dot(a, b), -1.0f, 1.0f)); }

// Read from right to left: the inverse takes the object's custom directions to plain forward and
// up, and the other rotation takes those to the wanted world directions.
void LookRotationExtended(Engine::SceneObject& object, Vector3 alignWithVector, Vector3 alignWithNormal,
                          Vector3 customForward, Vector3 customUp) {
  object.SetRotation(Quaternion::LookRotation(alignWithVector, alignWithNormal) *
                     Quaternion::LookRotation(customForward, customUp).Inverse());
}

void PreciseAlign(Engine::SceneObject& object, Vector3 alignWithVector, Vector3 alignWithNormal,
                  Vector3 alignWithPosition, Vector3 triangleForward, Vector3 triangleNormal,
                  Vector3 trianglePosition) {
  LookRotationExtended(object, alignWithVector, alignWithNormal, triangleForward, triangleNormal);
  // Has to follow the rotation, because turning the object changes where `trianglePosition` lies
  // in the world.
  object.Move(alignWithPosition - object.ToWorld(trianglePosition));
}

void VectorsToTransform(Engine::SceneObject& object, Vector3 position, Vector3 direction, Vector3 normal) {
  object.SetPosition(position);
  object.SetRotation(Quaternion::LookRotation(direction, normal));
}

static Vector3 OnScreen(Vector3 point) {
  const auto* camera = Engine::Camera::Main();
  // Without a main camera the world point is passed on unchanged.
  return camera ? Vector3(camera->WorldToScreen(point)) : point;
}
static Vector3 Mouse() { return Engine::Input::Current().PointerPosition(); }

float MouseDistanceToLine(Vector3 from, Vector3 to) {
  return Vector3::Distance(ProjectPointOnLineSegment(OnScreen(from), OnScreen(to), Mouse()), Mouse());
}
// Negative inside the circle. Only the centre is projected, so `radius` is in pixels already.
float MouseDistanceToCircle(Vector3 center, float radius) {
  return Vector3::Distance(OnScreen(center), Mouse()) - radius;
}

}  // namespace Kestrel::Tools::Math3D
