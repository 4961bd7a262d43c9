/*
 * Answers a request for the card of another player. For a real player it runs the tell hooks of
 * the features on a copy of his account, as if he were entering his world, and picks the card's
 * fields out of the messages collected that way. What the card shows of commanders, equipment,
 * defenses and progress therefore depends on what those hooks write. Robots have no account; their
 * short card comes straight from the arena table.
 */
#include "Features.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "config/units/Commanders.h"
#include "game/looks.pb.h"
#include "game/requests_players.pb.h"
#include "game/server_message.pb.h"
#include "modes/Arena.h"

/// What players see of each other.
namespace Backend {
namespace {

namespace G = App::Protobuf;

/// Collects everything that a player would be sent when he enters his world.
G::ServerMessage StateOf(Call& call, Account& account, int32_t world) {
  G::ServerMessage state;
  // This call has its own reply, account and world, so the hooks write into the local state and
  // not into the caller's reply. The request is still the caller's, so a tell hook can't expect
  // one of its own there.
  Call his{call.options, call.tables,  call.features, call.store, call.now, call.request,
           state,        call.address, call.language, &account,   world};
  for (const auto& tell : call.features.tell) tell(his);
  return state;
}

void TellCommanders(const Call& call, const G::ServerMessage& state, G::GetPlayerDetailDataResponse& card) {
  for (const auto& commander : state.commander_data_response().list()) {
    auto& told = *card.add_commander_data_list();
    told.set_id(commander.cfg_id());
    told.set_lvl(commander.level());
    told.set_star(commander.star());
    told.set_skin_star(commander.skin_star());
    told.set_is_wear_skin(commander.is_wear_skin());
    // Every commander is listed, but only one in battle goes on to the selected fields. If several
    // were marked, the last would win.
    if (!commander.is_go_into_battle()) continue;
    card.set_selected_commander_id(commander.cfg_id());
    if (commander.is_wear_skin())
      card.set_selected_commander_skin_id(call.tables.TbCommander.Get(commander.cfg_id()).BindSkin);
  }
  for (const auto& pet : state.pet_data_response().list())
    if (pet.is_go_into_battle()) card.set_selected_pet_id(pet.cfg_id());
}

void TellWorn(const G::GetPlayerEquipDataResponse& equipment, G::GetPlayerDetailDataResponse& card) {
  auto& worn = *card.mutable_equip_data();
  // The suit entries pair a suit with the uid of a piece, and only the suit in use is shown. With
  // suit 2 in use, an entry of suit 2 and uid 7 copies the piece with uid 7, while an entry of
  // suit 1 is passed over.
  for (const auto& entry : equipment.equip_suit_data())
    for (const auto& piece : equipment.equip_datas())
      if (entry.suit_index() == equipment.suit_index() && piece.uid() == entry.equip_uid())
        *worn.add_equip_datas() = piece;
  *worn.mutable_equip_part_info_datas() = equipment.equip_part_info_datas();
  *worn.mutable_equip_jewel_info_datas() = equipment.equip_jewel_info_datas();
  worn.set_resonance_level(equipment.resonance_level());
}

void TellDefenses(const G::ServerMessage& state, G::GetPlayerDetailDataResponse& card) {
  for (const auto& artifact : state.get_artifact_data_response().artifacts()) {
    auto& told = *card.add_artifact_data_list();
    told.set_id(artifact.cfg_id());
    told.set_lvl(artifact.level());
    told.set_star(artifact.star());
  }
  for (const auto& tower : state.defensive_tower_data_response().towers()) {
    auto& told = *card.add_defensive_tower_data_list();
    told.set_id(tower.cfg_id());
    told.set_level(tower.level());
    told.set_star(tower.star());
  }
  auto& wall = *card.mutable_wall_data();
  wall.set_lvl(state.defensive_wall_data_response().model().current_level());
  for (const auto& skin : state.defensive_wall_data_response().skins()) {
    auto& told = *wall.add_skins();
    told.set_id(skin.id());
    told.set_star(skin.star());
  }
}

void TellProgress(const G::ServerMessage& state, G::GetPlayerDetailDataResponse& card) {
  // The elite id loses its offset on the way, so 1012 is told as 12. An unset id stays 0.
  auto& chapters = *card.mutable_chapter_data();
  chapters.set_normal_highest_passed_chapter(
      state.normal_chapter_data_response().chapter().highest_passed_chapter_cfg_id());
  // The ids of elite chapters start at 1001.
  chapters.set_elite_highest_passed_chapter(
      state.elite_chapter_data_response().chapter().highest_passed_chapter_cfg_id() % 1000);
  card.set_rune_level(state.rune_data_response().rune_system_data().diviner_level());
  int32_t levels = 0;
  // Heroes of levels 10, 20 and 5 make a total of 35.
  for (const auto& hero : state.hero_data_response().heroes()) levels += hero.level();
  card.set_total_hero_level(levels);
}

void Tell(Call& call) {
  int64_t id = call.Get<G::PlayerDetailRequest>().player_id();
  // Robots are looked up by the whole id, before it is split into account and world, because their
  // ids are keys of the arena table.
  if (const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(id)) {
    auto& card = call.Reply<G::GetPlayerDetailDataResponse>();
    card.set_is_robot(true);
    card.set_power(robot->Power);
    card.mutable_defense_zombie_lineup()->Assign(robot->DefenseZombieLineup.begin(), robot->DefenseZombieLineup.end());
    return;
  }
  // A player's id is his account's number times 100 plus his world: 12345603 is account 123456 in
  // world 3. This leaves room for worlds 0 to 99.
  auto world = static_cast<int32_t>(id % 100);
  const Account* found = call.store.Find(id / 100);
  // An account can exist without a player in this world, so both are checked.
  if (!found || !found->Has<Player>(world)) throw Refusal("玩家不存在");
  // A copy: creating the replies may change records, which looking at somebody must not do.
  Account account = *found;
  // The hooks work on the copy, and PowerOf and LineUpOf below read that same copy, including the
  // records that the hooks have created in it.
  auto state = StateOf(call, account, world);
  auto& card = call.Reply<G::GetPlayerDetailDataResponse>();

  const auto& looks = state.get_individuation_data_response().individuation_data();
  auto& info = *card.mutable_info_data();
  info.set_id(std::to_string(id));
  info.set_name(looks.name());
  info.set_portrait_id(looks.curr_head_portrait());
  info.set_frame_id(looks.curr_head_frame());
  card.set_power(PowerOf(account, world));
  auto lineup = LineUpOf(call, account);
  card.mutable_defense_zombie_lineup()->Assign(lineup.begin(), lineup.end());
  TellCommanders(call, state, card);
  TellWorn(state.get_player_equip_data_response(), card);
  TellDefenses(state, card);
  TellProgress(state, card);
}

}  // namespace

void AddDetails(Features& all) { all.Add("api/v1/Player/GetPlayerDetailData", Tell); }

}  // namespace Backend
