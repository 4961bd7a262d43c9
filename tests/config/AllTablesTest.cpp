/*
 * Builds sample bytes for every table from its schema, packs them into a container and loads them,
 * to check that tables write back what they read and that damage is reported under the table's
 * name. `Sampler` walks a schema type and writes made-up values. The fixture keeps the bytes of
 * each table in `entries`, and the tests load them whole, cut, doubled or under another name.
 */
#include <gmock/gmock.h>

#include "config/Container.h"
#include "config/Families.h"
#include "config/Schema.h"
#include "config/Tables.h"

namespace Cfg {
namespace {

using testing::HasSubstr;
using testing::StartsWith;
using testing::ThrowsMessage;

/// Writes values of any type in the format of tables, each one different.
class Sampler {
 public:
  // Each call takes the next number, nested calls included, so a field that is lost or swapped
  // changes the bytes. The number also sets the lengths: at 6 a list is empty, at 7 it has one
  // element, at 8 two.
  void Write(const Schema::Type& type, TableWriter& to) {
    using enum Schema::Form;
    int32_t number = ++last_;
    switch (type.form) {
      case Bool:
        to.WriteBool(number % 2);
        break;
      case Int:
      case Enum:
        to.WriteInt(number);
        break;
      case Long:
        // From 3 on, the product no longer fits a signed 32-bit integer, so a reader that shortens
        // it is caught.
        to.WriteLong(number * 1'000'000'007LL);
        break;
      case Float:
        to.WriteFloat(static_cast<float>(number) / 2);
        break;
      case Double:
        to.WriteDouble(number / 3.0);
        break;
      case Text:
        // Characters outside ASCII make the length in bytes differ from the number of characters.
        to.WriteString("黑桃" + std::to_string(number));
        break;
      case Record:
        for (const auto& field : type.fields) Write(*field.type, to);
        break;
      case Optional:
        // An optional value is written like a list of none or one.
        WriteList(type, number % 2, to);
        break;
      case List:
        WriteList(type, number % 3, to);
        break;
      case Map:
        to.WriteInt(2);
        for (int i = 0; i < 2; ++i) {
          // Keys come from the same counter, so the two in a map can't be equal.
          to.WriteInt(++last_);
          Write(*type.element, to);
        }
        break;
      case Family: {
        // Goes round the kinds: with three of them, 7 picks index 1. There must be at least one
        // kind, or the remainder would divide by zero.
        const auto& kind = type.kinds[number % type.kinds.size()];
        to.WriteInt(kind.id);
        Write(*kind.type, to);
        break;
      }
    }
  }

 private:
  void WriteList(const Schema::Type& type, int count, TableWriter& to) {
    to.WriteInt(count);
    while (count-- > 0) Write(*type.element, to);
  }
  int32_t last_ = 0;
};

struct AllTables : testing::Test {
  static std::vector<uint8_t> Sample(const TableInfo& info, int count) {
    TableWriter to;
    to.WriteInt(count);
    // One sampler serves all rows, so their numbers go on rising and the keys don't repeat as they
    // would with a new sampler per row.
    Sampler sampler;
    while (count-- > 0) sampler.Write(*AllRows().at(info.record).type, to);
    return to.bytes;
  }
  AllTables() {
    // Twenty rows let lists, optional values and kinds vary. A table in mode `One` accepts exactly
    // one row.
    for (const auto& info : Tables::Infos()) entries[info.Entry()] = Sample(info, IsOne(info) ? 1 : 20);
  }
  static bool IsOne(const TableInfo& info) { return info.mode == TableInfo::Mode::One; }
  std::map<std::string, std::vector<uint8_t>> entries;
};

TEST_F(AllTables, ReadBackAsWritten) {
  auto tables = LoadTables(WriteContainer(entries));
  for (const Table* table : tables->All()) {
    SCOPED_TRACE(table->Info().Entry());
    TableWriter to;
    table->Write(to);
    EXPECT_EQ(to.bytes, entries[table->Info().Entry()]);
  }
}

TEST_F(AllTables, BrokenDataNamesItsTable) {
  std::map<std::string, std::vector<uint8_t>> others;  // with as few rows as possible
  for (const auto& info : Tables::Infos()) others[info.Entry()] = Sample(info, IsOne(info) ? 1 : 0);
  auto loadWith = [&](const TableInfo& info, std::vector<uint8_t> data) {
    auto changed = others;
    changed[info.Entry()] = std::move(data);
    LoadTables(WriteContainer(changed));
  };
  for (const auto& info : Tables::Infos()) {
    SCOPED_TRACE(info.Entry());
    // The message must begin with the entry's name, so that the broken table can be told from the
    // others.
    auto fails = [&](auto message) { return ThrowsMessage<Engine::Error>(AllOf(StartsWith(info.Entry()), message)); };

    auto cut = entries[info.Entry()];
    // The remaining bytes are too few for the rows that were written.
    cut.resize(cut.size() / 2);
    EXPECT_THAT([&] { loadWith(info, cut); }, fails(HasSubstr("too early")));

    TableWriter twice;
    twice.WriteInt(2);
    // A new sampler for each row starts counting afresh, so both rows are identical, key included.
    // Tables in mode `One` already fail because of the count of 2.
    for (int i = 0; i < 2; ++i) Sampler().Write(*AllRows().at(info.record).type, twice);
    EXPECT_THAT([&] { loadWith(info, twice.bytes); },
                fails(HasSubstr(IsOne(info) ? "table mode=one, but size != 1" : "row 2 repeats the key")));
  }
}

TEST_F(AllTables, BrokenContainer) {
  auto whole = WriteContainer(entries);
  whole.push_back(1);  // what follows the entries doesn't matter
  EXPECT_NO_THROW(LoadTables(whole));
  // `whole` carries one extra byte, so cutting one would still leave a complete container; cutting
  // two removes the last byte that counts.
  for (size_t size : {size_t{0}, size_t{7}, size_t{8}, size_t{12}, whole.size() / 2, whole.size() - 2})
    EXPECT_THROW(LoadTables(std::span(whole).first(size)), Engine::Error) << size;

  entries["unknown"] = {1, 2};  // nor do entries that no table asks for
  EXPECT_NO_THROW(LoadTables(WriteContainer(entries)));
  entries.erase("exchangerate");
  // The error has to use the table's own spelling, not the one in the container.
  entries["ExChangeRate"] = {0};
  EXPECT_THAT([&] { LoadTables(WriteContainer(entries)); }, ThrowsMessage<Engine::Error>(StartsWith("exchangerate")));

  auto one = WriteContainer({{"vertical", {1}}});
  auto two = one;
  // Raises the count to 2 and appends everything after the first 8 bytes once more, which gives
  // the same entry twice. A `std::map` couldn't hold that, so it is put together by hand.
  two[0] = 2;
  two.insert(two.end(), one.begin() + 8, one.end());
  EXPECT_THAT([&] { ReadContainer(two); }, ThrowsMessage<DuplicateKeyError>(StartsWith("vertical")));
}

}  // namespace
}  // namespace Cfg
