#include <filesystem>

#include "Features.h"
#include "engine/storage/Storage.h"
#include "platform/archive.pb.h"

/// One save archive for each account: bytes that only the client can read.
namespace Backend {
namespace {

namespace P = Kestrel::Protobuf;
namespace fs = std::filesystem;

/// Describes the account's latest archive; its bytes are in a file of their own.
struct Archive {
  static constexpr std::string_view Record = "archive";
  int32_t progress = 0;
  std::string hash;
};
BOOST_DESCRIBE_STRUCT(Archive, (), (progress, hash))

std::string FileOf(const Call& call, const std::string& hash) {
  return fmt::format("{}-{}", call.account->id, hash);  // the hash of encrypted bytes cannot be guessed
}

void CheckOwner(const Call& call, int64_t userId) {
  if (userId != call.account->id) throw Refusal("The archive belongs to somebody else.");
}

void GetInfo(Call& call) {
  CheckOwner(call, call.Get<P::GetArchiveInfoReq>().user_id());
  const Archive& archive = call.account->Get<Archive>();
  if (archive.progress <= 0) return;
  auto& reply = call.Reply<P::GetArchiveInfoReply>();
  reply.set_hash(archive.hash);
  reply.set_url(call.address + "/archives/" + FileOf(call, archive.hash));
  reply.set_progress(archive.progress);
}

void Upload(Call& call) {
  const auto& request = call.Get<P::UploadArchiveReq>();
  CheckOwner(call, request.user_id());
  Archive& archive = call.account->Get<Archive>();
  if (request.data().size() > 1 << 20 || request.hash() != Md5(request.data()))
    throw Refusal("The archive is damaged.");
  if (request.progress() <= archive.progress) throw Refusal("There is a newer archive.");
  fs::path folder = call.store.Folder() + "/archives", made = folder / FileOf(call, request.hash());
  Engine::WriteFile(made, std::string_view(request.data()));
  // Keeps the previous archive until the next upload, as the stored record may still refer to it.
  for (const auto& file : fs::directory_iterator(folder)) {
    std::string name = file.path().filename();
    if (name.starts_with(FileOf(call, "")) && file.path() != made && name != FileOf(call, archive.hash))
      fs::remove(file.path());
  }
  archive = {request.progress(), request.hash()};
}

}  // namespace

void AddArchives(Features& all) {
  all.handlers["api/v1/archive/GetArchiveInfo"] = {Access::Account, GetInfo};
  all.handlers["api/v1/archive/UploadArchive"] = {Access::Account, Upload};
}

}  // namespace Backend
