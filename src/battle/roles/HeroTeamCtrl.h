#pragma once
#include <array>

#include "battle/core/Battle.h"
#include "battle/roles/BattleHero.h"
#include "engine/base/Lists.h"
#include "framework/base/architecture/Architecture.h"

namespace Game::Runtime::System::Battle {

class BattleCommanderCtrl;
class BattleTowerTeamCtrl;
class BattleWallCtrl;

/// Keeps the heroes on the wall in line with the hand. After each change, all lasting skills are removed and cast
/// again, so that nothing remains of bonds or heroes that are gone.
class HeroTeamCtrl final : public IHeroTeam, public IBattleCtrl {
 public:
  HeroTeamCtrl(const BattleCommanderCtrl& commander, const BattleTowerTeamCtrl& towers, const BattleWallCtrl& wall)
      : commander_(commander), towers_(towers), wall_(wall) {}

  const RoleList& GetRoleList() override { return team_; }
  BattleHero* GetBattleHero(int index) override;
  Engine::Task<> TakeHand(const HeroPrepareTeamList& hand) override;
  void SetShown(bool shown) override;
  BattleRole* GetLeaderHero() const { return team_.empty() ? nullptr : team_.front(); }
  /// The average position of all heroes.
  Engine::Vector2 GetTeamCenterPos() const;
  static constexpr float GetInitMoveDir() { return Engine::Pi; }
  static constexpr bool GetIsEnemyTeam() { return false; }
  /// Adds skills that come with somebody. They are cast along with the lasting ones, until the battle is left.
  void AddToCarrySkillDataList(const std::vector<int32_t>& skills) { Engine::Append(carrySkills_, skills); }
  void ClearCarrySkillData() { carrySkills_.clear(); }
  /// The position of a place on the wall, counted from the left.
  static Engine::Vector2 GetHeroPos(int showIndex);

  void InitData(Battle& battle) override;
  void AddLoadRes(Battle& battle) override;
  void OnEnter(Battle& battle) override;
  void OnStart(Battle&) override;
  void OnEnd(Battle& battle) override;
  void OnLeave(Battle&) override;

 private:
  struct Changes {
    std::vector<Handle<BattleHero>> Created, NewStar;
  };
  Engine::Task<Changes> TakeCards(const HeroPrepareTeamList& hand);
  Engine::Task<> CreateHero(HeroPrepare card);
  void AddPreLoadRes(const BattleHero& hero) const;
  void LoadPASkillRes() const;
  void DoJokerEffect(Changes& changes);
  void ShowGrowth(const Changes& changes, const HeroPrepareTeamList& hand) const;

  void SyncBattleList();
  void StartTeam(const Changes& changes);
  void DeployPASkill();

  const BattleCommanderCtrl& commander_;
  const BattleTowerTeamCtrl& towers_;
  const BattleWallCtrl& wall_;
  std::array<Handle<BattleHero>, BattleCfg::s_MaxHeroCount> heroes_;  // by the place in the hand
  std::vector<int32_t> carrySkills_;
  RoleList team_;  // without empty places
};

}  // namespace Game::Runtime::System::Battle
