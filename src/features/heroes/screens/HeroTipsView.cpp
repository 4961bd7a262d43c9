/*
 * Shows the card of a hero, with pages for his levels, stars and skin. `OnShow` checks that the
 * hero exists, calls `ShowHero` to fill everything and then selects a tab; `ShowPages` only
 * switches what is visible. While the card is open, events redraw just the parts they concern: an
 * upgrade the whole hero, an item change the fragments and skin, a skin change the skin. With
 * `OnlyShowStar` the card is reduced to the star page and hides the level, wardrobe and tabs. The
 * row classes and `ShowSkinStars` at the top fill single lines, and the latter also serves the
 * skin tips.
 */
#include "features/heroes/screens/HeroTipsView.h"

#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Skills.h"
#include "config/units/Decorations.h"
#include "config/units/Heroes.h"
#include "engine/base/Format.h"
#include "features/heroes/HeroCommands.h"
#include "framework/base/extensions/NumberExtension.h"
#include "game/core/StaticHelper.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/NumberExtension.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "game/interfaces/looks/decorations/DecorationViewParams.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Figures.h"
#include "ui/kit/HeroItem.h"
#include "ui/kit/Labels.h"
#include "ui/kit/SkillText.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::HeroCfg;
using Helper::StaticHelper;

namespace {

Engine::Color ColorOf(bool isUnlocked) {
  const IColorModel& colors = *GameArchitecture::Interface().GetModel<IColorModel>();
  return isUnlocked ? colors.GetBlackColor() : colors.GetTipsTextDefaultColor();
}

/// What a hero who reaches `level` adds to the attack of all heroes or of his suit, and so to his own.
AllAttrsCtrl SharedGain(const HeroCfg& row, int32_t level) {
  const IHeroModel& model = *GameArchitecture::Interface().GetModel<IHeroModel>();
  AllAttrsCtrl gain = AllAttrsCtrl::WithAllAttrs();
  // The value is in ten-thousandths: a factor of 0.5 is added as 5000. The cast drops any
  // remainder.
  gain.AddValue(AllAttrsCtrl::AttrType::FinalAttackP, static_cast<int64_t>(model.FinalDamagePercentFactor() * 10000));
  const std::vector<int32_t>& levels = model.UnlockPassiveSkillLevels();
  // Levels and skills are paired by position, so the surplus of the longer list is ignored.
  for (size_t i = 0; i < std::min(levels.size(), row.PassiveSkills.size()); ++i) {
    // Only a skill unlocked at exactly this level counts. With unlock levels 5 and 10, level 10
    // takes the second skill alone, and level 7 takes none.
    const Cfg::HeroSkillCfg* skill = levels[i] == level ? model.GetSkillCfg(row.PassiveSkills[i]) : nullptr;
    // Skills that affect only the hero himself are left out, as the caller gets them by raising
    // his level.
    if (!skill || skill->Target == Cfg::HeroSkillTarget::Self) continue;
    for (const Cfg::ImpactCfg* impact : skill->Impacts_Ref)
      if (impact && impact->AddAttr.Type != AllAttrsCtrl::AttrType::None)
        gain.AddValue(impact->AddAttr.Type, impact->AddAttr.Value);
  }
  return gain;
}

}  // namespace

// --- Rows

void HeroTipsViewLevelItem::Set(const Cfg::SpriteAtlasData& bg, int32_t level, std::string_view desc, bool isUnlocked) {
  goUnlocked->SetActive(isUnlocked);
  goLocked->SetActive(!isUnlocked);
  // Rows can be filled again, so the mark is reset here. `ShowLevels` turns it on after this call
  // where it is needed.
  imgAwakened->Object().SetActive(false);
  // A locked row keeps the sprite it has, and is greyed instead.
  if (isUnlocked) ShowSprite(*_imgBg, FindSprite(bg));
  _imgBg->grey = !isUnlocked;
  _txtLevel->text = Text("Lv.{0}", level);
  _txtDesc->text = Text(desc);
  _txtDesc->color = ColorOf(isUnlocked);
}

