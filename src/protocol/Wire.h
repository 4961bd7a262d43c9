#pragma once
#include <google/protobuf/descriptor.h>
#include <google/protobuf/message.h>

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Errors.h"

/// Messages as bytes. The backend's encoding differs from the library's in lists of integers, which take one of three
/// forms, and in that zeros of fields without presence are left out; so the library reads, and we write.
namespace Kestrel::Protobuf::Wire {

struct DecodeError : Engine::Error {
  using Error::Error;
};

using Message = google::protobuf::Message;

std::vector<uint8_t> Encode(const Message& message);

/// Throws `DecodeError` for bytes that are cut short, nest too deep, or hold a field in a form that is not its own.
void Decode(std::span<const uint8_t> bytes, Message& into);
template <class T>
std::shared_ptr<T> Decode(std::span<const uint8_t> bytes) {
  auto message = std::make_shared<T>();
  Decode(bytes, *message);
  return message;
}

/// Every member that is there, in the order in which the type declares them.
void ForEachMember(const Message& envelope, const std::function<void(const Message& member)>& visit);

/// Puts a message into the member of an envelope that is named after its type. False when it has none: a few requests
/// travel as their head alone.
bool SetMember(Message& envelope, const Message& member);

/// The member of a type, or null when it is absent. A `shared_ptr` made from the envelope's keeps it alive.
const Message* GetMember(const Message& envelope, const google::protobuf::Descriptor* type);
template <class T>
const T* GetMember(const Message& envelope) {
  return static_cast<const T*>(GetMember(envelope, T::descriptor()));
}

/// The member of a type, to be filled in. Throws `std::logic_error` when the envelope has none.
Message& MutableMember(Message& envelope, const google::protobuf::Descriptor* type);
template <class T>
T& MutableMember(Message& envelope) {
  return static_cast<T&>(MutableMember(envelope, T::descriptor()));
}

}  // namespace Kestrel::Protobuf::Wire
