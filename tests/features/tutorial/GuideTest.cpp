/*
 * Checks the tutorial from its conditions and stored progress to the overlay that leads the player
 * and the tasks that follow. GuideTest builds a game with plain screens and a scripted backend;
 * its subclasses load small tables and bring the player to the chapter and screen where a group is
 * due. Server messages are handed in through Tell, requests are read back from http, and taps go
 * through the screen, so a test sees whether the overlay or the view below gets them. Tables have
 * to be in place before the part that reads them starts.
 */
#include "../../net/FakeBackend.h"
#include "../../ui/ScreenTest.h"
#include "battle/core/Battle.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/economy/Guides.h"
#include "config/units/Heroes.h"
#include "features/chapters/ChapterModel.h"
#include "features/tutorial/GuideCondition.h"
#include "features/tutorial/GuideEvents.h"
#include "features/tutorial/GuideTempModel.h"
#include "features/tutorial/GuideTempSystem.h"
#include "features/tutorial/screens/GuideTaskView.h"
#include "features/tutorial/screens/GuideTempView.h"
#include "features/tutorial/tasks/GuideTaskModel.h"
#include "features/tutorial/tasks/GuideTaskSystem.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "game/core/popups/PopupEvents.h"
#include "game/interfaces/tutorial/FeatureGuideEvents.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Kestrel::App::Api::ServerMessage;
using Kestrel::Core::UI::UIManager;
namespace Battle = Game::Runtime::System::Battle;

/// A screen with one button, under the name that the guide asks for.
template <int Number>
struct PlainView : Screen<> {
  // Counts the clicks that reach the button, and not those that an overlay catches. The template's
  // number only makes each screen a type of its own, which the registry needs to keep them apart.
  int taps = 0;
  void OnCreate() override {
    this->Ui().Object().template GetBelow<Engine::Button>()->SetClick([this] { ++taps; });
  }
};
using LobbyView = PlainView<0>;
using PopupView = PlainView<1>;
using BattleView = PlainView<2>;
using ResultView = PlainView<3>;
using FetterView = PlainView<4>;

struct GuideTest : ScreenTest {
  GuideTest() : ScreenTest(Screens()) {
    auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
    views.Add<LobbyView>("MainView");
    views.Add<PopupView>("PopupView");
    views.Add<BattleView>("NewBattleView");
    views.Add<ResultView>("NewBattleResultView");
    views.Add<FetterView>("BattleFetterView");
    // Replaced before the API starts, so that no request can go out to a real network. The config
    // event comes last, when the parts that listen to it have been added.
    Engine::Http::Replace(http);
    Kestrel::App::Api::ApiManager::Startup("http://backend");
    GameParts::Add({AddCore, AddChapters, AddTutorial});
    Game().SendEvent<GameConfigLoadedEvent>();
  }
  static Templates Screens() {
    Templates all;
    for (const char* name : {"MainView", "PopupView", "NewBattleView", "NewBattleResultView", "BattleFetterView"})
      all[name] = fmt::format(R"(<{} controller="UIController"><Button name="btn" anchor="0.5 0.3 0.5 0.3" width="300"
                                 height="120" color="#FFFFFF"/></{}>)",
                              name, name);
    return all;
  }
  /// Replaces the game's groups.
  void Use(const std::string& groups, const std::string& actions = "[]") {
    // The event makes the tutorial take up the new rows; replacing the tables alone wouldn't tell
    // it.
    UseTables({{"tbguide", groups}, {"guidestepaction", actions}});
    Game().SendEvent<GameConfigLoadedEvent>();
  }
  static GameArchitecture& Game() { return GameArchitecture::Interface(); }
  static IGuideTempSystem& Guide() { return *Game().GetSystem<IGuideTempSystem>(); }
  static const std::vector<int32_t>& Done() { return Game().GetModel<IGuideTempModel>()->CompletedGroupIds(); }
  // Hands a message to the client as if the server had just sent it, without any request.
  static void Tell(const ServerMessage& message) {
    Kestrel::App::Api::ApiManager::SendProtoMsg(
        Kestrel::App::Api::Reply(std::make_shared<const ServerMessage>(message)));
  }
  // Sets both values that tell where a player is: for chapter 2, chapter 1 is the highest passed
  // and 2 is the current one.
  static void StandBefore(int32_t chapter) {
    ServerMessage message;
    auto& data = *message.mutable_normal_chapter_data_response()->mutable_chapter();
    data.set_highest_passed_chapter_cfg_id(chapter - 1);
    Tell(message);
    Game().GetModel<IChapterModel>()->SetCurrentChapter(chapter);
  }
  // Needs an open overlay, since the found view is used without a check. IsSeen asks for the view
  // first and so may be called at any time.
  GuideTempViewController& Overlay() { return Find<GuideTempView>()->Ui(); }
  /// Whether a step of the tutorial is on the screen.
  bool IsSeen() { return Find<GuideTempView>() && Overlay().parts->IsActive(); }
  // Taps the place where the button is instead of clicking the button itself, so whatever lies
  // above it can catch the tap.
  void TapOn(Kestrel::Core::UI::UIView& view) { Finger{loop}.Tap(*view.ViewObject()->Find("btn")); }
  // The lists of finished groups in the order they were sent, as the text that goes to the server.
  std::vector<std::string> Uploads() {
    std::vector<std::string> lists;
    for (const auto& sent : http->sent)
      if (sent.envelope.has_update_guide_data_request())
        lists.push_back(sent.envelope.update_guide_data_request().completed_group_ids());
    return lists;
  }

  // Shared with the HTTP layer: tests put answers into script and read the requests from sent. It
  // is made before the constructor's body, which hands it on.
  std::shared_ptr<Kestrel::App::Api::FakeHttp> http = std::make_shared<Kestrel::App::Api::FakeHttp>();
};

