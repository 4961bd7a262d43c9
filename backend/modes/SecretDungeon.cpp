/*
 * Serves the requests around one exploration of the secret dungeon. SecretRun keeps the rules of
 * the road, the offers and the hand, while the functions here check access, hand out rewards and
 * record what was beaten. Enter creates a run, GoTo chooses a position and begins its battle,
 * EndBattle settles it through Win or Lose, and Close ends the run when its time is up. Steps
 * within a run fetch it through Run, which refuses if none is in progress, and Tell sends the
 * resulting state.
 */
#include "Features.h"
#include "Unlocks.h"
#include "config/FeatureType.h"
#include "engine/base/Numbers.h"
#include "game/secret_dungeon.pb.h"
#include "game/secret_dungeon_events.pb.h"
#include "modes/Battles.h"
#include "modes/SecretRun.h"
#include "rules/Waves.h"

/// The secret dungeon: one run at a time, the rewards of its battles and boxes, and its shop.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::SecretPosType;
using Kestrel::Protobuf::ErrorCode;

struct SecretDungeon {
  static constexpr std::string_view Record = "secretdungeon";
  SecretRun run;
  // Dungeons whose third level was beaten at all, and those where it was beaten in its abnormal
  // form. Each id is in a list at most once.
  std::vector<int32_t> passed, passedSpecially;
  int32_t bosses = 0;                    // how many were beaten
  std::map<int32_t, int32_t> exchanged;  // since the last reset of their limits
  Battle fight;
};
BOOST_DESCRIBE_STRUCT(SecretDungeon, (), (run, passed, passedSpecially, bosses, exchanged, fight))

const Cfg::SecretDungeonCfg& Row(const Call& call, int32_t id) {
  return NeedRow(call.tables.SecretDungeon, id, "数据错误");
}

SecretRun& Run(Call& call) {
  SecretRun& run = call.My<SecretDungeon>().run;
  // A closed run has dungeon 0, and an expired one stays stored until Close pays out its boxes.
  // Neither may be played on.
  if (!run.dungeon || run.IsOver(call.tables, call.now)) throw Refusal("本期探索已经结束");
  return run;
}

void Tell(Call& call) {
  const SecretDungeon& mine = call.My<SecretDungeon>();
  auto& reply = call.Reply<G::SecretDungeonResponse>();
  auto& data = *reply.mutable_secret_dungeon_data();
  data.set_current_dungeon_id(mine.run.dungeon);
  data.set_create_time(mine.run.since);
  data.mutable_pass_dungeon_ids()->Assign(mine.passed.begin(), mine.passed.end());
  data.mutable_pass_abnormal_dungeon_ids()->Assign(mine.passedSpecially.begin(), mine.passedSpecially.end());
  data.set_kill_boss_count(mine.bosses);
  if (mine.run.dungeon) mine.run.Tell(*reply.mutable_dungeon_detail());
}

// --- Runs

const Items& InBox(const Cfg::SecretDungeonCfg& row, int32_t box) {
  // Any number but 2 and 3 gives the first box, so callers have to check the number themselves.
  return box == 3 ? row.ThreeBoxReward : box == 2 ? row.SecondBoxReward : row.FristBoxReward;
}

/// Closes a run whose time is up, or whose dungeon no longer exists. The player gets the content of its unopened boxes.
void Close(Call& call) {
  SecretRun& run = call.My<SecretDungeon>().run;
  const auto* row = call.tables.SecretDungeon.GetOrDefault(run.dungeon);
  LimitTo(run.since, call.now);
  if (row && !run.IsOver(call.tables, call.now)) return;
  Items left;
  // A box belongs to each level won: with two levels won and box 1 opened, box 2 is left. Without
  // a row there is nothing to look up, so the loop doesn't run.
  for (int32_t box = 1; row && box <= run.won; ++box) {
    if (Contains(run.opened, box)) continue;
    const Items& items = InBox(*row, box);
    Append(left, items);
  }
  run = {};
  if (!left.empty()) call.Give(left);
}

