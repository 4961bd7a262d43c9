/*
 * Keeps the player's chapter progress as the server last sent it and answers lookups in the
 * chapter tables. OnInit subscribes to the server's messages; each reply goes through the Update
 * overloads into normal_, elite_ and statuses_, and an event then tells the rest of the game.
 * Lookups of a single row give null for an unknown id, and the helpers built on them turn that
 * into 0 or an empty list.
 */
#include "features/chapters/ChapterModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "config/modes/Chapters.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/chapters.pb.h"
#include "game/core/GameEvents.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Cfg::ChapterType;
using Kestrel::App::Config::ConfigManager;

// OnData serves the full progress replies and OnPassed the replies that can move the player to
// another chapter. Both are templates because the normal and elite replies are separate message
// types with the same accessors.
void ChapterModel::OnInit() {
  OnData<Protobuf::NormalChapterDataResponse>(ChapterType::Normal);
  OnData<Protobuf::EliteChapterDataResponse>(ChapterType::Elite);
  OnPassed<Protobuf::NormalChapterDungeonResultResponse>(ChapterType::Normal);
  OnPassed<Protobuf::EliteChapterDungeonResultResponse>(ChapterType::Elite);
  OnPassed<Protobuf::NormalChapterSetHighestPassedResponse>(ChapterType::Normal);
  OnPassed<Protobuf::EliteChapterSetHighestPassedResponse>(ChapterType::Elite);
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::ChapterGetBoxRewardResponse>(
      [this](const Protobuf::ChapterGetBoxRewardResponse& reply) {
        // An absent sub-message would read as a default one and store a status under chapter 0.
        // The event goes out either way.
        if (reply.has_chapter_status()) Update(reply.chapter_status());
        SendEvent<ChapterBoxRewardRefreshEvent>();
      }));
}

template <class Reply>
void ChapterModel::OnData(ChapterType type) {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Reply>([this, type](const Reply& reply) {
    for (const auto& status : reply.chapter_status_list()) Update(status);
    Update(type, reply.chapter());
    // Only fills in a missing choice, so a later data reply does not pull the player away from the
    // chapter being viewed. Whichever type arrives first decides.
    if (!currentChapterId_) currentChapterId_ = GetChapterData(type).CurrentChapterCfgId;
    SendEvent<ChapterDataUpdateEvent>();
  }));
}

template <class Reply>
void ChapterModel::OnPassed(ChapterType type) {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Reply>([this, type](const Reply& reply) {
    for (const auto& status : reply.chapter_status_list()) Update(status);
    Update(type, reply.chapter());
    // Unlike in OnData, the current chapter is replaced even if one is already chosen.
    currentChapterId_ = GetChapterData(type).CurrentChapterCfgId;
    SendEvent(ChapterPassedRefreshEvent{GetChapterData(type)});
  }));
}

// Replaces the whole record of one type, including values set locally through the setters since
// the last reply.
void ChapterModel::Update(ChapterType type, const Protobuf::ChapterDbModelPb& data) {
  ChapterData made{.CurrentChapterCfgId = data.current_chapter_cfg_id(),
                   .IdleStartTimestamp = data.idle_start_timestamp(),
                   .HighestPassedChapterCfgId = data.highest_passed_chapter_cfg_id(),
                   .SweepCount = data.sweep_count(),
                   .SweepTimestamp = data.sweep_timestamp(),
                   .ChapterType = type};
  // The three counters filled in below are kept for normal chapters only, so the elite record
  // leaves them at their defaults.
  if (type == ChapterType::Elite) {
    elite_ = made;
    return;
  }
  made.QuickHangUpRewardUsedCount = data.quick_hang_up_reward_used_count();
  made.DropDoubleRewardCount = data.drop_double_reward_count();
  made.DropDoubleRewardTimestamp = data.drop_double_reward_timestamp();
  // Compared before normal_ is overwritten. Going from 12 to 13 counts as a change, 12 to 12 does
  // not. The first reply always counts, since an id equal to the default one would otherwise look
  // unchanged.
  bool hasPassedMore = !isNormalKnown_ || normal_.HighestPassedChapterCfgId != made.HighestPassedChapterCfgId;
  normal_ = made;
  isNormalKnown_ = true;
  // Sent after normal_ is stored, so listeners that check unlocks read the new progress.
  if (hasPassedMore) SendEvent<UnlockChangedEvent>();
}

void ChapterModel::Update(const Protobuf::ChapterStatusDbModelPb& status) {
  ChapterStatusDbModel& made = statuses_[status.chapter_cfg_id()];
  // The box list starts empty again, so a repeated status replaces the old boxes instead of adding
  // to them.
  made = {status.chapter_cfg_id(), status.reward_progress(), status.highest_wave(), {}};
  for (int32_t box : status.progress_box_reward_status_list())
    made.ProgressBoxRewardStatusList.push_back(static_cast<RewardStatus>(box));
}

// Resetting isNormalKnown_ makes the next normal reply send UnlockChangedEvent, and a current
// chapter of 0 lets OnData choose one again. The subscriptions stay.
void ChapterModel::ClearData() {
  normal_ = elite_ = {};
  isNormalKnown_ = isLoseInLastChapterBattle_ = false;
  statuses_.clear();
  currentChapterId_ = 0;
}

