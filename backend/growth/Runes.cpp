/*
 * Draws runes at random, lets the player wear them or take them apart, and manages the diviner,
 * whose level sets the odds. Draw puts a rune that is kept into a single waiting place and refuses
 * to go on until the player has dealt with it through Wear or Decompose. Draws bring experience,
 * which raises the level of later runes as far as the diviner allows, and count towards the
 * diviner's next upgrade. That runs from StartUpgrade to EndUpgrade, and SpeedUp can shorten it.
 * The filters set by SetOption and SwitchOption decide which runes automatic draws keep.
 */
#include "growth/Runes.h"

#include "Backend.h"
#include "Chance.h"
#include "Features.h"
#include "Unlocks.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/economy/Tasks.h"
#include "config/units/Runes.h"
#include "game/runes.pb.h"

/// The player's runes, and the diviner who draws them.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::AutomaticDivinationType;
using Cfg::Role::AttrType;
using Kestrel::Protobuf::ErrorCode;

struct Attribute {
  int32_t type = 0;
  int64_t value = 0;
};
BOOST_DESCRIBE_STRUCT(Attribute, (), (type, value))

struct Rune {
  int64_t id = 0;
  // The id of the row in TbRune, which gives type and quality, and the player's rune level at the
  // time of the draw. Later levels don't change a rune.
  int32_t row = 0, level = 0;
  std::vector<Attribute> main, secondary;
};
BOOST_DESCRIBE_STRUCT(Rune, (), (id, row, level, main, secondary))

struct Runes {
  static constexpr std::string_view Record = "runes";
  // The experience is what is left over towards the next level, not the total.
  int32_t level = 1, exp = 0;
  std::map<int32_t, Rune> worn;  // by type
  Rune waiting;                  // the player has yet to decide on it; id 0: none
  // Raised before each use, so ids start at 1 and 0 can stand for no rune.
  int64_t lastId = 0;

  // His level decides the weights of the qualities and the highest rune level that the player can
  // reach.
  int32_t diviner = 1;
  int32_t draws = 0;       // since the diviner's last level
  int64_t upgradeEnd = 0;  // Unix time; 0: he isn't being upgraded
  int64_t day = 0;         // when the last rune day began

  // The filters of automatic draws, by `AutomaticDivinationType`.
  std::vector<int32_t> options = {1, -1, -1, 1, 0}, isOn = {0, 0, 0, 0, 0};
  // If true, a rune needs to match just one of the two attribute filters, otherwise each one that
  // is on.
  bool isOneAttributeEnough = false;
  // If true, Wear takes the old rune apart at once; if false, it becomes the waiting one.
  bool takesReplacedApart = false;
};
BOOST_DESCRIBE_STRUCT(Runes, (),
                      (level, exp, worn, waiting, lastId, diviner, draws, upgradeEnd, day, options, isOn,
                       isOneAttributeEnough, takesReplacedApart))

int64_t Between(int64_t least, int64_t most) {
  // Both ends can be drawn, hence the + 1: for 1 to 4, a chance of 0.5 gives 1 + 2 = 3, and one of
  // 0.99 gives 1 + 3 = 4.
  return least + static_cast<int64_t>(Chance() * static_cast<double>(most - least + 1));
}

/// Draws an index from a list of weights.
template <class Weight>
size_t Choose(const std::vector<Weight>& weights) {
  // PickByWeight returns a reference into the list, so its distance from the first element is the
  // index.
  return static_cast<size_t>(&PickByWeight(weights, std::identity()) - weights.data());
}

const Cfg::RuneDivinerLevelCfg& Diviner(const Call& call) {
  return call.tables.TbRuneDivinerLevel.Get(call.My<Runes>().diviner);
}
const Cfg::RuneQualityCfg& QualityOf(const Call& call, const Rune& rune) {
  return call.tables.TbRuneQuality.Get(call.tables.TbRune.Get(rune.row).Quality);
}

// --- Replies

void TellAttributes(const std::vector<Attribute>& attributes,
                    google::protobuf::RepeatedPtrField<G::AttrTypeValuePairPb>& list) {
  for (const Attribute& attribute : attributes) {
    auto& pair = *list.Add();
    pair.set_type(attribute.type);
    pair.set_value(attribute.value);
  }
}

