/*
 * Lets a player collect clothes for heroes, wear them and raise their stars with spare copies. A
 * gained item becomes a new entry or adds to the copies of an existing one. Wearing is stored
 * apart from that, by hero. Both requests and the replies go through Owned, which refuses what the
 * player lacks.
 */
#include "config/units/Decorations.h"

#include "Features.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "game/looks.pb.h"
#include "game/requests_players.pb.h"

/// The clothes of the player's heroes.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

constexpr int32_t Clothes = 1, Nothing = 1;  // a type; the id that takes clothes off

struct Decoration {
  int32_t star = 1;
  // Spare ones only; the copy that unlocked the decoration isn't counted.
  int64_t copies = 0;
};
BOOST_DESCRIBE_STRUCT(Decoration, (), (star, copies))

struct Decorations {
  static constexpr std::string_view Record = "decorations";
  std::map<int32_t, Decoration> decorations;  // by id
  std::map<int32_t, int32_t> worn;            // by hero
};
BOOST_DESCRIBE_STRUCT(Decorations, (), (decorations, worn))

Decoration& Owned(Call& call, int32_t id) {
  auto& all = call.My<Decorations>().decorations;
  auto found = all.find(id);
  // An entry whose table row is gone stays in the record but is treated as not unlocked.
  if (found == all.end() || !call.tables.SkinBase.GetOrDefault(id)) throw Refusal("未解锁", ErrorCode::LevelLow);
  return found->second;
}

void Tell(Call& call, int32_t id, G::DecorationData& data) {
  const Decoration& decoration = Owned(call, id);
  data.set_decoration_id(id);
  data.set_decoration_type(Clothes);
  data.set_is_un_lock(true);
  data.set_star(decoration.star);
  data.set_debris_num(decoration.copies);
  // Wearing is keyed by hero, so the wearer has to be searched for. Without one, hero_id stays
  // unset.
  for (auto [hero, worn] : call.My<Decorations>().worn)
    if (worn == id) data.set_hero_id(hero);
}

void PutOn(Call& call) {
  const auto& request = call.Get<G::PutOnDecorationRequest>();
  auto& worn = call.My<Decorations>().worn;
  if (request.id() == Nothing) {
    worn.erase(request.hero_id());
  } else {
    // Called only for its refusal, which also covers a missing table row, so the Get below finds
    // one.
    Owned(call, request.id());
    if (call.tables.SkinBase.Get(request.id()).HeroId != request.hero_id())
      throw Refusal("It belongs to another hero.");
    worn[request.hero_id()] = request.id();
  }
  auto& reply = call.Reply<G::PutOnDecorationResponse>();
  reply.set_id(request.id());
  reply.set_type(request.type());
  reply.set_hero_id(request.hero_id());
}

void RaiseStar(Call& call) {
  int32_t id = call.Get<G::DecorationUpStarRequest>().id();
  Decoration& decoration = Owned(call, id);
  const auto* stars = call.tables.SkinUpStar.GetOrDefault(id);
  const auto* next = stars ? Engine::At(stars->StarData_Index, decoration.star + 1) : nullptr;
  if (!next) throw Refusal("已满星", ErrorCode::ReachedLimit);
  // The price is paid in copies of the decoration itself. With 5 copies and a price of 3, star 1
  // becomes 2 and 2 copies remain. Without consumables the star is free.
  int64_t price = next->Consumables.empty() ? 0 : next->Consumables.front().Num;
  if (decoration.copies < price) throw Refusal("材料不够", ErrorCode::LackItems);
  decoration.copies -= price;
  ++decoration.star;
  Tell(call, id, *call.Reply<G::DecorationUpStarResponse>().mutable_data());
}

/// The first copy can be worn, further ones pay for its stars. Returns false if the player has it already.
bool Gain(Call& call, int32_t item, int64_t copies) {
  auto [decoration, isNew] = call.My<Decorations>().decorations.try_emplace(item);
  // Three copies at once leave a new decoration 2 spare ones, and add 3 to an owned one.
  decoration->second.copies += isNew ? copies - 1 : copies;
  Tell(call, item, *call.Reply<G::GetDecorationDataResponse>().add_datas());
  return isNew;
}

}  // namespace

void AddDecorations(Features& all) {
  all.gain[Cfg::ItemType::Decoration] = [](Call& call, const auto& item, auto& shown) {
    shown.set_is_new(Gain(call, RowOf(call.tables.SkinBase, item.Id).Id, item.Num));
  };
  all.tell.push_back([](Call& call) {
    auto& reply = call.Reply<G::GetDecorationDataResponse>();
    // Tell refuses entries without a table row, and a single one would stop the whole list, so
    // they are skipped.
    for (const auto& [id, decoration] : call.My<Decorations>().decorations)
      if (call.tables.SkinBase.GetOrDefault(id)) Tell(call, id, *reply.add_datas());
  });
  all.Add("api/v1/Decoration/PutOnDecoration", PutOn);
  all.Add("api/v1/Decoration/UpStarDecoration", RaiseStar);
}

}  // namespace Backend
