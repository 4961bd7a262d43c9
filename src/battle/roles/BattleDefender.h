#pragma once
#include "battle/core/Battle.h"
#include "battle/roles/DefenderData.h"

namespace Engine {
class SkeletonData;
}

namespace Game::Runtime::System::Battle {

/// Base of everybody on the player's side: heroes, commander, towers, and the wall itself.
class BattleDefender : public BattleRole {
 public:
  virtual DefenderData& Data() const = 0;

  /// Called for a hero when he is put on the wall, for everybody else when the battle starts.
  virtual void Begin();
  /// The first cast follows within a few frames.
  void StartSkill();
  void End();
  void Recycle();
  /// Sets the part of his attack that comes from the strongest hero, who has this `attack`.
  virtual void SetHeroAttack(int64_t attack);

  SkillAttrData* GetMainSkillAttrData() override { return Data().SkillAttrs().get(); }
  SkillSheet GetSkillAttrData(int) const override { return Data().SkillAttrs(); }
  Engine::Vector2 GetAttackPos() const override;
  Engine::Vector2 GetBuffOffset() const override;
  const RoleList& GetFriendRoleList() const override;
  const RoleList& GetEnemyRoleList() const override;

 protected:
  /// `data` has to be filled in; `coolTime` is the time between two casts.
  void InitDefender(int id, std::shared_ptr<RoleData> data, const std::vector<ComponentEntry>& parts, float coolTime);
  /// Called when the HP has run out. Only heroes can still be saved then.
  virtual void OnRoleDie() {}
};

/// The highest attack among the heroes, without changes made during the battle; 0 without heroes.
int64_t StrongestAttack(const RoleList& heroes);

/// The skeleton of a defender; null when it doesn't exist.
using Figure = std::shared_ptr<const Engine::SkeletonData>;
Engine::Task<Figure> LoadFigure(std::string skeleton);
/// Takes an object of the player's side from its pool. Returns null, and logs a warning, when the content lacks the
/// template.
Engine::SceneObject* SpawnDefender(const std::string& templateName, int layer, const Figure& figure = {},
                                   float scale = 1);
/// Ends the defender's life and returns the object to its pool.
void RecycleDefender(BattleDefender& defender);

}  // namespace Game::Runtime::System::Battle
