/*
 * Drives the whole game on a simulated device: it enters battles from the lobby or a dungeon,
 * plays or cuts them short, and checks what the models and the screens show afterwards. Time moves
 * as the device steps frames, so a test states a condition and lets Until step the game until it
 * holds. Many of these conditions also act, for they tap or check something each time they are
 * evaluated. Developer commands and purchases go through a server, and the tests wait for the
 * models to show the answer before they build on it. Some tests also destroy the device or switch
 * accounts halfway, and after that nothing found earlier may be used.
 */
#include "FightTest.h"
#include "app/entry/EntryView.h"
#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/core/BattleEvents.h"
#include "battle/roles/BattleTower.h"
#include "battle/world/PrepareBattle.h"
#include "features/dungeons/hub/DungeonMainView.h"
#include "features/dungeons/secret/SecretBattle.h"
#include "features/dungeons/secret/SecretDungeonModuleCtrl.h"
#include "features/dungeons/towers/ITowerDungeonModel.h"
#include "features/dungeons/towers/screens/TowerDungeonView.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/core/account/SwitchAccountManager.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "game/interfaces/defenses/wall/IDefensiveWallModel.h"
#include "game/interfaces/defenses/wall/IDefensiveWallSystem.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"
#include "game/interfaces/dungeons/trials/IArtifactDungeonSystem.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace {

using namespace App::Runtime;
using BattleTest = FightTest;

TEST_F(BattleTest, TheFirstChapterIsFoughtFromTheLobbyAndBack) {
  Start();
  device->Until(Device::IsInLobby);
  device->Wait(60);
  // The second round starts from the lobby as the first battle left it, so it fails if the way
  // back leaves something behind that blocks the next start.
  for (int round = 0; round < 2; ++round) {
    device->Look("lobby");
    // The condition is evaluated before each frame, so the tap is repeated until a battle runs.
    // One tap wouldn't do, as it may land on whatever covers the button at that moment.
    device->Until([&] {
      // The button may be covered by news of the last battle, or by an offer after a defeat.
      View::ViewUtility::CloseView("GiftPackPopupView");
      if (auto* lobby = Device::Find<View::MainView>()) Tap(*lobby->ViewObject()->FindBelow("btnChallenge"));
      return Battle::Current().IsBattle;
    });
    device->Until([] {  // heroes are tapped through this camera, and the background fills its view
      auto* camera = Engine::Camera::Main();
      return camera && camera->Object().name == "Main Camera";
    });
    Play();
    // A fatal assertion in a helper ends only that helper. Without this check the test would go on
    // from a screen that it never reached.
    if (HasFatalFailure()) return;
    device->Wait(60);
  }
  auto& game = GameArchitecture::Interface();
  EXPECT_TRUE(std::ranges::any_of(game.GetModel<Modules::IHeroModel>()->GetHeroBonds(), [&](const auto& bond) {
    return game.GetSystem<Modules::IHeroSystem>()->HasUnreceivedBondReward(bond.BondType);
  })) << "a reward waits for the hands that he has formed";
  auto title = Device::Find<View::MainView>()->ViewObject()->FindBelow("txtCards")->Get<Engine::Text>();
  EXPECT_EQ(title->text, Text("上次出战")) << "the lobby shows the heroes who have just fought";
  device->Look("lobby");
}

