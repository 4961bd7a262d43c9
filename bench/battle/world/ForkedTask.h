#pragma once
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <functional>
#include <optional>
#include <thread>
#include <type_traits>

namespace Game::Runtime::System::Battle {

/// Runs work in a process of its own: there are many battles, and they share nothing.
template <class Result>
class ForkedTask {
 public:
  explicit ForkedTask(const std::function<Result()>& work) {
    static_assert(std::is_trivially_copyable_v<Result>);
    int ends[2];
    if (pipe(ends)) std::exit(2);
    end_ = ends[0];
    process_ = fork();
    if (process_) {
      close(ends[1]);
      return;
    }
    close(ends[0]);
    if (!freopen("/dev/null", "w", stdout) || !freopen("/dev/null", "w", stderr)) std::_Exit(2);
    Result result = work();
    std::_Exit(write(ends[1], &result, sizeof(result)) == sizeof(result) ? 0 : 2);
  }
  /// nullopt if the process died.
  std::optional<Result> Wait() const {
    Result result;
    bool isTold = read(end_, &result, sizeof(result)) == sizeof(result);
    close(end_);
    waitpid(process_, nullptr, 0);
    return isTold ? std::optional(result) : std::nullopt;
  }

 private:
  int end_ = -1;
  pid_t process_ = 0;
};

/// Runs all work in parallel on all cores, and passes on the results in order.
template <class Result, class Tell>
void RunInParallel(const std::vector<std::function<Result()>>& all, Tell tell) {
  std::vector<ForkedTask<Result>> tasks;
  for (size_t i = 0; i < all.size(); ++i) {
    while (tasks.size() < all.size() && tasks.size() < i + std::max(std::thread::hardware_concurrency(), 1u))
      tasks.emplace_back(all[tasks.size()]);
    tell(i, tasks[i].Wait());
  }
}

}  // namespace Game::Runtime::System::Battle
