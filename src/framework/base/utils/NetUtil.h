#pragma once
#include "engine/core/Task.h"

namespace Kestrel::Core::Utils {

/// What this machine is called on its networks.
struct NetUtil {
  // The first address that is not the machine's own loop; throws `InvalidOperationError` when there is none.
  static std::string GetLocalIPv4();
  static std::string GetLocalIPv6();
  /// As a public service sees it: one that answers with the caller's address as plain text.
  static Engine::Task<std::string> GetPublicIP(std::string service = "https://api.ipify.org");
  /// Of the first network interface, if possible one that is up, as 12 hexadecimal digits; empty when there is none.
  static std::string GetMacAddress();
};

}  // namespace Kestrel::Core::Utils