// --- Conditions

TEST_F(GuideTest, GroupsAreDueByChapterAndScreen) {
  struct Case {
    const char* condition;
    int32_t chapter;
    const char* screen;
    bool holds;
  };
  // A group needs both its chapter and its screen, so the rows vary one of the two at a time:
  // group 101 is due in chapter 1 on the battle screen, but neither in the lobby nor in chapter 2.
  const Case cases[]{
      {"EnterGroup_101", 1, "NewBattleView", true},
      {"EnterGroup_101", 1, "MainView", false},
      {"EnterGroup_101", 2, "NewBattleView", false},
      {"EnterGroup_201", 2, "MainView", true},
      {"EnterGroup_201", 2, "NewBattleResultView", false},
      {"EnterGroup_201", 3, "MainView", false},
      {"EnterGroup_301", 2, "NewBattleView", true},
      {"EnterGroup_401", 2, "BattleFetterView", false},
      {"EnterGroup_501", 3, "MainView", true},
      {"EnterGroup_601", 4, "NewBattleView", true},
      {"EnterGroup_701", 5, "MainView", true},
      {"EnterGroup_EnemyWeakness", 4, "MainView", true},
  };
  for (const Case& c : cases) {
    StandBefore(c.chapter);
    auto* type = Kestrel::Core::UI::ViewRegistry::Shared().Find(c.screen);
    loop.RunUntilDone(UIManager::Instance().OpenView(type->type));
    EXPECT_EQ(GuideCondition::Find(c.condition)->Holds(), c.holds) << c.condition << " " << c.chapter << c.screen;
    // Every case must start without screens, or one left from the case before could decide the
    // next.
    UIManager::Instance().CloseAllView({}, true);
  }
  EXPECT_FALSE(GuideCondition::Find("FocusView"));

  // Needs both a lost battle and the chapter: the same loss counts in chapter 5 but not in chapter
  // 4.
  auto& lost = *GuideCondition::Find("EnterGroup_UpLvCommander");
  StandBefore(5);
  EXPECT_FALSE(lost.Holds());
  Game().GetModel<IChapterModel>()->SetIsLoseInLastChapterBattle(true);
  EXPECT_TRUE(lost.Holds());
  StandBefore(4);
  EXPECT_FALSE(lost.Holds());

  auto& artifact = *GuideCondition::Find("EnterGroup_Artifact");
  EXPECT_FALSE(artifact.Holds());
  // Only the feature named in the event becomes due, so the rune group is still closed afterwards.
  Game().SendEvent(FeatureUnlockViewCloseEvent{Cfg::FeatureType::Artifact});
  EXPECT_TRUE(artifact.Holds());
  EXPECT_FALSE(GuideCondition::Find("EnterGroup_Rune")->Holds());

  // A blank condition always holds, while a name that nobody knows never does. A typing error in a
  // row would therefore stop a step, which is why the next test goes through all names in the
  // game's tables.
  EXPECT_TRUE(Guide().CheckNextAddConditons(" "));
  EXPECT_FALSE(Guide().CheckNextAddConditons("Unheard"));
  EXPECT_TRUE(Guide().CheckNextAddConditons("NotBattleRecruitView"));

  // The action sets a wait that the next closed view ends; until then the condition doesn't hold.
  Guide().RunStepAction("TurnOnWaitViewClose");
  EXPECT_FALSE(Guide().CheckNextAddConditons("NotWaitViewClose"));
  Game().SendEvent<CloseViewEvent>();
  EXPECT_TRUE(Guide().CheckNextAddConditons("NotWaitViewClose"));
}

