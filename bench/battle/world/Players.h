#pragma once
#include "../../../tests/battle/world/AutoPlayer.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "config/units/Commanders.h"
#include "config/units/Defenses.h"
#include "game/interfaces/commander/CommanderDbModel.h"

/// Players and what they own, to measure whole battles.
namespace Game::Runtime::System::Battle {

/// What a player owns when he reaches a chapter for the first time.
struct Collection {
  const Cfg::ChapterCfg* chapter = nullptr;
  int heroLevel = 1, commanderLevel = 1, passed = 0;
  // How much stronger equipment, runes, talents and artifacts make them. Players have these from the fourth chapter on.
  float heroGear = 1, wallGear = 1;
  std::vector<int32_t> heroes;

  Collection(const Cfg::ChapterCfg& to, int heroes_, int commander)
      : chapter(&to), heroLevel(heroes_), commanderLevel(commander) {
    const auto& tables = *Kestrel::App::Config::ConfigManager::Tables();
    for (const auto& hero : tables.TbHero.DataList())
      if (hero.DefaultUnlock) heroes.push_back(hero.Id);
    // Each of the first chapters gives the queen and the king of its suit.
    passed = to.Type == Cfg::ChapterType::Elite ? to.Id - 1000 + 1 : to.Id - 1;
    if (passed >= 3) heroGear = wallGear = 1.4f;
    for (int i = 0; i < std::min(passed, 4); ++i)
      for (const auto& hero : tables.TbHero.DataList())
        if (hero.Attr == tables.TbChapter.Get(i + 1).AddWeightAttr &&
            (hero.Job == Cfg::HeroJobType::Q || hero.Job == Cfg::HeroJobType::K))
          heroes.push_back(hero.Id);
  }
  int TotalLevel() const { return static_cast<int>(heroes.size()) * heroLevel; }
};

class OwnHeroes final : public TestBattleHeroDataProvider {
 public:
  explicit OwnHeroes(const Collection& own) : own_(own) {}

  App::Runtime::AllAttrsCtrl GetHeroAllAttrsCtrl(int heroId) override {
    const auto& tables = *Kestrel::App::Config::ConfigManager::Tables();
    float base = static_cast<float>(tables.TbHero.Get(heroId).Attack);
    float growth = static_cast<float>(tables.TbHeroLevel.Get(own_.heroLevel).AttackAddition) / 10000;
    auto commander = static_cast<float>(tables.TbCommanderLevel.Get(own_.commanderLevel).Attack);
    float others = static_cast<float>(tables.TbHeroConstant->FinalDamagePercentFactor * own_.TotalLevel()) / 10000;
    float passive = own_.heroLevel >= tables.TbHeroConstant->UnlockPassiveSkillLevels.front() ? 0.15f : 0;
    auto attrs = App::Runtime::AllAttrsCtrl::WithAllAttrs();
    attrs.SetValue(Cfg::Role::AttrType::Attack,
                   static_cast<int64_t>((base * (1 + growth) + commander) * (1 + others + passive) * own_.heroGear));
    return attrs;
  }
  std::vector<int32_t> GetHeroPassiveSkillList(int) override { return {}; }
  std::vector<int32_t> GetAlreadyHaveHeroIdList() override { return own_.heroes; }
  int GetInitStar(int) override {
    return Kestrel::App::Config::ConfigManager::Tables()->TbHeroLevel.Get(own_.heroLevel).InitStar;
  }
  int GetHeroMaxStar(int) override {
    int star = 1;
    for (const auto& row : Kestrel::App::Config::ConfigManager::Tables()->TbHeroStar.DataList())
      if (row.UnlockLevel <= own_.heroLevel) star = row.Star;
    return star;
  }

 private:
  Collection own_;
};

/// The wall grows with the levels of all heroes, from the second chapter on.
class OwnWall final : public TestBattleWallDataProvider {
 public:
  explicit OwnWall(const Collection& own) {
    for (const auto& row : Kestrel::App::Config::ConfigManager::Tables()->TbDefensiveWall.DataList()) {
      auto isOpen = [&](const auto& condition) {
        const auto* levels = dynamic_cast<const Cfg::HeroTotalLevelUnlock*>(&*condition);
        return levels && levels->TotalLevel <= own.TotalLevel();
      };
      if (std::ranges::all_of(row.UpgradeConditions, isOpen)) wall_ = &row;
    }
    isOpen_ = own.passed > 0;
    hp_ = isOpen_ ? static_cast<int64_t>(static_cast<float>(wall_->HP) * own.wallGear)
                  : Kestrel::App::Config::ConfigManager::Tables()->TbDefensiveWallConstant->DefensiveWallInitialHp;
  }
  WallSetData GetWallSetData() override { return {.WallCfg = wall_}; }
  int GetDefenseTimes() override { return isOpen_ ? wall_->ResistNum : 0; }
  App::Runtime::AllAttrsCtrl GetAllAttrsCtrl() override {
    auto attrs = App::Runtime::AllAttrsCtrl::WithAllAttrs();
    attrs.SetValue(Cfg::Role::AttrType::HP, hp_);
    return attrs;
  }

