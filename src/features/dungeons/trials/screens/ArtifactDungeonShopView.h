/*
 * Declares the trial shop as a special case of the exchange shop, in both its halves: the
 * controller adds three widgets to the inherited ones, and the screen overrides the steps where a
 * trial differs.
 */
#pragma once
#include "features/dungeons/trials/screens/ArtifactDungeonItem.h"
#include "features/dungeons/trials/screens/ArtifactDungeonParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/ExchangeShop.h"

namespace App::Runtime::View {

struct ArtifactDungeonShopViewController : ExchangeShopController {
  Engine::Ref<Countdown> countdown;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<ArtifactDungeonItem> artifactDungeonItem;
};
// The base is named too, so that the inherited widgets can be found through it.
BOOST_DESCRIBE_STRUCT(ArtifactDungeonShopViewController, (ExchangeShopController),
                      (countdown, dungeonCommonTitle, artifactDungeonItem))

/// The shop for a trial's coins. Its purchase limits are reset each week.
class ArtifactDungeonShopView
    : public ExchangeShop<RecordScreen<ArtifactDungeonShopViewController, ArtifactDungeonShopViewParams>> {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;
  void Refresh(bool keepPosition) override;
  std::vector<DungeonShopItemData> Offers() override;
};

}  // namespace App::Runtime::View
