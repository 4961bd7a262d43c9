#include "engine/physics/Physics.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/core/Template.h"
#include "engine/physics/Form.h"
#include "engine/physics/Grid.h"

namespace Engine {

Physics& Physics::Current() { return Loop::Current().Service<Physics>(); }

namespace {

Vector2 Checked(Vector2 v) {
  if (!std::isfinite(v.x + v.y)) throw ArgumentError("The physics take only finite numbers.");
  return v;
}

}  // namespace

/// What the world knows of a running collider. If it sweeps, its bounds include its path since the last step.
struct Collider::Shape : Grid::Entry {
  Collider* collider;  // null once it is switched off
  uint32_t age;        // a new one each time it is switched on
  size_t place;        // index in `shapes`
  Form form;
  int layer = 0;
  Body* body = nullptr;
  // As of the last step:
  bool present = false, solid = false, sweeps = false;
  std::optional<Vector2> former;  // where a sweeping one was at the last step

  /// Everything that its form depends on except its position: while this stays the same, only the centre is updated.
  struct Stance {
    Matrix above;  // its origin is ignored
    Quaternion rotation;
    Vector3 scale;
    Vector2 extent;
    bool round = false;
    bool operator==(const Stance& o) const {
      return rotation == o.rotation && scale == o.scale && extent == o.extent && round == o.round &&
             above.x == o.above.x && above.y == o.above.y && above.z == o.above.z;
    }
  } stance;
  Vector2 x, y, reach;  // derived from `stance`: the object's axes, and half the size of its bounds

  Shape(Collider* collider, uint32_t age, size_t place) : collider(collider), age(age), place(place) {}

  /// False once it is switched off or about to be destroyed, and while its body is not simulated.
  bool IsPresent(const Scenes& scenes) const {
    return collider && (!body || body->IsSimulated()) &&
           !(scenes.IsAnyDoomed() && (collider->IsDoomed() || collider->Object().IsDoomed()));
  }

  static Form FormOf(const Collider& collider, const Matrix& world) {
    Vector2 x = world.x.XY(), extent = collider.Extent() / 2;
    float stretch = x.Length();
    Vector2 half{std::abs(extent.x) * stretch, std::abs(extent.y) * world.y.XY().Length()};
    Vector2 center = world.Point(collider.offset);
    if (collider.IsRound()) return {center, Vector2{1, 1} * std::max(half.x, half.y), {1, 0}, true};
    return {center, half, stretch > 0 ? x / stretch : Vector2{1, 0}};
  }

  /// Into how many pieces its path is split, so that it skips nothing.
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

  /// By age; null where one was removed since the last step.
  std::vector<std::unique_ptr<Shape>> shapes;
  std::vector<std::unique_ptr<Shape>> gone;  // contacts still refer to them
  size_t known = 0;                          // how many shapes have been put into the grids
  uint32_t lastAge = 0;
  std::vector<Body*> bodies;  // may contain null, too
  struct Layer {
    std::vector<Grid::Entry*> shapes;  // as of the last step
    Grid grid;
  };
  std::array<Layer, 32> layers;
  std::array<uint32_t, 32> meets;

  /// Pairs packed into numbers, which sort fast: the index of the older shape, the one of the younger shape, and
  /// whether they are known to touch.
  std::vector<uint64_t> near, sorted;
  std::vector<size_t> starts;
  bool areAnySolid = false;                  // whether the last search found two solid shapes near each other
  std::vector<uint64_t> touching, formerly;  // pairs of ages, sorted

  /// Two that have begun to touch, the older one first.
  struct Contact {
    uint64_t ages;
    Shape *first, *second;
    float when = 1;  // fraction of a sweeping collider's path at which they met
    bool operator<(const Contact& o) const { return std::tuple(when, ages) < std::tuple(o.when, o.ages); }
  };
  std::vector<Contact> contacts, told;
  int telling = 0;  // a count, since handlers may call `Step`
  Scenes& scenes = Scenes::Current();
  std::vector<SceneObject*> moved;  // since the last look

  Parts() { meets.fill(~0u); }

