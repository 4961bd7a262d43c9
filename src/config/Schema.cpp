/*
 * Decodes, encodes, prints, parses and links records of any type by walking a `Type`, which lists
 * the fields, elements or kinds of a value. Building a `Type` runs its fill function, which calls
 * helpers here such as `AddField`; the constructor then sums up what the types inside already
 * know. The functions that handle values switch on the form and recurse with bare addresses, so
 * each address must be that of a live object of exactly the described type. `Read` and `Write`
 * share a format without field names and have to change together. `Resolve` needs tables that
 * already have their rows.
 */
#include "config/Schema.h"

#include <boost/algorithm/string/replace.hpp>

#include "config/Tables.h"
#include "engine/base/Format.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"

namespace Cfg::Schema {
namespace Json = Engine::Json;
namespace {

// The cast is unchecked: callers pick T by the `form` of the type.
template <class T>
T& As(void* value) {
  return *static_cast<T*>(value);
}
template <class T>
const T& As(const void* value) {
  return *static_cast<const T*>(value);
}
/// An integer or an enumerator.
int32_t Number(const void* value) {
  // `Fill` asserts that an enumeration is as large as int32_t, so one copy of the bytes serves
  // both forms. Reaching an enumerator through an int32_t reference would break the aliasing
  // rules.
  int32_t number;
  std::memcpy(&number, value, sizeof number);
  return number;
}
void SetNumber(void* value, int32_t number) { std::memcpy(value, &number, sizeof number); }

/// A count in a table, never more than the bytes that are left.
size_t ReadCount(TableBuffer& from, const Type& element) {
  int32_t count = from.ReadSize();
  // Tested while still signed, because the cast to size_t would turn -1 into a huge count.
  if (count < 0) throw TableDecodeError("a list has a negative count");
  size_t clamped = std::min(static_cast<size_t>(count), from.Size());
  if (clamped * element.minBytes > from.Size()) throw TableDecodeError("the data ends too early");
  return clamped;
}

// Null for an id that no kind has. `Read` and `Write` throw then, while `ToString` and `Resolve`
// pass over the record.
const KindOfFamily* FindKind(const Type& family, int32_t id) {
  for (const auto& kind : family.kinds)
    if (kind.id == id) return &kind;
  return nullptr;
}

/// Puts a new record of a kind into an `AnyOf`.
void* Make(const Type& family, const KindOfFamily& kind, void* holder) {
  FamilyRecord* record = kind.make();
  // The holder owns the record before anything fills it, so an exception during decoding doesn't
  // leak it. The address returned next serves as the base for field offsets, which is why
  // `FamilyRecord` has to lie at the beginning of each kind.
  family.hold(holder, record);
  return record;
}

/// The record that an `AnyOf` holds, and its kind.
std::pair<const KindOfFamily*, void*> Held(const Type& family, const void* holder) {
  // `make` created the record without const, so the const may be cast away; `Resolve` relies on
  // this to set row pointers. An empty holder gives two nulls.
  auto record = const_cast<FamilyRecord*>(family.held(holder));
  return {record ? FindKind(family, record->GetTypeId()) : nullptr, record};
}

// "Items.ItemCfg" gives "ItemCfg". Without a dot, `rfind` returns npos, and npos + 1 wraps to 0,
// which keeps the whole name.
std::string_view ShortName(std::string_view name) { return name.substr(name.rfind('.') + 1); }

// A plain integer has no `names` and falls through to its digits, as does an enumerator that isn't
// described.
std::string NumberText(const Type& type, int32_t number) {
  for (const auto& [value, name] : type.names)
    if (value == number) return std::string(name);
  return std::to_string(number);
}

// Names go first, then digits, so a value without a name can still be written as a number. Map
// keys come through here too, since JSON has only text for them.
int32_t KeyFrom(const Type& type, std::string_view text, const std::string& path) {
  for (const auto& [value, name] : type.names)
    if (name == text) return value;
  auto number = Engine::ParseNumber<int32_t>(text);
  // `Fail` has to throw: the next line uses `number` unchecked.
  if (!number) Json::Fail(path, "has no name '" + std::string(text) + "'");
  return *number;
}

int32_t NumberFrom(const Type& type, const Json::json::value& from, const std::string& path) {
  if (type.form == Form::Enum && from.is_string()) return KeyFrom(type, from.get_string(), path);
  int32_t number = 0;
  Json::From(from, number, path);
  return number;
}

/// Fills an `AnyOf` with a record of a kind.
void MakeFrom(const Type& family, const KindOfFamily& kind, Json::json::object fields, void* holder,
              const std::string& path) {
  FromJson(*kind.type, std::move(fields), Make(family, kind, holder), path);
}

}  // namespace

// Never returns null. An unknown name is a mistake in the program, not in the data, hence the
// logic_error.
const Field* Type::FindField(std::string_view field) const {
  for (const Field& own : fields)
    if (own.name == field) return &own;
  throw std::logic_error(name + " has no field " + std::string(field));
}

std::string JoinedName(std::string_view name) { return boost::replace_all_copy(std::string(name), "::", "."); }

void SetForm(Type& type, Form form, size_t size, std::string_view name) {
  type.form = form;
  type.size = size;
  type.name = JoinedName(name);
}

// `of()` builds the field's type first, so its `minBytes` and `refers` are final when the outer
// constructor adds them up. A record that contains itself, even through a list, would re-enter the
// initialization of its own static in `Of`.
void AddField(Type& type, const char* name, size_t offset, const Type& (*of)()) {
  type.fields.push_back({name, offset, &of()});
}

void AddKind(Type& type, int32_t id, const Type& (*of)(), FamilyRecord* (*make)()) {
  type.kinds.push_back({id, &of(), make});
}

// Looks up the table once, while the type is built, and keeps its position as `target`. `Resolve`
// uses that position in `Tables::All()`, so both lists need the same order. The record type must
// match too, because `RowFinder::Set` casts the row without a check.
void Add(Type& type, const Reference& reference) {
  const auto& tables = Tables::Infos();
  auto at = std::ranges::find_if(tables, [&](auto& table) { return table.table == reference.table; });
  if (at == tables.end() || at->record != reference.record)
    throw std::logic_error(type.name + "." + std::string(reference.field) + " refers to no such table");
  type.references.push_back(reference);
  type.references.back().target = static_cast<size_t>(at - tables.begin());
}

void Add(Type& type, Indexer indexer) { type.indexers.push_back(indexer); }
void Add(Type& type, const Chain& chain) { type.chains.push_back(chain); }
void AddLowerLabel(Type& type, std::string_view field) { type.lowerLabels.push_back(field); }
// Covers the fields present at the time of the call, those of the bases included, so it must run
// after `AddField`; `AddMembers` keeps that order.
void AddLowerLabelsToAll(Type& type) {
  for (const Field& field : type.fields) AddLowerLabel(type, field.name);
}

Type::Type(void (*fill)(Type&)) {
  fill(*this);
  // Lets `Resolve` skip whole subtrees: a type refers if it has references itself or if its
  // element, a kind or a field does.
  refers = !references.empty() || (element && element->refers);
  for (const auto& kind : kinds) refers |= kind.type->refers;
  // Other forms keep the default of 1 byte, but floats and doubles count in full. A record takes
  // the sum of its fields: `GradientCostItem` has 1 for Gradient and 3 for the fields of its Cost,
  // so 4.
  if (form == Form::Float || form == Form::Double) minBytes = size;
  if (form == Form::Record) minBytes = 0;
  for (const Field& field : fields) {
    refers |= field.type->refers;
    minBytes += field.type->minBytes;
  }
}

Type::~Type() = default;

void Read(const Type& type, TableBuffer& from, void* value) {
  switch (type.form) {
    case Form::Bool:
      As<bool>(value) = from.ReadBool();
      break;
    case Form::Int:
    case Form::Enum:
      SetNumber(value, from.ReadInt());
      break;
    case Form::Long:
      As<int64_t>(value) = from.ReadLong();
      break;
    case Form::Float:
      As<float>(value) = from.ReadFloat();
      break;
    case Form::Double:
      As<double>(value) = from.ReadDouble();
      break;
    case Form::Text:
      As<std::string>(value) = from.ReadString();
      break;
    case Form::Record:
      // Nothing in the data names a field, so the order of description is the format. Moving a
      // field in its description makes existing data unreadable.
      for (const Field& field : type.fields) Read(*field.type, from, field.In(value));
      // Indexers store the addresses of list elements, so they run after the fields are read, and
      // the list must not be resized afterwards.
      for (Indexer fill : type.indexers) fill(value);
      break;
    case Form::Optional:
      // An unset flag leaves the holder as it was, so `value` should start out empty.
      if (from.ReadBool()) Read(*type.element, from, type.resize(value, 1)[0]);
      break;
    case Form::List: {
      // The list gets its final length at once, so no element moves while nested indexers keep
      // addresses into it.
      Items items = type.resize(value, ReadCount(from, *type.element));
      for (size_t i = 0; i < items.count; ++i) Read(*type.element, from, items[i]);
      break;
    }
    case Form::Map:
      for (size_t count = ReadCount(from, *type.element); count > 0; --count) {
        int32_t key = from.ReadInt();
        // Inserting before decoding gives the value its final place and catches a repeated key
        // before its value is read.
        void* item = type.insert(value, key);
        if (!item) throw DuplicateKeyError("a map holds a key twice: " + NumberText(*type.key, key));
        Read(*type.element, from, item);
      }
      break;
    case Form::Family: {
      int32_t id = from.ReadInt();
      const KindOfFamily* kind = FindKind(type, id);
      if (!kind) throw TableDecodeError(type.name + " has no kind " + std::to_string(id));
      Read(*kind->type, from, Make(type, *kind, value));
      break;
    }
  }
}

void Write(const Type& type, const void* value, TableWriter& to) {
  switch (type.form) {
    case Form::Bool:
      to.WriteBool(As<bool>(value));
      break;
    case Form::Int:
    case Form::Enum:
      to.WriteInt(Number(value));
      break;
    case Form::Long:
      to.WriteLong(As<int64_t>(value));
      break;
    case Form::Float:
      to.WriteFloat(As<float>(value));
      break;
    case Form::Double:
      to.WriteDouble(As<double>(value));
      break;
    case Form::Text:
      to.WriteString(As<std::string>(value));
      break;
    case Form::Record:
      for (const Field& field : type.fields) Write(*field.type, field.In(value), to);
      break;
    case Form::Optional:
    case Form::List: {
      // A presence flag is written like a count of 0 or 1.
      Items items = type.items(value);
      to.WriteInt(static_cast<int32_t>(items.count));
      for (size_t i = 0; i < items.count; ++i) Write(*type.element, items[i], to);
      break;
    }
    case Form::Map: {
      // The count precedes the pairs, and `visit` is the only access to a map, hence two passes. A
      // map of 1 to a and 2 to b becomes 2, 1, a, 2, b.
      int32_t count = 0;
      type.visit(value, [&](int32_t, void*) { ++count; });
      to.WriteInt(count);
      type.visit(value, [&](int32_t key, void* item) {
        to.WriteInt(key);
        Write(*type.element, item, to);
      });
      break;
    }
    case Form::Family: {
      auto [kind, record] = Held(type, value);
      // An empty holder is allowed only inside an optional, which writes a count of 0 and never
      // gets here.
      if (!kind) throw std::logic_error("a record lacks its " + type.name);
      to.WriteInt(kind->id);
      Write(*kind->type, record, to);
      break;
    }
  }
}

std::string ToString(const Type& type, const void* value) {
  switch (type.form) {
    case Form::Bool:
      return As<bool>(value) ? "True" : "False";
    case Form::Int:
    case Form::Enum:
      return NumberText(type, Number(value));
    case Form::Long:
      return std::to_string(As<int64_t>(value));
    case Form::Float:
      return Engine::FormatArg(As<float>(value)).ToString();
    case Form::Double:
      return Engine::FormatArg(As<double>(value)).ToString();
    case Form::Text:
      return As<std::string>(value);
    case Form::Record: {
      std::string text = "{ ";
      for (const Field& field : type.fields) {
        std::string label(field.name);
        // Adding 32 turns an ASCII capital into its small letter, so a lowered label has to begin
        // with a capital. A `RondomRange` of 5, 1 and 3 prints as "{ id:5,min:1,max:3,}", with a
        // comma after the last field too.
        if (Engine::Contains(type.lowerLabels, field.name)) label[0] = static_cast<char>(label[0] + 32);
        text += label + ":" + ToString(*field.type, field.In(value)) + ",";
      }
      return text + "}";
    }
    case Form::Optional: {
      Items items = type.items(value);
      return items.count ? ToString(*type.element, items[0]) : "";
    }
    case Form::List: {
      Items items = type.items(value);
      std::string text = "[";
      for (size_t i = 0; i < items.count; ++i) text += (i ? "," : "") + ToString(*type.element, items[i]);
      return text + "]";
    }
    case Form::Map: {
      std::string text = "{";
      type.visit(value, [&](int32_t key, void* item) {
        text += NumberText(*type.key, key) + ":" + ToString(*type.element, item) + ",";
      });
      return text + "}";
    }
    case Form::Family: {
      auto [kind, record] = Held(type, value);
      return kind ? ToString(*kind->type, record) : "";
    }
  }
  return {};
}

// `path` grows with the recursion so that an error names its place, such as "Param1[2].Id" for the
// third element of a list.
void FromJson(const Type& type, const Json::json::value& from, void* value, const std::string& path) {
  switch (type.form) {
    case Form::Bool:
      Json::From(from, As<bool>(value), path);
      break;
    case Form::Int:
    case Form::Enum:
      SetNumber(value, NumberFrom(type, from, path));
      break;
    case Form::Long:
      Json::From(from, As<int64_t>(value), path);
      break;
    case Form::Float:
      Json::From(from, As<float>(value), path);
      break;
    case Form::Double:
      Json::From(from, As<double>(value), path);
      break;
    case Form::Text:
      Json::From(from, As<std::string>(value), path);
      break;
    case Form::Record: {
      if (!from.is_object()) Json::Fail(path, "should be an object");
      const auto& object = from.get_object();
      // Names are checked before any field is set; otherwise a misspelled field would silently
      // keep its default.
      for (const auto& [name, item] : object)
        if (std::ranges::none_of(type.fields, [&](auto& field) { return field.name == name; }))
          Json::Fail(path, "has no field '" + std::string(name) + "'");
      // An absent record is still walked with an empty object, and an absent family gets its first
      // kind. That way no family inside is left empty, which `Write` would reject. Other absent
      // fields keep their defaults.
      for (const Field& field : type.fields) {
        std::string inner = (path.empty() ? "" : path + ".") + std::string(field.name);
        if (const auto* item = object.if_contains(field.name))
          FromJson(*field.type, *item, field.In(value), inner);
        else if (field.type->form == Form::Record)
          FromJson(*field.type, Json::json::object(), field.In(value), inner);
        else if (field.type->form == Form::Family)
          MakeFrom(*field.type, field.type->kinds[0], {}, field.In(value), inner);
      }
      break;
    }
    case Form::Optional:
      if (from.is_null())
        type.resize(value, 0);
      else
        FromJson(*type.element, from, type.resize(value, 1)[0], path);
      break;
    case Form::List: {
      if (!from.is_array()) Json::Fail(path, "should be a list");
      const auto& list = from.get_array();
      Items items = type.resize(value, list.size());
      for (size_t i = 0; i < items.count; ++i)
        FromJson(*type.element, list[i], items[i], path + "[" + std::to_string(i) + "]");
      break;
    }
    case Form::Map:
      if (!from.is_object()) Json::Fail(path, "should be an object");
      for (const auto& [name, item] : from.get_object()) {
        std::string inner = path + "." + std::string(name);
        // An enumerator's name and its number give the same key, so a map that uses both fails
        // here although the JSON names differ.
        void* place = type.insert(value, KeyFrom(*type.key, name, inner));
        if (!place) Json::Fail(inner, "is there twice");
        FromJson(*type.element, item, place, inner);
      }
      break;
    case Form::Family: {
      const auto* object = from.if_object();
      const auto* name = object ? object->if_contains("$kind") : nullptr;
      if (!name || !name->is_string()) Json::Fail(path, "should be an object that names its $kind");
      // Kinds are compared without their namespace, and the first match wins, so short names
      // should be unique within a family.
      auto kind =
          std::ranges::find_if(type.kinds, [&](auto& k) { return ShortName(k.type->name) == name->get_string(); });
      if (kind == type.kinds.end())
        Json::Fail(path, "has no kind '" + std::string(name->get_string()) + "' of " + type.name);
      // "$kind" is no field of the record, and the check for unknown names would refuse it, so it
      // is removed from a copy.
      auto fields = *object;
      fields.erase("$kind");
      MakeFrom(type, *kind, std::move(fields), value, path);
      break;
    }
  }
}

// Stores pointers to rows inside the value, so the tables must outlive it and their rows must stay
// in place.
void Resolve(const Type& type, void* value, const Tables& tables, std::vector<std::string>* missing) {
  if (!type.refers) return;
  for (const Reference& reference : type.references) {
    std::string id;
    // `id` is new for each reference and takes one id at most: if a list names 5 and 7 and neither
    // has a row, only 5 is reported.
    reference.resolve(value, RowFinder(*tables.All()[reference.target], missing ? &id : nullptr));
    if (missing && !id.empty())
      missing->push_back(std::string(reference.field) + " " + id + " has no row in " + std::string(reference.table));
  }
  for (const Field& field : type.fields)
    if (field.type->refers) Resolve(*field.type, field.In(value), tables, missing);
  // Optionals and lists have `items`, maps have `visit`, and a record has neither, its fields
  // being done above.
  if (type.items) {
    Items items = type.items(value);
    for (size_t i = 0; i < items.count; ++i) Resolve(*type.element, items[i], tables, missing);
  } else if (type.visit) {
    type.visit(value, [&](int32_t, void* item) { Resolve(*type.element, item, tables, missing); });
  } else if (type.form == Form::Family) {
    auto [kind, record] = Held(type, value);
    if (kind) Resolve(*kind->type, record, tables, missing);
  }
}

const void* RowFinder::Find(KeyPart id) const {
  const void* row = table_.Find(0, {id});
  // An id of 0 means that there is no reference, so a failed search for it isn't reported. The
  // search comes first, so a row with the id 0 would still be found.
  bool none = id == KeyPart(0);
  if (!row && !none && missing_ && missing_->empty())
    *missing_ = id.text.empty() ? std::to_string(id.number) : "'" + std::string(id.text) + "'";
  return row;
}

}  // namespace Cfg::Schema
