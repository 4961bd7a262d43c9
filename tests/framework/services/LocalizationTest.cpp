/*
 * Checks that texts are looked up in the current language, that a change of language reaches
 * listeners and widgets, and that three file formats load into the same map. The fixture points
 * the shared LocalizationManager at a folder of its own, so files have to be written before a
 * language is chosen.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "framework/services/localization/LocalizationManager.h"
#include "framework/services/localization/LocalizationObject.h"

namespace Kestrel::Core::Localization::Runtime {
namespace {

class LocalizationTest : public testing::Test {
 protected:
  LocalizationTest() {
    std::filesystem::create_directories(folder);
    texts.path = folder + "{0}.csv";
    texts.languages = {"English", "ChineseSimplified"};
  }
  ~LocalizationTest() override { std::filesystem::remove_all(folder); }
  std::string Write(const std::string& name, std::string_view text) const {
    std::ofstream(folder + name) << text;
    return folder + name;
  }
  // The process id keeps test runs side by side apart, and names are appended directly, so the
  // final slash is needed.
  const std::string folder = testing::TempDir() + "localization_test_" + std::to_string(getpid()) + "/";
  Engine::Loop loop;
  LocalizationManager& texts = LocalizationManager::Instance();
};

// French is not offered, so English is loaded and still counts as a change. Two switches make
// three, and choosing English again adds none. An empty text counts as missing, and carriage
// returns are dropped.
TEST_F(LocalizationTest, SwitchesLanguages) {
  Write("English.csv", "ok,Fine,a remark\n\nno comma\nempty,\r\nok,Good\r\n");
  Write("ChineseSimplified.csv", "ok,好");
  int changes = 0;
  texts.OnLanguageChanged.Add([&] { ++changes; });
  texts.ChangeLanguage("French");
  EXPECT_EQ(texts.GetLocalizationValue("ok"), "Good") << "the default, and the last text of the key";
  EXPECT_EQ(texts.GetLocalizationValue("empty"), "<Missing>");
  texts.SwitchLanguage();
  EXPECT_EQ(texts.GetLocalizationValue("ok"), "好");
  texts.SwitchLanguage();
  EXPECT_EQ(texts.CurrentLanguage(), "English");
  texts.ChangeLanguage("English");
  EXPECT_EQ(changes, 3);
}

TEST_F(LocalizationTest, WidgetsFollowTheLanguage) {
  using Kestrel::Localization::Runtime::LocalizationObject;
  Write("English.csv", "ok,Fine");
  Write("ChineseSimplified.csv", "ok,好");
  texts.ChangeLanguage("English");
  auto& text = Engine::SceneObject::Create("Text").Add<Engine::Text>();
  text.Object().Add<LocalizationObject>().key = "ok";
  loop.Step();
  EXPECT_EQ(text.text, "Fine");
  // The switch alone updates the widget, without a step. After the destruction below, another
  // switch must not reach the dead text.
  texts.SwitchLanguage();
  EXPECT_EQ(text.text, "好");
  text.Object().Destroy();
  loop.Step();
  texts.SwitchLanguage();
}

TEST_F(LocalizationTest, ReadsEachForm) {
  using Texts = LocalizationManager::Texts;
  Texts expected{{"ok", "Fine, thanks"}};
  EXPECT_EQ(texts.LoadStringsFile(Write("a.strings", "// texts\n\"ok\" = \"Fine, thanks\";\n\"broken\" = \n")),
            expected);
  EXPECT_EQ(texts.LoadJsonFile(Write("a.json", R"({"items": [{"key": "ok", "value": "Fine, thanks"}]})")), expected);
  Engine::Log::Capture log;
  // Broken JSON and a missing file give an empty map and do not throw.
  EXPECT_EQ(texts.LoadJsonFile(Write("b.json", "{")), Texts());
  EXPECT_EQ(texts.LoadCSVFile(folder + "none.csv"), Texts());
  EXPECT_TRUE(log.Has("File not found: " + folder + "none.csv"));
}

}  // namespace
}  // namespace Kestrel::Core::Localization::Runtime
