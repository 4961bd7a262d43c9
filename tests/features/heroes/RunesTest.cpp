/*
 * Checks the rune rules through commands, without screens: drawing, wearing, replacing, the
 * automatic series and the raising of the diviner. Do returns the events a command caused, so the
 * expected lists also fix their order. Some commands are sent without waiting, to show that a
 * second request is dropped while the first is pending. The time scale of the loop is watched as
 * well, since the automatic series may change it.
 */
#include "Chance.h"
#include "GrowthTest.h"
#include "config/Attributes.h"
#include "config/units/Runes.h"
#include "game/runes.pb.h"

namespace App::Runtime::Modules {
namespace {

using namespace GameLogic;
using Cfg::AutomaticDivinationType;
using Cfg::Role::AttrType;
using testing::ElementsAre;
using testing::IsEmpty;

TEST_F(GrowthTest, RunesAreDrawnWornAndReplaced) {
  Do(RuneDivinationCommand(false));
  EXPECT_EQ(Toasts(), "占卜石 不足");
  EXPECT_FALSE(Diviner().CanDivination()) << "the feature is locked, too";
  PassChapter(7);
  Give({{Stone, 200}});
  EXPECT_TRUE(Diviner().CanDivination());

  EXPECT_THAT(Do(RuneDivinationCommand(false)), ElementsAre("drawn"));
  ASSERT_TRUE(Runes().NewlyGetRune());
  Cfg::RuneType type = Runes().NewlyGetRune()->Cfg->Type;
  EXPECT_EQ(Count(Stone), 199);
  EXPECT_FALSE(Diviner().CanDivination());
  EXPECT_THAT(Do(RuneDivinationCommand(false)), IsEmpty()) << "one waits";

  // Measured before the rune is put on, so that the total afterwards can be compared with this
  // value plus what the runes add.
  int64_t attack = Game().GetSystem<IAttrSystem>()->GetAttrs(true).GetAttrValue(AttrType::Attack);
  EXPECT_THAT(Do(RuneDressCommand()), ElementsAre("worn", "power"));
  ASSERT_TRUE(Runes().GetRune(type));
  EXPECT_FALSE(Runes().NewlyGetRune());
  int64_t gained = Diviner().GetAllDressedRuneAttrValue(AttrType::Attack);
  // Without this check the next comparison would also hold if the rune gave nothing.
  EXPECT_GT(gained, 0);
  EXPECT_EQ(Game().GetSystem<IAttrSystem>()->GetAttrs(true).GetAttrValue(AttrType::Attack), attack + gained);

  // Draw until a slot is taken a second time: then the old rune waits.
  std::optional<RuneDressEvent> worn;
  Game().RegisterEvent<RuneDressEvent>([&](const RuneDressEvent& event) { worn = event; });
  // CurRune is empty in the event as long as the slot was free. Until the first replacement no
  // rune is left waiting, so this loop needs no decomposing.
  while (!worn || !worn->CurRune) {
    Do(RuneDivinationCommand(false));
    Do(RuneDressCommand());
  }
  EXPECT_EQ(worn->CurRune->Cfg->Type, worn->NewlyGetRune->Cfg->Type);
  // After the exchange CurRune is the one just drawn, with the higher id, and NewlyGetRune is the
  // old one, which now waits for a decision.
  EXPECT_GT(worn->CurRune->Id, worn->NewlyGetRune->Id);
  EXPECT_EQ(Runes().NewlyGetRune()->Id, worn->NewlyGetRune->Id);
  int64_t gold = Count(Gold);
  EXPECT_THAT(Do(RuneDecomposeCommand()), ElementsAre("reward", "decomposed"));
  EXPECT_GT(Count(Gold), gold);

  size_t count = Runes().GetDressedRunes().size();
  // A copy, because Enter loads the data again and a reference would compare the new values with
  // themselves.
  RuneSystemDataDbModel before = RuneData();
  Enter();
  EXPECT_EQ(Runes().GetDressedRunes().size(), count);
  EXPECT_EQ(RuneData().RuneExp, before.RuneExp);
  EXPECT_EQ(RuneData().CurDivinationCount, before.CurDivinationCount);
}

TEST_F(GrowthTest, AutomaticDivinationKeepsWhatItLooksFor) {
  PassChapter(7);
  Backend::ChanceSeed chance(1);  // ten poor runes
  Game().SendEvent<EnterGameEvent>();
  Give({{Stone, 30}, {100007, 1000}});  // the privilege of speed
  // The status command toggles, so it is sent only if the option isn't selected yet; otherwise a
  // second call would switch it off.
  auto option = [&](AutomaticDivinationType type, int32_t value) {
    Do(RuneSetAutoDivinationOptionCommand(type, value));
    if (!Runes().GetAutoPunchSelectState(type)) Do(RuneSetAutoDivinationOptionStatusCommand(type));
  };
  // Nothing is spent on runes that the diviner can't draw: her best ones have one attribute.
  option(AutomaticDivinationType::ReserveSecondaryAttr1, static_cast<int32_t>(AttrType::CritRate));
  option(AutomaticDivinationType::ReserveSecondaryAttr2, static_cast<int32_t>(AttrType::AttSpeedP));
  Do(RuneDivinationCommand(true));
  EXPECT_EQ(Toasts(), "没有符文能满足这些条件");
  EXPECT_EQ(Count(Stone), 30);
  // Toggles both attributes off again, since together they would go on refusing each automatic
  // draw.
  for (auto type : {AutomaticDivinationType::ReserveSecondaryAttr1, AutomaticDivinationType::ReserveSecondaryAttr2})
    Do(RuneSetAutoDivinationOptionStatusCommand(type));

  option(AutomaticDivinationType::ReserveRuneQuality, 4);
  Do(RuneSetAutoDivinationOptionStatusCommand(AutomaticDivinationType::SpeedUpDivination));
  EXPECT_TRUE(RuneData().IsSpeedUpDivination);
  Do(RuneSetAutoDivinationOptionCommand(AutomaticDivinationType::DivinationRate, 10));
  EXPECT_EQ(RuneData().DivinationRate, 1) << "the rune level is too low";

  auto& scale = loop.clock.timeScale;
  Do(RuneSetOpenAutoDivinationStateCommand(true));
  // The rune is below the wanted quality, so it is turned into a reward at once and none is left
  // waiting.
  EXPECT_THAT(Do(RuneDivinationCommand(true)), ElementsAre("reward", "drawn"));
  EXPECT_FALSE(Runes().NewlyGetRune());
  EXPECT_EQ(scale, 2);
  // Stopped while an answer is pending: the game keeps its normal speed.
  Game().SendCommand(RuneDivinationCommand(true));
  Game().SendCommand(RuneDivinationCommand(true));
  Do(RuneSetOpenAutoDivinationStateCommand(false));
  EXPECT_EQ(scale, 1);
  // From 30 stones one went for the draw above and one for the first of the two requests; the
  // second was dropped while the first was pending.
  EXPECT_EQ(Count(Stone), 28) << "one request at a time";

  // The pause of a battle isn't this system's to end.
  scale = 0;
  // A scale of 0 must stay: stopping a series may undo its own speed but not a pause.
  Do(RuneSetOpenAutoDivinationStateCommand(false));
  EXPECT_EQ(scale, 0);
  scale = 1;

  // Quality 1 lets the next rune through, so it is kept. Wearing it during a series also tells the
  // view to go on with the next draw.
  option(AutomaticDivinationType::ReserveRuneQuality, 1);
  Do(RuneSetOpenAutoDivinationStateCommand(true));
  Do(RuneDivinationCommand(true));
  ASSERT_TRUE(Runes().NewlyGetRune());
  EXPECT_THAT(Do(RuneDressCommand()), ElementsAre("worn", "next", "power"));

  // A refusal stops the series.
  Do(RuneDivinationCommand(true));
  // Empties the client's side only. The other side still has a rune waiting and refuses the draw,
  // and that refusal has to switch the series off and restore the speed. The cast to a reference
  // throws if the model is of another type.
  dynamic_cast<RuneModel&>(Runes()).ResetRune({});  // as if an answer had been lost
  EXPECT_THAT(Do(RuneDivinationCommand(true)), ElementsAre("switched"));
  EXPECT_FALSE(Diviner().IsOpeningAutoDivination());
  EXPECT_EQ(scale, 1);
}

TEST_F(GrowthTest, TheDivinerRises) {
  PassChapter(7);
  Give({{Stone, 20}, {Gold, 10000}, {Fire, 3}});
  // The upgrade stays closed before each of the 20 draws and opens after the last.
  for (int i = 0; i < 20; ++i) {
    EXPECT_FALSE(Diviner().CanUpgrade());
    Do(RuneDivinationCommand(false));
    Do(RuneDecomposeCommand());
  }
  EXPECT_TRUE(Diviner().CanUpgrade());
  EXPECT_THAT(Do(RuneUpgradeDivinerLevel()), ElementsAre("upgrade"));
  EXPECT_EQ(RuneData().DivinerUpgradeLevelEndTime, now + 600);
  EXPECT_FALSE(Diviner().CanUpgrade());
  EXPECT_TRUE(Diviner().CanSpeedUpUpgrade());
  Diviner().RefreshTime();
  Settle();
  EXPECT_THAT(told, IsEmpty()) << "it isn't over";

  EXPECT_THAT(Do(RuneReduceDivinerUpgradeLevelTimeCommand(4)), IsEmpty()) << "more than there are";
  // Each command offers two of the three Fire. One is enough for the 600 seconds, and the second
  // command must not take more, so two are left.
  for (int tap = 0; tap < 2; ++tap) Game().SendCommand(RuneReduceDivinerUpgradeLevelTimeCommand(2));
  // The first Settle brings the answer to the shortening, the second the one to the request for
  // the end, which follows from it.
  Settle();
  Settle();
  EXPECT_EQ(Count(Fire), 2) << "one was enough";
  EXPECT_THAT(std::exchange(told, {}), ElementsAre("sooner", "upgraded")) << "the end is asked for at once";
  EXPECT_EQ(RuneData().DivinerLevel, 2);
  EXPECT_EQ(RuneData().CurDivinationCount, 0);

  // The next day only begins once, however often the schedule asks.
  now += 24 * 3600;
  Settle();
  // The three calls come before any answer, yet a single new day may be announced.
  for (int i = 0; i < 3; ++i) Diviner().RefreshTime();
  Settle();
  EXPECT_THAT(told, ElementsAre("day"));
}

}  // namespace
}  // namespace App::Runtime::Modules
