#pragma once
#include <memory>
#include <string_view>
#include <vector>

/// Which script a character belongs to, where lines may end, and which fonts texts use.
namespace Engine {

class Font;

enum class Script { None, Alphabet, Hangul, Hiragana, Katakana, Kanji };  // punctuation has none
Script ScriptOf(char32_t c);

bool IsSpace(char32_t c);
/// Korean and alphabets break at spaces, Chinese and Japanese between any two letters, but not before closing or after
/// opening marks, nor between a number and what it counts.
bool MayBreakBetween(char32_t a, char32_t b);
/// Whether a Japanese word probably begins at `b`: there are no spaces to tell, but words seldom begin with hiragana or
/// continue in another script.
bool BeginsWord(char32_t a, char32_t b);
/// Sets the words that lines had better not part, separated by white space, for scripts that don't show where words
/// end. Texts on screen keep their lines until they change.
void KeepWordsWhole(std::string_view words);
/// Whether these are neighbours in one of those words.
bool IsInsideWord(char32_t a, char32_t b);
/// Whether it is a mark after which one pauses in Chinese.
bool EndsPhrase(char32_t c);

/// The fonts of the system for texts, in order of preference. In Japanese, kanji have shapes of their own.
std::vector<std::shared_ptr<Font>> TextFonts(bool japanese);

/// Whether all titles in Chinese characters use the font of texts. Where the title font lacks many characters of a
/// language, titles next to each other would otherwise look different.
void DrawTitlesLikeTexts(bool all);

}  // namespace Engine
