/*
 * Plays each game mode from its entrance to the result, and some on to the rank reward or the
 * shop. The fixture first brings the player far enough to unlock the modes; then Open leads to a
 * mode's screen, Fight starts a battle from there and plays it, and TakeRankReward moves the clock
 * on. These helpers wait with conditions that also tap, so one loop gets through whatever popup
 * comes first. The last test steers a whole run by itself, one step for each screen it meets.
 */
#include "FightTest.h"
#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "config/units/Heroes.h"
#include "features/dungeons/dragon/DragonDungeonView.h"
#include "features/dungeons/dragon/DragonRewardView.h"
#include "features/dungeons/endless/EndlessTrialsRewardView.h"
#include "features/dungeons/endless/EndlessTrialsView.h"
#include "features/dungeons/hub/DungeonMainView.h"
#include "features/dungeons/hunt/IPeakHuntModel.h"
#include "features/dungeons/hunt/PeakHuntDungeonView.h"
#include "features/dungeons/secret/screens/SecretBuffIntroView.h"
#include "features/dungeons/secret/screens/SecretBuffView.h"
#include "features/dungeons/secret/screens/SecretChallengeView.h"
#include "features/dungeons/secret/screens/SecretDungeonShopView.h"
#include "features/dungeons/secret/screens/SecretDungeonView.h"
#include "features/dungeons/secret/screens/SecretEffectView.h"
#include "features/dungeons/secret/screens/SecretEnemyView.h"
#include "features/dungeons/secret/screens/SecretMysteriousShopView.h"
#include "features/dungeons/towers/screens/FlushTowerDungeonMainView.h"
#include "features/dungeons/towers/screens/FlushTowerDungeonView.h"
#include "features/dungeons/towers/screens/TowerDungeonView.h"
#include "features/social/arena/PvpDungeonView.h"
#include "features/social/arena/PvpIndividuationView.h"
#include "features/social/guild/screens/GuildGreatHallView.h"
#include "features/social/guild/screens/GuildSecretRealmView.h"
#include "features/social/guild/screens/GuildView.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/endless_trials.pb.h"
#include "game/interfaces/defenses/wall/IDefensiveWallSystem.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace {

using namespace App::Runtime;
using Cfg::FeatureType;

/// Each mode in the whole game, from its entrance in the hub and back, twice. It is Monday noon.
struct ModesTest : FightTest {
  // Every test begins in the lobby with these chapters passed. The wait matters because the
  // unlocking follows the request only after a while, and the hub's entrances depend on it.
  ModesTest() {
    Start();
    device->Until(Device::IsInLobby);
    device->Wait(60);
    Developer().GMChapterSetHighestPassed(6, Cfg::ChapterType::Normal);
    device->Until([] { return Game().GetSystem<Modules::IFeatureSystem>()->IsUnlocked(FeatureType::PeakHunt); });
  }
  static GameArchitecture& Game() { return GameArchitecture::Interface(); }
  static Api::GMApi& Developer() { return *Game().GetUtility<ApiEndPoint>()->GMApi; }
  static int64_t Count(int32_t item) { return Game().GetSystem<Modules::IItemSystem>()->GetItemCount(item); }
  void Give(int32_t item, int64_t count) {
    int64_t had = Count(item);
    Developer().GMAddItem(item, count, false);
    // Waits for any rise, not for the full count. The count given must be positive, or the wait
    // could not end.
    device->Until([&] { return Count(item) > had; });
  }

