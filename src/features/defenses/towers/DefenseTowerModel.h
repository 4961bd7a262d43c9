/*
 * Holds the account's towers and stones in memory and answers questions about them for the system
 * and the screens. The Update and Delete methods write to the maps, and the getters return
 * pointers, references or freshly built lists that lead back into them. Such pointers outlast
 * later insertions and updates, but not the removal of their entry, Forget or ClearData, so they
 * are best fetched again after a request and not kept.
 */
#pragma once
#include <map>
#include <optional>

#include "config/Shared.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"

namespace App::Runtime::Modules {

/// A tower together with its row.
struct DefenseTowerDbModel {
  int32_t CfgId = 0, Level = 0, Star = 0;
  const Cfg::DefensiveTowerCfg* Cfg = nullptr;
  bool IsOwned = false;
  Cfg::SpriteAtlasData IconAtlasData;
};

class DefenseTowerModel : public Brook::Runtime::AbstractModel, public IDefenseTowerModel, public IClearData {
 public:
  // Empties what the server reports before a complete state is stored; the chosen place stays.
  void Forget() override;
  void UpdateDefensiveTowerDbModel(const Protobuf::DefensiveTowerDbModelPb& tower) override;
  void UpdateDefensiveTowerStoneDbModel(const Protobuf::DefensiveTowerStoneDbModelPb& stone) override;
  // Erasing an unknown id does nothing. Pointers to the stone become invalid. The research data
  // isn't touched, so an id may remain there until the next research update; GetAllStoneInResearch
  // passes over it.
  void DeleteDefensiveTowerStoneDbModel(int64_t stoneId) override { stones_.erase(stoneId); }
  void UpdateDefensiveTowerShopModel(const Protobuf::DefensiveTowerShopDbModelPb& shop) override;
  void UpdateDefensiveTowerResearchModel(const Protobuf::DefensiveTowerResearchDbModelPb& research) override;

  std::vector<const DefensiveTower*> GetDefensiveTowers() const override;
  std::vector<const DefensiveTower*> GetAllActiveDefensiveTowers() const override;
  std::vector<const DefensiveTower*> GetBattleDefensiveTowers() const override;
  const DefensiveTower* GetDefensiveTower(int64_t towerId) const override;
  // The left tower is the one in battle place 1 and the right one in place 2. Both give 0 when the
  // place is empty, which GetDefensiveTower finds no tower for.
  int64_t TowerIdUseInLeft() const override { return TowerAt(1); }
  int64_t TowerIdUseInRight() const override { return TowerAt(2); }
  int32_t ChoosePos() const override { return choosePos_; }
  // Stored without a check and without an event. 0 takes the choice back, and TempTowerId then
  // uses place 1.
  void SetChoosePos(int32_t pos) override { choosePos_ = pos; }
  int64_t TempTowerId() const override;

  std::vector<const DefensiveTowerStone*> GetAllStones() const override;
  const DefensiveTowerStone* GetDefensiveTowerStone(int64_t stoneId) const override;
  const Cfg::DefensiveTowerStoneCfg* GetDefensiveTowerStoneByStoneId(int64_t stoneId) const override;
  std::vector<const DefensiveTowerStone*> GetAllStoneInResearch() const override;
  std::vector<const DefensiveTowerStone*> GetAllUnWearDefensiveTowerStone() const override;
  std::vector<const DefensiveTowerStone*> GetUnWearDefensiveTowerStoneByQuality(
      Cfg::QualityType quality) const override;
  std::vector<const DefensiveTowerStone*> GetAllTowerStoneListByTowerId(int64_t towerId) const override;
  std::vector<WearStone> GetWearStoneByTowerId(int64_t towerId) const override;
  std::string GetDefensiveTowerStoneDesc(int64_t stoneId, int32_t level) const override;
  /// Describes a kind of stone, whether the player has one or not.
  std::string GetDefensiveTowerStoneDesc(int32_t cfgId, int32_t level) const;

  // Refers to the live member, so a reference that is kept shows later updates too.
  const DefensiveTowerResearch& GetDefensiveTowerResearch() const override { return research_; }
  int32_t GetShopItemExchangedCount(int32_t shopId) const override;

  const Cfg::DefensiveTowerCfg* GetDefensiveTowerCfg(int32_t cfgId) const override;
  const Cfg::DefensiveTowerStoneCfg* GetDefensiveTowerStoneCfg(int32_t cfgId) const override;
  int32_t TowerFrameUnlock(int32_t MaxChapter) const override;
  const Cfg::item::Simple* GetStoneUpgradeCost(Cfg::QualityType quality, int32_t level) const override;
  std::string GetTowerSkillDesc(int32_t cfgId) const override;
  const Cfg::DefensiveTowerStoneResearchCfg* GetResearchCfg(Cfg::QualityType quality) const override;
  std::span<const Cfg::DefensiveTowerShopCfg> GetDefensiveTowerShopCfg() const override;
  std::vector<const Cfg::DefensiveTowerLotteryItemsCfg*> GetCraftLotteryItems() const override;
  const Cfg::DefensiveTowerConstantCfg& DefensiveTowerConstant() const override;

  /// Always none: screens get the tower and its row separately.
  std::optional<DefenseTowerDbModel> GetDefensiveTowerDbModel(int32_t) const { return std::nullopt; }

  /// Another account has its own towers.
  void ClearData() override {
    // Forget alone would carry the place chosen by the previous account over to the next.
    Forget();
    choosePos_ = 0;
  }

 private:
  int64_t TowerAt(int32_t battlePos) const;
  bool IsInResearch(int64_t stoneId) const;

  // Map nodes keep their address when others are added, and the getters that hand out pointers
  // depend on this. The order by id also makes unsorted lists come out the same at each call.
  std::map<int64_t, DefensiveTower> towers_;
  std::map<int64_t, DefensiveTowerStone> stones_;
  // Ids of the stones at the institute and the quality being researched; the stones themselves are
  // in stones_.
  DefensiveTowerResearch research_;
  std::map<int32_t, int32_t> bought_;  // number of purchases, by row of the vault
  // Battle place that the player has picked, 0 for none. It is local and never comes from the
  // server.
  int32_t choosePos_ = 0;
};

}  // namespace App::Runtime::Modules
