/*
 * Turns the progress towards a reward into a list row and puts the rows into a list. A caller
 * builds a RechargeReward for each row, passes it through ToRow with a name, a red dot prefix and
 * a claim action, and gives the collected rows to FillList.
 */
#pragma once
#include "engine/ui/RecyclingList.h"
#include "features/activities/hub/OpActivityAccruedRechargeModel.h"
#include "features/shop/gifts/GiftPackItemViewModel.h"
#include "features/shop/gifts/screens/GiftPackItem.h"
#include "game/core/GameArchitecture.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"

/// Rewards for purchases, as the rows of a list.
namespace App::Runtime::View {

struct RechargeReward {
  int32_t id, current, target;
  GiftPackStatus status;
  // Refers to the caller's vector without owning it, so that must live until ToRow has returned.
  const std::vector<Cfg::item::Simple>& goods;
};

inline GiftPackItemViewModel ToRow(const RechargeReward& reward, std::string name, std::string_view dots,
                                   std::function<void()> claim) {
  // A claimed reward counts as reached too. With Received, isReached is true and canReceive false:
  // the button is yellow, reads as claimed and has no action. With NotReached both are false and
  // the button is green.
  bool canReceive = reward.status == GiftPackStatus::CanReceive,
       isReached = reward.status != GiftPackStatus::NotReached;
  return {.Id = reward.id,
          .Name = std::move(name),
          .ValueLabel = Text("{0}：", Text("累计")),
          .TargetValue = reward.target,
          .CurrentValue = static_cast<float>(reward.current),
          .IsEnough = isReached,
          .Status = reward.status,
          .ButtonBgColorType = isReached ? Cfg::GeneralColorType::Yellow : Cfg::GeneralColorType::Green,
          .ButtonName = canReceive  ? "领取"
                        : isReached ? "已领取"
                                    : "未达成",
          .OnPurchase = canReceive ? std::move(claim) : nullptr,
          .Items = GameArchitecture::Interface().GetSystem<Modules::IItemSystem>()->ToGeneralItems(reward.goods),
          .RedDotPath = fmt::format("{}/{}", dots, reward.id)};
}

/// Sorts claimed rewards to the end.
inline void FillList(Engine::RecyclingList& list, std::vector<GiftPackItemViewModel> rows) {
  // False sorts before true, so unclaimed rows come first, each group by id: with ids 1, 2, 3 and
  // 1 claimed, the order is 2, 3, 1.
  std::ranges::sort(rows, {},
                    [](const auto& row) { return std::pair(row.Status == GiftPackStatus::Received, row.Id); });
  ListAdapter<GiftPackItem, GiftPackItemViewModel>::On(list).SetItems(std::move(rows), true);
}

}  // namespace App::Runtime::View
