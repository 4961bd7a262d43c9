/*
 * Shows the two cards and the daily gift. CardView refills both MonthCardItems when it is shown
 * and, while open, whenever a card changes or the clock strikes. Each item reads its state from
 * ICardModel and its goods and price from the tables, so Set can be called again at any time.
 * Clicks only send commands; the items change with the next refill.
 */
#include "features/shop/mall/screens/CardView.h"

#include "features/shop/mall/CardCommands.h"
#include "features/shop/mall/CardEvents.h"
#include "features/shop/mall/ICardModel.h"
#include "features/shop/mall/IMallSystem.h"
#include "game/core/GameEvents.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/shop/goods/ShopResCommands.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Sprites.h"
#include "ui/main/rewards/RewardCells.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::MonthCardType;

namespace {

/// The position of the daily gift among the free resources.
constexpr int32_t giftPosition = 2;

std::vector<GeneralItemData> Cells(const std::vector<Cfg::item::Simple>& goods, bool received) {
  auto cells = GameArchitecture::Interface().GetSystem<IItemSystem>()->ToGeneralItems(goods);
  for (auto& cell : cells) cell.ShowReceived = received;
  return cells;
}

}  // namespace

void MonthCardItem::Set(MonthCardType type, std::string_view redDotPath) {
  const ICardModel& cards = *GetModel<ICardModel>();
  const auto* row = cards.GetCardCfg(type);
  const auto* package = row ? GetSystem<IMallSystem>()->GetMallItemCfg(row->PackageId) : nullptr;
  Object().SetActive(package != nullptr);
  if (!package) return Engine::Log::Error("The card {} has no row or no package.", static_cast<int>(type));

  txtTitle->text = Text(row->Name);
  txtDesc->text = Text(row->Desc);
  ShowSprite(*imgBg, FindSprite(row->Bg));
  // Stores the new name and compares the old one in a single step, so a refill with the same
  // figure does not start its animation again.
  if (std::exchange(skeleton_, row->Skeleton) != row->Skeleton)
    PlayFigure(*sgIcon, row->Skeleton + "_SkeletonData", row->Skeleton);

  bool isActive = cards.IsCardActive(type), isTaken = cards.IsReceivedMonthCardReward(type);
  goActive->SetActive(isActive);
  goInactive->SetActive(!isActive);
  int64_t end = cards.GetCardEndTime(type);
  // An end of -1 marks a card that does not expire, so it gets neither an expiry display nor a
  // callback.
  goExpire->SetActive(end != -1);
  std::function<void()> onEnd;
  // The path is copied into a string, because the view passed in may be gone by the time the
  // countdown ends. The callback then fills the item anew as an inactive card.
  if (isActive && end != -1) onEnd = [this, type, path = std::string(redDotPath)] { Set(type, path); };
  countdown->Backward(end, std::move(onEnd));

  // This has to be a copy, since the VIP experience is appended to it and the table row must not
  // change.
  auto goods = package->GiftContent;
  if (package->VipExp.Id) goods.push_back(package->VipExp);
  // The immediate goods count as received as soon as the card is active, the daily ones only once
  // today's reward is taken.
  ShowItems(*goodsRoot, Cells(goods, isActive));
  ShowItems(*dailyRoot, Cells(row->DailyRewards, isTaken));

  btnAction->Init(!isActive ? GetSystem<IMallSystem>()->GetPrice(row->PackageId)
                  : isTaken ? "已领取"
                            : "领取",
                  [this, type] {
                    // The state is read at the click, not taken from the last refill, so a card
                    // that has run out since then is bought rather than claimed.
                    if (GetModel<ICardModel>()->IsCardActive(type))
                      SendCommand(GameLogic::ReceiveMonthCardRewardCommand(type));
                    else
                      SendCommand(GameLogic::BuyMonthCardCommand(type));
                  });
  btnAction->SetBackground(isActive ? Cfg::GeneralColorType::Yellow : Cfg::GeneralColorType::Purple);
  // Only an active card whose reward is already taken blocks the button.
  btnAction->SetInteractable(!isActive || !isTaken);
  btnAction->SetRedDotListener(redDotPath);
}

void CardView::OnCreate() {
  WhileOpen<MonthCardChangeEvent, ClockStruckEvent>(*this, [this] { FillCards(); });
  Ui().rewardBtn->Init([this] { TakeGift(); });
  Ui().rewardBtn->SetRedDotListener(RedDotPaths::CARDFEATURE);
}

void CardView::OnShow() { FillCards(); }

void CardView::FillCards() {
  Ui().MonthCard->Set(MonthCardType::MonthCard, RedDotPaths::CARD_MONTHCARD_RECEIVE);
  Ui().PermanentCard->Set(MonthCardType::PermanentCard, RedDotPaths::CARD_PERMANENTCARD_RECEIVE);
}

void CardView::TakeGift() {
  auto gifts = GetSystem<IShopResSystem>()->GetShopRes(giftPosition);
  // Without a resource at the gift's position the click does nothing; otherwise the first one is
  // taken.
  if (!gifts.empty()) SendCommand(GameLogic::WatchResAdCommand(gifts.front(), false));
}

}  // namespace App::Runtime::View
