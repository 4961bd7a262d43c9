#include "config/Tables.h"
#include "config/Container.h"
#include "config/Content.h"
#include "config/TableBuffer.h"

/// Reads the input as a container, and as the data of one table among valid ones; the first byte chooses which.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static const std::vector<uint8_t> good = Cfg::PackTables(std::map<std::string, std::string>{});
  static const auto entries = Cfg::ReadContainer(good);
  std::span<const uint8_t> input(data, size);
  try {
    Cfg::LoadTables(input);
  } catch (const Engine::Error&) {
  }
  if (input.empty()) return 0;
  std::string chosen = Cfg::Tables::Infos()[input[0] % Cfg::Tables::Infos().size()].Entry();
  try {
    Cfg::Tables tables([&](const std::string& entry) {
      return Cfg::TableBuffer(entry == chosen ? input.subspan(1) : entries.at(entry));
    });
  } catch (const Engine::Error&) {
  }
  return 0;
}
