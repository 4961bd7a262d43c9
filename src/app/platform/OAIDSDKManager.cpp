/*
 * Keeps the host's answer about the advertising identifiers: an unreadable text leaves the former
 * result in place, a readable failure replaces it, and neither of them resets IsInit.
 */
#include "app/platform/OAIDSDKManager.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/core/Loop.h"

namespace Kestrel::App::Channel {

OAIDSDKManager& OAIDSDKManager::Instance() { return Engine::Loop::Current().Service<OAIDSDKManager>(); }

void OAIDSDKManager::OAIDCallback(const std::string& text) {
  auto result = Engine::Json::TryRead<InitCallbackResult>(text);
  if (result) initCallbackResult = *result;
  if (!result || !result->isSuc) return Engine::Log::Info("OAID获取失败");
  IsInit = true;
  Engine::Log::Info("OAID获取成功");
}

}  // namespace Kestrel::App::Channel
