#pragma once
#include <bit>
#include <functional>

#include "config/Record.h"
#include "config/Table.h"
#include "config/TableBuffer.h"
#include "engine/base/Describe.h"
#include "engine/base/Json.h"

/// Describes the types of records at run time, based on their field lists, so that the same functions can read, write
/// and print any record. Include this only in .cpp files: each use of `Of<T>` generates the types of everything in T.
namespace Cfg {
namespace Schema {

enum class Form { Bool, Int, Enum, Long, Float, Double, Text, Record, Optional, List, Map, Family };

struct Field {
  std::string_view name;
  size_t offset;
  const Type* type;

  void* In(void* record) const { return static_cast<std::byte*>(record) + offset; }
  const void* In(const void* record) const { return static_cast<const std::byte*>(record) + offset; }
};

/// The values of a list or optional, which lie side by side.
struct Items {
  void* first;
  size_t count, stride;
  void* operator[](size_t number) const { return static_cast<std::byte*>(first) + number * stride; }
};

struct KindOfFamily {
  int32_t id;
  const Type* type;
  FamilyRecord* (*make)();
};

struct Enumerator {
  int32_t value;
  const char* name;
};

struct Type {
  /// `fill` says what the type consists of; the rest follows from that.
  explicit Type(void (*fill)(Type&));
  ~Type();
  Type(const Type&) = delete;
  Type& operator=(const Type&) = delete;

  Form form{};
  size_t size = 0;      // of the C++ object
  size_t minBytes = 1;  // the fewest bytes that a value takes in a table
  std::string name;     // of a record, family or enumeration, relative to Cfg: "Items.ItemCfg"
  bool refers = false;  // whether it or something in it refers to other tables

  std::span<const Enumerator> names;  // of an enumeration

  std::vector<Field> fields;  // of a record, those of its bases first
  std::vector<Reference> references;
  std::vector<Indexer> indexers;
  std::vector<Chain> chains;
  std::vector<std::string_view> lowerLabels;

  const Type* element = nullptr;  // of an optional, a list or the values of a map
  Items (*items)(const void* holder) = nullptr;
  Items (*resize)(void* holder, size_t count) = nullptr;  // discards the old values

  const Type* key = nullptr;                          // of a map: Int or Enum
  void* (*insert)(void* map, int32_t key) = nullptr;  // null when the key is there already
  void (*visit)(const void* map, const std::function<void(int32_t key, void* value)>& visitor) = nullptr;

  std::vector<KindOfFamily> kinds;
  const FamilyRecord* (*held)(const void* holder) = nullptr;  // what an `AnyOf` holds
  void (*hold)(void* holder, const FamilyRecord* record) = nullptr;

