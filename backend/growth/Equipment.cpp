/*
 * Runs a player's equipment, from gaining pieces and jewels to wearing, improving, combining and
 * scrapping them. Two kinds of growth live apart in one record: strength, stars and jewels belong
 * to a part of the body and outlast a change of piece, while quality, level and attributes belong
 * to the piece. Suits store only piece ids, so a worn piece must stay in the record, which is why
 * Decompose refuses it. Handlers check, pay, change the record and reply, and CountGrowth reports
 * the totals to the tasks.
 */
#include "growth/Equipment.h"

#include "Backend.h"
#include "Chance.h"
#include "Features.h"
#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Privileges.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Tasks.h"
#include "game/equipment.pb.h"
#include "game/items.pb.h"
#include "game/records.pb.h"
#include "game/requests_items.pb.h"
#include "modes/Chapters.h"
#include "rules/Equipment.h"

/// The player's equipment: pieces and jewels, the parts of the body that wear them, and three suits to choose from.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::EquipPartType;
using Cfg::QualityType;
using Cfg::Equip::EquipItemCfg;
using Kestrel::Protobuf::ErrorCode;

// The comparison lets Wash notice whether a roll has changed anything.
struct Secondary {
  int32_t type = 0;
  bool isLocked = false;
  bool operator==(const Secondary&) const = default;
};
BOOST_DESCRIBE_STRUCT(Secondary, (), (type, isLocked))

struct Piece {
  // `row` is the ID in the Equips table and changes when Enhance reaches the next quality. `level`
  // runs on across qualities and isn't reset.
  int32_t row = 0, level = 0, suit = 0;
  bool isLocked = false;
  // This and washCost add up what was spent on the piece. Decompose hands both to Rules::Scrap,
  // which works out the return.
  int64_t enhanceCost = 0;
  int32_t washCost = 0;
  std::vector<Secondary> attributes;
};
BOOST_DESCRIBE_STRUCT(Piece, (), (row, level, suit, isLocked, enhanceCost, washCost, attributes))

struct Part {
  int32_t strength = 0, stars = 0;
  int32_t bonus = 0;  // added to the chance of the next star, in percent
};
BOOST_DESCRIBE_STRUCT(Part, (), (strength, stars, bonus))

struct Jewel {
  int32_t row = 0;
  // The socket counts only while part isn't -1; a jewel taken out keeps its old number.
  int32_t part = -1, socket = 0;  // -1: in the bag
};
BOOST_DESCRIBE_STRUCT(Jewel, (), (row, part, socket))

struct Equipment {
  static constexpr std::string_view Record = "equipment";
  std::map<int64_t, Piece> pieces;
  std::map<int64_t, Jewel> jewels;
  int64_t lastId = 0;  // shared by both
  // Indexed by the number of the EquipPartType, so the order of that enumeration is part of the
  // stored data.
  std::vector<Part> parts = std::vector<Part>(6);
  std::vector<std::map<int32_t, int64_t>> suits = std::vector<std::map<int32_t, int64_t>>(3);  // pieces by part
  // The index of the chosen suit. ChooseSuit checks it before storing it, and Resonate judges the
  // pieces of this suit.
  int32_t suit = 0;
  int32_t resonance = 0;
};
BOOST_DESCRIBE_STRUCT(Equipment, (), (pieces, jewels, lastId, parts, suits, suit, resonance))

const EquipItemCfg& RowOf(const Call& call, const Piece& piece) { return call.tables.Equips.Get(piece.row); }

Piece& Owned(Call& call, int64_t id) {
  auto& pieces = call.My<Equipment>().pieces;
  auto found = pieces.find(id);
  if (found == pieces.end()) throw Refusal("装备不存在");
  return found->second;
}

Part& PartOf(Call& call, const Piece& piece) {
  return call.My<Equipment>().parts.at(static_cast<size_t>(RowOf(call, piece).PartType));
}

// Looks at all the suits, not just the chosen one, so a piece in an idle suit counts as worn too.
bool IsWorn(const Equipment& mine, int64_t id) {
  return std::ranges::any_of(mine.suits, [&](const auto& suit) {
    return std::ranges::any_of(suit, [&](const auto& worn) { return worn.second == id; });
  });
}

// Each roll stands alone, so a piece can have the same type twice.
int32_t RollAttribute(const Call& call) {
  return static_cast<int32_t>(PickByWeight(call.tables.EquipSecondaryAttrProbability.DataList(), [](const auto& row) {
                                return row.Probability;
                              }).AttrType);
}

