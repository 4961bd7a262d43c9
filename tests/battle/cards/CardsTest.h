#pragma once
#include <gtest/gtest.h>

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/CardEvents.h"
#include "battle/cards/IJokerSettingModel.h"
#include "battle/cards/JokerSystem.h"
#include "battle/core/Battle.h"
#include "config/ConfigManager.h"
#include "config/Content.h"
#include "config/battle/Jokers.h"
#include "game/core/GameArchitecture.h"

namespace Game::Runtime::System::Battle {

/// The cards of a battle without any fighting: 52 heroes, the four bonds that a test needs, and the rows that it adds.
/// A hand is written as "5s1 Th2* As1": rank, suit, star, and a "*" for the card that counts as every suit.
class CardsTest : public testing::Test {
 protected:
  // Rows that a derived test gives win: `try_emplace` fills in only the tables that are missing.
  explicit CardsTest(std::map<std::string, std::string> rows = {}) {
    std::string heroes;
    // Ids are made of suit and rank, so the five of hearts is 205 and the ace of spades 114. `Id`
    // and `Hand` rely on the same scheme.
    for (int suit = 0; suit < 4; ++suit)
      for (int rank = 2; rank <= 14; ++rank)
        heroes += fmt::format(R"({{"Id": {}, "Attr": {}, "Job": {}}},)", (suit + 1) * 100 + rank, suit, rank);
    rows.try_emplace("tbhero", "[" + heroes + "]");
    rows.try_emplace("vertical", R"({"BattleHeroRankProbability": [10]})");
    // `Number` lists how many cards each level takes: with [3, 4, 5], a straight of three is level
    // 1 and one of five is level 3.
    rows.try_emplace("tbherobond", R"([
      {"Type": "Number6", "Class": "Pairs", "Req": {"$kind": "BondJobReq", "JobReq": "Number6"}, "Number": [2, 3]},
      {"Type": "Straight", "Class": "Straight", "Req": {"$kind": "BondShunZiReq"}, "Number": [3, 4, 5],
       "Skills": [1, 2, 3], "AwakenSkills": [11, 12, 13], "IsCompute": true},
      {"Type": "FlushHearts", "Class": "Flush", "Req": {"$kind": "BondAttrReq", "AttrReq": "Hearts"}, "Number": [3, 5],
       "IsCompute": true},
      {"Type": "StraightFlushSpades", "Class": "StraightFlush", "Number": [3, 5],
       "Req": {"$kind": "BondShunZiAttrReq", "AttrReq": "Spades"}}])");
    // The skills that the straight names above, as rows with nothing but an id.
    rows.try_emplace("battleskill", R"([{"ID": 1}, {"ID": 2}, {"ID": 3}, {"ID": 11}, {"ID": 12}, {"ID": 13}])");
    Kestrel::App::Config::ConfigManager::Load(Cfg::PackTables(rows));
    // Registers fresh systems together with this test's own settings. The function holds `this`,
    // so the destructor has to take it away again.
    App::Runtime::GameArchitecture::Members = [this](App::Runtime::GameArchitecture& game) {
      game.RegisterModel<IJokerSettingModel>(settings);
      game.RegisterSystem<BattleHerosPrepareSystem>(std::make_shared<BattleHerosPrepareSystem>());
      game.RegisterSystem<IJokerSystem>(std::make_shared<JokerSystem>());
    };
    battle.IsTestMode = true;
    battle.Skills = &skills;
    battle.Heroes = &team;
    battle.Level = &level;
    // No screen opens. Its name and parameters are kept, and the finished task lets the waiting
    // code go on at once.
    battle.OpenScreen = [this](const std::string& name, auto param) {
      opened.emplace_back(name, std::move(param));
      return Engine::Done();
    };
  }
  ~CardsTest() override { App::Runtime::GameArchitecture::Members = nullptr; }

  static App::Runtime::GameArchitecture& Game() { return App::Runtime::GameArchitecture::Interface(); }
  static BattleHerosPrepareSystem& Cards() { return *Game().GetSystem<BattleHerosPrepareSystem>(); }
  static IJokerSystem& Jokers() { return *Game().GetSystem<IJokerSystem>(); }

  /// Starts a new battle with that hand.
  void Enter(const std::string& hand = "") {
    // `Clear` empties the battle, so what a test has put into `Entry` is carried over it.
    auto entry = battle.Entry;
    battle.Clear();
    battle.Tables = Kestrel::App::Config::ConfigManager::Tables();
    battle.Entry = entry;
    battle.Entry.HeroDataProvider = player;
    battle.Random.SetRandomSeed(1);
    battle.IsBattle = true;
    opened.clear();
    // The hand reaches the cards only as the player's saved data, so it has to be there before
    // `Cards().Enter()`.
    player->saved = Read(hand);
    Cards().Enter();
    Jokers().InitUnLockJokerCfgList();
  }

