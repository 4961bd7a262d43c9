#include "engine/physics/Physics.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/core/Template.h"
#include "engine/physics/Grid.h"
#include "engine/physics/Shape.h"

namespace Engine {

Physics& Physics::Current() { return Loop::Current().Service<Physics>(); }

namespace {

Vector2 Checked(Vector2 v) {
  if (!std::isfinite(v.x + v.y)) throw ArgumentError("The physics take only finite numbers.");
  return v;
}

}  // namespace

/// What the world knows of a running collider. If it sweeps, its bounds include its path since the last step.
struct Collider::Proxy : Grid::Entry {
  Collider* collider;  // null once it is switched off
  uint32_t age;        // a new one each time it is switched on
  size_t place;        // index in `proxies`
  Shape shape;
  int layer = 0;
  Body* body = nullptr;
  // As of the last step:
  bool present = false, solid = false, sweeps = false;
  std::optional<Vector2> former;  // where a sweeping one was at the last step

  /// Everything that its shape depends on except its position: while this stays the same, only the centre is updated.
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

  Proxy(Collider* collider, uint32_t age, size_t place) : collider(collider), age(age), place(place) {}

  /// False once it is switched off or about to be destroyed, and while its body is not simulated.
  bool IsPresent(const Scenes& scenes) const {
    return collider && (!body || body->IsSimulated()) &&
           !(scenes.IsAnyDoomed() && (collider->IsDoomed() || collider->Object().IsDoomed()));
  }

  static Shape ShapeOf(const Collider& collider, const Matrix& world) {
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
    float width = std::max(std::min(shape.half.x, shape.half.y) * 2, 0.05f);
    return static_cast<int>(std::min(Vector2::Distance(*former, shape.center) / width, 30.0f)) + 1;
  }
  Shape At(float part) const {
    Shape at = shape;
    if (former) at.center = Vector2::LerpUnclamped(*former, shape.center, part);
    return at;
  }
};

struct Physics::Impl {
  using Proxy = Collider::Proxy;

  /// By age; null where one was removed since the last step.
  std::vector<std::unique_ptr<Proxy>> proxies;
  std::vector<std::unique_ptr<Proxy>> gone;  // contacts still refer to them
  size_t known = 0;                          // how many proxies have been put into the grids
  uint32_t lastAge = 0;
  std::vector<Body*> bodies;  // may contain null, too
  struct Layer {
    std::vector<Grid::Entry*> proxies;  // as of the last step
    Grid grid;
  };
  std::array<Layer, 32> layers;
  std::array<uint32_t, 32> collides;

  /// Pairs packed into numbers, which sort fast: the index of the older proxy, the one of the younger proxy, and
  /// whether they are known to touch.
  std::vector<uint64_t> near, sorted;
  std::vector<size_t> starts;
  bool areAnySolid = false;                  // whether the last search found two solid colliders near each other
  std::vector<uint64_t> touching, formerly;  // pairs of ages, sorted

  /// Two that have begun to touch, the older one first.
  struct Contact {
    uint64_t ages;
    Proxy *first, *second;
    float when = 1;  // fraction of a sweeping collider's path at which they met
    bool operator<(const Contact& o) const { return std::tuple(when, ages) < std::tuple(o.when, o.ages); }
  };
  std::vector<Contact> contacts, told;
  int telling = 0;  // a count, since handlers may call `Step`
  Scenes& scenes = Scenes::Current();
  std::vector<SceneObject*> moved;  // since the last look

  Impl() { collides.fill(~0u); }

