/*
 * Follows one player through the screens about his looks and checks that the lobby beneath them
 * keeps up: a new hero joins the fan of cards, a new name appears at his portrait, and a new
 * language reaches all texts. Screens are opened on top of each other and left in reverse order.
 * The language is shared by the whole process, so it has to be set back at the end.
 */
#include <gtest/gtest.h>

#include "InTheGame.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "config/units/Heroes.h"
#include "features/looks/IIndividuationSystem.h"
#include "features/looks/screens/IndividuationView.h"
#include "features/looks/screens/LanguageView.h"
#include "features/looks/screens/RenameView.h"
#include "features/looks/screens/SettingView.h"
#include "game/core/text/LocalModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "ui/main/lobby/MainPlayerInfoSubView.h"
#include "ui/main/lobby/MainView.h"
#include "ui/main/lobby/MenuView.h"
#include "ui/main/rewards/GeneralRewardView.h"

using namespace App::Runtime;
using namespace App::Runtime::View;

namespace {

using LooksInTheGame = InTheGame;

TEST_F(LooksInTheGame, TheLobbyFollows) {
  Game().GetSystem<Modules::IChapterSystem>()->SetCanShowFeatureUnlockView(false);  // its popups would take the taps
  device.Wait(25);
  auto& lobby = *Device::Find<MainView>()->ViewObject();
  // Collects which rank pictures the lobby's cards show. They are compared by address, so the set
  // changes only when a different picture object appears or goes.
  auto fan = [&] {
    std::set<const void*> ranks;
    for (auto* card : lobby.GetAllBelow<LobbyCard>()) ranks.insert(card->imgRank->sprite.get());
    return ranks;
  };
  // With several heroes of the highest quality, max_element takes the first.
  const auto& best = *std::ranges::max_element(Rows().TbHero.DataList(), {}, &Cfg::HeroCfg::Quality);
  auto former = fan();
  Developer().GMAddItem(best.ItemId, 1, true);
  device.Until([&] { return fan() != former; });
  device.Wait(25);
  auto won = Ui<GeneralRewardView>().heroes->GetAllBelow<LobbyCard>();
  ASSERT_EQ(won.size(), 1u) << "he comes on his card";
  // The same picture object is expected on the reward and in the lobby, not merely a similar one.
  EXPECT_TRUE(fan().contains(won.front()->imgRank->sprite.get()));
  View::ViewUtility::CloseView("GeneralRewardView");
  auto& head = *lobby.GetBelow<MainPlayerInfoSubViewController>();
  Tap(*head.btnHeadPortrait);
  Tap(*Ui<IndividuationView>().playerInfoCtrl->BtnChangeName);
  Ui<RenameView>().InputField->SetText("Ada");
  Tap(*Ui<RenameView>().RenameBtn);
  // The portrait belongs to the lobby, so the name must reach it while other screens are still
  // open above.
  device.Until([&] { return head.txtPlayerName->text == "Ada"; });

  Tap(*Ui<IndividuationView>().BtnSetting);
  Tap(*Ui<SettingView>().btnLanguage);
  Tap(*Ui<LanguageView>().EngBtn);
  EXPECT_EQ(LocalModel::Language(), LanguageType::Eng);
  Tap(*Ui<LanguageView>().BackBtn);
  Tap(*Ui<SettingView>().btnClose);
  Developer().GMChapterSetHighestPassed(2, Cfg::ChapterType::Normal);
  device.Wait(25);
  auto& page = *Device::Find<IndividuationView>()->ViewObject();
  EXPECT_TRUE(page.GetAllBelow<FeatureButton>().empty()) << "club and invitations need other programs";
  Tap(*Ui<IndividuationView>().generalBack->btnBack);
  const auto& names = *Game().GetSystem<Modules::IIndividuationSystem>();
  // The screens were built in Chinese, so a text that was not renewed after the switch is found
  // here, with its object's name in the message.
  for (Engine::SceneObject* open : {&lobby, &page, Device::Find<MenuView>()->ViewObject()})
    for (auto* text : open->GetAllBelow<Engine::Text>())
      EXPECT_EQ(names.GetChineseCharacterCount(text->text), 0) << text->Object().name << ": " << text->text;
  LocalModel::ChangeLanguage(LanguageType::Chs);  // for the tests that follow
}

}  // namespace
