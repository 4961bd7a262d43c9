/*
 * Supplies placeholders: pulling just waits a frame, and GetData creates ten separate empty
 * entries at each call, so what a caller changes in them is not kept.
 */
#include "app/promotion/GamePush.h"

#include "engine/core/Loop.h"

namespace Kestrel::App::GamePush::Runtime::Core {

IGamePush& IGamePush::Current() { return Engine::Loop::Current().Service<DefaultGamePush>(); }

Engine::Task<> DefaultGamePush::PullData() { return Engine::NextFrame(); }

std::vector<std::shared_ptr<GamePushData>> DefaultGamePush::GetData() {
  std::vector<std::shared_ptr<GamePushData>> places(10);
  for (auto& place : places) place = std::make_shared<GamePushData>();
  return places;
}

}  // namespace Kestrel::App::GamePush::Runtime::Core
