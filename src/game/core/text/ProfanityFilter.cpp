/*
 * Finds listed words in texts by comparing lower-cased code points. Init fills the shared list
 * that Test and Filter read; while it is empty, Test accepts every text and Filter changes none.
 * FilterContinueFigure works without the list.
 */
#include "game/core/text/ProfanityFilter.h"

#include <algorithm>

#include "engine/base/Utf8.h"
#include "framework/base/extensions/StringExtension.h"

namespace App::Runtime {
namespace {

struct Word {
  std::u32string listed, together;  // folded; the second without spaces
};
std::vector<Word> words;

std::u32string Fold(std::string_view text) {
  std::u32string folded = Engine::Utf8::Decode(text);
  for (char32_t& code : folded) code = Engine::Utf8::ToLower(code);
  return folded;
}

}  // namespace

void ProfanityFilter::Init(std::string_view text) {
  words.clear();
  while (!text.empty()) {
    std::string_view line = text.substr(0, text.find_first_of("\r\n"));
    // Also drops the line break; the minimum covers a last line without one. "\r\n" yields an
    // extra empty line, which is skipped below.
    text.remove_prefix(std::min(line.size() + 1, text.size()));
    // A blank word would be found in every text, one of stars in every mask.
    if (Brook::IsNullOrEmptyOrWhiteSpace(line) || line.find_first_not_of('*') == line.npos) continue;
    Word& word = words.emplace_back();
    word.listed = word.together = Fold(line);
    std::erase(word.together, U' ');
  }
}

bool ProfanityFilter::Test(std::string_view text) {
  std::u32string folded = Fold(text);
  return std::ranges::none_of(words, [&](const Word& word) {
    return folded.find(word.listed) != std::u32string::npos || folded.find(word.together) != std::u32string::npos;
  });
}

bool ProfanityFilter::Filter(std::string& text) {
  std::u32string masked = Engine::Utf8::Decode(text), folded = Fold(text);
  bool found = false;
  for (const Word& word : words)
    for (size_t at = 0; (at = folded.find(word.listed, at)) != std::u32string::npos; at += word.listed.size()) {
      masked.replace(at, word.listed.size(), word.listed.size(), U'*');
      // Folding goes code by code, so positions agree in both strings. Masking this one too keeps
      // later words from matching characters already replaced.
      folded.replace(at, word.listed.size(), word.listed.size(), U'*');
      found = true;
    }
  if (found) text = Engine::Utf8::Encode(masked);
  return found;
}

std::string ProfanityFilter::FilterContinueFigure(std::string_view text, int length) {
  std::string masked(text);
  int row = 0;
  for (char& character : masked) {
    // Any other character restarts the count. With length 3, "12345" becomes "12***".
    row = character >= '0' && character <= '9' ? row + 1 : 0;
    if (row > 0 && row >= length) character = '*';
  }
  return masked;
}

}  // namespace App::Runtime
