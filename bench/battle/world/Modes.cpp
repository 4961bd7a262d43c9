// Plays a mode other than the chapters for three months, with players who grow meanwhile, and prints how far they get
// beside how far they should get. Exits with 1 if these are far apart.
//
//   bench_Modes abyss|trials|towers|dragon|hunt|guild|arena|endless|secret
#include "../../../tests/battle/PlainSecretRun.h"
#include "ForkedTask.h"
#include "Players.h"
#include "battle/levels/IEnemyBattleLevelCtrl.h"
#include "battle/roles/DefenderData.h"
#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "config/modes/Arena.h"
#include "config/modes/Dungeons.h"
#include "engine/base/Random.h"
#include "game/endless_trials.pb.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"

namespace Game::Runtime::System::Battle {
namespace {

// Simulates modes battle by battle and compares the progress with set goals. GrowthAt turns a day
// into a player's strength, ModePlayer::Fight turns that strength and a set of enemies into one
// battle, and a function for each mode chains such battles and records progress by day. RunMode
// picks the matching rows of modeGoals, plays several lives of three players in forked processes,
// and compares the averages with each row. Battles within a life must run in order, since seeds
// and progress carry over. Static state, such as CleverPlayer::Favour and the registered models,
// stays within the process of one life.
const Cfg::Tables& Rows() { return *Kestrel::App::Config::ConfigManager::Tables(); }

// --- Players

/// What a player who pays nothing owns: the levels and attack of an average hero, and the wall.
struct Growth {
  // The hero level is a fraction between two steps. Whoever needs a table row must cut it to a
  // whole number first, as GrownHeroes::Level does.
  float day, hero, attack, wall;
};
/// Casual players play 25 minutes on three days of four, keen ones 90 minutes every day.
Growth GrowthAt(float day, bool isKeen) {
  // The steps must rise by day, since the search below stops at the first one that is not before
  // the wanted day. The values must be above zero, since they are mixed by their ratio.
  constexpr std::array casual{Growth{1, 4, 390, 2300},     Growth{3, 8, 930, 4400},     Growth{7, 13, 1950, 7600},
                              Growth{14, 18, 3300, 9600},  Growth{30, 26, 5500, 12000}, Growth{60, 37, 9000, 13000},
                              Growth{90, 45, 12000, 15000}};
  constexpr std::array keen{Growth{1, 7, 760, 3700},     Growth{3, 13, 2050, 8000},    Growth{7, 21, 4000, 11000},
                            Growth{14, 29, 6350, 12000}, Growth{30, 42, 11000, 14000}, Growth{60, 64, 21000, 17000},
                            Growth{90, 80, 28000, 19000}};
  const auto& steps = isKeen ? keen : casual;
  // Starting at 1 and stopping at the last step keeps both neighbours inside the array. For day
  // 45, the search ends at the step of day 60, so the mix is between days 30 and 60.
  size_t i = 1;
  while (i + 1 < steps.size() && steps[i].day < day) ++i;
  const Growth &a = steps[i - 1], &b = steps[i];
  // Days before the first step or after the last take the values of that step instead of being
  // extrapolated.
  float t = std::clamp((day - a.day) / (b.day - a.day), 0.0f, 1.0f);
  // Growth is mixed as a constant factor per day, not as a constant amount. A casual player on day
  // 45 is halfway from 5500 to 9000 attack, and gets 5500 * sqrt(9000 / 5500), about 7036, where a
  // straight line would give 7250.
  auto mix = [t](float x, float y) { return x * std::pow(y / x, t); };
  return {day, mix(a.hero, b.hero), mix(a.attack, b.attack), mix(a.wall, b.wall)};
}

// Gives heroes the attack of a Growth, yet keeps the differences between them. The hero level
// decides the stars, while the attack in Growth sets the scale, so a caller can raise the attack
// alone without changing stars.
class GrownHeroes : public TestBattleHeroDataProvider {
 public:
  explicit GrownHeroes(const Growth& own) : own_(own) {}
  App::Runtime::AllAttrsCtrl GetHeroAllAttrsCtrl(int heroId) override {
    // The commander adds the same amount to each hero, so weak heroes gain relatively more. His
    // level is 2.5 times the hero level up to 40, the same rule by which Fight chooses the level
    // of his skills.
    float commander = 10 + 4 * std::min(own_.hero * 2.5f, 40.0f);
    auto attack = [&](float base) { return base * (1 + 0.1f * (own_.hero - 1)) + commander; };
    constexpr float middling = 112;
    auto attrs = App::Runtime::AllAttrsCtrl::WithAllAttrs();
    float base = static_cast<float>(Rows().TbHero.Get(heroId).Attack);
    // A hero with a base attack of 112 gets exactly the average. At hero level 8 and 930 attack,
    // the commander gives 90, so a hero with base 200 has (200 * 1.7 + 90) / (112 * 1.7 + 90) =
    // 430 / 280.4 of the average, which is 1426.
    attrs.SetValue(Cfg::Role::AttrType::Attack, static_cast<int64_t>(own_.attack * attack(base) / attack(middling)));
    return attrs;
  }
  std::vector<int32_t> GetHeroPassiveSkillList(int) override { return {}; }
  int GetInitStar(int) override { return Rows().TbHeroLevel.Get(Level()).InitStar; }
  int GetHeroMaxStar(int) override {
    int star = 1;
    // The last unlocked row wins, not the one with most stars, so this relies on rows in rising
    // order. If no row is unlocked, one star remains.
    for (const auto& row : Rows().TbHeroStar.DataList())
      if (row.UnlockLevel <= Level()) star = row.Star;
    return star;
  }