TEST_F(BattleTest, WhatHeThinksOfTheGameIsAskedAfterAllNews) {
  Start();
  device->Until(Device::IsInLobby);
  auto& game = GameArchitecture::Interface();
  // News of unlocked features is held back here, since the jump to chapter 2 would otherwise bring
  // it into the lobby before the battle.
  game.GetSystem<Modules::IChapterSystem>()->SetCanShowFeatureUnlockView(false);
  game.GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(2, Cfg::ChapterType::Normal);
  // The command is answered by the server, so the model lags behind it. With 2 as the highest
  // passed chapter, the current one becomes 3, and that is the chapter entered next.
  device->Until([&] { return game.GetModel<Modules::IChapterModel>()->CurrentChapterCfg()->Id == 3; });
  game.GetSystem<Modules::IChapterSystem>()->EnterDungeon(3);
  device->Until([] { return Battle::Current().Entry.ChapterId == 3; });
  // This asks for chapter 1 while chapter 3 is still loading. The first choice has to stand, which
  // the last check proves: had the second entry replaced it, chapter 3 wouldn't be passed.
  game.GetSystem<Modules::IChapterSystem>()->EnterDungeon(1);  // the loading screen doesn't cover the lobby yet
  device->Until([] { return Battle::Current().IsBattle; });
  Brook::Runtime::TypeEventSystem::Global().Send(Game::Runtime::System::Battle::PassLevel{12});
  auto question = [] { return Device::Find<View::ConfirmPopupView>(); };
  // The condition checks as well as waits: whenever it is evaluated, the question must not share
  // the screen with a reward or a new joker. EXPECT doesn't stop the test, so play goes on until
  // the question appears.
  PlayUntil([&] {
    bool isNews = Device::Find<View::GeneralRewardView>() || Device::Find<View::BattleNewJokerView>();
    EXPECT_FALSE(isNews && question());
    return question() != nullptr;
  });
  EXPECT_EQ(question()->Ui().txtContent->text, "你觉得这个游戏怎么样？");
  EXPECT_TRUE(game.GetSystem<Modules::IChapterSystem>()->IsPassed(3)) << "the battle that he fought counts";
}

// Two vouchers are spent in two places, the refresh of the offered heroes and the doubled reward.
// Each time a second tap follows at once, before the server has answered, and it must not cost him
// what the voucher has bought. The count goes from 2 to 1 to 0.
TEST_F(BattleTest, AVoucherInsteadOfAnAdvertIsNeverWasted) {
  constexpr int32_t voucher = Modules::ItemIDFlag::CharteredBook;
  Start();
  device->Until(Device::IsInLobby);
  auto& game = GameArchitecture::Interface();
  auto vouchers = [&] { return game.GetSystem<Modules::IItemSystem>()->GetItemCount(voucher); };
  auto& developer = *game.GetUtility<ApiEndPoint>()->GMApi;
  game.GetSystem<Modules::IChapterSystem>()->SetCanShowFeatureUnlockView(false);
  developer.GMChapterSetHighestPassed(2, Cfg::ChapterType::Normal);
  developer.GMAddItem(voucher, 2, false);
  device->Until([&] { return vouchers() == 2; });
  game.GetModel<Modules::IPlayerModel>()->InitWatchADInfo(true);
  game.GetSystem<Modules::IChapterSystem>()->EnterDungeon(3);
  // The view can be found before its offers are active, and the taps below need the offers
  // themselves.
  device->Until([] {
    auto* offer = Device::Find<View::BattleRecruitView>();
    return offer && offer->Ui().offers->IsActive();
  });
  device->Wait(60);
  auto& battle = Battle::Current();
  // With no free refresh left and one for an advert, the refresh button has to take the advert's
  // way, where a voucher pays instead.
  battle.Entry.RecruitRefreshTimes = 0;
  battle.Entry.AdRecruitRefreshTimes = 1;
  Finger finger{*device->loop};
  auto& offer = Device::Find<View::BattleRecruitView>()->Ui();
  finger.Tap(offer.btnRefresh->Object());
  finger.Tap(offer.battleHeroItemList[0]->btnGet->Object());  // before the answer
  // The voucher leaves the count when the answer arrives. The ten frames after it give a wrongly
  // accepted card time to reach the hand, so that the check for an empty hand means something.
  device->Until([&] { return vouchers() == 1; });
  device->Wait(10);
  EXPECT_EQ(game.GetSystem<Game::Runtime::System::Battle::BattleHerosPrepareSystem>()->Hand().GetCount(), 0);
  EXPECT_EQ(battle.Entry.AdRecruitRefreshTimes, 0) << "he sees other heroes";

  Brook::Runtime::TypeEventSystem::Global().Send(Game::Runtime::System::Battle::PassLevel{12});
  device->Until([] { return Device::Find<View::NewBattleResultView>() != nullptr; });
  device->Wait(60);
  auto& result = Device::Find<View::NewBattleResultView>()->Ui();
  // Both ways to collect the reward are tapped in a row. The first must win: the last voucher is
  // gone and one doubled reward is counted, although the plain button was tapped before the screen
  // closed.
  finger.Tap(result.genBtnDouble->Object());
  finger.Tap(result.genBtnOne->Object());
  device->Until([] { return !Device::Find<View::NewBattleResultView>(); });
  device->Wait(10);
  EXPECT_EQ(vouchers(), 0);
  EXPECT_EQ(game.GetModel<Modules::IChapterModel>()->NormalChapterData().DropDoubleRewardCount, 1);
}

