/*
 * Keeps the heroes, bonds and skins that the server reports, and answers questions about them with
 * the help of the config rows. Messages reach the handlers set up in OnInit, which first write the
 * new state and then send events, so that listeners read current data. The list of heroes also
 * holds those the player doesn't own, and only heroes that have a row. The tables must be loaded
 * before a message is handled, since access to them throws until then.
 */
#include "features/heroes/HeroModel.h"

#include "config/ConfigManager.h"
#include "config/Features.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"
#include "game/core/GameEvents.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Cfg::HeroAttrType;
using Cfg::HeroBondType;
using Cfg::HeroCfg;
using Kestrel::App::Config::ConfigManager;

namespace {

/// The skin that a hero can wear: the first one of his row.
int32_t SkinOf(const HeroCfg& hero) { return hero.AwakeSkins.empty() ? 0 : hero.AwakeSkins.front(); }

}  // namespace

void HeroModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::HeroDataResponse>(
      [this](const Protobuf::HeroDataResponse& data) { OnData(data); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::HeroUpgardeLevelResponse>(
      [this](const Protobuf::HeroUpgardeLevelResponse& reply) { OnUpgraded(reply); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::HeroOneClickUpgardeLevelResponse>(
      [this](const Protobuf::HeroOneClickUpgardeLevelResponse& reply) {
        // Listeners get a single HeroUpdateEvent with all raised heroes; the message for the
        // player follows when that is done.
        OnHeroes(reply.heroes());
        SendEvent(HeroSystemTipsEvent{Text("升级完成")});
      }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::HeroDropResponse>(
      [this](const Protobuf::HeroDropResponse& drop) { OnHeroes(drop.heroes()); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::HeroBondInfoSyncResponse>(
      [this](const Protobuf::HeroBondInfoSyncResponse& reply) { StoreBonds(reply.hero_bonds()); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::HeroGetBondActiveRewardResponse>(
      [this](const Protobuf::HeroGetBondActiveRewardResponse& reply) {
        // The bond is optional in the reply. The event is sent either way, so listeners look again
        // even if nothing was stored.
        if (reply.has_hero_bond()) StoreBond(reply.hero_bond());
        SendEvent<HeroBondUpdateEvent>();
      }));
}

void HeroModel::OnGameConfigLoaded() {
  tables_ = ConfigManager::Tables();
  // With new tables a hero may have lost his row or changed his quality, so heroes that are
  // already stored are filtered and sorted again.
  SortHeroes();
}

void HeroModel::ClearData() {
  // Only the player's data goes; the tables stay, because they don't depend on him. No event is
  // sent.
  heroes_.clear();
  bonds_.Clear();
  skins_.Clear();
}

// --- Updates from the server

void HeroModel::Store(const Protobuf::HeroDbModelPb& hero) {
  // Keeps out heroes without a row. Other methods read the row of a stored hero without a check
  // and rely on this.
  if (!GetHeroCfg(hero.cfg_id())) return Engine::Log::Error("There is no hero {}.", hero.cfg_id());
  // Whatever the server sends is owned; records of heroes that are not owned are made only in
  // OnData.
  HeroDbModel record{.CfgId = hero.cfg_id(), .Level = hero.level(), .IsOwned = true};
  // A known hero is replaced in his place, a new one goes to the end, so callers have to sort
  // afterwards.
  auto former = std::ranges::find(heroes_, record.CfgId, &HeroDbModel::CfgId);
  if (former == heroes_.end())
    heroes_.push_back(record);
  else
    *former = record;
}

void HeroModel::SortHeroes() {
  // Must come before sorting, because the sort key reads the row of each hero without a check.
  std::erase_if(heroes_, [this](const HeroDbModel& hero) { return !GetHeroCfg(hero.CfgId); });
  // Compares from the largest down: owned heroes first, then by quality and job. Attr is negated
  // so that its smaller values come first, and the id settles ties. An owned hero of quality 3
  // thus stands before one of quality 5 who isn't owned.
  std::ranges::sort(heroes_, std::greater(), [this](const HeroDbModel& hero) {
    const HeroCfg& row = *GetHeroCfg(hero.CfgId);
    return std::tuple(hero.IsOwned, row.Quality, row.Job, -static_cast<int32_t>(row.Attr), hero.CfgId);
  });
}

void HeroModel::StoreBond(const Protobuf::HeroBondDbModelPb& bond) {
  auto type = static_cast<HeroBondType>(bond.bond_type());
  HeroBondDbModel record{.BondType = type, .BondLevel = bond.bond_level()};
  for (int32_t status : bond.bond_reward_status_list())
    record.BondRewardStatusList.push_back(static_cast<RewardStatus>(status));
  // Replaces the whole record, so reward states from an earlier message don't mix with the new
  // ones.
  bonds_.Set(type, std::move(record));
}

void HeroModel::StoreBonds(const google::protobuf::RepeatedPtrField<Protobuf::HeroBondDbModelPb>& bonds) {
  for (const auto& bond : bonds) StoreBond(bond);
  // Gives each bond that has no record yet an empty one, so that later lookups by type succeed.
  // The braces around size and state mean a count and a value, since a number doesn't convert to
  // the enum: 3 rewards give 3 times NotReached.
  for (const auto& row : Tables().TbHeroBond.DataList())
    if (!bonds_.Contains(row.Type))
      bonds_.Set(row.Type,
                 {.BondType = row.Type, .BondRewardStatusList = {row.Reward.size(), RewardStatus::NotReached}});
}

void HeroModel::OnData(const Protobuf::HeroDataResponse& data) {
  // This message is the full state, so the list is built anew instead of being merged.
  heroes_.clear();
  for (const auto& hero : data.heroes()) Store(hero);
  // Runs after the owned heroes are stored, so GetHero finds them and nobody is entered twice. The
  // added ones keep the defaults, level 1 and not owned.
  for (const HeroCfg& row : Tables().TbHero.DataList())
    if (!GetHero(row.Id)) heroes_.push_back({.CfgId = row.Id});
  SortHeroes();
  StoreBonds(data.hero_bonds());

  skins_.Clear();
  // Assigns each skin to the hero whose first skin it is. Id 0 means that a hero has none and must
  // not match, and if a skin comes twice, the first entry counts.
  for (const HeroCfg& row : Tables().TbHero.DataList())
    for (const auto& skin : data.hero_skins())
      if (skin.cfg_id() == SkinOf(row) && skin.cfg_id() != 0 && !skins_.Contains(row.Id))
        skins_.Set(row.Id, {.HeroId = row.Id, .SkinId = skin.cfg_id(), .Star = skin.lv(), .IsWear = skin.is_wear()});
  SendEvent<CombatCapacityChangeEvent>();
  SendEvent<HeroSkinUpgradeRedDotEvent>();
}

void HeroModel::OnUpgraded(const Protobuf::HeroUpgardeLevelResponse& reply) {
  Store(reply.hero());
  SortHeroes();
  // Store has no result, so the lookup tells whether it worked: an id without a row isn't in the
  // list, and the player is told that the upgrade failed. The events below go out in both cases.
  if (const HeroDbModel* hero = GetHero(reply.hero().cfg_id()))
    SendEvent(HeroUpgradeLevelEvent{*hero});
  else
    SendEvent(HeroSystemTipsEvent{Text("升级失败")});
  SendEvent<HeroUpgradeRedDotEvent>();
  SendEvent<UnlockChangedEvent>();
  SendEvent<CombatCapacityChangeEvent>();
  SendEvent<HeroBondAwakenRedDotEvent>();
}

void HeroModel::OnHeroes(const HeroList& heroes) {
  for (const auto& hero : heroes) Store(hero);
  SortHeroes();
  HeroUpdateEvent event;
  // Looks the heroes up again instead of using the message, so that the event carries the stored
  // records and leaves out those that Store refused.
  for (const auto& hero : heroes)
    if (const HeroDbModel* record = GetHero(hero.cfg_id())) event.Heroes.push_back(*record);
  SendEvent(event);
  SendEvent<HeroUpgradeRedDotEvent>();
  SendEvent<UnlockChangedEvent>();
  SendEvent<CombatCapacityChangeEvent>();
}

// --- Heroes

const HeroDbModel* HeroModel::GetHero(int32_t heroId) const {
  // The result points into the list. Storing, sorting or clearing can make it invalid or put
  // another hero in that place, so copy the record if it has to last, as the events do.
  auto hero = std::ranges::find(heroes_, heroId, &HeroDbModel::CfgId);
  return hero == heroes_.end() ? nullptr : &*hero;
}

std::vector<HeroDbModel> HeroModel::GetOwnedHeroes() const {
  std::vector<HeroDbModel> owned = heroes_;
  std::erase_if(owned, [](const HeroDbModel& hero) { return !hero.IsOwned; });
  return owned;
}

// Includes heroes that the player doesn't own. The row needs no check, because only heroes with a
// row are stored.
std::vector<HeroDbModel> HeroModel::GetHeroesByQualityAndType(Cfg::QualityType quality, HeroAttrType suit) const {
  std::vector<HeroDbModel> heroes = heroes_;
  std::erase_if(heroes, [&](const HeroDbModel& hero) {
    const HeroCfg* row = GetHeroCfg(hero.CfgId);
    return row->Quality != quality || row->Attr != suit;
  });
  return heroes;
}

// Adds up the levels of the owned heroes whose row passes the test. Without the check for
// ownership each missing hero would add his level 1: owned levels 10 and 5 beside one hero not
// owned give 15, not 16.
template <class Is>
int32_t HeroModel::SumLevels(Is is) const {
  int32_t sum = 0;
  for (const HeroDbModel& hero : heroes_)
    if (hero.IsOwned && is(*GetHeroCfg(hero.CfgId))) sum += hero.Level;
  return sum;
}
int32_t HeroModel::GetTotalLevel() const {
  return SumLevels([](const HeroCfg&) { return true; });
}
int32_t HeroModel::GetTotalLevelByJob(Cfg::HeroJobType rank) const {
  return SumLevels([rank](const HeroCfg& row) { return row.Job == rank; });
}
int32_t HeroModel::GetTotalLevelByAttr(HeroAttrType suit) const {
  return SumLevels([suit](const HeroCfg& row) { return row.Attr == suit; });
}
int32_t HeroModel::GetQualityTotalLevel(Cfg::QualityType quality) const {
  return SumLevels([quality](const HeroCfg& row) { return row.Quality == quality; });
}

// --- Stars

int32_t HeroModel::GetStar(const HeroDbModel& hero) const {
  int32_t star = 0;
  for (const auto& row : Tables().TbHeroStar.DataList())
    if (row.UnlockLevel <= hero.Level && row.Star <= GetMaxStar(hero.CfgId)) star = std::max(star, row.Star);
  return star;
}

int32_t HeroModel::GetInitStar(const HeroDbModel& hero) const {
  const auto* level = GetLevelCfg(hero.Level);
  // A level without a row starts with 1 star, and the skin adds nothing then.
  if (!level) return 1;
  const auto* skin = Tables().TbHeroSkinStar.GetOrDefault(GetHeroSkinData(hero.CfgId).Star);
  return level->InitStar + (skin ? skin->AddInitStar : 0);
}

int32_t HeroModel::GetMaxStar(int32_t heroId) const {
  const HeroCfg* row = GetHeroCfg(heroId);
  // The last star is kept for heroes who can awaken a second time. If the table ends at 7, they
  // reach 7 and the others 6, as does an id without a row.
  return MaxStar() - (row && row->AbleAwakenTwo ? 0 : 1);
}

bool HeroModel::IsAwaken(int32_t heroId) const {
  const HeroDbModel* hero = GetHero(heroId);
  auto stars = Tables().TbHeroStar.DataList();
  // The last but one row stands for the first awakening and the last row for the second, so the
  // table has to be in ascending order. Fewer than two rows mean that nobody is awakened.
  return hero && stars.size() >= 2 && hero->Level >= stars[stars.size() - 2].UnlockLevel;
}

bool HeroModel::IsAwakenTwo(int32_t heroId) const {
  const HeroDbModel* hero = GetHero(heroId);
  auto stars = Tables().TbHeroStar.DataList();
  // The row is read without a check, which holds because a hero that was found has one; the test
  // of the pointer must stay in front.
  return hero && GetHeroCfg(heroId)->AbleAwakenTwo && !stars.empty() && hero->Level >= stars.back().UnlockLevel;
}

// --- Bonds

int32_t HeroModel::GetHeroBondLevelByType(HeroBondType type) const {
  const HeroBondDbModel* bond = GetHeroBond(type);
  // A negative level counts as 0, the same as a bond without a record.
  return bond ? std::max(bond->BondLevel, 0) : 0;
}

void HeroModel::SetHeroBondLevelByType(HeroBondType type, int32_t level) {
  // Changes only a bond that has a record, and sends no event; a caller who needs a redraw has to
  // see to that.
  if (HeroBondDbModel* bond = bonds_.Find(type)) bond->BondLevel = level;
}

// --- Skins

HeroSkinDbModel HeroModel::GetHeroSkinData(int32_t heroId) const {
  // Without a stored skin the answer is a default record that names the skin from the config, or 0
  // if there is no such row. So a result doesn't prove that the player has the skin.
  if (const HeroSkinDbModel* skin = skins_.Find(heroId)) return *skin;
  const Cfg::HeroSkinCfg* row = GetHeroSkinCfg(heroId);
  return {.HeroId = heroId, .SkinId = row ? row->Id : 0};
}

const HeroSkinDbModel* HeroModel::GetHeroSkinDataBySkinId(int32_t skinId) const {
  // The skins are keyed by hero, so a search by skin has to go through the entries. Null means
  // that no hero has it stored.
  auto skin = std::ranges::find(skins_, skinId, [](const auto& entry) { return entry.second.SkinId; });
  return skin == skins_.end() ? nullptr : &skin->second;
}

int32_t HeroModel::GetHeroIdBySkinId(int32_t skinId) const {
  for (const HeroCfg& row : Tables().TbHero.DataList())
    if (Engine::Contains(row.AwakeSkins, skinId)) return row.Id;
  return 0;
}

void HeroModel::UpdateHeroSkin(const Protobuf::HeroSkinData& data) {
  // Writes to every hero whose row lists the skin. There is one entry per hero, so the skin stored
  // before is replaced. The event is sent even if no row matches.
  for (const HeroCfg& row : Tables().TbHero.DataList())
    if (Engine::Contains(row.AwakeSkins, data.cfg_id()))
      skins_.Set(row.Id, {.HeroId = row.Id, .SkinId = data.cfg_id(), .Star = data.lv(), .IsWear = data.is_wear()});
  SendEvent<HeroSkinEvent>();
}

// --- Rows

const Cfg::Tables& HeroModel::Tables() const {
  // Stops at once when a lookup comes before OnGameConfigLoaded, instead of answering as if the
  // tables were empty.
  if (!tables_) throw Engine::Error("The tables of heroes are not loaded yet.");
  return *tables_;
}

const Cfg::HeroConstantCfg& HeroModel::GetConstantCfg() const { return Tables().TbHeroConstant.Data(); }
const std::vector<int32_t>& HeroModel::UnlockPassiveSkillLevels() const {
  return GetConstantCfg().UnlockPassiveSkillLevels;
}
float HeroModel::FinalDamagePercentFactor() const {
  // The config counts in ten-thousandths: 2500 becomes 0.25. The cast comes before the division,
  // which would otherwise cut off the fraction.
  return static_cast<float>(GetConstantCfg().FinalDamagePercentFactor) / 10000;
}
int32_t HeroModel::MaxLevel() const {
  auto levels = Tables().TbHeroLevel.DataList();
  // Takes the last row as the highest level, which needs a table in ascending order.
  return levels.empty() ? 0 : levels.back().Level;
}
int32_t HeroModel::MaxStar() const {
  auto stars = Tables().TbHeroStar.DataList();
  return stars.empty() ? 0 : stars.back().Star;
}
int32_t HeroModel::TotalHeroCount() const { return static_cast<int32_t>(Tables().TbHero.DataList().size()); }

const HeroCfg* HeroModel::GetHeroCfg(int32_t heroId) const { return Tables().TbHero.GetOrDefault(heroId); }
const HeroCfg* HeroModel::GetHeroCfg(HeroAttrType suit, Cfg::HeroJobType rank) const {
  for (const HeroCfg& row : Tables().TbHero.DataList())
    if (row.Attr == suit && row.Job == rank) return &row;
  return nullptr;
}
const HeroCfg* HeroModel::GetHeroCfgByFragmentId(int32_t itemId) const {
  // Goes on to the end, so the last of several rows with the same fragment wins; the lookup by
  // item id returns the first.
  const HeroCfg* found = nullptr;
  for (const HeroCfg& row : Tables().TbHero.DataList())
    if (row.FragmentItemId == itemId) found = &row;
  return found;
}
const HeroCfg* HeroModel::GetHeroCfgByItemId(int32_t itemId) const {
  for (const HeroCfg& row : Tables().TbHero.DataList())
    if (row.ItemId == itemId) return &row;
  return nullptr;
}
const Cfg::HeroLevelCfg* HeroModel::GetLevelCfg(int32_t level) const {
  return Tables().TbHeroLevel.GetOrDefault(level);
}
const Cfg::HeroStarCfg* HeroModel::GetStarCfg(int32_t star) const { return Tables().TbHeroStar.GetOrDefault(star); }
const Cfg::HeroSkillCfg* HeroModel::GetSkillCfg(int32_t skillId) const {
  return Tables().TbHeroSkill.GetOrDefault(skillId);
}

const Cfg::HeroBondCfg* HeroModel::GetBondCfg(HeroBondType type) const {
  return Tables().TbHeroBond.GetOrDefault(type);
}
std::vector<const Cfg::HeroBondCfg*> HeroModel::GetBondCfgs(Cfg::HeroBondClass bondClass) const {
  std::vector<const Cfg::HeroBondCfg*> rows;
  for (const auto& row : Tables().TbHeroBond.DataList())
    if (row.Class == bondClass) rows.push_back(&row);
  return rows;
}
const Cfg::HeroBondCfg* HeroModel::GetHeroBondCfg(const Cfg::SpriteAtlasData& icon) const {
  // Compares addresses, not contents: the icon must be the very object in the loaded table, and a
  // copy of it finds nothing.
  for (const auto& row : Tables().TbHeroBond.DataList())
    if (&row.Icon == &icon) return &row;
  return nullptr;
}
std::shared_ptr<const Cfg::UnlockCondition> HeroModel::GetUnlockConditionBondAwaken(Cfg::FeatureType type) const {
  const Cfg::FeatureCfg* feature = Tables().TbFeature.GetOrDefault(type);
  // Of several conditions only the last is returned; null means that the feature has no row or no
  // conditions.
  return feature && !feature->UnlockConditions.empty() ? feature->UnlockConditions.back() : nullptr;
}

const Cfg::HeroSkinCfg* HeroModel::GetHeroSkinCfg(int32_t heroId) const {
  const HeroCfg* hero = GetHeroCfg(heroId);
  return hero ? Tables().TbHeroSkin.GetOrDefault(SkinOf(*hero)) : nullptr;
}
bool HeroModel::GetHeroSkinUnlock(int32_t heroId) const {
  const HeroCfg* hero = GetHeroCfg(heroId);
  return hero && hero->AwakeSkinUnlock;
}
std::vector<int32_t> HeroModel::GetHeroSkinAttrIds(int32_t heroId) const {
  const Cfg::HeroSkinCfg* skin = GetHeroSkinCfg(heroId);
  return skin ? skin->Attrs : std::vector<int32_t>();
}
const Cfg::HeroSkinAttrCfg* HeroModel::GetHeroSkinAttrCfg(int32_t skinAttrId) const {
  return Tables().TbHeroSkinAttr.GetOrDefault(skinAttrId);
}
int32_t HeroModel::GetHeroSkinAttrStar(int32_t skinAttrId) const {
  const auto* row = GetHeroSkinAttrCfg(skinAttrId);
  return row ? row->Star : 0;
}
std::string HeroModel::GetHeroSkinAttrDescAndValue(int32_t skinAttrId) const {
  const auto* row = GetHeroSkinAttrCfg(skinAttrId);
  return row ? row->Desc : "";
}
std::string HeroModel::GetHeroSkinDesc() const { return GetConstantCfg().HeroSkinInfo; }
const Cfg::SpriteAtlasData& HeroModel::GetHeroSkinLockStarIcon() const { return GetConstantCfg().HeroSkinLockIcon; }
std::optional<int32_t> HeroModel::SkinUpStarCost(int32_t star) const {
  const auto* row = Tables().TbHeroSkinStar.GetOrDefault(star);
  // An empty result means that the star has no row, which a cost of 0 couldn't tell apart.
  return row ? std::optional(row->CostFragment) : std::nullopt;
}
std::string HeroModel::HeroSkinAniName(int32_t skinStar) const {
  const auto* row = Tables().TbHeroSkinStar.GetOrDefault(skinStar);
  // A star without a row still gets an animation name, so callers needn't handle an empty one for
  // it.
  return row ? row->SkinAniName : "idle";
}

}  // namespace App::Runtime::Modules
