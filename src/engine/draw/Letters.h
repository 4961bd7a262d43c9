#pragma once
#include <memory>
#include <vector>

/// What letters are, where a line may end between them, and where they come from.
namespace Engine {

class Font;

enum class Script { None, Alphabet, Hangul, Hiragana, Katakana, Kanji };  // signs have none
Script ScriptOf(char32_t c);

bool IsSpace(char32_t c);
/// Korean and alphabets break at spaces, Chinese and Japanese between any two letters, but not before closing or after
/// opening marks, nor between a number and what it counts.
bool MayBreakBetween(char32_t a, char32_t b);
/// Whether a Japanese word seems to begin at b: it has no spaces, but words seldom begin with hiragana or go on in
/// another script.
bool BeginsWord(char32_t a, char32_t b);

/// The fonts that the system has for texts, in their order. Kanji have shapes of their own in Japanese.
std::vector<std::shared_ptr<Font>> TextFonts(bool japanese);

/// Whether all titles in Chinese letters take the font of texts. Where the title font lacks many letters of a language,
/// neighbours would else differ.
void DrawTitlesLikeTexts(bool all);

}  // namespace Engine
