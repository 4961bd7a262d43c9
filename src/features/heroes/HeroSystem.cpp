/*
 * Carries out the hero feature's rules on top of the model: level costs, battle attributes, bond
 * rewards and skins. Player actions are checked against the model and the item system first and
 * then go to the server through HeroApi. Level and bond requests change nothing locally in this
 * code, while skin requests write their result into the model once the reply reports success.
 * AddAttrs gathers the contributions of heroes, skills, skins and bonds in attrs_, with a source
 * label on every value. Event and item tap handlers are registered in OnInit and kept in
 * handlers_.
 */
#include "features/heroes/HeroSystem.h"

#include "battle/core/EnterBattleEvent.h"
#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/battle/Skills.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "features/heroes/bonds/IBondAwakenSystem.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/heroes.pb.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/UnitApis.h"
#include "net/login/LoadRecordUtility.h"

namespace App::Runtime::Modules {

using Cfg::HeroBondType;
using Cfg::HeroSkillTarget;
using Cfg::item::MakeSimple;
using Cfg::item::Simple;
using Cfg::Role::AttrType;
using Helper::StaticHelper;
using Kestrel::App::Api::Reply;
using View::ViewUtility;
using Costs = std::vector<Simple>;

namespace {

/// The last part of the red dot paths of a bond.
std::string_view BondLeaf(HeroBondType type) {
  // The order must follow the enumeration from Number2 on, because the place in the array is the
  // distance from that value. Number2 itself gives "2", and the value two further on gives "4".
  static constexpr std::array<std::string_view, 22> leaves = {
      "2",         "3",         "4",           "5",           "6",           "7",          "8",         "9",
      "10",        "J",         "Q",           "K",           "A",           "顺子",       "同花-黑桃", "同花-红心",
      "同花-梅花", "同花-方块", "同花顺-黑桃", "同花顺-红心", "同花顺-梅花", "同花顺-方块"};
  // The subtraction is unsigned, so a type below Number2 wraps round to a huge number. The single
  // comparison with the size therefore rejects values on both sides of the range.
  size_t place = static_cast<size_t>(type) - static_cast<size_t>(HeroBondType::Number2);
  return place < leaves.size() ? leaves[place] : std::string_view();
}

// Keeps one entry per item id, so that an item is later compared with its whole amount. Adding
// {fragment 5, gold 50} to {gold 100} gives {gold 150, fragment 5}.
void Add(Costs& sum, const Costs& more) {
  for (const Simple& cost : more) {
    auto same = std::ranges::find(sum, cost.Id, &Simple::Id);
    if (same == sum.end())
      sum.push_back(cost);
    else
      same->Num += cost.Num;
  }
}

// Labels an attribute value with the skill it comes from, for example HeroSkill_12 for skill 12.
std::string HeroSkillSource(int32_t skillId) { return fmt::format("HeroSkill_{}", skillId); }

}  // namespace

void HeroSystem::OnInit() {
  GetSystem<IAttrSystem>()->RegisterAttrContainer(*this);
  handlers_.Add(RegisterEvent<GameConfigLoadedEvent>([this] { Model().OnGameConfigLoaded(); }));
  using Game::Runtime::System::Battle::LevelResultEvent;
  // The capacity event goes out after every level result, even when BondInfoSync finds nothing to
  // send.
  handlers_.Add(RegisterEvent<LevelResultEvent>([this](const LevelResultEvent& result) {
    BondInfoSync(result.RecordBondMaxCountDict);
    SendEvent<CombatCapacityChangeEvent>();
  }));

  // A tap on the item of a hero or a skin opens the screen about the hero or the skin.
  IItemSystem& items = *GetSystem<IItemSystem>();
  handlers_.Add(items.RegisterCustomItemShowAction(
      Cfg::ItemType::Hero, [this](const ItemTipsCommonData& item, const ItemTipsExtraData* extra) {
        const Cfg::HeroCfg* hero = Model().GetHeroCfgByItemId(item.ItemId);
        if (!hero) return Engine::Log::Error("The item {} belongs to no hero.", item.ItemId);
        View::HeroTipsViewParam param{.HeroId = hero->Id};
        // The cast gives null for missing extra data as well as for extra data of another kind.
        // The screen then opens with the defaults of the parameter.
        if (auto* own = dynamic_cast<const View::HeroItemTipsExtraData*>(extra)) {
          param.HideUpgradeButton = own->HideUpgradeButton;
          param.OnClickCustomButton = own->OnClickCustomButton;
          param.CustomButtonText = own->CustomButtonText;
        }
        ViewUtility::OpenView("HeroTipsView", param).Forget();
      }));
  handlers_.Add(items.RegisterCustomItemShowAction(
      Cfg::ItemType::HeroSkin, [this](const ItemTipsCommonData& item, const ItemTipsExtraData*) {
        // Searches row by row, since the item id is not the key of a skin. The first match opens
        // the screen and leaves the handler, so the error below is reached only when no row
        // matches.
        for (const Cfg::HeroSkinCfg& skin : Rows().TbHeroSkin.DataList())
          if (skin.FragmentItemId == item.ItemId)
            return ViewUtility::OpenView("HeroSkinTipsView",
                                         View::HeroSkinViewParam{Model().GetHeroIdBySkinId(skin.Id), skin.Id})
                .Forget();
        Engine::Log::Error("The item {} belongs to no skin.", item.ItemId);
      }));
}

void HeroSystem::Tell(std::string_view text) const { SendEvent(HeroSystemTipsEvent{Text(text)}); }

// --- Levels

const Cfg::HeroLevelCfg* HeroSystem::GetNextLevelCfg(const HeroDbModel& hero) const {
  // The level is capped, so a hero at the maximum gets the row of his own level: with a maximum of
  // 100, levels 99 and 100 both yield row 100. Callers must test for the maximum themselves, as a
  // row does not prove that another level exists.
  return Model().GetLevelCfg(std::min(hero.Level + 1, Model().MaxLevel()));
}

// Lists the fragments first and the gold second. An empty list means that the hero or level row is
// missing, not that the upgrade is free, and both upgrade methods stop on it.
Costs HeroSystem::GetUpgradeLevelTotalCost(const HeroDbModel& hero) const {
  const Cfg::HeroCfg* row = Model().GetHeroCfg(hero.CfgId);
  const Cfg::HeroLevelCfg* next = GetNextLevelCfg(hero);
  if (!row || !next) return {};
  return {MakeSimple(row->FragmentItemId, next->Fragment, row->FragmentItemId_Ref), GetUpgradeLevelGoldCost(hero)};
}

Simple HeroSystem::GetUpgradeLevelGoldCost(const HeroDbModel& hero) const {
  const Cfg::HeroCfg* row = Model().GetHeroCfg(hero.CfgId);
  const Cfg::HeroLevelCfg* next = GetNextLevelCfg(hero);
  const Cfg::Items::ItemCfg* gold = GetSystem<IItemSystem>()->GetCfg(Cfg::ItemType::Gold);
  if (!row || !next || !gold) return {};
  // The costs of a level row are indexed by the number of the hero's quality, so heroes at the
  // same level can pay different amounts.
  return MakeSimple(gold->ID, Engine::At(next->QualityCosts, static_cast<int32_t>(row->Quality)), gold);
}

// Tests every hero alone against the full stock of items. Two heroes in the result may each be
// affordable but not both together; OneClickUpgradeLevel is the method that adds the costs up.
std::vector<HeroDbModel> HeroSystem::GetAllCanUpgradeHeroes() const {
  std::vector<HeroDbModel> heroes = Model().GetOwnedHeroes();
  std::erase_if(heroes, [this](const HeroDbModel& hero) {
    return hero.Level >= Model().MaxLevel() || !GetSystem<IItemSystem>()->IsEnough(GetUpgradeLevelTotalCost(hero));
  });
  return heroes;
}

// The maximum must be ruled out before the cost is asked for, because at the maximum
// GetUpgradeLevelTotalCost still returns the price of the last row. The level in the model stays
// as it is here; a passed check leads only to the request.
void HeroSystem::UpgradeLevel(const HeroDbModel* hero) {
  if (!hero) return SendEvent(HeroSystemTipsEvent{"Hero not found."});
  if (hero->Level >= Model().MaxLevel()) return Tell("英雄等级已满级");
  Costs cost = GetUpgradeLevelTotalCost(*hero);
  if (cost.empty()) return SendEvent(HeroSystemTipsEvent{"Upgrade cost not found."});
  if (!GetSystem<IItemSystem>()->IsEnough(cost)) {
    // The shortage is announced in two events: a tip for the player, then the one that names the
    // gift pack occasion.
    Tell("升级所需资源不足");
    return SendEvent(GiftPackCustomPopEvent{"HeroLevelUp"});
  }
  GetUtility<ApiEndPoint>()->HeroApi->UpgradeLevel(hero->CfgId);
}

// Plays the upgrades through on copies of the heroes to find out who can rise, then sends just the
// ids. With 100 gold, a first hero with steps of 40 and 70 takes one step, since 110 is too much,
// and a second hero with a step of 50 still fits, for a total of 90.
void HeroSystem::OneClickUpgradeLevel() {
  std::vector<int32_t> ids;
  Costs total;
  for (HeroDbModel hero : Model().GetOwnedHeroes())
    for (; hero.Level < Model().MaxLevel(); ++hero.Level) {
      // The next step is added to a trial sum, and the total takes it over only if the stock
      // covers it. A step that fails thus leaves no trace in the total that the following heroes
      // build on.
      Costs withNext = total, next = GetUpgradeLevelTotalCost(hero);
      Add(withNext, next);
      if (next.empty() || !GetSystem<IItemSystem>()->IsEnough(withNext)) break;  // a cheaper hero may still fit
      total = std::move(withNext);
      // Looking at the last id is enough to avoid repeats, because all steps of one hero are tried
      // in a row.
      if (ids.empty() || ids.back() != hero.CfgId) ids.push_back(hero.CfgId);
    }
  if (ids.empty()) return Tell("金币不足，无法升级");
  GetUtility<ApiEndPoint>()->HeroApi->OneClickUpgradeLevel(ids);
}

// Yields 0 when the hero has no config row.
int32_t HeroSystem::HeroToFragments(const HeroDbModel& hero) const {
  const Cfg::HeroCfg* row = Model().GetHeroCfg(hero.CfgId);
  return row ? GetModel<IQualityModel>()->HeroConvertToFragment(row->Quality) : 0;
}

// --- Values for battles

int64_t HeroSystem::GetBaseAttack(const HeroDbModel& hero) const {
  const Cfg::HeroCfg* row = Model().GetHeroCfg(hero.CfgId);
  return row ? row->Attack : 0;
}

// AttackAddition counts in ten-thousandths of the base attack: 2500 on a base of 200 gives 50. The
// level is a separate parameter, so a value can be worked out for a level the hero does not have.
// A level without a row adds 0.
int64_t HeroSystem::GetUpgradeAttack(const HeroDbModel& hero, int32_t level) const {
  const Cfg::HeroLevelCfg* row = Model().GetLevelCfg(level);
  if (!row) return 0;
  return Engine::Saturate<int64_t>(static_cast<float>(row->AttackAddition) / 10000 *
                                   static_cast<float>(GetBaseAttack(hero)));
}

std::vector<const Cfg::HeroSkillCfg*> HeroSystem::GetUnlockedPassiveSkills(const HeroDbModel& hero) const {
  std::vector<const Cfg::HeroSkillCfg*> skills;
  const Cfg::HeroCfg* row = Model().GetHeroCfg(hero.CfgId);
  const std::vector<int32_t>& levels = Model().UnlockPassiveSkillLevels();
  // Testing the row first protects the access to its skills, and the shorter of the two lists sets
  // the limit. With opening levels 10, 20 and 30, a hero at level 20 gets the first two skills.
  for (size_t i = 0; row && i < std::min(levels.size(), row->PassiveSkills.size()); ++i)
    if (hero.Level >= levels[i])
      if (const Cfg::HeroSkillCfg* skill = Model().GetSkillCfg(row->PassiveSkills[i])) skills.push_back(skill);
  return skills;
}

// Keeps the unlocked skills that have a battle skill. An id of 0 or below marks a skill without
// one, which may still count through its attributes.
std::vector<int32_t> HeroSystem::GetBattlePassiveSkills(const HeroDbModel& hero) const {
  std::vector<int32_t> ids;
  for (const Cfg::HeroSkillCfg* skill : GetUnlockedPassiveSkills(hero))
    if (skill->BattleSkillId > 0) ids.push_back(skill->BattleSkillId);
  return ids;
}

// Takes just the skills aimed at the hero himself; AddSuitSkills handles all other targets, so no
// skill is counted in both places. Impacts that are null or carry no attribute are passed over.
AllAttrsCtrl HeroSystem::GetSkillAttrAddition(const HeroDbModel& hero) const {
  AllAttrsCtrl attrs = AllAttrsCtrl::WithAllAttrs();
  for (const Cfg::HeroSkillCfg* skill : GetUnlockedPassiveSkills(hero))
    if (skill->Target == HeroSkillTarget::Self)
      for (const Cfg::ImpactCfg* impact : skill->Impacts_Ref)
        if (impact && impact->AddAttr.Type != AttrType::None)
          attrs.AddValue(impact->AddAttr.Type, impact->AddAttr.Value, HeroSkillSource(skill->Id));
  return attrs;
}

// Scales the factor to ten-thousandths: a factor of 0.001 with a total level of 250 gives 2500.
int64_t HeroSystem::GetFinalAttackP() const {
  return Engine::Saturate<int64_t>(Model().FinalDamagePercentFactor() * static_cast<float>(Model().GetTotalLevel()) *
                                   10000);
}

void HeroSystem::AddAttrs() {
  attrs_.AddValue(AttrType::FinalAttackP, GetFinalAttackP(), "HeroTotalLevel");
  AddSuitAttacks();
  AddSuitSkills();
  AddSkins();
  AddAwakenedBonds();
}

/// Adds up the attack of each suit's heroes. This only counts for the battle power: a single hero's attack takes his
/// suit's value from equipment and talents alone.
void HeroSystem::AddSuitAttacks() {
  // Each hero brings his base attack plus the share of his current level, for example 200 + 50 =
  // 250. SpadesIncreaseAttack is the starting type from which OfSuit picks the one for the hero's
  // suit.
  for (const HeroDbModel& hero : Model().GetOwnedHeroes())
    if (const Cfg::HeroCfg* row = Model().GetHeroCfg(hero.CfgId))
      attrs_.AddValue(OfSuit(AttrType::SpadesIncreaseAttack, row->Attr),
                      GetBaseAttack(hero) + GetUpgradeAttack(hero, hero.Level), "HeroAttack");
}

// Complements GetSkillAttrAddition with the skills that aim beyond the hero himself. The values
// are added one by one, but the label comes from the first skill met for a target: if skills 11
// and 12 share a target, both are listed under HeroSkill_11.
void HeroSystem::AddSuitSkills() {
  std::map<HeroSkillTarget, int32_t> first;  // all bonuses of a suit are listed under its first skill
  for (const HeroDbModel& hero : Model().GetOwnedHeroes())
    for (const Cfg::HeroSkillCfg* skill : GetUnlockedPassiveSkills(hero))
      for (const Cfg::ImpactCfg* impact : skill->Impacts_Ref)
        if (skill->Target != HeroSkillTarget::Self && impact && impact->AddAttr.Type != AttrType::None)
          attrs_.AddValue(impact->AddAttr.Type, impact->AddAttr.Value,
                          HeroSkillSource(first.try_emplace(skill->Target, skill->Id).first->second));
}

void HeroSystem::AddSkins() {
  // A skin shared by heroes of the same rank counts once for that rank.
  std::map<std::pair<Cfg::HeroJobType, int32_t>, HeroSkinDbModel> skins;
  // A star of at least 1 is the sign that the hero really has a skin, as the model returns a
  // record in either case.
  for (const HeroDbModel& hero : Model().GetOwnedHeroes())
    if (HeroSkinDbModel skin = Model().GetHeroSkinData(hero.CfgId); skin.Star >= 1)
      skins[{Model().GetHeroCfg(hero.CfgId)->Job, skin.SkinId}] = skin;
  for (const auto& [key, skin] : skins) {
    // Star 1 uses entry 0, so the star is lowered by one: star 3 reads entry 2. The entries of
    // lower stars are not added, unlike the levels of a bond.
    int32_t id = Engine::At(Model().GetHeroSkinAttrIds(skin.HeroId), skin.Star - 1);
    const Cfg::HeroSkinAttrCfg* attr = Model().GetHeroSkinAttrCfg(id);
    // Attack speed is the one skin attribute that enters here; skins with another attribute are
    // left out.
    if (!attr || attr->AttrType != AttrType::AttSpeedP) continue;
    attrs_.AddValue(OfRank(AttrType::N2AttSpeedP, key.first), Engine::Saturate<int64_t>(attr->AttrValue), "HeroSkin");
  }
}

// Every awakened level adds its own value. A bond at level 2 contributes entries 0 and 1 of
// AttrValue, while a bond at level 0 adds nothing.
void HeroSystem::AddAwakenedBonds() {
  for (const HeroBondDbModel& bond : Model().GetHeroBonds())
    if (const Cfg::HeroBondCfg* row = Model().GetBondCfg(bond.BondType))
      for (int32_t level = 0; level < bond.BondLevel; ++level)
        attrs_.AddValue(row->AttrType, Engine::At(row->AttrValue, level), "BondAwakenSystem");
}

// --- Bonds

std::string HeroSystem::GetBondName(HeroBondType type, int32_t step) const {
  const Cfg::HeroBondCfg* row = Model().GetBondCfg(type);
  return row ? Engine::At(row->Name, step) : "";
}

std::string HeroSystem::GetBondDesc(HeroBondType type, int32_t step) const {
  const Cfg::HeroBondCfg* row = Model().GetBondCfg(type);
  if (!row) return "";
  // Each awakening improves one more step.
  int32_t awakened = Model().GetHeroBondLevelByType(type);
  // With two awakenings, steps 0 and 1 show the improved value and step 2 the plain one. The
  // changed wording needs all three awakenings and the flag in the row; otherwise an improved
  // value appears in the ordinary sentence.
  bool isLifted = step < awakened, isChanged = isLifted && awakened == 3 && row->BondChangeFlag;
  return Text(isChanged ? row->BondAwakenDesc : row->Desc,
              Engine::At(isLifted ? row->BondAwakenDescValue : row->DescValue, step));
}

// Reports the counts from a battle that complete a new step, and sends no request if there are
// none. The states stored in the model are left untouched.
void HeroSystem::BondInfoSync(const std::map<HeroBondType, int32_t>& bondInfos) {
  std::map<HeroBondType, int32_t> reached;
  for (auto [type, count] : bondInfos) {
    const HeroBondDbModel* bond = Model().GetHeroBond(type);
    const Cfg::HeroBondCfg* row = Model().GetBondCfg(type);
    if (!bond || !row) continue;
    // Relies on the order of RewardStatus, where values below Reached stand for an open step. With
    // thresholds 5, 10 and 20, a count of 12 and the first reward already received, the second
    // step qualifies and the bond is sent with 12. Further steps that qualify merely store the
    // same count again.
    for (size_t step = 0; step < std::min(bond->BondRewardStatusList.size(), row->Number.size()); ++step)
      if (bond->BondRewardStatusList[step] < RewardStatus::Reached && count >= row->Number[step]) reached[type] = count;
  }
  if (!reached.empty()) GetUtility<ApiEndPoint>()->HeroApi->BondInfoSync(reached);
}

void HeroSystem::GetBondActiveReward(HeroBondType type, int32_t step) {
  const HeroBondDbModel* bond = Model().GetHeroBond(type);
  if (!bond || !Model().GetBondCfg(type)) return;
  // A request goes out just for a reached step. A received one and every other state end in a
  // toast, so tapping again after the model has the new state does not ask the server twice.
  switch (Engine::At(bond->BondRewardStatusList, step)) {
    case RewardStatus::Received:
      return StaticHelper::ShowToast("已领取奖励");
    case RewardStatus::Reached:
      return GetUtility<ApiEndPoint>()->HeroApi->GetBondActiveReward(type, step);
    default:
      return StaticHelper::ShowToast("未达到领取条件");
  }
}

bool HeroSystem::HasUnreceivedBondReward(HeroBondType type) const {
  const HeroBondDbModel* bond = Model().GetHeroBond(type);
  return bond && Engine::Contains(bond->BondRewardStatusList, RewardStatus::Reached);
}

bool HeroSystem::IsCanUpgradeBondLevel(HeroBondType type) const {
  const HeroBondDbModel* bond = Model().GetHeroBond(type);
  const Cfg::HeroBondCfg* row = Model().GetBondCfg(type);
  // Three awakenings are the limit. The test also keeps the level usable as an index below, where
  // level 0 reads the first cost and level 2 the third.
  if (!bond || !row || bond->BondLevel >= 3 || !GetSystem<IBondAwakenSystem>()->IsUnlock(*bond)) return false;
  Simple cost = Engine::At(row->NeedBondAwakenResource, bond->BondLevel);
  // An item id of 0 means that no cost is set for the level, and the bond then counts as not
  // upgradable rather than free.
  return cost.Id != 0 && GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num);
}

