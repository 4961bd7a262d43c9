/*
 * Pairs the level screen's widgets with the class that fills them. The screen gets its controller
 * and its parameter type as template arguments, so its code reaches the widgets through Ui() and
 * the trial's id through Params().
 */
#pragma once
#include "features/dungeons/trials/screens/ArtifactDungeonItem.h"
#include "features/dungeons/trials/screens/ArtifactDungeonParams.h"
#include "features/dungeons/trials/screens/ArtifactLevelItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"

namespace App::Runtime::View {

struct ArtifactDungeonLevelViewController : UIController {
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::RecyclingList> LevelViewListAdapter;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<ArtifactDungeonItem> artifactDungeonItem;
};
// Boost.Describe sees only the fields named here, so a new widget has to be added to this list as
// well.
BOOST_DESCRIBE_STRUCT(ArtifactDungeonLevelViewController, (UIController),
                      (generalBack, LevelViewListAdapter, dungeonCommonTitle, artifactDungeonItem))

/// The levels of one trial, with its shop and its token.
class ArtifactDungeonLevelView
    : public RecordScreen<ArtifactDungeonLevelViewController, ArtifactDungeonLevelViewParams>,
      public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