// Takes the first match in table order. Enhance and the random draws both rely on it to turn a
// step, quality and part into a row, and a combination that the table lacks is refused.
const EquipItemCfg& PieceRow(const Call& call, int32_t step, QualityType quality, EquipPartType part) {
  for (const auto& row : call.tables.Equips.DataList())
    if (row.Step == step && row.Quality == quality && row.PartType == part) return row;
  throw Refusal("There is no such equipment.");
}

EquipPartType AnyPart() { return static_cast<EquipPartType>(RandomIndex(6)); }

// --- Replies

void Tell(const std::vector<Secondary>& attributes,
          google::protobuf::RepeatedPtrField<G::EquipSecondaryAttrInfoData>& list) {
  for (const Secondary& attribute : attributes) {
    auto& told = *list.Add();
    // Add has already run, so size() - 1 is the attribute's own position: the first one gets 0.
    // LockAttribute takes the same number back.
    told.set_index(list.size() - 1);
    told.set_attr_type(attribute.type);
    told.set_is_lock(attribute.isLocked);
  }
}

void Tell(const Equipment& mine, int64_t id, G::EquipInfoData& told) {
  const Piece& piece = mine.pieces.at(id);
  told.set_uid(id);
  told.set_cid(piece.row);
  told.set_level(piece.level);
  told.set_is_lock(piece.isLocked);
  told.set_is_wear(IsWorn(mine, id));
  told.set_suit_type(piece.suit);
  told.set_enhance_level_cost(piece.enhanceCost);
  told.set_wash_stone_cost(piece.washCost);
  Tell(piece.attributes, *told.mutable_second_attrs());
}

void Tell(int64_t id, const Jewel& jewel, G::EquipJewelInfoData& told) {
  told.set_uid(id);
  told.set_cid(jewel.row);
  told.set_is_wear(jewel.part >= 0);
  // A loose jewel is sent as part 0, which is also a real part; only is_wear tells the two apart.
  told.set_part_type(std::max(jewel.part, 0));
  told.set_index(jewel.socket);
}

void CountGrowth(Call& call) {
  const Equipment& mine = call.My<Equipment>();
  int32_t strength = 0, stars = 0, jewels = 0;
  for (const Part& part : mine.parts) {
    strength += part.strength;
    stars += part.stars;
  }
  // Only jewels that sit in a part count, and those whose table row is gone are passed over.
  for (const auto& [id, jewel] : mine.jewels)
    if (const auto* row = call.tables.EquipJewel.GetOrDefault(jewel.row); row && jewel.part >= 0) jewels += row->Level;
  call.Reached<Cfg::Task::EquipTotalLevel>(strength);
  call.Reached<Cfg::Task::EquipTotalStarLevel>(stars);
  call.Reached<Cfg::Task::EquipTotalJewelLevel>(jewels);
  // A part is full when the cost table has no row for its next strength. If the rows end at 50,
  // that is at 50. Strengthen can make no more progress then, so the total is reported for its
  // task instead.
  auto isFull = [&](const Part& part) { return !call.tables.EquipStrengthCost.GetOrDefault(part.strength + 1); };
  if (std::ranges::all_of(mine.parts, isFull)) call.Reached<Cfg::Task::LevelupEquip>(strength);  // no more is possible
}

// --- Getting equipment

int64_t CheckedCount(const Cfg::item::Simple& item) {
  constexpr int64_t most = 1000;  // each of them is a record
  // 1000 passes and 1001 is refused. Zero passes too, and the loops of the callers then create
  // nothing.
  if (item.Num > most) throw Refusal("数量不正确");
  return item.Num;
}

// Creates the piece and stores it without telling the player. Gain adds the message; Begin does
// without it.
int64_t AddPiece(Call& call, const EquipItemCfg& row) {
  Equipment& mine = call.My<Equipment>();
  bool isOfSuit = Chance() < call.tables.Vertical->EquipSuitRatio;
  // The starting level is that of a piece enhanced up to this quality, so that Enhance can tell
  // from the level alone when the next quality is due. With 5 enhancements per quality, a piece of
  // quality 2 starts at 10.
  Piece piece{.row = row.ID,
              .level = static_cast<int32_t>(row.Quality) * Rules::EnhancementsPerQuality(call.tables),
              .suit = static_cast<int32_t>(isOfSuit ? Cfg::EquipSuitType::AttackSuit : Cfg::EquipSuitType::None)};
  for (int32_t i = 0; i < row.SecondaryAttrCount; ++i) piece.attributes.push_back({RollAttribute(call)});
  // The counter is raised first, so the first id is 1. Jewels draw from the same counter, so no
  // piece shares an id with a jewel.
  mine.pieces[++mine.lastId] = piece;
  return mine.lastId;
}

