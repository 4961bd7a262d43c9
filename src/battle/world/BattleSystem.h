#pragma once
#include "battle/core/Battle.h"
#include "config/Shared.h"
#include "framework/base/architecture/Architecture.h"
#include "framework/base/utils/BigNumber.h"

namespace Game::Runtime::System::Battle {

class CommanderUniqueSkillCtrl;

/// What one of the player's side has done in a battle.
struct CommonHurtInfo {
  RoleKind Kind{};
  Cfg::SpriteAtlasData Icon;
  Cfg::QualityType Quality{};
  int32_t Star = 0;
  Kestrel::Extension::BigNumber HurtValue, TotalHurtValue;  // its damage, and that of all
  float BattleTime = 0;

  double HurtPer() const;
  std::string HurtValueStr() const;
  std::string SecondHurtValueStr() const;  // a second
};

/// "BattleLoadView": lies over everything until the battle stands.
struct BattleLoadViewParam {
  std::function<void()> closeAction;
};

/// Battles, from the event that starts one to the lobby: lays the table, has everybody who works for a battle take its
/// steps, and does what the player asks for. One battle at a time.
class BattleSystem : public Brook::Runtime::AbstractSystem {
 public:
  BattleSystem();
  ~BattleSystem() override;

  // --- What the player does. False: that is not to be had now.
  bool DeployCommanderUltimateSkill(std::function<void()> onComplete = {});
  bool DeployArtifactSkill(int skillId, std::function<void()> onComplete);
  /// Another offer of heroes, for nothing as long as some are left, then for an advert.
  void HeroRefresh();
  int RefreshCount() const;
  int CommanderUltimateSkillCount() const;  // left
  /// One is left, and somebody is there to feel it.
  bool CanDeployCommanderUltimateSkill() const;
  bool IsPetSkillUsed = false;

  // --- The result
  bool IsPassSuccess() const { return passed_; }
  /// Claims what the battle gives; answers whether the player may go.
  Engine::Task<bool> GetReward(bool isDouble);
  Engine::Task<std::vector<App::Runtime::GeneralItemData>> GetCurDropRewardList();
  int GetLeftDoubleTimes() const;
  float GetWallHPPer() const;
  /// Shows the mark for whoever looks for a fault, at a place of the field.
  static void SetDebugHelperPos(float x, float y);
  /// The most damage first.
  std::vector<CommonHurtInfo> GetHeroHurtInfo() const;
  static bool IsHaveHeroHurtInfo() { return !Battle::Current().Roles.empty(); }

 protected:
  void OnInit() override;

 private:
  struct Members;  // those who take the steps of a battle

  CommanderUniqueSkillCtrl* PlayersSkills() const;
  /// Shows a skill that the player releases, then casts it.
  bool Release(int skillId, std::string_view pause, struct CommonSkeletonViewParam param, std::function<void()> cast);

  void Enter(const EnterBattleEvent& event);
  /// Behind its screen, which is being opened meanwhile.
  Engine::Task<> Load(Engine::Task<> screen);
  Engine::Task<> Prepare(Engine::Task<> screen);
  static Engine::Task<> LoadScene();
  void Start();
  void OnResult(bool passed, int wave);
  void End(std::optional<LevelResultEvent> result);
  Engine::Task<> Leave(bool returnToMain);
  void Report(const LevelResultEvent& result) const;
  int PetUltimateSkills() const;

  std::unique_ptr<Members> members_;  // from the first tables on
  enum class Stage { Idle, Loading, Ready, Running, Ended, Leaving } stage_ = Stage::Idle;
  bool isLoading_ = false;  // whoever leaves meanwhile waits for it
  bool passed_ = false;
  Engine::Task<> wayBack_;                // to the screens that he came from
  std::optional<EnterBattleEvent> next_;  // came while the last battle was still being cleared away
  Brook::Runtime::UnregisterList handlers_, results_;
};

}  // namespace Game::Runtime::System::Battle
