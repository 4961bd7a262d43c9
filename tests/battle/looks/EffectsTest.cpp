/*
 * Checks what a battle shows and plays around its roles: hit effects, damage numbers, sounds,
 * camera shakes, frame animations and the templates they are made from. Requests go in through the
 * effects object or as global events, and Run then steps the loop so that their course can be
 * measured in frames, 30 to a second. Much of it concerns limits and endings: how many may appear
 * at once, what a pause holds, and what is left after the battle has ended. Tests which need the
 * running battle call Enter first.
 */
#include "LooksTest.h"
#include "battle/core/LongFormat.h"
#include "config/battle/Skills.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Game::Runtime::System::Battle {

using Brook::Runtime::TypeEventSystem;
using Engine::Vector2;

TEST_F(LooksTest, HitsAreSeenUpToALimitAndAllGoWithTheBattle) {
  Enter();
  auto& enemy = Spawn("BattleWalker", {1, 2});
  // Plays at the role's hit point and follows that role, or at the origin if there is none. The
  // result is the length of the effect in seconds, 0 if it was not shown.
  auto hit = [&](BattleRole* on = nullptr, bool singleton = false) {
    return battle.Effects->PlayHitEff("BattleFX_shouji1", on ? on->GetHitPos() : Vector2(), true, on, singleton);
  };
  EXPECT_NEAR(hit(&enemy, true), 0.28f, 0.01f);
  EXPECT_EQ(hit(nullptr, true), 0) << "one of its name at a time";
  Engine::SceneObject& effect = *battle.Parents.High->Children().front();
  enemy.SetPos({3, 2});
  Run(1);
  EXPECT_NEAR(effect.Position().x, 3, 0.01f) << "it moves along";
  // A recycled role's object is used again, so an effect that went on following it would jump to
  // the next one who is born there. SetPos to -3 plays that part.
  enemy.Recycle();
  enemy.SetPos({-3, 2});
  Run(1);
  EXPECT_NEAR(effect.Position().x, 3, 0.01f) << "but not with who is born next";
  // The effect lasts 0.28 s, between 8 and 9 frames, so it is over by now and its name is free for
  // another single one.
  Run(10);
  EXPECT_EQ(effects.HitEffects.Playing(), 0);
  EXPECT_GT(hit(nullptr, true), 0);

  // Starts from what is already playing, since the effect just shown takes one of the places.
  for (size_t i = effects.HitEffects.Playing(); i < HitEffectCtrl::Limit; ++i) EXPECT_GT(hit(), 0);
  EXPECT_EQ(hit(), 0);
  // The limit is reached, but an effect that belongs to a role is let through. The unknown name
  // below gives 0 for another reason: there is nothing to show.
  EXPECT_GT(hit(&Spawn("BattleWalker", {1, 2})), 0) << "what happens to somebody is always seen";
  EXPECT_EQ(battle.Effects->PlayHitEff("Nobody", {}, true), 0);

  Load("BattleFX_M_zuandi");
  // PlayEft is not held back by the limit on hit effects, which are still at their maximum here.
  // The dust is there after 14 frames and gone after 16, so it lasts about half a second.
  battle.Effects->PlayEft("BattleFX_M_zuandi", "M_zuandi", {1, 2});
  Engine::SceneObject& dust = *battle.Parents.High->Children().back();
  EXPECT_EQ(dust.Position().XY(), Vector2(1, 2));
  Run(14);
  EXPECT_TRUE(dust.IsActive()) << "however many others there were";
  Run(2);
  EXPECT_FALSE(dust.IsActive());
  // Leaving must take away what is still playing too, or objects of this battle would remain in
  // the scene.
  effects.OnLeave(battle);
  EXPECT_EQ(effects.HitEffects.Playing(), 0);
  EXPECT_TRUE(battle.Parents.High->Children().empty());
}

