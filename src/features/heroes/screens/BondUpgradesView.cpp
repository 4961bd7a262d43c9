/*
 * Shows one awakening of a bond at a time and requests the next one. Stages count from 0, so stage
 * 1 is the second awakening, and it is next exactly when Awakened() is 1. The tabs, the first
 * showing and the success event all lead to Draw, which fills the texts and conditions and leaves
 * the button to DrawButton. After Awaken, the event first hands the old texts to the result popup
 * and then chooses the stage to show.
 */
#include "features/heroes/screens/BondUpgradesView.h"

#include "config/Attributes.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"
#include "features/heroes/bonds/BondAwakenEvents.h"
#include "features/heroes/bonds/IBondAwakenModel.h"
#include "features/heroes/bonds/IBondAwakenSystem.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/NumberExtension.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Modules;

namespace {

// Uses the first text below the object and does nothing if there is none.
void SetLabel(Engine::SceneObject& button, std::string text) {
  if (auto texts = button.GetAllBelow<Engine::Text>(); !texts.empty()) texts.front()->text = std::move(text);
}

}  // namespace

void BondUpgradesView::OnCreate() {
  Ui().btnBack->SetClick([this] { Close(); });
  Ui().btnBond->Init("觉醒", [this] { Awaken(); });  // only once: a second tap would pay for the next awakening, too
  auto tabs = Tabs();
  for (int32_t stage = 0; stage < 3; ++stage)
    if (auto* tab = tabs[stage])
      tab->onChanged.Add([this, stage](bool isOn) {
        // A tab that is switched off has nothing to show; only the one switched on draws.
        if (isOn) Draw(stage);
      });
  WhileOpen<BondAwakenViewEvent>(*this, [this](const BondAwakenViewEvent& event) {
    // The popup uses the texts of the awakening that has just succeeded, which are still on this screen.
    HeroBondDbModel bond{.BondType = Params().Type, .BondLevel = Awakened()};
    // The same bond goes in twice, with its new level: the popup subtracts 1 for its left side, so
    // level 2 is shown as 1 and 2. This must precede Choose, which overwrites the texts.
    GetSystem<IBondAwakenSystem>()->SetBondAwakenUpgradeViewEvent(
        {.Items = {bond, bond},
         .Texts = {Ui().txtContent_1->text, Ui().txtContent_2->text, Ui().txtContent_3->text},
         .Config = Params().Type});
    Choose(event.CurrentIndex);
  });
}

void BondUpgradesView::OnShow() {
  // Row() dereferences this config, so nothing may be drawn without it.
  if (!GetModel<IHeroModel>()->GetBondCfg(Params().Type)) {
    Engine::Log::Error("There is no bond {} to awaken.", static_cast<int>(Params().Type));
    return Close();
  }
  // A bond awakened once opens on stage 1; after all three, Choose clamps 3 to 2.
  Choose(Awakened());
}

void BondUpgradesView::OnClose() {
  RecordScreen::OnClose();
  if (auto onClose = Params().OnClose) onClose();
}

const Cfg::HeroBondCfg& BondUpgradesView::Row() const { return *GetModel<IHeroModel>()->GetBondCfg(Params().Type); }
int32_t BondUpgradesView::Awakened() const { return GetModel<IHeroModel>()->GetHeroBondLevelByType(Params().Type); }
std::array<Engine::Toggle*, 3> BondUpgradesView::Tabs() const {
  return {Ui().Tog1.Get(), Ui().Tog2.Get(), Ui().Tog3.Get()};
}

void BondUpgradesView::Choose(int32_t stage) {
  stage = std::clamp(stage, 0, 2);
  // A tab that is already on may report no change, and a tab may be missing, so Draw is also
  // called directly.
  if (auto* tab = Tabs()[stage]) tab->SetOn(true);
  Draw(stage);
}

