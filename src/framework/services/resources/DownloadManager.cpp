/*
 * Downloads queued pictures over HTTP: while fewer requests run than the limit allows, OnUpdate
 * starts one, and Fetch decodes the reply and runs one of the request's callbacks. The two
 * concrete classes differ only in the end of the shared queue they take from.
 */
#include "framework/services/resources/DownloadManager.h"

#include "engine/web/Http.h"

namespace Kestrel::Core::Manager {

void AbstractDownloader::OnStart() {
  if (maxConcurrentRequests == 0) maxConcurrentRequests = 20;
}

void AbstractDownloader::OnUpdate() {
  double now = Engine::GetClock().unscaledTime;
  if (now < nextLook_) return;
  // A full house pauses the queue for a whole second, even if a request finishes sooner.
  if (executing_ >= maxConcurrentRequests)
    nextLook_ = now + 1;
  else if (!queued_.empty())
    Fetch(TakeNext()).Forget();
}

Engine::Task<> AbstractDownloader::Fetch(Request request) {
  ++executing_;
  Engine::HttpResponse reply = co_await Engine::Http::Current().Get(request.url);
  --executing_;  // before the callbacks, which may throw
  std::shared_ptr<Engine::Texture> picture;
  try {
    // A failed reply leaves the picture null, which leads to onError.
    if (!reply.failed) picture = std::make_shared<Engine::Texture>(Engine::Pixels::Decode(reply.body), request.url);
  } catch (const Engine::ArgumentError&) {  // the data is not a picture
  }
  if (picture && request.onDone) request.onDone(picture);
  if (!picture && request.onError) request.onError();
}

AbstractDownloader::Request FIFODownloader::TakeNext() {
  Request next = std::move(queued_.front());
  queued_.pop_front();
  return next;
}

AbstractDownloader::Request LIFODownloader::TakeNext() {
  Request next = std::move(queued_.back());
  queued_.pop_back();
  return next;
}

}  // namespace Kestrel::Core::Manager
