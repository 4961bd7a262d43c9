#include "engine/physics/Physics.h"

#include <box2d/box2d.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/core/Template.h"
#include "engine/physics/Form.h"

namespace Engine {
namespace {

Vector2 Checked(Vector2 v) {
  if (!std::isfinite(v.x + v.y)) throw ArgumentError("The physics take only finite numbers.");
  return v;
}

b2Vec2 To(Vector2 v) { return {v.x, v.y}; }
Vector2 From(b2Vec2 v) { return {v.x, v.y}; }
b2AABB To(Rect rect) { return {To(rect.Min()), To(rect.Max())}; }

/// The world of an object's parent, which neighbours mostly share.
struct Above {
  const Matrix& Of(const SceneObject& object) {
    if (object.Parent() != parent_) {
      parent_ = object.Parent();
      world_ = parent_ ? parent_->World() : Matrix{};
    }
    return world_;
  }

 private:
  SceneObject* parent_ = nullptr;
  Matrix world_;
};

}  // namespace

/// A running collider as the world sees it.
struct Collider::Shape {
  Collider* collider;  // none once it is switched off
  uint64_t age;        // a new one each time it is switched on
  int proxy = b2BroadPhase::e_nullProxy;
  Form form;
  int layer = 0;
  Body* body = nullptr;
  SceneObject* parent = nullptr;  // when the body was looked up
  bool attached = false;
  std::optional<Vector2> former;  // where a sweeping one was at the last step

  bool IsPresent() const { return (!body || body->IsSimulated()) && !IsDoomed(); }
  bool IsDoomed() const { return collider->IsDoomed() || collider->Object().IsDoomed(); }

  static Form FormOf(const Collider& collider, const Matrix& world) {
    Vector2 x = world.x.XY(), extent = collider.Extent() / 2;
    float stretch = x.Length();
    Vector2 half{std::abs(extent.x) * stretch, std::abs(extent.y) * world.y.XY().Length()};
    Vector2 center = world.Point(collider.offset);
    if (collider.IsRound()) return {center, Vector2{1, 1} * std::max(half.x, half.y), {1, 0}, true};
    return {center, half, stretch > 0 ? x / stretch : Vector2{1, 0}};
  }

  /// In how many pieces it goes its way, so that it skips nothing.
  int Pieces() const {
    if (!former) return 1;
    float width = std::max(std::min(form.half.x, form.half.y) * 2, 0.05f);
    return static_cast<int>(std::min(Vector2::Distance(*former, form.center) / width, 30.0f)) + 1;
  }
  Form At(float part) const {
    Form at = form;
    if (former) at.center = Vector2::LerpUnclamped(*former, form.center, part);
    return at;
  }
};

struct Physics::Parts {
  using Shape = Collider::Shape;

  b2BroadPhase near;
  std::vector<std::unique_ptr<Shape>> shapes, gone;  // by age
  std::vector<Body*> bodies;
  uint64_t lastAge = 0;
  std::array<uint32_t, 32> meets;

  /// Two shapes that are near each other, the older one first.
  struct Pair {
    Shape *first, *second;
    bool touching = false;
    bool operator<(const Pair& o) const {
      return std::pair(first->age, second->age) < std::pair(o.first->age, o.second->age);
    }
    bool operator==(const Pair& o) const { return first == o.first && second == o.second; }
  };
  std::vector<Pair> pairs, found, merged;  // by age

  struct Contact {
    Ref<Collider> first, second;
    uint64_t firstAge, secondAge;
    bool begins;
    float when = 1;  // part of the way that a sweeping collider had gone by then
    /// Whether both are still there, and not switched off and on again since.
    bool Holds() const { return Holds(first, firstAge) && Holds(second, secondAge); }
    bool Holds(const Ref<Collider>& collider, uint64_t age) const {
      const Shape* shape = collider ? collider->shape_ : nullptr;
      return shape && shape->age == age && !shape->IsDoomed() && (!begins || shape->IsPresent());
    }
    bool operator<(const Contact& o) const {
      return std::tuple(when, firstAge, secondAge, !begins) < std::tuple(o.when, o.firstAge, o.secondAge, !o.begins);
    }
  };
  std::vector<Contact> contacts;

  Parts() { meets.fill(~0u); }

  static void Move(Body& body, Vector2 way, const Matrix& above) {
    SceneObject& object = body.Object();
    object.SetLocalPosition(object.LocalPosition() + above.InverseDirection(way));
  }