TEST_F(LooksTest, NumbersAppearAHundredAFrame) {
  Enter();
  auto send = [](PopupTextType type, int64_t damage) {
    TypeEventSystem::Global().Send(ScoreEffectEvent{type, {1, 2}, damage});
  };
  // The number is only queued by the event and appears in the next frame. 12345 is shortened to
  // 12.3K behind the word for a critical hit.
  send(PopupTextType::Critic, 12345);
  Run(1);
  ASSERT_EQ(effects.Texts.Active(), 1);
  auto* pop = battle.Parents.Scene->Find("FontCrit")->GetBelow<TextPopEffectComp>();
  EXPECT_EQ(pop->Text->text, "暴击12.3K");
  EXPECT_EQ(pop->Root().layer, BattleCfg::s_FontLayer);

  for (int i = 0; i < 250; ++i) send(PopupTextType::Common, i);
  // The critical number is still up. Of the 250 new ones the first two frames show 100 each and
  // the third the last 50: 1 + 100, then 201, then 251.
  for (size_t active : {101, 201, 251}) {
    Run(1);
    EXPECT_EQ(effects.Texts.Active(), active);
  }

  // Numbers live by the battle's clock: 60 frames of pause remove none, while 30 frames after it
  // are enough for all.
  battle.Clock.Pause("test");
  size_t before = effects.Texts.Active();
  Run(60);
  EXPECT_EQ(effects.Texts.Active(), before);
  battle.Clock.Resume("test");
  Run(30);
  EXPECT_EQ(effects.Texts.Active(), 0);

  send(PopupTextType::Dodge, 0);
  Run(1);
  effects.OnLeave(battle);
  EXPECT_EQ(effects.Texts.Active(), 0);
  // Entering again must listen for the events exactly once. With no listener there would be 0
  // numbers here, with a doubled one 2.
  effects.OnEnter(battle);
  effects.OnStart(battle);
  send(PopupTextType::Dodge, 0);
  Run(1);
  EXPECT_EQ(effects.Texts.Active(), 1) << "in the next battle";
}

TEST_F(LooksTest, NumbersOfOnePlaceStandApartAndOnTheScreen) {
  Enter();
  // Five equal numbers are asked for at one point close to the right side, so they must both
  // spread out and be pushed inwards.
  for (int i = 0; i < 5; ++i) TypeEventSystem::Global().Send(ScoreEffectEvent{PopupTextType::Common, {5.9f, 2}, 158});
  Run(8);
  std::vector<Engine::Vector2> places;
  for (auto* pop : battle.Parents.Scene->Find("FontCommon")->GetAllBelow<TextPopEffectComp>())
    places.push_back(pop->Object().Position().XY());
  ASSERT_EQ(places.size(), 5);
  // Half the width of the scene, less 0.4 for the half of the number that reaches beyond its
  // centre.
  for (auto place : places) EXPECT_LT(place.x, BattleCfg::s_SceneRealWidth / 2 - 0.4f) << "half a number from the side";
  for (auto a : places)
    for (auto b : places)
      if (a != b)
        EXPECT_TRUE(std::abs(a.x - b.x) > 0.6f || std::abs(a.y - b.y) > 0.25f) << "158158 would be one number";

  // Asked for at 10.5, above the allowed height, so it has to be moved down.
  TypeEventSystem::Global().Send(ScoreEffectEvent{PopupTextType::WallHit, {0, 10.5f}, 158});
  Run(8);
  auto* top = battle.Parents.Scene->Find("FontHeroHit")->GetBelow<TextPopEffectComp>();
  EXPECT_LT(top->Object().Position().y, 9.8f) << "not behind the display of the wave";
}

