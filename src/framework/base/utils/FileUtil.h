#pragma once
#include <span>

#include "engine/core/Task.h"

namespace Kestrel::Core::Utils {

/// Writes whole files into folders that exist, and returns true on success. After an error, which is logged, the old
/// file is still there. The forms with MD5 read the file back and compare.
struct FileUtil {
  static bool WriteFile(const std::string& path, std::span<const uint8_t> content);
  static bool WriteFile(const std::string& path, std::string_view content);
  static bool WriteFileWithMD5(const std::string& path, std::span<const uint8_t> content);
  static bool WriteFileWithMD5(const std::string& path, std::string_view content);

  // On another thread; the game goes on meanwhile.
  static Engine::Task<bool> WriteFileAsync(std::string path, std::vector<uint8_t> content);
  static Engine::Task<bool> WriteFileAsync(std::string path, std::string content);
  static Engine::Task<bool> WriteFileWithMD5Async(std::string path, std::vector<uint8_t> content);
  static Engine::Task<bool> WriteFileWithMD5Async(std::string path, std::string content);
};

}  // namespace Kestrel::Core::Utils

namespace Kestrel::Core::Extensions {

/// Creates the folder and those above it, and returns its path.
std::string CreateDirIfNotExists(const std::string& folder);
/// Deletes the folder with everything in it.
void DeleteDirIfExists(const std::string& folder);
/// Empties the folder, or creates it.
void EmptyDirIfExists(const std::string& folder);
/// Whether there was a file to delete.
bool DeleteFileIfExists(const std::string& path);

}  // namespace Kestrel::Core::Extensions
