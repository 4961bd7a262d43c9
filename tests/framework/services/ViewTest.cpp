/*
 * Checks how UIManager opens, stacks, hides, caches and destroys screens. Most test screens derive
 * from Told, which appends each callback to one shared string, so a test can compare the exact
 * order of calls. ViewTest registers the screens and controllers, gives most of them a template
 * and opens the content before anything is shown. Opening is asynchronous and finishes while the
 * loop steps; closing, animations and toasts are likewise observed by stepping.
 */
#include "Content.h"
#include "framework/services/ui/UIManager.h"

namespace {

using namespace Kestrel::Core::UI;
using Engine::Ref, Engine::SceneObject;

/// The calls that the screens got, in order: "Menu.Show Popup.Focus …".
std::string told;

template <class Controller = UIController>
struct Told : Screen<Controller> {
  // "MenuView" becomes "Menu". The explicit this is needed because the base class depends on the
  // template parameter.
  std::string Short() const { return this->Name().substr(0, this->Name().find("View")); }
  void Tell(std::string_view what) { told += (told.empty() ? "" : " ") + Short() + "." + std::string(what); }
  void OnCreate() override { Tell("Create"); }
  void OnShow() override { Tell("Show"); }
  void OnFocus() override { Tell("Focus"); }
  void OnBlur() override { Tell("Blur"); }
  // Of the recorded callbacks, this one also runs UIView's own version, so what the base does on
  // closing is kept.
  void OnClose() override {
    Tell("Close");
    UIView::OnClose();
  }
  void OnDestroy() override { Tell("Destroy"); }
};

struct MenuViewController : UIController {
  Ref<Engine::Text> txtTitle;
  Ref<SceneObject> place;
};
// Lists the fields so that they can be found by name; the template of MenuView has elements called
// txtTitle and place to match. A new field has to be added here too.
BOOST_DESCRIBE_STRUCT(MenuViewController, (UIController), (txtTitle, place))

struct TitleParam : UIViewParam {
  explicit TitleParam(std::string title) : title(std::move(title)) {}
  std::string title;
};
struct MenuView : Told<MenuViewController> {
  void OnShow() override {
    Told::OnShow();
    // A missing parameter or one of another type gives null here, and the title keeps its text.
    if (auto* param = dynamic_cast<TitleParam*>(Param())) Ui().txtTitle->text = param->title;
  }
};
struct PopupView : Told<> {};
struct AnimatedView : Told<> {};
struct FullView : Told<> {};
struct TipsView : Told<> {};
struct BrokenView : Told<> {};
struct PartView : Told<> {};
struct TabsView : Told<MenuViewController> {};
struct SlidingView : Told<> {};
struct NoteView : Told<> {
  // Each opening makes a new screen, where the others have one that is shown again.
  bool IsSingleton() const override { return false; }
};
struct UnknownView : Told<> {};
/// Throws in one of its callbacks.
struct FaultyView : Told<> {
  // Static, because a test has to choose the failing callback before the screen exists. The
  // overrides replace those of Told, so this screen records nothing except its creation.
  static inline std::string fault;
  void Fail(std::string_view here) {
    if (fault == here) throw Engine::Error("a mistake in " + fault);
  }
  void OnShow() override { Fail("OnShow"); }
  void OnBlur() override { Fail("OnBlur"); }
  void OnClose() override { Fail("OnClose"); }
  void OnDestroy() override { Fail("OnDestroy"); }
};

struct ViewTest : ContentTest {
  ViewTest() {
    // The string is global and would otherwise still hold the calls of the test before.
    told.clear();
    auto& views = ViewRegistry::Shared();
    views.Add<MenuView>("MenuView");
    views.Add<PopupView>("PopupView");
    views.Add<AnimatedView>("AnimatedView");
    views.Add<FullView>("FullView");
    views.Add<TipsView>("TipsView");
    views.Add<BrokenView>("BrokenView");
    views.Add<PartView>("PartView");
    views.Add<TabsView>("TabsView");
    views.Add<SlidingView>("SlidingView");
    views.Add<NoteView>("NoteView");
    views.Add<FaultyView>("FaultyView");
    // The templates below name their controller in an attribute, so both types have to be known by
    // that name before a screen is built.
    auto& types = Engine::Templates::Current().components;
    types.Add<UIController>();
    types.Add<MenuViewController>();

    Template("UIMask", R"(is="Image")");
    Template("UIToast", "", R"(<Image anchor="fill"/><Text/>)");
    Template("MenuView", R"(controller="MenuViewController")", R"(<Text name="txtTitle"/><Node name="place"/>)");
    // The attributes set what the tests rely on: a tap on this mask closes the popup, and the
    // closed popup is kept, not destroyed after a delay.
    Template("PopupView", R"(controller="UIController" mask="CustomInteractable" cacheWhenClosed="true")",
             R"(<Image name="panel" width="400" height="400"/>)");
    Template("AnimatedView", R"(controller="UIController" useOpenAnimation="true" useCloseAnimation="true")",
             R"(<Image name="panel"/>)");
    Template("FullView",
             R"(controller="UIController" hideOtherViewWhenThisOnTop="true" destroyDelay="0" color="#000000")");
    Template("TipsView", R"(controller="UIController" sortingLayer="UITips")");
    Template("PartView", R"(controller="UIController")");
    Template("TabsView", R"(controller="MenuViewController" cacheWhenClosed="true")",
             R"(<Text name="txtTitle"/><Node name="place"/>)");
    Template("SlidingView", R"(controller="UIController" useCloseAnimation="true" cacheWhenClosed="true")",
             R"(<Image name="panel"/>)");
    Template("NoteView", R"(controller="UIController")");
    Template("FaultyView", R"(controller="UIController" mask="Custom" hideOtherViewWhenThisOnTop="true")");
    Open();
  }
  void Template(const std::string& name, const std::string& attributes, const std::string& elements = {}) {
    Own(name, "template", fmt::format("<{0} {1}>{2}</{0}>", name, attributes, elements));
  }

  /// Opens a screen and steps until it is shown.
  template <class T>
  Ref<T> Show(std::shared_ptr<UIViewParam> param = {}, ParentViewInfo parent = {}) {
    return loop.RunUntilDone(ui.OpenView<T>(std::move(param), std::move(parent)), 5);
  }
  // Press and release fall into separate steps, so the loop sees both.
  void Click(Engine::Vector2 at) {
    Engine::Input::Current().MovePointer(at);
    Engine::Input::Current().Press();
    loop.Step();
    Engine::Input::Current().Release();
    loop.Step();
  }
  // Reading also clears the record, so each comparison covers just the calls since the last one.
  std::string Told() { return std::exchange(told, {}); }

  UIManager& ui = UIManager::Instance();
};

// The newly shown screen gets its focus before the one below is blurred; on closing, the popup is
// blurred before the menu gets its focus back. The popup outlasts 300 steps in the cache and
// returns with the same object and no second Create.
TEST_F(ViewTest, AScreenIsCoveredClosedByItsMaskAndComesBackFromTheCache) {
  auto menu = Show<MenuView>(std::make_shared<TitleParam>("Lobby"));
  EXPECT_EQ(menu->Ui().txtTitle->text, "Lobby");
  EXPECT_EQ(menu->Controller()->canvasGroup->alpha, 1);
  EXPECT_EQ(Told(), "Menu.Create Menu.Show Menu.Focus");

  auto popup = Show<PopupView>();
  Ref<SceneObject> object = popup->ViewObject();
  EXPECT_EQ(ui.GetTopView(), popup.Get());
  EXPECT_EQ(Told(), "Popup.Create Popup.Show Popup.Focus Menu.Blur");

  Click({540, 1080});
  EXPECT_TRUE(popup->IsOpen()) << "the panel lies above the mask";
  Click({5, 5});
  EXPECT_FALSE(popup->IsOpen());
  EXPECT_EQ(Told(), "Popup.Close Popup.Blur Menu.Focus");

  Steps(300);
  EXPECT_EQ(Show<PopupView>()->ViewObject(), object.Get());
  EXPECT_EQ(Told(), "Popup.Show Popup.Focus Menu.Blur");
  EXPECT_EQ(popup->Controller()->canvasGroup->alpha, 1);

  // If it is open already, it comes to the top with the new parameter.
  EXPECT_EQ(Show<MenuView>(std::make_shared<TitleParam>("Again")), menu);
  EXPECT_EQ(menu->Ui().txtTitle->text, "Again");
  EXPECT_EQ(Told(), "Menu.Show Menu.Focus Popup.Blur");
}

TEST_F(ViewTest, AClosedScreenWaitsForAWhileAndIsThenDestroyed) {
  auto menu = Show<MenuView>();
  menu->Close();
  menu->Close();  // closing it twice starts one destruction
  // 60 steps are shorter than the delay before destruction, and the 160 further below are enough
  // for it. The 300 after reopening would therefore reveal a destruction that was still pending.
  Steps(60);
  EXPECT_EQ(Show<MenuView>(), menu);
  Steps(300);
  ASSERT_TRUE(menu) << "opening it again calls the destruction off";
  Told();
  menu->Close();
  Steps(160);
  EXPECT_FALSE(menu);
  EXPECT_EQ(Told(), "Menu.Close Menu.Blur Menu.Destroy");
  EXPECT_EQ(ui.UIRoot().FindBelow("MenuView"), nullptr);

  menu = Show<MenuView>();
  Told();
  // With true the screen is not kept for a while: Destroy is heard within the call.
  menu->Close(true);
  menu->Close(true);
  EXPECT_EQ(Told(), "Menu.Close Menu.Blur Menu.Destroy") << "it hears nothing after its end";
}

// A second opening is answered at once with the screen still being loaded. Closing that one makes
// the first request end with null, while the third builds a fresh screen. The single Create shows
// that the closed one never got that far.
TEST_F(ViewTest, ClosingDuringTheOpeningAnswersNoneAndTheScreenOpensAnew) {
  auto opening = ui.OpenView<MenuView>();
  auto second = ui.OpenView<MenuView>();
  ASSERT_TRUE(second.IsDone());
  ASSERT_TRUE(second.Result()) << "the screen that is on its way";
  EXPECT_FALSE(second.Result()->IsInitialized());
  second.Result()->Close();
  auto anew = ui.OpenView<MenuView>();
  EXPECT_FALSE(loop.RunUntilDone(opening));
  EXPECT_TRUE(loop.RunUntilDone(anew)->IsOpen());
  EXPECT_EQ(Told(), "Menu.Create Menu.Show Menu.Focus");
  loop.Step();
  EXPECT_EQ(std::ranges::count(ui.SafeArea().Children(), "MenuView", &SceneObject::name), 1);
}

TEST_F(ViewTest, AFailedOpeningCanBeTriedAgain) {
  // The screen is registered but has no template yet. The second attempt has to fail in the same
  // way and not wait for, or return, what the first left behind.
  EXPECT_THROW(Show<BrokenView>(), Engine::Error);
  EXPECT_THROW(Show<BrokenView>(), Engine::Error);
  Template("BrokenView", R"(controller="UIController")");  // as if it had come with an update
  Open();
  EXPECT_TRUE(Show<BrokenView>());
  // This type is missing from the registry, which gives null and a log entry, not an exception.
  EXPECT_FALSE(Show<UnknownView>());
  EXPECT_TRUE(log.Has("not marked with UIViewInfoAttribute"));
}

// An error in OnShow reaches the caller who opened the screen; errors in the other three are
// logged and closing goes on. Each round has to leave the menu on top and enabled, though the
// faulty screen hides what lies below it.
TEST_F(ViewTest, AScreenThatThrowsDoesNotStandInTheWay) {
  auto menu = Show<MenuView>();
  for (std::string fault : {"OnShow", "OnBlur", "OnClose", "OnDestroy"}) {
    FaultyView::fault = fault;
    if (fault == "OnShow")
      EXPECT_THROW(Show<FaultyView>(), Engine::Error);
    else
      Show<FaultyView>()->Close(true);
    loop.Step();
    EXPECT_EQ(ui.GetTopView(), menu.Get()) << fault;
    EXPECT_TRUE(menu->Controller()->canvas->IsEnabled()) << fault;
    EXPECT_EQ(ui.UIRoot().FindBelow("FaultyView"), nullptr) << fault;
    EXPECT_TRUE(fault == "OnShow" || log.Has("a mistake in " + fault));
  }
}

TEST_F(ViewTest, AnimationsKeepAScreenInertAndCanBeOvertaken) {
  auto opening = ui.OpenView<AnimatedView>();
  loop.StepUntil([] { return !told.empty() && told.ends_with("Show"); });
  auto* view = ui.GetSingletonView<AnimatedView>();
  EXPECT_FALSE(view->Controller()->canvasGroup->interactable);
  loop.clock.timeScale = 0;  // screens go on while the battle is paused
  loop.RunUntilDone(opening, 1);
  EXPECT_TRUE(view->Controller()->canvasGroup->interactable);
  EXPECT_EQ(Told(), "Animated.Create Animated.Show Animated.Focus");

  view->Close();
  EXPECT_TRUE(view->IsOpen());
  EXPECT_EQ(Show<AnimatedView>().Get(), view);
  // Closing takes no more than the 12 steps used further down, so after 30 an animation that had
  // not been called off would have closed the screen. No Focus is recorded, as the focus was never
  // lost.
  Steps(30);
  EXPECT_TRUE(view->IsOpen()) << "reopening called the closing off";
  EXPECT_EQ(Told(), "Animated.Show");
  auto changing = ui.OpenView<AnimatedView>();
  EXPECT_FALSE(view->Controller()->canvasGroup->interactable) << "a tap was meant for what it showed before";
  loop.RunUntilDone(changing, 1);
  EXPECT_TRUE(view->Controller()->canvasGroup->interactable);

  // If closed while it is still opening, it stays closed.
  view->Close();
  Steps(12);
  EXPECT_FALSE(view->IsOpen());
  auto again = ui.OpenView<AnimatedView>();
  Steps(3);
  view->Close();
  Steps(30);
  // The request is answered even though the screen was closed before its opening animation ended,
  // so nobody waits for ever.
  EXPECT_TRUE(again.IsDone());
  EXPECT_FALSE(view->IsOpen());
  EXPECT_EQ(view->Controller()->canvasGroup->alpha, 0);
}

TEST_F(ViewTest, AFullScreenHidesWhatLiesBelow) {
  auto menu = Show<MenuView>();
  Show<PopupView>();
  auto* tips = Show<TipsView>().Get();
  EXPECT_EQ(ui.GetTopView(), tips);
  Told();
  // Both conditions are needed: a screen can be hidden by its canvas or by an alpha of zero.
  auto seen = [&](UIView* view) {
    return view->Controller()->canvas->IsEnabled() && view->Controller()->canvasGroup->alpha > 0;
  };
  auto opening = ui.OpenView<FullView>();
  loop.StepUntil([&] {
    auto* full = ui.GetSingletonView<FullView>();
    // Exactly one of the two may be visible after every step, so hiding the menu and showing the
    // full screen have to happen together.
    EXPECT_NE(full && seen(full), seen(ui.GetSingletonView<MenuView>())) << "there is never a bare moment";
    return full && seen(full);
  });
  auto full = loop.RunUntilDone(opening);
  EXPECT_FALSE(seen(ui.GetSingletonView<PopupView>()));
  EXPECT_TRUE(seen(tips)) << "on a higher layer";
  EXPECT_EQ(Told(), "Full.Create Full.Show Popup.Blur Menu.Blur") << "the tips keep the focus";

  full->Close();
  EXPECT_TRUE(seen(ui.GetSingletonView<MenuView>()));
  EXPECT_EQ(ui.GetTopView(), tips);
  loop.Step();
  EXPECT_FALSE(full);

  // The part opens inside the menu while the full screen is still on its way, and it has to be
  // hidden along with its host. Closing the full screen brings both back.
  opening = ui.OpenView<FullView>();
  auto part = Show<PartView>({}, {menu, menu->Ui().place});  // tapped in the same moment
  EXPECT_FALSE(seen(menu.Get()) || seen(part.Get()));
  opening.Result()->Close();
  EXPECT_TRUE(seen(menu.Get()) && seen(part.Get()));
}

// A tap on the mask right after the popup opens, or right after the full screen closes, leaves the
// popup open. Ten steps later the same tap closes it.
TEST_F(ViewTest, TheSecondTapOnAScreenThatOpensOrClosesIsIgnored) {
  Click({5, 5});
  auto popup = Show<PopupView>();
  Click({5, 5});
  EXPECT_TRUE(popup->IsOpen());
  auto full = Show<FullView>();
  Click({5, 5});  // on its background, and the popup's mask lies below
  full->Close();
  Click({5, 5});
  EXPECT_TRUE(popup->IsOpen());
  Steps(10);
  Click({5, 5});
  EXPECT_FALSE(popup->IsOpen());
}

TEST_F(ViewTest, PartsOfAScreenCloseWithIt) {
  auto menu = Show<MenuView>();
  auto part = Show<PartView>({}, {menu, menu->Ui().place});
  EXPECT_EQ(part->ViewObject()->Parent(), menu->Ui().place.Get());
  ui.CloseView<MenuView>();
  EXPECT_FALSE(part->IsOpen());
  EXPECT_EQ(ui.GetTopView(), nullptr);

  // A screen whose object was destroyed doesn't prevent a new one.
  menu = Show<MenuView>();
  // Destroys the object without going through Close, so the manager has to notice by itself that
  // its singleton is gone.
  menu->ViewObject()->Destroy();
  loop.Step();
  auto fresh = Show<MenuView>();
  ASSERT_TRUE(fresh);
  EXPECT_EQ(ui.GetSingletonView<MenuView>(), fresh.Get());
  EXPECT_EQ(ui.GetTopView(), fresh.Get());

  // Its place was destroyed while it was loading.
  auto late = ui.OpenView<PartView>(nullptr, {fresh, fresh->Ui().place});
  fresh->Ui().place->Destroy();
  EXPECT_FALSE(loop.RunUntilDone(late));
}

// The host is destroyed in the first round and merely closed and cached in the second, where its
// object still exists. The loading part has to be dropped in both, and in the second the menu is
// left on top.
TEST_F(ViewTest, APartWhoseHostGoesWhileItLoadsIsGoneToo) {
  for (bool cached : {false, true}) {
    auto menu = Show<MenuView>();
    Ref<UIView> host = cached ? Ref<UIView>(Show<TabsView>()) : Ref<UIView>(menu);
    auto tab = ui.OpenView<AnimatedView>(nullptr, {host, host->ViewObject()->Find("place")});
    host->Close(!cached);
    EXPECT_FALSE(loop.RunUntilDone(tab));
    Steps(30);
    EXPECT_EQ(ui.GetTopView(), cached ? menu.Get() : nullptr);
    EXPECT_EQ(ui.UIRoot().FindBelow("AnimatedView"), nullptr);
    // The target node is alive, but the closed host alone is reason enough to refuse.
    EXPECT_FALSE(loop.RunUntilDone(ui.OpenView<PartView>(nullptr, {host, ui.SafeArea()}))) << "there is no host";
  }
}

// A starting battle clears the screen: what was tapped just before must not open over it.
TEST_F(ViewTest, ClosingAllClosesWhatIsStillLoading) {
  auto late = ui.OpenView<FullView>();
  ui.CloseAllView();
  EXPECT_FALSE(loop.RunUntilDone(late));
  EXPECT_EQ(ui.GetTopView(), nullptr);

  late = ui.OpenView<FullView>();
  // Types in the list are spared, even while they are still loading.
  ui.CloseAllView({typeid(FullView)});
  EXPECT_TRUE(loop.RunUntilDone(late));
}

// Opening a part elsewhere changes its host: closing the former one leaves it open, and closing
// the new one closes it. Opened without a host, it moves to the safe area and takes its size, but
// until then it keeps the size of its last place.
TEST_F(ViewTest, APartMovesToWhereItIsOpenedNext) {
  auto menu = Show<MenuView>();
  auto tabs = Show<TabsView>();
  auto part = Show<PartView>({}, {menu, menu->Ui().place});
  auto seen = [&] { return part->Controller()->canvas->IsEnabled(); };

  EXPECT_EQ(Show<PartView>({}, {tabs, tabs->Ui().place}), part);
  EXPECT_EQ(part->ViewObject()->Parent(), tabs->Ui().place.Get());
  menu->Close();
  EXPECT_TRUE(part->IsOpen() && seen()) << "it was a part of that one once";
  EXPECT_EQ(Show<TabsView>(), tabs);
  EXPECT_EQ(ui.GetTopView(), part.Get()) << "a part lies above its host";

  tabs->Close();
  EXPECT_FALSE(part->IsOpen());
  auto sizeOf = [](const Engine::SceneObject& object) { return object.Rect()->Size(); };
  EXPECT_EQ(sizeOf(*part->ViewObject()), sizeOf(*tabs->Ui().place)) << "otherwise its lists would move";
  EXPECT_EQ(Show<PartView>(), part);
  EXPECT_TRUE(seen());
  EXPECT_EQ(part->ParentView(), nullptr);
  EXPECT_EQ(part->ViewObject()->Parent(), &ui.SafeArea());
  EXPECT_EQ(sizeOf(*part->ViewObject()), sizeOf(ui.SafeArea()));
}

// This screen has a closing animation and no opening one, so the panel's scale has to be restored
// apart from any opening animation.
TEST_F(ViewTest, AKeptScreenComesBackInItsFullSize) {
  auto view = Show<SlidingView>();
  view->Close();
  Steps(15);
  EXPECT_FALSE(view->IsOpen());
  EXPECT_EQ(Show<SlidingView>(), view);
  EXPECT_EQ(view->ViewObject()->Find("panel")->LocalScale(), Engine::Vector3(1, 1, 1));
}

TEST_F(ViewTest, WhatSomebodyDestroyedIsNotOnTop) {
  auto menu = Show<MenuView>();
  auto full = Show<FullView>();
  full->ViewObject()->Destroy();
  loop.Step();
  EXPECT_EQ(ui.GetTopView(), menu.Get());
  // Closing a screen whose object is already gone must change nothing for the menu, which has to
  // be enabled again.
  full->Close();
  EXPECT_EQ(ui.GetTopView(), menu.Get());
  EXPECT_TRUE(menu->Controller()->canvas->IsEnabled()) << "nothing lies above it any more";
}

TEST_F(ViewTest, ClosesManyButThoseThatStay) {
  auto first = Show<NoteView>(), second = Show<NoteView>();
  EXPECT_NE(first, second);
  EXPECT_EQ(ui.GetViews(typeid(NoteView)).size(), 2u);
  auto menu = Show<MenuView>();
  // Closed but still cached, so no longer among the open screens. The true below has to remove it
  // as well, while the menu is spared by its type.
  Show<PopupView>()->Close();
  ui.CloseAllView({typeid(MenuView)}, true);
  loop.Step();
  EXPECT_TRUE(menu && menu->IsOpen());
  EXPECT_FALSE(first || second);
  EXPECT_EQ(ui.UIRoot().FindBelow("PopupView"), nullptr);
}

TEST_F(ViewTest, ToastsRiseFadeAndAreUsedAgain) {
  ui.ShowToast("one");
  ui.ShowToast("two");
  Steps(2);
  SceneObject& root = *ui.SafeArea().Find("UIToast");
  ASSERT_EQ(root.Children().size(), 2u);
  SceneObject &one = *root.Children()[0], &two = *root.Children()[1];
  EXPECT_EQ(two.GetBelow<Engine::Text>()->text, "two");
  EXPECT_LT(one.Get<Engine::Canvas>()->sortingOrder, two.Get<Engine::Canvas>()->sortingOrder);
  // Toasts go on while the game is paused. After 32 steps the first one is still opaque and has
  // risen by about 90, and after 72 it has faded.
  loop.clock.timeScale = 0;
  Steps(30);
  EXPECT_FLOAT_EQ(one.Get<Engine::CanvasGroup>()->alpha, 1);
  EXPECT_NEAR(one.LocalPosition().y, 90, 1) << "above the middle of the screen";
  Steps(40);
  EXPECT_EQ(one.Get<Engine::CanvasGroup>()->alpha, 0);

  UIToastParam plain;
  plain.content = "three";
  plain.bgShow = false;
  ui.ShowToast(plain);
  // "three" goes into the object of the faded "one", so there are still two.
  EXPECT_EQ(root.Children().size(), 2u);
  EXPECT_EQ(one.GetBelow<Engine::Text>()->text, "three");
  EXPECT_FALSE(one.GetBelow<Engine::Image>()->IsEnabled());
  plain.screenPoint.y /= 4;
  ui.ShowToast(plain);
  EXPECT_TRUE(one.Get<Engine::Canvas>()->IsEnabled()) << "the next one is elsewhere";
  // This appears at the default point, where "three" still stands in the first object, so that one
  // is hidden. The second object shows its toast lower or higher on the screen and stays.
  ui.ShowToast("four");
  EXPECT_FALSE(one.Get<Engine::Canvas>()->IsEnabled());
  EXPECT_TRUE(two.Get<Engine::Canvas>()->IsEnabled());

  plain.assetName = "Nothing";
  // An asset that cannot be found is reported in the log, and the call itself does not throw.
  ui.ShowToast(plain);
  Steps(2);
  EXPECT_TRUE(log.Has("Nothing"));
}

}  // namespace
