#pragma once
#include "engine/core/Timer.h"
#include "engine/ui/RecyclingList.h"
#include "features/defenses/towers/screens/InstituteItems.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/PriceItem.h"

namespace App::Runtime::View {

/// The institute, which finds skill stones: one for each tap, or one after another automatically while the page is
/// open.
class InstitutePage : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> studyBtns, rates;  // five each, by quality
  Engine::Ref<Engine::SkeletonGraphic> host;
  Engine::Ref<Engine::RecyclingList> instituteGrid;
  Engine::Ref<Engine::Text> txtStudyItemCount, txtStudyLimit;
  Engine::Ref<Engine::SceneObject> AutoStudyLock;
  Engine::Ref<PriceItem> price;
  Engine::Ref<GeneralButton> btnGetAllInsituteStone, btnBreakInsituteStone, btnAutoStudy, btnStopStudy;

  void Init();
  void Show();
  void RefreshInstituteStone();
  void StopAutoResearch();

  void OnDisable() override { StopAutoResearch(); }

 private:
  void InitInstituteBtns();
  void AutoResearch();
  /// Returns false if it isn't possible; the player is told why.
  bool Research();
  void CollectAll();

  Engine::Timer auto_;
  Engine::Timer asking_;  // waits for a stone; if none arrives, the automatic search stops
};
BOOST_DESCRIBE_STRUCT(InstitutePage, (),
                      (studyBtns, rates, host, instituteGrid, txtStudyItemCount, txtStudyLimit, AutoStudyLock, price,
                       btnGetAllInsituteStone, btnBreakInsituteStone, btnAutoStudy, btnStopStudy))

}  // namespace App::Runtime::View
