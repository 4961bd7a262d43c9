#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GenerateHeadItem.h"

namespace App::Runtime::View {

/// An attack on the player. If he has lost, he can strike back.
class PvpReportItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GenerateHeadItem> head;
  Engine::Ref<Engine::Button> btnHead;
  Engine::Ref<Engine::Text> txtName, txtTime, txtScore;
  Engine::Ref<Engine::SceneObject> goWon, goLost;
  Engine::Ref<GeneralButton> btnChallenge;

  void Set(const Protobuf::PvpArenaBattleReport& report);
};
BOOST_DESCRIBE_STRUCT(PvpReportItem, (), (head, btnHead, txtName, txtTime, txtScore, goWon, goLost, btnChallenge))

struct PvpReportViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<Engine::SceneObject> goEmpty;
};
BOOST_DESCRIBE_STRUCT(PvpReportViewController, (UIController), (resBar, title, back, list, goEmpty))

class PvpReportView : public Screen<PvpReportViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
