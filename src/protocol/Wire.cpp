#include "protocol/Wire.h"

#include <fmt/format.h>
#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/io/zero_copy_stream_impl_lite.h>
#include <google/protobuf/unknown_field_set.h>

#include <algorithm>
#include <set>
#include <unordered_map>

#include "engine/base/Lists.h"
#include "options.pb.h"

namespace Kestrel::Protobuf::Wire {
namespace {

using google::protobuf::Descriptor;
using google::protobuf::FieldDescriptor;
using google::protobuf::Reflection;
using Type = FieldDescriptor::CppType;

struct Layout {
  std::vector<const FieldDescriptor*> fields;  // by number
  bool plain = false;                          // fields without presence
};

const Layout& LayoutOf(const Descriptor* type) {
  thread_local std::unordered_map<const Descriptor*, Layout> layouts;
  auto [entry, isNew] = layouts.try_emplace(type);
  if (isNew) {
    Layout& layout = entry->second;
    for (int i = 0; i < type->field_count(); ++i) layout.fields.push_back(type->field(i));
    std::ranges::sort(layout.fields, [](auto* a, auto* b) { return a->number() < b->number(); });
    layout.plain = type->options().GetExtension(plain);
  }
  return entry->second;
}

enum WireType { Varint = 0, Fixed64 = 1, Bytes = 2, Fixed32 = 5 };

class Writer {
 public:
  std::string out;

  void Number(uint64_t value) {
    for (; value >= 0x80; value >>= 7) out += static_cast<char>(value | 0x80);
    out += static_cast<char>(value);
  }
  void Tag(const FieldDescriptor* field, WireType type) { Number(static_cast<uint64_t>(field->number()) << 3 | type); }
  template <class T>
  void Fixed(T value) {
    char bytes[sizeof(T)];
    std::memcpy(bytes, &value, sizeof(T));
    out.append(bytes, sizeof(T));
  }
  void Text(const FieldDescriptor* field, std::string_view text) {
    Tag(field, Bytes);
    Number(text.size());
    out += text;
  }

  void Write(const Message& message) {
    const Layout& layout = LayoutOf(message.GetDescriptor());
    const Reflection& reflection = *message.GetReflection();
    for (const FieldDescriptor* field : layout.fields) {
      if (field->is_repeated())
        WriteList(message, reflection, field);
      else if (layout.plain && field->cpp_type() != Type::CPPTYPE_MESSAGE ? !IsZero(message, reflection, field)
                                                                          : reflection.HasField(message, field))
        WriteValue(message, reflection, field);
    }
    const auto& unknown = reflection.GetUnknownFields(message);
    if (!unknown.empty()) {
      google::protobuf::io::StringOutputStream stream(&out);
      google::protobuf::io::CodedOutputStream coded(&stream);
      (void)unknown.SerializeToCodedStream(&coded);
    }
  }

 private:
  static bool IsZero(const Message& m, const Reflection& r, const FieldDescriptor* f) {
    switch (f->cpp_type()) {
      case Type::CPPTYPE_INT32:
        return r.GetInt32(m, f) == 0;
      case Type::CPPTYPE_INT64:
        return r.GetInt64(m, f) == 0;
      case Type::CPPTYPE_BOOL:
        return !r.GetBool(m, f);
      case Type::CPPTYPE_DOUBLE:
        return r.GetDouble(m, f) == 0;
      case Type::CPPTYPE_FLOAT:
        return r.GetFloat(m, f) == 0;
      default:
        return r.GetString(m, f).empty();
    }
  }

  void WriteValue(const Message& m, const Reflection& r, const FieldDescriptor* f) {
    switch (f->cpp_type()) {
      case Type::CPPTYPE_INT32:
        Tag(f, Varint), Number(static_cast<uint64_t>(int64_t{r.GetInt32(m, f)}));
        break;
      case Type::CPPTYPE_INT64:
        Tag(f, Varint), Number(static_cast<uint64_t>(r.GetInt64(m, f)));
        break;
      case Type::CPPTYPE_BOOL:
        Tag(f, Varint), Number(r.GetBool(m, f));
        break;
      case Type::CPPTYPE_DOUBLE:
        Tag(f, Fixed64), Fixed(r.GetDouble(m, f));
        break;
      case Type::CPPTYPE_FLOAT:
        Tag(f, Fixed32), Fixed(r.GetFloat(m, f));
        break;
      case Type::CPPTYPE_STRING: {
        std::string scratch;
        Text(f, r.GetStringReference(m, f, &scratch));
        break;
      }
      default:
        Nested(f, r.GetMessage(m, f));
    }
  }
  void Nested(const FieldDescriptor* field, const Message& message) {
    Counted(field, [&] { Write(message); });
  }
  /// Writes the output of `write`, preceded by its length.
  template <class F>
  void Counted(const FieldDescriptor* field, F write) {
    Tag(field, Bytes);
    size_t start = out.size();
    write();
    Writer length;
    length.Number(out.size() - start);
    out.insert(start, length.out);
  }