void HeroTipsViewStarItem::Set(const Cfg::SpriteAtlasData& icon, int32_t stars, bool isUnlocked, std::string_view desc,
                               int32_t unlockLevel, bool onlyShowStar) {
  goUnlocked->SetActive(isUnlocked);
  goLocked->SetActive(!isUnlocked);
  _starBar->Set(icon, stars, stars);
  _txtDesc->text = Text(desc);
  _txtDesc->color = ColorOf(isUnlocked);
  // An `unlockLevel` of 0 means that no level unlocks the star, so no line is shown.
  // `ShowSkinStars` relies on this.
  lockLine->SetActive(!isUnlocked && !onlyShowStar && unlockLevel > 0);
  _txtLock->text = Text("等级{0}解锁", unlockLevel);
}

// Fills one row for each attribute of the hero's skin; row `i` belongs to star `i` + 1. With 3
// attributes and a skin at star 2, the first two rows are unlocked and the third has the lock
// icon.
void ShowSkinStars(Engine::SceneObject& root, int32_t heroId) {
  const IHeroModel& model = *GameArchitecture::Interface().GetModel<IHeroModel>();
  std::vector<int32_t> attrs = model.GetHeroSkinAttrIds(heroId);
  auto rows = ShowChildren(root, static_cast<int>(attrs.size()));
  for (size_t i = 0; i < rows.size(); ++i) {
    auto star = static_cast<int32_t>(i) + 1;
    bool isUnlocked = model.GetHeroSkinData(heroId).Star >= star;
    const auto* look = model.GetStarCfg(star);
    // An unlocked star without a configuration also falls back to the lock icon.
    rows[i]->Get<HeroTipsViewStarItem>()->Set(isUnlocked && look ? look->Icon : model.GetHeroSkinLockStarIcon(), star,
                                              isUnlocked, model.GetHeroSkinAttrDescAndValue(attrs[i]), 0, false);
  }
}

// --- The card

void HeroTipsView::OnCreate() {
  Ui().btnBack->SetClick([this] { Close(); });
  Ui().btnWardrobe->SetClick(
      [this] { ViewUtility::OpenView("DecorationView", DecorationViewParam{.HeroId = Params().HeroId}).Forget(); });
  for (auto& tab : {Ui().togLevel, Ui().togStar, Ui().toSkin})
    tab->onChanged.Add([this](bool isOn) {
      // The tab that is switched off reports a change too. Only the one switched on is handled.
      if (!isOn) return;
      // `ShowPages` has not run yet for this change, so the page objects still tell which tab was
      // open before.
      if (Ui().toSkin->IsOn() && !GetSystem<IHeroSystem>()->UnLockHeroSkin()) {
        StaticHelper::ShowToast("皮肤功能未解锁");
        return (Ui().goStar->IsActiveSelf() ? Ui().togStar : Ui().togLevel)->SetOn(true);  // back to the previous page
      }
      ShowPages();
    });
  Ui().skinInfo->Set(
      [this] { UIManagerExtension::OpenInfoPopup({.Title = "规则", .Content = Model().GetHeroSkinDesc()}).Forget(); });

  WhileOpen<HeroSystemTipsEvent>(*this,
                                 [](const HeroSystemTipsEvent& event) { StaticHelper::ShowToast(event.Message); });
  WhileOpen<HeroUpgradeLevelEvent>(*this, [this](const HeroUpgradeLevelEvent& event) {
    // The event is raised for any hero, and this card shows just one.
    if (event.Hero.CfgId != Params().HeroId) return;
    for (auto& effect : {Ui().sgUpgrade, Ui().sgUpgradeHero}) {
      effect->Object().SetActive(true);
      effect->PlayAt(0, false);
    }
    ShowHero();
  });
  // Both the fragment bar and the cost of the skin's next star show item counts.
  WhileOpen<UpdateItemDataEvent>(*this, [this] {
    ShowFragments();
    ShowSkin();
  });
  WhileOpen<HeroSkinEvent>(*this, [this] { ShowSkin(); });
}