 private:
  int Level() const { return static_cast<int>(own_.hero); }
  Growth own_;
};

// Derives how often the wall resists from its health, since Growth has no number for it.
class GrownWall : public TestBattleWallDataProvider {
 public:
  explicit GrownWall(const Growth& own) : hp_(own.wall) {}
  // Health of 2300 gives 6.6, cut to 6. From 7500 on, the limit of 17 holds.
  int GetDefenseTimes() override { return static_cast<int>(std::min(2 + hp_ / 500, 17.0f)); }
  App::Runtime::AllAttrsCtrl GetAllAttrsCtrl() override {
    auto attrs = App::Runtime::AllAttrsCtrl::WithAllAttrs();
    attrs.SetValue(Cfg::Role::AttrType::HP, static_cast<int64_t>(hp_));
    return attrs;
  }

 private:
  float hp_;
};

/// How the twists of a battle change a card's value. Players who read them choose other cards.
class Reader {
 public:
  // Sums up the skills once. The operator then only looks up the totals, so a Reader can be copied
  // into CleverPlayer::Favour and called for each card.
  explicit Reader(const std::vector<int32_t>& skills) {
    for (int skill : skills) Read(skill);
  }
  float operator()(const Cfg::HeroCfg& hero) const {
    auto of = [this](Cfg::Role::AttrType type) {
      auto found = shares_.find(type);
      // An attribute that no twist touches leaves the value as it is. The floor of 0.05 keeps
      // heavily punished cards above zero, so that they still rank among each other by their other
      // qualities.
      return found == shares_.end() ? 1 : std::max(0.05f, 1 + static_cast<float>(found->second) / PUnit);
    };
    // The bonuses for the rank and for the suit multiply: a card with half as much again from both
    // counts 1.5 * 1.5 = 2.25 times.
    return of(BattleCfg::JobAttr(hero.Job)) * of(BattleCfg::SuitAttr(hero.Attr));
  }

 private:
  // Read and Run call each other, because a skill can lead to a buff, and a buff to another skill.
  // The configuration must not lead back to the same skill or buff, or this would not end.
  void Read(int skill) {
    for (int id : Rows().BattleSkill.Get(skill).Impacts) Run(Rows().SkillImpact.Get(id));
  }
  void Run(const Cfg::ImpactCfg& impact) {
    const auto& with = impact.Params;
    const auto& name = impact.LogicName;
    if (name == "ImpactAddBuff")
      for (int id : Rows().SkillBuff.Get(with[0]).Impacts) Run(Rows().SkillImpact.Get(id));
    if (name == "ImpactBuffDeploySkill") Read(with[0]);
    // Shares of the same attribute add up over all skills. Those of attributes that belong to no
    // rank or suit are stored too, but have no effect, as the operator doesn't look them up.
    if (name == "ImpactAddPro") shares_[impact.AddAttr.Type] += static_cast<int>(impact.AddAttr.Value);
    if (name == "ImpactAllEnemyAddHeroAttrIncrease")
      shares_[BattleCfg::SuitAttr(Cfg::HeroAttrType(with[0]))] += with[1];
    constexpr int ace = 14;
    for (int rank = 2; rank <= ace; ++rank) {
      // The ace has rank 14 but counts as odd, like a one. The second condition below compares a
      // number with this bool: a parameter of 1 means the odd ranks and the ace, 0 means the even
      // ranks from 2 to 12.
      bool isOdd = rank % 2 || rank == ace;
      if ((name == "ImpactAllEnemyAddHeroJobTypeIncrease" && with[0] == rank) ||
          (name == "ImpactAllEnemyAddHeroJobIncrease" && with[0] == isOdd))
        shares_[BattleCfg::JobAttr(Cfg::HeroJobType(rank))] += with[1];
    }
  }
  std::map<Cfg::Role::AttrType, int> shares_;
};

// --- Battles

/// One of the three players that modes are designed for. Each of his lives has its own luck.
class ModePlayer {
 public:
  // Lives start 10000 seeds apart, so that they don't share battles as long as each has fewer than
  // 10000. The three kinds of player get the same seeds in the same life, which makes them easier
  // to compare.
  ModePlayer(bool isKeen, bool isClever, int life) : isKeen_(isKeen), life_(life), seed_(10000 * life) {
    if (isClever)
      player_ = std::make_unique<CleverPlayer>();
    else
      player_ = std::make_unique<SimplePlayer>();
  }
  bool IsKeen() const { return isKeen_; }
  int Life() const { return life_; }

