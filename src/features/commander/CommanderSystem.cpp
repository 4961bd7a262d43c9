/*
 * Applies the rules for commanders: their attack, the skills they have at present, how they look,
 * and whether an upgrade or skin change is allowed. A request first passes its Can method, if it
 * has one, and then goes to the server; nothing changes locally until a reply arrives. The
 * handlers set up in OnInit then update the model and send events, in that order. Skills are
 * worked out anew at each call from the config rows and unlock conditions, with a worn skin
 * replacing matching ones.
 */
#include "features/commander/CommanderSystem.h"

#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/units/Commanders.h"
#include "engine/base/Lists.h"
#include "game/commanders.pb.h"
#include "game/core/GameEvents.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/CommanderEvents.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/UnitApis.h"
#include "ui/main/tips/SkinTipsView.h"

namespace App::Runtime::Modules {

namespace {

void ShowSkinTips(const ItemTipsCommonData& item, const ItemTipsExtraData*) {
  const auto& skins = Rows().TbCommanderSkin.DataList();
  // Searches by the item's id, because the table's own key is the skin's id, which the view needs.
  auto skin = std::ranges::find(skins, item.ItemId, &Cfg::CommanderSkinCfg::ItemId);
  if (skin == skins.end()) return Engine::Log::Error("The item {} belongs to no skin.", item.ItemId);
  View::ViewUtility::OpenView("CommanderSkinTipsView", View::CommanderSkinTipsViewParam{.CommanderSkinId = skin->Id})
      .Forget();
}

/// The highest level whose condition is met, or the first one if none is.
int32_t SkillLevel(const Cfg::CommanderSkillData& skill, const IUnlockSystem& unlocks) {
  // Every item is checked, so neither their order nor a gap matters: with the conditions of levels
  // 1 and 3 met but not that of 2, the result is 3. Level 1 may itself still be locked, which
  // ToSkillData reports in IsUnlocked.
  int32_t level = 1;
  for (const auto& item : skill.Items)
    if (unlocks.IsUnlocked(ToConditionPtr(item.UnlockCondition))) level = std::max(level, item.Level);
  return level;
}

/// Lets a check refuse with a reason, which is only shown if `showTips` is set.
struct Verdict {
  // Held by reference, so a Verdict should live no longer than the check that makes it.
  const CommanderSystem& system;
  bool showTips;

  // The result is false in every case, so a check can return it directly. Without showTips nothing
  // is sent, which lets code ask quietly; a gift pack is offered only along with a tip.
  bool Refuse(std::string_view text, std::string_view giftPack = {}) const {
    if (!showTips) return false;
    system.SendEvent(CommanderSystemTipsEvent{Text(text)});
    if (!giftPack.empty()) system.SendEvent(GiftPackCustomPopEvent{std::string(giftPack)});
    return false;
  }
};

constexpr std::string_view NoCost = "Upgrade cost not found.";

}  // namespace

/// Handles replies with one commander: updates the model, then sends the events.
template <class Reply, class Event, bool changesPower>
void CommanderSystem::On() {
  // The model must be updated first: the event carries the record read back from it, and Store
  // guarantees that this record exists. Listeners that query the model then see the new state too.
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Reply>([this](const Reply& reply) {
    GetModel<ICommanderModel>()->UpdateCommander(reply.model());
    SendEvent(Event{*Model().GetCommander(reply.model().cfg_id())});
    // Unlock conditions can depend on a commander's level, so a new level asks for them to be
    // looked at again.
    if (std::is_same_v<Event, CommanderUpgradeLevelEvent>) SendEvent<UnlockChangedEvent>();
    if (changesPower) SendEvent<CombatCapacityChangeEvent>();
  }));
}

void CommanderSystem::OnInit() {
  GetSystem<IAttrSystem>()->RegisterAttrContainer(*this);
  handlers_.Add(GetSystem<IItemSystem>()->RegisterCustomItemShowAction(Cfg::ItemType::CommanderSkin, ShowSkinTips));
  // The last argument tells whether the total attack may change. It is false for going into battle
  // and switching skins, because GetTotalAttack counts all owned commanders and their skins
  // whether used or not.
  On<Protobuf::CommanderGoIntoBattleResponse, CommanderGoIntoBattleEvent, false>();
  On<Protobuf::CommanderUpgardeLevelResponse, CommanderUpgradeLevelEvent, true>();
  On<Protobuf::CommanderUpgardeStarResponse, CommanderUpgradeStarEvent, true>();
  On<Protobuf::CommanderSkinSwitchResponse, CommanderSkinSwitchEvent, false>();
  On<Protobuf::CommanderSkinUpgradeResponse, CommanderSkinUpgradeStarEvent, true>();
}