void Gain(Call& call, const EquipItemCfg& row) {
  int64_t id = AddPiece(call, row);
  Tell(call.My<Equipment>(), id, *call.Reply<G::EquipGenerateResponse>().add_equip_datas());
}

/// `draw` chooses the row of each piece. The reward shows the result.
template <class DrawRow>
void GainDrawn(Call& call, const Cfg::item::Simple& item, G::ItemInfoData& shown, DrawRow draw) {
  // Drawn pieces can be different items, so they are counted by item for the reward.
  std::map<int32_t, int64_t> counts;  // by item
  for (int64_t i = 0; i < CheckedCount(item); ++i) {
    const EquipItemCfg& row = draw();
    Gain(call, row);
    ++counts[row.ItemID];
  }
  // The first item takes the place of the random one in `shown`, and each further item gets a new
  // entry. Drawing A, B and A makes `shown` 2 of A and adds an entry with 1 of B.
  auto* entry = &shown;
  for (auto [id, number] : counts) {
    if (!entry) entry = call.Reply<G::CommonReward>().add_items();
    entry->set_id(id);
    entry->set_num(number);
    entry = nullptr;
  }
}

void AddJewel(Call& call, int32_t row) {
  Equipment& mine = call.My<Equipment>();
  int64_t id = ++mine.lastId;
  // Only the row is set, so part keeps its -1 and the jewel starts in the bag.
  Tell(id, mine.jewels[id] = {row}, *call.Reply<G::EquipJewelGenerateResponse>().add_equip_jewel_info_datas());
}

/// Draws a quality with the chances of the battles that drop equipment of this step.
QualityType DrawQuality(const Call& call, int32_t step) {
  // The first pool that starts with this step decides, judged by its first entry alone. Without
  // such a pool the quality is N.
  for (const auto& pool : call.tables.TbChapterEquipPool.DataList())
    if (!pool.EquipPool.empty() && pool.EquipPool[0].Step == step)
      return PickByWeight(pool.EquipPool, [](const auto& entry) { return entry.Weight; }).Quality;
  return QualityType::N;
}

// Depends on the player's progress in the chapters, so the same item can yield better pieces
// later.
int32_t StepNow(const Call& call) { return Rules::DroppedStep(call.tables, HighestPassed(*call.account, call.world)); }

// --- Wearing equipment

std::map<int32_t, int64_t>& SuitOf(Call& call, int32_t index) {
  auto& suits = call.My<Equipment>().suits;
  if (index < 0 || index >= std::ssize(suits)) throw Refusal("There is no such suit.");
  return suits[index];
}

// Clears the piece from every suit. An id that nobody wears changes nothing, so Unload needs no
// check of its own.
void TakeOff(Equipment& mine, int64_t id) {
  for (auto& suit : mine.suits) std::erase_if(suit, [&](const auto& worn) { return worn.second == id; });
}

void PutOn(Call& call, int32_t index, int64_t id) {
  // Both refusals, for a piece that isn't owned and for a suit that doesn't exist, come before the
  // first change.
  auto part = static_cast<int32_t>(RowOf(call, Owned(call, id)).PartType);
  auto& suit = SuitOf(call, index);
  // Keeps a piece in one suit at most: moving it from suit 0 to suit 2 empties its place in suit
  // 0. Room relies on this. The piece that was in the new place is simply overwritten and thereby
  // back in the bag.
  TakeOff(call.My<Equipment>(), id);
  suit[part] = id;
}

void Wear(Call& call) {
  const auto& request = call.Get<G::EquipWearRequest>();
  PutOn(call, request.suit_index(), request.equip_id());
  call.Reply<G::EquipWearResponse>();
}

void Unload(Call& call) {
  TakeOff(call.My<Equipment>(), call.Get<G::EquipUnloadRequest>().equip_id());
  call.Reply<G::EquipUnloadResponse>();
}

void QuickWear(Call& call) {
  const auto& request = call.Get<G::QuickWearEquipRequest>();
  auto& reply = call.Reply<G::QuickWearEquipResponse>();
  // Pieces go on in the order of the request, so of two for the same part the later one stays on.
  for (int64_t id : request.need_wear_equip_ids()) {
    PutOn(call, request.suit_index(), id);
    auto& told = *reply.add_equip_suit_datas();
    told.set_suit_index(request.suit_index());
    told.set_equip_uid(id);
    told.set_part_type(static_cast<int32_t>(RowOf(call, Owned(call, id)).PartType));
  }
}

