/*
 * Shows the bonds in four groups, one for each poker pattern. `OnShow` writes the titles and then
 * fills each group with cells, pairing a bond's configuration with the player's record.
 * `Params().OnClose` is more than a callback: when it is set, the resource bar is hidden and the
 * cells are opened without rewards.
 */
#include "features/heroes/screens/HeroBondView.h"

#include "config/Enumerations.h"
#include "config/units/Heroes.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using Cfg::HeroBondClass;

void HeroBondView::OnShow() {
  Ui().generalBack->Set([this] { Close(); });
  const std::pair<Engine::Text*, const char*> texts[] = {
      {Ui().txtMainTitle.Get(), "牌型羁绊"},
      {Ui().txtSmallTitle1.Get(), "对子. 三条. 四条"},
      {Ui().txtSmallTitle2.Get(), "顺子"},
      {Ui().txtSmallTitle3.Get(), "同花"},
      {Ui().txtSmallTitle4.Get(), "同花顺"},
      {Ui().txtSmallDesc1.Get(), "上阵2/3/4个点数相同的英雄组成羁绊"},
      {Ui().txtSmallDesc2.Get(), "上阵4个点数连续的英雄组成羁绊"},
      {Ui().txtSmallDesc3.Get(), "上阵4/6个花色相同的英雄组成羁绊"},
      {Ui().txtSmallDesc4.Get(), "上阵4/6个花色相同且点数连续的英雄组成羁绊"}};
  // The titles are optional: a widget that is not bound is skipped.
  for (auto [widget, text] : texts)
    if (widget) widget->text = Text(text);
  // Its buttons open pages of the lobby, which must not happen during a battle.
  if (auto* resources = ViewObject()->FindBelow("resBar")) resources->SetActive(!Params().OnClose);

  const Modules::IHeroModel& model = *GetModel<Modules::IHeroModel>();
  const std::pair<Engine::SceneObject*, HeroBondClass> groups[] = {
      {Ui().pairsRoot.Get(), HeroBondClass::Pairs},
      {Ui().straightRoot.Get(), HeroBondClass::Straight},
      {Ui().flushRoot.Get(), HeroBondClass::Flush},
      {Ui().straightFlushRoot.Get(), HeroBondClass::StraightFlush}};
  for (auto [root, bondClass] : groups) {
    // A group without a root is left out, and the others are still filled.
    if (!root) continue;
    auto rows = model.GetBondCfgs(bondClass);
    // The record may be null, which `Set` takes as no awakenings. The -1 keeps the background that
    // the cell already has.
    for (auto [cell, row] : ShowEach(*root, rows))
      cell.Get<HeroBondItem>()->Set(*row, model.GetHeroBond(row->Type), !Params().OnClose, -1);
  }
}

void HeroBondView::OnClose() {
  RecordScreen::OnClose();
  // Runs after the base class has closed the screen.
  if (auto onClose = Params().OnClose) onClose();
}

}  // namespace App::Runtime::View
