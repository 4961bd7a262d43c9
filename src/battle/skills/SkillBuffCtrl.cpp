/*
 * Runs the temporary buffs of a role. SkillBuffCtrl::AddBuff turns away what the role resists,
 * then either overlaps the buff it already holds or creates, stores and starts a new one. OnUpdate
 * moves their time on, lets them tick and removes those that are over. Impacts may add or remove
 * buffs of the same role while they run, so the loops that run them work on copies, and a removed
 * buff is marked before its impacts are taken back.
 */
#include "battle/skills/SkillBuffCtrl.h"

#include "battle/core/Battle.h"
#include "battle/skills/SkillSystem.h"
#include "config/battle/Enemies.h"
#include "engine/base/Lists.h"

namespace Game::Runtime::System::Battle {

// Copies the row's list, which other buffs share, before adding the skill's extra impact. The
// sheet must not be null; AddBuff sees to that.
static std::vector<int32_t> ImpactsOf(const Cfg::SkillBuffCfg& cfg, const SkillSheet& sheet) {
  std::vector<int32_t> ids = cfg.Impacts;
  if (sheet->ExtraBuffImpact > 0) ids.push_back(sheet->ExtraBuffImpact);
  return ids;
}

// The number goes into the key of the impacts, such as buff_7_3 for id 7, so a later buff with the
// same id gets another key.
SkillBuff::SkillBuff(const Cfg::SkillBuffCfg& cfg, SkillSheet sheet, BattleSceneObject* attacker, BattleRole& role,
                     int number)
    : cfg_(cfg), role_(role), impacts_(ImpactsOf(cfg, sheet), fmt::format("buff_{}_{}", cfg.ID, number)) {
  // A negative time never ends; otherwise 4 seconds with a factor of 1.5 last 6. The sheet is read
  // here because it is moved away below.
  lasts_ = cfg.EffectTime < 0 ? std::numeric_limits<float>::infinity() : cfg.EffectTime * sheet->AddBuffLastTimeP();
  // The first tick comes after one whole interval. An interval of 0 means no ticks.
  nextTick_ = cfg.EffectTimeInterval;
  // A buff outlives the shot that has brought it, so it refers to the shot's caster.
  if (BattleRole* caster = attacker ? attacker->GetBindBattleRole() : nullptr) attacker = caster;
  impacts_.SetData(std::move(sheet), attacker, std::make_shared<TargetList>(1, RoleHandle(role)));
}

static EffectPlace PlaceOf(const Cfg::SkillBuffCfg& cfg, Cfg::PosType type) {
  // Small roles use their own place, whatever the row asks for.
  return cfg.Size < 2                   ? EffectPlace::Own
         : type == Cfg::PosType::Top    ? EffectPlace::Top
         : type == Cfg::PosType::Bottom ? EffectPlace::Bottom
                                        : EffectPlace::Center;
}

void SkillBuff::ShowOnce() {
  if (!role_ || cfg_.OnceFXName.empty()) return;
  Engine::Vector2 pos = role_->FigureAt(HeightOf(PlaceOf(cfg_, cfg_.OncePosType)));
  Battle::Current().Effects->PlayHitEff(cfg_.OnceFXName, pos, role_->IsEnemy(), role_.Get());
}

void SkillBuff::Start() {
  ShowOnce();
  if (!cfg_.LoopFXName.empty())
    effect_ =
        Battle::Current().Effects->ShowOn(*role_, cfg_.LoopFXName, PlaceOf(cfg_, cfg_.LoopFXOffset), cfg_.Hierarchy);
  // Without EffectRightNow, the impacts first run at the first tick, through RunUpdate.
  if (cfg_.EffectRightNow) impacts_.RunAdd();
}

void SkillBuff::Overlap() {
  // A buff that can't overlap ignores the call: even its time isn't restarted.
  if (!cfg_.CanOverlap) return;
  ShowOnce();
  time_ = 0;
  nextTick_ = cfg_.EffectTimeInterval;
  // Full stacks still restart the time: with a StackNum of 3, further calls give 2, 3 and 3.
  if (stacks_ < cfg_.StackNum) ++stacks_;
  if (cfg_.EffectRightNow) impacts_.RunUpdate(stacks_);
}

bool SkillBuff::Passes(float seconds) {
  float time = time_ + seconds;
  // The same conditions as in Update. On false, time_ is unchanged, so Update can add the same
  // seconds without counting them twice.
  if ((nextTick_ > 0 && nextTick_ < time) || time > lasts_) return false;
  time_ = time;
  return true;
}

bool SkillBuff::Update(float seconds) {
  time_ += seconds;
  if (nextTick_ > 0 && nextTick_ < time_) {  // one at most in a frame
    // Moves on by one interval and not to the present, so missed ticks are caught up: with an
    // interval of 1, a frame of 2.5 seconds ticks once and the next frame ticks again.
    nextTick_ += cfg_.EffectTimeInterval;
    impacts_.RunUpdate(stacks_);
  }
  return time_ <= lasts_;
}

void SkillBuff::Remove() {
  // Set before the impacts are taken back, so if they remove this buff again, nothing happens
  // twice.
  if (std::exchange(removed_, true)) return;
  impacts_.RunRemove();
  effect_ = nullptr;
}

// --- All buffs of a role

void SkillBuffCtrl::Init(BattleRole& role, const Params&) {
  role_ = &role;
  buffs_.clear();
  closed_ = false;
}

void SkillBuffCtrl::OnRecycle() {
  // Closed first, so that impacts which are taken back can't add new buffs.
  closed_ = true;
  RemoveAllBuff();
}

void SkillBuffCtrl::AddBuff(int buffId, SkillSheet sheet, BattleSceneObject* attacker) {
  const auto* cfg = SkillSystem::Current().GetBuffCfg(buffId);
  if (!cfg || closed_ || Resists(cfg->Category)) return;
  ++number_;
  if (auto held = GetBuff(buffId)) return held->Overlap();
  if (!sheet) sheet = SkillAttrData::Default();
  auto buff = std::make_shared<SkillBuff>(*cfg, std::move(sheet), attacker, *role_, number_);
  // Stored before Start, whose impacts may already look for this buff or remove it. The local
  // pointer keeps it alive meanwhile.
  buffs_.push_back(buff);
  Wake();
  buff->Start();
}

void SkillBuffCtrl::OnUpdate(float seconds) {
  if (buffs_.empty()) return Sleep();
  // In most frames nothing is due, and no copy is made. The buffs before `due` have already
  // advanced, so the loop below must not start at the beginning.
  auto due = buffs_.begin();
  while (due != buffs_.end() && (*due)->Passes(seconds)) ++due;
  if (due == buffs_.end()) return;
  for (auto& buff : std::vector(due, buffs_.end())) {  // a copy, as ticks may add and remove buffs
    // An earlier tick in this loop may have removed this one.
    if (buff->IsRemoved() || buff->Update(seconds)) continue;
    buff->Remove();
  }
  std::erase_if(buffs_, [](const auto& buff) { return buff->IsRemoved(); });
}

template <class Test>
void SkillBuffCtrl::RemoveThose(Test test, bool onlyFirst) {
  auto present = buffs_;
  for (auto& buff : present) {
    if (buff->IsRemoved() || !test(buff->Cfg())) continue;
    // Taken off the list first, so impacts that run in Remove no longer find it and can add the
    // same id anew.
    std::erase(buffs_, buff);
    buff->Remove();
    if (onlyFirst) return;
  }
}

void SkillBuffCtrl::RemoveBuffById(int buffId) {
  RemoveThose([=](const auto& cfg) { return cfg.ID == buffId; }, true);
}
// Takes the one that was added first, as new buffs go to the end of the list.
void SkillBuffCtrl::RemoveBuffByCategory(int category) {
  RemoveThose([=](const auto& cfg) { return cfg.Category == category; }, true);
}
void SkillBuffCtrl::RemoveAllBuffByType(int type) {
  RemoveThose([=](const auto& cfg) { return cfg.Type == type; }, false);
}
void SkillBuffCtrl::RemoveAllBuff() {
  RemoveThose([](const auto&) { return true; }, false);
}

std::shared_ptr<SkillBuff> SkillBuffCtrl::GetBuff(int buffId) const {
  for (const auto& buff : buffs_)
    if (buff->Cfg().ID == buffId && !buff->IsRemoved()) return buff;
  return nullptr;
}

int SkillBuffCtrl::Count(int32_t Cfg::SkillBuffCfg::* grouping, int value) const {
  return static_cast<int>(std::ranges::count_if(
      buffs_, [=](const auto& buff) { return !buff->IsRemoved() && buff->Cfg().*grouping == value; }));
}
int SkillBuffCtrl::GetBuffCount(int type) const { return Count(&Cfg::SkillBuffCfg::Type, type); }
int SkillBuffCtrl::GetBuffCategoryCount(int category) const { return Count(&Cfg::SkillBuffCfg::Category, category); }

int SkillBuffCtrl::TotalBuffCount() const { return static_cast<int>(buffs_.size()); }

bool SkillBuffCtrl::Resists(int category) const {
  return Engine::Contains(Battle::Current().HeroResistBuffCategoryList, category);
}
bool SkillBOSSBuffCtrl::Resists(int category) const {
  const auto* enemy = role_->GetEnemyCfg();
  // A role without an enemy row resists nothing.
  return enemy && Engine::Contains(enemy->ResistBuffCategoryList, category);
}

}  // namespace Game::Runtime::System::Battle