// An empty path tells the caller that the type has no red dot, as happens for types outside the
// list in BondLeaf.
std::string HeroSystem::GetRedDotPath(HeroBondType type) const {
  std::string_view leaf = BondLeaf(type);
  return leaf.empty() ? "" : fmt::format("{}/{}", RedDotPaths::HERO_BOND, leaf);
}

// Uses the same last part as GetRedDotPath under another root. Straight has no awakening dot and
// gets an empty path, although it does have a leaf.
std::string HeroSystem::GetBondAwakenRedDotPath(HeroBondType type) const {
  std::string_view leaf = BondLeaf(type);
  return leaf.empty() || type == HeroBondType::Straight ? "" : fmt::format("{}/{}", RedDotPaths::HERO_BONDAWAKEN, leaf);
}

std::string HeroSystem::GetUnlockDesc(Cfg::FeatureType type) const {
  return GetSystem<IUnlockSystem>()->GetUnlockDesc(Model().GetUnlockConditionBondAwaken(type));
}

// --- Skeletons

void HeroSystem::AddHeroResKey(const std::string& key) {
  // The set lets a key through to the record once. Repeated calls are not counted, so a single
  // RemoveHeroResKey releases a key however often it was added.
  if (resKeys_.insert(key).second) GetUtility<Kestrel::App::ILoadRecordUtility>()->AddLoadKey(key, "HeroSystem");
}