void Tell(const Rune& rune, bool isWorn, G::RuneDbModelPb& pb) {
  pb.set_id(rune.id);
  pb.set_cfg_id(rune.row);
  pb.set_level(rune.level);
  pb.set_is_dressed(isWorn);
  TellAttributes(rune.main, *pb.mutable_main_attrs());
  TellAttributes(rune.secondary, *pb.mutable_secondary_attrs());
}

void TellList(const Runes& mine, google::protobuf::RepeatedPtrField<G::RuneDbModelPb>& list) {
  for (const auto& [type, rune] : mine.worn) Tell(rune, true, *list.Add());
  // The waiting rune comes last and is the only one that isn't marked as worn.
  if (mine.waiting.id) Tell(mine.waiting, false, *list.Add());
}

void TellAll(Call& call) {
  const Runes& mine = call.My<Runes>();
  auto& reply = call.Reply<G::RuneDataResponse>();
  TellList(mine, *reply.mutable_rune_list());
  auto& data = *reply.mutable_rune_system_data();
  // The switches and options are read by their places in `isOn` and `options`. Place 4 has a
  // switch but no option.
  data.set_last_login_time(mine.day);
  data.set_diviner_level(mine.diviner);
  data.set_rune_exp(mine.exp);
  data.set_rune_level(mine.level);
  data.set_cur_divination_count(mine.draws);
  data.set_is_updating_diviner_level(mine.upgradeEnd > 0);
  data.set_diviner_upgrade_level_end_time(mine.upgradeEnd);
  data.set_is_reserve_rune_quality(mine.isOn[0]);
  data.set_reserve_rune_quality(mine.options[0]);
  data.set_is_reserve_secondary_attr1(mine.isOn[1]);
  data.set_reserve_secondary_attr1_type(mine.options[1]);
  data.set_is_reserve_secondary_attr2(mine.isOn[2]);
  data.set_reserve_secondary_attr2_type(mine.options[2]);
  data.set_is_or(mine.isOneAttributeEnough);
  data.set_is_select_divination_rate(mine.isOn[3]);
  data.set_divination_rate(mine.options[3]);
  data.set_is_speed_up_divination(mine.isOn[4]);
  data.set_is_after_replace_to_decompose(mine.takesReplacedApart);
}

// --- Drawing

/// Its values increase with the level at which it is drawn.
Rune DrawOne(const Call& call) {
  const Runes& mine = call.My<Runes>();
  const auto& types = call.tables.TbRuneType.DataList();
  const auto& type = types[Between(0, std::ssize(types) - 1)];
  // Qualities count from 1 and the weights from 0, so index 2 means quality 3.
  auto quality = static_cast<Cfg::RuneQuality>(Choose(Diviner(call).RuneQualityWeightList) + 1);
  Rune rune{.level = mine.level};
  // There must be a row for each type and quality that can be drawn, as `row` would otherwise stay
  // 0 and QualityOf couldn't find the rune's quality.
  for (const auto& row : call.tables.TbRune.DataList())
    if (row.Type == type.Type && row.Quality == quality) rune.row = row.Id;

  const auto& ranges = QualityOf(call, rune);
  // At level 1 the growth is 1, so values stay as rolled; each further level adds the same share.
  double growth = 1 + call.tables.TbRuneConstant->RuneAttrValueTakeEffectPercent * (rune.level - 1) / 100;
  auto roll = [&](const Cfg::AttrTypeRange& range) {
    return Attribute{static_cast<int32_t>(range.Type),
                     static_cast<int64_t>(static_cast<double>(Between(range.Min, range.Max)) * growth)};
  };
  for (const auto& range : ranges.BaseAttrTypeRange) rune.main.push_back(roll(range));
  // A copy, because each drawn attribute is removed from it. That way, no range is drawn twice for
  // a rune and the table stays as it is.
  auto pool = ranges.AttrTypeRangeList;
  // The index that is drawn is itself the number of secondary attributes: index 0 means none,
  // index 2 means two. The loop ends early if the pool runs out.
  for (size_t count = Choose(ranges.AttrNumRate); count > 0 && !pool.empty(); --count) {
    auto drawn = pool.begin() + Between(0, std::ssize(pool) - 1);
    rune.secondary.push_back(roll(*drawn));
    pool.erase(drawn);
  }
  return rune;
}

