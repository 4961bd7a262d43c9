/*
 * Keeps a player's progress in two separate lines of chapters, normal and elite, in one record.
 * The functions that `AddChapters` registers fill this record for a new player, report the normal
 * progress for tasks on entering, and send both lines to the client. `PassChapters` moves one line
 * and answers with the same `Tell` that sends the data otherwise.
 */
#include "Chapters.h"

#include "Backend.h"
#include "Features.h"
#include "config/economy/Tasks.h"
#include "config/modes/Chapters.h"

/// The normal and the elite chapters.
namespace Backend {
namespace {

namespace G = App::Protobuf;

/// How far the player is in the normal or the elite chapters.
struct Line {
  // Both are ids of rows in the chapter table; 0 in `passed` means that no chapter is won.
  int32_t current = 0, passed = 0, sweeps = 0;
  int64_t idleSince = 0;
};
BOOST_DESCRIBE_STRUCT(Line, (), (current, passed, sweeps, idleSince))

struct Chapters {
  static constexpr std::string_view Record = "chapters";
  Line normal, elite;
};
BOOST_DESCRIBE_STRUCT(Chapters, (), (normal, elite))

template <class Reply>
void Tell(const Call& call, const Line& line, Cfg::ChapterType type, Reply& reply) {
  auto& chapter = *reply.mutable_chapter();
  chapter.set_current_chapter_cfg_id(line.current);
  chapter.set_highest_passed_chapter_cfg_id(line.passed);
  chapter.set_sweep_count(line.sweeps);
  chapter.set_idle_start_timestamp(line.idleSince);
  for (const auto& row : call.tables.TbChapter.DataList()) {
    if (row.Type != type) continue;
    auto& status = *reply.add_chapter_status_list();
    // Only the highest chapter won is stored, so ids must ascend within a line: with 2 stored,
    // chapters 1 and 2 count as passed.
    bool passed = row.Id <= line.passed;
    status.set_chapter_cfg_id(row.Id);
    status.set_reward_progress(passed ? 1.0f : 0.0f);
    status.set_highest_wave(passed ? row.WaveUplimit : 0);
    for (size_t box = 0; box < call.tables.TbChapterReward.Get(row.Id).ProgressRewards.size(); ++box)
      status.add_progress_box_reward_status_list(passed ? 2 : 1);
  }
}

}  // namespace

// The type of the chapter decides which line is compared. An id that isn't in the table is
// compared with the normal line.
bool HasPassed(const Call& call, int32_t chapter) {
  const auto* row = call.tables.TbChapter.GetOrDefault(chapter);
  const auto& mine = call.My<Chapters>();
  return (row && row->Type == Cfg::ChapterType::Elite ? mine.elite : mine.normal).passed >= chapter;
}

int32_t HighestPassed(Account& account, int32_t world) { return account.Get<Chapters>(world).normal.passed; }

void PassChapters(Call& call, int32_t id) {
  const auto* row = call.tables.TbChapter.GetOrDefault(id);
  if (!row) throw Refusal("章节不存在");
  bool isElite = row->Type == Cfg::ChapterType::Elite;
  Line& line = isElite ? call.My<Chapters>().elite : call.My<Chapters>().normal;
  const auto* next = call.tables.TbChapter.GetOrDefault(id + 1);
  line.passed = id;
  // Lines end where the next id is missing or belongs to the other type. After the last chapter,
  // the player stays at it.
  line.current = next && next->Type == row->Type ? next->Id : id;
  if (isElite)
    Tell(call, line, row->Type, *call.reply.mutable_elite_chapter_set_highest_passed_response());
  else
    Tell(call, line, row->Type, *call.reply.mutable_normal_chapter_set_highest_passed_response());
  call.Reached<Cfg::Task::PassChapter>(id);
}

void AddChapters(Features& all) {
  all.begin.push_back([](Call& call) {
    // A grown player has won chapters 1 and 2, stands at 3, and has been idle for four hours
    // already. The elite line starts at 1001 either way.
    bool grown = call.options.grown;
    call.My<Chapters>() = {{grown ? 3 : 1, grown ? 2 : 0, 0, call.now - (grown ? 4 * 3600 : 0)},
                           {1001, 0, 0, call.now}};
  });
  all.enter.push_back([](Call& call) { call.Reached<Cfg::Task::PassChapter>(call.My<Chapters>().normal.passed); });
  all.tell.push_back([](Call& call) {
    const auto& mine = call.My<Chapters>();
    Tell(call, mine.normal, Cfg::ChapterType::Normal, *call.reply.mutable_normal_chapter_data_response());
    Tell(call, mine.elite, Cfg::ChapterType::Elite, *call.reply.mutable_elite_chapter_data_response());
  });
}

}  // namespace Backend
