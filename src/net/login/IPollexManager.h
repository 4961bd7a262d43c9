#pragma once
#include <functional>
#include <optional>
#include <string>

#include "engine/base/Describe.h"

namespace Kestrel::App::Login {

// What the channel's SDK answers, as JSON.
struct PollexLoginResult {
  bool isSuc = false;
  std::string userInfo;  // "LoginBean{userId='…', userName='…', userToken='…'}": never to be logged
  std::string channelCode;
};
struct PollexLoginFailResult {
  bool isSuc = false;  // whether it makes sense to try again
  std::string code, message;
};
struct PollexUserDelete {
  bool isSuc = false;
};
BOOST_DESCRIBE_STRUCT(PollexLoginResult, (), (isSuc, userInfo, channelCode))
BOOST_DESCRIBE_STRUCT(PollexLoginFailResult, (), (isSuc, code, message))
BOOST_DESCRIBE_STRUCT(PollexUserDelete, (), (isSuc))

/// The part of the bridge to the channel's SDK that login and adverts use. Calls return at once; the SDK answers later,
/// on the main loop, through the callbacks. Setting a callback replaces the previous one.
class IPollexManager {
 public:
  virtual ~IPollexManager() = default;
  virtual bool IsInit() const = 0;
  virtual void PollexLogin() = 0;
  virtual void VoShowAd() = 0;

  std::function<void(std::optional<PollexLoginResult>)> PollexLoginCallback;  // nullopt unless it succeeded
  std::function<void(std::optional<PollexLoginFailResult>)> PollexLoginFailCallback;
  std::function<void()> pollexChannelLogoutCallback;
  std::function<void(std::optional<PollexUserDelete>)> pollexUserDeleteCallback;  // nullopt unless it succeeded
  std::function<void(bool)> voShowAdCallback, voShowAdFailCallback;
};

}  // namespace Kestrel::App::Login