void HeroTipsView::OnShow() {
  const HeroTipsViewParam& param = Params();
  // The drawing methods dereference this row without a check, so an unknown hero must be turned
  // away first.
  if (!Model().GetHeroCfg(param.HeroId)) {
    Engine::Log::Error("There is no hero {} to show.", param.HeroId);
    return Close();
  }
  // An upgrade turns these effects on, and they are put away here before the card is shown again.
  for (auto& effect : {Ui().sgUpgrade, Ui().sgUpgradeHero}) effect->Object().SetActive(false);
  ShowHero();
  auto path = [&](std::string_view end) { return fmt::format("{}/{}/{}", RedDotPaths::HERO, param.HeroId, end); };
  Ui().levelUpRedDot->UpdateListener(path(RedDotPaths::HERO_UPGRADE));
  Ui().skinUpStarRedDot->UpdateListener(path(RedDotPaths::HERO_UPGRADE_SKIN));
  Ui().toggleGroup->SetActive(true);  // while it is inactive, its tabs would not switch each other off
  Ui().toSkin->interactable = GetSystem<IHeroSystem>()->UnLockHeroSkin();
  Ui().skinToggleLock->SetActive(!Ui().toSkin->interactable);
  (param.OnlyShowStar ? Ui().togStar : Ui().togLevel)->SetOn(true);
  // Hidden only after the tab has been set, since the group has to be active for that.
  Ui().toggleGroup->SetActive(!param.OnlyShowStar);
  // Called directly as well, so that the pages do not depend on the tab having reported a change.
  ShowPages();
}

void HeroTipsView::OnClose() {
  RecordScreen::OnClose();
  if (auto onClose = Params().OnClose) onClose();
}

// Returns a copy, which callers may change without touching the model. A hero without a record
// gets a default one with only his id, so callers need no null check.
HeroDbModel HeroTipsView::Hero() const {
  const HeroDbModel* hero = Model().GetHero(Params().HeroId);
  return hero ? *hero : HeroDbModel{.CfgId = Params().HeroId};
}

// Redraws the whole card except for the choice of page. It needs a hero with a configuration,
// which `OnShow` ensures.
void HeroTipsView::ShowHero() {
  const HeroTipsViewParam& param = Params();
  const HeroCfg& row = *Model().GetHeroCfg(param.HeroId);
  HeroDbModel hero = Hero();
  const IQualityModel& qualities = *GetModel<IQualityModel>();
  ShowSprite(*Ui().desk, FindSprite(DeskOf(row.Attr)));
  ShowSprite(*Ui().imgTop, FindSprite(qualities.GetHeroTipsHeader(row.Quality)));
  ShowSprite(*Ui().imgQualityFlag, FindSprite(qualities.GetFlag(row.Quality)));
  ShowSprite(*Ui().imgHeroFlag, FindSprite(row.CornerFlag));
  Ui().txtRank->text = RankText(row.Job);
  Ui().txtName->text = Text(row.Name);
  ShowFigure();

  const auto& suit = qualities.GetCfg(row.Attr);
  // The second awakening is asked for first, so it wins when both hold.
  int awakened = Model().IsAwakenTwo(row.Id) ? 2 : Model().IsAwaken(row.Id) ? 1 : 0;
  Ui().imgAwakenFlag->Object().SetActive(awakened > 0);
  if (awakened > 0)
    ShowSprite(*Ui().imgAwakenFlag, FindSprite(awakened > 1 ? suit.HeroAwkenTwoKuangBg : suit.HeroAwkenOneKuangBg));

  Ui().levelGroup->SetActive(!param.OnlyShowStar);
  // The wardrobe is offered only if at least one outfit belongs to this hero.
  bool hasOutfits = std::ranges::any_of(Rows().SkinBase.DataList(),
                                        [&](const Cfg::SkinBaseCfg& outfit) { return outfit.HeroId == param.HeroId; });
  Ui().btnWardrobe->Object().SetActive(hasOutfits && !param.OnlyShowStar);
  Ui().txtLevel->text = std::to_string(hero.Level);
  ShowAttack();
  Ui().txtSpeed->text = Engine::Format("{0}", Brook::Round(row.AttackSpeed, 2));
  Ui().txtRange->text = Engine::Format("{0}", row.AttackDistance);

  Ui().starBar->Object().SetActive(param.OnlyShowStar);
  // A star level without a configuration shows an empty bar of 5.
  if (const auto* star = Model().GetStarCfg(param.StarLevel))
    Ui().starBar->Set(star->Icon, param.StarLevel, 5);
  else
    Ui().starBar->Set(0, 5);
  Ui().goLock->SetActive(!param.OnlyShowStar && !hero.IsOwned);
  Ui().btnCustom->Object().SetActive(param.OnClickCustomButton != nullptr);
  Ui().btnCustom->Init(param.CustomButtonText, param.OnClickCustomButton);
  ShowFragments();
  ShowLevels();
  ShowStars();
  ShowSkin();
}

