/*
 * Turns a caster's attribute totals into shares and whole counts for casts and shots; a neutral
 * sheet answers 0 without looking at its attributes.
 */
#include "battle/core/SkillAttrData.h"

#include "battle/core/Battle.h"
#include "engine/base/Numbers.h"

namespace Game::Runtime::System::Battle {

const std::shared_ptr<SkillAttrData>& SkillAttrData::Default() {
  static const auto neutral = std::make_shared<SkillAttrData>();
  return neutral;
}

float SkillAttrData::Share(AttrType type) const {
  return kind_ == Kind::Neutral ? 0 : static_cast<float>(Attrs.GetFinalAttrValue(type)) / PUnit;
}

int SkillAttrData::Count(AttrType type) const {
  return kind_ == Kind::Neutral ? 0 : Engine::Saturate<int>(static_cast<double>(Attrs.GetFinalAttrValue(type)));
}

int SkillAttrData::UseMoreDeployOneP(int times) const {
  // Below 1 no roll is made, so a neutral sheet returns `times` unchanged.
  int chance = Count(AttrType::MoreDeployOneP);
  return chance >= 1 && Battle::Current().Chance(chance) ? times + 1 : times;
}

void SkillAttrData::Clear() {
  // The kind stays, so a cleared sheet still reads its attributes.
  Attrs.Reset();
  ExtraBuffImpact = ExtraDamageImpact = -1;
}

}  // namespace Game::Runtime::System::Battle
