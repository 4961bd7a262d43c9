#include "net/transport/ApiBase.h"

namespace Kestrel::App::Api {

using Engine::Task;
using Engine::TaskSource;

Task<Reply> ApiBase::SendAsync(std::string path, const Message& message) {
  TaskSource<Reply> answer;
  Send(std::move(path), message, [answer](const Reply& reply) { answer.SetResult(reply); });
  return answer.GetTask();
}

Task<Reply> ApiBase::SendAsync(std::string path) {
  TaskSource<Reply> answer;
  Send(std::move(path), [answer](const Reply& reply) { answer.SetResult(reply); });
  return answer.GetTask();
}

}  // namespace Kestrel::App::Api
