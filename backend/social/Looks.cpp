/*
 * Keeps each player's name and the portraits, frames and titles he owns, and lets him change what
 * he shows. Whatever is gained goes through `GainLook`, be it an item or something that `Mend`
 * adds on entering. The handlers that put a look on accept an id only from the owned lists, and
 * `Tell` sends the whole state.
 */
#include "social/Looks.h"

#include "Features.h"
#include "Players.h"
#include "Translate.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Guilds.h"
#include "config/modes/Arena.h"
#include "engine/base/Utf8.h"
#include "game/looks.pb.h"
#include "game/requests_players.pb.h"
#include "growth/Commanders.h"
#include "growth/Heroes.h"
#include "platform/head.pb.h"
#include "rules/Names.h"

/// Names, portraits, frames and titles.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

// Sends the complete list, not a difference, so it can be called again on the same message. A
// template, because frames and titles use different message types.
template <class Infos>
void TellOwned(const std::vector<int32_t>& owned, Infos& infos) {
  infos.Clear();
  for (int32_t id : owned) {
    auto& info = *infos.Add();
    info.set_id(id);
    info.set_is_forever(true);
  }
}

/// Replaces looks that no longer exist in the tables by the default, and adds those that come with heroes and
/// commanders.
void Mend(Call& call) {
  // The order matters: drop unknown ids, add what is due, and only then check what is worn. The
  // defaults are thus offered to the owned lists before anything falls back to them.
  Looks& looks = call.My<Looks>();
  const Cfg::VerticalDefine& rules = call.tables.Vertical.Data();
  auto keep = [](std::vector<int32_t>& owned, const auto& table) {
    std::erase_if(owned, [&](int32_t id) { return !table.GetOrDefault(id); });
  };
  keep(looks.portraits, call.tables.HeadPortrait);
  keep(looks.frames, call.tables.HeadFrame);
  keep(looks.titles, call.tables.NickName);
  GainLook(call, rules.PlayerDefaultHeadPortrait);
  GainLook(call, rules.PlayerDefaultHeadFrame);
  // Goes through all heroes on each entry, not just new ones, so a portrait that a hero's row gets
  // later still reaches players who already have the hero.
  for (const auto& hero : call.tables.TbHero.DataList())
    if (call.My<Heroes>().levels.contains(hero.Id)) GainLook(call, hero.PortraitId);
  for (const auto& commander : call.tables.TbCommander.DataList())
    if (HasCommander(call, commander.Id)) GainLook(call, commander.PortraitId);
  if (!Contains(looks.portraits, looks.portrait)) looks.portrait = rules.PlayerDefaultHeadPortrait;
  if (!Contains(looks.frames, looks.frame)) looks.frame = rules.PlayerDefaultHeadFrame;
  // Titles have no default; 0 stands for none.
  if (!Contains(looks.titles, looks.title)) looks.title = 0;
}

void Tell(Call& call) {
  const Looks& mine = call.My<Looks>();
  auto& looks = *call.Reply<G::GetIndividuationDataResponse>().mutable_individuation_data();
  looks.Clear();
  looks.set_name(mine.name);
  looks.set_curr_head_portrait(mine.portrait);
  looks.set_curr_head_frame(mine.frame);
  looks.set_curr_nick_name(mine.title);
  looks.set_today_can_rename_num(mine.renamesLeft);
  looks.set_is_changed_name(mine.renamed);
  looks.set_last_login_time(call.My<Player>().lastLogin);
  // Portraits are sent as bare ids, unlike frames and titles. This appends, and so relies on the
  // Clear above.
  looks.mutable_already_have_head_portrait()->Add(mine.portraits.begin(), mine.portraits.end());
  TellOwned(mine.frames, *looks.mutable_already_have_head_frame());
  TellOwned(mine.titles, *looks.mutable_already_have_nick_name());
}

// A player's own present name doesn't count as taken. Names of the arena's robots do, both as
// written in the table and as translated for this caller.
bool IsTaken(const Call& call, const std::string& name) {
  const Account* owner = call.store.Find<Looks>(name, call.world);
  return (owner && owner != call.account) ||
         std::ranges::any_of(call.tables.PvpArenaRobot.DataList(), [&](const auto& robot) {
           return name == robot.Name || name == Translate(call, robot.Name);
         });
}

void Rename(Call& call) {
  Looks& looks = call.My<Looks>();
  std::string name = call.Get<G::RenameRequest>().name();
  // `CodesOfName` throws on forbidden characters before any width is measured. An empty name
  // counts as blank and is refused here too.
  if (IsBlank(CodesOfName(name)) || Rules::NameWidth(name) > call.tables.Vertical->PlayerNameLength)
    throw Refusal("名称长度不符");
  // Answered with a message of its own instead of a Refusal. It returns before the payment and the
  // counter, so a taken name costs nothing.
  if (IsTaken(call, name)) {
    call.Reply<G::SameNameResponse>();
    call.Reply<Kestrel::Protobuf::Result>().set_err_code(static_cast<int32_t>(ErrorCode::Fail));
    call.Reply<Kestrel::Protobuf::Result>().set_err_msg("该昵称已存在，请重新输入");
    return;
  }
  if (looks.renamed) {  // the first time is free
    if (looks.renamesLeft <= 0) throw Refusal("今日改名次数已用完", ErrorCode::TimesLimit);
    call.Pay({call.tables.Vertical->PlayerNameChangeCost});
  }
  looks.name = name;
  looks.renamed = true;
  // The free rename lowers the counter too, but isn't stopped by an empty one: with 0 left, 0 - 1
  // would give -1, which is raised to 0.
  looks.renamesLeft = std::max(looks.renamesLeft - 1, 0);
  auto& reply = call.Reply<G::RenameResponse>();
  reply.set_name(name);
  reply.set_today_can_rename_num(looks.renamesLeft);
  reply.set_is_changed_name(true);
}

