/*
 * Builds the event that starts a battle of the secret dungeon, and carries state from one battle
 * of a run to the next. PrepareSecretBattle replaces the default providers with ones that read the
 * saved state of the open run: hand, wall, commander and artifact skills. When the battle ends,
 * the drop provider collects the wall and the skill counts from the live battle and hands them to
 * ISecretDungeonSystem::EndBattle. The providers look the run up when they are asked, not when
 * they are made, so they see what the model holds at that moment.
 */
#include "features/dungeons/secret/SecretBattle.h"

#include "battle/core/Battle.h"
#include "battle/roles/DefenderData.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/world/BattleSystem.h"
#include "battle/world/DefaultProviders.h"
#include "battle/world/PrepareBattle.h"
#include "engine/base/Numbers.h"
#include "features/dungeons/secret/SecretScreenData.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"
#include "game/interfaces/heroes/IHeroModel.h"

namespace App::Runtime::Modules {
namespace {

using namespace ::Game::Runtime::System::Battle;
using ::Game::Runtime::System::Battle::Battle;

/// The state that the last battle of the run has left; empty if no run is open.
Protobuf::SaveBattleData Left() {
  // Returns a copy, so the result stays valid even if a reply replaces the run in the model
  // meanwhile.
  const auto* run = GameArchitecture::Interface().GetModel<ISecretDungeonModel>()->GetChallengeDungeonDetail();
  return run ? run->SaveBattleData : Protobuf::SaveBattleData();
}

/// Adds the buffs of the run to the heroes.
class SecretDungeonHeroBattleDataProvider final : public DefaultHeroBattleDataProvider {
 public:
  AllAttrsCtrl GetHeroAllAttrsCtrl(int heroId) override {
    const auto* hero = GetModel<IHeroModel>()->GetHero(heroId);
    if (!hero) return {};
    // The buffs are gathered in a separate set and passed along with the hero, so the hero's own
    // record stays unchanged. A buff with value 50 at level 3 adds 150; the product is taken in 64
    // bits so that it can't overflow an int.
    AllAttrsCtrl extra = AllAttrsCtrl::WithAllAttrs();
    for (const auto& buff : GetModel<ISecretDungeonModel>()->GetSecretBuffDataList())
      if (buff.Lvl >= 1)
        extra.AddValue(buff.Cfg->Effect.Type, int64_t{buff.Cfg->Effect.Value} * buff.Lvl, "SecretDungeonBuff");
    return GetSystem<IAttrSystem>()->GetHeroAttrs(*hero, &extra);
  }
  std::vector<HeroPrepareSaveData> GetHeroPrepareSaveDataList() override {
    std::vector<HeroPrepareSaveData> hand;
    // The copy needs a name: hero_data() refers into it, and a temporary could be gone before the
    // loop has read it.
    auto left = Left();
    for (const auto& hero : left.hero_data())
      hand.push_back({.Index = hero.pos_index(), .Id = hero.id(), .Star = hero.star()});
    return hand;
  }
};

/// The wall keeps its damage from one battle to the next. But until the player has fought and won a battle of the run,
/// it is his own, undamaged wall: defeats and skipped battles don't count.
class SecretDungeonBattleWallDataProvider final : public DefaultBattleWallDataCtrl {
 public:
  int GetDefenseTimes() override {
    auto wall = Left().wall_data();
    int left = Engine::Saturate<int>(wall.defense());
    // Once the wall is worn, the saved count is the whole answer. Adding the default count again
    // would refill the wall before every battle.
    if (IsWorn()) return left;
    // A saved count without a saved wall is extra on top of the player's own. With a default of 5
    // and a saved 2, the result is 7 while max_hp is 0. If a wall was reported but no battle
    // counted yet, it is 5, since the saved 2 then belongs to that reported wall.
    int fromFires = wall.max_hp() ? 0 : left;  // no battle has reported a wall yet
    return DefaultBattleWallDataCtrl::GetDefenseTimes() + fromFires;
  }
  AllAttrsCtrl GetAllAttrsCtrl() override {
    using enum Cfg::Role::AttrType;
    AllAttrsCtrl attrs = DefaultBattleWallDataCtrl::GetAllAttrsCtrl();
    if (!IsWorn()) return attrs;
    // The saved value already includes bonuses such as those of runes.
    for (auto type : {HP, HPP})
      if (auto* attr = attrs.GetAttrCtrl(type)) attr->Reset();
    // Set after both resets, so that the saved maximum stands alone. Left in place, the bonuses
    // would be counted a second time, and the wall would grow from battle to battle.
    attrs.SetValue(HP, Left().wall_data().max_hp());
    return attrs;
  }
  int64_t GetInitHp() override { return IsWorn() ? Left().wall_data().current_hp() : 0; }

