#pragma once
#include <functional>
#include <string>
#include <vector>

namespace Game::Runtime::System::Battle {

/// The player's four joker presets. Each bans some jokers, and one preset is in use.
class IJokerSettingModel {
 public:
  virtual ~IJokerSettingModel() = default;
  /// Fetches the presets, then calls back. If that fails, it still calls back, with nothing banned, and the next call
  /// tries again.
  virtual void InitJokerData(std::function<void()> callback) = 0;
  virtual int TempPreNum() const = 0;
  virtual void SetTempPreNum(int preset) = 0;
  virtual const std::vector<int32_t>& GetBanJokerData(int preset) const = 0;
  virtual void ChangeJokerStatus(int jokerId, int preset, bool banned) = 0;
  virtual std::string GetJokerSettingRule() const = 0;
};

}  // namespace Game::Runtime::System::Battle
