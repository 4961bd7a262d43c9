/*
 * Exercises the event classes from both ends: handlers write to captured locals, events are sent,
 * and the locals are compared right after, so delivery has to happen inside the sending call. The
 * tests go from sending by type, name and enum value to the handles that end a registration,
 * events combined from others, and values that announce their changes. Where a destroyed scene
 * object ends a registration, the loop steps once before the result is checked.
 */
#include <gtest/gtest.h>

#include "framework/base/architecture/BindableProperty.h"
#include "framework/base/architecture/EnumEventSystem.h"
#include "framework/base/architecture/EventContainer.h"
#include "framework/base/architecture/OrEvent.h"
#include "framework/base/architecture/StringEventSystem.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/base/architecture/UnregisterTrigger.h"

namespace Brook::Runtime {
namespace {

struct Base {
  virtual ~Base() = default;
};
struct Derived : Base {
  int number = 0;
};

TEST(TypeEvents, ReachExactlyTheirType) {
  struct Counted {
    Counted() { ++Made(); }
    static int& Made() {
      static int made = 0;
      return made;
    }
  };
  // The count is a function-local static and outlasts the test, so a repeated run in one process
  // has to start from zero.
  Counted::Made() = 0;
  TypeEventSystem events;
  std::string heard;
  events.Register<Base>([&] { heard += "base "; });
  auto handle = events.Register<Derived>([&](const Derived& e) { heard += std::to_string(e.number) + " "; });
  Derived event;
  event.number = 3;
  // The static type picks the listeners: sent as Derived the event adds "3 ", sent as Base the
  // same object adds "base ".
  events.Send(event);
  events.Send<Base>(event);
  handle.Unregister();
  handle.Unregister();
  events.Send(event);
  EXPECT_EQ(heard, "3 base ");

  // Without an argument Send makes the event itself, but only for a listener: nothing is built
  // before the first registration or after the sole listener has left.
  events.Send<Counted>();
  events.Register<Counted>([] {}).Unregister();
  events.Send<Counted>();
  EXPECT_EQ(Counted::Made(), 0);
  events.Register<Counted>([] {});
  events.Send<Counted>();
  EXPECT_EQ(Counted::Made(), 1);
}

TEST(StringEvents, CarryOneTypeUnderAName) {
  Engine::Log::Capture log;
  StringEventSystem events;
  int read = 0;
  std::shared_ptr<const Derived> kept;
  events.Register<Derived>("reply", [&](const Derived& e) { read = e.number; });
  events.Register<Derived>("reply", [&](std::shared_ptr<const Derived> e) { kept = std::move(e); });

  // As the transport sends it: through a common base class, and as part of a larger object.
  auto whole = std::make_shared<std::pair<int, Derived>>();
  whole->second.number = 7;
  // The aliasing constructor points at the Derived inside the pair but shares ownership of the
  // whole pair, so kept stays readable after whole.reset().
  events.Send("reply", std::shared_ptr<const Base>(whole, &whole->second));
  whole.reset();
  EXPECT_EQ(read, 7);
  ASSERT_TRUE(kept);
  EXPECT_EQ(kept->number, 7);
  events.Register<Base>("any reply", [&](const Base& e) { read += dynamic_cast<const Derived&>(e).number; });
  events.Send("any reply", std::shared_ptr<const Base>(kept));
  EXPECT_EQ(read, 14);

  // "reply" already carries Derived, so a handler without an argument is turned away: the handle
  // tests false and read can't become -1.
  auto refused = events.Register("reply", [&] { read = -1; });
  EXPECT_FALSE(refused);
  EXPECT_TRUE(log.Has("'reply'"));
  events.Send("reply");
  events.Send("reply", std::make_shared<Base>());
  events.Send("nobody");
  EXPECT_EQ(read, 14);
}

TEST(Handles, EndWithWhatTheyAreTiedTo) {
  Engine::Loop loop;
  auto& object = Engine::SceneObject::Create("Screen");
  int calls = 0;
  EasyEvent<int> event;
  {
    UnregisterList list;
    event.Register([&](int by) { calls += by; }).AddToUnregisterList(list);
    event.Trigger(1);
  }
  event.Trigger(1);
  EXPECT_EQ(calls, 1);

  event.Register([&] { calls += 10; }).UnregisterWhenDisabled(object);
  event.Register([&] { calls += 100; }).UnregisterWhenGameObjectDestroyed(object);
  event.Trigger(1);
  // The first trigger made 1 + 10 + 100 = 111. Disabling ends the handler worth 10 for good, so
  // after reactivation only 100 is added.
  object.SetActive(false);
  object.SetActive(true);
  event.Trigger(1);
  EXPECT_EQ(calls, 211);
  object.Destroy();
  loop.Step();
  event.Trigger(1);
  EXPECT_EQ(calls, 211);

  // Also for an object that is never shown.
  auto& hidden = Engine::SceneObject::Create("Hidden");
  hidden.SetActive(false);
  event.Register([&] { ++calls; }).UnregisterWhenGameObjectDestroyed(hidden);
  hidden.Destroy();
  loop.Step();
  event.Trigger(1);
  EXPECT_EQ(calls, 211);

  auto& other = Engine::SceneObject::Create("Other");
  auto freed = event.Register([&] { ++calls; }).UnregisterWhenGameObjectDestroyed(other);
  // Once its handle is taken off the trigger, the handler outlives the object and counts one more.
  other.Get<UnregisterOnDestroyTrigger>()->RemoveUnregister(freed);
  other.Destroy();
  loop.Step();
  event.Trigger(1);
  EXPECT_EQ(calls, 212);
}

TEST(CombinedEvents, HearTheirSources) {
  EasyEvent<int> a;
  EasyEvent<> b;
  int calls = 0;
  {
    OrEvent any(a, b);
    any.Register([&] { ++calls; });
    a.Trigger(5);
    b.Trigger();
  }
  b.Trigger();
  EXPECT_EQ(calls, 2);
  OrEvent any(a, b);
  any.Register([&] { ++calls; });
  // Unregistering this empty handler also silences the counting one, because it detaches the
  // combined event from a and b.
  any.Register([] {}).Unregister();
  b.Trigger();
  EXPECT_EQ(calls, 2) << "whoever leaves takes it off its sources";

  enum class Sound { Hit = 3 };
  EnumEventSystem sounds;
  // The handler gets the enum value as an int and the arguments as std::any: 3 + 4 = 7.
  sounds.Register(Sound::Hit, [&](int key, const auto& args) { calls = key + std::any_cast<int>(args[0]); });
  sounds.Send(Sound::Hit, {4});
  sounds.Unregister(Sound::Hit);
  sounds.Send(Sound::Hit, {5});
  EXPECT_EQ(calls, 7);

  struct Struck : EasyEvent<int> {};
  EventContainer events;
  EXPECT_EQ(events.GetEvent<Struck>(), nullptr);
  events.GetOrAddEvent<Struck>().Register([&](int by) { calls += by; });
  events.GetOrAddEvent<Struck>().Trigger(2);
  EXPECT_EQ(calls, 9);
  EXPECT_THROW(events.AddEvent<Struck>(), Engine::ArgumentError);
}

TEST(Property, TellsOnlyRealChanges) {
  BindableProperty<Engine::Vector3> place;
  int changes = 0;
  float last = -1;
  // The handler is called once on registration, hence one change and x = 0 before anything is set.
  place.RegisterWithInitValue([&](const Engine::Vector3& now) {
    ++changes;
    last = now.x;
  });
  EXPECT_EQ(last, 0);
  // Vectors are compared with a tolerance: 0.000001 passes as no change, 0.00002 doesn't.
  place.SetValue({0.000001f, 0, 0});
  EXPECT_EQ(changes, 1);
  place.SetValue({0.00002f, 0, 0});
  EXPECT_EQ(changes, 2);
  place.SetValueWithoutEvent({5, 0, 0});
  place.SetValue({5, 0, 0});
  EXPECT_EQ(changes, 2);

  BindableProperty<std::string> name("a");
  name.Register([&] { ++changes; });
  name.SetValue("a");
  name.SetValue("b");
  EXPECT_EQ(changes, 3);

  BindableProperty<std::shared_ptr<int>> number(std::make_shared<int>(7));
  // This comparer answers false for a null former value, yet the second nullptr mustn't count, so
  // the property has to settle null itself.
  number.WithComparer([](const auto& now, const auto& former) { return former && *now == *former; });
  number.Register([&] { ++changes; });
  number.SetValue(std::make_shared<int>(7));
  number.SetValue(nullptr);
  number.SetValue(nullptr);
  EXPECT_EQ(changes, 4);
}

}  // namespace
}  // namespace Brook::Runtime
