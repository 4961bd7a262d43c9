/*
 * Keeps the stars of the player's pets and the one pet that goes into battle. RaiseStar both
 * unlocks and improves pets, while GoIntoBattle and LeaveBattle accept only pets that have an
 * entry in `stars`. Each of these requests answers with the new state of the pet concerned, and
 * PetOf gives other code the pet in battle.
 */
#include "growth/Pets.h"

#include "Backend.h"
#include "Features.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/units/Pets.h"
#include "game/pets.pb.h"

/// The player's pets. One of them accompanies him into battles.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

struct Pets {
  static constexpr std::string_view Record = "pets";
  std::map<int32_t, int32_t> stars;  // by id
  // The id of a pet in `stars`, or 0 for none.
  int32_t inBattle = 0;
};
BOOST_DESCRIBE_STRUCT(Pets, (), (stars, inBattle))

void Tell(const Call& call, int32_t id, G::PetDbModelPb& pet) {
  const Pets& mine = call.My<Pets>();
  pet.set_cfg_id(id);
  pet.set_star(mine.stars.at(id));
  pet.set_is_go_into_battle(mine.inBattle == id);
}

/// The first star unlocks a new pet.
void RaiseStar(Call& call) {
  int32_t id = call.Get<G::PetUpgardeStarRequest>().pet_cfg_id();
  const auto* row = call.tables.TbPet.GetOrDefault(id);
  if (!row || !row->StarId_Ref) throw Refusal("There is no such pet.");
  auto& all = call.My<Pets>().stars;
  // Reads the star without creating an entry, since an entry alone makes Owned take the pet for
  // unlocked. A new pet counts as 0, so it pays for star 1.
  int32_t star = all.contains(id) ? all[id] : 0;
  auto next = row->StarId_Ref->Stars_Index.find(star + 1);
  if (next == row->StarId_Ref->Stars_Index.end()) throw Refusal("星级已达上限", ErrorCode::ReachedLimit);
  call.Pay({next->second->UpgradeCost});
  // Comes after the payment, so a refused one leaves no pet behind.
  all[id] = star + 1;
  Tell(call, id, *call.Reply<G::PetUpgardeStarResponse>().mutable_model());
}

int32_t Owned(const Call& call, int32_t id) {
  if (!call.My<Pets>().stars.contains(id)) throw Refusal("未获得", ErrorCode::LevelLow);
  return id;
}

void GoIntoBattle(Call& call) {
  int32_t id = Owned(call, call.Get<G::PetGoIntoBattleRequest>().pet_cfg_id());
  call.My<Pets>().inBattle = id;
  Tell(call, id, *call.Reply<G::PetGoIntoBattleResponse>().mutable_model());
}

void LeaveBattle(Call& call) {
  int32_t id = Owned(call, call.Get<G::PetGoOffBattleRequest>().pet_cfg_id());
  // If another pet is in battle, it stays there.
  if (call.My<Pets>().inBattle == id) call.My<Pets>().inBattle = 0;
  Tell(call, id, *call.Reply<G::PetGoOffBattleResponse>().mutable_model());
}

}  // namespace

// Works for any account, not only that of the calling player.
int32_t PetOf(const Call& call, const Account& account) { return account.Get<Pets>(call.world).inBattle; }

void AddPets(Features& all) {
  all.begin.push_back([](Call& call) {
    // A grown player starts with pet 1 at two stars, already in battle.
    if (call.options.grown) call.My<Pets>() = {.stars = {{1, 2}}, .inBattle = 1};
  });
  all.tell.push_back([](Call& call) {
    auto& reply = call.Reply<G::PetDataResponse>();
    for (const auto& [id, star] : call.My<Pets>().stars) Tell(call, id, *reply.add_list());
  });
  all.Add("api/v1/Pet/UpgradeStar", Cfg::FeatureType::Pet, RaiseStar);
  all.Add("api/v1/Pet/GoIntoBattle", GoIntoBattle);
  all.Add("api/v1/Pet/GoOffBattle", LeaveBattle);
}

}  // namespace Backend
