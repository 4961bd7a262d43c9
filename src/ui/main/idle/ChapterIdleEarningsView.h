#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/items.pb.h"
#include "ui/kit/EnemyFigure.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/InfoButton.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

struct ChapterIdleEarningsViewController : UIController {
  Engine::Ref<Engine::Text> txtCurrentChapter, txtSpeed, txtHighestWave, txtRemaining;
  Engine::Ref<EnemyFigure> imgChapterIcon;
  Engine::Ref<InfoButton> btnDuration;
  Engine::Ref<GeneralButton> btnAdReceive, btnNormalReceive;
  Engine::Ref<GeneralListAdapter> generalGridAdapter;
  Engine::Ref<GeneralBack> generalBack;
};
BOOST_DESCRIBE_STRUCT(ChapterIdleEarningsViewController, (UIController),
                      (txtCurrentChapter, txtSpeed, txtHighestWave, txtRemaining, imgChapterIcon, btnDuration,
                       btnAdReceive, btnNormalReceive, generalGridAdapter, generalBack))

/// What the heroes have earned while the player was away. Opening the screen collects everything; on leaving, a popup
/// lists it again. For an advert, they earn some hours' worth at once.
class ChapterIdleEarningsView : public Screen<ChapterIdleEarningsViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void SetChapterInfo();
  void SetIdleRewards();
  void ShowRemaining();
  void OnClickBtnNormalReceive();
  void OnClickBtnAdReceive();

  std::optional<Protobuf::CommonReward> commonReward_;  // collected by this opening
};

}  // namespace App::Runtime::View
