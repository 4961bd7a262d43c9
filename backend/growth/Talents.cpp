/*
 * Lets the player learn talents level by level and tells the client which ones are learnt. Learn
 * checks the request against the talent table and the player's record, takes the price, appends
 * the id and answers with the whole list through Tell. AddTalents hooks these into the shared
 * Features.
 */
#include "config/units/Talents.h"

#include "Backend.h"
#include "Features.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "game/talents.pb.h"

/// The talents that the player has learnt.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

struct Talents {
  static constexpr std::string_view Record = "talents";
  std::vector<int32_t> learnt;  // in this order
};
BOOST_DESCRIBE_STRUCT(Talents, (), (learnt))

/// Whether all normal talents of a level are learnt, or all special ones.
bool HasAll(const Call& call, int32_t level, bool isSpecial) {
  // A level without such talents counts as complete, since all_of holds for an empty set; that is
  // how level 1 opens if the table has no level 0.
  return std::ranges::all_of(call.tables.Talent.DataList(), [&](const Cfg::TalentCfg& talent) {
    return talent.Level != level || talent.IsSpecial != isSpecial || Contains(call.My<Talents>().learnt, talent.Id);
  });
}

void Tell(Call& call) {
  auto& list = *call.Reply<G::GetTalentLevelInfoResponse>().mutable_talent_level_list();
  const auto& learnt = call.My<Talents>().learnt;
  list.Assign(learnt.begin(), learnt.end());
}

void Learn(Call& call) {
  const auto& talent =
      NeedRow(call.tables.Talent, call.Get<G::ActivateTalentRequest>().id(), "There is no such talent.");
  auto& learnt = call.My<Talents>().learnt;
  if (Contains(learnt, talent.Id)) throw Refusal("天赋已激活", ErrorCode::ReachedLimit);
  // A normal talent of level 3 needs all normal ones of level 2. A special one of level 3 needs
  // all normal ones of level 3 and all special ones of level 2.
  bool isOpen = talent.IsSpecial ? HasAll(call, talent.Level, false) && HasAll(call, talent.Level - 1, true)
                                 : HasAll(call, talent.Level - 1, false);
  if (!isOpen) throw Refusal("前置天赋未激活", ErrorCode::LevelLow);
  call.Pay({talent.Talent.Cost});
  learnt.push_back(talent.Id);
  Tell(call);
}

}  // namespace

void AddTalents(Features& all) {
  all.begin.push_back([](Call& call) {
    if (!call.options.grown) return;
    for (const auto& talent : call.tables.Talent.DataList())
      if (talent.Level == 1) call.My<Talents>().learnt.push_back(talent.Id);
  });
  all.tell.push_back(Tell);
  all.Add("api/v1/EndlessTrials/LearnTalent", Cfg::FeatureType::Talent, Learn);
}

}  // namespace Backend