/// Whether automatic draws stop at this rune, as the player's filters match it.
bool IsWanted(const Call& call, const Rune& rune) {
  const Runes& mine = call.My<Runes>();
  // The option is the lowest quality that the player accepts, so better ones pass too.
  if (mine.isOn[0] && static_cast<int32_t>(QualityOf(call, rune).Quality) < mine.options[0]) return false;
  std::vector<bool> met;
  // Places 1 and 2 hold the attribute filters. An option of -1 accepts any attribute, but the rune
  // must have at least one. Filters that are off leave no entry in `met`.
  for (size_t i : {1, 2})
    if (mine.isOn[i])
      met.push_back(mine.options[i] <= 0 ? !rune.secondary.empty()
                                         : Contains(rune.secondary, mine.options[i], &Attribute::type));
  // Without attribute filters the quality alone decides. With one filter met out of two, the rune
  // passes if one is enough (1 >= 1) and fails otherwise (1 >= 2).
  return met.empty() || std::ranges::count(met, true) >= (mine.isOneAttributeEnough ? 1 : std::ssize(met));
}

/// Whether the diviner can ever draw a matching rune. Otherwise, automatic draws would go on until everything is spent.
bool CanBeFound(const Call& call) {
  const Runes& mine = call.My<Runes>();
  const auto& weights = Diviner(call).RuneQualityWeightList;
  // A set, as two filters for the same attribute are both met by a single one and must not count
  // as two.
  std::set<int32_t> attributes;  // 0: any attribute
  for (size_t i : {1, 2})
    if (mine.isOn[i]) attributes.insert(std::max(mine.options[i], 0));
  // When both filters must be met, a rune with the named attribute also meets the one for any
  // attribute, so only the named one remains to be checked.
  if (attributes.size() > 1 && !mine.isOneAttributeEnough) attributes.erase(0);
  size_t first = mine.isOn[0] ? static_cast<size_t>(mine.options[0]) : 1;
  for (size_t quality = first; quality <= weights.size(); ++quality) {
    // The diviner never draws a quality without weight, so it can't help.
    if (weights[quality - 1] == 0) continue;
    const auto& row = call.tables.TbRuneQuality.Get(static_cast<Cfg::RuneQuality>(quality));
    auto met = std::ranges::count_if(attributes, [&](int32_t type) {
      auto is = [type](const auto& range) { return type == 0 || static_cast<int32_t>(range.Type) == type; };
      return std::ranges::any_of(row.AttrTypeRangeList, is);
    });
    // The last index of AttrNumRate is the largest number of attributes. If types 3 and 5 are both
    // needed and the list has two entries, a rune gets at most one attribute, so `room` is 1, less
    // than 2, and this quality doesn't do.
    auto room = std::min<int64_t>(met, std::ssize(row.AttrNumRate) - 1);  // a rune has no more attributes than this
    if (attributes.empty() || room >= (mine.isOneAttributeEnough ? 1 : std::ssize(attributes))) return true;
  }
  return false;
}

/// The reward isn't shown in a popup, as the client mentions it in passing.
void TakeApart(Call& call, const Rune& rune) {
  const auto& reward = QualityOf(call, rune).DecomposeGetRes;
  // Sets the new total directly instead of calling Give; the reply below is how the client hears
  // of it. The reply has room for one reward, so a request may take only one rune apart.
  call.Set(reward.Id, call.Count(reward.Id) + reward.Num);
  call.Reply<G::RuneDecomposeRewardResponse>().set_id(reward.Id);
  call.Reply<G::RuneDecomposeRewardResponse>().set_num(reward.Num);
}

