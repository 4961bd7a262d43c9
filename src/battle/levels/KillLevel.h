#pragma once
#include <map>

namespace Game::Runtime::System::Battle {

/// The level of a battle: so many kills raise it, and each level brings a recruit. The last one can be filled once
/// more.
class KillLevel {
 public:
  KillLevel() = default;
  /// Rows of `Level` and the `MonsterCount` that leads out of it.
  template <class Rows>
  explicit KillLevel(const Rows& rows) {
    for (const auto& row : rows) needed_[row.Level] = row.MonsterCount;
  }

  /// Begins at a level, with kills that count for the next one. The tutorial gives the first recruit by itself.
  void Start(int lvl, int kills, bool isGuide = false);
  void Add();
  int Lvl() const { return lvl_; }
  /// Those that count for the next level.
  int Kills() const { return kills_; }
  /// The way to it that they have led: from 0 to 1.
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
