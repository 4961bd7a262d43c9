#pragma once
#include "config/Shared.h"
#include "engine/ui/Widgets.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// What a range of ranks wins.
struct DragonRewardItem {
  std::vector<Cfg::item::Simple> RewardItems;
  std::string Rank;     // "4", "4~10" or "11+"
  int32_t RankInt = 0;  // the best of them
};

DragonRewardItem FormatRankReward(const Cfg::RangeValue& rank, std::vector<Cfg::item::Simple> rewards);
/// Formats all rows of a table.
template <class Table>
std::vector<DragonRewardItem> FormatRankRewards(const Table& rows) {
  std::vector<DragonRewardItem> items;
  for (const auto& row : rows) items.push_back(FormatRankReward(row.Rank, row.Rewards));
  return items;
}

/// The row for such a range. If it begins with rank 1, 2 or 3, it shows a medal instead of the text: tables give each
/// of these ranks a row of its own.
class DragonRewardRow : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> rank;
  Engine::Ref<Engine::SceneObject> Rewards, One, Two, Three;

  void Set(const DragonRewardItem& data);
};
BOOST_DESCRIBE_STRUCT(DragonRewardRow, (), (rank, Rewards, One, Two, Three))

/// The list of what each rank wins, for every mode that has ranks:
///
///   Ui().adapter->SetItems(FormatRankRewards(Rows().PvpArenaRankDayReward.DataList()));
class DragonRewardViewListAdapter : public ListAdapter<DragonRewardRow, DragonRewardItem> {};
BOOST_DESCRIBE_STRUCT(DragonRewardViewListAdapter, (), ())

/// Fills item cells below `root`: as many as there are items.
void ShowItems(Engine::SceneObject& root, const std::vector<Cfg::item::Simple>& items);

}  // namespace App::Runtime::View
