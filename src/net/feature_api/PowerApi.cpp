#include "net/feature_api/PowerApi.h"

#include "game/requests_players.pb.h"

namespace App::Runtime::Api {

void PowerApi::RecordPlayerHistoryHighPower(int64_t power) {
  Protobuf::RecordPlayerHistoryHighPowerRequest request;
  request.set_history_high_power(power);
  Send("api/v1/Player/RecordPlayerHistoryHighPower", request, [](const Reply&) {});  // not worth a toast if refused
}

}  // namespace App::Runtime::Api
