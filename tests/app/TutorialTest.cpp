#include "../Finger.h"
#include "Backend.h"
#include "Device.h"
#include "app/entry/EntryView.h"
#include "battle/cards/CardEvents.h"
#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/screens/bonds/BattleFetterView.h"
#include "battle/screens/jokers/BattleJokerView.h"
#include "battle/screens/jokers/BattleNewJokerView.h"
#include "battle/screens/popups/NewEnemyView.h"
#include "battle/screens/recruit/BattleRecruitView.h"
#include "battle/screens/result/NewBattleResultView.h"
#include "battle/world/BattleSystem.h"
#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"
#include "engine/ui/Events.h"
#include "features/heroes/screens/HeroTipsView.h"
#include "features/tutorial/IGuideTempModel.h"
#include "features/tutorial/screens/GuideTempView.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "ui/kit/FeatureButton.h"
#include "ui/main/features/FeatureUnlockView.h"
#include "ui/main/lobby/MainChapterSubView.h"
#include "ui/main/lobby/MainView.h"
#include "ui/main/rewards/GeneralRewardView.h"

namespace {

using namespace App::Runtime;
using Engine::PointerEvents;
namespace Battle = Game::Runtime::System::Battle;

/// A new player on his first day.
///
///   PICTURES=folder test_app --gtest_filter='TutorialTest.*' saves what he is taught.
struct TutorialTest : DeviceTest {
  void Start() {
    device.reset();
    device.emplace(Kestrel::App::GameOptions{.content = "build/content", .server = server.Address()});
  }
  /// Closes the game and enters it again.
  void Restart() {
    Start();
    device->Until([] { return Device::Find<Kestrel::App::Views::EntryView>() != nullptr; });
    device->Wait(25);
    Finger{*device->loop}.Tap(Device::Find<Kestrel::App::Views::EntryView>()->Ui().btnStart->Object());
  }
  /// The step that is currently shown.
  static View::GuideTempViewController* Lesson() {
    auto* view = Device::Find<View::GuideTempView>();
    return view && view->IsOpen() && view->Ui().parts->IsActive() ? &view->Ui() : nullptr;
  }
  /// Taps beside a popup that closes that way.
  void ClosePopup() {
    if (Device::Find<View::GeneralRewardView>() || Device::Find<View::FeatureUnlockView>() ||
        Device::Find<View::NewEnemyView>())
      Finger{*device->loop}.Tap(Engine::Vector2{0.42f, 0.02f});
  }
  /// Does what `steps` steps ask for, and takes the first card where they leave a choice. Stops early if `isOver`.
  /// Returns the number of steps done.
  int Follow(int steps, const std::function<bool()>& isOver = [] { return false; }) {
    int done = 0;
    while (done < steps && !isOver()) {
      int frame = 0;
      device->Until([&] {
        if (Lesson() || isOver() || ++frame % 60) return Lesson() || isOver();
        auto* recruit = Device::Find<View::BattleRecruitView>();
        if (recruit && recruit->Ui().offers->IsActive())
          PointerEvents::Click(recruit->Ui().battleHeroItemList[0]->btnGet->Object());
        else if (auto* joker = Device::Find<View::BattleJokerView>())  // a boss has died early
          PointerEvents::Click(Device::Choice(joker->Ui()));
        else if (auto* bonds = Device::Find<View::BattleFetterView>())
          PointerEvents::Click(bonds->Ui().btnClose->Object());
        else
          ClosePopup();
        return false;
      });
      device->Wait(15);  // something may still be about to cover it
      device->Look("Lesson");
      auto* ui = Lesson();
      if (!ui) continue;  // something else has opened meanwhile
      auto& next = ui->clickHole->Object().IsActive()    ? ui->btn
                   : ui->btnObvious->Object().IsActive() ? ui->btnObvious
                                                         : ui->btnDialog;
      Finger{*device->loop}.Tap(next->Object());
      ++done;
      device->Wait(5);
    }
    return done;
  }
  static constexpr int32_t fragment = 210202;  // of a hero; the first victory brings some
  static GameArchitecture& Game() { return GameArchitecture::Interface(); }
  static int32_t Chapter() { return Game().GetModel<Modules::IChapterModel>()->CurrentChapterCfg()->Id; }

