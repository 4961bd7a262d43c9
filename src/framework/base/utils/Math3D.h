#pragma once
#include <array>
#include <optional>
#include <utility>

#include "engine/base/Vector.h"

/// Lines, planes, triangles and spheres. Normals have length 1; what does not meet gives none.
namespace Kestrel::Tools::Math3D {

using Engine::Vector3;

struct Line {
  Vector3 point, direction;
};
struct Plane {
  Vector3 normal, point;
};

/// The line that both planes share; its direction is not normalised.
std::optional<Line> PlanePlaneIntersection(const Plane& a, const Plane& b);
std::optional<Vector3> LinePlaneIntersection(const Line& line, const Plane& plane);
/// Where two lines of one plane cross, if that lies within the first line's direction vector.
std::optional<Vector3> LineLineIntersection(const Line& a, const Line& b);
/// A point on each line; none for parallel lines.
std::optional<std::pair<Vector3, Vector3>> ClosestPointsOnTwoLines(const Line& a, const Line& b);

/// `line.direction` has length 1.
Vector3 ProjectPointOnLine(const Line& line, Vector3 point);
Vector3 ProjectPointOnLineSegment(Vector3 from, Vector3 to, Vector3 point);
/// For a point on the line: 0 on the segment, 1 at or before its start, 2 beyond its end.
int PointOnWhichSideOfLineSegment(Vector3 from, Vector3 to, Vector3 point);
Vector3 ProjectPointOnPlane(const Plane& plane, Vector3 point);

/// Degrees from one vector to the other, negative when the turn about `normal` is clockwise.
float SignedVectorAngle(Vector3 reference, Vector3 other, Vector3 normal);
/// Its point is the middle of the triangle.
Plane PlaneFrom3Points(Vector3 a, Vector3 b, Vector3 c);

/// The corners follow one another around the rectangle; its border counts.
bool IsPointInRectangle(Vector3 point, const std::array<Vector3, 4>& corners);
bool IsLineInRectangle(Vector3 from, Vector3 to, const std::array<Vector3, 4>& corners);
/// Lines that pass each other at a distance count as crossing where they are closest.
bool AreLineSegmentsCrossing(Vector3 fromA, Vector3 toA, Vector3 fromB, Vector3 toB);

/// Distances along the line, whose direction has length 1, to where it enters and leaves the sphere.
std::optional<std::pair<float, float>> LineSphereIntersection(const Line& line, Vector3 center, float radius);
Vector3 ClosestPointOnTriangleToPoint(Vector3 a, Vector3 b, Vector3 c, Vector3 point);

}  // namespace Kestrel::Tools::Math3D
