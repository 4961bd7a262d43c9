/*
 * Keeps the wall's level and its appearance, which is either the look of a reached level or a skin
 * that covers it. Raise opens higher levels and with them more looks, RaiseSkin buys stars for
 * skins, and WearLook and WearSkin choose what is shown. They share one Wall record, which Tell
 * sends whole.
 */
#include "Backend.h"
#include "Features.h"
#include "Unlocks.h"
#include "config/Tables.h"
#include "config/economy/Tasks.h"
#include "config/units/Defenses.h"
#include "game/wall.pb.h"

/// The wall that the player's heroes stand on, and its looks.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

struct Wall {
  static constexpr std::string_view Record = "wall";
  int32_t level = 1;
  int32_t look = 1;                  // the wall looks as it does at this level
  int32_t skin = 0;                  // covers that look; 0: none
  std::map<int32_t, int32_t> skins;  // stars by id
};
BOOST_DESCRIBE_STRUCT(Wall, (), (level, look, skin, skins))

void Tell(Call& call) {
  const Wall& mine = call.My<Wall>();
  auto& reply = call.Reply<G::DefensiveWallDataResponse>();
  reply.mutable_model()->set_current_level(mine.level);
  reply.mutable_model()->set_current_skin_level(mine.look);
  reply.mutable_model()->set_real_skin_id(mine.skin);
  for (auto [id, star] : mine.skins) {
    auto& skin = *reply.add_skins();
    skin.set_id(id);
    skin.set_star(star);
  }
}

void Raise(Call& call) {
  Wall& mine = call.My<Wall>();
  const auto* next = call.tables.TbDefensiveWall.GetOrDefault(mine.level + 1);
  // The client sends the level it starts from, so a request sent twice raises the wall once.
  // Nothing is paid here; the row's conditions decide.
  if (!next || call.Get<G::DefensiveWallUpgradeLevelRequest>().current_level() != mine.level)
    throw Refusal("升级失败", ErrorCode::ReachedLimit);
  if (!AllHold(call, next->UpgradeConditions)) throw Refusal("升级失败", ErrorCode::LevelLow);
  call.Reached<Cfg::Task::WallLevel>(++mine.level);
  call.Reply<G::DefensiveWallUpgradeLevelResponse>().set_current_level(mine.level);
}

/// Sets the look, and takes off the skin, which would cover it.
void WearLook(Call& call) {
  Wall& mine = call.My<Wall>();
  int32_t level = call.Get<G::DefensiveWallWearSkinRequest>().current_skin_level();
  // Each level reached so far may be worn: at level 4 these are 1 to 4.
  if (level < 1 || level > mine.level) throw Refusal("未获得", ErrorCode::LevelLow);
  mine.look = level;
  mine.skin = 0;
  // Sends the whole state, since the skin has changed too and the response below carries the look
  // alone.
  Tell(call);
  call.Reply<G::DefensiveWallWearSkinResponse>().set_current_skin_level(level);
}

void RaiseSkin(Call& call) {
  const auto& request = call.Get<G::DefensiveWallRealSkinStarLevelUpRequest>();
  const auto& row = NeedRow(call.tables.TbDefensiveWallSkin, request.skin_id(), "There is no such skin.");
  auto& skins = call.My<Wall>().skins;
  int32_t star = Engine::At(skins, row.Id);
  if (request.star() != star || !row.Stars_Index.contains(star + 1)) throw Refusal("已达上限", ErrorCode::ReachedLimit);
  // The price is in the row of the present star, not of the next: going from 2 to 3 pays what row
  // 2 asks.
  call.Pay({row.Stars_Index.at(star)->UpgradeCost});
  // Apart from this line nothing adds skins, so the first raise is also what gives the player a
  // skin.
  skins[row.Id] = star + 1;
  auto& skin = *call.Reply<G::DefensiveWallRealSkinStarLevelUpResponse>().mutable_skin_info();
  skin.set_id(row.Id);
  skin.set_star(star + 1);
}

void WearSkin(Call& call) {
  Wall& mine = call.My<Wall>();
  int32_t id = call.Get<G::DefensiveWallWearRealSkinRequest>().skin_id();
  if (!mine.skins.contains(id)) throw Refusal("未获得", ErrorCode::LevelLow);
  mine.skin = id;
  call.Reply<G::DefensiveWallWearRealSkinResponse>().set_skin_id(id);
}

}  // namespace

void AddWall(Features& all) {
  all.begin.push_back([](Call& call) {
    if (call.options.grown) call.My<Wall>() = {.level = 4, .look = 4};
  });
  // Raise reports the level only when it changes, so one that was set at the start is reported
  // here.
  all.enter.push_back([](Call& call) { call.Reached<Cfg::Task::WallLevel>(call.My<Wall>().level); });
  all.tell.push_back(Tell);
  all.Add("api/v1/DefensiveWall/UpgradeLevel", Raise);
  all.Add("api/v1/DefensiveWall/WearSkin", WearLook);
  all.Add("api/v1/DefensiveWall/RealSkinStarLevelUp", RaiseSkin);
  all.Add("api/v1/DefensiveWall/WearRealSkin", WearSkin);
}

}  // namespace Backend
