/*
 * Fills the two screens that explain a skin, both built on the widgets of SkinTipsViewController.
 * Each OnShow looks up table rows by the ids in its parameters and hands the results to the shared
 * setters for the item, figure, attribute and skill rows. SkinTipsView shows the stars, attribute
 * value and skill levels it is given, while CommanderSkinTipsView takes a skin's starting values
 * from the tables. If the item or skin is not found, the screen closes before any widget is
 * changed.
 */
#include "ui/main/tips/SkinTipsView.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/battle/Skills.h"
#include "config/units/Commanders.h"
#include "config/units/Defenses.h"
#include "engine/base/Format.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {
namespace {

std::string_view SkillDesc(int32_t skillId) {
  // An unknown id gives an empty text instead of an error; ShowWall relies on that to choose its
  // fallback.
  const auto* skill = Rows().BattleSkill.GetOrDefault(skillId);
  return skill ? skill->Desc : std::string_view();
}

}  // namespace

void SkinTipsSkillItem::Set(std::string_view title, const Cfg::SpriteAtlasData& icon, int32_t level,
                            std::string_view desc) {
  txtTitle->text = Text(title);
  ShowSprite(*imgIcon, FindSprite(icon));
  txtSkillLvl->text = std::to_string(level);
  txtSkillDesc->text = Text(desc);
}

void SkinTipsViewController::SetItem(const Cfg::Items::ItemCfg& item, std::string_view name) {
  const auto& qualities = *GameArchitecture::Interface().GetModel<Modules::IQualityModel>();
  ShowSprite(*imgBg, FindSprite(qualities.GetHeroTipsHeader(item.Quality)));
  ShowSprite(*imgQuality, FindSprite(qualities.GetFlag(item.Quality)));
  txtName->text = Text(name);
  txtName->color = qualities.GetColor(item.Quality);
  goSourceRoot->Set(item);
}

void SkinTipsViewController::SetAttribute(std::string_view title, std::string_view name, std::string_view value) {
  txtAttrTitle->text = Text(title);
  txtAttrName->text = Text(name);
  txtValue->text = value;
}

void SkinTipsViewController::SetFigure(const std::string& skeletonRes,
                                       const std::optional<Cfg::SpriteAtlasData>& wall) {
  ShowSprite(*imgWall, FindSprite(wall));
  // Set both ways, so that a skeleton hidden for one skin comes back for the next.
  skeleton->Object().SetActive(!skeletonRes.empty());
  if (skeletonRes.empty()) return;
  skeleton->SetData(Engine::SkeletonSource()(skeletonRes));
  // Not every skeleton needs an animation called "idle": if Play refuses, the one at index 0 is
  // used.
  if (!skeleton->Play("idle", true)) skeleton->PlayAt(0, true);
}

void SkinTipsView::OnShow() {
  const SkinTipsViewParam& param = Params();
  const auto* item = Rows().Item.GetOrDefault(param.ItemId);
  // Quality and sources come from the item's row, so without it there is nothing to show, whatever
  // the other parameters hold.
  if (!item) return Close();
  Ui().SetItem(*item, param.Name);
  Ui().SetFigure(param.SkeletonRes);
  Ui().SetAttribute("皮肤属性", "Tessel主属性", std::to_string(param.AttrValue));
  Ui().generalStarBar->Set(param.Star, param.MaxStar);
  const auto &normal = param.normalSkillData, &ultimate = param.ultimateSkillData;
  Ui().normalSkill->Set("普通技能", normal.Icon, normal.SkillLevel, SkillDesc(normal.SkillId));
  Ui().ultimateSkill->Set("大招技能", ultimate.Icon, ultimate.SkillLevel, SkillDesc(ultimate.SkillId));
}

void CommanderSkinTipsView::OnShow() {
  // The commander's id decides alone: from 1 up only the commander's skin is tried, and if that
  // fails the wall's id is not used instead.
  if (Params().CommanderSkinId >= 1 ? ShowCommander() : ShowWall()) return;
  Engine::Log::Warning("There is no skin {} or {} to tell about.", Params().CommanderSkinId, Params().WallSkinId);
  Close();
}

bool CommanderSkinTipsView::ShowCommander() {
  const auto* skin = Rows().TbCommanderSkin.GetOrDefault(Params().CommanderSkinId);
  if (!skin || !skin->ItemId_Ref) return false;
  Ui().SetItem(*skin->ItemId_Ref, skin->Name);
  Ui().SetFigure(skin->SpineRes);
  // The addition is in hundredths of a percent: 1250 becomes 12.5. The cast keeps the fraction,
  // which an integer division would cut to 12.
  Ui().SetAttribute("皮肤属性", "Tessel主属性",
                    Engine::Format("+{0}%", static_cast<float>(skin->AttackAddition) / 100));
  Ui().generalStarBar->Set(1, 0);

  // Only the first skill group counts. Without one, the search below runs over an empty span and
  // both rows are hidden.
  const Cfg::CommanderSkillCfg* group = skin->SkillIds_Ref.empty() ? nullptr : skin->SkillIds_Ref.front();
  auto show = [&](SkinTipsSkillItem& row, Cfg::CommanderSkillType type, std::string_view title) {
    const auto skills = group ? std::span(group->Skills) : std::span<const Cfg::CommanderSkillData>();
    auto skill = std::ranges::find(skills, type, &Cfg::CommanderSkillData::Type);
    // The order matters: the iterator must be valid before Items is read, and Items must not be
    // empty before front() is called below.
    bool known = skill != skills.end() && !skill->Items.empty();
    row.Object().SetActive(known);
    if (known) row.Set(title, skill->Icon, 1, SkillDesc(skill->Items.front().SkillId));
  };
  show(*Ui().normalSkill, Cfg::CommanderSkillType::Normal, "普通技能");
  show(*Ui().ultimateSkill, Cfg::CommanderSkillType::Ultimate, "大招技能");
  return true;
}

bool CommanderSkinTipsView::ShowWall() {
  const auto* skin = Rows().TbDefensiveWallSkin.GetOrDefault(Params().WallSkinId);
  if (!skin || !skin->ItemId_Ref) return false;
  // A wall's attribute and skill belong to a star level, and a skin before any upgrade has star 1.
  // This is checked before the first setter, so a failure leaves the widgets untouched.
  auto star = std::ranges::find(skin->Stars, 1, &Cfg::DefensiveWallStarData::Star);
  if (star == skin->Stars.end()) return false;
  Ui().SetItem(*skin->ItemId_Ref, skin->Name);
  Ui().SetFigure(skin->SpineRes, skin->BigIcon);
  Ui().SetAttribute("基础属性", "城墙耐久", Engine::Format("+{0}", star->HPAddition));
  Ui().generalStarBar->Set(1, 0);
  Ui().normalSkill->Object().SetActive(true);
  std::string_view desc = SkillDesc(star->SkillId);
  // The star's own description stands in when its skill has no row or no text.
  Ui().normalSkill->Set("技能效果", skin->SkillIcon, 1, desc.empty() ? star->Desc : desc);
  Ui().ultimateSkill->Object().SetActive(false);
  return true;
}

}  // namespace App::Runtime::View
