// Replies of any bytes either decode or fail, and whatever decodes can be encoded and decoded again.
#include <random>

#include "game/server_message.pb.h"
#include "protocol/Wire.h"

namespace {

using namespace Kestrel::Protobuf;
using google::protobuf::FieldDescriptor;

/// A message with a few members, as a server would send it: random bytes hardly ever get past the first field.
void Fill(Wire::Message& message, std::minstd_rand& random, int depth) {
  const auto& r = *message.GetReflection();
  const auto* type = message.GetDescriptor();
  // A type without fields gets no rounds, which also keeps the next line from dividing by zero.
  // Others get up to nine, and the same field may be drawn again.
  for (unsigned n = type->field_count() ? random() % 10 : 0; n > 0; --n) {
    const FieldDescriptor* f = type->field(static_cast<int>(random() % static_cast<unsigned>(type->field_count())));
    // Shifting by 0 to 31 bits varies the magnitude, so short and long varints both occur:
    // 2147483646 >> 28 is 7. The result is never negative and fits an int32_t.
    auto number = static_cast<int32_t>(random() >> random() % 32);
    switch (f->cpp_type()) {
      case FieldDescriptor::CPPTYPE_INT32:
        f->is_repeated() ? r.AddInt32(&message, f, number) : r.SetInt32(&message, f, number);
        break;
      case FieldDescriptor::CPPTYPE_INT64:
        f->is_repeated() ? r.AddInt64(&message, f, -number) : r.SetInt64(&message, f, -number);
        break;
      case FieldDescriptor::CPPTYPE_BOOL:
        r.SetBool(&message, f, number % 2);
        break;
      case FieldDescriptor::CPPTYPE_DOUBLE:
        r.SetDouble(&message, f, number);
        break;
      case FieldDescriptor::CPPTYPE_FLOAT:
        r.SetFloat(&message, f, static_cast<float>(number));
        break;
      case FieldDescriptor::CPPTYPE_STRING: {
        std::string text(random() % 20, static_cast<char>(number));
        f->is_repeated() ? r.AddString(&message, f, text) : r.SetString(&message, f, text);
        break;
      }
      default:
        // Depth shrinks with each level, so recursive message types end too: at 0, message fields
        // stay unset.
        if (depth > 0)
          Fill(*(f->is_repeated() ? r.AddMessage(&message, f) : r.MutableMessage(&message, f)), random, depth - 1);
    }
  }
}

}  // namespace

extern "C" size_t LLVMFuzzerMutate(uint8_t* data, size_t size, size_t room);

extern "C" size_t LLVMFuzzerCustomMutator(uint8_t* data, size_t size, size_t room, unsigned seed) {
  std::minstd_rand random(seed);
  // Three in four inputs are replaced by a new reply, and three in four results are then mutated.
  // About 3/16 are therefore new replies left intact, and 1/16 are the old input unchanged.
  if (random() % 4) {
    App::Protobuf::ServerMessage reply;
    Fill(reply, random, 5);
    std::vector<uint8_t> bytes = Wire::Encode(reply);
    // A reply longer than the buffer is cut off, which gives the decoder a truncated message.
    size = std::min(bytes.size(), room);
    std::copy_n(bytes.begin(), size, data);
  }
  return random() % 4 ? LLVMFuzzerMutate(data, size, room) : size;
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  std::shared_ptr<App::Protobuf::ServerMessage> reply;
  try {
    reply = Wire::Decode<App::Protobuf::ServerMessage>({data, size});
  } catch (const Wire::DecodeError&) {
    return 0;
  }
  std::vector<uint8_t> bytes = Wire::Encode(*reply);
  // The input itself is no measure, as one message can be encoded in several ways. This decoding
  // is outside the try block, so a failure here counts as a crash.
  if (Wire::Encode(*Wire::Decode<App::Protobuf::ServerMessage>(bytes)) != bytes) std::abort();
  return 0;
}
