#pragma once
#include "app/archive/ArchiveContainer.h"
#include "framework/base/architecture/Architecture.h"
#include "net/platform/IStorageManager.h"

namespace Kestrel::App::Storage {

/// Stores the archive of one player. It is written on request, and when the game loses the focus, pauses or quits. If
/// the process dies at any time, either the new archive or the previous one is intact on the device.
class StorageManager : public Brook::Runtime::IUtility, public Engine::Tracked, public IStorageManager {
 public:
  /// Registers a type of record; call this before `Startup`. Its name is stored in the archive, so never change it.
  template <class T>
  void Add(std::string type) {
    models_.push_back(std::make_unique<Model<T>>(std::move(type)));
  }

  Engine::Task<> Startup(std::string filename, int64_t userId, bool autoSyncCloud, float uploadInterval) override;
  void SaveData(bool uploadNow) override;
  /// Writes immediately. Does nothing until the archive has been loaded.
  void WriteData(bool uploadNow);

 protected:
  void* Find(std::type_index kind) override;

 private:
  using JsonValue = Engine::Json::json::value;
  struct IModel {
    IModel(std::string type, std::type_index kind) : type(std::move(type)), kind(kind) {}
    virtual ~IModel() = default;
    virtual void* Record() = 0;
    virtual void Reset() = 0;
    virtual void Read(const JsonValue& from) = 0;
    virtual JsonValue Write() const = 0;
    virtual bool IsUnchanged() const = 0;  // whether it is as for a new player
    const std::string type;
    const std::type_index kind;
  };
  template <class T>
  struct Model : IModel {
    explicit Model(std::string type) : IModel(std::move(type), typeid(T)) {}
    void* Record() override { return &record; }
    void Reset() override { record = {}; }
    void Read(const JsonValue& from) override {
      T read{};
      Engine::Json::From(from, read);
      record = std::move(read);
    }
    JsonValue Write() const override { return Engine::Json::To(record); }
    bool IsUnchanged() const override { return Write() == Engine::Json::To(T{}); }
    T record{};
  };
  struct Upload {
    int64_t userId;
    std::vector<uint8_t> bytes;
    int32_t progress;
  };

  std::string Path() const;
  std::optional<ArchiveContainer> LoadData() const;
  Engine::Task<std::optional<ArchiveContainer>> DownloadFile(int32_t progress);
  void Take(ArchiveContainer archive);
  bool WriteFile(std::span<const uint8_t> bytes) const;
  Engine::Task<> WriteSoon();
  Engine::Task<> UploadFile();

  std::vector<std::unique_ptr<IModel>> models_;
  std::vector<ArchiveObject> unread_;  // records that this version can't read, written back unchanged
  std::string filename_, key_;
  int64_t userId_ = 0;
  int32_t progress_ = 0;
  bool autoSyncCloud_ = false, isLoaded_ = false, saveAsked_ = false, uploadAsked_ = false;
  double uploadInterval_ = 0, nextUpload_ = 0;
  std::optional<Upload> unsent_;
  Engine::Task<> upload_;  // one at a time
  Engine::ScopedSubscription focus_, pause_, quit_;
};

}  // namespace Kestrel::App::Storage