void ChooseSuit(Call& call) {
  int32_t index = call.Get<G::EquipSetSuitIndexRequest>().suit_index();
  // Called for its refusal only, so that an index outside the suits isn't stored.
  SuitOf(call, index);
  call.My<Equipment>().suit = index;
  call.Reply<G::EquipSetSuitIndexResponse>().set_suit_index(index);
}

void Lock(Call& call) {
  const auto& request = call.Get<G::EquipLockRequest>();
  // The lock keeps the piece from being decomposed; it can still be worn, enhanced and washed.
  Owned(call, request.equip_id()).isLocked = request.is_lock();
  call.Reply<G::EquipLockResponse>().set_is_lock(request.is_lock());
}

void Decompose(Call& call) {
  Equipment& mine = call.My<Equipment>();
  Items gains;
  for (int64_t id : call.Get<G::EquipDecomposeRequest>().equip_ids()) {
    const Piece& piece = Owned(call, id);
    if (piece.isLocked) throw Refusal("装备已锁定，不能分解");
    if (IsWorn(mine, id)) throw Refusal("装备穿戴中，不能分解");
    // The yield must be worked out before the erase below, which ends the life of `piece`.
    for (const auto& gain : Rules::Scrap(call.tables, RowOf(call, piece), piece.enhanceCost, piece.washCost))
      gains.push_back(gain);
    mine.pieces.erase(id);
  }
  // Given once, after the loop, for all pieces together.
  call.Give(gains);
  call.Reply<G::EquipDecomposeResponse>();
}

// --- Parts

void Strengthen(Call& call, bool isQuick) {
  // The piece only picks the part and sets the limit through its quality and step. The strength
  // itself is stored in the part, so another piece worn there later benefits from it.
  const Piece& piece = Owned(call, call.Get<G::EquipLevelUpRequest>().equip_id());
  const auto& row = RowOf(call, piece);
  Part& part = PartOf(call, piece);
  int32_t limit = Rules::StrengthLimit(call.tables, row.Quality, row.Step);
  auto next = [&] { return call.tables.EquipStrengthCost.GetOrDefault(part.strength + 1); };
  if (part.strength >= limit || !next()) throw Refusal("装备已达最大等级!", ErrorCode::ReachedLimit);
  int32_t before = part.strength;
  // The first step goes straight to Pay, which has to deal with a lack of means. Further steps ask
  // CanPay first, so a quick upgrade ends there instead of failing. From strength 4 with a limit
  // of 10 and means for 3 steps, it ends at 7.
  do {
    call.Pay(next()->StrengthCost);
    ++part.strength;
  } while (isQuick && part.strength < limit && next() && call.CanPay(next()->StrengthCost));
  // Counts the levels gained in this request, 3 if the strength went from 4 to 7, while
  // CountGrowth reports totals.
  call.Progress<Cfg::Task::LevelupEquip>(part.strength - before);
  CountGrowth(call);
  call.Reply<G::EquipLevelUpResponse>().set_level(part.strength);
}

/// Each failure raises the chance of the next attempt.
void RaiseStar(Call& call) {
  const auto& request = call.Get<G::EquipLevelStarRequest>();
  auto& parts = call.My<Equipment>().parts;
  // A negative number becomes a huge size_t, so the one comparison below catches it as well.
  auto place = static_cast<size_t>(request.part_type());
  if (place >= parts.size()) throw Refusal("There is no such part.");
  Part& part = parts[place];
  const auto* next = call.tables.EquipLevelStar.GetOrDefault(part.stars + 1);
  const auto* stone = call.tables.EquipLevelStarItemEnhanceRatio.GetOrDefault(request.cost_item_id());
  if (!next) throw Refusal("升星等级已达上限", ErrorCode::ReachedLimit);
  // The limit follows from the part with the fewest stars, so one part can't run far ahead of the
  // others.
  if (part.stars >= Rules::StarLimit(call.tables, std::ranges::min(parts, {}, &Part::stars).stars))
    throw Refusal("其他部位的星级太低", ErrorCode::LevelLow);
  if (!stone) throw Refusal("升星消耗道具错误");
  // The stone is used up whether the attempt succeeds or not.
  call.Pay({Cfg::item::MakeSimple(stone->ID, 1)});
  // All three numbers are percentages: 30 from the row, 6 of bonus and 9 from the stone make a
  // chance of 45. Success sets the bonus back to 0.
  if (Chance() * 100 < next->LevelStarRatio + part.bonus + stone->EnhanceRatio) {
    ++part.stars;
    part.bonus = 0;
    CountGrowth(call);
  } else {
    // A third of the stone's ratio, rounded down: 9 adds 3. A ratio of 2 would add 0, so at least
    // 1 is added and each failure helps.
    part.bonus += std::max(stone->EnhanceRatio / 3, 1);
  }
  auto& reply = call.Reply<G::EquipLevelStarResponse>();
  reply.set_part_type(request.part_type());
  reply.set_awake_level(part.stars);
  reply.set_ehance_ratio(part.bonus);
}

