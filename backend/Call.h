#pragma once
#include "Store.h"
#include "config/Items.h"
#include "config/Shared.h"
#include "engine/base/Lists.h"
#include "engine/storage/Digest.h"
#include "protocol/Enums.h"
#include "protocol/Wire.h"

namespace App::Protobuf {
class ItemInfoData;
}
namespace Cfg {
struct PrivilegeCfg;
class Tables;
}  // namespace Cfg
namespace Cfg::Shop {
struct LotteryCostItem;
}

namespace Backend {

struct Features;
struct Options;
using Engine::Append, Engine::Contains, Engine::Md5;

/// A price or a reward.
using Items = std::vector<Cfg::item::Simple>;

/// Thrown by handlers to refuse a request.
struct Refusal : Engine::Error {
  explicit Refusal(const std::string& message, Kestrel::Protobuf::ErrorCode code = Kestrel::Protobuf::ErrorCode::Fail)
      : Error(message), code(code) {}
  Kestrel::Protobuf::ErrorCode code;
};

/// A request in progress: who has sent it, its message, and the reply under construction. A function that takes a
/// `const Call&` only reads.
struct Call {
  const Options& options;
  const Cfg::Tables& tables;
  const Features& features;
  Store& store;
  int64_t now;
  const Kestrel::Protobuf::Wire::Message& request;
  Kestrel::Protobuf::Wire::Message& reply;
  std::string address;   // of this server
  std::string language;  // the client's language, such as "de"
  Account* account = nullptr;
  int32_t world = 0;  // the world that the player has entered

  /// The message of this type in the request; an empty one if there is none.
  template <class T>
  const T& Get() const {
    const T* message = Kestrel::Protobuf::Wire::GetMember<T>(request);
    return message ? *message : T::default_instance();
  }
  /// The reply's message of this type, to be filled in.
  template <class T>
  T& Reply() {
    return Kestrel::Protobuf::Wire::MutableMember<T>(reply);
  }
  /// The same, but null if nobody has added it yet.
  template <class T>
  const T* Replied() const {
    return Kestrel::Protobuf::Wire::GetMember<T>(reply);
  }
  /// The player's record of this type. Changes are saved, unless the handler throws.
  template <class T>
  T& My() {
    return account->Get<T>(world);
  }
  template <class T>
  const T& My() const {
    return std::as_const(*account).Get<T>(world);
  }

  /// A record shared by all players of this world. `part` distinguishes several of one type, such as guilds.
  template <class T>
  T& Shared(int64_t part = 0) {
    return store.Shared().Get<T>(fmt::format("{}.{}", world, part));
  }
  template <class T>
  const T& Shared(int64_t part = 0) const {
    return std::as_const(store.Shared()).Get<T>(fmt::format("{}.{}", world, part));
  }

  // Items; see `Items.cpp`. Every change is added to the reply.
  int64_t Count(int32_t item) const;
  /// Also shows them as a reward. Random items are replaced by what is drawn.
  void Give(const Items& items);
  /// Shows a reward that was given before, in case the client has missed it.
  void Remind(const std::map<int32_t, int64_t>& items);
  bool CanPay(const Items& cost) const;
  /// Refuses if the player doesn't have it.
  void Pay(const Items& cost);
  /// Uses a ticket if the player has one.
  void PayDraw(const Cfg::Shop::LotteryCostItem& cost);
  void Set(int32_t item, int64_t count);
  /// Gives the tickets that everybody gets each day. Unused ones of former days are part of them, or add up to `most`.
  /// What the player has bought comes on top.
  void FillUp(int32_t ticket, int64_t count, int64_t most = 0);

  /// Gives a reward that can be claimed only once. Refuses if the player has claimed it already, or hasn't earned it.
  void Claim(bool& isTaken, bool isReached, const Items& rewards);
  /// The same, with a list of what was claimed.
  void Claim(std::vector<int32_t>& taken, int32_t which, bool isReached, const Items& rewards);
  /// Sells a ticket. `most` is the limit for a day. The price depends on how many were bought; the last price applies
  /// to all further ones.
  void BuyTicket(int32_t& bought, int32_t most, const Items& prices, const Cfg::item::Simple& ticket);
  /// Sells an item of a shop. `bought` counts its sales until the limit is reset.
  void Exchange(int32_t& bought, int32_t most, const Cfg::item::Simple& price, const Cfg::item::Simple& good);
  /// Turns copies of a hero or the like whom the player already has into fragments, and shows these instead.
  void GiveFragments(const Cfg::item::Simple& item, bool isNew, int32_t fragment, App::Protobuf::ItemInfoData& shown);
  /// The item of a type that has only one, such as a currency.
  const Cfg::Items::ItemCfg& ItemOf(Cfg::ItemType type) const;

  /// The privilege level for the player's experience.
  const Cfg::PrivilegeCfg& Privileges() const;
  template <class Kind>
  int32_t Privilege() const {
    return Privilege(Cfg::TypeId<Kind>);
  }
  int32_t Privilege(int32_t kind) const;

  /// Reports an action that tasks count.
  template <class Kind>
  void Progress(int32_t by = 1) {
    Progress(Cfg::TypeId<Kind>, by, false);
  }
  /// Reports a value that the player has reached.
  template <class Kind>
  void Reached(int32_t value) {
    Progress(Cfg::TypeId<Kind>, value, true);
  }

 private:
  void Progress(int32_t kind, int32_t value, bool absolute);
};

/// The row that belongs to an item.
template <class Table>
auto& RowOf(const Table& table, int32_t item) {
  for (const auto& row : table.DataList())
    if (row.ItemId == item) return row;
  throw Refusal("The item belongs to nobody.");
}

/// The row that a request refers to. Refuses if there is none.
template <class Table, class Key>
auto& NeedRow(const Table& table, Key key, const char* refusal) {
  const auto* row = table.GetOrDefault(key);
  if (!row) throw Refusal(refusal);
  return *row;
}

/// A stored moment, corrected if it lies after `latest`: the clock may have been ahead for a while.
inline int64_t LimitTo(int64_t& moment, int64_t latest) { return moment = std::min(moment, latest); }

/// Shows the possible rewards of a battle without giving them.
template <class Reply>
void Preview(const Items& items, Reply& reply) {
  for (const auto& item : items) {
    auto& reward = *reply.add_rewards();
    reward.set_item_id(item.Id);
    reward.set_item_count(item.Num);
  }
}

/// Adds items to a reply in the form that most replies use.
template <class List>
void TellItems(const Items& items, List& list) {
  for (const auto& item : items) {
    auto& told = *list.Add();
    told.set_id(item.Id);
    told.set_num(item.Num);
  }
}

/// The same for counts by item, or by row of a shop.
template <class Number, class List>
void TellCounts(const std::map<int32_t, Number>& counts, List& list) {
  for (auto [id, count] : counts) {
    auto& told = *list.Add();
    told.set_id(id);
    told.set_num(count);
  }
}
Items ToItems(const std::map<int32_t, int64_t>& counts);
/// Adds to a list that has only one entry for each item.
void Merge(Items& items, int32_t id, int64_t count);

}  // namespace Backend
