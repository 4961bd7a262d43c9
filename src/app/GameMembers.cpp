/*
 * Fills a GameArchitecture with the game's utilities, models and systems, and hands the systems
 * that have scheduled work to the task scheduler. RegisterMembers pairs each key type with one
 * object and goes from utilities to models to systems, so that what is lower down can build on
 * what is above. StartupTaskScheduler then reads the systems back from the architecture and sorts
 * them by the scheduling interface they implement. It therefore has to run after the registration,
 * and it needs no list of its own: a new system joins the schedule by implementing one of the
 * interfaces.
 */
#include "app/GameMembers.h"

#include "app/archive/StorageManager.h"
#include "app/payment/PaymentSystem.h"
#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/JokerSettingModel.h"
#include "battle/cards/JokerSettingSystem.h"
#include "battle/cards/JokerSystem.h"
#include "battle/world/BattleModel.h"
#include "battle/world/BattleSystem.h"
#include "features/activities/days/SevenDayCelebrationModel.h"
#include "features/activities/days/SevenDayCelebrationSystem.h"
#include "features/activities/days/SevenDayLoginModel.h"
#include "features/activities/days/SevenDayLoginSystem.h"
#include "features/activities/draws/OpActivityLuckyCatModel.h"
#include "features/activities/draws/OpActivityLuckyCatSystem.h"
#include "features/activities/draws/OpActivityLuckyDrawModel.h"
#include "features/activities/draws/OpActivityLuckyDrawSystem.h"
#include "features/activities/draws/OpActivityWishBoxModel.h"
#include "features/activities/draws/OpActivityWishBoxSystem.h"
#include "features/activities/festival/FestivalActivityModel.h"
#include "features/activities/festival/FestivalActivitySystem.h"
#include "features/activities/hub/OpActivityAccruedRechargeModel.h"
#include "features/activities/hub/OpActivityAccruedRechargeSystem.h"
#include "features/activities/hub/OpActivityCuriosaModel.h"
#include "features/activities/hub/OpActivityCuriosaSystem.h"
#include "features/activities/hub/OpActivityRechargeDayModel.h"
#include "features/activities/hub/OpActivityRechargeDaySystem.h"
#include "features/activities/hub/OpActivityVitalityModel.h"
#include "features/activities/hub/OpActivityVitalitySystem.h"
#include "features/activities/hub/OperationActivityModel.h"
#include "features/activities/hub/OperationActivitySystem.h"
#include "features/activities/small/QuestionnaireModel.h"
#include "features/activities/small/QuestionnaireSystem.h"
#include "features/activities/small/WxGameActivityModel.h"
#include "features/activities/small/WxGameActivitySystem.h"
#include "features/chapters/ChapterModel.h"
#include "features/chapters/ChapterSystem.h"
#include "features/commander/CommanderModel.h"
#include "features/commander/CommanderSystem.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "features/commander/artifacts/ArtifactSystem.h"
#include "features/defenses/towers/DefenseTowerModel.h"
#include "features/defenses/towers/DefenseTowerSystem.h"
#include "features/defenses/wall/DefensiveWallModel.h"
#include "features/defenses/wall/DefensiveWallSystem.h"
#include "features/dungeons/dragon/DragonDungeonModel.h"
#include "features/dungeons/dragon/DragonDungeonSystem.h"
#include "features/dungeons/endless/EndlessTrialsModel.h"
#include "features/dungeons/endless/EndlessTrialsSystem.h"
#include "features/dungeons/hunt/PeakHuntModel.h"
#include "features/dungeons/hunt/PeakHuntSystem.h"
#include "features/dungeons/secret/SecretDungeonModel.h"
#include "features/dungeons/secret/SecretDungeonSystem.h"
#include "features/dungeons/towers/FlushTowerDungeonModel.h"
#include "features/dungeons/towers/TowerDungeonModel.h"
#include "features/dungeons/towers/TowerDungeonSystem.h"
#include "features/dungeons/trials/ArtifactDungeonModel.h"
#include "features/dungeons/trials/ArtifactDungeonSystem.h"
#include "features/equipment/EquipModel.h"
#include "features/equipment/EquipSystem.h"
#include "features/heroes/HeroModel.h"
#include "features/heroes/HeroSystem.h"
#include "features/heroes/bonds/BondAwakenModel.h"
#include "features/heroes/bonds/BondAwakenSystem.h"
#include "features/heroes/pets/PetModel.h"
#include "features/heroes/pets/PetSystem.h"
#include "features/heroes/runes/RuneModel.h"
#include "features/heroes/runes/RuneSystem.h"
#include "features/heroes/talents/TalentModel.h"
#include "features/heroes/talents/TalentSystem.h"
#include "features/looks/IndividuationModel.h"
#include "features/looks/IndividuationSystem.h"
#include "features/looks/decorations/DecorationModel.h"
#include "features/looks/decorations/DecorationSystem.h"
#include "features/poker/PokerDungeonModel.h"
#include "features/poker/PokerDungeonSystem.h"
#include "features/poker/cards/BlackjackSystem.h"
#include "features/shop/boxes/ShopLotteryModel.h"
#include "features/shop/boxes/ShopLotterySystem.h"
#include "features/shop/funds/GrowthFundModel.h"
#include "features/shop/funds/GrowthFundSystem.h"
#include "features/shop/gifts/GiftPackModel.h"
#include "features/shop/gifts/GiftPackSystem.h"
#include "features/shop/goods/ShopResModel.h"
#include "features/shop/goods/ShopResSystem.h"
#include "features/shop/goods/ShopSystem.h"
#include "features/shop/goods/ShopXingShangModel.h"
#include "features/shop/goods/ShopXingShangSystem.h"
#include "features/shop/mall/ActivitySystem.h"
#include "features/shop/mall/CardModel.h"
#include "features/shop/mall/CardSystem.h"
#include "features/shop/mall/FirstChargeModel.h"
#include "features/shop/mall/MallModel.h"
#include "features/shop/mall/MallSystem.h"
#include "features/shop/mall/RechargeRebatesModel.h"
#include "features/shop/mall/RechargeRebatesSystem.h"
#include "features/social/arena/PvpArenaModel.h"
#include "features/social/arena/PvpArenaSystem.h"
#include "features/social/chat/GameChatModel.h"
#include "features/social/chat/GameChatSystem.h"
#include "features/social/guild/GuildModel.h"
#include "features/social/guild/GuildSystem.h"
#include "features/social/leaderboard/LeaderboardModel.h"
#include "features/social/leaderboard/LeaderboardSystem.h"
#include "features/social/leaderboard/RushingLeaderBoardSystem.h"
#include "features/social/mail/MailModel.h"
#include "features/social/mail/MailSystem.h"
#include "features/tutorial/GuideTempModel.h"
#include "features/tutorial/GuideTempSystem.h"
#include "features/tutorial/tasks/GuideTaskModel.h"
#include "features/tutorial/tasks/GuideTaskSystem.h"
#include "framework/base/runtime/BrookGlobal.h"
#include "game/core/GameArchitecture.h"
#include "game/core/attributes/AttrSystem.h"
#include "game/core/features/CloseSystem.h"
#include "game/core/features/FeatureModel.h"
#include "game/core/features/FeatureSystem.h"
#include "game/core/features/UnlockSystem.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/looks/LookModels.h"
#include "game/core/player/PlayerModel.h"
#include "game/core/player/PlayerSystem.h"
#include "game/core/privileges/PrivilegeModel.h"
#include "game/core/privileges/PrivilegeSystem.h"
#include "game/core/reddots/RedDotSystem.h"
#include "game/core/schedule/TaskScheduler.h"
#include "game/core/tasks/TaskModel.h"
#include "game/core/tasks/TaskSystem.h"
#include "game/core/text/LocalModel.h"
#include "game/core/worlds/WorldSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/login/AccountSystem.h"
#include "net/login/LoadRecordUtility.h"
#include "net/login/LoginSystem.h"
#include "net/login/StorageUtility.h"
#include "net/platform/IAd.h"

