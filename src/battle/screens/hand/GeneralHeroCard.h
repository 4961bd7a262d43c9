#pragma once
#include "battle/cards/HeroPrepareTeamList.h"
#include "battle/screens/BattleScreen.h"
#include "battle/screens/hand/HeroFace.h"

namespace App::Runtime::View {

/// A place of the hand on a screen, with or without a card. A tap tells its index in the hand.
class GeneralHeroCard : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> btnClick;
  Engine::Ref<Engine::CanvasGroup> cardParent;
  Engine::Ref<Engine::SceneObject> joined;
  Engine::Ref<Engine::Image> imgGap, imageBottom;  // `imageBottom` shows how many stars the card can have
  Engine::Ref<HeroFace> face;
  Engine::Ref<Engine::Text> txtOutlook;

  void Show(const Fight::HeroPrepare& heroPrepare, std::function<void(int)> btnClickAction);
  /// Shows this many stars, the last of them blinking.
  void ShowStarNextEffect(int nextStar);
  void StopNextEffect() { face->stars->BlinkLast(false); }
  /// Shows the landing of a new card. Returns how many seconds that lasts.
  float Land();
  /// The card shakes its head, as it gets nothing. Returns how many seconds that lasts.
  float Refuse();

  // How a choice would affect the card.
  enum class Part { None, Joined, Left };
  void ShowPart(Part part);
  /// In an empty place: who would stand there. Null: nobody.
  void ShowGap(const Cfg::HeroCfg* hero);
  /// Below the card: what the choice would bring, or has brought.
  void ShowOutlook(std::string text) { txtOutlook->text = std::move(text); }
};
BOOST_DESCRIBE_STRUCT(GeneralHeroCard, (), (btnClick, cardParent, joined, imgGap, imageBottom, face, txtOutlook))

}  // namespace App::Runtime::View
