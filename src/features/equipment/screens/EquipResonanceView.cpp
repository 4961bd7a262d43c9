/*
 * Shows the resonance level with its bonus, checks the two conditions for the next level and
 * requests the upgrade. Drawing computes the conditions and stores the result, which the button
 * handler later relies on, so events that concern equipment trigger a redraw. A successful upgrade
 * opens a second popup that compares the level just left with the current one. Both screens format
 * this comparison through one helper.
 */
#include "features/equipment/screens/EquipResonanceView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Equipment.h"
#include "features/equipment/EquipEvents.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/core/StaticHelper.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/Figures.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

namespace {

std::string LevelText(int32_t level) { return Text("{0}级", level); }

/// Shows the level and the bonus, now and at the next level.
void ShowGrowth(EquipEnchanceAttr& level, EquipEnchanceAttr& bonus, const Cfg::Equip::EquipResonanceCfg& now,
                const Cfg::Equip::EquipResonanceCfg* next) {
  // The value is stored in hundredths of a percent, so 500 is shown as 5%.
  auto percent = [](const Cfg::Equip::EquipResonanceCfg& row) { return fmt::format("{}%", row.FinalAttr.Value / 100); };
  // A null next row means the top level: both lines then show Max and pass false as the last
  // argument.
  level.Set("装备共鸣等级", LevelText(now.Level), next ? LevelText(next->Level) : "Max", next != nullptr);
  bonus.Set(AttrName(now.FinalAttr.Type), percent(now), next ? percent(*next) : "Max", next != nullptr);
}

}  // namespace

void EquipResonanceConditionPart::Set(std::string_view text, bool isMet) {
  Desc->text = std::string(text);
  Desc->color = isMet ? Engine::Color::Green : Engine::Color::White;
  IconOK->Object().SetActive(isMet);
}

void EquipResonanceView::OnCreate() {
  Ui().EquipHero->Init();
  Ui().Back->Set([this] { Close(); });
  Ui().TipBtn->SetClick([] { ShowRule(Rows().Vertical->EquipResonanceRule); });
  Ui().LevelUpBtn->Init("共鸣（按钮）", [this] { LevelUp(); });
  // These events cover worn pieces, the selected suit, strengthening and the resonance level,
  // which are the inputs of the conditions in Draw.
  WhileOpen<EquipLevelUpEvent, EquipWearEvent, EquipUnloadEvent, EquipEnhanceEvent, EquipSelectEquipSuitIndexEvent,
            EquipResonanceLevelUpEvent>(*this, [this] { Draw(); });
}

void EquipResonanceView::Draw() {
  const IEquipModel& model = *GetModel<IEquipModel>();
  Ui().EquipHero->RefreshView();
  const auto* now = model.GetCurResonanceCfg();
  if (!now) return;
  const auto* next = model.GetResonanceCfgByLevel(now->Level + 1);
  ShowGrowth(*Ui().ProcessPart1, *Ui().ProcessPart2, *now, next);
  Ui().ConditionPart1->Object().SetActive(next != nullptr);
  Ui().ConditionPart2->Object().SetActive(next != nullptr);
  // At the top level areConditionsMet_ keeps its former value, which is why LevelUp tests for the
  // maximum first.
  if (!next) return;

  const auto& wanted = next->QualityCondition;
  // One piece has to meet both limits itself: for step 3, a piece of step 4 with too low a quality
  // does not count.
  auto fitting = std::ranges::count_if(model.GetSelectEquipSuit(), [&](const auto& worn) {
    const auto& row = worn.second->GetCfg();
    return row.Step >= wanted.Step && row.Quality >= wanted.Quality;
  });
  int32_t strength = 0;
  // Sums the levels of the parts, not of the pieces: 10, 12 and 8 give 30, which just meets a need
  // of 30.
  for (const EquipPartData* part : model.GetEquipPartDatas()) strength += part->StrengthLevel;
  bool areFitting = fitting >= wanted.Count, isStrong = strength >= next->NeedEquipStrengthCount;
  areConditionsMet_ = areFitting && isStrong;
  // Adds the progress to a condition, such as 4/6 for four fitting pieces out of six.
  auto counted = [](const std::string& words, auto has, auto needs) {
    return Text("{0}（{1}/{2}）", words, has, needs);
  };
  std::string pieces = Text("穿戴 {0} 件 阶{1} {2} 及以上品质的装备", wanted.Count, wanted.Step,
                            Text(GetModel<IQualityModel>()->GetCfg(wanted.Quality).ColorName));
  Ui().ConditionPart1->Set(counted(pieces, fitting, wanted.Count), areFitting);
  std::string levels = Text("装备强化等级总和达到 {0}", next->NeedEquipStrengthCount);
  Ui().ConditionPart2->Set(counted(levels, strength, next->NeedEquipStrengthCount), isStrong);
}

void EquipResonanceView::LevelUp() {
  IEquipSystem& system = *GetSystem<IEquipSystem>();
  // The maximum comes first so that the player gets the right message, since no conditions are
  // computed at the top level.
  if (system.IsMaxEquipResonanceLevel()) return StaticHelper::ShowToast("共鸣等级已达最高等级");
  if (!areConditionsMet_) return StaticHelper::ShowToast("条件未达成共鸣等级无法提升！");
  // The popup is opened from the callback because it reads the level from the model and takes the
  // one below it as the old level.
  system.EquipResonanceLevelUp([] { ViewUtility::OpenView("EquipResonanceSuccessView").Forget(); }).Forget();
}

void EquipResonanceSuccessView::OnShow() {
  const IEquipModel& model = *GetModel<IEquipModel>();
  // At level 5 this compares row 4 with row 5. If either row or the commander is missing, the
  // popup closes before drawing anything.
  const auto *now = model.GetCurResonanceCfg(), *before = model.GetResonanceCfgByLevel(model.GetResonanceLevel() - 1);
  const auto* commander = GetModel<ICommanderModel>()->GetBattleCommander();
  if (!now || !before || !commander) return Close();
  // The old row is passed as the present and the current one as the next, so the helper shows the
  // rise and never Max.
  ShowGrowth(*Ui().ResonanceLevel, *Ui().BaseAttr, *before, now);
  Ui().SucessSpine->PlayAt(0);
  PlayFigure(*Ui().sgCommander, GetSystem<ICommanderSystem>()->GetShowSpine(*commander));
}

}  // namespace App::Runtime::View
