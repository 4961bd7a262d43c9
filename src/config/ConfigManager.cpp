#include "config/ConfigManager.h"

#include "config/Container.h"

namespace Kestrel::App::Config {
namespace {
std::shared_ptr<const Cfg::Tables> published;
}

void ConfigManager::Load(std::span<const uint8_t> container) { published = Cfg::LoadTables(container); }

const std::shared_ptr<const Cfg::Tables>& ConfigManager::Tables() { return published; }

}  // namespace Kestrel::App::Config
