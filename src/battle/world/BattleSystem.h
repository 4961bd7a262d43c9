#pragma once
#include "battle/core/Battle.h"
#include "config/Shared.h"
#include "framework/base/architecture/Architecture.h"
#include "framework/base/utils/BigNumber.h"

namespace Game::Runtime::System::Battle {

class CommanderUniqueSkillCtrl;

/// The damage that one member of the player's side has done in a battle.
struct CommonHurtInfo {
  RoleKind Kind{};
  int32_t HeroId = 0;  // 0 for anybody else
  Cfg::SpriteAtlasData Icon;
  Cfg::QualityType Quality{};
  int32_t Star = 0;
  Kestrel::Extension::BigNumber HurtValue, TotalHurtValue;  // its own damage, and that of all together
  float BattleTime = 0;

  double HurtPer() const;
  std::string HurtValueStr() const;
  std::string SecondHurtValueStr() const;  // damage per second
};

/// "BattleLoadView": covers everything until the battle is ready.
struct BattleLoadViewParam {
  std::function<void()> closeAction;
};

/// Runs battles, one at a time: from the event that starts one until the player is back in the lobby. It sets up
/// `Battle`, leads everybody through the steps, and carries out what the player asks for.
class BattleSystem : public Brook::Runtime::AbstractSystem {
 public:
  BattleSystem();
  ~BattleSystem() override;

  // --- Actions of the player. They return false when they aren't possible now.
  bool DeployCommanderUltimateSkill();
  bool DeployArtifactSkill(int skillId, std::function<void()> onComplete);
  /// Makes another offer of heroes: free while free ones are left, then for an advert.
  void HeroRefresh();
  int RefreshCount() const;
  int CommanderUltimateSkillCount() const;  // how many are left
  /// Whether now is the time for the ultimate, which can usually be used only once in a battle: a boss or a crowd is
  /// close, and it is the last wave, or most of the wall is gone. While a boss can't be hurt, it isn't.
  bool IsCommanderUltimateSkillDue() const;
  /// Whether the player has an artifact left, and the wall has suffered enough to use it.
  bool IsArtifactSkillDue() const;

  // --- The result
  bool IsPassSuccess() const { return passed_; }
  /// Claims the rewards. Returns whether the player may leave.
  Engine::Task<bool> GetReward(bool isDouble);
  Engine::Task<std::vector<App::Runtime::GeneralItemData>> GetCurDropRewardList();
  int GetLeftDoubleTimes() const;
  float GetWallHPPer() const;
  /// Marks a position on the field, for debugging.
  static void SetDebugHelperPos(float x, float y);
  /// Sorted by damage, highest first.
  std::vector<CommonHurtInfo> GetHeroHurtInfo() const;
  static bool IsHaveHeroHurtInfo() { return !Battle::Current().Roles.empty(); }

 protected:
  void OnInit() override;

 private:
  struct Members;  // everybody who takes part in the steps of a battle

  CommanderUniqueSkillCtrl* PlayersSkills() const;
  /// Announces a skill that the player has triggered, then casts it. `pause` is the reason to pause until then.
  bool Release(int skillId, std::string pause, struct CommonSkeletonViewParam param, std::function<void()> cast);

  void Enter(const EnterBattleEvent& event);
  /// Loads the battle while `screen`, the loading screen, is opening.
  Engine::Task<> Load(Engine::Task<> screen);
  Engine::Task<> Prepare(Engine::Task<> screen);
  static Engine::Task<> LoadScene();
  void Start();
  void OnResult(bool passed, int wave);
  void End(std::optional<LevelResultEvent> result);
  Engine::Task<> Leave(bool returnToMain);
  void Report(const LevelResultEvent& result) const;
  int PetUltimateSkills() const;

  std::unique_ptr<Members> members_;  // created with the first tables
  enum class Stage { Idle, Loading, Ready, Running, Ended, Leaving } stage_ = Stage::Idle;
  bool isLoading_ = false;  // leaving has to wait for the end of loading
  bool passed_ = false;
  Engine::Task<> wayBack_;                // opens the screens that the player came from
  std::optional<EnterBattleEvent> next_;  // an event that arrived while the last battle was being cleared away
  Brook::Runtime::UnregisterList results_;
};

}  // namespace Game::Runtime::System::Battle
