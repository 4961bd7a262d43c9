#pragma once
#include "game/interfaces/chapters/ChapterEvents.h"

namespace Cfg {
struct ChapterCfg;
struct ChapterConstantCfg;
struct ChapterRewardCfg;
struct ChapterWordEntryCfg;
struct EnemyCfg;
}  // namespace Cfg

namespace App::Runtime::Modules {

/// The chapters, and how far the player has got. Rows belong to the tables in use: ask for them again after a wait.
/// Null for anything that doesn't exist, or before the tables are loaded.
class IChapterModel {
 public:
  virtual ~IChapterModel() = default;

  // The chapter that the screen shows and challenges.
  virtual const Cfg::ChapterCfg* CurrentChapterCfg() const = 0;
  virtual void SetCurrentChapter(int32_t chapterId) = 0;

  // The progress that the server has sent.
  virtual const ChapterData& NormalChapterData() const = 0;
  virtual const ChapterData& EliteChapterData() const = 0;
  virtual const ChapterData& GetChapterData(Cfg::ChapterType type) const = 0;
  virtual const Cfg::ChapterCfg* HighestPassedNormalChapterCfg() const = 0;
  virtual const Cfg::ChapterCfg* HighestPassedEliteChapterCfg() const = 0;
  virtual const ChapterStatusDbModel* GetChapterStatus(int32_t chapterId) const = 0;
  /// Boxes are counted from 0.
  virtual RewardStatus GetChapterProgressBoxStatus(int32_t chapterId, int32_t index) const = 0;
  /// Seconds since the player last collected his idle earnings.
  virtual int64_t IdleTotalSeconds() const = 0;
  virtual void SetIdleStartTimestamp(int64_t time) = 0;
  virtual void SetQuickHangUpRewardUsedCount(int32_t count) = 0;

  // The tables.
  virtual const Cfg::ChapterCfg* GetCfg(int32_t chapterId) const = 0;
  virtual std::vector<const Cfg::ChapterCfg*> GetCfgs(Cfg::ChapterType type) const = 0;
  virtual const Cfg::ChapterConstantCfg* ChapterConstant() const = 0;
  virtual const Cfg::ChapterRewardCfg* GetRewardCfg(int32_t chapterId) const = 0;
  virtual const Cfg::EnemyCfg* GetEnemyCfg(int32_t enemyId) const = 0;
  virtual const Cfg::ChapterWordEntryCfg* GetWordEntryCfg(int32_t wordEntryId) const = 0;
  virtual std::vector<int32_t> GetWordEntryIds(int32_t chapterId) const = 0;
  virtual std::vector<const Cfg::ChapterWordEntryCfg*> GetWordEntryCfgs(int32_t chapterId) const = 0;
  virtual std::vector<int32_t> GetWordEntrySkillIds(int32_t chapterId) const = 0;
  /// The last and the first chapter of a type, or of the type of a given chapter; 0 if there is none.
  virtual int32_t GetMaxChapterId(Cfg::ChapterType type) const = 0;
  virtual int32_t GetMaxChapterId(int32_t chapterId) const = 0;
  virtual int32_t GetMinChapterId(Cfg::ChapterType type) const = 0;
  virtual int32_t GetMinChapterId(int32_t chapterId) const = 0;
  /// The number that players see: the first chapter of each type is 1. 0 for an unknown one.
  virtual int32_t GetChapterNumber(int32_t chapterId) const = 0;

  /// Whether the last battle was one in a chapter or the abyss, and lost. The tutorial asks for it.
  virtual bool IsLoseInLastChapterBattle() const = 0;
  virtual void SetIsLoseInLastChapterBattle(bool isLose) = 0;
};

}  // namespace App::Runtime::Modules
