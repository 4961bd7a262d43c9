/*
 * Writes a plain-text description of the tables: first a line for each table, then the records,
 * enumerations and families that their rows use. The structure comes from the schemas, while the
 * explanations are read from the comments in the header sources. `Comments` collects these first,
 * under the record and field name, and `Describer` looks them up while it walks from each row type
 * into the types of its fields. One describer serves all rows, so a type that several of them
 * share is written once.
 */
#include <fstream>
#include <ostream>
#include <set>

#include "config/Content.h"
#include "config/Families.h"
#include "config/Schema.h"
#include "config/Tables.h"

namespace Cfg {
namespace {

/// The comments on records and their fields in the headers.
class Comments {
 public:
  explicit Comments(const std::filesystem::path& folder) {
    // Without the folder the description still works, only without comments; the iterator would
    // throw.
    if (!std::filesystem::is_directory(folder)) return;
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
      if (file.path().extension() == ".h") Read(file.path());
  }
  /// The comment on a record, or on one of its fields.
  std::string_view Of(std::string_view record, std::string_view field = {}) const {
    // The headers give a record's name without its namespace, so only the part after the last dot
    // is looked up. An empty field name finds the comment on the record itself.
    auto found = texts_.find(std::string(record.substr(record.rfind('.') + 1)) + "." + std::string(field));
    return found == texts_.end() ? std::string_view() : found->second;
  }

 private:
  void Read(const std::filesystem::path& file) {
    std::ifstream in(file);
    std::string record, above;
    for (std::string line; std::getline(in, line);) {
      // Searches backwards from the comment, so that a semicolon inside the comment doesn't count
      // as the end of the declaration.
      size_t comment = line.find("//"), end = line.rfind(';', comment);
      if (line.starts_with("///")) {
        // Keeps the space after the slashes, which joins the lines of a longer comment; the very
        // first one is cut off when the text is stored.
        above += line.substr(3);
        continue;
      }
      if (line.starts_with("struct ")) {
        record = line.substr(7, line.find_first_of(" :{;", 7) - 7);
        if (!above.empty()) texts_[record + "."] = above.substr(1);
      } else if (comment != line.npos && end != line.npos) {
        // For `float TimeReq = 0;  // seconds` this cuts at the equals sign, trims the end and
        // takes what follows the last space: TimeReq. The semicolon is the limit when there is no
        // default value.
        std::string declared = line.substr(0, std::min(end, line.find_first_of("={")));
        declared.erase(declared.find_last_not_of(' ') + 1);
        texts_[record + "." + declared.substr(declared.rfind(' ') + 1)] = line.substr(comment + 3);
      }
      // Any other line ends the comment, so it can't stick to a record further down.
      above.clear();
    }
  }

  std::map<std::string, std::string> texts_;
};

class Describer {
 public:
  Describer(std::ostream& to, const Comments& comments) : to_(to), comments_(comments) {}

  void Describe(const Schema::Type& type) {
    // Marked before its parts are visited, so that a type which contains itself doesn't recurse
    // forever.
    if (!known_.insert(&type).second) return;
    if (type.form == Schema::Form::Record) DescribeRecord(type);
    if (!type.names.empty() || !type.kinds.empty()) {
      to_ << "choices " << type.name << ":";
      for (const auto& [value, name] : type.names) to_ << " " << name;
      for (const auto& kind : type.kinds) to_ << " " << ShortName(kind.type->name);
      to_ << "\n";
    }
    // The parts follow after the type's own lines, so that its description stays in one piece.
    for (const auto& field : type.fields) Describe(*field.type);
    for (const auto& kind : type.kinds) Describe(*kind.type);
    if (type.element) Describe(*type.element);
    if (type.key) Describe(*type.key);
  }

 private:
  static std::string_view ShortName(std::string_view name) { return name.substr(name.rfind('.') + 1); }

  void DescribeRecord(const Schema::Type& type) {
    to_ << "record " << type.name << ":";
    for (const auto& field : type.fields) to_ << " " << field.name;
    to_ << "\n";
    if (auto comment = comments_.Of(type.name); !comment.empty()) to_ << "  " << comment << "\n";
    for (const auto& field : type.fields) {
      to_ << "    " << field.name << ": " << TypeText(*field.type);
      for (const auto& reference : type.references)
        if (reference.field == field.name) to_ << ", a row of " << reference.table;
      if (auto comment = comments_.Of(type.name, field.name); !comment.empty()) to_ << " // " << comment;
      to_ << "\n";
    }
  }

  // Names the type of a field as JSON writes it, recursing into containers: a map from integers to
  // lists of floats reads "object from whole number to list of number". Enumerations and records
  // give their full name, under which their own lines appear.
  static std::string TypeText(const Schema::Type& type) {
    switch (type.form) {
      case Schema::Form::Bool:
        return "true or false";
      case Schema::Form::Int:
      case Schema::Form::Long:
        return "whole number";
      case Schema::Form::Float:
      case Schema::Form::Double:
        return "number";
      case Schema::Form::Text:
        return "text";
      case Schema::Form::Enum:
      case Schema::Form::Record:
        return type.name;
      case Schema::Form::Family:
        return "$kind of " + type.name;
      case Schema::Form::Optional:
        return TypeText(*type.element) + " or null";
      case Schema::Form::List:
        return "list of " + TypeText(*type.element);
      case Schema::Form::Map:
        return "object from " + TypeText(*type.key) + " to " + TypeText(*type.element);
    }
    return {};
  }

  std::ostream& to_;
  // Only a reference, so the comments have to outlive the describer.
  const Comments& comments_;
  std::set<const Schema::Type*> known_;
};

}  // namespace

void DescribeTables(std::ostream& to, const std::filesystem::path& headers) {
  // Indexed by the mode of a table, so the order has to match the values of `TableInfo::Mode`.
  static constexpr const char* modes[] = {"map", "one", "list", "union"};
  for (const TableInfo& info : Tables::Infos()) {
    to << "table " << info.Entry() << " " << info.FullName() << " " << Schema::JoinedName(info.record) << " "
       << modes[static_cast<int>(info.mode)];
    for (std::string_view key : info.keys) to << " " << key;
    to << "\n";
  }
  Comments comments(headers);
  Describer describer(to, comments);
  for (const auto& [name, rows] : AllRows()) describer.Describe(*rows.type);
}

}  // namespace Cfg
