/*
 * Turns the text of a table into rows that carry the line they began on, and the text of a
 * language into pairs of source and own text. `RowReader` walks the list itself and hands the JSON
 * parser one value at a time, which is how lines stay known. `Unfolder` has to get the rows of a
 * list in file order, since `$like` looks among those added before, and it may turn one row into
 * several through `$levels`. Malformed input ends the reading with a `RowError`.
 */
#include "config/Rows.h"

#include <fmt/format.h>

#include <map>

namespace Cfg {
namespace {
namespace json = boost::json;

constexpr std::string_view Like = "$like", Levels = "$levels";

/// Reads a text row by row, so that the line of each row is known.
class RowReader {
 public:
  explicit RowReader(std::string_view text) : text_(text) {}

  /// Skips the next character if it is this one; otherwise returns false.
  bool Take(char sign) {
    SkipBlank();
    if (at_ >= text_.size() || text_[at_] != sign) return false;
    ++at_;
    return true;
  }
  bool IsAtEnd() {
    SkipBlank();
    return at_ >= text_.size();
  }
  Row Read() {
    SkipBlank();
    size_t start = at_;
    json::parse_options options;
    options.allow_comments = options.allow_trailing_commas = true;
    json::stream_parser parser({}, options);
    boost::system::error_code error;
    // Stops once one value is complete, so that the comma or bracket behind it is left for `Take`.
    at_ += parser.write_some(text_.data() + at_, text_.size() - at_, error);
    // A value at the very end of the text may still be open, such as a number that could have had
    // more digits.
    if (!error && !parser.done()) parser.finish(error);
    if (error) Fail("not JSON: " + error.message());
    return {parser.release(), Line(start)};
  }
  [[noreturn]] void Fail(const std::string& what) { throw RowError(what, Line(at_)); }

 private:
  // Comments count as blank. A block comment that is never closed runs to the end of the text.
  void SkipBlank() {
    while (at_ < text_.size()) {
      std::string_view rest = text_.substr(at_);
      if (rest.starts_with("//"))
        at_ = std::min(text_.find('\n', at_), text_.size());
      else if (rest.starts_with("/*"))
        at_ = std::min(text_.find("*/", at_ + 2), text_.size() - 2) + 2;
      else if (std::isspace(static_cast<unsigned char>(rest[0])))
        ++at_;
      else
        return;
    }
  }
  // Counts on from the furthest position asked about so far, so the text is scanned only once.
  // Positions should come in rising order: an earlier one gets the line of that furthest position.
  size_t Line(size_t at) {
    line_ += static_cast<size_t>(std::count(text_.begin() + static_cast<std::ptrdiff_t>(counted_),
                                            text_.begin() + static_cast<std::ptrdiff_t>(std::max(at, counted_)), '\n'));
    counted_ = std::max(at, counted_);
    return line_;
  }

  std::string_view text_;
  size_t at_ = 0;
  size_t line_ = 1, counted_ = 0;
};

/// Overwrites fields of a row; null resets one to its default.
void PutOver(json::object& row, const json::object& fields) {
  for (const auto& [name, value] : fields) {
    json::value* old = row.if_contains(name);
    if (value.is_null()) {
      row.erase(name);
    } else if (old && old->is_object() && value.is_object()) {
      const json::value* kind = value.get_object().if_contains("$kind");
      const json::value* oldKind = old->get_object().if_contains("$kind");
      // The fields of another kind must not linger in the new one. If the new value names no kind,
      // the old kind stays and the two are merged.
      if (kind && (!oldKind || *kind != *oldKind)) old->get_object().clear();
      PutOver(old->get_object(), value.get_object());
    } else {
      // Lists end up here too: they are replaced whole, not joined.
      row[name] = value;
    }
  }
}

/// Removes from the levels what a row sets for all of them.
void TakeOut(json::object& levels, const json::object& fields) {
  for (const auto& [name, value] : fields) {
    json::value* old = levels.if_contains(name);
    if (old && old->is_object() && value.is_object())
      TakeOut(old->get_object(), value.get_object());
    else if (old)
      levels.erase(name);
  }
}

/// The number of levels that all lists agree on.
void CountLevels(const json::object& levels, std::optional<size_t>& count, size_t line) {
  for (const auto& [name, value] : levels) {
    if (value.is_object()) {
      CountLevels(value.get_object(), count, line);
      continue;
    }
    std::string field = std::string(Levels) + ": " + std::string(name);
    if (!value.is_array() || value.get_array().empty())
      throw RowError(field + " should be a list with a value for each level", line);
    size_t own = value.get_array().size();
    // The first list sets the count, and nested objects share it: lists of 3 and 2 values are
    // refused at any depth.
    if (count.value_or(own) != own)
      throw RowError(fmt::format("{} has {} values, others have {}", field, own, *count), line);
    count = own;
  }
}

// Level 1 of {A: [10, 20], B: {C: [5, 6]}} is {A: 20, B: {C: 6}}. `CountLevels` has to run first,
// as the lists are indexed unchecked here.
json::object Level(const json::object& levels, size_t level) {
  json::object fields;
  for (const auto& [name, value] : levels)
    fields[name] = value.is_object() ? json::value(Level(value.get_object(), level)) : value.get_array()[level];
  return fields;
}

/// Expands `$like` and `$levels`.
class Unfolder {
 public:
  explicit Unfolder(const TableInfo& table) : key_(table.keys.empty() ? "" : table.keys[0]) {
    keyCounts_ = table.mode != TableInfo::Mode::Union;
  }