void HeroTipsView::ShowFigure() {
  const HeroCfg& row = *Model().GetHeroCfg(Params().HeroId);
  // Stores the hero and compares him with the last one in a single step. A redraw of the same
  // hero, as after an upgrade, returns here and does not start his figure anew.
  if (std::exchange(drawnHero_, row.Id) == row.Id) return;
  PlayFigure(*Ui().sgIcon, row.SpineRes, "idle", row.Skin);
}

void HeroTipsView::ShowAttack() {
  HeroDbModel hero = Hero();
  IAttrSystem& attrs = *GetSystem<IAttrSystem>();
  int64_t now = attrs.GetHeroAttack(hero, hero.Level);
  std::string text = std::to_string(now);
  // At the highest level there is nothing to gain, and the star-only card shows the plain number.
  if (hero.Level < Model().MaxLevel() && !Params().OnlyShowStar) {
    ++hero.Level;  // with the passive skills that this level unlocks
    // Raising the level of the copy covers what is the hero's own. What that level gives to all
    // heroes or to his suit is passed separately.
    AllAttrsCtrl shared = SharedGain(*Model().GetHeroCfg(hero.CfgId), hero.Level);
    // An attack of 100 that would become 112 reads "100  +12", with the gain in green. A gain of 0
    // or less is not shown.
    if (int64_t more = attrs.GetHeroAttack(hero, hero.Level, &shared) - now; more > 0)
      text += InGreen(fmt::format("  +{}", more));
  }
  Ui().txtAttack->text = text;
}

// Reads the hero and the item count afresh, as it also runs on its own when items change.
void HeroTipsView::ShowFragments() {
  const HeroCfg& row = *Model().GetHeroCfg(Params().HeroId);
  Ui().fragmentProgressBar->Object().SetActive(!Params().OnlyShowStar);
  if (const auto* next = GetSystem<IHeroSystem>()->GetNextLevelCfg(Hero()))
    Ui().fragmentProgressBar->Set(GetSystem<IItemSystem>()->GetItemCount(row.FragmentItemId), next->Fragment);
}

