/*
 * Keeps a player's progress through two separate lines of chapters and calculates what he earns in
 * them. `Enter` takes the cost and draws a seed; `PreviewRewards` and `Finish` both pass through
 * `OfBattle` with that seed, so the client sees the rewards that it will get. `Finish` hands
 * `Reward` to `Battle::End`, which runs it once per battle, and `Reward` calls `Pass` after a
 * victory. Sweeps use `OfBattle` as well, while idle rewards depend on the highest normal chapter
 * passed. The counters of the day are shared by both lines and reset by a hook in `AddChapters`.
 */
#include "modes/Chapters.h"

#include "Backend.h"
#include "Chance.h"
#include "Features.h"
#include "Mails.h"
#include "Players.h"
#include "activities/Curiosities.h"
#include "config/Attributes.h"
#include "config/ItemType.h"
#include "config/Privileges.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Tasks.h"
#include "config/modes/Chapters.h"
#include "game/chapters.pb.h"
#include "game/items.pb.h"
#include "growth/Equipment.h"
#include "growth/Runes.h"
#include "modes/Battles.h"

/// The normal and elite chapters: battles, boxes, sweeps, and what heroes earn while the player is away.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::ChapterType;
using Kestrel::Protobuf::ErrorCode;

struct Chapter {
  // `PassChapters` fills this struct by position, so the order of the fields matters.
  int32_t highestWave = 0;
  float wallLeft = 0;  // share of the wall's HP after the best victory
  bool isWon = false;
  // Positions in the chapter's list of boxes in the table, starting at 0.
  std::vector<int32_t> opened;  // boxes
};
BOOST_DESCRIBE_STRUCT(Chapter, (), (highestWave, wallLeft, isWon, opened))

/// The player's progress in the normal or the elite chapters.
struct Line {
  // `current` is the chapter that the client offers: the one fought last, or the next after a new
  // one is passed. `passed` is the highest one won; 0: none.
  int32_t current = 0, passed = 0;
};
BOOST_DESCRIBE_STRUCT(Line, (), (current, passed))

struct Chapters {
  static constexpr std::string_view Record = "chapters";
  Line normal, elite;
  std::map<int32_t, Chapter> chapters;
  Battle fight;
  int64_t drops = 0;  // seeds the rewards of the battle, so that they match their preview
  // `idleSince` is when idle rewards were last collected, `passedAt` when a chapter of either line
  // was last passed for the first time.
  int64_t idleSince = 0, passedAt = 0;
  int32_t triesSincePassed = 0;
  int32_t sweeps = 0, quickIdles = 0, doubled = 0;  // today
};
BOOST_DESCRIBE_STRUCT(Chapters, (),
                      (normal, elite, chapters, fight, drops, idleSince, passedAt, triesSincePassed, sweeps, quickIdles,
                       doubled))

Line& LineOf(Chapters& mine, ChapterType type) { return type == ChapterType::Elite ? mine.elite : mine.normal; }

const Cfg::ChapterCfg& Row(const Call& call, int32_t id) { return NeedRow(call.tables.TbChapter, id, "章节不存在"); }

// Null at the end of a line, where the next id is missing or belongs to the other type.
const Cfg::ChapterCfg* NextOf(const Call& call, const Cfg::ChapterCfg& row) {
  const auto* next = call.tables.TbChapter.GetOrDefault(row.Id + 1);
  return next && next->Type == row.Type ? next : nullptr;
}

// The condition refers to normal chapters, even if the row is an elite one.
bool IsOpen(const Call& call, const Cfg::ChapterCfg& row) {
  return !row.UnlockCondition || call.My<Chapters>().normal.passed >= row.UnlockCondition->Chapter;
}

// `HpPercent` is in ten-thousandths: with half of the wall left, 0.5 * 10000 reaches boxes up to
// 5000. A box at 0 still needs a victory.
bool IsReached(const Chapter& chapter, const Cfg::ChapterProgressRewardData& box) {
  return chapter.isWon && chapter.wallLeft * 10000 >= static_cast<float>(box.HpPercent);
}

// --- Replies

