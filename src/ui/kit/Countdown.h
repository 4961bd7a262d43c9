#pragma once
#include "engine/core/Timer.h"
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// Writes the time since a moment, or the time left until one, by the server's clock. Times are Unix times in whole
/// seconds. A new count replaces the running one; the action runs when the end is reached, at once if that is past.
class Countdown : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtCountdown;  // by default the one on its own object
  bool IsChinese = false;                  // with the units, "2天3时", in place of "51:00:00"
  bool IsShowSeconds = true;               // with the units
  std::string Format;                      // in place of both, for days, hours and minutes: "{0}天 {1}时 {2}分"

  void Forward(int64_t start, int64_t end, std::function<void()> onEnd = {});
  void Backward(int64_t end, std::function<void()> onEnd = {}, bool hideHours = false);
  void Stop() { timer_.Cancel(); }

 private:
  void Count(int64_t end, std::function<std::string(int64_t now)> write, std::function<void()> onEnd);
  void Tick();
  std::string Write(int64_t seconds, bool hideHours) const;
  Engine::Text& Label();

  int64_t end_ = 0;
  std::function<std::string(int64_t)> write_;
  std::function<void()> onEnd_;
  Engine::Timer timer_;
};
BOOST_DESCRIBE_STRUCT(Countdown, (), (txtCountdown, IsChinese, IsShowSeconds, Format))

}  // namespace App::Runtime::View
