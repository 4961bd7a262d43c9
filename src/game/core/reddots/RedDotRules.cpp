/*
 * Builds the table that ties game events to the red dots they can change. Each rule pairs
 * `listen`, which registers a callback for one event type, with `refresh`, which asks the game's
 * models and systems for their current answers and hands each path with a yes or no to `show`.
 * Leaves with fixed paths go through `On`; leaves whose paths are built from ids or names go
 * through `OnEach` and the helpers based on it. The rules keep no answers between refreshes, so
 * two events may safely set the same leaf as long as both ask the same question.
 */
#include "game/core/reddots/RedDotRules.h"

#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "config/economy/Equipment.h"
#include "config/economy/GiftPacks.h"
#include "config/economy/Shops.h"
#include "config/economy/Tasks.h"
#include "config/units/Defenses.h"
#include "engine/base/Describe.h"
#include "features/activities/days/ISevenDayCelebrationSystem.h"
#include "features/activities/days/ISevenDayLoginSystem.h"
#include "features/activities/draws/IOpActivityLuckyCatSystem.h"
#include "features/activities/draws/IOpActivityLuckyDrawSystem.h"
#include "features/activities/draws/IOpActivityWishBoxSystem.h"
#include "features/activities/festival/IFestivalActivitySystem.h"
#include "features/activities/hub/IOpActivityAccruedRechargeSystem.h"
#include "features/activities/hub/IOpActivityCuriosaSystem.h"
#include "features/activities/hub/IOpActivityRechargeDaySystem.h"
#include "features/activities/hub/IOpActivityVitalitySystem.h"
#include "features/activities/hub/OperationActivityEvents.h"
#include "features/activities/small/IQuestionnaireModel.h"
#include "features/commander/CommanderEvents.h"
#include "features/commander/ICommanderModel.h"
#include "features/commander/ICommanderSystem.h"
#include "features/commander/artifacts/ArtifactEvents.h"
#include "features/commander/artifacts/IArtifactModel.h"
#include "features/commander/artifacts/IArtifactSystem.h"
#include "features/defenses/towers/IDefenseTowerModel.h"
#include "features/defenses/towers/IDefenseTowerSystem.h"
#include "features/defenses/wall/IDefensiveWallModel.h"
#include "features/defenses/wall/IDefensiveWallSystem.h"
#include "features/dungeons/dragon/DragonEvents.h"
#include "features/dungeons/dragon/IDragonDungeonSystem.h"
#include "features/dungeons/endless/EndlessTrialsEvents.h"
#include "features/dungeons/endless/IEndlessTrialsSystem.h"
#include "features/dungeons/hunt/IPeakHuntSystem.h"
#include "features/dungeons/hunt/PeakHuntEvents.h"
#include "features/dungeons/towers/ITowerDungeonSystem.h"
#include "features/dungeons/towers/TowerEvents.h"
#include "features/dungeons/trials/ArtifactDungeonEvents.h"
#include "features/dungeons/trials/IArtifactDungeonSystem.h"
#include "features/equipment/EquipEvents.h"
#include "features/equipment/IEquipModel.h"
#include "features/equipment/IEquipSystem.h"
#include "features/heroes/HeroEvents.h"
#include "features/heroes/IHeroModel.h"
#include "features/heroes/IHeroSystem.h"
#include "features/heroes/pets/IPetSystem.h"
#include "features/heroes/pets/PetEvents.h"
#include "features/heroes/runes/IRuneSystem.h"
#include "features/heroes/runes/RuneEvents.h"
#include "features/heroes/talents/ITalentSystem.h"
#include "features/poker/IPokerDungeonSystem.h"
#include "features/poker/PokerEvents.h"
#include "features/shop/boxes/IShopLotterySystem.h"
#include "features/shop/funds/IGrowthFundSystem.h"
#include "features/shop/gifts/GiftPackEvents.h"
#include "features/shop/gifts/IGiftPackSystem.h"
#include "features/shop/goods/IShopResModel.h"
#include "features/shop/goods/IShopResSystem.h"
#include "features/shop/mall/CardEvents.h"
#include "features/shop/mall/ICardSystem.h"
#include "features/shop/mall/IFirstChargeModel.h"
#include "features/social/arena/IPvpArenaSystem.h"
#include "features/social/arena/PvpArenaEvents.h"
#include "features/social/guild/GuildEvents.h"
#include "features/social/guild/IGuildSystem.h"
#include "features/social/leaderboard/IRushingLeaderBoardSystem.h"
#include "features/social/mail/IMailSystem.h"
#include "features/social/mail/MailEvents.h"
#include "game/core/GameEvents.h"
#include "game/core/chapters/ChapterEvents.h"
#include "game/core/chapters/IChapterSystem.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/reddots/GrowthFundPaths.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/tasks/ITaskSystem.h"
#include "protocol/Enums.h"