void Tell(const Call& call, const Cfg::ChapterCfg& row, G::ChapterStatusDbModelPb& status) {
  // Works on a copy, so telling about a chapter that was never played adds no entry to the record.
  Chapter chapter = Engine::At(call.My<Chapters>().chapters, row.Id);
  status.set_chapter_cfg_id(row.Id);
  status.set_reward_progress(chapter.wallLeft);
  status.set_highest_wave(chapter.highestWave);
  int32_t place = 0;
  for (const auto& box : call.tables.TbChapterReward.Get(row.Id).ProgressRewards) {
    bool isOpened = Contains(chapter.opened, place++);
    // 3: opened; 2: can be opened; 1: not reached yet.
    status.add_progress_box_reward_status_list(isOpened ? 3 : IsReached(chapter, box) ? 2 : 1);
  }
}

template <class Reply>
void Tell(Call& call, ChapterType type, Reply& reply) {
  Chapters& mine = call.My<Chapters>();
  // Rows are appended below, so filling the same reply twice in a call would list the chapters
  // twice.
  reply.Clear();
  auto& line = *reply.mutable_chapter();
  line.set_current_chapter_cfg_id(LineOf(mine, type).current);
  line.set_highest_passed_chapter_cfg_id(LineOf(mine, type).passed);
  line.set_sweep_count(mine.sweeps);
  // If the clock was set back, the stored start may lie in the future; it is then limited to the
  // present.
  line.set_idle_start_timestamp(LimitTo(mine.idleSince, call.now));
  line.set_quick_hang_up_reward_used_count(mine.quickIdles);
  line.set_drop_double_reward_count(mine.doubled);
  for (const auto& row : call.tables.TbChapter.DataList())
    if (row.Type == type) Tell(call, row, *reply.add_chapter_status_list());
}

void TellAll(Call& call) {
  Tell(call, ChapterType::Normal, call.Reply<G::NormalChapterDataResponse>());
  Tell(call, ChapterType::Elite, call.Reply<G::EliteChapterDataResponse>());
}

// --- Rewards

/// A weight of 0.25 yields three items for 12 waves, and for 2 waves one item in half of all cases. `goldBonus` is in
/// ten-thousandths.
Items Gather(const Call& call, const std::vector<Cfg::ItemWeight>& list, double times, int64_t goldBonus) {
  int32_t gold = call.ItemOf(Cfg::ItemType::Gold).ID;
  Items rewards;
  for (const auto& entry : list) {
    // The small addition saves products such as 2.9999999 from being rounded down to 2. It is
    // subtracted again below, so that it doesn't raise the chance of another item.
    double count = static_cast<double>(entry.Weight) * times + 1e-3;
    double whole = std::floor(count);
    if (Chance() < count - whole - 1e-3) ++whole;
    int64_t number = static_cast<int64_t>(whole) * entry.Item.Num;
    // With 1000 gold, a bonus of 2500 adds 250. The division rounds down, so very small amounts
    // may gain nothing.
    if (entry.Item.Id == gold) number += number * goldBonus / 10000;
    if (number > 0) rewards.push_back(Cfg::item::MakeSimple(entry.Item.Id, number));
  }
  return rewards;
}

int64_t NewDrops() { return static_cast<int64_t>(Chance() * 1e15); }

/// Each wave counts, so even a defeat is rewarded.
Items OfBattle(const Call& call, const Cfg::ChapterCfg& row, int32_t waves, int32_t multiplier) {
  constexpr int32_t fragmentsOfLastWave = 4;
  // Has to come before the first draw. The preview and the result agree only while all draws below
  // depend on the seed and on things that don't change during the battle.
  ChanceSeed promised(call.My<Chapters>().drops);
  const auto& reward = call.tables.TbChapterReward.Get(row.Id);
  // The preview passes the client's number on unchecked, so it is limited here.
  waves = std::clamp(waves, 0, row.WaveUplimit);
  Items rewards = Gather(call, reward.BattleWaveRewards, waves,
                         int64_t{100} * call.Privilege<Cfg::Privilege::BattleGoldAddPercent>());
  // Multiplication comes after all draws, so doubling the rewards doesn't change which items are
  // drawn.
  Append(rewards, DrawEquipment(call, reward.BattleWavelEquipReward_Ref, waves));
  Append(rewards, DropCuriosities(call, row.Id, waves));
  for (auto& item : rewards) {
    // This goes by the number of waves, not by victory, and adds to items already drawn. Two
    // fragments become 2 + 4 = 6 after the last wave, and 12 if doubled.
    if (waves == row.WaveUplimit && call.tables.Item.Get(item.Id).Type == Cfg::ItemType::RandomItem)
      item.Num += fragmentsOfLastWave;
    item.Num *= multiplier;
  }
  return rewards;
}

