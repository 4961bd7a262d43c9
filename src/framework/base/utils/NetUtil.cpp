/*
 * Finds this machine's addresses by walking the system's list of network interfaces, and its
 * public one by asking a web service. The IP and hardware lookups share one search and differ in
 * how they turn the entry they find into text.
 */
#include "framework/base/utils/NetUtil.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <netpacket/packet.h>

#include "engine/web/Http.h"

namespace Kestrel::Core::Utils {
namespace {

/// The first address of a family on an interface that is no loopback and, with `isUp`, is up; or null. `list` owns it.
const sockaddr* FindAddress(int family, std::unique_ptr<ifaddrs, decltype(&freeifaddrs)>& list, bool isUp = true) {
  // The result points into `list`, so the caller must keep that alive while using it. Resetting
  // `list` also frees the entries of an earlier call.
  ifaddrs* all = nullptr;
  if (getifaddrs(&all) != 0) return nullptr;
  list.reset(all);
  for (const ifaddrs* entry = all; entry; entry = entry->ifa_next)
    if (entry->ifa_addr && entry->ifa_addr->sa_family == family && (!isUp || entry->ifa_flags & IFF_UP) &&
        !(entry->ifa_flags & IFF_LOOPBACK))
      return entry->ifa_addr;
  return nullptr;
}

template <class Address>
std::string LocalAddress(int family, auto Address::* field) {
  // `Address` is the socket structure of the family and `field` its binary address, which is what
  // `inet_ntop` expects. The two must match `family`; the buffer is long enough for either kind.
  std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> list(nullptr, freeifaddrs);
  const sockaddr* found = FindAddress(family, list);
  if (!found) throw Engine::InvalidOperationError("This machine has no address of that kind.");
  char text[INET6_ADDRSTRLEN] = {};
  inet_ntop(family, &(reinterpret_cast<const Address*>(found)->*field), text, sizeof(text));
  return text;
}

}  // namespace

std::string NetUtil::GetLocalIPv4() { return LocalAddress(AF_INET, &sockaddr_in::sin_addr); }
std::string NetUtil::GetLocalIPv6() { return LocalAddress(AF_INET6, &sockaddr_in6::sin6_addr); }

// `service` is taken by value, so the coroutine owns the text even if it is suspended.
Engine::Task<std::string> NetUtil::GetPublicIP(std::string service) {
  Engine::HttpResponse reply = co_await Engine::Http::Current().Get(std::move(service));
  if (reply.failed) throw Engine::InvalidOperationError("The public address is not known: " + reply.error);
  co_return std::string(reply.Text());
}

std::string NetUtil::GetMacAddress() {
  std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> list(nullptr, freeifaddrs);
  std::string text;
  const sockaddr* found = FindAddress(AF_PACKET, list);
  // The second search accepts interfaces that are down as well.
  if (!found) found = FindAddress(AF_PACKET, list, false);
  if (const auto* link = reinterpret_cast<const sockaddr_ll*>(found))
    for (int i = 0; i < link->sll_halen; ++i) text += fmt::format("{:02X}", link->sll_addr[i]);
  return text;
}

}  // namespace Kestrel::Core::Utils