namespace App::Runtime::Modules {
namespace {

using namespace RedDotPaths;
namespace Activities = GameLogic::OperationActivity;
using Cfg::TaskType;
using Game = RedDotRule::Game;
using Show = RedDotRule::Show;

// Pairs a fixed path with the question that decides its dot. The question is put again at each
// refresh and its answer is not stored.
struct Leaf {
  // A view, not a copy: the text has to outlive every rule that holds the leaf, so pass a constant
  // and not a string built on the spot.
  std::string_view path;
  // Takes the game as its argument, so a leaf can be built before any model or system exists.
  std::function<bool(const Game&)> isShown;
};

/// Sets these leaves anew on each event: `On<MailEvent>({{MAIL, If<IMailSystem>(&IMailSystem::IsHasRedDot)}})`.
template <class Event>
RedDotRule On(std::vector<Leaf> leaves) {
  // The event's content is not looked at: `refresh` takes no arguments, so the event only says
  // when to ask again. The handle from `RegisterEvent` goes back to the caller, who needs it to
  // end the subscription.
  return {.listen = [](const Game& game, auto refresh) { return game.RegisterEvent<Event>(std::move(refresh)); },
          .refresh =
              [leaves = std::move(leaves)](const Game& game, const Show& show) {
                // Each leaf gets a `show` call whether the answer is yes or no; the call with
                // false is what puts out a dot that was lit before.
                for (const Leaf& leaf : leaves) show(leaf.path, leaf.isShown(game));
              }};
}

/// The same for leaves that stand below a path by id or name.
template <class Event>
RedDotRule OnEach(decltype(RedDotRule::refresh) refresh) {
  // `On` is called with no leaves just to get `listen` for this event; its `refresh`, which would
  // loop over nothing, is then replaced by the caller's.
  RedDotRule rule = On<Event>({});
  rule.refresh = std::move(refresh);
  return rule;
}

/// What a model or system answers; no while the game has no such.
template <class Source, class Ask>
auto If(Ask ask) {
  // `ask` is copied into the closure because the rule outlives this call. It may be a member
  // function pointer or a callable that takes the source by reference; `std::invoke` handles both.
  return [ask](const Game& game) {
    // `GetModel` is used for systems as well as models here, so one helper serves both. The lookup
    // is made at each refresh, which means a source that turns up later is found without
    // rebuilding the rule.
    Source* source = game.GetModel<Source>();
    return source && std::invoke(ask, *source);
  };
}

// The guild's leaves: its new data sets them all, what happens in it some of them.
const Leaf Donation{GUILD_GREATHALL_DONATION, If<IGuildSystem>(&IGuildSystem::HasFreeGuildDonationReward)};
// `RedDotRules()` copies these shared leaves into its rules on its first call, so that call has to
// come after the static objects of this file are initialised.
const Leaf JoinApplication{GUILD_GREATHALL_APPLY, If<IGuildSystem>(&IGuildSystem::HasMemberJoinApplication)};
const Leaf GuildGoods{GUILD_SHOP_FREEITEMS, If<IGuildSystem>(&IGuildSystem::HasFreeGuildShopReward)};
const Leaf Haggling{GUILD_XINGSHANG_HAGGLE, If<IGuildSystem>(&IGuildSystem::IsGuildHaggle)};
// Refreshed by `GuildRefreshEvent` and `GuildBossInfoUpdateEvent`, but not by
// `GuildGetBossRewardEvent`, which sets only the two reward leaves below.
const Leaf BossChallenge{GUILD_SecretRealm_CHALLENGE, If<IGuildSystem>(&IGuildSystem::IsCanChallengeBoss)};
const Leaf BossWeek{GUILD_SecretRealm_EVERYWEEKREWARDS, If<IGuildSystem>(&IGuildSystem::HasGuildBossEveryWeekRewards)};
// Like `BossWeek`, this stands in three rules: new guild data, new boss data and a boss reward
// being taken. Sharing one object keeps the question the same in all three.
const Leaf BossKills{GUILD_SecretRealm_STAGEREWARDS, If<IGuildSystem>(&IGuildSystem::HasGuildBossStageRewards)};

/// One leaf for each bond, whose path and dot the heroes' system knows.
template <class Event>
RedDotRule EachBond(std::string (IHeroSystem::*path)(Cfg::HeroBondType) const,
                    bool (IHeroSystem::*isShown)(Cfg::HeroBondType) const) {
  // The two member pointers are captured by value. They belong together: `path` names the leaf of
  // a bond and `isShown` answers for that same leaf, so a rule must not mix the path of one kind
  // of dot with the question of another.
  return OnEach<Event>([=](const Game& game, const Show& show) {
    IHeroSystem* heroes = game.GetSystem<IHeroSystem>();
    // Without the system no `show` call is made at all, so the leaves are left as they are rather
    // than set to false.
    if (!heroes) return;
    // Read once, since it is the same for all bonds. While the feature is closed the loop still
    // runs and sends false for each bond that has a path. An empty path means that the bond has no
    // leaf, and it is skipped.
    bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Hero);
    for (const HeroBondDbModel& bond : game.GetModel<IHeroModel>()->GetHeroBonds())
      if (std::string leaf = (heroes->*path)(bond.BondType); !leaf.empty())
        show(leaf, isOpen && (heroes->*isShown)(bond.BondType));
  });
}

/// One leaf for each hero that the player owns. `ask` is told the game once and then asked hero by hero.
template <class Event, class Ask>
RedDotRule EachHero(std::string_view end, Ask ask) {
  // The path is `HERO`, the hero's `CfgId` and `end`, joined by slashes: with `CfgId` 7 the middle
  // part is "/7/". `end` therefore comes without a slash of its own, unlike in `EachCommander`. It
  // is kept as a view and must point to lasting text.
  return OnEach<Event>([end, ask](const Game& game, const Show& show) {
    IHeroSystem* heroes = game.GetSystem<IHeroSystem>();
    if (!heroes) return;
    // Work that is the same for all heroes belongs in this outer call, which runs once per
    // refresh. The predicate it returns lives only until the loop ends, so it may refer to
    // `heroes`.
    auto isShown = ask(*heroes);
    for (const HeroDbModel& hero : game.GetModel<IHeroModel>()->GetOwnedHeroes())
      show(fmt::format("{}/{}/{}", HERO, hero.CfgId, end), isShown(hero));
  });
}

/// One leaf for each commander, below `path`.
template <class Event, class Ask>
RedDotRule EachCommander(std::string_view path, std::string_view end, Ask ask) {
  // `end` is put straight after the id with no separator, so it brings its own slash or is empty.
  // For `CfgId` 3, "/LevelUp" gives `path` followed by "/3/LevelUp", while "" makes "/3" itself
  // the leaf.
  return OnEach<Event>([=](const Game& game, const Show& show) {
    ICommanderSystem* commanders = game.GetSystem<ICommanderSystem>();
    if (!commanders) return;
    // All commanders in the model are walked, whatever their level; a condition on the commander
    // itself belongs in `ask`, as the skin rule does with `Level`.
    for (const CommanderDbModel& commander : game.GetModel<ICommanderModel>()->GetAllCommanders())
      show(fmt::format("{}/{}{}", path, commander.CfgId, end), ask(*commanders, commander));
  });
}

// Sets two leaves for each artifact, one for its level and one for its stars. Both are refreshed
// by the same event, so neither can lag behind the other.
void ShowArtifacts(const Game& game, const Show& show) {
  IArtifactSystem* artifacts = game.GetSystem<IArtifactSystem>();
  if (!artifacts) return;
  for (const ArtifactDbModel& artifact : game.GetModel<IArtifactModel>()->GetAllArtifacts()) {
    // The last part of the path is the name of the feature's enumerator. Renaming that enumerator
    // changes the path, and whatever looks the leaf up by its path has to follow.
    auto leaf = [&](Cfg::FeatureType feature) {
      return fmt::format("{}/{}/{}", ARTIFACT, artifact.CfgId, Engine::EnumName(feature));
    };
    // The feature serves only to name the leaf here; whether it is unlocked is not checked in this
    // function, so the dot rests on the system's answer alone.
    show(leaf(Cfg::FeatureType::ArtifactUpgradeLevel), artifacts->IsCanUpLevel(artifact));
    show(leaf(Cfg::FeatureType::ArtifactUpgradeStar), artifacts->IsCanUpStar(artifact));
  }
}

// Gives each pet one leaf directly below `COMMANDER_PET`, named by its configuration id. Two
// entries with the same `cfg_id` would share a leaf, and the later one would decide it.
void ShowPets(const Game& game, const Show& show) {
  IPetSystem* pets = game.GetSystem<IPetSystem>();
  if (!pets) return;
  for (const Protobuf::PetDbModelPb& pet : game.GetModel<IPetModel>()->GetAllPetData())
    show(fmt::format("{}/{}", COMMANDER_PET, pet.cfg_id()), pets->CanUpgradeStar(pet, false));
}

/// What a system answers, once that feature has opened.
template <class System, class Ask>
auto IfOpen(Cfg::FeatureType feature, Ask ask) {
  // The feature is tested first, so the system is not asked while it is closed. `If` supplies the
  // answer for a system that is absent, but the feature system itself is used without a test and
  // has to exist by the first refresh.
  return [feature, isShown = If<System>(ask)](const Game& game) {
    return game.GetSystem<IFeatureSystem>()->IsUnlocked(feature) && isShown(game);
  };
}

// Says yes only if the current privilege level has a daily reward configured and the system lets
// it be taken. No system, no current level or an empty reward each give no.
bool HasPrivilegeGift(const Game& game) {
  IPrivilegeSystem* privileges = game.GetSystem<IPrivilegeSystem>();
  // The model is read only when the system exists. A non-null `level` therefore proves that
  // `privileges` is non-null too, which the last call relies on.
  const auto* level = privileges ? game.GetModel<IPrivilegeModel>()->CurPrivilegeCfg() : nullptr;
  return level && !level->DailyFreeReward.empty() && privileges->IsCanGetGetPrivilegeDailyFreeReward();
}

template <class Event>
RedDotRule EachTower(std::string_view end, bool (IDefenseTowerSystem::*ask)(int64_t) const) {
  // `end` follows the tower's id without a separator, as in `EachCommander`, so the constants
  // passed for level and star have to differ or both kinds of dot would land on one leaf.
  return OnEach<Event>([=](const Game& game, const Show& show) {
    IDefenseTowerSystem* towers = game.GetSystem<IDefenseTowerSystem>();
    if (!towers) return;
    // While towers are locked each leaf is still sent false, and `ask` is not called.
    bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::DefenseTower);
    for (const DefensiveTower* tower : game.GetModel<IDefenseTowerModel>()->GetDefensiveTowers())
      show(fmt::format("{}/{}{}", DEfENSERISE, tower->Id, end), isOpen && (towers->*ask)(tower->Id));
  });
}