  /// Buys every upgrade of heroes and wall that gold can pay.
  void GrowStrong() {
    Give(100001, 1'000'000'000);
    for (const auto& hero : Rows().TbHero.DataList())
      if (hero.DefaultUnlock) Give(hero.FragmentItemId, 1'000'000);
    Game().GetSystem<Modules::IHeroSystem>()->OneClickUpgradeLevel();
    // The upgrades are requested all at once. That this tower unlocks is taken as the sign that
    // they have arrived.
    device->Until(
        [] { return Game().GetSystem<Modules::IFeatureSystem>()->IsUnlocked(FeatureType::FlushTowerDungeon); });
    auto& wall = *Game().GetSystem<Modules::IDefensiveWallSystem>();
    while (wall.CanUpgrade()) {
      int32_t had = wall.GetHp();
      wall.UpgradeLevel();
      // Each level is awaited before the next is asked for, so CanUpgrade judges by the new state.
      // It counts on every level adding health.
      device->Until([&] { return wall.GetHp() > had; });
    }
  }

  /// Opens a mode through its entrance on the lobby's page of challenges.
  template <class Screen>
  void Open(Engine::Ref<View::DungeonItem> View::DungeonMainViewController::* door) {
    // The entrance is passed as a pointer to a member of the hub's widgets, so one function serves
    // all modes.
    View::ViewUtility::OpenView("MenuView", View::MenuViewParam{.Type = FeatureType::Challenge}).Forget();
    // The condition taps as well as checks: it is tried until the screen is there. The entrance is
    // tapped only while the screen is missing, because the hub stays open below it.
    device->Until([&] {
      if (auto* hub = Device::Find<View::DungeonMainView>(); hub && !Device::Find<Screen>())
        Tap((hub->Ui().*door)->Object());
      return Device::Find<Screen>();
    });
    device->Wait(60);
    device->Look("before");
  }
  /// Taps the button, keeps the line-up as it is, fights, and takes what is won.
  template <class Screen, class Page = View::DungeonMainView, class Button>
  void Fight(Button button) {
    // Runs until a battle has begun. Popups come first, since they lie over the mode's own screen:
    // a reward is closed by its mask, a question is answered with cancel, and only then is the
    // button tapped. Rewards left from the round before are cleared in the same way.
    device->Until([&] {
      if (Device::Find<View::GeneralRewardView>())
        Tap(Engine::Vector2{0.5f, 0.99f});
      else if (auto* question = Device::Find<View::ConfirmPopupView>())
        Tap(question->Ui().btnCancel->Object());
      else if (auto* screen = Device::Find<Screen>())
        Tap(button(screen->Ui())->Object());
      return Battle::Current().IsBattle;
    });
    Play<Screen>();
    // A failed ASSERT inside Play leaves only Play. It has to be asked for here, and again by each
    // test that calls Fight.
    if (HasFatalFailure()) return;
    device->Wait(90);
    device->Look("after");
    // The page beneath differs by mode: it is the hub unless the caller names another, as the
    // guild's boss does.
    EXPECT_TRUE(Device::Find<Page>()) << "the lobby's page below it";
  }
  /// Takes the rank reward after so many hours.
  template <class Screen>
  void TakeRankReward(const char* name, int hours) {
    // The clock counts in seconds. 11 hours add 39600, which takes Monday noon to 23:00; 7 * 24
    // hours add 604800, a whole week.
    ahead += hours * 3600;
    View::ViewUtility::OpenView(name).Forget();
    // The button is tapped as long as it is active, and the reward counts as taken once its label
    // says so. A reward that isn't ready at first is simply tried again.
    device->Until([&] {
      auto* screen = Device::Find<Screen>();
      if (!screen) return false;
      auto& button = *screen->Ui().panel->ReceiveBtn;
      if (button.Object().IsActive()) Tap(button.Object());
      return button.name->text == "已领取";
    });
    device->Look("reward");
  }
};

TEST_F(ModesTest, TheDragon) {
  Open<View::DragonDungeonView>(&View::DungeonMainViewController::ConquerDragon);
  constexpr int32_t forgeStone = 100030;
  // Two fights, counted by what is left: the label must read 1/2 after the first and 0/2 after the
  // second.
  for (int left = 1; left >= 0; --left) {
    int64_t had = Count(forgeStone);
    Fight<View::DragonDungeonView>([](auto& ui) { return ui.btnChallenge; });
    if (HasFatalFailure()) return;
    auto& lair = Device::Find<View::DragonDungeonView>()->Ui();
    EXPECT_EQ(lair.btnChallenge->name->text, fmt::format("挑战（{}/2）", left));
    EXPECT_NE(lair.txtRank->text, "无");
    // A fight may bring no stones at all, so an equal count is accepted.
    EXPECT_GE(Count(forgeStone), had);
  }
  TakeRankReward<View::DragonRewardView>("DragonRewardView", 11);
}

TEST_F(ModesTest, TheEndlessTrials) {
  Open<View::EndlessTrialsView>(&View::DungeonMainViewController::EndlessDungeon);
  const auto& trials = *Game().GetModel<Modules::IEndlessTrialsModel>();
  for (int round = 0; round < 2; ++round) {
    Fight<View::EndlessTrialsView>([](auto& ui) {
      // The first entry of the list is the one whose progress is checked below. The word template
      // is needed because the type of ui is known only when the lambda is used.
      return ui.EndlessTrialsViewListAdapter->CellOf(0)->template Get<View::EndlessTrialItem>()->btnChallenge;
    });
    if (HasFatalFailure()) return;
    EXPECT_GT(trials.GetDifficultyItem(1).wave(), 0);
    EXPECT_GT(trials.GetPoint(), 0);
  }
  TakeRankReward<View::EndlessTrialsRewardView>("EndlessTrialsRewardView", 7 * 24);
}

TEST_F(ModesTest, ThePeakHunt) {
  Give(Rows().PeakHuntDungeonSetting->ArenaTicket.Id, 1);
  Open<View::PeakHuntDungeonView>(&View::DungeonMainViewController::PeakHuntDungeon);
  for (int round = 0; round < 2; ++round) {
    Fight<View::PeakHuntDungeonView>([](auto& ui) { return ui.btnChallenge; });
    if (HasFatalFailure()) return;
    auto me = Game().GetModel<Modules::IPeakHuntModel>()->GetPreselectionLeaderboardData().MyRankItem;
    // There is no entry for him until he has a result, so it is checked before it is read.
    ASSERT_TRUE(me);
    EXPECT_GT(me->rank_value(), 0);
  }
}

TEST_F(ModesTest, TheArena) {
  Open<View::PvpDungeonView>(&View::DungeonMainViewController::PVPDungeon);
  const auto& arena = *Game().GetModel<Modules::PvpArena::IPvpArenaModel>();
  for (int round = 0; round < 2; ++round) {
    int32_t score = arena.EloScore();
    Fight<View::PvpDungeonView>(
        [](auto& ui) { return ui.list->Object().template GetBelow<View::LeaderboardContentItemCtrl>()->btnChallenge; });
    if (HasFatalFailure()) return;
    // Victory and defeat are both accepted, but the score must move by exactly the announced
    // amount. The amount for a defeat is compared as a signed change.
    int32_t change = arena.EloScore() - score;
    EXPECT_TRUE(change == arena.WinEloScore() || change == arena.LoseEloScore()) << change;
  }
}

TEST_F(ModesTest, ASuitsTower) {
  GrowStrong();
  constexpr int tries = 6;
  // Five items for at most six fights: the plan counts on one attempt that he has without them.
  Give(Game().GetSystem<Modules::IItemSystem>()->GetCfg(Cfg::ItemType::FlushTowerDungeonChallenge)->ID, tries - 1);
  Open<View::TowerDungeonView>(&View::DungeonMainViewController::TowerDungeon);
  View::ViewUtility::OpenView("FlushTowerDungeonView").Forget();
  device->Until([&] {
    // The list can be open before its first cell exists, so both are checked on each try.
    if (auto* list = Device::Find<View::FlushTowerDungeonView>())
      if (auto* cell = list->Ui().listAdapter->CellOf(0)) Tap(*cell);
    return Device::Find<View::FlushTowerDungeonMainView>();
  });
  int32_t passed = 0;
  // At least two fights, and more while no layer has been passed. If the fourth fight brings the
  // first layer, the loop ends there; a seventh is never started, because the assertion stops at
  // round 6.
  for (int round = 0; round < 2 || passed == 0; ++round) {  // after a poor hand, he tries again
    ASSERT_LT(round, tries) << "he is far too strong for the first one";
    Fight<View::FlushTowerDungeonMainView>([](auto& ui) { return ui.btnChallenge; });
    if (HasFatalFailure()) return;
    auto tower = Game().GetModel<Modules::IFlushTowerDungeonModel>()->GetFlushTowerDungeonItemData();
    ASSERT_TRUE(tower);
    // The best layer may stay the same after a defeat, but it must not fall.
    EXPECT_GE(tower->ChallengeMaxLayers, passed);
    passed = tower->ChallengeMaxLayers;
    // The screen names the layer to be fought next: with 3 passed it shows 4.
    EXPECT_EQ(Device::Find<View::FlushTowerDungeonMainView>()->Ui().txtLayer->text, std::to_string(passed + 1));
  }
}

TEST_F(ModesTest, TheGuildsBoss) {
  View::ViewUtility::OpenView("MenuView", View::MenuViewParam{.Type = FeatureType::Guild}).Forget();
  // The screen can't be deduced from the arguments, so callers name it through operator(). Their
  // buttons return a plain Component pointer to match the one for joining.
  auto enter = [&]<class Screen>(auto button) {
    device->Until([&] {
      // The same loop first joins a guild and then enters: while the panel of members is hidden
      // the quick join is tapped, afterwards the wanted button.
      if (auto* page = Device::Find<View::GuildView>(); page && !Device::Find<Screen>())
        Tap((page->Ui().memberPanel->IsActive() ? button(page->Ui()) : page->Ui().btnQuickJoin.Get())->Object());
      return Device::Find<Screen>();
    });
    device->Wait(60);
    device->Look("before");
  };
  enter.operator()<View::GuildGreatHallView>([](auto& ui) -> Engine::Component* { return ui.btnHall.Get(); });
  // The other members are robots. They have a player's card, too.
  device->Until([&] {
    if (auto* member = Device::Find<View::GuildGreatHallView>()->Ui().list->CellOf(0))
      Tap(member->Get<View::GuildGreatHallItem>()->btnHead->Object());
    return Device::Find<View::PvpIndividuationView>();
  });
  device->Look("member");
  // The card lies over the hall, so it is closed first. With both gone, the guild's page is free
  // for the next entrance.
  View::ViewUtility::CloseView("PvpIndividuationView");
  View::ViewUtility::CloseView("GuildGreatHallView");

  enter.operator()<View::GuildSecretRealmView>([](auto& ui) -> Engine::Component* { return ui.btnRealm.Get(); });
  for (int left = 1; left >= 0; --left) {
    Fight<View::GuildSecretRealmView, View::GuildView>([](auto& ui) { return ui.btnChallenge; });
    if (HasFatalFailure()) return;
    auto& realm = Device::Find<View::GuildSecretRealmView>()->Ui();
    EXPECT_EQ(realm.btnChallenge->name->text, fmt::format("挑战{}/2", left));
    EXPECT_NE(realm.txtMyRank->text, "无");
  }
}

/// One whole run, with the game killed in the middle of a battle.
TEST_F(ModesTest, TheSecretDungeon) {
  GrowStrong();
  Open<View::SecretDungeonView>(&View::DungeonMainViewController::HigherDungeon);
  constexpr int32_t skyCoin = 100076;
  // Asked anew each time, since the game is replaced during the run. It gives null while no run is
  // going on.
  auto run = [] { return Game().GetModel<Modules::ISecretDungeonModel>()->GetChallengeDungeonDetail(); };
  std::set<std::pair<std::string, int32_t>> seen;  // each is looked at once
  // Makes one move, chosen by what is open. The order matters: whatever can lie over the map is
  // dealt with before the map itself. Questions are confirmed here, while Fight cancels them. If
  // nothing fits, nothing is tapped and the next step looks again.
  auto step = [&] {
    if (Device::Find<View::GeneralRewardView>()) return Tap(Engine::Vector2{0.5f, 0.99f});
    if (auto* question = Device::Find<View::ConfirmPopupView>()) return Tap(question->Ui().btnConfirm->Object());
    if (auto* enemies = Device::Find<View::SecretEnemyView>()) return Tap(enemies->Ui().btnSure->Object());
    if (auto* buffs = Device::Find<View::SecretBuffView>())
      return Tap(buffs->Ui().secretBuffItemList->GetBelow<View::SecretBuffItem>()->btnClick->Object());
    if (auto* effects = Device::Find<View::SecretEffectView>())
      return Tap(effects->Ui().secretEffectItemList->GetBelow<View::SecretEffectItem>()->btnClick->Object());
    if (auto* shop = Device::Find<View::SecretMysteriousShopView>()) return Tap(shop->Ui().btnBack->Object());
    auto* map = Device::Find<View::SecretChallengeView>();
    if (!map) {
      // Without a map, the first dungeon of the list is entered, which both starts a run and
      // resumes one.
      if (auto* entry = Device::Find<View::SecretDungeonView>()) Tap(*entry->Ui().ListAdapter->CellOf(0));
      return;
    }
    if (map->Ui().secretTransportCtrl->CommonTransportRoot->IsActive())
      return Tap(map->Ui().secretTransportCtrl->CommonTransportBtn->Object());
    // Of all the markers on the map, the first that is shown as selectable is taken.
    for (auto* marker : map->Ui().secretModuleViewCtrl->Object().GetAllBelow<View::SecretModuleItem>())
      if (marker->imgSelect->Object().IsActive()) return Tap(marker->btnClick->Object());
  };
  // The run counts as finished when it has three progress boxes.
  auto isOver = [&] { return run() && run()->ProgressBox.size() == 3; };
  bool wasKilled = false;
  // The limit ends a run that gets stuck; the assertion after the loop then reports it.
  for (int steps = 0; !isOver() && steps < 1000; ++steps) {
    if (!Battle::Current().IsBattle) {
      std::string now = Device::Screens();
      // A picture is taken only when this pair of screens and position is new. Its name is the
      // text up to the first space, or all of it if there is none.
      if (seen.emplace(now, run() ? run()->CurrentLevelData.PlayerPos : 0).second)
        device->Look(now.substr(0, now.find(' ')));
      step();
      device->Wait(10);
      continue;
    }
    // Happens once, in a battle of the second level, so that there is progress to lose. The wait
    // lets the battle get under way before the game ends.
    if (run()->CurrentLevel == 2 && !wasKilled) {
      wasKilled = true;
      device->Wait(300);
      EnterLobby();
      device->Wait(60);
      Open<View::SecretDungeonView>(&View::DungeonMainViewController::HigherDungeon);
      ASSERT_TRUE(run()) << "the run goes on";
      // Back to the top of the loop, because the restarted game may show any screen and need not
      // be in a battle.
      continue;
    }
    Play<View::SecretDungeonView>();
    if (HasFatalFailure()) return;
    device->Wait(60);
  }
  EXPECT_TRUE(wasKilled);
  ASSERT_TRUE(isOver());
  auto closeRewards = [&] {
    // Repeated until none is left, as one reward can be followed by another.
    device->Until([&] {
      if (Device::Find<View::GeneralRewardView>()) Tap(Engine::Vector2{0.5f, 0.99f});
      return !Device::Find<View::GeneralRewardView>();
    });
  };
  closeRewards();
  device->Look("end");
  for (const auto& chest :
       Device::Find<View::SecretChallengeView>()->Ui().secretTreatrueCtrl->chapterProgressButtonList) {
    // Each chest's reward must be closed before the next tap, or it would cover the other chests.
    Tap(chest->Object());
    device->Until([] { return Device::Find<View::GeneralRewardView>(); });
    closeRewards();
  }
  for (const auto& box : run()->ProgressBox) EXPECT_TRUE(box.is_got());
  device->Look("boxes");

  Tap(Device::Find<View::SecretChallengeView>()->Ui().featureButton->Object());
  device->Until([] { return Device::Find<View::SecretBuffIntroView>(); });
  device->Look("buffs");
  Device::Find<View::SecretBuffIntroView>()->Close();
  View::ViewUtility::OpenView("SecretDungeonShopView").Forget();
  // Nothing in this test hands out these coins, so he has to have some from the run for the
  // purchase to succeed.
  int64_t had = Count(skyCoin);
  // Taps the first offer again and again until the coins have dropped, which shows that the
  // purchase went through.
  device->Until([&] {
    if (auto* shop = Device::Find<View::SecretDungeonShopView>())
      if (auto* offer = shop->Ui().gridAdapter->Object().GetBelow<View::DungeonShopItem>()) Tap(offer->Object());
    return Count(skyCoin) < had;
  });
  device->Look("shop");
}

}  // namespace