  struct Result {
    bool isWon = false;
    // The share of its health that the wall has left: 1 is an undamaged wall.
    float wall = 0;
    int process = 0;  // layers, treasures or waves, as the mode counts
    int resists = 0;
    int64_t data = 0;  // damage, in races
    std::vector<HeroPrepareSaveData> hand;
  };
  /// `change` can adjust the battle last.
  Result Fight(LevelType type, const EnemyChapterData& enemies, int day, std::vector<int32_t> words,
               int32_t chapterId = 1, const std::function<void(EnterBattleEvent&, const Growth&)>& change = {}) {
    Growth own = GrowthAt(static_cast<float>(day), isKeen_);
    // The first chapter is only a template for the event. Its enemies are replaced at once, and so
    // are the type, the skills, the seed and the providers.
    auto event = MakeTestBattle(Rows().EnemyChapter.Get(1));
    event.EnemyChapterData = std::make_shared<EnemyChapterData>(enemies);
    event.LevelType = type;
    event.LevelSkillList = std::move(words);
    event.Seed = ++seed_;
    event.ChapterId = chapterId;
    event.HeroDataProvider = std::make_shared<GrownHeroes>(own);
    event.WallDataProvider = std::make_shared<GrownWall>(own);
    // OwnCommander reads nothing but the commander's level from the collection, so the chapter and
    // the hero level of 1 don't matter here.
    event.CommanderDataProvider = std::make_shared<OwnCommander>(
        Collection(Rows().TbChapter.Get(1), 1, std::min(static_cast<int>(own.hero * 2.5f), 40)));
    // This comes after all defaults, so that it can replace any of them, and before the twists are
    // read and the battle is entered, so that both see its changes.
    if (change) change(event, own);
    // The words were moved into the event above, so they must be read from there. Favour is static
    // and would otherwise still hold the twists of the previous battle.
    CleverPlayer::Favour = Reader(event.LevelSkillList);
    player_->Enter(event);
    constexpr float longest = 3000;
    // Nothing in this program catches this. The forked process ends without writing a result, so
    // RunMode marks the row as died and fails, instead of counting an unfinished battle.
    if (!player_->Play(longest)) throw Engine::InvalidOperationError("The battle does not end.");
    // The level, the wall and the hand are read before Leave, while the battle is still there. The
    // verdict and the wall's share come from the results afterwards.
    auto& level = dynamic_cast<IEnemyBattleLevelCtrl&>(*player_->battle.Level);
    Result result{.process = level.GetProcess(), .data = level.GetData()};
    if (const auto* wall = player_->battle.Wall.Get())
      result.resists = dynamic_cast<const WallData&>(*wall->RefRoleData()).DefenseTimes();
    for (const auto* card : AutoPlayer::Game().GetSystem<BattleHerosPrepareSystem>()->Hand().Cards())
      result.hand.push_back({.Index = card->Index, .Id = card->ID(), .Star = card->Star});
    player_->Leave();
    result.isWon = player_->results.back().LevelResult == LevelResult::Win;
    result.wall = player_->results.back().WallHPPer;
    return result;
  }
  Result Fight(LevelType type, const Cfg::EnemyChapterCfg& enemies, int day, std::vector<int32_t> words,
               int32_t chapterId = 1) {
    return Fight(type, EnemyChapterData(enemies), day, std::move(words), chapterId);
  }

