#pragma once
#include "battle/cards/CardEvents.h"
#include "battle/screens/hand/GeneralBattleHeroCardItems.h"
#include "battle/screens/recruit/BattleHeroItem.h"
#include "battle/screens/recruit/CardJobAttrListCtrl.h"
#include "battle/screens/recruit/GeneralBattleTop.h"
#include "battle/screens/recruit/HeroCardAnimationScript.h"

namespace App::Runtime::View {

struct BattleRecruitController : UIController {
  Engine::Ref<GeneralBattleTop> battleTop;
  Engine::Ref<Engine::Button> btnRefresh;
  Engine::Ref<Engine::Text> txtRefreshCount, txtLastSelectTimes, txtEndlessTrialSelectionCount, txtFull;
  Engine::Ref<Engine::SceneObject> objVedio, objMask, offers, textRankList;
  std::vector<Engine::Ref<BattleHeroItem>> battleHeroItemList;
  Engine::Ref<GeneralBattleHeroCardItems> battleHeroCardItems;
  Engine::Ref<CardJobAttrListCtrl> cardJobAttrListCtrl;
  Engine::Ref<HeroCardAnimationScript> heroCardAnimationScript;
};
BOOST_DESCRIBE_STRUCT(BattleRecruitController, (UIController),
                      (battleTop, btnRefresh, txtRefreshCount, txtLastSelectTimes, txtEndlessTrialSelectionCount,
                       txtFull, objVedio, objMask, offers, textRankList, battleHeroItemList, battleHeroCardItems,
                       cardJobAttrListCtrl, heroCardAnimationScript))

/// Offers three heroes, and the player takes one; this repeats as often as the level allows. Each offer shows the bonds
/// that the hero would raise. If a single hero raises any, the hand previews the best.
class BattleRecruitView : public BattleScreen<BattleRecruitController, Fight::BattleRecruitParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void ShowHeroCardItems();
  void ShowRoom();
  void ShowRankProbability();
  void ShowLastSelect(int lastTimes);
  void RefreshEndlessTrialSelectionCount();
  void ShowRefreshCount();

  void Deal(std::vector<const Cfg::HeroCfg*> heroCfgList);
  void ShowRecruitHeros(const std::vector<const Cfg::HeroCfg*>& heroCfgList);
  Engine::Task<> OnSelect(int heroId);
  /// Goes on with the next offer, or closes the screen.
  Engine::Task<> Finish(int heroId);

  std::vector<const Cfg::HeroCfg*> offer_;
  Fight::HeroPrepareTeamList::Places before_;  // the hand before the pick
  int starHeroIndex_ = -1;                     // the card whose next star blinks, for the tutorial
  bool isEnding_ = false;
  Engine::Timer firstLook_;  // blocks taps until the cards have been dealt and turned
};

/// For the tutorial: the next star of a card in the hand blinks.
struct ShowHeroStarEffect {
  int index = 0;
};
/// The developer panel has changed the hand.
struct UpdateCanActiveFetterForGM {};

}  // namespace App::Runtime::View