TEST(Numbers, AreShort) {
  // A unit begins only above its round value: 1000 stays as it is and 1001 becomes 1K, just as
  // 1'000'000 is still 1000K. One decimal is kept and rounded, so 1250 gives 1.3K, and a zero
  // decimal is dropped, so 1950 gives 2K.
  for (auto [number, text] : std::initializer_list<std::pair<int64_t, const char*>>{{0, "0"},
                                                                                    {1000, "1000"},
                                                                                    {1001, "1K"},
                                                                                    {1250, "1.3K"},
                                                                                    {1950, "2K"},
                                                                                    {1'000'000, "1000K"},
                                                                                    {1'000'001, "1M"},
                                                                                    {2'350'000'000, "2.4B"},
                                                                                    {-12, "-12"}})
    EXPECT_EQ(LongFormat(number), text);
}

TEST_F(LooksTest, ASoundStartsOnceInAWindowOfTheBattle) {
  Enter();
  auto& audio = Kestrel::Core::Audio::AudioManager::Instance();
  effects.Sounds.Keep("MudHit", Engine::Assets::Current().LoadNow<Engine::AudioClip>("MudHit"));
  // Tells how many sounds were added to the pool since the last call. After StopAllSFX the pool is
  // smaller than last and the difference wraps around, so the first call after it serves only to
  // set last anew and its result is ignored.
  auto started = [&, last = size_t{0}]() mutable {
    size_t now = audio.SFXPool().size(), more = now - last;
    last = now;
    return more;
  };
  for (int i = 0; i < 10; ++i) effects.PlaySFX("MudHit");
  EXPECT_EQ(started(), 1);
  audio.StopAllSFX();
  started();
  // A third of a second later the window is over and the same sound may start again.
  Run(10);
  effects.PlaySFX("MudHit");
  EXPECT_EQ(started(), 1);

  // The sound repeats for as long as the returned handle is kept; setting it to null ends it.
  auto loop = effects.RepeatSFX("MudHit");
  EXPECT_EQ(started(), 1);
  loop = nullptr;
  audio.StopAllSFX();
  Run(1);
  loop = effects.RepeatSFX("BoneHit");  // not loaded yet
  // The handle is given up before the clip has arrived, so the late arrival must not start a loop
  // that nobody could stop.
  loop = nullptr;
  Run(5);
  started();
  EXPECT_EQ(audio.SFXPool().size(), 0) << "nobody wants it any more";

  Run(10);
  effects.PlaySFX("MudHit");
  battle.Clock.Pause("test");
  effects.PlaySFX("BoneHit");  // as choices do
  // The battle ends while one sound is held by the pause and another was asked for during it.
  // After ResumeAll both have to run out, leaving the pool empty.
  effects.OnEnd(battle);
  battle.Clock.ResumeAll();
  Run(60);
  EXPECT_EQ(audio.SFXPool().size(), 0) << "what waited has gone on";
  auto* fanfare = audio.PlayOneShot(Engine::Assets::Current().LoadNow<Engine::AudioClip>("Victory"));
  // Started after OnEnd and directly on the audio manager, so a pause of the battle's clock has no
  // hold on it.
  battle.Clock.Pause("test");
  EXPECT_TRUE(fanfare->IsPlaying()) << "the next battle does not hold it";
}

TEST_F(LooksTest, AWeakShakeNeverCutsAStrongOneShort) {
  Enter();
  Engine::SceneObject& cameras = *battle.Parents.Scene->Find("CameraParent");
  auto shake = [](int id) {
    // Strength and length both grow with the id: 3 gives 0.3 for 0.6 s, or 18 frames, and 1 gives
    // 0.1 for 0.2 s, or 6 frames.
    Cfg::CameraSharkCfg shark{.ID = id, .StrengthX = 0.1f * id, .StrengthY = 0, .Duration = 0.2f * id};
    TypeEventSystem::Global().Send(CameraSharkEvent{shark});
  };
  shake(3);
  Run(3);
  shake(1);
  Run(9);
  // 12 frames after the strong shake and 9 after the weak one. Had the weak one taken over, it
  // would be finished by now.
  EXPECT_TRUE(effects.Camera.IsSharking());
  EXPECT_NE(cameras.LocalPosition().x, 0);
  Run(8);
  EXPECT_FALSE(effects.Camera.IsSharking());
  // The camera has to return exactly to its place, or each shake would leave the picture shifted.
  EXPECT_EQ(cameras.LocalPosition().x, 0);
  shake(1);
  EXPECT_TRUE(effects.Camera.IsSharking());
  effects.OnEnd(battle);
  EXPECT_FALSE(effects.Camera.IsSharking());
}

TEST_F(LooksTest, WhoFallsLastIsSeenToHisEndThoughHisChapterIsOver) {
  Enter();
  const std::string fall = "BattleBossDuskDies";
  effects.Resources.AddPreLoadResKey(fall, PreResType::SceneObject, "chapter 1");
  loop.RunUntilDone(effects.Resources.LoadAddRes(), 5);
  // Begins to record before the owner is cleared, so a complaint about an effect returning to a
  // pool that is gone would be caught.
  Engine::Log::Capture log;
  int frames = static_cast<int>(battle.Effects->PlayHitEff(fall, {}, true) * 30);
  // The only owner goes while the effect is still playing. It may finish, and its template is gone
  // after the next loading pass.
  effects.Resources.ClearUselessLoadResByOwnerList({"chapter 1"});
  Run(frames / 2);
  EXPECT_EQ(effects.HitEffects.Playing(), 1);
  Run(frames);
  EXPECT_EQ(effects.HitEffects.Playing(), 0);
  EXPECT_FALSE(log.Has("No pool contains"));
  loop.RunUntilDone(effects.Resources.LoadAddRes(), 5);
  EXPECT_FALSE(effects.Resources.GetObjectFromCached(fall)) << "nobody needs it any more";
}

TEST_F(LooksTest, BossesFallWhereTheyStand) {
  // Gives the height of the skeleton in the world when the object stands at the given place,
  // whatever its parts add in between.
  auto feetOf = [&](const std::string& name, Vector2 at) {
    Load(name);
    auto& object = effects.Resources.GetObjectFromCached(name)->Clone(battle.Parents.Enemy.Get());
    object.SetPosition(at);
    return object.GetBelow<Engine::SkeletonRenderer>(true)->Object().Position().y;
  };
  for (const auto& row : battle.Tables->Enemy.DataList()) {
    auto fall = std::ranges::find(row.Comps, "DieDeploySkillCtrl", &Cfg::Skill::Comp::Type);
    // Only bosses that deploy a skill when they die have a separate falling figure to compare.
    if (row.MainComp != "BattleBoss" || fall == row.Comps.end()) continue;
    const auto& skill = battle.Tables->BattleSkill.Get(fall->SkillParams[0]);
    const auto& effect = dynamic_cast<const Cfg::SkillEffect&>(*skill.SkillEffect);
    // The falling figure, moved by the effect's offset, must stand as high as the boss himself
    // did; otherwise he would jump at his death.
    EXPECT_NEAR(feetOf(effect.SkeletonRes, effect.Offset.XY()), feetOf(row.Res, {}), 0.01f) << row.ID;
  }
}

TEST_F(LooksTest, WhatCannotBeLoadedIsAskedForOnceAndThenDoneWithout) {
  int asked = 0;
  std::function<void()> again;
  battle.OpenScreen = [&](const std::string& name, auto param) {
    EXPECT_EQ(name, "ConfirmPopupView");
    ++asked;
    again =
        static_cast<App::Runtime::View::ParamOf<App::Runtime::View::ConfirmPopupViewParam>&>(*param).BtnConfirmCallback;
    return Engine::Done();
  };
  auto& resources = effects.Resources;
  auto need = [&](const char* name, const char* owner) {
    resources.AddPreLoadResKey(name, PreResType::SceneObject, owner);
  };
  need("BattleWalker", "Walker");
  need("BattleBurstHearts", "Walker");
  // A second owner for the same name: it may be released only when both of them are gone.
  need("BattleBurstHearts", "Hero");
  need("Nothing", "Hero");
  need(" ", "Hero");
  auto loading = resources.LoadAddRes();
  Run(10);
  EXPECT_EQ(asked, 1);
  EXPECT_FALSE(loading.IsDone()) << "the pass waits for the player";
  EXPECT_FALSE(resources.IsPreLoadFinish());
  // The retry fails again for the missing name. This time nobody is asked, and the pass finishes
  // without it, with the others loaded.
  again();
  loop.RunUntilDone(loading, 5);
  EXPECT_EQ(asked, 1);
  EXPECT_TRUE(resources.IsPreLoadFinish());
  EXPECT_TRUE(resources.GetObjectFromCached("BattleWalker"));
  EXPECT_FALSE(resources.GetObjectFromCached("Nothing"));

  resources.ClearUselessLoadResByOwnerList({"Walker"});
  EXPECT_FALSE(resources.GetObjectFromCached("BattleWalker"));
  EXPECT_TRUE(resources.GetObjectFromCached("BattleBurstHearts")) << "the hero needs it too";
  resources.ClearRes();
  EXPECT_FALSE(resources.GetObjectFromCached("BattleBurstHearts"));

  // The battle is left during loading: nothing from it arrives later, and the next battle loads again.
  need("BattleWalker", "Walker");
  loading = resources.LoadAddRes();
  // Clears in the middle of a pass. What was on its way must not enter the cache afterwards, and
  // the same name can be requested anew.
  resources.ClearRes();
  Run(5);
  EXPECT_FALSE(resources.GetObjectFromCached("BattleWalker"));
  need("BattleWalker", "Walker");
  loop.RunUntilDone(resources.LoadAddRes(), 5);
  EXPECT_TRUE(resources.GetObjectFromCached("BattleWalker"));
}

TEST_F(LooksTest, FramesLastAsLongAsTheirAnimation) {
  auto& frames = Engine::SceneObject::Create("frames").Add<FrameAnimationCtrl>();
  frames.SpriteList.resize(5);
  int ended = 0;
  frames.Init(90, false, [&] { ++ended; });
  // Five pictures in 0.5 s are 0.1 s each, so after 4 frames, or 0.13 s, the second one with index
  // 1 is shown.
  EXPECT_NEAR(frames.GetDuration(), 0.5f, 1e-4f);
  frames.Play();
  Run(4);
  EXPECT_EQ(frames.Index(), 1);
  Run(16);
  EXPECT_EQ(ended, 1);
  frames.Init(240, true, [&] { ++ended; });
  EXPECT_EQ(frames.Object().Get<Engine::SpriteRenderer>()->sortingOrder, 90);
  frames.Play();
  // 40 frames are 1.33 s and hold two whole rounds of 0.5 s. The action runs at the end of each,
  // which takes ended from 1 to 3.
  Run(40);
  EXPECT_EQ(ended, 3);
}

}  // namespace Game::Runtime::System::Battle
