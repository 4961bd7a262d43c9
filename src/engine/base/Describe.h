#pragma once
#include <array>
#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

/// One idiom for everything that is read or written by name: a struct lists its fields once with
/// BOOST_DESCRIBE_STRUCT, an enumeration its names with BOOST_DESCRIBE_ENUM (or _BEGIN/_ENTRY/_END), and readers,
/// writers and text forms walk that list.
namespace Engine {

template <class T>
concept DescribedStruct = std::is_class_v<T> && boost::describe::has_describe_members<T>::value;
template <class T>
concept DescribedEnum = std::is_enum_v<T> && boost::describe::has_describe_enumerators<T>::value;

/// Calls `visit(name, pointer to member)` for each field, those of bases first.
template <class T, class Visitor>
constexpr void ForEachField(Visitor&& visit) {
  using namespace boost::describe;
  boost::mp11::mp_for_each<describe_bases<T, mod_any_access>>(
      [&](auto base) { ForEachField<typename decltype(base)::type>(visit); });
  boost::mp11::mp_for_each<describe_members<T, mod_public>>(
      [&](auto member) { visit(std::string_view(member.name), member.pointer); });
}

namespace Detail {
/// Converts to the type of any field.
struct Anything {
  template <class T>
  operator T() const;
};
template <class T, size_t... Listed>
constexpr bool HasMoreFields(std::index_sequence<Listed...>) {
  return requires { T{(void(Listed), Anything())..., Anything()}; };
}
}  // namespace Detail

/// Whether a struct lists all its fields: whether it can't be initialised with more values than it lists. Classes with
/// constructors or virtual functions can't be asked.
template <DescribedStruct T>
constexpr bool ListsAllFields = [] {
  using namespace boost::describe;
  using Listed = boost::mp11::mp_append<describe_bases<T, mod_any_access>, describe_members<T, mod_public>>;
  return !std::is_aggregate_v<T> ||
         !Detail::HasMoreFields<T>(std::make_index_sequence<boost::mp11::mp_size<Listed>::value>());
}();

template <class E>
struct Enumerator {
  std::string_view name;
  E value;
};
/// Every enumerator in the order it is listed.
template <DescribedEnum E>
inline constexpr auto Enumerators = []<template <class...> class List, class... Entry>(List<Entry...>) {
  return std::array<Enumerator<E>, sizeof...(Entry)>{Enumerator<E>{Entry::name, Entry::value}...};
}(boost::describe::describe_enumerators<E>());

/// The name of an enumerator, or empty for a number that has none.
template <DescribedEnum E>
constexpr std::string_view EnumName(E value) {
  for (const auto& entry : Enumerators<E>)
    if (entry.value == value) return entry.name;
  return {};
}

/// The name of an enumerator, or its number.
template <DescribedEnum E>
std::string EnumText(E value) {
  auto name = EnumName(value);
  return name.empty() ? std::to_string(static_cast<long long>(value)) : std::string(name);
}

template <DescribedEnum E>
constexpr std::optional<E> ParseEnum(std::string_view name) {
  for (const auto& entry : Enumerators<E>)
    if (entry.name == name) return entry.value;
  return {};
}

/// Every enumerator in the order it is listed.
template <DescribedEnum E>
const std::vector<E>& EnumValues() {
  static const std::vector<E> values = [] {
    std::vector<E> all;
    for (const auto& entry : Enumerators<E>) all.push_back(entry.value);
    return all;
  }();
  return values;
}

}  // namespace Engine