  const Field* FindField(std::string_view field) const;
};

/// Decodes a value in place. Throws `TableDecodeError` or `DuplicateKeyError`.
void Read(const Type& type, TableBuffer& from, void* value);
void Write(const Type& type, const void* value, TableWriter& to);
/// Reads a value from JSON; fields that aren't named keep their defaults. Throws `Engine::Json::FormatError` for a name
/// or value that doesn't fit.
void FromJson(const Type& type, const boost::json::value& from, void* value, const std::string& path = {});
std::string ToString(const Type& type, const void* value);
/// Finds the rows that a value refers to. `missing` gets a line for each id without a row.
void Resolve(const Type& type, void* value, const Tables& tables, std::vector<std::string>* missing = nullptr);

/// The type of a field or record; made once, on first use.
template <class T>
const Type& Of();

std::string JoinedName(std::string_view name);  // "Items::ItemCfg" to "Items.ItemCfg"

// The rest generates the types. It is instantiated for every record, so it does only what depends on the record.

void SetForm(Type& type, Form form, size_t size, std::string_view name = {});
void AddField(Type& type, const char* name, size_t offset, const Type& (*of)());
void AddKind(Type& type, int32_t id, const Type& (*of)(), FamilyRecord* (*make)());

template <class T, template <class...> class List, class... Fields>
void AddFields(Type& type, List<Fields...>) {
  // On this platform a pointer to a member is its offset.
  (AddField(type, Fields::name, std::bit_cast<size_t>(Fields::pointer),
            Of<std::remove_reference_t<decltype(std::declval<T&>().*Fields::pointer)>>),
   ...);
}

/// Adds the fields of a record and the lines that follow them, after those of its base, which lies at its beginning.
template <class T>
void AddMembers(Type& type) {
  using namespace boost::describe;
  boost::mp11::mp_for_each<describe_bases<T, mod_any_access>>(
      [&](auto base) { AddMembers<typename decltype(base)::type>(type); });
  AddFields<T>(type, describe_members<T, mod_public>());
  std::type_identity<T> record;
  if constexpr (requires { AddReferences(record, type); }) AddReferences(record, type);
  if constexpr (requires { AddIndexes(record, type); }) AddIndexes(record, type);
  if constexpr (requires { AddChains(record, type); }) AddChains(record, type);
  if constexpr (requires { AddLowerLabels(record, type); }) AddLowerLabels(record, type);
}

template <template <class...> class List, class... Names>
void SetNames(Type& type, List<Names...>) {
  static constexpr Enumerator names[] = {{static_cast<int32_t>(Names::value), Names::name}...};
  type.names = names;
}

template <class T>
void Fill(std::type_identity<T>, Type& type) {
  if constexpr (std::is_same_v<T, bool>) {
    SetForm(type, Form::Bool, sizeof(T));
  } else if constexpr (std::is_same_v<T, int32_t>) {
    SetForm(type, Form::Int, sizeof(T));
  } else if constexpr (std::is_same_v<T, int64_t>) {
    SetForm(type, Form::Long, sizeof(T));
  } else if constexpr (std::is_same_v<T, float>) {
    SetForm(type, Form::Float, sizeof(T));
  } else if constexpr (std::is_same_v<T, double>) {
    SetForm(type, Form::Double, sizeof(T));
  } else if constexpr (std::is_same_v<T, std::string>) {
    SetForm(type, Form::Text, sizeof(T));
  } else if constexpr (std::is_enum_v<T>) {
    static_assert(Engine::DescribedEnum<T> && sizeof(T) == sizeof(int32_t), "define it with ENUMERATION");
    SetForm(type, Form::Enum, sizeof(T), TypeName<T>());
    SetNames(type, boost::describe::describe_enumerators<T>());
  } else {
    static_assert(Engine::DescribedStruct<T>, "describe the record with BOOST_DESCRIBE_STRUCT");
    SetForm(type, Form::Record, sizeof(T), TypeName<T>());
    AddMembers<T>(type);
  }
}

template <class T>
void Fill(std::type_identity<std::vector<T>>, Type& type) {
  SetForm(type, Form::List, sizeof(std::vector<T>));
  type.element = &Of<T>();
  type.items = [](const void* holder) -> Items {
    auto& list = *static_cast<const std::vector<T>*>(holder);
    return {const_cast<T*>(list.data()), list.size(), sizeof(T)};
  };
  type.resize = [](void* holder, size_t count) -> Items {
    auto& list = *static_cast<std::vector<T>*>(holder);
    list = std::vector<T>(count);
    return {list.data(), count, sizeof(T)};
  };
}

template <class T>
void Fill(std::type_identity<std::optional<T>>, Type& type) {
  SetForm(type, Form::Optional, sizeof(std::optional<T>));
  type.element = &Of<T>();
  type.items = [](const void* holder) -> Items {
    auto& value = *static_cast<const std::optional<T>*>(holder);
    return {value ? const_cast<T*>(&*value) : nullptr, value ? 1u : 0u, sizeof(T)};
  };
  type.resize = [](void* holder, size_t count) -> Items {
    auto& value = *static_cast<std::optional<T>*>(holder);
    value.reset();
    return {count ? &value.emplace() : nullptr, count, sizeof(T)};
  };
}

template <class Family>
void Fill(std::type_identity<MaybeAnyOf<Family>>, Type& type) {
  SetForm(type, Form::Optional, sizeof(MaybeAnyOf<Family>));
  type.element = &Of<AnyOf<Family>>();
  type.items = [](const void* holder) -> Items {
    const AnyOf<Family>& record = *static_cast<const MaybeAnyOf<Family>*>(holder);
    return {const_cast<AnyOf<Family>*>(&record), record ? 1u : 0u, sizeof record};
  };
  type.resize = [](void* holder, size_t count) -> Items {
    AnyOf<Family>& record = *static_cast<MaybeAnyOf<Family>*>(holder);
    record.reset();
    return {&record, count, sizeof record};
  };
}

template <class K, class V>
void Fill(std::type_identity<std::map<K, V>>, Type& type) {
  SetForm(type, Form::Map, sizeof(std::map<K, V>));
  type.key = &Of<K>();
  type.element = &Of<V>();
  type.insert = [](void* holder, int32_t key) -> void* {
    auto [at, isNew] = static_cast<std::map<K, V>*>(holder)->try_emplace(static_cast<K>(key));
    return isNew ? &at->second : nullptr;
  };
  type.visit = [](const void* holder, const std::function<void(int32_t, void*)>& visitor) {
    for (const auto& [key, value] : *static_cast<const std::map<K, V>*>(holder))
      visitor(static_cast<int32_t>(key), const_cast<V*>(&value));
  };
}

template <class Family>
const Type& OfHolder(std::type_identity<std::shared_ptr<const Family>>) {
  return FamilyOf(std::type_identity<Family>{});
}

template <class T>
const Type& Of() {
  if constexpr (requires { OfHolder(std::type_identity<T>{}); }) {
    return OfHolder(std::type_identity<T>{});
  } else {
    static const Type type([](Type& self) { Fill(std::type_identity<T>{}, self); });
    return type;
  }
}

template <class Base, class... Kinds>
void FillFamily(Type& type) {
  SetForm(type, Form::Family, sizeof(AnyOf<Base>), TypeName<Base>());
  type.held = [](const void* holder) -> const FamilyRecord* { return static_cast<const AnyOf<Base>*>(holder)->get(); };
  type.hold = [](void* holder, const FamilyRecord* record) {
    static_cast<AnyOf<Base>*>(holder)->reset(static_cast<const Base*>(record));
  };
  (AddKind(type, TypeId<Kinds>, Of<Kinds>, []() -> FamilyRecord* { return new Kinds; }), ...);
}

template <class... Rows>
std::vector<RowType> RowTypes() {
  return {RowType{TypeName<Rows>(), &Of<Rows>(), [](size_t count) -> void* { return new Rows[count](); },
                  [](void* rows) { delete[] static_cast<Rows*>(rows); }}...};
}

/// Finds the rows of one table that others refer to.
class RowFinder {
 public:
  RowFinder(const Table& table, std::string* missing) : table_(table), missing_(missing) {}

