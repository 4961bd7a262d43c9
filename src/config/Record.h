#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "config/Each.h"
#include "engine/base/Vector.h"

/// Included by the headers of table records. A record is a plain struct whose fields are listed once, with
/// BOOST_DESCRIBE_STRUCT, in the order in which a table holds them. README.md in this folder shows the lines that may
/// follow that list.
namespace Cfg {

/// The name of a record relative to `Cfg`, its parts joined by "::".
template <class T>
constexpr std::string_view TypeName() {
  std::string_view name = __PRETTY_FUNCTION__;
  name.remove_prefix(name.rfind("[T = ") + 5);
  name.remove_suffix(1);
  if (name.starts_with("Cfg::")) name.remove_prefix(5);
  return name;
}

constexpr int32_t HashOfName(std::string_view name) {
  uint32_t hash = 0;
  for (size_t i = 0; i < name.size(); ++i) {
    bool joint = name[i] == ':';
    hash = hash * 31 + static_cast<unsigned char>(joint ? '.' : name[i]);
    if (joint) ++i;
  }
  return static_cast<int32_t>(hash);
}

/// The number that stands for a record's type in the tables. It comes from the name: renaming a kind changes the data.
template <class T>
constexpr int32_t TypeId = HashOfName(TypeName<T>());

/// Base of the families: records whose kind is chosen by each row.
struct FamilyRecord {
  virtual ~FamilyRecord() = default;
  int32_t GetTypeId() const { return typeId_; }
  /// The kind's own name, without namespace.
  std::string_view GetKind() const { return kind_; }

 protected:
  template <class Self, class Base>
  friend struct Kind;
  int32_t typeId_ = 0;
  std::string_view kind_;
};

/// Base of one kind of a family: `struct ChapterUnlock : Kind<ChapterUnlock, UnlockCondition>`.
template <class Self, class Base>
struct Kind : Base {
  Kind() {
    constexpr std::string_view name = TypeName<Self>();
    this->typeId_ = TypeId<Self>;
    this->kind_ = name.substr(name.rfind(':') + 1);
  }
};

/// A record of whichever kind the row names; always there in a loaded table.
template <class Family>
using AnyOf = std::shared_ptr<const Family>;

/// The same, for rows that may name none.
template <class Family>
struct MaybeAnyOf : std::shared_ptr<const Family> {
  using std::shared_ptr<const Family>::shared_ptr;
};

namespace Schema {

struct Type;
class RowFinder;

struct Reference {
  std::string_view field, table, record;
  void (*resolve)(void* record, const RowFinder& finder);
  size_t target = 0;  // index of the table in the registry
};
/// Fills the map that finds the elements of a list.
using Indexer = void (*)(void* record);
struct Chain {
  std::string_view field;
  const void* (*next)(const void* row);
};

template <class Record, auto Id, auto Ref>
Reference MakeReference(std::string_view field, std::string_view table);
template <class Record, auto List, auto Index, auto Key>
Indexer MakeIndexer();
template <class Record, auto Ref>
Chain MakeChain(std::string_view field);

/// Add what the lines below a record, such as `REFERENCES`, say about it.
void Add(Type& type, const Reference& reference);
void Add(Type& type, Indexer indexer);
void Add(Type& type, const Chain& chain);
void AddLowerLabel(Type& type, std::string_view field);
void AddLowerLabelsToAll(Type& type);

}  // namespace Schema
}  // namespace Cfg

/// ENUMERATION(HeroAttrType, (Spades, 0), (Hearts, 1)): an enumeration whose values are used in the tables.
#define ENUMERATION(Name, ...)                                               \
  enum class Name : int32_t { CFG_EACH(CFG_ENUMERATOR, Name, __VA_ARGS__) }; \
  BOOST_DESCRIBE_ENUM_BEGIN(Name)                                            \
  CFG_EACH(CFG_ENUMERATOR_NAME, Name, __VA_ARGS__)                           \
  BOOST_DESCRIBE_ENUM_END(Name)