// Reads the game's own tables, not the small ones of the other tests, and looks up each condition,
// action and click target that they name. The folder is relative, so the test has to run where the
// assets are.
TEST_F(GuideTest, TheRowsOfTheGameNameOnlyWhatThereIs) {
  auto tables = Kestrel::App::Config::ConfigManager::Tables();
  std::string templates;
  for (const auto& file : std::filesystem::recursive_directory_iterator("assets/ui"))
    if (file.path().extension() == ".xml") templates += Read(file.path());
  for (const auto& group : tables->TbGuide.DataList()) {
    EXPECT_TRUE(GuideCondition::Find(group.Condition)) << group.Id;
    for (const auto& step : group.StepList) {
      SCOPED_TRACE(step.Id);
      // The actions really run here, one after the other in the same game, and only whether they
      // are known is checked.
      for (const std::string& action : {step.EnterAction, step.LeaveAction})
        EXPECT_TRUE(action.empty() || GuideStepAction().Run(action)) << action;
      EXPECT_TRUE(step.NextAddCondition.empty() || GuideStepNextAddCondition::Find(step.NextAddCondition));
      for (const std::string& path : step.ClickTarget) {
        // Keeps what follows the last slash, so MainView/btn gives btn. Without a slash, rfind
        // returns npos, which plus one is 0, and the whole path is the name. The search covers the
        // text of all templates together, not just the named view.
        std::string name = path.substr(path.rfind('/') + 1);
        EXPECT_NE(templates.find("name=\"" + name + "\""), std::string::npos) << path;
      }
    }
  }
}

// --- What is over