/// Elite chapters don't show their boxes, so a victory gives their content directly.
Items OpenEliteBoxes(Call& call, const Cfg::ChapterCfg& row) {
  Items rewards;
  if (row.Type != ChapterType::Elite) return rewards;
  // Boxes are marked as opened here, so the caller has to hand out what is returned. A later,
  // better victory yields just the boxes that it newly reaches.
  Chapter& chapter = call.My<Chapters>().chapters[row.Id];
  int32_t place = 0;
  for (const auto& box : call.tables.TbChapterReward.Get(row.Id).ProgressRewards) {
    if (IsReached(chapter, box) && !Contains(chapter.opened, place)) {
      chapter.opened.push_back(place);
      Append(rewards, box.Rewards);
    }
    // Counts skipped boxes too, since the stored positions refer to the whole list.
    ++place;
  }
  return rewards;
}

// Rewards are per minute: 90 seconds count as 1.5 for items, but as 1 for equipment. Without a
// reward row for the highest normal chapter passed, there are none.
Items OfIdling(const Call& call, int64_t seconds) {
  const auto* row = call.tables.TbChapterReward.GetOrDefault(call.My<Chapters>().normal.passed);
  if (!row) return {};
  // The privilege is in percent and is multiplied by 100 to match the runes, which are added in
  // ten-thousandths: 20 percent and runes of 500 make 2500.
  Items rewards = Gather(call, row->IdleRewards, static_cast<double>(seconds) / 60,
                         int64_t{100} * call.Privilege<Cfg::Privilege::HangUpGainGoldAddPercent>() +
                             SumRunes(call, Cfg::Role::AttrType::GJSYP));
  Append(rewards, DrawEquipment(call, row->IdleEquipReward_Ref, seconds / 60));
  return rewards;
}

// --- Battles

void Enter(Call& call) {
  const auto& row = Row(call, call.Get<G::ChapterEnterDungeonRequest>().chapter_id());
  if (!IsOpen(call, row)) throw Refusal("章节未解锁", ErrorCode::LevelLow);
  RefreshStamina(call);
  call.Pay({row.EnterCost});
  Chapters& mine = call.My<Chapters>();
  mine.fight.Begin(call, row.Id);
  mine.drops = NewDrops();
  auto& reply = call.Reply<G::ChapterEnterDungeonResponse>();
  reply.set_chapter_id(row.Id);
  reply.set_last_passed_level_hours(static_cast<int32_t>((call.now - LimitTo(mine.passedAt, call.now)) / Hour));
  // Sends the number of earlier tries, so the first one after passing a chapter reports 0. Tries
  // in both lines count together.
  reply.set_add_weight_challenge_count(mine.triesSincePassed++);
  call.Progress<Cfg::Task::ChallengeChapter>();
  // An elite battle counts for both tasks.
  if (row.Type == ChapterType::Elite) call.Progress<Cfg::Task::ChallengeEliteChapter>();
}

// Calculates without giving or storing anything, so the client may ask repeatedly during a battle.
void PreviewRewards(Call& call) {
  const auto& request = call.Get<G::ChapterDungeonInfoSyncRequest>();
  Preview(OfBattle(call, Row(call, request.chapter_id()), request.highest_wave(), 1),
          call.Reply<G::ChapterDungeonInfoSyncResponse>());
}

void Pass(Call& call, const Cfg::ChapterCfg& row) {
  Chapters& mine = call.My<Chapters>();
  Line& line = LineOf(mine, row.Type);
  // Winning an old chapter again changes neither the time of the last success nor the number of
  // tries.
  if (row.Id <= line.passed) return;
  const auto* next = NextOf(call, row);
  line.passed = row.Id;
  // After the last chapter of a line, the player stays there.
  line.current = next ? next->Id : row.Id;
  mine.passedAt = call.now;
  mine.triesSincePassed = 0;
  if (row.Type == ChapterType::Elite)
    call.Reached<Cfg::Task::PassEliteChapter>(row.Id % 1000);  // tasks use the numbers that players see
  else
    call.Reached<Cfg::Task::PassChapter>(row.Id);
}

