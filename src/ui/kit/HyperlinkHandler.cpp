/*
 * Passes the id of the link under the pointer to the callback; clicks elsewhere do nothing.
 */
#include "ui/kit/HyperlinkHandler.h"

namespace App::Runtime::View {

void HyperlinkHandler::OnPointerClick(const Engine::PointerEvent& event) {
  auto* text = Object().Get<Engine::Text>();
  if (const auto* link = text ? text->LinkAt(event.position) : nullptr) HandleLinkClick(std::string(link->id));
}

}  // namespace App::Runtime::View