TEST_F(GuideTest, AChainOfGroupsIsStoredWithItsLastOne) {
  // Groups 1 and 2 have no forerunner, and 3 closes the chain of both. The end of 1 or 2 is
  // therefore only remembered, and the end of 3 stores all of them.
  Use(R"([{"Id": 1, "Condition": "A", "Prebigstep": [-1]}, {"Id": 2, "Condition": "B", "Prebigstep": [-1]},
          {"Id": 3, "Condition": "C", "Prebigstep": [1, 2]}])");
  auto lose = [](Battle::LevelResult result) { Game().SendEvent(Battle::LevelResultEvent{.LevelResult = result}); };
  Guide().EndGuide(1);
  Guide().EndGuide(2);
  // A lost battle drops what was remembered, so ending group 3 stores nothing. After a victory the
  // remembered groups stay, but they still wait for group 3.
  lose(Battle::LevelResult::Fail);
  Guide().EndGuide(3);
  EXPECT_TRUE(Done().empty()) << "the battle was lost, so its lessons come again";
  Guide().EndGuide(1);
  Guide().EndGuide(2);
  lose(Battle::LevelResult::Win);
  EXPECT_TRUE(Done().empty());
  Guide().EndGuide(3);
  // The last group is stored first, then its forerunners in the order of the row. They go to the
  // server in one upload, not in three.
  EXPECT_EQ(Done(), (std::vector{3, 1, 2}));
  Step(0.3);
  EXPECT_EQ(Uploads(), std::vector<std::string>{"[3,1,2]"});

  // Another account starts without finished groups, and gets its own from the server.
  for (auto* holder : Game().GetInstancesByType<IClearData>()) holder->ClearData();
  EXPECT_TRUE(Done().empty());
  ServerMessage told;
  told.mutable_get_guide_data_response()->set_completed_group_ids("[2, 7]");
  Tell(told);
  EXPECT_EQ(Done(), (std::vector{2, 7}));
  // Neither text is a list, so the stored groups stay as they are instead of being emptied.
  for (const char* nothing : {" ", "none"}) {
    told.mutable_get_guide_data_response()->set_completed_group_ids(nothing);
    Tell(told);
    EXPECT_EQ(Done(), (std::vector{2, 7}));
  }
}

// A level counts as a lesson only while a group for it is still open. Once group 1 has ended,
// playing chapter 1 again is an ordinary battle.
TEST_F(GuideTest, ABattleIsALessonOnlyWhileSomebodyTeachesIt) {
  Use(R"([{"Id": 1, "Condition": "EnterGroup_101", "Prebigstep": [-1]}])");
  StandBefore(1);
  EXPECT_TRUE(Guide().IsGuideLevel(1));
  EXPECT_FALSE(Guide().IsGuideLevel(2));
  Guide().EndGuide(1);
  EXPECT_FALSE(Guide().IsGuideLevel(1)) << "nobody would deal its first heroes";
  StandBefore(4);
  EXPECT_FALSE(Guide().IsGuideLevel(4));
}

// --- Offers

struct GuideOffers : GuideTest {
  GuideOffers() {
    // The rows decide what is offered: two cards for the first chapter, and seven for the second,
    // which are used up three at a time.
    Use("[]", R"([{"Id": "StartFirstChapter", "Params": [102, 202]}, {"Id": "SetJokerIdList", "Params": [101, 102]},
                  {"Id": "StartSecondChapter", "Params": [102, 103, 104, 105, 106, 107, 108]}])");
    Battle::Battle::Current().Tables = Kestrel::App::Config::ConfigManager::Tables();
    Guide();  // subscribes to offers
  }
  /// What the tutorial makes of an offer of jacks.
  static std::vector<int32_t> Offer(bool isRefresh = false) {
    auto row = [](int32_t id) { return Battle::Battle::Current().Tables->TbHero.GetOrDefault(id); };
    // The event shares this vector with its listeners. The tutorial changes it in place while the
    // event is being sent, so the ids are read from it afterwards.
    auto heroes = std::make_shared<std::vector<const Cfg::HeroCfg*>>(std::vector{row(111), row(211), row(311)});
    Game().SendEvent(Battle::ChangeRecruitHeroEvent{heroes, isRefresh, 1});
    std::vector<int32_t> ids;
    for (const auto* hero : *heroes) ids.push_back(hero->Id);
    return ids;
  }
  using Ids = std::vector<int32_t>;
  const Ids drawn{111, 211, 311};
};

