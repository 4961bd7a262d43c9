/*
 * Plays the lobby with a finger: its tabs, rewards, popups, choice of world and a feature that
 * opens on a later day. The fixture keeps one server for the whole test while Start replaces the
 * game, so progress survives a restart and the server's clock can be moved. Tests call Start, wait
 * for the lobby, tap, and then look up screens by name or type to see what is open. Screens and
 * widgets belong to the running game and must be looked up again after Start.
 */
#include <gtest/gtest.h>

#include "../Finger.h"
#include "Backend.h"
#include "Device.h"
#include "app/developer/SampleScreens.h"
#include "app/entry/EntryView.h"
#include "config/modes/Chapters.h"
#include "game/core/GameParts.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/reddots/IRedDotSystem.h"
#include "game/core/worlds/IWorldSystem.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "net/feature_api/ShopApis.h"
#include "ui/kit/FeatureButton.h"
#include "ui/main/lobby/MenuView.h"
#include "ui/main/worlds/WorldSelectView.h"

using namespace App::Runtime;
using Kestrel::Core::UI::UIManager;
using Kestrel::Core::UI::UIView;

namespace {

/// The real game, as a player sees it, with a finger on the screen.
struct LobbyTest : DeviceTest {
  /// The first start leads into the lobby, all others to the entry screen.
  void Start() {
    // Only the game is replaced. The server goes on with all it has stored, which is how a second
    // Start can meet a known player.
    device.reset();
    device.emplace(Kestrel::App::GameOptions{.content = "build/content", .server = server.Address()});
  }
  void Settle() { device->Wait(25); }
  template <class Where>
  void Tap(const Where& where) {
    Finger{*device->loop}.Tap(where);
    Settle();
  }
  // Gives the last open view of the type registered under this name. An unknown name and a screen
  // that isn't open both give null, so a misspelt name looks like a closed screen.
  static UIView* Find(std::string_view name) {
    const auto* entry = Kestrel::Core::UI::ViewRegistry::Shared().Find(name);
    auto views = entry ? UIManager::Instance().GetViews(entry->type) : std::vector<UIView*>();
    return views.empty() ? nullptr : views.back();
  }
  static std::string LatestToast() {
    // Every toast overwrites the text, so the last child wins. Without any toast the result is
    // empty.
    std::string text;
    for (auto* toast : UIManager::Instance().SafeArea().Find("UIToast")->Children())
      text = toast->GetBelow<Engine::Text>(true)->text;
    return text;
  }

