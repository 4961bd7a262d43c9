/*
 * Checks the rules of pets and talents without screens, by sending commands or calling the system
 * and then reading the model, the item counts and the events noted in told. Both tests call Enter
 * again once something has been won, so that what they read afterwards has to come from the stored
 * state.
 */
#include "GrowthTest.h"
#include "config/Attributes.h"
#include "net/feature_api/UnitApis.h"

namespace App::Runtime::Modules {
namespace {

using namespace GameLogic;
using Cfg::Role::AttrType;
using testing::ElementsAre;

TEST_F(GrowthTest, PetsAreWonAndGoAlong) {
  auto& model = *Game().GetModel<IPetModel>();
  EXPECT_EQ(model.GetAllPetData().size(), 4u);
  EXPECT_FALSE(model.IsUnlocked(Dragon));
  Give({{270000 + Dragon, 200}, {270000 + Owl, 5}});
  EXPECT_THAT(Do(PetUpgradeStarCommand(Pet(Dragon))), ElementsAre("通关第3章解锁"));
  // Goes straight to the API, past the check that stopped the command above, so the refusal has to
  // come from the other side.
  Game().GetUtility<ApiEndPoint>()->PetApi->UpgradeStar(Dragon, {});
  Settle();
  EXPECT_EQ(Toasts(), "功能未解锁") << "whatever a client asks for";
  PassChapter(3);

  EXPECT_THAT(Do(PetUpgradeStarCommand(Pet(Dragon))), ElementsAre("star"));
  EXPECT_EQ(model.GetPetPassiveSkill(Pet(Dragon)).size(), 1u);
  EXPECT_EQ(model.GetPetActiveSkill(Pet(Dragon)).size(), 0u);
  Do(PetUpgradeStarCommand(Pet(Dragon)));
  EXPECT_EQ(model.GetPetActiveSkill(Pet(Dragon)).size(), 1u);
  EXPECT_EQ(model.GetCurrentUnlockedSKill(Pet(Dragon))->Name, "小丑戏法");
  for (int star = 2; star < 5; ++star) Do(PetUpgradeStarCommand(Pet(Dragon)));
  // Five upgrades were paid for: the unlocking, the second star and three in the loop. They cost
  // 105 of the 200 and leave 95.
  EXPECT_EQ(Count(270000 + Dragon), 200 - 5 - 10 - 20 - 30 - 40);
  EXPECT_THAT(Do(PetUpgradeStarCommand(Pet(Dragon))), ElementsAre("Pet star is max."));

  Do(PetUpgradeStarCommand(Pet(Owl)));
  EXPECT_THAT(Do(PetGoIntoBattleCommand(Pet(Dragon))), ElementsAre("battle"));
  // One pet fights at a time, so sending the owl out also calls the dragon back without a command
  // of its own.
  Do(PetGoIntoBattleCommand(Pet(Owl)));
  EXPECT_FALSE(Pet(Dragon).is_go_into_battle());
  Enter();
  EXPECT_EQ(model.GetInBattlePet()->cfg_id(), Owl);
  EXPECT_EQ(model.GetOwnedPets().size(), 2u);
  EXPECT_THAT(Do(PetGoOffBattleCommand(Pet(Owl))), ElementsAre("rest"));
  EXPECT_EQ(model.GetInBattlePet(), nullptr);
}

TEST_F(GrowthTest, TalentsAreLearntRowByRow) {
  auto& model = *Game().GetModel<ITalentModel>();
  auto& system = *Game().GetSystem<ITalentSystem>();
  // Returns the toast as the result of the attempt. The events stay in told for the caller to
  // check.
  auto learn = [&](int32_t id) {
    Answered(system.ActiveTalent(id));
    return Toasts();
  };
  auto attack = [] {
    return Game().GetSystem<IAttrSystem>()->GetAttrs(true).GetAttrValue(AttrType::SpadesIncreaseAttack);
  };
  PassChapter(4);
  int64_t before = attack();  // of his heroes
  EXPECT_FALSE(system.IsCanActive()) << "nothing to pay with";
  Give({{Sun, 100}, {Moon, 1}});
  EXPECT_TRUE(system.IsCanActive(11));
  EXPECT_TRUE(model.IsLevelLock(2));
  // The tens of an id give the row and the units the place, so 21 is the first talent of row 2. It
  // opens after 11, 12 and 13; the special 14 isn't needed for that.
  EXPECT_EQ(learn(21), "激活失败!");
  EXPECT_EQ(learn(11), "激活成功");
  EXPECT_THAT(std::exchange(told, {}), ElementsAre("power", "talent"));
  EXPECT_EQ(learn(11), "激活失败!") << "once";
  EXPECT_FALSE(model.CanActive(14)) << "the special one comes last";
  learn(12);
  learn(13);
  EXPECT_FALSE(model.IsLevelLock(2));
  EXPECT_TRUE(model.CanActive(14));
  EXPECT_TRUE(system.IsCanActive(14));
  learn(21);
  EXPECT_EQ(model.GetCurrentIndex(), 1);
  EXPECT_FALSE(model.CanActive(24));

  // Compared as a difference, because the total also contains what the heroes bring.
  EXPECT_EQ(attack() - before, 14);
  Enter();
  EXPECT_TRUE(model.IsTalentActive(21));
  EXPECT_EQ(model.GetCurrentIndex(), 1);
}

}  // namespace
}  // namespace App::Runtime::Modules
