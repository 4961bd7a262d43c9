/*
 * Gives static access to the engine's current preferences, which the storage for records builds on
 * as well.
 */
#pragma once
#include "engine/storage/Storage.h"

namespace Kestrel::Core::Storage {

/// Small settings that stay on the device. `Save` writes them at once; otherwise they are written every few seconds.
struct PlayerPrefs {
  static bool HasKey(std::string_view key) { return Store().Has(key); }
  static int32_t GetInt(std::string_view key, int32_t fallback = 0) { return Store().GetInt(key, fallback); }
  static float GetFloat(std::string_view key, float fallback = 0) { return Store().GetFloat(key, fallback); }
  // With the default fallback, a missing key and a stored empty text look alike.
  // `PlayerPrefsStorage` relies on this to treat both as no record.
  static std::string GetString(std::string_view key, std::string_view fallback = {}) {
    return Store().GetString(key, fallback);
  }
  static void SetInt(std::string_view key, int32_t value) { Store().SetInt(key, value); }
  static void SetFloat(std::string_view key, float value) { Store().SetFloat(key, value); }
  static void SetString(std::string_view key, std::string_view value) { Store().SetString(key, value); }
  static void DeleteKey(std::string_view key) { Store().Delete(key); }
  static void DeleteAll() { Store().DeleteAll(); }
  static void Save() { Store().Save(); }

 private:
  // Asked for on each call and not kept, so that a call reaches the preferences that are current
  // at that moment.
  static Engine::Preferences& Store() { return Engine::Preferences::Current(); }
};

}  // namespace Kestrel::Core::Storage
