/*
 * Runs the equipment page: the commander, the choice of a suit, the bag, and the ways to the forge
 * and to dismantling. Taps become requests to the equipment system, and the events registered in
 * OnCreate lead to a redraw. Draw takes everything from the model and the systems, so the page
 * holds no copy of the equipment that could become stale.
 */
#include "features/equipment/screens/EquipView.h"

#include "config/ConfigManager.h"
#include "config/Privileges.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "features/equipment/EquipEvents.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/LanguageType.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/EquipViewParams.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

void EquipView::OnCreate() {
  Ui().EquipHero->Init();
  Ui().EquipSuitDropDown->onChanged.Add([this](int index) {
    GetSystem<IEquipSystem>()->SetSelectEquipSuitIndex(index).Forget();
    StaticHelper::HoldTapsUntilAnswered().Forget();  // they would still change the former suit
  });
  Ui().BagTipBtn->SetClick([] { ShowRule(Rows().Vertical->EquipBagRule); });
  Ui().EquipForgBtn->Init("装备锻造", [this] { OpenForge(); });
  Ui().DecomposeBtn->Init("分解", [] { ViewUtility::OpenView("EquipQuickDisassembleView").Forget(); });
  Ui().QuicklyWearBtn->SetRedDotListener(RedDotPaths::EQUIP_ONEKEY_EQUIP);
  Ui().QuicklyWearBtn->Init("一键装备", [this] {
    GetSystem<IEquipSystem>()
        ->QuickWearEquip([](int32_t result) {
          // The sign decides: -1 says that there is nothing to wear, 0 that the best is already
          // worn, and 3 that pieces were put on.
          StaticHelper::ShowToast(result < 0 ? "没有可穿戴的装备" : result == 0 ? "已经穿戴最佳装备" : "一键穿戴完毕");
        })
        .Forget();
    StaticHelper::HoldTapsUntilAnswered().Forget();  // the forge would work on what he takes off
  });

  // One handler is enough for all of these, since Draw rebuilds the page and needs nothing from
  // the event. The change of language belongs here because the suit names and the resonance level
  // are made with Text.
  WhileOpen<EquipAddEvent, EquipLevelUpEvent, EquipWearEvent, EquipUnloadEvent, EquipLevelStarEvent, EquipWashEvent,
            EquipLockEvent, EquipDecomposeEvent, EquipEnhanceEvent, EquipSelectEquipSuitIndexEvent,
            EquipResonanceLevelUpEvent, LanguageChangeEvent>(*this, [this] { Draw(); });
}

void EquipView::OnShow() {
  Ui().GeneralBack->Set([this] { Close(); });
  // Only a screen opened before a battle has something to go back to; as a page of the lobby it
  // hides the button.
  Ui().GeneralBack->Object().SetActive(Params().IsPrewarAdjustment);
  Draw();
}

void EquipView::Draw() {
  const IEquipModel& model = *GetModel<IEquipModel>();
  Ui().EquipHero->RefreshView();
  std::vector<std::string> suits;
  // The names count from 1, while the index of the drop-down goes to the system and comes from the
  // model unconverted.
  for (int32_t i = 1; i <= IEquipModel::EquipSuitCount; ++i) suits.push_back(Text("套装{0}", i));
  Ui().EquipSuitDropDown->SetOptions(suits);
  // Silently, because onChanged would send the same choice to the system again, and its event
  // would lead back to this redraw.
  Ui().EquipSuitDropDown->SetValueSilently(model.SelectEquipSuitIndex());
  Ui().EquipResonanceLevelTxt->text = Text("Lv.{0}", model.GetResonanceLevel());
  DrawBag();
}

void EquipView::DrawBag() {
  const IEquipModel& model = *GetModel<IEquipModel>();
  EquipSuit suit = model.GetSelectEquipSuit();
  std::vector<GeneralEquipData> cells;
  for (const EquipItem& item : GetSystem<IEquipSystem>()->GetAllEquipItemDataBySort()) {
    // Worn pieces are left out of the grid.
    if (item->IsWear) continue;
    auto worn = suit.find(item->GetCfg().PartType);
    GeneralEquipData cell = ToCell(*item);
    // The arrow marks a piece with more points than the one that the selected suit has on the same
    // part. Against 120 points, 150 gets an arrow and 120 doesn't; a part with nothing on it gives
    // no arrow either.
    cell.isShowUpArrow = worn != suit.end() && item->CalcEquipPoint() > worn->second->CalcEquipPoint();
    // Keeps the id instead of the item, because the tap comes after the loop and its list are
    // gone.
    cell.OnClick = [this, id = item->Id] { GetSystem<IEquipSystem>()->ShowEquipItemTipByUid(id, true, true, true); };
    cells.push_back(std::move(cell));
  }
  ListAdapter<GeneralEquipItem, GeneralEquipData>::On(*Ui().EquipBagViewGrid).SetItems(std::move(cells), true);
  Ui().BagTipTxt->text = fmt::format("{}/{}", model.GetEquipCountByBag(),
                                     GetSystem<IPrivilegeSystem>()->GetPrivilegeNum<Cfg::Privilege::EquipBagLimit>());
}

void EquipView::OpenForge() {
  EquipSuit suit = GetModel<IEquipModel>()->GetSelectEquipSuit();
  // The forge opens on a part that is worn, the first one in the suit. An empty suit has no first
  // entry to read, so this check must come before it.
  if (suit.empty()) return StaticHelper::ShowToast("请先穿戴装备");
  ViewUtility::OpenView("EquipForgView", EquipForgViewParams{suit.begin()->first}).Forget();
}

}  // namespace App::Runtime::View
