/*
 * Makes queued requests awaitable: an `Answer` serves as the callback, and its task completes when
 * the queue delivers the reply.
 */
#include "net/transport/ApiBase.h"

#include "net/transport/Answer.h"

namespace Kestrel::App::Api {

using Engine::Task;

Task<Reply> ApiBase::SendAsync(std::string path, const Message& message) {
  Answer answer;
  Send(std::move(path), message, answer);
  return answer.GetTask();
}

Task<Reply> ApiBase::SendAsync(std::string path) {
  Answer answer;
  Send(std::move(path), answer);
  return answer.GetTask();
}

}  // namespace Kestrel::App::Api
