/*
 * Fills a joker's card and runs its small animations. Show puts the card into its full, resting
 * state, whatever was playing before; ShowReplace, Roll and ShowSideOfCoin then alter that state,
 * so they come after it. The replace effect hides the card's background and relies on the handlers
 * from OnAwake to bring it back.
 */
#include "battle/screens/jokers/JokerItem.h"

#include "config/Enumerations.h"
#include "config/battle/Jokers.h"
#include "engine/core/Tween.h"
#include "game/core/GameArchitecture.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

Engine::Color JokerTitleColor(Cfg::QualityType quality) {
  using Cfg::QualityType;
  return Engine::Color::Rgb(quality == QualityType::SR ? 0x7958DF : quality == QualityType::SSR ? 0xCF8639 : 0x2272DE);
}

void JokerItem::OnAwake() {
  SkeletonReplaceEffect->onEvent.Add([this](const std::string& name) {
    if (name == "ShowCard") imgQuality->Object().SetActive(true);
  });
  // Also restores the background if the animation has no "ShowCard" event, so the card cannot stay
  // hidden after it.
  SkeletonReplaceEffect->onComplete.Add([this](const std::string&) {
    imgQuality->Object().SetActive(true);
    SkeletonReplaceEffect->Object().SetActive(false);
  });
}

void JokerItem::Show(const Cfg::JokerCfg& joker, Action action, bool isShowAnim) {
  Object().SetActive(true);
  SkeletonReplaceEffect->Object().SetActive(false);
  imgQuality->Object().SetActive(true);
  ShowSprite(*imgQuality,
             FindSprite(GameArchitecture::Interface().GetModel<Modules::IQualityModel>()->GetJokerBg(joker.Quality)));
  ShowSprite(*imgIcon, FindSprite(joker.JokerIcon));
  skeletonView->Object().SetActive(joker.Quality == Cfg::QualityType::SSR);
  txtName->text = Text(joker.Name);
  txtDes->text = Text(joker.Des);
  ShowOutlook("");

  // Calling an empty std::function throws, so a card without an action hides its button.
  btnClick->Object().SetActive(static_cast<bool>(action));
  // The joker is captured by reference, so its row must outlive this handler.
  btnClick->SetClick([&joker, action = std::move(action)] { action(joker); });

  if (isShowAnim) return GrowIn(Object(), 0.3f, animInitScale);
  // A growth still running from an earlier Show would overwrite the scale set below.
  Engine::StopTweens(&Object());
  Object().SetLocalScale({1, 1, 1});
}

void JokerItem::ShowReplace() {
  SkeletonReplaceEffect->Object().SetActive(true);
  bool isPlaying = SkeletonReplaceEffect->Play("pet_1002", false);
  // If the animation cannot start, no event will follow, so the card is shown at once.
  SkeletonReplaceEffect->Object().SetActive(isPlaying);
  imgQuality->Object().SetActive(!isPlaying);
}

float JokerItem::Roll() {
  constexpr float seconds = 0.8f, turns = 720;
  Engine::TweenRotation(imgIcon->Object(), turns, seconds).SetTime(Engine::TimeMode::Real);
  // The turn has only begun here; the caller waits this long before showing what was rolled.
  return seconds;
}

void JokerItem::ShowSideOfCoin(bool hasWon) {
  ShowSprite(*imgIcon, FindSprite(Cfg::SpriteAtlasData{"Signs", hasWon ? "CoinWon" : "CoinLost"}));
}

}  // namespace App::Runtime::View
