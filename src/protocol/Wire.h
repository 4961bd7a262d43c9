#pragma once
#include <google/protobuf/descriptor.h>
#include <google/protobuf/message.h>

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Errors.h"

/// Encodes and decodes messages. The backend's encoding differs from the library's: lists of integers take one of three
/// forms, and fields without presence are left out if they are 0. So the library only decodes, and the encoder is ours.
namespace Kestrel::Protobuf::Wire {

struct DecodeError : Engine::Error {
  using Error::Error;
};

using Message = google::protobuf::Message;

std::vector<uint8_t> Encode(const Message& message);

/// Throws `DecodeError` for bytes that are cut short, nested too deeply, or have a field in the wrong form.
void Decode(std::span<const uint8_t> bytes, Message& into);
template <class T>
std::shared_ptr<T> Decode(std::span<const uint8_t> bytes) {
  auto message = std::make_shared<T>();
  Decode(bytes, *message);
  return message;
}

/// Visits every member that is set, in the order in which the type declares them.
void ForEachMember(const Message& envelope, const std::function<void(const Message& member)>& visit);

/// Puts a message into the member of an envelope that is named after its type. Returns false if there is none: a few
/// requests consist of their head alone.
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
