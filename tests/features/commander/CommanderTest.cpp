/*
 * Sends commands for commanders and artifacts and compares the events and toasts that each causes,
 * in order; an empty list means the command did nothing visible. Materials are handed out between
 * steps, so a refusal can be tied to the one thing still lacking. The battle data providers then
 * show whether levels, stars and skins reach a battle. Entering again at the end of a test checks
 * that the state was kept.
 */
#include "CommanderTest.h"

#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "config/economy/Lottery.h"
#include "features/commander/artifacts/ArtifactCommands.h"
#include "net/feature_api/DeveloperApi.h"
#include "net/feature_api/DungeonApis.h"
#include "net/feature_api/ShopApis.h"

namespace App::Runtime::Modules {
namespace {

using namespace GameLogic;
using Cfg::Role::AttrType;
using testing::ElementsAre;
using testing::IsEmpty;

// Item ids come first, then commanders, then artifacts. Rowen and Lantern are both 1, so the
// command that receives the number decides what it means. The item that grants an artifact is
// 260000 plus its id.
constexpr int32_t Gold = 100001, Medal = 100033, Key = 100035, Rowen = 1, Vera = 2, Lantern = 1, Horn = 2, Grail = 3,
                  Hourglass = 5, Mirror = 6;

TEST_F(CommanderTest, ACommanderRisesAndIsFeltInBattle) {
  auto& system = *Game().GetSystem<ICommanderSystem>();
  auto& attrs = *Game().GetSystem<IAttrSystem>();
  EXPECT_THAT(Do(CommanderUpgradeLevelCommand(Commander(Rowen))), IsEmpty()) << "the feature opens with chapter 1";
  PassChapter(1);
  EXPECT_THAT(Do(CommanderUpgradeLevelCommand(Commander(Vera))), ElementsAre("指挥官尚未解锁"));
  // Measured before the first upgrade, as the base for the comparison after level 10.
  int64_t attack = attrs.GetAttrs(true).GetAttrValue(AttrType::Attack);
  Give({{Medal, 100}, {231001, 30}, {231002, 10}, {233001, 1}});

  EXPECT_THAT(Do(CommanderUpgradeLevelCommand(Commander(Rowen))), ElementsAre("level", "unlocks", "power"));
  // Asks for more levels than the gold allows. The surplus attempts are refused and change
  // nothing, and the next line checks that refusal. With new gold the second loop reaches the
  // limit of 10, where further attempts are refused as well.
  for (int i = 0; i < 8; ++i) Do(CommanderUpgradeLevelCommand(Commander(Rowen)));
  EXPECT_THAT(Do(CommanderUpgradeLevelCommand(Commander(Rowen))), ElementsAre("升级所需资源不足", "pop CommonGold"));
  Give({{Gold, 1000000}});
  for (int i = 0; i < 8; ++i) Do(CommanderUpgradeLevelCommand(Commander(Rowen)));
  EXPECT_EQ(Commander(Rowen).Level, 10);
  EXPECT_GT(attrs.GetAttrs(true).GetAttrValue(AttrType::Attack), attack);
  EXPECT_THAT(Do(CommanderUpgradeLevelCommand(Commander(Rowen))), ElementsAre("等级已达上限，升星可提升等级上限！"));

  // What a level brought: the shot was upgraded at 9, the spirit unlocked at 10.
  EXPECT_EQ(system.GetLevelUnlockOrUpgradeSkillData(Rowen, 9)->SkillLevel, 2);
  EXPECT_EQ(system.GetSkillData(Rowen, 0, 1)->SkillId, 10011) << "the former level, too";
  EXPECT_EQ(system.GetSkillData(Rowen, 0, 0), std::nullopt);
  // This provider is kept for the whole test and must follow later changes of commander and skin.
  Game::Runtime::System::Battle::DefaultBattleCommanderDataProvider battle;
  EXPECT_EQ(battle.GetCurCommanderSkillData()[0].SkillId, 10012);
  EXPECT_TRUE(battle.GetCurCommanderSkillData()[1].IsUnlocked);

  // Vera is refused until Rowen has gained two stars. Her own first star then wins her, and she
  // starts at level 1.
  EXPECT_THAT(Do(CommanderUpgradeStarCommand(Commander(Vera))), ElementsAre("Commander star insufficient."));
  EXPECT_THAT(Do(CommanderUpgradeStarCommand(Commander(Rowen))), ElementsAre("star", "power"));
  EXPECT_THAT(Do(CommanderUpgradeStarCommand(Commander(Rowen))), ElementsAre("star", "power"));
  EXPECT_THAT(Do(CommanderUpgradeStarCommand(Commander(Rowen))), ElementsAre("升星资源不足"));
  EXPECT_THAT(Do(CommanderUpgradeStarCommand(Commander(Vera))), ElementsAre("star", "power"));
  EXPECT_EQ(Commander(Vera).Level, 1);
  // A commander can also arrive as an item. No command is involved, so the recorded events are
  // read directly after the server has answered.
  Game().GetUtility<ApiEndPoint>()->GMApi->GMAddItem(230003, 1, false);
  Settle();
  EXPECT_THAT(std::exchange(told, {}), ElementsAre("power")) << "of a commander who was won";
  // One commander fights at a time: sending Vera takes Rowen out.
  EXPECT_THAT(Do(CommanderGoToBattleCommand(Commander(Vera))), ElementsAre("battle"));
  EXPECT_FALSE(Commander(Rowen).IsGoIntoBattle);
  EXPECT_EQ(battle.GetCommanderSetData().SpineRes, "CommanderVera");
  Do(CommanderGoToBattleCommand(Commander(Rowen)));

  EXPECT_THAT(Do(CommanderSkinSwitchCommand(Commander(Rowen))), ElementsAre("皮肤还未解锁"));
  // From here on the variable holds Rowen's own attack, no longer the player's total. The skin's
  // first star unlocks it and adds attack before it is worn.
  attack = system.GetAttack(Commander(Rowen));
  EXPECT_THAT(Do(CommanderSkinUpgradeStarCommand(Commander(Rowen))), ElementsAre("skin star", "power"));
  EXPECT_GT(system.GetAttack(Commander(Rowen)), attack) << "unworn";
  EXPECT_THAT(Do(CommanderSkinSwitchCommand(Commander(Rowen))), ElementsAre("skin"));
  EXPECT_EQ(battle.GetCommanderSetData().SpineRes, "CommanderDusk");

  Enter();
  // The record after entering again: level 10, two stars, in battle, with the skin on.
  EXPECT_EQ(Commander(Rowen), (CommanderDbModel{Rowen, 10, 2, true, 1, true}));
}

TEST_F(CommanderTest, TheServersChoiceOfACommanderCounts) {
  Protobuf::CommanderDataResponse data;
  auto& commander = *data.add_list();
  commander.set_cfg_id(Vera);
  commander.set_level(3);
  // Sends a copy of the current data under the message's type name. The record is captured by
  // reference, so a change made to it between two calls is part of the next reply.
  auto tell = [&] {
    Brook::Runtime::StringEventSystem::Global().Send("App.Protobuf.CommanderDataResponse",
                                                     std::make_shared<Protobuf::CommanderDataResponse>(data));
    return Game().GetModel<ICommanderModel>()->GetBattleCommander()->CfgId;
  };
  // The reply lists Vera without marking her for battle, so Rowen fights although he is not among
  // the owned, as the count of one at the end shows.
  EXPECT_EQ(tell(), Rowen) << "by default";
  commander.set_is_go_into_battle(true);
  EXPECT_EQ(tell(), Vera);
  EXPECT_EQ(Game().GetModel<ICommanderModel>()->GetOwnedCommanders().size(), 1u);
}

TEST_F(CommanderTest, ArtifactsGrowAndGoIntoBattle) {
  auto& model = *Game().GetModel<IArtifactModel>();
  auto& system = *Game().GetSystem<IArtifactSystem>();
  EXPECT_EQ(model.GetAllArtifacts().size(), 6u);
  EXPECT_THAT(model.InBattleArtifacts(), ElementsAre(Grail)) << "from the first battle on";
  PassChapter(2);
  // Two pieces arrive: one becomes the artifact in use, the other stays as the spare that pays for
  // a star later on.
  Game().GetUtility<ApiEndPoint>()->GMApi->GMAddItem(260001, 2, false);
  WaitFor([&] { return model.IsHaveNewArtifact(); });
  EXPECT_THAT(std::exchange(told, {}), ElementsAre("new", "power"));
  EXPECT_THAT(Do(EnterArtifactCommand()), ElementsAre("new"));
  EXPECT_FALSE(model.IsHaveNewArtifact());
  EXPECT_EQ(Artifact(Lantern).Num, 1) << "beside the one in use";

  Do(ArtifactUpLevelCommand(Lantern));
  EXPECT_EQ(Toasts(), "材料不足");
  Give({{Gold, 1000000}, {Key, 100}});
  int64_t before = system.GetAttrTotalValueByType(AttrType::Attack);
  EXPECT_THAT(Do(ArtifactUpLevelCommand(Lantern)), ElementsAre("level", "power"));
  EXPECT_EQ(system.GetAttrTotalValueByType(AttrType::Attack), before + 6);
  // Nine more upgrades after the first make ten. The one after them meets the limit, although gold
  // and keys are still there.
  for (int i = 1; i < 10; ++i) Do(ArtifactUpLevelCommand(Lantern));
  Do(ArtifactUpLevelCommand(Lantern));
  EXPECT_EQ(Toasts(), "神器等级已达上限");
  // The spare piece is used up here, so the second star fails for lack of pieces.
  EXPECT_THAT(Do(ArtifactUpStarCommand(Lantern)), ElementsAre("star", "power"));
  Do(ArtifactUpStarCommand(Lantern));
  EXPECT_EQ(Toasts(), "神器数量不足");

  Give({{260002, 1}});
  // There is a single slot at this point, so Grail has to leave before Lantern fits. Sending
  // Lantern twice is silently ignored, while Horn is turned away because the slot is taken.
  Do(RemoveArtifactFromBattleCommand(Grail));
  EXPECT_THAT(Do(ArtifactToBattleCommand(Lantern)), ElementsAre("battle"));
  EXPECT_THAT(Do(ArtifactToBattleCommand(Lantern)), IsEmpty());
  Do(ArtifactToBattleCommand(Horn));
  EXPECT_EQ(Toasts(), "上阵神器数量已达上限");
  // Slots count from 0, so slot 1 is the second. Passing chapter 4 opens it, and the description
  // moves on to slot 2.
  EXPECT_EQ(system.GetNextUnlockDesc()->Slot, 1);
  PassChapter(4);
  EXPECT_EQ(system.GetNextUnlockDesc()->Slot, 2);
  Do(ArtifactToBattleCommand(Horn));
  Game::Runtime::System::Battle::DefaultBattleArtifactDataProvider battle;
  ASSERT_EQ(battle.GetArtifactSkillData().size(), 2u);
  EXPECT_EQ(battle.GetArtifactSkillData()[0].SkillId, 80012) << "by its star";
  Do(RemoveArtifactFromBattleCommand(Lantern));
  Enter();
  EXPECT_THAT(model.InBattleArtifacts(), ElementsAre(Horn));
  EXPECT_EQ(Artifact(Lantern).Star, 2);
}

TEST_F(CommanderTest, TheSimplestArtifactsDoNotGrow) {
  // Gold, keys and spare pieces are all present, so the refusals below can only come from the
  // quality.
  Give({{Gold, 1000000}, {Key, 100}, {260001, 3}});
  std::string items = Read("assets/tables/items_item.json");
  size_t lantern = items.find("\"ID\": 260001");
  // Replaces the first SSR after this item's id. This relies on the quality standing behind the id
  // within the same row of the table text.
  items.replace(items.find("SSR", lantern), 3, "N");
  UseTables({{"items_item", items}});
  Game().SendEvent<GameConfigLoadedEvent>();  // the records follow the new rows
  auto& system = *Game().GetSystem<IArtifactSystem>();
  EXPECT_FALSE(system.IsCanUpLevel(Artifact(Lantern)));
  EXPECT_FALSE(system.IsCanUpStar(Artifact(Lantern)));
  Do(ArtifactUpLevelCommand(Lantern));
  EXPECT_EQ(Toasts(), "神器等级已达上限");
  Do(ArtifactUpStarCommand(Lantern));
  EXPECT_EQ(Toasts(), "神器星级已达上限");
}

TEST_F(CommanderTest, DeedsRaisePassiveArtifacts) {
  auto& system = *Game().GetSystem<IArtifactSystem>();
  Give({{260005, 1}});
  // The effect is listed with the value 0 before any deed has counted.
  EXPECT_THAT(system.GetPassiveArtifactSkillAttr(Hourglass, 1), ElementsAre(std::pair(AttrType::AttSpeedP, 0)));
  PassChapter(5);
  // Entering an elite chapter raises the Hourglass from 0 to 10. The call goes straight to the
  // server interface, so the artifacts must react to the answer and not to a screen.
  Game().GetUtility<ApiEndPoint>()->ChapterApi->EnterDungeon(1001, Cfg::ChapterType::Elite);
  Settle();
  EXPECT_THAT(told, testing::Contains("power"));
  EXPECT_THAT(system.GetAllAttrTotalValue(), ElementsAre(std::pair(AttrType::Attack, 8), std::pair(AttrType::HP, 0),
                                                         std::pair(AttrType::AttSpeedP, 10)));
  // Forces a recalculation, after which the system's own container must hold the raised value too.
  Game().GetSystem<IAttrSystem>()->GetAttrs(true);
  EXPECT_EQ(dynamic_cast<IAttrContainer&>(system).AttrContainer().GetAttrValue(AttrType::AttSpeedP), 10);

  // The ten tickets pay for one request with ten draws, and the skill level has to rise by ten
  // rather than by one.
  Give({{260006, 1}, {100031, 10}});
  Game().GetUtility<ApiEndPoint>()->ShopApi->SingleLottery(Cfg::LotteryPoolType::HeroPool, false,
                                                           Cfg::Shop::LotteryDrawType::TenLottery, false);
  Settle();
  EXPECT_EQ(Artifact(Mirror).SkillLevel, 10) << "each draw counts";
}

}  // namespace
}  // namespace App::Runtime::Modules
