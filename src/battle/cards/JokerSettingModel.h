/*
 * Keeps which jokers are banned in each preset, which preset is in use, and whether the joker data
 * has been requested. Callbacks are held in a list beside that state.
 */
#pragma once
#include <array>

#include "battle/cards/IJokerSettingModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace Game::Runtime::System::Battle {

class JokerSettingModel : public Brook::Runtime::AbstractModel,
                          public IJokerSettingModel,
                          public App::Runtime::IClearData {
 public:
  void InitJokerData(std::function<void()> callback) override;
  int TempPreNum() const override { return tempPreNum_; }
  void SetTempPreNum(int preset) override { tempPreNum_ = preset; }
  const std::vector<int32_t>& GetBanJokerData(int preset) const override;
  void ChangeJokerStatus(int jokerId, int preset, bool banned) override;
  std::string GetJokerSettingRule() const override;
  void ClearData() override;

 private:
  enum class State { Unknown, Asked, Known } state_{};
  std::vector<std::function<void()>> waiting_;
  // The array has four lists, with indexes 0 to 3.
  std::array<std::vector<int32_t>, 4> banned_;  // by preset, in the order of banning
  // Both the offers in a battle and `GetTempUseJokerData` pass this number to `GetBanJokerData`.
  int tempPreNum_ = 1;
};

}  // namespace Game::Runtime::System::Battle
