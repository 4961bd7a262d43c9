/*
 * Loads assets by key and shares them through a state object that belongs to the running loop. The
 * first request for a key enters it in the table of coming loads and starts Fetch; later ones wait
 * for the same source, and Fetch moves the key to the table of held assets before it wakes them.
 * Copies of templates are listed by key as well, and a tracker on each copy can unload the key
 * when the last one goes. Scenes bypass these tables and are loaded straight from the engine's
 * assets.
 */
#include "framework/services/resources/ResManager.h"

#include <fmt/ranges.h>

#include "engine/base/Format.h"
#include "engine/core/ComponentType.h"
#include "framework/base/extensions/StringExtension.h"
#include "framework/base/utils/MonoTracker.h"

namespace Kestrel::Core::Manager {

using Engine::Log::Warning;

// Gives null for an unknown key and also for a key held as another type. The pointer carries no
// type of its own, so this comparison is what allows the templates in the header to cast it
// statically.
ResManager::Asset ResManager::Loaded(const std::string& key, std::type_index type) {
  auto held = State().assets.find(key);
  return held != State().assets.end() && held->second.type == type ? held->second.asset : nullptr;
}

Engine::Task<ResManager::Asset> ResManager::Load(std::string key, std::type_index type, Start start) {
  if (IsLoaded(key)) co_return Loaded(key, type);
  auto coming = State().coming.find(key);
  if (coming == State().coming.end()) {
    coming = State().coming.emplace(key, Coming{type, {}}).first;
    // Fetch may finish before it returns, and then it has already erased the entry. That is why
    // the key is looked up again: when it is no longer coming, the result is in the held assets,
    // or the load failed and Loaded gives null.
    Fetch(key, std::move(start), coming->second.source).Forget();
    coming = State().coming.find(key);
    if (coming == State().coming.end()) co_return Loaded(key, type);
  }
  // Compared before the wait, because the entry is gone when the source completes. Someone who
  // asks for a sprite atlas while the key is loading as a template waits like the others, but gets
  // null.
  bool same = coming->second.type == type;
  Asset asset = co_await coming->second.source.GetTask();
  co_return same ? asset : nullptr;
}

// Holds its own copy of the source, since the table entry can be erased by Unload while the asset
// is still loading.
Engine::Task<> ResManager::Fetch(std::string key, Start start, Engine::TaskSource<Asset> source) {
  Asset asset;
  try {
    asset = co_await start();
  } catch (const Engine::TaskCancelled&) {
    throw;  // the game ends
  } catch (const std::exception& error) {
    // Any other error is caught: those who wait need a result.
    Warning("{}", error.what());
  }
  auto coming = State().coming.find(key);
  // After an Unload and a new request, the key is in the table again but belongs to the newer
  // load. The finished source tells this older load apart, so it leaves that entry alone and drops
  // its asset.
  if (source.IsDone() || coming == State().coming.end()) co_return;  // unloaded meanwhile
  std::type_index type = coming->second.type;
  // The tables are brought up to date first, then the event is raised, and the waiting callers
  // come last. Listeners and callers therefore find the key in its final state.
  State().coming.erase(coming);
  if (asset) {
    State().assets.insert_or_assign(key, Held{type, asset});
    State().loaded(key);
  } else {
    State().failed(key);
  }
  source.SetResult(asset);
}

void ResManager::Unload(const std::string& key) {
  Parts& state = State();
  if (auto coming = state.coming.find(key); coming != state.coming.end()) {
    auto source = coming->second.source;
    // Erased before the waiting callers are woken, so that they no longer see the key as loading.
    // Completing the source also tells the running Fetch that its result is not wanted.
    state.coming.erase(coming);
    source.SetResult(nullptr);
  } else if (!state.assets.erase(key)) {
    Warning("Cannot Unload '{}': It is not loading or loaded.", key);
    return;
  }
  if (IsInstantiated(key)) DestroyAllInstances(key);
  state.unloaded(key);
}

// --- Copies

Engine::SceneObject& ResManager::MakeInstance(const std::string& key, const Engine::Template& from,
                                              Engine::Vector3 position, Engine::Quaternion rotation,
                                              const Object& parent) {
  Engine::SceneObject& made = from.Instantiate(parent.Get());
  made.SetPosition(position);
  made.SetRotation(rotation);
  State().instances[key].push_back(made);
  auto& tracker = made.GetOrAdd<Kestrel::Utils::Tracker::MonoTracker>();
  tracker.Key = key;
  tracker.OnDestroyed.Add([key, object = Engine::Ref(made)](auto&) {
    // Copies may be destroyed while the loop shuts down, when there is no table left to update.
    if (!Engine::Loop::Exists() || !Engine::Loop::Current().HasService<Parts>()) return;
    auto list = State().instances.find(key);
    if (list == State().instances.end()) return;
    std::erase_if(list->second, [&](auto& instance) { return !instance || instance == object; });
    // With two copies, destroying the first leaves one in the list and nothing happens; destroying
    // the second empties it and unloads the key. A key that was unloaded by hand is skipped, which
    // avoids a pointless warning.
    if (list->second.empty() && State().autoRelease && (IsLoaded(key) || IsLoading(key))) Unload(key);
  });
  return made;
}

Engine::Task<ResManager::Object> ResManager::InstantiateAsync(std::string key, Engine::Vector3 position,
                                                              Engine::Quaternion rotation, Object parent) {
  // Remembered before the wait: if a parent was given and is destroyed during the load, no copy is
  // made, instead of one without a parent.
  bool under = parent.IsSet();
  auto from = co_await LoadAssetAsync<Engine::Template>(key);
  if (!from || (under && !parent)) co_return Object();
  co_return Object(MakeInstance(key, *from, position, rotation, parent));
}

void ResManager::InstantiateAsync(const std::string& key, Engine::Vector3 position, Engine::Quaternion rotation,
                                  Object parent, std::function<void(Object)> callback) {
  LoadAssetAsync<Engine::Template>(key, [=, under = parent.IsSet()](std::shared_ptr<Engine::Template> from) {
    Object made;
    if (from && !(under && !parent)) made = MakeInstance(key, *from, position, rotation, parent);
    if (callback) callback(made);
  });
}

void ResManager::DestroyAllInstances(const std::string& key) {
  // The list is taken out of the table before anything is destroyed. The handlers in MakeInstance
  // then find no list, so they neither change the one being walked here nor call Unload again.
  auto list = State().instances.extract(key);
  if (list.empty()) return Warning("Asset '{}' has not been instantiated. 0 Instances destroyed.", key);
  for (auto& instance : list.mapped())
    if (instance) instance->Destroy();
}

// --- Sprites

void ResManager::LoadSpriteAsync(const std::string& atlas, const std::string& sprite,
                                 std::function<void(Engine::SpriteRef)> callback) {
  LoadSpriteAtlasAsync(atlas, [=](std::shared_ptr<Engine::SpriteAtlas> loaded) {
    if (callback) callback(loaded ? loaded->Find(sprite) : nullptr);
  });
}

Engine::Task<Engine::SpriteRef> ResManager::LoadSpriteAsync(std::string atlas, std::string sprite) {
  auto loaded = co_await LoadSpriteAtlasAsync(atlas);
  co_return loaded ? loaded->Find(sprite) : nullptr;
}

// --- Scenes

Engine::Task<std::function<Engine::Scene*()>> ResManager::PrepareSceneAsync(std::string key, LoadSceneMode mode) {
  // Scenes are not kept: each load builds the objects anew.
  std::shared_ptr<Engine::Template> from;
  try {
    from = co_await Engine::Assets::Current().Load<Engine::Template>(key);
  } catch (const Engine::AssetError& error) {
    Engine::Log::Error("{}", error.what());
    co_return nullptr;
  }
  // The function owns the template, so the scene can be brought in long after loading without
  // another request.
  co_return [key, mode, from] {
    Engine::Scenes& scenes = Engine::Scenes::Current();
    Engine::Scene& before = scenes.Active();
    Engine::Scene& scene = mode == LoadSceneMode::Single ? scenes.Replace(key) : scenes.Add(key);
    // Instantiate is not told a scene, so the new one has to be active before the objects are
    // made. An additive load gives the active role back afterwards.
    scenes.SetActive(scene);
    from->Instantiate();
    if (mode == LoadSceneMode::Additive) scenes.SetActive(before);
    return &scene;
  };
}

Engine::Task<Engine::Scene*> ResManager::LoadSceneAsync(std::string key, LoadSceneMode mode) {
  auto show = co_await PrepareSceneAsync(std::move(key), mode);
  co_return show ? show() : nullptr;
}

// An unknown name is ignored. The task takes a frame either way.
Engine::Task<> ResManager::UnloadSceneAsync(std::string name) {
  if (Engine::Scene* scene = Engine::Scenes::Current().Find(name)) Engine::Scenes::Current().Unload(*scene);
  co_await Engine::NextFrame();
}

// --- Questions

bool ResManager::IsLoaded(const std::string& key) { return State().assets.contains(key); }
// Lists the assets held by key. Those kept for a label are in ofLabels and do not appear here or
// in LoadedAssetsCount.
std::vector<std::shared_ptr<void>> ResManager::LoadedAssets() {
  std::vector<std::shared_ptr<void>> assets;
  for (auto& [key, held] : State().assets) assets.push_back(held.asset);
  return assets;
}
bool ResManager::IsLoading(const std::string& key) { return State().coming.contains(key); }
bool ResManager::IsInstantiated(const std::string& key) { return State().instances.contains(key); }
int ResManager::InstantiatedCount(const std::string& key) {
  auto list = State().instances.find(key);
  return list == State().instances.end() ? 0 : static_cast<int>(list->second.size());
}
int ResManager::LoadedAssetsCount() { return static_cast<int>(State().assets.size()); }
int ResManager::LoadingAssetsCount() { return static_cast<int>(State().coming.size()); }
int ResManager::InstantiatedObjectsCount() {
  size_t count = 0;
  for (auto& [key, list] : State().instances) count += list.size();
  return static_cast<int>(count);
}

// --- Catalog

std::string ResManager::ByteToM(int64_t bytes) {
  // A megabyte is 1024 * 1024 bytes here, so 13107200 bytes give "12.50".
  return Engine::FormatArg(static_cast<float>(bytes) / 1024 / 1024).ToString("0.00");
}

Engine::Task<ResManager::Update> ResManager::CheckUpdate() {
  Engine::Assets& assets = Engine::Assets::Current();
  if (!co_await assets.CheckForUpdate()) co_return Update{};
  assets.UseUpdate();
  int64_t size = assets.DownloadSize({""});
  // When the newer catalog needs no download, hasUpdate stays false, although the catalog is
  // already in use.
  if (size < 1) co_return Update{};
  co_return Update{true, ByteToM(size), assets.Keys("")};
}

Engine::Task<int64_t> ResManager::GetDownloadSize(std::vector<std::string> labels) {
  co_return Engine::Assets::Current().DownloadSize(labels);
}

Engine::Task<bool> ResManager::DownloadAssets(std::vector<std::string> labels, bool showPercent) {
  Engine::Download download = Engine::Assets::Current().StartDownload(labels);
  int64_t total = download.state->total;
  while (!download.task.IsDone()) {
    int64_t done = download.state->done;
    // With 3145728 of 12582912 bytes done, the fraction is 0.25 and the text "25%" or
    // "3.00MB/12.00MB". A total of zero gives 0 instead of a division by zero.
    float fraction = total > 0 ? static_cast<float>(static_cast<double>(done) / static_cast<double>(total)) : 0;
    std::string text =
        showPercent ? Engine::Format("{0:F0}%", fraction * 100) : ByteToM(done) + "MB/" + ByteToM(total) + "MB";
    // The loop ends as soon as the task is done, so the last report may be below 1. Only the
    // completion callback marks the end.
    if (State().progress) State().progress(fraction, text);
    co_await Engine::NextFrame();
  }
  bool good = true;
  try {
    // Asked only for its exception: this is where a failed download shows itself, to become false
    // for the caller.
    download.task.Result();
  } catch (const Engine::Error& error) {
    Warning("Download of '{}' failed: {}", fmt::join(labels, "', '"), error.what());
    good = false;
  }
  if (State().completion) State().completion(good);
  co_return good;
}

void ResManager::UnloadByLabel(const std::string& label) {
  if (Brook::IsNullOrEmptyOrWhiteSpace(label)) return Engine::Log::Error("Label cannot be empty.");
  // A key that is also held on its own stays loaded, so no unload is announced for it.
  if (auto assets = State().ofLabels.extract(label))
    for (auto& [key, asset] : assets.mapped())
      if (!IsLoaded(key)) State().unloaded(key);
}

}  // namespace Kestrel::Core::Manager
