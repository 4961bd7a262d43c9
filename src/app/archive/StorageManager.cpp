/*
 * Keeps the typed records of one player in memory and mirrors them to an encrypted file, its
 * backup and, if asked, the cloud. Startup picks one of these copies and Take spreads it over the
 * registered models, after which Find hands out pointers into them. Saving runs the other way:
 * SaveData gathers the requests of a frame, WriteData encodes the models and replaces the file,
 * and UploadFile sends the bytes. The progress counter, raised by one with each write, tells which
 * copy is newer.
 */
#include "app/archive/StorageManager.h"

#include <filesystem>

#include "app/settings/AppPreferences.h"
#include "engine/base/Lists.h"
#include "engine/storage/Storage.h"
#include "framework/base/extensions/StringExtension.h"
#include "framework/base/utils/FileUtil.h"
#include "game/core/popups/UIManagerExtension.h"
#include "net/platform/ArchiveApi.h"
#include "platform/archive.pb.h"

namespace Kestrel::App::Storage {

using Api::ArchiveApi;
using Core::Utils::FileUtil;
namespace Log = Engine::Log;

namespace {

/// The module name stored with every record, which the file format requires.
constexpr const char* Assembly = "Kestrel";

std::optional<ArchiveContainer> ReadArchive(const std::string& path, const std::string& key) {
  auto bytes = Engine::ReadFile(path);
  return bytes ? DecodeData(*bytes, key) : std::nullopt;
}

Engine::Task<> AskToRetry() {
  Engine::TaskSource<> again;
  co_await ::App::Runtime::View::UIManagerExtension::OpenConfirmPopup(
      {.Content = "存档下载失败，请检查网络连接是否正常！",
       .BtnConfirmText = "重试",
       .BtnConfirmCallback = [again] { again.SetResult(); },
       .OnlyShowConfirmButton = true});
  co_await again.GetTask();
}

}  // namespace

std::string StorageManager::Path() const { return Engine::PersistentFolder() + "/UserData/" + filename_; }

// The pointer stays valid when an archive is loaded again, because Reset and Read assign to the
// record in place. Null until loading is done and for a kind that was not added.
void* StorageManager::Find(std::type_index kind) {
  auto model = std::ranges::find(models_, kind, [](const auto& one) { return one->kind; });
  if (model == models_.end()) Log::Error("The archive has no records of the kind {}.", kind.name());
  return isLoaded_ && model != models_.end() ? (*model)->Record() : nullptr;
}

// --- Loading

Engine::Task<> StorageManager::Startup(std::string filename, int64_t userId, bool autoSyncCloud, float uploadInterval) {
  if (Brook::IsNullOrEmptyOrWhiteSpace(filename)) throw Engine::ArgumentError("请提供有效的 filename");
  if (userId < 1) throw Engine::ArgumentError("请提供有效的 userId");
  // Until this is set again, Find returns null and WriteData does nothing, so handlers left from
  // an earlier Startup cannot write while the download is awaited.
  isLoaded_ = false;
  filename_ = std::move(filename);
  key_ = Settings::AppPreferences::Instance().secrets.archiveKey;
  userId_ = userId;
  autoSyncCloud_ = autoSyncCloud;
  uploadInterval_ = uploadInterval;

  auto archive = LoadData();
  if (autoSyncCloud_)
    if (auto newer = co_await DownloadFile(archive ? archive->progress : 0)) archive = std::move(newer);
  Take(std::move(archive).value_or(ArchiveContainer{}));
  isLoaded_ = true;

  Engine::Loop& loop = Engine::Loop::Current();
  // These handlers call WriteData, not SaveData, since the next frame may not come once the game
  // pauses or quits.
  focus_ = loop.focusChanged.Add([this](bool has) {
    if (!has) WriteData(true);
  });
  pause_ = loop.pauseChanged.Add([this](bool is) {
    if (is) WriteData(true);
  });
  quit_ = loop.quitting.Add([this] { WriteData(true); });
  SaveData(true);
}

std::optional<ArchiveContainer> StorageManager::LoadData() const {
  auto archive = ReadArchive(Path(), key_), backup = ReadArchive(Path() + ".bak", key_);
  // A damaged archive may still be readable, but without records.
  bool isDamaged = !archive || (backup && (archive->progress < backup->progress ||
                                           (archive->archiveObjects.empty() && !backup->archiveObjects.empty())));
  if (!isDamaged || !backup) return archive;
  Log::Warning("The archive {} cannot be read; its backup takes its place.", filename_);
  std::error_code ignored;
  std::filesystem::rename(Path() + ".bak", Path(), ignored);  // otherwise the next write would overwrite the backup
  return backup;
}

/// Returns the cloud's copy if it is newer. If it can't be reached, the player has to retry.
Engine::Task<std::optional<ArchiveContainer>> StorageManager::DownloadFile(int32_t progress) {
  for (;;) {
    auto reply = co_await ArchiveApi::GetArchiveInfo(userId_);
    if (reply.Succeeded()) {
      auto info = reply.Get<Protobuf::GetArchiveInfoReply>();
      // Equal counts keep the local archive: with 7 here, a cloud copy at 7 is left alone and one
      // at 8 is downloaded.
      if (!info || info->progress() <= progress) co_return std::nullopt;
      auto download = co_await ArchiveApi::DownloadArchive(info->url(), info->hash());
      if (auto archive = DecodeData(download.data, key_)) co_return archive;
    }
    co_await AskToRetry();
  }
}

void StorageManager::Take(ArchiveContainer archive) {
  progress_ = archive.progress;
  unread_.clear();
  for (auto& model : models_) model->Reset();
  for (auto& object : archive.archiveObjects) {
    auto model = std::ranges::find(models_, object.type, [](const auto& one) { return one->type; });
    try {
      if (model != models_.end() && object.assembly == Assembly) {
        (*model)->Read(object.data.json);
        continue;
      }
    } catch (const Engine::Error& error) {
      Log::Error("{}存档数据存在错误：{}", object.type, error.what());
    }
    // Reached if the type is not registered, the module name differs or Read threw. Read fills a
    // temporary first, so after a throw the model still holds what it had before.
    unread_.push_back(std::move(object));
  }
}

// --- Saving

void StorageManager::SaveData(bool uploadNow) {
  // A request to upload outlasts later calls with false in the same frame, and one write then
  // serves them together.
  uploadAsked_ |= uploadNow;
  if (isLoaded_ && !std::exchange(saveAsked_, true)) WriteSoon().Forget();
}

Engine::Task<> StorageManager::WriteSoon() {
  co_await Engine::NextFrame();
  saveAsked_ = false;
  WriteData(std::exchange(uploadAsked_, false));
}

void StorageManager::WriteData(bool uploadNow) {
  if (!isLoaded_) return;
  // The kept records come first in the list. If a later version can read both the old and the new
  // one, Take reads the new one last and it wins.
  ArchiveContainer archive{++progress_, userId_, unread_};
  for (const auto& model : models_) {
    // If an old record couldn't be read, keep it until the player changes the new one: a later version may be able to
    // read it.
    bool isUnread = Engine::Contains(unread_, model->type, &ArchiveObject::type);
    if (!isUnread || !model->IsUnchanged()) archive.archiveObjects.push_back({{model->Write()}, Assembly, model->type});
  }
  auto bytes = EncodeData(archive, key_);
  if (!WriteFile(bytes) || !autoSyncCloud_) return;
  if (!uploadNow && Engine::GetClock().realtimeSinceStartup() < nextUpload_) return;
  // Replaces an archive still waiting to be sent; a running UploadFile picks it up in its next
  // round. The id is kept with the bytes because Startup may change userId_ meanwhile.
  unsent_ = Upload{userId_, std::move(bytes), progress_};
  if (!upload_ || upload_.IsDone()) upload_ = UploadFile();
}

bool StorageManager::WriteFile(std::span<const uint8_t> bytes) const {
  namespace fs = std::filesystem;
  std::string path = Path(), fresh = path + ".tmp";
  std::error_code problem;
  fs::create_directories(fs::path(path).parent_path(), problem);
  if (!FileUtil::WriteFileWithMD5(fresh, bytes)) return false;
  if (fs::exists(path)) fs::rename(path, path + ".bak", problem);
  // If the process dies between the two renames, no file is at the path and LoadData takes the
  // backup. If the first rename fails, this one is skipped and the old archive stays.
  if (!problem) fs::rename(fresh, path, problem);
  if (problem) Log::Error("The archive {} cannot be written: {}", filename_, problem.message());
  return !problem;
}

/// Uploads until the latest archive has been sent. If that fails, a later write tries again.
Engine::Task<> StorageManager::UploadFile() {
  while (auto next = std::exchange(unsent_, std::nullopt)) {
    nextUpload_ = Engine::GetClock().realtimeSinceStartup() + uploadInterval_;
    auto reply = co_await ArchiveApi::GetArchiveInfo(next->userId);
    // The archive is not tried again here, as it has already left unsent_; the loop goes on only
    // if a newer one has arrived meanwhile.
    if (!reply.Succeeded()) continue;
    auto stored = reply.Get<Protobuf::GetArchiveInfoReply>();
    if (!stored || stored->progress() < next->progress)
      co_await ArchiveApi::UploadArchive(next->userId, next->bytes, next->progress);
  }
}

}  // namespace Kestrel::App::Storage
