#pragma once
#include "features/poker/cards/PokerHandGame.h"
#include "features/poker/screens/CardGameView.h"

namespace App::Runtime::View {

struct TexsaPokerViewController : CardGameViewController {
  Engine::Ref<GeneralButton> btnPushCard, btnChangeCard, btnJokerCard;
  Engine::Ref<Engine::Text> txtCardType, txtCardPoint, txtCardMultiNum, txtTempScore;
  Engine::Ref<Engine::SkeletonGraphic> sgSuperCard;      // plays when a good hand is scored
  Engine::Ref<Engine::SceneObject> ribbon, crown, rays;  // name of the hand; extras for the best hands
};
BOOST_DESCRIBE_STRUCT(TexsaPokerViewController, (CardGameViewController),
                      (btnPushCard, btnChangeCard, btnJokerCard, txtCardType, txtCardPoint, txtCardMultiNum,
                       txtTempScore, sgSuperCard, ribbon, crown, rays))

/// The table for the game of poker hands.
class TexsaPokerView : public CardGameView {
 protected:
  void OnCreate() override;
  void StartGame() override;
  double Total() const override { return game_ ? game_->TotalScore() : 0; }
  const std::string& Rules(const Cfg::PokerDungeonSettingCfg& setting) const override;

 private:
  TexsaPokerViewController& Table() const { return static_cast<TexsaPokerViewController&>(Ui()); }
  void RefreshView();
  void OnClickCard(int32_t place);
  void OpenJokerView();
  void RefreshCardType();

  /// Deals the new cards of these places.
  void AddCardAll(const std::vector<int32_t>& places);
  /// Sorts the hand once the new cards have come, and counts what was won.
  Engine::Task<> SortHand();
  void PushCard();
  /// Counts the shown total up to the present one.
  void CountUp();
  void ChangeCard();

  std::shared_ptr<Modules::PokerHandGame> game_;  // shared with the screen of the jokers
  bool isReady_ = false;                          // cards can be chosen
  bool canSummon_ = false;                        // no cards are being played
  double shownTotal_ = 0;
  Engine::Tween counting_;
};

}  // namespace App::Runtime::View
