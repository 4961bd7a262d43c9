/*
 * Turns the JSON texts of the tables into one binary container and gathers the faults on the way,
 * each with its file and line. Each table is first encoded by itself, which finds bad fields,
 * sprites and conditions. Only if that went well is the container written and loaded back, because
 * references and chains can be checked only when all tables are there. The packer lives through
 * both stages: it remembers the line of each row, so that a fault found in the loaded tables still
 * points into the JSON. The text table is joined from the language files beforehand.
 */
#include "config/Content.h"

#include <fmt/format.h>

#include <fstream>

#include "config/Container.h"
#include "config/Families.h"
#include "config/Rows.h"
#include "config/Schema.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"

namespace Cfg {
namespace {
namespace Json = Engine::Json;

class Faults {
 public:
  /// Adds each fault once, even if the row stands for several levels.
  void Add(const std::string& entry, size_t line, const std::string& what) {
    std::string fault = fmt::format("\n{}.json:{}: {}", entry, line, what);
    // Compares with the last fault only, so repeats are dropped when they follow each other. The
    // leading line break makes the match cover a whole line.
    if (!text_.ends_with(fault)) text_ += fault;
  }
  void Check() const {
    if (!text_.empty()) throw ContentError("the tables are not in order:" + text_);
  }

 private:
  std::string text_;
};

/// Reports each sprite that a row names but that doesn't exist.
void CheckSprites(const Json::json::value& value, const Usable& usable, std::string& problems) {
  if (value.is_array()) {
    for (const auto& item : value.get_array()) CheckSprites(item, usable, problems);
  } else if (value.is_object()) {
    const auto& object = value.get_object();
    const auto *atlas = object.if_contains("AtlasName"), *sprite = object.if_contains("SpriteName");
    // An object counts as a sprite when it has both names as texts. An empty sprite name means
    // none and isn't checked.
    if (atlas && sprite && atlas->is_string() && sprite->is_string() && !sprite->get_string().empty()) {
      std::string name = std::string(atlas->get_string()) + "/" + std::string(sprite->get_string());
      // Several missing sprites share one opening: "there is no sprite A/x, A/y".
      if (!usable.sprite(name)) problems += (problems.empty() ? "there is no sprite " : ", ") + name;
    }
    for (const auto& [key, item] : object) CheckSprites(item, usable, problems);
  }
}

/// The same for conditions, anywhere in the row.
void CheckConditions(const Schema::Type& type, const void* value, const Usable& usable, std::string& problems) {
  for (const auto& field : type.fields) CheckConditions(*field.type, field.In(value), usable, problems);
  if (type.items) {
    auto items = type.items(value);
    for (size_t i = 0; i < items.count; ++i) CheckConditions(*type.element, items[i], usable, problems);
  } else if (type.held) {
    // Families are held by a base pointer, so the cast picks out the conditions; other families
    // and null give null and are skipped.
    const auto* condition = dynamic_cast<const UnlockCondition*>(type.held(value));
    if (condition && !usable.condition(*condition))
      problems += (problems.empty() ? "" : ", ") + fmt::format("nobody can answer {}", condition->GetKind());
  }
}

/// Packs one table after another, and remembers where its rows are written.
class Packer {
 public:
  // Keeps a reference, so `usable` has to outlive the packer.
  explicit Packer(const Usable& usable) : usable_(usable) {}

  std::vector<uint8_t> Encode(const TableInfo& info, std::string_view text) {
    std::string entry = info.Entry();
    std::vector<Row> written;
    try {
      written = ReadRows(info, text);
    } catch (const RowError& error) {
      // Without rows there is nothing more to check in this table. The empty result is never used,
      // since `PackTables` throws before it writes the container.
      faults_.Add(entry, error.line, error.what());
      return {};
    }
    const RowType& type = AllRows().at(info.record);
    // The row type is known only at run time, so the rows lie in untyped memory and are reached by
    // the size in their schema.
    auto made = type.Make(written.size());
    TableWriter to;
    to.WriteInt(static_cast<int32_t>(written.size()));
    for (size_t i = 0; i < written.size(); ++i) {
      void* row = static_cast<std::byte*>(made.get()) + i * type.type->size;
      std::string problem;
      try {
        Schema::FromJson(*type.type, written[i].value, row);
        Schema::Write(*type.type, row, to);
        if (usable_.sprite) CheckSprites(written[i].value, usable_, problem);
        if (usable_.condition) CheckConditions(*type.type, row, usable_, problem);
      } catch (const Json::FormatError& error) {
        // The row stops at its first format error, but the loop goes on, so one run reports the
        // faults of the other rows too.
        problem = error.what();
      }
      if (!problem.empty()) faults_.Add(entry, written[i].line, problem);
      // Faulty rows are recorded as well, so that the index of a line stays equal to the index of
      // its row.
      lines_[entry].push_back(written[i].line);
    }
    return std::move(to.bytes);
  }

  void Fault(const std::string& entry, size_t row, const std::string& what) {
    auto lines = lines_.find(entry);
    faults_.Add(entry, lines != lines_.end() && row < lines->second.size() ? lines->second[row] : 1, what);
  }
  void CheckFaults() const { faults_.Check(); }

