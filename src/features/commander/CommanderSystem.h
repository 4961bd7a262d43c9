/*
 * Declares the rules for commanders: their attack, skills and skin, and the battle, level, star
 * and skin actions on them. The class has no fields of its own; most methods take the commander's
 * record as an argument, and the private helpers read the rest through Model() or from config rows
 * passed in. Methods starting with Can are const and answer yes or no, while the actions are
 * non-const and return nothing, so a caller doesn't learn the outcome from the call.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/attributes/AttrContainerOf.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"

namespace App::Runtime::Modules {

class CommanderSystem : public Brook::Runtime::AbstractSystem,
                        public ICommanderSystem,
                        public AttrContainerOf<SystemType::Commander> {
 public:
  using ICommanderSystem::GetAttack;
  // An overload declared here hides those of the same name in the base, so the using line above
  // keeps the interface's GetAttack callable on this class too.
  int64_t GetAttack(const CommanderDbModel& commander, int32_t level) const override;
  int64_t GetTotalAttack() const;

  Skills GetSkillDataList(const CommanderDbModel& commander) const override;
  Skills GetUnlockedSkillData(const CommanderDbModel& commander) const override;
  Skills GetBattleSkillData() const override;
  Skills GetSkinSkillDataList(const CommanderSkinData& skin) const override;
  // The result can be empty, so test it before reading the skill.
  std::optional<SimpleCommanderSkillData> GetSkillData(int32_t commanderId, int32_t skillOrder,
                                                       int32_t skillLevel) const override;
  std::optional<SimpleCommanderSkillData> GetLevelUnlockOrUpgradeSkillData(int32_t commanderId,
                                                                           int32_t level) const override;

  void GoIntoBattle(const CommanderDbModel& commander) override;
  void UpgradeLevel(const CommanderDbModel& commander) override;
  void UpgradeStar(const CommanderDbModel& commander) override;
  void SkinSwitch(const CommanderDbModel& commander) override;
  void SkinUpgradeStar(const CommanderDbModel& commander) override;
  // The red dot rules in AddCommanders ask this with showTips false, for one commander after
  // another.
  bool CanUpgradeLevel(const CommanderDbModel& commander, bool showTips) const override;
  bool CanUpgradeStar(const CommanderDbModel& commander, bool showTips) const override;
  bool CanSkinSwitch(const CommanderDbModel& commander, bool showTips) const;
  bool CanSkinUpgradeStar(const CommanderDbModel& commander, bool showTips) const override;

  std::optional<CommanderSkinData> GetSkinData(const CommanderDbModel& commander) const override;
  std::string GetShowSpine(const CommanderDbModel& commander) const override;
  std::string GetShowName(const CommanderDbModel& commander) const override;
  Cfg::SpriteAtlasData GetShowIcon(const CommanderDbModel& commander) const override;

 protected:
  void OnInit() override;
  void AddAttrs() override;

 private:
  // A call has no arguments to deduce these from, so it must spell out the three of them;
  // changesPower is thus fixed at compile time.
  template <class Reply, class Event, bool changesPower>
  void On();
  // Dereferences without a null check, so ICommanderModel must be registered, as AddCommanders
  // does, before a method that needs it runs. The const reference keeps callers from changing the
  // model through it.
  const ICommanderModel& Model() const { return *GetModel<ICommanderModel>(); }
  Skills GetSkinSkillDataList(const CommanderDbModel& commander, const Cfg::CommanderSkinCfg& skin) const;
  Skills GetSkillDataList(const CommanderDbModel& commander, const Cfg::CommanderSkillCfg& group) const;
  SimpleCommanderSkillData ToSkillData(const CommanderDbModel& commander, const Cfg::CommanderSkillCfg& group,
                                       const Cfg::CommanderSkillData& skill,
                                       const Cfg::CommanderSkillDataItem& item) const;
  /// The skin that the commander wears, or null.
  const Cfg::CommanderSkinCfg* WornSkin(const CommanderDbModel& commander) const;
};

}  // namespace App::Runtime::Modules