// Walks the configured skins and not only those the player has, so each configured skin gets a
// definite yes or no at each refresh.
void ShowWallSkins(const Game& game, const Show& show) {
  IDefensiveWallSystem* wall = game.GetSystem<IDefensiveWallSystem>();
  if (!wall) return;
  // Skins have a feature of their own. The `WALL_UPGRADE` leaf, set by a separate rule on the same
  // event, does not depend on it.
  bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::DefensiveWallRealSkin);
  for (const auto& skin : game.GetModel<IDefensiveWallModel>()->GetSkinCfgs())
    show(fmt::format("{}/{}", WALL_SKIN, skin.Id), isOpen && wall->CanSkinUpgrade(skin.Id));
}

/// The leaves of each part; without a piece it has no dots.
template <class Event, class ShowPart>
RedDotRule EachPart(ShowPart showPart) {
  // `showPart` is called for every part the model lists, also for one with nothing worn. It then
  // gets a null item and must still call `show` with false, or the dot of a piece just taken off
  // would stay lit.
  return OnEach<Event>([showPart](const Game& game, const Show& show) {
    IEquipSystem* equipment = game.GetSystem<IEquipSystem>();
    if (!equipment) return;
    // This local `suit` has to stay alive through the loop, because the item pointers passed to
    // `showPart` are borrowed from it. `showPart` must not keep them after it returns.
    EquipSuit suit = game.GetModel<IEquipModel>()->GetSelectEquipSuit();
    for (const EquipPartData* part : game.GetModel<IEquipModel>()->GetEquipPartDatas()) {
      // Looked up by part type, so the order of the parts and that of the suit need not agree.
      auto worn = suit.find(part->PartType);
      showPart(*equipment, *part, worn == suit.end() ? nullptr : worn->second.get(), game, show);
    }
  });
}

