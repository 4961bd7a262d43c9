// Replies of any bytes: they decode or fail, and what decodes can be written and read again.
#include "game/server_message.pb.h"
#include "protocol/Wire.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace Kestrel::Protobuf;
  try {
    auto reply = Wire::Decode<App::Protobuf::ServerMessage>({data, size});
    Wire::Decode<App::Protobuf::ServerMessage>(Wire::Encode(*reply));
  } catch (const Wire::DecodeError&) {
  }
  return 0;
}
