/*
 * Sets up, repairs and tells how a player appears, and lets him rename himself. AddLooks registers
 * the steps: a new player gets a name, a new day renews his renames, and Tell serves both the full
 * state and the daily one. They share the player's Looks record, which Tell corrects before it
 * sends it.
 */
#include "Looks.h"

#include "Backend.h"
#include "Features.h"
#include "Heroes.h"
#include "Players.h"
#include "config/Vertical.h"
#include "config/economy/Guilds.h"
#include "engine/base/Utf8.h"

/// Names, portraits and frames.
namespace Backend {
namespace {

namespace G = App::Protobuf;

void Begin(Call& call) {
  Looks& looks = call.My<Looks>();
  // Needs the player's id to be set already. It takes the last four digits without padding: 12301
  // gives 2301, and 120007 just 7.
  looks.name = fmt::format("守夜人{}", call.My<Player>().id % 10000);
}

/// Portraits and frames go by their items. What the tables don't have any more gives way to the default.
void Mend(const Call& call, Looks& looks) {
  // A new player's portrait is 0, so unless the table has a row 0, he gets the default here.
  if (!call.tables.HeadPortrait.GetOrDefault(looks.portrait))
    looks.portrait = call.tables.Vertical->PlayerDefaultHeadPortrait;
  if (!call.tables.HeadFrame.GetOrDefault(looks.frame)) looks.frame = call.tables.Vertical->PlayerDefaultHeadFrame;
}

void Tell(Call& call) {
  Looks& mine = call.My<Looks>();
  Mend(call, mine);
  auto& looks = *call.reply.mutable_get_individuation_data_response()->mutable_individuation_data();
  // The lists below are appended to, so a second run within the same reply would double them.
  looks.Clear();
  looks.set_name(mine.name);
  looks.set_curr_head_portrait(mine.portrait);
  looks.set_curr_head_frame(mine.frame);
  looks.set_today_can_rename_num(mine.renamesLeft);
  looks.set_is_changed_name(mine.renamed);
  looks.set_last_login_time(call.My<Player>().lastLogin);
  looks.add_already_have_head_portrait(mine.portrait);
  for (auto [id, level] : call.My<Heroes>().levels)
    if (const auto* hero = call.tables.TbHero.GetOrDefault(id); hero && hero->PortraitId != mine.portrait)
      looks.add_already_have_head_portrait(hero->PortraitId);
  auto& frame = *looks.add_already_have_head_frame();
  frame.set_id(mine.frame);
  frame.set_is_forever(true);
}

void Rename(Call& call) {
  Looks& looks = call.My<Looks>();
  std::string name = call.Get<G::RenameRequest>().name();
  int32_t width = 0;
  for (char32_t code : Engine::Utf8::Decode(name)) {
    if (code < 32 || code == '<' || code == '>' || code == Engine::Utf8::Replacement) throw Refusal("名称包含非法字符");
    bool chinese = code >= 0x4E00 && code <= 0x9FA5;
    // Chinese characters count 2 although UTF-8 takes 3 bytes for them; the others count as many
    // as their bytes. An A followed by 守夜 makes 5.
    width += code < 0x80 ? 1 : code < 0x800 || chinese ? 2 : code < 0x10000 ? 3 : 4;
  }
  if (width == 0 || width > call.tables.Vertical->PlayerNameLength) throw Refusal("名称长度不符");
  if (looks.renamesLeft <= 0) throw Refusal("今日改名次数已用完", Kestrel::Protobuf::ErrorCode::TimesLimit);
  // The first rename is free. Pay throws if he can't afford it, so it comes before the changes.
  if (looks.renamed) call.Pay({call.tables.Vertical->PlayerNameChangeCost});
  looks.name = name;
  looks.renamed = true;
  --looks.renamesLeft;
  auto& reply = *call.reply.mutable_rename_response();
  reply.set_name(name);
  reply.set_today_can_rename_num(looks.renamesLeft);
  reply.set_is_changed_name(true);
}

}  // namespace

void AddLooks(Features& all) {
  all.begin.push_back(Begin);
  // Set rather than added, so unused renames don't pile up.
  all.newDay.push_back([](Call& call) { call.My<Looks>().renamesLeft = call.tables.Vertical->PlayerNameChangeCount; });
  all.tellDay.push_back(Tell);
  all.tell.push_back(Tell);
  all.Add("api/v1/Individuation/Rename", Rename);
}

}  // namespace Backend
