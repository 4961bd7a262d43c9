#pragma once
#include "engine/base/Log.h"
#include "engine/core/ComponentType.h"
#include "framework/base/architecture/Architecture.h"
#include "framework/base/utils/BinaryFormat.h"

namespace Kestrel::Core::Storage {

/// Keeps described records by name. Loading one that was never stored gives a new record; one of another class throws.
class IStorage : public Brook::Runtime::IUtility {
 public:
  template <class T>
  void Serialize(std::string_view name, const T& data) {
    Write(name, Utils::BinaryFormat::Write(Engine::Json::To(data), Engine::ShortTypeName(typeid(T))));
  }
  template <class T>
  T Deserialize(std::string_view name) const {
    T data{};
    if (auto record = Read(name, Engine::ShortTypeName(typeid(T)))) Engine::Json::From(*record, data);
    return data;
  }
  virtual void Delete(std::string_view name) = 0;
  virtual bool FileExists(std::string_view name) const = 0;
  /// Empty where records are not files.
  virtual std::string GetFullPath(std::string_view) const { return {}; }
  /// Makes sure that what was stored outlasts the program.
  virtual void WriteToDisk() {}

 protected:
  using Bytes = std::vector<uint8_t>;
  using Record = std::optional<boost::json::value>;
  virtual void Write(std::string_view name, const Bytes& bytes) = 0;
  virtual Record Read(std::string_view name, std::string_view className) const = 0;
};

/// One file for each record, in the folder "UserData", which has to exist. A damaged file is logged and counts as none.
class PersistentStorage : public IStorage {
 public:
  void Delete(std::string_view name) override;
  bool FileExists(std::string_view name) const override;
  std::string GetFullPath(std::string_view name) const override;

 protected:
  void Write(std::string_view name, const Bytes& bytes) override;
  Record Read(std::string_view name, std::string_view className) const override;
};

/// One preference for each record, in Base64. A damaged one throws.
class PlayerPrefsStorage : public IStorage {
 public:
  /// Leaves an empty value behind.
  void Delete(std::string_view name) override;
  bool FileExists(std::string_view name) const override;
  void WriteToDisk() override;

 protected:
  void Write(std::string_view name, const Bytes& bytes) override;
  Record Read(std::string_view name, std::string_view className) const override;
};

}  // namespace Kestrel::Core::Storage
