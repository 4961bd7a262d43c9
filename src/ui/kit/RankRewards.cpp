/*
 * Turns ranges of ranks and their rewards into list rows, and fills the widgets of such a row and
 * its item cells.
 */
#include "ui/kit/RankRewards.h"

#include "game/core/text/Text.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

DragonRewardItem FormatRankReward(const Cfg::RangeValue& rank, std::vector<Cfg::item::Simple> rewards) {
  // The missing upper bound is tested first, because the other two cases dereference it.
  std::string text = !rank.Max               ? fmt::format("{}+", rank.Min)
                     : *rank.Max == rank.Min ? fmt::format("{}", rank.Min)
                                             : fmt::format("{}~{}", rank.Min, *rank.Max);
  return {.RewardItems = std::move(rewards), .Rank = std::move(text), .RankInt = rank.Min};
}

void DragonRewardRow::Set(const DragonRewardItem& data) {
  rank->text = Text(data.Rank);
  ShowOnly(data.RankInt, {One, Two, Three});
  // A range 2~5 has RankInt 2, so its text would stay hidden.
  rank->Object().SetActive(data.RankInt > 3);
  ShowItems(*Rewards, data.RewardItems);
}

void ShowItems(Engine::SceneObject& root, const std::vector<Cfg::item::Simple>& items) {
  for (auto [cell, item] : ShowEach(root, items))
    cell.Get<GeneralItem>()->Set({.ItemId = item.Id, .ItemCount = item.Num});
}

}  // namespace App::Runtime::View
