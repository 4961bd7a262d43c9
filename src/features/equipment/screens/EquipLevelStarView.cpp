/*
 * Runs star upgrades for equipment parts: the page picks a stone and starts an attempt, one popup
 * shows the result, and another explains the current star limit. Stars belong to the part and not
 * to the piece, so the level is read from the part data while the piece supplies the attribute
 * values. The chosen stone is kept as an item id in the page and feeds both the displayed bonus
 * and the attempt. When the system reports the outcome, a callback opens the result popup, which
 * reads the part's level from the model again.
 */
#include "features/equipment/screens/EquipLevelStarView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Equipment.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

namespace {

// Relies on the table being non-empty and its last row having the highest level.
int32_t HighestStar() { return Rows().EquipLevelStar.DataList().back().AwakeLevel; }

/// The chance of the next star without a stone.
int32_t ChanceOf(const EquipPartData& part) {
  // The row of the next level holds its chance, and min keeps the lookup inside the table: with a
  // highest star of 30, a part at 30 uses row 30. A row ratio of 40 and a part bonus of 5 give 45;
  // the stone's bonus is shown apart.
  return Rows().EquipLevelStar.Get(std::min(part.AwakeLevel + 1, HighestStar())).LevelStarRatio +
         part.LevelStarEnhanceRatio;
}

void ShowStar(Engine::Image& icon, Engine::Text& number, int32_t level) {
  // The clamp lets callers pass levels outside the table: 0 shows row 1, and one above the highest
  // shows the highest. The number drawn is the row's Star, not the level itself.
  const auto& row = Rows().EquipLevelStar.Get(std::clamp(level, 1, HighestStar()));
  ShowSprite(icon, FindSprite(Rows().TbQualityConstant.Get(row.Quality).StarIcon));
  number.text = std::to_string(row.Star);
}

}  // namespace

void EquipLevelStarRatio::SetRatio(int32_t all, int32_t enhance) {
  Ratio->text = fmt::format("{}%", all);
  EnhanceRatio->text = fmt::format("+{}%", enhance);
  // The bar covers the chance without the stone, whose bonus appears only as text.
  ProgressBar->Set(all, 100);
}

void EquipLevelStarCostItem::RefreshView(int32_t itemId, bool isChosen) {
  int64_t held = GameArchitecture::Interface().GetSystem<IItemSystem>()->GetItemCount(itemId);
  ItemBtn->Set({.ItemId = itemId});
  ShowName(*CostName, Rows().Item.Get(itemId));
  // One stone is enough, so any stock is green. Only the held amount is coloured: with none left,
  // a red 0 is followed by a plain /1.
  CostCount->text = InColor(held > 0 ? "#00FF00" : "#FF0000", ToHumanReadable(held)) + "/1";
  CostRatio->text = fmt::format("+{}%", Rows().EquipLevelStarItemEnhanceRatio.Get(itemId).EnhanceRatio);
  CostSelect->SetActive(isChosen);
}

// --- The page

void EquipLevelStarView::OnCreate() {
  ForgePage::OnCreate();
  Ui().EquipInfoItem->TipBtn->SetClick([] { ShowRule(Rows().Vertical->EquipLevelStarRule); });
  size_t place = 0;
  for (auto& cost : {Ui().Cost1, Ui().Cost2})
    cost->CostBtn->SetClick([this, place = place++] {
      cost_ = Rows().EquipLevelStarItemEnhanceRatio.DataList()[place].ID;
      Draw();
    });
  Ui().LevelStarBtn->Init("升星", [this] { Try(); });
  Ui().LevelStarTipBtn->SetClick([this] {
    bool isAllDone = std::ranges::all_of(GetModel<IEquipModel>()->GetEquipPartDatas(),
                                         [](const auto* part) { return part->AwakeLevel >= HighestStar(); });
    if (isAllDone)
      Helper::StaticHelper::ShowToast("装备已全部满星");
    else
      ViewUtility::OpenView("EquipLevelStarTipView").Forget();
  });
}

void EquipLevelStarView::OnShow() {
  // Each show starts with the first stone. It is set before the base call so that a draw from
  // there finds a valid id, as cost_ begins at 0 and Draw looks it up in the table.
  cost_ = Rows().EquipLevelStarItemEnhanceRatio.DataList()[0].ID;
  ForgePage::OnShow();
}

