#pragma once
#include "battle/screens/jokers/JokerItem.h"
#include "features/poker/cards/PokerHandGame.h"
#include "features/poker/hand/GeneralHeroItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct CardJokerViewParam {
  std::shared_ptr<Modules::PokerHandGame> Game;  // `SummonJoker` has been called
};

struct CardJokerViewController : UIController {
  Engine::Ref<GeneralButton> genBtnGiveup;
  std::vector<Engine::Ref<JokerItem>> jokerItemList;  // the chosen one moves to the second
  Engine::Ref<GeneralHeroCardItem> generalHeroCardItem;
  Engine::Ref<Engine::Text> txtTips;
};
BOOST_DESCRIBE_STRUCT(CardJokerViewController, (UIController),
                      (genBtnGiveup, jokerItemList, generalHeroCardItem, txtTips))

/// Offers three jokers, one of which can change a card of the hand.
class CardJokerView : public RecordScreen<CardJokerViewController, CardJokerViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;
  void OnClickMaskArea() override {}

 private:
  void ShowJokerCard();
  void OnJokerItemClick(const Cfg::JokerCfg& joker);
  void OnClickCard(int32_t place);

  int32_t chooseJokerCardId_ = 0;
};

}  // namespace App::Runtime::View
