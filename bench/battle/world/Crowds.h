#pragma once
#include <ctime>

#include "Players.h"
#include "config/Tables.h"

/// Battles with any number of enemies, which neither side wins.
namespace Game::Runtime::System::Battle {

/// Six heroes who are there from the start: a fan, three hunters, an archer and a bomber.
class ManyShots final : public TestBattleHeroDataProvider {
 public:
  std::vector<HeroPrepareSaveData> GetHeroPrepareSaveDataList() override {
    constexpr std::array ids{111, 114, 109, 209, 102, 206};
    std::vector<HeroPrepareSaveData> hand;
    for (int i = 0; i < std::ssize(ids); ++i) hand.push_back({.Index = i, .Id = ids[i], .Star = 4});
    return hand;
  }
};

class SafeWall final : public TestBattleWallDataProvider {
 public:
  App::Runtime::AllAttrsCtrl GetAllAttrsCtrl() override {
    auto attrs = App::Runtime::AllAttrsCtrl::WithAllAttrs();
    attrs.SetValue(Cfg::Role::AttrType::HP, int64_t{1} << 40);
    return attrs;
  }
};

class Crowd final : public AutoPlayer {
 public:
  /// `addHPPer` makes the enemies last longer.
  explicit Crowd(float addHPPer) {
    const auto& chapter = Kestrel::App::Config::ConfigManager::Tables()->EnemyChapter.DataList().front();
    auto event = MakeTestBattle(chapter);
    auto enemies = std::make_shared<EnemyChapterData>(chapter);
    enemies->AddHPPer = addHPPer;
    event.EnemyChapterData = enemies;
    event.HeroDataProvider = std::make_shared<ManyShots>();
    event.WallDataProvider = std::make_shared<SafeWall>();
    event.Seed = 1;
    Enter(event);
  }
  /// Adds enemies anywhere above `lowest` until there are `count`.
  void Fill(size_t count, float lowest) {
    const auto& kinds = battle.Entry.EnemyChapterData->EnemyInfo;
    for (size_t present = battle.Enemies->GetRoleList().size(); present < count; ++present) {
      const auto& row = *kinds[present % kinds.size()].Id_Ref;
      Engine::Vector2 place{places_.Range(-4.0f, 4.0f), places_.Range(lowest, 9.5f)};
      if (!battle.Enemies->Create(row, place, 1, false)) return;
    }
  }

 private:
  Engine::Random places_{1};
};

/// Processor time of the game's thread in seconds, whatever else the machine does.
inline double Now() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

}  // namespace Game::Runtime::System::Battle