 private:
  std::unique_ptr<SimplePlayer> player_;
  bool isKeen_;
  int life_, seed_;
};

// --- Modes

constexpr std::array Days{3, 7, 14, 30, 60, 90};
using ByDay = std::array<int, Days.size()>;
// Must differ from 0, which means that the mode was open but nothing was reached.
constexpr int Closed = -1;  // no battles on that day

/// Notes how far a player has got by each of the days.
void Note(ByDay& reached, int day, int value) {
  // A value also fills all later columns until a later day overwrites it. Thus 12 noted on day 5
  // counts for day 7 to day 90, and a loop that stops early leaves its last value in the rest.
  for (size_t i = 0; i < Days.size(); ++i)
    if (day <= Days[i]) reached[i] = value;
}

/// Two runs on each day that the tower is open, starting just above the best floor so far.
ByDay ClimbTower(ModePlayer& player, Cfg::TowerDungeonType tower) {
  bool isAbyss = tower == Cfg::TowerDungeonType::DefaultTowerDungeon;
  std::vector<const Cfg::TowerDungeonLayerCfg*> layers;
  for (const auto& row : Rows().TowerDungeonLayer.DataList())
    if (row.TowerType == tower) layers.push_back(&row);
  const auto& setting = Rows().TowerDungeonSetting.Data();
  // The remainder lets the list start again when the days exceed its length.
  auto word = [](const auto& list, int day) { return list[day % list.size()]->SkillId; };
  ByDay reached;
  reached.fill(isAbyss ? 0 : Closed);
  int first = isAbyss ? 2 : player.IsKeen() ? 10 : 28;  // the day when its feature opens
  size_t passed = 0;
  // The abyss is open daily, the other towers once a week. A keen player climbs those on days 10,
  // 17, 24 and so on, so his columns for days 3 and 7 stay closed.
  for (int day = first; day <= Days.back(); day += isAbyss ? 1 : 7) {
    for (int run = 0; run < 2 && passed < layers.size(); ++run) {
      const auto& layer = *layers[passed];
      // The abyss combines two words that change daily. Each other tower keeps the same word all
      // the time, chosen by its number, which starts at 1.
      auto words = isAbyss
                       ? std::vector{word(setting.WordEntryList1_Ref, day), word(setting.WordEntryList2_Ref, day + 1)}
                       : std::vector{word(setting.FlushWordEntryList1_Ref, static_cast<int>(tower) - 1)};
      auto type = isAbyss ? LevelType::TowerDungeon : LevelType::FlushTowerDungeon;
      // One battle can pass several layers, so this may run beyond the last one. The loop's
      // condition prevents a further battle then, and the total is cut to the number of layers
      // before it is noted.
      passed += static_cast<size_t>(player.Fight(type, *layer.EnemyChapterId_Ref, day, words, layer.Id).process);
    }
    passed = std::min(passed, layers.size());
    Note(reached, day, static_cast<int>(passed));
  }
  return reached;
}

/// Two tickets a day: one for the next level, and one for a level that was won with a damaged wall.
ByDay ClimbTrial(ModePlayer& player) {
  constexpr int trial = 1;
  std::vector<const Cfg::ArtifactDungeonLevelCfg*> levels;
  for (const auto& row : Rows().ArtifactDungeonLevel.DataList())
    if (row.DungeonID == trial) levels.push_back(&row);
  ByDay reached{};
  // Counts the levels won at all, and those won with an undamaged wall. The second never exceeds
  // the first, since a level can only raise it when it is won. The climb goes on until both cover
  // all levels, but only the first is reported.
  size_t passed = 0, whole = 0;
  for (int day = 2; day <= Days.back() && whole < levels.size(); ++day) {
    for (int coupon = 0; coupon < 2 && whole < levels.size(); ++coupon) {
      // With 3 levels passed and 1 whole, the first ticket tries index 3 and the second repeats
      // index 1. If the two are equal, both tickets go to the next level. After the last level is
      // passed, the first ticket repeats it, to stay inside the list.
      size_t level = coupon && whole < passed ? whole : std::min(passed, levels.size() - 1);
      auto result = player.Fight(LevelType::ArtifactDungeon, *levels[level]->EnemyChapterId_Ref, day,
                                 {Rows().ArtifactDungeon.Get(trial).WordEntry_Ref->SkillId});
      if (!result.isWon) continue;
      if (level == passed) ++passed;
      if (level == whole && result.wall >= 1) ++whole;
    }
    Note(reached, day, static_cast<int>(passed));
  }
  return reached;
}

/// The treasures won in an average battle.
ByDay RaceDragon(ModePlayer& player) {
  const auto& fears = Rows().DragonDungeonSetting->WordEntryList1_Ref;
  constexpr int battles = 6;
  ByDay reached{};
  for (size_t i = 0; i < Days.size(); ++i) {
    int sum = 0;
    // The battles take the words in pairs: 0 and 1, then 2 and 3, and so on, starting again at the
    // end of the list.
    for (size_t battle = 0; battle < battles; ++battle)
      sum += player
                 .Fight(LevelType::ConquerDragon, *Rows().DragonDungeonLevel.Get(1).EnemyChapterId_Ref, Days[i],
                        {fears[battle * 2 % fears.size()]->SkillId, fears[(battle * 2 + 1) % fears.size()]->SkillId})
                 .process;
    // Adding half the divisor rounds to the nearest whole number: a sum of 57 over 6 battles gives
    // 60 / 6 = 10, and 56 gives 9.
    reached[i] = (sum + battles / 2) / battles;
  }
  return reached;
}

/// The treasures of one battle with each beast. The crowds are as strong as those of the player's chapters.
ByDay Hunt(ModePlayer& player) {
  const auto& beasts = Rows().PeakHuntDungeonLevel.DataList();
  // Only a casual player before day 7 is below the opening chapter, so his column for day 3 is the
  // one that stays closed.
  auto passed = [&](int day) { return player.IsKeen() || day >= 7 ? 7 : 5; };
  constexpr int opensAfter = 6, strengths = 100;
  ByDay reached;
  reached.fill(Closed);
  for (size_t i = 0; i < Days.size(); ++i) {
    int chapter = passed(Days[i]);
    if (chapter < opensAfter) continue;
    // The beast's row decides which enemies come, this one only how much health and attack they
    // gain.
    const auto& strength =
        Rows().EnemyChapter.Get(strengths + std::max(chapter - Rows().PeakHuntDungeonSetting->EnemyChapterGap, 1));
    int sum = 0, count = static_cast<int>(beasts.size());
    for (const auto& beast : beasts)
      sum +=
          player
              .Fight(LevelType::PeakHunt,
                     EnemyChapterData(*beast.EnemyChapterId_Ref, strength.AddAttackPer, strength.AddHPPer), Days[i], {})
              .process;
    reached[i] = (sum + count / 2) / count;
  }
  return reached;
}

/// The bosses defeated by each of the days, in a guild whose members together do seven times the player's damage.
ByDay RaceGuild(ModePlayer& player) {
  constexpr double members = 7;
  const auto& constants = Rows().TbGuilConstant.Data();
  const auto& bosses = Rows().TbGuildBossInfo.DataList();
  const auto& words = constants.SecretWordEntryList1;
  ByDay reached{};
  size_t fallen = 0;
  double damage = 0;
  // A casual player joins on day 4, so his column for day 3 keeps its 0. It is not marked as
  // closed.
  for (int day = player.IsKeen() ? 2 : 4; day <= Days.back() && fallen < bosses.size(); ++day) {
    const auto& today = words[day % words.size()];
    for (int battle = 0; battle < constants.BossDayMaxChallengeNum && fallen < bosses.size(); ++battle) {
      const auto& enemies = *bosses[fallen].EnemyChapterId_Ref;
      double health = static_cast<double>(enemies.BossList_Ref.front()->BaseHP) * (1 + enemies.AddHPPer);
      auto result = player.Fight(LevelType::GuildBoss, EnemyChapterData(enemies), day,
                                 {today.ArtifactBuffType_Ref->SkillId, today.CampBuffType_Ref->SkillId}, 1,
                                 [&](EnterBattleEvent& event, const Growth&) {
                                   event.TimeLimit = static_cast<float>(constants.SecretDuration);
                                 });
      // Damage adds up over battles and days until the boss falls. What exceeds its health is
      // lost: with 1000 health and 60 damage per battle, the guild does 480 each time, the third
      // battle brings 1440, and the next boss starts unhurt.
      damage += (1 + members) * static_cast<double>(result.data);
      if (damage < health) continue;
      damage = 0;
      ++fallen;
    }
    Note(reached, day, static_cast<int>(fallen));
  }
  return reached;
}

/// Stands in for the endless trials' model: enemies as the server draws them for one week.
class DrawnTrials final : public Brook::Runtime::AbstractModel, public App::Runtime::Modules::IEndlessTrialsModel {
 public:
  explicit DrawnTrials(int week) : week_(week) {}
  bool IsReady() const override { return true; }
  void SetData(const App::Protobuf::GetEndlessTrialsInfoResponse&) override {}
  const App::Protobuf::GetEndlessTrialsInfoResponse& GetServerData() const override {
    return App::Protobuf::GetEndlessTrialsInfoResponse::default_instance();
  }
  App::Protobuf::EndlessTrialsDifficultyItem GetDifficultyItem(int32_t) const override { return {}; }
  int32_t GetHistoryMaxWave(int32_t) const override { return 0; }
  int32_t GetPoint() const override { return 0; }
  int32_t GetBuyTimes() const override { return 0; }
  bool IsGetPointsReward(int32_t) const override { return false; }
  const App::Runtime::Modules::RankReward& WeeklyReward() const override { return reward_; }
  void SetWeeklyReward(App::Runtime::Modules::RankReward) override {}
  int32_t LevelId() const override { return 1; }
  void SetLevelId(int32_t) override {}
  // The wave is shared with the running battle: GoOnForever sets it before a fight, and reads
  // afterwards how far the battle moved it.
  int32_t CurrentWave() const override { return wave_; }
  void SetCurrentWave(int32_t wave) override { wave_ = wave; }
  bool IsNeedRequestWaveList() const override { return false; }
  void SetWaveList(std::shared_ptr<const App::Protobuf::GetEndlessTrialsWaveEnemyListResponse>) override {}
  bool IsOpenRefreshJoker() const override { return true; }
  void SetIsOpenRefreshJoker(bool) override {}
  std::shared_ptr<const EnemyChapterData> GetCurrentEnemyChapterData() const override {
    const auto& setting = Rows().EndlessTrialsSetting.Data();
    // The table ends at the marked wave. Beyond it, that last row is used, and health grows by a
    // constant factor per wave while attack grows by 1 per wave. Three waves later, health is
    // multiplied by the factor cubed, and attack is 3 higher.
    int marked = std::min(wave_, setting.MarkedWave);
    const auto& row = Rows().EndlessTrialsDifficulty.Get(1000 * LevelId() + marked);
    auto data = std::make_shared<EnemyChapterData>();
    data->AddHPPer = row.AddHPPer * std::pow(1 + setting.IntensityCoefficient, static_cast<float>(wave_ - marked));
    data->AddAttackPer = row.AddAttackPer + static_cast<float>(wave_ - marked);
    // The seed depends only on week and wave, so asking again for the same wave gives the same
    // enemies. The order of the draws below matters, as each takes the next number.
    Engine::Random chance(static_cast<uint64_t>(1000 * week_ + wave_));
    auto draw = [&](const auto& pool) { return pool[chance.Next() % pool.size()]; };
    constexpr int easyWaves = 15;
    data->EnemyInfo = {draw(wave_ <= easyWaves ? setting.APool : setting.BPool)};
    data->EliteInfo = {draw(setting.CPool)};
    // Waves 5, 15 and 25 draw their boss from DPool, waves 10, 20 and 30 from FPool, and the
    // others have none.
    if (wave_ % 5 == 0) data->BossList = {draw(wave_ % 10 ? setting.DPool : setting.FPool)};
    data->ChapterCfgID = wave_;
    data->ChapterMap = row.ChapterMap;
    return data;
  }

