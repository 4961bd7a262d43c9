/*
 * Declares the player's card and the widgets it fills. The view reaches the references in
 * PlayerDetailViewController through Ui(), and passes each list of records to a DetailGroup
 * together with a function that fills one cell. The group decides by the length of the list
 * whether it is seen at all.
 */
#pragma once
#include "features/equipment/screens/EquipHero.h"
#include "features/looks/screens/PlayerInfoCtrl.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/looks/PlayerDetailViewParam.h"
#include "ui/kit/Children.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

/// A title with cells below it, hidden if there are none.
class DetailGroup : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> cells;

  // Callers name both types, as in Show<ArtifactItem, Skin>, because they can't be deduced from a
  // lambda passed for the std::function.
  template <class Cell, class Record>
  void Show(const std::vector<Record>& records, const std::function<void(Cell&, const Record&)>& fill) {
    Object().SetActive(!records.empty());
    // The component is dereferenced at once, so the objects under `cells` must carry a Cell.
    for (auto [cell, record] : ShowEach(*cells, records)) fill(*cell.template Get<Cell>(), record);
  }
};
BOOST_DESCRIBE_STRUCT(DetailGroup, (), (cells))

struct PlayerDetailViewController : UIController {
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<PlayerInfoCtrl> playerInfoCtrl;
  // Qualified because the member has the same name as its type and would hide it.
  Engine::Ref<View::EquipHero> EquipHero;
  Engine::Ref<Engine::SceneObject> progressGroup, playerWallCtrl;
  Engine::Ref<Engine::Text> txtNormalProcess, txtEliteProcess, RuneLever, HeroLever, txtWallName;
  Engine::Ref<Engine::Image> imgWall;
  Engine::Ref<GeneralStarBar> starBar;
  Engine::Ref<DetailGroup> playerCommanderCtrl, commanderSkinCtrl, playerArtifactCtrl, wallSkinCtrl, playerTowerCtrl;
};
// Boost.Describe knows just the fields listed here, so a new reference has to be added to this
// list too.
BOOST_DESCRIBE_STRUCT(PlayerDetailViewController, (UIController),
                      (btnClose, scrollRect, playerInfoCtrl, EquipHero, progressGroup, playerWallCtrl, txtNormalProcess,
                       txtEliteProcess, RuneLever, HeroLever, txtWallName, imgWall, starBar, playerCommanderCtrl,
                       commanderSkinCtrl, playerArtifactCtrl, wallSkinCtrl, playerTowerCtrl))

/// Another player's card. Sections without data are hidden: for a robot, only the battle power is known.
class PlayerDetailView : public RecordScreen<PlayerDetailViewController, PlayerDetailViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  using Data = Protobuf::GetPlayerDetailDataResponse;
  // Relies on OnShow having found a record, since it reads Params() again for the equipment.
  void ShowPlayer(const Data& data);
  void ShowProgress(const Data& data);
  void ShowWall(const Data& data);
  void ShowCommanders(const Data& data);
  void ShowArtifacts(const Data& data);
  void ShowTowers(const Data& data);
};

}  // namespace App::Runtime::View