void HeroTipsView::ShowLevels() {
  if (Params().OnlyShowStar) return;
  const HeroCfg& row = *Model().GetHeroCfg(Params().HeroId);
  HeroDbModel hero = Hero();
  const std::vector<int32_t>& levels = Model().UnlockPassiveSkillLevels();
  // Only as many rows as have both an unlock level and a skill, so `i` is valid in both lists
  // below.
  auto rows = ShowChildren(*Ui().levelItemRoot, static_cast<int>(std::min(levels.size(), row.PassiveSkills.size())));
  for (size_t i = 0; i < rows.size(); ++i) {
    HeroTipsViewLevelItem& item = *rows[i]->Get<HeroTipsViewLevelItem>();
    const Cfg::HeroSkillCfg* skill = Model().GetSkillCfg(row.PassiveSkills[i]);
    bool isKnown = skill && !skill->Desc.empty();
    item.Set(GetModel<IQualityModel>()->GetCfg(row.Quality).HeroLevelBg, levels[i],
             isKnown ? skill->Desc : Engine::Format("找不到技能配置：{0}", row.PassiveSkills[i]),
             hero.Level >= levels[i]);
    // A skill without a row or description shows its id in red. This has to follow `Set`, which
    // colours the text itself.
    if (!isKnown) item._txtDesc->color = Engine::Color::Red;
    const Cfg::HeroConstantCfg& looks = Model().GetConstantCfg();
    // Also after `Set`, which hides the mark. If a skill has both flags, the second awakening
    // decides the picture.
    if (isKnown && (skill->Awaken || skill->AwakenTwo)) {
      ShowSprite(*item.imgAwakened, FindSprite(skill->AwakenTwo ? looks.AwakenLevelTwoBg : looks.AwakenLevelBg));
      item.imgAwakened->Object().SetActive(true);
    }
  }
  Ui().txtUpgradeRewards->text =
      Labelled("升级奖励", Raised("所有英雄最终攻击力", ToPercentString(Model().FinalDamagePercentFactor())));
  Ui().btnUpgrade->Set(
      {}, "升级", GetSystem<IHeroSystem>()->GetUpgradeLevelGoldCost(hero), [this] { Upgrade(); }, {}, true);
}

// Stops only when fragments are short: 7 of 10 gives a message, 10 of 10 sends the command.
// Without a next level, or at the highest one, the command is still sent, and the gold is not
// compared here either.
void HeroTipsView::Upgrade() {
  HeroDbModel hero = Hero();
  const HeroCfg& row = *Model().GetHeroCfg(hero.CfgId);
  const auto* next = GetSystem<IHeroSystem>()->GetNextLevelCfg(hero);
  if (next && hero.Level < Model().MaxLevel() &&
      GetSystem<IItemSystem>()->GetItemCount(row.FragmentItemId) < next->Fragment)
    return StaticHelper::ShowToast("碎片不足");
  SendCommand(GameLogic::HeroUpgradeLevelCommand(hero));
}

void HeroTipsView::ShowStars() {
  const HeroTipsViewParam& param = Params();
  const HeroCfg& row = *Model().GetHeroCfg(param.HeroId);
  int32_t star = Model().GetStar(Hero());
  // The star-only card lists just the stars the hero has reached, the full card one row for each
  // skill.
  size_t count = param.OnlyShowStar ? std::min(row.Skills.size(), static_cast<size_t>(star)) : row.Skills.size();
  auto rows = ShowChildren(*Ui().starItemRoot, static_cast<int>(count));
  const auto& tables = Rows();
  for (size_t i = 0; i < rows.size(); ++i) {
    const Cfg::HeroStarCfg* look = Model().GetStarCfg(static_cast<int32_t>(i) + 1);
    const Cfg::BattleSkillCfg* skill = tables.BattleSkill.GetOrDefault(row.Skills[i]);
    // The skill of the star before goes along for the text; the first star has none.
    const Cfg::BattleSkillCfg* before = i > 0 ? tables.BattleSkill.GetOrDefault(row.Skills[i - 1]) : nullptr;
    // The star-only card measures against the star level it was opened with, not the hero's own.
    // For a hero at star 3 opened with `StarLevel` 2, it lists three rows and unlocks the first
    // two.
    bool isUnlocked = static_cast<int32_t>(i) < (param.OnlyShowStar ? param.StarLevel : star);
    // A star without a configuration gets 0 stars and unlock level 0, and so no lock line.
    rows[i]->Get<HeroTipsViewStarItem>()->Set(look ? look->Icon : Cfg::SpriteAtlasData(), look ? look->UIStarNum : 0,
                                              isUnlocked, skill ? SkillGainText(*skill, before) : "",
                                              look ? look->UnlockLevel : 0, param.OnlyShowStar);
  }
}