void Resonate(Call& call) {
  Equipment& mine = call.My<Equipment>();
  const auto* next = call.tables.EquipResonance.GetOrDefault(mine.resonance + 1);
  if (!next) throw Refusal("共鸣等级已达上限", ErrorCode::ReachedLimit);
  // The conditions look at the strength of all parts together and at the pieces in the chosen
  // suit. Nothing is paid.
  int32_t strength = 0;
  for (const Part& part : mine.parts) strength += part.strength;
  std::vector<const EquipItemCfg*> worn;
  for (auto [part, id] : SuitOf(call, mine.suit)) worn.push_back(&RowOf(call, mine.pieces.at(id)));
  if (!Rules::Resonate(*next, strength, worn)) throw Refusal("未达到共鸣条件", ErrorCode::LevelLow);
  call.Reply<G::EquipResonanceLevelUpResponse>().set_resonance_level(++mine.resonance);
}

// --- Pieces

/// After the last step, the piece gets the next quality, and the attributes that this unlocks.
void Enhance(Call& call) {
  int64_t id = call.Get<G::EquipEnhanceRequest>().equipu_id();
  Piece& piece = Owned(call, id);
  const auto& row = RowOf(call, piece);
  // There is no cost after the highest quality, which is how the end is recognized.
  const auto* cost = Rules::EnhancementCost(call.tables, row.Quality, row.Step);
  if (!cost) throw Refusal("该装备已是最高品质，无法晋级", ErrorCode::ReachedLimit);
  call.Pay({*cost});
  // Added to the sum for Decompose, in units of the cost item.
  piece.enhanceCost += cost->Num;
  // AddPiece starts a piece at a multiple of this number, so the next multiple marks the next
  // quality. With 5 per quality, a piece that began at 10 keeps its quality from 11 to 14 and
  // rises at 15.
  if (++piece.level % Rules::EnhancementsPerQuality(call.tables) == 0) {
    auto quality = static_cast<QualityType>(static_cast<int32_t>(row.Quality) + 1);
    const auto& next = PieceRow(call, row.Step, quality, row.PartType);
    // Attributes that the piece has already are kept, locks included. Only the missing ones are
    // rolled: from 2 to 3 adds a single one.
    piece.row = next.ID;
    while (std::ssize(piece.attributes) < next.SecondaryAttrCount) piece.attributes.push_back({RollAttribute(call)});
  }
  auto& reply = call.Reply<G::EquipEnhanceResponse>();
  reply.set_equipu_id(id);
  reply.set_level(piece.level);
  reply.set_equip_cid(piece.row);
  reply.set_enhance_level_cost(piece.enhanceCost);
  reply.set_suit_type(piece.suit);
  Tell(piece.attributes, *reply.mutable_secondary_attr());
}

void Wash(Call& call) {
  Piece& piece = Owned(call, call.Get<G::EquipWashRequest>().equip_id());
  int64_t locked = std::ranges::count(piece.attributes, true, &Secondary::isLocked);
  // Also refuses a piece without attributes, since 0 equals 0, so nobody pays for a wash that
  // can't change anything.
  if (locked == std::ssize(piece.attributes)) throw Refusal("未选择洗练词条");
  // The price depends on the step and on how many attributes are locked.
  Items cost = Rules::WashCost(call.tables, RowOf(call, piece).Step, locked);
  call.Pay(cost);
  // Only the first item of the cost is added up for Decompose, though all of them are paid.
  piece.washCost += static_cast<int32_t>(cost.at(0).Num);
  auto former = piece.attributes;
  // Rolls all unlocked attributes again until at least one type differs from before. The limit of
  // 20 ends the loop if the rolls keep giving the same result, so a change is very likely but not
  // certain.
  for (int tries = 0; tries < 20 && piece.attributes == former; ++tries)  // nobody pays to keep what he has
    for (Secondary& attribute : piece.attributes)
      if (!attribute.isLocked) attribute.type = RollAttribute(call);
  auto& reply = call.Reply<G::EquipWashResponse>();
  reply.set_wash_stone_cost(piece.washCost);
  Tell(piece.attributes, *reply.mutable_attr());
}

