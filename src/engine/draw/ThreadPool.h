#pragma once
#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace Engine {

/// A pool of threads for jobs made of many pieces. The caller works too; threads that wake up late are not waited for.
class ThreadPool {
 public:
  /// `threads` includes the calling thread.
  explicit ThreadPool(int threads) {
    for (int i = 1; i < threads; ++i) threads_.emplace_back([this] { Wait(); });
  }
  ~ThreadPool() {
    {
      std::lock_guard guard(lock_);
      ending_ = true;
    }
    wake_.notify_all();
    for (auto& thread : threads_) thread.join();
  }
  ThreadPool(const ThreadPool&) = delete;

  /// Calls `work` for each number below `count`, in any order and in parallel. It must not throw.
  void ParallelFor(int count, const std::function<void(int)>& work) {
    next_ = 0;
    if (threads_.empty() || count < 2) {
      for (int i = 0; i < count; ++i) work(i);
      return;
    }
    std::unique_lock guard(lock_);
    work_ = &work;
    count_ = count;
    ++round_;
    guard.unlock();
    wake_.notify_all();
    Help(work, count);
    guard.lock();
    work_ = nullptr;
    done_.wait(guard, [this] { return helping_ == 0; });
  }

 private:
  void Help(const std::function<void(int)>& work, int count) {
    for (int i = next_++; i < count; i = next_++) work(i);
  }
  void Wait() {
    std::unique_lock guard(lock_);
    for (uint64_t seen = 0;;) {
      wake_.wait(guard, [&] { return ending_ || (work_ && round_ != seen); });
      if (ending_) return;
      seen = round_;
      ++helping_;
      const auto& work = *work_;
      int count = count_;
      guard.unlock();
      Help(work, count);
      guard.lock();
      if (--helping_ == 0) done_.notify_one();
    }
  }

  std::mutex lock_;
  std::condition_variable wake_, done_;
  const std::function<void(int)>* work_ = nullptr;  // null while no thread may join in
  int count_ = 0, helping_ = 0;
  uint64_t round_ = 0;
  std::atomic<int> next_ = 0;
  bool ending_ = false;
  std::vector<std::thread> threads_;
};

}  // namespace Engine
