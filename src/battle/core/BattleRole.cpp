/*
 * Carries a role through successive lives that reuse the same object and components. InitRole
 * resets it and lists it in the battle, InitComps picks its components, and DoBegin starts them
 * and joins the clock, whose frames then reach UpdateSelf. DoEnd and DoRecycle take it out again.
 * States and death actions are kept by key, so that several sources can hold them side by side.
 */
#include "battle/core/BattleRole.h"

#include "battle/core/Battle.h"

namespace Game::Runtime::System::Battle {

const std::vector<Cfg::HeroBondType>& BattleRole::FetterList() const {
  static const std::vector<Cfg::HeroBondType> none;
  return none;
}

// With a collider, its bounds decide: for a centre at y 3 and a size of 2, height 0 gives 2 and
// height 1 gives 4. Without one, `Height` is scaled and measured up from the position plus the
// buff offset.
Engine::Vector2 BattleRole::FigureAt(float height) const {
  if (!Collider()) return GetPos() + GetBuffOffset() + Engine::Vector2{0, Height * height};
  auto bounds = Collider()->Bounds();
  return {bounds.Center().x, bounds.Center().y + (height - 0.5f) * bounds.Size().y};
}

// --- Life

void BattleRole::InitRole(int id, bool isEnemy, std::shared_ptr<RoleData> data) {
  id_ = id;
  state_ = 0;
  AttackTimes.SetValueWithoutEvent(0);
  IsInBattle = true;
  stateInfo_.clear();
  BeginLife(isEnemy, std::move(data));
  Battle::Current().Roles[id] = *this;
}

// Takes components of former lives over by name and creates the others. With A, B and C kept and
// entries C, D, C, the order becomes C, D, then A and B resting; C and D get bits 1 and 2, and C
// gets `Init` twice, once for each entry.
void BattleRole::InitComps(const std::vector<ComponentEntry>& entries) {
  for (auto& part : components_) part.resting = true;
  std::vector<Part> ordered;
  const auto& names = Battle::Current().RoleComponents;
  for (const auto& entry : entries) {
    auto made = std::ranges::find(ordered, entry.name, &Part::name);
    if (made == ordered.end()) {
      auto kept = std::ranges::find(components_, entry.name, &Part::name);
      Part part{std::string(entry.name),
                kept != components_.end() ? std::move(kept->component) : names.MakeType(entry.name)};
      if (kept != components_.end()) components_.erase(kept);
      if (!part.component) {
        Engine::Log::Warning("{}: no component is called '{}'", Object().name, entry.name);
        continue;
      }
      ordered.push_back(std::move(part));
    }
  }
  // `Init` of one may look for another, so all are created first.
  size_t active = ordered.size();
  for (auto& part : components_) ordered.push_back(std::move(part));
  components_ = std::move(ordered);
  acting_.clear();
  awake_ = 0;
  for (size_t i = 0; i < active; ++i) {
    IBattleComponent& part = *components_[i].component;
    acting_.push_back(&part);
    part.awake_ = &awake_;
    part.bit_ = uint64_t{1} << i;
    part.Wake();
  }
  for (const auto& entry : entries)
    for (size_t i = 0; i < active; ++i)
      if (components_[i].name == entry.name) components_[i].component->Init(*this, entry.params);
}

void BattleRole::DoBegin() {
  for (auto& part : components_)
    if (!part.resting) part.component->OnStart();
  Battle::Current().Clock.Join(*this);
}

void BattleRole::UpdateSelf(float seconds) {
  // A component may end this life during its update. The number then differs, and the components
  // after it are left out.
  uint32_t life = LifeNumber();
  for (size_t i = 0; i < acting_.size() && LifeNumber() == life; ++i)
    if (awake_ >> i & 1) acting_[i]->OnUpdate(seconds);
}

void BattleRole::DoEnd() {
  for (auto& part : components_)
    if (!part.resting) part.component->OnEnd();
  Battle::Current().Clock.Leave(*this);
}

void BattleRole::DoRecycle() {
  for (auto& part : components_)
    if (!part.resting) part.component->OnRecycle();
  stateInfo_.clear();
  state_ = 0;
  onDie_.clear();
  DeploySkillEvent.Clear();
  AfterDeploySkillEvent.Clear();
  HitRoleEvent.Clear();
  KillRoleEvent.Clear();
  FinalCalcHurtEvent.Clear();
  AttackTimes.Clear();
  EndLife();
}

// --- States

void BattleRole::AddStateBit(int bit, const std::string& key, std::vector<int64_t> info) {
  stateInfo_[bit].try_emplace(key, std::move(info));
  state_ |= bit;
}

// `bit` has to be the value that was added, as it is the key of the map: what was added as 6 isn't
// found under 2. The rest is then combined anew, so cancelling 6 while 4 is also held leaves 4.
void BattleRole::CancelStateBit(int bit, const std::string& key) {
  auto entry = stateInfo_.find(bit);
  if (entry == stateInfo_.end() || !entry->second.erase(key)) return;
  state_ = 0;
  for (const auto& [held, by] : stateInfo_)
    if (!by.empty()) state_ |= held;
}

const std::map<std::string, std::vector<int64_t>>& BattleRole::GetStateInfoMap(int bit) const {
  static const std::map<std::string, std::vector<int64_t>> none;
  auto entry = stateInfo_.find(bit);
  return entry == stateInfo_.end() ? none : entry->second;
}

// --- Death

Engine::Subscription BattleRole::SetOnDieAction(const std::string& key, std::function<bool(BattleRole&)> prevents) {
  RemoveOnDieAction(key);
  auto action = std::make_shared<std::function<bool(BattleRole&)>>(std::move(prevents));
  onDie_.emplace_back(key, action);
  // Compares the action, not the key, so an old subscription can't remove the action that replaced
  // its own.
  return Engine::Subscription([role = RoleHandle(this), action] {
    if (role) std::erase_if(role->onDie_, [&](const auto& entry) { return entry.second == action; });
  });
}

void BattleRole::RemoveOnDieAction(const std::string& key) {
  std::erase_if(onDie_, [&](const auto& entry) { return entry.first == key; });
}

bool BattleRole::TryDie() {
  if (!alive_) return false;
  // An action that an earlier one removes is therefore still asked in this round.
  auto asked = onDie_;  // a copy, as they may remove themselves
  for (const auto& [key, prevents] : asked)
    if ((*prevents)(*this)) return false;
  alive_ = false;
  return true;
}

void BattleRole::DealStatusDieSkill() {
  if (!IsState(RoleState::DieSkill)) return;
  auto& battle = Battle::Current();
  // Copied in case a cast changes the states during the loop. The first number is the id of the
  // caster, the second the skill.
  auto infos = GetStateInfoMap(RoleState::DieSkill);
  for (const auto& [key, info] : infos) {
    if (info.size() < 4) continue;
    BattleRole* caster = battle.FindRole(static_cast<int>(info[0]));
    if (caster)
      battle.Skills->DeploySkill(*caster, static_cast<int>(info[1]), caster->IsEnemy(), GetAttackPos(), nullptr);
  }
}

}  // namespace Game::Runtime::System::Battle