  void MoveBodies(float seconds, Vector2 gravity) {
    Above above;
    for (Body* body : bodies) {
      Vector2 force = std::exchange(body->force_, {});
      if (!body->simulated_ || body->kind == BodyKind::Static) continue;
      if (body->kind == BodyKind::Dynamic) {
        Vector2 push = force / std::max(body->mass, 0.001f) + gravity * body->gravityScale;
        body->velocity_ = (body->velocity_ + push * seconds) / (1 + body->linearDrag * seconds);
      }
      if (body->velocity_ != Vector2{}) Move(*body, body->velocity_ * seconds, above.Of(body->Object()));
    }
  }

  /// Takes over where the scene has put the colliders.
  void Sync() {
    Above above;
    for (auto& shape : shapes) {
      Collider& collider = *shape->collider;
      SceneObject& object = collider.Object();
      bool regrouped = false;  // it may meet others than before
      if (!shape->attached || shape->parent != object.Parent()) {
        shape->attached = true;
        shape->parent = object.Parent();
        Body* body = collider.GetBody();
        regrouped = std::exchange(shape->body, body) != body;
      }
      int layer = object.layer & 31;
      regrouped |= std::exchange(shape->layer, layer) != layer;

      Form form = Shape::FormOf(collider, above.Of(object) * object.Local());
      if (!std::isfinite(form.center.x + form.center.y + form.half.x + form.half.y)) continue;
      if (shape->proxy == b2BroadPhase::e_nullProxy) {
        shape->proxy = near.CreateProxy(To(form.Bounds()), shape.get());
      } else if (form != shape->form) {
        b2AABB bounds = To(form.Bounds());
        if (shape->former) bounds.Combine(To(shape->form.Bounds()));
        near.MoveProxy(shape->proxy, bounds, {0, 0});
      }
      shape->form = form;
      if (regrouped) near.TouchProxy(shape->proxy);
    }
  }

  bool MayMeet(const Shape& a, const Shape& b) const {
    return (meets[a.layer] >> b.layer & 1) && (!a.body || a.body != b.body);
  }

  /// Called for new neighbours, and for some that are known.
  void AddPair(void* a, void* b) {
    Pair pair{static_cast<Shape*>(a), static_cast<Shape*>(b)};
    if (pair.first->age > pair.second->age) std::swap(pair.first, pair.second);
    if (MayMeet(*pair.first, *pair.second)) found.push_back(pair);
  }

  void FindContacts() {
    near.UpdatePairs(this);
    if (!found.empty()) {
      std::sort(found.begin(), found.end());
      found.erase(std::unique(found.begin(), found.end()), found.end());
      merged.clear();
      std::set_union(pairs.begin(), pairs.end(), found.begin(), found.end(), std::back_inserter(merged));
      pairs.swap(merged);
      found.clear();
    }
    auto first = static_cast<std::ptrdiff_t>(contacts.size());
    bool swept = false;
    Above above;
    std::erase_if(pairs, [&](Pair& pair) {
      Shape &a = *pair.first, &b = *pair.second;
      if (!a.collider || !b.collider || a.IsDoomed() || b.IsDoomed()) return true;
      bool stays = near.TestOverlap(a.proxy, b.proxy) && MayMeet(a, b);
      bool meet = stays && a.IsPresent() && b.IsPresent();
      auto overlap = meet ? Meet(a.form, b.form) : std::nullopt;
      auto tell = [&](bool begins, float when = 1) {
        contacts.push_back({a.collider, b.collider, a.age, b.age, begins, when});
      };
      if (meet && !pair.touching && (a.former || b.former)) {
        int pieces = std::max(a.Pieces(), b.Pieces());
        for (int piece = 1; piece < pieces && !pair.touching; ++piece) {
          float part = static_cast<float>(piece) / static_cast<float>(pieces);
          if (!Meet(a.At(part), b.At(part))) continue;
          tell(true, part);
          pair.touching = swept = true;
        }
      }
      if (pair.touching != overlap.has_value()) tell(!pair.touching);
      pair.touching = overlap.has_value();
      if (overlap && !a.collider->trigger && !b.collider->trigger) Separate(a, b, *overlap, above);
      return !stays;
    });
    if (swept) std::sort(contacts.begin() + first, contacts.end());
    for (auto& shape : shapes)
      if (shape->collider->sweep) shape->former = shape->form.center;
    gone.clear();
  }

