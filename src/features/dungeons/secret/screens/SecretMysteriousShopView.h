/*
 * Declares the trader's screen, which is tied to one isle by the position in its parameters.
 * Showing it, focusing it and buying something all lead to RefreshView, which sees to it that the
 * ids are there before SetShopItems builds the grid.
 */
#pragma once
#include "features/dungeons/secret/SecretDungeonParams.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct SecretMysteriousShopViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<DungeonShopViewGridAdpter> gridAdapter;
  Engine::Ref<GeneralButton> btnBack;
};
BOOST_DESCRIBE_STRUCT(SecretMysteriousShopViewController, (UIController), (resBar, gridAdapter, btnBack))

/// The trader on an isle. He sells each item once.
class SecretMysteriousShopView : public RecordScreen<SecretMysteriousShopViewController, SecretMysteriousShopViewParam>,
                                 public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnFocus() override { RefreshView(); }

 private:
  void RefreshView();
  // Leaves the grid as it is if the model has no ids for the shop at `pos`.
  void SetShopItems(int32_t pos);
};

}  // namespace App::Runtime::View
