/*
 * Holds the widget references of the poker screen and has no logic of its own: play, scoring and
 * button handlers belong to the code that uses it.
 */
#pragma once
#include "framework/services/ui/UIController.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralHeroItem.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/InfoButton.h"

namespace App::Runtime::View {

/// The table at which Texas hold'em is played. Its rules come with the poker hall.
struct TexsaPokerViewController : Kestrel::Core::UI::UIController {
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  // A separate text from `txtTotalScore` below; code that sets one doesn't change the other.
  Engine::Ref<Engine::Text> totalScore;
  Engine::Ref<InfoButton> infoButton;
  Engine::Ref<GeneralHeroItem> generalHeroItem;
  Engine::Ref<Engine::Button> btnPushCard, btnChangeCard, btnJokerCard;
  Engine::Ref<Engine::Text> txtCardType, txtCardPoint, txtCardMultiNum, txtTempScore;
  Engine::Ref<Engine::Text> txtPushCard, txtChangeCard, txtJokerCard, txtTotalScore;
  Engine::Ref<Engine::SceneObject> resultPage;
  Engine::Ref<Engine::Button> btnFinishGame;
  Engine::Ref<Engine::SkeletonGraphic> sgMiddiumCard, sgHighCard, sgSuperCard, sgStopCard;  // of the hand
  // Names rather than loaded images, unlike the references around it, so a sprite must be looked
  // up before `imgGameBg` can show it.
  std::vector<std::string> gameBgList;                                                      // sprites for `imgGameBg`
  Engine::Ref<Engine::Image> imgGameBg;
};
// Names the base as well, so that its described members can be reached through this type. A field
// that is added or renamed above must be changed here too.
BOOST_DESCRIBE_STRUCT(TexsaPokerViewController, (Kestrel::Core::UI::UIController),
                      (generalResBar, generalBack, totalScore, infoButton, generalHeroItem, btnPushCard, btnChangeCard,
                       btnJokerCard, txtCardType, txtCardPoint, txtCardMultiNum, txtTempScore, txtPushCard,
                       txtChangeCard, txtJokerCard, txtTotalScore, resultPage, btnFinishGame, sgMiddiumCard, sgHighCard,
                       sgSuperCard, sgStopCard, gameBgList, imgGameBg))

}  // namespace App::Runtime::View
