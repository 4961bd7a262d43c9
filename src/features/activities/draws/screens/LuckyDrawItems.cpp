#include "features/activities/draws/screens/LuckyDrawItems.h"

#include <cmath>

#include "engine/base/Format.h"
#include "features/activities/draws/IOpActivityLuckyDrawSystem.h"
#include "features/activities/hub/screens/ActivityTime.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

/// "Gem x 20", in the colour of its quality.
static std::string Describe(const Cfg::item::Simple& reward) {
  auto& game = GameArchitecture::Interface();
  const auto* item = game.GetSystem<IItemSystem>()->GetCfg(reward.Id);
  if (!item) return {};
  std::string count = reward.Num >= 1 ? fmt::format(" x {}", reward.Num) : "";
  return fmt::format("<color={}>{}{}</color>", game.GetModel<IQualityModel>()->GetColorString(item->Quality),
                     Text(item->Name), count);
}

void LuckyDrawItem::Set(const Cfg::LuckyDrawPoolCfg& cfg, int32_t alreadyReceivedCount) {
  generalItem->Set({.ItemId = cfg.Reward.Id, .ItemCount = cfg.Reward.Num, .UseQualityBg = false});
  ShowSprite(*generalItem->background, FindSprite(cfg.Background));
  int32_t left = cfg.CountLimit - alreadyReceivedCount;
  goLimit->SetActive(cfg.CountLimit > 0);
  txtLimit->text = Engine::Format(Text("{0}：{1}/{2}"), Text("限量"), left, cfg.CountLimit);
  const IColorModel& colors = *GetModel<IColorModel>();
  txtLimit->color = left < 1 ? colors.GetRedColor() : colors.GetGreenColor();
}

void LuckyDrawRewardItem::Set(int32_t rewardIndex, const OpActivityLuckyDrawData& activityData) {
  const auto& row = activityData.LuckyDrawCfg()->AccumulatedDrawRewards[rewardIndex];
  int32_t state = activityData.GetAccruedLuckyDrawRewardIsReceived(rewardIndex);
  GeneralItemData cell{.ItemId = row.Reward.Id, .ItemCount = row.Reward.Num, .ShowReceived = state == 1};
  cell.CanReceive = state == 0;
  if (state == 0)
    cell.OnClick = [this, activity = activityData.Id, rewardIndex] {
      GetSystem<IOpActivityLuckyDrawSystem>()->SignLuckyAccruedLuckyDraw(activity, rewardIndex);
    };
  generalItem->Set(cell);
  txtCount->text = std::to_string(row.DrawCount);
  point->sprite = state < 0 ? progressPointNormal : progressPointHighlight;
}

void LuckyDrawReward::Set(const OpActivityLuckyDrawData& activityData) {
  txtDrawCount->text = std::to_string(activityData.DrawCount);
  ShowTimeLeft(activityData, *Countdown, *timeLeft);
  const auto& rows = activityData.LuckyDrawCfg()->AccumulatedDrawRewards;
  // The lit part ends at the player's progress, also between two rewards.
  auto draws = static_cast<float>(activityData.DrawCount);
  float light = 0, lastPlace = 0, lastCount = 0;
  auto cells = ShowPlaces(*rewards, rows.size());
  for (size_t i = 0; i < cells.size(); ++i) {
    cells[i]->Get<LuckyDrawRewardItem>()->Set(static_cast<int32_t>(i), activityData);
    float place = cells[i]->Get<Engine::RectTransform>()->AnchoredPosition().x;
    auto count = static_cast<float>(rows[i].DrawCount);
    if (draws > lastCount)
      light = lastPlace + (place - lastPlace) * std::min((draws - lastCount) / std::max(count - lastCount, 1.0f), 1.0f);
    lastPlace = place;
    lastCount = count;
  }
  progress->SetSize({light, progress->Size().y});
}

void LuckyDrawInfoItem::SetData(const LuckyDrawRewardData& data) {
  txtName->text = data.PlayerName;
  txtReward->text = InGreen(Text("获得了")) + " " + Describe(Cfg::item::MakeSimple(data.ItemId, data.ItemCount));
}

void LuckyDrawRuleItem::SetData(const LuckyDrawRuleItemViewModel& data) {
  txtReward->text = Describe(data.Reward);
  txtRate->text = Engine::Format("{0}%", std::nearbyint(data.Rate * 10000) / 100);
}

}  // namespace App::Runtime::View