// --- Attack

int64_t CommanderSystem::GetAttack(const CommanderDbModel& commander, int32_t level) const {
  const auto* row = Model().GetLevelCfg(level);
  const auto* star = Model().GetStarData(commander);
  // A level or star without a row counts as no attack, so one such commander doesn't spoil the
  // total.
  if (!row || !star) return 0;
  // Additions are in ten-thousandths. With 15000 for the star and 400 for the level this is 600; a
  // skin adding 2500 makes it 1.25 * 600 = 750. The fraction is dropped only at the end.
  float attack = static_cast<float>(star->AttackAddition) / 10000 * static_cast<float>(row->Attack);
  // The skin counts even when it isn't worn.
  if (auto skin = GetSkinData(commander)) attack = (1 + static_cast<float>(skin->CurAttr) / 10000) * attack;
  return static_cast<int64_t>(attack);
}

int64_t CommanderSystem::GetTotalAttack() const {
  int64_t sum = 0;
  for (const CommanderDbModel& commander : Model().GetOwnedCommanders()) sum += GetAttack(commander);
  return sum;
}

// Gives the whole sum, computed afresh from the model, not the change since the last call.
void CommanderSystem::AddAttrs() { attrs_.SetValue(Cfg::Role::AttrType::Attack, GetTotalAttack(), "CommanderSystem"); }

// --- Skills

SimpleCommanderSkillData CommanderSystem::ToSkillData(const CommanderDbModel& commander,
                                                      const Cfg::CommanderSkillCfg& group,
                                                      const Cfg::CommanderSkillData& skill,
                                                      const Cfg::CommanderSkillDataItem& item) const {
  // The animation depends on the commander's star, not on the skill or its level.
  const auto* star = Model().GetStarData(commander);
  return {.SkillOrder = skill.Order,
          .SkillId = item.SkillId,
          .SkillIdInCommander = group.Id,
          .SkillLevel = item.Level,
          .SkillType = skill.Type,
          .SkillCd = item.SkillCd,
          .Icon = skill.Icon,
          .UnlockCondition = item.UnlockCondition,
          .IsUnlocked = GetSystem<IUnlockSystem>()->IsUnlocked(ToConditionPtr(item.UnlockCondition)),
          .ActionAnimationName = star ? star->ActionAnimationName : ""};
}

CommanderSystem::Skills CommanderSystem::GetSkillDataList(const CommanderDbModel& commander,
                                                          const Cfg::CommanderSkillCfg& group) const {
  Skills skills;
  for (const Cfg::CommanderSkillData& skill : group.Skills) {
    // A skill without an item for its level is left out, so the result may be shorter than the
    // group.
    const auto* item = Engine::At(skill.Items_Index, SkillLevel(skill, *GetSystem<IUnlockSystem>()));
    if (item) skills.push_back(ToSkillData(commander, group, skill, *item));
  }
  return skills;
}

CommanderSystem::Skills CommanderSystem::GetSkinSkillDataList(const CommanderDbModel& commander,
                                                              const Cfg::CommanderSkinCfg& skin) const {
  const auto& groups = skin.SkillIds_Ref;  // by star
  if (groups.empty()) return {};
  // Star 1 takes the first group and star 3 the third. Star 0, or one beyond the groups, falls
  // back to the first, so a locked skin can still show its skills.
  bool hasOwn = commander.SkinStar >= 1 && commander.SkinStar <= std::ssize(groups);
  const auto* group = groups[hasOwn ? commander.SkinStar - 1 : 0];
  return group ? GetSkillDataList(commander, *group) : Skills();
}

CommanderSystem::Skills CommanderSystem::GetSkinSkillDataList(const CommanderSkinData& skin) const {
  return skin.Cfg ? GetSkinSkillDataList(skin.Commander, *skin.Cfg) : Skills();
}

CommanderSystem::Skills CommanderSystem::GetSkillDataList(const CommanderDbModel& commander) const {
  const auto* group = Model().GetSkillCfg(commander.CfgId);
  Skills skills = group ? GetSkillDataList(commander, *group) : Skills();
  const auto* skin = commander.IsWearSkin ? Model().GetCommanderSkinCfg(commander) : nullptr;
  if (!skin) return skills;
  for (SimpleCommanderSkillData& worn : GetSkinSkillDataList(commander, *skin)) {
    // A worn skin's skill takes the place of the commander's skill of the same type and keeps its
    // position. Skin skills of a type that the commander lacks are dropped, so a skin never adds a
    // skill.
    auto own = std::ranges::find(skills, worn.SkillType, &SimpleCommanderSkillData::SkillType);
    if (own != skills.end()) *own = std::move(worn);
  }
  return skills;
}

