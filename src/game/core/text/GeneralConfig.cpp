/*
 * Loads the font settings once for the current loop and hands them out by reference.
 */
#include "game/core/text/GeneralConfig.h"

#include "engine/assets/Assets.h"
#include "engine/base/Json.h"

namespace App::Runtime {
namespace {
struct Loaded {
  // Empty until `Init` has succeeded, which lets `Instance` tell missing settings from blank ones.
  std::optional<GeneralConfig> config;
};
}  // namespace

Engine::Task<> GeneralConfig::Init() {
  auto bytes = co_await Engine::Assets::Current().Load<Engine::Bytes>("GeneralConfig");
  GeneralConfig config;
  Engine::Json::From(Engine::Json::Parse(bytes->Text(), true), config);
  // Stored only after parsing, so a failed load never leaves half-filled settings.
  Engine::Loop::Current().Service<Loaded>().config = std::move(config);
}

const GeneralConfig& GeneralConfig::Instance() {
  const auto& config = Engine::Loop::Current().Service<Loaded>().config;
  if (!config) throw Engine::InvalidOperationError("GeneralConfig is null");
  return *config;
}

}  // namespace App::Runtime
