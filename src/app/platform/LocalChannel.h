#pragma once
#include "app/platform/PollexManager.h"
#include "engine/core/Task.h"

namespace Kestrel::App::Channel {

/// Stands in for the channel's SDK: one account for each installation, adverts that end at once, and payments that show
/// what would be paid and ask. Leaving the game takes a yes too.
class LocalChannel : public IHost {
 public:
  void Call(std::string_view method, const std::vector<std::string>& arguments) override;

 private:
  static Engine::Task<> Answer(std::string callback, std::string text);
  static std::string LoginText();
  static void AskForPayment(const std::string& order);
  /// Tells the backend first, as a channel does: it believes nobody else.
  static Engine::Task<> Pay(OrderInfo order, bool paid);
  /// A battle stands still meanwhile.
  static Engine::Task<> AskForExit();
};

}  // namespace Kestrel::App::Channel
