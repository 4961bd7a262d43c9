/*
 * Declares the chapter system: moving between chapters, running their battles, and handing out
 * idle and box rewards. A battle starts with EnterDungeon, may ask for its drops with
 * DungeonInfoSync and reports its end through DungeonResult; the last two answer through a
 * callback. Three flags are kept here for other code to read and set, and ClearData belongs to a
 * change of account.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/interfaces/chapters/IChapterSystem.h"

namespace App::Protobuf {
class ChapterEnterDungeonResponse;
}

namespace App::Runtime::Modules {

class ChapterSystem : public Brook::Runtime::AbstractSystem, public IChapterSystem, public IClearData {
 public:
  void SwitchChapter(SwitchDirection direction) override;
  void JumpToChapter(int32_t chapterId) override;
  void ChangeChapterType(Cfg::ChapterType type) override;
  int32_t OpenableChapterUpperLimit(Cfg::ChapterType type) const override;
  int32_t OpenableChapterUpperLimit(int32_t chapterId) const override;
  int32_t AlreadyUnlockChapterUpperLimit(Cfg::ChapterType type) const override;
  bool IsPassed(int32_t chapterId) const override;

  std::vector<ChapterEnemyData> GetChapterEnemyDataList(int32_t chapterId) const override;
  void EnterDungeon(int32_t chapterId) override;
  // The callback may get an empty optional. DefaultBattleDropDataProvider turns that into an empty
  // list.
  void DungeonInfoSync(int32_t chapterId, int32_t highestWave,
                       std::function<void(std::optional<std::vector<GeneralItemData>>)> callback) override;
  // The callback's bool tells whether the result was taken. DefaultBattleDropDataProvider records
  // the win or loss only after true.
  void DungeonResult(const Api::ChapterDungeonResultRequestData& data, std::function<void(bool)> callback) override;
  bool LastBattleWin() const override { return lastBattleWin_; }
  void SetLastBattleWin(bool isWin) override { lastBattleWin_ = isWin; }
  bool IsUseChargeAddWeight() const override { return isUseChargeAddWeight_; }
  void SetIsUseChargeAddWeight(bool use) override { isUseChargeAddWeight_ = use; }

  void DungeonSweep(Cfg::ChapterType type) override;
  void GetIdleRewards(RewardCallback callback) override;
  void GetQuickHangUpReward(RewardCallback callback) override;
  int32_t GetQuickHangUpGainCount() const override;
  // Derived from the count at each call, so the two answers can't drift apart.
  bool CanQuickHangUpGain() const override { return GetQuickHangUpGainCount() > 0; }
  int64_t GetIdleGoldEarningsPerMinute() const override;
  float GetIdleGoldEarningsAdditionPercent() const override;
  int64_t GetIdleGoldEarningsPerMinuteWithAddition() const override;
  void GetChapterBoxReward(int32_t chapterId, int32_t rewardBoxIndex) override;
  // A result above 0 is a chapter's id. The red dots in Chapters.cpp take anything else as no box
  // on that side.
  int32_t GetClosestUnreceivedBoxRewardChapterId(SwitchDirection direction) const override;

  void GMChapterSetHighestPassed(int32_t chapterId) override;

  bool CanShowFeatureUnlockView() const override { return canShowFeatureUnlockView_; }
  void SetCanShowFeatureUnlockView(bool can) override { canShowFeatureUnlockView_ = can; }

  /// Another account starts without a lost battle or a pending request.
  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  void StartBattle(const Protobuf::ChapterEnterDungeonResponse& accepted);
  int32_t HighestUnlockedEliteChapter() const;

  // The last battle counts as won until a caller of SetLastBattleWin says otherwise.
  bool canShowFeatureUnlockView_ = true, lastBattleWin_ = true, isUseChargeAddWeight_ = false;
  OneAtATime entering_;
};

}  // namespace App::Runtime::Modules