  void WriteList(const Message& m, const Reflection& r, const FieldDescriptor* f) {
    int count = r.FieldSize(m, f);
    if (f->cpp_type() == Type::CPPTYPE_MESSAGE) {
      for (int i = 0; i < count; ++i) Nested(f, r.GetRepeatedMessage(m, f, i));
    } else if (f->cpp_type() == Type::CPPTYPE_STRING) {
      for (int i = 0; i < count; ++i) Text(f, r.GetRepeatedString(m, f, i));
    } else {
      // Integers: an empty list is written as an empty packed list, one number by itself, several packed.
      auto number = [&](int i) {
        return static_cast<uint64_t>(f->cpp_type() == Type::CPPTYPE_INT32 ? int64_t{r.GetRepeatedInt32(m, f, i)}
                                                                          : r.GetRepeatedInt64(m, f, i));
      };
      if (count == 1) {
        Tag(f, Varint);
        return Number(number(0));
      }
      Counted(f, [&] {
        for (int i = 0; i < count; ++i) Number(number(i));
      });
    }
  }
};

/// Integers may also come with a fixed length.
bool TakeFixed(Message& message, const FieldDescriptor& field, const google::protobuf::UnknownField& from) {
  bool isShort = from.type() == from.TYPE_FIXED32;
  if (field.is_repeated() || (!isShort && from.type() != from.TYPE_FIXED64)) return false;
  int64_t value = isShort ? static_cast<int32_t>(from.fixed32()) : static_cast<int64_t>(from.fixed64());
  const Reflection& reflection = *message.GetReflection();
  if (field.cpp_type() == Type::CPPTYPE_INT32)
    reflection.SetInt32(&message, &field, static_cast<int32_t>(value));
  else if (field.cpp_type() == Type::CPPTYPE_INT64)
    reflection.SetInt64(&message, &field, value);
  else
    return false;
  return true;
}

/// A field in the wrong form ends up among the unknown fields, which makes the whole message invalid.
void CheckForms(Message& message) {
  const Reflection& reflection = *message.GetReflection();
  const auto& unknown = reflection.GetUnknownFields(message);
  std::set<int> taken;  // to be deleted together: there may be millions
  for (int i = 0; i < unknown.field_count(); ++i) {
    const auto* field = message.GetDescriptor()->FindFieldByNumber(unknown.field(i).number());
    if (!field) continue;
    if (!TakeFixed(message, *field, unknown.field(i)))
      throw DecodeError(fmt::format("The field {} has another form.", field->full_name()));
    taken.insert(field->number());
  }
  for (int number : taken) reflection.MutableUnknownFields(&message)->DeleteByNumber(number);
  const Layout& layout = LayoutOf(message.GetDescriptor());
  for (const FieldDescriptor* field : layout.fields) {
    if (field->cpp_type() != Type::CPPTYPE_MESSAGE) continue;
    if (field->is_repeated())
      for (int i = 0, count = reflection.FieldSize(message, field); i < count; ++i)
        CheckForms(*reflection.MutableRepeatedMessage(&message, field, i));
    else if (reflection.HasField(message, field))
      CheckForms(*reflection.MutableMessage(&message, field));
  }
}

const FieldDescriptor* MemberOf(const Descriptor* envelope, const Descriptor* type) {
  thread_local std::unordered_map<const Descriptor*, std::unordered_map<const Descriptor*, const FieldDescriptor*>> all;
  auto [members, isNew] = all.try_emplace(envelope);
  if (isNew)
    for (int i = 0; i < envelope->field_count(); ++i)
      members->second.emplace(envelope->field(i)->message_type(), envelope->field(i));
  return Engine::At(members->second, type);
}

}  // namespace

std::vector<uint8_t> Encode(const Message& message) {
  Writer writer;
  writer.Write(message);
  return {writer.out.begin(), writer.out.end()};
}

void Decode(std::span<const uint8_t> bytes, Message& into) {
#if GOOGLE_PROTOBUF_VERSION < 4000000  // version 3 prints a line for each text that isn't UTF-8
  google::protobuf::LogSilencer silencer;
#endif
  if (bytes.size() > INT32_MAX || !into.ParseFromArray(bytes.data(), static_cast<int>(bytes.size())))
    throw DecodeError(fmt::format("The bytes are no {}.", into.GetDescriptor()->full_name()));
  CheckForms(into);
}

void ForEachMember(const Message& envelope, const std::function<void(const Message&)>& visit) {
  const Descriptor* type = envelope.GetDescriptor();
  const Reflection& reflection = *envelope.GetReflection();
  for (int i = 0; i < type->field_count(); ++i)
    if (reflection.HasField(envelope, type->field(i))) visit(reflection.GetMessage(envelope, type->field(i)));
}

bool SetMember(Message& envelope, const Message& member) {
  const FieldDescriptor* field = MemberOf(envelope.GetDescriptor(), member.GetDescriptor());
  if (!field) return false;
  envelope.GetReflection()->MutableMessage(&envelope, field)->CopyFrom(member);
  return true;
}

const Message* GetMember(const Message& envelope, const Descriptor* type) {
  const FieldDescriptor* field = MemberOf(envelope.GetDescriptor(), type);
  const Reflection& reflection = *envelope.GetReflection();
  return field && reflection.HasField(envelope, field) ? &reflection.GetMessage(envelope, field) : nullptr;
}

Message& MutableMember(Message& envelope, const Descriptor* type) {
  const FieldDescriptor* field = MemberOf(envelope.GetDescriptor(), type);
  if (!field) throw std::logic_error(fmt::format("{} has no {}", envelope.GetTypeName(), type->full_name()));
  return *envelope.GetReflection()->MutableMessage(&envelope, field);
}

}  // namespace Kestrel::Protobuf::Wire
