#pragma once
#include "engine/ui/RecyclingList.h"
#include "features/shop/gifts/IGiftPackModel.h"
#include "features/shop/gifts/screens/GiftPackItem.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/shop/gifts/GiftPackViewParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GeneralTagToggles.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::View {

struct GiftPackViewController : UIController {
  Engine::Ref<Engine::Image> imgHeaderBg;
  Engine::Ref<Engine::Text> txtHeader;
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::RecyclingList> giftPackList;
  Engine::Ref<GeneralTagToggles> generalTagToggles;
  Engine::Ref<SuperGiftItem> superGiftItem;
};
BOOST_DESCRIBE_STRUCT(GiftPackViewController, (UIController),
                      (imgHeaderBg, txtHeader, generalResBar, generalBack, giftPackList, generalTagToggles,
                       superGiftItem))

/// The gift packs of one or more features. The bar at the bottom selects the feature, the tabs select the type of
/// packs.
class GiftPackView : public RecordScreen<GiftPackViewController, GiftPackViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  using Type = Cfg::GiftPackType;
  std::string DotsOf(Cfg::FeatureType feature) const;
  void RefreshTab(Cfg::FeatureType feature);
  void RefreshContent(Type type);
  GiftPackItemViewModel ToRow(const Modules::GiftPackDbModel& pack) const;

  std::vector<GiftPackViewParamData> features_;  // with the prefix of their red dots
  Type current_{};
};

}  // namespace App::Runtime::View
