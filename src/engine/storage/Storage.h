#pragma once
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Loop.h"

namespace Engine {

/// The folder that the game may write to, for this player on this machine; created when it is first asked for.
std::string PersistentFolder();
/// For tests and for several players on one machine.
void SetPersistentFolder(std::string folder);

std::optional<std::vector<uint8_t>> ReadFile(const std::string& path);
/// The content of a file, read from disk only where it is accessed. It stays the same when a newer file takes its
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
/// Writes a temporary file and renames it, so that an interruption leaves either the old file or the new one. Creates
/// missing folders. Throws `Error` when it fails.
void WriteFile(const std::string& path, std::span<const uint8_t> bytes);
void WriteFile(const std::string& path, std::string_view text);

/// Small settings that stay on the device: numbers and texts by key. A value of another type counts as absent. Changes
/// are written by `Save`, when the loop ends, and every few seconds in between.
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
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

}  // namespace Engine
