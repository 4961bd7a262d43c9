/*
 * Checks the 2D physics from outside: a test places objects, steps the world by hand and reads the
 * names that Listener components wrote into `met`. Contacts are told during a step, whereas the
 * Overlap queries are also asked right after a change, with no step between. The tests that use
 * loop.Step add the clock and automatic stepping to this. Unless a test gives another radius,
 * circles have 0.5, so two of them touch when their centres are less than 1 apart.
 */
#include "engine/physics/Physics.h"

#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "engine/base/Random.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// Records what its collider touches, and runs `react` at each contact.
struct Listener : Component, IContactListener {
  std::vector<std::string> met;
  std::function<void(Collider& other)> react;
  void OnContactBegin(Collider&, Collider& other) override {
    // Comes before `react`, so the name stays even if that throws.
    met.push_back(other.Object().name);
    if (react) react(other);
  }
};

struct PhysicsTest : testing::Test {
  Loop loop;
  // Has to follow `loop`, as members are initialised in the order of their declaration.
  Physics& physics = Physics::Current();

  // `at` is a place in the world even under a parent, for SetPosition is called after the object
  // has been hung there.
  static SceneObject& Circle(std::string_view name, Vector2 at, float radius = 0.5f, SceneObject* parent = nullptr) {
    SceneObject& object = SceneObject::Create(name, parent);
    object.Add<CircleCollider>().radius = radius;
    object.Add<Listener>();
    object.SetPosition(at);
    return object;
  }
  static SceneObject& WithBody(SceneObject& object, BodyKind kind) {
    object.Add<Body>().kind = kind;
    return object;
  }
  // Gives the list itself, so that a test can clear it between two phases. The object needs a
  // Listener, as the pointer is not checked.
  static std::vector<std::string>& Met(SceneObject& object) { return object.Get<Listener>()->met; }
  static std::vector<std::string> Names(const std::vector<Collider*>& colliders) {
    std::vector<std::string> names;
    for (Collider* collider : colliders) names.push_back(collider->Object().name);
    return names;
  }
};

TEST_F(PhysicsTest, BodyMovesObject) {
  SceneObject& parent = SceneObject::Create("parent");
  parent.SetPosition({10, 0, 3});
  SceneObject& object = WithBody(Circle("a", {1, 2}, 0.5f, &parent), BodyKind::Dynamic);
  object.Get<Body>()->SetVelocity({1, 0});
  physics.Step(0.5f);
  EXPECT_EQ(object.Position().XY(), (Vector2{1.5f, 2}));
  // A position set by hand wins over that of the body, while the velocity stays: local 0 is world
  // 10, and 1 s at speed 1 makes it 11.
  object.SetLocalPosition({0, 0, 0});
  physics.Step(1);
  EXPECT_EQ(object.Position(), (Vector3{11, 0, 3}));
}

TEST_F(PhysicsTest, ForcesDragAndMass) {
  Body& body = *WithBody(Circle("a", {}), BodyKind::Dynamic).Get<Body>();
  body.mass = 2;
  body.AddImpulse({0, 4});
  EXPECT_EQ(body.Velocity(), (Vector2{0, 2}));
  // Adds 2 / 2 * 0.5 s = 0.5 to the velocity during the next step and is then used up, unlike the
  // impulse, which gave 4 / 2 = 2 at once.
  body.AddForce({2, 0});
  EXPECT_EQ(body.Velocity().x, 0) << "a force works in the next step";
  physics.Step(0.5f);
  EXPECT_FLOAT_EQ(body.Velocity().x, 0.5f);
  physics.Step(0.5f);
  EXPECT_FLOAT_EQ(body.Velocity().x, 0.5f) << "and only there";

  // The expected value fits 2 / (1 + 2 * 0.5) = 1; a plain 2 * (1 - 2 * 0.5) would stop the body
  // dead.
  body.linearDrag = 2;
  physics.Step(0.5f);
  EXPECT_FLOAT_EQ(body.Velocity().y, 1);
  body.SetSimulated(false);
  Vector3 place = body.Object().Position();
  physics.Step(1);
  EXPECT_EQ(body.Object().Position(), place);

  EXPECT_THROW(body.SetVelocity({std::nanf(""), 0}), ArgumentError);
}

