#pragma once
#include "features/poker/cards/PokerHandGame.h"
#include "features/poker/screens/CardGameView.h"

namespace App::Runtime::View {

struct TexsaPokerViewController : CardGameViewController {
  Engine::Ref<GeneralButton> btnPushCard, btnChangeCard, btnJokerCard;
  Engine::Ref<Engine::Text> txtCardType, txtCardPoint, txtCardMultiNum, txtTempScore;
  Engine::Ref<Engine::SkeletonGraphic> sgSuperCard;      // bursts when a good hand is played
  Engine::Ref<Engine::SceneObject> ribbon, crown, rays;  // the name of the hand; what only the best ones have
};
BOOST_DESCRIBE_STRUCT(TexsaPokerViewController, (CardGameViewController),
                      (btnPushCard, btnChangeCard, btnJokerCard, txtCardType, txtCardPoint, txtCardMultiNum,
                       txtTempScore, sgSuperCard, ribbon, crown, rays))

/// The table at which poker hands are played.
class TexsaPokerView : public CardGameView {
 protected:
  void OnCreate() override;
  void StartGame() override;
  int64_t Total() const override { return game_ ? game_->TotalScore() : 0; }
  bool IsGameOver() const override { return !game_ || game_->IsOver(); }
  const std::string& Rules(const Cfg::PokerDungeonSettingCfg& setting) const override;

 private:
  TexsaPokerViewController& Table() const { return static_cast<TexsaPokerViewController&>(Ui()); }
  void RefreshView();
  void OnClickCard(int32_t place);
  void OpenJokerView();
  void RefreshCardType();

  /// New cards for these places. The player goes on when they lie.
  Engine::Task<> AddCardAll(std::vector<int32_t> places);
  Engine::Task<> PushCard();
  void ChangeCard();

  std::shared_ptr<Modules::PokerHandGame> game_;  // the jokers' screen changes it too
  bool isReady_ = false;                          // the cards lie
};

}  // namespace App::Runtime::View