 private:
  const Usable& usable_;
  std::map<std::string, std::vector<size_t>> lines_;
  Faults faults_;
};

/// Whether a chain leads back to where it started.
bool IsCircle(const Schema::Chain& chain, const void* start, size_t rows) {
  const void* row = chain.next(start);
  // The count of rows bounds the walk, because a chain can run into a circle that leaves out its
  // start. With A → B → C → B, the walk from A would never end by itself; it stops after three
  // more steps and answers false. From B and from C it answers true, so the fault is reported at
  // the rows of the circle.
  for (; row && row != start && rows > 0; --rows) row = chain.next(row);
  return row == start;
}

// Goes through the loaded tables, where rows are known by index, and lets the packer translate the
// index into a line.
void CheckReferences(const Tables& tables, Packer& packer) {
  for (const Table* table : tables.All()) {
    for (size_t i = 0; i < table->Count(); ++i) {
      std::vector<std::string> problems;
      void* row = table->At(i);
      Schema::Resolve(*table->RowSchema(), row, tables, &problems);
      for (const auto& chain : table->RowSchema()->chains)
        if (IsCircle(chain, row, table->Count())) problems.push_back(std::string(chain.field) + " runs in a circle");
      for (const auto& problem : problems) packer.Fault(table->Info().Entry(), i, table->KeyOf(i) + ": " + problem);
    }
  }
}

/// The JSON files of a folder, by their names.
std::map<std::string, std::string> ReadFiles(const std::filesystem::path& folder) {
  std::map<std::string, std::string> texts;
  // A folder that doesn't exist counts as empty; iterating over it would throw.
  if (!std::filesystem::is_directory(folder)) return texts;
  for (const auto& file : std::filesystem::directory_iterator(folder)) {
    if (file.path().extension() != ".json") continue;
    std::ifstream in(file.path(), std::ios::binary);
    texts[file.path().stem().string()].assign(std::istreambuf_iterator<char>(in), {});
  }
  return texts;
}

/// The rows of the text table. A source that the Chinese file doesn't name is shown as it is.
std::string JoinLanguages(const std::map<std::string, std::string>& languages) {
  // Maps the name of a language file, without its extension, to the column that it fills.
  static const std::map<std::string, std::string_view> columns{
      {"Chinese", "OriginText"}, {"English", "Eng"},   {"TraditionalChinese", "FTC"},
      {"Japanese", "JP"},        {"Spanish", "SPA"},   {"Italian", "ITA"},
      {"German", "GER"},         {"Korean", "KO"},     {"French", "FR"},
      {"Russian", "RU"},         {"Portuguese", "POR"}};
  Faults faults;
  std::map<std::string, Json::json::object> rows;
  for (const auto& [name, text] : languages) {
    auto column = columns.find(name);
    if (column == columns.end()) {
      faults.Add(name, 1, "no language has this name");
      continue;
    }
    try {
      for (const Translation& one : ReadLanguage(text)) {
        Json::json::object& row = rows[one.source];
        // `emplace` keeps the first text and reports failure when this language has already given
        // one for the source.
        if (!row.emplace(column->second, one.text).second)
          faults.Add(name, one.line, "stands there twice: " + one.source);
      }
    } catch (const RowError& error) {
      faults.Add(name, error.line, error.what());
    }
  }
  // Checked before joining, while the language file and its line are still known; the joined text
  // has neither.
  faults.Check();
  Json::json::array table;
  for (auto& [source, row] : rows) {
    row["Key"] = source;
    // Has no effect if the Chinese file has already filled the column.
    row.emplace("OriginText", source);
    table.push_back(std::move(row));
  }
  return Json::Write(table);
}

}  // namespace

std::vector<uint8_t> PackTables(const std::map<std::string, std::string>& texts, const Usable& usable) {
  Packer packer(usable);
  std::map<std::string, std::vector<uint8_t>> entries;
  for (const TableInfo& info : Tables::Infos()) {
    auto text = texts.find(info.Entry());
    bool one = info.mode == TableInfo::Mode::One;
    // A table with a single row needs an object, which then takes its defaults; the others need an
    // array.
    entries[info.Entry()] = packer.Encode(info, text != texts.end() ? text->second : one ? "{}" : "[]");
  }
  for (const auto& [name, text] : texts)
    if (!entries.contains(name)) packer.Fault(name, 0, "no table has this name");
  // Stops here on any fault, so that no container is built from tables that were only partly
  // encoded.
  packer.CheckFaults();

  std::vector<uint8_t> container = WriteContainer(entries);
  try {
    // The pointer returned by the load lives until the end of this statement, which keeps the
    // tables alive during the check.
    CheckReferences(*LoadTables(container), packer);
  } catch (const TableDecodeError& error) {
    // The error carries the index of the row, which the packer turns into a line of the JSON.
    packer.Fault(error.entry, error.row, error.fault);
  }
  packer.CheckFaults();
  return container;
}

std::vector<uint8_t> PackTables(const std::filesystem::path& assets, const Usable& usable) {
  return PackTables(ReadTables(assets), usable);
}

std::map<std::string, std::string> ReadTables(const std::filesystem::path& assets) {
  auto texts = ReadFiles(assets / "tables");
  // Set after the files are read, so it replaces a table file of the same name.
  texts["tbtexttable"] = JoinLanguages(ReadFiles(assets / "text"));
  return texts;
}

}  // namespace Cfg
