/*
 * Keeps the banned jokers of each preset, and fetches them from the server when first needed. The
 * state goes from Unknown to Asked to Known; callers who come while a request runs wait in a list
 * and are answered together. ChangeJokerStatus fills the lists from the reply and also makes later
 * changes, which stay local.
 */
#include "battle/cards/JokerSettingModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Jokers.h"
#include "game/heroes.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/UnitApis.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::Rows;

void JokerSettingModel::InitJokerData(std::function<void()> callback) {
  if (state_ == State::Known) {
    if (callback) callback();
    return;
  }
  if (callback) waiting_.push_back(std::move(callback));
  // Marks the request as sent and, in the same step, finds out whether one was already running.
  if (std::exchange(state_, State::Asked) == State::Asked) return;
  GetUtility<App::Runtime::ApiEndPoint>()->JokerSettingApi->GetJokerData([this](const App::Runtime::Api::Reply& reply) {
    state_ = reply.Succeeded() ? State::Known : State::Unknown;
    if (auto data = reply.Get<App::Protobuf::JokerDataResponse>(); data && state_ == State::Known) {
      Engine::Log::Info("初始化小丑牌数据成功{}", data->ShortDebugString());
      banned_ = {};
      for (const auto& preset : data->ban_infos())
        for (int32_t joker : preset.ban_joker_ids()) ChangeJokerStatus(joker, preset.preset_id(), true);
      // Presets count from 1, so an unset id, which protobuf reads as 0, means the first.
      tempPreNum_ = std::max(data->curr_preset_id(), 1);
    }
    // The list is emptied before the calls, so a callback that calls InitJokerData again can't
    // change the list being walked.
    for (const auto& waiting : std::exchange(waiting_, {})) waiting();
  });
}

const std::vector<int32_t>& JokerSettingModel::GetBanJokerData(int preset) const {
  static const std::vector<int32_t> none;
  // Preset 0 wraps to a huge index, so the one comparison below rejects it along with those that
  // are too high.
  auto index = static_cast<size_t>(preset - 1);
  return index < banned_.size() ? banned_[index] : none;
}

void JokerSettingModel::ChangeJokerStatus(int jokerId, int preset, bool banned) {
  auto index = static_cast<size_t>(preset - 1);
  if (index >= banned_.size()) return;
  auto& list = banned_[index];
  if (banned) return list.push_back(jokerId);
  auto entry = std::ranges::find(list, jokerId);
  if (entry != list.end()) list.erase(entry);
}

std::string JokerSettingModel::GetJokerSettingRule() const { return Rows().JokerSetting->JokerSetInfo; }

void JokerSettingModel::ClearData() {
  state_ = State::Unknown;
  waiting_.clear();
  banned_ = {};
  tempPreNum_ = 1;
}

}  // namespace Game::Runtime::System::Battle