// One leaf for each part, named by the part type. The question is about the worn item, so
// exchanging the item changes the answer but not the path.
void ShowStrength(const IEquipSystem& equipment, const EquipPartData& part, const EquipItemData* item, const Game&,
                  const Show& show) {
  // The null test has to stand before the call, as `item->Id` is read only when something is worn.
  show(fmt::format("{}/{}", EQUIP_ENHANCE_STRENGTH, Engine::EnumName(part.PartType)),
       item && equipment.CanEquipLevelUp(item->Id));
}

// One leaf for each socket of a part. Sockets count from 0, both in the path and in the call to
// the equipment system.
void ShowJewels(const IEquipSystem& equipment, const EquipPartData& part, const EquipItemData* item, const Game& game,
                const Show& show) {
  // `isOpen` also includes that an item is worn, so the table lookup on the next line is made only
  // with a valid `item`.
  bool isOpen = item && game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::EquipGem);
  // Zero sockets stands for "nothing to ask": with no item or a closed feature, `socket < sockets`
  // fails for each socket and `item->Id` is not reached.
  int32_t sockets = isOpen ? Rows().Equips.Get(item->Cid).WearJewelCount : 0;
  // Runs to the overall maximum, not to this item's own count, so that leaves left over from an
  // item with more sockets go out. With a maximum of 4 and an item with 2, sockets 0 and 1 are
  // asked about, while 2 and 3 are set to false.
  for (int32_t socket = 0; socket < game.GetModel<IEquipModel>()->WearJewelMaxCount(); ++socket)
    show(fmt::format("{}/{}/{}", EQUIP_ENHANCE_JEWEL, Engine::EnumName(part.PartType), socket),
         socket < sockets && equipment.HasGreaterEquipJewelCanWear(socket, item->Id));
}

// One leaf for each part, lit as soon as a single enhancement row would do. The item only has to
// be present; the question itself goes by part type and row id.
void ShowStars(const IEquipSystem& equipment, const EquipPartData& part, const EquipItemData* item, const Game&,
               const Show& show) {
  // Held by reference and walked anew for each part. `any_of` stops at the first row that says
  // yes, and an empty table gives no.
  const auto& stones = Rows().EquipLevelStarItemEnhanceRatio.DataList();
  show(fmt::format("{}/{}", EQUIP_ENHANCE_STAR, Engine::EnumName(part.PartType)),
       item && std::ranges::any_of(
                   stones, [&](const auto& stone) { return equipment.CanEquipLevelStar(part.PartType, stone.ID); }));
}

// Sets one leaf for the challenge and one for the reward of each stage.
void ShowPeakHunt(const Game& game, const Show& show) {
  IPeakHuntSystem* hunt = game.GetSystem<IPeakHuntSystem>();
  if (!hunt) return;
  // Independent of the stage rewards below: a reward can still be waiting when no challenge is
  // possible.
  show(PEAKHUNT_BATTLE, hunt->IsCanChallenge());
  using enum Protobuf::EPeakHuntStage;
  // Each stage has to be named in this list to get a leaf. The stage's enumerator name ends the
  // path, so it is part of the key.
  for (auto stage : {PRE_SELECTION, ROUND_OF_16, ROUND_OF_8, SEMI_FINALS, FINALS})
    show(fmt::format("{}/{}", PEAKHUNT_REWARD, Engine::EnumName(stage)), hunt->IsCanGetReward(stage));
}

/// A box waits in one of the chapters on that side of the one that is shown.
bool HasBox(const Game& game, SwitchDirection side) {
  // An id above 0 means that a chapter was found; 0 or less means that no box waits on that side.
  // A missing system also gives no.
  IChapterSystem* chapters = game.GetSystem<IChapterSystem>();
  return chapters && chapters->GetClosestUnreceivedBoxRewardChapterId(side) > 0;
}

// The card type is a template argument so that each instance is a plain function of the game and
// fits `Leaf::isShown` directly, without `If`.
template <Cfg::MonthCardType type>
bool HasCardReward(const Game& game) {
  ICardSystem* cards = game.GetSystem<ICardSystem>();
  return cards && cards->HaveCanReceiveReward(type);
}

/// The card screen's gift is the first resource at place 2.
bool HasCardGift(const Game& game) {
  // A missing system and an empty list end the same way: `rows` is empty and the answer is no.
  // That test also has to come before `rows.front()`, which needs at least one element.
  IShopResSystem* resources = game.GetSystem<IShopResSystem>();
  auto rows = resources ? resources->GetShopRes(2) : std::vector<int32_t>();
  return !rows.empty() && game.GetModel<IShopResModel>()->GetFreeGetNumById(rows.front()) > 0;
}

