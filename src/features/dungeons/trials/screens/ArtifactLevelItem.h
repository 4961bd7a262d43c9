#pragma once
#include "engine/ui/RecyclingList.h"
#include "features/dungeons/trials/IArtifactDungeonModel.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

/// A level of a trial, with its rewards and a button to fight it. Once passed with an undamaged wall, it can be swept.
class ArtifactLevelItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgBg;
  Engine::Ref<Engine::Text> txtLvl;
  Engine::Ref<Engine::RecyclingList> rewardList;
  Engine::Ref<GeneralButton> challengeBtn;
  Engine::Ref<Engine::SceneObject> objChallengeDesc, objLockBg, objLockBtn;
  Engine::SpriteRef spSweep, spChallenge;

  void Set(const Modules::ArtifactDungeonLevelData& data);
};
BOOST_DESCRIBE_STRUCT(ArtifactLevelItem, (),
                      (imgBg, txtLvl, rewardList, challengeBtn, objChallengeDesc, objLockBg, objLockBtn, spSweep,
                       spChallenge))

}  // namespace App::Runtime::View
