#pragma once
#include "engine/ui/RecyclingList.h"
#include "features/defenses/towers/screens/TowerInfo.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralTagToggles.h"

namespace App::Runtime::View {

/// A tower's slot for a skill stone. A tap on a stone opens its tips.
class StoneWearItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralEquipStoneItem> equipStoneItem;
  Engine::Ref<Engine::Text> txtUnlock;
  Engine::Ref<Engine::SceneObject> lock;

  /// Shows a stone, or an empty slot if null. Slots count from 1.
  void Refresh(const Modules::DefensiveTowerStone* stone, int32_t slotId);
};
BOOST_DESCRIBE_STRUCT(StoneWearItem, (), (equipStoneItem, txtUnlock, lock))

/// The left or the right place on the wall, with the tower that stands there.
class TowerPlace : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::SceneObject> goChosen, goTower;
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<GeneralStarBar> starBar;
  Engine::Ref<Engine::Text> txtName, txtLevel;

  void Set(int64_t towerId, bool isChosen, std::function<void()> onClick);
};
BOOST_DESCRIBE_STRUCT(TowerPlace, (), (btn, goChosen, goTower, imgIcon, starBar, txtName, txtLevel))

/// The towers: one of the two on the wall with its stones, and the bags of towers and stones.
class TowerPage : public Engine::Component, public GameController {
 public:
  Engine::Ref<TowerInfo> towerInfo;
  Engine::Ref<Engine::Button> btnShowTowerInfo;
  Engine::Ref<Engine::SceneObject> stonePlaces, towerBag, stoneBag;
  Engine::Ref<TowerPlace> leftTower, rightTower;
  Engine::Ref<GeneralTagToggles> towerToggle;
  Engine::Ref<Engine::RecyclingList> towerGrid, stoneGrid;
  Engine::Ref<Engine::Text> txtStoneCount, txtNoStones;
  Engine::Ref<GeneralButton> btnRiseTower, btnQuickDecompose;

  void Init();
  /// Starts with the towers' bag.
  void Show() { towerToggle->SetToggle(0); }
  void ShowCurrentTower();
  void ShowTowerBag();
  void ShowStoneBag();
  // These also bring the bag to the front.
  void OpenTowerBag() { towerToggle->SetToggle(0); }
  void OpenStoneBag() { towerToggle->SetToggle(1); }

 private:
  void ChoosePlace(int32_t pos);
  /// Opens a screen about the current tower, if there is one.
  void OpenForTower(const char* view, bool isTips);
};
BOOST_DESCRIBE_STRUCT(TowerPage, (),
                      (towerInfo, btnShowTowerInfo, stonePlaces, towerBag, stoneBag, leftTower, rightTower, towerToggle,
                       towerGrid, stoneGrid, txtStoneCount, txtNoStones, btnRiseTower, btnQuickDecompose))

}  // namespace App::Runtime::View