// The game is killed twice while the result of a battle is on the screen, first in a chapter and
// then in an artifact dungeon. After the restart the loot has to be shown and owned, and another
// start must not hand it out again.
TEST_F(BattleTest, WhatHeHasWonOutlivesAKilledGame) {
  constexpr int32_t gold = 100001, emblem = 100064;
  // This names the function and doesn't call it. The device is destroyed and built again below, so
  // each game() has to ask for the architecture anew; a reference to the object itself could
  // outlive it.
  auto& game = GameArchitecture::Interface;
  auto count = [&](int32_t item) { return game().GetSystem<Modules::IItemSystem>()->GetItemCount(item); };
  auto start = [&] {
    EnterLobby();
    device->Wait(60);
  };
  // Destroying the device shuts the game down in good order, and it may save its settings on the
  // way. To imitate a kill, the settings are read before that and written back before the next
  // start, so the new game finds them as they were with the result on the screen.
  auto killAtResult = [&] {
    device->Until([] { return Device::Find<View::NewBattleResultView>() != nullptr; });
    device->Wait(120);
    device->Look("result");
    std::string settings = Device::Folder() + "/preferences.json";
    auto left = Engine::ReadFile(settings);
    device.reset();
    Engine::WriteFile(settings, *left);  // a killed game can't write anything more
    start();
    device->Look("loot");
    EXPECT_TRUE(Device::Find<View::GeneralRewardView>());
  };

  start();
  // The gold is counted before the battle, since the check afterwards asks for a gain and not for
  // a fixed sum.
  int64_t had = count(gold);
  device->Until([&] {
    if (auto* lobby = Device::Find<View::MainView>()) Tap(*lobby->ViewObject()->FindBelow("btnChallenge"));
    return Battle::Current().IsBattle;
  });
  PlayUntil([] { return Battle::Current().Level->CurWave() > 1; });  // a wave pays
  if (HasFatalFailure()) return;
  Brook::Runtime::TypeEventSystem::Global().Send(Game::Runtime::System::Battle::PassLevel{12});
  killAtResult();
  // This count, taken after the first restart, already includes the loot. The next start must show
  // the same number and no reward screen; a larger one would mean that the loot was paid twice.
  int64_t has = count(gold);
  EXPECT_GT(has, had);
  EXPECT_TRUE(game().GetSystem<Modules::IChapterSystem>()->IsPassed(1));

  start();
  EXPECT_FALSE(Device::Find<View::GeneralRewardView>()) << "once";
  EXPECT_EQ(count(gold), has);
  game().GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(6, Cfg::ChapterType::Normal);
  // The dungeon opens when the server's answer to the chapter command has arrived, so entering it
  // has to wait for that.
  device->Until([&] { return game().GetSystem<Modules::IArtifactDungeonSystem>()->IsUnlocked(1); });
  game().GetSystem<Modules::IArtifactDungeonSystem>()->EnterDungeon(1, 101);
  device->Until([] { return Battle::Current().IsBattle; });
  Brook::Runtime::TypeEventSystem::Global().Send(Game::Runtime::System::Battle::PassLevel{5});
  killAtResult();
  // Unlike the gold, this is an absolute count. It relies on the player having none of this item
  // before the dungeon, and it would also catch loot that is credited twice.
  EXPECT_EQ(count(emblem), 60);
}

