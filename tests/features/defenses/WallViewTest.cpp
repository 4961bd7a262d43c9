/*
 * Raises the defensive wall and changes its appearance through the wall's screens, checking the
 * model and the texts of the buttons. One test follows the looks that come with the wall's level,
 * the other a skin that is activated with items, raised by stars and worn over those looks. Heroes
 * are raised first, since their total level limits how far the wall can go.
 */
#include "DefensesTest.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeStarSuccessView.h"
#include "features/defenses/wall/screens/DefensiveWallSkinUnlockView.h"
#include "features/defenses/wall/screens/DefensiveWallUpgradeView.h"
#include "features/defenses/wall/screens/DefensiveWallView.h"
#include "ui/kit/Children.h"
#include "ui/main/tips/SkinTipsView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

struct WallViewTest : DefensesTest {
  void Tab(DefensiveWallView& view, size_t index) {
    Press(*ShownChildren(*view.Ui().generalBack->itemRoot)[index]->Get<GeneralBackItem>());
    Step(0.4);
  }
};

TEST_F(WallViewTest, ANewBandBringsItsLook) {
  RaiseHeroes(265);
  // Four upgrades take the wall from level 1 to 5, so the press on the button below builds level
  // 6, the first with a new look.
  for (int level = 2; level <= 5; ++level) After([] { Builder().UpgradeLevel(); });
  auto& view = Show<DefensiveWallView>();
  auto& ui = view.Ui();
  Step(0.5);
  EXPECT_EQ(ui.txtHpBefore->text, "城墙耐久：2000");
  Picture("Wall");
  Press(*ui.btnBuild);
  Step(0.5);
  // The view of the upgrade and the offer of the look are open together, so the offer has to be
  // answered before the other can be closed.
  auto* built = Find<DefensiveWallUpgradeView>();
  ASSERT_TRUE(built);
  auto* offer = Find<DefensiveWallSkinUnlockView>();
  ASSERT_TRUE(offer);
  Picture("WallLook");
  Press(*offer->Ui().btnConfirm);
  Step(0.8);
  Picture("WallBuilt");
  built->Close();
  Step(0.8);
  EXPECT_EQ(Wall().CurrentSkinLevel(), 6);
  Tab(view, 1);
  Picture("WallLooks");
  auto looks = ShownChildren(*ui.skins);
  // The looks begin at levels: the first at 1, the second at 6, and the third is not reached yet.
  ASSERT_EQ(looks.size(), 3u);
  EXPECT_EQ(looks[1]->Get<DefensiveWallSkinListItem>()->btnUse->name->text, "使用中");
  EXPECT_TRUE(looks[2]->Get<DefensiveWallSkinListItem>()->goNoObtained->IsActive());
  Press(*looks[0]->Get<DefensiveWallSkinListItem>()->btnUse);
  EXPECT_EQ(Wall().CurrentSkinLevel(), 1);

  Tab(view, 0);
  while (Builder().CanUpgrade()) After([] { Builder().UpgradeLevel(); });
  Step(0.5);
  // The upgrades made behind the view may have opened this one again, and it would lie over the
  // button pressed next.
  if (auto* again = Find<DefensiveWallUpgradeView>()) again->Close();
  Step(0.5);
  Picture("WallLocked");
  Press(*ui.btnBuild);
  EXPECT_THAT(Toasts(), testing::HasSubstr("英雄总等级达到"));
}

TEST_F(WallViewTest, ASkinIsActivatedRaisedAndWorn) {
  RaiseHeroes(1150);
  // Two pieces cover the activation and one star after it, so a second tap that got through would
  // find the means to pay.
  Give({{FrostWall, 2}});
  auto& view = Show<DefensiveWallView>();
  auto& skin = *view.Ui().realSkin;
  Tab(view, 2);
  EXPECT_EQ(view.Ui().txtName->text, "霜晶城");
  Picture("WallSkinLocked");
  Press(*skin.btnStar);
  skin.btnStar->Button().onClick();  // a second tap, which would pay for a star
  Settle();
  EXPECT_EQ(Wall().GetSkinStar(FrostWall), 1);
  EXPECT_FALSE(Find<ArtifactUpgradeStarSuccessView>()) << "only later stars are celebrated";
  Press(*skin.btnWear);
  EXPECT_EQ(skin.btnWear->name->text, "已使用");
  Press(*skin.btnStar);
  Step(0.5);
  auto* star = Find<ArtifactUpgradeStarSuccessView>();
  ASSERT_TRUE(star);
  Picture("WallSkinStar");
  star->Close();
  Step(0.5);
  Picture("WallSkin");
  Press(*view.Ui().btnLeft);
  EXPECT_EQ(view.Ui().txtName->text, "日曜城") << "round to the last one";
  Tab(view, 1);
  auto& look = *ShownChildren(*view.Ui().skins)[0]->Get<DefensiveWallSkinListItem>();
  // The wall's look and the skin are kept apart: wearing a skin leaves the look chosen underneath.
  EXPECT_EQ(look.btnUse->name->text, "使用中") << "below the skin";

  Game().GetSystem<IItemSystem>()->ShowItem({.ItemId = FrostWall}, nullptr);  // as cells of rewards do
  Step(0.5);
  auto* tips = Find<CommanderSkinTipsView>();
  ASSERT_TRUE(tips);
  EXPECT_EQ(tips->Ui().normalSkill->txtSkillDesc->text, "敌人移动速度降低3%。");
  Picture("WallSkinTips");
}

}  // namespace
}  // namespace App::Runtime::View
