/*
 * Drives the commander and artifact screens as a player would: a test gives items, opens a view,
 * presses its buttons and compares the labels, icons and toasts that appear. Expectations follow a
 * Press at once, while a Tap leaves the server's answer outstanding until Settle, which the tests
 * of quick or late input rely on. The steps within a test build on each other, because levels,
 * stars and the chosen page carry over to the next check.
 */
#include "CommanderTest.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeStarSuccessView.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeView.h"
#include "features/commander/artifacts/screens/ArtifactView.h"
#include "features/commander/screens/CommanderSkinUpgradeStarView.h"
#include "features/commander/screens/CommanderSkinView.h"
#include "features/commander/screens/CommanderUpgradePopupView.h"
#include "features/commander/screens/CommanderUpgradeResultView.h"
#include "features/commander/screens/CommanderUpgradeStarView.h"
#include "features/commander/screens/CommanderView.h"
#include "ui/kit/Children.h"
#include "ui/main/tips/ItemTipsView.h"

namespace App::Runtime::View {
namespace {

using Modules::CommanderTest;

struct CommanderScreensTest : CommanderTest {
  // The view must be open, since the result of Find is used unchecked. The step gives it time to
  // go before the test presses something on the screen below.
  template <class T>
  void CloseTop() {
    Find<T>()->Close();
    Step(0.6);
  }
  // Joins the level labels of the shown skills, with a space after each, so expected strings end
  // in a space. A locked skill contributes its unlock text, as in "Lv.1 10级解锁 Lv.1 ".
  static std::string Skills(const CommanderViewController& ui) {
    std::string levels;
    for (auto* item : ShownChildren(*ui.skillItemRoot))
      levels += item->Get<CommanderSkillItem>()->_txtLevel->text + " ";
    return levels;
  }
};

TEST_F(CommanderScreensTest, ACommanderIsRaisedAndWon) {
  PassChapter(1);
  Give({{100001, 1000000}, {100033, 100}, {231001, 200}, {231002, 10}});
  auto& ui = Show<CommanderView>().Ui();
  Step(0.5);
  EXPECT_EQ(ui.commanderInfo->_txtName->text, "罗文");
  EXPECT_EQ(Skills(ui), "Lv.1 10级解锁 Lv.1 ");
  EXPECT_EQ(ui.txtBattle->text, "已上阵");
  Picture("Commander");
  // Seven presses, for levels 2 to 8, take the commander from level 1 to 8 and stop just before
  // the level that raises a skill.
  for (int level = 2; level < 9; ++level) Press(*ui.btnUpgradeLevel);
  EXPECT_EQ(ui.commanderInfo->_txtLevel->text, "8");

  Press(*ui.btnUpgradeLevel);
  auto* result = Find<CommanderUpgradeResultView>();
  ASSERT_TRUE(result) << "level 9 raises a skill";
  EXPECT_EQ(result->Ui().txtSkill->text, "技能等级提升");
  EXPECT_EQ(result->Ui().skillItemBefore->_txtLevel->text, "Lv.1");
  EXPECT_EQ(result->Ui().skillItemAfter->_txtLevel->text, "Lv.2");
  Picture("CommanderResult");
  CloseTop<CommanderUpgradeResultView>();

  // Where a skill is unlocked, a question comes first; level 10 and the result view are expected
  // after the confirmation.
  Press(*ui.btnUpgradeLevel);
  auto* question = Find<CommanderUpgradePopupView>();
  ASSERT_TRUE(question) << "level 10 opens one";
  EXPECT_EQ(question->Ui().txtName->text, "技能解锁");
  Picture("CommanderQuestion");
  Press(*question->Ui().btnConfirm);
  EXPECT_EQ(ui.commanderInfo->_txtLevel->text, "10");
  EXPECT_EQ(Find<CommanderUpgradeResultView>()->Ui().txtSkill->text, "技能解锁");
  CloseTop<CommanderUpgradeResultView>();
  // Without a star the limit is level 10, so this press brings a toast that points to the stars.
  Press(*ui.btnUpgradeLevel);
  EXPECT_EQ(Toasts(), "等级已达上限，升星可提升等级上限！");

  Press(*ui.generalBack->itemRoot->Children()[1]->Get<GeneralBackItem>());
  // Two labels joined: "10" and "16" are the level limits before and after the first star.
  EXPECT_EQ(ui.txtLevelBefore->text + ui.txtLevelAfter->text, "1016");
  Picture("CommanderStar");
  // The items are fetched once and pressed again after the stars have risen, so the list has to
  // keep its objects while the screen refreshes.
  auto roles = ShownChildren(*ui.roleItemRoot);
  Press(*roles[1]->Get<CommanderRoleItem>());
  EXPECT_EQ(ui.txtEffect->text, "<color=#fff>升星条件:<color=#ff534c>指挥官总星级达到2（0/2）</color></color>");
  Picture("CommanderCondition");
  Press(*roles[0]->Get<CommanderRoleItem>());
  // Two stars for the first commander meet the second one's condition, a total of two. The level
  // limit goes from 10 to 16 and then to 22.
  for (int star : {1, 2}) {
    Press(*ui.btnUpgradeStar);
    EXPECT_EQ(Find<CommanderUpgradeStarView>()->Ui().txtLevelAfter->text, star == 1 ? "16" : "22");
    if (star == 2) Picture("CommanderStarResult");
    CloseTop<CommanderUpgradeStarView>();
  }

  // Another commander, locked until his first star.
  Press(*roles[1]->Get<CommanderRoleItem>());
  EXPECT_EQ(ui.commanderInfo->_txtName->text, "薇拉");
  EXPECT_FALSE(ui.btnBattle->Object().IsActive());
  EXPECT_EQ(ui.btnUpgradeStar->name->text, "解锁");
  Picture("CommanderLocked");
  Press(*ui.btnUpgradeStar);
  CloseTop<CommanderUpgradeStarView>();
  Press(*ui.btnBattle);
  EXPECT_EQ(ui.txtBattle->text, "已上阵");
  // For a commander who already fights, the same button brings a toast. An artifact's button turns
  // into "下阵" instead.
  Press(*ui.btnBattle);
  EXPECT_EQ(Toasts(), "已上阵");

  // When opened again, it starts with the commander who fights.
  Find<CommanderView>()->Close();
  Step(0.5);
  auto& again = Show<CommanderView>().Ui();
  EXPECT_EQ(again.commanderInfo->_txtName->text, "薇拉");
  // The view was closed on the star page, yet it opens on the level page.
  EXPECT_TRUE(again.goUpgradeLevel->IsActive());
}

TEST_F(CommanderScreensTest, ASkinIsWonAndWorn) {
  PassChapter(1);
  // This one item pays for the unlocking. Nothing is left for another star, which the failed press
  // near the end needs.
  Give({{233001, 1}});
  auto& commanders = Show<CommanderView>();
  Press(*commanders.Ui().btnSkin);
  auto* skins = Find<CommanderSkinView>();
  ASSERT_TRUE(skins);
  auto& ui = skins->Ui();
  Press(*ui.btnWear);
  EXPECT_EQ(Toasts(), "未解锁");
  EXPECT_EQ(ui.btnUpgradeStar->name->text, "解锁");
  Press(*ui.btnUpgradeStar);
  EXPECT_EQ(Find<CommanderSkinUpgradeStarView>()->Ui().txtLevelAfter->text, "12.5%");
  Picture("SkinResult");
  CloseTop<CommanderSkinUpgradeStarView>();
  Press(*ui.btnWear);
  EXPECT_EQ(ui.txtWearBtn->text, "卸下");
  Picture("Skin");
  Press(*ui.btnUpgradeStar);
  auto& toasts = *UIManager::Instance().SafeArea().Find("UIToast");
  EXPECT_EQ(Toasts(), "升星资源不足");
  EXPECT_EQ(ShownChildren(toasts).size(), 2u) << "so does the screen below";
  skins->Close();
  Step(0.5);
  // The worn skin also renames the commander on the screen below, from "罗文" to "罗文·暮影".
  EXPECT_EQ(commanders.Ui().commanderInfo->_txtName->text, "罗文·暮影");
}

TEST_F(CommanderScreensTest, ArtifactsAreRaisedAndPlaced) {
  PassChapter(4);
  Give({{100001, 1000000}, {100035, 200}, {260001, 2}, {260005, 1}});
  auto& ui = Show<ArtifactView>().Ui();
  Step(0.5);
  EXPECT_EQ(ui.artifactInfo->_txtName->text, "寒灯");
  EXPECT_EQ(ui.txtBattleSlotCountDesc->text, "已上阵：<color=#36ff6a>1/2</color>");
  // The 4 in "4/6" comes from the chapters passed at the start of the test.
  EXPECT_EQ(ui.txtBattleSlotUnlockDesc->text, "通关第6章: 第3个栏位 (4/6)");
  Press(*ui.btnGoIntoBattle);
  EXPECT_EQ(ui.btnGoIntoBattle->name->text, "下阵");
  Picture("Artifact");
  Press(*ui.btnRight);  // the grail, which everybody has
  Press(*ui.btnRight);
  EXPECT_EQ(ui.artifactInfo->_txtName->text, "沙漏");
  EXPECT_FALSE(ui.btnGoIntoBattle->Object().IsActive()) << "it works by itself";
  Picture("ArtifactPassive");
  Press(*ui.btnRight);
  EXPECT_TRUE(ui.goActiveGroup->IsActive());
  Picture("ArtifactLocked");
  // Three presses to the right were made above, so three to the left lead back to the first
  // artifact.
  for (int i = 0; i < 3; ++i) Press(*ui.btnLeft);

  Step(1.1);
  // Both taps come before Settle, 0.2 seconds apart. The upgrade screen that they open must still
  // show level 0, or the second tap would have bought a level.
  for (int tap = 0; tap < 2; ++tap) {
    Tap(*ui.btnUpgrade);
    Step(0.2);
  }
  Settle();
  Step(0.6);
  auto* upgrade = Find<ArtifactUpgradeView>();
  ASSERT_TRUE(upgrade);
  auto& level = *upgrade->Ui().artifactUpgradeLevel;
  EXPECT_EQ(level._levelChangeBar->_txtBefore->text, "0") << "a second tap pays for nothing";
  Picture("ArtifactLevel");
  // The icon depends on what the artifact strengthens: attack for this one, the wall for its
  // neighbour. Going right and back left checks that the bar follows the choice.
  EXPECT_EQ(level._attrChangeBar->_imgIcon->sprite, level.attackIcon);
  Press(*upgrade->Ui().btnRight);  // the grail strengthens the wall
  EXPECT_EQ(level._attrChangeBar->_imgIcon->sprite, level.wallIcon);
  Picture("ArtifactWall");
  Press(*upgrade->Ui().btnLeft);
  // Ten presses lead from level 0 to the limit of 10, where the label for the next level gives way
  // to "已达上限".
  for (int i = 0; i < 10; ++i) Press(*level._btnUpgrade);
  EXPECT_EQ(level._levelChangeBar->_txtBefore->text, "10");
  EXPECT_EQ(level._levelChangeBar->_txtAfter->text, "已达上限");
  Press(*upgrade->Ui().generalBack->itemRoot->Children()[1]->Get<GeneralBackItem>());
  Picture("ArtifactStar");
  auto cost = upgrade->Ui().artifactUpgradeStar->_costItemRoot->Children();
  // The entry without tips is pressed first, so a popup left over from the other entry can't blur
  // the result.
  Press(*cost[1]->Get<Engine::Button>());
  EXPECT_FALSE(Find<ItemTipsView>()) << "artifacts have no tips";
  Press(*cost[0]->Get<Engine::Button>());
  EXPECT_TRUE(Find<ItemTipsView>());
  CloseTop<ItemTipsView>();
  Press(*upgrade->Ui().artifactUpgradeStar->_btnUpgrade);
  auto* success = Find<ArtifactUpgradeStarSuccessView>();
  ASSERT_TRUE(success);
  // The first star moves the level limit from 10 to 20.
  EXPECT_EQ(success->Ui().txtLevelLimitAfter->text, "20");
  Picture("ArtifactStarResult");
  CloseTop<ArtifactUpgradeStarSuccessView>();
  Press(*upgrade->Ui().generalBack->btnBack);
  EXPECT_FALSE(upgrade->IsOpen());
  // The artifact view stayed open underneath and has to show the levels bought on the upgrade
  // screen.
  EXPECT_EQ(ui.artifactInfo->_txtLevel->text, "10");
}

TEST_F(CommanderScreensTest, ALateAnswerLeavesThePlayersNewChoice) {
  PassChapter(4);
  Give({{100001, 1000000}, {100033, 100}, {100035, 200}, {231001, 30}, {231002, 10}, {260001, 1}});
  // Two stars for commander 1 come first, because commander 2 can be unlocked only with two stars
  // in total.
  for (int32_t id : {1, 1, 2}) Do(GameLogic::CommanderUpgradeStarCommand(Commander(id)));
  auto& commanders = Show<CommanderView>().Ui();
  Step(0.5);
  // The request is for commander 1, but commander 2 is chosen before it is answered. The next
  // press must raise commander 2. If the answer moved the choice back, the levels would be 3 and 1
  // instead of 2 and 2.
  Tap(*commanders.btnUpgradeLevel);
  ShownChildren(*commanders.roleItemRoot)[1]->Get<CommanderRoleItem>()->_toggle->SetOn(true);  // before the answer
  Settle();
  Press(*commanders.btnUpgradeLevel);
  EXPECT_EQ(Commander(1).Level, 2);
  EXPECT_EQ(Commander(2).Level, 2);

  auto& artifacts = Show<ArtifactUpgradeView>(MakeParam(ArtifactUpgradeViewParam{1})).Ui();
  Step(0.5);
  Tap(*artifacts.artifactUpgradeLevel->_btnUpgrade);
  // The handler is called directly, so the switch from artifact 1 to its neighbour 3 happens while
  // the first upgrade is still unanswered. Each of them must end at level 1.
  artifacts.btnRight->onClick();
  Settle();
  Press(*artifacts.artifactUpgradeLevel->_btnUpgrade);
  EXPECT_EQ(Artifact(1).Level, 1);
  EXPECT_EQ(Artifact(3).Level, 1);
}

TEST_F(CommanderScreensTest, WallSkinsBorrowTheWidgetsOfArtifacts) {
  UseTables({{"tbdefensivewallskin", R"([{"Id": 4, "Name": "霜墙", "ItemId": 260005, "Stars": [
      {"Star": 1, "HPAddition": 100, "Desc": "one"}, {"Star": 2, "HPAddition": 250, "Desc": "two"}]}])"}});
  // Sent after the table is replaced, so that whatever is built from the configuration when it
  // loads sees the new row.
  Game().SendEvent<Modules::GameConfigLoadedEvent>();
  auto& popup =
      Show<ArtifactUpgradeStarSuccessView>(std::make_shared<ParamOf<ArtifactUpgradeStarSuccessViewParam>>(
                                               ArtifactUpgradeStarSuccessViewParam{.WallSkinId = 4, .WallSkinStar = 2}))
          .Ui();
  // The popup is told of star 2 alone. It takes 100 from star 1 for "before" and 250 from star 2
  // for "after", and the description is that of the new star.
  EXPECT_EQ(popup.txtLevelLimitBefore->text + " " + popup.txtLevelLimitAfter->text, "100 250");
  EXPECT_EQ(popup.artifactSkillInfo->_txtDesc->text, "two");

  auto& cell = *Engine::Assets::Current()
                    .LoadNow<Engine::Template>("ArtifactItem")
                    ->Instantiate(&UIManager::Instance().SafeArea())
                    .Get<ArtifactItem>();
  cell.SetData(WallSkinItemViewModel{.SkinId = 4, .IsOwned = true, .Star = 1, .IsGoIntoBattle = true});
  EXPECT_EQ(cell._txtName->text + cell._txtStatus->text, "霜墙已上阵");
  // The skin has one star, but two are shown, as many as its table row lists.
  EXPECT_EQ(ShownChildren(cell._generalStarBar->Object()).size(), 2u);
  // The same cell now gets an artifact that the player doesn't own. Name, status and level box
  // must all change, with nothing left of the wall skin.
  cell.SetData(ArtifactItemViewModel{.ArtifactId = 1});
  EXPECT_EQ(cell._txtName->text + cell._txtStatus->text, "寒灯未获得");
  EXPECT_FALSE(cell.levelBox->IsActive());
}

}  // namespace
}  // namespace App::Runtime::View
