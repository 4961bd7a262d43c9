/*
 * Converts between C++ values and boost::json values, choosing a branch at compile time from the
 * type: its own Converter first, then scalars, texts, optionals, lists, maps and at last described
 * structs. To and From call themselves for nested values, and From hands down a path that grows by
 * field, index or key, so that Fail can say where a value did not fit. Read and Text join them to
 * Parse and Write for whole texts. From fills the caller's object directly, so a failure half-way
 * leaves it partly changed, while Read fills a local value first.
 */
#pragma once
#include <boost/json.hpp>
#include <map>
#include <memory>
#include <optional>
#include <unordered_map>

#include "engine/base/Color.h"
#include "engine/base/Describe.h"
#include "engine/base/Errors.h"
#include "engine/base/Vector.h"

/// JSON for described structs. Every field is written, in its order, under its own name; an enumeration by its name
/// where it has one. Reading keeps the default of a missing field.
namespace Engine::Json {

namespace json = boost::json;

/// Text that is not JSON, or a value that does not fit its field; the message holds the path, such as "Rows[3].Num".
struct FormatError : Error {
  using Error::Error;
};

// What From does when an object has a name that the struct lacks: Ignore skips it, Refuse fails.
// The choice is handed down to nested values.
enum class Unknown { Ignore, Refuse };

json::value Parse(std::string_view text, bool comments = false);
std::string Write(const json::value& value);
/// With line breaks and indents, for files that people read.
std::string WritePretty(const json::value& value);

/// A type with its own JSON form specialises this with `static json::value To(const T&)` and
/// `static void From(const json::value&, T&, const std::string& path, Unknown)`.
template <class T>
struct Converter;

// The general Converter is only declared, so a type without a specialisation makes this false
// instead of an error. The specialisation has to be visible before To or From is first used with
// the type.
template <class T>
concept HasConverter = requires(const T& t) { Converter<T>::To(t); };

// Callers rely on this not returning: they go on to use the value right after the check.
[[noreturn]] void Fail(const std::string& path, std::string_view problem);

namespace Detail {
template <class T>
constexpr bool IsMap = false;
template <class K, class V, class... R>
constexpr bool IsMap<std::map<K, V, R...>> = true;
template <class K, class V, class... R>
constexpr bool IsMap<std::unordered_map<K, V, R...>> = true;
// Only std::vector counts as a list. Another container without a Converter ends at the
// static_assert for structs.
template <class T>
constexpr bool IsList = false;
template <class T, class A>
constexpr bool IsList<std::vector<T, A>> = true;
template <class T>
constexpr bool IsOptional = false;
template <class T>
constexpr bool IsOptional<std::optional<T>> = true;

// Names in a JSON object are texts, so an integer key 7 becomes "7"; From turns it back with
// ReadIntegerKey.
template <class K>
std::string KeyText(const K& key) {
  if constexpr (DescribedEnum<K>)
    return EnumText(key);
  else if constexpr (std::is_convertible_v<K, std::string>)
    return key;
  else
    return std::to_string(static_cast<long long>(key));
}
// The lower bound is signed and the upper one unsigned, so that the limits of both int64_t and
// uint64_t can be passed. Callers cast the result to their own type.
int64_t ReadInteger(const json::value& value, int64_t min, uint64_t max, const std::string& path);
int64_t ReadIntegerKey(std::string_view key, const std::string& path);
}  // namespace Detail

template <class T>
json::value To(const T& value) {
  if constexpr (HasConverter<T>) {
    return Converter<T>::To(value);
  } else if constexpr (std::is_enum_v<T>) {
    static_assert(DescribedEnum<T>, "describe the enumeration, or include where it is");
    // A value without a name is written as its number, which From accepts as well.
    auto name = EnumName(value);
    return name.empty() ? json::value(static_cast<int64_t>(value)) : json::value(name);
  } else if constexpr (std::is_same_v<T, bool> || std::is_arithmetic_v<T>) {
    return value;
  } else if constexpr (std::is_convertible_v<T, std::string_view>) {
    return json::value(std::string_view(value));
  } else if constexpr (Detail::IsOptional<T>) {
    return value ? To(*value) : json::value(nullptr);
  } else if constexpr (Detail::IsList<T>) {
    json::array list;
    // The cast matters for std::vector<bool>, whose elements may come as proxy objects; To must be
    // chosen for bool, not for the proxy.
    for (const auto& item : value) list.push_back(To(static_cast<const typename T::value_type&>(item)));
    return list;
  } else if constexpr (Detail::IsMap<T>) {
    json::object object;
    for (const auto& [key, item] : value) object[Detail::KeyText(key)] = To(item);
    return object;
  } else {
    static_assert(DescribedStruct<T>, "describe the struct or give it a Json::Converter");
    static_assert(ListsAllFields<T>, "BOOST_DESCRIBE_STRUCT lacks a field, which would be lost");
    json::object object;
    ForEachField<T>([&](std::string_view name, auto member) { object[name] = To(value.*member); });
    return object;
  }
}

template <class T>
void From(const json::value& from, T& value, const std::string& path = {}, Unknown unknown = Unknown::Ignore) {
  if constexpr (HasConverter<T>) {
    Converter<T>::From(from, value, path, unknown);
  } else if constexpr (std::is_same_v<T, bool>) {
    // bool is an integral type too, so it has to be handled before that branch, where true and
    // false would be read as integers.
    if (!from.is_bool()) Fail(path, "should be true or false");
    value = from.get_bool();
  } else if constexpr (std::is_enum_v<T>) {
    static_assert(DescribedEnum<T>, "describe the enumeration, or include where it is");
    if (from.is_string()) {
      auto entry = ParseEnum<T>(std::string_view(from.get_string()));
      if (!entry) Fail(path, "has no name '" + std::string(from.get_string()) + "'");
      value = *entry;
      return;
    }
    // The range covers signed and unsigned 32-bit enumerations: -1 and 4294967295 both pass. The
    // number need not belong to a named value.
    value = static_cast<T>(Detail::ReadInteger(from, INT32_MIN, UINT32_MAX, path));
  } else if constexpr (std::is_integral_v<T>) {
    value =
        static_cast<T>(Detail::ReadInteger(from, std::numeric_limits<T>::min(), std::numeric_limits<T>::max(), path));
  } else if constexpr (std::is_floating_point_v<T>) {
    if (!from.is_number()) Fail(path, "should be a number");
    // Whole numbers are numbers too, so 1 fits a float as well as 1.0 does.
    value = from.to_number<T>();
  } else if constexpr (std::is_same_v<T, std::string>) {
    // Null empties a text, optional, list or map, whereas a bool, a floating-point number or a
    // struct refuses it.
    if (from.is_null())
      value.clear();
    else if (!from.is_string())
      Fail(path, "should be a text");
    else
      value = std::string_view(from.get_string());
  } else if constexpr (Detail::IsOptional<T>) {
    // emplace starts from a fresh value, so a field missing in the JSON gets its default and not
    // what the optional held before.
    if (from.is_null())
      value.reset();
    else
      From(from, value.emplace(), path, unknown);
  } else if constexpr (Detail::IsList<T>) {
    // Clearing comes first because the list read replaces the old or default content and is not
    // added to it.
    value.clear();
    if (from.is_null()) return;
    if (!from.is_array()) Fail(path, "should be a list");
    for (const auto& item : from.get_array()) {
      typename T::value_type element{};
      // The element is appended only after it is read, so the size is its index: with two elements
      // stored, the path ends in "[2]".
      From(item, element, path + "[" + std::to_string(value.size()) + "]", unknown);
      value.push_back(std::move(element));
    }
  } else if constexpr (Detail::IsMap<T>) {
    value.clear();
    if (from.is_null()) return;
    if (!from.is_object()) Fail(path, "should be an object");
    for (const auto& [name, item] : from.get_object()) {
      using Key = typename T::key_type;
      Key key{};
      std::string inner = path + "." + std::string(name);
      if constexpr (std::is_same_v<Key, std::string>) {
        key = name;
      } else if constexpr (DescribedEnum<Key>) {
        auto entry = ParseEnum<Key>(name);
        // The name is tried first and a number second, so a key whose value has no name can still
        // be read.
        key = entry ? *entry : static_cast<Key>(Detail::ReadIntegerKey(name, inner));
      } else {
        key = static_cast<Key>(Detail::ReadIntegerKey(name, inner));
      }
      // Two names can mean the same key, such as an enumeration value once by name and once by
      // number; the later one is then read over the entry of the earlier.
      From(item, value[key], inner, unknown);
    }
  } else {
    static_assert(DescribedStruct<T>, "describe the struct or give it a Json::Converter");
    static_assert(ListsAllFields<T>, "BOOST_DESCRIBE_STRUCT lacks a field, which would be lost");
    if (!from.is_object()) Fail(path, "should be an object");
    const auto& object = from.get_object();
    size_t known = 0;
    ForEachField<T>([&](std::string_view name, auto member) {
      auto at = object.find(name);
      if (at == object.end()) return;
      ++known;
      // The outermost struct adds no dot, which gives "Rows" and below it "Rows[3].Num".
      From(at->value(), value.*member, path.empty() ? std::string(name) : path + "." + std::string(name), unknown);
    });
    // Names in an object are unique, so the counts differ only if some name matched no field: 3
    // fields found among 4 names leaves one unknown. The slower search runs only then, to name it
    // in the message.
    if (unknown == Unknown::Refuse && known != object.size()) {
      for (const auto& [name, item] : object) {
        bool listed = false;
        ForEachField<T>([&](std::string_view field, auto) { listed |= field == name; });
        if (!listed) Fail(path, "has no field '" + std::string(name) + "'");
      }
    }
  }
}

/// Reads a record from text; throws `FormatError`.
template <class T>
T Read(std::string_view text) {
  // Fields start at their defaults; comments in the text are not allowed and unknown names are
  // ignored, as Parse and From have it by default.
  T value{};
  From(Parse(text), value);
  return value;
}

/// The record in a stored or received text, or none when it does not fit.
template <class T>
std::optional<T> TryRead(std::string_view text) {
  // Only Error and what derives from it, such as FormatError, becomes none. Other exceptions go on
  // to the caller.
  try {
    return Read<T>(text);
  } catch (const Error&) {
    return std::nullopt;
  }
}

template <class T>
std::string Text(const T& value) {
  return Write(To(value));
}

// Having this specialisation sends Color to these two functions, ahead of the other branches. The
// switch is static, so it holds for the whole program and a test that changes it should put it
// back.
template <>
struct Converter<Color> {
  /// Whether colours are written as {"r":1,"g":0.5,"b":0,"a":1} instead of "#FF8000FF". Both can be read.
  static inline bool byChannels = false;
  static json::value To(const Color& value);
  static void From(const json::value& from, Color& value, const std::string& path, Unknown);
};

}  // namespace Engine::Json
