/*
 * Classifies characters by script and answers, from one or two neighbouring characters, where text
 * may be split. `ScriptOf` is the base: the tests for breaks, word starts and known words build on
 * it. `MayBreakBetween` says where a line can break, while `BeginsWord`, `IsWord` and `EndsPhrase`
 * tell more about how characters belong together. The functions keep no state besides a word set
 * built on first use.
 */
#include "engine/draw/Letters.h"

#include <set>
#include <string_view>

namespace Engine {
namespace {

/// Whether it belongs to a script without spaces, or to its punctuation.
bool IsIdeographic(char32_t c) {
  // Part of Hangul lies inside the first range below, but Korean puts spaces between words.
  if (ScriptOf(c) == Script::Hangul) return false;
  return (c >= 0x2E80 && c <= 0xABFF) || (c >= 0xF900 && c <= 0xFAFF) || (c >= 0xFF00 && c <= 0xFFEF) || c >= 0x20000;
}
bool NeverStartsLine(char32_t c) {
  static constexpr std::u32string_view All =
      U",.!?;:)]}%'\"，。、！？；：）】》」』〉〕］｝”’…—～·％‰℃ーぁぃぅぇぉっゃゅょァィゥェォッャュョ々";
  return All.find(c) != All.npos;
}
bool NeverEndsLine(char32_t c) {
  static constexpr std::u32string_view All = U"([{$#（【《「『〈〔［｛“‘￥＄";
  return All.find(c) != All.npos;
}

}  // namespace

Script ScriptOf(char32_t c) {
  struct Range {
    char32_t first, last;
    Script script;
  };
  // Must stay sorted and without overlaps: the first range whose end reaches `c` decides. '@'
  // passes the digits, stops at 'A' to 'Z' and, being below 'A', gets `None`.
  static constexpr Range Ranges[] = {
      {'0', '9', Script::Alphabet},       {'A', 'Z', Script::Alphabet},     {'a', 'z', Script::Alphabet},
      {0xC0, 0x1FFF, Script::Alphabet},   {0x3005, 0x3005, Script::Kanji},  {0x3041, 0x309F, Script::Hiragana},
      {0x30A1, 0x30FF, Script::Katakana}, {0x3130, 0x318F, Script::Hangul}, {0x3400, 0x9FFF, Script::Kanji},
      {0xAC00, 0xD7FF, Script::Hangul},   {0xF900, 0xFAFF, Script::Kanji},  {0x20000, 0x3FFFF, Script::Kanji}};
  for (const Range& range : Ranges)
    if (c <= range.last) return c >= range.first ? range.script : Script::None;
  return Script::None;
}

bool IsSpace(char32_t c) { return c == ' ' || c == '\t' || c == '\n' || c == 0x3000; }

// The order matters: a space permits a break before even a closing mark. Two Latin letters reach
// the last line and stay together, while 天 followed by 1 may be split.
bool MayBreakBetween(char32_t a, char32_t b) {
  if (IsSpace(b)) return false;  // spaces hang at the end of their line
  if (IsSpace(a)) return true;
  if (NeverStartsLine(b) || NeverEndsLine(a)) return false;
  if (a >= '0' && a <= '9' && ScriptOf(b) == Script::Kanji) return false;  // as in 12天
  return IsIdeographic(a) || IsIdeographic(b);
}

bool BeginsWord(char32_t a, char32_t b) {
  Script before = ScriptOf(a), after = ScriptOf(b);
  if (before == Script::None || after == Script::None) return true;
  // Hiragana continues the word before it, as an ending does: in 食べる本 a word begins at 本, but not
  // at べ.
  return after != Script::Hiragana && (before == Script::Hiragana || before != after);
}

bool IsWord(char32_t a, char32_t b) {
  // Not all words, but those that stand on narrow cards, in simplified and in traditional characters.
  static constexpr std::u32string_view All =
      U"英雄伤害敌人星级点数花色黑桃红桃梅花方块提升攻击攻速目标城墙耐久恢复修复修补首领羁绊生效"
      U"命中击退击晕击杀击败点燃减速暴击爆炸陷阱陨石光束飞刃飞羽飞牌长枪石弹炸弹荆棘闪电震波弹射"
      U"跳跃连斩追踪贯穿穿透箭雨战场全体所有随机可能受到更多范围持续几秒概率相同相连变成最近最大"
      U"最小之间脚下召唤招募升级等级奖励装备碎片技能大招神器指挥小丑顺子同花对子有时登上上场容易"
      U"燃烧灼烧反弹机会骰子右边左边消失引爆寒冰掉落光芒一半队伍公会玩家商店挑战章节通关开启解锁"
      U"免费领取获得购买次数活动任务时间属性傷害敵人星級點數紅桃方塊攻擊目標城牆恢復修復修補首領"
      U"羈絆擊退擊暈擊殺擊敗點燃減速暴擊隕石飛刃飛羽飛牌長槍石彈炸彈荊棘閃電彈射跳躍連斬追蹤貫穿"
      U"戰場全體隨機範圍持續幾秒相連變成之間腳下召喚升級等級獎勵裝備指揮順子對子有時上場燃燒灼燒"
      U"反彈機會右邊左邊隊伍公會挑戰章節通關開啟解鎖免費領取獲得購買次數活動任務時間屬性";
  static const auto words = [] {
    std::set<std::u32string_view> set;
    // The text is read in steps of two, so every entry must have exactly two characters; a single
    // odd one would shift all pairs after it. Repeated entries do no harm.
    for (size_t i = 0; i < All.size(); i += 2) set.insert(All.substr(i, 2));
    return set;
  }();
  const char32_t both[] = {a, b};
  return ScriptOf(a) == Script::Kanji && words.contains({both, 2});
}

// Narrower than the marks that can't start a line: 、 is not among them.
bool EndsPhrase(char32_t c) {
  static constexpr std::u32string_view All = U"，。；：！？";
  return All.find(c) != All.npos;
}

}  // namespace Engine