 private:
  int week_;
  int32_t wave_ = 1;
  App::Runtime::Modules::RankReward reward_;
};

/// Three runs by each of the days, each starting a few waves before the record.
ByDay GoOnForever(ModePlayer& player) {
  auto trials = std::make_shared<DrawnTrials>(player.Life());
  AutoPlayer::Game().RegisterModel<App::Runtime::Modules::IEndlessTrialsModel>(trials);
  int keep = Rows().EndlessTrialsSetting->InheritedWaves, record = 0;
  ByDay reached{};
  for (size_t i = 0; i < Days.size(); ++i) {
    for (int run = 0; run < 3; ++run) {
      // The wave must be set before the enemies are fetched in the next line, since they are drawn
      // for the current wave. The first run has no record yet, and starts at wave 1.
      trials->SetCurrentWave(std::max(record - keep, 1));
      player.Fight(LevelType::EndlessTrials, *trials->GetCurrentEnemyChapterData(), Days[i], {});
      record = std::max(record, trials->CurrentWave());
    }
    reached[i] = record;
  }
  return reached;
}

// What a battle in the secret dungeon starts with.
class RunHeroes final : public GrownHeroes {
 public:
  RunHeroes(const Growth& own, std::vector<HeroPrepareSaveData> hand) : GrownHeroes(own), hand_(std::move(hand)) {}
  std::vector<HeroPrepareSaveData> GetHeroPrepareSaveDataList() override { return hand_; }

