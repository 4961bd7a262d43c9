#pragma once
#include "Activities.h"
#include "Boards.h"
#include "Call.h"

namespace Cfg {
struct MallItemCfg;
}

namespace Backend {

/// Who may call.
enum class Access { Anyone, Account, Player };

struct Handler {
  Access access;
  std::function<void(Call&)> run;
};

/// What the features add to the server. Each has one file with its part of the player's record, its handlers and what
/// it does at these moments.
struct Features {
  using Step = std::function<void(Call&)>;
  std::map<std::string, Handler, std::less<>> handlers;  // by path
  std::vector<Step> begin;                               // a new player: what he starts with
  std::vector<Step> newDay;                              // his first request of a day: sets back what counts by the day
  std::vector<Step> newWeek, newMonth;                   // the same on the first one from a Monday or the 1st on
  std::vector<Step> tellDay;                             // and tells it, once the request has been carried out
  std::vector<Step> after;                               // each request: tells what time has changed meanwhile
  std::vector<Step> enter;  // he enters the world: brings up to date what time or new tables have changed
  std::vector<Step> tell;   // then the client learns its whole state

  /// Something happened that tasks ask for: the kind of their condition, and by how much it went on or how far it is.
  std::vector<std::function<void(Call&, int32_t kind, int32_t value, bool absolute)>> progress;
  /// The player is about to pay for a package: refuses what he may not buy now.
  std::vector<std::function<void(const Call&, const Cfg::MallItemCfg& package)>> order;
  /// The player has paid for a package and got what is in it. `cents` is its price.
  std::vector<std::function<void(Call&, const Cfg::MallItemCfg& package, int32_t cents)>> paid;

  /// Items that the bag doesn't count: what becomes of them, and how the reward shows them.
  using Gain = std::function<void(Call&, const Cfg::item::Simple& item, App::Protobuf::ItemInfoData& shown)>;
  std::map<Cfg::ItemType, Gain> gain;

  /// How far the player is with what a kind of unlock conditions asks for, or whether it is so.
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

  /// The guild of the caller's player; 0 for none. Its members share a channel of the chat.
  std::function<int64_t(const Call&)> guildOf;

  /// The counts of a shop, by row: each is forgotten when the day, week or month of its limit is over.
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

  /// Players look at their prize of a board's last day, and take it.
  template <class Reply>
  void AddDayPrize(const std::string& path, Cfg::LeaderboardType board) {
    Add(path + "UpdateDayReward", [board](Call& call) { TellPrize(call, board, call.Reply<Reply>()); });
    Add(path + "ReceivedDayReward", [board](Call& call) { TakePrize(call, board); });
  }

  /// For players in their world.
  void Add(const std::string& path, Step run) { handlers[path] = {Access::Player, std::move(run)}; }
  /// For those who have opened the feature.
  void Add(const std::string& path, Cfg::FeatureType feature, Step run);
};

/// Those of this server.
Features AllFeatures(const Options& options);

}  // namespace Backend
