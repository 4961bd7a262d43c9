#pragma once
#include "engine/core/Task.h"

namespace Kestrel::Core::Utils {

/// The addresses of this machine.
struct NetUtil {
  // The first address that is not a loopback one; throws `InvalidOperationError` when there is none.
  static std::string GetLocalIPv4();
  static std::string GetLocalIPv6();
  /// The address that a public service sees. `service` has to answer with the caller's address as plain text.
  static Engine::Task<std::string> GetPublicIP(std::string service = "https://api.ipify.org");
  /// Of the first network interface, if possible one that is up, as 12 hexadecimal digits; empty when there is none.
  static std::string GetMacAddress();
};

}  // namespace Kestrel::Core::Utils
