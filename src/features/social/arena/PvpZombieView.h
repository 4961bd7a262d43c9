#pragma once
#include "config/Enumerations.h"
#include "config/battle/Enemies.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GeneralTagToggles.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// The places of a line-up: what kind of enemy stands in each.
constexpr std::array LineUpPlaces{Cfg::QualityType::R, Cfg::QualityType::SR, Cfg::QualityType::SR,
                                  Cfg::QualityType::SSR};

/// A possible or current defender.
struct PvpZombieItemData {
  int32_t EnemyId = 0;  // 0: an empty place
  Cfg::QualityType Quality{};
  bool Enabled = false;   // its conditions hold
  bool IsChosen = false;  // it is a defender, or this is the place to be filled next
  std::function<void()> OnClick;
};

class PvpZombieItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgBg, imgFlag;
  Engine::Ref<EnemyFigure> figure;
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<Engine::SceneObject> goLock, goChosen;
  Engine::Ref<Engine::Button> btnClick;

  void SetCommon(const PvpZombieItemData& data);
  void Set(const PvpZombieItemData& data) { SetCommon(data); }
};
BOOST_DESCRIBE_STRUCT(PvpZombieItem, (), (imgBg, imgFlag, figure, txtName, goLock, goChosen, btnClick))

/// Translates a kind of enemy into a quality: ordinary ones are R, elites SR, bosses SSR.
Cfg::QualityType GetQualityType(const Cfg::EnemyCfg& row);

struct PvpZombieViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<Engine::SceneObject> lineup;
  Engine::Ref<GeneralTagToggles> tabs;
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<GeneralButton> btnSave;
};
BOOST_DESCRIBE_STRUCT(PvpZombieViewController, (UIController), (resBar, back, lineup, tabs, list, btnSave))

/// Selects the player's defenders in the arena: an ordinary enemy, two elites and a boss.
class PvpZombieView : public Screen<PvpZombieViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void SelectSlot(size_t slot);
  void Refresh();
  void Place(int32_t enemyId);

  size_t slot_ = 0;
};

}  // namespace App::Runtime::View
