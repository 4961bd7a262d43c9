#pragma once
#include "features/dungeons/trials/screens/ArtifactDungeonItem.h"
#include "features/dungeons/trials/screens/ArtifactDungeonParams.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralBack.h"

namespace App::Runtime::View {

struct ArtifactDungeonShopViewController : UIController {
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Countdown> countdown;
  Engine::Ref<DungeonShopViewGridAdpter> gridAdapter;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<ArtifactDungeonItem> artifactDungeonItem;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonShopViewController, (UIController),
                      (generalBack, countdown, gridAdapter, dungeonCommonTitle, artifactDungeonItem))

/// What a trial's coins buy this week.
class ArtifactDungeonShopView : public RecordScreen<ArtifactDungeonShopViewController, ArtifactDungeonShopViewParams>,
                                public GameController {
 public:
  void OnFocus() override { Fill(true); }

 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void Fill(bool keepPosition);
};

}  // namespace App::Runtime::View
