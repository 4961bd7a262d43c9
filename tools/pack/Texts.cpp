#include <set>
#include <sstream>
#include <unordered_map>
#include <unordered_set>

#include "Pack.h"
#include "config/Rows.h"
#include "engine/base/Json.h"
#include "engine/base/Utf8.h"

namespace Pack {
namespace {

/// What a translation has to keep: placeholders such as {0} and tags such as <color=#FFFFFF>.
std::set<std::string_view> Kept(std::string_view text) {
  std::set<std::string_view> kept;
  for (size_t at = 0; (at = text.find_first_of("{<", at)) != text.npos; ++at)
    if (size_t end = text.find(text[at] == '{' ? '}' : '>', at); end != text.npos)
      kept.insert(text.substr(at, end + 1 - at));
  return kept;
}

/// Here languages use placeholders of their own: some write a discount as the part that is taken off, and some give a
/// single limit for the letters of a name.
bool HasOwnPlaces(std::string_view source) {
  return source == "{0}折" || source == "昵称最长为{0}个英文字符或{1}个中文字符！";
}

std::string Unescaped(std::string text) {
  for (auto [written, meant] : {std::pair{"\\n", "\n"}, {"&#10;", "\n"}, {"&lt;", "<"}, {"&gt;", ">"}})
    for (size_t at = 0; (at = text.find(written, at)) != text.npos; ++at)
      text.replace(at, std::string_view(written).size(), meant);
  return text;
}

/// Adds everything between two quotes; a literal may continue on the next line.
void AddQuoted(std::string_view source, std::unordered_set<std::string>& texts) {
  std::string text;
  bool goesOn = false;
  for (size_t at = 0, end; at < source.size(); at = end + 1) {
    end = std::min(source.find('"', at), source.size());
    std::string_view piece = source.substr(at, end - at);
    bool lineEnd = piece.find('\n') != piece.npos && piece.find_first_not_of(" \n") == piece.npos;
    if (!lineEnd) {
      text = (goesOn ? text : "") + Unescaped(std::string(piece));
      texts.insert(text);
      // The default of a template's parameter: "${title=…}".
      if (text.starts_with("${") && text.ends_with('}'))
        if (size_t value = text.find('='); value != text.npos)
          texts.insert(text.substr(value + 1, text.size() - value - 2));
    }
    goesOn = lineEnd;
  }
}

std::unordered_set<std::string> TextsIn(const std::vector<fs::path>& folders) {
  static const std::set<std::string> kinds{".cpp", ".h", ".inc", ".xml", ".json", ".txt"};
  std::unordered_set<std::string> texts;
  for (const auto& folder : folders) {
    if (!fs::is_directory(folder)) continue;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
      if (kinds.contains(entry.path().extension())) AddQuoted(ReadText(entry.path()), texts);
  }
  return texts;
}

bool IsChinese(const std::string& text) {
  return std::ranges::any_of(Engine::Utf8::Decode(text),
                             [](char32_t letter) { return letter >= 0x4E00 && letter < 0xA000; });
}

}  // namespace

std::vector<std::string> CheckTexts(const fs::path& assets, const std::vector<fs::path>& code) {
  std::vector<std::string> mistakes;
  auto read = [](const fs::path& file) { return Cfg::ReadLanguage(ReadText(file)); };
  auto tell = [&](const fs::path& file, size_t line, std::string_view what, const std::string& source) {
    mistakes.push_back(fmt::format("{}:{}: {}: {}", file.string(), line, what, Engine::Json::Text(source)));
  };

  std::vector<fs::path> sources = code, languages;
  for (const auto& folder : fs::directory_iterator(assets))
    if (folder.path().filename() != "text") sources.push_back(folder.path());
  for (const auto& file : fs::directory_iterator(assets / "text"))
    if (file.path().extension() == ".json") languages.push_back(file.path());
  std::ranges::sort(languages);

  // English is the reference: every other language needs the same texts.
  const fs::path lead = assets / "text/English.json";
  const auto english = read(lead);
  const auto used = TextsIn(sources);
  std::unordered_set<std::string> known;
  for (const auto& text : english) {
    known.insert(text.source);
    if (!used.contains(text.source))
      tell(lead, text.line, "nothing shows this text; delete it in each language", text.source);
  }
  // Players can read any Chinese text in the tables.
  if (fs::is_directory(assets / "tables"))
    for (const auto& table : fs::directory_iterator(assets / "tables")) {
      std::istringstream rows(ReadText(table.path()));
      size_t line = 0;
      for (std::string row; std::getline(rows, row);) {
        ++line;
        if (row.find("//") == row.find_first_not_of(' ')) continue;  // a comment
        std::unordered_set<std::string> texts;
        AddQuoted(row, texts);
        for (const auto& text : texts)
          if (IsChinese(text) && !known.contains(text)) tell(table.path(), line, "English lacks this text", text);
      }
    }
  for (const auto& file : languages) {
    std::unordered_map<std::string, size_t> lines;
    for (const auto& text : read(file)) {
      if (!text.text.empty()) lines[text.source] = text.line;
      if (!known.contains(text.source)) tell(file, text.line, "English lacks this text", text.source);
      if (Kept(text.text) != Kept(text.source) && !HasOwnPlaces(text.source))
        tell(file, text.line, "the translation has other places or marks than", text.source);
    }
    if (file.stem() == "Chinese") continue;  // it only has texts that differ from their source
    size_t line = 1;
    for (const auto& text : english) {
      if (auto own = lines.find(text.source); own != lines.end())
        line = own->second;
      else
        tell(file, line + 1, "here a translation is missing", text.source);
    }
  }
  return mistakes;
}

}  // namespace Pack
