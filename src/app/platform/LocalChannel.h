#pragma once
#include "app/platform/PollexManager.h"
#include "engine/core/Task.h"

namespace Kestrel::App::Channel {

/// A stand-in for the host: one account for each installation, adverts that end at once, and payments that only show
/// the price and ask for confirmation. Quitting the game has to be confirmed, too.
class LocalChannel {
 public:
  static void Call(std::string_view method, const std::vector<std::string>& arguments);

 private:
  static Engine::Task<> Answer(std::string callback, std::string text);
  static std::string LoginText();
  static Engine::Task<> AskForPayment(std::string order);
  /// First confirms the payment to the backend, as a real channel would: the backend doesn't trust the client.
  static Engine::Task<> Pay(OrderInfo order, bool paid);
  /// Pauses the battle while asking.
  static Engine::Task<> AskForExit();
};

}  // namespace Kestrel::App::Channel
