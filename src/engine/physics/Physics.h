#pragma once
#include <vector>

#include "engine/core/ComponentType.h"
#include "engine/core/Scenes.h"

namespace Engine {

class Collider;

enum class BodyKind { Static, Kinematic, Dynamic };
BOOST_DESCRIBE_ENUM(BodyKind, Static, Kinematic, Dynamic)

/// Moves an object by forces, or carries its colliders about. Position, rotation and velocity set by code take effect
/// at once for whoever reads them in the same frame. Kinematic bodies report contacts with each other and with static
/// ones.
class Body : public Component {
 public:
  BodyKind kind = BodyKind::Dynamic;
  float mass = 1, linearDrag = 0, angularDrag = 0.05f, gravityScale = 1;
  bool freezeRotation = true;

  Vector2 Position() const;
  void SetPosition(Vector2 position);
  float Rotation() const;  // degrees
  void SetRotation(float degrees);
  Vector2 Velocity() const;
  void SetVelocity(Vector2 velocity);
  void AddForce(Vector2 force);  // used up by the next step
  void AddImpulse(Vector2 impulse);
  /// Off: it neither moves nor touches anything.
  bool IsSimulated() const { return simulated_; }
  void SetSimulated(bool simulated);

  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Physics;
  void* body_ = nullptr;
  Vector2 velocity_;
  bool simulated_ = true;
};
BOOST_DESCRIBE_STRUCT(Body, (), (kind, mass, linearDrag, angularDrag, gravityScale, freezeRotation))

/// Told after the physics step, once for each pair that began or ended touching; pairs of which one has ended since are
/// left out. Goes to the components of both colliders' objects, and to those of the bodies that carry them.
class IContactListener {
 public:
  virtual ~IContactListener() = default;
  virtual void OnContactBegin(Collider& own, Collider& other) = 0;
  virtual void OnContactEnd(Collider&, Collider&) {}
};

/// A shape that others can meet. Without a body on its object or above it stands still, moved by hand. Sizes are in the
/// object's own space and may change at any time, as may the place of the object.
class Collider : public Component {
 public:
  Vector2 offset;
  bool trigger = true;  // tells of contacts but pushes nothing

  Rect Bounds() const;  // of the world
  /// The body that carries it, or null.
  Body* GetBody() const;
  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Physics;
  void* fixture_ = nullptr;
};
BOOST_DESCRIBE_STRUCT(Collider, (), (offset, trigger))

class BoxCollider : public Collider {
 public:
  Vector2 size{1, 1};
};
BOOST_DESCRIBE_STRUCT(BoxCollider, (Collider), (size))

class CircleCollider : public Collider {
 public:
  float radius = 0.5f;
};
BOOST_DESCRIBE_STRUCT(CircleCollider, (Collider), (radius))

/// The flat world of bodies. Steps in fixed steps of game time and hands out contacts after each.
class Physics {
 public:
  Physics();
  ~Physics();
  static Physics& Current() { return Loop::Current().Service<Physics>(); }

  Vector2 gravity;
  /// Off while a battle is paused; `Step` still works by hand.
  bool autoStep = true;
  void Step(float seconds);

  /// Whether two object layers meet; all do until told otherwise.
  void SetLayersMeet(int a, int b, bool meet);
  bool LayersMeet(int a, int b) const;

  // Everything that overlaps a shape, on the layers of the mask, ordered by age of the colliders. Sees places set
  // earlier in the same frame.
  std::vector<Collider*> OverlapPoint(Vector2 point, uint32_t layerMask = ~0u);
  std::vector<Collider*> OverlapCircle(Vector2 center, float radius, uint32_t layerMask = ~0u);
  std::vector<Collider*> OverlapBox(Vector2 center, Vector2 size, float degrees, uint32_t layerMask = ~0u);
  struct RayHit {
    Collider* collider = nullptr;
    Vector2 point, normal;
    float distance = 0;
  };
  RayHit RayCast(Vector2 from, Vector2 direction, float distance, uint32_t layerMask = ~0u);

 private:
  friend class Body;
  friend class Collider;
  struct Parts;
  std::unique_ptr<Parts> parts_;
};

/// <Add component="Body"/>, "BoxCollider", "CircleCollider" for templates.
void AddPhysicsComponents(class Templates& templates);

}  // namespace Engine
