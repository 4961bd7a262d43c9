#include "Call.h"

#include <mutex>
#include <random>

#include "Cards.h"
#include "Features.h"
#include "config/ItemType.h"
#include "config/Privileges.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"

namespace Backend {

// Shared by all threads, so that a test can seed the server.
static std::mutex Drawing;
static std::vector<std::mt19937_64> Seeded;

ChanceSeed::ChanceSeed(int64_t seed) {
  std::lock_guard guard(Drawing);
  Seeded.emplace_back(static_cast<uint64_t>(seed));
}
ChanceSeed::~ChanceSeed() {
  std::lock_guard guard(Drawing);
  Seeded.pop_back();
}

double Chance() {
  std::lock_guard guard(Drawing);
  static std::mt19937_64 random{std::random_device()()};
  return std::generate_canonical<double, 53>(Seeded.empty() ? random : Seeded.back());
}

double FixedChance(std::initializer_list<int64_t> of) {
  uint64_t mixed = 0;
  for (int64_t number : of) {
    mixed += static_cast<uint64_t>(number) + 0x9e3779b97f4a7c15;
    mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9;
    mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111eb;
    mixed ^= mixed >> 31;
  }
  return static_cast<double>(mixed >> 11) / static_cast<double>(uint64_t{1} << 53);
}

const Cfg::Items::ItemCfg& Call::ItemOf(Cfg::ItemType type) const {
  for (const auto& item : tables.Item.DataList())
    if (item.Type == type) return item;
  throw Refusal(fmt::format("There is no item of type {}.", static_cast<int>(type)));
}

const Cfg::PrivilegeCfg& Call::Privileges() const {
  int64_t experience = Count(ItemOf(Cfg::ItemType::VipExp).ID);
  const Cfg::PrivilegeCfg* reached = nullptr;
  for (const auto& level : tables.TbPrivilege.DataList())
    if (!reached || level.VipExp <= experience) reached = &level;
  return *reached;
}

int32_t Call::Privilege(int32_t kind) const {
  int32_t sum = 0;
  auto add = [&](const auto& details) {
    for (const auto& detail : details)
      if (detail->GetTypeId() == kind) {
        const auto* amount = dynamic_cast<const Cfg::Privilege::PrivilegeDetailNum*>(detail.get());
        sum += amount ? amount->Num : 1;
      }
  };
  add(Privileges().Privileges);
  for (const auto* card : ActiveCards(*this)) add(card->Privileges);
  return sum;
}

void Call::Progress(int32_t kind, int32_t value, bool absolute) {
  for (const auto& count : features.progress) count(*this, kind, value, absolute);
}

}  // namespace Backend
