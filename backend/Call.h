#pragma once
#include "Store.h"
#include "config/Items.h"
#include "config/Shared.h"
#include "engine/base/Lists.h"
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
using Engine::Append, Engine::Contains;

/// A price, or a reward.
using Items = std::vector<Cfg::item::Simple>;

/// What a handler refuses with.
struct Refusal : Engine::Error {
  explicit Refusal(const std::string& message, Kestrel::Protobuf::ErrorCode code = Kestrel::Protobuf::ErrorCode::Fail)
      : Error(message), code(code) {}
  Kestrel::Protobuf::ErrorCode code;
};

/// One request on its way: who asks, what for, and the reply that is being put together.
struct Call {
  const Options& options;
  const Cfg::Tables& tables;
  const Features& features;
  Store& store;
  int64_t now;
  const Kestrel::Protobuf::Wire::Message& request;
  Kestrel::Protobuf::Wire::Message& reply;
  std::string address;   // of this server
  std::string language;  // that the client speaks, such as "de"
  Account* account = nullptr;
  int32_t world = 0;  // that the player has entered

  /// The request's own message; an empty one where it was left out.
  template <class T>
  const T& Get() const {
    const T* message = Kestrel::Protobuf::Wire::GetMember<T>(request);
    return message ? *message : T::default_instance();
  }
  /// The reply's message of this type, to be filled in.
  template <class T>
  T& Reply() const {
    return Kestrel::Protobuf::Wire::MutableMember<T>(reply);
  }
  /// The same where it is there already, or null.
  template <class T>
  const T* Replied() const {
    return Kestrel::Protobuf::Wire::GetMember<T>(reply);
  }
  /// The player's record of this kind. What a handler changes there is kept, unless it throws.
  template <class T>
  T& My() const {
    return account->Get<T>(world);
  }

  /// A record that all players of this world share; `part` tells several of one kind apart, such as guilds.
  template <class T>
  T& Shared(int64_t part = 0) const {
    return store.Shared().Get<T>(fmt::format("{}.{}", world, part));
  }

  // Items. Every change goes along with the reply.
  int64_t Count(int32_t item) const;
  /// Tells them as a reward, too. Random items become what is drawn.
  void Give(const Items& items);
  /// Tells a reward that was given already, for those who may have missed it.
  void Remind(const std::map<int32_t, int64_t>& items);
  bool CanPay(const Items& cost) const;
  /// Refuses when the player hasn't got it.
  void Pay(const Items& cost);
  /// With a ticket, if he has one.
  void PayDraw(const Cfg::Shop::LotteryCostItem& cost);
  void Set(int32_t item, int64_t count);
  /// Raises it to a number that everybody has each day.
  void FillUp(int32_t item, int64_t count) { Set(item, std::max(Count(item), count)); }

  /// Gives a reward that is taken once: refuses who has not reached it, and the second time.
  void Claim(bool& isTaken, bool isReached, const Items& rewards);
  /// The same where a list tells what was taken.
  void Claim(std::vector<int32_t>& taken, int32_t which, bool isReached, const Items& rewards);
  /// One more ticket, of which a day has only so many to sell. Each has its price; the last one holds for all others.
  void BuyTicket(int32_t& bought, int32_t most, const Items& prices, const Cfg::item::Simple& ticket);
  /// One of a shop's goods, and how many of them were bought until its limit is forgotten.
  void Exchange(int32_t& bought, int32_t most, const Cfg::item::Simple& price, const Cfg::item::Simple& good);
  /// Copies of somebody whom the player has already turn into fragments, and are shown as such.
  void GiveFragments(const Cfg::item::Simple& item, bool isNew, int32_t fragment, App::Protobuf::ItemInfoData& shown);
  /// The item of a type: currencies have one each.
  const Cfg::Items::ItemCfg& ItemOf(Cfg::ItemType type) const;

  /// The privilege level that the player's experience has reached.
  const Cfg::PrivilegeCfg& Privileges() const;
  template <class Kind>
  int32_t Privilege() const {
    return Privilege(Cfg::TypeId<Kind>);
  }
  int32_t Privilege(int32_t kind) const;

  /// Counts something that tasks ask for.
  template <class Kind>
  void Progress(int32_t by = 1) {
    Progress(Cfg::TypeId<Kind>, by, false);
  }
  /// Tells what something has reached.
  template <class Kind>
  void Reached(int32_t value) {
    Progress(Cfg::TypeId<Kind>, value, true);
  }

 private:
  void Progress(int32_t kind, int32_t value, bool absolute);
};

/// The row that an item stands for.
template <class Table>
auto& RowOf(const Table& table, int32_t item) {
  for (const auto& row : table.DataList())
    if (row.ItemId == item) return row;
  throw Refusal("The item belongs to nobody.");
}

/// The row that a request names. Refuses when there is none.
template <class Table, class Key>
auto& FindRow(const Table& table, Key key, const char* refusal) {
  const auto* row = table.GetOrDefault(key);
  if (!row) throw Refusal(refusal);
  return *row;
}

/// Since when something counts, or when it was last done. A clock that went ahead for a while is forgiven: what lies
/// after `now` counts from now on.
inline int64_t Past(int64_t& moment, int64_t now) { return moment = std::min(moment, now); }

/// From 0 to below 1.
double Chance();
/// While it lives, chance comes from a seed: what was promised is drawn once more.
class SameChance {
 public:
  explicit SameChance(int64_t seed);
  ~SameChance();
};

/// The same, but always the same for these numbers: what all players share, or what one was shown before.
double Chance(std::initializer_list<int64_t> of);

/// One of so many places in a list, from 0; all are as likely.
inline size_t AnyOf(size_t count, double chance = Chance()) {
  return static_cast<size_t>(chance * static_cast<double>(count));
}

/// One of a list, which is not empty; the more often, the more it weighs.
template <class List, class Weight>
auto& ByWeight(const List& list, const Weight& weight, double chance = Chance()) {
  double sum = 0;
  for (const auto& one : list) sum += static_cast<double>(std::invoke(weight, one));
  double place = chance * sum;
  auto drawn = std::begin(list);
  while (std::next(drawn) != std::end(list) && (place -= static_cast<double>(std::invoke(weight, *drawn))) >= 0)
    ++drawn;
  return *drawn;
}

/// What a battle would bring: shown, not given.
template <class Reply>
void Preview(const Items& items, Reply& reply) {
  for (const auto& item : items) {
    auto& reward = *reply.add_rewards();
    reward.set_item_id(item.Id);
    reward.set_item_count(item.Num);
  }
}

/// Rewards as most replies list them.
template <class List>
void TellItems(const Items& items, List& list) {
  for (const auto& item : items) {
    auto& told = *list.Add();
    told.set_id(item.Id);
    told.set_num(item.Num);
  }
}

/// The same for numbers by item, or by a shop's row.
template <class Number, class List>
void TellCounts(const std::map<int32_t, Number>& counts, List& list) {
  for (auto [id, count] : counts) {
    auto& told = *list.Add();
    told.set_id(id);
    told.set_num(count);
  }
}
Items ToItems(const std::map<int32_t, int64_t>& counts);
/// Adds to a list in which each item stands once.
void Merge(Items& items, int32_t id, int64_t count);

/// In lower-case hexadecimal digits.
std::string Md5(std::string_view text);
/// Of a secret that is kept to know it again.
std::string HashOf(std::string_view secret);

}  // namespace Backend
