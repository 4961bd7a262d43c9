/*
 * Checks the parts that show whether a game feature is open: an entry button with name, icon,
 * badge and lock, and the bare FeatureUnlock that hides its object. Tests change the set of locked
 * features in the fake system and then announce it, since parts on screen follow
 * UnlockChangedEvent. A locked feature stays visible or is hidden, depending on HideOnLocked in
 * its table row.
 */
#include "KitTest.h"
#include "config/FeatureType.h"
#include "game/core/GameEvents.h"
#include "ui/kit/FeatureButton.h"
#include "ui/kit/FeatureUnlock.h"

namespace App::Runtime::View {
namespace {

using Cfg::FeatureType;
using Kestrel::RedDot::Runtime::RedDotMananger;

struct FeatureTest : KitTest {
  void Unlock() {
    // Both steps are needed: clearing the set tells nobody by itself.
    features->locked.clear();
    features->SendEvent<Modules::UnlockChangedEvent>();
  }
  static bool Seen(const Engine::Component& part) { return part.Object().IsActiveSelf(); }
};

TEST_F(FeatureTest, AnEntryShowsItsFeatureAndOpensItOnceItIsOpen) {
  features->locked = {FeatureType::Mail, FeatureType::Guild};
  RedDotMananger::Instance().ChangeValue("邮件", 1);
  auto& entry = Show<FeatureButton>("FeatureButton", R"(type="Mail")");
  EXPECT_EQ(entry.name->text, "邮件");
  EXPECT_EQ(SpriteOf(*entry.icon), "Icons/Mail");
  EXPECT_TRUE(entry.redDotListener->redDotUI->IsActiveSelf());
  EXPECT_TRUE(Seen(*entry.lock->cover));
  EXPECT_EQ(entry.lock->txtLock->text, "通关第3章解锁");
  Unlock();
  EXPECT_FALSE(Seen(*entry.lock->cover));

  // The same button for another feature: without a badge, and hidden while it is locked.
  int opened = 0;
  features->locked = {FeatureType::Guild};
  entry.Set(FeatureType::Guild, [&] { ++opened; });
  EXPECT_EQ(entry.name->text, "公会");
  EXPECT_FALSE(entry.redDotListener->redDotUI->IsActiveSelf());
  EXPECT_FALSE(Seen(entry));
  Unlock();
  EXPECT_TRUE(Seen(entry));
  Click(entry);
  EXPECT_EQ(opened, 1);

  entry.Reset();
  entry.Object().SetActive(false);
  features->SendEvent<Modules::UnlockChangedEvent>();
  EXPECT_FALSE(Seen(entry)) << "it stands for no feature any more";
}

TEST_F(FeatureTest, CodeThatComesBeforeTheFirstFrameKeepsItsAction) {
  // Show can't be used here, as it runs a frame, and Set has to come before the piece has had one.
  auto made = Engine::Templates::Current().Build(
      Engine::Templates::Source{R"(<S><Use template="FeatureButton" name="e" type="Mail"/></S>)", "S"});
  auto& entry = *made->Instantiate(&canvas->Object()).Find("e")->Get<FeatureButton>();
  int opened = 0;
  entry.Set(FeatureType::Hero, [&] { ++opened; });
  Wait(0.2f);
  EXPECT_EQ(entry.name->text, "英雄");
  Click(entry);
  EXPECT_EQ(opened, 1);
}

TEST_F(FeatureTest, WhatAFeatureHidComesBack) {
  features->locked = {FeatureType::Guild, FeatureType::Hero};
  auto& object = Engine::SceneObject::Create("part", &canvas->Object());
  auto& part = object.Add<FeatureUnlock>();
  part.Set(FeatureType::Hero);
  EXPECT_TRUE(Seen(part)) << "players may know of it";
  part.Set(FeatureType::Guild);
  EXPECT_FALSE(Seen(part));
  Unlock();
  EXPECT_TRUE(Seen(part));
  object.SetActive(false);
  // Nothing is locked now, so this only repeats the event; a part that showed its object on each
  // one would undo the hiding by hand.
  Unlock();
  EXPECT_FALSE(Seen(part)) << "somebody else hid it";
}

}  // namespace
}  // namespace App::Runtime::View
