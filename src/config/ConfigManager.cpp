/*
 * Keeps the current tables in one shared pointer, which loading replaces and `Rows` refuses to
 * follow while it is null.
 */
#include "config/ConfigManager.h"

#include "config/Container.h"
#include "engine/base/Errors.h"

namespace Kestrel::App::Config {
namespace {
std::shared_ptr<const Cfg::Tables> published;
}

// The assignment runs only after a successful load, so a throw leaves the old pointer.
void ConfigManager::Load(std::span<const uint8_t> container) { published = Cfg::LoadTables(container); }

const std::shared_ptr<const Cfg::Tables>& ConfigManager::Tables() { return published; }

}  // namespace Kestrel::App::Config

const Cfg::Tables& App::Runtime::Rows() {
  if (!Kestrel::App::Config::published) throw Engine::InvalidOperationError("The tables are not loaded yet.");
  return *Kestrel::App::Config::published;
}