 private:
  const Cfg::DefensiveWallCfg* wall_ = nullptr;
  bool isOpen_ = false;
  int64_t hp_ = 0;
};

/// The first commander, with the skills of his current level.
class OwnCommander final : public TestBattleCommanderDataProvider {
 public:
  explicit OwnCommander(const Collection& own) : level_(own.commanderLevel) {}

  std::vector<App::Runtime::Modules::SimpleCommanderSkillData> GetCurCommanderSkillData() override {
    auto skills = TestBattleCommanderDataProvider::GetCurCommanderSkillData();
    for (auto& skill : skills) {
      skill.IsUnlocked = false;
      const auto& set = Kestrel::App::Config::ConfigManager::Tables()->TbCommanderSkill.Get(skill.SkillIdInCommander);
      for (const auto& item : std::ranges::find(set.Skills, skill.SkillOrder, &Cfg::CommanderSkillData::Order)->Items) {
        if (item.UnlockCondition.Level > level_) continue;
        skill.IsUnlocked = true;
        skill.SkillId = item.SkillId;
        skill.SkillLevel = item.Level;
      }
    }
    return skills;
  }

 private:
  int level_;
};

/// A battle for the current player.
inline EnterBattleEvent MakeBattle(const Collection& own) {
  auto event = MakeTestBattle(*own.chapter->EnemyChapterId_Ref);
  event.LevelType = own.chapter->Type == Cfg::ChapterType::Elite ? LevelType::Elite : LevelType::Normal;
  event.Chapter = event.ChapterId = own.chapter->Id;
  for (const auto* entry : own.chapter->WordEntryList_Ref) event.LevelSkillList.push_back(entry->SkillId);
  event.HeroDataProvider = std::make_shared<OwnHeroes>(own);
  event.WallDataProvider = std::make_shared<OwnWall>(own);
  event.CommanderDataProvider = std::make_shared<OwnCommander>(own);
  auto jokers = AutoPlayer::Game().GetModel<IJokerSettingModel>();
  auto& banned = dynamic_cast<PlainJokerSettings&>(*jokers).banned;
  banned.clear();
  for (const auto& joker : Kestrel::App::Config::ConfigManager::Tables()->Joker.DataList())
    if (joker.UnlockCondition && joker.UnlockCondition->Chapter > own.passed) banned.push_back(joker.ID);
  return event;
}

constexpr float LongestBattle = 1200;  // seconds

/// Takes a card that he already has, or else the one of the best quality, and the first joker for the first card.
class SimplePlayer : public AutoPlayer {
 public:
  /// Fights this many battles, each with another seed. `play` plays one, and returns whether it has ended: if not, that
  /// was the last one. `results` has those that ended.
  void FightAll(EnterBattleEvent event, int battles, const std::function<bool()>& play) {
    for (event.Seed = 1; event.Seed <= battles; ++event.Seed) {
      Enter(event);
      if (!play()) return;
      Leave();
    }
  }
  /// Plays to the end of the battle, or for a number of battle seconds. The commander's ultimate skill is kept until
  /// the field is full, or enemies are nearly at the wall; the grail, which heals the wall, until that is hurt.
  bool Play(float seconds = LongestBattle) {
    while (battle.IsBattle && battle.Clock.BattleTime() < seconds) {
      Step();
      if (frames % 10 || !battle.IsBattle) continue;
      if (battle.Enemies->GetRoleList().size() >= 20 || System().IsCommanderUltimateSkillDue())
        System().DeployCommanderUltimateSkill();
      if (System().IsArtifactSkillDue())
        for (const auto& grail : battle.Entry.ArtifactSkillDataProvider->GetArtifactSkillData())
          System().DeployArtifactSkill(grail.SkillId, nullptr);
    }
    return !battle.IsBattle;
  }

 protected:
  const Cfg::HeroCfg* ChooseCard(const std::vector<const Cfg::HeroCfg*>& offer) override {
    auto shine = [](const Cfg::HeroCfg* hero) {
      bool isDouble = std::ranges::any_of(Cards().Hand().Cards(), [&](const auto* card) { return card->Cfg == hero; });
      return static_cast<int>(hero->Quality) + (isDouble ? 10 : 0);
    };
    auto best = std::ranges::max_element(offer, {}, shine);
    return best == offer.end() ? nullptr : *best;
  }
};

/// Takes the card that the screen marks, or else the shiniest one.
class Newcomer final : public SimplePlayer {
 protected:
  const Cfg::HeroCfg* ChooseCard(const std::vector<const Cfg::HeroCfg*>& offer) override {
    auto shine = [](const Cfg::HeroCfg* hero) {
      return 10 * static_cast<int>(Cards().AddHeroCalculateFetters(hero->Id).size()) + static_cast<int>(hero->Quality);
    };
    auto best = std::ranges::max_element(offer, {}, shine);
    return best == offer.end() ? nullptr : *best;
  }
};

/// Takes the card that gains the hand most, counting bonds that are nearly complete.
class CleverPlayer final : public SimplePlayer {
 public:
  /// How the twists of the battle change a card's value, for players who read them. Empty if there are none.
  static inline std::function<float(const Cfg::HeroCfg&)> Favour;