TEST_F(GuideOffers, ShowTheCardsOfTheGuideUntilTheBattleEnds) {
  EXPECT_EQ(Offer(), drawn);
  Guide().RunStepAction("StartFirstChapter");
  // Starting twice must make no difference: the offer is the same, and one end is enough to stop
  // it.
  Guide().RunStepAction("StartFirstChapter");
  EXPECT_TRUE(Battle::Battle::Current().Clock.IsPaused());
  // In the first chapter each offer shows the same two cards, also when the player asks for
  // another draw.
  EXPECT_EQ(Offer(), (Ids{102, 202}));
  EXPECT_EQ(Offer(true), (Ids{102, 202}));
  Guide().RunStepAction("EndFirstChapter");
  EXPECT_EQ(Offer(), drawn);

  // Here the seven cards are a supply: 102 to 104 go first, then 105 to 107. Only 108 is left
  // after that, which doesn't fill an offer of three, so the drawn cards stay.
  Guide().RunStepAction("StartSecondChapter");
  EXPECT_EQ(Offer(), (Ids{102, 103, 104}));
  EXPECT_EQ(Offer(true), drawn) << "another draw costs none of them";
  EXPECT_EQ(Offer(), (Ids{105, 106, 107}));
  EXPECT_EQ(Offer(), drawn) << "one is too few";
  // Fills the supply again to show that the end of a battle stops the lesson, even with all cards
  // left.
  Guide().RunStepAction("StartSecondChapter");
  Game().SendEvent(Battle::LevelResultEvent{});
  EXPECT_EQ(Offer(), drawn);

  Guide().RunStepAction("BattleResume");
  EXPECT_FALSE(Battle::Battle::Current().Clock.IsPaused());
  Guide().RunStepAction("SetHeroIdList102");  // its row is missing: this is logged, and the lesson goes on
  EXPECT_TRUE(log.Has("SetHeroIdList102"));
}

// --- The overlay

struct GuideOverlay : GuideTest {
  GuideOverlay() {
    // Three groups for chapters 2, 3 and 4, all due in the lobby. The first leads through dialog,
    // tip and button; the second has steps that a tap anywhere finishes; the third points to an
    // object that the lobby doesn't have. The doubled backslash reaches the table as a backslash
    // and an n, and the overlay has to turn it into a line break.
    Use(R"([{"Id": 1, "Condition": "EnterGroup_201", "EndType": 1, "StepList": [
              {"Id": 11, "Type": [0], "FocusView": "MainView", "Dialog": "One"},
              {"Id": 12, "Type": [0, 1, 2], "FocusView": "MainView", "Dialog": "Two\\nlines", "ClickTarget": ["MainView/btn"]},
              {"Id": 13, "Type": [0, 1], "FocusView": "MainView", "ClickTarget": ["MainView/btn"], "NextAddCondition": "HeroView"},
              {"Id": 14, "FocusView": ""}]},
            {"Id": 2, "Condition": "EnterGroup_501", "EndType": 1, "StepList": [
              {"Id": 20, "Type": [2], "FocusView": "MainView"},
              {"Id": 21, "Type": [3], "FocusView": "MainView", "ClickTarget": ["MainView/btn"]},
              {"Id": 22, "Type": [1, 2, 4], "FocusView": "MainView", "Dialog": "Nothing to point at"}]},
            {"Id": 3, "Condition": "EnterGroup_EnemyWeakness", "EndType": 1, "StepList": [
              {"Id": 31, "EnterAction": "OpenGuideViewMask", "Type": [1], "FocusView": "MainView", "ClickTarget": ["MainView/gone"]}]}])");
    // The chapter and the lobby come first, so that group 1 is already due when the tutorial
    // starts.
    StandBefore(2);
    lobby = &Show<LobbyView>();
    Guide().Startup();
    Step(0.5);
  }
  LobbyView* lobby;
};

