#include "game/core/popups/LobbyOffers.h"

#include "engine/core/Loop.h"
#include "engine/ui/ClickWork.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::Modules {
namespace {

/// The sorting order of the lobby's page when it got its last offer. It changes each time the page is opened.
struct LastOffer {
  int place = -1;
};
int& PlaceOfLastOffer() { return Engine::Loop::Current().Service<LastOffer>().place; }

const Kestrel::Core::UI::UIView* Lobby() {
  auto* top = Kestrel::Core::UI::UIManager::Instance().GetTopView();
  return top && top->IsInitialized() && top->Name() == "MainView" ? top : nullptr;
}

}  // namespace

bool LobbyOffers::MayOffer() {
  const auto* lobby = Lobby();
  return lobby && lobby->SortingOrder() != PlaceOfLastOffer() && !MayLeave();
}

void LobbyOffers::Note() {
  if (const auto* lobby = Lobby()) PlaceOfLastOffer() = lobby->SortingOrder();
}

bool LobbyOffers::MayLeave() {
  const auto& work = Engine::ClickWork::Current();
  return work.started > work.ended;
}

}  // namespace App::Runtime::Modules
