/*
 * Declares the awaited calls for notices; a caller gets the raw reply and must check its result
 * before using the body.
 */
#pragma once
#include "net/transport/ApiBase.h"

namespace Kestrel::Protobuf {
// Code that fills in or reads a notice needs the full protobuf header.
class NoticeInfo;
}

namespace Kestrel::App::Api {

/// The notices, one for each channel.
class NoticeApi : public ApiBase {
 public:
  static Engine::Task<Reply> Get(Protobuf::GameChannel channel);  // GetNoticeReply
  static Engine::Task<Reply> GetAll();                            // GetAllNoticeReply
  static Engine::Task<Reply> CreateOrUpdate(const Protobuf::NoticeInfo& info);
  static Engine::Task<Reply> Delete(Protobuf::GameChannel channel);
};

}  // namespace Kestrel::App::Api