  void Add(Row row, std::vector<Row>& to) {
    if (!row.value.is_object()) throw RowError("a row should be an object", row.line);
    json::object& fields = row.value.get_object();
    if (const json::value* like = fields.if_contains(Like)) {
      auto found = written_.find(json::serialize(*like));
      if (found == written_.end())
        throw RowError(fmt::format("{}: no row above has the {} {}", Like, key_, json::serialize(*like)), row.line);
      // From here `fields` is a copy of the row above and `own` holds what this row wrote itself.
      json::object own = std::exchange(fields, found->second);
      own.erase(Like);
      // Levels are applied last and would hide a plain value of this row. This has to come before
      // `PutOver`, which merges in the row's own `$levels`.
      if (json::value* levels = fields.if_contains(Levels)) TakeOut(levels->get_object(), own);
      PutOver(fields, own);
    }
    // Stored with `$like` resolved but `$levels` still folded, so a later row inherits the levels
    // as well. The keys that `Spread` counts up are not recorded; a repeated key replaces the
    // earlier row.
    if (const json::value* key = fields.if_contains(key_)) written_[json::serialize(*key)] = fields;
    Spread(std::move(row), to);
  }

 private:
  void Spread(Row row, std::vector<Row>& to) {
    json::object& fields = row.value.get_object();
    const json::value* written = fields.if_contains(Levels);
    if (!written) return to.push_back(std::move(row));
    if (!written->is_object()) throw RowError(std::string(Levels) + " should be an object", row.line);
    json::object levels = written->get_object();
    fields.erase(Levels);
    std::optional<size_t> count;
    CountLevels(levels, count, row.line);
    // Key 100 with {Cost: [5, 8]} gives row 100 with Cost 5 and row 101 with Cost 8. Without any
    // list there is one row.
    for (size_t i = 0; i < count.value_or(1); ++i) {
      Row one = row;
      json::object& own = one.value.get_object();
      if (json::value* key = own.if_contains(key_); key && key->is_int64() && keyCounts_)
        key->get_int64() += static_cast<int64_t>(i);
      // Comes after the counting, so a list of keys in `$levels` wins over consecutive ones.
      PutOver(own, Level(levels, i));
      to.push_back(std::move(one));
    }
  }

  std::string_view key_;
  bool keyCounts_;  // the levels get consecutive keys
  std::map<std::string, json::object> written_;
};

}  // namespace

std::vector<Row> ReadRows(const TableInfo& table, std::string_view text) {
  RowReader reader(text);
  std::vector<Row> rows;
  // Such a table is a single object, in which `$like` and `$levels` are not expanded.
  bool one = table.mode == TableInfo::Mode::One;
  if (one) {
    rows.push_back(reader.Read());
    if (!rows[0].value.is_object()) throw RowError("should be one object", rows[0].line);
  } else {
    if (!reader.Take('[')) reader.Fail("should be a list of rows");
    Unfolder unfolder(table);
    // Checked again after each comma, which allows an empty list and a trailing comma.
    while (!reader.Take(']')) {
      unfolder.Add(reader.Read(), rows);
      if (reader.Take(',')) continue;
      if (!reader.Take(']')) reader.Fail("not JSON: a comma or the end of the list is missing");
      break;
    }
  }
  if (!reader.IsAtEnd()) reader.Fail("not JSON: there is more after the end");
  return rows;
}

// Reads the object pair by pair instead of parsing it whole, which keeps the line of each source
// text, and repeated ones in their order.
std::vector<Translation> ReadLanguage(std::string_view text) {
  RowReader reader(text);
  std::vector<Translation> texts;
  if (!reader.Take('{')) reader.Fail("should be an object of texts");
  while (!reader.Take('}')) {
    Row source = reader.Read();
    if (!reader.Take(':')) reader.Fail("not JSON: a colon is missing");
    Row own = reader.Read();
    if (!source.value.is_string() || !own.value.is_string()) throw RowError("should be two texts", source.line);
    texts.push_back({json::value_to<std::string>(source.value), json::value_to<std::string>(own.value), source.line});
    if (reader.Take(',')) continue;
    if (!reader.Take('}')) reader.Fail("not JSON: a comma or the end is missing");
    break;
  }
  if (!reader.IsAtEnd()) reader.Fail("not JSON: there is more after the end");
  return texts;
}

}  // namespace Cfg