  /// Solid shapes push each other apart, the lighter one more, and stop moving towards each other.
  static void Separate(Shape& a, Shape& b, const Overlap& overlap, Above& above) {
    auto lightness = [](const Shape& shape) {
      return shape.body && shape.body->kind == BodyKind::Dynamic ? 1 / std::max(shape.body->mass, 0.001f) : 0;
    };
    float both = lightness(a) + lightness(b);
    if (both == 0) return;
    float depth = std::max(overlap.depth - 0.01f, 0.0f);  // so that they go on touching
    float closing = Vector2::Dot((a.body ? a.body->velocity_ : Vector2{}) - (b.body ? b.body->velocity_ : Vector2{}),
                                 overlap.normal);
    auto push = [&](Shape& shape, float share) {
      if (share == 0) return;
      Vector2 way = overlap.normal * (depth * share);
      Move(*shape.body, way, above.Of(shape.body->Object()));
      shape.form.center += way;
      shape.body->velocity_ += overlap.normal * (std::max(closing, 0.0f) * share);
    };
    push(a, -lightness(a) / both);
    push(b, lightness(b) / both);
  }

  void Step(float seconds, Vector2 gravity) {
    MoveBodies(seconds, gravity);
    Sync();
    FindContacts();
  }

  void HandOut() {
    for (const Contact& contact : std::exchange(contacts, {})) {
      if (!contact.Holds()) continue;
      Tell(contact, *contact.first, *contact.second);
      if (contact.Holds()) Tell(contact, *contact.second, *contact.first);
    }
  }

  /// Any handler may end one of the two, and then nobody else hears of them.
  static void Tell(const Contact& contact, Collider& own, Collider& other) {
    Body* body = own.GetBody();
    Ref<SceneObject> objects[] = {own.Object(), body && &body->Object() != &own.Object() ? &body->Object() : nullptr};
    for (const Ref<SceneObject>& object : objects) {
      for (size_t i = 0; object && i < object->Components().size(); ++i) {
        auto* listener = dynamic_cast<IContactListener*>(object->Components()[i]);
        if (!listener) continue;
        try {
          contact.begins ? listener->OnContactBegin(own, other) : listener->OnContactEnd(own, other);
        } catch (...) {
          Log::CurrentException("contact");
        }
        if (!contact.Holds()) return;
      }
    }
  }

