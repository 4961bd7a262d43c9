/*
 * Draws one or two runes, with arrows on the new one's attributes, and sends the commands to wear
 * or break it. The view works on its own copies in cur_ and new_: OnShow takes them from the
 * parameters, and a RuneDressEvent replaces them while the popup is open. Both must be set before
 * RefreshViewInfo, which draws the panels from them.
 */
#include "features/heroes/runes/screens/RuneTipsView.h"

#include "engine/ui/Layout.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/heroes/runes/RuneCommands.h"
#include "framework/base/extensions/ColorExtension.h"
#include "framework/services/widgets/UIGradient.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic;
using Kestrel::Core::Extensions::ToColor;

void OpenRuneTips() {
  const IRuneModel& model = *GameArchitecture::Interface().GetModel<IRuneModel>();
  const RuneDbModel* rune = model.NewlyGetRune();
  if (!rune) return;
  // The new rune is compared with the worn one of the same type; without a config no type is
  // known. Both go into the parameters as copies.
  const RuneDbModel* worn = rune->Cfg ? model.GetRune(rune->Cfg->Type) : nullptr;
  ViewUtility::OpenView("RuneTipsView", RuneTipsParam{worn ? std::optional(*worn) : std::nullopt, *rune}).Forget();
}

void RuneTipsView::OnCreate() {
  Ui().togDecompose->onChanged.Add([this](bool isOn) { SendCommand(RuneDecomposeStateChangeCommand(isOn)); });
  Ui().btnDress->Init([this] { OnClickDress(); });
  Ui().btnDecompose->Init([this] { SendCommand(RuneDecomposeCommand()); });
  WhileOpen<RuneDressEvent>(*this, [this](const RuneDressEvent& event) {
    // An event without a worn rune closes the popup. Otherwise it stays open and shows the pair as
    // it is after the change.
    if (!event.CurRune) return Close();
    cur_ = event.CurRune;
    new_ = event.NewlyGetRune;
    RefreshViewInfo();
  });
  WhileOpen<RuneDecomposeEvent>(*this, [this] { Close(); });
}

void RuneTipsView::OnShow() {
  cur_ = Params().CurRuneDbModel;
  new_ = Params().NewRuneDbModel;
  RefreshViewInfo();
}

void RuneTipsView::RefreshViewInfo() {
  const RuneSystemDataDbModel* data = GetModel<IRuneModel>()->GetRuneSystemData();
  // Silently, because onChanged would send the stored setting back as a command.
  Ui().togDecompose->SetOnSilently(data && data->IsAfterReplaceToDecompose);
  Ui().curPanel->SetActive(cur_.has_value());
  Ui().newPanel->SetActive(new_.has_value());
  Ui().btnDress->SetName(cur_ ? "替换" : "装备");
  // This group needs both runes: a tap on the wheel opens the popup with cur_ alone, which hides
  // it.
  Ui().decomposeGroup->SetActive(cur_ && new_);
  if (cur_) {
    ShowHead(*cur_, *Ui().curRuneHeader, *Ui().curRuneIcon, *Ui().curRuneLevel, *Ui().curRuneName);
    RefreshAttr(*Ui().curMainAttrRoot, *cur_, true, false);
    RefreshAttr(*Ui().curSecondaryAttrRoot, *cur_, false, false);
  }
  if (new_) {
    ShowHead(*new_, *Ui().newRuneHeader, *Ui().newRuneIcon, *Ui().newRuneLevel, *Ui().newRuneName);
    RefreshAttr(*Ui().newMainAttrRoot, *new_, true, true);
    RefreshAttr(*Ui().newSecondaryAttrRoot, *new_, false, true);
  }
  // Comes last, since the panels and rows shown above decide the size.
  Engine::RebuildLayout(*Ui().root);
}

void RuneTipsView::ShowHead(const RuneDbModel& rune, Engine::Image& header, Engine::Image& icon, Engine::Text& level,
                            Engine::Text& name) const {
  // Each missing config ends the drawing at that point and leaves the remaining widgets as they
  // were.
  if (!rune.Cfg) return;
  ShowSprite(icon, FindSprite(rune.Cfg->Icon));
  level.text = Text("Lv.{0}", rune.Level);
  const auto* quality = GetModel<IRuneModel>()->GetRuneQualityCfg(rune.Cfg->Quality);
  if (!quality) return;
  ShowSprite(header, FindSprite(quality->HeaderBg));
  name.text = Text("【{0}】{1}", Text(quality->Name), Text(rune.Cfg->Name));
  if (quality->Colors.size() < 2) return;
  // GetOrAdd keeps a redraw from stacking a second gradient on the same text.
  auto& gradient = name.Object().GetOrAdd<Kestrel::Core::UI::UIGradient>();
  gradient.linearColor1 = ToColor(quality->Colors[0]);
  gradient.linearColor2 = ToColor(quality->Colors[1]);
}

void RuneTipsView::RefreshAttr(Engine::SceneObject& root, const RuneDbModel& rune, bool isMain, bool isNew) {
  const IRuneSystem& system = *GetSystem<IRuneSystem>();
  const auto& attrs = isMain ? rune.MainAttrs : rune.SecondaryAttrs;
  for (auto [item, attr] : ShowEach(root, attrs)) {
    const auto* row = GetModel<IRuneModel>()->GetRuneAttrCfg(attr.Type);
    // Both runes are looked up by this attribute's type, whichever of them is being drawn. With
    // 100 worn and 120 on the new rune, the new row gets an up arrow; equal values get none.
    int64_t newValue = system.GetRuneAttrValue(new_ ? &*new_ : nullptr, attr.Type);
    int64_t worn = system.GetRuneAttrValue(cur_ ? &*cur_ : nullptr, attr.Type);
    item.Get<RuneAttrItem>()->Set(row ? row->Name : "", RuneAttrText(isMain, attr.Value), isNew && newValue != worn,
                                  newValue > worn,
                                  isMain ? Engine::Color::White : GetModel<IColorModel>()->GetBlueColor());
  }
}

void RuneTipsView::OnClickDress() {
  // Only a step down in quality needs a confirmation: 2 over a worn 3 asks first, while 3 over 3
  // goes straight through, as does a rune with nothing to replace.
  if (!cur_ || !new_ || !cur_->Cfg || !new_->Cfg || new_->Cfg->Quality >= cur_->Cfg->Quality)
    return SendCommand(RuneDressCommand());
  // The callback captures nothing and goes through the global architecture, so it doesn't depend
  // on this popup still being open.
  UIManagerExtension::OpenConfirmPopup(
      {.Title = "提示",
       .Content = "您正在用低品质符文替换高品质符文\n请确认是否继续替换？",
       .BtnConfirmCallback = [] { GameArchitecture::Interface().SendCommand(RuneDressCommand()); }})
      .Forget();
}

void RuneTipsView::OnClickMaskArea() {
  RecordScreen::OnClickMaskArea();
  if (GetSystem<IRuneSystem>()->IsOpeningAutoDivination()) SendCommand(RuneSetOpenAutoDivinationStateCommand(false));
}

}  // namespace App::Runtime::View