  void MoveBodies(float seconds, Vector2 gravity) {
    std::erase(bodies, nullptr);
    for (size_t i = 0; i < bodies.size(); ++i) {
      Body* body = bodies[i];
      body->place_ = i;
      Vector2 force = std::exchange(body->force_, {});
      if (!body->simulated_ || body->kind == BodyKind::Static) continue;
      if (body->kind == BodyKind::Dynamic) {
        Vector2 push = force / std::max(body->mass, 0.001f) + gravity * body->gravityScale;
        body->velocity_ = (body->velocity_ + push * seconds) / (1 + body->linearDrag * seconds);
      }
      if (body->velocity_ != Vector2{}) body->Object().Move(body->velocity_ * seconds);
    }
  }

  // --- Reading where the scene has put the colliders

  /// The matrix of the last parent, since many colliders share one.
  struct Above {
    const SceneObject* object = nullptr;
    Matrix world;
    const Matrix& Of(const SceneObject& child) {
      if (child.Parent() != object) {
        object = child.Parent();
        world = object ? object->World() : Matrix();
      }
      return world;
    }
  };

  /// The centre of a shape. Its form is rebuilt only if more than its position has changed.
  static Vector2 CenterOf(Shape& shape, const Matrix& above) {
    const Collider& collider = *shape.collider;
    const SceneObject& object = collider.Object();
    Shape::Stance stance{above, object.LocalRotation(), object.LocalScale(), collider.Extent(), collider.IsRound()};
    if (!(stance == shape.stance)) {
      Matrix world = object.Parent() ? above * object.Local() : object.Local();
      shape.form = Shape::FormOf(collider, world);
      shape.stance = stance;
      shape.x = world.x.XY();
      shape.y = world.y.XY();
      shape.reach = shape.form.Reach();
    }
    Vector3 origin = object.Parent() ? above.Point(object.LocalPosition()) : object.LocalPosition();
    return Matrix{shape.x, shape.y, {}, origin}.Point(collider.offset);
  }

  /// False when its position or size is not finite.
  static bool Read(Shape& shape, Above& above) {
    const Collider& collider = *shape.collider;
    shape.layer = collider.Object().layer & 31;
    Vector2 center = CenterOf(shape, above.Of(collider.Object()));
    if (!std::isfinite(center.x + center.y + shape.form.half.x + shape.form.half.y)) return false;
    shape.form.center = center;
    shape.solid = !collider.trigger;
    shape.sweeps = collider.sweep;
    if (!shape.sweeps) shape.former.reset();
    Vector2 from = shape.former.value_or(center);
    Vector2 least{std::min(from.x, center.x), std::min(from.y, center.y)};
    Vector2 most{std::max(from.x, center.x), std::max(from.y, center.y)};
    shape.bounds = Rect::MinMax(least - shape.reach, most + shape.reach);
    return true;
  }

  void ReadAll() {
    scenes.TakeMoved(moved);
    std::erase(shapes, nullptr);
    for (Layer& layer : layers) layer.shapes.clear();
    Above above;
    for (size_t i = 0; i < shapes.size(); ++i) {
      Shape& shape = *shapes[i];
      shape.place = i;
      shape.present = shape.IsPresent(scenes);
      shape.home = Grid::Entry::Home::None;  // until the grids are built
      if (Read(shape, above)) layers[shape.layer].shapes.push_back(&shape);
    }
    for (Layer& layer : layers) layer.grid.Build(layer.shapes);
    known = shapes.size();
  }

  /// For queries: reads only shapes that are new or have been moved since.
  void ReadMoved() {
    scenes.TakeMoved(moved);
    if ((moved.size() + shapes.size() - known) * 4 > shapes.size()) return ReadAll();
    Above above;
    auto read = [&](Shape& shape) {
      layers[shape.layer].grid.Remove(shape);
      if (Read(shape, above)) layers[shape.layer].grid.Add(shape);
    };
    for (; known < shapes.size(); ++known)
      if (shapes[known]) read(*shapes[known]);
    for (const SceneObject* object : moved)
      for (Collider* collider : object->GetAllBelow<Collider>())
        if (collider->shape_) read(*collider->shape_);
  }

  // --- Contacts

