/*
 * Turns rows of the shot table into live shots and keeps the lists of them. `GenerateObject` picks
 * the template, takes an object from the pool and hands it to the shot's `Begin`; when the shot is
 * recycled, it leaves the list through `Forget`. `AddPreLoadRes` walks the same rows beforehand to
 * name the resources they need. Drops are also tracked by handle, until a hero pulls them in.
 */
#include "battle/shots/AllBattleGenObjCtrl.h"

#include "battle/skills/SkillSystem.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "framework/base/runtime/ObjectPoolManager.h"

namespace Game::Runtime::System::Battle {

AllBattleGenObjCtrl::AllBattleGenObjCtrl() {
  AddFlights(Components);
  AddTouches(Components);
  AddRangeAttacks(Components);
  AddBeams(Components);
  AddEndings(Components);
}

// Skin ids start above 0, so 0 gives the common resource even if a skin entry has that id. The
// result refers into the row and isn't a copy.
const std::string& AllBattleGenObjCtrl::ResOf(const Cfg::SkillGenerateObjectCfg& cfg, int heroSkinId) {
  auto skin = std::ranges::find(cfg.SkinRes, heroSkinId, &Cfg::SkinSkillGenerateObject::SkinId);
  return heroSkinId > 0 && skin != cfg.SkinRes.end() ? skin->Res : cfg.Res;
}

void AllBattleGenObjCtrl::GenerateObject(int genObjId, const SkillData& cast, SkillSheet sheet,
                                         std::shared_ptr<RoleData> caster, float addDamageRange, float hurtPer) {
  auto& battle = Battle::Current();
  const auto* cfg = battle.Tables->SkillGenerateObject.GetOrDefault(genObjId);
  if (!cfg || !caster) return;
  BattleRole* role = caster->GetBattleRole();
  const std::string& res = ResOf(*cfg, role ? role->SkinId() : 0);
  Engine::SceneObject* loaded = battle.Resources->GetObjectFromCached(res);
  if (!loaded) return Engine::Log::Warning("Shot {}: '{}' is not there", genObjId, res);
  auto& parent = cfg->Hierarchy ? battle.Parents.High : battle.Parents.Low;
  auto& object = Kestrel::ObjectPool::ObjectPoolManager::Instance().Spawn(*loaded, parent.Get());
  auto& shot = object.GetOrAdd<BattleGenerateObject>();
  // Has to come before `Begin`: a component may end the shot in there, and `Forget` must find the
  // entry to remove it.
  shots_.push_back(&shot);
  if (cfg->Type == Cfg::SceneObjectType::Copper || cfg->Type == Cfg::SceneObjectType::Pellet)
    drops_.emplace_back(&shot);
  shot.Begin(*this, *cfg, cast, std::move(sheet), std::move(caster), addDamageRange, hurtPer);
}

void AllBattleGenObjCtrl::AddPreLoadRes(int genObjId, const std::string& owner, int heroSkinId) {
  auto& battle = Battle::Current();
  const auto* cfg = battle.Tables->SkillGenerateObject.GetOrDefault(genObjId);
  if (!cfg || Engine::Contains(asking_, genObjId)) return;  // a shot may release others of its kind
  // The ids on the current path, not all that were seen. If 5 releases 7 and 7 releases 5, the
  // list is [5, 7] when 5 is asked for again, and that call returns.
  asking_.push_back(genObjId);
  auto& resources = *battle.Resources;
  resources.AddPreLoadResKey(cfg->Res, PreResType::SceneObject, owner);
  if (const std::string& res = ResOf(*cfg, heroSkinId); res != cfg->Res)
    resources.AddPreLoadResKey(res, PreResType::SceneObject, owner);
  if (!cfg->HitEffect.PrefabName.empty())
    resources.AddPreLoadResKey(cfg->HitEffect.PrefabName, PreResType::SceneObject, owner);
  auto& skills = SkillSystem::Current();
  skills.AddPreLoadResOfImpacts(cfg->AttImpacts, owner);
  // Made just to name its resources and then dropped. It is never bound, so `PreLoadRes` must not
  // use `Owner()`.
  for (const auto& row : cfg->Comps)
    if (auto component = Components.MakeType(row.Type)) component->PreLoadRes(row.SkillParams, owner);
  if (cfg->SkillID > 0) skills.AddPreLoadRes(cfg->SkillID, owner, 0);
  asking_.pop_back();
}

// The result holds all drops still being pulled, not just the new ones. With a radius of 3, a drop
// at distance 3 stays and one at 2.9 moves over. Handles that lead nowhere move too, and the
// second pass removes them.
const std::vector<Handle<BattleSceneObject>>& AllBattleGenObjCtrl::AbsorbObjects(Engine::Vector2 near, float radius) {
  std::erase_if(drops_, [&](const auto& drop) {
    if (drop && Engine::Vector2::Distance(near, drop->GetPos()) >= radius) return false;
    absorbed_.push_back(drop);
    return true;
  });
  std::erase_if(absorbed_, [](const auto& drop) { return !drop || !drop->IsAlive(); });
  return absorbed_;
}

// Each `Recycle` takes its shot out of `shots_` through `Forget`, which is what ends the loop;
// iterating over the list instead would break.
void AllBattleGenObjCtrl::OnLeave(Battle&) {
  drops_.clear();
  absorbed_.clear();
  while (!shots_.empty()) shots_.back()->Recycle();
}

}  // namespace Game::Runtime::System::Battle