  Backend::Server server{{.content = "build/content", .tutorial = true, .developer = true, .clock = SinceNoon}};
  std::optional<Device> device;
};

TEST_F(TutorialTest, WhoFollowsTheFingerComesToTheSecondChapter) {
  Start();
  device->Until([] {
    using Kestrel::Core::Audio::AudioManager;
    auto music = AudioManager::HasInstance() ? AudioManager::Instance().CurrentBGMClip() : nullptr;
    EXPECT_FALSE(music && music->name == Rows().TbAudioConstant->BGMzhujiemian) << "he hasn't been in the lobby yet";
    return Battle::Battle::Current().IsBattle;
  });
  Follow(3);

  // He closes the game in the middle of the lesson, which then starts again.
  Restart();
  Follow(5);
  device->Until([&] {
    ClosePopup();
    auto* recruit = Device::Find<View::BattleRecruitView>();
    return recruit && recruit->Ui().offers->IsActive() && !recruit->Ui().objMask->IsActive();  // he may choose
  });
  // The next lesson needs a card that completes a bond, but by chance none comes before his hand is full.
  auto& battle = Battle::Battle::Current();
  Game().SendEvent(Battle::ChangeRecruitHeroEvent{
      .CfgList = std::make_shared<std::vector<const Cfg::HeroCfg*>>(1, &battle.Tables->TbHero.Get(102))});
  Follow(1);
  battle.Wall->RefRoleData()->SetHP(400);
  for (int i = 0; i < 20; ++i)  // the last one comes when a crowd is close to a damaged wall
    battle.Enemies->Call(battle.Entry.EnemyChapterData->EnemyInfo.front().Id, {0, battle.GetSceneYPer(0.35f)});
  auto& grail = *Game().GetSystem<Battle::BattleSystem>();
  EXPECT_TRUE(grail.IsArtifactSkillDue());
  Follow(1);
  device->Wait(60);
  EXPECT_FALSE(Game().GetSystem<Modules::IGuideTempSystem>()->IsGuideShowing());
  device->Until([&] { return !grail.IsArtifactSkillDue(); });  // the tap has used it

  // Two waves don't always bring what all twelve do: a fragment of a hero.
  Game().GetUtility<ApiEndPoint>()->GMApi->GMAddItem(fragment, 1, false);
  Brook::Runtime::TypeEventSystem::Global().Send(Battle::PassLevel{12});
  device->Until([&] {
    if (auto* result = Device::Find<View::NewBattleResultView>())
      for (auto& button : {result->Ui().genBtnOne, result->Ui().genBtnCommonOne})
        if (button->Object().IsActive()) PointerEvents::Click(button->Object());
    ClosePopup();
    if (auto* unlocked = Device::Find<View::BattleNewJokerView>())
      PointerEvents::Click(unlocked->Ui().btnClose->Object());
    return Device::Find<View::MainView>() != nullptr;
  });
  Follow(2);  // he raises a hero
  device->Wait(30);
  EXPECT_TRUE(Device::Find<View::HeroTipsView>()) << "he may go on raising him";
  EXPECT_FALSE(Lesson()) << "from here on he does what he likes";
  View::ViewUtility::CloseView("HeroTipsView");
  View::ViewUtility::OpenView("MenuView", View::MenuViewParam{.Type = Cfg::FeatureType::Main}).Forget();
  device->Until([] { return Device::Find<View::MainView>() != nullptr; });
  device->Wait(30);
  auto& lobby = Device::Find<View::MainView>()->Ui().Object();
  EXPECT_LE(lobby.GetAllBelow<View::FeatureButton>(false).size(), 3U) << "a beginner sees only what he can use";
  PointerEvents::Click(lobby.GetBelow<View::MainChapterSubViewController>()->btnChallenge->Object());
  device->Until([] { return Battle::Battle::Current().IsBattle; });
  EXPECT_EQ(Chapter(), 2);
  EXPECT_FALSE(Battle::Battle::Current().Entry.IsGuide);
}

TEST_F(TutorialTest, WhoClosesTheGameGoesOnWhereHeWas) {
  // He raises a hero, in 2 steps.
  const std::vector<std::pair<int, int>> cases = {{0, 2}, {1, 2}, {2, 0}};
  auto isOver = [] { return Engine::Contains(Game().GetModel<Modules::IGuideTempModel>()->CompletedGroupIds(), 202); };
  for (auto [done, left] : cases) {
    SCOPED_TRACE(done);
    device.reset();
    Device::Reset();
    Start();
    device->Until([] { return Battle::Battle::Current().IsBattle; });
    auto& developer = *Game().GetUtility<ApiEndPoint>()->GMApi;
    developer.GMAddItem(fragment, 1, false);
    developer.GMChapterSetHighestPassed(1, Cfg::ChapterType::Normal);
    device->Until(
        [] { return Game().GetModel<Modules::IChapterModel>()->NormalChapterData().HighestPassedChapterCfgId; });
    Restart();
    EXPECT_EQ(Follow(done), done);
    device->Wait(25);  // until the server knows
    Restart();
    EXPECT_EQ(Follow(20, isOver), left);
    EXPECT_EQ(Chapter(), 2);
  }
}

TEST_F(TutorialTest, WhoIsNotLetIntoTheBattleComesToTheLobby) {
  Start();
  device->http->answer = [](const std::string& url) -> std::optional<Engine::HttpResponse> {
    if (url.find("EnterDungeon") == std::string::npos) return std::nullopt;
    return Engine::HttpResponse{.failed = true, .status = 500, .error = "out of order"};
  };
  device->Until(Device::IsInLobby);
  EXPECT_TRUE(Device::Find<View::MainView>());
  EXPECT_FALSE(Lesson());
}

}  // namespace
