#pragma once
#include <array>
#include <optional>
#include <utility>

#include "engine/core/SceneObject.h"

/// Lines, planes, triangles and spheres. Normals have length 1; without an intersection the result is none.
namespace Kestrel::Tools::Math3D {

using Engine::Quaternion;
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
/// Its point is the middle of the triangle; for points on one line, normal and point are zero.
Plane PlaneFrom3Points(Vector3 a, Vector3 b, Vector3 c);

/// The corners follow one another around the rectangle; points on its border are inside.
bool IsPointInRectangle(Vector3 point, const std::array<Vector3, 4>& corners);
bool IsLineInRectangle(Vector3 from, Vector3 to, const std::array<Vector3, 4>& corners);
/// Lines that pass each other at a distance count as crossing where they are closest.
bool AreLineSegmentsCrossing(Vector3 fromA, Vector3 toA, Vector3 fromB, Vector3 toB);

/// Distances along the line, whose direction has length 1, to where it enters and leaves the sphere.
std::optional<std::pair<float, float>> LineSphereIntersection(const Line& line, Vector3 center, float radius);
Vector3 ClosestPointOnTriangleToPoint(Vector3 a, Vector3 b, Vector3 c, Vector3 point);

// --- Lengths and planes; normals have length 1
inline Vector3 AddVectorLength(Vector3 vector, float size) { return vector.Normalized() * (vector.Length() + size); }
inline Vector3 SetVectorLength(Vector3 vector, float size) { return vector.Normalized() * size; }
/// Above the plane or below it.
inline float SignedDistancePlanePoint(const Plane& plane, Vector3 point) {
  return Vector3::Dot(plane.normal, point - plane.point);
}
inline Vector3 ProjectVectorOnPlane(Vector3 normal, Vector3 vector) {
  return vector - normal * Vector3::Dot(normal, vector);
}
/// Positive when `b` lies counter-clockwise of `a`, seen along the normal.
inline float SignedDotProduct(Vector3 a, Vector3 b, Vector3 normal) {
  return Vector3::Dot(Vector3::Cross(normal, a), b);
}
/// Radians between a vector and a plane, and between two vectors; all of length 1.
float AngleVectorPlane(Vector3 vector, Vector3 normal);
float DotProductAngle(Vector3 a, Vector3 b);

// --- Rotations
/// The rotation that leads from `a` to `b`.
inline Quaternion SubtractRotation(const Quaternion& b, const Quaternion& a) { return a.Inverse() * b; }
inline Vector3 GetForwardVector(const Quaternion& rotation) { return rotation * Vector3{0, 0, 1}; }
inline Vector3 GetUpVector(const Quaternion& rotation) { return rotation * Vector3{0, 1, 0}; }
inline Vector3 GetRightVector(const Quaternion& rotation) { return rotation * Vector3{1, 0, 0}; }
inline Quaternion QuaternionFromMatrix(const Engine::Matrix& matrix) {
  return Quaternion::LookRotation(matrix.z, matrix.y);
}
inline Vector3 PositionFromMatrix(const Engine::Matrix& matrix) { return matrix.origin; }

// --- Placing objects
/// Turns the object so that two of its own directions match two directions of the world.
void LookRotationExtended(Engine::SceneObject& object, Vector3 alignWithVector, Vector3 alignWithNormal,
                          Vector3 customForward, Vector3 customUp);
/// The same, and moves the object so that one of its points lies on a point of the world.
void PreciseAlign(Engine::SceneObject& object, Vector3 alignWithVector, Vector3 alignWithNormal,
                  Vector3 alignWithPosition, Vector3 triangleForward, Vector3 triangleNormal, Vector3 trianglePosition);
void VectorsToTransform(Engine::SceneObject& object, Vector3 position, Vector3 direction, Vector3 normal);

// --- The pointer's distance on the screen of the main camera, in pixels
float MouseDistanceToLine(Vector3 from, Vector3 to);
float MouseDistanceToCircle(Vector3 center, float radius);

}  // namespace Kestrel::Tools::Math3D