// Filters after the skin's skills are in, so a locked skin skill also hides the one that it
// replaced.
CommanderSystem::Skills CommanderSystem::GetUnlockedSkillData(const CommanderDbModel& commander) const {
  Skills skills = GetSkillDataList(commander);
  std::erase_if(skills, [](const SimpleCommanderSkillData& skill) { return !skill.IsUnlocked; });
  return skills;
}

CommanderSystem::Skills CommanderSystem::GetBattleSkillData() const {
  // Without a commander in battle there are no skills, which is not an error.
  const CommanderDbModel* commander = Model().GetBattleCommander();
  return commander ? GetUnlockedSkillData(*commander) : Skills();
}

std::optional<SimpleCommanderSkillData> CommanderSystem::GetSkillData(int32_t commanderId, int32_t skillOrder,
                                                                      int32_t skillLevel) const {
  const CommanderDbModel* commander = Model().GetCommander(commanderId);
  const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
  if (!commander || !tables) return {};
  for (const SimpleCommanderSkillData& present : GetSkillDataList(*commander)) {
    if (present.SkillOrder != skillOrder) continue;
    // The present skill names the set it came from, which is the skin's set if a worn skin
    // replaced it. The wanted level is then looked up there.
    const auto* group = tables->TbCommanderSkill.GetOrDefault(present.SkillIdInCommander);
    for (const auto& skill : group->Skills)
      if (const auto* item = Engine::At(skill.Items_Index, skillLevel); item && skill.Order == skillOrder)
        return ToSkillData(*commander, *group, skill, *item);
  }
  return {};
}

std::optional<SimpleCommanderSkillData> CommanderSystem::GetLevelUnlockOrUpgradeSkillData(int32_t commanderId,
                                                                                          int32_t level) const {
  const CommanderDbModel* commander = Model().GetCommander(commanderId);
  if (!commander) return {};
  for (const SimpleCommanderSkillData& skill : GetSkillDataList(*commander))
    if (skill.UnlockCondition.Level == level) return skill;
  return {};
}

// --- What the player asks for

void CommanderSystem::GoIntoBattle(const CommanderDbModel& commander) {
  // Goes straight to the request. The three requests below ask their Can method first, with tips
  // on, so that a refusal is explained.
  GetUtility<ApiEndPoint>()->CommanderApi->GoIntoBattle(commander.CfgId);
}
void CommanderSystem::UpgradeLevel(const CommanderDbModel& commander) {
  if (CanUpgradeLevel(commander, true)) GetUtility<ApiEndPoint>()->CommanderApi->UpgradeLevel(commander.CfgId);
}
void CommanderSystem::UpgradeStar(const CommanderDbModel& commander) {
  if (CanUpgradeStar(commander, true)) GetUtility<ApiEndPoint>()->CommanderApi->UpgradeStar(commander.CfgId);
}
void CommanderSystem::SkinSwitch(const CommanderDbModel& commander) {
  if (CanSkinSwitch(commander, true)) GetUtility<ApiEndPoint>()->CommanderApi->SkinSwitch(commander.CfgId);
}
void CommanderSystem::SkinUpgradeStar(const CommanderDbModel& commander) {
  if (CanSkinUpgradeStar(commander, true)) GetUtility<ApiEndPoint>()->CommanderApi->SkinUpgradeStar(commander.CfgId);
}

bool CommanderSystem::CanUpgradeLevel(const CommanderDbModel& commander, bool showTips) const {
  Verdict verdict{*this, showTips};
  // A locked feature refuses without a tip, even if tips are wanted.
  if (!GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Commander)) return false;
  if (!Model().IsUnlocked(commander.CfgId)) return verdict.Refuse("指挥官尚未解锁");
  // The limit comes from the star, so this refusal points to a star upgrade and may offer the
  // row's gift pack.
  if (commander.Level >= Model().GetLevelUpperLimit(commander)) {
    const auto* row = Model().GetCfg(commander.CfgId);
    return verdict.Refuse("等级已达上限，升星可提升等级上限！", row ? row->LevelUpPopCustomGiftName : "");
  }
  // GetUpgradeLevelCost returns an empty list for a missing row. Checking the row first keeps that
  // from passing as an upgrade without a cost.
  if (!Model().GetLevelCfg(commander.Level + 1)) return verdict.Refuse(NoCost);
  auto cost = Model().GetUpgradeLevelCost(commander.Level);
  if (!GetSystem<IItemSystem>()->IsEnough(cost))
    return verdict.Refuse("升级所需资源不足", LacksOnlyGold(cost) ? "CommonGold" : "CommanderLevelUp");
  return true;
}

