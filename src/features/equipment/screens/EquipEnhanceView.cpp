/*
 * Draws the forge page that raises a piece step by step, and the screen that celebrates a new
 * quality. Draw sets the present values beside the next ones and shows the cost, while Enhance
 * sends the request and leaves the rest to a callback. That callback plays the effects on the page
 * and opens the success screen if the quality has risen.
 */
#include "features/equipment/screens/EquipEnhanceView.h"

#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Equipment.h"
#include "features/equipment/screens/EquipItemTipView.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Children.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void EquipEnhanceView::OnCreate() {
  // The base class registers the events that redraw the page, so this call must stay.
  ForgePage::OnCreate();
  Ui().EquipInfoItem->TipBtn->SetClick([] { ShowRule(Rows().Vertical->EquipLevleUpRule); });
  Ui().StrengthBtn->Init("晋级", [this] { Enhance(); });
}

void EquipEnhanceView::Draw() {
  const IEquipSystem& system = *GetSystem<IEquipSystem>();
  const auto& row = item_->GetCfg();
  Ui().EquipInfoItem->RefreshView(*item_);
  int32_t process = system.GetEquipEnhanceProcess(*item_);
  Ui().ProcessTxt->text = fmt::format("{}%", process);
  Ui().ProcessBar->Set(process, 100);

  auto show = [&](EquipEnchanceAttr& line, const std::string& name, int64_t now, int64_t next, auto text) {
    // "Max" needs both the UR quality and an unchanged next value. Below UR, equal values still
    // show the next one as a number.
    bool isLast = row.Quality == Cfg::QualityType::UR && now == next;
    line.Set(name, text(now), isLast ? "Max" : text(next), !isLast);
  };
  show(*Ui().MainAttr, AttrName(row.MainAttrType), item_->GetMainAttrValue(), item_->GetNextMainAttrValue(),
       ToHumanReadable);
  for (auto [line, attr] : ShowEach(*Ui().SecondaryRoot, item_->SecondAttrs)) {
    auto type = attr.type;
    show(*line.Get<EquipEnchanceAttr>(), AttrName(type), item_->GetSecondaryAttrValue(type),
         item_->GetNextSecondaryAttrValue(type), [type](int64_t value) { return AttrValue(type, value); });
  }
  auto cost = system.GetEquipEnhanceCost(row.Quality, row.Step);
  // Without a cost the list is empty, which also replaces the cost drawn for the previous piece.
  ShowCost(*Ui().CostRoot, cost ? IEquipSystem::Simples{*cost} : IEquipSystem::Simples());
}

void EquipEnhanceView::Enhance() {
  // The answer may come after the page has closed or moved to another piece, so the effects play
  // only if neither has happened.
  auto show = IfStillOpen(*this, [this, item = item_] {
    if (item != item_) return;  // he has chosen another piece meanwhile
    Ui().MainAttr->PlayEffect();
    for (auto* line : ShownChildren(*Ui().SecondaryRoot)) line->Get<EquipEnchanceAttr>()->PlayEffect();
    Swell(Ui().EquipInfoItem->figure->Object());
  });
  // The quality is read before the request goes out, for comparison when the answer comes. A step
  // within the same quality opens nothing. Only the effects depend on the page, so the success
  // screen opens even if the page has closed.
  auto done = [show, item = item_, before = item_->GetCfg().Quality] {
    show();
    if (item->GetCfg().Quality > before)
      ViewUtility::OpenView("EquipEnhanceSuccessView", EquipPieceParams{item}).Forget();
  };
  GetSystem<IEquipSystem>()->EquipEnhance(item_->Id, done).Forget();
}

void EquipEnhanceSuccessView::OnShow() {
  if (!Params().equipItemData) return Close();
  const EquipItemData& item = *Params().equipItemData;
  const auto& row = item.GetCfg();
  ShowQuality(*Ui().ItemBgSpine, row.Quality);
  ShowSprite(*Ui().figure, FigureOf(item));
  ShowSprite(*Ui().QualityImg, FindSprite(GetModel<IQualityModel>()->GetFlag(row.Quality)));
  ShowName(*Ui().Name, item);
  Ui().MainAttrName->text = AttrName(row.MainAttrType);
  Ui().MainAttrValue->text = ToHumanReadable(item.GetMainAttrValue());
  for (auto [line, attr] : ShowEach(*Ui().SecondaryAttrRoot, item.SecondAttrs)) {
    auto type = attr.type;
    line.Get<EquipItemTipBaseAttr>()->Set(AttrName(type), AttrValue(type, item.GetSecondaryAttrValue(type)));
  }
}

}  // namespace App::Runtime::View