TEST_F(PhysicsTest, EveryKindMeetsEveryOther) {
  enum { None = -1 };
  int kinds[] = {None, int(BodyKind::Kinematic), int(BodyKind::Dynamic)};
  for (int a : kinds) {
    for (int b : kinds) {
      SceneObject &first = Circle("first", {0, 0}), &second = Circle("second", {5, 0});
      if (a != None) WithBody(first, BodyKind(a));
      if (b != None) WithBody(second, BodyKind(b));
      physics.Step(0.02f);
      EXPECT_THAT(Met(first), IsEmpty());
      // At 0.9 the circles overlap by 0.1. This has to be noticed even where neither of the two
      // has a body.
      second.SetPosition({0.9f, 0, 0});
      physics.Step(0.02f);
      EXPECT_THAT(Met(first), ElementsAre("second")) << a << b;
      EXPECT_THAT(Met(second), ElementsAre("first")) << a << b;
      // Parting adds no entry, but a step has to see it, or the second approach would still be the
      // old contact.
      second.SetPosition({5, 0, 0});
      physics.Step(0.02f);
      EXPECT_THAT(Met(first), ElementsAre("second")) << a << b;
      second.SetPosition({0.9f, 0, 0});
      physics.Step(0.02f);
      EXPECT_THAT(Met(first), ElementsAre("second", "second")) << a << b;
      // All nine pairs use the same places, so this one has to leave before the next is created.
      first.SetActive(false);
      second.SetActive(false);
    }
  }
}

TEST_F(PhysicsTest, MeetsWhatAppearsGrowsOrChangesLayer) {
  SceneObject& field = Circle("field", {}, 0.1f);
  SceneObject &near = Circle("near", {1, 0}), &far = Circle("far", {3, 0}), &hidden = Circle("hidden", {0, 0});
  // `hidden` lies right on top of `field`, so the layers alone keep the two apart.
  hidden.layer = 5;
  physics.SetLayersCollide(0, 5, false);
  physics.Step(0.02f);
  EXPECT_THAT(Met(field), IsEmpty());
  // Now reaches x = 1, past the edge of `near` at 0.5 but short of that of `far` at 2.5. The scale
  // of 3 below extends the reach to 3.
  field.Get<CircleCollider>()->radius = 1;
  physics.Step(0.02f);
  EXPECT_THAT(Met(field), ElementsAre("near"));
  field.SetLocalScale({3, 3, 1});
  physics.Step(0.02f);
  EXPECT_THAT(Met(field), ElementsAre("near", "far")) << "those it touched already are not told of again";
  hidden.layer = 0;
  physics.Step(0.02f);
  EXPECT_THAT(Met(field), ElementsAre("near", "far", "hidden"));

  Body& body = *WithBody(near, BodyKind::Dynamic).Get<Body>();
  Met(field).clear();
  body.SetSimulated(false);
  physics.Step(0.02f);
  EXPECT_THAT(Met(field), IsEmpty());
  body.SetSimulated(true);
  physics.Step(0.02f);
  EXPECT_THAT(Met(field), ElementsAre("near"));

  Met(field).clear();
  // No step sees `near` gone, yet its return counts as a new contact.
  near.SetActive(false);
  near.SetActive(true);
  far.Get<CircleCollider>()->SetEnabled(false);
  physics.Step(0.02f);
  EXPECT_THAT(Met(field), ElementsAre("near")) << "a new life";
}

TEST_F(PhysicsTest, ContactsComeAfterTheStepOfTheLoop) {
  SceneObject &first = Circle("first", {}), &second = Circle("second", {0.5f, 0});
  loop.Step(0.02f);
  EXPECT_THAT(Met(first), ElementsAre("second"));
  Body& body = *WithBody(second, BodyKind::Kinematic).Get<Body>();
  body.SetVelocity({1, 0});
  // 0.1 s at triple speed is 0.3 s of game time, which takes `second` from 0.5 to 0.8.
  loop.clock.timeScale = 3;
  loop.Step(0.1f);
  EXPECT_NEAR(second.Position().x, 0.8f, 1e-5f) << "15 steps of 0.02 s";
  physics.autoStep = false;
  loop.Step(0.1f);
  EXPECT_NEAR(second.Position().x, 0.8f, 1e-5f);
}

