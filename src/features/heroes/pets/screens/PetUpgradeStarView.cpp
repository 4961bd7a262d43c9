/*
 * Compares a pet before and after an upgrade. The parameters hold the pet with its new star, so
 * the earlier state is worked out as one star less.
 */
#include "features/heroes/pets/screens/PetUpgradeStarView.h"

#include "features/heroes/pets/screens/PetTipsView.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Moves.h"

namespace App::Runtime::View {

using namespace Modules;

void PetUpgradeStarView::OnShow() {
  const IPetModel& model = *GetModel<IPetModel>();
  const auto& pet = Params().Pet;
  const auto* row = model.GetPetCfg(pet.cfg_id());
  if (!row) return Close();
  Ui().sgTitleBg->PlayAt(0);
  PlayFigure(*Ui().sgIcon, row->SpineRes);
  Ui().starBarBefore->Set(pet.star() - 1, model.GetMaxStar(pet));
  Ui().starBarAfter->Set(pet.star(), model.GetMaxStar(pet));
  SlamStar(Ui().starBarAfter->Object(), pet.star());
  Ui().txtAttr->text = RecruitChanceText(row->Attr);
  // With a Value of 8, reaching star 3 shows "+16%" and "+24%". Unlocking shows "+0%" and "+8%";
  // PetBonus would give "+8%" for both, as it counts star 0 as 1.
  Ui().txtAttrValueBefore->text = fmt::format("+{}%", row->Attr.Value * (pet.star() - 1));
  Ui().txtAttrValueAfter->text = fmt::format("+{}%", row->Attr.Value * pet.star());
  auto skill = model.GetCurrentUnlockedSKill(pet);
  // Not every star brings a skill; without one the widget is hidden and not filled.
  Ui().unlockedSkill->Object().SetActive(skill.has_value());
  if (skill) Ui().unlockedSkill->Set(*skill, {.ForceUnlock = true});
}

}  // namespace App::Runtime::View