void EquipLevelStarView::Draw() {
  const auto& row = item_->GetCfg();
  const EquipPartData& part = *GetModel<IEquipModel>()->GetEquipPartData(row.PartType);
  const auto& costs = Rows().EquipLevelStarItemEnhanceRatio;
  // At the highest star there is no next value, so the attribute shows Max and the button is
  // disabled.
  bool isMax = part.AwakeLevel >= HighestStar();
  Ui().EquipInfoItem->RefreshView(*item_);
  ShowStar(*Ui().LevelLimitImage, *Ui().LevelLimit, GetModel<IEquipModel>()->GetLevelStarLimit());
  Ui().EquipLevelStarRatio->SetRatio(ChanceOf(part), costs.Get(cost_).EnhanceRatio);
  Ui().MainAttr->Set(AttrName(row.MainAttrType), ToHumanReadable(item_->GetLevelStarAttr(part.AwakeLevel)),
                     isMax ? "Max" : ToHumanReadable(item_->GetLevelStarAttr(part.AwakeLevel + 1)), true);
  Ui().Cost1->RefreshView(costs.DataList()[0].ID, cost_ == costs.DataList()[0].ID);
  Ui().Cost2->RefreshView(costs.DataList()[1].ID, cost_ == costs.DataList()[1].ID);
  Ui().LevelStarBtn->SetName(isMax ? "已满星" : "升星");
  Ui().LevelStarBtn->SetInteractable(!isMax);
}

void EquipLevelStarView::Try() {
  // Copies the piece and the stone's bonus instead of capturing the page, so the result describes
  // this attempt even if another stone is chosen before the answer comes.
  auto done = [item = item_, ratio = Rows().EquipLevelStarItemEnhanceRatio.Get(cost_).EnhanceRatio](bool isSuccess) {
    ViewUtility::OpenView("EquipLevelStarResultView", EquipLevelStarResultViewParams{item, ratio, isSuccess}).Forget();
  };
  GetSystem<IEquipSystem>()->EquipLevelStar(item_->GetCfg().PartType, cost_, done).Forget();
}

// --- Its popups

void EquipLevelStarResultView::OnShow() {
  const auto& param = Params();
  if (!param.equipItemData) return Close();
  const EquipItemData& item = *param.equipItemData;
  // Read when the popup opens and not passed as a parameter, so the level and the chance below are
  // the ones the model holds at that moment.
  const EquipPartData& part = *GetModel<IEquipModel>()->GetEquipPartData(item.GetCfg().PartType);
  ShowQuality(*Ui().ItemBgSpine, item.GetCfg().Quality);
  ShowSprite(*Ui().figure, FigureOf(item));
  ShowStars(*Ui().GeneralStarBar, item, part.AwakeLevel);
  // The lookup is made on success only; after a failure, or without a row for the level, the
  // pointer is null and no star is slammed in.
  if (const auto* star = param.IsSuc ? Rows().EquipLevelStar.GetOrDefault(part.AwakeLevel) : nullptr)
    SlamStar(Ui().GeneralStarBar->Object(), star->Star);
  std::string_view animation = param.IsSuc ? "success_1001" : "success_1002";
  // The skeleton asset is named after its animation, such as success_1001_SkeletonData, and has to
  // be set before that animation is played.
  Ui().SucessSpine->SetData(Engine::SkeletonSource()(fmt::format("{}_SkeletonData", animation)));
  Ui().SucessSpine->Play(animation);

  Ui().SuccessTitle->text = Text(param.IsSuc ? "升星成功" : "升星失败");
  Ui().SecondaryAttrTitle->text = Text(param.IsSuc ? "升星收益" : "升星概率");
  // Gain and chance exclude each other: success shows the attribute block, failure the chance of
  // the next try. Both are filled below in either case.
  Ui().SecondaryAttrRoot->SetActive(param.IsSuc);
  Ui().EquipLevelStarRatio->Object().SetActive(!param.IsSuc);
  Ui().MainAttrName->text = AttrName(item.GetCfg().MainAttrType);
  Ui().MainAttrValue->text = fmt::format("+{}", ToHumanReadable(item.GetLevelStarAttr(part.AwakeLevel)));
  Ui().EquipLevelStarRatio->SetRatio(ChanceOf(part), param.EnhanceRatio);
}

void EquipLevelStarTipView::OnShow() {
  int32_t limit = GetModel<IEquipModel>()->GetLevelStarLimit();
  // Unlike ShowStar, this lookup does not clamp, so the limit must be a level in the table.
  const auto& row = Rows().EquipLevelStar.Get(limit);
  ShowStar(*Ui().CurImg, *Ui().CurStar, limit);
  // With a limit of 12 the popup shows rows 12 and 13; at the highest star the clamp makes both
  // pictures the same.
  ShowStar(*Ui().TarImg, *Ui().TarStar, limit + 1);
  Ui().Tip->text = Text("将6件装备升至{0}{1}星后可以解锁星级上限",
                        Text(Rows().TbQualityConstant.Get(row.Quality).ColorName), row.Star);
}

}  // namespace App::Runtime::View
