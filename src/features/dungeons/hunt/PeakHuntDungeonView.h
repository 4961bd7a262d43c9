/*
 * Declares the main screen of the peak hunt and the widgets it fills. The controller struct holds
 * references into the scene, and the screen class works on them: opening it selects the server's
 * current stage, and choosing a stage leads to a redraw of the lists, the podium, the player's own
 * row and the challenge button. A separate component keeps the countdown and its own timer, so the
 * clock can tick without a redraw of the screen.
 */
#pragma once
#include "features/dungeons/hunt/PeakHuntRows.h"
#include "features/dungeons/hunt/PeakHuntStageToggles.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

/// What a stage is counting down to, and the remaining time.
class PeakHuntDungeonTime : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtTimeTitle, txtTimeValue;

  void SetStage(Protobuf::EPeakHuntStage stage);

 private:
  void Refresh();

  // Value-initialised, so until SetStage is called this is the stage numbered 0.
  Protobuf::EPeakHuntStage stage_{};
  Engine::Timer timer_;
};
BOOST_DESCRIBE_STRUCT(PeakHuntDungeonTime, (), (txtTimeTitle, txtTimeValue))

struct PeakHuntDungeonViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<PeakHuntStageToggles> ToggleGroup;
  Engine::Ref<PeakHuntDungeonTime> PeakHuntDungeonTime;
  Engine::Ref<EnemyFigure> skeletonRole;
  Engine::Ref<Engine::Button> BtnInfo, btnReward;
  Engine::Ref<Engine::RecyclingList> PeakHuntDungeonViewListAdapter, PeakHuntStage1ListAdapter;
  Engine::Ref<Engine::SceneObject> FINALSGo, FINALSTopGo;
  // These rows share one type that shows either a place in the ranking or a match, depending on
  // which Set is called.
  Engine::Ref<PeakHuntDungeonViewRankItemCtrl> Championship, ThirdPlace, myRank;
  // RenderItem accepts null for a podium place that nobody has taken.
  Engine::Ref<PeakHuntTopRankItem> rank1, rank2, rank3;
  Engine::Ref<GeneralButton> btnChallenge;
};
// Reflection sees just the members named here, so a new reference has to be added to this list as
// well.
BOOST_DESCRIBE_STRUCT(PeakHuntDungeonViewController, (UIController),
                      (resBar, generalBack, dungeonCommonTitle, ToggleGroup, PeakHuntDungeonTime, skeletonRole, BtnInfo,
                       btnReward, PeakHuntDungeonViewListAdapter, PeakHuntStage1ListAdapter, FINALSGo, FINALSTopGo,
                       Championship, ThirdPlace, myRank, rank1, rank2, rank3, btnChallenge))

/// The week's hunt for beasts: the ranking of the pre-selection, the matches of the rounds, and finally the podium.
class PeakHuntDungeonView : public Screen<PeakHuntDungeonViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  /// Selects the server's current stage.
  void Open();
  void Choose(Protobuf::EPeakHuntStage stage);
  void Refresh(bool keepPosition = true);
  void ShowPodium();
  void ShowMe(bool isQualified);
  void ShowChallenge(bool isQualified);
  void OpenDetails();
};

}  // namespace App::Runtime::View
