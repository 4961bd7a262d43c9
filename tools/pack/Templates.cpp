/*
 * Cuts template files into single templates, and finds names in templates and skeletons that the
 * packed output lacks. A file is parsed once as a whole to find where its templates start; the
 * checker then parses each resulting text on its own, so positions in it are added to the line
 * where the template began. Sprite names come from atlas files in the output folder, so the checks
 * have to run after the assets they look up are written and listed. A template file that isn't
 * valid XML throws `Mistake`, while unknown names are collected and returned together.
 */
#include "Templates.h"

#include <pugixml.hpp>
#include <set>
#include <sstream>

#include "engine/base/Json.h"
#include "engine/content/Content.h"
#include "engine/skeleton/SkeletonData.h"

namespace Pack {
namespace {

// The search goes on after the inserted text, so a replacement may contain `what`: "A" becomes
// "AA" once, not forever. `what` must not be empty, as that would be found at each position.
void Replace(std::string& text, std::string_view what, std::string_view with) {
  for (size_t at = 0; (at = text.find(what, at)) != std::string::npos; at += with.size())
    text.replace(at, what.size(), with);
}

/// Splits a file into its templates.
class Splitter {
 public:
  Splitter(const fs::path& file, std::string text) : file_(file.string()), text_(std::move(text)) {}

  /// Splits a node that ends at `end`.
  void Split(const pugi::xml_node& parent, size_t end) {
    // Steps back to the parent's own closing tag, where the text of its last child has to stop.
    end = text_.rfind("</", end - 1);
    for (pugi::xml_node node = First(parent.first_child()); node;) {
      pugi::xml_node next = First(node.next_sibling());
      // A template's text runs up to the next element, so comments and blank lines between two
      // templates go with the first.
      size_t from = Start(node), to = next ? Start(next) : end;
      if (std::string_view(node.name()) == "Each")
        Repeat(node, to);
      else if (std::string_view(node.name()) != "Row")
        made.push_back({node.name(), text_.substr(from, to - from), file_, Line(from)});
      node = next;
    }
  }

  std::vector<TemplateText> made;

 private:
  static pugi::xml_node First(pugi::xml_node node) {
    while (node && node.type() != pugi::node_element) node = node.next_sibling();
    return node;
  }
  // For an element, pugixml returns the offset of its name, which is one past the "<". The offsets
  // fit `text_` because the same text was parsed.
  static size_t Start(const pugi::xml_node& node) { return static_cast<size_t>(node.offset_debug()) - 1; }
  int Line(size_t offset) const {
    return 1 + static_cast<int>(std::count(text_.begin(), text_.begin() + static_cast<std::ptrdiff_t>(offset), '\n'));
  }

  /// Makes everything but the rows once for each row.
  void Repeat(const pugi::xml_node& each, size_t end) {
    // `Split` appends the patterns to `made`, from where they are taken out again. An `Each`
    // inside this one is already expanded by then, so the outer rows are applied to its results.
    size_t first = made.size();
    Split(each, end);
    std::vector<TemplateText> patterns(std::make_move_iterator(made.begin() + static_cast<std::ptrdiff_t>(first)),
                                       std::make_move_iterator(made.end()));
    made.resize(first);
    for (const auto& row : each.children("Row"))
      for (TemplateText one : patterns) {
        // With X="Red", the key "ButtonX" becomes "ButtonRed". Attributes apply in order, so a
        // later one also changes text that an earlier one inserted. Two patterns and three rows
        // make six templates, row by row.
        for (const auto& word : row.attributes()) {
          Replace(one.key, word.name(), word.value());
          Replace(one.text, word.name(), word.value());
        }
        made.push_back(std::move(one));
      }
  }

  std::string file_, text_;
};

class TemplateCheck {
 public:
  explicit TemplateCheck(const Output& out) : sprites_(SpriteNames(out)) {
    for (const auto& entry : out.Entries()) keys_.insert(entry.kind + " " + entry.key);
  }

  void Read(const TemplateText& from) {
    from_ = &from;
    pugi::xml_document document;
    auto result = document.load_buffer(from.text.data(), from.text.size());
    if (!result)
      Add(result.offset, result.description());
    else
      Look(document.document_element());
  }
  std::vector<std::string> mistakes;

