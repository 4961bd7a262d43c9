/*
 * Checks the rules behind a player's portrait, frame and name, and the popup that announces more
 * battle power. Do returns the events caused by a command, so an empty list stands for a refusal.
 * The clock is moved by hand for the daily limit, and a second account is entered to test that
 * names are unique.
 */
#include "LooksTest.h"

#include "features/commander/CommanderCommands.h"
#include "features/looks/IndividuationCommands.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "net/feature_api/ShopApis.h"
#include "ui/main/power/CombatCapacityChangeView.h"

namespace App::Runtime::Modules {
namespace {

using namespace GameLogic::Individuation;
using testing::ElementsAre;
using testing::IsEmpty;

// Crow and King are portraits that come with heroes, Rowen the portrait worn at the start. Wood
// and Silver are frames, and Gem pays for a second name.
constexpr int32_t Gem = 100002, Rowen = 232001, Crow = 220102, King = 220113, Wood = 250001, Silver = 250002;

TEST_F(LooksTest, ThePlayerIsSeenAsHeLikes) {
  auto& looks = Looks();
  EXPECT_EQ(looks.CurrHeadPortrait(), Rowen);
  EXPECT_TRUE(looks.IsHaveHeadPortrait(Crow)) << "came with the hero";
  EXPECT_THAT(Do(ReplaceHeadPortraitCommonad(King)), IsEmpty()) << "not owned";
  EXPECT_THAT(Do(ReplaceHeadPortraitCommonad(Rowen)), IsEmpty()) << "worn";
  EXPECT_THAT(Do(ReplaceHeadPortraitCommonad(Crow)), ElementsAre("portrait"));

  EXPECT_THAT(Do(ReplaceHeadFrameCommonad(Silver)), IsEmpty());
  // The hero 200113 brings the portrait 220113 with him, so King is owned without having been
  // given itself.
  Give({{Silver, 1}, {200113, 1}});
  EXPECT_THAT(Do(ReplaceHeadFrameCommonad(Silver)), ElementsAre("frame"));
  EXPECT_TRUE(looks.IsHaveHeadFrame(Wood));
  EXPECT_TRUE(looks.IsHaveHeadPortrait(King)) << "with a hero who came later";

  Enter();
  EXPECT_EQ(looks.CurrHeadPortrait(), Crow);
  EXPECT_EQ(looks.CurrHeadFrame(), Silver);
  // Wood and Silver. If loading added to the list instead of replacing it, there would be four.
  EXPECT_EQ(looks.AlreadyHaveHeadFrame().size(), 2u) << "a second load replaces the first";
}

TEST_F(LooksTest, TheFirstNameIsFree) {
  auto& looks = Looks();
  // With no changes left for the day the free first name still goes through, while further down
  // the paid one is refused.
  looks.SetTodayCanRenameNum(0);
  EXPECT_THAT(Do(ChangePlayerNameCommand("远方的守夜人呀吗")), IsEmpty()) << "8 characters";
  EXPECT_THAT(Do(ChangePlayerNameCommand("Adalovelace")), ElementsAre("renamed"));
  EXPECT_EQ(looks.PlayerName(), "Adalovelace");
  // The free name counts towards the three of the day, so two are left.
  EXPECT_EQ(looks.TodayCanRenameNum(), 2);
  EXPECT_THAT(Do(ChangePlayerNameCommand("Adalovelace")), IsEmpty());

  int64_t gems = Game().GetSystem<IItemSystem>()->GetItemCount(Gem);
  EXPECT_THAT(Do(ChangePlayerNameCommand("Ada")), ElementsAre("renamed"));
  EXPECT_EQ(Game().GetSystem<IItemSystem>()->GetItemCount(Gem), gems - 100);
  looks.SetTodayCanRenameNum(0);
  EXPECT_THAT(Do(ChangePlayerNameCommand("Bob")), IsEmpty());

  now += 86400;
  Game().GetUtility<ApiEndPoint>()->PlayerApi->UpdatePlayerData();  // as just after every midnight
  Settle();
  EXPECT_THAT(told, ElementsAre("new day"));
  EXPECT_EQ(looks.TodayCanRenameNum(), 3);
}

TEST_F(LooksTest, TwoPlayersCannotHaveOneName) {
  Do(ChangePlayerNameCommand("Ada"));
  // The second account meets the names of the first, so the check has to span all players.
  Enter("bob");
  EXPECT_THAT(Do(ChangePlayerNameCommand("Ada")), ElementsAre("taken"));
  EXPECT_THAT(Do(ChangePlayerNameCommand("橘子爱红桃")), ElementsAre("taken")) << "by a robot";
  EXPECT_NE(Looks().PlayerName(), "Ada");
  EXPECT_THAT(Do(ChangePlayerNameCommand("Bob")), ElementsAre("renamed"));
}

TEST_F(LooksTest, ANameHasAWidth) {
  auto& system = *Game().GetSystem<IIndividuationSystem>();
  // ASCII counts 1 and Chinese, Japanese and Korean characters 2, so seven of them make 14. The
  // last three widths equal the length in UTF-8 bytes: 2, 3 and 4.
  for (auto [name, width] : std::map<std::string, int>{
           {"", 0}, {"abcdefghijklmn", 14}, {"红桃さくら공주", 14}, {"é", 2}, {"，", 3}, {"\U0001F0A1", 4}})
    EXPECT_EQ(system.GetNameWidth(name), width) << name;
}

TEST_F(LooksTest, MoreBattlePowerIsShownOnce) {
  // Returns the gain that the popup shows, or 0 if there is none. The event is sent by hand even
  // when the power is unchanged, so the popup mustn't open for the event alone.
  auto shown = [this] {
    Step(0.4);  // the power is recalculated after 0.3 seconds
    Game().SendEvent<CombatCapacityChangeEvent>();
    Step(0.1);
    auto* popup = Find<View::CombatCapacityChangeView>();
    return popup ? popup->Params().CurrCombatCapacity - popup->Params().BeforeCombatCapacity : 0;
  };
  PassChapter(1);
  Give({{100001, 100000}, {100033, 10}});
  Do(GameLogic::CommanderUpgradeLevelCommand(*Game().GetModel<ICommanderModel>()->GetCommander(1)));
  EXPECT_EQ(shown(), 0) << "not before the game has begun";
  Game().SendEvent<EnterGameEvent>();
  EXPECT_EQ(shown(), 0);
  Do(GameLogic::CommanderUpgradeLevelCommand(*Game().GetModel<ICommanderModel>()->GetCommander(1)));
  int64_t gained = shown();
  EXPECT_GT(gained, 0);
  EXPECT_EQ(shown(), gained) << "still the same popup";

  Step(0.4);
  // Asking early may already compute the new power, and the popup has to show the final number all
  // the same.
  Game().GetSystem<IAttrSystem>()->GetBattlePower();  // some screen asks for it a moment before
  Do(GameLogic::CommanderUpgradeLevelCommand(*Game().GetModel<ICommanderModel>()->GetCommander(1)));
  Step(0.1);
  // Read before the delayed recalculation and compared with the power after it. The local hides
  // the list of events that has the same name.
  int64_t told = Find<View::CombatCapacityChangeView>()->Params().CurrCombatCapacity;
  Step(0.4);
  EXPECT_EQ(told, Game().GetSystem<IAttrSystem>()->GetBattlePower());
}

}  // namespace
}  // namespace App::Runtime::Modules
