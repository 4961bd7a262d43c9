#pragma once
#include <memory>
#include <vector>

#include "engine/core/ComponentType.h"
#include "engine/core/Scenes.h"

namespace Engine {

class Collider;

enum class BodyKind { Kinematic, Dynamic };
BOOST_DESCRIBE_ENUM(BodyKind, Kinematic, Dynamic)

/// Moves its object by forces, or just carries its colliders. Only code rotates it.
class Body final : public Component {
 public:
  BodyKind kind = BodyKind::Dynamic;  // only dynamic ones obey forces and give way to others
  float mass = 1, linearDrag = 0;

  Vector2 Velocity() const { return velocity_; }
  void SetVelocity(Vector2 velocity);
  void AddForce(Vector2 force);  // used up by the next step
  void AddImpulse(Vector2 impulse);
  /// Off: it neither moves nor touches anything.
  bool IsSimulated() const { return simulated_; }
  void SetSimulated(bool simulated) { simulated_ = simulated; }

  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Physics;
  void TellColliders() const;

  Vector2 velocity_, force_;
  bool simulated_ = true;
  size_t place_ = 0;  // among the bodies
};
BOOST_DESCRIBE_STRUCT(Body, (), (kind, mass, linearDrag))

/// Told after the physics step, once for each pair of colliders that began to touch. This goes to the components of
/// both colliders' objects, switched off or not, and to those of the bodies that carry them. When a collider is
/// destroyed or switched off, its contacts are dropped and nobody is told of them.
class IContactListener {
 public:
  virtual ~IContactListener() = default;
  virtual void OnContactBegin(Collider& own, Collider& other) = 0;
};

/// A shape that others can meet. Two shapes can collide if their layers do, unless both belong to the same body.
/// Without a body on its object or above, it is moved by hand. Sizes are in the object's own space. They may change at
/// any time, as may the position of the object; a collider that grows over others, or appears on top of them, meets
/// them.
class Collider : public Component {
 public:
  Vector2 offset;
  bool trigger = true;  // reports contacts but pushes nothing
  /// For fast shots moved by hand: it also meets what lay on its path since the last step.
  bool sweep = false;

  Rect Bounds() const;  // in world space
  /// The body that carries it, or null.
  Body* GetBody() const;
  void OnParentChanged() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Physics;
  friend class Body;
  struct Proxy;
  virtual Vector2 Extent() const = 0;
  virtual bool IsRound() const { return false; }

  Proxy* proxy_ = nullptr;  // while running
};
BOOST_DESCRIBE_STRUCT(Collider, (), (offset, trigger, sweep))

class BoxCollider final : public Collider {
 public:
  Vector2 size{1, 1};

 private:
  Vector2 Extent() const override { return size; }
};
BOOST_DESCRIBE_STRUCT(BoxCollider, (Collider), (size))

class CircleCollider final : public Collider {
 public:
  float radius = 0.5f;

 private:
  Vector2 Extent() const override { return {radius * 2, radius * 2}; }
  bool IsRound() const override { return true; }
};
BOOST_DESCRIBE_STRUCT(CircleCollider, (Collider), (radius))

/// The flat world of bodies. It advances in fixed steps of game time and reports contacts after each, in the order in
/// which their colliders were switched on, so that the same game always plays out the same.
class Physics {
 public:
  Physics();
  ~Physics();
  static Physics& Current();

  Vector2 gravity;
  /// Switched off where a clock of the game's own calls `Step`, which also reports the contacts.
  bool autoStep = true;
  void Step(float seconds);

  /// Whether two object layers collide; all do until told otherwise.
  void SetLayersCollide(int a, int b, bool collide);
  bool LayersCollide(int a, int b) const;

  // Everything that overlaps a shape, on the layers of the mask, in the order in which it was switched on. Positions
  // set earlier in the same frame count; other sizes and layers only from the next step on.
  std::vector<Collider*> OverlapPoint(Vector2 point, uint32_t layerMask = ~0u);
  std::vector<Collider*> OverlapCircle(Vector2 center, float radius, uint32_t layerMask = ~0u);
  std::vector<Collider*> OverlapBox(Vector2 center, Vector2 size, float degrees, uint32_t layerMask = ~0u);

 private:
  friend class Body;
  friend class Collider;
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

/// <Add component="Body"/>, "BoxCollider", "CircleCollider" for templates.
void AddPhysicsComponents(class Templates& templates);

}  // namespace Engine
