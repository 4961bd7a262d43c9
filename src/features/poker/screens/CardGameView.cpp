/*
 * Forms the frame around a card game: showing the screen clears the previous game and calls
 * StartGame, the derived class plays and calls ShowResult, and closing sends Total. The back
 * button and the last item of the resource bar ask before leaving, while btnExitGame closes at
 * once. moves_ is shared with the derived classes and is ended before the table is cleared or the
 * score is sent.
 */
#include "features/poker/screens/CardGameView.h"

#include "config/ItemType.h"
#include "features/poker/IPokerDungeonModel.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/poker/IPokerDungeonSystem.h"
#include "net/transport/ApiManager.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::ItemType;

void PlaySound(std::string name) {
  Kestrel::Core::Audio::AudioManager::Instance().PlayOneShot(std::move(name)).Forget();
}

void CardGameView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::PokerChallenge, ItemType::Chips, ItemType::Gem});
  // The button to the shop leaves the game, too, so it asks first.
  Ui().resBar->items->Children().back()->Get<Engine::Button>()->SetClick([this] { ShowExitGameTip(); });
  Ui().generalBack->Set([this] { ShowExitGameTip(); });
  Ui().btnExitGame->Init([this] { Close(); });
  Ui().btnInQustion->SetClick([this] {
    UIManagerExtension::OpenInfoPopup({.Title = "规则", .Content = Rules(GetModel<IPokerDungeonModel>()->GetSetting())})
        .Forget();
  });
}

void CardGameView::OnShow() {
  // A sequence still running would go on moving cards and dealing in the new game.
  moves_.End();
  Ui().totalScore->text = "0";
  Ui().gameOverPage->SetActive(false);
  size_t ground = Params().IsChamp ? 1 : 0;
  // If the list has no entry for this mode, the background stays as it is.
  if (ground < Ui().gameBgList.size()) Ui().imgGameBg->sprite = Engine::SpriteSource()(Ui().gameBgList[ground]);
  Ui().generalHeroItem->DestroyAllHeroItems();
  Ui().generalHeroItem->HideAllVfx();
  // Comes last because it may deal at once, and the clearing above would remove those cards.
  StartGame();
}

/// Reports the score, however the screen is closed.
void CardGameView::OnClose() {
  moves_.End();
  // Runs before the base class closes the screen, since it reads Params and the total.
  TellScore();
  RecordScreen::OnClose();
}

/// The system of the hall sends the score, because the screen may be gone before the answer.
void CardGameView::TellScore() {
  GetSystem<IPokerDungeonSystem>()->GetReward("", true, false, 0, WholeScore(Total()), Params().IsChamp).Forget();
}

double CardGameView::HeroMultiple() const {
  // Dividing by 1000.0 keeps the fraction: a total level of 250 gives 1.25, where an integer
  // division would give 1.
  return Params().IsChamp ? 1 : 1 + GetModel<IHeroModel>()->GetTotalLevel() / 1000.0;
}

void CardGameView::ShowResult(std::string_view total) {
  Kestrel::App::Api::ApiManager::Keep([this] { TellScore(); });  // the game may end before the screen closes
  Ui().gameOverPage->SetActive(true);
  Ui().txtTotalScore->text = total;
  Ui().generalHeroItem->HideAllVfx();
  // The page needs at least one child. Just the first one pops up, from 0.3 to full size.
  Engine::SceneObject& page = *Ui().gameOverPage->Children().front();
  page.SetLocalScale({0.3f, 0.3f, 1});
  Engine::TweenScale(page, {1, 1, 1}, 2).SetEase(Engine::Ease::OutElastic).SetTime(Engine::TimeMode::Real);
  PlaySound("LevelUp");
}

void CardGameView::SetOn(GeneralButton& button, bool isOn) {
  button.SetInteractable(isOn);
  button.SetTextColor(isOn ? Engine::Color::White : Engine::Color::Gray);
}

void CardGameView::ShowExitGameTip() {
  // The answer may come when the screen has already gone, hence IfStillOpen around Close.
  UIManagerExtension::OpenConfirmPopup({.Title = "提示",
                                        .Content = "您确定要中途退出游戏吗？",
                                        .BtnConfirmCallback = IfStillOpen(*this, [this] { Close(); }),
                                        .ShowCloseButton = true})
      .Forget();
}

}  // namespace App::Runtime::View