namespace App::Runtime {

using namespace Modules;
namespace Battle = ::Game::Runtime::System::Battle;
using namespace Kestrel::App;

// The template argument is the key under which an object is registered, mostly an interface, and
// the argument is the object itself. Objects made here are built without arguments, so none is
// handed its dependencies. Each is constructed just before its own registration, which means that
// a constructor can't find itself or anything further down in the architecture. CommanderModel's
// constructor, for example, runs when only the utilities and the player and chapter models are
// there. No key occurs twice within a group.
void RegisterMembers(GameArchitecture& game) {
  // Ads get a newly made DefaultAd here, whereas AddShell in Game.cpp registers IAd::Current under
  // the same interface.
  game.RegisterUtility<Ads::IAd>(std::make_shared<Ads::DefaultAd>());
  // The class is its own key, as there is no separate interface in front of it.
  game.RegisterUtility<ApiEndPoint>(std::make_shared<ApiEndPoint>());
  // Not to be confused with Storage::IStorageManager below: the two are separate keys with
  // separate objects.
  game.RegisterUtility<IStorageUtility>(std::make_shared<KeyValueStorageUtility>());
  // The one utility that isn't made here. Current supplies the object, so this line depends on
  // what Current returns at the time of the call, and a later change of it isn't picked up by this
  // registration.
  game.RegisterUtility<Brook::Runtime::IWeChatUtility>(Brook::Runtime::IWeChatUtility::Current());
  game.RegisterUtility<ILoadRecordUtility>(std::make_shared<LoadRecordUtility>());
  // The manager is kept in a variable because it has to be told about MallModelData before it is
  // registered. Otherwise something that looks it up could meet a manager that doesn't know the
  // type yet. AddShell in Game.cpp prepares its own manager with the same type and the same name,
  // so a type added in one place is not automatically known in the other.
  auto archive = std::make_shared<Storage::StorageManager>();
  archive->Add<MallModelData>("MallModelData");
  game.RegisterUtility<Storage::IStorageManager>(archive);

  // All models come before the first system. A system's constructor can therefore look up any
  // model, while a model's constructor can't look up any system, and other models only if they
  // stand above it. Moving a line within this group matters only to constructors that do such
  // lookups.
  game.RegisterModel<IPlayerModel>(std::make_shared<PlayerModel>());
  game.RegisterModel<IChapterModel>(std::make_shared<ChapterModel>());
  game.RegisterModel<ICommanderModel>(std::make_shared<CommanderModel>());
  game.RegisterModel<IArtifactModel>(std::make_shared<ArtifactModel>());
  game.RegisterModel<IDefenseTowerModel>(std::make_shared<DefenseTowerModel>());
  game.RegisterModel<IDefensiveWallModel>(std::make_shared<DefensiveWallModel>());
  // Colors, audio and quality are models alone: no system of the same name is registered for them
  // further down.
  game.RegisterModel<IColorModel>(std::make_shared<ColorModel>());
  game.RegisterModel<IAudioModel>(std::make_shared<AudioModel>());
  game.RegisterModel<IQualityModel>(std::make_shared<QualityModel>());
  game.RegisterModel<IFeatureModel>(std::make_shared<FeatureModel>());
  game.RegisterModel<IPrivilegeModel>(std::make_shared<PrivilegeModel>());
  game.RegisterModel<IShopLotteryModel>(std::make_shared<ShopLotteryModel>());
  game.RegisterModel<IShopResModel>(std::make_shared<ShopResModel>());
  game.RegisterModel<IShopXingShangModel>(std::make_shared<ShopXingShangModel>());
  game.RegisterModel<IGiftPackModel>(std::make_shared<GiftPackModel>());
  game.RegisterModel<IGrowthFundModel>(std::make_shared<GrowthFundModel>());
  // Registered under the class itself, so whoever asks for this model has to name MallModel and
  // include its header. The data type that the storage manager was given above, MallModelData, is
  // a different type from this model.
  game.RegisterModel<MallModel>(std::make_shared<MallModel>());
  game.RegisterModel<ICardModel>(std::make_shared<CardModel>());
  game.RegisterModel<IFirstChargeModel>(std::make_shared<FirstChargeModel>());
  game.RegisterModel<RechargeRebatesModel>(std::make_shared<RechargeRebatesModel>());
  game.RegisterModel<IOperationActivityModel>(std::make_shared<OperationActivityModel>());
  // These seven activity models are keyed by their classes, while the systems that go with them
  // are keyed by interfaces. Code that replaces one of these models has to derive from the class,
  // or change the key here and wherever it is looked up. IOperationActivityModel, just above, does
  // have an interface.
  game.RegisterModel<OpActivityVitalityModel>(std::make_shared<OpActivityVitalityModel>());
  game.RegisterModel<OpActivityRechargeDayModel>(std::make_shared<OpActivityRechargeDayModel>());
  game.RegisterModel<OpActivityAccruedRechargeModel>(std::make_shared<OpActivityAccruedRechargeModel>());
  game.RegisterModel<OpActivityCuriosaModel>(std::make_shared<OpActivityCuriosaModel>());
  game.RegisterModel<OpActivityLuckyDrawModel>(std::make_shared<OpActivityLuckyDrawModel>());
  game.RegisterModel<OpActivityLuckyCatModel>(std::make_shared<OpActivityLuckyCatModel>());
  game.RegisterModel<OpActivityWishBoxModel>(std::make_shared<OpActivityWishBoxModel>());
  game.RegisterModel<ISevenDayCelebrationModel>(std::make_shared<SevenDayCelebrationModel>());
  game.RegisterModel<ISevenDayLoginModel>(std::make_shared<SevenDayLoginModel>());
  game.RegisterModel<IFestivalActivityModel>(std::make_shared<FestivalActivityModel>());
  game.RegisterModel<IQuestionnaireModel>(std::make_shared<QuestionnaireModel>());
  game.RegisterModel<WxGameActivityModel>(std::make_shared<WxGameActivityModel>());
  // Here too the class is the key, although its counterpart at the end of the systems is
  // registered as ITaskSystem.
  game.RegisterModel<TaskModel>(std::make_shared<TaskModel>());
  // Changing the language doesn't depend on this registration: Game.cpp calls
  // LocalModel::ChangeLanguage as a static function.
  game.RegisterModel<ILocalModel>(std::make_shared<LocalModel>());
  game.RegisterModel<IHeroModel>(std::make_shared<HeroModel>());
  game.RegisterModel<IBondAwakenModel>(std::make_shared<BondAwakenModel>());
  game.RegisterModel<IPetModel>(std::make_shared<PetModel>());
  game.RegisterModel<IRuneModel>(std::make_shared<RuneModel>());
  game.RegisterModel<ITalentModel>(std::make_shared<TalentModel>());
  game.RegisterModel<IEquipModel>(std::make_shared<EquipModel>());
  game.RegisterModel<IPokerDungeonModel>(std::make_shared<PokerDungeonModel>());
  game.RegisterModel<IIndividuationModel>(std::make_shared<IndividuationModel>());
  game.RegisterModel<DecorationModel>(std::make_shared<DecorationModel>());
  // The arena's types are in a namespace of their own, so both the key and the class have to be
  // qualified, here and for the system.
  game.RegisterModel<PvpArena::IPvpArenaModel>(std::make_shared<PvpArena::PvpArenaModel>());
  game.RegisterModel<IGuildModel>(std::make_shared<GuildModel>());
  game.RegisterModel<IGameChatModel>(std::make_shared<GameChatModel>());
  game.RegisterModel<LeaderboardModel>(std::make_shared<LeaderboardModel>());
  game.RegisterModel<IMailModel>(std::make_shared<MailModel>());
  game.RegisterModel<IDragonDungeonModel>(std::make_shared<DragonDungeonModel>());
  game.RegisterModel<IEndlessTrialsModel>(std::make_shared<EndlessTrialsModel>());
  game.RegisterModel<IPeakHuntModel>(std::make_shared<PeakHuntModel>());
  game.RegisterModel<ISecretDungeonModel>(std::make_shared<SecretDungeonModel>());
  // Battle is the alias declared above for the long battle namespace. BattleModel is keyed by its
  // class and the joker settings by an interface, and both are registered with the other models so
  // that the battle systems' constructors can find them.
  game.RegisterModel<Battle::BattleModel>(std::make_shared<Battle::BattleModel>());
  game.RegisterModel<Battle::IJokerSettingModel>(std::make_shared<Battle::JokerSettingModel>());
  game.RegisterModel<IArtifactDungeonModel>(std::make_shared<ArtifactDungeonModel>());
  game.RegisterModel<ITowerDungeonModel>(std::make_shared<TowerDungeonModel>());
  game.RegisterModel<IFlushTowerDungeonModel>(std::make_shared<FlushTowerDungeonModel>());
  game.RegisterModel<IGuideTempModel>(std::make_shared<GuideTempModel>());
  game.RegisterModel<IGuideTaskModel>(std::make_shared<GuideTaskModel>());

  // From here on every model and utility is available, but a system's constructor still sees only
  // the systems above it. LoginSystem, the first, can find none; WorldSystem can find only the
  // login. Links between two systems that need each other can't both be made in constructors and
  // have to wait until the registration is complete.
  game.RegisterSystem<Login::ILoginSystem>(std::make_shared<Login::LoginSystem>());
  game.RegisterSystem<IWorldSystem>(std::make_shared<WorldSystem>());
  game.RegisterSystem<Login::IAccountSystem>(std::make_shared<Login::AccountSystem>());
  game.RegisterSystem<IPlayerSystem>(std::make_shared<PlayerSystem>());
  game.RegisterSystem<IRedDotSystem>(std::make_shared<RedDotSystem>());
  game.RegisterSystem<IItemSystem>(std::make_shared<ItemSystem>());
  game.RegisterSystem<IChapterSystem>(std::make_shared<ChapterSystem>());
  game.RegisterSystem<IFeatureSystem>(std::make_shared<FeatureSystem>());
  game.RegisterSystem<IPrivilegeSystem>(std::make_shared<PrivilegeSystem>());
  game.RegisterSystem<IUnlockSystem>(std::make_shared<UnlockSystem>());
  game.RegisterSystem<IAP::IPaymentSystem>(std::make_shared<IAP::PaymentSystem>());
  game.RegisterSystem<IMallSystem>(std::make_shared<MallSystem>());
  game.RegisterSystem<IShopLotterySystem>(std::make_shared<ShopLotterySystem>());
  game.RegisterSystem<IShopResSystem>(std::make_shared<ShopResSystem>());
  game.RegisterSystem<IShopXingShangSystem>(std::make_shared<ShopXingShangSystem>());
  game.RegisterSystem<IGiftPackSystem>(std::make_shared<GiftPackSystem>());
  game.RegisterSystem<IGrowthFundSystem>(std::make_shared<GrowthFundSystem>());
  // The shop system has no model of its own name. The models near it belong to its neighbors, such
  // as lottery, resources and gift packs.
  game.RegisterSystem<IShopSystem>(std::make_shared<ShopSystem>());
  game.RegisterSystem<ICardSystem>(std::make_shared<CardSystem>());
  game.RegisterSystem<RechargeRebatesSystem>(std::make_shared<RechargeRebatesSystem>());
  // One object serves two interfaces, so it is made once and registered twice. Calling make_shared
  // in both lines would create two systems, and whatever state one interface changed would be
  // missing from the other.
  auto activities = std::make_shared<ActivitySystem>();
  game.RegisterSystem<IActivitySystem>(activities);
  game.RegisterSystem<IIosScoreReward>(activities);
  game.RegisterSystem<IOperationActivitySystem>(std::make_shared<OperationActivitySystem>());
  game.RegisterSystem<IOpActivityVitalitySystem>(std::make_shared<OpActivityVitalitySystem>());
  game.RegisterSystem<IOpActivityRechargeDaySystem>(std::make_shared<OpActivityRechargeDaySystem>());
  game.RegisterSystem<IOpActivityAccruedRechargeSystem>(std::make_shared<OpActivityAccruedRechargeSystem>());
  game.RegisterSystem<IOpActivityCuriosaSystem>(std::make_shared<OpActivityCuriosaSystem>());
  game.RegisterSystem<IOpActivityLuckyDrawSystem>(std::make_shared<OpActivityLuckyDrawSystem>());
  game.RegisterSystem<IOpActivityLuckyCatSystem>(std::make_shared<OpActivityLuckyCatSystem>());
  game.RegisterSystem<IOpActivityWishBoxSystem>(std::make_shared<OpActivityWishBoxSystem>());
  game.RegisterSystem<ISevenDayCelebrationSystem>(std::make_shared<SevenDayCelebrationSystem>());
  game.RegisterSystem<ISevenDayLoginSystem>(std::make_shared<SevenDayLoginSystem>());
  game.RegisterSystem<IFestivalActivitySystem>(std::make_shared<FestivalActivitySystem>());
  game.RegisterSystem<IQuestionnaireSystem>(std::make_shared<QuestionnaireSystem>());
  game.RegisterSystem<IWxGameActivitySystem>(std::make_shared<WxGameActivitySystem>());
  // No model carries this system's name, so there is no matching line among the models above.
  game.RegisterSystem<IAttrSystem>(std::make_shared<AttrSystem>());
  game.RegisterSystem<ICommanderSystem>(std::make_shared<CommanderSystem>());
  game.RegisterSystem<IArtifactSystem>(std::make_shared<ArtifactSystem>());
  game.RegisterSystem<IDefenseTowerSystem>(std::make_shared<DefenseTowerSystem>());
  game.RegisterSystem<IDefensiveWallSystem>(std::make_shared<DefensiveWallSystem>());
  game.RegisterSystem<IHeroSystem>(std::make_shared<HeroSystem>());
  game.RegisterSystem<IBondAwakenSystem>(std::make_shared<BondAwakenSystem>());
  game.RegisterSystem<IPetSystem>(std::make_shared<PetSystem>());
  game.RegisterSystem<IRuneSystem>(std::make_shared<RuneSystem>());
  game.RegisterSystem<ITalentSystem>(std::make_shared<TalentSystem>());
  game.RegisterSystem<IEquipSystem>(std::make_shared<EquipSystem>());
  // Blackjack is registered as a system only, whereas the poker dungeon after it has both a model
  // and a system.
  game.RegisterSystem<IBlackjackSystem>(std::make_shared<BlackjackSystem>());
  game.RegisterSystem<IPokerDungeonSystem>(std::make_shared<PokerDungeonSystem>());
  game.RegisterSystem<IIndividuationSystem>(std::make_shared<IndividuationSystem>());
  // For decorations, model and system are both keyed by their classes, so a lookup of either names
  // the class directly.
  game.RegisterSystem<DecorationSystem>(std::make_shared<DecorationSystem>());
  game.RegisterSystem<PvpArena::IPvpArenaSystem>(std::make_shared<PvpArena::PvpArenaSystem>());
  game.RegisterSystem<IGuildSystem>(std::make_shared<GuildSystem>());
  game.RegisterSystem<IGameChatSystem>(std::make_shared<GameChatSystem>());
  game.RegisterSystem<ILeaderboardSystem>(std::make_shared<LeaderboardSystem>());
  game.RegisterSystem<IRushingLeaderBoardSystem>(std::make_shared<RushingLeaderBoardSystem>());
  game.RegisterSystem<IMailSystem>(std::make_shared<MailSystem>());
  game.RegisterSystem<IDragonDungeonSystem>(std::make_shared<DragonDungeonSystem>());
  game.RegisterSystem<IEndlessTrialsSystem>(std::make_shared<EndlessTrialsSystem>());
  game.RegisterSystem<IPeakHuntSystem>(std::make_shared<PeakHuntSystem>());
  game.RegisterSystem<ISecretDungeonSystem>(std::make_shared<SecretDungeonSystem>());
  // The battle systems mix both kinds of key: the preparation of heroes and BattleSystem itself go
  // by class, the two joker systems by interface. BattleSystem comes last of the four, so its
  // constructor can already find the other three.
  game.RegisterSystem<Battle::BattleHerosPrepareSystem>(std::make_shared<Battle::BattleHerosPrepareSystem>());
  game.RegisterSystem<Battle::IJokerSystem>(std::make_shared<Battle::JokerSystem>());
  game.RegisterSystem<Battle::IJokerSettingSystem>(std::make_shared<Battle::JokerSettingSystem>());
  game.RegisterSystem<Battle::BattleSystem>(std::make_shared<Battle::BattleSystem>());
  game.RegisterSystem<IArtifactDungeonSystem>(std::make_shared<ArtifactDungeonSystem>());
  game.RegisterSystem<ITowerDungeonSystem>(std::make_shared<TowerDungeonSystem>());
  // A separate object from the tower system above, with its own key, just as the two have separate
  // models.
  game.RegisterSystem<IFlushTowerDungeonSystem>(std::make_shared<FlushTowerDungeonSystem>());
  game.RegisterSystem<IGuideTempSystem>(std::make_shared<GuideTempSystem>());
  game.RegisterSystem<IGuideTaskSystem>(std::make_shared<GuideTaskSystem>());
  game.RegisterSystem<ITaskSystem>(std::make_shared<TaskSystem>());
  // By the time this last constructor runs, everything else is registered.
  game.RegisterSystem<ICloseSystem>(std::make_shared<CloseSystem>());
}

// Needs the registrations to be complete, since it takes the systems from the architecture as they
// are now. A system that is registered later isn't scheduled unless this runs again, and a second
// run would pass the same systems to the scheduler once more.
void StartupTaskScheduler() {
  auto& scheduler = TaskScheduler::Instance();
  // The list contains plain pointers that convey no ownership, so the architecture must keep the
  // systems alive while the scheduler may still call them.
  for (auto* system : GameArchitecture::Interface().GetInstancesByType<Brook::Runtime::AbstractSystem>()) {
    // The scheduling interfaces are found at run time, since AbstractSystem doesn't reveal them,
    // and a system without one is skipped. The order of the checks matters: a system that
    // implements both the repeated and the daily interface is added only as a repeated one. For
    // one-time tasks the scheduler takes a shared_ptr, which gets a deleter that does nothing.
    // Dropping its last copy therefore doesn't destroy the system, but holding a copy doesn't keep
    // the system alive either.
    if (auto* repeated = dynamic_cast<IRepeatScheduledTask*>(system))
      scheduler.Add(*repeated);
    else if (auto* daily = dynamic_cast<IDailyScheduledTask*>(system))
      scheduler.Add(*daily);
    else if (auto* once = dynamic_cast<IOnceScheduledTask*>(system))
      scheduler.Add(std::shared_ptr<IOnceScheduledTask>(once, [](auto*) {}));  // the architecture owns it
  }
}

}  // namespace App::Runtime
