/*
 * Goes through the screens where players change their name, portrait, frame, title, settings,
 * language and outfits, and where they see each other. Input goes through the controls and the
 * results are read from both the screen and the models behind it. Views are closed and opened
 * again to check what they remember and what they refresh, and the tests go on using references to
 * controls taken the first time. State shared by the whole program, such as the language and the
 * global events, is put back before a test ends.
 */
#include "LooksTest.h"
#include "features/commander/CommanderCommands.h"
#include "features/heroes/screens/HeroTipsView.h"
#include "features/looks/GiftPackCodeExchangeEvent.h"
#include "features/looks/IIndividuationSystem.h"
#include "features/looks/decorations/DecorationModel.h"
#include "features/looks/decorations/DecorationSubView.h"
#include "features/looks/decorations/DecorationTipView.h"
#include "features/looks/decorations/DecorationUpStarView.h"
#include "features/looks/decorations/DecorationView.h"
#include "features/looks/screens/IndividuationDecorateView.h"
#include "features/looks/screens/IndividuationSettingView.h"
#include "features/looks/screens/IndividuationView.h"
#include "features/looks/screens/LanguageView.h"
#include "features/looks/screens/PlayerDetailView.h"
#include "features/looks/screens/RenameView.h"
#include "features/looks/screens/SettingView.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/services/audio/AudioManager.h"
#include "game/looks.pb.h"
#include "net/feature_api/SocialApis.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {
namespace {

using Modules::LooksTest;

struct LookScreensTest : LooksTest {
  // Reads the data behind the list, so it also covers entries that have no cell on the screen. The
  // index is the same as for Cell.
  static const std::vector<LookCellData>& Cells(const LookPicker& picker) {
    return ListAdapter<LookCell, LookCellData>::On(*picker.list).Items();
  }
  // Gives the cell shown for an index and dereferences it at once, so the entry has to be in view.
  static LookCell& Cell(const LookPicker& picker, int index) { return *picker.list->CellOf(index)->Get<LookCell>(); }
};

TEST_F(LookScreensTest, ThePlayerGetsANameAndAFace) {
  Give({{250002, 1}});
  auto& page = Show<IndividuationView>();
  Step(0.5);
  Picture("Player");
  Press(*page.Ui().playerInfoCtrl->BtnChangeName);
  auto* rename = Find<RenameView>();
  ASSERT_TRUE(rename);
  // Kept for the whole test. It is read again after the dialog has been closed and reopened, so
  // the dialog must come back with the same controls.
  auto& naming = rename->Ui();
  EXPECT_EQ(naming.RenameNum->text, "今日已改名: 0/3 次");
  EXPECT_EQ(naming.RenameBtn->name->text, "免费");

  using Case = std::pair<std::string, std::string>;
  // Each name fails for one reason. The wide space counts as empty, and the five wide commas are 3
  // wide each, which makes 15 where 14 are allowed.
  for (auto& [name, answer] : {Case{"　", "昵称不能为空！"},
                               {Looks().PlayerName(), "该昵称与当前昵称一致！"},
                               {"a b", "昵称不能含有空格！"},
                               {"，，，，，", "昵称最长为14个英文字符或7个中文字符！"}}) {
    naming.InputField->SetText(name);
    Press(*naming.RenameBtn);
    EXPECT_EQ(Toasts(), answer);
  }
  // Eight characters would be 16 wide, so the field itself cuts the text to seven, which is
  // exactly 14, and says why before the button is pressed.
  naming.InputField->SetText("一二三四五六七八");
  EXPECT_EQ(naming.InputField->GetText(), "一二三四五六七");
  EXPECT_EQ(Toasts(), "昵称最长为14个英文字符或7个中文字符！");
  naming.InputField->SetText("<b>Ada");
  naming.InputField->SetText("Ada");
  Picture("Rename");
  Press(*naming.RenameBtn);
  EXPECT_FALSE(rename->IsOpen());
  EXPECT_EQ(page.Ui().playerInfoCtrl->txtName->text, "Ada");

  Press(*page.Ui().playerInfoCtrl->BtnChangeName);
  EXPECT_EQ(naming.RenameNum->text, "今日已改名: 1/3 次");
  // The first change was free; from the second on the button shows the price.
  EXPECT_EQ(naming.RenameBtn->name->text, "100");
  Picture("RenamePaid");
  Find<RenameView>()->Close();
  Step(0.5);

  Press(*page.Ui().playerInfoCtrl->BtnChangeHeadFrame);
  auto* wardrobe = Find<IndividuationDecorateView>();
  ASSERT_TRUE(wardrobe);
  auto& ui = wardrobe->Ui();
  Picture("Portraits");
  auto& portraits = *ui.generalAvatorItem;
  ASSERT_EQ(Cells(portraits).size(), 55u);
  EXPECT_FALSE(portraits.UseBtn->Object().IsActive() || portraits.InUse->IsActive()) << "none is chosen yet";
  // Chosen by id instead of being pressed, because the last of 55 entries needn't have a cell in
  // view. It is locked, so the reason appears in place of the button.
  portraits.Choose(Cells(portraits).back().Id);
  EXPECT_FALSE(portraits.UseBtn->Object().IsActive());
  EXPECT_EQ(portraits.Desc->text, "拥有该指挥官后解锁");
  Press(Cell(portraits, 1));
  Press(*portraits.UseBtn);
  EXPECT_EQ(Looks().CurrHeadPortrait(), Cells(portraits)[1].Id);
  // Both cells are checked, since the mark has to leave the old portrait as well as reach the new
  // one.
  EXPECT_TRUE(Cell(portraits, 1).Check->IsActive());
  EXPECT_FALSE(Cell(portraits, 0).Check->IsActive());

  Press(*ui.Btn_toFrame);
  EXPECT_FALSE(portraits.Object().IsActive());
  auto& frames = *ui.generalFrameItem;
  ASSERT_EQ(Cells(frames).size(), 6u);
  // Index 1 is the frame 250002 given at the start. Index 2 is still locked and is won further
  // down.
  Press(Cell(frames, 1));
  Picture("Frames");
  Press(*frames.UseBtn);
  EXPECT_EQ(Looks().CurrHeadFrame(), 250002);
  EXPECT_TRUE(frames.InUse->IsActive());
  EXPECT_TRUE(Cell(frames, 2).Lock->IsActive());

  wardrobe->Close();
  Step(0.5);
  // Given while the wardrobe is closed, so it has to refresh its cells when it opens. The count of
  // six then shows that the entries weren't added a second time.
  Give({{250003, 1}});
  Press(*page.Ui().playerInfoCtrl->BtnChangeHeadFrame);
  EXPECT_TRUE(frames.Object().IsActive()) << "it opens as it was left";
  EXPECT_FALSE(Cell(frames, 2).Lock->IsActive()) << "won since the wardrobe was open";
  EXPECT_EQ(Cells(frames).size(), 6u);
  Picture("FramesAgain");
}

TEST_F(LookScreensTest, SettingsAreKept) {
  auto& settings = Show<SettingView>();
  auto& ui = settings.Ui();
  auto& audio = Kestrel::Core::Audio::AudioManager::Instance();
  Settle();
  EXPECT_TRUE(ui.codeGroup->IsActive());
  Picture("Settings");
  // The music is switched off and on again. That proves the toggle works without touching the
  // sounds, and it leaves the shared audio manager as it was.
  Press(*ui.btnMusic->button);
  EXPECT_FALSE(audio.IsMusicOn());
  EXPECT_TRUE(audio.IsSoundOn());
  Press(*ui.btnMusic->button);
  EXPECT_TRUE(audio.IsMusicOn());

  int64_t gems = Game().GetSystem<Modules::IItemSystem>()->GetItemCount(100002);
  int accepted = 0;
  // Registered with the global event system, outside the game that belongs to this test, so that
  // accepted codes can be counted.
  auto counting = Brook::Runtime::TypeEventSystem::Global().Register<Modules::GiftPackCodeExchangeEvent>(
      [&](const auto&) { ++accepted; });
  // Types a code, presses the button and returns the toast, so each case reads as one line.
  auto redeem = [&](const std::string& code) {
    ui.inputField->SetText(code);
    Press(*ui.btnRedeemUse);
    return Toasts();
  };
  EXPECT_EQ(redeem("  "), "兑换码不能为空！");
  EXPECT_EQ(redeem("NONSENSE"), "兑换码不存在");
  // The spaces around the code are removed in the field as well. One event and 200 gems show that
  // the two wrong codes before it had no effect.
  redeem(" KESTREL ");
  EXPECT_EQ(ui.inputField->GetText(), "KESTREL");
  EXPECT_EQ(accepted, 1);
  EXPECT_EQ(Game().GetSystem<Modules::IItemSystem>()->GetItemCount(100002), gems + 200);
  // The handler writes to a local variable by reference, so it has to go before the test returns.
  counting.Unregister();
}

TEST_F(LookScreensTest, ALanguageChangesWhatIsOpen) {
  // The texts of the languages are loaded first, because the views are to be translated while they
  // are open.
  loop.RunUntilDone(LocalModel::Config());
  auto& page = Show<IndividuationView>();
  Press(*page.Ui().BtnSetting);
  Press(*Find<SettingView>()->Ui().btnLanguage);
  auto& ui = Find<LanguageView>()->Ui();
  EXPECT_EQ(ui.Text_Language->text, "简体中文");
  Picture("Languages");
  Press(*ui.EngBtn);
  EXPECT_EQ(ui.Text_Language->text, "English");
  EXPECT_EQ(LocalModel::Language(), LanguageType::Eng);
  Picture("English");
  auto& system = *Game().GetSystem<Modules::IIndividuationSystem>();
  // Looks at each text below both open views and expects no Chinese character in it. The player's
  // name is left out, since it isn't translated.
  for (Engine::SceneObject* open : {page.ViewObject(), Find<SettingView>()->ViewObject()})
    for (auto* text : open->GetAllBelow<Engine::Text>())
      if (text != page.Ui().playerInfoCtrl->txtName.Get())
        EXPECT_EQ(system.GetChineseCharacterCount(text->text), 0) << text->text;
  // The language is shared by the program, and other tests compare Chinese texts, so it is set
  // back.
  Press(*ui.ChBtn);
}

TEST_F(LookScreensTest, ATitleIsChosen) {
  Give({{280002, 1}});
  auto& page = Show<IndividuationView>();
  Press(*page.Ui().btnTitle);
  auto* looks = Find<IndividuationSettingView>();
  ASSERT_TRUE(looks);
  auto& ui = looks->Ui();
  // Collects the cells anew on each call, because switching the tab fills the list with others.
  auto cells = [&] { return ui.list->Object().GetAllBelow<LookCell>(); };
  Press(*ui.NickNameTog);
  ASSERT_EQ(cells().size(), 5u);
  EXPECT_FALSE(ui.UseBtn->Object().IsActive());
  Press(*cells()[0]);
  EXPECT_EQ(ui.Name->text, "城墙守望") << "the player's own come first";
  EXPECT_EQ(ui.Desc->text, "获得方式：<color=#FED845>通关第4章</color>");
  EXPECT_EQ(ui.NickNameDuration->text, "持续时长：<color=#7CCE46>永久</color>");
  Press(*ui.UseBtn);
  EXPECT_EQ(Looks().CurrNickName(), 280002);
  EXPECT_EQ(ui.UseBtn->name->text, "使用中");
  Picture("Titles");
  // This title isn't owned, so the button disappears although a title is in use.
  Press(*cells()[1]);
  EXPECT_FALSE(ui.UseBtn->Object().IsActive());
  looks->Close();
  Step(0.5);
  EXPECT_EQ(page.Ui().txtTitle->text, "城墙守望");
  Picture("PlayerWithTitle");

  Press(*page.Ui().btnTitle);
  // The view was left on the titles. Unlike the wardrobe, which reopens where it was left, it
  // starts from its first tab.
  EXPECT_TRUE(ui.HeadPortraitTog->IsOn()) << "it always begins with the portraits";
  EXPECT_GT(cells().size(), 10u);
  Picture("Looks");
}

TEST_F(LookScreensTest, PlayersSeeEachOther) {
  PassChapter(4);
  Give({{260001, 1}, {260005, 1}, {230002, 1}, {233001, 1}});
  // The star comes before the switch: the skin has to be unlocked before it can be put on.
  Do(GameLogic::CommanderSkinUpgradeStarCommand(*Game().GetModel<Modules::ICommanderModel>()->GetCommander(1)));
  Do(GameLogic::CommanderSkinSwitchCommand(*Game().GetModel<Modules::ICommanderModel>()->GetCommander(1)));
  // From here on the viewer is another account, and what it sees of the first player has to come
  // through the API.
  Enter("bob");
  // Copies the reply for the view, so the caller can show the same data again later.
  auto card = [this](const Protobuf::GetPlayerDetailDataResponse& data) -> PlayerDetailViewController& {
    auto details =
        std::make_shared<Modules::PlayerDetailData>(std::make_shared<Protobuf::GetPlayerDetailDataResponse>(data));
    return Show<PlayerDetailView>(MakeParam(PlayerDetailViewParam{details})).Ui();
  };
  Protobuf::GetPlayerDetailDataResponse ada;
  bool refused = false;
  auto& api = *Game().GetUtility<ApiEndPoint>()->LeaderBoardApi;
  // The callbacks write to locals of this test by reference, so Settle has to let them run before
  // the values are read.
  api.GetPlayerDetailData(
      110000102, 2, [&](const auto& reply) { ada = *reply.template Get<Protobuf::GetPlayerDetailDataResponse>(); });
  api.GetPlayerDetailData(9999902, 2, [&](const auto& reply) { refused = !reply.Succeeded(); });
  Settle();
  EXPECT_TRUE(refused);
  ada.mutable_info_data()->set_name("<b>Ada</b>");
  // Three towers are added, one of them without stars. The card shows two, so a tower with 0 stars
  // is left out.
  for (auto [id, star] : std::map<int32_t, int32_t>{{1, 1}, {2, 0}, {3, 2}}) {
    auto& tower = *ada.add_defensive_tower_data_list();
    tower.set_id(id);
    tower.set_star(star);
  }

  auto& ui = card(ada);
  Step(0.5);
  Picture("Card");
  EXPECT_EQ(ui.playerInfoCtrl->txtName->text, "<b>Ada</b>");
  EXPECT_FALSE(ui.playerInfoCtrl->txtName->markup) << "players write what they like";
  EXPECT_FALSE(ui.playerInfoCtrl->BtnChangeName->Object().IsActive());
  EXPECT_EQ(ui.txtNormalProcess->text, "4章");
  EXPECT_EQ(ShownChildren(*ui.playerCommanderCtrl->cells).size(), 2u);
  EXPECT_EQ(ShownChildren(*ui.commanderSkinCtrl->cells).size(), 1u);
  EXPECT_EQ(ShownChildren(*ui.playerArtifactCtrl->cells).size(), 3u);
  EXPECT_EQ(ShownChildren(*ui.playerTowerCtrl->cells).size(), 2u);
  // Position 0 is the bottom and 1 the top. The card is left scrolled down so that the next
  // opening can prove that it starts from the top again.
  ui.Object().GetBelow<Engine::ScrollView>()->SetVerticalPosition(0);
  Step(0.2);
  Picture("CardBelow");
  Find<PlayerDetailView>()->Close();
  Step(0.5);
  EXPECT_FLOAT_EQ(card(ada).scrollRect->VerticalPosition(), 1) << "each time from the top";

  // Only the flag and the power are set, and the other fields read as their protobuf defaults. The
  // card has to hide the sections it knows nothing about instead of showing empty ones.
  Protobuf::GetPlayerDetailDataResponse robot;
  robot.set_is_robot(true);
  robot.set_power(1234);
  auto& unknown = card(robot);
  EXPECT_EQ(unknown.EquipHero->commanderInfo->_txtBattlePower->text, "1234");
  for (Engine::SceneObject* part :
       {&unknown.EquipHero->commanderInfo->_txtName->Object(), &unknown.playerInfoCtrl->Object(),
        unknown.progressGroup.Get(), unknown.playerWallCtrl.Get(), &unknown.playerCommanderCtrl->Object(),
        &unknown.playerTowerCtrl->Object()})
    EXPECT_FALSE(part->IsActive()) << part->name;
}

TEST_F(LookScreensTest, HeroesAreDressed) {
  constexpr int32_t Gown = 281112;
  // Three are given and the star view later shows 2, as one of them became the outfit itself.
  Give({{Gown, 3}});
  // Takes the way of the player, through the hero's tips, and returns the controls of the wardrobe
  // that opens.
  auto open = [&](int32_t hero) -> DecorationViewController& {
    Press(*Show<HeroTipsView>(MakeParam(HeroTipsViewParam{.HeroId = hero})).Ui().btnWardrobe);
    return Find<DecorationView>()->Ui();
  };
  auto& king = Show<HeroTipsView>(MakeParam(HeroTipsViewParam{.HeroId = 113}));
  EXPECT_FALSE(king.Ui().btnWardrobe->Object().IsActive()) << "there is nothing that fits him";
  auto& wardrobe = open(112);
  EXPECT_FALSE(Game().GetModel<Modules::IHeroModel>()->GetHero(112)->IsOwned) << "he can be dressed before he comes";
  EXPECT_EQ(wardrobe.HeroName->text, "飞雪女王");
  EXPECT_FALSE(Game().GetModel<Modules::DecorationModel>()->HasRedDot(Modules::DecorationType::Clothes))
      << "he has seen what is new";
  auto& list = Find<DecorationSubView>()->Ui();
  // Finds the first item of the list on each call, so it follows the list when another hero or tab
  // is shown.
  auto item = [&]() -> DecorationItem& { return *list.list->Object().GetBelow<DecorationItem>(); };
  Press(*item().GoToBtn);
  EXPECT_EQ(Toasts(), "幻化成功");
  EXPECT_EQ(item().GoToBtn->name->text, "卸下");
  Picture("Wardrobe");
  // Clearing the model first makes sure that the outfit found afterwards was loaded by Enter and
  // isn't a leftover.
  Game().GetModel<Modules::DecorationModel>()->ClearData();
  Enter();
  EXPECT_NE(Game().GetModel<Modules::DecorationModel>()->Worn(112), 0) << "the next day, too";

  Press(*item().UpStarBtn);
  auto& stars = Find<DecorationUpStarView>()->Ui();
  EXPECT_EQ(stars.ItemNumText->text, "<color=#37FF51>2</color>");
  Picture("WardrobeStar");
  Press(*stars.UpStarBtn);
  EXPECT_FALSE(Find<DecorationUpStarView>()) << "it closes itself";
  // The first star has used up so much that the second can't be paid. The view stays open on a
  // refusal, whereas success closes it.
  Press(*item().UpStarBtn);
  Press(*Find<DecorationUpStarView>()->Ui().UpStarBtn);
  EXPECT_EQ(Toasts(), "材料不够");
  Find<DecorationUpStarView>()->Close();
  Step(0.5);
  Give({{Gown, 4}});
  // Right and then left leads back to the same hero after the gift, and the next press again
  // concerns her outfit.
  for (auto& arrow : {wardrobe.RightBtn, wardrobe.LeftBtn}) Press(*arrow);
  Press(*item().UpStarBtn);
  Press(*Find<DecorationUpStarView>()->Ui().UpStarBtn);
  // Opened once more with nothing left to raise. The stars reference from the first opening is
  // read here, so the view has to be the same one.
  Press(*item().UpStarBtn);
  EXPECT_TRUE(stars.TipsObj->IsActive()) << "it has all stars";
  Picture("WardrobeStars");
  Press(*stars.TipsBtn);
  ASSERT_TRUE(Find<DecorationTipView>()) << "what its stars have changed";
  Find<DecorationTipView>()->Close();
  Step(0.5);
  Find<DecorationUpStarView>()->Close();
  Step(0.5);
  Press(*item().GoToBtn);
  EXPECT_EQ(item().GoToBtn->name->text, "幻化");

  // The next hero has an outfit that isn't owned, so its item shows how to get it.
  Press(*wardrobe.RightBtn);
  EXPECT_EQ(wardrobe.HeroName->text, "怒火国王");
  EXPECT_TRUE(item().LockTips->IsActive());
  Press(*wardrobe.WeaponBtn);
  EXPECT_TRUE(list.empty->IsActive());
  // A second step to the right returns to the first hero, so the arrows go round in a circle of
  // two.
  Press(*wardrobe.RightBtn);
  EXPECT_EQ(wardrobe.HeroName->text, "飞雪女王");

  // Asking for the tips of an outfit by item id has to open the view for decorations.
  Game().GetSystem<Modules::IItemSystem>()->ShowItem({.ItemId = Gown}, nullptr);
  Step(0.5);
  EXPECT_EQ(Find<DecorationTipView>()->Ui().Title->text, "飞雪女王·礼服");
  Picture("WardrobeTip");
}

}  // namespace
}  // namespace App::Runtime::View
