#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/core/Scenes.h"
#include "engine/core/Template.h"
#include "engine/draw/Sprite.h"

namespace Kestrel::Core::Manager {

enum class LoadSceneMode { Single = 0, Additive = 1 };

/// All assets of the client come from here: screen templates, tables, sounds, atlases, scenes. An asset is loaded once
/// for everybody who asks for its key, stays until `Unload`, and lives on as long as somebody still holds it.
///
/// A key that cannot be loaded gives null, to callbacks and awaiters alike; `OnAssetLoadFail` and the log say why.
class ResManager {
 public:
  using Object = Engine::Ref<Engine::SceneObject>;

  template <class T>
  static Engine::Task<std::shared_ptr<T>> LoadAssetAsync(std::string key) {
    auto asset = co_await Load(key, typeid(T), Starter<T>(key));
    co_return std::static_pointer_cast<T>(asset);
  }
  /// If the key is loaded already, `callback` is called before this returns.
  template <class T>
  static void LoadAssetAsync(const std::string& key, std::function<void(std::shared_ptr<T>)> callback) {
    auto back = [callback = std::move(callback)](std::shared_ptr<void> asset) {
      if (callback) callback(std::static_pointer_cast<T>(asset));
    };
    if (IsLoaded(key)) return back(Loaded(key, typeid(T)));
    Load(key, typeid(T), Starter<T>(key)).OnDone([back](const auto& task) { back(task.Result()); });
  }

  /// The component of the template itself, for reading only; `InstantiateAsync` makes copies.
  template <class T>
  static Engine::Task<T*> LoadComponentAsync(std::string key) {
    auto from = co_await LoadAssetAsync<Engine::Template>(std::move(key));
    co_return from ? from->Prototype().template Get<T>() : nullptr;
  }
  template <class T>
  static void LoadComponentAsync(const std::string& key, std::function<void(T*)> callback) {
    LoadAssetAsync<Engine::Template>(key, [callback = std::move(callback)](std::shared_ptr<Engine::Template> from) {
      if (callback) callback(from ? from->Prototype().template Get<T>() : nullptr);
    });
  }

  /// A copy of a template under `parent`, at a place in the world. Copies are counted by key: when the last one is
  /// destroyed, the key is unloaded.
  static Engine::Task<Object> InstantiateAsync(std::string key, Engine::Vector3 position, Engine::Quaternion rotation,
                                               Object parent = {});
  static void InstantiateAsync(const std::string& key, Engine::Vector3 position, Engine::Quaternion rotation,
                               Object parent, std::function<void(Object)> callback);
  /// The same at the origin of the world, wherever the parent is.
  static Engine::Task<Object> InstantiateAsync(std::string key, Object parent = {}) {
    return InstantiateAsync(std::move(key), {}, {}, std::move(parent));
  }
  static void InstantiateAsync(const std::string& key, Object parent, std::function<void(Object)> callback) {
    InstantiateAsync(key, {}, {}, std::move(parent), std::move(callback));
  }
  /// The same, but gives a component of the copy.
  template <class T>
  static Engine::Task<Engine::Ref<T>> InstantiateAsync(std::string key, Engine::Vector3 position,
                                                       Engine::Quaternion rotation, Object parent = {}) {
    Object made = co_await InstantiateAsync(std::move(key), position, rotation, std::move(parent));
    co_return Engine::Ref<T>(made ? made->template Get<T>() : nullptr);
  }
  template <class T>
  static void InstantiateAsync(const std::string& key, Engine::Vector3 position, Engine::Quaternion rotation,
                               Object parent, std::function<void(Engine::Ref<T>)> callback) {
    InstantiateAsync(key, position, rotation, std::move(parent), [callback = std::move(callback)](Object made) {
      if (callback) callback(made ? made->template Get<T>() : nullptr);
    });
  }
  static void DestroyAllInstances(const std::string& key);

  /// Forgets the asset and destroys the copies made from it. A load in progress gives null.
  static void Unload(const std::string& key);

  // Sprites by atlas and name; the atlas is an ordinary key.
  static void LoadSpriteAsync(const std::string& atlas, const std::string& sprite,
                              std::function<void(Engine::SpriteRef)> callback);
  static Engine::Task<Engine::SpriteRef> LoadSpriteAsync(std::string atlas, std::string sprite);
  static void LoadSpriteAtlasAsync(const std::string& atlas,
                                   std::function<void(std::shared_ptr<Engine::SpriteAtlas>)> callback) {
    LoadAssetAsync<Engine::SpriteAtlas>(atlas, std::move(callback));
  }
  static Engine::Task<std::shared_ptr<Engine::SpriteAtlas>> LoadSpriteAtlasAsync(std::string atlas) {
    return LoadAssetAsync<Engine::SpriteAtlas>(std::move(atlas));
  }

