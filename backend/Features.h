#pragma once
#include "Call.h"
#include "activities/Activities.h"
#include "modes/Boards.h"

namespace Cfg {
struct MallItemCfg;
}

namespace Backend {

/// Who may send a request.
enum class Access { Anyone, Account, Player };

struct Handler {
  Access access;
  std::function<void(Call&)> run;
};

/// What the features add to the server. Each feature has one file, with its part of the player's record, its handlers,
/// and what it does at the moments below.
struct Features {
  using Step = std::function<void(Call&)>;
  std::map<std::string, Handler, std::less<>> handlers;  // by path
  std::vector<Step> begin;                               // for a new player: what he starts with
  std::vector<Step> newDay;                              // at his first request of a day: resets daily counts
  std::vector<Step> newWeek, newMonth;                   // the same for weeks, which start on Monday, and months
  std::vector<Step> tellDay;  // afterwards, when the request was carried out: informs the client
  std::vector<Step> after;    // after each request: informs the client of changes that time has brought
  std::vector<Step> enter;    // when he enters the world: updates what time or new tables have changed
  std::vector<Step> tell;     // then sends his entire state to the client

  /// Something has happened that tasks count. `kind` is the type of the task condition. `value` is the value reached if
  /// `absolute` is true, otherwise an increase.
  std::vector<std::function<void(Call&, int32_t kind, int32_t value, bool absolute)>> progress;
  /// The player is about to pay for a package: refuses what he may not buy now.
  std::vector<std::function<void(const Call&, const Cfg::MallItemCfg& package)>> order;
  /// The player has paid for a package and received its content. `cents` is its price.
  std::vector<std::function<void(Call&, const Cfg::MallItemCfg& package, int32_t cents)>> paid;

  /// Handles items that aren't counted in the bag: stores them, and defines how the reward shows them.
  using Gain = std::function<void(Call&, const Cfg::item::Simple& item, App::Protobuf::ItemInfoData& shown)>;
  std::map<Cfg::ItemType, Gain> gain;

  /// Registers a kind of unlock condition. `answer` returns the player's progress, or whether the condition is met.
  template <class Kind, class Answer>
  void Unlock(Answer answer) {
    unlocks[Cfg::TypeId<Kind>] = [answer](const Call& call, const Cfg::UnlockCondition& condition) -> int32_t {
      if constexpr (std::is_invocable_v<Answer, const Call&>)
        return answer(call);
      else
        return answer(call, static_cast<const Kind&>(condition));
    };
  }
  std::map<int32_t, std::function<int32_t(const Call&, const Cfg::UnlockCondition&)>> unlocks;  // by type id

  std::map<Cfg::LeaderboardType, Board> boards;
  std::map<Cfg::OperationActivityType, ActivityKind> activities;

  /// The guild of the caller's player, which has its own chat channel; 0: none.
  std::function<int64_t(const Call&)> guildOf;

  /// The sales of a shop, by row. Each count is reset when the day, week or month of its limit is over.
  using Counts = std::map<int32_t, int32_t>& (*)(Call&);
  template <class Table>
  void ForgetInTime(Table Cfg::Tables::* shop, Counts counts) {
    ForgetInTime(counts, [shop](const Call& call, int32_t id) {
      const auto* row = (call.tables.*shop).GetOrDefault(id);
      return row ? std::optional(row->LimitType) : std::nullopt;
    });
  }
  using LimitOf = std::function<std::optional<Cfg::ShopLimitType>(const Call&, int32_t row)>;
  void ForgetInTime(Counts counts, const LimitOf& limitOf);

  /// Adds handlers for viewing and claiming the daily prize of a board.
  template <class Reply>
  void AddDayPrize(const std::string& path, Cfg::LeaderboardType board) {
    Add(path + "UpdateDayReward", [board](Call& call) { TellPrize(call, board, call.Reply<Reply>()); });
    Add(path + "ReceivedDayReward", [board](Call& call) { TakePrize(call, board); });
  }

  /// For players in their world.
  void Add(const std::string& path, Step run) { handlers[path] = {Access::Player, std::move(run)}; }
  /// Only for players who have unlocked the feature.
  void Add(const std::string& path, Cfg::FeatureType feature, Step run);
};

/// All features of this server.
Features AllFeatures(const Options& options);

}  // namespace Backend
