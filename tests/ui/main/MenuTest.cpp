/*
 * Drives the lobby, its tab bar and the screens reached from there as a player would, by taps,
 * game events and passing time. The fixture assembles the game from real models and systems
 * together with test doubles that record requests or hold settable state. Tests open a screen,
 * tap, step the loop until the change has settled, and then compare the open pages, the toasts and
 * the records. The doubles are shared with the running game, so a test can change what is locked
 * or which tasks exist; when it does so under an open screen, it sends the matching event
 * afterwards.
 */
#include "../ScreenTest.h"
#include "../kit/KitTest.h"
#include "config/Enumerations.h"
#include "features/chapters/ChapterModel.h"
#include "features/chapters/ChapterSystem.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "game/core/attributes/AttrSystem.h"
#include "game/core/features/CloseSystem.h"
#include "game/core/features/FeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/looks/LookModels.h"
#include "game/core/popups/ScreenParams.h"
#include "game/core/privileges/PrivilegeModel.h"
#include "game/core/reddots/IRedDotSystem.h"
#include "game/core/tasks/ITaskSystem.h"
#include "game/core/tasks/Task.h"
#include "game/core/text/Text.h"
#include "game/core/worlds/WorldSystem.h"
#include "game/interfaces/social/mail/IMailSystem.h"
#include "game/records.pb.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/main/features/FeaturePreviewView.h"
#include "ui/main/features/FeatureUnlockView.h"
#include "ui/main/lobby/MainView.h"
#include "ui/main/lobby/MenuView.h"
#include "ui/main/popups/AskLineUp.h"
#include "ui/main/popups/ConfirmPopupView.h"
#include "ui/main/tasks/TaskView.h"

