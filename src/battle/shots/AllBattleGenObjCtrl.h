#pragma once
#include "battle/core/Battle.h"
#include "battle/shots/BattleGenerateObject.h"

namespace Game::Runtime::System::Battle {

/// All shots of a battle, from the pool and back to it.
class AllBattleGenObjCtrl : public IAllBattleGenObjCtrl, public IBattleCtrl {
 public:
  /// With all that rows can name but looks, which add their own.
  AllBattleGenObjCtrl();
  ShotComponents Components;

  void GenerateObject(int genObjId, const SkillData& cast, SkillSheet sheet, std::shared_ptr<RoleData> caster,
                      float addDamageRange, float hurtPer) override;
  void AddPreLoadRes(int genObjId, const std::string& owner, int heroSkinId) override;
  const std::vector<Handle<BattleSceneObject>>& AbsorbObjects(Engine::Vector2 near, float radius) override;
  const std::vector<BattleGenerateObject*>& Shots() const { return shots_; }

  void OnLeave(Battle&) override;

 private:
  friend class BattleGenerateObject;
  static const std::string& ResOf(const Cfg::SkillGenerateObjectCfg& cfg, int heroSkinId);
  void Forget(BattleGenerateObject& shot) { std::erase(shots_, &shot); }

  std::vector<BattleGenerateObject*> shots_;                 // alive, by age
  std::vector<Handle<BattleSceneObject>> drops_, absorbed_;  // coppers and pellets: where they fell, and on their way
  std::vector<int> asking_;                                  // those whose needs are being named
};

}  // namespace Game::Runtime::System::Battle