TEST_F(PhysicsTest, HandlersMaySpawnMoveRecycleAndDestroy) {
  SceneObject& shot = WithBody(Circle("shot", {}), BodyKind::Kinematic);
  SceneObject &first = Circle("first", {0.1f, 0}), &second = Circle("second", {0.2f, 0});
  // `shot` overlaps both circles in the same step, so its contact with `second` is still waiting
  // while this handler changes the world.
  shot.Get<Listener>()->react = [&](Collider& other) {
    Circle("blast", {0, 0}, 1);
    other.Object().Destroy();
    first.SetPosition({9, 0, 0});
    EXPECT_THAT(Names(physics.OverlapCircle({9, 0}, 0.1f)), IsEmpty()) << "what is destroyed does not count";
    shot.SetActive(false);  // into its pool, and out again
    shot.SetActive(true);
    shot.SetPosition({-9, 0, 0});
    throw Error("a mistake in a handler");
  };
  Log::Capture log;
  physics.Step(0.02f);
  EXPECT_TRUE(log.Has("a mistake"));
  EXPECT_THAT(Met(shot), ElementsAre("first")) << "the second meeting was that of its former life";
  // `first` was destroyed before its own side of the contact could be told.
  EXPECT_THAT(Met(first), IsEmpty());
  loop.Step(0.02f);
  EXPECT_THAT(Met(second), testing::Contains("blast"));
}

TEST_F(PhysicsTest, BodyCarriesTheCollidersBelowIt) {
  SceneObject& boss = SceneObject::Create("boss");
  boss.Add<Listener>();
  WithBody(boss, BodyKind::Dynamic);
  SceneObject& head = Circle("head", {0, 2}, 0.5f, &boss);
  head.Get<CircleCollider>()->offset = {1, 0};
  // Mirrors and doubles: the head goes from (0, 2) to (0, 4), its offset of 1 becomes -2 and its
  // radius 1. The centre is then (-2, 4), where the shot is put.
  boss.SetLocalScale({-2, 2, 1});  // looks the other way
  EXPECT_EQ(head.Get<Collider>()->GetBody(), boss.Get<Body>());
  EXPECT_EQ(head.Get<Collider>()->Bounds(), (Rect{-3, 3, 2, 2}));
  SceneObject& shot = Circle("shot", {-2, 4}, 0.1f);
  physics.Step(0.02f);
  EXPECT_THAT(Met(shot), ElementsAre("head"));
  EXPECT_THAT(Met(head), ElementsAre("shot"));
  // `boss` has no collider of its own and hears of the contact as the owner of the body.
  EXPECT_THAT(Met(boss), ElementsAre("shot"));

  // 25 steps of 0.02 s at speed 10 carry the head 5 to the right, to (3, 4).
  boss.Get<Body>()->SetVelocity({10, 0});
  for (int i = 0; i < 25; ++i) physics.Step(0.02f);
  EXPECT_THAT(Met(shot), ElementsAre("head"));
  EXPECT_THAT(Names(physics.OverlapPoint({3.5f, 4})), ElementsAre("head"));

  SceneObject& neck = SceneObject::Create("neck", &boss);
  head.SetParent(&neck);
  physics.Step(0.02f);
  neck.SetParent(nullptr);  // now it stands by itself
  boss.Destroy();
  // No time passes, so nothing moves while the loop deals with the destroyed `boss`.
  loop.Step(0);
  EXPECT_EQ(head.Get<Collider>()->GetBody(), nullptr);
  EXPECT_THAT(Names(physics.OverlapPoint({3.6f, 4})), ElementsAre("head"));
}

TEST_F(PhysicsTest, SolidCollidersPushOnlyWhatHasMass) {
  SceneObject& wall = WithBody(Circle("wall", {0, 0}, 1), BodyKind::Kinematic);
  SceneObject& walker = WithBody(Circle("walker", {3, 0}, 1), BodyKind::Dynamic);
  for (SceneObject* object : {&wall, &walker}) object->Get<Collider>()->trigger = false;
  for (int i = 0; i < 100; ++i) {
    // Set anew before each step, because the contact takes it away. Unhindered, 100 steps would
    // lead from 3 to -1; the two radii of 1 hold the walker at about 2.
    walker.Get<Body>()->SetVelocity({-2, 0});
    physics.Step(0.02f);
  }
  EXPECT_EQ(wall.Position(), (Vector3{0, 0, 0}));
  EXPECT_NEAR(walker.Position().x, 2, 0.1f);
}