/// Starts a run, or continues the current one.
void Enter(Call& call) {
  // An expired run has to go first, or the check below would take it for the current one.
  Close(call);
  SecretRun& run = call.My<SecretDungeon>().run;
  // While a run continues, the requested dungeon is ignored.
  if (run.dungeon) return;
  const auto& row = Row(call, call.Get<G::EnterSecretDungeonRequest>().dungeon_id());
  if (!IsOpen(call, Cfg::FeatureType::HigherDungeon) || !AllHold(call, row.UnlockConditions))
    throw Refusal("功能未解锁", ErrorCode::LevelLow);
  run = SecretRun::Begin(call.tables, row.Id, call.now);
}

void GoTo(Call& call) {
  int32_t pos = call.Get<G::SetTargetPosRequest>().pos();
  // Throws if the move isn't allowed, so the battle below begins only for a position that the run
  // has accepted.
  Run(call).GoTo(call.tables, pos);
  call.My<SecretDungeon>().fight.Begin(call, pos);
  call.Reply<G::SetTargetPosResponse>().set_pos(pos);
}

void OpenBox(Call& call) {
  SecretRun& run = Run(call);
  int32_t box = call.Get<G::GetProgressBoxRequest>().level();
  // InBox is evaluated before Claim can look at the condition. That works for a wrong number too,
  // because InBox has an answer for each.
  call.Claim(run.opened, box, box >= 1 && box <= run.won, InBox(Row(call, run.dungeon), box));
  auto& told = *call.Reply<G::GetProgressBoxResponse>().add_progress_box();
  told.set_lv(box);
  told.set_is_got(true);
}

// --- Battles

Items OfBattle(const Call& call, const SecretRun& run, SecretPosType kind) {
  const auto& row = Row(call, run.dungeon);
  // A copy, since the amounts may change below and the table must keep its own.
  Items items = kind == SecretPosType::Boss    ? row.BossEnemyReward
                : kind == SecretPosType::Elite ? row.EliteEnemyReward
                                               : row.NomalEnemyReward;
  // A ratio of 1.5 turns 30 items into 45.
  if (run.abnormal)
    for (auto& item : items) item.Num = Engine::Saturate<int64_t>(row.ChangeRatio * static_cast<float>(item.Num));
  return items;
}

void Lose(Call& call, const G::EndSecretDungeonBattleRequest& request) {
  SecretRun& run = Run(call);
  // Checks the position first, so a report for another battle is refused before Keep overwrites
  // the wall and the skills.
  run.Lose(request.pos());
  run.Keep(request.save_battle_data());
}

