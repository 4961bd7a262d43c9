#include "LooksTest.h"
#include "features/looks/GiftPackCodeExchangeEvent.h"
#include "features/looks/screens/IndividuationDecorateView.h"
#include "features/looks/screens/IndividuationView.h"
#include "features/looks/screens/LanguageView.h"
#include "features/looks/screens/RenameView.h"
#include "features/looks/screens/SettingView.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/services/audio/AudioManager.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {
namespace {

using Modules::LooksTest;

struct LookScreensTest : LooksTest {
  /// Taps and lets the server answer.
  void Press(const Engine::Component& widget) {
    Step(1.1);  // buttons wait a second between two taps
    Tap(widget);
    Settle();
    Step(0.6);
  }
  /// The cells of a list of portraits or frames, without the one that they are copied from.
  template <class Cell>
  static std::vector<Cell*> Cells(Engine::SceneObject& bag) {
    auto cells = bag.GetAllBelow<Cell>(true);
    cells.erase(cells.begin());
    return cells;
  }
};

TEST_F(LookScreensTest, ThePlayerGetsANameAndAFace) {
  Give({{250002, 1}});
  auto& page = Show<IndividuationView>();
  Step(0.5);
  Picture("Player");
  Press(*page.Ui().playerInfoCtrl->BtnChangeName);
  auto* rename = Find<RenameView>();
  ASSERT_TRUE(rename);
  auto& naming = rename->Ui();
  EXPECT_EQ(naming.RenameNum->text, "今日已改名: 0/3 次");
  EXPECT_EQ(naming.RenameBtn->name->text, "免费");

  using Case = std::pair<std::string, std::string>;
  for (auto& [name, answer] : {Case{"　", "|昵称不能为空！"},
                               {Looks().PlayerName(), "该昵称与当前昵称一致！"},
                               {"a b", "昵称不能含有空格！"},
                               {"，，，，，", "昵称长度最多七个汉字或14个中文字符"}}) {
    naming.InputField->SetText(name);
    Press(*naming.RenameBtn);
    EXPECT_EQ(Toasts(), answer);
  }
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
  EXPECT_EQ(naming.RenameBtn->name->text, "100");
  Picture("RenamePaid");
  Find<RenameView>()->Close();
  Step(0.5);

  Press(*page.Ui().playerInfoCtrl->BtnChangeHeadFrame);
  auto* wardrobe = Find<IndividuationDecorateView>();
  ASSERT_TRUE(wardrobe);
  auto& ui = wardrobe->Ui();
  Picture("Portraits");
  auto portraits = Cells<AvatorItem>(*ui.avatorBag);
  ASSERT_EQ(portraits.size(), 55u);
  EXPECT_TRUE(ui.generalAvatorItem->InUseA->IsActive()) << "the worn one is chosen at first";
  portraits.back()->ChooseHeadPortrait(portraits.back()->AvatorID);
  EXPECT_FALSE(ui.generalAvatorItem->Btn_AvatorChosse->Object().IsActive());
  EXPECT_EQ(ui.generalAvatorItem->tempAvatorDesc->text, "拥有该指挥官后解锁");
  Press(*portraits[1]);
  Press(*ui.generalAvatorItem->Btn_AvatorChosse);
  EXPECT_EQ(Looks().CurrHeadPortrait(), portraits[1]->AvatorID);
  EXPECT_TRUE(portraits[1]->TempShow->IsActive());
  EXPECT_FALSE(portraits[0]->TempShow->IsActive());

  Press(*ui.Btn_toFrame);
  auto frames = Cells<FrameItem>(*ui.frameBag);
  ASSERT_EQ(frames.size(), 3u);
  Press(*frames[1]);
  Picture("Frames");
  Press(*ui.generalFrameItem->Btn_FrameChoose);
  EXPECT_EQ(Looks().CurrHeadFrame(), 250002);
  EXPECT_TRUE(ui.generalFrameItem->InUseF->IsActive());
}

TEST_F(LookScreensTest, SettingsAreKept) {
  auto& settings = Show<SettingView>();
  auto& ui = settings.Ui();
  auto& audio = Kestrel::Core::Audio::AudioManager::Instance();
  Settle();
  EXPECT_TRUE(ui.codeGroup->IsActive());
  Picture("Settings");
  Press(*ui.btnMusic->button);
  EXPECT_FALSE(audio.IsMusicOn());
  EXPECT_TRUE(audio.IsSoundOn());
  Press(*ui.btnMusic->button);
  EXPECT_TRUE(audio.IsMusicOn());

  int64_t gems = Game().GetSystem<Modules::IItemSystem>()->GetItemCount(100002);
  int accepted = 0;
  auto counting = Brook::Runtime::TypeEventSystem::Global().Register<Modules::GiftPackCodeExchangeEvent>(
      [&](const auto&) { ++accepted; });
  auto redeem = [&](const std::string& code) {
    ui.inputField->SetText(code);
    Press(*ui.btnRedeemUse);
    return Toasts();
  };
  EXPECT_EQ(redeem("  "), "兑换码不能为空！");
  EXPECT_EQ(redeem("NONSENSE"), "兑换码不存在");
  redeem(" KESTREL ");
  EXPECT_EQ(accepted, 1);
  EXPECT_EQ(Game().GetSystem<Modules::IItemSystem>()->GetItemCount(100002), gems + 200);
  counting.Unregister();
}

TEST_F(LookScreensTest, ALanguageChangesWhatIsOpen) {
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
  for (Engine::SceneObject* open : {page.ViewObject(), Find<SettingView>()->ViewObject()})
    for (auto* text : open->GetAllBelow<Engine::Text>())
      if (text != page.Ui().playerInfoCtrl->txtName.Get())
        EXPECT_EQ(system.GetChineseCharacterCount(text->text), 0) << text->text;
  Press(*ui.ChBtn);
}

}  // namespace
}  // namespace App::Runtime::View
