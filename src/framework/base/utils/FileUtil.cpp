/*
 * Writes files and manages folders. The text and async forms all end in the two functions that
 * take bytes: the text forms pass a view, and the async ones hand a worker content of its own.
 * Writing reports errors as false, while the folder functions let filesystem exceptions through to
 * the caller.
 */
#include "framework/base/utils/FileUtil.h"

#include <filesystem>

#include "engine/base/Log.h"
#include "engine/storage/Storage.h"
#include "framework/base/utils/SecurityUtil.h"

namespace Kestrel::Core {
namespace Utils {
namespace {

using Bytes = std::vector<uint8_t>;

std::span<const uint8_t> AsBytes(std::string_view text) {
  return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

// The pointer's type picks the overload that takes bytes when WriteFile or WriteFileWithMD5 is
// passed by name.
Engine::Task<bool> OnWorker(bool (*write)(const std::string&, std::span<const uint8_t>), std::string path,
                            Bytes content) {
  // Shared, since the caller may end the task while the work still runs.
  auto written = std::make_shared<bool>();
  // The work owns its path and content, so it needs nothing from this coroutine's frame.
  co_await Engine::Loop::Current().OnWorker(
      [=, path = std::move(path), content = std::move(content)] { *written = write(path, content); });
  co_return *written;
}

}  // namespace

bool FileUtil::WriteFile(const std::string& path, std::span<const uint8_t> content) {
  try {
    // A bare file name has an empty parent path, so the path is made absolute before the folder is
    // looked up.
    if (!std::filesystem::exists(std::filesystem::absolute(path).parent_path()))
      throw Engine::Error("There is no folder for " + path + ".");
    Engine::WriteFile(path, content);
    return true;
  } catch (const std::exception& error) {
    Engine::Log::Exception(error, path);
    return false;
  }
}

bool FileUtil::WriteFileWithMD5(const std::string& path, std::span<const uint8_t> content) {
  if (!WriteFile(path, content)) return false;
  auto written = Engine::ReadFile(path);
  if (!written) Engine::Log::Error("{} cannot be read back.", path);
  // The first operand guards the second: a file that could not be read has no content to hash.
  return written && SecurityUtil::MD5(*written) == SecurityUtil::MD5(content);
}

bool FileUtil::WriteFile(const std::string& path, std::string_view content) {
  return WriteFile(path, AsBytes(content));
}
bool FileUtil::WriteFileWithMD5(const std::string& path, std::string_view content) {
  return WriteFileWithMD5(path, AsBytes(content));
}
Engine::Task<bool> FileUtil::WriteFileAsync(std::string path, Bytes content) {
  return OnWorker(WriteFile, std::move(path), std::move(content));
}
Engine::Task<bool> FileUtil::WriteFileAsync(std::string path, std::string content) {
  // Copied into bytes because OnWorker takes only that form.
  return OnWorker(WriteFile, std::move(path), Bytes(content.begin(), content.end()));
}
Engine::Task<bool> FileUtil::WriteFileWithMD5Async(std::string path, Bytes content) {
  return OnWorker(WriteFileWithMD5, std::move(path), std::move(content));
}
Engine::Task<bool> FileUtil::WriteFileWithMD5Async(std::string path, std::string content) {
  return OnWorker(WriteFileWithMD5, std::move(path), Bytes(content.begin(), content.end()));
}

}  // namespace Utils

namespace Extensions {

std::string CreateDirIfNotExists(const std::string& folder) {
  std::filesystem::create_directories(folder);
  return folder;
}
void DeleteDirIfExists(const std::string& folder) {
  // A plain file at this path is left alone.
  if (std::filesystem::is_directory(folder)) std::filesystem::remove_all(folder);
}
void EmptyDirIfExists(const std::string& folder) {
  DeleteDirIfExists(folder);
  std::filesystem::create_directories(folder);
}
bool DeleteFileIfExists(const std::string& path) {
  // The call to remove would also delete an empty folder, hence the check; it returns false when
  // nothing is there.
  return !std::filesystem::is_directory(path) && std::filesystem::remove(path);
}

}  // namespace Extensions
}  // namespace Kestrel::Core