 private:
  // Both tests are needed: a wall may have been reported without a counted battle, and without a
  // reported wall there is no maximum to restore. The three overrides share this test so that
  // defense, maximum and current health come from the same source.
  static bool IsWorn() { return Left().battle_times() >= 1 && Left().wall_data().max_hp() >= 1; }
};

class SecretDungeonBattleCommanderDataProvider final : public DefaultBattleCommanderDataProvider {
 public:
  SkillStatus UltimateSkillStatus() override {
    // The count comes from the run, not from this battle, so the limit of one holds across
    // battles: with a saved count of 1 it is already reached at the start.
    return {.CurrDeployTimes = Left().commander_data().skill_status().use_times(), .MaxDeployTimes = 1};
  }
};

class SecretDungeonBattleArtifactDataProvider final : public DefaultBattleArtifactDataProvider {
 public:
  std::vector<ArtifactSkillData> GetArtifactSkillData() override {
    auto skills = DefaultBattleArtifactDataProvider::GetArtifactSkillData();
    auto left = Left();
    // Refers into the local copy above, which therefore has to outlive the loop.
    const auto& uses = left.artifact_data().skill_status();
    for (size_t i = 0; i < skills.size(); ++i) {
      // Saved counts are matched to the skills by index. The list may be shorter, as before the
      // first battle when it is empty: with three skills and two counts, the third starts at 0.
      skills[i].CurrUseTimes = static_cast<int>(i) < uses.size() ? uses[static_cast<int>(i)].use_times() : 0;
      skills[i].MaxUseTimes = 1;
    }
    return skills;
  }
};

/// Reports the result of a battle, and the state that it leaves for the next one.
class SecretDungeonBattleDropDataProvider final : public IBattleDropDataProvider, GameController {
 public:
  SecretDungeonBattleDropDataProvider(int32_t pos, std::vector<GeneralItemData> rewards)
      : pos_(pos), rewardList_(std::move(rewards)) {}

  Engine::Task<bool> GetReward(std::string, bool isSuc, bool, int, float, int64_t) override {
    Protobuf::SaveBattleData left;
    // Everything below is read from the current battle, so this has to run before that battle is
    // torn down. Without a wall, wall_data stays unset. The cast is to a reference and throws if
    // the role data is of another type.
    if (const auto* wall = Battle::Current().Wall.Get()) {
      const auto& data = dynamic_cast<const WallData&>(*wall->RefRoleData());
      auto& told = *left.mutable_wall_data();
      told.set_max_hp(data.MaxHP());
      told.set_current_hp(data.CurHP());
      told.set_defense(data.DefenseTimes());
      told.set_max_defense(data.MaxDefenseTimes());
    }
    left.mutable_commander_data()->set_is_use_skill(true);
    left.mutable_artifact_data()->set_is_use_skill(true);
    auto* commander = Battle::Current().Commander.Get();
    if (auto* skills = commander ? commander->GetBattleComponent<CommanderUniqueSkillCtrl>() : nullptr) {
      // The providers tell which skills there are, and the commander's skill controller how often
      // they were used. It is asked about artifact skills too, so without a commander no counts
      // are reported at all.
      const auto& entry = Battle::Current().Entry;
      for (const auto& skill : entry.CommanderDataProvider->GetCurCommanderSkillData())
        if (const auto* used = skills->Status(skill.SkillId);
            used && skill.SkillType == Cfg::CommanderSkillType::Ultimate)
          left.mutable_commander_data()->mutable_skill_status()->set_use_times(used->CurrDeployTimes);
      for (const auto& artifact : entry.ArtifactSkillDataProvider->GetArtifactSkillData())
        if (const auto* used = skills->Status(artifact.SkillId))
          left.mutable_artifact_data()->add_skill_status()->set_use_times(used->CurrDeployTimes);
    }
    // The result belongs to the position given at construction; the arguments other than isSuc are
    // not used. The answer is that of EndBattle, so a defeat that was reported properly doesn't
    // count as a failure here.
    return GetSystem<ISecretDungeonSystem>()->EndBattle(pos_, isSuc, std::move(left), "");
  }
  Engine::Task<std::vector<GeneralItemData>> GetCurDropRewardList(int) override {
    // The rewards are handed out as a copy, so they can be asked for more than once.
    co_return GetSystem<BattleSystem>()->IsPassSuccess() ? rewardList_ : std::vector<GeneralItemData>();
  }

 private:
  int32_t pos_;
  std::vector<GeneralItemData> rewardList_;
};

}  // namespace

EnterBattleEvent PrepareSecretBattle(const Protobuf::SaveBattleData& left, int32_t pos,
                                     std::vector<GeneralItemData> rewards) {
  auto battle = PrepareBattle(LevelType::SecretDungeon);
  // The saved numbers are refreshes already used, and they are taken off the allowance of a fresh
  // battle. With 3 allowed and 1 used, 2 are left; with 5 used the result stops at 0 instead of
  // going negative.
  battle.RecruitRefreshTimes = std::max(battle.RecruitRefreshTimes - left.refresh_hero_times(), 0);
  battle.JokerRefreshTimes = std::max(battle.JokerRefreshTimes - left.refresh_joker_times(), 0);
  battle.AdRecruitRefreshTimes = std::max(battle.AdRecruitRefreshTimes - left.ad_refresh_hero_times(), 0);
  battle.HeroDataProvider = std::make_shared<SecretDungeonHeroBattleDataProvider>();
  battle.WallDataProvider = std::make_shared<SecretDungeonBattleWallDataProvider>();
  battle.CommanderDataProvider = std::make_shared<SecretDungeonBattleCommanderDataProvider>();
  battle.ArtifactSkillDataProvider = std::make_shared<SecretDungeonBattleArtifactDataProvider>();
  battle.DropDataProvider = std::make_shared<SecretDungeonBattleDropDataProvider>(pos, std::move(rewards));
  battle.TowerDataProvider = nullptr;
  // The position travels with the event as text as well; the drop provider keeps its own copy as a
  // number and doesn't read this one.
  battle.ExtraData = std::to_string(pos);
  return battle;
}

}  // namespace App::Runtime::Modules
