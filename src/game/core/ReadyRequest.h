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

/// Fetches what a mode needs before it can be used. One request goes out for all who wait for it.
class ReadyRequest {
 public:
  struct Data {
    std::function<bool()> isReady;  // whether they are there, and of today
    std::function<void(Kestrel::App::Api::ReplyCallback)> send;
    std::function<void()> tell;  // once they have come, before those who wait
    bool isOld = false;          // the time or other players may have changed them: asks in any case
  };

  /// `callback` runs once the data are ready: at once, or when the reply has brought them. A refusal is told to the
  /// player.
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