void LockAttribute(Call& call) {
  const auto& request = call.Get<G::SetEquipSecondaryAttrLockRequest>();
  auto& attributes = Owned(call, request.equip_uid()).attributes;
  auto place = static_cast<size_t>(request.index());
  if (place >= attributes.size()) throw Refusal("There is no such attribute.");
  // Switches the lock over; the request doesn't say which state it wants, so the reply tells the
  // new one.
  attributes[place].isLocked = !attributes[place].isLocked;
  auto& reply = call.Reply<G::SetEquipSecondaryAttrLockResponse>();
  reply.set_is_lock(attributes[place].isLocked);
  reply.set_secondary_attr_index(request.index());
}

// --- Jewels

Jewel& OwnedJewel(Call& call, int64_t id) {
  auto& jewels = call.My<Equipment>().jewels;
  auto found = jewels.find(id);
  if (found == jewels.end()) throw Refusal("宝石不存在");
  return found->second;
}

/// A jewel that is there already goes back into the bag.
void SetJewel(Call& call) {
  // The piece only names the part and how many sockets are open. The jewel is tied to the part and
  // stays there when another piece is put on.
  const auto& request = call.Get<G::WearEquipJewelRequest>();
  const auto& row = RowOf(call, Owned(call, request.equipuid()));
  Jewel& jewel = OwnedJewel(call, request.jewel_uid());
  auto part = static_cast<int32_t>(row.PartType);
  // Since the jewel must come from the bag, the counting loop below can't meet it in this part.
  if (jewel.part >= 0) throw Refusal("宝石不能重复穿戴！");
  // A socket that only a better piece has open may hold a jewel, which can be exchanged.
  bool isTaken = std::ranges::any_of(call.My<Equipment>().jewels, [&](const auto& other) {
    return other.second.part == part && other.second.socket == request.wear_index();
  });
  // With a WearJewelCount of 2, sockets 0 and 1 are open. Socket 2 passes only if a jewel sits
  // there already.
  if (request.wear_index() < 0 || (request.wear_index() >= row.WearJewelCount && !isTaken)) throw Refusal("孔位未解锁");
  auto typeOf = [&](const Jewel& other) {
    const auto* kind = call.tables.EquipJewel.GetOrDefault(other.row);
    return kind ? kind->AttrType : Cfg::Role::AttrType();  // none, if the row was deleted
  };
  // Counts the jewels of the same type in the part's other sockets; the one being replaced is left
  // out. With a limit of 2 and two such jewels in sockets 0 and 1, an exchange in socket 1 counts
  // 1 and passes, while socket 2 counts 2 and is refused.
  int32_t same = 0;
  for (auto& [id, other] : call.My<Equipment>().jewels) {
    if (other.part != part) continue;
    if (other.socket == request.wear_index())
      other.part = -1;
    else
      same += typeOf(other) == typeOf(jewel);
  }
  if (same >= Rules::JewelLimit(call.tables, row.PartType, typeOf(jewel)))
    throw Refusal("同类宝石数量已达上限", ErrorCode::ReachedLimit);
  // Set only after the loop, which would otherwise send this very jewel back to the bag.
  jewel.part = part;
  jewel.socket = request.wear_index();
  CountGrowth(call);
  call.Reply<G::WearEquipJewelResponse>().set_jewel_uid(request.jewel_uid());
}

void TakeOutJewel(Call& call) {
  int64_t id = call.Get<G::UnWearEquipJewelRequest>().jewel_uid();
  // A part of -1 is all that makes a jewel loose. One that is in the bag already stays as it is.
  OwnedJewel(call, id).part = -1;
  call.Reply<G::UnWearEquipJewelResponse>().set_jewel_uid(id);
}

