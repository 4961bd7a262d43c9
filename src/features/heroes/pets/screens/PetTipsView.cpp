/*
 * Shows one pet in detail from the copy in its parameters, together with its config row. The free
 * functions that build the bonus texts are also used by the main pet screen and, for the label, by
 * the upgrade screen, so a change to them shows in several places.
 */
#include "features/heroes/pets/screens/PetTipsView.h"

#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/heroes/pets/IPetSystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

std::string PetBonus(const Cfg::PetAttr& attr, int32_t star) {
  // The bonus grows evenly: with a Value of 8, star 3 gives "+24%", while stars 0 and 1 both give
  // "+8%".
  return fmt::format("+{}%", attr.Value * std::max(star, 1));
}

std::string RecruitChanceText(const Cfg::PetAttr& attr) {
  auto suit = GameArchitecture::Interface().GetSystem<IPetSystem>()->GetPetAttrTypeName(attr.Type);
  // The suit's name goes through Text by itself before it is put into the label.
  return Text("{0}刷新概率", Text(suit));
}

std::string CompanionName(const Cfg::PetAttr& attr) {
  return NameOf(GameArchitecture::Interface().GetModel<ICommanderModel>()->GetCfg(attr.AccompanyCommanderID));
}

void PetTipsView::OnShow() {
  const IPetModel& model = *GetModel<IPetModel>();
  const auto& pet = Params().Pet;
  const auto* row = model.GetPetCfg(pet.cfg_id());
  // Everything below reads the row, so the screen closes if the pet has none.
  if (!row) return Close();
  const IQualityModel& qualities = *GetModel<IQualityModel>();
  ShowSprite(*Ui().imgTop, FindSprite(qualities.GetHeroTipsHeader(row->Quality)));
  ShowSprite(*Ui().imgQualityFlag, FindSprite(qualities.GetFlag(row->Quality)));
  PlayFigure(*Ui().sgIcon, row->SpineRes);
  Ui().txtName->text = Text(row->Name);
  // A pet at star 0 is shown with one star, to agree with the bonus that PetBonus gives for it.
  Ui().starBar->Set(std::max(pet.star(), 1), model.GetMaxStar(pet));
  Ui().txtAttrTitle->text = Text("与{0}一同上阵概率翻倍", CompanionName(row->Attr));
  Ui().txtAttrType->text = RecruitChanceText(row->Attr);
  Ui().txtAttrValue->text = PetBonus(row->Attr, pet.star());

  auto skills = model.GetSkillDataList(pet);
  for (auto [child, skill] : ShowEach(*Ui().skillItemRoot, skills)) {
    auto& item = *child.Get<PetTipsSkillItem>();
    // The name is hidden because this entry has its own text for it; a tap still opens the skill's
    // tips.
    item.petSkillItem->Set(skill, {.HideName = true});
    item.txtSkillName->text = Text(skill.Name);
    item.txtSkillDesc->text = Text(skill.DescText);
  }
  // A pet whose row refers to no item has no sources to list, so the whole block is hidden.
  Ui().obtainWayRoot->Object().SetActive(row->ItemId_Ref != nullptr);
  if (row->ItemId_Ref) Ui().obtainWayRoot->Set(*row->ItemId_Ref);
}

}  // namespace App::Runtime::View