// Goes through the fixed list of fund paths rather than the player's data. Unlike the functions
// that return early, it sends false to each of these leaves when the system is absent.
void ShowFunds(const Game& game, const Show& show) {
  IGrowthFundSystem* funds = game.GetSystem<IGrowthFundSystem>();
  // Those of the lobby lie behind a door of their own.
  bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::GrowthFund);
  // The unlock matters only for paths that start with the prefix: those need `isOpen`, while the
  // others go straight to `HasUnreceivedReward`. The prefix must match the text in
  // `GrowthFundPaths` exactly, or a fund would lose its lock without any error.
  for (auto [type, path] : GrowthFundPaths)
    show(path, funds && (isOpen || !path.starts_with("闯关/")) && funds->HasUnreceivedReward(type));
}

/// The fund of the festival that is on.
bool HasFestivalFund(const Game& game) {
  // The same function answers for `FESTIVAL_ACTIVITY_SIGN` in two rules, one for fund data and one
  // for the festival's own event, because a change in either can alter the result.
  IFestivalActivitySystem* festivals = game.GetSystem<IFestivalActivitySystem>();
  IGrowthFundSystem* funds = game.GetSystem<IGrowthFundSystem>();
  // Null when there is no system or no current festival. Only a non-null `festival` tells which
  // fund to ask about.
  const auto* festival = festivals ? festivals->GetCurActivityCfg() : nullptr;
  return festival && funds && funds->HasUnreceivedReward(festival->GrowthFundType);
}

// Walks the task table to find the days. Tasks of the same day build the same path and get the
// same answer, so the repeated calls agree.
void ShowCelebrationTasks(const Game& game, const Show& show) {
  ISevenDayCelebrationSystem* celebration = game.GetSystem<ISevenDayCelebrationSystem>();
  if (!celebration) return;
  // Days still to come are set to false without asking the system. With `today` at 3, tasks of
  // days 1 to 3 are asked about and those of day 4 are not.
  int32_t today = game.GetModel<ISevenDayCelebrationModel>()->CurDay();
  for (const auto& task : Rows().TbSevenDayCelebrationTaskData.DataList())
    show(fmt::format("{}/Day{}/Task", SEVEN_DAY_CELEBRATION, task.Day),
         today >= task.Day && celebration->IsTaskDayReward(task.Day));
}

// Needs only the model, which knows by itself whether a node's reward can be taken; the current
// day is not compared here.
void ShowCelebrationPrizes(const Game& game, const Show& show) {
  ISevenDayCelebrationModel* celebration = game.GetModel<ISevenDayCelebrationModel>();
  if (!celebration) return;
  for (const auto& node : Rows().TbSevenDayCelebrationNodeReward.DataList())
    show(fmt::format("{}/Node{}", SEVEN_DAY_CELEBRATION, node.Id), celebration->CanReceiveNodeReward(node.Id));
}

/// The rewards of an activity, below the path of its tab.
template <class Event, class System>
RedDotRule EachReward(std::string_view path) {
  // The system supplies both the ids and their answers. An id that it leaves out gets no `show`
  // call, so it has to list a reward with false for its dot to go out. `path` is kept as a view
  // and must be lasting text.
  return OnEach<Event>([path](const Game& game, const Show& show) {
    System* system = game.GetSystem<System>();
    if (!system) return;
    for (auto [id, isShown] : system->GetRedDots()) show(fmt::format("{}/{}", path, id), isShown);
  });
}

/// The packs that cost nothing, below the entry of their feature.
void ShowGiftPacks(const Game& game, const Show& show) {
  // Used by two rules: the packs' own event, and the operation activities' result, since packs for
  // draws depend on those activities.
  IGiftPackSystem* packs = game.GetSystem<IGiftPackSystem>();
  if (!packs) return;
  for (const auto& type : Rows().TbGiftPackUI.DataList()) {
    // Pop-up types get no leaf from this function.
    if (type.IsPopup) continue;
    // Two pack types count as draws. They share one entry path, but each is unlocked by the
    // feature in its own table row.
    bool isDraw = type.Type == Cfg::GiftPackType::LuckGiftPack || type.Type == Cfg::GiftPackType::MysticalGiftPack;
    bool isRune = type.Type == Cfg::GiftPackType::RuneGiftPack;
    // This choice and that of `door` below have to test the same cases in the same order. A
    // `RuneGiftPack` gets the rune entry and the `Rune` feature; a type that is neither draw nor
    // rune falls to `GIFT_PACK` for both.
    std::string_view entry = isDraw ? LUCKY_DRAW_GIFT_PACK : isRune ? RUNE_GIFT_PACK : GIFT_PACK;
    // Where the player finds them.
    auto door = isDraw ? type.FeatureType : isRune ? Cfg::FeatureType::Rune : Cfg::FeatureType::GiftPack;
    // With the door closed the packs are still listed and sent false, so their dots go out;
    // `CanPurchase` is then not called.
    bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(door);
    for (const auto& [path, id] : packs->GetAllFreeGiftPackRedDotPathAndId(type.Type, std::string(entry)))
      show(path, isOpen && packs->CanPurchase(type.Type, id));
  }
}