void HeroTipsView::ShowSkin() {
  const HeroCfg& row = *Model().GetHeroCfg(Params().HeroId);
  const Cfg::HeroSkinCfg* skin = Model().GetHeroSkinCfg(row.Id);
  bool hasSkin = skin && Model().GetHeroSkinUnlock(row.Id);
  Ui().skinLock->SetActive(!hasSkin);
  Ui().SkinStarGroup->SetActive(hasSkin);
  // While the skin is missing or locked, the lock takes the place of the star group and nothing
  // below is updated.
  if (!hasSkin) return;

  HeroSkinDbModel state = Model().GetHeroSkinData(row.Id);
  // The hero's suit is the index into the skin's names. An index past the end plays the figure
  // with an empty name.
  auto suit = static_cast<size_t>(row.Attr);
  PlayFigure(*Ui()._SkinSg, skin->SpineRes, Model().HeroSkinAniName(state.Star),
             suit < skin->HeroSkinName.size() ? skin->HeroSkinName[suit] : "");
  ShowSkinStars(*Ui().skinItemRoot, row.Id);

  // The price of the next star: a skin at star 2 asks for star 3. No value means that there is no
  // further star, which hides the cost and changes the button.
  std::optional<int32_t> cost = Model().SkinUpStarCost(state.Star + 1);
  Ui().skinUpStarItem->Object().SetActive(cost.has_value());
  if (cost) {
    Ui().skinUpStarItem->SetNotSimple(skin->FragmentItemId,
                                      GetSystem<IItemSystem>()->GetItemCount(skin->FragmentItemId), *cost);
    // The click holds a copy of `state`, and the card closes itself once it has asked for the
    // skin's tips to open.
    Ui().skinUpStarItem->generalItem->SetButtonListener([this, state] {  // shows the skin on this hero
      ViewUtility::OpenView("HeroSkinTipsView", HeroSkinViewParam{state.HeroId, state.SkinId}).Forget();
      Close();
    });
  }
  // The missing cost is tested first, so a full skin never reads as one to unlock. Unlocking and
  // raising a star use the same call, and only the label differs.
  Ui().btn_skinUpStar->Update(!cost            ? "已满星"
                              : state.Star < 1 ? "解锁"
                                               : "升星",
                              [this, id = skin->Id, cost] {
                                if (!cost) return StaticHelper::ShowToast("皮肤已满星");
                                GetSystem<IHeroSystem>()->UpgradeHeroSkinStar(id, {});
                              });
  // At most one of the two buttons is visible, and neither before the first star.
  Ui().skinUse->Object().SetActive(state.Star > 0 && !state.IsWear);
  Ui().skinUnUse->Object().SetActive(state.Star > 0 && state.IsWear);
  // Nothing is redrawn here; the page follows when a `HeroSkinEvent` arrives.
  Ui().skinUse->Init("穿戴", [this, id = skin->Id] { GetSystem<IHeroSystem>()->HeroSkinWear(id, {}); });
  Ui().skinUnUse->Init("卸下", [this, id = skin->Id] { GetSystem<IHeroSystem>()->HeroSkinUnWear(id, {}); });
}

// Derives what is visible from the tabs alone, so it can be called at any time after they are set.
// The upgrade button and the star hint also need an owned hero.
void HeroTipsView::ShowPages() {
  bool isOwned = Hero().IsOwned;
  Ui().goLevel->SetActive(Ui().togLevel->IsOn());
  Ui().goStar->SetActive(Ui().togStar->IsOn());
  Ui().goSkin->SetActive(Ui().toSkin->IsOn());
  Ui().btnUpgrade->Object().SetActive(Ui().togLevel->IsOn() && isOwned && !Params().HideUpgradeButton);
  Ui().txtStarTips->Object().SetActive(Ui().togStar->IsOn() && isOwned && !Params().OnlyShowStar);
}

}  // namespace App::Runtime::View
