#pragma once
#include <deque>
#include <map>
#include <memory>
#include <string>

namespace Game::Runtime::System::Battle {

/// Something of a battle's logic that can wait to be used again.
struct IDispose {
  virtual ~IDispose() = default;
  virtual void Dispose() = 0;
};

/// Keeps such objects under names, for as long as the program runs. Who was returned first is given out first.
class BattleObjectPool {
 public:
  /// Null when none is waiting. Check its class, as anything may have been returned under this name.
  static std::unique_ptr<IDispose> GetObject(const std::string& key) {
    auto& waiting = objectPools_[key];
    if (waiting.empty()) return nullptr;
    auto first = std::move(waiting.front());
    waiting.pop_front();
    return first;
  }
  static void RecycleObject(const std::string& key, std::unique_ptr<IDispose> object) {
    objectPools_[key].push_back(std::move(object));
  }
  static void ClearPool(const std::string& key) { objectPools_[key].clear(); }

 private:
  static inline std::map<std::string, std::deque<std::unique_ptr<IDispose>>> objectPools_;
};

}  // namespace Game::Runtime::System::Battle