 private:
  std::vector<HeroPrepareSaveData> hand_;
};
class RunWall final : public GrownWall {
 public:
  // Only the starting health is reduced. The full health still comes from GrownWall, so the wall
  // starts damaged rather than smaller, and resists used up earlier in the run stay used.
  RunWall(const Growth& own, float left, int resists)
      : GrownWall(own), hp_(static_cast<int64_t>(own.wall * left)), resists_(resists) {}
  int GetDefenseTimes() override { return resists_; }
  int64_t GetInitHp() override { return hp_; }

 private:
  int64_t hp_;
  int resists_;
};

/// The floors passed, of twelve in four runs. A defeat ends the run. On each floor, the player meets an enemy, a buff,
/// another enemy, an elite or a fire that repairs the wall, and the boss.
ByDay CrossIslands(ModePlayer& player, int dungeon) {
  using namespace App::Runtime::Modules;
  const auto& row = Rows().SecretDungeon.Get(dungeon);
  auto run = std::make_shared<PlainSecretRun>();
  AutoPlayer::Game().RegisterModel<ISecretDungeonModel>(run);
  ByDay reached{};
  for (size_t i = 0; i < 4 * Days.size(); ++i) {
    // Four runs in a row belong to the same day. The salt, from 1 to 4, shifts the choice of
    // enemies, so that these runs meet different ones if the list is long enough.
    size_t day = i / 4, salt = i % 4 + 1;
    run->Left().Clear();
    // Starting as won with a whole wall lets the loop over the levels begin.
    ModePlayer::Result last{.isWon = true, .wall = 1};
    int buffs = 0;
    auto fight = [&](const auto& position, const auto& enemies, int level, int layer) {
      run->Position = position;
      auto& left = run->Left();
      bool isFirst = !left.battle_times();
      const auto& who = enemies[(salt + static_cast<size_t>(level + layer)) % enemies.size()];
      const auto& strength = *Rows().SecretLayerDifficult.Get(dungeon, level, layer)->ChapterId_Ref;
      EnemyChapterData data(*who.ChapterId_Ref, strength.AddAttackPer, strength.AddHPPer);
      // The callback runs inside Fight, before its result is assigned, so it still sees the
      // previous battle's hand, wall and resists. It takes a copy of the growth, to add 10% attack
      // per buff. The first battle of a run keeps the fresh wall from Fight.
      last = player.Fight(LevelType::SecretDungeon, data, Days[day], {}, 1, [&](auto& event, Growth own) {
        own.attack *= 1 + 0.1f * static_cast<float>(buffs);
        event.HeroDataProvider = std::make_shared<RunHeroes>(own, last.hand);
        if (!isFirst) event.WallDataProvider = std::make_shared<RunWall>(own, last.wall, last.resists);
      });
      // Choices earned so far, minus those used. After an enemy or an elite, the counts are even
      // and nothing is owed. A battle at any other position adds no choice, so the next one finds
      // one owed.
      int owed = Rows().SecretDungeonSetting->FirstEnterChallengeRecruit + left.battle_times() -
                 left.select_hero_times() - left.select_joker_times();
      bool isElite = position->PosType() == Cfg::SecretPosType::Elite;
      left.set_select_hero_times(left.select_hero_times() + owed + (position->PosType() == Cfg::SecretPosType::Enemy));
      left.set_select_joker_times(left.select_joker_times() + isElite);
      left.set_battle_times(left.battle_times() + 1);
      return last.isWon;
    };
    for (int level = 1; level <= 3 && last.isWon; ++level) {
      if (!fight(std::make_shared<SecretModuleEnemy>(), row.NomalEnemyChapterList, level, 1)) break;
      ++buffs;
      if (!fight(std::make_shared<SecretModuleEnemy>(), row.NomalEnemyChapterList, level, 3)) break;
      // The fire replaces the elite's battle. A wall at 0.3 goes to 0.7 and meets the boss like
      // that; it can't exceed 0.9.
      if (last.wall < 0.5f)
        last.wall += 0.4f;
      else if (!fight(std::make_shared<SecretModuleElite>(), row.EliteEnemyChapterList, level, 4))
        break;
      // Only a beaten boss counts as a floor. If he wins, the loop's condition ends the run.
      reached[day] += fight(std::make_shared<SecretModuleBoss>(), row.BossEnemyChapterList, level, 5);
    }
  }
  return reached;
}

/// Battles won, of a hundred, against a rival who has reached that chapter.
ByDay MeetRival(ModePlayer& player, int chapter) {
  const auto& row = *Rows().PvpArenaSetting->EnemyChapterId_Ref;
  constexpr int battles = 5;
  ByDay reached;
  reached.fill(Closed);
  // Only the days up to 30 are played, so the last two columns stay closed. Each of the five
  // victories counts 20, so three give 60.
  for (size_t i = 0; i < 4; ++i) {
    reached[i] = 0;
    for (int battle = 0; battle < battles; ++battle)
      reached[i] += 100 / battles *
                    player
                        .Fight(LevelType::PvpArena,
                               EnemyChapterData(row, Rows().PvpArenaSetting->DefaultLineup, chapter), Days[i], {})
                        .isWon;
  }
  return reached;
}

struct ModeGoal {
  std::string_view mode, label;
  ByDay (*play)(ModePlayer& player);
  std::array<ByDay, 3> reached;  // casual and simple, casual and clever, keen and clever
  int tolerance;
};
// A goal holds a plain function pointer that takes nothing but the player. The number is therefore
// a template parameter here and in the next two functions.
template <int chapter>
ByDay Rival(ModePlayer& player) {
  return MeetRival(player, chapter);
}
template <int dungeon>
ByDay Islands(ModePlayer& player) {
  return CrossIslands(player, dungeon);
}
template <int tower>
ByDay Tower(ModePlayer& player) {
  return ClimbTower(player, Cfg::TowerDungeonType(tower));
}
// Several rows can share a mode, and are then played one after the other. The columns are those of
// Days, and -1 stands for Closed.
constexpr ModeGoal modeGoals[] = {
    {"abyss",
     "layer",
     Tower<0>,
     {{{20, 38, 49, 63, 78, 83}, {20, 48, 58, 78, 97, 118}, {20, 60, 83, 95, 141, 169}}},
     10},
    {"trials", "level", ClimbTrial, {{{2, 4, 5, 6, 7, 8}, {3, 5, 6, 8, 9, 9}, {4, 6, 8, 9, 10, 10}}}, 1},
    {"towers", "layer", Tower<1>, {{{-1, -1, -1, 10, 14, 18}, {-1, -1, -1, 10, 23, 24}, {-1, -1, 10, 22, 28, 29}}}, 5},
    {"dragon",
     "treasures",
     RaceDragon,
     {{{6, 8, 9, 10, 11, 12}, {8, 10, 10, 12, 13, 13}, {10, 11, 12, 13, 14, 14}}},
     1},
    {"hunt", "treasures", Hunt, {{{-1, 9, 9, 11, 12, 12}, {-1, 9, 10, 12, 12, 13}, {9, 10, 12, 13, 14, 15}}}, 1},
    {"guild", "bosses", RaceGuild, {{{0, 3, 5, 7, 9, 10}, {0, 3, 6, 8, 10, 11}, {3, 5, 8, 9, 11, 12}}}, 1},
    {"endless",
     "wave",
     GoOnForever,
     {{{24, 36, 41, 47, 49, 50}, {34, 38, 45, 50, 50, 57}, {44, 50, 51, 55, 60, 60}}},
     5},
    {"secret",
     "floors, 1",
     Islands<1>,
     {{{4, 12, 12, 12, 12, 12}, {8, 12, 12, 12, 12, 12}, {12, 12, 12, 12, 12, 12}}},
     4},
    {"secret", "floors, 2", Islands<2>, {{{0, 0, 4, 10, 12, 12}, {0, 4, 10, 12, 12, 12}, {2, 10, 12, 12, 12, 12}}}, 4},
    {"secret", "floors, 3", Islands<3>, {{{0, 0, 0, 0, 0, 2}, {0, 0, 0, 2, 4, 8}, {0, 0, 4, 6, 10, 12}}}, 4},
    {"arena",
     "rival 7",
     Rival<7>,
     {{{0, 60, 100, 100, -1, -1}, {0, 95, 100, 100, -1, -1}, {100, 100, 100, 100, -1, -1}}},
     25},
    {"arena",
     "rival 10",
     Rival<10>,
     {{{0, 5, 35, 100, -1, -1}, {0, 25, 95, 100, -1, -1}, {50, 100, 100, 100, -1, -1}}},
     25},
    {"arena", "rival 13", Rival<13>, {{{0, 0, 0, 50, -1, -1}, {0, 0, 15, 95, -1, -1}, {0, 70, 95, 100, -1, -1}}}, 25},
};

/// Prints how far three players get by day, and how far they should get. Returns 1 if these are far apart, and 2 for an
/// unknown mode. Since luck is worth many waves, several lives are played, and their average counts.
int RunMode(std::string_view mode) {
  constexpr std::array<std::string_view, 3> names{"casual simple", "casual clever", "keen clever"};
  constexpr size_t lives = 8;
  std::vector<std::pair<const ModeGoal*, size_t>> jobs;
  std::vector<std::function<ByDay()>> work;
  for (const ModeGoal& goal : modeGoals) {
    if (goal.mode != mode) continue;
    for (size_t player = 0; player < names.size(); ++player) {
      jobs.emplace_back(&goal, player);
      for (size_t life = 0; life < lives; ++life)
        work.emplace_back([&goal, player, life] {
          // Created within the forked process, so each life starts with its own seeds and without
          // progress from another.
          ModePlayer self(player == 2, player > 0, static_cast<int>(life));
          return goal.play(self);
        });
    }
  }
  if (jobs.empty()) {
    fmt::print(stderr, "bench_Modes abyss|trials|towers|dragon|hunt|guild|arena|endless|secret\n");
    return 2;
  }
  bool isMet = true;
  fmt::print("{:<10} {:<14}", mode, "day (goal)");
  for (int day : Days) fmt::print("{:>11}", day);
  fmt::print("\n");
  // Forked processes inherit unwritten output, and would write it again when they redirect stdout.
  // This must come before the first of them starts. Each finished row is flushed for the same
  // reason, since more processes start in between.
  std::fflush(stdout);
  ByDay sum{};
  bool isAlive = true;
  // Results arrive in the order of the work, so one running sum is enough: results 0 to 7 belong
  // to the first job, 8 to 15 to the second. The row is printed with the last of its lives.
  RunInParallel(work, [&](size_t i, const std::optional<ByDay>& reached) {
    isAlive &= reached.has_value();
    for (size_t day = 0; reached && day < Days.size(); ++day) sum[day] += (*reached)[day];
    if ((i + 1) % lives) return;
    auto [goal, player] = jobs[i / lives];
    fmt::print("{:<10} {:<14}", goal->label, names[player]);
    if (!isAlive) fmt::print(" died");
    // A single dead life fails the whole row, because an average of the others would hide it.
    isMet &= isAlive;
    for (size_t day = 0; isAlive && day < Days.size(); ++day) {
      int meant = goal->reached[player][day];
      // A sum of 391 over 8 lives is 48.9, and counts as 49. If the mode was closed in all lives,
      // the sum of -8 gives -1 again, so closed days survive the averaging.
      auto is = static_cast<int>(std::lround(static_cast<float>(sum[day]) / lives));
      isMet &= std::abs(is - meant) <= goal->tolerance;
      if (is == Closed && meant == Closed)
        fmt::print("{:>11}", "-");
      else
        fmt::print("{:>5} ({:>3})", is, meant);
    }
    fmt::print("\n");
    std::fflush(stdout);
    sum = {};
    isAlive = true;
  });
  return isMet ? 0 : 1;
}

}  // namespace
}  // namespace Game::Runtime::System::Battle

int main(int count, char** words) { return Game::Runtime::System::Battle::RunMode(count > 1 ? words[1] : ""); }
