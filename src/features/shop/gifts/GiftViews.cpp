/*
 * Registers the gift pack screens by name, and the component types that their templates use.
 */
#include "features/shop/gifts/GiftViews.h"

#include "engine/core/Template.h"
#include "features/shop/gifts/screens/GiftPackPopupView.h"
#include "features/shop/gifts/screens/GiftPackView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterGiftViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  // `GiftPackSystem::Show` opens the popup by this same string, so both have to change together.
  views.Add<GiftPackPopupView>("GiftPackPopupView");
  views.Add<GiftPackView>("GiftPackView");
}

void AddGiftComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<GiftPackItem>();
  types.Add<GiftPackPopupViewController>();
  types.Add<GiftPackViewController>();
  types.Add<SuperGiftItem>();
}

}  // namespace App::Runtime::View