  const void* Find(KeyPart id) const;

  template <class Id, class Row>
  void Set(const Id& id, const Row*& row) const {
    row = static_cast<const Row*>(Find(id));
  }
  template <class Id, class Row>
  void Set(const std::vector<Id>& ids, std::vector<const Row*>& rows) const {
    rows.resize(ids.size());
    for (size_t i = 0; i < ids.size(); ++i) Set(ids[i], rows[i]);
  }

 private:
  const Table& table_;
  std::string* missing_;  // takes the first id that has no row
};

template <class Row>
std::string_view RowName(const Row* const*) {
  return TypeName<Row>();
}
template <class Row>
std::string_view RowName(const std::vector<const Row*>*) {
  return TypeName<Row>();
}

template <class Record, auto Id, auto Ref>
Reference MakeReference(std::string_view field, std::string_view table) {
  using Pointer = std::remove_reference_t<decltype(std::declval<Record&>().*Ref)>;
  return {field, table, RowName(static_cast<Pointer*>(nullptr)), [](void* holder, const RowFinder& finder) {
            auto& record = *static_cast<Record*>(holder);
            finder.Set(record.*Id, record.*Ref);
          }};
}

template <class Record, auto List, auto Index, auto Key>
Indexer MakeIndexer() {
  return [](void* holder) {
    auto& record = *static_cast<Record*>(holder);
    for (const auto& element : record.*List)
      if (!(record.*Index).emplace(element.*Key, &element).second)
        throw DuplicateKeyError("a list holds a key twice: " + Engine::Json::Text(element.*Key));
  };
}

template <class Record, auto Ref>
Chain MakeChain(std::string_view field) {
  return {field, [](const void* row) -> const void* {
            const Record* next = static_cast<const Record*>(row)->*Ref;
            return next;
          }};
}

}  // namespace Schema
}  // namespace Cfg
