#include "features/shop/boxes/screens/ShopLotteryBoxItem.h"

#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "engine/base/Format.h"
#include "features/shop/boxes/IShopLotteryModel.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

LotteryAction ShopLotteryBoxDesc::ActionOf(LotteryDrawType type) const {
  return {.Cost = [cost = GetLotteryCost, type] { return cost(type); },
          .Run = [draw = Draw, type] { draw(false, type); }};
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
  if (std::exchange(skeleton_, row->SkeletonName) != row->SkeletonName)
    PlayFigure(*sgBox, row->SkeletonName + "_SkeletonData", row->SkeletonName);

  const IQualityModel& qualities = *GetModel<IQualityModel>();
  std::string name = Text(row->SubDesc1);
  txtTitle->text = Text(row->Name);
  auto prize = [&](Cfg::QualityType quality) {
    std::string text = InColor(qualities.GetColorString(quality), name + " " + std::string(Engine::EnumName(quality)));
    const auto& flag = qualities.GetFlag(quality);  // heroes' cards bear it, equipment doesn't
    if (desc.EquipStep.empty()) text += fmt::format(" <sprite={}/{}>", flag.AtlasName, flag.SpriteName);
    return text;
  };
  txtDesc->text = Engine::Format(Text("十连必出 {0}"), prize(Cfg::QualityType::SR));
  if (desc.BaoDiNeedLotteryCount > 0)
    txtDesc->text +=
        "\n" + Engine::Format(Text("最多再抽{0}次必得\n{1}"), desc.BaoDiNeedLotteryCount - desc.AccumulateLotteryNum,
                              "<size=48>" + prize(Cfg::QualityType::SSR) + "</size>");
  goEquipStep->SetActive(!desc.EquipStep.empty());
  txtEquipStep->text = desc.EquipStep;
  goTime->SetActive(desc.EndTime > 0);
  if (desc.EndTime > 0) countdown->Backward(desc.EndTime);
  btnTips->SetClick([view = desc.TipsOpenView] { ViewUtility::OpenView(view).Forget(); });
  ShowLevel(*row);

  btnFree->Object().SetActive(desc.FreeLotteryNum > 0);
  btnFree->Init(fmt::format("{} {}/{}", Text("免费"), desc.FreeLotteryNum, desc.DefaultFreeLotteryNum),
                [draw = desc.Draw] { draw(true, LotteryDrawType::SingleLottery); });
  btnFree->SetRedDotListener(desc.FreeLotteryRedDotPath);
  ShowDraw(*btnOne, "抽1次", desc.ActionOf(LotteryDrawType::SingleLottery));
  ShowDraw(*btnTen, "抽10次", desc.ActionOf(LotteryDrawType::TenLottery));
  btnTen->SetRedDotListener(desc.TenTimesLotteryRedDotPath);
  getCost_ = desc.GetLotteryCost;
  ShowPrices();
}

void ShopLotteryBoxItem::ShowDraw(GeneralButton& button, std::string_view caption, const LotteryAction& action) {
  button.Object().SetActive(action.Cost().has_value());
  button.Init(caption, action.Run);
}

void ShopLotteryBoxItem::ShowPrices() {
  if (!getCost_) return;
  if (auto cost = getCost_(LotteryDrawType::SingleLottery)) priceOne->Set(*cost);
  if (auto cost = getCost_(LotteryDrawType::TenLottery)) priceTen->Set(*cost);
}

void ShopLotteryBoxItem::ShowLevel(const Cfg::ShopLotteryCfg& row) {
  const IShopLotteryModel& model = *GetModel<IShopLotteryModel>();
  int32_t level = model.GetLotteryPoolLevel(row.Type);
  txtLevel->text = std::to_string(level);
  const auto& steps = Rows().TbLotteryPoolLevelTimes;
  const auto* step = steps.Get(level + 1, row.LevelupType);
  if (!step) step = steps.Get(level, row.LevelupType);
  levelBar->Object().SetActive(step != nullptr);
  if (step) levelBar->SetNoExceed(model.GetLotteryPoolLevelNum(row.Type), step->LotteryTimes);
}

}  // namespace App::Runtime::View
