// Decoding and resolving a table, compared with protobuf parsing the same rows. The message is one that comes with the
// library: names, numbers, enumerations and a flag.
#include <benchmark/benchmark.h>
#include <google/protobuf/type.pb.h>

#include "config/Container.h"
#include "config/Content.h"
#include "config/Schema.h"
#include "config/Tables.h"

namespace Cfg {

// Times how long it takes to turn stored rows back into usable objects, once through this
// project's tables and once through protobuf. MakeRow derives each row from its index alone, so
// both benchmarks work on identical data. Each one serializes all rows before its timing loop, and
// only reading is measured. Decode also follows the OneofIndex reference of each row into a small
// item table that it loads first.
struct FieldRow {
  int32_t Kind = 0;
  int32_t Cardinality = 0;
  int32_t Number = 0;
  std::string Name;
  std::string TypeUrl;
  int32_t OneofIndex = 0;
  const Items::ItemCfg* OneofIndex_Ref = nullptr;
  bool Packed = false;
  std::string JsonName;
  std::string DefaultValue;
};
BOOST_DESCRIBE_STRUCT(FieldRow, (),
                      (Kind, Cardinality, Number, Name, TypeUrl, OneofIndex, Packed, JsonName, DefaultValue))
REFERENCES(FieldRow, (OneofIndex, Item))

namespace {

constexpr int Count = 100'000;

FieldRow MakeRow(int i) {
  // The values are positional, so they must keep the order of FieldRow's members, with nullptr
  // standing at OneofIndex_Ref. Row 1003 gets Kind 13, Cardinality 1, OneofIndex 3 and Packed
  // false.
  return {i % 18,   i % 3,   i,          "field_" + std::to_string(i), "a longer text, as descriptions are",
          i % 1000, nullptr, i % 2 == 0, "黑桃" + std::to_string(i),   ""};
}

void Decode(benchmark::State& state) {
  std::string items = "[";
  // Items get the IDs 1 to 999, so of the indexes that MakeRow produces only 0 has no item.
  for (int i = 1; i < 1000; ++i) items += "{\"ID\": " + std::to_string(i) + "},";
  auto tables = LoadTables(PackTables(std::map<std::string, std::string>{{"items_item", items + "]"}}));

  // Rows are keyed by Number, which MakeRow sets to the index, so no two rows share a key.
  static const TableInfo info{"Cfg", "Fields", "FieldRow", TableInfo::Mode::Map, {"Number"}};
  const auto rows = Schema::RowTypes<FieldRow>();
  TableWriter to;
  to.WriteInt(Count);
  for (int i = 0; i < Count; ++i) {
    FieldRow row = MakeRow(i);
    Schema::Write(*rows[0].type, &row, to);
  }
  for (auto _ : state) {
    // Table and buffer are new in each pass: reading starts at the first byte again, and freeing
    // the rows is part of the time, as it is for `parsed` below.
    Table table;
    TableBuffer from(to.bytes);
    table.Read(info, rows[0], from);
    for (size_t i = 0; i < table.Count(); ++i) Schema::Resolve(*table.RowSchema(), table.At(i), *tables);
    benchmark::DoNotOptimize(table.At(0));
  }
}
BENCHMARK(Decode)->Unit(benchmark::kMillisecond);

void Protobuf(benchmark::State& state) {
  google::protobuf::Type all;
  for (int i = 0; i < Count; ++i) {
    FieldRow row = MakeRow(i);
    auto& field = *all.add_fields();
    // The remainders 0 to 17 and 0 to 2 are all declared values of these two enumerations, so the
    // casts are valid.
    field.set_kind(static_cast<google::protobuf::Field_Kind>(row.Kind));
    field.set_cardinality(static_cast<google::protobuf::Field_Cardinality>(row.Cardinality));
    field.set_number(row.Number);
    field.set_name(row.Name);
    field.set_type_url(row.TypeUrl);
    field.set_oneof_index(row.OneofIndex);
    field.set_packed(row.Packed);
    field.set_json_name(row.JsonName);
  }
  std::string bytes = all.SerializeAsString();
  for (auto _ : state) {
    google::protobuf::Type parsed;
    (void)parsed.ParseFromString(bytes);
    benchmark::DoNotOptimize(parsed.fields_size());
  }
}
BENCHMARK(Protobuf)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Cfg
