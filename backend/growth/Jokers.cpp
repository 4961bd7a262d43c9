/*
 * Stores the number of the chosen joker preset and a list of banned jokers for each preset. Ban
 * edits one list, Tell reports them all, and every preset number from the client passes through
 * Preset first.
 */
#include "config/battle/Jokers.h"

#include "Features.h"
#include "config/Tables.h"
#include "game/heroes.pb.h"

/// The joker presets: which jokers battles must not offer.
namespace Backend {
namespace {

namespace G = App::Protobuf;

struct Jokers {
  static constexpr std::string_view Record = "jokers";
  static constexpr int32_t Presets = 4;
  int32_t preset = 1;
  std::map<int32_t, std::vector<int32_t>> banned;  // by preset
};
BOOST_DESCRIBE_STRUCT(Jokers, (), (preset, banned))

int32_t Preset(int32_t number) {
  // Presets count from 1, so 1 to 4 are valid and 0 and 5 are refused.
  if (number < 1 || number > Jokers::Presets) throw Refusal("预设不存在");
  return number;
}

void Tell(Call& call) {
  const Jokers& jokers = call.My<Jokers>();
  auto& reply = call.Reply<G::JokerDataResponse>();
  reply.set_curr_preset_id(jokers.preset);
  for (const auto& [preset, ids] : jokers.banned) {
    auto& info = *reply.add_ban_infos();
    info.set_preset_id(preset);
    for (int32_t id : ids) info.add_ban_joker_ids(id);
  }
}

void Ban(Call& call) {
  const auto& request = call.Get<G::JokerBanRequest>();
  if (!call.tables.Joker.GetOrDefault(request.joker_id())) throw Refusal("小丑牌不存在");
  // Preset throws before [] runs, so a wrong number never creates a list.
  auto& banned = call.My<Jokers>().banned[Preset(request.preset_id())];
  // Erasing first serves both directions: a repeated ban doesn't list the joker twice, and lifting
  // a ban needs nothing more.
  std::erase(banned, request.joker_id());
  if (request.is_ban()) banned.push_back(request.joker_id());
}

}  // namespace

void AddJokers(Features& all) {
  all.Add("api/v1/Joker/GetJokerData", Tell);
  all.Add("api/v1/Joker/SetJokerStatus", Ban);
  all.Add("api/v1/Joker/SetPreset",
          [](Call& call) { call.My<Jokers>().preset = Preset(call.Get<G::JokerSetPresetRequest>().preset_id()); });
}

}  // namespace Backend