// The count of taps in the lobby tells which touches the overlay lets through. It grows only with
// a tap into the hole of step 12, and again when the whole group is over.
TEST_F(GuideOverlay, LeadsThroughTheScreenBelow) {
  ASSERT_TRUE(IsSeen());
  EXPECT_EQ(Overlay().txtDialog->text, "One");
  Tap({0.5f, 0.6f});  // beside the box
  EXPECT_EQ(lobby->taps, 0);
  Step(0.3);
  EXPECT_EQ(Overlay().txtTips->text, "Two\nlines");
  Tap({0.1f, 0.6f});
  EXPECT_EQ(lobby->taps, 0) << "only the hole lets taps through";
  TapOn(*lobby);
  EXPECT_EQ(lobby->taps, 1);
  Step(0.2);
  Tap({0.5f, 0.15f});  // the box always leads on, even without what the step waits for
  // The wait is kept short on purpose, so that the next tap falls right behind the one on the box.
  Step(0.1);
  TapOn(*lobby);
  EXPECT_EQ(lobby->taps, 1) << "the second tap of a double tap is not for the screen below";
  Step(0.3);
  EXPECT_FALSE(Guide().IsGuideShowing());
  EXPECT_EQ(Done(), std::vector{1});
  TapOn(*lobby);
  EXPECT_EQ(lobby->taps, 2) << "the screen is the player's again";

  // The next group comes on the same overlay.
  StandBefore(3);
  Step(0.3);
  ASSERT_TRUE(IsSeen());
  Tap({0.5f, 0.9f});  // only a tip: a tap anywhere will do
  Step(0.3);
  EXPECT_TRUE(Overlay().rtObviousArrow->Object().IsActive());
  Tap({0.9f, 0.9f});
  Step(0.3);
  Picture("GuidePortrait");
  EXPECT_TRUE(IsSeen());
  // Step 22 has no target, so no hole is cut and a tap anywhere ends it.
  EXPECT_FALSE(Overlay().HoleRoot->Children().front()->IsActive());
  Tap({0.9f, 0.9f});
  Step(0.3);
  EXPECT_EQ(Done(), (std::vector{1, 2}));
  EXPECT_FALSE(IsSeen());
}

// A popup only hides the overlay, and the step returns when it closes. Closing all screens breaks
// the group off without storing it as finished.
TEST_F(GuideOverlay, MakesWayForWhateverComesInBetween) {
  ASSERT_TRUE(IsSeen());
  auto& popup = Show<PopupView>();
  Step(0.1);
  EXPECT_FALSE(IsSeen());
  TapOn(popup);
  EXPECT_EQ(popup.taps, 1);
  popup.Close();
  Step(0.2);
  EXPECT_TRUE(IsSeen());

  // All screens close, as before a battle: the group isn't started again, but others are.
  UIManager::Instance().CloseAllView({}, true);
  Step(0.2);
  EXPECT_FALSE(Guide().IsGuideShowing());
  EXPECT_TRUE(Done().empty());
  // Chapter 3 makes group 2 due, which shows that the tutorial itself still runs after a group was
  // broken off.
  StandBefore(3);
  Show<LobbyView>();
  Step(0.3);
  EXPECT_TRUE(IsSeen());
}

TEST_F(GuideOverlay, GivesUpWhatItCannotFind) {
  StandBefore(4);
  // Ends the group now on the screen, so that the third one, due in chapter 4, takes its place.
  Guide().EndGuide(1);
  Step(0.3);
  // The group is running but has nothing to show yet, since it still looks for its target.
  EXPECT_TRUE(Guide().IsGuideShowing());
  EXPECT_FALSE(IsSeen());
  Guide().RunStepAction("BattlePause");
  // Within these four seconds the tutorial lets go of the game: the paused battle runs again and
  // taps reach the lobby. The group itself is given up only later, within the eight seconds that
  // follow.
  Step(4);
  EXPECT_FALSE(Battle::Battle::Current().Clock.IsPaused());
  TapOn(*lobby);
  EXPECT_EQ(lobby->taps, 1);
  Step(8);
  EXPECT_FALSE(Guide().IsGuideShowing());
}

// --- Tasks

