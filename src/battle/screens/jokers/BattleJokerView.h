#pragma once
#include "battle/cards/CardEvents.h"
#include "battle/screens/hand/GeneralBattleHeroCardItems.h"
#include "battle/screens/jokers/JokerItem.h"
#include "battle/screens/recruit/GeneralBattleTop.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct BattleJokerController : UIController {
  Engine::Ref<GeneralBattleTop> battleTop;
  Engine::Ref<GeneralButton> genBtnGiveup, genBtnRefresh, btnReturn;
  Engine::Ref<Engine::Text> txtVipRefresh, txtChooseJoker, txtResult;
  std::vector<Engine::Ref<JokerItem>> jokerItemList;
  Engine::Ref<GeneralBattleHeroCardItems> battleHeroCardItems;
  Engine::Ref<Engine::SceneObject> objMask, objDesc, petRoot;
  Engine::Ref<Engine::Button> btnJokerIntro, btnPetSkill;
  Engine::Ref<Engine::SkeletonGraphic> petSG;
};
BOOST_DESCRIBE_STRUCT(BattleJokerController, (UIController),
                      (battleTop, genBtnGiveup, genBtnRefresh, btnReturn, txtVipRefresh, txtChooseJoker, txtResult,
                       jokerItemList, battleHeroCardItems, objMask, objDesc, petRoot, btnJokerIntro, btnPetSkill,
                       petSG))

/// Offers three jokers. The player takes one, and for some of them also chooses a card of his hand. Once in a battle, a
/// pet can replace some of the jokers.
class BattleJokerView : public BattleScreen<BattleJokerController, Fight::BattleJokerParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void ShowJokerCard(const std::vector<size_t>& replaced = {}, bool isShowAnim = true);
  void OnJokerItemClick(const Cfg::JokerCfg& joker);
  /// Asks for the card that the chosen joker will affect, and highlights those that it would help.
  void ShowHeroChoice(bool canChoose);
  /// Whether the chosen joker would be wasted on this card, though it would help another one.
  bool IsLostOn(int index) const;
  void OnClickHeroCardAction(int index);
  /// Uses the chosen joker on this card. If luck decides what it gives, it rolls first.
  Engine::Task<> Run(int index);
  void OnJokerEffectResult(const Fight::RunJokerEffectResultEvent& event);
  /// Shows on the cards what the joker has done.
  Engine::Task<> ShowResult();
  Engine::Task<> End();
  void SetPet();
  void OnBtnPetSkillClick();

  std::vector<const Cfg::JokerCfg*> curJokerList_;
  const Cfg::JokerCfg* curSelectJokerCfg_ = nullptr;
  Fight::HeroPrepareTeamList::Places before_;  // the hand when the joker was used
  std::optional<int> chosen_;                  // the card that it was used on
  bool isWasted_ = false;                      // the joker can change nothing
  Engine::Timer firstLook_;
};

}  // namespace App::Runtime::View
