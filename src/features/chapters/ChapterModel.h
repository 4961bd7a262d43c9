/*
 * Declares the store of chapter progress behind IChapterModel. Server replies change it through
 * the private Update overloads, while a few setters let other code adjust single values between
 * replies. Getters return references and pointers into this state or the config tables, so callers
 * see later changes and should not keep them across ClearData.
 */
#pragma once
#include <map>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/chapters/IChapterModel.h"

namespace App::Protobuf {
// Declared only, so that including this header does not pull in the generated protobuf code.
class ChapterDbModelPb;
class ChapterStatusDbModelPb;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

class ChapterModel : public Brook::Runtime::AbstractModel, public IChapterModel, public IClearData {
 public:
  const Cfg::ChapterCfg* CurrentChapterCfg() const override;
  // Neither checks the id nor sends an event; ChapterSystem::JumpToChapter adds the event.
  void SetCurrentChapter(int32_t chapterId) override { currentChapterId_ = chapterId; }

  const ChapterData& NormalChapterData() const override { return normal_; }
  const ChapterData& EliteChapterData() const override { return elite_; }
  const ChapterData& GetChapterData(Cfg::ChapterType type) const override;
  const Cfg::ChapterCfg* HighestPassedNormalChapterCfg() const override {
    return GetCfg(normal_.HighestPassedChapterCfgId);
  }
  const Cfg::ChapterCfg* HighestPassedEliteChapterCfg() const override {
    return GetCfg(elite_.HighestPassedChapterCfgId);
  }
  const ChapterStatusDbModel* GetChapterStatus(int32_t chapterId) const override;
  RewardStatus GetChapterProgressBoxStatus(int32_t chapterId, int32_t index) const override;
  int64_t IdleTotalSeconds() const override;
  // Overwrites just this field of the normal record. The next full record from the server replaces
  // it again.
  void SetIdleStartTimestamp(int64_t time) override { normal_.IdleStartTimestamp = time; }
  void SetQuickHangUpRewardUsedCount(int32_t count) override { normal_.QuickHangUpRewardUsedCount = count; }

  const Cfg::ChapterCfg* GetCfg(int32_t chapterId) const override;
  std::vector<const Cfg::ChapterCfg*> GetCfgs(Cfg::ChapterType type) const override;
  const Cfg::ChapterConstantCfg* ChapterConstant() const override;
  const Cfg::ChapterRewardCfg* GetRewardCfg(int32_t chapterId) const override;
  const Cfg::EnemyCfg* GetEnemyCfg(int32_t enemyId) const override;
  const Cfg::ChapterWordEntryCfg* GetWordEntryCfg(int32_t wordEntryId) const override;
  std::vector<int32_t> GetWordEntryIds(int32_t chapterId) const override;
  std::vector<const Cfg::ChapterWordEntryCfg*> GetWordEntryCfgs(int32_t chapterId) const override;
  std::vector<int32_t> GetWordEntrySkillIds(int32_t chapterId) const override;
  int32_t GetMaxChapterId(Cfg::ChapterType type) const override;
  int32_t GetMaxChapterId(int32_t chapterId) const override;
  int32_t GetMinChapterId(Cfg::ChapterType type) const override;
  int32_t GetMinChapterId(int32_t chapterId) const override;
  int32_t GetChapterNumber(int32_t chapterId) const override;

  bool IsLoseInLastChapterBattle() const override { return isLoseInLastChapterBattle_; }
  void SetIsLoseInLastChapterBattle(bool isLose) override { isLoseInLastChapterBattle_ = isLose; }

  /// Another account has its own progress.
  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  // Defined in the source file, so they can be instantiated only there, where OnInit uses them.
  template <class Reply>
  void OnData(Cfg::ChapterType type);
  template <class Reply>
  void OnPassed(Cfg::ChapterType type);
  void Update(Cfg::ChapterType type, const Protobuf::ChapterDbModelPb& data);
  void Update(const Protobuf::ChapterStatusDbModelPb& status);

  ChapterData normal_, elite_;
  // Tells a default normal_ from one the server has sent.
  bool isNormalKnown_ = false;
  // Keyed by chapter id alone, so a normal and an elite chapter must not share an id.
  std::map<int32_t, ChapterStatusDbModel> statuses_;  // of both types
  int32_t currentChapterId_ = 0;                      // 0 until the server has sent one
  // Not part of the server's data; it changes only through its setter and ClearData.
  bool isLoseInLastChapterBattle_ = false;
};

}  // namespace App::Runtime::Modules
