/*
 * Fills the three kinds of entries on the celebration screen: a day, a prize on the progress bar
 * and a package. Each SetData draws from the data it is given, and clicks go back to the screen
 * through the functions in that data.
 */
#include "features/activities/days/screens/CelebrationItems.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/shop/mall/IMallSystem.h"
#include "game/core/text/Text.h"
#include "ui/kit/RankRewards.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void SevenDayCelebrationDayItem::SetData(const SevenDayCelebrationDayData& data) {
  // With CurDay 3 and SelectDay 2, day 4 is locked, day 2 is chosen and days 1 and 3 are plain.
  // Locked wins over chosen wherever both are tested.
  bool isLocked = data.CurDay < data.Day, isChosen = data.Day == data.SelectDay;
  dayTxt->text = Text("第{0}天", data.Day);
  dayTxt->color = Engine::Color::Rgb(isLocked ? 0xA79BC9 : isChosen ? 0x3A2408 : 0xFFF6E3);
  redDotListener->UpdateListener(data.RedDotKey);
  lock->SetActive(isLocked);
  const auto& row = *data.DataCfg;
  ShowSprite(*bg, FindSprite(isLocked ? row.DayLockBg : isChosen ? row.DaySelectedBg : row.DayUnSelectBg));
  // Has to follow the change of sprite, since the size is taken from the picture now shown.
  bg->SetNativeSize();
  // Locked and chosen days get an empty function, so that a tap on them does nothing.
  btn->SetClick(isLocked || isChosen ? std::function<void()>() : data.OnClick);
}

void SevenDayCelebrationNodeItem::SetData(const SevenDayCelebrationNodeData& data) {
  RewardName->text = Text(data.Cfg->NodeName);
  Text_Point->text = std::to_string(data.Cfg->TargetNode);
  const char* point = data.IsReached ? "Kaifu_Jindutiao_Dian_1" : "Kaifu_Jindutiao_Dian_2";
  ShowSprite(*Point, FindSprite({"SevenDayCelebrationViewAtlas", point}));
  // Both anchors share one x, which pins the prize to a share of its parent's width: 0.5 puts it
  // in the middle whatever the width.
  Object().Rect()->SetAnchors({data.Place, 0.5f}, {data.Place, 0.5f});
  // The claim function is passed only while the prize can be claimed.
  GeneralItem->Set({.ItemId = data.Cfg->Reward.Id,
                    .ItemCount = data.Cfg->Reward.Num,
                    .OnClick = data.CanReceive ? data.OnReceive : std::function<void()>(),
                    .ShowReceived = data.IsReceived,
                    .RedDotPath = data.RedDotKey,
                    .CanReceive = data.CanReceive});
}

void SevenDayCelebrationWelfareItem::SetData(const SevenDayCelebrationWelfareData& data) {
  const auto& welfare = data.Cfg->Welfare;
  // At most one of paid and usual is set. If the package is missing from its table both are null,
  // and the goods and the old price stay empty.
  const auto* paid = welfare.IsCharge ? Rows().TbSevenDayCelebrationMoneyPackage.GetById(welfare.Id) : nullptr;
  const auto* usual = welfare.IsCharge ? nullptr : Rows().TbSevenDayCelebrationNormalPackage.GetOrDefault(welfare.Id);
  if (const auto* celebration = data.Cfg->CelebrationId_Ref) {
    ShowSprite(*Bg1, FindSprite(celebration->TaskItemBg));
    ShowSprite(*Bg2, FindSprite(celebration->BuyItemBg));
  }
  std::vector<Cfg::item::Simple> goods;
  if (paid) {
    goods = paid->GiftContent;
    // The VIP points of a package for money are a field of their own, so they are added to the
    // goods shown.
    goods.push_back(paid->VipExp);
  } else if (usual) {
    goods = usual->GiftContent;
  }
  ShowItems(*rewardRoot, goods);

  // Only a price in items has a currency symbol. A money price carries its currency in the text
  // from LocalMoney.
  originPrice->Object().SetActive(usual);
  const auto* currency = usual ? usual->OriginCost.Id_Ref : nullptr;
  if (currency) ShowSprite(*originPrice, FindSprite(currency->ResIcon));
  originPriceTxt->text = paid    ? std::string(LocalModel::LocalMoney(std::to_string(paid->OriginPrice)))
                         : usual ? std::to_string(usual->OriginCost.Num)
                                 : "";

  buyBtn->ActiveIcon(usual && !data.IsBuy);
  // Bought is tested first, so a bought package gets the sold label and no buy function, whichever
  // kind it is.
  if (data.IsBuy)
    buyBtn->Init("已购买", {});
  else if (usual)
    buyBtn->Init(data.OnBuy).SetPrice(usual->Cost);
  else if (paid)
    buyBtn->Init(GetSystem<Modules::IMallSystem>()->GetPrice(paid->PackageId), data.OnBuy);
  buyBtn->SetInteractable(!data.IsBuy);
}

}  // namespace App::Runtime::View