  // Must stay above the server, whose clock reads it through this fixture: members are initialized
  // in the order of their declaration.
  std::atomic<int64_t> ahead = 0;  // seconds by which the server's clock is ahead of ours
  Backend::Server server{
      {.content = "build/content", .grown = true, .developer = true, .clock = [this] { return SinceNoon() + ahead; }}};
  // Empty until Start is called. As the last member it is destroyed first, while the server it is
  // connected to still exists.
  std::optional<Device> device;
};

/// Only leaves can be set, so no red dot may be above another.
TEST_F(LobbyTest, EachRedDotIsALeaf) {
  Start();
  device->Until(Device::IsInLobby);
  std::set<std::string> leaves;
  auto& system =
      dynamic_cast<Brook::Runtime::AbstractSystem&>(*GameArchitecture::Interface().GetSystem<Modules::IRedDotSystem>());
  // Each rule is given a collector in place of the real setter. The flag is ignored, so paths
  // count whether their dot is lit or not.
  for (const auto& rule : GameParts::Current().RedDots())
    rule.refresh(system, [&](std::string_view path, bool) { leaves.emplace(path); });
  // An empty or very short set would let the loop below pass without proving anything.
  EXPECT_GT(leaves.size(), 50u);
  for (const std::string& leaf : leaves) {
    // Paths below a leaf start with it and a slash, and in the sorted set the first of them stands
    // exactly at this bound, so one look is enough. For "a/b" the bound "a/b/" finds "a/b/c", an
    // error. It may also find "a/bc", which the slash tells apart.
    auto below = leaves.lower_bound(leaf + "/");
    EXPECT_FALSE(below != leaves.end() && below->starts_with(leaf + "/")) << leaf << " and " << *below;
  }
}

TEST_F(LobbyTest, EveryTabOpensItsPageOrSaysWhyNot) {
  Start();
  device->Until(Device::IsInLobby);
  EXPECT_TRUE(Find("MainView")) << "from the first moment";
  Settle();
  for (auto& tab : Device::Find<View::MenuView>()->Ui().generalMenu->menuItems) {
    SCOPED_TRACE(tab->ViewName());
    if (!tab->Object().IsActive()) continue;  // still far off
    Tap(tab->txtName->Object());
    bool opened = Find(tab->ViewName());
    // A tab that refuses to open must not look selected either.
    EXPECT_EQ(tab->GetToggle().IsOn(), opened);
    // The reason depends on the tab: a visible lock gives its own text, otherwise the toast is the
    // tab's name followed by 即将开放.
    if (!opened)
      EXPECT_EQ(LatestToast(),
                tab->lock->cover->Object().IsActive() ? tab->lock->txtLock->text : tab->txtName->text + "即将开放");
    // Counts the open pages of all tabs. One is right after a refusal, too, because the former
    // page then has to stay.
    int pages = 0;
    for (auto& any : Device::Find<View::MenuView>()->Ui().generalMenu->menuItems)
      pages += Find(any->ViewName()) != nullptr;
    EXPECT_EQ(pages, 1);
  }
}

TEST_F(LobbyTest, WhatWasWonIsCollectedOnceAndTheTabsComeBack) {
  auto count = [](int32_t item) {
    return GameArchitecture::Interface().GetSystem<Modules::IItemSystem>()->GetItemCount(item);
  };
  auto gold = [&] { return count(Modules::ItemIDFlag::Gold); };
  auto tabs = [] { return Device::Find<View::MenuView>()->Ui().canvas->IsEnabled(); };
  // Looks the widget up afresh on each call, since screens open and close in between. The screen
  // must be open and the widget must exist, as neither is checked.
  auto widget = [](std::string_view screen, std::string_view name) -> auto& {
    return *Find(screen)->ViewObject()->FindBelow(name);
  };
  auto closeReward = [&] {
    device->Until([] { return Find("GeneralRewardView") != nullptr; });
    Settle();
    // A point at the very edge of the screen, away from the contents, so that the mask takes the
    // tap.
    Tap(Engine::Vector2{0.5f, 0.99f});
    EXPECT_FALSE(Find("GeneralRewardView"));
  };
  Start();
  device->Until(Device::IsInLobby);
  Settle();

  int64_t before = gold();
  EXPECT_TRUE(widget("MainView", "waitingHero").IsActive()) << "the best thing in the boxes";
  EXPECT_FALSE(widget("MainView", "team").IsActive()) << "their sign takes its place";
  auto chapter = [] {
    return GameArchitecture::Interface().GetModel<Modules::IChapterModel>()->CurrentChapterCfg()->Id;
  };
  Tap(widget("MainView", "btnBoxRewardIndicator"));
  EXPECT_EQ(chapter(), 2);
  // Goes round Tap, which would settle after each touch. The taps have to follow each other before
  // the first answer has been dealt with.
  auto tapBox = [&] { Finger{*device->loop}.Tap(*widget("MainView", "boxes").Children().front()); };
  tapBox();
  tapBox();
  device->Wait(0);
  tapBox();  // the server was quicker
  closeReward();
  EXPECT_EQ(LatestToast(), "") << "further taps ask nothing";
  EXPECT_FALSE(Find("BoxRewardView"));
  EXPECT_GT(gold(), before);

  // The boxes have raised the gold, so the next gain needs a new starting value.
  before = gold();
  Tap(widget("MainView", "btnIdleEarnings"));
  // The gold rises on opening the screen, before its own button for receiving is tapped.
  device->Until([&] { return gold() > before; });
  Settle();
  EXPECT_FALSE(Find("GeneralRewardView")) << "the screen itself shows what there is";
  EXPECT_FALSE(tabs()) << "they would lie over the way back";
  Tap(widget("ChapterIdleEarningsView", "btnNormalReceive"));
  closeReward();
  EXPECT_TRUE(tabs());

  EXPECT_FALSE(widget("MainView", "btnSweep").IsActive()) << "not before the next victory";
  auto& game = GameArchitecture::Interface();
  game.GetSystem<Modules::IChapterSystem>()->SetCanShowFeatureUnlockView(false);  // it would lie over the lobby
  game.GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(3, Cfg::ChapterType::Normal);
  device->Until([&] { return widget("MainView", "btnSweep").IsActive(); });
  before = gold();
  Tap(widget("MainView", "btnSweep"));
  closeReward();
  EXPECT_GT(gold(), before);
}

TEST_F(LobbyTest, EveryPopupClosesByItsButtonsAndByItsMask) {
  struct Popup {
    const char* name;
    std::vector<const char*> buttons;
    // Most entries rely on this default. The two with false have to be answered by a button.
    bool closesByMask = true;
  };
  const Popup popups[]{
      {"ConfirmPopupView", {"btnConfirm", "btnCancel", "btnClose"}, false},
      {"InfoPopupView", {"btnClose"}},
      {"DrawerPopupView", {}},
      {"GeneralRewardView", {}},
      {"BoxRewardView", {}},
      {"ItemTipsView", {}},
      {"SkinTipsView", {}},
      {"WordEntryTipsView", {}},
      {"WorldSelectView", {}},
      {"AgreementView", {"btnConfirm", "btnCancel"}, false},
  };
  Start();
  device->Until(Device::IsInLobby);
  Settle();
  for (const Popup& popup : popups) {
    SCOPED_TRACE(popup.name);
    auto open = [&] {
      // Opens the popup with sample contents. Its name must be among the samples, because the
      // result of the search is used at once.
      std::ranges::find(View::sampleScreens, std::string_view(popup.name), &View::SampleScreen::name)->open();
      device->Until([&] { return Find(popup.name) != nullptr; });
      Settle();
    };
    for (const char* button : popup.buttons) {
      // Opened anew for each button, since the one before has closed it.
      open();
      Tap(*Find(popup.name)->ViewObject()->FindBelow(button));
      EXPECT_FALSE(Find(popup.name)) << button;
    }
    open();
    Tap(Engine::Vector2{0.5f, 0.99f});
    EXPECT_EQ(Find(popup.name) == nullptr, popup.closesByMask);
    // A popup that withstands the mask is closed by hand, or it would lie over the next one.
    if (auto* left = Find(popup.name)) left->Close(true);
  }
  EXPECT_TRUE(Find("MainView"));
}

TEST_F(LobbyTest, AnotherWorldIsChosenAndTheFirstOneFoundAgain) {
  // Asks for the game on every call instead of keeping a reference, because choose replaces it.
  auto game = []() -> auto& { return GameArchitecture::Interface(); };
  auto world = [&] { return game().GetSystem<Modules::IWorldSystem>()->GetCurrentWorldId(); };
  auto player = [&] { return game().GetModel<Modules::IPlayerModel>()->PlayerId(); };
  Start();
  device->Until(Device::IsInLobby);
  int32_t firstWorld = world();
  int64_t firstPlayer = player();

  /// Restarts, and enters the world at this place on a page of the popup.
  auto choose = [&](size_t page, int place) {
    Start();
    device->Until([] { return Device::Find<Kestrel::App::Views::EntryView>() != nullptr; });
    Settle();
    auto& entry = Device::Find<Kestrel::App::Views::EntryView>()->Ui();
    Tap(entry.btnWorldSelect->Object());
    auto& popup = Device::Find<View::WorldSelectView>()->Ui();
    Tap(*popup.GeneralTagToggles->Object().Children()[page]);
    // Page 0 and the other page keep their worlds in separate lists, so the cell must come from
    // the list that belongs to the tapped toggle.
    Tap(*(page == 0 ? popup.CommonWorlds : popup.PlayerWorlds)->CellOf(place));
    EXPECT_FALSE(Device::Find<View::WorldSelectView>());
    Tap(entry.btnStart->Object());
    device->Until(Device::IsInLobby);
  };
  choose(0, 1);
  EXPECT_NE(world(), firstWorld);
  EXPECT_NE(player(), firstPlayer);
  choose(1, 0);  // the newest world first
  EXPECT_EQ(world(), firstWorld);
  EXPECT_EQ(player(), firstPlayer);
}

TEST_F(LobbyTest, ADrawThatOpensGetsItsDoor) {
  Start();
  device->Until(Device::IsInLobby);
  Settle();
  // Returns null while the entry is missing, so it serves both as a check and as the condition to
  // wait for.
  auto door = [&] {
    for (auto* entry : Find("MainView")->ViewObject()->GetAllBelow<View::FeatureButton>())
      if (entry->name->text == "幸运宝藏") return entry;
    // The cast gives both returns the same type, which the lambda needs to deduce its result.
    return static_cast<View::FeatureButton*>(nullptr);
  };
  EXPECT_FALSE(door());
  // Two days of 86400 seconds are 172800. Only the server's clock moves; the game learns of it by
  // the request that follows.
  ahead = 2 * 86400;  // the third day
  GameArchitecture::Interface().GetUtility<ApiEndPoint>()->PlayerApi->UpdatePlayerData();
  Settle();
  View::ViewUtility::OpenView("MainView").Forget();  // new entries come when he returns to it
  device->Until(door);
  device->Look("Lobby");
  Tap(door()->Object());
  device->Until([] { return Find("LuckyDrawView") != nullptr; });
  device->Look("LuckyDraw");
  Tap(*Find("LuckyDrawView")->ViewObject()->FindBelow("btnDrawOne"));
  device->Until([] { return Find("GeneralRewardView") != nullptr; });
  device->Look("Won");
}

}  // namespace
