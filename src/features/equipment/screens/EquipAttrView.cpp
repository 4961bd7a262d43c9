/*
 * Fills the screen of army-wide bonuses each time it is shown. A constant table groups the
 * attributes, OnShow turns the totals from the attribute system into finished texts, and each row
 * receives one group of them. The rows do no calculation: they place the texts and hide whatever
 * is blank, so an attribute type of None travels through as an empty string and ends as a hidden
 * line.
 */
#include "features/equipment/screens/EquipAttrView.h"

#include "config/Attributes.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/looks/IColorModel.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using Cfg::Role::AttrType;

namespace {

struct ShowAttrType {
  AttrType MainAttrType;
  std::array<AttrType, 4> SubAttrTypes;
};
using enum AttrType;
// The Attack group must stay first, since OnShow clears the "Hero" share of the types in
// groups[0]. The last group has no main attribute, so its heading is hidden and four unrelated
// attributes fill its places.
constexpr std::array groups = {
    ShowAttrType{Attack, {SpadesIncreaseAttack, HeartsIncreaseAttack, ClubsIncreaseAttack, DiamondsIncreaseAttack}},
    ShowAttrType{CritRate, {SpadesCritRate, HeartsCritRate, ClubsCritRate, DiamondsCritRate}},
    ShowAttrType{CritHurtP, {SpadesCritHurtP, HeartsCritHurtP, ClubsCritHurtP, DiamondsCritHurtP}},
    ShowAttrType{AttSpeedP, {SpadesAttSpeedP, HeartsAttSpeedP, ClubsAttSpeedP, DiamondsAttSpeedP}},
    ShowAttrType{FinalAttackP, {SpadesFinalAttackP, HeartsFinalAttackP, ClubsFinalAttackP, DiamondsFinalAttackP}},
    ShowAttrType{None, {HP, DefensiveWallDRP, GJSYP, CGSYP}}};

}  // namespace

void EquipAttrItem::SetData(const EquipAttrData& data) {
  auto show = [](Engine::Text& line, const std::string& text) {
    line.Object().SetActive(!text.empty());
    line.text = text;
  };
  const auto& subs = data.SubAttrs;
  show(*_mainAttr, data.MainAttrStr);
  show(*_attr1, subs[0]);
  show(*_attr2, subs[1]);
  show(*_attr3, subs[2]);
  show(*_attr4, subs[3]);
  // Each pair of lines has a container, which stays visible while either line has text: with only
  // subs[2] filled, the first container hides and the second shows.
  _subAttr1->SetActive(!subs[0].empty() || !subs[1].empty());
  _subAttr2->SetActive(!subs[2].empty() || !subs[3].empty());
}

void EquipAttrView::OnShow() {
  AllAttrsCtrl attrs = GetSystem<Modules::IAttrSystem>()->GetAttrs(true);
  // The heroes' own attack is part of the battle power, but not a bonus for their suit.
  for (AttrType type : groups[0].SubAttrTypes) attrs.SetValue(type, 0, "Hero");
  const auto& colors = *GetModel<Modules::IColorModel>();
  auto line = [&](AttrType type, const std::string& color) {
    return type == None ? std::string()
                        : Labelled(AttrName(type), InColor(color, AttrGain(type, attrs.GetAttrValue(type))));
  };
  for (auto [row, group] : ShowEach(*Ui().rows, groups)) {
    EquipAttrData data{.MainAttrStr = line(group.MainAttrType, colors.GetYellowColorString())};
    for (size_t k = 0; k < data.SubAttrs.size(); ++k)
      data.SubAttrs[k] = line(group.SubAttrTypes[k], colors.GetGreenColorString());
    row.Get<EquipAttrItem>()->SetData(data);
  }
}

}  // namespace App::Runtime::View
