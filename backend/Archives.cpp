#include "Backend.h"
#include "Call.h"

/// One save archive for each account: bytes that only the client can read.
namespace Backend {
namespace {

namespace P = Kestrel::Protobuf;

void CheckOwner(const Call& call, int64_t userId) {
  if (userId != call.account->id) throw Refusal("The archive belongs to somebody else.");
}

void GetInfo(Call& call) {
  CheckOwner(call, call.Get<P::GetArchiveInfoReq>().user_id());
  const Archive& archive = call.account->archive;
  if (archive.progress <= 0) return;
  auto& reply = *call.reply.mutable_get_archive_info_reply();
  reply.set_hash(archive.hash);
  reply.set_url(call.address + "/archives/" + archive.hash);  // the hash of enciphered bytes cannot be guessed
  reply.set_progress(archive.progress);
}

void Upload(Call& call) {
  const auto& request = call.Get<P::UploadArchiveReq>();
  CheckOwner(call, request.user_id());
  Archive& archive = call.account->archive;
  if (request.data().size() > 1 << 20 || request.hash() != Md5(request.data()))
    throw Refusal("The archive is damaged.");
  if (request.progress() <= archive.progress) throw Refusal("There is a newer archive.");
  archive = {request.progress(), request.hash(), {request.data().begin(), request.data().end()}};
}

}  // namespace

void AddArchiveHandlers(Handlers& all) {
  all["api/v1/archive/GetArchiveInfo"] = {Access::Account, GetInfo};
  all["api/v1/archive/UploadArchive"] = {Access::Account, Upload};
}

}  // namespace Backend