// One leaf for each row of the charge gift table, named by its gift id. The model alone decides,
// and without it no leaf is touched.
void ShowFirstCharge(const Game& game, const Show& show) {
  IFirstChargeModel* charge = game.GetModel<IFirstChargeModel>();
  if (!charge) return;
  for (const auto& gift : Rows().ChargeGiftActivity.DataList())
    show(fmt::format("{}/{}", FIRST_CHARGE, gift.ChargeGiftId), charge->CanReceive(gift.ChargeGiftId));
}

// Lit only while the default questionnaire stands at `Completed`; any other status gives no. The
// unlock is tested last, after the model is known to exist.
bool HasQuestionnaireReward(const Game& game) {
  IQuestionnaireModel* model = game.GetModel<IQuestionnaireModel>();
  return model && model->GetStatus(model->DefaultQuestionnaireId()) == QuestionnaireStatus::Completed &&
         game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::Questionnaire);
}

// The type is a template argument so that each instance takes just the task system and can be
// handed to `If` as a plain function pointer.
template <TaskType type>
bool HasTaskReward(const ITaskSystem& tasks) {
  return tasks.HaveCanReceiveRewardTask(true, type);
}

}  // namespace

// The list lives until the program ends, so callers may keep the reference. Some leaves stand
// under several events: tower levels under their own event and `CombatCapacityChangeEvent`, and
// `LUCKY_DRAW_RECEIVE` under two draw events. When changing the question for such a leaf, change
// it in each rule, or the dot would depend on which event came last.
const std::vector<RedDotRule>& RedDotRules() {
  // Built on the first call and reused after that. To add a dot, choose an event that is raised
  // whenever the answer can change, since a rule's `listen` covers that event alone.
  static const std::vector<RedDotRule> rules = {
      // shop
      On<CardRewardStatusChangeEvent>({{CARD_MONTHCARD_RECEIVE, HasCardReward<Cfg::MonthCardType::MonthCard>},
                                       {CARD_PERMANENTCARD_RECEIVE, HasCardReward<Cfg::MonthCardType::PermanentCard>}}),
      On<SuccessWatchResAdEvent>({{CARDFEATURE, HasCardGift}}),
      On<UpdateShopLotteryRedDotEvent>(
          {{SHOP_LOTTERY_HERO_TEN, If<IShopLotterySystem>(&IShopLotterySystem::IsHeroLotteryTenCanUseSpecialItem)}}),

      // equipment
      On<CheckEquipRedDot>({{EQUIP_ONEKEY_EQUIP, If<IEquipSystem>([](const IEquipSystem& equipment) {
                               // Lit when at least one piece could be put on by the quick-wear
                               // action; the ids themselves are not needed here.
                               return !equipment.GetQuickWearEquipIds().empty();
                             })}}),
      On<EquipResonanceRedDotEvent>({{EQUIP_RESONANCE, If<IEquipSystem>(&IEquipSystem::IsEquipResonanceLevelUp)}}),
      EachPart<EquipResonanceRedDotEvent>(ShowStrength),
      On<SynthesisJewelEvent>({{EQUIP_ENHANCE_JEWEL_SYNTHESIS, If<IEquipSystem>([](const IEquipSystem& equipment) {
                                  return equipment.CanSynthesisJewel();
                                })}}),
      EachPart<CombatCapacityChangeEvent>(ShowJewels),
      EachPart<EquipResonanceRedDotEvent>(ShowStars),
      On<TalentRedDotEvent>({{TANLENT, IfOpen<ITalentSystem>(Cfg::FeatureType::Talent,
                                                             [](const ITalentSystem& t) { return t.IsCanActive(); })}}),

      On<PrivilegeFreeGiftEvent>({{PrivilegeVIPReward, HasPrivilegeGift}}),

      // tasks
      On<DailyTaskRewardReceiveStatusChangeEvent>({{TASK_DAILY, If<ITaskSystem>(HasTaskReward<TaskType::Daily>)}}),
      On<MainLineTaskRewardReceiveStatusChangeEvent>({{TASK_MAIN, If<ITaskSystem>(HasTaskReward<TaskType::MainLine>)}}),

      // activities
      EachReward<Activities::RefreshVitalityStateEvent, IOpActivityVitalitySystem>(OPERATION_ACTIVITY_VITALITY),
      On<Activities::CuriosaRewardRedDotEvent>(
          {{OPERATION_ACTIVITY_CURIOSA_REWARD, If<IOpActivityCuriosaSystem>(&IOpActivityCuriosaSystem::HasReward)}}),
      EachReward<RechargeDayRedDotEvent, IOpActivityRechargeDaySystem>(OPERATION_ACTIVITY_RECHARGE_DAY),
      EachReward<Activities::AccruedRechageRewardRedEvent, IOpActivityAccruedRechargeSystem>(
          OPERATION_ACTIVITY_ACCRUED_RECHARGE),
      On<Activities::FreeSingleLotteryNumRedDotEvent>(
          {{OPERATION_ACTIVITY_WISHBOX_FREELOTTERY,
            If<IOpActivityWishBoxSystem>(&IOpActivityWishBoxSystem::HasFreeLottery)}}),
      OnEach<SevenDayCelebrationTaskRewardRedDotEvent>(ShowCelebrationTasks),
      OnEach<SevenDayCelebrationNodeRewardRedDotEvent>(ShowCelebrationPrizes),
      OnEach<FirstRechargeReddotEvent>(ShowFirstCharge),

      // the chapters' screen
      On<FeatureDataUpdateEvent>({{FEATURE_UNLOCK_RECEIVE, If<IFeatureSystem>(&IFeatureSystem::HasUnreceivedReward)}}),
      On<SevenDayLoginDataUpdateEvent>(
          {{SEVEN_DAY_LOGIN_RECEIVE, If<ISevenDayLoginSystem>(&ISevenDayLoginSystem::HasReward)}}),
      OnEach<GrowthFundDataUpdateEvent>(ShowFunds),
      On<GrowthFundDataUpdateEvent>({{FESTIVAL_ACTIVITY_SIGN, HasFestivalFund}}),

      // challenges
      On<TowerRedDotEvent>({{ABYSS_BATTLE, If<ITowerDungeonSystem>(&ITowerDungeonSystem::IsCanChallenge)}}),
      On<FlushTowerRedDotEvent>(
          {{ABYSS_FLUSH_BATTLE, If<IFlushTowerDungeonSystem>(&IFlushTowerDungeonSystem::IsCanChallenge)}}),
      On<DragonRedDotEvent>({{DRAGON_BATTLE, If<IDragonDungeonSystem>(&IDragonDungeonSystem::IsCanChallenge)},
                             {DRAGON_REWARD, If<IDragonDungeonSystem>(&IDragonDungeonSystem::IsCanGetDayReward)}}),
      On<EndlessTrialsRedDotEvent>(
          {{ENDLESSTRIALS_POINT_REWARD, If<IEndlessTrialsSystem>(&IEndlessTrialsSystem::IsCanPointsReward)},
           {ENDLESSTRIALS_REWARD, If<IEndlessTrialsSystem>(&IEndlessTrialsSystem::CanGetReward)}}),
      OnEach<PeakHuntRedDotEvent>(ShowPeakHunt),
      On<PvpArena::PvpArenaRedDotEvent>(
          {{PVPARENA_CHALLENGE, If<PvpArena::IPvpArenaSystem>(&PvpArena::IPvpArenaSystem::IsCanChallenge)},
           {PVPARENA_REWARD, If<PvpArena::IPvpArenaSystem>(&PvpArena::IPvpArenaSystem::IsCanGetDayReward)}}),
      On<PokerDungeonRedDotEvent>(
          {{POKERDUNGEON_BLACKJ_TEXSA, If<IPokerDungeonSystem>(&IPokerDungeonSystem::IsCanChallenge)},
           {POKERDUNGEON_CHALLENGE, If<IPokerDungeonSystem>(&IPokerDungeonSystem::IsCanChallenge)},
           {POKERDUNGEON_REWARD, If<IPokerDungeonSystem>(&IPokerDungeonSystem::IsCanGetDayReward)},
           {POKERDUNGEON_TNREWARD, If<IPokerDungeonSystem>(&IPokerDungeonSystem::IsCanGetWeekRankReward)}}),
      On<ArtifactDungeonRedDotEvent>(
          {{ARTIFACTDUNGEON_SPADE_BATTLE, If<IArtifactDungeonSystem>(&IArtifactDungeonSystem::IsSpadeCanChallenge)},
           {ARTIFACTDUNGEON_HEARTS_BATTLE, If<IArtifactDungeonSystem>(&IArtifactDungeonSystem::IsHeartsCanChallenge)},
           {ARTIFACTDUNGEON_CLUBS_BATTLE, If<IArtifactDungeonSystem>(&IArtifactDungeonSystem::IsClubsCanChallenge)},
           {ARTIFACTDUNGEON_DIAMONDS_BATTLE,
            If<IArtifactDungeonSystem>(&IArtifactDungeonSystem::IsDiamondsCanChallenge)}}),
      On<RushingLeaderBoardRedDotEvent>(
          {{RUSHINGLEADERBOARDER_REWARD, If<IRushingLeaderBoardSystem>(&IRushingLeaderBoardSystem::RedDotShow)}}),
      On<ChapterSwitchEvent>(
          {{CHAPTER_PASS_BOX_LEFT, [](const Game& game) { return HasBox(game, SwitchDirection::Backward); }},
           {CHAPTER_PASS_BOX_RIGHT, [](const Game& game) { return HasBox(game, SwitchDirection::Forward); }}}),

      // units
      EachBond<HeroBondUpdateEvent>(&IHeroSystem::GetRedDotPath, &IHeroSystem::HasUnreceivedBondReward),
      EachBond<HeroBondAwakenRedDotEvent>(&IHeroSystem::GetBondAwakenRedDotPath, &IHeroSystem::IsCanUpgradeBondLevel),
      On<CombatCapacityChangeEvent>({{WALL_UPGRADE, If<IDefensiveWallSystem>(&IDefensiveWallSystem::CanUpgrade)}}),
      OnEach<CombatCapacityChangeEvent>(ShowWallSkins),
      EachCommander<CommanderUpgradeLevelEvent>(COMMANDER_LEVEL, "/LevelUp",
                                                [](const ICommanderSystem& system, const CommanderDbModel& commander) {
                                                  return system.CanUpgradeLevel(commander, false);
                                                }),
      EachCommander<CommanderUpgradeStarEvent>(COMMANDER_STAR, "",
                                               [](const ICommanderSystem& system, const CommanderDbModel& commander) {
                                                 return system.CanUpgradeStar(commander, false);
                                               }),
      EachCommander<CommanderSkinUpgradeStarEvent>(COMMANDER_LEVEL, "/Skin",
                                                   [](const ICommanderSystem& system,
                                                      const CommanderDbModel& commander) {
                                                     // The level is tested first, so a commander at level
                                                     // 0 gets no dot for a skin and the system is not
                                                     // asked about it.
                                                     return commander.Level > 0 &&
                                                            system.CanSkinUpgradeStar(commander, false);
                                                   }),
      On<RuneRedDotEvent>({{RUNE_DIVINER_UPGRADE, If<IRuneSystem>(&IRuneSystem::CanUpgrade)},
                           {RUNE_DIVINER_UPGRADE_SPEEDUP, If<IRuneSystem>(&IRuneSystem::CanSpeedUpUpgrade)},
                           {RUNE_DIVINATION, If<IRuneSystem>(&IRuneSystem::CanDivination)}}),
      EachHero<HeroUpgradeRedDotEvent>(HERO_UPGRADE,
                                       [](const IHeroSystem& heroes) {
                                         // The list is fetched once per refresh and kept inside
                                         // the returned predicate, so it is not worked out again
                                         // for each hero.
                                         return [can = heroes.GetAllCanUpgradeHeroes()](const HeroDbModel& hero) {
                                           // A linear search by the heroes' `==`. Each hero is
                                           // compared with the list at most once per entry: 20
                                           // owned heroes and 5 that can be upgraded make at most
                                           // 100 comparisons.
                                           return std::ranges::find(can, hero) != can.end();
                                         };
                                       }),
      EachHero<HeroSkinUpgradeRedDotEvent>(HERO_UPGRADE_SKIN,
                                           [](const IHeroSystem& heroes) {
                                             // Captures the system by reference, which holds
                                             // because `EachHero` drops the predicate at the end
                                             // of the same refresh. There is no list to prepare,
                                             // so each hero is asked about directly.
                                             return [&heroes](const HeroDbModel& hero) {
                                               return heroes.IsCanUpgradeHeroSkinStar(hero.CfgId);
                                             };
                                           }),
      OnEach<ArtifactCanUpLevelOrStarEvent>(ShowArtifacts),
      On<DefenseTowerCraft>(
          {{CRAFT, IfOpen<IDefenseTowerSystem>(Cfg::FeatureType::CraftFamily, &IDefenseTowerSystem::IsCanCraft)}}),
      On<DefenseTowerInstitute>({{INSTITUTE, IfOpen<IDefenseTowerSystem>(Cfg::FeatureType::Institute,
                                                                         &IDefenseTowerSystem::IsCanInstitute)}}),
      On<DefenseTowerTreasure>(
          {{TREASURE, IfOpen<IDefenseTowerSystem>(Cfg::FeatureType::Treasure, &IDefenseTowerSystem::IsCanTreasure)}}),
      EachTower<DefenseTowerUpgradeLvEvent>(TOWERUPDATELV, &IDefenseTowerSystem::IsCanUpgradeLv),
      EachTower<CombatCapacityChangeEvent>(TOWERUPDATELV, &IDefenseTowerSystem::IsCanUpgradeLv),
      EachTower<DefenseTowerUpgradeStar>(TOWERUPDATESTAR, &IDefenseTowerSystem::IsCanUpgradeStar),
      OnEach<RefreshPetRodDotEvent>(ShowPets),

      // offers
      OnEach<GiftPackRedDotEvent>(ShowGiftPacks),
      OnEach<Activities::OperationActivityResultEvent>(ShowGiftPacks),  // draws have packs of their own
      On<Activities::UpdateLuckyDrawTaskDataEvent>(
          {{LUCKY_DRAW_TASK, If<IOpActivityLuckyDrawSystem>(&IOpActivityLuckyDrawSystem::HasTaskReward)}}),
      On<Activities::SignLuckyAccruedLuckyDrawEvent>(
          {{LUCKY_DRAW_RECEIVE, If<IOpActivityLuckyDrawSystem>(&IOpActivityLuckyDrawSystem::HasAccumulatedReward)}}),
      On<Activities::SignLuckyDrawCardEvent>(
          {{LUCKY_DRAW_FREE, If<IOpActivityLuckyDrawSystem>(&IOpActivityLuckyDrawSystem::HasFreeSingleDraw)},
           {LUCKY_DRAW_RECEIVE, If<IOpActivityLuckyDrawSystem>(&IOpActivityLuckyDrawSystem::HasAccumulatedReward)}}),
      On<Activities::LuckyCatCanGetRewardEvent>(
          {{LUCKY_CAT_RECEIVE, If<IOpActivityLuckyCatSystem>(&IOpActivityLuckyCatSystem::CanDraw)}}),
      On<RefreshQuestionnaireEvent>({{QUESTIONNAIRE_RECEIVE, HasQuestionnaireReward}}),

      // people
      On<RefreshMailRedDotEvent>({{MAIL, If<IMailSystem>(&IMailSystem::IsHasRedDot)}}),
      On<GuildRefreshEvent>({Donation, JoinApplication, GuildGoods, Haggling, BossChallenge, BossWeek, BossKills}),
      On<GuildBossInfoUpdateEvent>({BossChallenge, BossWeek, BossKills}),
      On<GuildGetBossRewardEvent>({BossWeek, BossKills}),
      On<GuildXingShangUpdateEvent>({Haggling}),
      On<GuildShopUpdateEvent>({GuildGoods}),
      On<GuildApplicationEvent>({JoinApplication}),
      On<RefreshFestivalActivityRodDotEvent>(
          {{FESTIVAL_ACTIVITY_SIGN, HasFestivalFund},
           {FESTIVAL_ACTIVITY_TASK, If<IFestivalActivitySystem>(&IFestivalActivitySystem::HasUnclaimedTaskReward)},
           {FESTIVAL_ACTIVITY_BOADGAME, If<IFestivalActivitySystem>(&IFestivalActivitySystem::HasBoardGameCostItem)}}),
  };
  return rules;
}

}  // namespace App::Runtime::Modules
