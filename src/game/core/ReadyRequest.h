#pragma once
#include <functional>
#include <vector>

#include "framework/base/utils/TimeUtil.h"
#include "net/transport/ApiManager.h"

namespace App::Runtime {

/// Remembers on which day some data were fetched, in local time by the server's clock. On another day, they have to be
/// fetched again.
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

/// Fetches what a mode needs before it can be used. One request serves everybody who waits for it.
class ReadyRequest {
 public:
  struct Data {
    std::function<bool()> isReady;  // whether they are there, and from today
    std::function<void(Kestrel::App::Api::ReplyCallback)> send;
    std::function<void()> tell;  // runs once they have arrived, before the waiting callbacks
    bool isOld = false;          // time or other players may have changed them: always ask
  };

  /// `callback` runs once the data are ready: at once, or after the reply. If the server refuses, the player is told.
  void Run(std::function<void()> callback, Data data) {
    if (!data.isOld && data.isReady()) {
      if (callback) callback();
      return;
    }
    waiting_.push_back(std::move(callback));
    if (waiting_.size() > 1) return;
    data.send([this, data, serial = serial_](const Kestrel::App::Api::Reply& reply) {
      if (serial != serial_) return;
      auto waiting = std::exchange(waiting_, {});
      if (reply.ShowRefusal() || !data.isReady()) return;
      if (data.tell) data.tell();
      for (const auto& done : waiting)
        if (done) done();
    });
  }
  /// Drops the waiting callbacks: another player has taken over.
  void Clear() {
    waiting_.clear();
    ++serial_;
  }

 private:
  std::vector<std::function<void()>> waiting_;
  int serial_ = 0;
};

}  // namespace App::Runtime