// The account is switched once in the middle of a battle and once when leaving it has just begun.
// Both times the login screen has to stand alone, and a new battle must be able to start
// afterwards.
TEST_F(BattleTest, ABattleEndsWhenAnotherAccountTakesOver) {
  auto fight = [&] {
    device->Until(Device::IsInLobby);
    device->Until([&] {
      if (auto* lobby = Device::Find<View::MainView>()) Tap(*lobby->ViewObject()->FindBelow("btnChallenge"));
      return Battle::Current().IsBattle;
    });
    device->Wait(60);
  };
  Start();
  for (bool isLeaving : {false, true}) {
    fight();
    // Leaving this battle would normally open the mail. The action is set so that there is
    // something to go wrong: if the switch still carried it out, MailView would turn up among the
    // screens checked below.
    Battle::Current().Entry.LeaveAction = Game::Runtime::System::Battle::LeaveTo(Cfg::FeatureType::Main, {"MailView"});
    // The event is sent right before the switch, with no frame between them, so the switch meets a
    // battle that is on its way out.
    if (isLeaving) GameArchitecture::Interface().SendEvent(Game::Runtime::System::Battle::LeaveBattleEvent{true});
    SwitchAccountManager::SwitchAccout();
    device->Until([] { return Device::Find<Kestrel::App::Views::EntryView>() != nullptr; });
    device->Wait(30);
    EXPECT_FALSE(Battle::Current().IsBattle);
    // Screens() puts a space after each name, so this text matches just when EntryView is the one
    // view open. The thirty frames before it let late views show themselves.
    EXPECT_EQ(Device::Screens(), "EntryView ") << "nothing of the former player";
    Tap(Device::Find<Kestrel::App::Views::EntryView>()->Ui().btnStart->Object());
  }
  // The loop ends at the login after the second switch. One more battle shows that this way out,
  // too, leaves the game able to fight.
  fight();
}

TEST_F(BattleTest, NoFrameIsDarkOnTheWayInAndOut) {
  Start();
  device->Until(Device::IsInLobby);
  device->Wait(60);
  // A view counts as a screen if it hides the others when it is on top. It must also be drawn: an
  // enabled canvas with an alpha of 0 would still leave the frame dark.
  auto isScreenSeen = [] {
    return std::ranges::any_of(Kestrel::Core::UI::UIManager::Instance().SortedViews(), [](const auto* view) {
      const auto& ui = *view->Controller();
      return ui.hideOtherViewWhenThisOnTop && ui.canvas->IsEnabled() && ui.canvasGroup->alpha > 0;
    });
  };
  Finger{*device->loop}.Tap(*Device::Find<View::MainView>()->ViewObject()->FindBelow("btnChallenge"));
  // Until evaluates its condition before each step, so the check inside it looks at the frames one
  // by one. In each, either the battle has begun or a screen covers the view.
  device->Until([&] {
    EXPECT_TRUE(Battle::Current().IsBattle || isScreenSeen());
    return Battle::Current().IsBattle;
  });
  GameArchitecture::Interface().SendEvent(Game::Runtime::System::Battle::LeaveBattleEvent{true});
  // On the way out it is the battle's scene that counts, not IsBattle: as long as the scene exists
  // there is something to see, and once it is gone a screen has to be there. The wait ends when
  // the scene is gone and the lobby is back.
  auto isField = [] { return Battle::Current().Parents.Scene.Get() != nullptr; };
  device->Until([&] {
    EXPECT_TRUE(isField() || isScreenSeen());
    return !isField() && Device::Find<View::MainView>();
  });
}

TEST_F(BattleTest, TheGameCanBeClosedWhileABattleLoads) {
  // Each number is how many frames the loading may run on before the device is destroyed, so the
  // game is closed at four different stages of it. The variable is a copy and is counted down to 0
  // below.
  for (int frames : {0, 1, 3, 8}) {
    EnterLobby();
    device->Until([&] {
      if (auto* lobby = Device::Find<View::MainView>())
        Finger{*device->loop}.Tap(*lobby->ViewObject()->FindBelow("btnChallenge"));
      // The hero data provider marks the moment when the battle's entry has been filled in, well
      // before IsBattle would tell of a running battle. The frames are counted from here.
      return Battle::Current().Entry.HeroDataProvider != nullptr;
    });
    for (; frames > 0; --frames) device->loop->Step();
    // The capture starts right before the device goes, so it holds what is logged during the
    // shutdown and not what loading has logged.
    Engine::Log::Capture log;
    device.reset();
    EXPECT_FALSE(log.Has(""));
  }
}