 protected:
  const Cfg::HeroCfg* ChooseCard(const std::vector<const Cfg::HeroCfg*>& offer) override {
    auto gain = [](const Cfg::HeroCfg* hero) {
      auto hand = Copy();
      hand.AddHero(hero->Id);
      return Strength(hand);
    };
    auto best = std::ranges::max_element(offer, {}, gain);
    return best == offer.end() ? nullptr : *best;
  }

  std::pair<int, int> ChooseJoker(const std::vector<const Cfg::JokerCfg*>& offer) override {
    std::pair<int, int> best{};
    float most = -1;
    for (const auto* joker : offer)
      for (const auto* card : Cards().Hand().Cards()) {
        if (!Game().GetSystem<IJokerSystem>()->IsUseful(*joker, card->Index)) continue;
        float strength = With(*joker, card->Index);
        if (strength > most) best = {joker->ID, card->Index}, most = strength;
        if (!joker->PlayerTarget) break;
      }
    return best;
  }

 private:
  static HeroPrepareTeamList Copy() {
    auto hand = Cards().Hand();
    hand.OnChange = nullptr;
    return hand;
  }

  /// The value of the hand after taking a joker; effects that can't be foreseen count as one star.
  static float With(const Cfg::JokerCfg& joker, int place) {
    auto hand = Copy();
    const auto& data = *joker.LogicData;
    const auto* card = hand.HeroList()[place].Cfg;
    if (const auto* suit = dynamic_cast<const Cfg::JokerDataAttr*>(&data)) {
      for (auto* each : hand.Cards()) {
        int index = each->Index;
        if (data.Logic == "AssignSuitJokerEffect" && index == place)
          hand.ChangeHero(index, GetHeroCfg(suit->AttrType, card->Job), true);
        if (data.Logic == "AllHeroChangeSuitJokerEffect")
          hand.ChangeHero(index, GetHeroCfg(suit->AttrType, each->Cfg->Job), true);
        if (data.Logic == "SuitCurseJokerEffect" && each->IsFitAttr(suit->AttrType)) hand.UpgradeHero(index, 1, true);
      }
      if (data.Logic != "RandomHeroSuitJokerEffect") return Strength(hand);
    }
    if (const auto* stars = dynamic_cast<const Cfg::JokerDataStarAdd*>(&data))
      hand.UpgradeHero(place, stars->StarAdd, true);
    else if (data.Logic == "SetHeroFitAllAttrJokerEffect")
      hand.SetHeroIsFitAllAttr(place);
    else if (dynamic_cast<const Cfg::JokerDataWallHP*>(&data))
      return Strength(hand) * (Battle::Current().Wall->RefRoleData()->GetCurHPPer() < 0.5f ? 1.5f : 0.9f);
    else if (data.Logic == "PASkillJokerEffect")
      return Strength(hand) * 1.3f;
    else if (data.Logic != "ChangeCardTypeJokerEffect")
      hand.UpgradeHero(place, 1, true);
    return Strength(hand);
  }

  static float Strength(const HeroPrepareTeamList& hand) {
    constexpr std::array stars{1.0f, 1.0f, 1.6f, 3.2f, 4.4f, 6.6f, 9.0f, 12.0f};
    constexpr std::array pair{0.06f, 0.45f, 0.9f, 1.5f}, run{0.04f, 0.2f, 0.7f, 1.2f}, flush{0.04f, 0.3f, 0.9f, 1.5f},
        straightFlush{0.02f, 0.35f, 0.8f, 1.5f};
    std::array<float, BattleCfg::s_MaxHeroCount> factors;
    factors.fill(1);
    for (const auto& bond : BondRules{.Rows = BondRules::RowsByPriority()}.Calculate(hand.HeroList())) {
      auto level = static_cast<size_t>(std::clamp(bond.FetterLevel, 0, 3));
      using enum Cfg::HeroBondClass;
      const auto& gains = bond.BondCfg->Class == Pairs      ? pair
                          : bond.BondCfg->Class == Straight ? run
                          : bond.BondCfg->Class == Flush    ? flush
                                                            : straightFlush;
      // An incomplete bond counts by its cards beyond the first.
      float gain = gains[level] * (level ? 1 : static_cast<float>(bond.StayNum() - 1));
      bool isForAll = bond.BondCfg->Class == StraightFlush && level;
      for (const auto& card : hand.HeroList())
        if (isForAll || std::ranges::count(bond.Marked, card.Index)) factors[card.Index] *= 1 + gain;
    }
    float sum = 0;
    for (const auto* card : hand.Cards())
      sum += static_cast<float>(card->Cfg->Attack) * stars[std::clamp(card->Star, 0, 7)] * factors[card->Index] *
             (Favour ? Favour(*card->Cfg) : 1);
    return sum;
  }
};

}  // namespace Game::Runtime::System::Battle
