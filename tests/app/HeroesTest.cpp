/*
 * Checks that heroes grow as the screens promise: a new player's power against the first chapter,
 * one level bought by tapping, many levels against the attack shown on the card, and a bond that
 * is rewarded and awakened. Developer calls supply the items, taps or systems start an upgrade,
 * and the tests poll the models until the answer has arrived before they read texts, dots and
 * power. Each test of the fixture has to call Start first.
 */
#include <gtest/gtest.h>

#include "FightTest.h"
#include "app/entry/EntryView.h"
#include "battle/core/EnterBattleEvent.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "features/chapters/ChapterWeights.h"
#include "features/heroes/bonds/IBondAwakenSystem.h"
#include "features/heroes/screens/HeroTipsView.h"
#include "features/heroes/screens/HeroView.h"
#include "framework/services/reddot/RedDotMananger.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "ui/main/lobby/MenuView.h"

using namespace App::Runtime;

namespace {

/// A player who upgrades his heroes, in the real game with a real backend.
struct HeroesTest : FightTest {
  HeroesTest() : FightTest(true) {}
  template <class Where>
  void Tap(const Where& where) {
    Finger{*device->loop}.Tap(where);
    device->Wait(25);
  }
  // Static, as are Level and the interface it uses, so that the first test can call it although it
  // runs on another fixture.
  static GameArchitecture& Game() { return GameArchitecture::Interface(); }
  static int32_t Level(int32_t hero) { return Game().GetModel<Modules::IHeroModel>()->GetHero(hero)->Level; }
  // The wait gives the game time to renew the dot after a change. The path holds the hero's id, so
  // hero 101 is read at 英雄/101/升级.
  int Dots(int32_t hero) {
    device->Wait(5);
    return Kestrel::RedDot::Runtime::RedDotMananger::Instance().GetValue(fmt::format("英雄/{}/升级", hero));
  }
};

TEST_F(DeviceTest, ABeginnersPowerIsWhatTheFirstChapterAsks) {
  // The server is declared before the device because the device needs its address. It is also
  // destroyed after the device, in reverse order of declaration.
  Backend::Server server{{.content = "build/content", .clock = SinceNoon}};
  Device device({.content = "build/content", .server = server.Address()});
  device.Until([] { return !HeroesTest::Game().GetModel<Modules::IHeroModel>()->GetOwnedHeroes().empty(); });
  device.Wait(25);
  int64_t power = HeroesTest::Game().GetSystem<Modules::IAttrSystem>()->GetBattlePower();
  EXPECT_GE(power, 950);
  const auto& first = Rows().TbChapter.Get(1);
  EXPECT_GE(Modules::AdjustedBattlePower(power, 0, first.Id), first.ChapterPower);
}

TEST_F(HeroesTest, ALevelIsBoughtFeltAndKept) {
  Start();
  device->Until(Device::IsInLobby);
  device->Wait(25);
  Tap(Device::Find<View::MenuView>()->Ui().generalMenu->menuItems.front()->Object());
  auto* page = Device::Find<View::HeroView>();
  ASSERT_TRUE(page);

  int32_t hero = Game().GetModel<Modules::IHeroModel>()->GetAllHeroes().front().CfgId;
  // The id of a hero's fragments is his own id plus 210000, so hero 101 would have 210101.
  int32_t level = Level(hero), fragments = 210000 + hero;
  EXPECT_EQ(Dots(hero), 0) << "no fragments";
  Game().GetUtility<ApiEndPoint>()->GMApi->GMAddItem(fragments, 4, false);
  device->Until([&] { return Game().GetSystem<Modules::IItemSystem>()->GetItemCount(fragments) == 4; });
  EXPECT_EQ(Dots(hero), 1);
  int64_t power = Game().GetSystem<Modules::IAttrSystem>()->GetBattlePower();
  EXPECT_GT(power, 0);

  Tap(*page->Ui().heroGridAdapter->CellOf(0));
  auto* card = Device::Find<View::HeroTipsView>();
  ASSERT_TRUE(card);
  Tap(card->Ui().btnUpgrade->Object());
  // The tap only starts the purchase. The model is polled until the level has risen by exactly
  // one, and the texts and the dot are read after that.
  device->Until([&] { return Level(hero) == level + 1; });
  device->Wait(25);
  EXPECT_EQ(card->Ui().txtLevel->text, std::to_string(level + 1));
  EXPECT_EQ(Dots(hero), 0);
  device->Until([&] { return Game().GetSystem<Modules::IAttrSystem>()->GetBattlePower() > power; });

  Start();  // restarts the game
  device->Until([] { return Device::Find<Kestrel::App::Views::EntryView>() != nullptr; });
  device->Wait(25);
  Tap(Device::Find<Kestrel::App::Views::EntryView>()->Ui().btnStart->Object());
  device->Until(Device::IsInLobby);
  // The level is asked of the restarted game, so the purchase must have outlived the one in which
  // it was made.
  EXPECT_EQ(Level(hero), level + 1);
}

TEST_F(HeroesTest, ALevelAddsTheAttackThatItsButtonPromised) {
  Start();
  device->Until(Device::IsInLobby);
  int32_t hero = Game().GetModel<Modules::IHeroModel>()->GetAllHeroes().front().CfgId;
  // Enough is given beforehand for all levels up to 50, since the loop below only taps the button
  // and gives nothing more.
  Game().GetUtility<ApiEndPoint>()->GMApi->GMAddItem(210000 + hero, 1000, false);
  Game().GetUtility<ApiEndPoint>()->GMApi->GMAddItem(100001, 10'000'000, false);
  View::ViewUtility::OpenView("HeroTipsView", View::HeroTipsViewParam{.HeroId = hero}).Forget();
  device->Until([] { return Device::Find<View::HeroTipsView>() != nullptr; });
  device->Wait(60);
  auto& card = *Device::Find<View::HeroTipsView>();
  // The skill of level 25 is for his suit, that of level 50 for himself.
  for (int32_t level = Level(hero); level < 50; ++level) {
    int now = 0, more = 0;
    // Reads the attack and the promised gain from one text. The scan takes a number, skips
    // everything up to the plus sign, and takes the number after it, so "120 (+8)" gives 120 and
    // 8. The skipped part isn't counted, hence 2. At least one character must stand between the
    // first number and the plus sign.
    ASSERT_EQ(std::sscanf(card.Ui().txtAttack->text.c_str(), "%d%*[^+]+%d", &now, &more), 2) << level;
    Tap(card.Ui().btnUpgrade->Object());
    device->Until([&] { return Level(hero) == level + 1; });
    // atoi stops at the first character that is no digit, so it takes just the leading attack.
    // After 120 and 8, the card may show 127, 128 or 129.
    EXPECT_NEAR(std::atoi(card.Ui().txtAttack->text.c_str()), now + more, 1) << "at level " << level + 1;  // rounded
  }
}

TEST_F(HeroesTest, ABondFromABattleIsRewardedAndAwakened) {
  Start();
  device->Until(Device::IsInLobby);
  device->Wait(25);
  const auto type = Cfg::HeroBondType::K;
  const auto& model = *Game().GetModel<Modules::IHeroModel>();
  auto& items = *Game().GetSystem<Modules::IItemSystem>();
  auto dots = [&] {
    device->Wait(5);
    return Kestrel::RedDot::Runtime::RedDotMananger::Instance().GetValue("英雄/牌型羁绊/K");
  };
  // Reports a battle's result without fighting one: the bond was reached three times. The
  // following waits see whether this makes its rewards ready.
  Game().SendEvent(::Game::Runtime::System::Battle::LevelResultEvent{.RecordBondMaxCountDict = {{type, 3}}});
  Game().GetUtility<ApiEndPoint>()->GMApi->GMAddItem(100001, 60, false);  // a battle always pays something
  // Index 1 is the second reward. Both steps, 0 and 1, are collected below.
  device->Until([&] { return model.GetHeroBond(type)->BondRewardStatusList[1] == Modules::RewardStatus::Reached; });
  device->Until([&] { return dots() == 1; });

  auto& heroes = *Game().GetSystem<Modules::IHeroSystem>();
  int64_t manuals = items.GetItemCount(100034);
  for (int32_t step : {0, 1}) heroes.GetBondActiveReward(type, step);
  // The exact sum of 15 proves that both rewards were paid, and neither of them twice.
  device->Until([&] { return items.GetItemCount(100034) == manuals + 15; });
  EXPECT_EQ(dots(), 0);

  // The 15 manuals awaken the bond twice, and its description changes each time.
  for (int32_t level : {1, 2}) {
    std::string before = heroes.GetBondDesc(type, level - 1);
    EXPECT_TRUE(heroes.IsCanUpgradeBondLevel(type));
    Game().GetSystem<Modules::IBondAwakenSystem>()->UpgradHeroBondLevel(type);
    device->Until([&] { return model.GetHeroBondLevelByType(type) == level; });
    // The same argument as before the upgrade is used on purpose, so a different text can only
    // come from the bond's changed state.
    EXPECT_NE(heroes.GetBondDesc(type, level - 1), before);
  }
  EXPECT_FALSE(heroes.IsCanUpgradeBondLevel(type));
}

}  // namespace