 private:
  void Add(std::ptrdiff_t offset, std::string_view what) {
    const std::string& text = from_->text;
    auto line = std::count(text.begin(), text.begin() + std::clamp<std::ptrdiff_t>(offset, 0, std::ssize(text)), '\n');
    mistakes.push_back(fmt::format("{}:{}: {}", from_->file, from_->line + line, what));
  }
  void Look(const pugi::xml_node& node) {
    for (const auto& attribute : node.attributes()) {
      std::string name = attribute.name(), value = attribute.value();
      if (value.empty() || value.find("${") != value.npos) continue;
      // Matches "sprite" as well as names like "hoverSprite".
      if (name.ends_with("prite") && !sprites_.contains(value)) Add(node.offset_debug(), "there is no sprite " + value);
      std::string kind = name.ends_with("Sound") ? "sound" : name;
      if ((kind == "template" || kind == "skeleton" || kind == "sound") && !keys_.contains(kind + " " + value))
        Add(node.offset_debug(), "there is no " + kind + " " + value);
    }
    for (const auto& child : node.children()) Look(child);
  }

  std::set<std::string, std::less<>> sprites_;
  std::set<std::string> keys_;
  const TemplateText* from_ = nullptr;
};

}  // namespace

std::set<std::string, std::less<>> SpriteNames(const Output& out) {
  std::set<std::string, std::less<>> names;
  for (const auto& entry : out.Entries())
    if (entry.kind == "atlas")
      for (auto& sprite : Engine::Json::Read<Engine::AtlasFile>(ReadText(out.Folder() / entry.file)).sprites)
        names.insert(entry.key + "/" + sprite.name);
  return names;
}

std::vector<TemplateText> ReadTemplates(const fs::path& file) {
  std::string text = ReadText(file);
  pugi::xml_document document;
  if (auto result = document.load_buffer(text.data(), text.size()); !result)
    throw Mistake(fmt::format("{}:{}: {}", file.string(),
                              1 + std::count(text.begin(), text.begin() + result.offset, '\n'), result.description()));
  if (std::string_view(document.document_element().name()) != "Templates")
    return {{file.stem().string(), text, file.string()}};
  // Taken before the text is moved away. The document keeps its own copy, so its nodes stay valid.
  size_t end = text.size();
  Splitter splitter(file, std::move(text));
  splitter.Split(document.document_element(), end);
  return std::move(splitter.made);
}

std::vector<std::string> CheckTemplates(const fs::path& assets, const Output& out) {
  TemplateCheck check(out);
  for (const auto& entry : fs::recursive_directory_iterator(assets))
    if (entry.path().extension() == ".xml")
      for (const auto& one : ReadTemplates(entry.path())) check.Read(one);
  return std::move(check.mistakes);
}

std::vector<std::string> CheckSkeletons(const fs::path& folder, const Output& out) {
  auto sprites = SpriteNames(out);
  std::vector<std::string> mistakes;
  if (!fs::is_directory(folder)) return mistakes;
  std::map<std::string, fs::path> files;
  for (const auto& entry : fs::recursive_directory_iterator(folder))
    if (entry.path().extension() == ".txt") files.emplace(entry.path().stem().string(), entry.path());
  auto& read = Engine::SkeletonSource();
  for (const auto& [key, file] : files) {
    // Each file starts with a full set again, since reading the previous one took files out of its
    // copy.
    read = [left = files](std::string_view name) mutable -> std::shared_ptr<Engine::SkeletonData> {
      auto found = left.extract(std::string(name));  // removed, or one based on itself would recurse forever
      return found ? Engine::SkeletonData::Parse(ReadText(found.mapped()), found.mapped().string()) : nullptr;
    };
    try {
      read(key);
    } catch (const Engine::ArgumentError& error) {
      mistakes.emplace_back(error.what());
    }
    for (const auto& line : Lines(file)) {
      std::istringstream words(line.text);
      for (std::string word; words >> word;) {
        if (word.ends_with(',')) word.pop_back();
        // "hero/arm," is looked up as "hero/arm".
        if (word.find('/') == word.npos || word.find('*') != word.npos) continue;  // not a sprite, or one for any skin
        if (!sprites.contains(word)) mistakes.push_back(line.where + ": there is no sprite " + word);
      }
    }
  }
  return mistakes;
}

}  // namespace Pack