void Win(Call& call, const G::EndSecretDungeonBattleRequest& request) {
  SecretDungeon& mine = call.My<SecretDungeon>();
  SecretRun& run = Run(call);
  if (request.skip() && !Contains(mine.passedSpecially, run.dungeon)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  run.Win(request.pos());
  // A skipped battle wasn't fought, so the wall and the skills stay as the last saved battle left
  // them.
  if (!request.skip()) run.Keep(request.save_battle_data());
  // The run has already moved the player onto the beaten position, so it is found under at.
  SecretPosType kind = run.Kind(run.at);
  call.Give(OfBattle(call, run, kind));
  if (kind != SecretPosType::Boss) return;
  constexpr int32_t last = 3;
  ++mine.bosses;
  auto remember = [&](std::vector<int32_t>& all) {
    if (!Contains(all, run.dungeon)) all.push_back(run.dungeon);
  };
  // A victory in the abnormal form enters both lists. Bosses of the first two levels only raise
  // the count.
  if (run.level == last) remember(mine.passed);
  if (run.level == last && run.abnormal) remember(mine.passedSpecially);
}

void EndBattle(Call& call) {
  const auto& request = call.Get<G::EndSecretDungeonBattleRequest>();
  if (request.result() == 1) {
    SecretDungeon& mine = call.My<SecretDungeon>();
    // Has to be known before End calls Win, which moves the player on, so that IsFighting becomes
    // false.
    bool isBoss = mine.run.IsFighting() && mine.run.Kind(mine.run.goal) == SecretPosType::Boss;
    auto waves = Rules::WavesOf(call.tables, isBoss ? Rules::Waves::SecretBosses : Rules::Waves::SecretDungeon);
    // The position is the one that GoTo gave to Begin. A skipped battle passes 0 instead of the
    // number of waves.
    mine.fight.End(call, request.pos(), request.skip() ? 0 : std::ssize(waves), [&] { Win(call, request); });
  } else {
    Lose(call, request);
  }
}

/// The client draws offers itself. They are stored, so that a player who restarts the game finds the same cards.
template <class Request, class Reply>
void KeepOffer(const Request& request, const auto& ids, std::vector<int32_t>& offer, int32_t& refreshes, Reply& reply,
               auto list) {
  constexpr int most = 10;
  if (ids.size() > most) throw Refusal("数据错误");
  offer.assign(ids.begin(), ids.end());
  // The flag counts as 0 or 1, so an offer that isn't a refresh leaves the count alone.
  refreshes += request.is_refresh();
  reply.set_is_refresh(request.is_refresh());
  *(reply.*list)() = ids;
}

void OfferHeroes(Call& call) {
  const auto& request = call.Get<G::GetSelectSecretDungeonHeroRequest>();
  SecretRun& run = Run(call);
  // The choice between the two counters yields a reference, so KeepOffer raises the one in the
  // run. The last argument points to the accessor of the list, which has another name in each
  // reply.
  KeepOffer(request, request.hero_id_list(), run.heroOffer, request.is_ad() ? run.advertRefreshes : run.heroRefreshes,
            call.Reply<G::GetSelectSecretDungeonHeroResponse>(),
            &G::GetSelectSecretDungeonHeroResponse::mutable_hero_id_list);
}

void OfferJokers(Call& call) {
  const auto& request = call.Get<G::GetSelectSecretDungeonJokerRequest>();
  SecretRun& run = Run(call);
  KeepOffer(request, request.joker_id_list(), run.jokerOffer, run.jokerRefreshes,
            call.Reply<G::GetSelectSecretDungeonJokerResponse>(),
            &G::GetSelectSecretDungeonJokerResponse::mutable_joker_id_list);
}

// --- Encounters

template <class Request, SecretPosType kind>
void TellOffer(Call& call, auto& reply) {
  const SecretRun& run = Run(call);
  // Offer draws the same ids again for the same position, so the client sees what Buy will accept.
  // Goods bought in this shop are left out.
  for (int32_t id : run.Offer(call.tables, call.Get<Request>().pos(), kind))
    if (kind != SecretPosType::MysteriousShop || !Contains(run.goods, id)) reply.add_ids(id);
}

void Buy(Call& call) {
  const auto& request = call.Get<G::BuyMysteriousShopRequest>();
  SecretRun& run = Run(call);
  if (!Contains(run.Offer(call.tables, request.pos(), SecretPosType::MysteriousShop), request.item_id()))
    throw Refusal("商品不存在");
  const auto& row = call.tables.SecretMysteriousShop.Get(request.item_id());
  // Only a copy of the count, 0 or 1, because the list of goods is what records a purchase. With a
  // limit of 1, nothing can be bought twice in one shop.
  auto bought = static_cast<int32_t>(std::ranges::count(run.goods, row.Id));
  call.Exchange(bought, 1, row.ExchangeCostItem, row.ExchangeItem);
  run.goods.push_back(row.Id);
  call.Reply<G::BuyMysteriousShopResponse>().mutable_ids()->Assign(run.goods.begin(), run.goods.end());
}

// --- The shop

void TellShop(Call& call) {
  auto& reply = call.Reply<G::GetSecretDungeonShopResponse>();
  reply.set_last_time(call.now);
  for (auto [id, count] : call.My<SecretDungeon>().exchanged) {
    auto& item = *reply.add_items();
    item.set_id(id);
    item.set_buy_num(count);
  }
}

void Exchange(Call& call) {
  const auto& row = NeedRow(call.tables.SecretShop, call.Get<G::BuySecretDungeonShopRequest>().id(), "商品不存在");
  int32_t& count = call.My<SecretDungeon>().exchanged[row.Id];
  call.Exchange(count, row.ExchangeCount, row.ExchangeCostItem, row.ExchangeItem);
  TellShop(call);
}

}  // namespace

