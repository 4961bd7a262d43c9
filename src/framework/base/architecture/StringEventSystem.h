#pragma once
#include <map>
#include <string>
#include <string_view>
#include <typeindex>

#include "framework/base/architecture/EasyEvent.h"

namespace Brook::Runtime {

/// Events by name, each with one value of the type that was first registered for its name, or with none. Server replies
/// travel this way, under the full name of their message type:
///
///   bus.Register<HeroReply>(name, [](const HeroReply& reply) { … });                          // to read it now
///   bus.Register<HeroReply>(name, [this](std::shared_ptr<const HeroReply> r) { reply_ = r; });  // to keep it
///   bus.Send(name, reply);
class StringEventSystem {
 public:
  /// The bus that everybody shares. It lives as long as the loop.
  static StringEventSystem& Global();

  /// If the name carries another type, the handler is refused with a warning, and the returned handle has already
  /// ended.
  template <class T, class F>
  IUnregister Register(std::string_view name, F handler) {
    return Add(name, typeid(T), [handler = std::move(handler)](const Value& value) mutable {
      auto typed = std::static_pointer_cast<const T>(value);
      if constexpr (std::is_invocable_v<F&, const T&>)
        handler(*typed);
      else
        handler(std::move(typed));
    });
  }
  IUnregister Register(std::string_view name, std::function<void()> handler) {
    return Add(name, typeid(void), [handler = std::move(handler)](const Value&) { handler(); });
  }

  /// Reaches handlers of the object's own class, so that a pointer to a common base will do, or of the pointer's.
  template <class T>
  void Send(std::string_view name, const std::shared_ptr<T>& value) const {
    const T& object = *value;
    if constexpr (std::is_polymorphic_v<T>)
      if (typeid(object) != typeid(T)) Send(name, typeid(object), Value(value, dynamic_cast<const void*>(&object)));
    Send(name, typeid(T), value);
  }
  void Send(std::string_view name) const { Send(name, typeid(void), nullptr); }

 private:
  using Value = std::shared_ptr<const void>;
  struct Entry {
    std::type_index type;
    EasyEvent<const Value&> event;
  };
  IUnregister Add(std::string_view name, std::type_index type, std::function<void(const Value&)> handler);
  void Send(std::string_view name, std::type_index type, const Value& value) const;

  std::map<std::string, Entry, std::less<>> events_;
};

}  // namespace Brook::Runtime
