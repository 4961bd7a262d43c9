#include "config/Content.h"

#include <fstream>
#include <ostream>
#include <set>

#include "config/Container.h"
#include "config/Families.h"
#include "config/Schema.h"
#include "config/Tables.h"

namespace Cfg {
namespace {
namespace Json = Engine::Json;

class Faults {
 public:
  void Add(const std::string& entry, const std::string& what) { text_ += "\n" + entry + ".json: " + what; }
  void Check() const {
    if (!text_.empty()) throw ContentError("the tables are not in order:" + text_);
  }

 private:
  std::string text_;
};

/// The data of one table.
std::vector<uint8_t> Encode(const TableInfo& info, const RowType& rows, const Json::json::value& from, Faults& faults) {
  bool one = info.mode == TableInfo::Mode::One;
  if (one ? !from.is_object() : !from.is_array()) {
    faults.Add(info.Entry(), one ? "should be one object" : "should be a list of rows");
    return {};
  }
  size_t count = one ? 1 : from.get_array().size();
  auto made = rows.Make(count);
  TableWriter to;
  to.WriteInt(static_cast<int32_t>(count));
  for (size_t i = 0; i < count; ++i) {
    void* row = static_cast<std::byte*>(made.get()) + i * rows.type->size;
    try {
      Schema::FromJson(*rows.type, one ? from : from.get_array()[i], row);
      Schema::Write(*rows.type, row, to);
    } catch (const Json::FormatError& error) {
      faults.Add(info.Entry(), (one ? "" : "row " + std::to_string(i + 1) + ": ") + error.what());
    }
  }
  return to.bytes;
}

/// Whether following a chain leads back to where it started.
bool IsCircle(const Schema::Chain& chain, const void* start, size_t rows) {
  const void* row = chain.next(start);
  for (; row && row != start && rows > 0; --rows) row = chain.next(row);
  return row == start;
}

void CheckReferences(const Tables& tables, Faults& faults) {
  for (const Table* table : tables.All()) {
    for (size_t i = 0; i < table->Count(); ++i) {
      std::vector<std::string> problems;
      void* row = table->At(i);
      Schema::Resolve(*table->RowSchema(), row, tables, &problems);
      for (const auto& chain : table->RowSchema()->chains)
        if (IsCircle(chain, row, table->Count())) problems.push_back(std::string(chain.field) + " runs in a circle");
      for (const auto& problem : problems)
        faults.Add(table->Info().Entry(), "row " + std::to_string(i + 1) + " (" + table->KeyOf(i) + "): " + problem);
    }
  }
}

}  // namespace

std::vector<uint8_t> PackTables(const std::map<std::string, std::string>& texts) {
  Faults faults;
  std::map<std::string, std::vector<uint8_t>> entries;
  for (const TableInfo& info : Tables::Infos()) {
    std::string entry = info.Entry();
    auto text = texts.find(entry);
    try {
      Json::json::value content = info.mode == TableInfo::Mode::One ? Json::json::value(Json::json::object())
                                                                    : Json::json::value(Json::json::array());
      if (text != texts.end()) content = Json::Parse(text->second, true);
      entries[entry] = Encode(info, AllRows().at(info.record), content, faults);
    } catch (const Json::FormatError& error) {
      faults.Add(entry, error.what());
    }
  }
  for (const auto& [name, text] : texts)
    if (!entries.contains(name)) faults.Add(name, "no table has this name");
  faults.Check();

  std::vector<uint8_t> container = WriteContainer(entries);
  try {
    CheckReferences(*LoadTables(container), faults);
  } catch (const Engine::Error& error) {
    std::string text = error.what();  // "items_item: row 2 …"
    size_t name = text.find(": ");
    faults.Add(text.substr(0, name), text.substr(name + 2));
  }
  faults.Check();
  return container;
}

std::vector<uint8_t> PackTables(const std::filesystem::path& folder) {
  std::map<std::string, std::string> texts;
  for (const auto& file : std::filesystem::directory_iterator(folder)) {
    if (file.path().extension() != ".json") continue;
    std::ifstream in(file.path(), std::ios::binary);
    texts[file.path().stem().string()].assign(std::istreambuf_iterator<char>(in), {});
  }
  return PackTables(texts);
}

void DescribeTables(std::ostream& to) {
  static constexpr const char* modes[] = {"map", "one", "list", "union"};
  std::set<const Schema::Type*> known;
  std::function<void(const Schema::Type&)> describe = [&](const Schema::Type& type) {
    if (!known.insert(&type).second) return;
    if (type.form == Schema::Form::Record) {
      to << "record " << type.name << ":";
      for (const auto& field : type.fields) to << " " << field.name;
      to << "\n";
    }
    for (const auto& field : type.fields) describe(*field.type);
    for (const auto& kind : type.kinds) describe(*kind.type);
    if (type.element) describe(*type.element);
  };
  for (const TableInfo& info : Tables::Infos()) {
    to << "table " << info.Entry() << " " << info.FullName() << " " << Schema::JoinedName(info.record) << " "
       << modes[static_cast<int>(info.mode)];
    for (std::string_view key : info.keys) to << " " << key;
    to << "\n";
  }
  for (const auto& [name, rows] : AllRows()) describe(*rows.type);
}

}  // namespace Cfg
