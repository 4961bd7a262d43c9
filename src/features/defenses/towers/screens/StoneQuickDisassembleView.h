#pragma once
#include <set>

#include "features/defenses/towers/TowerViewParams.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct StoneQuickDisassembleViewController : UIController {
  Engine::Ref<Engine::Text> txtMainTitle;
  Engine::Ref<Engine::Toggle> greenStone, blueStone, purpleStone, orangeStone, redStone;
  Engine::Ref<GeneralButton> btnDisassemble;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(StoneQuickDisassembleViewController, (UIController),
                      (txtMainTitle, greenStone, blueStone, purpleStone, orangeStone, redStone, btnDisassemble,
                       btnClose))

/// Breaks all skill stones of the chosen qualities. The device remembers the choice; choosing a high quality has to be
/// confirmed.
class StoneQuickDisassembleView : public RecordScreen<StoneQuickDisassembleViewController, EquipStoneTipViewParam>,
                                  public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  struct Choice;
  static const std::array<Choice, 5> Choices;

  void Change(const Choice& choice, bool on);
  void Choose(const Choice& choice, bool on);
  void Disassemble();

  std::map<Cfg::QualityType, std::vector<Modules::DefensiveTowerStone>> stones_;  // as shown: more may be found
  std::set<Cfg::QualityType> chosen_;
};

}  // namespace App::Runtime::View
