#pragma once
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Loop.h"

namespace Engine {

/// Where the game may write: the persistent folder of this player on this machine, made when it is first asked for.
std::string PersistentFolder();
/// For tests and for several players on one machine.
void SetPersistentFolder(std::string folder);

std::optional<std::vector<uint8_t>> ReadFile(const std::string& path);
/// What a file holds, read from the disk only where it is looked at. It stays the same when a newer file takes its
/// place.
class FileView {
 public:
  static std::optional<FileView> Open(const std::string& path);
  explicit FileView(std::vector<uint8_t> bytes);
  std::span<const uint8_t> Bytes() const { return {bytes_.get(), size_}; }

 private:
  FileView(std::shared_ptr<const uint8_t> bytes, size_t size) : bytes_(std::move(bytes)), size_(size) {}
  std::shared_ptr<const uint8_t> bytes_;
  size_t size_;
};
/// Writes beside and renames, so that an interruption leaves the old file or the new one. Makes missing folders. Throws
/// `Error` when it cannot.
void WriteFile(const std::string& path, std::span<const uint8_t> bytes);
void WriteFile(const std::string& path, std::string_view text);

/// Small settings that stay on the device: numbers and texts by key. A value of another type counts as absent. They are
/// written by `Save`, when the loop ends, and by the way every few seconds.
class Preferences {
 public:
  Preferences();
  ~Preferences();
  static Preferences& Current();

  bool Has(std::string_view key) const;
  int32_t GetInt(std::string_view key, int32_t fallback = 0) const;
  float GetFloat(std::string_view key, float fallback = 0) const;
  std::string GetString(std::string_view key, std::string_view fallback = {}) const;
  void SetInt(std::string_view key, int32_t value);
  void SetFloat(std::string_view key, float value);
  void SetString(std::string_view key, std::string_view value);
  void Delete(std::string_view key);
  void DeleteAll();
  void Save();

 private:
  struct Parts;
  std::unique_ptr<Parts> parts_;
};

}  // namespace Engine