  void FindNear() {
    // Solid shapes push each other, which may begin or end contacts with others: so all near pairs are tested later, in
    // order.
    bool wereAnySolid = std::exchange(areAnySolid, false);
    CollectNear(!wereAnySolid);
    if (!wereAnySolid && areAnySolid) CollectNear(false);
    SortNear();
  }
  /// By the older shape, then by the younger one. This is a radix sort, which begins with the younger ones: each round
  /// keeps the previous order among equals.
  void SortNear() {
    for (int digits : {1, 32}) {
      auto placeOf = [=](uint64_t places) { return places >> digits & 0x7fffffff; };
      starts.assign(shapes.size() + 1, 0);
      for (uint64_t places : near) ++starts[placeOf(places) + 1];
      for (size_t i = 1; i < starts.size(); ++i) starts[i] += starts[i - 1];
      sorted.resize(near.size());
      for (uint64_t places : near) sorted[starts[placeOf(places)]++] = places;
      near.swap(sorted);
    }
  }
  /// With `meet`, pairs that don't touch are left out.
  void CollectNear(bool meet) {
    near.clear();
    for (int a = 0; a < 32; ++a) {
      for (int b = a; b < 32; ++b) {
        if (layers[a].shapes.empty() || layers[b].shapes.empty() || !(meets[a] >> b & 1)) continue;
        bool fewer = layers[a].shapes.size() < layers[b].shapes.size();
        for (Grid::Entry* entry : layers[fewer ? a : b].shapes) {
          auto& shape = static_cast<Shape&>(*entry);
          if (!shape.present) continue;
          layers[fewer ? b : a].grid.ForNear(shape.bounds, [&](Grid::Entry& found) {
            auto& other = static_cast<Shape&>(found);
            if (!other.present || (a == b && other.age <= shape.age) || (shape.body && shape.body == other.body))
              return;
            areAnySolid |= shape.solid && other.solid;
            auto [older, younger] = shape.age < other.age ? std::pair(&shape, &other) : std::pair(&other, &shape);
            bool touch = meet && !shape.former && !other.former;
            if (touch && !Meet(older->form, younger->form)) return;
            near.push_back(uint64_t{older->place} << 32 | uint64_t{younger->place} << 1 | uint64_t{touch});
          });
        }
      }
    }
  }

  void FindContacts() {
    FindNear();
    formerly.swap(touching);
    touching.clear();
    auto first = static_cast<std::ptrdiff_t>(contacts.size());
    bool swept = false;
    auto former = formerly.begin();
    for (uint64_t places : near) {
      Shape &a = *shapes[places >> 32], &b = *shapes[(places & ~0u) >> 1];
      uint64_t ages = uint64_t{a.age} << 32 | b.age;
      while (former != formerly.end() && *former < ages) ++former;
      bool touched = former != formerly.end() && *former == ages;
      if (!touched && (a.former || b.former)) {
        int pieces = std::max(a.Pieces(), b.Pieces());
        for (int piece = 1; piece < pieces && !touched; ++piece) {
          float part = static_cast<float>(piece) / static_cast<float>(pieces);
          if (!Meet(a.At(part), b.At(part))) continue;
          contacts.push_back({ages, &a, &b, part});
          touched = swept = true;
        }
      }
      if (!(places & 1) && !Meet(a.form, b.form)) continue;
      if (!touched) contacts.push_back({ages, &a, &b});
      touching.push_back(ages);
      if (a.solid && b.solid) Separate(a, b);
    }
    if (swept) std::sort(contacts.begin() + first, contacts.end());
    if (!telling) gone.clear();
  }

  /// Solid shapes push each other apart, the lighter one more, and stop moving towards each other.
  static void Separate(Shape& a, Shape& b) {
    auto lightness = [](const Shape& shape) {
      return shape.body && shape.body->kind == BodyKind::Dynamic ? 1 / std::max(shape.body->mass, 0.001f) : 0;
    };
    float both = lightness(a) + lightness(b);
    if (both == 0) return;
    Overlap overlap = Between(a.form, b.form);
    float depth = std::max(overlap.depth - 0.01f, 0.0f);  // so that they go on touching
    float closing = Vector2::Dot((a.body ? a.body->velocity_ : Vector2{}) - (b.body ? b.body->velocity_ : Vector2{}),
                                 overlap.normal);
    auto push = [&](Shape& shape, float share) {
      if (share == 0) return;
      Vector2 way = overlap.normal * (depth * share);
      shape.body->Object().Move(way);
      shape.form.center += way;
      shape.body->velocity_ += overlap.normal * (std::max(closing, 0.0f) * share);
    };
    push(a, -lightness(a) / both);
    push(b, lightness(b) / both);
  }

  void Step(float seconds, Vector2 gravity) {
    MoveBodies(seconds, gravity);
    ReadAll();
    FindContacts();
    for (auto& shape : shapes)
      if (shape->sweeps) shape->former = shape->form.center;
  }