  std::vector<Collider*> Overlapping(const Form& form, uint32_t layerMask) {
    struct Query {
      const b2BroadPhase& near;
      const Form& form;
      uint32_t mask;
      std::vector<Shape*> found;
      bool QueryCallback(int proxy) {
        auto* shape = static_cast<Shape*>(near.GetUserData(proxy));
        if (shape->IsPresent() && (mask >> shape->layer & 1) && Meet(form, shape->form)) found.push_back(shape);
        return true;
      }
    } query{near, form, layerMask, {}};
    Sync();
    near.Query(&query, To(form.Bounds()));
    std::sort(query.found.begin(), query.found.end(), [](Shape* a, Shape* b) { return a->age < b->age; });
    std::vector<Collider*> colliders;
    for (Shape* shape : query.found) colliders.push_back(shape->collider);
    return colliders;
  }
};

// --- Bodies

void Body::OnEnable() {
  Physics::Current().parts_->bodies.push_back(this);
  TellColliders();
}

void Body::OnDisable() {
  velocity_ = force_ = {};
  if (!Loop::Current().HasService<Physics>()) return;
  std::erase(Physics::Current().parts_->bodies, this);
  TellColliders();
}

/// They look for their body again.
void Body::TellColliders() const {
  for (Collider* collider : Object().GetAllBelow<Collider>())
    if (collider->shape_) collider->shape_->attached = false;
}

void Body::SetPosition(Vector2 position) {
  Checked(position);
  Object().SetPosition({position.x, position.y, Object().Position().z});
}

float Body::Rotation() const {
  Quaternion now = Object().Rotation();
  return now == turned_ ? degrees_ : now.EulerAngles().z;
}

void Body::SetRotation(float degrees) {
  Vector3 angles = Object().Rotation().EulerAngles();
  Object().SetRotation(Quaternion::Euler(angles.x, angles.y, degrees));
  degrees_ = degrees;
  turned_ = Object().Rotation();
}

void Body::SetVelocity(Vector2 velocity) { velocity_ = Checked(velocity); }
void Body::AddForce(Vector2 force) { force_ += Checked(force); }
void Body::AddImpulse(Vector2 impulse) {
  if (kind == BodyKind::Dynamic) velocity_ += Checked(impulse) / std::max(mass, 0.001f);
}

// --- Colliders

void Collider::OnEnable() {
  auto& parts = *Physics::Current().parts_;
  shape_ = parts.shapes.emplace_back(std::make_unique<Shape>(Shape{this, ++parts.lastAge})).get();
}

void Collider::OnDisable() {
  if (!shape_) return;
  auto& parts = *Physics::Current().parts_;
  if (shape_->proxy != b2BroadPhase::e_nullProxy) parts.near.DestroyProxy(shape_->proxy);
  shape_->collider = nullptr;
  auto entry =
      std::find_if(parts.shapes.begin(), parts.shapes.end(), [&](auto& shape) { return shape.get() == shape_; });
  parts.gone.push_back(std::move(*entry));  // pairs still refer to it
  parts.shapes.erase(entry);
  shape_ = nullptr;
}

void Collider::OnParentChanged() {
  if (shape_) shape_->attached = false;
}

Body* Collider::GetBody() const {
  for (const SceneObject* object = &Object(); object; object = object->Parent())
    if (Body* body = object->Get<Body>(); body && body->IsEnabled()) return body;
  return nullptr;
}

Rect Collider::Bounds() const { return Shape::FormOf(*this, Object().World()).Bounds(); }

// --- The world

Physics::Physics() : parts_(std::make_unique<Parts>()) {
  Scenes::Current();  // so that its callbacks come before the step
  Loop& loop = Loop::Current();
  loop.fixedStep.Add([this] {
    if (autoStep) parts_->Step(Loop::Current().clock.fixedDeltaTime, gravity);
  });
  loop.contacts.Add([this] { parts_->HandOut(); });
}

Physics::~Physics() {
  for (auto& shape : parts_->shapes) shape->collider->shape_ = nullptr;
}

void Physics::Step(float seconds) {
  parts_->Step(seconds, gravity);
  parts_->HandOut();
}

void Physics::SetLayersMeet(int a, int b, bool meet) {
  a &= 31;
  b &= 31;
  if (LayersMeet(a, b) == meet) return;
  parts_->meets[a] ^= 1u << b;
  if (a != b) parts_->meets[b] ^= 1u << a;
  for (auto& shape : parts_->shapes)
    if (shape->proxy != b2BroadPhase::e_nullProxy) parts_->near.TouchProxy(shape->proxy);
}

bool Physics::LayersMeet(int a, int b) const { return parts_->meets[a & 31] >> (b & 31) & 1; }

std::vector<Collider*> Physics::OverlapPoint(Vector2 point, uint32_t layerMask) {
  return OverlapCircle(point, 0, layerMask);
}

std::vector<Collider*> Physics::OverlapCircle(Vector2 center, float radius, uint32_t layerMask) {
  return parts_->Overlapping({Checked(center), Checked(Vector2{1, 1} * std::max(radius, 0.0f)), {1, 0}, true},
                             layerMask);
}

std::vector<Collider*> Physics::OverlapBox(Vector2 center, Vector2 size, float degrees, uint32_t layerMask) {
  return parts_->Overlapping({Checked(center), Checked(size / 2), Vector2{1, 0}.Rotated(degrees)}, layerMask);
}

Physics::RayHit Physics::RayCast(Vector2 from, Vector2 direction, float distance, uint32_t layerMask) {
  struct Nearest {
    const b2BroadPhase& near;
    uint32_t mask;
    float length;
    RayHit hit;
    float RayCastCallback(const b2RayCastInput& ray, int proxy) {
      auto* shape = static_cast<Collider::Shape*>(near.GetUserData(proxy));
      if (!shape->IsPresent() || !(mask >> shape->layer & 1)) return ray.maxFraction;
      const Form& form = shape->form;
      b2CircleShape circle;
      b2PolygonShape box;
      circle.m_p = To(form.center);
      circle.m_radius = form.half.x;
      if (!form.round) box.SetAsBox(form.half.x, form.half.y, circle.m_p, std::atan2(form.axis.y, form.axis.x));
      const b2Shape& target = form.round ? static_cast<const b2Shape&>(circle) : box;
      b2RayCastOutput out;
      if (!target.RayCast(&out, ray, {{0, 0}, b2Rot(0)}, 0)) return ray.maxFraction;
      Vector2 point = From(ray.p1 + out.fraction * (ray.p2 - ray.p1));
      hit = {shape->collider, point, From(out.normal), out.fraction * length};
      return out.fraction;
    }
  } nearest{parts_->near, layerMask, std::min(distance, 1e5f), {}};
  Vector2 way = direction.Normalized() * nearest.length;
  if (!(way.LengthSquared() > 0)) return {};
  parts_->Sync();
  parts_->near.RayCast(&nearest, {To(Checked(from)), To(Checked(from + way)), 1});
  return nearest.hit;
}

void AddPhysicsComponents(Templates& templates) {
  templates.components.Add<Body>();
  templates.components.Add<BoxCollider>();
  templates.components.Add<CircleCollider>();
}

}  // namespace Engine
