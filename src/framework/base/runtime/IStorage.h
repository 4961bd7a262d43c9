#pragma once
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "framework/base/architecture/Architecture.h"

namespace Kestrel::Core::Storage {

/// Keeps described records by name, as JSON. A record that was never stored, or can no longer be read, is a new one.
class IStorage : public Brook::Runtime::IUtility {
 public:
  template <class T>
  void Serialize(std::string_view name, const T& data) {
    Write(name, Engine::Json::Text(data));
  }
  template <class T>
  T Deserialize(std::string_view name) const {
    std::string text = Read(name);
    try {
      if (!text.empty()) return Engine::Json::Read<T>(text);
    } catch (const Engine::Json::FormatError& error) {
      Engine::Log::Exception(error, name);
    }
    return T();
  }
  virtual void Delete(std::string_view name) = 0;
  virtual bool FileExists(std::string_view name) const = 0;
  /// Empty where records are no files.
  virtual std::string GetFullPath(std::string_view) const { return {}; }
  /// Makes sure that what was stored outlasts the program.
  virtual void WriteToDisk() {}

 protected:
  virtual void Write(std::string_view name, const std::string& text) = 0;
  virtual std::string Read(std::string_view name) const = 0;
};

/// One file for each record, in the folder "UserData".
class PersistentStorage : public IStorage {
 public:
  void Delete(std::string_view name) override;
  bool FileExists(std::string_view name) const override;
  std::string GetFullPath(std::string_view name) const override;

 protected:
  void Write(std::string_view name, const std::string& text) override;
  std::string Read(std::string_view name) const override;
};

/// One preference for each record.
class PlayerPrefsStorage : public IStorage {
 public:
  /// Leaves an empty value behind.
  void Delete(std::string_view name) override;
  bool FileExists(std::string_view name) const override;
  void WriteToDisk() override;

 protected:
  void Write(std::string_view name, const std::string& text) override;
  std::string Read(std::string_view name) const override;
};

}  // namespace Kestrel::Core::Storage