void HeroSystem::RemoveHeroResKey(const std::string& key) {
  if (resKeys_.erase(key) > 0) GetUtility<Kestrel::App::ILoadRecordUtility>()->RemoveLoadKey(key, "HeroSystem");
}

void HeroSystem::ClearHeroResKeys() {
  // The member is emptied before the first key is released, so a removal that happens during the
  // loop finds nothing left to release a second time.
  for (const std::string& key : std::exchange(resKeys_, {}))
    GetUtility<Kestrel::App::ILoadRecordUtility>()->RemoveLoadKey(key, "HeroSystem");
}

// --- Skins

bool HeroSystem::UnLockHeroSkin() const {
  // Asks whether skins are open as a whole; GetHeroSkinUnlock in the model answers for a single
  // hero.
  return GetSystem<IUnlockSystem>()->IsUnlocked(Model().GetConstantCfg().HeroSkinLockConditions);
}

std::optional<Simple> HeroSystem::NextSkinStarCost(int32_t skinId) const {
  const HeroSkinDbModel* skin = Model().GetHeroSkinDataBySkinId(skinId);
  const Cfg::HeroSkinCfg* row = Model().GetHeroSkinCfg(Model().GetHeroIdBySkinId(skinId));
  // A skin without a record counts as star 0, so its first price is that of star 1. A skin at star
  // 2 asks for the price of star 3.
  std::optional<int32_t> copies = Model().SkinUpStarCost((skin ? skin->Star : 0) + 1);
  if (!row || !copies) return {};
  return MakeSimple(row->FragmentItemId, *copies, row->FragmentItemId_Ref);
}