// Runs as the callback of `Battle::End`, for the first accepted result. Steps that change progress
// come before the rewards, which depend on it.
void Reward(Call& call, const Cfg::ChapterCfg& row, const G::ChapterDungeonResultRequest& request, int32_t waves) {
  Chapters& mine = call.My<Chapters>();
  int32_t multiplier = 1;
  // Any multiplier above 1 means double. Beyond the daily limit, the request isn't refused but
  // gets single rewards. A doubled defeat uses up one of the day's chances, too.
  if (request.reward_multiplier() > 1 && row.Type == ChapterType::Normal &&
      mine.doubled < call.tables.TbChapterConstant->NormalChapterDoubleRewardLimit) {
    multiplier = 2;
    ++mine.doubled;
  }
  Chapter& chapter = mine.chapters[row.Id];
  chapter.highestWave = std::max(chapter.highestWave, waves);
  // Has to precede `Pass`, which may move on to the next chapter. Winning chapter 5 for the first
  // time leads to 6, losing it leaves 5, and replaying 3 goes back to 3.
  LineOf(mine, row.Type).current = row.Id;
  if (request.is_win()) {
    chapter.isWon = true;
    float left = request.reward_progress();
    if (left > chapter.wallLeft) chapter.wallLeft = std::min(left, 1.0f);  // false for NaN
    Pass(call, row);
  }
  // Needs the updated victory and wall, from which `IsReached` decides.
  Items rewards = OpenEliteBoxes(call, row);
  Append(rewards, OfBattle(call, row, waves, multiplier));
  call.Give(rewards);  // in one call, so that equal items are combined
}

void Finish(Call& call) {
  const auto& request = call.Get<G::ChapterDungeonResultRequest>();
  const auto& row = Row(call, request.chapter_id());
  int32_t waves = std::clamp(request.highest_wave(), 0, row.WaveUplimit);
  // A victory is checked as if all waves were fought, whatever number the client sends. With 20
  // waves, it is refused until 37 seconds after entering, except for developers.
  call.My<Chapters>().fight.End(call, row.Id, request.is_win() ? row.WaveUplimit : waves,
                                [&] { Reward(call, row, request, waves); });
  // Sent for a repeated result as well, so that a client that missed the answer gets the current
  // state.
  if (row.Type == ChapterType::Elite)
    Tell(call, row.Type, call.Reply<G::EliteChapterDungeonResultResponse>());
  else
    Tell(call, row.Type, call.Reply<G::NormalChapterDungeonResultResponse>());
}

// --- Rewards without a battle

void Sweep(Call& call) {
  const auto& row = Row(call, call.Get<G::ChapterDungeonSweepRequest>().chapter_id());
  Chapters& mine = call.My<Chapters>();
  if (!mine.chapters[row.Id].isWon) throw Refusal("章节未通关，不能扫荡", ErrorCode::LevelLow);
  // The limit comes from the chapter's row, but the counter covers sweeps of all chapters
  // together. The privilege lifts the limit.
  if (mine.sweeps >= row.SweepCount && !call.Privilege<Cfg::Privilege::NormalChapterQuickChellage>())
    throw Refusal("今日扫荡次数已用完", ErrorCode::TimesLimit);
  RefreshStamina(call);
  call.Pay({row.SweepCost});
  ++mine.sweeps;
  // Without a new seed, repeated sweeps of a chapter would draw the same items again.
  mine.drops = NewDrops();
  call.Give(OfBattle(call, row, row.WaveUplimit, 1));
  call.Progress<Cfg::Task::SweepChapter>();
  TellAll(call);
}

void CollectIdle(Call& call) {
  Chapters& mine = call.My<Chapters>();
  int64_t longest = Hour * call.Privilege<Cfg::Privilege::HangUpGainTimeLimit>();
  // Time beyond the limit is lost, because the start moves to the present below: after 10 hours
  // with a limit of 8, the player gets 8 hours' worth.
  int64_t seconds = std::min(call.now - LimitTo(mine.idleSince, call.now), longest);
  // Refusing leaves the start as it is, so the short time isn't lost.
  if (seconds < 60) throw Refusal("挂机时间过短");
  mine.idleSince = call.now;
  call.Give(OfIdling(call, seconds));
  call.Reply<G::CommonReward>().set_is_hide(true);  // the screen shows them itself
  call.Progress<Cfg::Task::ReceiveGJGain>();
  call.Reply<G::GetIdleRewardsResponse>().set_idle_start_timestamp(mine.idleSince);
}

// Gives two hours' worth of idle rewards at once. The running idle time isn't touched.
void CollectQuickIdle(Call& call) {
  constexpr int64_t worth = 2 * Hour;
  int32_t& used = call.My<Chapters>().quickIdles;
  if (used >= call.Privilege<Cfg::Privilege::HangUpGainSpeedUpTimes>())
    throw Refusal("本日快速挂机次数已用完！", ErrorCode::TimesLimit);
  call.Give(OfIdling(call, worth));
  call.Progress<Cfg::Task::ReceiveGJGain>();
  call.Reply<G::GetQuickHangUpRewardResponse>().set_quick_hang_up_reward_used_count(++used);
}

