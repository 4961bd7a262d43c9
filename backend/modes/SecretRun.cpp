/*
 * Keeps the rules of a run: how a floor is laid out, where the player may go, what he is offered
 * and what he carries from battle to battle. While at and goal differ, something is pending at the
 * goal. GoTo sets the goal, TakeBuff or TakeEffect settles an event there, Win or Lose settles a
 * battle, and EnterNextLevel lays the next floor once the last position is reached. Steps that
 * break the rules throw a Refusal.
 */
#include "modes/SecretRun.h"

#include "Chance.h"
#include "Players.h"
#include "config/units/Heroes.h"
#include "game/secret_dungeon.pb.h"

namespace Backend {

namespace G = App::Protobuf;
using enum Cfg::SecretPosType;
using Cfg::SecretPosType;
using Cfg::Tables;
using Kestrel::Protobuf::ErrorCode;

// --- The road

SecretRun SecretRun::Begin(const Tables& tables, int32_t dungeon, int64_t now) {
  SecretRun run{.dungeon = dungeon, .since = now, .level = 1};
  run.Lay(tables);
  return run;
}

bool SecretRun::IsOver(const Tables& tables, int64_t now) const {
  constexpr int64_t battleTakes = Hour;
  // A pending battle extends the run by an hour: if the run ends at 5:00, it lasts until 6:00
  // during a fight, but is over as soon as that fight is settled.
  return now >= Rules::SecretRunsEnd(tables.SecretDungeonSetting->ResetTimes, since) + (IsFighting() ? battleTakes : 0);
}

/// Creates the positions of a floor: the boss is at the end, ordinary enemies are at the start, and the rest is mixed.
void SecretRun::Lay(const Tables& tables) {
  const auto& setting = tables.SecretDungeonSetting.Data();
  const auto& row = tables.SecretDungeon.Get(dungeon);
  const auto& road = tables.SecretGird.DataList();
  // PosId counts from 1 and must not exceed the number of rows, or the access below throws. The
  // cells aren't resized afterwards, so the pointers in between stay valid.
  cells.assign(road.size(), {});
  std::vector<SecretCell*> between;
  for (const auto& position : road) {
    auto& cell = cells.at(position.PosId - 1);
    // A position that leads nowhere is the end of the road and gets the boss.
    cell.kind = static_cast<int32_t>(position.LinkGridIdList.empty() ? Boss : position.PosId == 1 ? Player : Enemy);
    // Positions next to the start stay out of between, so they remain ordinary enemies.
    if (cell.kind == static_cast<int32_t>(Enemy) && !Contains(road.front().LinkGridIdList, position.PosId))
      between.push_back(&cell);
  }
  // The order matters when places run out: elites come last and go short first.
  for (auto [kind, range] : {std::pair(MysteriousShop, &setting.ShopEventRange),
                             {LifeEvent, &setting.LifeEventRange},
                             {MysteriousEvent, &setting.MysteriousEventRange},
                             {Elite, &setting.EliteNumRange}}) {
    // A range from 2 to 4 adds 0, 1 or 2 to the minimum. Without a maximum, the number is exactly
    // the minimum.
    size_t more = RandomIndex(static_cast<size_t>(std::max(range->Max.value_or(range->Min) - range->Min, 0)) + 1);
    for (size_t i = static_cast<size_t>(range->Min) + more; i > 0 && !between.empty(); --i) {
      auto place = between.begin() + static_cast<std::ptrdiff_t>(RandomIndex(between.size()));
      (*place)->kind = static_cast<int32_t>(kind);
      // Taken out, so that a later draw can't change this position again.
      between.erase(place);
    }
  }
  for (auto& cell : cells) {
    auto kind = static_cast<SecretPosType>(cell.kind);
    if (kind == Enemy) cell.index = static_cast<int32_t>(RandomIndex(row.NomalEnemyChapterList.size()));
    if (kind == Elite) cell.index = static_cast<int32_t>(RandomIndex(row.EliteEnemyChapterList.size()));
    if (kind == Boss) cell.index = static_cast<int32_t>(RandomIndex(row.BossEnemyChapterList.size()));
  }
  at = goal = 1;
  goods.clear();
}

SecretPosType SecretRun::Kind(int32_t pos) const {
  // Positions count from 1, cells from 0. Positions from requests arrive here unchecked, so the
  // range is tested before the access.
  if (pos < 1 || pos > std::ssize(cells)) throw Refusal("不能移动到该位置");
  return static_cast<SecretPosType>(cells[pos - 1].kind);
}

bool SecretRun::IsFighting() const {
  if (at == goal) return false;
  SecretPosType kind = Kind(goal);
  return kind == Enemy || kind == Elite || kind == Boss;
}

void SecretRun::GoTo(const Tables& tables, int32_t pos) {
  if (pos == goal) return gift.clear();  // the player returns to it, so its battle starts again
  const auto& road = tables.SecretGird.DataList();
  auto here = std::ranges::find(road, at, &Cfg::SecretGirdCfg::PosId);
  if (at != goal || here == road.end() || !Contains(here->LinkGridIdList, pos)) throw Refusal("不能移动到该位置");
  goal = pos;
  if (Kind(pos) == MysteriousShop) Arrive();  // nothing reports when the player leaves the shop, so he arrives at once
}

void SecretRun::Arrive() {
  at = goal;
  // The list covers one shop only; otherwise, goods bought earlier would be missing from the next
  // one.
  goods.clear();
}

void SecretRun::EnterNextLevel(const Tables& tables, int32_t next, bool special) {
  constexpr int32_t last = 3;
  if (at != std::ssize(cells) || next != level + 1 || next > last || (special && next != last))
    throw Refusal("云门还没有打开", ErrorCode::LevelLow);
  level = next;
  abnormal = special;
  // The player is back at the start of a new floor, but his hand, buffs and wall carry over.
  Lay(tables);
}

// --- Offers

/// Draws some rows of a table, by weight. The result is always the same for these numbers.
template <class Table, class WeightOf>
static std::vector<int32_t> Draw(const Table& table, size_t count, WeightOf weightOf, std::array<int64_t, 3> numbers) {
  // Each row gets the key u^(1 / weight), with u its fixed chance, and the largest keys win. For u
  // = 0.25, a weight of 1 gives 0.25 and a weight of 2 gives 0.5, so heavier rows tend to win.
  // Keys are stored negated because the sort puts the smallest first.
  std::vector<std::pair<double, int32_t>> drawn;
  // Rows without a positive weight are never drawn, which also avoids dividing by zero.
  for (const auto& row : table.DataList())
    if (double weight = weightOf(row); weight > 0)
      drawn.emplace_back(-std::pow(FixedChance({numbers[0], numbers[1], numbers[2], row.Id}), 1 / weight), row.Id);
  std::ranges::sort(drawn);
  std::vector<int32_t> ids;
  for (const auto& [key, id] : drawn)
    if (ids.size() < count) ids.push_back(id);
  return ids;
}

std::vector<int32_t> SecretRun::Offer(const Tables& tables, int32_t pos, SecretPosType kind) const {
  constexpr size_t toChooseFrom = 3;
  // Once an event is taken, at equals goal and it can't be taken again. The shop is exempt because
  // GoTo arrives there at once.
  if (pos != goal || Kind(pos) != kind || (at == goal && kind != MysteriousShop)) throw Refusal("数据错误");
  // Nothing but these numbers and the rows decides a draw, so offers can be repeated to check a
  // choice instead of being stored.
  std::array<int64_t, 3> numbers{since, level, pos};
  auto weight = [](const auto& row) { return static_cast<double>(row.Weight); };
  if (kind == MysteriousEvent) return Draw(tables.SecretBuff, toChooseFrom, weight, numbers);
  if (kind == LifeEvent) return Draw(tables.SecretEffect, toChooseFrom, weight, numbers);
  auto count = static_cast<size_t>(std::max(tables.SecretDungeonSetting->MysteriousShopItemCount, 0));
  return Draw(tables.SecretMysteriousShop, count, [](const auto&) { return 1.0; }, numbers);
}

void SecretRun::TakeBuff(const Tables& tables, int32_t pos, int32_t buff) {
  if (!Contains(Offer(tables, pos, MysteriousEvent), buff)) throw Refusal("数据错误");
  ++buffs[buff];
  Arrive();
}

void SecretRun::TakeEffect(const Tables& tables, int32_t pos, int32_t effect) {
  if (!Contains(Offer(tables, pos, LifeEvent), effect)) throw Refusal("数据错误");
  const Cfg::SecretEffectDataBase* does = &*tables.SecretEffect.Get(effect).Effect;
  // Percent is a fraction of the full wall: with 700 of 1000 left, 0.25 gives 950, while 0.5 would
  // give 1200 and stops at 1000.
  if (auto* mends = dynamic_cast<const Cfg::SecretWallHP*>(does))
    hp = std::min(maxHP, hp + static_cast<int64_t>(static_cast<double>(maxHP) * mends->Percent));
  if (auto* shields = dynamic_cast<const Cfg::SecretWallDefense*>(does)) resists += shields->Defense;
  Arrive();
}

// --- Battles

void SecretRun::CheckFight(int32_t pos) const {
  // Lets a battle be settled only once: after Win or Lose, at equals goal, so a repeated report
  // fails.
  if (!IsFighting() || pos != goal) throw Refusal("这场战斗已经结算");
}

std::vector<SecretCard> SecretRun::Read(const Tables& tables, const Hand& now) {
  constexpr int32_t places = 6, mostStars = 10;
  std::vector<SecretCard> cards;
  // Places run from 0 to 5 and are used once each, so a hand has at most six cards.
  for (const auto& card : now) {
    bool isFree = !Contains(cards, card.pos_index(), &SecretCard::place);
    if (!tables.TbHero.GetOrDefault(card.id()) || card.pos_index() < 0 || card.pos_index() >= places || !isFree ||
        card.star() < 1 || card.star() > mostStars)
      throw Refusal("数据错误");
    cards.push_back({card.id(), card.pos_index(), card.star()});
  }
  return cards;
}

void SecretRun::Take(const Tables& tables, const Hand& now) {
  // Read throws before the assignment, so a refused hand leaves the old one in place.
  hand = Read(tables, now);
  gift.clear();  // it is in the hand now
}

void SecretRun::PickHero(const Tables& tables, int32_t pos, const Hand& now) {
  CheckFight(pos);
  // An ordinary enemy grants one pick on top of those owed: with none owed, a pick is allowed
  // there but refused at an elite or a boss.
  if (Owed(tables) + (Kind(pos) == Enemy) < 1) throw Refusal("招募次数不足", ErrorCode::TimesLimit);
  Take(tables, now);
  ++heroPicks;
  heroOffer.clear();
}

/// Elites offer a joker, which counts as a pick. Bosses and thieves drop theirs, which doesn't count: a player who
/// loses that battle is offered another one.
void SecretRun::PickJoker(const Tables& tables, int32_t pos, const Hand& now) {
  CheckFight(pos);
  jokerOffer.clear();
  if (Kind(pos) == Elite && Owed(tables) >= 0) {
    ++jokerPicks;
    Take(tables, now);
  } else {
    gift = Read(tables, now);
  }
}

void SecretRun::Keep(const G::SaveBattleData& left) {
  constexpr int64_t most = std::numeric_limits<int64_t>::max() / 1000;  // events add to these
  const auto& wall = left.wall_data();
  maxHP = std::clamp<int64_t>(wall.max_hp(), 0, most);
  // Bounded by the maximum set just before: a report of 1200 out of 1000 becomes 1000.
  hp = std::clamp<int64_t>(wall.current_hp(), 0, maxHP);
  if (!hp) hp = maxHP;  // a player who has lost the wall rebuilds it
  resists = std::clamp<int64_t>(wall.defense(), 0, most);
  maxResists = std::max(wall.max_defense(), resists);
  ultimate = std::max(left.commander_data().skill_status().use_times(), 0);
  artifacts.clear();
  for (const auto& skill : left.artifact_data().skill_status())
    if (artifacts.size() < 10) artifacts.push_back(std::max(skill.use_times(), 0));
}

void SecretRun::Win(int32_t pos) {
  CheckFight(pos);
  ++battles;
  heroOffer.clear();
  jokerOffer.clear();
  if (!gift.empty()) hand = std::exchange(gift, {});
  // Opens the way to the boxes: after the boss of level 2, boxes 1 and 2 can be claimed.
  if (Kind(pos) == Boss) won = level;
  Arrive();
}

/// He may try again, or take another way.
void SecretRun::Lose(int32_t pos) {
  CheckFight(pos);
  gift.clear();
  goal = at;
}

// --- Replies

void SecretRun::Tell(G::DungeonDetail& detail) const {
  detail.set_dungeon_id(dungeon);
  detail.set_current_level(level);
  auto& floor = *detail.mutable_secret_level_data();
  floor.set_level(level);
  floor.set_is_abnormal(abnormal);
  floor.set_player_pos(at);
  floor.set_target_pos(goal);
  // The start matches none of the kinds below, so it appears in no list.
  for (int32_t pos = 1; pos <= std::ssize(cells); ++pos) {
    auto add = [&, index = cells[pos - 1].index](auto& cell) {
      cell.set_pos(pos);
      // Compiled only for the messages that have such a field; the others get just their position.
      if constexpr (requires { cell.set_cfg_index(index); }) cell.set_cfg_index(index);
    };
    SecretPosType kind = Kind(pos);
    if (kind == Enemy) add(*floor.add_enemy());
    if (kind == Elite) add(*floor.add_elite());
    if (kind == MysteriousShop) add(*floor.add_shop());
    if (kind == MysteriousEvent) add(*floor.add_mysterious_event());
    if (kind == LifeEvent) add(*floor.add_life_event());
    if (kind == Boss) add(*floor.add_boss());
  }
  for (auto [id, lv] : buffs) {
    auto& buff = *detail.add_secret_dungeon_buff();
    buff.set_id(id);
    buff.set_lv(lv);
  }
  for (int32_t box = 1; box <= won; ++box) {
    auto& told = *detail.add_progress_box();
    told.set_lv(box);
    told.set_is_got(Contains(opened, box));
  }
  detail.mutable_select_hero_list()->Assign(heroOffer.begin(), heroOffer.end());
  detail.mutable_select_joker_list()->Assign(jokerOffer.begin(), jokerOffer.end());

  auto& saved = *detail.mutable_save_battle_data();
  saved.set_battle_times(battles);
  saved.set_select_hero_times(heroPicks);
  saved.set_select_joker_times(jokerPicks);
  saved.set_refresh_hero_times(heroRefreshes);
  saved.set_ad_refresh_hero_times(advertRefreshes);
  saved.set_refresh_joker_times(jokerRefreshes);
  auto& wall = *saved.mutable_wall_data();
  wall.set_max_hp(maxHP);
  wall.set_current_hp(hp);
  wall.set_defense(resists);
  wall.set_max_defense(maxResists);
  saved.mutable_commander_data()->set_is_use_skill(ultimate > 0);
  saved.mutable_commander_data()->mutable_skill_status()->set_use_times(ultimate);
  saved.mutable_artifact_data()->set_is_use_skill(
      std::ranges::any_of(artifacts, [](int32_t uses) { return uses > 0; }));
  for (int32_t uses : artifacts) saved.mutable_artifact_data()->add_skill_status()->set_use_times(uses);
  for (const auto& card : hand) {
    auto& hero = *saved.add_hero_data();
    hero.set_id(card.hero);
    hero.set_pos_index(card.place);
    hero.set_star(card.star);
  }
}

}  // namespace Backend
