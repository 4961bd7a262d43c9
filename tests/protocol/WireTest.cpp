/*
 * Fixes the byte format shared with the backend and the helpers that find members by their type.
 * Encoding is compared with literal bytes, while decoding is tried with unknown fields, other
 * number formats and broken input. A round trip through Encode and Decode then covers the two
 * envelopes with their members filled in by reflection. The last test sets, finds and visits
 * members of an envelope.
 */
#include "protocol/Wire.h"

#include <gmock/gmock.h>

#include "game/client_message.pb.h"
#include "game/server_message.pb.h"

namespace Kestrel::Protobuf::Wire {
namespace {

using google::protobuf::FieldDescriptor;
using namespace testing;

// Gives two capital digits for each byte with blanks between them, and an empty text for no bytes,
// so a message without content compares equal to "".
std::string Hex(std::span<const uint8_t> bytes) {
  std::string text;
  for (uint8_t byte : bytes) text += fmt::format("{}{:02X}", text.empty() ? "" : " ", byte);
  return text;
}

TEST(Wire, WritesTheBytesOfTheBackend) {
  using namespace App::Protobuf;
  struct Case {
    const char* what;
    std::shared_ptr<Message> message;
    const char* bytes;
  };
  auto hero = [](auto fill) {
    auto message = std::make_shared<HeroDbModelPb>();
    fill(*message);
    return message;
  };
  auto ids = [](std::vector<int> values) {
    auto message = std::make_shared<HeroOneClickUpgardeLevelRequest>();
    for (int value : values) message->add_hero_cfg_id_list(value);
    return message;
  };
  auto talent = [](int id) {
    auto message = std::make_shared<ActivateTalentRequest>();
    message->set_id(id);
    return message;
  };
  // Both members are set but hold nothing, which separates being present from having content.
  auto envelope = std::make_shared<ClientMessage>();
  envelope->mutable_hero_data_request();
  envelope->mutable_proto_head()->set_version("");
  // A negative number is extended to 64 bits and takes ten bytes. 300 becomes AC 02: the low seven
  // bits 2C with the continuation bit, then 2. The form of a list depends on its length: none
  // gives an empty block, one is written as a plain field, and more are packed into one block.
  const Case cases[] = {
      {"absent members", hero([](auto&) {}), ""},
      {"a present zero", hero([](auto& h) { h.set_cfg_id(0); }), "08 00"},
      {"a negative number", hero([](auto& h) { h.set_cfg_id(-1); }), "08 FF FF FF FF FF FF FF FF FF 01"},
      {"a zero without presence", talent(0), ""},
      {"a number without presence", talent(300), "08 AC 02"},
      {"no integer", ids({}), "0A 00"},
      {"one integer", ids({5}), "08 05"},
      {"more integers", ids({5, 300}), "0A 03 05 AC 02"},
  };
  for (const Case& c : cases) EXPECT_EQ(Hex(Encode(*c.message)), c.bytes) << c.what;
  // 0A 02 opens field 1 with two bytes, and 22 00 inside it is field 4 with length 0. The hero
  // request follows, so only the beginning is compared.
  EXPECT_THAT(Hex(Encode(*envelope)), StartsWith("0A 02 22 00 "));  // the head, with an empty text that is set
}

TEST(Wire, KeepsWhatItDoesNotKnow) {
  // FA 3E is the tag of 1007 with a length: 1007 * 8 + 2 = 8058. Its single byte 41 has to survive
  // decoding and encoding unchanged.
  std::vector<uint8_t> bytes = {0x08, 0x07, 0xFA, 0x3E, 0x01, 0x41};  // field 1 and an undeclared 1007
  auto hero = Decode<App::Protobuf::HeroDbModelPb>(bytes);
  EXPECT_EQ(hero->cfg_id(), 7);
  EXPECT_EQ(Encode(*hero), bytes);
}

TEST(Wire, IntegersMayHaveAFixedLength) {
  using Bytes = std::vector<uint8_t>;
  // Tag 0D announces four bytes and 09 eight, both for field 1. The values are accepted but
  // written again in the variable form 08 07.
  for (const Bytes& bytes : {Bytes{0x0D, 7, 0, 0, 0}, Bytes{0x09, 7, 0, 0, 0, 0, 0, 0, 0}})
    EXPECT_EQ(Hex(Encode(*Decode<App::Protobuf::HeroDbModelPb>(bytes))), "08 07");
  Bytes many;  // the last one counts, and decoding stays fast
  // The last index is 999999, which leaves 7 when divided by 8, so the result shows that the final
  // entry has won.
  for (int i = 0; i < 1'000'000; ++i) many.insert(many.end(), {0x0D, static_cast<uint8_t>(i % 8), 0, 0, 0});
  EXPECT_EQ(Hex(Encode(*Decode<App::Protobuf::HeroDbModelPb>(many))), "08 07");
}

TEST(Wire, BrokenBytesFailTheWholeMessage) {
  using App::Protobuf::ServerMessage;
  // C3 3E opens field 1000 as a group and C4 3E closes it. As many groups are closed as were
  // opened, so only their depth can be the reason for the failure.
  std::vector<uint8_t> deep;  // undeclared groups, one in another
  for (uint8_t mark : {0xC3, 0xC4})
    for (int i = 0; i < 10'000; ++i) deep.insert(deep.end(), {mark, 0x3E});
  // The first case promises five bytes and has one. 0C is an end mark for field 1 where no group
  // was begun.
  struct Case {
    const char* what;
    std::vector<uint8_t> bytes;
  } cases[] = {
      {"cut inside a field", {0x0A, 0x05, 0x08}},
      {"field number 0", {0x00, 0x01}},
      {"a text where a number belongs", {0x0A, 0x03, 0x0A, 0x01, 0x41}},  // Result.ErrCode
      {"an end without a group", {0x0C}},
      {"too deep", deep},
  };
  for (const Case& c : cases) EXPECT_THROW(Decode<ServerMessage>(c.bytes), DecodeError) << c.what;
}

/// Sets every member, and gives lists two entries, so that everything is covered.
void Fill(Message& message, int depth = 0) {
  const auto& r = *message.GetReflection();
  const auto* type = message.GetDescriptor();
  for (int i = 0; i < type->field_count(); ++i) {
    const FieldDescriptor* f = type->field(i);
    for (int n = 0; n < (f->is_repeated() ? 2 : 1); ++n) {
      // Never 0, as a zero without presence would not be written, and different for the two
      // entries of a list, so that swapped or lost entries show up.
      int number = i * 31 + n + 1;
      bool list = f->is_repeated();
      switch (f->cpp_type()) {
        case FieldDescriptor::CPPTYPE_INT32:
          // Negative values take the long ten-byte form through the round trip as well.
          list ? r.AddInt32(&message, f, -number) : r.SetInt32(&message, f, -number);
          break;
        case FieldDescriptor::CPPTYPE_INT64:
          list ? r.AddInt64(&message, f, number) : r.SetInt64(&message, f, number);
          break;
        case FieldDescriptor::CPPTYPE_BOOL:
          r.SetBool(&message, f, true);
          break;
        case FieldDescriptor::CPPTYPE_DOUBLE:
          // Quarters are exact in binary, so no rounding can blur the comparison.
          r.SetDouble(&message, f, number / 4.0);
          break;
        case FieldDescriptor::CPPTYPE_FLOAT:
          r.SetFloat(&message, f, static_cast<float>(number) / 4);
          break;
        case FieldDescriptor::CPPTYPE_STRING: {
          // The leading character takes several bytes in UTF-8, so a length counted in characters
          // would break the message.
          std::string text = "文" + std::to_string(number);
          list ? r.AddString(&message, f, text) : r.SetString(&message, f, text);
          break;
        }
        default:
          // Messages can contain their own type, and without a limit on the depth the filling
          // would never end.
          if (depth < 6) Fill(*(list ? r.AddMessage(&message, f) : r.MutableMessage(&message, f)), depth + 1);
      }
    }
  }
}

TEST(Wire, EnvelopesWithEveryMemberComeBack) {
  for (std::shared_ptr<Message> envelope : {std::shared_ptr<Message>(new App::Protobuf::ClientMessage),
                                            std::shared_ptr<Message>(new App::Protobuf::ServerMessage)}) {
    Fill(*envelope);
    // An empty message of the same type, so whatever it holds afterwards came from the decoded
    // bytes.
    std::shared_ptr<Message> back(envelope->New());
    Decode(Encode(*envelope), *back);
    // Compares through the library's own serialization, which doesn't rely on the encoder under
    // test.
    EXPECT_EQ(back->SerializeAsString(), envelope->SerializeAsString());
  }
}

TEST(Wire, MembersAreFoundByTypeAndVisitedAsDeclared) {
  using namespace App::Protobuf;
  ClientMessage request;
  EXPECT_TRUE(SetMember(request, HeroDataRequest()));
  EXPECT_TRUE(request.has_hero_data_request());
  // The request envelope has no member of this type, which is reported by false and not by an
  // exception.
  EXPECT_FALSE(SetMember(request, GuildDataRequest()));
  ServerMessage reply;
  reply.mutable_privilege_daily_free_reward_response();  // number 312, declared as the 140th
  reply.mutable_result();
  EXPECT_EQ(GetMember<HeroDataResponse>(reply), nullptr);
  EXPECT_TRUE(SetMember(reply, HeroDataResponse()));
  // Points into the reply itself; the member is not copied.
  EXPECT_EQ(GetMember<HeroDataResponse>(reply), &reply.hero_data_response());
  std::vector<std::string> names;
  ForEachMember(reply, [&](const Message& member) { names.emplace_back(member.GetDescriptor()->full_name()); });
  // The result was set after the privilege reply and still comes first, because the order of
  // declaration counts. Members that are not set are passed over, which leaves three.
  EXPECT_EQ(names.front(), "Kestrel.Protobuf.Result");
  EXPECT_EQ(names.size(), 3u);
}

}  // namespace
}  // namespace Kestrel::Protobuf::Wire
