/*
 * Separates the models from the place where their settings are kept. They read and write by key
 * through the interface, and the implementation passes each call straight on to `PlayerPrefs`. It
 * has no fields of its own, so what is stored lives entirely behind that class.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "framework/base/runtime/PlayerPrefs.h"

namespace Kestrel::App {

/// The small settings and caches that models keep across restarts.
class IStorageUtility {
 public:
  virtual ~IStorageUtility() = default;
  virtual bool HasKey(std::string_view key) const = 0;
  virtual void SetString(std::string_view key, std::string_view value) = 0;
  virtual std::string GetString(std::string_view key, std::string_view defaultValue = {}) const = 0;
  virtual void SetInt(std::string_view key, int32_t value) = 0;
  // A result of 0 doesn't tell a stored 0 from the default; `HasKey` does.
  virtual int32_t GetInt(std::string_view key, int32_t defaultValue = 0) const = 0;
  virtual void SetFloat(std::string_view key, float value) = 0;
  virtual float GetFloat(std::string_view key, float defaultValue = 0) const = 0;
  // The setters below don't call this, so a caller that wants its values saved at a certain moment
  // has to ask.
  virtual void Save() = 0;
};

/// Keeps them in the device's preferences.
class KeyValueStorageUtility : public Brook::Runtime::IUtility, public IStorageUtility {
  using Prefs = Core::Storage::PlayerPrefs;

 public:
  bool HasKey(std::string_view key) const override { return Prefs::HasKey(key); }
  void SetString(std::string_view key, std::string_view value) override { Prefs::SetString(key, value); }
  // The overrides declare no defaults: `defaultValue` can be left out only in calls through
  // `IStorageUtility`.
  std::string GetString(std::string_view key, std::string_view defaultValue) const override {
    return Prefs::GetString(key, defaultValue);
  }
  void SetInt(std::string_view key, int32_t value) override { Prefs::SetInt(key, value); }
  int32_t GetInt(std::string_view key, int32_t defaultValue) const override { return Prefs::GetInt(key, defaultValue); }
  void SetFloat(std::string_view key, float value) override { Prefs::SetFloat(key, value); }
  float GetFloat(std::string_view key, float defaultValue) const override { return Prefs::GetFloat(key, defaultValue); }
  void Save() override { Prefs::Save(); }
};

}  // namespace Kestrel::App
