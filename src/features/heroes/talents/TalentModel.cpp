/*
 * Answers which talents are learnt and which may be learnt next, by comparing the ids in the
 * server's last response with the talent table. Nothing is derived in advance, so a new SetData
 * takes effect at once.
 */
#include "features/heroes/talents/TalentModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Talents.h"
#include "engine/base/Lists.h"

namespace App::Runtime::Modules {

std::span<const Cfg::TalentCfg> AllTalents() { return RowsOf(&Cfg::Tables::Talent); }

const Cfg::TalentCfg* GetTalentCfg(int32_t id) { return FindRow(&Cfg::Tables::Talent, id); }

bool TalentModel::IsTalentActive(int32_t id) const { return data_ && Engine::Contains(data_->talent_level_list(), id); }

// Talents of other levels or the other kind pass the test, so a level without matching talents
// counts as complete. That is what opens level 1: its previous level, 0, has no rows.
bool TalentModel::AllActive(int32_t level, bool isSpecial) const {
  return std::ranges::all_of(AllTalents(), [&](const Cfg::TalentCfg& talent) {
    return talent.Level != level || talent.IsSpecial != isSpecial || IsTalentActive(talent.Id);
  });
}

// Ignores the cost and whether the talent is already learnt; callers check those.
bool TalentModel::CanActive(int32_t id) const {
  const auto* talent = GetTalentCfg(id);
  if (!talent) return false;
  if (!talent->IsSpecial) return !IsLevelLock(talent->Level);
  return AllActive(talent->Level, false) && AllActive(talent->Level - 1, true);
}

std::vector<Cfg::AttrInfo> TalentModel::GetTalentAttrList() const {
  std::vector<Cfg::AttrInfo> attrs;
  if (!data_) return attrs;
  for (int32_t id : data_->talent_level_list())
    if (const auto* talent = GetTalentCfg(id)) attrs.push_back(talent->Talent.AttrInfo);
  return attrs;
}

// Relies on the server listing the latest talent last: if that one has level 3, the index is 2.
int32_t TalentModel::GetCurrentIndex() const {
  if (!data_ || data_->talent_level_list().empty()) return 0;
  const auto* last = GetTalentCfg(*data_->talent_level_list().rbegin());
  return last ? last->Level - 1 : 0;
}

}  // namespace App::Runtime::Modules
