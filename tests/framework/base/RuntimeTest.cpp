/*
 * Runs the services that live beside the scene: singletons, update listeners, routines, object
 * pools, utilities, application events and the button effect. Each test drives a loop of its own
 * by hand; creation and calls act at once, while destroyed objects and replaced scenes are checked
 * after a step. Misuse is expected to be logged and survived, which is why the fixture captures
 * the log.
 */
#include <gtest/gtest.h>

#include "framework/base/runtime/BrookGlobal.h"
#include "framework/base/runtime/ButtonScale.h"
#include "framework/base/runtime/LifeCycleEventTrigger.h"
#include "framework/base/runtime/ObjectPoolManager.h"
#include "framework/base/runtime/PersistentMonoSingleton.h"
#include "framework/base/runtime/RoutineManager.h"
#include "framework/base/runtime/Singleton.h"
#include "framework/base/runtime/UpdateManager.h"

namespace {

using namespace Brook::Runtime;
using Engine::SceneObject;

class RuntimeTest : public testing::Test {
 protected:
  Engine::Loop loop;
  Engine::Log::Capture log;
};

struct Manager : MonoSingleton<Manager> {
  int inits = 0;
  void OnSingletonInit() override {
    ++inits;
    // The instance must be known before this hook runs, or asking for it here would not lead back
    // to this object.
    EXPECT_EQ(&Instance(), this);
  }
};

TEST_F(RuntimeTest, ASingletonIsFoundOrMadeAndOutlastsScenes) {
  EXPECT_FALSE(Manager::HasInstance());
  // An instance placed in a scene by hand is found rather than made anew, and goes with that
  // scene.
  Manager& placed = SceneObject::Create("ByHand").Add<Manager>();
  EXPECT_EQ(&Manager::Instance(), &placed);
  Engine::Scenes::Current().Replace("Next");
  loop.Step();
  EXPECT_FALSE(Manager::HasInstance());

  // With none left, Instance() makes an object named after the type, and this one outlasts the
  // change of scene.
  Engine::Ref<Manager> made = Manager::Instance();
  EXPECT_EQ(made->Object().name, "Manager");
  Engine::Scenes::Current().Replace("Third");
  // A second instance that comes and goes must neither replace the first nor clear it on its way
  // out.
  SceneObject::Create("Copy").Add<Manager>().Dispose();
  loop.Step();
  EXPECT_EQ(made, &Manager::Instance());
  EXPECT_EQ(made->inits, 1);
}

class First : public PersistentMonoSingleton<First> {};
class Newest : public ReplaceableMonoSingleton<Newest> {};
class Plain : public Singleton<Plain> {
  // The injected name means Singleton<Plain>, which needs this to reach the private constructor.
  friend class Singleton;
  Plain() = default;
};

TEST_F(RuntimeTest, OtherSingletonsKeepOne) {
  // A Ref tests false once its object is gone, so the Refs tell below which instance survived.
  // First keeps the earlier one.
  Engine::Ref<First> first = SceneObject::Create("A").Add<First>(), second = SceneObject::Create("B").Add<First>();
  Engine::Ref<Newest> older = SceneObject::Create("A").Add<Newest>();
  loop.Step();
  // The step before this line makes newer really later than older, which it replaces. twin arises
  // in the same frame as newer, so both live on and newer stays the instance.
  Engine::Ref<Newest> newer = SceneObject::Create("B").Add<Newest>(), twin = SceneObject::Create("C").Add<Newest>();
  loop.Step();
  EXPECT_TRUE(first && !second && !older && newer && twin);
  EXPECT_EQ(&First::Instance(), first.Get());
  EXPECT_EQ(&Newest::Instance(), newer.Get());
  EXPECT_EQ(&Plain::Instance(), &Plain::Instance());
}

TEST_F(RuntimeTest, ListenersRunInTheirOrderAndEndWithTheirSender) {
  auto& updates = UpdateManager::Instance();
  Engine::Ref<SceneObject> one = SceneObject::Create("1"), two = SceneObject::Create("2");
  std::string calls;
  updates.AddUpdateListener(*one, [&] { calls += "1a "; });
  updates.AddUpdateListener(*two, [&] { calls += "2 "; }).Unregister();
  updates.AddUpdateListener(*two, [&] { calls += "2 "; });
  updates.AddUpdateListener(*one, [&] { calls += "1b "; });
  auto plain = updates.AddUpdateListener([&] {
    calls += "plain ";
    // Destroying a sender during the pass doesn't cut the pass short: 1a and 1b still run and are
    // missing only from the next step.
    if (one) one->Destroy();
  });
  updates.AddLateUpdateListener([&] { calls += "late "; });
  loop.Step();
  // Groups run from the last to join back to the first: the listener without a sender, then two,
  // then one. Within a sender the order of registration holds.
  EXPECT_EQ(calls, "plain 2 1a 1b late ");
  calls.clear();
  plain.Unregister();
  loop.Step();
  EXPECT_EQ(calls, "2 late ");
}

TEST_F(RuntimeTest, ARoutineReplacesTheOneOfItsName) {
  int a = 0, b = 0;
  auto count = [](int& steps) {
    // The coroutine reaches steps through the lambda object, so whoever starts it must keep the
    // function as long as the task runs.
    return [&steps]() -> Engine::Task<> {
      while (true) {
        ++steps;
        co_await Engine::NextFrame();
      }
    };
  };
  auto& routines = RoutineManager::Instance();
  routines.StartRoutineById(count(a), "count").Forget();
  routines.StartRoutineById(count(b), "count").Forget();
  loop.Step();
  // A routine runs up to its first wait when started: a got its 1 before being replaced, b got 1
  // at the start and 1 in the step.
  EXPECT_EQ(a, 1);
  EXPECT_EQ(b, 2);
  routines.StopRoutineById("count");
  // Stopping a name that no longer runs only logs.
  routines.StopRoutineById("count");
  loop.Step();
  EXPECT_EQ(b, 2);
  EXPECT_TRUE(log.Has("未找到协程: 'count'"));
}

using Kestrel::ObjectPool::ObjectPoolManager;

TEST_F(RuntimeTest, ThePoolReusesSceneObjects) {
  auto& pools = ObjectPoolManager::Instance();
  auto& bullet = SceneObject::Create("Bullet");
  auto& battle = SceneObject::Create("Battle");
  pools.WarmPool(bullet, 2);
  // Idle instances wait, inactive, below a root named after the prefab under the manager's own
  // object.
  auto& root = *pools.Object().Find("[Pool] Bullet");
  EXPECT_EQ(root.Children().size(), 2u);
  EXPECT_FALSE(root.Children()[0]->IsActive());

  auto& a = pools.Spawn(bullet, {1, 2}, &battle);
  auto& b = pools.Spawn(bullet, &battle);
  EXPECT_TRUE(a.IsActive());
  EXPECT_EQ(a.Position(), (Engine::Vector3{1, 2}));
  // The order matters: b goes back before a, so b is handed out first below. The second return of
  // a is refused, or it would be in the pool twice.
  pools.Recycle(b);
  pools.Recycle(a);
  pools.Recycle(a);
  EXPECT_TRUE(log.Has("in its pool already"));
  EXPECT_FALSE(a.IsActive());
  EXPECT_EQ(&pools.Spawn(bullet), &b) << "the first to come back is the next to go";

  // A destroyed object isn't handed out again, whether it was in the pool or in use.
  a.Destroy();
  // a is destroyed but was still waiting in the pool, so Spawn has to pass over it.
  EXPECT_NE(&pools.Spawn(bullet), &a);
  b.Destroy();
  loop.Step();
  pools.WarmPool(bullet, 2);
  EXPECT_EQ(root.Children().size(), 1u);

  Engine::Ref<SceneObject> out = pools.Spawn(bullet), stranger = SceneObject::Create("Stranger");
  // Removing the pool leaves objects in use alone; returning one afterwards must not fail.
  pools.RemovePool(bullet);
  loop.Step();
  EXPECT_TRUE(out);
  pools.Recycle(*out);
  pools.Recycle(*stranger);
  EXPECT_TRUE(log.Has("No pool contains the object: Stranger"));
}

TEST_F(RuntimeTest, ThePoolReusesRecords) {
  struct Record {
    int number = 0;
  };
  auto& pools = ObjectPoolManager::Instance();
  Record stranger;
  // A record on the stack belongs to no pool and must not be taken in.
  pools.Recycle(stranger);
  EXPECT_TRUE(log.Has("No pool contains the object: "));
  auto& record = pools.Spawn<Record>();
  record.number = 5;
  pools.Recycle(record);
  EXPECT_EQ(&pools.Spawn<Record>(), &record);
  // Records come back as they were left; whoever spawns one has to reset it.
  EXPECT_EQ(record.number, 5);
  auto& second = pools.Spawn<Record>();
  EXPECT_EQ(pools.GetPool<Record>().UsedCount(), 2);
  pools.Recycle(second);
  pools.RemovePool<Record>();
  EXPECT_EQ(record.number, 5) << "who has one may keep it";
  EXPECT_EQ(pools.Spawn<Record>([] { return std::make_unique<Record>(Record{6}); }).number, 6) << "a new pool";
  // The record stems from the removed pool, and the new pool of the same type must refuse it.
  pools.Recycle(record);
  EXPECT_TRUE(log.Has("does not contain the item"));
}

TEST_F(RuntimeTest, TheHostDefaultsOfferNothing) {
  auto& global = BrookGlobal::Interface();
  EXPECT_TRUE(global.GetUtility<IWeChatUtility>()->IsReleaseVersion());
  EXPECT_FALSE(loop.RunUntilDone(global.GetUtility<IByteUtility>()->SupportSideBar()));
  // The frame count pins how soon the answer comes; a longer wait would leave it higher.
  EXPECT_EQ(loop.clock.frameCount, 1);
}

struct Pager : Engine::Component, IUtility {};

TEST_F(RuntimeTest, AUtilityOfTheSceneEndsWithItsObject) {
  auto& global = BrookGlobal::Interface();
  global.RegisterMonoUtility<Pager>();
  // The utility lives on a scene object, so destroying that object withdraws it from lookup by its
  // own type and by interface, and a new one can be registered.
  global.GetUtility<Pager>()->Object().Destroy();
  loop.Step();
  EXPECT_FALSE(global.GetUtility<Pager>());
  EXPECT_EQ(global.GetInstancesByType<IUtility>().size(), 2u);
  global.RegisterMonoUtility<Pager>();  // the loop ends it
  EXPECT_TRUE(global.GetUtility<Pager>());
}

TEST_F(RuntimeTest, NoticesOfTheApplicationBecomeEvents) {
  // Connects the loop's signals to the global event system, so raising them below reaches the
  // listeners without a step.
  LifeCycleEventTrigger::AutoInit();
  std::string heard;
  auto& events = TypeEventSystem::Global();
  events.Register<OnFocusEvent>([&](const OnFocusEvent& e) { heard += e.HasFocus ? "focus " : "no focus "; });
  events.Register<OnPauseEvent>([&](const OnPauseEvent& e) { heard += e.IsPaused ? "pause " : "resume "; });
  events.Register<OnQuitEvent>([&] { heard += "quit"; });
  loop.focusChanged(false);
  loop.pauseChanged(true);
  loop.quitting();
  EXPECT_EQ(heard, "no focus pause quit");
}

TEST_F(RuntimeTest, APressedButtonShrinks) {
  // With game time standing still, the animation can finish only if it runs on unscaled time.
  loop.clock.timeScale = 0;
  auto& button = SceneObject::Create("Button");
  ButtonScale& scale = button.Add<ButtonScale>();
  loop.Step();
  EXPECT_TRUE(log.Has("ButtonScale需要一个子对象"));
  // Without a child there is nothing to scale; after the logged message a press must do nothing.
  scale.OnPointerDown({});

  auto& other = SceneObject::Create("Other");
  auto& content = SceneObject::Create("Content", &other);
  content.SetLocalScale({2, 2, 1});
  ButtonScale& working = other.Add<ButtonScale>();
  loop.Step();
  working.OnPointerDown({});
  for (int i = 0; i < 5; ++i) loop.Step();
  // The pressed size is relative to the child's own scale: 2 × 0.9 = 1.8.
  EXPECT_FLOAT_EQ(content.LocalScale().x, 1.8f);
  working.OnPointerUp({});
  for (int i = 0; i < 5; ++i) loop.Step();
  EXPECT_FLOAT_EQ(content.LocalScale().x, 2);
}

}  // namespace