// Returns the id so that callers can check and assign in one expression. If it throws, the
// assignment doesn't happen and the old look stays on.
int32_t Owned(const std::vector<int32_t>& owned, int32_t id) {
  if (!Contains(owned, id)) throw Refusal("未获得");
  return id;
}

void WearPortrait(Call& call) {
  Looks& looks = call.My<Looks>();
  looks.portrait = Owned(looks.portraits, call.Get<G::ReplaceHeadPortraitRequest>().id());
  call.Reply<G::ReplaceHeadPortraitResponse>().set_id(looks.portrait);
}
void WearFrame(Call& call) {
  Looks& looks = call.My<Looks>();
  looks.frame = Owned(looks.frames, call.Get<G::ReplaceHeadFrameRequest>().id());
  call.Reply<G::ReplaceHeadFrameResponse>().set_id(looks.frame);
}
void WearTitle(Call& call) {
  Looks& looks = call.My<Looks>();
  looks.title = Owned(looks.titles, call.Get<G::ReplaceNickNameRequest>().id());
  call.Reply<G::ReplaceNickNameResponse>().set_id(looks.title);
}

}  // namespace

std::u32string CodesOfName(std::string_view name) {
  auto codes = Engine::Utf8::Decode(name);
  for (char32_t code : codes)
    if (Engine::Utf8::IsControl(code) || code == '<' || code == '>' || code == Engine::Utf8::Replacement)
      throw Refusal("名称包含非法字符");
  return codes;
}

std::string Clean(std::string_view text, size_t longest) {
  std::u32string clean = Engine::Utf8::Decode(text);
  // Control characters go before the cut, so they don't use up the length: "a\tbcd" with a
  // `longest` of 3 gives "abc". The cut counts code points, not bytes, and can't split a
  // character.
  std::erase_if(clean, Engine::Utf8::IsControl);
  return Engine::Utf8::Encode(std::u32string_view(clean).substr(0, longest));
}

bool IsBlank(std::u32string_view codes) { return std::ranges::all_of(codes, Engine::Utf8::IsBlank); }

// Tries the three tables in turn; the first list that takes the item ends the search. An id that
// is in none of the tables gives false, just like one already owned.
bool GainLook(Call& call, int32_t item) {
  Looks& looks = call.My<Looks>();
  auto add = [&](std::vector<int32_t>& owned) {
    if (Contains(owned, item)) return false;
    owned.push_back(item);
    return true;
  };
  if (call.tables.HeadPortrait.GetOrDefault(item) && add(looks.portraits)) {
    call.Reply<G::AddHeadPortraitResponse>().add_head_portraits(item);
    return true;
  }
  if (call.tables.HeadFrame.GetOrDefault(item) && add(looks.frames)) {
    // The client gets all frames here, but only the new id for a portrait. For a title it gets
    // both.
    TellOwned(looks.frames, *call.Reply<G::NewAddHeadFrameResponse>().mutable_head_frames());
    return true;
  }
  if (call.tables.NickName.GetOrDefault(item) && add(looks.titles)) {
    auto& titles = call.Reply<G::AddNickNameResponse>();
    TellOwned(looks.titles, *titles.mutable_nick_names());
    titles.add_new_nick_names(item);
    return true;
  }
  return false;
}

void AddLooks(Features& all) {
  for (auto type : {Cfg::ItemType::HeadPortrait, Cfg::ItemType::HeadFrame, Cfg::ItemType::NickName})
    all.gain[type] = [](Call& call, const auto& item, auto& shown) { shown.set_is_new(GainLook(call, item.Id)); };
  all.begin.push_back([](Call& call) {
    // The last four digits of the id, without leading zeros: 1234567 gives 4567, and 120005 gives
    // 5.
    call.My<Looks>().name = fmt::format("{}{}", Translate(call, "指挥官"), call.My<Player>().id % 10000);
  });
  // Sets the number instead of adding to it, so unused renames don't pile up.
  all.newDay.push_back([](Call& call) { call.My<Looks>().renamesLeft = call.tables.Vertical->PlayerNameChangeCount; });
  all.tellDay.push_back(Tell);
  all.enter.push_back(Mend);
  all.tell.push_back(Tell);
  all.Add("api/v1/Individuation/Rename", Rename);
  all.Add("api/v1/Individuation/ReplaceHeadPortrait", WearPortrait);
  all.Add("api/v1/Individuation/ReplaceHeadFrame", WearFrame);
  all.Add("api/v1/Individuation/ReplaceNickName", WearTitle);
}

}  // namespace Backend