const ChapterData& ChapterModel::GetChapterData(ChapterType type) const {
  return type == ChapterType::Elite ? elite_ : normal_;
}

// The pointer stays valid while other statuses are added, as std::map does not move its nodes, but
// ClearData ends it.
const ChapterStatusDbModel* ChapterModel::GetChapterStatus(int32_t chapterId) const {
  auto status = statuses_.find(chapterId);
  return status == statuses_.end() ? nullptr : &status->second;
}

RewardStatus ChapterModel::GetChapterProgressBoxStatus(int32_t chapterId, int32_t index) const {
  const auto* status = GetChapterStatus(chapterId);
  // The index counts from 0. An unknown chapter and an index outside the list both give None.
  if (!status || index < 0 || index >= std::ssize(status->ProgressBoxRewardStatusList)) return RewardStatus::None;
  return status->ProgressBoxRewardStatusList[index];
}

// Counts from the normal record only; the elite start time plays no part.
int64_t ChapterModel::IdleTotalSeconds() const {
  return Kestrel::Core::Utils::TimeUtil::CurrentUnixSeconds() - normal_.IdleStartTimestamp;
}

/// If the tables no longer have the current chapter, the last normal one.
const Cfg::ChapterCfg* ChapterModel::CurrentChapterCfg() const {
  const auto* row = GetCfg(currentChapterId_);
  // With id 0 there is no fallback: before the server has sent a chapter, the lookup's own result
  // is returned.
  return row || !currentChapterId_ ? row : GetCfg(GetMaxChapterId(ChapterType::Normal));
}

const Cfg::ChapterCfg* ChapterModel::GetCfg(int32_t chapterId) const {
  return FindRow(&Cfg::Tables::TbChapter, chapterId);
}

// Keeps the order of the table, which GetChapterNumber relies on.
std::vector<const Cfg::ChapterCfg*> ChapterModel::GetCfgs(ChapterType type) const {
  std::vector<const Cfg::ChapterCfg*> rows;
  for (const auto& row : RowsOf(&Cfg::Tables::TbChapter))
    if (row.Type == type) rows.push_back(&row);
  return rows;
}

const Cfg::ChapterConstantCfg* ChapterModel::ChapterConstant() const {
  const auto& tables = ConfigManager::Tables();
  return tables ? &tables->TbChapterConstant.Data() : nullptr;
}

const Cfg::ChapterRewardCfg* ChapterModel::GetRewardCfg(int32_t chapterId) const {
  return FindRow(&Cfg::Tables::TbChapterReward, chapterId);
}

const Cfg::EnemyCfg* ChapterModel::GetEnemyCfg(int32_t enemyId) const { return FindRow(&Cfg::Tables::Enemy, enemyId); }

const Cfg::ChapterWordEntryCfg* ChapterModel::GetWordEntryCfg(int32_t wordEntryId) const {
  return FindRow(&Cfg::Tables::TbChapterWordEntry, wordEntryId);
}

std::vector<int32_t> ChapterModel::GetWordEntryIds(int32_t chapterId) const {
  const auto* row = GetCfg(chapterId);
  return row ? row->WordEntryList : std::vector<int32_t>();
}

std::vector<const Cfg::ChapterWordEntryCfg*> ChapterModel::GetWordEntryCfgs(int32_t chapterId) const {
  const auto* row = GetCfg(chapterId);
  return row ? row->WordEntryList_Ref : std::vector<const Cfg::ChapterWordEntryCfg*>();
}

std::vector<int32_t> ChapterModel::GetWordEntrySkillIds(int32_t chapterId) const {
  std::vector<int32_t> skills;
  for (const auto* entry : GetWordEntryCfgs(chapterId)) skills.push_back(entry->SkillId);
  return skills;
}

int32_t ChapterModel::GetMaxChapterId(ChapterType type) const {
  auto rows = GetCfgs(type);
  // The rows are pointers, and the projection compares them by Id, not by address. The result is 0
  // if the type has no chapters.
  return rows.empty() ? 0 : (*std::ranges::max_element(rows, {}, &Cfg::ChapterCfg::Id))->Id;
}

int32_t ChapterModel::GetMinChapterId(ChapterType type) const {
  auto rows = GetCfgs(type);
  return rows.empty() ? 0 : (*std::ranges::min_element(rows, {}, &Cfg::ChapterCfg::Id))->Id;
}

// Takes any chapter of the wanted type, not the type itself; an unknown id gives 0.
int32_t ChapterModel::GetMaxChapterId(int32_t chapterId) const {
  const auto* row = GetCfg(chapterId);
  return row ? GetMaxChapterId(row->Type) : 0;
}

int32_t ChapterModel::GetMinChapterId(int32_t chapterId) const {
  const auto* row = GetCfg(chapterId);
  return row ? GetMinChapterId(row->Type) : 0;
}

// The position within the chapter's own type, counted from 1. If the normal rows have ids 101, 102
// and 103, chapter 102 is number 2. The search compares row addresses, so GetCfg and GetCfgs must
// reach the same table rows.
int32_t ChapterModel::GetChapterNumber(int32_t chapterId) const {
  const auto* row = GetCfg(chapterId);
  if (!row) return 0;
  auto rows = GetCfgs(row->Type);
  return static_cast<int32_t>(std::ranges::find(rows, row) - rows.begin()) + 1;
}

}  // namespace App::Runtime::Modules