  /// Replaces all other scenes with this one, or adds it to them. Null when there is no such scene.
  static Engine::Task<Engine::Scene*> LoadSceneAsync(std::string key, LoadSceneMode mode = LoadSceneMode::Single);
  /// Loads a scene now; calling the returned function brings it in. That function is empty when there is no such scene.
  static Engine::Task<std::function<Engine::Scene*()>> PrepareSceneAsync(std::string key,
                                                                         LoadSceneMode mode = LoadSceneMode::Single);
  static Engine::Task<> UnloadSceneAsync(std::string name);

  static bool IsLoaded(const std::string& key);
  static std::vector<std::shared_ptr<void>> LoadedAssets();
  static bool IsSpriteAtlas(const std::string& key) { return Loaded(key, typeid(Engine::SpriteAtlas)) != nullptr; }
  static bool IsLoading(const std::string& key);
  static bool IsInstantiated(const std::string& key);
  static int InstantiatedCount(const std::string& key);
  static int LoadedAssetsCount();
  static int LoadingAssetsCount();
  static int InstantiatedObjectsCount();

  static Engine::Event<const std::string&>& OnAssetLoaded() { return State().loaded; }
  static Engine::Event<const std::string&>& OnAssetLoadFail() { return State().failed; }
  static Engine::Event<const std::string&>& OnAssetUnloaded() { return State().unloaded; }
  static bool& AutoReleaseInstantiatedAssets() { return State().autoRelease; }

  // The remote catalog.
  struct Update {
    bool hasUpdate = false;
    std::string size;  // megabytes, "12.50"
    std::vector<std::string> keys;
  };
  /// Asks for a newer catalog and switches to it. Fails with `AssetError` when the server cannot be asked.
  static Engine::Task<Update> CheckUpdate();
  /// Forgets the downloaded catalog, so that the next check gets it anew; the files stay.
  static void DeleteCatalogCache() { Engine::Assets::Current().ForgetCatalog(); }
  /// Bytes still to download for these labels.
  static Engine::Task<int64_t> GetDownloadSize(std::vector<std::string> labels);
  /// Reports to `ProgressEvent` once a frame and to `CompletionEvent` at the end. False when something is still
  /// missing: what arrived is kept, and another call goes on from there.
  static Engine::Task<bool> DownloadAssets(std::vector<std::string> labels, bool showPercent = false);
  static std::function<void(float, const std::string&)>& ProgressEvent() { return State().progress; }
  static std::function<void(bool)>& CompletionEvent() { return State().completion; }
  /// Megabytes with two decimals.
  static std::string ByteToM(int64_t bytes);

  /// Loads every asset of a label that is a T, and keeps them until `UnloadByLabel`, even if their keys are unloaded.
  /// Fails when one of them cannot be loaded.
  template <class T>
  static Engine::Task<std::vector<std::shared_ptr<T>>> LoadAssetsByLabelAsync(std::string label) {
    auto keys = Engine::Assets::Current().Keys<T>(label);
    std::vector<Engine::Task<std::shared_ptr<T>>> coming;
    for (const std::string& key : keys) coming.push_back(Engine::Assets::Current().Load<T>(key));
    std::vector<std::shared_ptr<T>> assets;
    for (size_t i = 0; i < keys.size(); ++i) {
      assets.push_back(co_await coming[i]);
      State().ofLabels[label][keys[i]] = assets.back();
      State().loaded(keys[i]);
    }
    co_return assets;
  }
  static void UnloadByLabel(const std::string& label);

 private:
  using Asset = std::shared_ptr<void>;
  struct Held {
    std::type_index type;
    Asset asset;
  };
  struct Coming {
    std::type_index type;
    Engine::TaskSource<Asset> source;
  };
  /// Lives as long as the loop.
  struct Parts {
    std::map<std::string, Held> assets;
    std::map<std::string, Coming> coming;
    std::map<std::string, std::map<std::string, Asset>> ofLabels;
    std::map<std::string, std::vector<Object>> instances;
    Engine::Event<const std::string&> loaded, failed, unloaded;
    bool autoRelease = true;
    std::function<void(float, const std::string&)> progress;
    std::function<void(bool)> completion;
  };
  static Parts& State() { return Engine::Loop::Current().Service<Parts>(); }

  using Start = std::function<Engine::Task<Asset>()>;
  template <class T>
  static Start Starter(const std::string& key) {
    return [key]() -> Engine::Task<Asset> { return LoadFresh<T>(key); };
  }
  template <class T>
  static Engine::Task<Asset> LoadFresh(std::string key) {
    co_return co_await Engine::Assets::Current().Load<T>(key);
  }
  static Asset Loaded(const std::string& key, std::type_index type);
  static Engine::Task<Asset> Load(std::string key, std::type_index type, Start start);
  static Engine::Task<> Fetch(std::string key, Start start, Engine::TaskSource<Asset> source);
  static Engine::SceneObject& MakeInstance(const std::string& key, const Engine::Template& from,
                                           Engine::Vector3 position, Engine::Quaternion rotation, const Object& parent);
};

}  // namespace Kestrel::Core::Manager
