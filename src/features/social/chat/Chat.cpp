#include "features/social/chat/GameChatModel.h"
#include "features/social/chat/GameChatSystem.h"
#include "features/social/chat/GameChatView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddChat(GameParts& game) {
  game.Model<IGameChatModel, GameChatModel>();
  game.System<IGameChatSystem, GameChatSystem>();
  game.Screen<GameChatView>("GameChatView");
  game.Widgets<BubbleDialog, GameChatPlayerItem>();
}

}  // namespace App::Runtime