namespace App::Runtime::View {
namespace {

using Cfg::FeatureType;

// Counts full refreshes only. The overload for a single name does nothing, so calls to it do not
// show in the number.
struct RedDotSystem : Brook::Runtime::AbstractSystem, Modules::IRedDotSystem {
  int refreshed = 0;
  void RefreshRedDot() override { ++refreshed; }
  void RefreshRedDot(std::string_view, bool) override {}
};

// Writes each request into one string instead of carrying it out. Claiming therefore changes no
// task, and the list stays as the test has set it up.
struct Tasks : Brook::Runtime::AbstractSystem, Modules::ITaskSystem {
  std::vector<std::shared_ptr<Modules::Task>> tasks;
  std::string asked;
  void Add(int32_t id, int32_t progress, int32_t received) {
    auto tables = Kestrel::App::Config::ConfigManager::Tables();
    Protobuf::TaskInfoData data;
    data.set_id(id);
    data.set_progress(progress);
    data.set_receive_reward_num(received);
    // The pointer shares ownership of the whole tables but points at one row, so the row stays
    // valid as long as the task, even if the tables are replaced.
    tasks.push_back(std::make_shared<Modules::Task>(
        std::shared_ptr<const Cfg::Task::TasksCfg>(tables, &tables->Tasks.Get(id)), data));
  }
  std::vector<std::shared_ptr<Modules::Task>> GetAllTaskByType(Cfg::TaskType type) const override {
    // Filters a copy of the list, so the stored one keeps its tasks of other types. The copied
    // pointers still refer to the same tasks.
    auto all = tasks;
    std::erase_if(all, [&](auto& task) { return task->TaskType() != type; });
    return all;
  }
  // Both arguments are ignored: a claimable task of any type counts.
  bool HaveCanReceiveRewardTask(bool, Cfg::TaskType) const override {
    return std::ranges::any_of(tasks, [](auto& task) { return task->CanReceiveReward(); });
  }
  void ReceiveReward(int32_t id) override { asked += fmt::format("claim {} ", id); }
  void OneKeyReceiveReward() override { asked += "claim all "; }
  void ShareGame(int64_t) override {}
  // Notes only how many views are to be closed, not which ones or where the jump leads.
  void JumpToView(const Cfg::Task::TaskConType&, const std::vector<std::type_index>& close) override {
    asked += fmt::format("go, close {} ", close.size());
  }
};

// Only requests for the mail list are counted. The other calls finish at once and change nothing.
struct Mails : Brook::Runtime::AbstractSystem, Modules::IMailSystem {
  int asked = 0;
  Engine::Task<> ReceiveMail(int64_t) override { co_return; }
  Engine::Task<> ReadMail(int64_t) override { co_return; }
  Engine::Task<> OneKeyReceiveMail() override { co_return; }
  bool IsAnyMailCanReceive() const override { return false; }
  bool IsHasRedDot() const override { return false; }
  Engine::Task<> GetMailList() override {
    ++asked;
    co_return;
  }
};

// These pages have no content of their own. What sets them apart is in the templates given to the
// fixture: one is cached when closed, the other hides the views below it.
struct HeroView : Screen<> {};
struct EquipView : Screen<> {};

struct MenuTest : ScreenTest {
  MenuTest()
      : ScreenTest({{"HeroView", R"(<HeroView controller="UIController" cacheWhenClosed="true"/>)"},
                    {"EquipView", R"(<EquipView controller="UIController" hideOtherViewWhenThisOnTop="true"/>)"},
                    {"ShopView", R"(<ShopView controller="UIController"/>)"}}) {
    GameParts::Add({AddMainScreens});
    // The function keeps a plain pointer to the fixture and must not run once the fixture is gone.
    // The doubles it registers already exist here, because default member initializers run before
    // the constructor's body.
    GameArchitecture::Members = [this](GameArchitecture& game) {
      auto model = std::make_shared<Modules::FeatureModel>();
      game.RegisterModel<Modules::IFeatureModel>(model);
      // The same object is registered again as the unlock system below, so both interfaces answer
      // from one set of locked features.
      game.RegisterSystem<Modules::IFeatureSystem>(features);
      game.RegisterSystem<Modules::IRedDotSystem>(redDots);
      game.RegisterModel<Modules::IChapterModel>(chapters);
      game.RegisterModel<Modules::IColorModel>(std::make_shared<Modules::ColorModel>());
      game.RegisterSystem<Modules::IItemSystem>(std::make_shared<Modules::ItemSystem>());
      game.RegisterSystem<Modules::IUnlockSystem>(features);
      auto player = std::make_shared<Modules::FakePlayer>();
      game.RegisterSystem<Modules::IPlayerSystem>(player);
      game.RegisterSystem<Modules::IPrivilegeSystem>(player);
      game.RegisterModel<Modules::IPrivilegeModel>(std::make_shared<Modules::PrivilegeModel>());
      game.RegisterModel<Modules::IQualityModel>(std::make_shared<Modules::QualityModel>());
      game.RegisterSystem<Modules::IAttrSystem>(std::make_shared<Modules::AttrSystem>());
      game.RegisterSystem<Modules::ICloseSystem>(std::make_shared<Modules::CloseSystem>());
      auto chapterSystem = std::make_shared<Modules::ChapterSystem>();
      // Keeps announcements of new features from popping up over the lobby. The test about
      // announcements switches them on again.
      chapterSystem->SetCanShowFeatureUnlockView(false);
      game.RegisterSystem<Modules::IChapterSystem>(chapterSystem);
      game.RegisterSystem<Modules::ITaskSystem>(tasks);
      game.RegisterSystem<Modules::IMailSystem>(mails);
      game.RegisterSystem<Modules::IWorldSystem>(std::make_shared<Modules::WorldSystem>());
      // The model is registered first but told about the loaded tables last, when the other
      // members are in place.
      model->OnGameConfigLoaded();
    };
    auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
    views.Add<HeroView>("HeroView");
    views.Add<EquipView>("EquipView");
  }
  // Shows the lobby at a tab and gives the page behind it 0.3 seconds to open. With ignoreNotify
  // the lobby is drawn anew but the open page stays, whatever type is passed.
  MenuView& Open(FeatureType type, bool ignoreNotify = false) {
    auto& menu = Show<MenuView>(std::make_shared<ParamOf<MenuViewParam>>(MenuViewParam{type, ignoreNotify}));
    Step(0.3);
    return menu;
  }
  static GeneralMenuItem& Tab(MenuView& menu, FeatureType type) {
    // A tab is found by its position in MenuFeatureTypes, so the items of the bar must have the
    // same order. For a type that is not listed the position is the length of the list, which at()
    // rejects if the bar has no more items than that.
    auto place = std::ranges::find(ViewUtility::MenuFeatureTypes, type) - ViewUtility::MenuFeatureTypes.begin();
    return *menu.Ui().generalMenu->menuItems.at(place);
  }
  /// The pages that are open.
  std::string Pages() {
    // The names come in this fixed order, whichever page was opened first. Two pages open at once
    // give two words, so comparing the string also proves that nothing else of the three is open.
    std::string open;
    if (Find<MainView>()) open += "Main ";
    if (Find<HeroView>()) open += "Hero ";
    if (Find<EquipView>()) open += "Equip ";
    return open;
  }
  std::shared_ptr<Modules::FakeFeatures> features = std::make_shared<Modules::FakeFeatures>();
  std::shared_ptr<Modules::ChapterModel> chapters = std::make_shared<Modules::ChapterModel>();
  std::shared_ptr<RedDotSystem> redDots = std::make_shared<RedDotSystem>();
  std::shared_ptr<Tasks> tasks = std::make_shared<Tasks>();
  std::shared_ptr<Mails> mails = std::make_shared<Mails>();
};

TEST_F(MenuTest, ATabOpensItsPageInPlaceOfTheFormerOne) {
  features->locked = {FeatureType::Guild};
  auto& menu = Open(FeatureType::Main);
  EXPECT_EQ(Pages(), "Main ");
  auto &main = Tab(menu, FeatureType::Main), &hero = Tab(menu, FeatureType::Hero);
  // The chosen tab is 1.6 times as wide as another and its font 1.2 times as large.
  EXPECT_NEAR(main.Object().Rect()->Size().x, hero.Object().Rect()->Size().x * 1.6f, 1);
  EXPECT_EQ(main.txtName->font, hero.txtName->font * 1.2f);
  Picture("Lobby");

  Tap(hero);
  Step(0.5);
  EXPECT_EQ(Pages(), "Hero ");
  // Two quick taps: only the last page stays.
  Tap(Tab(menu, FeatureType::Equip));
  // There is no waiting between the two taps, so the second must also win over a page that is
  // still on its way.
  Tap(main);
  Step(0.5);
  EXPECT_EQ(Pages(), "Main ");

  // This feature is not locked but has no page. The tap gets a toast, and the mark on the bar has
  // to return to the page that is really open.
  Tap(Tab(menu, FeatureType::Challenge));
  Step(0.5);
  EXPECT_EQ(Toast(), Text("{0}即将开放", Text("挑战（页面）")));
  EXPECT_EQ(Pages(), "Main ");
  EXPECT_TRUE(main.GetToggle().IsOn());
  Picture("LobbyToast");
}

TEST_F(MenuTest, ThePageStaysWhenTheLobbyIsDrawnAnew) {
  auto& menu = Open(FeatureType::Main);
  // Makes the lobby draw itself anew. It must still know its current tab afterwards, because the
  // refused tap below falls back to it.
  GameArchitecture::Interface().SendEvent(LanguageChangeEvent{});
  Tap(Tab(menu, FeatureType::Challenge));  // has no page yet
  Step(0.5);
  EXPECT_EQ(Pages(), "Main ");
  EXPECT_TRUE(Tab(menu, FeatureType::Main).GetToggle().IsOn());

  // Closing everything must also clear the memory of the open page, or opening the same tab again
  // would show nothing.
  Kestrel::Core::UI::UIManager::Instance().CloseAllView();
  Step(0.5);
  EXPECT_EQ(Pages(), "");
  Open(FeatureType::Main);
  EXPECT_EQ(Pages(), "Main ");
}

TEST_F(MenuTest, ALockedTabTellsWhy) {
  features->locked = {FeatureType::Guild, FeatureType::Hero};
  auto& menu = Open(FeatureType::Main);
  // Both features are locked but treated differently: this tab is hidden, while the one for heroes
  // stays visible and explains itself when tapped.
  EXPECT_FALSE(Tab(menu, FeatureType::Guild).Object().IsActive()) << "far off";
  Tap(Tab(menu, FeatureType::Hero));
  Step(0.5);
  EXPECT_EQ(Toast(), features->GetUnlockDesc(FeatureType::Hero));
  EXPECT_TRUE(Tab(menu, FeatureType::Main).GetToggle().IsOn());

  features->locked.clear();
  // Clearing the set alone tells the screen nothing; this event is what makes the bar look at the
  // locks again.
  GameArchitecture::Interface().SendEvent(Modules::UnlockChangedEvent());
  Tap(Tab(menu, FeatureType::Hero));
  Step(0.5);
  EXPECT_EQ(Pages(), "Hero ");
}

TEST_F(MenuTest, TheGoldInTheLobbyLeadsToTheTabOfTheShop) {
  // Registered only for this test. Its parameter type lets the test read which tab of the shop was
  // asked for.
  struct ShopView : Screen<UIController, ParamOf<ShopViewParam>> {};
  Kestrel::Core::UI::ViewRegistry::Shared().Add<ShopView>("ShopView");
  auto& menu = Open(FeatureType::Main);
  // At the right end of its "+", although it shrinks under the finger.
  const auto& plus = *Find<MainView>()->Ui().Object().GetAllBelow<GeneralResItem>().at(1)->imgPlus;
  Engine::Vector2 end = Engine::WorldToScreen(plus.Object(), plus.Rectangle().WorldCorners()[2]),
                  screen = Engine::Drawing::Current().ScreenSize();
  // Tap takes fractions of the screen, so the pixel position is divided by the screen's size. The
  // 2 and 20 pixels move the point from the corner to just inside the button.
  Tap({(end.x - 2) / screen.x, (end.y - 20) / screen.y});
  Step(0.5);
  auto* shop = Find<ShopView>();
  ASSERT_TRUE(shop);
  EXPECT_EQ(shop->Args()->Type, Cfg::Shop::ShopTagType::Res);
  EXPECT_EQ(Pages(), "");
  Tap(Tab(menu, FeatureType::Main));
  Step(0.5);
  EXPECT_EQ(Pages(), "Main ") << "the way back works";
  EXPECT_FALSE(shop->IsOpen());

  // From a screen above the lobby, which closes.
  auto& above = Show<FeaturePreviewView>();
  // Opening by name through the menu has to close whatever lies above the lobby, not only exchange
  // the page.
  ViewUtility::OpenViewByMenu("ShopView");
  Step(0.5);
  EXPECT_FALSE(above.IsOpen());
  Tap(Tab(menu, FeatureType::Main));
  Step(0.5);
  EXPECT_EQ(Pages(), "Main ");
}

TEST_F(MenuTest, TheMainPageLeadsToTheLatestChapter) {
  // The locked elite dungeon must show its cover, and the locked mails are missing from the
  // entries counted below.
  features->locked = {FeatureType::EliteDungeon, FeatureType::Mail};
  Open(FeatureType::Main);
  // Looks the page up on every call, so it also works after the page has been closed and opened
  // again.
  auto part = [&](const char* name) { return Find<MainView>()->Ui().root->Find(name); };
  auto& chapter = *part("Chapter")->Get<MainChapterSubViewController>();
  EXPECT_EQ(chapter.txtName->text, "迷雾沼泽");
  EXPECT_FALSE(chapter.btnLeft->Object().IsActive());
  EXPECT_TRUE(chapter.eliteLock->cover->Object().IsActive());
  auto boxes = chapter.chapterProgressBar->Object().GetAllBelow<ChapterProgressButton>();
  ASSERT_EQ(boxes.size(), 3u);
  EXPECT_EQ(boxes[2]->txtName->text, "完美通关");
  EXPECT_FALSE(part("Task")->Get<MainTaskSubViewController>()->HasGuideTaskRoot->IsActive()) << "nobody guides yet";

  auto entries = [&] { return part("Feature")->GetAllBelow<FeatureButton>().size(); };
  size_t before = entries();
  features->locked.clear();
  GameArchitecture::Interface().SendEvent(Modules::UnlockChangedEvent());
  // An open page does not gain entries when something unlocks; the new one appears when the page
  // is opened the next time.
  EXPECT_EQ(entries(), before);
  Find<MainView>()->Close();
  Open(FeatureType::Main);
  EXPECT_EQ(entries(), before + 1) << "mails have their entry now";
  EXPECT_EQ(Find<MainView>()->Ui().root->Children().size(), 4u) << "no part exists twice";
  // This reference was taken before the page was closed. Using it now relies on the page being
  // kept and reused rather than built again.
  Tap(*chapter.btnIdleEarnings->btn);
  EXPECT_EQ(Toast(), Text("未通关章节"));
}

TEST_F(MenuTest, WhoComesBackToTheGameSeesHisNewMail) {
  using Kestrel::Core::Utils::TimeUtil;
  Open(FeatureType::Main);
  EXPECT_EQ(mails->asked, 1);
  Find<MainView>()->Close();
  Open(FeatureType::Main);
  EXPECT_EQ(mails->asked, 1) << "only every three minutes";
  // The server's clock jumps by three minutes while only 1.1 seconds of frames follow, so the page
  // must measure by that clock and not by the time it has been drawn.
  TimeUtil::SetServerTime(TimeUtil::CurrentUnixTime() + 180);  // no frames were drawn meanwhile
  Step(1.1);
  EXPECT_EQ(mails->asked, 2);
}

TEST_F(MenuTest, ANewFeatureIsAnnounced) {
  GameArchitecture::Interface().GetSystem<Modules::IChapterSystem>()->SetCanShowFeatureUnlockView(true);
  // Nearly everything else counts as open, so several features may be waiting to be announced, yet
  // only one view may show up.
  features->locked = {FeatureType::Challenge};
  Open(FeatureType::Main);
  Step(0.5);
  auto* news = Find<FeatureUnlockView>();
  ASSERT_TRUE(news);
  EXPECT_TRUE(features->IsUnlocked(news->Params().Type));
  EXPECT_EQ(UIManager::Instance().GetViews(typeid(FeatureUnlockView)).size(), 1u) << "one at a time";

  Show<FeaturePreviewView>();
  Step(0.2);
  Picture("FeaturePreview");
  auto rows = Find<FeaturePreviewView>()->Ui().commonListAdapter->Object().GetAllBelow<FeaturePreviewItem>();
  ASSERT_GE(rows.size(), 2u);
  EXPECT_TRUE(rows.front()->btnGet->Object().IsActive()) << "it is open, whatever has opened it";
}

TEST_F(MenuTest, ATaskIsClaimedOrLeadsToWhereItIsDone) {
  std::vector<int32_t> daily, main;
  // Whatever is not a daily task is put with the main ones. The ids come from the tables, so the
  // test does not depend on particular rows.
  for (const auto& row : Rows().Tasks.DataList()) (row.Type == Cfg::TaskType::Daily ? daily : main).push_back(row.Id);
  ASSERT_GE(daily.size(), 2u);
  // The progress is far above what the task needs, so it can be claimed; the other two have not
  // been started.
  tasks->Add(daily[0], 1000000, 0);
  tasks->Add(daily[1], 0, 0);
  tasks->Add(main.at(0), 0, 0);
  auto& view = Show<TaskView>();
  Picture("Tasks");
  auto rows = [&] { return view.Ui().TaskListAdapter->Object().GetAllBelow<TaskItem>(); };
  ASSERT_EQ(rows().size(), 2u);
  Tap(*rows()[0]->receiveBtn);
  EXPECT_EQ(tasks->asked, fmt::format("claim {} ", daily[0]));
  tasks->asked.clear();
  Tap(*rows()[1]->receiveBtn);
  // Whether a task leads anywhere depends on its row in the tables, so the expectation asks the
  // task itself. If it does, one view is handed over to be closed.
  EXPECT_EQ(tasks->asked, tasks->tasks[1]->CanJump() ? "go, close 1 " : "");

  view.Ui().TaskToggleGroup->SetToggle(1);
  Step(0.2);
  Picture("MainTasks");
  EXPECT_EQ(rows().size(), 1u);
  view.Close();
  Show<TaskView>();
  Step(0.2);
  EXPECT_EQ(rows().size(), 2u) << "it opens with the daily ones";
  // The double does not remove claimed tasks, so the test takes the finished one out and reports
  // the success itself. The daily task that remains has no progress, which must disable the button
  // for claiming all.
  tasks->tasks.erase(tasks->tasks.begin());
  GameArchitecture::Interface().SendEvent(Modules::SuccessReceiveTaskRewardEvent());
  Step(0.2);
  EXPECT_EQ(rows().size(), 1u);
  EXPECT_FALSE(view.Ui().OneKeyReceiveBtn->Button().interactable) << "nothing is left to claim";
}

TEST_F(MenuTest, PagesAreReachedByNameThroughTheLobby) {
  // No lobby is open yet, so the call has to bring up the lobby as well as the page.
  ViewUtility::OpenViewByMenu("HeroView");
  Step(0.5);
  auto* menu = Find<MenuView>();
  ASSERT_TRUE(menu);
  EXPECT_EQ(Pages(), "Hero ");
  redDots->refreshed = 0;
  Open(FeatureType::Main, true);
  EXPECT_EQ(Pages(), "Hero ") << "only drawn anew";
  GameArchitecture::Interface().SendEvent(Modules::UpdateItemDataEvent());
  // The number covers everything since the reset: drawing the lobby anew and the change of items
  // together.
  EXPECT_EQ(redDots->refreshed, 2);

  // One name is a known view without a tab, the other is unknown. Neither may disturb the open
  // page.
  ViewUtility::OpenViewByMenu("WaitingView");  // not the page of a tab
  ViewUtility::OpenViewByMenu("NoSuchView");
  Step(0.5);
  EXPECT_EQ(Pages(), "Hero ");
  EXPECT_TRUE(ViewUtility::Exists("WaitingView"));
}

TEST_F(MenuTest, WhoAdjustsHisLineUpIsLedBackToTheBattle) {
  auto& menu = Open(FeatureType::Equip);
  EXPECT_TRUE(menu.Ui().canvas->IsEnabled());
  Open(FeatureType::Hero);
  // Confirming this question opens the equipment over the heroes instead of in their place, so
  // both pages are open. The menu stays open too, but its canvas is switched off.
  AskLineUp({});
  Step(0.5);
  Tap(*Find<ConfirmPopupView>()->Ui().btnConfirm);
  Step(0.5);
  EXPECT_EQ(Pages(), "Hero Equip ");
  EXPECT_FALSE(menu.Ui().canvas->IsEnabled()) << "it would lie over the way back";
  // Going through the menu again ends this detour: both pages close and the canvas is switched
  // back on.
  ViewUtility::OpenViewByMenu("MainView");
  Step(0.5);
  EXPECT_EQ(Pages(), "Main ");
  EXPECT_TRUE(menu.Ui().canvas->IsEnabled());
}

}  // namespace
}  // namespace App::Runtime::View
