/*
 * Checks the lookup of texts and prices by language, number marks, text widths and the built-in
 * texts. The current language is shared by the whole program and also stored in PlayerPrefs. The
 * fixture therefore sets it back when a test ends, and the tests change it through
 * LocalModel::ChangeLanguage.
 */
#include "GameTest.h"
#include "engine/base/Format.h"
#include "framework/base/runtime/PlayerPrefs.h"
#include "game/core/text/LocalDefaultTextManager.h"
#include "game/core/text/LocalModel.h"
#include "game/core/text/Text.h"

namespace App::Runtime {
namespace {

using Kestrel::Core::Storage::PlayerPrefs;

class TextsTest : public GameTest {
 protected:
  TextsTest() {
    GameArchitecture::Members = [](GameArchitecture& game) {
      game.RegisterModel<ILocalModel>(std::make_shared<LocalModel>());
    };
    Game();
    // Columns left out here count as empty, which is what sends a lookup to its fallback.
    UseTables({{"tbtexttable", R"([{"Key": "开始", "OriginText": "开始！", "Eng": "Start", "RU": "Начать"}])"},
               {"localmoney", R"([{"Id": "648", "Chn": "648元", "Eng": "$99", "JP": "¥9800"}])"}});
  }
  ~TextsTest() override { LocalModel::ChangeLanguage(LanguageType::Chs); }  // for the tests that follow
};

TEST_F(TextsTest, LooksUpInTheCurrentLanguage) {
  EXPECT_EQ(Text("开始"), "开始！") << "Chinese, whatever the device speaks";
  // The choice has been stored by now: -1 would mean that there is no entry.
  EXPECT_EQ(PlayerPrefs::GetInt("Language", -1), 0);

  struct Case {
    LanguageType language;
    const char *text, *money;
  };
  // Japanese has no text here and takes the English one, and Russian has no price and takes the
  // English one too. No language, or an unknown one such as 40, shows the key itself, without the
  // mark that the Chinese text adds, but still the English price.
  for (const Case& expected : {Case{LanguageType::Eng, "Start", "$99"}, Case{LanguageType::RU, "Начать", "$99"},
                               Case{LanguageType::JP, "Start", "¥9800"}, Case{LanguageType::No, "开始", "$99"},
                               Case{LanguageType{40}, "开始", "$99"}}) {
    LocalModel::ChangeLanguage(expected.language);
    SCOPED_TRACE(static_cast<int>(expected.language));
    EXPECT_EQ(Text("开始"), expected.text);
    EXPECT_EQ(LocalModel::LocalMoney("648"), expected.money);
    // A key that isn't in the table comes back unchanged, so there is always something to show.
    EXPECT_EQ(Text("none such"), "none such");
    EXPECT_EQ(LocalModel::LocalMoney("6"), "6");
    EXPECT_EQ(Text(""), "");
  }
  // Gives the English text although the current language is still the unknown one.
  EXPECT_EQ(LocalModel::ToEng("开始"), "Start");

  // An empty column isn't a translation: the built-in text is used.
  UseTables({{"tbtexttable", R"([{"Key": "取消", "OriginText": "取消", "Eng": "Cancel"}])"}});
  // The row has an English text, but the built-in Japanese one comes before it.
  LocalModel::ChangeLanguage(LanguageType::JP);
  EXPECT_EQ(Text("取消"), "キャンセル");
}

TEST_F(TextsTest, NumbersHaveTheMarksOfTheLanguage) {
  // Formats a fraction, a grouped number and a string. The string must keep its point in each
  // language.
  auto shown = [](LanguageType language) {
    LocalModel::ChangeLanguage(language);
    return Engine::Format("{0} {1:N0} {2}", 12.5, 2052, "v1.2");
  };
  EXPECT_EQ(shown(LanguageType::GER), "12,5 2.052 v1.2");
  // Russian groups digits with a non-breaking space, written as an escape because it would look
  // like a plain one.
  EXPECT_EQ(shown(LanguageType::RU), "12,5 2\u00a0052 v1.2");
  // Russian is still set here, yet the argument alone is written with a point.
  EXPECT_EQ(Engine::FormatArg(12.5).ToString(), "12.5") << "for files and servers";
  EXPECT_EQ(shown(LanguageType::Chs), "12.5 2,052 v1.2");
}

TEST_F(TextsTest, AnotherAccountReadsTheStoredChoice) {
  LocalModel::ChangeLanguage(LanguageType::Eng);
  // Writes past LocalModel, which goes on with its own value until ClearData makes it read the
  // stored one.
  PlayerPrefs::SetInt("Language", static_cast<int>(LanguageType::RU));
  EXPECT_EQ(LocalModel::Language(), LanguageType::Eng);
  Game().GetInstancesByType<IClearData>().at(0)->ClearData();
  EXPECT_EQ(LocalModel::Language(), LanguageType::RU);
}

TEST_F(TextsTest, CountsColumns) {
  // Chinese, Korean and Japanese characters count 2 and Latin letters 1, so "한a" is 2 + 1 = 3. The
  // emoji counts 4, and the full-width letter just 1.
  for (const auto& [text, width] :
       std::map<std::string, int>{{"", 0}, {"ab", 2}, {"公会", 4}, {"한a", 3}, {"ひ", 2}, {"😀", 4}, {"Ａ", 1}})
    EXPECT_EQ(LocalModel::GetGlobalStringLength(text), width) << text;
  // In Chinese the limit is halved and rounded down, 7 / 2 = 3; in French it stays.
  EXPECT_EQ(LocalModel::SwitchCharLengh(7), 3);
  LocalModel::ChangeLanguage(LanguageType::FR);
  EXPECT_EQ(LocalModel::SwitchCharLengh(7), 7);
}

// Needs neither a game nor tables. Without a language the English text is used. "Other" has just a
// Japanese text, so Russian finds no English one to fall back on and gets the key.
TEST(LocalDefaultTextManager, AnswersBeforeTheTables) {
  using Texts = LocalDefaultTextManager;
  EXPECT_EQ(Texts::GetAllKeys().front(), "Loading");
  EXPECT_EQ(Texts::GetText("Loading", LanguageType::RU), "Загрузка...");
  EXPECT_EQ(Texts::GetText("Loading", LanguageType::No), "Loading...");
  EXPECT_EQ(Texts::GetText("none such", LanguageType::RU), "none such");
  Texts::AddText("Other", {{LanguageType::JP, "ほか"}});
  EXPECT_EQ(Texts::GetText("Other", LanguageType::JP), "ほか");
  EXPECT_EQ(Texts::GetText("Other", LanguageType::RU), "Other");
}

}  // namespace
}  // namespace App::Runtime
