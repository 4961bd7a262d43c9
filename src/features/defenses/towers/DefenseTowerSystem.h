/*
 * Declares the system that changes towers and skill stones and answers questions about their
 * costs, attributes, slots and possible upgrades. Most changes take a callback, while the queries
 * are const and return their answer at once. The records belong to `IDefenseTowerModel`, which the
 * private code reaches through `Model()`; the class itself holds just two guards and a timer.
 * Automatic research lives in that timer, which is cancelled when the system shuts down.
 */
#pragma once
#include "engine/core/Timer.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/core/attributes/AttrContainerOf.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"

namespace App::Runtime::Modules {

class DefenseTowerSystem : public Brook::Runtime::AbstractSystem,
                           public IDefenseTowerSystem,
                           public AttrContainerOf<SystemType::Tower>,
                           public IClearData {
 public:
  // The tower tips pass a `pos` of at least 1, because a `BattlePos` of 0 means that a tower is
  // not in battle.
  void SetTowerToBattle(int64_t towerId, int32_t pos, Callback callback) override;
  // `toStar` is the star to reach, not a number of stars to add: activating a tower with 0 stars
  // asks for 1.
  void StarUpTower(int64_t towerId, int32_t toStar, Callback callback) override;
  void LevelUpTower(int64_t towerId, int32_t toLevel, Callback callback) override;
  // `toLevel` is a target as well. The stone tips pass the current level plus one, so a stone at
  // level 4 asks for 5.
  void LevelUpTowerStone(int64_t stoneId, int32_t toLevel, Callback callback) override;
  void EquipStone(int64_t towerId, int64_t stoneId, int32_t slot, Callback callback) override;
  void UnEquipStone(int64_t towerId, int64_t stoneId, Callback callback) override;
  void TowerStoneDecompose(const std::vector<int64_t>& stoneIds, int32_t expectExp, Callback callback) override;
  Engine::Task<> Research() override;
  void SetAutoResearch(bool isOn) override;
  // The timer is the only record of this state, so no separate flag can disagree with it.
  bool IsAutoResearch() const override { return autoResearch_.IsRunning(); }
  void CollectResearchStone(const std::vector<int64_t>& stoneIds, Callback callback) override;
  void TowerLottery(Cfg::Shop::LotteryDrawType draw, Callback callback) override;
  void TowerShopBuy(int32_t shopId) override;

  Cfg::item::Simple GetUpgradeTowerCost(int32_t level, Cfg::QualityType quality) const override;
  int32_t GetRiseStarCost(int32_t star) const override;
  float UpgradeTowerAttr(int32_t level, int32_t star, Cfg::QualityType quality) const override;
  float GetStarAddAttrPercent(int32_t star) const override;
  float GetStarAddExtendAttrPercent(int32_t cfgId, int32_t star) const override;
  int64_t GetDefensiveTowerAddAttack(int64_t towerId) const override;
  int64_t GetAllOnerTowerAddAttack() const override;
  AttrsAndSkill GetTowerAttrsAndSkill(int64_t towerId) const override;

  bool VerilyUnlockSlot(int32_t slot) const override;
  // Callers count slots from 0: with a result of 4, slots 0 to 3 are open, and 4 and 5 show
  // `GetSlotUnlockDesc`.
  int32_t GetSlotCount() const override;
  std::string GetSlotUnlockDesc(int32_t index) const override;
  // The stone tips take 0 as "no slot for this stone" and then don't call `EquipStone`.
  int32_t GetSlotId(int64_t towerId, int64_t stoneId) const override;

  std::vector<const Cfg::Items::ItemCfg*> GetCraftRewardPool() const override;
  void InitCraftShop() override;

  bool IsCanCraft() const override;
  bool IsCanInstitute() const override;
  bool IsCanTreasure() const override;
  bool IsCanActive() const override;
  bool IsCanUpgradeLv(int64_t towerId) const override;
  bool IsCanUpgradeStar(int64_t towerId) const override;
  // Whether any tower can be upgraded; for the level, towers that are not active count, too
  bool IsCanUpgradeLv() const;
  bool IsCanUpradeStar() const;

  void ClearData() override;

 protected:
  void OnInit() override;
  // Keeps the timer from running on after the system has been shut down.
  void OnDeinit() override { autoResearch_.Cancel(); }
  void AddAttrs() override;

 private:
  // Dereferenced without a check, so the model has to be registered before anything here uses it.
  IDefenseTowerModel& Model() const { return *GetModel<IDefenseTowerModel>(); }
  /// Adds the towers and stones of a reply to the model, replacing older records.
  void Merge(const auto& towers, const auto& stones);
  void OnPowerChanged(const Protobuf::DefensiveTowerDbModelPb& tower);
  bool IsInstituteFull() const;
  bool CanPayLevel(const DefensiveTower& tower) const;
  void GoOnResearching();

  OneAtATime researching_;
  OneAtATime drawing_;  // the first draw may use up the hammers: another one would cost gems
  Engine::Timer autoResearch_;
};

}  // namespace App::Runtime::Modules
