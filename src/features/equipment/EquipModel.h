/*
 * Stores the player's equipment behind IEquipModel and answers questions about it from memory and
 * the config tables. The setters write what they are given without asking the server, so
 * EquipSystem calls them once an answer has been accepted. Pieces are shared objects that outlive
 * their removal while someone holds them, whereas parts and jewels are values inside the model.
 */
#pragma once
#include <array>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/equipment/IEquipModel.h"

namespace App::Runtime::Modules {

class EquipModel : public Brook::Runtime::AbstractModel, public IEquipModel, public IClearData {
 public:
  // Part types index parts_ directly, so only the values 0 to 5 have a slot.
  static constexpr int32_t PartCount = 6;

  // Gives the parts their types, so lookups by part work before the first snapshot arrives.
  EquipModel() { ClearData(); }

  const EquipPartData* GetEquipPartData(Cfg::EquipPartType part) const override;
  int32_t GetWearSuitCount(Cfg::EquipSuitType suit, int32_t step) const override;

  void InitPlayerEquipData(const Protobuf::GetPlayerEquipDataResponse& data) override;
  void GenerateEquipItemDatas(const google::protobuf::RepeatedPtrField<Protobuf::EquipInfoData>& list) override;
  void GenerateEquipJewelDatas(const google::protobuf::RepeatedPtrField<Protobuf::EquipJewelInfoData>& list) override;

  // This is the live list, not a copy: adding or removing pieces breaks a loop that runs over it.
  const std::vector<EquipItem>& GetAllEquipData() const override { return items_; }
  EquipItem GetEquipItemData(int64_t uid) const override;
  std::vector<EquipItem> GetEquipItemDataByQualityType(Cfg::QualityType quality) const;
  int32_t GetEquipCountByBag() const override;
  void SetEquipSuit(int32_t index, int64_t uid, bool isWear) override;
  EquipSuit GetEquipSuit(int32_t index) const override;
  // Builds a new map on each call, so keep the result when it is needed more than once.
  EquipSuit GetSelectEquipSuit() const override { return GetEquipSuit(selectedSuit_); }
  int32_t SelectEquipSuitIndex() const override { return selectedSuit_; }
  // Takes any index; one that is out of range makes GetSelectEquipSuit return an empty suit.
  void SetSelectEquipSuitIndex(int32_t index) override { selectedSuit_ = index; }
  void DecompositionEquips(std::span<const int64_t> uids) override;

  std::vector<const EquipPartData*> GetEquipPartDatas() const override;
  void SetStrengthLevel(Cfg::EquipPartType part, int32_t level) override;
  void EquipLevelStar(const Protobuf::EquipLevelStarResponse& data) override;
  int32_t GetLevelStarLimit() const override;

  const std::vector<EquipJewelData>& GetJewelDatas() const override { return jewels_; }
  const EquipJewelData* GetEquipJewelData(int64_t uid) const override;
  std::vector<EquipJewelData> GetCanWearJewel(Cfg::EquipPartType part, int32_t index) const override;
  void WearJewel(int64_t uid, Cfg::EquipPartType part, int32_t index) override;
  void UnWearJewel(int64_t uid) override;
  void RemoveJewels(std::span<const int64_t> uids) override;

  int32_t GetResonanceLevel() const override { return resonanceLevel_; }
  void SetResonanceLevel(int32_t level) override { resonanceLevel_ = level; }
  const Cfg::Equip::EquipResonanceCfg* GetResonanceCfgByLevel(int32_t level) const override;
  // Null when the current level has no row.
  const Cfg::Equip::EquipResonanceCfg* GetCurResonanceCfg() const override {
    return GetResonanceCfgByLevel(resonanceLevel_);
  }

  std::vector<const Cfg::Equip::EquipItemCfg*> GetEquipItemCfgsByPartType(Cfg::EquipPartType part) const;
  const Cfg::Equip::EquipItemCfg* GetEquipItemCfgByPartAndQuality(Cfg::EquipPartType part,
                                                                  Cfg::QualityType quality) const override;
  int32_t EquipStrengthLevel() const override;
  int32_t WearJewelMaxCount() const override;
  int32_t JewelUnlockStep(int32_t count) const override;
  int32_t SecondaryAttrMaxCount() const override;
  const Cfg::Equip::EquipSecondAttrConditionCfg* SecondaryUnlockData(int32_t count) const override;

  void ClearData() override;

 private:
  // Null for a type outside the array, so callers have to test the result.
  EquipPartData* Part(Cfg::EquipPartType part);
  /// Sorts the list of all jewels into the parts that wear them.
  void FileJewels();

  std::vector<EquipItem> items_;  // in the order in which they came
  // Maps each part to the uid worn there. SetEquipSuit makes sure that a uid is in at most one
  // suit.
  std::array<std::map<Cfg::EquipPartType, int64_t>, EquipSuitCount> suits_;
  int32_t selectedSuit_ = 0;
  // Indexed by part type; the jewels inside are copies, so change them in jewels_ instead.
  std::array<EquipPartData, PartCount> parts_;
  // Call FileJewels after each change to this list, or the parts keep showing the old jewels.
  std::vector<EquipJewelData> jewels_;
  int32_t resonanceLevel_ = 0;
};

}  // namespace App::Runtime::Modules