/// At rate n, the rune is the best of n draws: one that the player wants if there is any.
void Draw(Call& call) {
  Runes& mine = call.My<Runes>();
  // There is one waiting place, and a new rune would overwrite the old one. This and the next
  // checks come before the payment, so a refused draw costs nothing.
  if (mine.waiting.id) throw Refusal("请先处理新获得的符文", ErrorCode::ReachedLimit);
  bool isAuto = call.Get<G::RuneDivinationRequest>().is_auto();
  if (isAuto && !IsOpen(call, Cfg::FeatureType::RuneAutoDivination)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  if (isAuto && !CanBeFound(call)) throw Refusal("没有符文能满足这些条件");
  // Only automatic draws use the chosen rate, and only while its switch is on. Manual ones use row
  // 1.
  const auto& rate = call.tables.TbRuneDivinationRate.Get(isAuto && mine.isOn[3] ? mine.options[3] : 1);
  call.Pay({rate.Cost});

  // Pairs compare their first parts first: a wanted rune of quality 2 beats an unwanted one of
  // quality 5. Quality decides between two that are equally wanted, and in a tie the earlier rune
  // stays.
  auto worth = [&call](const Rune& rune) { return std::pair(IsWanted(call, rune), QualityOf(call, rune).Quality); };
  Rune best = DrawOne(call);
  for (int32_t i = 1; i < rate.Rate; ++i)
    if (Rune next = DrawOne(call); worth(next) > worth(best)) best = next;
  // A manual draw always leaves its rune for the player to decide on. An automatic one takes it
  // apart unless it matches the filters.
  bool isKept = !isAuto || IsWanted(call, best);
  if (isKept) {
    // Only runes that are kept get an id. One that was taken apart appears in the reply with id 0.
    best.id = ++mine.lastId;
    mine.waiting = best;
  } else {
    TakeApart(call, best);
  }

  mine.draws += rate.Rate;
  mine.exp += rate.Rate * call.tables.TbRuneConstant->DivinationGainExp;
  // One draw can bring several levels: with 130 experience and needs of 50 and 60, 80 and then 20
  // are left after two levels. A need of 0 ends the loop, as it would otherwise climb for free. At
  // the diviner's limit, experience keeps adding up and is used by the first draw after he has
  // risen.
  for (const auto* row = call.tables.TbRuneLevel.GetOrDefault(mine.level);
       row && row->NeedExpValue > 0 && mine.exp >= row->NeedExpValue && mine.level < Diviner(call).RuneLevelLimit;
       row = call.tables.TbRuneLevel.GetOrDefault(mine.level)) {
    mine.exp -= row->NeedExpValue;
    ++mine.level;
  }
  call.Progress<Cfg::Task::Divination>(rate.Rate);
  call.Reached<Cfg::Task::RuneLevel>(mine.level);

  auto& reply = call.Reply<G::RuneDivinationResponse>();
  Tell(best, false, *reply.mutable_new_rune());
  reply.set_cur_divination_count(mine.draws);
  reply.set_rune_level(mine.level);
  reply.set_rune_exp(mine.exp);
}

// --- The rune to decide on

void Wear(Call& call) {
  Runes& mine = call.My<Runes>();
  if (!mine.waiting.id) throw Refusal("没有新获得的符文");
  // If nothing of this type is worn yet, [] creates an empty rune with id 0.
  Rune& slot = mine.worn[static_cast<int32_t>(call.tables.TbRune.Get(mine.waiting.row).Type)];
  // The old rune moves to the waiting place. If the slot was empty, id 0 arrives there, which
  // means that nothing waits and Draw is possible again.
  std::swap(slot, mine.waiting);
  // exchange empties the waiting place and hands the old rune to TakeApart in one step.
  if (mine.waiting.id && mine.takesReplacedApart) TakeApart(call, std::exchange(mine.waiting, {}));
  TellList(mine, *call.Reply<G::RuneDressResponse>().mutable_rune_list());
}

void Decompose(Call& call) {
  Runes& mine = call.My<Runes>();
  if (!mine.waiting.id) throw Refusal("没有新获得的符文");
  TakeApart(call, std::exchange(mine.waiting, {}));
  TellList(mine, *call.Reply<G::RuneDecomposeResponse>().mutable_rune_list());
}

// Takes effect at the next Wear. A rune that already waits stays until the player decides.
void ChooseReplaced(Call& call) {
  bool state = call.Get<G::RuneChangeReplaceToDecomposeRequest>().state();
  call.My<Runes>().takesReplacedApart = state;
  call.Reply<G::RuneChangeReplaceToDecomposeResponse>().set_state(state);
}

// --- Options of automatic draws

void SetOption(Call& call) {
  const auto& request = call.Get<G::RuneSetAutoDivinationOptionRequest>();
  auto type = static_cast<AutomaticDivinationType>(request.automatic_divination_type());
  int32_t option = request.option();
  Runes& mine = call.My<Runes>();
  switch (type) {
    case AutomaticDivinationType::ReserveRuneQuality:
      if (option < 1 || option > std::ssize(Diviner(call).RuneQualityWeightList))
        throw Refusal("There is no such quality.");
      break;
    case AutomaticDivinationType::ReserveSecondaryAttr1:
    case AutomaticDivinationType::ReserveSecondaryAttr2: {
      // -1 stands for any attribute and needs no row. Main attributes are refused because the
      // filters look only at secondary ones.
      const auto* row = call.tables.TbRuneAttr.GetOrDefault(static_cast<AttrType>(option));
      if (option != -1 && (!row || row->IsMainAttr)) throw Refusal("No rune has this attribute.");
      break;
    }
    case AutomaticDivinationType::DivinationRate: {
      const auto* row = call.tables.TbRuneDivinationRate.GetOrDefault(option);
      if (!row) throw Refusal("There is no such rate.");
      // Checked only when the rate is chosen; Draw uses the stored rate without looking at the
      // level again.
      if (mine.level < row->UnlockCondition.Level) throw Refusal("符文等级不足", ErrorCode::LevelLow);
      break;
    }
    default:
      throw Refusal("It has no options.");
  }
  // The default case has refused all other types, so an arbitrary number from the client can't
  // become an index here.
  mine.options[static_cast<size_t>(type)] = option;
  auto& reply = call.Reply<G::RuneSetAutoDivinationOptionResponse>();
  reply.set_automatic_divination_type(request.automatic_divination_type());
  reply.set_option(option);
}

void SwitchOption(Call& call) {
  const auto& request = call.Get<G::RuneSetAutoDivinationOptionStateRequest>();
  auto place = static_cast<size_t>(request.automatic_divination_type());
  auto& isOn = call.My<Runes>().isOn;
  // A negative number becomes huge as size_t and is refused here as well.
  if (place >= isOn.size()) throw Refusal("There is no such option.");
  if (place == static_cast<size_t>(AutomaticDivinationType::SpeedUpDivination) &&
      !call.Privilege<Cfg::Privilege::DivinationSpeedUp>())
    throw Refusal("特权等级不足", ErrorCode::LevelLow);
  isOn[place] = request.state();
  auto& reply = call.Reply<G::RuneSetAutoDivinationOptionStateResponse>();
  reply.set_automatic_divination_type(request.automatic_divination_type());
  reply.set_state(request.state());
}

void JoinOtherwise(Call& call) {
  bool& isOr = call.My<Runes>().isOneAttributeEnough;
  isOr = !isOr;
  call.Reply<G::RuneChangeReserveAttrConditionResponse>().set_is_or(isOr);
}

// --- The diviner

void StartUpgrade(Call& call) {
  Runes& mine = call.My<Runes>();
  const auto& row = Diviner(call);
  if (mine.upgradeEnd) throw Refusal("占卜师正在升级", ErrorCode::ReachedLimit);
  // Relies on the table being sorted by level, with the highest in its last row.
  if (mine.diviner >= call.tables.TbRuneDivinerLevel.DataList().back().Level)
    throw Refusal("已满级", ErrorCode::ReachedLimit);
  if (mine.draws < row.DivinationCount) throw Refusal("未达到升级条件", ErrorCode::LevelLow);
  call.Pay({row.UpgradeCost});
  // From now on a second start is refused. The diviner keeps his old level, and with it his odds,
  // until EndUpgrade.
  mine.upgradeEnd = call.now + row.UpgradeTakeTime;
  auto& reply = call.Reply<G::RuneDivinerUpgradeStartResponse>();
  reply.set_is_updating_diviner_level(true);
  reply.set_diviner_upgrade_level_end_time(mine.upgradeEnd);
}

void SpeedUp(Call& call) {
  Runes& mine = call.My<Runes>();
  const auto& constant = call.tables.TbRuneConstant.Data();
  int64_t items = call.Get<G::RuneReduceDivinerUpgradeLevelTimeRequest>().cost_num();
  // Without an upgrade the end is 0, which always lies in the past, so one comparison covers both
  // cases.
  if (call.now >= mine.upgradeEnd) throw Refusal("占卜师没有在升级");  // or the upgrade is complete
  if (items < 1 || items > call.Count(constant.DivinerQuickUpgradeCost.Id))
    throw Refusal("道具不足", ErrorCode::LackItems);
  // At least 1, as it is a divisor below.
  int64_t each = std::max(constant.DivinerQuickUpgradeItemReduceTime, 1);
  // Rounds up, so that the last item may cover a shorter rest. With 250 seconds left and 60 per
  // item, (250 + 59) / 60 = 5 items are enough, and a request for 8 pays for 5.
  items = std::min(items, (mine.upgradeEnd - call.now + each - 1) / each);  // time has passed since he chose so many
  call.Pay({Cfg::item::MakeSimple(constant.DivinerQuickUpgradeCost.Id, items)});
  // Never falls to 0, which would mean that no upgrade is running and make EndUpgrade refuse to
  // finish it.
  mine.upgradeEnd = std::max<int64_t>(1, mine.upgradeEnd - items * each);
  call.Reply<G::RuneReduceDivinerUpgradeLevelTimeResponse>().set_diviner_upgrade_level_end_time(mine.upgradeEnd);
}

// The level rises only when the client asks for it after the end time; nothing here does it on its
// own.
void EndUpgrade(Call& call) {
  Runes& mine = call.My<Runes>();
  if (!mine.upgradeEnd || call.now < mine.upgradeEnd) throw Refusal("升级尚未完成");
  mine.upgradeEnd = 0;
  // Draws made during the upgrade are dropped too, so counting for the next level starts afresh.
  mine.draws = 0;
  ++mine.diviner;
  auto& reply = call.Reply<G::RuneDivinerUpgradeEndResponse>();
  reply.set_is_updating_diviner_level(false);
  reply.set_diviner_level(mine.diviner);
  reply.set_cur_divination_count(mine.draws);
}

}  // namespace

