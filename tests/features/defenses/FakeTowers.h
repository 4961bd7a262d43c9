/*
 * Test doubles for the tower model and system, with which a screen test decides what stones there
 * are and when the server answers. FakeStones serves its queries from plain vectors that the test
 * may change at any time. FakeTowers records a request to break stones and keeps its callback.
 */
#pragma once
#include "config/units/Defenses.h"
#include "features/defenses/towers/DefenseTowerModel.h"
#include "features/defenses/towers/DefenseTowerSystem.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::Modules {

/// The stones that a test gives the player.
struct FakeStones : DefenseTowerModel {
  std::vector<DefensiveTowerStone> bag, studied;
  std::vector<Cfg::DefensiveTowerLotteryItemsCfg> crafts;

  const DefensiveTowerStone* GetDefensiveTowerStone(int64_t id) const override {
    // Searches the bag alone: the id of a stone in `studied` yields null, as does an unknown one.
    auto stone = std::ranges::find(bag, id, &DefensiveTowerStone::Id);
    return stone == bag.end() ? nullptr : &*stone;
  }
  std::string GetDefensiveTowerStoneDesc(int64_t, int32_t level) const override {
    return fmt::format("攻击+{}.5%", level);
  }
  // The pointers lead into the given vector. Adding a stone may move its elements and invalidate
  // lists handed out before.
  static std::vector<const DefensiveTowerStone*> List(const std::vector<DefensiveTowerStone>& stones) {
    std::vector<const DefensiveTowerStone*> list;
    for (auto& stone : stones) list.push_back(&stone);
    return list;
  }
  std::vector<const DefensiveTowerStone*> GetAllStoneInResearch() const override { return List(studied); }
  std::vector<const DefensiveTowerStone*> GetAllUnWearDefensiveTowerStone() const override { return List(bag); }
  std::vector<const Cfg::DefensiveTowerLotteryItemsCfg*> GetCraftLotteryItems() const override {
    std::vector<const Cfg::DefensiveTowerLotteryItemsCfg*> rows;
    for (auto& row : crafts) rows.push_back(&row);
    return rows;
  }
};

/// The server agrees when `answer` is called.
struct FakeTowers : DefenseTowerSystem {
  std::vector<int64_t> broken;
  // Stays at -1 until a request comes, which can't be confused with an expected exp of 0.
  int32_t expected = -1;
  std::function<void()> answer;

  void OnInit() override {}
  int32_t GetSlotCount() const override { return 2; }
  std::string GetSlotUnlockDesc(int32_t index) const override { return fmt::format("通关第{}章解锁", index); }
  // Breaks nothing and leaves the bag alone. A second request replaces the first one's callback.
  void TowerStoneDecompose(const std::vector<int64_t>& ids, int32_t exp, std::function<void()> callback) override {
    broken = ids;
    expected = exp;
    answer = std::move(callback);
  }
};

}  // namespace App::Runtime::Modules
