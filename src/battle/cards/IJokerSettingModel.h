#pragma once
#include <functional>
#include <string>
#include <vector>

namespace Game::Runtime::System::Battle {

/// The player's four presets of jokers: each bans some of them. One is in use.
class IJokerSettingModel {
 public:
  virtual ~IJokerSettingModel() = default;
  /// Calls back once the server has told the presets, or has failed to: then nothing is banned, and the next call asks
  /// again.
  virtual void InitJokerData(std::function<void()> callback) = 0;
  virtual int TempPreNum() const = 0;
  virtual void SetTempPreNum(int preset) = 0;
  virtual const std::vector<int32_t>& GetBanJokerData(int preset) const = 0;
  virtual void ChangeJokerStatus(int jokerId, int preset, bool banned) = 0;
  virtual std::string GetJokerSettingRule() const = 0;
};

}  // namespace Game::Runtime::System::Battle