void BondUpgradesView::Draw(int32_t stage) {
  static constexpr std::array labels = {"1阶觉醒", "2阶觉醒", "3阶觉醒"};
  auto tabs = Tabs();
  for (size_t i = 0; i < tabs.size(); ++i)
    if (tabs[i])
      SetLabel(tabs[i]->Object(), InColor(static_cast<int32_t>(i) == stage ? "#36ff6a" : "#fff", Text(labels[i])));
  Ui().bondAwakenItemLeft->SetAwakenViewItem(Row(), Awakened());
  Ui().bondAwakenItemRight->SetAwakenViewItem(Row(), stage + 1);
  for (auto& item : {Ui().bondAwakenItemLeft, Ui().bondAwakenItemRight})
    item->_redDotListener->UpdateListener(GetSystem<IHeroSystem>()->GetBondAwakenRedDotPath(Params().Type));
  Ui().txtContent_1->text = EffectText(stage, stage, false);
  Ui().txtContent_2->text = EffectText(stage, stage + 1, true);
  Ui().txtContent_3->text = BonusText(stage);

  auto first = GetSystem<IBondAwakenSystem>()->GetUnlockDesc(Params().Type, stage + 1, 0);
  auto second = GetSystem<IBondAwakenSystem>()->GetUnlockDesc(Params().Type, stage + 1, 1);
  Ui().condition_1->text = first.Text;
  Ui().condition_2->text = second.Text;
  Ui().Icon_1->SetActive(first.IsMet);
  // An empty second condition gets no icon, but its IsMet still counts for the button.
  Ui().Icon_2->SetActive(second.IsMet && !second.Text.empty());
  DrawButton(stage, first.IsMet && second.IsMet);
}

void BondUpgradesView::DrawButton(int32_t stage, bool isMet) {
  int32_t awakened = Awakened();
  // Stages are awakened in order. With 1 awakening done, stage 0 is finished, stage 1 is next, and
  // stage 2 says that the 2nd must come before the 3rd.
  bool isNext = awakened == stage, canAwaken = isNext && isMet;
  Ui().txtCondition->text =
      awakened >= stage ? "" : InColor("#ff534c", Text("需要完成{0}阶觉醒后才可以{1}阶觉醒", stage, stage + 1));
  Ui().btnBond->Object().SetActive(canAwaken);
  Ui().btnBondDisabled->SetActive(!canAwaken);
  // Met conditions can still lead here when an earlier awakening is missing; the disabled button
  // then reads 觉醒.
  SetLabel(*Ui().btnBondDisabled, Text(awakened > stage ? "已觉醒" : isMet ? "觉醒" : "条件未达成"));
  Ui().generalReachableItem->Object().SetActive(isNext);
  if (isNext) Ui().generalReachableItem->Set(Engine::At(Row().NeedBondAwakenResource, stage));
}

std::string BondUpgradesView::EffectText(int32_t stage, int32_t level, bool next) const {
  const Cfg::HeroBondCfg& row = Row();
  auto count = static_cast<int32_t>(row.Number.size());
  auto text = [&](int32_t step, std::string_view desc, const std::string& value) {
    return Text("【{0}】{1}", Engine::At(row.Number, step), Text(desc, InColor("#17aa2d", value)));
  };
  // For a flagged bond, the third awakening swaps the description itself, not just the value, and
  // refers to the last step.
  if (stage == 2 && level >= 3 && next && row.BondChangeFlag)
    return text(count - 1, row.BondAwakenDesc, Engine::At(row.BondAwakenDescValue, count - 1));
  // If the bond has fewer steps than awakenings, use its last step.
  int32_t step = std::min(stage, count - 1);
  // With 2 steps, stage 2 uses index 1. The texts before and after the awakening differ only in
  // the list that the value comes from.
  return text(step, row.Desc, Engine::At(next ? row.BondAwakenDescValue : row.DescValue, step));
}

std::string BondUpgradesView::BonusText(int32_t stage) const {
  const Cfg::HeroBondCfg& row = Row();
  int32_t value = Engine::At(row.AttrValue, stage);
  // Attack is shown as a plain number; other types are divided by 10000, so 250 becomes 0.025
  // before it is formatted as a percentage.
  std::string shown = row.AttrType == Cfg::Role::AttrType::Attack ? std::to_string(value)
                                                                  : ToPercentString(static_cast<float>(value) / 10000);
  std::string gain = Raised(GetModel<IBondAwakenModel>()->GetAttrName(row.AttrType), shown);
  return Labelled("额外收益", InColor("#17aa2d", Text("所有英雄{0}", gain)));
}

void BondUpgradesView::Awaken() {
  // The number of awakenings done is also the index of the next cost: after 1, element 1 is paid.
  Cfg::item::Simple cost = Engine::At(Row().NeedBondAwakenResource, Awakened());
  if (!GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num))
    return Helper::StaticHelper::ShowToast("觉醒手册不足，无法升级！");
  GetSystem<IBondAwakenSystem>()->UpgradHeroBondLevel(Params().Type);
  Helper::StaticHelper::HoldTapsUntilAnswered().Forget();  // the popup will tell what this screen shows
}

}  // namespace App::Runtime::View