// Counts main and secondary attributes of worn runes alike. The waiting rune adds nothing until it
// is worn.
int64_t SumRunes(const Call& call, AttrType type) {
  int64_t sum = 0;
  for (const auto& [place, rune] : call.My<Runes>().worn)
    for (const auto* list : {&rune.main, &rune.secondary})
      for (const Attribute& attribute : *list)
        if (attribute.type == static_cast<int32_t>(type)) sum += attribute.value;
  return sum;
}

void AddRunes(Features& all) {
  all.begin.push_back([](Call& call) {
    Runes& mine = call.My<Runes>();
    mine.day = call.now;
    if (!call.options.grown) return;
    // Level and diviner must be set before the loop, because DrawOne takes the strength and the
    // odds of the runes from them.
    mine.level = 12;
    mine.diviner = 3;
    mine.draws = 200;
    for (int i = 0; i < 12; ++i) {
      Rune rune = DrawOne(call);
      rune.id = ++mine.lastId;
      // A later rune replaces an earlier one of the same type, so the player may end up with fewer
      // than 12.
      mine.worn[static_cast<int32_t>(call.tables.TbRune.Get(rune.row).Type)] = rune;
    }
  });
  all.enter.push_back([](Call& call) {
    // An upgrade that started at this moment would end at this time, so a running one has no
    // reason to end later.
    LimitTo(call.My<Runes>().upgradeEnd, call.now + Diviner(call).UpgradeTakeTime);
    call.Reached<Cfg::Task::RuneLevel>(call.My<Runes>().level);
  });
  all.tell.push_back(TellAll);
  all.Unlock<Cfg::RuneLevelUnlock>([](const Call& call) { return call.My<Runes>().level; });
  all.Unlock<Cfg::DivinerLevelUnlock>([](const Call& call) { return call.My<Runes>().diviner; });
  all.Add("api/v1/Rune/Divination", Cfg::FeatureType::Rune, Draw);
  all.Add("api/v1/Rune/Dress", Wear);
  all.Add("api/v1/Rune/Decompose", Decompose);
  all.Add("api/v1/Rune/ChangeDecomposeState", ChooseReplaced);
  all.Add("api/v1/Rune/SetAutoDivinationOption", SetOption);
  all.Add("api/v1/Rune/SetAutoDivinationOptionStatus", SwitchOption);
  all.Add("api/v1/Rune/ChangeReserveAttrCondition", JoinOtherwise);
  all.Add("api/v1/Rune/DivinerUpgradeStart", Cfg::FeatureType::Rune, StartUpgrade);
  all.Add("api/v1/Rune/ReduceDivinerUpgradeLevelTime", SpeedUp);
  all.Add("api/v1/Rune/DivinerUpgradeEnd", EndUpgrade);
  all.Add("api/v1/Rune/EnterNewDay", [](Call& call) {
    call.My<Runes>().day = call.now;
    call.Reply<G::RuneEnterNewDayResponse>().set_last_login_time(call.now);
  });
}

}  // namespace Backend