  void MoveBodies(float seconds, Vector2 gravity) {
    std::erase(bodies, nullptr);
    for (size_t i = 0; i < bodies.size(); ++i) {
      Body* body = bodies[i];
      body->place_ = i;
      Vector2 force = std::exchange(body->force_, {});
      if (!body->simulated_) continue;
      if (body->kind == BodyKind::Dynamic) {
        Vector2 push = force / std::max(body->mass, 0.001f) + gravity;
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

  /// The centre of a proxy. Its shape is rebuilt only if more than its position has changed.
  static Vector2 CenterOf(Proxy& proxy, const Matrix& above) {
    const Collider& collider = *proxy.collider;
    const SceneObject& object = collider.Object();
    Proxy::Stance stance{above, object.LocalRotation(), object.LocalScale(), collider.Extent(), collider.IsRound()};
    if (!(stance == proxy.stance)) {
      Matrix world = object.Parent() ? above * object.Local() : object.Local();
      proxy.shape = Proxy::ShapeOf(collider, world);
      proxy.stance = stance;
      proxy.x = world.x.XY();
      proxy.y = world.y.XY();
      proxy.reach = proxy.shape.Reach();
    }
    Vector3 origin = object.Parent() ? above.Point(object.LocalPosition()) : object.LocalPosition();
    return Matrix{proxy.x, proxy.y, {}, origin}.Point(collider.offset);
  }

  /// False when its position or size is not finite.
  static bool Read(Proxy& proxy, Above& above) {
    const Collider& collider = *proxy.collider;
    proxy.layer = collider.Object().layer & 31;
    Vector2 center = CenterOf(proxy, above.Of(collider.Object()));
    if (!std::isfinite(center.x + center.y + proxy.shape.half.x + proxy.shape.half.y)) return false;
    proxy.shape.center = center;
    proxy.solid = !collider.trigger;
    proxy.sweeps = collider.sweep;
    if (!proxy.sweeps) proxy.former.reset();
    Vector2 from = proxy.former.value_or(center);
    Vector2 least{std::min(from.x, center.x), std::min(from.y, center.y)};
    Vector2 most{std::max(from.x, center.x), std::max(from.y, center.y)};
    proxy.bounds = Rect::MinMax(least - proxy.reach, most + proxy.reach);
    return true;
  }

  void ReadAll() {
    scenes.TakeMoved(moved);
    std::erase(proxies, nullptr);
    for (Layer& layer : layers) layer.proxies.clear();
    Above above;
    for (size_t i = 0; i < proxies.size(); ++i) {
      Proxy& proxy = *proxies[i];
      proxy.place = i;
      proxy.present = proxy.IsPresent(scenes);
      proxy.home = Grid::Entry::Home::None;  // until the grids are built
      if (Read(proxy, above)) layers[proxy.layer].proxies.push_back(&proxy);
    }
    for (Layer& layer : layers) layer.grid.Build(layer.proxies);
    known = proxies.size();
  }

  /// For queries: reads only proxies that are new or have been moved since.
  void ReadMoved() {
    scenes.TakeMoved(moved);
    if ((moved.size() + proxies.size() - known) * 4 > proxies.size()) return ReadAll();
    Above above;
    auto read = [&](Proxy& proxy) {
      layers[proxy.layer].grid.Remove(proxy);
      if (Read(proxy, above)) layers[proxy.layer].grid.Add(proxy);
    };
    for (; known < proxies.size(); ++known)
      if (proxies[known]) read(*proxies[known]);
    for (const SceneObject* object : moved)
      for (Collider* collider : object->GetAllBelow<Collider>())
        if (collider->proxy_) read(*collider->proxy_);
  }

  // --- Contacts

  void FindNear() {
    // Solid colliders push each other, which may begin or end contacts with others: so all near pairs are tested later,
    // in order.
    bool wereAnySolid = std::exchange(areAnySolid, false);
    CollectNear(!wereAnySolid);
    if (!wereAnySolid && areAnySolid) CollectNear(false);
    SortNear();
  }
  /// By the older proxy, then by the younger one. This is a radix sort, which begins with the younger ones: each round
  /// keeps the previous order among equals.
  void SortNear() {
    for (int digits : {1, 32}) {
      auto placeOf = [=](uint64_t places) { return places >> digits & 0x7fffffff; };
      starts.assign(proxies.size() + 1, 0);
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
        if (layers[a].proxies.empty() || layers[b].proxies.empty() || !(collides[a] >> b & 1)) continue;
        bool fewer = layers[a].proxies.size() < layers[b].proxies.size();
        for (Grid::Entry* entry : layers[fewer ? a : b].proxies) {
          auto& proxy = static_cast<Proxy&>(*entry);
          if (!proxy.present) continue;
          layers[fewer ? b : a].grid.ForNear(proxy.bounds, [&](Grid::Entry& found) {
            auto& other = static_cast<Proxy&>(found);
            if (!other.present || (a == b && other.age <= proxy.age) || (proxy.body && proxy.body == other.body))
              return;
            areAnySolid |= proxy.solid && other.solid;
            auto [older, younger] = proxy.age < other.age ? std::pair(&proxy, &other) : std::pair(&other, &proxy);
            bool touch = meet && !proxy.former && !other.former;
            if (touch && !Intersect(older->shape, younger->shape)) return;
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
      Proxy &a = *proxies[places >> 32], &b = *proxies[(places & ~0u) >> 1];
      uint64_t ages = uint64_t{a.age} << 32 | b.age;
      while (former != formerly.end() && *former < ages) ++former;
      bool touched = former != formerly.end() && *former == ages;
      if (!touched && (a.former || b.former)) {
        int pieces = std::max(a.Pieces(), b.Pieces());
        for (int piece = 1; piece < pieces && !touched; ++piece) {
          float part = static_cast<float>(piece) / static_cast<float>(pieces);
          if (!Intersect(a.At(part), b.At(part))) continue;
          contacts.push_back({ages, &a, &b, part});
          touched = swept = true;
        }
      }
      if (!(places & 1) && !Intersect(a.shape, b.shape)) continue;
      if (!touched) contacts.push_back({ages, &a, &b});
      touching.push_back(ages);
      if (a.solid && b.solid) Separate(a, b);
    }
    if (swept) std::sort(contacts.begin() + first, contacts.end());
    if (!telling) gone.clear();
  }

  /// Solid colliders push each other apart, the lighter one more, and stop moving towards each other.
  static void Separate(Proxy& a, Proxy& b) {
    auto lightness = [](const Proxy& proxy) {
      return proxy.body && proxy.body->kind == BodyKind::Dynamic ? 1 / std::max(proxy.body->mass, 0.001f) : 0;
    };
    float both = lightness(a) + lightness(b);
    if (both == 0) return;
    Overlap overlap = GetOverlap(a.shape, b.shape);
    float depth = std::max(overlap.depth - 0.01f, 0.0f);  // so that they go on touching
    float closing = Vector2::Dot((a.body ? a.body->velocity_ : Vector2{}) - (b.body ? b.body->velocity_ : Vector2{}),
                                 overlap.normal);
    auto push = [&](Proxy& proxy, float share) {
      if (share == 0) return;
      Vector2 way = overlap.normal * (depth * share);
      proxy.body->Object().Move(way);
      proxy.shape.center += way;
      proxy.body->velocity_ += overlap.normal * (std::max(closing, 0.0f) * share);
    };
    push(a, -lightness(a) / both);
    push(b, lightness(b) / both);
  }

  void Step(float seconds, Vector2 gravity) {
    MoveBodies(seconds, gravity);
    ReadAll();
    FindContacts();
    for (auto& proxy : proxies)
      if (proxy->sweeps) proxy->former = proxy->shape.center;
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
  void Tell(const Contact& contact, const Proxy& own, const Proxy& other) const {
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
        layers[layer].grid.ForNear(bounds, [&](Grid::Entry& entry) { call(static_cast<Proxy&>(entry)); });
  }

  std::vector<Collider*> Overlapping(const Shape& shape, uint32_t layerMask) {
    std::vector<Proxy*> found;
    ForNear(shape.Bounds(), layerMask, [&](Proxy& proxy) {
      if (Intersect(shape, proxy.shape) && proxy.IsPresent(scenes)) found.push_back(&proxy);
    });
    std::ranges::sort(found, [](Proxy* a, Proxy* b) { return a->age < b->age; });
    std::vector<Collider*> colliders;
    for (Proxy* proxy : found) colliders.push_back(proxy->collider);
    return colliders;
  }
};

// --- Bodies

void Body::OnEnable() {
  auto& bodies = Physics::Current().impl_->bodies;
  place_ = bodies.size();
  bodies.push_back(this);
  TellColliders();
}

void Body::OnDisable() {
  velocity_ = force_ = {};
  if (!Loop::Current().HasService<Physics>()) return;
  Physics::Current().impl_->bodies[place_] = nullptr;
  TellColliders();
}

/// Makes its colliders look for their body again.
void Body::TellColliders() const {
  for (Collider* collider : Object().GetAllBelow<Collider>()) collider->OnParentChanged();
}

void Body::SetVelocity(Vector2 velocity) { velocity_ = Checked(velocity); }
void Body::AddForce(Vector2 force) { force_ += Checked(force); }
void Body::AddImpulse(Vector2 impulse) {
  if (kind == BodyKind::Dynamic) velocity_ += Checked(impulse) / std::max(mass, 0.001f);
}

// --- Colliders

void Collider::OnEnable() {
  auto& impl = *Physics::Current().impl_;
  proxy_ = impl.proxies.emplace_back(std::make_unique<Proxy>(this, ++impl.lastAge, impl.proxies.size())).get();
  proxy_->body = GetBody();
  Object().WatchMoves();
}

void Collider::OnDisable() {
  if (!proxy_) return;
  auto& impl = *Physics::Current().impl_;
  impl.layers[proxy_->layer].grid.Remove(*proxy_);
  proxy_->collider = nullptr;
  impl.gone.push_back(std::move(impl.proxies[proxy_->place]));
  proxy_ = nullptr;
}

void Collider::OnParentChanged() {
  if (proxy_) proxy_->body = GetBody();
}

Body* Collider::GetBody() const {
  for (const SceneObject* object = &Object(); object; object = object->Parent())
    if (Body* body = object->Get<Body>(); body && body->IsEnabled() && body->IsRunning() == object->IsActive())
      return body;
  return nullptr;
}

Rect Collider::Bounds() const { return Proxy::ShapeOf(*this, Object().World()).Bounds(); }

// --- The world

Physics::Physics() : impl_(std::make_unique<Impl>()) {
  Scenes::Current();  // so that its callbacks come before the step
  Loop& loop = Loop::Current();
  loop.fixedStep.Add([this] {
    if (autoStep) impl_->Step(Loop::Current().clock.fixedDeltaTime, gravity);
  });
  loop.contacts.Add([this] { impl_->HandOut(); });
}

Physics::~Physics() {
  for (auto& proxy : impl_->proxies)
    if (proxy) proxy->collider->proxy_ = nullptr;
}

void Physics::Step(float seconds) {
  impl_->Step(seconds, gravity);
  impl_->HandOut();
}

void Physics::SetLayersCollide(int a, int b, bool collide) {
  a &= 31;
  b &= 31;
  if (LayersCollide(a, b) == collide) return;
  impl_->collides[a] ^= 1u << b;
  if (a != b) impl_->collides[b] ^= 1u << a;
}

bool Physics::LayersCollide(int a, int b) const { return impl_->collides[a & 31] >> (b & 31) & 1; }

std::vector<Collider*> Physics::OverlapPoint(Vector2 point, uint32_t layerMask) {
  return OverlapCircle(point, 0, layerMask);
}

std::vector<Collider*> Physics::OverlapCircle(Vector2 center, float radius, uint32_t layerMask) {
  return impl_->Overlapping({Checked(center), Checked(Vector2{1, 1} * std::max(radius, 0.0f)), {1, 0}, true},
                            layerMask);
}

std::vector<Collider*> Physics::OverlapBox(Vector2 center, Vector2 size, float degrees, uint32_t layerMask) {
  return impl_->Overlapping({Checked(center), Checked(size / 2), Vector2{1, 0}.Rotated(degrees)}, layerMask);
}

void AddPhysicsComponents(Templates& templates) {
  templates.components.Add<Body>();
  templates.components.Add<BoxCollider>();
  templates.components.Add<CircleCollider>();
}

}  // namespace Engine
