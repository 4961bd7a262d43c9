#pragma once
#include "game/core/GameEvents.h"
#include "game/core/popups/PopupParams.h"
#include "game/core/popups/WhileOpen.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

/// The widgets that all shops have. Derive from this to add more.
struct ExchangeShopController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<DungeonShopViewGridAdpter> gridAdapter;
};
BOOST_DESCRIBE_STRUCT(ExchangeShopController, (UIController), (resBar, generalBack, gridAdapter))

/// Base of the screens of exchange shops. A shop sets its currencies, names the events that change its offers, and
/// lists these:
///
///   void PokerShopView::OnCreate() {
///     Ui().resBar->Set(std::array{ItemType::Gold, ItemType::Chips, ItemType::Gem});
///     RefreshOn<ExchangePokerDungeonShopItemEvent>();
///   }
///   std::vector<DungeonShopItemData> PokerShopView::Offers() { … }
template <class Base = Screen<ExchangeShopController>>
class ExchangeShop : public Base, public GameController {
 public:
  void OnFocus() override { Refresh(true); }

 protected:
  virtual std::vector<DungeonShopItemData> Offers() = 0;
  void OnShow() override {
    this->Ui().generalBack->Set([this] { this->Close(); });
    Refresh(false);
  }
  virtual void Refresh(bool keepPosition) { this->Ui().gridAdapter->SetItems(Offers(), keepPosition); }
  /// Refreshes on these events, and when limits start again.
  template <class... Events>
  void RefreshOn() {
    WhileOpen<Modules::ClockStruckEvent, Events...>(*this, [this] { Refresh(true); });
  }
};

}  // namespace App::Runtime::View
