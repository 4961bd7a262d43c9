/*
 * Hands a player two kinds of gear for six parts, lets him put it on with one tap, and checks that
 * red dots, power and battle skills follow. The steps build on each other: the gear must have
 * arrived before the tap, and six pieces must be worn before the enhancement dots can count six.
 */
#include <gtest/gtest.h>

#include "InTheGame.h"
#include "battle/world/DefaultProviders.h"
#include "config/modes/Chapters.h"
#include "features/equipment/screens/EquipForgView.h"
#include "features/equipment/screens/EquipView.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/equipment/SimpleEquipmentSkillData.h"

using namespace App::Runtime;
using namespace App::Runtime::Modules;

namespace {

using EquipmentInTheGame = InTheGame;

TEST_F(EquipmentInTheGame, IsPointedAtWornAndTakenIntoBattles) {
  Game().GetSystem<IChapterSystem>()->SetCanShowFeatureUnlockView(false);  // its popups would take the taps
  Developer().GMChapterSetHighestPassed(3, Cfg::ChapterType::Normal);
  EXPECT_EQ(Dots(RedDotPaths::EQUIP_ONEKEY_EQUIP), 0);
  for (int32_t part = 0; part < 6; ++part) Developer().GMAddItem(300104 + 10 * part, 1, false);
  for (int32_t part = 0; part < 6; ++part) Developer().GMAddItem(300102 + 10 * part, 2, false);
  // Six parts with one piece ending in 4 and two ending in 2 make 6 + 12 = 18, so copies count as
  // separate entries.
  device.Until([] { return Game().GetModel<IEquipModel>()->GetAllEquipData().size() == 18; });
  EXPECT_GT(Dots(RedDotPaths::EQUIP_ONEKEY_EQUIP), 0);

  int64_t power = Power();
  View::ViewUtility::OpenViewByMenu("EquipView");
  auto& ui = Ui<View::EquipView>();
  Tap(*ui.QuicklyWearBtn);
  device.Until([] { return Game().GetModel<IEquipModel>()->GetSelectEquipSuit().size() == 6; });
  device.Until([] { return Dots(RedDotPaths::EQUIP_ONEKEY_EQUIP) == 0; });
  EXPECT_GT(Power(), power);
  device.Look("Equipment");
  ::Game::Runtime::System::Battle::DefaultBattleCommanderDataProvider provider;
  size_t best = 0;
  // Item 300134 has 4 as its last digit and adds one, 300132 adds nothing. Battles must get as
  // many skills as such pieces are worn.
  for (const auto& [part, item] : Game().GetModel<IEquipModel>()->GetSelectEquipSuit()) best += item->Cid % 10 == 4;
  EXPECT_GT(best, 0u);
  EXPECT_EQ(provider.GetCurEquipmentSkillData().size(), best);

  EXPECT_EQ(Dots(RedDotPaths::EQUIP_ENHANCE_STRENGTH), 0);
  for (int32_t item : {100001, 100030}) Developer().GMAddItem(item, 10000, false);
  device.Until([] { return Dots(RedDotPaths::EQUIP_ENHANCE_STRENGTH) == 6; });
  Tap(*ui.EquipForgBtn);
  device.Until([] { return Device::Find<View::EquipForgView>() != nullptr; });
  device.Look("Forge");
}

}  // namespace
