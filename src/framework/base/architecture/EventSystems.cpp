/*
 * Provides the shared buses and the type-erased core of events by type and by name. Handlers
 * arrive wrapped to take an untyped value, are filed under a type number or a name, and run when
 * something is sent under the same key.
 */
#include "engine/core/Loop.h"
#include "framework/base/architecture/EnumEventSystem.h"
#include "framework/base/architecture/StringEventSystem.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Brook::Runtime {

// Numbers count up from 0, which lets `events_` use them as indexes.
size_t Detail::NextTypeId() {
  static size_t next = 0;
  return next++;
}

GlobalBus& TypeEventSystem::Global() { return Engine::Loop::Current().Service<GlobalBus>(); }

IUnregister TypeEventSystem::Register(size_t type, std::function<void(const void*)> handler) {
  // Registering type 5 in an empty table makes six slots; only the last gets handlers, the others
  // stay null.
  if (type >= events_.size()) events_.resize(type + 1);
  if (!events_[type]) events_[type] = std::make_unique<Handlers>();
  return events_[type]->Add(std::move(handler));
}

void TypeEventSystem::Send(size_t type, const void* event) const {
  if (type < events_.size() && events_[type]) (*events_[type])(event);
}

bool TypeEventSystem::IsHeard(size_t type) const {
  return type < events_.size() && events_[type] && events_[type]->Count() > 0;
}

StringEventSystem& StringEventSystem::Global() { return Engine::Loop::Current().Service<StringEventSystem>(); }

EnumEventSystem& EnumEventSystem::Global() { return Engine::Loop::Current().Service<EnumEventSystem>(); }

IUnregister StringEventSystem::Add(std::string_view name, std::type_index type,
                                   std::function<void(const Value&)> handler) {
  auto entry = events_.find(name);
  // The first registration fixes the type of the name, and it stays fixed after its handlers end.
  if (entry == events_.end()) entry = events_.emplace(std::string(name), Entry{type, {}}).first;
  if (entry->second.type != type) {
    Engine::Log::Warning("The event '{}' carries another type than this handler takes.", name);
    return {};
  }
  return entry->second.event.Register(std::move(handler));
}

void StringEventSystem::Send(std::string_view name, std::type_index type, const Value& value) const {
  auto entry = events_.find(name);
  // The typed `Send` may try an object's own class and then the pointer's; an entry has one type,
  // so at most one matches.
  if (entry != events_.end() && entry->second.type == type) entry->second.event.Trigger(value);
}

}  // namespace Brook::Runtime
