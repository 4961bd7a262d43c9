#pragma once
#include "engine/base/Vector.h"

namespace Game::Runtime::System::Battle {

/// An affine transform of the plane, for row vectors: each operation takes effect after the earlier ones. It starts
/// with zeros only, so call `Identity` first.
struct C2DMatrix {
  float _11 = 0, _12 = 0, _13 = 0;
  float _21 = 0, _22 = 0, _23 = 0;
  float _31 = 0, _32 = 0, _33 = 0;

  void Reset() { *this = {}; }
  void Identity() { *this = {1, 0, 0, 0, 1, 0, 0, 0, 1}; }
  void Multiply(const C2DMatrix& o) {
    auto row = [&](float a, float b, float c, float& x, float& y, float& z) {
      x = a * o._11 + b * o._21 + c * o._31;
      y = a * o._12 + b * o._22 + c * o._32;
      z = a * o._13 + b * o._23 + c * o._33;
    };
    C2DMatrix product;
    row(_11, _12, _13, product._11, product._12, product._13);
    row(_21, _22, _23, product._21, product._22, product._23);
    row(_31, _32, _33, product._31, product._32, product._33);
    *this = product;
  }
  void Translate(float x, float y) { Multiply({1, 0, 0, 0, 1, 0, x, y, 1}); }
  void Scale(float scaleX, float scaleY) { Multiply({scaleX, 0, 0, 0, scaleY, 0, 0, 0, 1}); }
  void Rotate(Engine::Vector2 fwd, Engine::Vector2 side) { Multiply({fwd.x, fwd.y, 0, side.x, side.y, 0, 0, 0, 1}); }
  Engine::Vector2 TransformVector(Engine::Vector2 point) const {
    return {point.x * _11 + point.y * _21 + _31, point.x * _12 + point.y * _22 + _32};
  }
};

}  // namespace Game::Runtime::System::Battle
