#pragma once
#include <deque>

#include "engine/draw/Sprite.h"
#include "framework/base/runtime/MonoSingleton.h"

namespace Kestrel::Core::Manager {

/// Fetches pictures from the web, a limited number at a time.
class AbstractDownloader : public Engine::Component {
 public:
  struct Request {
    std::string url;
    std::function<void(std::shared_ptr<Engine::Texture>)> onDone;
    std::function<void()> onError;
  };
  int maxConcurrentRequests = 0;  // 0 becomes 20 at the start

  void Enqueue(Request request) { queued_.push_back(std::move(request)); }
  void OnStart() override;
  /// Starts one request a frame while there is room. When there is none, it looks again after a second.
  void OnUpdate() override;

 protected:
  std::deque<Request> queued_;
  virtual Request TakeNext() = 0;

 private:
  Engine::Task<> Fetch(Request request);
  int executing_ = 0;
  double nextLook_ = 0;
};

/// The oldest request first.
class FIFODownloader : public AbstractDownloader {
  Request TakeNext() override;
};
/// The newest request first.
class LIFODownloader : public AbstractDownloader {
  Request TakeNext() override;
};

class DownloadManager : public Brook::Runtime::MonoSingleton<DownloadManager> {
 public:
  Manager::FIFODownloader& FIFODownloader() { return Object().GetOrAdd<Manager::FIFODownloader>(); }
  Manager::LIFODownloader& LIFODownloader() { return Object().GetOrAdd<Manager::LIFODownloader>(); }
};

}  // namespace Kestrel::Core::Manager
