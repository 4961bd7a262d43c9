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
  Engine::Ref<Engine::Text> txtVipRefresh, txtChooseJoker;
  std::vector<Engine::Ref<JokerItem>> jokerItemList;
  Engine::Ref<GeneralBattleHeroCardItems> battleHeroCardItems;
  Engine::Ref<Engine::SceneObject> objMask, objDesc, petRoot;
  Engine::Ref<Engine::Button> btnJokerIntro, btnPetSkill;
  Engine::Ref<Engine::SkeletonGraphic> petSG;
};
BOOST_DESCRIBE_STRUCT(BattleJokerController, (UIController),
                      (battleTop, genBtnGiveup, genBtnRefresh, btnReturn, txtVipRefresh, txtChooseJoker, jokerItemList,
                       battleHeroCardItems, objMask, objDesc, petRoot, btnJokerIntro, btnPetSkill, petSG))

/// Three jokers, of which the player takes one, and for some of them a card of his hand. A pet can bring others once in
/// a battle.
class BattleJokerView : public BattleScreen<BattleJokerController, BattleJokerParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void ShowJokerCard(const std::vector<size_t>& replaced = {}, bool isShowAnim = true);
  void OnJokerItemClick(const Cfg::JokerCfg& joker);
  /// The joker is taken; a card of the hand is still to be. Those shine that he is of use to.
  void ShowHeroChoice(bool canChoose);
  /// Stars are, on who has them all. Where everybody has, there is no better choice.
  bool IsLostOn(const HeroPrepare& card) const;
  void OnClickHeroCardAction(int index);
  void OnJokerEffectResult(const RunJokerEffectResultEvent& event);
  Engine::Task<> End();
  void SetPet();
  void OnBtnPetSkillClick();

  std::vector<const Cfg::JokerCfg*> curJokerList_;
  const Cfg::JokerCfg* curSelectJokerCfg_ = nullptr;
  Engine::Timer firstLook_;
};

}  // namespace App::Runtime::View
