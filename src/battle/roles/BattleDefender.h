#pragma once
#include "battle/core/Battle.h"
#include "battle/roles/DefenderData.h"

namespace Engine {
class SkeletonData;
}

namespace Game::Runtime::System::Battle {

/// Whoever fights on the player's side: heroes, commander, towers, and the wall itself.
class BattleDefender : public BattleRole {
 public:
  virtual DefenderData& Data() const = 0;

  /// From the beginning of the battle, or of a hero who comes later: his first cast follows within a few frames.
  virtual void Begin();
  void StartSkill();
  void End();
  void Recycle();
  /// The part of his attack that comes from the strongest hero.
  virtual void SetHeroAttack(int64_t attack);

  SkillAttrData* GetMainSkillAttrData() override { return Data().SkillAttrs().get(); }
  SkillSheet GetSkillAttrData(int) const override { return Data().SkillAttrs(); }
  Engine::Vector2 GetAttackPos() const override;
  Engine::Vector2 GetBuffOffset() const override;
  const RoleList& GetFriendRoleList() const override;
  const RoleList& GetEnemyRoleList() const override;

 protected:
  /// With the sheet filled in; `coolTime` is that between two casts.
  void InitDefender(int id, std::shared_ptr<RoleData> data, const std::vector<ComponentEntry>& parts, float coolTime);
  /// No HP is left. Nobody takes a defender's place, and nothing can save any but heroes.
  virtual void OnRoleDie() {}
};

/// The highest attack among the heroes, before anything in the battle has changed it; 0 without heroes.
int64_t StrongestAttack(const RoleList& heroes);

/// What a defender looks like; none when there is no such skeleton.
using Figure = std::shared_ptr<const Engine::SkeletonData>;
Engine::Task<Figure> LoadFigure(std::string skeleton);
/// Takes an object of the player's side from its pool. Null, with a word in the log, when the content lacks the
/// template.
Engine::SceneObject* SpawnDefender(const std::string& templateName, int layer, const Figure& figure = {},
                                   float scale = 1);
/// Ends the life and gives the object back to its pool.
void RecycleDefender(BattleDefender& defender);

}  // namespace Game::Runtime::System::Battle
