// The text lookup that runs for nearly every text on every redraw, compared with one lookup in a map of the same keys,
// and the memory that it allocates.
#include <benchmark/benchmark.h>

#include <cstdlib>

#include "config/ConfigManager.h"
#include "config/Content.h"
#include "engine/core/Loop.h"
#include "game/core/text/LocalModel.h"

namespace {
// Counts calls of the global operator new, so that Lookup can report allocations per lookup
// besides the time. Texts fills the text table with generated keys and switches to English, and
// Lookup then asks for keys that are in that table or, with a prefix, are not. PlainMap gives the
// time of a bare hash map lookup for the same keys.
size_t allocations = 0;
}
void* operator new(size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
// Must match the malloc in operator new above; so must the sized form below.
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace App::Runtime {
namespace {

constexpr int Count = 5000;

std::vector<std::string> Keys(std::string_view prefix) {
  std::vector<std::string> keys;
  for (int i = 0; i < Count; ++i) keys.push_back(fmt::format("{}升级需要{}点经验", prefix, i));
  return keys;
}

struct Texts {
  Texts() {
    std::string rows = "[";
    for (const auto& key : Keys("")) rows += fmt::format(R"({{"Key": "{}", "Eng": "A text in English"}},)", key);
    Kestrel::App::Config::ConfigManager::Load(
        Cfg::PackTables(std::map<std::string, std::string>{{"tbtexttable", rows + "]"}}));
    LocalModel::ChangeLanguage(LanguageType::Eng);
  }
  // Members are constructed before the constructor's body runs, so the loop already exists while
  // the tables load and the language changes.
  Engine::Loop loop;
};

void Lookup(benchmark::State& state, std::string_view prefix) {
  Texts texts;
  auto keys = Keys(prefix);
  // Read after the table and the keys are built, so their allocations don't count.
  size_t before = allocations, at = 0;
  for (auto _ : state) benchmark::DoNotOptimize(LocalModel::SwitchLanguage(keys[at++ % Count]));
  // kAvgIterations divides by the number of iterations: 5000 allocations in 10,000 lookups show as
  // 0.5.
  state.counters["allocations"] =
      benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
}

void PlainMap(benchmark::State& state) {
  std::unordered_map<std::string, std::string> map;
  auto keys = Keys("");
  for (const auto& key : keys) map[key] = "A text in English";
  size_t at = 0;
  // The result of find is used unchecked, which holds because each key was inserted above.
  for (auto _ : state) benchmark::DoNotOptimize(map.find(keys[at++ % Count])->second);
}

BENCHMARK_CAPTURE(Lookup, translated, "");
BENCHMARK_CAPTURE(Lookup, unchanged, "不在表里");
BENCHMARK(PlainMap);

}  // namespace
}  // namespace App::Runtime
