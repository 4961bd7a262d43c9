/*
 * Checks what runs over several frames: coroutine tasks, the phases and clocks of the loop, worker
 * jobs, timers, tweens and easing. A test creates a Loop first, starts its work and then calls
 * Step with fixed lengths of time, so the results do not hang on the speed of the machine; the
 * tests of slow drawing and of the worker thread use real time. Many collect words in a string or
 * count calls to show what ran, and in which order. Several destroy an owner midway to see that
 * its work ends with it.
 */
#include <gtest/gtest.h>

#include <thread>

#include "engine/core/ComponentType.h"
#include "engine/core/Input.h"
#include "engine/core/Loop.h"
#include "engine/core/RectTransform.h"
#include "engine/core/Timer.h"
#include "engine/core/Tween.h"

namespace Engine {
namespace {

// Needs one step to finish, which makes it the simplest task to wait for.
Task<int> Twice(int value) {
  co_await NextFrame();
  co_return value * 2;
}

TEST(Task, RunsToItsFirstWaitAndGoesOnInTheNextFrame) {
  Loop loop;
  std::string order;
  auto body = [&]() -> Task<int> {
    order += 'a';
    int value = co_await Twice(21);
    order += 'b';
    co_return value;
  };
  Task<int> task = Start(body);
  EXPECT_EQ(order, "a");
  EXPECT_FALSE(task.IsDone());
  loop.Step();
  // One step finishes the inner task and the outer one that awaits it; the outer does not lose a
  // frame of its own.
  EXPECT_EQ(order, "ab");
  EXPECT_EQ(task.Result(), 42);
}

TEST(Task, AnErrorReachesWhoAwaitsItOrTheLog) {
  Loop loop;
  Log::Capture log;
  auto fail = []() -> Task<> {
    co_await NextFrame();
    throw InvalidOperationError("broken");
  };
  bool caught = false;
  Start([&]() -> Task<> {
    try {
      co_await fail();
    } catch (const InvalidOperationError&) {
      caught = true;
    }
  }).Forget();
  loop.Step();
  EXPECT_TRUE(caught);
  auto ended = Twice(1);
  // Asking an ended task for its result throws within the handler, but a cancelled task is no
  // error and the log stays empty.
  ended.OnDone([](const auto& task) { task.Result(); });
  ended.End();
  EXPECT_TRUE(log.entries.empty());
  // Nobody awaits this one, so its exception goes to the log.
  fail().Forget();
  loop.Step();
  EXPECT_TRUE(log.Has("broken"));
}

struct Screen : Component {
  std::string* log = nullptr;
  Task<int> Open() {
    // Lives in the frame of the coroutine, so its destructor shows when that frame is freed. It
    // holds its own copy of the pointer and needs no Screen at that moment.
    struct Closing {
      std::string* log;
      ~Closing() { *log += "freed "; }
    } closing{log};
    co_await Delay(10);
    *log += "ran on a dead screen ";
    co_return 1;
  }
};

TEST(Task, EndsWithItsObject) {
  Loop loop;
  std::string order;
  SceneObject& object = SceneObject::Create("Screen");
  Screen& screen = object.Add<Screen>();
  screen.log = &order;
  Start([&]() -> Task<> {
    // Shows whether the screen still exists when the cancellation arrives.
    Ref<Screen> ref = screen;
    try {
      co_await screen.Open();
    } catch (const TaskCancelled&) {
      order += ref ? "alive " : "told ";
    }
  }).Forget();
  object.Destroy();
  EXPECT_EQ(order, "");
  loop.Step();
  // The coroutine's locals are freed first, then the waiting task is told by TaskCancelled, and by
  // then the reference is empty.
  EXPECT_EQ(order, "freed told ");
  for (int i = 0; i < 400; ++i) loop.Step();
  EXPECT_EQ(order, "freed told ");
}

TEST(Task, ARoutineEndsItselfOrWithItsObjectHidden) {
  Loop loop;
  SceneObject& object = SceneObject::Create("Object");
  Screen& screen = object.Add<Screen>();
  int steps = 0;
  auto count = [&]() -> Task<> {
    while (true) {
      ++steps;
      co_await NextFrame();
    }
  };
  screen.StartRoutine(count).Forget();
  EXPECT_EQ(steps, 1);
  loop.Step();
  EXPECT_EQ(steps, 2);
  object.SetActive(false);
  loop.Step();
  EXPECT_EQ(steps, 2);

  object.SetActive(true);
  // Declared outside so that the routine can end itself through it. The routine must wait a frame
  // first, as own is assigned only after StartRoutine returns.
  Task<> own;
  own = screen.StartRoutine([&]() -> Task<> {
    co_await NextFrame();
    own.End();
    ++steps;  // up to its next wait
    co_await NextFrame();
    steps = 100;
  });
  for (int i = 0; i < 4; ++i) loop.Step();
  // One more than before: the routine runs on to its next wait after End() and no further, and the
  // counting routine did not come back with the object.
  EXPECT_EQ(steps, 3);
  EXPECT_TRUE(own.Failed());
}

TEST(Task, AConditionIsNotAskedOnceNobodyWaits) {
  Loop loop;
  SceneObject& object = SceneObject::Create("Object");
  int asked = 0;
  Start(&object, [&]() -> Task<> { co_await Until([&] { return ++asked > 100; }); }).Forget();
  object.Destroy();
  loop.Step();
  int before = asked;
  loop.Step();
  EXPECT_EQ(asked, before) << "it may look at what went with the object";
}

TEST(Loop, KeepsItsOrderWithinAFrame) {
  Loop loop;
  std::string order;
  auto note = [&](const char* what) { return [&order, what] { order += what; }; };
  loop.arrivals.Add(note("arrivals "));
  loop.fixedStep.Add(note("fixed "));
  loop.contacts.Add(note("contacts "));
  loop.updates.Add(note("update "));
  loop.lateUpdates.Add(note("late "));
  loop.layout.Add(note("layout "));
  loop.drawing.Add(note("draw "));
  loop.destructions.Add(note("destroy"));
  NextFrame().OnDone([&](auto&) { order += "next "; });
  EndOfFrame().OnDone([&](auto&) { order += "end "; });
  StartTimer(0, note("timer "));
  TweenProgress(nullptr, 0, [&](float) {}).OnDone(note("tween "));
  // False at the first question and true at the second.
  Until([&, asked = 0]() mutable { return asked++ > 0; }).OnDone([&](auto&) { order += "wait "; });
  loop.Step(0.02f);
  // The order comes from the phases of the loop, not from the order of adding: next was registered
  // after fixed and still runs before it.
  EXPECT_EQ(order, "arrivals next fixed contacts update timer tween wait late layout draw end destroy");
}

TEST(Loop, ClocksAreKeptApart) {
  Loop loop;
  int fixed = 0;
  loop.fixedStep.Add([&] { ++fixed; });
  loop.clock.timeScale = 0;
  bool game = false, real = false;
  Delay(0.1).OnDone([&](auto&) { game = true; });
  RealDelay(0.1).OnDone([&](auto&) { real = true; });
  for (int i = 0; i < 10; ++i) loop.Step(0.02f);
  // Ten steps of 0.02 s make 0.2 s of real time, enough for the real delay, while the stopped game
  // clock gives no fixed step.
  EXPECT_EQ(fixed, 0);
  EXPECT_TRUE(real);
  EXPECT_FALSE(game);
  EXPECT_NEAR(loop.clock.realtimeSinceStartup(), 0.2, 1e-5);
  loop.clock.timeScale = 3;
  for (int i = 0; i < 10; ++i) loop.Step(0.02f);
  // 10 * 0.02 * 3 = 0.6 s of game time, in fixed steps of 0.02 s.
  EXPECT_EQ(fixed, 30);
  EXPECT_TRUE(game);
}

TEST(Loop, AFasterGameHasMoreFramesAndTheSameRealTime) {
  struct Counter : Component {
    int updates = 0;
    void OnUpdate() override { ++updates; }
  };
  Loop loop;
  auto& inWorld = SceneObject::Create("World").Add<Counter>();
  auto& onCanvas = SceneObject::Create("Canvas").Add<Counter>();
  onCanvas.Object().Add<RectTransform>();
  int shown = 0, pressed = 0;
  loop.drawing.Add([&] { ++shown; });
  loop.updates.Add([&] { pressed += Input::Current().WentDown(); });
  loop.clock.gameSpeed = 1.5f;
  Input::Current().Press();
  for (int i = 0; i < 10; ++i) loop.Step(0.1f);
  // At speed 1.5 ten steps hold 15 rounds for objects of the world. Those with a RectTransform,
  // drawing and presses keep to one per step, so a single press is not seen twice.
  EXPECT_EQ(inWorld.updates, 15);
  EXPECT_EQ(onCanvas.updates, 10);
  EXPECT_EQ(shown, 10);
  EXPECT_EQ(pressed, 1);
  // More speed means more rounds, not longer ones, so the step of the simulation stays the same.
  EXPECT_FLOAT_EQ(loop.clock.deltaTime, 0.1f);
  EXPECT_NEAR(loop.clock.time, 1.5, 1e-5);
  EXPECT_NEAR(loop.clock.unscaledTime, 1, 1e-5);
  loop.clock.gameSpeed = 3;
  loop.clock.timeScale = 0;
  loop.Step(0.1f);
  EXPECT_EQ(inWorld.updates, 16) << "a pause is not faster";
}

TEST(Loop, SlowDrawingLeavesTheLengthOfAFrame) {
  Loop loop;
  loop.targetFrameRate = 100;
  int simulated = 0, shown = 0;
  loop.updates.Add([&] {
    ++simulated;
    EXPECT_FLOAT_EQ(loop.clock.deltaTime, 0.01f);
  });
  loop.drawing.Add([&] {
    // Takes three times the length of a frame, so the loop must simulate several frames for each
    // drawing.
    std::this_thread::sleep_for(std::chrono::milliseconds(30));
    if (++shown == 5) loop.Quit();
  });
  loop.Run();
  // Five drawings have four pauses of 30 ms between them, 120 ms or about 12 frames of 10 ms.
  EXPECT_GE(simulated, 11);
}

TEST(Loop, WorkComesBackFromTheWorkerThread) {
  Loop loop;
  int result = 0;
  auto task = loop.OnWorker([&] { result = 7; });
  while (!task.IsDone()) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    // The end of the job reaches the task within a step, so waiting without stepping would not
    // finish.
    loop.Step();
  }
  EXPECT_EQ(result, 7);
  // An exception on the worker passes through the awaiting task to the caller of RunUntilDone.
  EXPECT_THROW(loop.RunUntilDone(Start([&]() -> Task<> {
                                   auto work = loop.OnWorker([] { throw ArgumentError("no"); });
                                   co_await work;
                                 }),
                                 1e9),
               ArgumentError);
}

TEST(Timer, LoopsPausesAndEndsWithItsOwner) {
  Loop loop;
  SceneObject& owner = SceneObject::Create("Owner");
  int rounds = 0;
  Timer timer = StartTimer(0.1, [&] { ++rounds; }, {.loop = true, .owner = &owner});
  for (int i = 0; i < 25; ++i) loop.Step(0.02f);
  EXPECT_EQ(rounds, 5);
  timer.Pause();
  for (int i = 0; i < 25; ++i) loop.Step(0.02f);
  EXPECT_EQ(rounds, 5);
  EXPECT_TRUE(timer.IsPaused());
  timer.Resume();
  loop.Step(0.05f);
  EXPECT_NEAR(timer.GetTimeRemaining(), 0.05f, 1e-4);
  EXPECT_NEAR(timer.GetRatioComplete(), 0.5f, 1e-3);
  EXPECT_NEAR(timer.GetFireTime(), loop.clock.time + 0.05, 1e-4);
  loop.Step(0.07f);
  // 0.05 + 0.07 = 0.12 s, so the round fires 0.02 s late and the next has 0.08 s left.
  EXPECT_EQ(rounds, 6);
  EXPECT_NEAR(timer.GetTimeRemaining(), 0.08f, 1e-4) << "a late round shortens the next one: countdowns skip no second";
  owner.Destroy();
  for (int i = 0; i < 25; ++i) loop.Step(0.02f);
  EXPECT_EQ(rounds, 6);
  // The way it ended can be told apart: an owner that was destroyed does not count as a
  // cancellation.
  EXPECT_TRUE(timer.IsDone() && timer.IsOwnerDestroyed() && !timer.IsCancelled());
}

TEST(Tween, SequenceKeepsItsSteps) {
  Loop loop;
  SceneObject& object = SceneObject::Create("Object");
  std::string order;
  Sequence sequence(&object);
  // The scale runs beside the first move. The move ends at 0.2 s and the pause at 0.3 s, when the
  // callback, the move of no length and OnDone follow in one step.
  sequence.Append(TweenLocalPosition(object, {10, 0, 0}, 0.2f).SetEase(Ease::Linear))
      .Join(TweenScale(object, {2, 2, 2}, 0.1f))
      .AppendInterval(0.1f)
      .AppendCallback([&] { order += "call "; })
      .Append(TweenLocalPosition(object, {10, 5, 0}, 0))
      .OnDone([&] { order += "done"; });
  for (int i = 0; i < 5; ++i) loop.Step(0.02f);
  EXPECT_NEAR(object.LocalPosition().x, 5, 1e-3f);
  EXPECT_NEAR(object.LocalScale().x, 2, 1e-3f);
  // 14 steps make 0.28 s, still inside the pause.
  for (int i = 0; i < 9; ++i) loop.Step(0.02f);
  EXPECT_EQ(order, "");
  for (int i = 0; i < 2; ++i) loop.Step(0.02f);
  EXPECT_EQ(order, "call done");
  EXPECT_EQ(object.LocalPosition(), (Vector3{10, 5, 0}));

  Tween swing = TweenScale(object, {4, 4, 4}, 0.1f).Swing().SetEase(Ease::Linear);
  for (int i = 0; i < 10; ++i) loop.Step(0.02f);
  // After 0.2 s the swing has gone from 2 to 4 and back.
  EXPECT_NEAR(object.LocalScale().x, 2, 1e-3f);
  StopTweens(&object);
  EXPECT_FALSE(swing.IsPlaying());
}

TEST(Tween, EndsWithItsTargetWithinASequenceToo) {
  Loop loop;
  SceneObject &stays = SceneObject::Create("Stays"), &goes = SceneObject::Create("Goes");
  Tween whole = Sequence(&stays)
                    .Append(TweenLocalPosition(goes, {10, 0, 0}, 0.2f))
                    .Append(TweenLocalPosition(stays, {10, 0, 0}, 0.2f));
  loop.Step(0.1f);
  goes.Destroy();
  for (int i = 0; i < 5; ++i) loop.Step(0.1f);
  // The step whose target has gone does not hold up the sequence; the next one still moves its own
  // target to the end.
  EXPECT_EQ(stays.LocalPosition().x, 10);
  EXPECT_FALSE(whole.IsPlaying());

  Tween alone = TweenLocalPosition(stays, {}, 1);
  stays.Destroy();
  loop.Step();
  // The handle outlives its target, and stopping it must still be possible.
  alone.Stop(true);
}

TEST(Tween, EndsAlsoIfAHandlerFails) {
  Loop loop;
  Log::Capture log;
  Tween tween = TweenProgress(nullptr, 0, [](float) {}).OnDone([] { throw InvalidOperationError("broken"); });
  loop.Step();
  EXPECT_TRUE(log.Has("broken"));
  // The error is logged and the tween is over all the same; otherwise the handler would fail again
  // in the next frame.
  EXPECT_FALSE(tween.IsPlaying());
}

TEST(Ease, StartsAtZeroAndEndsAtOne) {
  for (Ease ease : EnumValues<Ease>()) {
    EXPECT_NEAR(Evaluate(ease, 0), 0, 1e-4f) << EnumName(ease);
    EXPECT_NEAR(Evaluate(ease, 1), 1, 1e-4f) << EnumName(ease);
  }
  // This curve goes beyond its goal before it settles, so values between the ends are not bound to
  // 0 and 1.
  EXPECT_GT(Evaluate(Ease::OutBack, 0.6f), 1);
}

}  // namespace
}  // namespace Engine