struct GuideTasks : GuideTest {
  GuideTasks() {
    // Task 1 is done at chapter 5, and that number replaces the placeholder in its text. Its first
    // step points to an object that doesn't exist and the second to the lobby's button.
    UseTables(
        {{"guidetask", R"([{"Id": 1, "GuideId": 1, "Condition": {"$kind": "PassChapter", "Num": 5}, "Desc": "To {0}"},
                                 {"Id": 2, "Condition": {"$kind": "PassChapter", "Num": 6}}])"},
         {"guidetasksteps", R"([{"Id": 1, "StepList": [{"Id": 1, "ClickTarget": "MainView/none"},
                                      {"Id": 2, "FocusView": "MainView", "ClickTarget": "MainView/btn"}]}])"}});
    // Registered after the tables are replaced, so that the system finds these rows when it
    // starts.
    Game().RegisterSystem<IGuideTaskSystem>(std::make_shared<GuideTaskSystem>());
  }
  static void Set(Protobuf::GuideTaskInfoData& task, int32_t id, int32_t progress, bool isReceive = false) {
    task.set_id(id);
    task.set_progress(progress);
    task.set_is_receive(isReceive);
  }
  static auto Active() { return Game().GetModel<IGuideTaskModel>()->CurrActiveTask(); }
  void Claim() {
    // The time after the call lets the request and its scripted answer go through.
    Game().GetSystem<IGuideTaskSystem>()->ReceiveReward();
    Step(0.3);
  }
};

TEST_F(GuideTasks, LeadOnOneAfterTheOther) {
  ServerMessage all;
  // All three stand at progress 4, one short for task 1. Id 9 has no row in the tables and is used
  // at the end.
  for (int32_t id : {1, 2, 9}) Set(*all.mutable_get_all_guide_task_data_response()->add_task_list(), id, 4);
  all.mutable_get_all_guide_task_data_response()->set_curr_active_task(1);
  Tell(all);
  ASSERT_TRUE(Active());
  EXPECT_EQ(Active()->Desc(), "To 5");
  Claim();
  EXPECT_TRUE(http->sent.empty()) << "it is not done";
  ServerMessage push;
  Set(*push.mutable_guide_task_progress_update_response()->add_task_list(), 1, 5);
  Tell(push);
  EXPECT_TRUE(Active()->CanReceiveReward());

  int claimed = 0;
  Game().RegisterEvent<SuccessReceiveGuideTaskRewardEvent>([&] { ++claimed; });
  // The server refuses the first claim: the task stays active and no success is announced, so the
  // player can try again.
  http->script = {Kestrel::App::Api::Answer(1, "No.")};
  Claim();
  EXPECT_EQ(Active()->Id(), 1);
  EXPECT_EQ(claimed, 0);
  ServerMessage taken;
  taken.mutable_result()->set_err_code(0);
  Set(*taken.mutable_receive_guide_task_reward_response()->mutable_task_data(), 1, 5, true);
  // The answer to a claim also names the next task, so no further request is needed to go on.
  taken.mutable_receive_guide_task_reward_response()->set_curr_active_task(2);
  http->script = {Kestrel::App::Api::Answer(taken)};
  Claim();
  EXPECT_EQ(Active()->Id(), 2);
  EXPECT_EQ(claimed, 1);

  all.mutable_get_all_guide_task_data_response()->set_curr_active_task(9);
  Tell(all);
  EXPECT_FALSE(Active()) << "the tables don't know it";
}

TEST_F(GuideTasks, AreShownTheWayToUntilTheTapGoesBeside) {
  auto& lobby = Show<LobbyView>();
  int stopped = 0;
  Game().RegisterEvent<StopGuideTaskEvent>([&] { ++stopped; });
  // Both points are fractions of the screen. The first is where the button is anchored, so the tap
  // reaches the lobby and the task isn't stopped. The second lies beside it: the view closes as
  // well, but the stop is announced and the lobby gets nothing.
  for (Engine::Vector2 at : {Engine::Vector2{0.5f, 0.3f}, {0.9f, 0.9f}}) {
    // Steps are counted from 1, so 2 is the last row, the one with the button.
    auto& way = Show<GuideTaskView>(MakeParam(GuideTaskViewParam{.TaskId = 1, .StepIndex = 2}));
    Step(0.2);
    EXPECT_TRUE(way.Ui().goClick->IsActive());
    Tap(at);
    Step(0.2);
    EXPECT_FALSE(Find<GuideTaskView>());
  }
  EXPECT_EQ(lobby.taps, 1);
  EXPECT_EQ(stopped, 1);
}

}  // namespace
}  // namespace App::Runtime::View
