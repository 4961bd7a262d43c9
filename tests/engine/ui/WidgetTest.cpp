/*
 * Drives the ready-made widgets as a player would and checks their state, looks and events.
 * Templates build the widgets, and the helpers of ScreenTest press, move and type. Note() writes
 * the values that a widget reports into `heard`, and Heard() returns and empties it, so a
 * comparison covers what happened since the last one. Many tests also set values from code, to
 * tell apart which ways of changing a widget notify its listeners.
 */
#include "Screen.h"
#include "engine/ui/ClickWork.h"

namespace Engine {
namespace {

struct WidgetTest : ScreenTest {
  template <class T, class E>
  void Note(T& widget, E& event) {
    // Keeps a reference to the widget for its name, so the event must not fire after the widget is
    // gone; here the event is a member of that widget.
    event.Add([this, &widget](auto&& value) { heard += fmt::format("{}:{} ", widget.Object().name, value); });
  }
  std::string Heard() { return std::exchange(heard, ""); }
  std::string heard;
};

TEST_F(WidgetTest, ButtonsWorkWhileTheyAndTheirGroupsAllowIt) {
  Show(R"(<Node name="group" interactable="true"><Button name="b" width="100" height="50"/></Node>)");
  Button& button = Get<Button>("b");
  int clicks = 0;
  button.SetClick([&] { ++clicks; });
  Press(Middle("b"));
  EXPECT_NE(Get<Image>("b").shade, Color::White);
  Release();
  EXPECT_EQ(clicks, 1);
  EXPECT_EQ(Get<Image>("b").shade, Color::White);
  Get<CanvasGroup>("group").interactable = false;
  Click("b");
  // A locked group refuses clicks without greying its buttons; the button's own `interactable`
  // does that, as seen below.
  EXPECT_FALSE(Get<Image>("b").shadeGrey);
  Press(Middle("b"));
  // Allowing clicks between press and release isn't enough: the button has to accept the press,
  // too.
  Get<CanvasGroup>("group").interactable = true;
  Release();  // the finger came down too early
  button.interactable = false;
  Click("b");
  EXPECT_TRUE(Get<Image>("b").shadeGrey);
  // Clicks from code are refused as well, so the count stays at 1.
  PointerEvents::Click(button.Object());
  EXPECT_EQ(clicks, 1);
}

TEST_F(WidgetTest, AButtonWaitsForWhatItsClickStarted) {
  Show(R"(<Button name="claim" width="100" height="50"/><Button name="look" y="-100" width="100" height="50"/>)");
  ClickWork& work = ClickWork::Current();
  int claims = 0, looks = 0;
  // Counting up `started` inside the handler is what marks this click as one that began some work;
  // "look" doesn't, and so it never has to wait.
  Get<Button>("claim").SetClick([&] { ++claims, ++work.started; });
  Get<Button>("look").SetClick([&] { ++looks; });
  ++work.started;  // an earlier request, which ends first
  // The first claim raises `started` from 1 to 2. The second one is ignored, because `ended` is
  // still 0.
  for (int i = 0; i < 2; ++i) {
    Click("claim");
    Click("look");
  }
  EXPECT_EQ(claims, 1);
  EXPECT_EQ(looks, 2) << "waits for nothing";
  // This ends the earlier request, not the one of the claim: the button waits until `ended` has
  // reached 2, the value of `started` after its click.
  ++work.ended;
  Click("claim");
  EXPECT_EQ(claims, 1);
  ++work.ended;
  Click("claim");
  EXPECT_EQ(claims, 2);
}

TEST_F(WidgetTest, TogglesOfAGroup) {
  Show(R"(<Row name="tabs" allowOff="false">
            <Toggle name="a" group="tabs" width="100" height="50" on="true"><Image name="mark"/></Toggle>
            <Toggle name="b" group="tabs" width="100" height="50"><Image name="mark"/></Toggle>
            <Toggle name="free" width="100" height="50"/>
          </Row>)");
  Toggle &a = Get<Toggle>("a"), &b = Get<Toggle>("b"), &free = Get<Toggle>("free");
  for (Toggle* toggle : {&a, &b, &free}) Note(*toggle, toggle->onChanged);
  Click("b");
  // The old toggle reports first, then the new one.
  EXPECT_EQ(Heard(), "a:false b:true ");
  EXPECT_TRUE(b.mark->IsActiveSelf());
  EXPECT_FALSE(a.mark->IsActiveSelf());
  Click("b");
  b.SetOn(true);
  EXPECT_EQ(Heard(), "");  // the last one can't be switched off
  // Switches the last toggle off in spite of allowOff="false", and without an event. After that no
  // other toggle is on, so just b reports.
  b.SetOnSilently(false);
  b.SetOn(true);
  EXPECT_EQ(Heard(), "b:true ");
  // Also gets past allowOff="false", but does notify.
  Get<ToggleGroup>("tabs").SetAllOff();
  a.SetOn(true);
  EXPECT_EQ(Heard(), "b:false a:true ");
  free.group = a.group;  // joins at any time
  free.SetOn(true);
  EXPECT_EQ(Heard(), "a:false free:true ");
}

TEST_F(WidgetTest, Sliders) {
  Show(R"(<Slider name="s" width="200" height="40" max="10" value="3" wholeNumbers="true">
            <Image name="fill" anchor="fill"/><Image name="handle" anchor="left" pivot="0.5 0.5" width="20" height="20"/>
          </Slider>
          <Progress name="p" width="200" height="40" y="100"><Image name="fill" mode="Filled" anchor="fill"/></Progress>)");
  Slider& slider = Get<Slider>("s");
  Note(slider, slider.onChanged);
  // 3 of 10 on a width of 200 is 60, starting from the left edge at 400.
  EXPECT_EQ(Place(slider.fill->Object()), "400 980 60 40");
  Press({500, 1000});
  // 153 of 200 is 7.65, rounded to 8; the next move, far beyond the end, is limited to 10.
  MoveTo({553, 1000});
  MoveTo({5000, 1000});
  Release();
  EXPECT_EQ(Heard(), "s:5 s:8 s:10 ");
  EXPECT_EQ(Place(slider.handle->Object()), "590 990 20 20");
  Slider& progress = Get<Slider>("p");
  // The value comes before the maximum that goes with it and must not be cut down in the meantime.
  progress.SetValue(25);
  progress.max = 100;  // in any order
  // The middle would mean 50 if a progress bar took input.
  Click("p");
  EXPECT_EQ(progress.Value(), 25);
  EXPECT_EQ(progress.fill->Object().Get<Image>()->fillAmount, 0.25f);
}

TEST_F(WidgetTest, DropdownOpensChoosesAndCloses) {
  Show(R"(<Dropdown name="d" width="300" height="60" options="a|b|c" value="1">
            <Text name="caption"/>
            <Column name="list" anchor="bottomFill" pivot="0.5 1"><Row name="item" padding="10"><Text text="?"/></Row></Column>
          </Dropdown>
          <Button name="under" width="300" height="400" y="-250"/>)");
  Dropdown& dropdown = Get<Dropdown>("d");
  Note(dropdown, dropdown.onChanged);
  int under = 0;
  Get<Button>("under").SetClick([&] { ++under; });
  EXPECT_EQ(dropdown.caption->text, "b");
  Click("d");
  ASSERT_TRUE(dropdown.IsOpen());
  SceneObject& last = *dropdown.list->Children().back();
  EXPECT_EQ(last.GetBelow<Text>()->text, "c");
  // Noted before the taps, because the items are removed once one is chosen.
  auto corners = last.Rect()->WorldCorners();
  // The first tap chooses "c" and closes the list. The second hits the same spot, where nothing
  // but the button lies by now.
  for (int tap = 0; tap < 2; ++tap) {
    Press(((corners[0] + corners[2]) / 2).XY());
    Release();
  }
  EXPECT_EQ(Heard(), "d:2 ");
  EXPECT_FALSE(dropdown.IsOpen());
  EXPECT_EQ(dropdown.caption->text, "c");
  // Just the item that serves as the pattern is left.
  EXPECT_EQ(dropdown.list->Children().size(), 1u);
  EXPECT_EQ(under, 0) << "the second tap wasn't meant for it";
  // Lets the time pass in which taps after closing are swallowed.
  Steps(30);
  Click("d");
  Press({10, 10});  // beside it
  Release();
  EXPECT_FALSE(dropdown.IsOpen());
  EXPECT_EQ(under, 0);
}

TEST_F(WidgetTest, ALongDropdownStaysOnTheScreenAndScrolls) {
  Show(R"(<Dropdown name="d" anchor="bottom" y="100" width="300" height="60">
            <Node name="list" anchor="bottomFill" pivot="0.5 1" height="100">
              <Scroll margin="10"><Column anchor="topFill" margin="0" expandWidth="true">
                <Row name="item" minHeight="80"><Text text="?"/></Row></Column></Scroll>
            </Node>
          </Dropdown>)");
  Dropdown& dropdown = Get<Dropdown>("d");
  RectTransform& list = *dropdown.list->Rect();
  auto open = [&](size_t options) {
    dropdown.SetOptions(std::vector<std::string>(options, "x"));
    dropdown.OpenList();
    loop.Step();
    // The list keeps its size when closed, so it can be read afterwards.
    dropdown.CloseList();
    return list.Size().y;
  };
  // One row of 80 and the margins of 2 × 10 just fill the 100 units below the field.
  EXPECT_EQ(open(1), 100);
  EXPECT_EQ(list.Pivot().y, 1) << "below";
  // 3 × 80 + 20 is too much for the space below, so the list opens upwards.
  EXPECT_EQ(open(3), 260);
  EXPECT_EQ(list.Pivot().y, 0) << "there is more room above";
  float screen = dropdown.Object().Parent()->Rect()->Size().y;
  // The field's upper edge is at 100 + 60, so that much of the screen can't be used; the remaining
  // rows have to be scrolled to.
  EXPECT_NEAR(open(60), screen - 160, 1);
}

TEST_F(WidgetTest, TypingIntoAnInputField) {
  Show(R"(<Input name="i" width="300" height="60" hint="名字" characterLimit="4"/>
          <Input name="n" width="300" height="60" y="100" kind="decimal"/>)");
  InputField& field = Get<InputField>("i");
  Note(field, field.onChanged);
  field.onEndEdit.Add([this](const std::string& text) { heard += "end:" + text; });
  input.Type("nobody listens");
  loop.Step();
  EXPECT_TRUE(field.placeholder->Object().IsActive());
  Click("i");
  ASSERT_TRUE(field.IsFocused());
  input.Type("月下城墙外");
  loop.Step();
  EXPECT_EQ(Heard(), "i:月下城墙 ");  // four code points
  EXPECT_FALSE(field.placeholder->Object().IsActive());
  input.KeyDown("left");
  // The caret now stands before the last character, so this deletes the third one.
  input.Type("\b");
  loop.Step();
  EXPECT_EQ(field.GetText(), "月下墙");
  // There is room for one more character, so "<" goes in at the caret and the rest is dropped.
  input.Type("<b>");
  loop.Step();
  EXPECT_EQ(field.label->text, "月下<墙");  // what players type isn't markup
  EXPECT_FALSE(field.label->markup);
  // Throws away the change events of the edits above; what follows is about the end of editing.
  Heard();
  Press({10, 10});
  Release();
  EXPECT_EQ(Heard(), "end:月下<墙");

  InputField& number = Get<InputField>("n");
  number.Focus();
  // The letter and the second point are left out, the line break ends the input, and the 7 after
  // it reaches nobody.
  input.Type("-1a.5.2\n7");
  loop.Step();
  EXPECT_EQ(number.GetText(), "-1.52");
  EXPECT_FALSE(number.IsFocused());
  number.Focus();
  number.SetText("123456789012345678901234567890");
  loop.Step();
  EXPECT_LT(number.label->text.size(), 20u);  // the end with the caret is seen
  EXPECT_THAT(number.label->text, testing::EndsWith("7890"));
}

}  // namespace
}  // namespace Engine
