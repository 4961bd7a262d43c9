/*
 * Checks general widgets and helpers, from bars, stars and countdowns to short amounts, pools and
 * weighted draws. The widget tests build on the fixture's canvas and loop and let time pass with
 * Wait or single steps, while the last three call plain helpers and need no fixture. Many tests
 * use one object several times in a row, so the order of the calls matters: what a later line
 * expects often depends on what an earlier one left behind.
 */
#include "KitTest.h"
#include "config/Enumerations.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/DiceSequenceAnimComponent.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/GeneralStarBar.h"
#include "ui/kit/HyperlinkHandler.h"
#include "ui/kit/Pool.h"
#include "ui/kit/RandomWeightUtil.h"

namespace App::Runtime::View {
namespace {

TEST_F(KitTest, BarsShowTheirPart) {
  auto& bar = Show<GeneralProgressBar>("GeneralProgressBar");
  struct Case {
    int64_t current, total;
    const char* text;
    float fill;
  };
  // The text keeps the raw numbers while the fill stops at 1, as 12 of 10 shows. A total of 0 must
  // give an empty bar and not the result of a division by zero.
  for (const Case& c : {Case{3, 10, "3/10", 0.3f}, Case{12, 10, "12/10", 1}, Case{0, 0, "0/0", 0}}) {
    bar.Set(c.current, c.total);
    EXPECT_EQ(bar.txtProgress->text, c.text);
    EXPECT_FLOAT_EQ(bar.imgProgress->fillAmount, c.fill) << c.text;
  }
  // This variant caps the text as well, so 12 of 10 reads 10/10.
  bar.SetNoExceed(12, 10);
  EXPECT_EQ(bar.txtProgress->text, "10/10");
}

TEST_F(KitTest, StarsAreLitFromTheLeft) {
  auto& bar = Show<GeneralStarBar>("GeneralStarBar");
  auto stars = [&] {
    std::string names;
    // Drops the first seven characters, the length of "Common/", to leave the bare sprite name. A
    // shorter name would make substr throw.
    for (auto* image : bar.Object().GetAllBelow<Engine::Image>()) names += SpriteOf(*image).substr(7) + " ";
    return names;
  };
  bar.Set(2, 3);
  EXPECT_EQ(stars(), "Star Star StarOff ");
  // A total of 0 keeps the number of stars from the call before, here three.
  bar.Set(1, 0);
  EXPECT_EQ(stars(), "Star StarOff StarOff ") << "as many as there were";
  bar.SetWithPreQuality(Cfg::QualityType::R, 1, 2);
  EXPECT_EQ(stars(), "StarR StarN ");
  // With 7 of 5, the 7 - 5 = 2 stars beyond the row take the given icon from the left and the
  // other three stay ordinary.
  bar.SetWithDefaultStarIcon({"Common", "Red"}, 7, 5);
  EXPECT_EQ(stars(), "Red Red Star Star Star ") << "two beyond a full row";
}

TEST_F(KitTest, CountdownsGoByTheServersClock) {
  Kestrel::Core::Utils::TimeUtil::SetServerTime(1'000'000.5);
  auto& text = Engine::SceneObject::Create("text", &canvas->Object()).Add<Engine::Text>();
  auto& countdown = text.Object().Add<Countdown>();
  int ends = 0;
  // The clock stands at 1,000,000.5, so 1.5 seconds are left and are rounded up to 00:02. After
  // 0.7 more, 0.8 are left, which reads 00:01.
  countdown.Backward(1'000'002, [&] { ++ends; }, true);
  EXPECT_EQ(text.text, "00:02");
  Wait(0.7f);
  EXPECT_EQ(text.text, "00:01");
  Wait(3);
  EXPECT_EQ(text.text, "00:00");
  EXPECT_EQ(ends, 1);
  // The end has already passed, so the callback runs within the call and the text shows the span
  // of 1,000,000 - 999,990 = 10 seconds.
  countdown.Forward(999'990, 1'000'000, [&] { ++ends; });
  EXPECT_EQ(text.text, "00:00:10") << "the whole span, once it is over";
  EXPECT_EQ(ends, 2);
  countdown.Backward(2'000'000, [&] { ++ends; });
  countdown.Stop();
  Wait(2);
  EXPECT_EQ(ends, 2);
}

TEST_F(KitTest, ADieRollsAndCallsBack) {
  auto& die = Show<DiceSequenceAnimComponent>("DiceSequenceAnimComponent");
  int calls = 0;
  // Three phases follow: at 0.25 seconds the result is still hidden, at 0.75 it is shown but not
  // yet reported, and by 1.75 the callback has run.
  die.StartAnimating(5, [&] { ++calls; });
  Wait(0.25f);
  EXPECT_FALSE(die.finalImage->Object().IsActiveSelf());
  Wait(0.5f);
  EXPECT_EQ(SpriteOf(*die.finalImage), "Dice/Touzi_Dian_5");
  EXPECT_EQ(calls, 0);
  Wait(1);
  EXPECT_EQ(calls, 1);
  die.StartAnimating(2, [&] { ++calls; });
  // Hiding the die must drop its pending callback; 3 seconds are more than the first roll took
  // altogether.
  die.Object().SetActive(false);
  Wait(3);
  EXPECT_EQ(calls, 1) << "hidden meanwhile";
}

TEST_F(KitTest, LinksTellTheirId) {
  // The link tags are escaped for the XML attribute, so the text component receives them as
  // literal markup.
  auto made = Engine::Templates::Current().Build(Engine::Templates::Source{
      R"(<S anchor="fill"><Text name="t" anchor="fill" font="60" align="left" raycastTarget="true" text="abc&lt;link=terms&gt;defghi&lt;/link&gt;"/></S>)",
      "S.xml"});
  auto& text = *made->Instantiate(&canvas->Object()).Find("t")->Get<Engine::Text>();
  std::string opened;
  text.Object().Add<HyperlinkHandler>().RegisterCallback([&](const std::string& id) { opened += id; });
  auto& input = Engine::Input::Current();
  // The ids are appended, so the expected "terms" means that exactly one of the three presses hit
  // the link. Press and release each get a step of the loop to be handled.
  for (float x : {20.0f, 200.0f, 900.0f}) {
    input.MovePointer({x, 1080});
    input.Press();
    loop.Step();
    input.Release();
    loop.Step();
  }
  EXPECT_EQ(opened, "terms");
}

TEST_F(KitTest, TextsOfTemplatesFollowTheLanguage) {
  auto& button = Show<GeneralButton>("GeneralButton", R"(label="离开")");
  auto& other = Show<GeneralButton>("GeneralButton", R"(label="离开")");
  // This text no longer matches the label of the template, so a change of language must leave it
  // alone. A name given through SetName is still translated, as the next button shows.
  other.name->text = "月夜骑士";
  auto& named = Show<GeneralButton>("GeneralButton", R"(label="购买")");
  named.SetName("离开");
  EXPECT_EQ(button.name->text, "离开");
  LocalModel::ChangeLanguage(LanguageType::Eng);
  loop.Step();
  EXPECT_EQ(button.name->text, "Leave");
  EXPECT_EQ(named.name->text, "Leave");
  EXPECT_EQ(other.name->text, "月夜骑士") << "set by code";
  // A copy and a button made after the change must show the new language too, not just those that
  // were there when it changed.
  EXPECT_EQ(button.Object().Clone().GetBelow<Engine::Text>()->text, "Leave");
  EXPECT_EQ(Show<GeneralButton>("GeneralButton", R"(label="离开")").name->text, "Leave");
  LocalModel::ChangeLanguage(LanguageType::Chs);
  loop.Step();
  EXPECT_EQ(button.name->text, "离开");
}

TEST(Amounts, AreCutOffAfterOneDecimal) {
  // Digits are cut, not rounded: 999,999 gives 999.9K and not 1000.0K. An exact 1000 has no
  // decimal, while 1050 keeps its zero as 1.0K. INT64_MIN is included because its positive
  // counterpart does not fit into int64_t.
  for (const auto& [amount, text] : std::map<int64_t, std::string>{{0, "0"},
                                                                   {999, "999"},
                                                                   {1000, "1K"},
                                                                   {1050, "1.0K"},
                                                                   {999'999, "999.9K"},
                                                                   {2'500'000'000, "2.5B"},
                                                                   {-1500, "-1.5K"},
                                                                   {12'345'678'901'234'567, "12.3Q"},
                                                                   {INT64_MIN, "-9223.3Q"}})
    EXPECT_EQ(ToHumanReadable(amount), text);
}

TEST(Pools, GiveBackWhatCameBackLast) {
  // The second function has been applied exactly once by the time a returned item is handed out
  // again, hence "first!".
  Pool<std::string> pool({}, [](std::string& text) { text += "!"; });
  auto first = pool.Get();
  auto second = pool.Get();
  *first = "first";
  pool.Recycle(std::move(first));
  // Count covers lent and returned items together, ActiveCount only those still lent.
  EXPECT_EQ(pool.Count(), 2);
  EXPECT_EQ(pool.ActiveCount(), 1);
  EXPECT_EQ(*pool.Get(), "first!");

  auto list = ListPool<int>::Get();
  list->assign({1, 2, 3});
  // A list has to come back empty, or the next user would find the numbers 1 to 3 in it.
  ListPool<int>::Recycle(std::move(list));
  EXPECT_TRUE(ListPool<int>::Get()->empty());
}

TEST(Weights, DecideHowOftenSomethingComes) {
  using List = std::vector<RandomWeightData<char>>;
  Engine::Random random(7);
  // Without a positive weight nothing can be drawn, and the result is a null pointer that callers
  // have to expect.
  EXPECT_EQ(RandomWeightUtil::GetRandomResultByWeightList(List{{'a', 0}, {'b', 0}}, random), nullptr);
  List list{{'a', 1}, {'b', 0}, {'c', 3}};
  std::map<char, int> drawn;
  for (int i = 0; i < 4000; ++i) ++drawn[RandomWeightUtil::GetRandomResultByWeightList(list, random)->Key];
  EXPECT_EQ(drawn['b'], 0);
  // 'a' has 1 of 4 parts, so 4000 draws give about 1000. The tolerance of 120 is more than four
  // standard deviations (about 27 each).
  EXPECT_NEAR(drawn['a'], 1000, 120);
}

}  // namespace
}  // namespace App::Runtime::View