bool CommanderSystem::CanUpgradeStar(const CommanderDbModel& commander, bool showTips) const {
  Verdict verdict{*this, showTips};
  if (!GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Commander)) return false;
  // A commander without star rows has a maximum of 0 and is refused here as well.
  if (commander.Star >= Model().GetMaxStar(commander)) return verdict.Refuse("Commander star is max.");
  auto cost = Model().GetUpgradeStarCost(commander);
  if (!cost) return verdict.Refuse(NoCost);
  if (!GetSystem<IItemSystem>()->IsEnough(*cost)) return verdict.Refuse("升星资源不足");
  // GetStarData can't return null here, because GetUpgradeStarCost gave a cost only after finding
  // the same entry. Keep this check after that one.
  if (!GetSystem<IUnlockSystem>()->IsUnlocked(ToConditionPtr(Model().GetStarData(commander)->Condition)))
    return verdict.Refuse("Commander star insufficient.");
  return true;
}

bool CommanderSystem::CanSkinSwitch(const CommanderDbModel& commander, bool showTips) const {
  // A commander without a skin is refused without a tip; one whose skin is at star 0 gets the
  // reason.
  if (!Model().GetCommanderSkinCfg(commander)) return false;
  return commander.SkinStar > 0 || Verdict{*this, showTips}.Refuse("皮肤还未解锁");
}

bool CommanderSystem::CanSkinUpgradeStar(const CommanderDbModel& commander, bool showTips) const {
  Verdict verdict{*this, showTips};
  const auto* skin = Model().GetCommanderSkinCfg(commander);
  if (!skin) return false;
  // Star 0 is let through, so this check also covers the step from a locked skin to its first
  // star.
  if (commander.SkinStar >= skin->MaxStar) return verdict.Refuse("Tessel主皮肤星级已满！");
  // An item id of 0 means that the row has no cost. The same cost applies at every star, as the
  // row holds just one.
  if (!skin->UpgradeCost.Id) return verdict.Refuse(NoCost);
  if (!GetSystem<IItemSystem>()->IsEnough(skin->UpgradeCost.Id, skin->UpgradeCost.Num))
    return verdict.Refuse("升星资源不足");
  return true;
}

// --- Looks

std::optional<CommanderSkinData> CommanderSystem::GetSkinData(const CommanderDbModel& commander) const {
  const auto* skin = Model().GetCommanderSkinCfg(commander);
  if (!skin) return {};
  // The bonus is linear in the star. With an addition of 500 and a maximum of 5, star 2 gives 1000
  // now and 1500 next; at star 5 both are 2500, because the next star is capped.
  return CommanderSkinData{.Cfg = skin,
                           .Star = commander.SkinStar,
                           .IsWearSkin = commander.IsWearSkin,
                           .CurAttr = commander.SkinStar * skin->AttackAddition,
                           .NextAttr = std::min(commander.SkinStar + 1, skin->MaxStar) * skin->AttackAddition,
                           .Commander = commander};
}

const Cfg::CommanderSkinCfg* CommanderSystem::WornSkin(const CommanderDbModel& commander) const {
  // Both the star and the flag must agree before a skin changes the looks. Otherwise the name,
  // icon and spine come from the commander's own row, or stay empty without one.
  return commander.SkinStar > 0 && commander.IsWearSkin ? Model().GetCommanderSkinCfg(commander) : nullptr;
}

std::string CommanderSystem::GetShowSpine(const CommanderDbModel& commander) const {
  if (const auto* skin = WornSkin(commander)) return skin->SpineRes;
  const auto* row = Model().GetCfg(commander.CfgId);
  return row ? row->SpineRes : "";
}

std::string CommanderSystem::GetShowName(const CommanderDbModel& commander) const {
  if (const auto* skin = WornSkin(commander)) return skin->Name;
  const auto* row = Model().GetCfg(commander.CfgId);
  return row ? row->Name : "";
}

Cfg::SpriteAtlasData CommanderSystem::GetShowIcon(const CommanderDbModel& commander) const {
  if (const auto* skin = WornSkin(commander)) return skin->Icon;
  const auto* row = Model().GetCfg(commander.CfgId);
  return row ? row->Icon : Cfg::SpriteAtlasData();
}

}  // namespace App::Runtime::Modules