// The hero must be owned, his skin unlocked and the skin feature open before the price matters.
// The copies in stock are compared last.
bool HeroSystem::IsCanUpgradeHeroSkinStar(int32_t heroId) const {
  if (!Model().GetHero(heroId) || !Model().GetHeroSkinUnlock(heroId) || !UnLockHeroSkin()) return false;
  auto cost = NextSkinStarCost(Model().GetHeroSkinData(heroId).SkinId);
  return cost && GetSystem<IItemSystem>()->GetItemCount(cost->Id) >= cost->Num;
}

// Puts a server-style message together from the stored skin and the change, so that local results
// take the same way into the model through UpdateHeroSkin. An empty isWear keeps the former state.
// Star 2 with addStar 1 becomes 3, and a skin without a record becomes star 1 and not worn.
void HeroSystem::StoreSkin(int32_t skinId, int32_t addStar, std::optional<bool> isWear) const {
  const HeroSkinDbModel* former = Model().GetHeroSkinDataBySkinId(skinId);
  Protobuf::HeroSkinData skin;
  skin.set_cfg_id(skinId);
  skin.set_lv((former ? former->Star : 0) + addStar);
  skin.set_is_wear(isWear.value_or(former && former->IsWear));
  Model().UpdateHeroSkin(skin);
}

