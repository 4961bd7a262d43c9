#pragma once
#include <functional>
#include <vector>

#include "framework/base/utils/TimeUtil.h"
#include "net/transport/ApiManager.h"

namespace App::Runtime {

/// The local day, by the server's clock, that some data is of: on another one it has to be fetched again.
class DayOfData {
 public:
  void SetToday() { day_ = Today(); }
  void Clear() { day_ = {}; }
  bool IsToday() const { return day_ == Today(); }

 private:
  using Date = Kestrel::Core::Utils::DateTime;
  static std::optional<Date> Today() { return Kestrel::Core::Utils::TimeUtil::LocalNow().Date(); }
  std::optional<Date> day_;
};

/// Fetches what a feature needs before it can be used. One request goes out for all who wait for it.
class ReadyRequest {
 public:
  using Send = std::function<void(Kestrel::App::Api::ReplyCallback)>;

  /// `callback` runs once `isReady` holds: at once, or when the reply has brought it. A refusal is told to the player.
  void Run(std::function<void()> callback, std::function<bool()> isReady, const Send& send) {
    if (isReady()) {
      if (callback) callback();
      return;
    }
    waiting_.push_back(std::move(callback));
    if (waiting_.size() > 1) return;
    send([this, isReady = std::move(isReady), serial = serial_](const Kestrel::App::Api::Reply& reply) {
      if (serial != serial_) return;
      auto waiting = std::exchange(waiting_, {});
      reply.IsAccepted();
      if (!isReady()) return;
      for (const auto& done : waiting)
        if (done) done();
    });
  }
  /// Nobody waits any more: another player has come.
  void Clear() {
    waiting_.clear();
    ++serial_;
  }

 private:
  std::vector<std::function<void()>> waiting_;
  int serial_ = 0;
};

}  // namespace App::Runtime
