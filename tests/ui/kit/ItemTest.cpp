/*
 * Checks the cells, hero and equipment pieces, price buttons and resource bar that show items.
 * Tests fill a piece with Set and compare its texts, sprites and active parts; the values come
 * from the tables in KitTest and from the fake systems. Changes to the player's goods go through
 * items->Own, which sends an event, so a piece already on screen has to follow without another
 * Set. ResButton::Offers() and the language of LocalModel are not part of the fixture, so the
 * tests put them back themselves.
 */
#include "KitTest.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/GeneralEquipItem.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/HeroItem.h"
#include "ui/kit/ResButton.h"

namespace App::Runtime::View {
namespace {

// These ids match rows of items_item in KitTest, where Stamina has the type Strength and Fragment
// the type HeroFragment.
constexpr int32_t Gold = 100001, Gem = 100002, Stamina = 100005, Fragment = 210102;

/// The marks that a cell shows.
std::string Marks(const GeneralItem& cell) {
  std::string marks;
  for (const char* name : {"count", "step", "goLock", "goReceived", "goUpgrade", "goFragment", "sgCanReceiveVFX"})
    if (cell.Object().FindBelow(name)->IsActiveSelf()) marks += std::string(marks.empty() ? "" : " ") + name;
  return marks;
}

TEST_F(KitTest, ACellShowsItsItem) {
  auto& cell = Show<GeneralItem>("GeneralItem");
  cell.Set({.ItemId = Gold, .ItemCount = 25600});
  EXPECT_EQ(SpriteOf(*cell.background), "Common/QualityR");
  EXPECT_EQ(SpriteOf(*cell.icon), "Items/Gold");
  EXPECT_EQ(cell.count->text, "25.6K");
  EXPECT_EQ(Marks(cell), "count");
  Click(cell);
  EXPECT_EQ(items->shown, std::vector<std::string>{"100001 x25600"}) << "a tap shows the tips";

  int clicks = 0;
  // Fragment has quality N, so a background that still shows R proves that UseQualityBg was
  // obeyed.
  cell.Set({.ItemId = Fragment, .Class = 3, .UseQualityBg = false, .OnClick = [&] { ++clicks; }, .CanReceive = true});
  EXPECT_EQ(SpriteOf(*cell.background), "Common/QualityR") << "left as it was";
  EXPECT_EQ(SpriteOf(*cell.icon), "") << "the item has none";
  EXPECT_EQ(cell.step->text, "阶3");
  EXPECT_EQ(Marks(cell), "step goFragment sgCanReceiveVFX");
  Click(cell);
  EXPECT_EQ(clicks, 1);

  // Id 5 has no row, so Set changes nothing: neither the count of 7 nor the lock appears.
  cell.Set({.ItemId = 5, .ItemCount = 7, .ShowLock = true});
  EXPECT_EQ(Marks(cell), "step goFragment sgCanReceiveVFX") << "the catalogue has no such item";
}

TEST_F(KitTest, HeroesAndEquipmentAreShownByTheirTables) {
  tables["tbhero"] =
      R"([{"Id": 102, "Quality": "R", "Attr": "Spades", "FragmentItemId": 210102, "SpineRes": "HeroCard"}])";
  tables["tbattrcommonconstant"] =
      R"([{"Attr": "Spades", "HeroAwkenTwoKuangBg": {"AtlasName": "Common", "SpriteName": "Twice"}}])";
  tables["equip_equips"] = R"([{"ID": 7, "ItemID": 100001, "Step": 4}])";
  tables["equip_equiplevelstar"] = R"([{"AwakeLevel": 2, "Star": 3, "Quality": "R"}])";
  // The fixture loaded its tables before these rows were added, so they must be loaded again
  // before a piece looks them up.
  Kestrel::App::Config::ConfigManager::Load(Cfg::PackTables(tables));

  auto& hero = Show<HeroItem>("HeroItem");
  auto marks = [&] {
    std::string shown;
    for (const char* name : {"txtLevel", "progressBar", "imgAwaken", "tNotOwned", "goNew", "txtFragment"})
      if (hero.Object().FindBelow(name)->IsActive()) shown += std::string(name) + " ";
    return shown;
  };
  hero.Set({.HeroOrFragmentCfgId = 102, .Hero = HeroItemData::Owned{.Level = 12, .Awakened = 2}});
  EXPECT_EQ(marks(), "txtLevel progressBar imgAwaken ");
  EXPECT_EQ(SpriteOf(*hero.imgAwaken), "Common/Twice");
  hero.Set({.HeroOrFragmentCfgId = 102});
  EXPECT_EQ(marks(), "tNotOwned ");
  hero.Set({.HeroOrFragmentCfgId = 102, .FromDrop = true, .IsNew = true});
  EXPECT_EQ(marks(), "goNew ");
  hero.Set({.HeroOrFragmentCfgId = Fragment, .FromDrop = true, .Fragment = 5});
  EXPECT_EQ(marks(), "txtFragment ");
  EXPECT_EQ(hero.txtFragment->text, "x5");

  auto& equip = Show<GeneralEquipItem>("GeneralEquipItem");
  int clicks = 0;
  equip.SetButtonListener([&] { ++clicks; });
  // Equipment 7 points to item 100001 and step 4. StarLevel 2 is looked up as AwakeLevel 2, whose
  // row has Star 3, so the text is 3 and not 2.
  equip.Set({.CfgId = 7, .IsWear = true, .StrengthLevel = 30, .StarLevel = 2, .showStar = true});
  EXPECT_EQ(equip.generalItem->count->text, "+30");
  EXPECT_EQ(equip.generalItem->step->text, "阶4");
  EXPECT_EQ(equip.starLevel->text, "3");
  EXPECT_FALSE(equip.suitIcon->Object().IsActiveSelf());
  Click(*equip.generalItem);
  EXPECT_EQ(clicks, 1) << "the action holds for later fills";
}

TEST_F(KitTest, AButtonAsksForItsPrice) {
  items->Own(Gold, 100);
  auto& button = Show<ResButton>("ResButton");
  int runs = 0, offers = 0;
  button.Set({.Id = Gold, .Num = 500}, [&] { ++runs; }, true);
  EXPECT_EQ(button.txtResCount->text, "500");
  EXPECT_NE(button.txtResCount->color, Engine::Color::White);
  ResButton::Offers()[Cfg::ItemType::Gold] = [&] { ++offers; };
  Click(button);
  EXPECT_EQ(runs, 0);
  EXPECT_EQ(offers, 1) << "something is offered to who has too little";
  // Offers are shared by all buttons, so this one is removed before it can reach another test.
  ResButton::Offers().erase(Cfg::ItemType::Gold);

  // Exactly 500 is enough for a price of 500. The refused tap above has not started the guard, so
  // the next one runs at once.
  items->Own(Gold, 500);
  EXPECT_EQ(button.txtResCount->color, Engine::Color::White) << "follows the player's goods";
  Click(button);
  Click(button);
  EXPECT_EQ(runs, 1);
  Wait(1.2f);
  Click(button);
  EXPECT_EQ(runs, 2);

  features->conditionsHold = false;
  // The fake answers with conditionsHold without looking at the conditions, so a list with one
  // null is enough.
  button.Set({}, "升级", {.Id = Gold, .Num = 1}, [&] { ++runs; }, {nullptr});
  EXPECT_EQ(button.txtResCount->text, "通关第3章解锁");
  EXPECT_TRUE(button.goLock->IsActiveSelf());
  EXPECT_NE(button.txtName->color, Engine::Color::White);
  EXPECT_FALSE(button.imgResIcon->Object().IsActiveSelf());
  Click(button);
  EXPECT_EQ(runs, 2);
  // Without the third argument the text is the 500 that the player owns, not the price of 1.
  button.Set({.Id = Gold, .Num = 1}, [&] { ++runs; });
  EXPECT_EQ(button.txtName->color, Engine::Color::White);
  EXPECT_EQ(button.txtResCount->text, "500") << "open without conditions, and shows what the player has";

  Wait(1.2f);
  button.Set({}, [&] { ++runs; });
  EXPECT_EQ(button.txtResCount->text, "0") << "it costs nothing any more";
  EXPECT_EQ(button.txtResCount->color, Engine::Color::White);
  Click(button);
  EXPECT_EQ(runs, 3);
}

TEST_F(KitTest, TheResourceBarKeepsUp) {
  using Kestrel::Core::Utils::TimeUtil;
  TimeUtil::SetServerTime(1'000'000);
  // This is 65 seconds after the server time set above; once 1.5 seconds have passed, one whole
  // second is off and the text reads 01:04.
  player->strengthSyncTime = 1'000'065;
  items->Own(Stamina, 118);
  features->locked.insert(Cfg::FeatureType::Shop);
  auto& bar = Show<GeneralResBar>("GeneralResBar");
  auto entries = bar.Object().GetAllBelow<GeneralResItem>();
  ASSERT_EQ(entries.size(), 3u) << "stamina, gold and gems by itself";
  GeneralResItem& stamina = *entries[0];
  auto refills = [&] { return stamina.countdown->Object().IsActiveSelf(); };
  EXPECT_EQ(stamina.txtCount->text, "118/120");
  EXPECT_TRUE(stamina.imgPlus->Object().IsActiveSelf());
  auto hasMore = [&](int entry) { return entries[entry]->imgPlus->Object().IsActiveSelf(); };
  EXPECT_FALSE(hasMore(1)) << "the shop is closed";
  features->locked.clear();
  features->SendEvent<Modules::UnlockChangedEvent>();
  EXPECT_TRUE(hasMore(1));
  EXPECT_TRUE(refills());
  Wait(1.5f);
  EXPECT_EQ(stamina.countdown->Object().Get<Engine::Text>()->text, "01:04");
  items->Own(Stamina, 119);
  EXPECT_EQ(stamina.txtCount->text, "119/120");
  // The limit of 120 is reached, so the later sync time in the event must not bring the countdown
  // back.
  items->Own(Stamina, 120);
  player->SendEvent(Modules::PlayerStrengthSyncEvent{1'000'365});
  EXPECT_FALSE(refills()) << "there is nothing to wait for";

  bar.Set(std::array{Cfg::ItemType::Gem});
  EXPECT_EQ(bar.Object().GetAllBelow<GeneralResItem>().size(), 1u);
  items->Own(Gem, 1'500'000);
  // The bar reuses its first entry for gems, so the pointer taken before Set still leads to what
  // is shown.
  EXPECT_EQ(entries[0]->txtCount->text, "1.5M");
  LocalModel::ChangeLanguage(LanguageType::GER);
  player->SendEvent(LanguageChangeEvent{LanguageType::GER});
  EXPECT_EQ(entries[0]->txtCount->text, "1,5M") << "as they are written there";
  LocalModel::ChangeLanguage(LanguageType::Chs);
}

}  // namespace
}  // namespace App::Runtime::View