TEST_F(PhysicsTest, FastShotMeetsWhatLiesOnItsWay) {
  SceneObject& shot = Circle("shot", {0, 0}, 0.1f);
  // Created against the order of the way, so the expected list proves that contacts are sorted
  // along the path.
  Circle("second", {2, 0}, 0.2f);
  Circle("first", {1, 0}, 0.2f);
  physics.Step(0.02f);
  shot.SetPosition({3, 0, 0});
  physics.Step(0.02f);
  EXPECT_THAT(Met(shot), IsEmpty());
  // Switched on while the shot is at 3. The step that takes it back to 0 must not report the
  // circles between, since `met` is not cleared and the final list names each once.
  shot.Get<Collider>()->sweep = true;
  shot.SetPosition({0, 0, 0});
  physics.Step(0.02f);
  shot.SetPosition({3, 0, 0});
  physics.Step(0.02f);
  EXPECT_THAT(Met(shot), ElementsAre("first", "second"));
}

TEST_F(PhysicsTest, Queries) {
  SceneObject& box = SceneObject::Create("box");
  box.Add<BoxCollider>().size = {4, 1};
  box.layer = 3;
  SceneObject& round = Circle("round", {5, 0}, 1);
  EXPECT_THAT(Names(physics.OverlapCircle({3, 0}, 1.5f)), ElementsAre("box", "round"));
  EXPECT_THAT(Names(physics.OverlapCircle({3, 0}, 1.5f, 1u << 3)), ElementsAre("box"));
  EXPECT_THAT(Names(physics.OverlapPoint({0, 0.6f})), IsEmpty());
  box.SetLocalEulerAngles({0, 0, 90});
  EXPECT_THAT(Names(physics.OverlapPoint({0, 0.6f})), ElementsAre("box"));
  // Spans x from 0.4 to 1.6 and meets the turned box, which ends at 0.5. Turned by 90 degrees
  // itself, it spans 0.9 to 1.1 and misses.
  EXPECT_THAT(Names(physics.OverlapBox({1, 0}, {1.2f, 0.2f}, 0)), ElementsAre("box"));
  EXPECT_THAT(Names(physics.OverlapBox({1, 0}, {1.2f, 0.2f}, 90)), IsEmpty());

  round.SetActive(false);
  EXPECT_THAT(physics.OverlapPoint({5, 0}), IsEmpty());
}

// Compares the query with a plain walk over the whole crowd. The boxes are not turned, so their
// bounds are their exact shapes and the walk is a true reference.
TEST_F(PhysicsTest, QueriesMissNobodyInACrowd) {
  Random random(1);
  std::vector<SceneObject*> crowd;
  auto place = [&](SceneObject& object) {
    float reach = random.Next() % 10 ? 10 : 3000;  // a few are far off
    object.SetPosition(Vector2{random.Range(-reach, reach), random.Range(-reach, reach)});
  };
  auto add = [&] {
    SceneObject& object = *crowd.emplace_back(&SceneObject::Create("one"));
    float size = random.Next() % 20 ? 1 : 15;  // and a few are large
    object.Add<BoxCollider>().size = {random.Range(0.2f, size), random.Range(0.2f, size)};
    place(object);
  };
  auto look = [&] {
    for (int i = 0; i < 200; ++i) {
      Rect area{random.Range(-12.0f, 12.0f), random.Range(-12.0f, 12.0f), random.Range(0.1f, 9.0f), 2};
      std::vector<Collider*> there;
      for (SceneObject* object : crowd)
        if (auto* box = object->Get<Collider>(); object->IsActive() && box->Bounds().Overlaps(area))
          there.push_back(box);
      // The order counts too: the answer has to list the boxes as they were created. A failure
      // leaves just this lambda.
      ASSERT_EQ(physics.OverlapBox(area.Center(), area.Size(), 0), there);
    }
  };
  for (int i = 0; i < 300; ++i) add();
  physics.Step(0.02f);
  look();
  // No step follows these changes, so the second look shows whether queries take them in by
  // themselves. The indices end at 29 * 7 = 203, within the 300.
  for (size_t i = 0; i < 30; ++i) place(*crowd[i * 7]);
  for (size_t i = 0; i < 30; ++i) crowd[i * 5]->SetActive(false);
  for (int i = 0; i < 10; ++i) add();
  look();
}

}  // namespace
}  // namespace Engine
