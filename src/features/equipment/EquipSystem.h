/*
 * Declares the system behind IEquipSystem. Questions such as CanEquipLevelUp are const and answer
 * at once, while changes such as EquipWear return a task and report through a callback. Model()
 * gives both kinds the equipment state and Server() gives access to the equipment requests. The
 * red dot rules of this feature put several of the questions for part after part, so those have to
 * stay cheap and free of side effects.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/attributes/AttrContainerOf.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/equipment/IEquipSystem.h"

namespace App::Runtime::Api {
// A forward declaration is enough because Server() returns a reference; a source file that calls
// through it needs the full class.
class EquipApi;
}

namespace App::Runtime::Modules {

class EquipSystem : public Brook::Runtime::AbstractSystem,
                    public IEquipSystem,
                    public AttrContainerOf<SystemType::Equip> {
 public:
  std::vector<EquipItem> GetAllEquipItemDataBySort() const override;
  bool EquipContentIsMax() const override;
  int32_t EquipStep() const override;
  int32_t ShopEquipStep() const override;

  void ShowEquipInfo(int32_t itemId, const View::EquipCustomButtonInfo& button) override;
  void ShowEquipItemTipByUid(int64_t uid, bool isCompare, bool isShowFunction1, bool isShowFunction2) override;

  std::vector<int64_t> GetQuickWearEquipIds() const override;
  Engine::Task<> QuickWearEquip(std::function<void(int32_t)> callback) override;
  // The empty default for the callback stands only on IEquipSystem. An override doesn't inherit
  // default arguments, so a call through EquipSystem itself has to pass one.
  Engine::Task<> EquipWear(int64_t uid, int32_t suitIndex, Done callback) override;
  Engine::Task<> EquipUnload(int64_t uid, int32_t suitIndex, Done callback) override;
  Engine::Task<> SetSelectEquipSuitIndex(int32_t index, Done callback) override;
  Engine::Task<> SetEquipLock(int64_t uid, std::function<void(bool)> callback) override;

  bool CanEquipLevelUp(int64_t uid) const override;
  // Normal and quick levelling differ only in the flag for LevelUp, so a rule added there holds
  // for both.
  Engine::Task<> EquipLevelUp(int64_t uid, Done effect) override { return LevelUp(uid, false, std::move(effect)); }
  Engine::Task<> EquipQuickLevelUp(int64_t uid, Done effect) override { return LevelUp(uid, true, std::move(effect)); }
  bool EquipLevelIsLimit(int64_t uid) const override;
  int32_t GetEquipLevelLimit(Cfg::QualityType quality, int32_t step) const override;
  Simples GetEquipLevelUpCostItems(const EquipItemData& item) const override;

  bool CanEquipLevelStar(Cfg::EquipPartType part, int32_t costId) const override;
  Engine::Task<> EquipLevelStar(Cfg::EquipPartType part, int32_t costId, std::function<void(bool)> callback) override;

  Engine::Task<> WearEquipJewel(int32_t wearIndex, int64_t jewelUid, int64_t equipId) override;
  Engine::Task<> UnWearEquipJewel(int64_t jewelUid) override;
  bool CanSynthesisJewel() const override;
  Engine::Task<> SynthesisJewel() override;
  bool HasGreaterEquipJewelCanWear(int32_t wearIndex, int64_t equipId) const override;

  bool CanEquipEnhance(int64_t uid) const override;
  Engine::Task<> EquipEnhance(int64_t uid, Done callback) override;
  std::optional<Cfg::item::Simple> GetEquipEnhanceCost(Cfg::QualityType quality, int32_t step) const override;
  int32_t GetEquipEnhanceProcess(const EquipItemData& item) const override;

  Engine::Task<> EquipWash(int64_t uid, Done callback) override;
  Engine::Task<> SetEquipSecondaryAttrLock(int64_t uid, int32_t attrIndex, Done callback) override;

  // Taking the list by value keeps the task independent of what the caller does with its own list
  // afterwards.
  Engine::Task<> EquipDecomposeEquips(std::vector<int64_t> uids, Done callback) override;
  Simples GetEquipDecomposeGainItems(const EquipItemData& item) const override;

  bool IsMaxEquipResonanceLevel() const override;
  bool IsEquipResonanceLevelUp() const override;
  Engine::Task<> EquipResonanceLevelUp(Done callback) override;

  EquipItemData::Attrs GetEquipSuitAttr(std::span<const Cfg::Role::AttrType> ignoredAttrs) const override;
  std::optional<std::pair<Cfg::Role::AttrType, int32_t>> GetEquipSuitAttrByCfg(int32_t suitCount,
                                                                               Cfg::EquipSuitType suit) const override;
  std::vector<SimpleEquipmentSkillData> GetEquipBattleSkills() const override;

 protected:
  void OnInit() override;
  void AddAttrs() override;

 private:
  // Dereferences without a test, so the model must be registered before any use. The reference is
  // mutable even in const methods: const here doesn't protect the model.
  IEquipModel& Model() const { return *GetModel<IEquipModel>(); }
  Api::EquipApi& Server() const;
  int32_t PassedChapter() const;
  // `effect` may be empty, as the interface defaults it to {}. Calling an empty std::function
  // throws std::bad_function_call, so test it first.
  Engine::Task<> LevelUp(int64_t uid, bool isQuick, Done effect);
  void ShowTipsOfReward(int32_t itemId, const std::vector<int32_t>& specials);
  EquipItem WornOn(Cfg::EquipPartType part) const;
  /// Sends these events, then the one that updates the battle power, as needed after most replies.
  template <class... Events>
  void TellPower();
};

}  // namespace App::Runtime::Modules