/// Combines the loose jewels of each kind as far as possible. The results aren't combined any further.
void CombineJewels(Call& call) {
  // The ids are collected before anything changes, because the loop below erases from and adds to
  // the same map. That is also why new jewels aren't combined again.
  std::map<int32_t, std::vector<int64_t>> loose;  // by row
  for (const auto& [id, jewel] : call.My<Equipment>().jewels)
    if (jewel.part < 0 && call.tables.EquipJewel.GetOrDefault(jewel.row)) loose[jewel.row].push_back(id);
  size_t needed = Rules::JewelsToCombine(call.tables);
  auto& reply = call.Reply<G::SynthesisJewelResponse>();
  for (auto& [kind, ids] : loose) {
    // Null for a kind that has no better one, which skips its loop.
    const auto* better = Rules::BetterJewel(call.tables, call.tables.EquipJewel.Get(kind));
    // Takes jewels from the end of the list, so the newest go first. With 7 jewels and 3 needed,
    // the last 3 and the 3 before them become two better ones, and the oldest remains.
    for (; better && ids.size() >= needed; ids.resize(ids.size() - needed)) {
      for (size_t i = ids.size() - needed; i < ids.size(); ++i) {
        call.My<Equipment>().jewels.erase(ids[i]);
        reply.add_des_jewel_uids(ids[i]);
      }
      AddJewel(call, better->ID);
    }
  }
  // Each combination lists the jewels it used, so an empty list means that there was none.
  if (reply.des_jewel_uids_size() == 0) throw Refusal("当前没有可以合成的宝石！");
}

/// The equipment of new players who start with some progress.
void Begin(Call& call) {
  if (!call.options.grown) return;
  // 24 pieces make four for each of the six parts. The first six are of quality SR and go into
  // suit 0; the others are drawn and stay in the bag.
  for (int i = 0; i < 24; ++i) {
    auto part = static_cast<EquipPartType>(i % 6);
    auto quality = i < 6 ? QualityType::SR : DrawQuality(call, 1);
    int64_t id = AddPiece(call, PieceRow(call, 1, quality, part));
    if (i < 6) PutOn(call, 0, id);
  }
  // Parts 0 to 5 get the strengths 6 to 11.
  for (size_t i = 0; i < 6; ++i) call.My<Equipment>().parts[i].strength = static_cast<int32_t>(6 + i);
}

/// How many more pieces fit into the bag.
int64_t Room(const Call& call) {
  // Worn pieces take no space. With a limit of 100 and 98 pieces, 6 of them worn, 100 - 98 + 6
  // leaves room for 8. The result can be negative, so callers compare it with 1 and not with 0.
  const Equipment& mine = call.My<Equipment>();
  int64_t room = call.Privilege<Cfg::Privilege::EquipBagLimit>() - std::ssize(mine.pieces);
  for (const auto& suit : mine.suits) room += std::ssize(suit);
  return room;
}

}  // namespace

void CheckBagFor(const Call& call, int32_t item) {
  using enum Cfg::ItemType;
  // An item that stands for a random pool is judged by the first entry of that pool.
  const auto* pool = call.tables.RandomItemPool.GetOrDefault(item);
  auto type = call.tables.Item.Get(pool && !pool->ItemPools.empty() ? pool->ItemPools.front().ID : item).Type;
  // These types turn into pieces. Jewels aren't among them, since Room counts only pieces.
  if (type == Equip || type == RandomQualityPartEquip || type == RandomClassEquip) CheckBag(call);
}

void CheckBag(const Call& call) {
  if (Room(call) < 1) throw Refusal("装备背包已满请清理后再试", ErrorCode::ReachedLimit);
}

// Only chooses items and leaves the record alone; the pieces come into being when the items are
// given.
Items DrawEquipment(const Call& call, const Cfg::ChapterEquipPoolCfg* pool, int64_t tries) {
  Items drawn;
  if (!pool || pool->EquipPool.empty() || Room(call) < 1) return drawn;  // only the last addition may exceed the limit
  for (int64_t i = 0; i < tries; ++i) {
    // Each try succeeds or fails as a whole, and a success fills BoxCount boxes, each with its own
    // draw. With 10 tries, a probability of 0.2 and 2 boxes, 4 items are to be expected on
    // average.
    if (Chance() >= pool->Probability) continue;
    for (int32_t box = 0; box < pool->BoxCount; ++box) {
      const auto& kind = PickByWeight(pool->EquipPool, [](const auto& entry) { return entry.Weight; });
      drawn.push_back(Cfg::item::MakeSimple(PieceRow(call, kind.Step, kind.Quality, AnyPart()).ItemID, 1));
    }
  }
  return drawn;
}