void OpenBox(Call& call) {
  const auto& request = call.Get<G::ChapterGetBoxRewardRequest>();
  const auto& row = Row(call, request.chapter_id());
  const auto& boxes = call.tables.TbChapterReward.Get(row.Id).ProgressRewards;
  // A negative index turns into a huge number here, so the one comparison below refuses it as
  // well.
  auto place = static_cast<size_t>(request.reward_box_index());
  if (place >= boxes.size()) throw Refusal("未达到领取条件", ErrorCode::LevelLow);
  Chapter& chapter = call.My<Chapters>().chapters[row.Id];
  call.Claim(chapter.opened, request.reward_box_index(), IsReached(chapter, boxes[place]), boxes[place].Rewards);
  Tell(call, row, *call.Reply<G::ChapterGetBoxRewardResponse>().mutable_chapter_status());
}

}  // namespace

// Reads any account, not just the caller's. Elite chapters don't count.
int32_t HighestPassed(const Account& account, int32_t world) { return account.Get<Chapters>(world).normal.passed; }

// Marks all chapters of the same type up to this one as won with an intact wall and unopened
// boxes, replacing their former records. Later chapters keep theirs. In the elite line, the hook
// for entering then finds these boxes unopened and mails their content.
void PassChapters(Call& call, int32_t id) {
  const auto& last = Row(call, id);
  Chapters& mine = call.My<Chapters>();
  for (const auto& row : call.tables.TbChapter.DataList())
    if (row.Type == last.Type && row.Id <= id) mine.chapters[row.Id] = {row.WaveUplimit, 1, true, {}};
  LineOf(mine, last.Type).passed = 0;  // allows going back to an earlier chapter
  Pass(call, last);
  if (last.Type == ChapterType::Elite)
    Tell(call, last.Type, call.Reply<G::EliteChapterSetHighestPassedResponse>());
  else
    Tell(call, last.Type, call.Reply<G::NormalChapterSetHighestPassedResponse>());
}

void AddChapters(Features& all) {
  all.begin.push_back([](Call& call) {
    Chapters& mine = call.My<Chapters>();
    mine.idleSince = mine.passedAt = call.now;
    // The first chapter of each type in the table becomes the current one; later rows find it set.
    for (const auto& row : call.tables.TbChapter.DataList())
      if (Line& line = LineOf(mine, row.Type); !line.current) line.current = row.Id;
    if (!call.options.grown) return;
    PassChapters(call, 2);
    // Makes four hours of idle rewards available at once, as far as the player's limit allows.
    mine.idleSince -= 4 * Hour;
  });
  all.Unlock<Cfg::ChapterUnlock>([](const Call& call) { return call.My<Chapters>().normal.passed; });
  all.newDay.push_back([](Call& call) {
    Chapters& mine = call.My<Chapters>();
    mine.sweeps = mine.quickIdles = mine.doubled = 0;
  });
  all.tellDay.push_back(TellAll);
  all.enter.push_back([](Call& call) {
    // `Pass` reports just new successes, so what was reached earlier is reported again here.
    call.Reached<Cfg::Task::PassChapter>(call.My<Chapters>().normal.passed);
    call.Reached<Cfg::Task::PassEliteChapter>(call.My<Chapters>().elite.passed % 1000);
    Items missed;  // an earlier version of the server did not give the content of elite boxes
    // Opening marks the boxes, so their content is mailed once and later visits find nothing new.
    for (const auto& row : call.tables.TbChapter.DataList()) Append(missed, OpenEliteBoxes(call, row));
    SendUnclaimed(call, missed);
  });
  all.tell.push_back(TellAll);
  all.Add("api/v1/Chapter/EnterDungeon", Enter);
  all.Add("api/v1/Chapter/DungeonInfoSync", PreviewRewards);
  all.Add("api/v1/Chapter/DungeonResult", Finish);
  all.Add("api/v1/Chapter/DungeonSweep", Sweep);
  all.Add("api/v1/chapter/GetIdleRewards", CollectIdle);
  all.Add("api/v1/chapter/GetQuickHangUpReward", CollectQuickIdle);
  all.Add("api/v1/chapter/GetBoxReward", OpenBox);
}

}  // namespace Backend
