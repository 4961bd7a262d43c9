#pragma once
#include "battle/core/Battle.h"
#include "battle/shots/BattleGenerateObject.h"

namespace Game::Runtime::System::Battle {

/// Creates all shots of a battle, and returns them to their pools.
class AllBattleGenObjCtrl : public IAllBattleGenObjCtrl, public IBattleCtrl {
 public:
  /// Adds everything that rows can name, except looks, which add their own.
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

  std::vector<BattleGenerateObject*> shots_;  // all that are alive, oldest first
  // Coppers and pellets: those that lie where they fell, and those being pulled to a hero.
  std::vector<Handle<BattleSceneObject>> drops_, absorbed_;
  std::vector<int> asking_;  // objects whose needs are being named, to detect circles
};

}  // namespace Game::Runtime::System::Battle
