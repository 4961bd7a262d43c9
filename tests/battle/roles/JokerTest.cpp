/*
 * Checks that a joker which gives pairs a star raises each hero of the bond one time, however
 * often the hand is taken. OneJoker acts as the joker system: it hands out one passive joker, plus
 * a list of skills that the test changes between two takes. The test registers it next to the card
 * system, enters a battle with an empty team, then takes the card system's hand twice and compares
 * stars, star effects and requested resources.
 */
#include "RolesTest.h"
#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/IJokerSystem.h"
#include "config/Enumerations.h"
#include "config/battle/Jokers.h"

namespace Game::Runtime::System::Battle {

/// A player who has taken one joker.
struct OneJoker final : Brook::Runtime::AbstractSystem, IJokerSystem {
  Cfg::JokerCfg joker{.ID = 7};
  std::vector<int32_t> skills;
  void InitUnLockJokerCfgList() override {}
  std::vector<const Cfg::JokerCfg*> GetRandomJokerCfgs(int, bool) override { return {}; }
  int JokerRefreshTimes() const override { return 0; }
  void JokerRefresh() override {}
  const Cfg::PetCfg* HelpingPet() const override { return nullptr; }
  std::vector<size_t> RunPetSkill(std::vector<const Cfg::JokerCfg*>&) override { return {}; }
  bool IsUseful(const Cfg::JokerCfg&, int) const override { return true; }
  JokerOutlook Foresee(const Cfg::JokerCfg&, int) const override { return {}; }
  void RunJokerEffect(int, int) override {}
  Engine::Task<> JokerEnd() override { co_return; }
  std::vector<int32_t> GetAllJokerPASkill() override { return skills; }
  std::vector<const Cfg::JokerCfg*> GetSelectedPassiveJokerCfgList() override { return {&joker}; }
  const Cfg::JokerCfg* GetCfg(int) const override { return &joker; }
  bool GetIsUnlocked(const Cfg::JokerCfg&) const override { return true; }
  std::vector<const Cfg::JokerCfg*> UpdateUnLockJokerCfgList() override { return {}; }
  int GetUnlockedCount() const override { return 1; }
  std::vector<const Cfg::JokerCfg*> GetOrderJokerCfgList() const override { return {}; }
};

TEST_F(RolesTest, AJokerRaisesTheCardsOfABondOnceEach) {
  auto cards = std::make_shared<BattleHerosPrepareSystem>();
  auto jokers = std::make_shared<OneJoker>();
  jokers->joker.LogicData = [] {
    auto pairs = std::make_shared<Cfg::JokerDataBondClassAttr>();
    pairs->BondClass = Cfg::HeroBondClass::Pairs;
    pairs->Level = pairs->StarAdd = 1;
    return pairs;
  }();
  // Both shared pointers are captured by reference, so the callback has to be taken back at the
  // end of the test, before they go out of scope.
  App::Runtime::GameArchitecture::Members = [&](auto& members) {
    members.template RegisterSystem<BattleHerosPrepareSystem>(cards);
    members.template RegisterSystem<IJokerSystem>(jokers);
  };
  Enter();
  struct : IBattleEffects {
    int rises = 0;
    float PlayHitEff(const std::string& name, Engine::Vector2, bool, BattleRole*, bool, Engine::Vector2) override {
      rises += name == "BattleNewStar";
      return 0;
    }
  } looks;
  // The fixture's destructor leaves the battle when looks is already gone, so the former effects
  // must be put back before the test ends.
  auto* before = std::exchange(battle.Effects, &looks);
  cards->Hand().Init({{0, 102, 1}, {1, 202, 2}, {2, 105, 1}, {3, 302, 5}});
  auto take = [&] { loop.RunUntilDone(heroes.TakeHand(cards->Hand()), 1); };
  auto stars = [&] {
    std::vector<int> stars;
    for (BattleRole* hero : heroes.GetRoleList()) stars.push_back(hero->RefRoleData()->Star());
    return stars;
  };
  take();
  // 102, 202 and 302 share the rank 2: one star becomes two and two become three, while 302 stays
  // at the maximum of five and 105 has no partner.
  EXPECT_EQ(stars(), (std::vector{2, 3, 1, 5}));
  EXPECT_EQ(looks.rises, 2) << "the last one has all stars already";
  // The skill follows the raised star, not the star in the hand: two stars select index 1.
  EXPECT_EQ(heroes.GetBattleHero(0)->Data().SkillId(), heroes.GetBattleHero(0)->GetHeroCfg()->Skills[1]);
  // The cards stay as they are and just the skills of the joker differ, so this take must not
  // depend on a changed card.
  jokers->skills = {70013};
  take();
  EXPECT_EQ(stars(), (std::vector{2, 3, 1, 5}));
  EXPECT_TRUE(boxes.asked.contains("BattleGuardCard")) << "also when no card has changed";
  battle.Effects = before;
  App::Runtime::GameArchitecture::Members = nullptr;
}

}  // namespace Game::Runtime::System::Battle
