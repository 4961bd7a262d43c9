/*
 * Draws one box of the shop from a `ShopLotteryBoxDesc` and its config row: picture, texts,
 * countdown, level bar and the buttons for free, single and ten draws. `FillLotteryBoxItem` does
 * this once for each description and keeps the price function in `getCost_`. After that,
 * `UpdateItemDataEvent` makes `ShowPrices` ask for the prices again, so a button can change from
 * ticket to gems without a new fill.
 */
#include "features/shop/boxes/screens/ShopLotteryBoxItem.h"

#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "features/shop/boxes/IShopLotteryModel.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

// Both lambdas hold copies of the functions, so the action stays usable after the description is
// gone. `Run` passes false because it is a paid draw and not one for an advert.
LotteryAction ShopLotteryBoxDesc::ActionOf(LotteryDrawType type) const {
  return {.Cost = [cost = GetLotteryCost, type] { return cost(type); },
          .Run = [draw = Draw, type] { draw(false, type); }};
}

void ShowCost(GeneralButton& button, const Cfg::item::Simple& cost) {
  const IItemSystem& items = *GameArchitecture::Interface().GetSystem<IItemSystem>();
  const auto* item = items.GetCfg(cost.Id);
  if (!item) return;
  // Tokens show what the player holds before the price, as in "3/10"; other items show only the
  // price, as in "300".
  bool isToken = item->Type == Cfg::ItemType::TreasureToken;
  std::string held = isToken ? ToHumanReadable(items.GetItemCount(cost.Id)) + "/" : "";
  ShowSprite(*button.icon, FindSprite(item->ResIcon));
  button.ActiveIcon(true);
  button.name->text =
      InColor(items.IsEnough(cost.Id, cost.Num) ? "#80D34A" : "#E43733", held + std::to_string(cost.Num));
}

void ShopLotteryBoxItem::OnAwake() {
  listening_ = RegisterEvent<UpdateItemDataEvent>([this] { ShowPrices(); });
}

void ShopLotteryBoxItem::FillLotteryBoxItem(const ShopLotteryBoxDesc& desc) {
  const auto* row = Rows().TbShopLottery.GetByType(desc.PoolType);
  Object().SetActive(row != nullptr);
  if (!row) return Engine::Log::Error("There is no box {}.", static_cast<int>(desc.PoolType));
  ShowSprite(*imgBg, FindSprite(row->Bg));
  ShowSprite(*imgExpBg, FindSprite(row->ExpBg));
  // `exchange` returns the former name, so refilling with the same box doesn't start its animation
  // over.
  if (std::exchange(skeleton_, row->SkeletonName) != row->SkeletonName)
    PlayFigure(*sgBox, row->SkeletonName + "_SkeletonData", row->SkeletonName);

  const IQualityModel& qualities = *GetModel<IQualityModel>();
  std::string name = Text(row->SubDesc1);
  txtTitle->text = Text(row->Name);
  txtDesc->text = Text("十连必出 {0}", InColor(qualities.GetColorString(Cfg::QualityType::SR), Text("{0} SR.", name)));
  // With a guarantee after 50 draws and 12 of them done, the text promises the prize within 38
  // more. A count of 0 means that there is no guarantee, and the line is left out.
  if (desc.BaoDiNeedLotteryCount > 0)
    txtDesc->text += "\n" + Text("最多再抽 {0} 次 获得 {1}", desc.BaoDiNeedLotteryCount - desc.AccumulateLotteryNum,
                                 InColor(qualities.GetColorString(Cfg::QualityType::SSR), Text("{0}SSR", name)));
  goEquipStep->SetActive(!desc.EquipStep.empty());
  txtEquipStep->text = desc.EquipStep;
  goTime->SetActive(desc.EndTime > 0);
  if (desc.EndTime > 0) countdown->Backward(desc.EndTime);
  btnTips->SetClick([view = desc.TipsOpenView] { ViewUtility::OpenView(view).Forget(); });
  ShowLevel(*row);

  btnFree->Object().SetActive(desc.FreeLotteryNum > 0);
  btnFree->Update(Text("{0}{1}/{2}", Text("免费"), desc.FreeLotteryNum, desc.DefaultFreeLotteryNum),
                  [draw = desc.Draw] { draw(true, LotteryDrawType::SingleLottery); });
  btnFree->SetRedDotListener(desc.FreeLotteryRedDotPath);
  btnOne->Update(desc.ActionOf(LotteryDrawType::SingleLottery).Run);
  btnTen->Update(desc.ActionOf(LotteryDrawType::TenLottery).Run);
  btnTen->SetRedDotListener(desc.TenTimesLotteryRedDotPath);
  // Must be set before `ShowPrices`, which would otherwise show the prices of the box before.
  getCost_ = desc.GetLotteryCost;
  ShowPrices();
}

void ShopLotteryBoxItem::ShowPrices() {
  // The item listens from `OnAwake` on, so an update may come before the first fill, when there is
  // no price function yet.
  if (!getCost_) return;
  auto show = [](GeneralButton& button, const std::optional<Cfg::item::Simple>& cost) {
    // A draw without a price has no button.
    button.Object().SetActive(cost.has_value());
    if (cost) ShowCost(button, *cost);
  };
  show(*btnOne, getCost_(LotteryDrawType::SingleLottery));
  show(*btnTen, getCost_(LotteryDrawType::TenLottery));
}

void ShopLotteryBoxItem::ShowLevel(const Cfg::ShopLotteryCfg& row) {
  const IShopLotteryModel& model = *GetModel<IShopLotteryModel>();
  int32_t level = model.GetLotteryPoolLevel(row.Type);
  txtLevel->text = std::to_string(level);
  const auto& steps = Rows().TbLotteryPoolLevelTimes;
  // The row of the next level says how many draws lead there: at level 3, the row for 4 is tried
  // first. If there is none, the row of the present level serves, and without either the bar is
  // hidden. The table needs `LevelupType`, while the model maps `Type` to it by itself.
  const auto* step = steps.Get(level + 1, row.LevelupType);
  if (!step) step = steps.Get(level, row.LevelupType);
  levelBar->Object().SetActive(step != nullptr);
  if (step) levelBar->SetNoExceed(model.GetLotteryPoolLevelNum(row.Type), step->LotteryTimes);
}

}  // namespace App::Runtime::View
