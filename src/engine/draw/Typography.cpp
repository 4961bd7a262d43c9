/*
 * Answers, for two neighbouring characters, whether a line may end or a word begin between them.
 * Characters are classed by code point ranges or short lists of marks, and the rules then run in
 * order until one decides. The pairs set by `KeepWordsWhole` are the only state; `MayBreakBetween`
 * doesn't look at them, so a caller that wants words whole has to ask `IsInsideWord` as well.
 */
#include "engine/draw/Typography.h"

#include <set>

#include "engine/base/Utf8.h"

namespace Engine {
namespace {

/// Whether it belongs to a script without spaces, or to its punctuation.
bool IsIdeographic(char32_t c) {
  if (ScriptOf(c) == Script::Hangul) return false;
  return (c >= 0x2E80 && c <= 0xABFF) || (c >= 0xF900 && c <= 0xFAFF) || (c >= 0xFF00 && c <= 0xFFEF) || c >= 0x20000;
}
bool NeverStartsLine(char32_t c) {
  static constexpr std::u32string_view All =
      U",.!?;:)]}%'\"，。、！？；：）】》」』〉〕］｝”’…—～·％‰℃ーぁぃぅぇぉっゃゅょァィゥェォッャュョ々";
  return All.find(c) != All.npos;
}
bool NeverEndsLine(char32_t c) {
  static constexpr std::u32string_view All = U"([{$#（【《「『〈〔［｛“‘￥＄～";
  return All.find(c) != All.npos;
}

std::set<std::pair<char32_t, char32_t>> joined;  // neighbours in the words to keep whole

}  // namespace

Script ScriptOf(char32_t c) {
  struct Range {
    char32_t first, last;
    Script script;
  };
  static constexpr Range Ranges[] = {
      {'0', '9', Script::Alphabet},       {'A', 'Z', Script::Alphabet},     {'a', 'z', Script::Alphabet},
      {0xC0, 0x1FFF, Script::Alphabet},   {0x3005, 0x3005, Script::Kanji},  {0x3041, 0x309F, Script::Hiragana},
      {0x30A1, 0x30FF, Script::Katakana}, {0x3130, 0x318F, Script::Hangul}, {0x3400, 0x9FFF, Script::Kanji},
      {0xAC00, 0xD7FF, Script::Hangul},   {0xF900, 0xFAFF, Script::Kanji},  {0x20000, 0x3FFFF, Script::Kanji}};
  // The ranges must stay in ascending order: the first one that ends at or after `c` decides. ':'
  // comes after '9', so it meets the range of 'A' to 'Z', lies below it and has no script.
  for (const Range& range : Ranges)
    if (c <= range.last) return c >= range.first ? range.script : Script::None;
  return Script::None;
}

bool IsSpace(char32_t c) { return c == ' ' || c == '\t' || c == '\n' || c == 0x3000; }

bool MayBreakBetween(char32_t a, char32_t b) {
  if (IsSpace(b)) return false;  // spaces hang at the end of their line
  // Comes before the test for marks, so a space allows a break even before a closing mark.
  if (IsSpace(a)) return true;
  if (NeverStartsLine(b) || NeverEndsLine(a)) return false;
  if (a >= '0' && a <= '9' && ScriptOf(b) == Script::Kanji) return false;  // as in 12天
  return IsIdeographic(a) || IsIdeographic(b);
}

bool BeginsWord(char32_t a, char32_t b) {
  if (a == U'を') return true;   // always ends a word
  if (a == U'被') return false;  // always begins one
  Script before = ScriptOf(a), after = ScriptOf(b);
  if (before == Script::None || after == Script::None) return true;
  // 食べ物 splits before 物, but not before べ.
  return after != Script::Hiragana && (before == Script::Hiragana || before != after);
}

void KeepWordsWhole(std::string_view words) {
  joined.clear();
  char32_t before = ' ';
  for (char32_t letter : Utf8::Decode(words)) {
    // Pairs are kept, not words: AB and BC together also join all of ABC.
    if (!IsSpace(before) && !IsSpace(letter)) joined.emplace(before, letter);
    before = letter;
  }
}

bool IsInsideWord(char32_t a, char32_t b) { return joined.contains({a, b}); }

bool EndsPhrase(char32_t c) {
  static constexpr std::u32string_view All = U"，。；：！？";
  return All.find(c) != All.npos;
}

}  // namespace Engine
