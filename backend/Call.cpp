/*
 * Looks up what a request needs from the tables, above all the privileges, which `Privilege` adds
 * up from the level that `Privileges` finds and from the active cards. Reports for tasks go on to
 * the functions in `Features`.
 */
#include "Call.h"

#include "Features.h"
#include "config/ItemType.h"
#include "config/Privileges.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "shop/Cards.h"

namespace Backend {

const Cfg::Items::ItemCfg& Call::ItemOf(Cfg::ItemType type) const {
  for (const auto& item : tables.Item.DataList())
    if (item.Type == type) return item;
  throw Refusal(fmt::format("There is no item of type {}.", static_cast<int>(type)));
}

const Cfg::PrivilegeCfg& Call::Privileges() const {
  int64_t experience = Count(ItemOf(Cfg::ItemType::VipExp).ID);
  const Cfg::PrivilegeCfg* reached = nullptr;
  // The rows must ascend by experience. The first applies even if it isn't reached; with rows at
  // 0, 100 and 300, an experience of 150 leads to the second.
  for (const auto& level : tables.TbPrivilege.DataList())
    if (!reached || level.VipExp <= experience) reached = &level;
  if (!reached) throw Refusal("There is no privilege level.");
  return *reached;
}

int32_t Call::Privilege(int32_t kind) const {
  int32_t sum = 0;
  auto add = [&](const auto& details) {
    for (const auto& detail : details)
      if (detail->GetTypeId() == kind) {
        // A detail without a number counts as 1, so the sum also tells whether the player has a
        // privilege.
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
