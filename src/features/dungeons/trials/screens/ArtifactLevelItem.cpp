/*
 * Shows one level according to its status, which decides the colour, the rewards, the button and
 * what a tap does. Statuses are compared by order, so in the enum the locked ones have to stay
 * below Open, and Open below Passed. Set can be called again for another level, so it switches the
 * lock objects both ways.
 */
#include "features/dungeons/trials/screens/ArtifactLevelItem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "features/dungeons/trials/screens/ArtifactDungeonItem.h"
#include "game/interfaces/dungeons/trials/IArtifactDungeonSystem.h"
#include "ui/kit/GeneralArtifactItem.h"
#include "ui/kit/ListAdapter.h"
#include "ui/main/popups/AskLineUp.h"

namespace App::Runtime::View {

using Modules::IArtifactDungeonSystem;
using Modules::TrialStatus;

static std::vector<GeneralArtifactItemData> RewardsOf(const Cfg::ArtifactDungeonLevelCfg& level, bool isPassed) {
  std::vector<GeneralArtifactItemData> rewards;
  // First-pass rewards are shown until the level is passed, then its drops. A drop is shown with
  // its minimum count, so one that gives at least 2 reads 2.
  if (!isPassed)
    for (const auto& item : level.FirstPassRewards)
      rewards.push_back({.itemData = {.ItemId = item.Id, .ItemCount = item.Num}, .isFrist = true});
  else
    for (const auto& item : level.DropRangeItem)
      rewards.push_back({.itemData = {.ItemId = item.ItemID, .ItemCount = item.DropMinCount}});
  return rewards;
}

void ArtifactLevelItem::Set(const Modules::ArtifactDungeonLevelData& data) {
  const auto* level = Rows().ArtifactDungeonLevel.GetOrDefault(data.Id);
  if (!level || !level->DungeonID_Ref) return;
  const auto& dungeon = *level->DungeonID_Ref;
  bool isLocked = data.passStatus < TrialStatus::Open, isPerfect = data.passStatus == TrialStatus::Perfect;
  // A colour that can't be parsed leaves the background as it was.
  if (auto color = Engine::Color::Parse(isLocked ? "#525152" : dungeon.LevelColor)) imgBg->color = *color;
  txtLvl->text = std::to_string(level->LevelDifficult);
  ListAdapter<GeneralArtifactItem, GeneralArtifactItemData>::On(*rewardList)
      .SetItems(RewardsOf(*level, data.passStatus >= TrialStatus::Passed));
  objChallengeDesc->SetActive(!isLocked && !isPerfect);
  objLockBg->SetActive(isLocked);
  objLockBtn->SetActive(isLocked);
  challengeBtn->Object().SetActive(!isLocked);
  // The button is hidden by now, so its handler and price needn't be set.
  if (isLocked) return;

  // Takes copies of the ids, because the tap comes after data and the local references are gone.
  auto fight = [this, dungeonId = dungeon.ID, levelId = data.Id, isPerfect] {
    auto trials = GetSystem<IArtifactDungeonSystem>();
    // A perfect level is swept at once, without the line-up question that comes before a fight.
    if (isPerfect) return trials->SweepDungeon(dungeonId, levelId);
    AskLineUp([=] { trials->EnterDungeon(dungeonId, levelId); });
  };
  challengeBtn->Init(fight).SetPrice(dungeon.BattleCost, isPerfect ? "扫荡" : "挑战");
  challengeBtn->Object().Get<Engine::Image>()->sprite = isPerfect ? spSweep : spChallenge;
  challengeBtn->label->color = Engine::Color::Rgb(isPerfect ? 0xFFF6E3 : 0x3A2408);
  challengeBtn->SetRedDotListener(PathsOf(dungeon.Name).Battle);
}

}  // namespace App::Runtime::View
