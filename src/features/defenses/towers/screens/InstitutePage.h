#pragma once
#include "engine/ui/RecyclingList.h"
#include "features/defenses/towers/screens/InstituteItems.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/PriceItem.h"

namespace App::Runtime::View {

/// The institute, which finds skill stones: one for each tap, or one after another automatically.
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
  void ShowResearch(bool isFound);

 private:
  void InitInstituteBtns();
  void CollectAll();
};
BOOST_DESCRIBE_STRUCT(InstitutePage, (),
                      (studyBtns, rates, host, instituteGrid, txtStudyItemCount, txtStudyLimit, AutoStudyLock, price,
                       btnGetAllInsituteStone, btnBreakInsituteStone, btnAutoStudy, btnStopStudy))

}  // namespace App::Runtime::View