  bool Holds(const Contact& contact) const {
    return contact.first->IsPresent(scenes) && contact.second->IsPresent(scenes);
  }
  void HandOut() {
    auto now = std::exchange(contacts, std::exchange(told, {}));
    ++telling;
    for (const Contact& contact : now) {
      if (!Holds(contact)) continue;
      Tell(contact, *contact.first, *contact.second);
      if (Holds(contact)) Tell(contact, *contact.second, *contact.first);
    }
    --telling;
    now.clear();
    told = std::move(now);
  }

  /// Remembers classes that don't listen: most components are of a few such classes.
  static IContactListener* ListenerOf(Component& component) {
    static std::array<const ComponentType*, 64> deaf;
    const ComponentType* type = &component.Type();
    auto& known = deaf[reinterpret_cast<uintptr_t>(type) / alignof(ComponentType) % deaf.size()];
    if (known == type) return nullptr;
    auto* listener = FastCast<IContactListener>(component);
    if (!listener) known = type;
    return listener;
  }

  /// Any handler may destroy or switch off one of the two colliders; then no other handler is told.
  void Tell(const Contact& contact, const Shape& own, const Shape& other) const {
    const SceneObject *object = &own.collider->Object(), *carrier = own.body ? &own.body->Object() : object;
    for (const SceneObject* heard : {object, carrier == object ? nullptr : carrier}) {
      for (size_t i = 0; heard && i < heard->Components().size(); ++i) {
        IContactListener* listener = ListenerOf(*heard->Components()[i]);
        if (!listener) continue;
        try {
          listener->OnContactBegin(*own.collider, *other.collider);
        } catch (...) {
          Log::CurrentException("contact");
        }
        if (!Holds(contact)) return;
      }
    }
  }

  template <class F>
  void ForNear(const Rect& bounds, uint32_t layerMask, F&& call) {
    ReadMoved();
    for (size_t layer = 0; layer < layers.size(); ++layer)
      if (layerMask >> layer & 1)
        layers[layer].grid.ForNear(bounds, [&](Grid::Entry& entry) { call(static_cast<Shape&>(entry)); });
  }

  std::vector<Collider*> Overlapping(const Form& form, uint32_t layerMask) {
    std::vector<Shape*> found;
    ForNear(form.Bounds(), layerMask, [&](Shape& shape) {
      if (Meet(form, shape.form) && shape.IsPresent(scenes)) found.push_back(&shape);
    });
    std::ranges::sort(found, [](Shape* a, Shape* b) { return a->age < b->age; });
    std::vector<Collider*> colliders;
    for (Shape* shape : found) colliders.push_back(shape->collider);
    return colliders;
  }
};

// --- Bodies

void Body::OnEnable() {
  auto& bodies = Physics::Current().parts_->bodies;
  place_ = bodies.size();
  bodies.push_back(this);
  TellColliders();
}

void Body::OnDisable() {
  velocity_ = force_ = {};
  if (!Loop::Current().HasService<Physics>()) return;
  Physics::Current().parts_->bodies[place_] = nullptr;
  TellColliders();
}

/// Makes its colliders look for their body again.
void Body::TellColliders() const {
  for (Collider* collider : Object().GetAllBelow<Collider>()) collider->OnParentChanged();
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
  shape_ = parts.shapes.emplace_back(std::make_unique<Shape>(this, ++parts.lastAge, parts.shapes.size())).get();
  shape_->body = GetBody();
  Object().WatchMoves();
}

void Collider::OnDisable() {
  if (!shape_) return;
  auto& parts = *Physics::Current().parts_;
  parts.layers[shape_->layer].grid.Remove(*shape_);
  shape_->collider = nullptr;
  parts.gone.push_back(std::move(parts.shapes[shape_->place]));
  shape_ = nullptr;
}

void Collider::OnParentChanged() {
  if (shape_) shape_->body = GetBody();
}

Body* Collider::GetBody() const {
  for (const SceneObject* object = &Object(); object; object = object->Parent())
    if (Body* body = object->Get<Body>(); body && body->IsEnabled() && body->IsRunning() == object->IsActive())
      return body;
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
  for (auto& shape : parts_->shapes)
    if (shape) shape->collider->shape_ = nullptr;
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

void AddPhysicsComponents(Templates& templates) {
  templates.components.Add<Body>();
  templates.components.Add<BoxCollider>();
  templates.components.Add<CircleCollider>();
}

}  // namespace Engine