void AddSecretDungeon(Features& all) {
  all.ForgetInTime(&Cfg::Tables::SecretShop, [](Call& call) -> auto& { return call.My<SecretDungeon>().exchanged; });
  // Both conditions read what outlives a run, so they still hold after Close has reset it.
  all.Unlock<Cfg::SecretDungeonKillBossUnlock>([](const Call& call) { return call.My<SecretDungeon>().bosses; });
  all.Unlock<Cfg::SecretDungeonDifficultUnlock>([](const Call& call, const auto& condition) {
    return Contains(call.My<SecretDungeon>().passed, condition.DungeonId);
  });

  auto add = [&](const char* name, Features::Step run) {
    all.Add(std::string("api/v1/SecretDungeon/") + name, std::move(run));
  };
  /// After these requests, the client needs the state of the entire run, including the offers at each position.
  auto addStep = [&](const char* name, const Features::Step& run) {
    // The step is captured by copy because the lambda outlives this function. Tell comes second,
    // so the reply shows the changed state, and it isn't reached if the step throws.
    add(name, [run](Call& call) {
      run(call);
      Tell(call);
    });
  };
  // As with GetDungeonDetail, settling an expired run is all there is to do before the state is
  // sent.
  addStep("RefreshDungeon", Close);
  addStep("EnterDungeon", Enter);
  addStep("GetDungeonDetail", Close);
  addStep("SetTargetPos", GoTo);
  addStep("EnterNextLevel", [](Call& call) {
    const auto& request = call.Get<G::EnterNextLevelRequest>();
    Run(call).EnterNextLevel(call.tables, request.level(), request.is_abnormal());
  });
  addStep("GetProgressBox", OpenBox);
  addStep("EndBattle", EndBattle);
  // The request carries the whole hand after the pick, not just the new card.
  addStep("SelectSecretDungeonHero", [](Call& call) {
    const auto& request = call.Get<G::SelectSecretDungeonHeroRequest>();
    Run(call).PickHero(call.tables, request.pos(), request.hero_data());
  });
  addStep("SelectSecretDungeonJoker", [](Call& call) {
    const auto& request = call.Get<G::SelectSecretDungeonJokerRequest>();
    Run(call).PickJoker(call.tables, request.pos(), request.hero_data());
  });
  addStep("SelectLifeEvent", [](Call& call) {
    const auto& request = call.Get<G::SelectLifeEventRequest>();
    Run(call).TakeEffect(call.tables, request.pos(), request.select_id());
  });
  addStep("SelectMysteriousEvent", [](Call& call) {
    const auto& request = call.Get<G::SelectMysteriousEventRequest>();
    Run(call).TakeBuff(call.tables, request.pos(), request.item_id());
  });
  add("GetSelectHero", OfferHeroes);
  add("GetSelectJoker", OfferJokers);
  add("GetLifeEvent", [](Call& call) {
    TellOffer<G::GetLifeEventRequest, SecretPosType::LifeEvent>(call, call.Reply<G::GetLifeEventResponse>());
  });
  add("GetMysteriousEvent", [](Call& call) {
    TellOffer<G::GetMysteriousEventRequest, SecretPosType::MysteriousEvent>(
        call, call.Reply<G::GetMysteriousEventResponse>());
  });
  add("GetMysteriousShop", [](Call& call) {
    TellOffer<G::GetMysteriousShopRequest, SecretPosType::MysteriousShop>(call,
                                                                          call.Reply<G::GetMysteriousShopResponse>());
  });
  add("BuyMysteriousShop", Buy);
  add("GetDungeonShop", TellShop);
  add("BuyDungeonShop", Exchange);
}

}  // namespace Backend
