/*
 * Decodes a table's rows into one block and finds them by key through open-addressing hash
 * indexes. Read adds a row to the indexes as soon as it is decoded; Find and Need turn a key into
 * a slot and the slot into the row's address. Write puts the rows out again in their stored order.
 */
#include "config/Table.h"

#include <boost/container/small_vector.hpp>

#include "config/Schema.h"

namespace Cfg {
namespace {

// A text part is a view into the row's own string, so it lasts no longer than the row. Forms other
// than Text and Long are copied as four bytes, so a key field of such a form must be that wide.
KeyPart PartOf(const Schema::Field& field, const void* row) {
  const void* value = field.In(row);
  if (field.type->form == Schema::Form::Text) return *static_cast<const std::string*>(value);
  if (field.type->form == Schema::Form::Long) return *static_cast<const int64_t*>(value);
  int32_t number;
  std::memcpy(&number, value, sizeof number);
  return number;
}

// The rotation makes the order of the parts count: (1, 2) and (2, 1) hash differently.
size_t HashOf(Key key) {
  size_t hash = 0;
  for (const KeyPart& part : key) {
    size_t own = part.text.empty() ? static_cast<size_t>(part.number) : std::hash<std::string_view>{}(part.text);
    hash = (std::rotl(hash, 5) ^ own) * 0x9E3779B97F4A7C15;  // spreads ids in a row evenly over the highest bits
  }
  return hash;
}

std::string TextOf(Key key) {
  std::string text;
  for (const KeyPart& part : key) {
    if (!text.empty()) text += ", ";
    text += part.text.empty() ? std::to_string(part.number) : std::string(part.text);
  }
  return text;
}

}  // namespace

std::string TableInfo::FullName() const {
  return space == "Cfg" ? std::string(table) : std::string(space) + "." + std::string(table);
}

std::string TableInfo::Entry() const {
  std::string entry = FullName();
  for (char& c : entry) c = c == '.' ? '_' : c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c;
  return entry;
}

void* Table::At(size_t number) const { return static_cast<std::byte*>(rows_) + number * type_->size; }

std::string Table::KeyOf(size_t number) const {
  std::string text;
  for (std::string_view name : info_->keys) {
    KeyPart part = PartOf(*type_->FindField(name), At(number));
    text += (text.empty() ? "" : ", ") + std::string(name) + " " + TextOf({&part, 1});
  }
  return text;
}

// count_ rises after a row is decoded and indexed, so when either step throws, it is the number of
// the broken row, counted from 0. Meant for one call on a new table, as neither count_ nor the
// indexes are reset.
void Table::Read(const TableInfo& info, const RowType& rows, TableBuffer& from) {
  info_ = &info;
  type_ = rows.type;
  int32_t count = from.ReadSize();
  if (info.mode == TableInfo::Mode::One && count != 1) throw TableDecodeError("table mode=one, but size != 1");
  if (count <= 0) return;
  // Asked first, so that a broken count can't reserve more than the data could fill.
  if (static_cast<size_t>(count) > from.Size() / std::max<size_t>(type_->minBytes, 1))
    throw TableDecodeError("the data ends too early");
  auto total = static_cast<size_t>(count);
  owner_ = rows.Make(total);
  rows_ = owner_.get();

  // A union gets one index over its keys together. The other modes get one for each key, in the
  // order of info.keys, on which the Index enumerators of a LIST table rely.
  if (info.mode == TableInfo::Mode::Union) indexes_.resize(1);
  for (std::string_view key : info.keys) {
    if (info.mode != TableInfo::Mode::Union) indexes_.emplace_back();
    indexes_.back().fields.push_back(type_->FindField(key));
  }
  // At least half the slots stay empty, so the search in Slot comes to an end: 5 rows give
  // bit_ceil(10) = 16 slots. A single row gives 2, which keeps the shift in Slot below 64.
  for (Index& index : indexes_) index.slots.resize(std::bit_ceil(total * 2));
  for (; count_ < total; ++count_) {
    Schema::Read(*type_, from, At(count_));
    for (Index& index : indexes_) Add(index, count_);
  }
}

void Table::Write(TableWriter& to) const {
  to.WriteInt(static_cast<int32_t>(count_));
  for (size_t i = 0; i < count_; ++i) Schema::Write(*type_, At(i), to);
}

// Slot returns either a free slot or the one of an equal key, so one search serves both the
// insertion and the duplicate test. The message counts rows from 1, as the slots do.
void Table::Add(Index& index, size_t number) {
  boost::container::small_vector<KeyPart, 3> key;
  for (auto field : index.fields) key.push_back(PartOf(*field, At(number)));
  uint32_t& slot = index.slots[Slot(index, {key.data(), key.size()})];
  if (slot)
    throw DuplicateKeyError("row " + std::to_string(number + 1) + " repeats the key " +
                            TextOf({key.data(), key.size()}) + " of row " + std::to_string(slot));
  slot = static_cast<uint32_t>(number + 1);
}

// Starts at the top bits of the hash and steps forward, wrapping at the end. With 16 slots the
// mask is 15, which has 60 leading zeros in 64 bits, so the shift leaves 4 bits, a slot from 0 to
// 15. The key must have as many parts as the index has fields.
size_t Table::Slot(const Index& index, Key key) const {
  size_t mask = index.slots.size() - 1;
  size_t at = HashOf(key) >> std::countl_zero(mask);
  auto same = [&](size_t number) {
    for (size_t i = 0; i < key.size(); ++i)
      if (PartOf(*index.fields[i], At(number)) != key[i]) return false;
    return true;
  };
  while (index.slots[at] && !same(index.slots[at] - 1)) at = (at + 1) & mask;
  return at;
}

const void* Table::Find(size_t index, Key key) const {
  // An empty table has no indexes, so this test has to come before indexes_ is touched.
  if (count_ == 0) return nullptr;
  const Index& in = indexes_[index];
  uint32_t slot = in.slots[Slot(in, key)];
  return slot ? At(slot - 1) : nullptr;
}

const void* Table::Need(KeyPart key) const {
  if (const void* row = Find(0, {key})) return row;
  throw KeyNotFoundError(info_->FullName() + " has no row " + TextOf({&key, 1}));
}

}  // namespace Cfg