  // The place in the string is the value: a rank is its index plus 2, and the suits stand in the
  // order of `Attr` 0 to 3.
  static constexpr std::string_view Ranks = "23456789TJQKA", Suits = "shcd";
  /// The id of a card such as "5s".
  static int Id(std::string_view card) {
    // "5h" gives (1 + 1) * 100 + 3 + 2 = 205. Only the first two characters are read, and both
    // have to occur in the strings above.
    return (static_cast<int>(Suits.find(card[1])) + 1) * 100 + static_cast<int>(Ranks.find(card[0])) + 2;
  }
  static std::vector<HeroPrepareSaveData> Read(const std::string& hand) {
    std::vector<HeroPrepareSaveData> cards;
    std::istringstream words(hand);
    for (std::string card; words >> card;) {
      // The star is a single digit and may be left out: "Th2*" has 2, while "As" and "As*" have 1.
      int star = card.size() > 2 && card[2] != '*' ? card[2] - '0' : 1;
      cards.push_back({static_cast<int>(cards.size()), Id(card), star, card.ends_with('*')});
    }
    return cards;
  }
  // The way back from `Read`, in the order of the hand. The star is always written, so "5s" comes
  // back as "5s1".
  static std::string Hand() {
    std::string text;
    for (const auto* card : Cards().Hand().Cards())
      text += fmt::format("{}{}{}{}{}", text.empty() ? "" : " ", Ranks[card->ID() % 100 - 2],
                          Suits[card->ID() / 100 - 1], card->Star, card->IsFitAllAttr ? "*" : "");
    return text;
  }
  template <class Record>
  const Record& Opened() const {
    // Looks at the screen opened last, so there has to be one. The cast throws if it was opened
    // with parameters of another type.
    return dynamic_cast<const App::Runtime::View::ParamOf<Record>&>(*opened.back().second);
  }

  struct Player final : IBattleHeroDataProvider {
    // `have` are the heroes that the player owns, and `saved` is the hand that `Enter` sets.
    std::vector<int32_t> have;
    std::vector<HeroPrepareSaveData> saved;
    int GetInitStar(int) override { return 1; }
    App::Runtime::AllAttrsCtrl GetHeroAllAttrsCtrl(int) override { return {}; }
    std::vector<int32_t> GetHeroPassiveSkillList(int) override { return {}; }
    std::vector<int32_t> GetAlreadyHaveHeroIdList() override { return have; }
    int GetHeroMaxStar(int) override { return 5; }
    std::vector<HeroPrepareSaveData> GetHeroPrepareSaveDataList() override { return saved; }
  };
  struct Settings final : Brook::Runtime::AbstractModel, IJokerSettingModel {
    std::vector<int32_t> banned;
    // Calls back at once, so nothing has to be loaded or waited for.
    void InitJokerData(std::function<void()> callback) override { callback(); }
    int TempPreNum() const override { return 1; }
    void SetTempPreNum(int) override {}
    const std::vector<int32_t>& GetBanJokerData(int) const override { return banned; }
    void ChangeJokerStatus(int, int, bool) override {}
    std::string GetJokerSettingRule() const override { return {}; }
  };
  struct Skills final : ISkills {
    int runs = 0;
    // Lets a test do what a skill would do at that moment, such as changing the bonds while they
    // are being looked for. It may be empty.
    std::function<void()> OnRun;
    void RunImpacts(const std::vector<int32_t>&, SkillSheet, BattleSceneObject*, BattleRole*) override {
      ++runs;
      if (OnRun) OnRun();
    }
    void DeploySkill(BattleRole&, int, bool, Engine::Vector2, BattleRole*) override {}
  };
  struct Team final : IHeroTeam {
    // `GetRoleList` returns a reference, so the empty list has to live as long as the team.
    RoleList nobody;
    int taken = 0;
    bool shown = true;
    const RoleList& GetRoleList() override { return nobody; }
    BattleRole* GetBattleHero(int) override { return nullptr; }
    Engine::Task<> TakeHand(const HeroPrepareTeamList&) override {
      ++taken;
      return Engine::Done();
    }
    void SetShown(bool is) override { shown = is; }
  };
  struct Level final : ILevel {
    int picks = 1;
    void SetEnemyAllAttrs(const Cfg::EnemyCfg&, App::Runtime::AllAttrsCtrl&) override {}
    void SetBossAllAttrs(const Cfg::EnemyCfg&, App::Runtime::AllAttrsCtrl&) override {}
    int CurWave() const override { return 1; }
    std::string GetBattleTitle() override { return "Wave 1"; }
    int GetLastSelectHeroTimes() const override { return picks; }
    // Returns what is left after the use and stops at 0: with one pick, both the first and the
    // second call give 0.
    int UseLastSelectHeroTimes() override { return picks > 0 ? --picks : 0; }
    int GetEndlessTrialSelectionCount() const override { return 0; }
    void UseEndlessTrialSelectionCount() override {}
  };

  Engine::Log::Capture log;  // toasts have no screen here
  Engine::Loop loop;
  // Shared by the whole program, which is why `Enter` clears it before each battle.
  Battle& battle = Battle::Current();
  std::shared_ptr<Player> player = std::make_shared<Player>();
  std::shared_ptr<Settings> settings = std::make_shared<Settings>();
  Skills skills;
  Team team;
  Level level;
  // Screens since the last `Enter`, the newest at the end.
  std::vector<std::pair<std::string, std::shared_ptr<App::Runtime::View::UIViewParam>>> opened;
};

}  // namespace Game::Runtime::System::Battle