void TellEquipment(Call& call) {
  const Equipment& mine = call.My<Equipment>();
  auto& reply = call.Reply<G::GetPlayerEquipDataResponse>();
  // Starts afresh, so that telling twice within a call doesn't double the lists.
  reply.Clear();
  reply.set_suit_index(mine.suit);
  reply.set_resonance_level(mine.resonance);
  for (const auto& [id, piece] : mine.pieces) Tell(mine, id, *reply.add_equip_datas());
  for (const auto& [id, jewel] : mine.jewels) Tell(id, jewel, *reply.add_equip_jewel_info_datas());
  for (size_t i = 0; i < mine.parts.size(); ++i) {
    auto& told = *reply.add_equip_part_info_datas();
    // The place in the vector is the number of the part, as in PartOf.
    told.set_part_type(static_cast<int32_t>(i));
    told.set_strength_level(mine.parts[i].strength);
    told.set_awake_level(mine.parts[i].stars);
    told.set_level_star_enhance_ratio(mine.parts[i].bonus);
  }
  for (size_t i = 0; i < mine.suits.size(); ++i)
    for (auto [part, id] : mine.suits[i]) {
      auto& told = *reply.add_equip_suit_data();
      told.set_suit_index(static_cast<int32_t>(i));
      told.set_part_type(part);
      told.set_equip_uid(id);
    }
}

void AddEquipment(Features& all) {
  all.gain[Cfg::ItemType::Equip] = [](Call& call, const auto& item, auto&) {
    const auto& rows = call.tables.Equips.DataList();
    // Items name a piece by its ItemID, while the table is looked up by ID, so this searches for
    // the first row with that ItemID.
    auto row = std::ranges::find(rows, item.Id, &EquipItemCfg::ItemID);
    if (row == rows.end()) throw Refusal("There is no such equipment.");
    for (int64_t i = 0; i < CheckedCount(item); ++i) Gain(call, *row);
  };
  all.gain[Cfg::ItemType::RandomQualityPartEquip] = [](Call& call, const auto& item, auto& shown) {
    // The pool fixes quality and part; the step comes from the player's progress.
    const auto& pool = call.tables.EquipQualityPartPool.Get(item.Id);
    GainDrawn(call, item, shown,
              [&]() -> auto& { return PieceRow(call, StepNow(call), pool.RandomItemQuality, pool.PartType); });
  };
  all.gain[Cfg::ItemType::RandomClassEquip] = [](Call& call, const auto& item, auto& shown) {
    // Here the step is fixed, while quality and part are drawn anew for each piece.
    int32_t step = call.tables.EquipClassPool.Get(item.Id).Class;
    GainDrawn(call, item, shown, [&]() -> auto& { return PieceRow(call, step, DrawQuality(call, step), AnyPart()); });
  };
  all.gain[Cfg::ItemType::EquipJewel] = [](Call& call, const auto& item, auto&) {
    const auto& rows = call.tables.EquipJewel.DataList();
    auto row = std::ranges::find(rows, item.Id, &Cfg::Equip::EquipJewelCfg::Itemid);
    if (row == rows.end()) throw Refusal("There is no such jewel.");
    for (int64_t i = 0; i < CheckedCount(item); ++i) AddJewel(call, row->ID);
  };
  all.begin.push_back(Begin);
  // Reports the totals at entry too, so that they don't wait for the next change.
  all.enter.push_back(CountGrowth);
  all.tellDay.push_back(CountGrowth);  // after the new day's tasks have been created
  all.tell.push_back(TellEquipment);
  all.Add("api/v1/Equip/EquipWear", Wear);
  all.Add("api/v1/Equip/EquipUnload", Unload);
  all.Add("api/v1/Equip/QuickWearEquip", QuickWear);
  all.Add("api/v1/Equip/EquipSetSuitIndex", ChooseSuit);
  all.Add("api/v1/Equip/EquipLock", Lock);
  all.Add("api/v1/Equip/EquipDecompose", Decompose);
  all.Add("api/v1/Equip/EquipLevelUp", [](Call& call) { Strengthen(call, false); });
  all.Add("api/v1/Equip/EquipQuickLevelUp", [](Call& call) { Strengthen(call, true); });
  all.Add("api/v1/Equip/EquipLevelStar", RaiseStar);
  all.Add("api/v1/Equip/EquipResonanceLevelUp", Resonate);
  all.Add("api/v1/Equip/EquipEnhance", Enhance);
  all.Add("api/v1/Equip/EquipWash", Wash);
  all.Add("api/v1/Equip/SetEquipSecondaryAttrLock", LockAttribute);
  all.Add("api/v1/Equip/WearEquipJewel", SetJewel);
  all.Add("api/v1/Equip/UnWearEquipJewel", TakeOutJewel);
  all.Add("api/v1/Equip/SynthesisJewel", CombineJewels);
}

}  // namespace Backend