void HeroSystem::UpgradeHeroSkinStar(int32_t skinId, std::function<void()> callback) {
  auto cost = NextSkinStarCost(skinId);
  if (!cost) return;
  if (GetSystem<IItemSystem>()->GetItemCount(cost->Id) < cost->Num) return StaticHelper::ShowToast("材料不足");
  // The reply comes later, so the skin id and the callback are captured by copy. The system is
  // captured as a pointer and must still exist when the reply arrives.
  GetUtility<ApiEndPoint>()->HeroApi->UpgradeHeroSkinStar(skinId, [=, this](const Reply& reply) {
    if (reply.ShowRefusal()) return;  // he may have no hero who can wear it
    // The new star has to be stored before the event and the callback, so that whoever reacts to
    // them reads the new state from the model. A refusal returns earlier and triggers neither.
    StoreSkin(skinId, 1, {});
    SendEvent<HeroSkinUpgradeRedDotEvent>();
    if (callback) callback();
    Engine::Log::Info("{}", Text("英雄皮肤升星成功"));
  });
}

// Adds 0 stars, so just the worn state changes. After a failed reply the model stays as it was and
// the callback is not run.
void HeroSystem::HeroSkinWear(int32_t skinId, std::function<void()> callback) {
  GetUtility<ApiEndPoint>()->HeroApi->HeroSkinWear(skinId, [=, this](const Reply& reply) {
    if (!reply.Succeeded()) return;
    StoreSkin(skinId, 0, true);
    if (callback) callback();
    Engine::Log::Info("英雄皮肤穿戴成功");
  });
}

void HeroSystem::HeroSkinUnWear(int32_t skinId, std::function<void()> callback) {
  GetUtility<ApiEndPoint>()->HeroApi->HeroSkinUnWear(skinId, [=, this](const Reply& reply) {
    if (!reply.Succeeded()) return;
    // The explicit false matters here: an empty value would keep the skin worn.
    StoreSkin(skinId, 0, false);
    if (callback) callback();
  });
}

}  // namespace App::Runtime::Modules
