#pragma once
#include <map>

namespace Game::Runtime::System::Battle {

/// The level of a battle: it rises after a number of kills, and each time brings a recruit. Completing the last level
/// brings one more.
class KillLevel {
 public:
  KillLevel() = default;
  /// `rows` have a `Level`, and the `MonsterCount` that completes it.
  template <class Rows>
  explicit KillLevel(const Rows& rows) {
    for (const auto& row : rows) needed_[row.Level] = row.MonsterCount;
  }

  /// Starts at a level, with kills that already count for the next one. With `isGuide`, the tutorial gives the first
  /// recruit itself.
  void Start(int lvl, int kills, bool isGuide = false);
  void Add();
  int Lvl() const { return lvl_; }
  /// The kills that count for the next level.
  int Kills() const { return kills_; }
  /// Progress towards the next level, from 0 to 1.
  float Per() const;

 private:
  void Upgrade(bool isGuide);
  void SetKills(int count);
  int Needed() const;

  std::map<int, int> needed_;  // kills, by level
  int lvl_ = 0, kills_ = 0;
  bool isFull_ = false;
};

}  // namespace Game::Runtime::System::Battle
