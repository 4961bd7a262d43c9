/*
 * Fills the parts from which the lucky draw screens are built: prizes, rewards for a number of
 * draws, the progress bar, winners and probabilities. Each part is given its data from outside and
 * writes it into its widgets. LuckyDrawReward passes the activity on to its LuckyDrawRewardItem
 * cells, and the two text rows share Describe for naming and colouring a prize.
 */
#include "features/activities/draws/screens/LuckyDrawItems.h"

#include <cmath>

#include "engine/base/Format.h"
#include "features/activities/draws/IOpActivityLuckyDrawSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

/// "Gem x 20" and another text, both in the colour of its quality.
static std::pair<std::string, std::string> Describe(const Cfg::item::Simple& reward, std::string_view more = {}) {
  auto& game = GameArchitecture::Interface();
  const auto* item = game.GetSystem<IItemSystem>()->GetCfg(reward.Id);
  // For an unknown item both texts are empty, the second one included, so a row shows no rate
  // without its prize.
  if (!item) return {};
  std::string color = game.GetModel<IQualityModel>()->GetColorString(item->Quality);
  // Counts below 1 are left out, and the name stands alone.
  std::string count = reward.Num >= 1 ? fmt::format(" x {}", reward.Num) : "";
  return {InColor(color, Text(item->Name) + count), InColor(color, more)};
}

void LuckyDrawItem::Set(const Cfg::LuckyDrawPoolCfg& cfg, int32_t alreadyReceivedCount) {
  generalItem->Set({.ItemId = cfg.Reward.Id, .ItemCount = cfg.Reward.Num});
  ShowSprite(*generalItem->background, FindSprite(cfg.Background));
  // With a limit of 5 and 2 received this shows 3/5 in green; after the fifth it shows 0/5 in red.
  int32_t left = cfg.CountLimit - alreadyReceivedCount;
  // A limit of 0 means unlimited: the text is still filled in, but its object is hidden.
  goLimit->SetActive(cfg.CountLimit > 0);
  txtLimit->text = Text("{0}：{1}/{2}", Text("限量"), left, cfg.CountLimit);
  const IColorModel& colors = *GetModel<IColorModel>();
  txtLimit->color = left < 1 ? colors.GetRedColor() : colors.GetGreenColor();
}

void LuckyDrawRewardItem::Set(int32_t rewardIndex, const OpActivityLuckyDrawData& activityData) {
  // The activity must have its table row, and the index must lie within its rewards; neither is
  // checked here.
  const auto& row = activityData.LuckyDrawCfg()->AccumulatedDrawRewards[rewardIndex];
  // 1 is a reward already received, 0 one that can be claimed, and a negative value one not yet
  // reached. Only 0 makes the cell clickable, while 0 and 1 both highlight the point.
  int32_t state = activityData.GetAccruedLuckyDrawRewardIsReceived(rewardIndex);
  GeneralItemData cell{.ItemId = row.Reward.Id, .ItemCount = row.Reward.Num, .ShowReceived = state == 1};
  cell.CanReceive = state == 0;
  if (state == 0)
    cell.OnClick = [this, activity = activityData.Id, rewardIndex] {
      GetSystem<IOpActivityLuckyDrawSystem>()->SignLuckyAccruedLuckyDraw(activity, rewardIndex);
    };
  generalItem->Set(cell);
  txtName->text = NameOf(GetSystem<IItemSystem>()->GetCfg(row.Reward.Id));
  txtCount->text = std::to_string(row.DrawCount);
  point->sprite = state < 0 ? progressPointNormal : progressPointHighlight;
}

void LuckyDrawReward::Set(const OpActivityLuckyDrawData& activityData) {
  txtDrawCount->text = std::to_string(activityData.DrawCount);
  txtTimeName->text = Text("{0}：", Text("活动剩余时间"));
  Countdown->Backward(activityData.EndsAt());
  const auto& rows = activityData.LuckyDrawCfg()->AccumulatedDrawRewards;
  float reached = 0;
  auto cells = ShowPlaces(*rewards, rows.size());
  for (size_t i = 0; i < cells.size(); ++i) {
    cells[i]->Get<LuckyDrawRewardItem>()->Set(static_cast<int32_t>(i), activityData);
    // The last reward reached decides, so the rows must be in ascending order of DrawCount. With
    // rewards at 10, 20 and 50 and 25 draws made, the bar ends at the second cell; it does not
    // grow between rewards, and before the first its length is 0.
    if (activityData.DrawCount >= rows[i].DrawCount) reached = cells[i]->Rect()->AnchoredPosition().x;
  }
  // Only the width follows the progress; the height is kept.
  progress->SetSize({reached, progress->Size().y});
}

void LuckyDrawInfoItem::SetData(const LuckyDrawRewardData& data) {
  txtName->text = data.PlayerName;
  // Only the name with its count is wanted here, so the second text of the pair is dropped.
  txtReward->text = Text("{0}：{1}", InColor("#17aa2d", Text("获得了")),
                         Describe(Cfg::item::MakeSimple(data.ItemId, data.ItemCount)).first);
}

void LuckyDrawRuleItem::SetData(const LuckyDrawRuleItemViewModel& data) {
  // Rounds to two decimals of a percent: a rate of 1/3 gives 3333.33, then 3333, and shows as
  // 33.33%.
  std::string rate = Engine::Format("{0}%", std::nearbyint(data.Rate * 10000) / 100);
  std::tie(txtReward->text, txtRate->text) = Describe(data.Reward, rate);
}

}  // namespace App::Runtime::View