#define CFG_ENUMERATOR(Name, pair) CFG_ENUMERATOR_PAIR pair
#define CFG_ENUMERATOR_PAIR(name, value) name = value,
#define CFG_ENUMERATOR_NAME(Name, pair) CFG_CALL(CFG_ENUMERATOR_ENTRY, Name, CFG_UNPACK pair)
#define CFG_ENUMERATOR_ENTRY(Name, name, value) BOOST_DESCRIBE_ENUM_ENTRY(Name, name)

/// REFERENCES(Simple, (Id, Item)): the field `Id` names a row of the table `Item`. Once every table is loaded, `Id_Ref`
/// points to it or is null; for a list of ids it is a list of such pointers.
#define REFERENCES(Record, ...) CFG_LINE(AddReferences, Record, CFG_EACH(CFG_REFERENCE, Record, __VA_ARGS__))
#define CFG_REFERENCE(Record, pair) CFG_CALL(CFG_REFERENCE_PAIR, Record, CFG_UNPACK pair)
#define CFG_REFERENCE_PAIR(Record, field, table) \
  Add(type, ::Cfg::Schema::MakeReference<Record, &Record::field, &Record::field##_Ref>(#field, #table));

/// INDEXES(ArtifactCfg, (Skills, Star)): the map `Skills_Index` finds the elements of the list `Skills` by their
/// `Star`, which has to be unique.
#define INDEXES(Record, ...) CFG_LINE(AddIndexes, Record, CFG_EACH(CFG_INDEX, Record, __VA_ARGS__))
#define CFG_INDEX(Record, pair) CFG_CALL(CFG_INDEX_PAIR, Record, CFG_UNPACK pair)
#define CFG_INDEX_PAIR(Record, list, key)                                            \
  Add(type, ::Cfg::Schema::MakeIndexer<Record, &Record::list, &Record::list##_Index, \
                                       &decltype(Record::list)::value_type::key>());

/// CHAINS(ImpactCfg, NextImpactID): following this reference from row to row has to come to an end.
#define CHAINS(Record, ...) CFG_LINE(AddChains, Record, CFG_EACH(CFG_CHAIN, Record, __VA_ARGS__))
#define CFG_CHAIN(Record, field) Add(type, ::Cfg::Schema::MakeChain<Record, &Record::field##_Ref>(#field));

/// LOWER_LABELS(Simple, Id, Num): fields whose label begins with a lower-case letter in the text form.
#define LOWER_LABELS(Record, ...) CFG_LINE(AddLowerLabels, Record, CFG_EACH(CFG_LABEL, Record, __VA_ARGS__))
#define CFG_LABEL(Record, field) AddLowerLabel(type, #field);
/// ALL_LOWER_LABELS(SelectTarget): the same for every field.
#define ALL_LOWER_LABELS(Record) CFG_LINE(AddLowerLabels, Record, AddLowerLabelsToAll(type);)

/// FAMILY(UnlockCondition) follows the base of a family; KINDS(UnlockCondition, ChapterUnlock, …) stands once in a .cpp
/// file that includes Schema.h. A row that should name a kind and doesn't gets the first one.
#define FAMILY(Base) const ::Cfg::Schema::Type& FamilyOf(std::type_identity<Base>);
#define KINDS(Base, ...)                                                                 \
  const ::Cfg::Schema::Type& FamilyOf(std::type_identity<Base>) {                        \
    static const ::Cfg::Schema::Type type(::Cfg::Schema::FillFamily<Base, __VA_ARGS__>); \
    return type;                                                                         \
  }

/// PLAIN_KINDS(TaskConTypeNum, BuyEnergy, CostGem): kinds that add no fields to their base.
#define PLAIN_KINDS(Base, ...) CFG_EACH(CFG_PLAIN_KIND, Base, __VA_ARGS__)
#define CFG_PLAIN_KIND(Base, Name)          \
  struct Name : ::Cfg::Kind<Name, Base> {}; \
  BOOST_DESCRIBE_STRUCT(Name, (Base), ())

#define CFG_LINE(function, Record, ...) \
  inline void function(std::type_identity<Record>, ::Cfg::Schema::Type& type) { __VA_ARGS__ }
#define CFG_UNPACK(...) __VA_ARGS__
#define CFG_CALL(macro, ...) macro(__VA_ARGS__)
