#include "features/social/chat/ChatViews.h"

#include "engine/core/Template.h"
#include "features/social/chat/GameChatView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterChatViews() { Kestrel::Core::UI::ViewRegistry::Shared().Add<GameChatView>("GameChatView"); }

void AddChatComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<BubbleDialog>();
  types.Add<GameChatPlayerItem>();
  types.Add<GameChatViewController>();
}

}  // namespace App::Runtime::View