TEST_F(BattleTest, TowersShootFromADressedWall) {
  Start();
  device->Until(Device::IsInLobby);
  auto& game = GameArchitecture::Interface();
  auto& developer = *game.GetUtility<ApiEndPoint>()->GMApi;
  for (int32_t item : {31101, 31201, 33001}) developer.GMAddItem(item, 1, false);
  constexpr int32_t bolt = 31101, frost = 31201, skin = 33001;
  const auto& towers = *game.GetModel<Modules::IDefenseTowerModel>();
  const auto& wall = *game.GetModel<Modules::IDefensiveWallModel>();
  // The upgrade needs the skin that was just ordered from the server, so this waits until the
  // system would accept it.
  device->Until([&] { return game.GetSystem<Modules::IDefensiveWallSystem>()->CanSkinUpgrade(skin); });
  game.GetSystem<Modules::IDefenseTowerSystem>()->SetTowerToBattle(bolt, 1, {});
  game.GetSystem<Modules::IDefenseTowerSystem>()->SetTowerToBattle(frost, 2, {});
  game.GetSystem<Modules::IDefensiveWallSystem>()->StarLevelUpSkin(skin, 0);
  // Both towers must be in their places and the skin must have risen from star 0 to 1 before it is
  // put on. These are separate requests, so one wait covers all their results.
  device->Until([&] { return wall.GetSkinStar(skin) == 1 && towers.GetBattleDefensiveTowers().size() == 2; });
  game.GetSystem<Modules::IDefensiveWallSystem>()->WearRealSkin(skin);
  device->Until([&] { return wall.CurrentWearRealSkinId() == skin; });
  device->Wait(60);
  device->Until([&] {
    if (auto* lobby = Device::Find<View::MainView>()) Tap(*lobby->ViewObject()->FindBelow("btnChallenge"));
    return Battle::Current().IsBattle;
  });
  using Game::Runtime::System::Battle::BattleTower;
  // Counts the towers that have hurt someone, each once however often it hit. Other children of
  // the player's object have no BattleTower and are passed over. A result of 2 means that both
  // towers placed before the battle have shot.
  auto shooting = [] {
    int count = 0;
    for (auto* object : Battle::Current().Parents.Player->Children())
      if (auto* tower = object->Get<BattleTower>()) count += tower->Data().HurtCount() > 0 ? 1 : 0;
    return count;
  };
  PlayUntil([&] { return shooting() == 2; });
  device->Look("towers");
}

TEST_F(BattleTest, NothingOpensOverTheLoginOfAnotherAccount) {
  Start();
  device->Until(Device::IsInLobby);
  auto& game = GameArchitecture::Interface();
  game.GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(6, Cfg::ChapterType::Normal);  // much to announce
  device->Until(
      [&] { return game.GetSystem<Modules::IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::EndlessDungeon); });
  // Forget starts the opening without waiting for it. The account is switched only when the
  // dungeon page is really there, so that there are pages and announcements that could end up over
  // the login.
  View::ViewUtility::OpenView("MenuView", View::MenuViewParam{.Type = Cfg::FeatureType::Challenge}).Forget();
  device->Until([] { return Device::Find<View::DungeonMainView>() != nullptr; });
  SwitchAccountManager::SwitchAccout();
  device->Until([] { return Device::Find<Kestrel::App::Views::EntryView>() != nullptr; });
  // A second of quiet frames gives delayed announcements the chance to open. Without it the check
  // would pass simply because they had not come yet.
  device->Wait(60);
  EXPECT_EQ(Device::Screens(), "EntryView ");
}

TEST_F(BattleTest, TheAbyssIsFoughtFromItsDoorAndBack) {
  Start();
  device->Until(Device::IsInLobby);
  device->Wait(60);
  auto& game = GameArchitecture::Interface();
  game.GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(3, Cfg::ChapterType::Normal);
  device->Until([&] { return game.GetSystem<Modules::IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::TowerDungeon); });
  View::ViewUtility::OpenView("MenuView", View::MenuViewParam{.Type = Cfg::FeatureType::Challenge}).Forget();
  device->Until([&] {
    if (auto* hub = Device::Find<View::DungeonMainView>()) Tap(hub->Ui().TowerDungeon->Object());
    return Device::Find<View::TowerDungeonView>();
  });
  device->Wait(60);
  device->Look("abyss");
  // A question lies over the abyss and has to be answered first, so it is looked for before the
  // challenge button. Each evaluation taps one of the two, until the battle runs.
  device->Until([&] {
    if (auto* question = Device::Find<View::ConfirmPopupView>())
      Tap(question->Ui().btnCancel->Object());
    else if (auto* abyss = Device::Find<View::TowerDungeonView>())
      Tap(abyss->Ui().btnChallenge->Object());
    return Battle::Current().IsBattle;
  });
  Play<View::TowerDungeonView>();
  if (HasFatalFailure()) return;
  device->Wait(60);
  device->Look("abyss");
  EXPECT_TRUE(Device::Find<View::DungeonMainView>()) << "the lobby's page below it";
  int32_t passed = game.GetModel<Modules::ITowerDungeonModel>()->GetHighestPassedLayer();
  // The page shows the layer to fight next: with 1 as the highest passed layer it must read 2.
  EXPECT_EQ(Device::Find<View::TowerDungeonView>()->Ui().txtLayer->text, std::to_string(passed + 1));
}

