/*
 * Grows one player through a rune, a talent and a pet inside the whole game with its own server,
 * and checks that the red dots announce what he can do and that battle power or a screen shows
 * what he did. Developer calls hand out the items, screens and systems spend them, and the test
 * waits for each result before it measures the next. The order counts, since each later reading is
 * compared with an earlier one.
 */
#include <gtest/gtest.h>

#include "InTheGame.h"
#include "config/modes/Chapters.h"
#include "features/commander/screens/CommanderView.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/heroes/runes/screens/RuneTipsView.h"
#include "features/heroes/runes/screens/RuneView.h"
#include "features/heroes/talents/ITalentSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "game/interfaces/heroes/pets/IPetModel.h"
#include "game/interfaces/heroes/pets/IPetSystem.h"

using namespace App::Runtime;
using namespace App::Runtime::Modules;

namespace {

using GrowthInTheGame = InTheGame;

TEST_F(GrowthInTheGame, IsPointedAtAndFelt) {
  Game().GetSystem<IChapterSystem>()->SetCanShowFeatureUnlockView(false);  // its popups would take the taps
  Developer().GMChapterSetHighestPassed(7, Cfg::ChapterType::Normal);
  for (auto path : {RedDotPaths::RUNE, RedDotPaths::COMMANDER_PET, RedDotPaths::TANLENT}) EXPECT_EQ(Dots(path), 0);
  // The dots were checked to be out just above, so the wait below sees a change and not a state
  // from the start.
  for (int32_t item : {100041, 100043, 270001}) Developer().GMAddItem(item, 12, false);
  device.Until([] {
    return Dots(RedDotPaths::RUNE) > 0 && Dots(RedDotPaths::COMMANDER_PET) > 0 && Dots(RedDotPaths::TANLENT) > 0;
  });

  int64_t power = Power();
  View::ViewUtility::OpenView("RuneView").Forget();
  auto& runes = Ui<View::RuneView>();
  EXPECT_TRUE(runes.btnDivination->redDotListener->redDotUI->IsActive());
  EXPECT_FALSE(runes.btnDiviner->redDotListener->redDotUI->IsActive()) << "she has nothing to learn yet";
  Tap(*runes.btnDivination);
  auto& rune = Ui<View::RuneTipsView>();
  EXPECT_EQ(Dots(RedDotPaths::RUNE_DIVINATION), 0) << "a rune waits";
  Tap(*rune.btnDress);
  device.Until([] { return !Game().GetModel<IRuneModel>()->GetDressedRunes().empty(); });
  // Read between dressing the rune and activating the talent; a single reading at the end could
  // not tell which of the two raised the power.
  int64_t stronger = Power();
  EXPECT_GT(stronger, power);
  Game().GetSystem<ITalentSystem>()->ActiveTalent(11).Forget();
  device.Until([] { return !Game().GetSystem<ITalentSystem>()->IsCanActive(11); });
  EXPECT_GT(Power(), stronger);

  auto& pets = *Game().GetModel<IPetModel>();
  // The pet is still locked here. The wait for IsUnlocked counts on this star upgrade to unlock
  // it.
  Game().GetSystem<IPetSystem>()->UpgradeStar(*pets.GetPetData(1));
  device.Until([&] { return pets.IsUnlocked(1); });
  device.Wait(5);
  EXPECT_EQ(Dots(RedDotPaths::COMMANDER_PET), 0);
  Game().GetSystem<IPetSystem>()->GoIntoBattle(*pets.GetPetData(1));
  device.Until([&] { return pets.GetInBattlePet() != nullptr; });
  View::ViewUtility::OpenView("CommanderView").Forget();
  EXPECT_TRUE(Ui<View::CommanderView>().goPet->IsActive()) << "it sits beside the commander";
}

}  // namespace
