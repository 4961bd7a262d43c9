#pragma once
#include <array>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Numbers.h"
#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

namespace Engine {

/// Maps objects and components of a cloned tree to their copies.
using CloneMap = std::unordered_map<const Tracked*, Tracked*>;

/// How a field type is read from a template attribute. Specialise it for types such as sprites: `Parse` returns false
/// when the text does not fit.
template <class T>
struct Attribute {
  static bool Parse(std::string_view text, T& value);
};

/// Operations on a field that depend only on its type: component classes share them, which saves compile time.
struct FieldKind {
  bool (*parse)(void* field, std::string_view);  // null for references
  // For fields that refer to another object or component (or a list of them):
  bool (*bind)(void* field, SceneObject& target);  // false when the target has no such component; null for values
  void (*bindInert)(void* field, SceneObject& holder);
  bool list;
  void (*copy)(const void* from, void* to, const CloneMap& map);
};

/// One described field of a component.
struct ComponentField {
  std::string_view name;
  const FieldKind* kind;
  void* (*in)(Component&);  // finds the field in a component
};

/// Reflection data of a component class.
struct ComponentType {
  std::string name;  // the class name, without namespaces
  Component* (*make)();
  bool updates, lateUpdates, fixedUpdates, hearsRect;
  std::vector<ComponentField> fields;

