/*
 * Takes a back bar through locked, unlocked and replaced features and checks which tabs are shown,
 * chosen and opened. The features of the fixture say what is locked, and the bar learns of changes
 * only by an event. Tabs fetched at the start are used again after the unlocking, so the bar has
 * to keep them.
 */
#include "KitTest.h"
#include "config/FeatureType.h"
#include "game/core/GameEvents.h"
#include "ui/kit/GeneralBack.h"

namespace App::Runtime::View {
namespace {

using Cfg::FeatureType;

TEST_F(KitTest, OneFeatureOfTheBackBarIsChosen) {
  auto& bar = Show<GeneralBack>("GeneralBack");
  std::string opened;
  int backs = 0;
  // Notes the first letter of each opened feature, so the string shows the order and any repeated
  // call.
  auto open = [&](FeatureType type) { opened += Engine::EnumName(type).substr(0, 1); };
  // Both are locked, yet Equip keeps a tab with a cover while Guild gets none.
  features->locked = {FeatureType::Equip, FeatureType::Guild};
  bar.Set([&] { ++backs; },
          {{.Type = FeatureType::Hero, .OnAction = open, .IsOn = true},
           {.Type = FeatureType::Equip, .OnAction = open, .IsOn = true, .ObjectName = "Equip"},
           {.Type = FeatureType::Guild, .OnAction = open}},
          true, true);
  EXPECT_EQ(opened, "H") << "only the first one that is on";
  auto tabs = bar.Object().GetAllBelow<GeneralBackItem>();
  ASSERT_EQ(tabs.size(), 2u) << "a locked guild is not shown";
  EXPECT_EQ(tabs[1]->txtName->text, "装备");
  auto chosen = [&](int tab) { return tabs[tab]->goCheckmark->IsActiveSelf(); };
  Click(*tabs[0]);
  EXPECT_EQ(opened, "H") << "it is chosen already";
  EXPECT_TRUE(tabs[1]->lock->cover->Object().IsActive());
  EXPECT_EQ(tabs[1]->lock->txtLock->text, "通关第3章解锁");

  features->locked.clear();
  features->SendEvent<Modules::UnlockChangedEvent>();
  EXPECT_EQ(bar.Object().GetAllBelow<GeneralBackItem>().size(), 3u);
  EXPECT_FALSE(tabs[1]->lock->cover->Object().IsActiveSelf());
  Click(*bar.Object().FindBelow("Equip")->Get<GeneralBackItem>());
  EXPECT_EQ(opened, "HE");
  EXPECT_FALSE(chosen(0));
  EXPECT_TRUE(chosen(1));

  Click(*bar.btnBack);
  EXPECT_EQ(backs, 1);
  bar.Set({}, {{.Type = FeatureType::Hero}}, true);
  EXPECT_FALSE(bar.itemRoot->IsActiveSelf()) << "a single one needs no tab";
  bar.Set({}, {{.Type = FeatureType::Hero}});
  // The event makes the bar look at its features again, which must be those of the latest Set.
  features->SendEvent<Modules::UnlockChangedEvent>();
  EXPECT_EQ(bar.Object().GetAllBelow<GeneralBackItem>().size(), 1u) << "former tabs stay away";

  auto& grown = Show<GeneralBack>("GeneralBack");
  grown.Set({}, {{.Type = FeatureType::Hero, .IsOn = true}}, false, true);
  // Now no tab is on. The first must come down again, and the second must not start with the
  // raised icon of a chosen one.
  grown.Set({}, {{.Type = FeatureType::Hero}, {.Type = FeatureType::Equip}}, false, true);
  auto height = [&](int tab) {
    return grown.Object().GetAllBelow<GeneralBackItem>()[tab]->imgIcon->Object().Rect()->AnchoredPosition().y;
  };
  EXPECT_EQ(height(1), height(0)) << "a new tab isn't as high as the one that was chosen";
}

}  // namespace
}  // namespace App::Runtime::View
