/*
 * Connects battles to the chapter system for rewards: it reports a finished battle, fetches the
 * drops so far and counts the double rewards left. The callbacks of the chapter system are wrapped
 * in an Answer, which the coroutines await. The chapter comes from the extra data, except for the
 * current drops, where the running battle names it.
 */
#include "features/chapters/DefaultBattleDropDataProvider.h"

#include "battle/core/Battle.h"
#include "config/modes/Chapters.h"
#include "engine/base/Numbers.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "net/feature_api/DungeonApis.h"
#include "net/transport/Answer.h"

namespace App::Runtime::Modules {

using Kestrel::App::Api::Answer;

Engine::Task<bool> DefaultBattleDropDataProvider::GetReward(std::string extraData, bool isSuc, bool isDouble,
                                                            int process, float score, int64_t) {
  // Text that isn't a number becomes 0 and then fails the row check below, so bad extra data
  // throws before anything is sent.
  int32_t chapterId = Engine::ParseNumber<int32_t>(extraData).value_or(0);
  const auto* row = GetModel<IChapterModel>()->GetCfg(chapterId);
  if (!row) throw Engine::ArgumentError("There is no chapter '" + extraData + "'.");
  // Copied before the wait, so nothing after it needs the row.
  std::string giftPack = row->FaildPopCustomGiftName;
  Answer<bool> answer;
  GetSystem<IChapterSystem>()->DungeonResult({.ChapterId = chapterId,
                                              .IsWin = isSuc,
                                              .RewardProgress = score,
                                              .HighestWave = process,
                                              .RewardMultiplier = isDouble ? 2 : 1,
                                              .ChapterType = row->Type,
                                              .ExtraData = extraData},
                                             answer);
  // A refused result leaves the last-win flag as it was and pops up no gift pack.
  if (!co_await answer) co_return false;  // the player may try again
  GetSystem<IChapterSystem>()->SetLastBattleWin(isSuc);
  if (!isSuc && !giftPack.empty()) GetArchitecture().SendEvent(GiftPackCustomPopEvent{giftPack});
  co_return true;
}

Engine::Task<std::vector<GeneralItemData>> DefaultBattleDropDataProvider::GetCurDropRewardList(int process) {
  const auto& battle = Game::Runtime::System::Battle::Battle::Current().Entry;
  const auto* current = GetModel<IChapterModel>()->GetCfg(battle.ChapterId);
  // A battle whose chapter has no row yields an empty list, where GetReward would throw.
  if (!current) co_return std::vector<GeneralItemData>();
  Answer<std::optional<std::vector<GeneralItemData>>> answer;
  GetSystem<IChapterSystem>()->DungeonInfoSync(current->Id, process, answer);
  // A sync without an answer value also ends as an empty list, so callers can't tell it from a
  // battle without drops.
  co_return (co_await answer).value_or(std::vector<GeneralItemData>());
}

int DefaultBattleDropDataProvider::GetLeftDoubleTimes(const std::string& extraData) {
  const auto& chapters = *GetModel<IChapterModel>();
  const auto* row = chapters.GetCfg(Engine::ParseNumber<int32_t>(extraData).value_or(0));
  // Only normal chapters have double rewards. Unreadable extra data ends here too, as 0.
  if (!row || row->Type != Cfg::ChapterType::Normal) return 0;
  // With a limit of 5 and 2 already used, 3 are left.
  return chapters.ChapterConstant()->NormalChapterDoubleRewardLimit -
         chapters.NormalChapterData().DropDoubleRewardCount;
}

}  // namespace App::Runtime::Modules