  const ComponentField* Find(std::string_view field) const;
};

std::string ShortTypeName(const std::type_info& type);

namespace Detail {

template <class U>
U* PartOf(SceneObject& object) {
  if constexpr (std::is_same_v<U, SceneObject>)
    return &object;
  else
    return object.Get<U>();
}

template <class U>
Ref<U> Mapped(const Ref<U>& ref, const CloneMap& map) {
  U* target = ref.Get();
  if (!target) return {};
  auto entry = map.find(static_cast<const Tracked*>(target));
  if (entry == map.end()) return ref;
  if constexpr (std::is_same_v<U, SceneObject>)
    return static_cast<SceneObject*>(entry->second);
  else
    return dynamic_cast<U*>(entry->second);
}

template <class Value>
constexpr FieldKind KindOf() {
  return {
      [](void* field, std::string_view text) { return Attribute<Value>::Parse(text, *static_cast<Value*>(field)); },
      nullptr, nullptr, false,
      [](const void* from, void* to, const CloneMap&) { *static_cast<Value*>(to) = *static_cast<const Value*>(from); }};
}
template <class Value>
inline constexpr FieldKind Kind = KindOf<Value>();

template <class Target>
inline constexpr FieldKind Kind<Ref<Target>> = {
    nullptr,
    [](void* field, SceneObject& object) {
      Target* part = PartOf<Target>(object);
      if (part) *static_cast<Ref<Target>*>(field) = part;
      return part != nullptr;
    },
    [](void* field, SceneObject& holder) {
      if constexpr (std::is_same_v<Target, SceneObject>)
        *static_cast<Ref<Target>*>(field) = &holder;
      else if constexpr (std::is_base_of_v<Component, Target> && std::is_default_constructible_v<Target>)
        *static_cast<Ref<Target>*>(field) = &holder.GetOrAdd<Target>();
    },
    false,
    [](const void* from, void* to, const CloneMap& map) {
      *static_cast<Ref<Target>*>(to) = Mapped(*static_cast<const Ref<Target>*>(from), map);
    }};

template <class Target>
inline constexpr FieldKind Kind<std::vector<Ref<Target>>> = {
    nullptr,
    [](void* field, SceneObject& object) {
      Target* part = PartOf<Target>(object);
      if (part) static_cast<std::vector<Ref<Target>>*>(field)->push_back(part);
      return part != nullptr;
    },
    [](void*, SceneObject&) {}, true,
    [](const void* from, void* to, const CloneMap& map) {
      auto& list = *static_cast<std::vector<Ref<Target>>*>(to);
      list.clear();
      for (const auto& item : *static_cast<const std::vector<Ref<Target>>*>(from)) list.push_back(Mapped(item, map));
    }};

template <class T, auto Member>
constexpr ComponentField FieldOf(std::string_view name) {
  using Value = std::remove_cvref_t<decltype(std::declval<T&>().*Member)>;
  return {name, &Kind<Value>, [](Component& component) -> void* { return &(static_cast<T&>(component).*Member); }};
}
/// The fields that a class itself declares, as constant data that needs no start-up code.
template <class T, class... Member>
inline constexpr std::array<ComponentField, sizeof...(Member)> Fields{FieldOf<T, Member::pointer>(Member::name)...};

template <class T, class Described = T>
void AddFields(std::vector<ComponentField>& fields) {
  using namespace boost::describe;
  if constexpr (has_describe_members<Described>::value) {
    [&]<template <class...> class List, class... Base>(List<Base...>) {
      (AddFields<T, typename Base::type>(fields), ...);
    }(describe_bases<Described, mod_public>());
    // Classes with the same base share its fields.
    using Holder = std::conditional_t<std::is_base_of_v<Component, Described>, Described, T>;
    [&]<template <class...> class List, class... Member>(List<Member...>) {
      const auto& own = Fields<Holder, Member...>;
      fields.insert(fields.end(), own.begin(), own.end());
    }(describe_members<Described, mod_public>());
  }
}

}  // namespace Detail

/// The one description of a component class, made at first use.
template <class T>
const ComponentType& TypeOf() {
  static const ComponentType type = [] {
    ComponentType made;
    made.name = ShortTypeName(typeid(T));
    made.make = [] { return static_cast<Component*>(new T); };
    // The member pointer of an overridden callback belongs to another class than Component.
    using Callback = void (Component::*)();
    made.updates = !std::is_same_v<decltype(&T::OnUpdate), Callback>;
    made.lateUpdates = !std::is_same_v<decltype(&T::OnLateUpdate), Callback>;
    made.fixedUpdates = !std::is_same_v<decltype(&T::OnFixedUpdate), Callback>;
    made.hearsRect = !std::is_same_v<decltype(&T::OnRectChanged), Callback>;
    Detail::AddFields<T>(made.fields);
    return made;
  }();
  return type;
}

/// A dynamic cast for hot paths: it remembers the result for each class. Only on the game's thread.
template <class T>
T* FastCast(Component& component) {
  constexpr ptrdiff_t None = std::numeric_limits<ptrdiff_t>::min();
  static std::unordered_map<const ComponentType*, ptrdiff_t> places;
  auto [entry, isNew] = places.try_emplace(&component.Type(), None);
  auto* start = reinterpret_cast<char*>(&component);
  if (isNew)
    if (auto* part = dynamic_cast<T*>(&component)) entry->second = reinterpret_cast<char*>(part) - start;
  return entry->second == None ? nullptr : reinterpret_cast<T*>(start + entry->second);
}

template <class T>
T& SceneObject::Add() {
  return static_cast<T&>(Add(TypeOf<T>()));
}

template <class T>
bool Attribute<T>::Parse(std::string_view text, T& value) {
  if constexpr (std::is_same_v<T, std::string>) {
    value = text;
    return true;
  } else if constexpr (std::is_same_v<T, bool>) {
    value = text == "true";
    return value || text == "false";
  } else if constexpr (std::is_arithmetic_v<T>) {
    auto number = ParseNumber<T>(text);
    if (number) value = *number;
    return number.has_value();
  } else if constexpr (Json::Detail::IsOptional<T>) {
    return Attribute<typename T::value_type>::Parse(text, value.emplace());
  } else if constexpr (DescribedEnum<T>) {
    auto entry = ParseEnum<T>(text);
    if (entry) value = *entry;
    return entry.has_value();
  } else if constexpr (std::is_same_v<T, Color>) {
    auto color = Color::Parse(text);
    if (color) value = *color;
    return color.has_value();
  } else if constexpr (std::is_same_v<T, Vector2> || std::is_same_v<T, Vector3> || std::is_same_v<T, Rect>) {
    // "3 4": numbers separated by spaces or commas; those left out keep their value.
    T parsed = value;
    bool good = true;
    ForEachField<T>([&](std::string_view, auto member) {
      size_t start = std::min(text.find_first_not_of(" ,"), text.size());
      size_t end = std::min(text.find_first_of(" ,", start), text.size());
      if (start == end) return;
      auto number = ParseNumber<float>(text.substr(start, end - start));
      good &= number.has_value();
      parsed.*member = number.value_or(0);
      text.remove_prefix(end);
    });
    if (good) value = parsed;
    return good && text.find_first_not_of(" ,") == std::string_view::npos;
  } else {  // lists and records are written as JSON
    try {
      Json::From(Json::Parse(text, true), value, {}, Json::Unknown::Refuse);
      return true;
    } catch (const Json::FormatError&) {
      return false;
    }
  }
}

/// Component classes that templates and tables name, each in one explicit list: `types.Add<Image>()`.
class ComponentTypes {
 public:
  template <class T>
  void Add() {
    Add(TypeOf<T>().name, TypeOf<T>());
  }
  void Add(std::string_view name, const ComponentType& type) { types_[std::string(name)] = &type; }
  /// The type of that name, or null.
  const ComponentType* Find(std::string_view name) const;

 private:
  std::unordered_map<std::string, const ComponentType*> types_;
};

}  // namespace Engine