struct GrownPlayerTest : BattleTest {
  GrownPlayerTest() : BattleTest(true) {}
};

// A run is broken off in the middle of a battle and taken up again by a newly started game. The
// hand and the cards on offer must come back unchanged, and the battle must then be playable to
// its end.
TEST_F(GrownPlayerTest, ARunThroughTheSecretDungeonSurvivesAKilledGame) {
  auto game = []() -> GameArchitecture& { return GameArchitecture::Interface(); };
  // This gives nothing until a run exists and its details have arrived, so it serves as the
  // condition to wait for, both after choosing the difficulty and after the restart.
  auto run = [&] { return game().GetModel<Modules::ISecretDungeonModel>()->GetChallengeDungeonDetail(); };
  auto fight = [&](int32_t pos) {
    game().GetSystem<Modules::ISecretDungeonSystem>()->ModuleCtrl().Go(pos).Forget();
    device->Until([] { return Battle::Current().IsBattle; });
  };
  // The hand is reduced to a map from hero to stars, a copy that outlives the first game. Two
  // hands are equal if they hold the same heroes with the same stars, whatever the order of the
  // cards.
  auto hand = [&] {
    std::map<int, int> cards;  // stars by hero
    for (const auto* card : game().GetSystem<Game::Runtime::System::Battle::BattleHerosPrepareSystem>()->Hand().Cards())
      cards[card->ID()] = card->Star;
    return cards;
  };
  Start();
  device->Until(Device::IsInLobby);
  device->Wait(60);
  game().GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(6, Cfg::ChapterType::Normal);
  game().GetSystem<Modules::ISecretDungeonSystem>()->SelectDiff(1).Forget();
  device->Until([&] { return run(); });
  fight(2);
  // Stars are added up instead of counting cards. One hero with two stars and another with one
  // make 3, just as three different heroes do.
  PlayUntil([&] {  // three choices: a card that comes again raises its star
    int stars = 0;
    for (auto [hero, own] : hand()) stars += own;
    return stars >= 3;
  });
  if (HasFatalFailure()) return;
  device->Until([&] { return !run()->SelectHeroList.empty(); });  // the server knows the next cards
  // The hand and the offer are copied here, because the next Start replaces the game that they
  // belong to.
  auto before = hand();
  auto offer = run()->SelectHeroList;

  Start();
  device->Until([] { return Device::Find<Kestrel::App::Views::EntryView>() != nullptr; });
  device->Wait(25);
  Tap(Device::Find<Kestrel::App::Views::EntryView>()->Ui().btnStart->Object());
  device->Until(Device::IsInLobby);
  device->Until([&] { return run(); });
  EXPECT_EQ(run()->SelectHeroList, offer);
  device->Wait(60);
  fight(2);
  EXPECT_EQ(hand(), before);
  device->Look("secret");
  // The offer that was open when the game broke off has to be on the screen again before play goes
  // on.
  device->Until([] {
    auto* recruit = Device::Find<View::BattleRecruitView>();
    return recruit && recruit->Ui().offers->IsActive();
  });
  Play<View::DungeonMainView>();
  if (HasFatalFailure()) return;
  EXPECT_EQ(run()->SaveBattleData.select_hero_times(), 7);
  EXPECT_EQ(run()->CurrentLevelData.PlayerPos, 2);
  const auto& left = run()->SaveBattleData;
  EXPECT_GT(left.wall_data().current_hp(), 0);
  // The next battle is prepared from what was saved. The saved maximum already contains the runes,
  // so the wall's final HP must equal it; a higher value would mean that they were added a second
  // time.
  auto again = Modules::PrepareSecretBattle(left, 5, {}).WallDataProvider->GetAllAttrsCtrl();
  EXPECT_EQ(again.GetFinalAttrValue(Cfg::Role::AttrType::HP), left.wall_data().max_hp()) << "runes count once";
}

}  // namespace
