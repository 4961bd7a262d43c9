/*
 * Turns an archive into encrypted JSON text and back, so both directions need the same key.
 */
#include "app/archive/ArchiveContainer.h"

#include "framework/base/utils/AES.h"

namespace Kestrel::App::Storage {

using Utils::Security::AES;

std::vector<uint8_t> EncodeData(const ArchiveContainer& container, std::string_view key) {
  std::string text = Engine::Json::Text(container);
  return AES::Encrypt(std::span(reinterpret_cast<const uint8_t*>(text.data()), text.size()), key);
}

std::optional<ArchiveContainer> DecodeData(std::span<const uint8_t> bytes, std::string_view key) {
  try {
    auto text = AES::Decrypt(bytes, key);
    return Engine::Json::Read<ArchiveContainer>({reinterpret_cast<const char*>(text.data()), text.size()});
  } catch (const Engine::Error&) {
    // An Engine::Error from decrypting or from parsing ends here; an exception of another kind
    // passes on to the caller.
    return std::nullopt;
  }
}

}  // namespace Kestrel::App::Storage
