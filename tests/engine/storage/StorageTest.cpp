/*
 * Checks files, file views and preferences against a real folder that each test gets for itself.
 * Preferences live as long as a Loop: a block with its own Loop stands for one start of the
 * program, and what it sets has to be found by the next. The persistent folder is therefore set in
 * the fixture, before a test creates its first Loop.
 */
#include "engine/storage/Storage.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

using namespace Engine;

namespace {

struct StorageTest : testing::Test {
  std::string folder = (std::filesystem::temp_directory_path() / "kestrel-storage-XXXXXX").string();
  StorageTest() {
    // mkdtemp writes the final name over the X's in place, so `folder` is the real path from here
    // on.
    EXPECT_TRUE(mkdtemp(folder.data()));
    SetPersistentFolder(folder);
  }
  ~StorageTest() override { std::filesystem::remove_all(folder); }
};

TEST_F(StorageTest, FilesAreWrittenWholeOrNotAtAll) {
  WriteFile(folder + "/deep/down/file", "first");
  WriteFile(folder + "/deep/down/file", "second");
  auto bytes = ReadFile(folder + "/deep/down/file");
  ASSERT_TRUE(bytes);
  EXPECT_EQ(std::string(bytes->begin(), bytes->end()), "second");
  EXPECT_FALSE(ReadFile(folder + "/missing"));
  EXPECT_FALSE(ReadFile(folder));

  std::filesystem::create_directory(folder + "/taken");
  // A folder already has this name, so the finished file cannot take its place. The two entries
  // counted below are `deep` and `taken`.
  EXPECT_THROW(WriteFile(folder + "/taken", "x"), Error);
  int left = 0;
  for ([[maybe_unused]] auto& entry : std::filesystem::directory_iterator(folder)) ++left;
  EXPECT_EQ(left, 2) << "nothing half-written stays behind";
  std::ofstream(folder + "/file.tmp") << "what a killed run has left";
  WriteFile(folder + "/file", "new");
  EXPECT_FALSE(ReadFile(folder + "/file.tmp"));
  EXPECT_EQ(ReadFile(folder + "/file")->size(), 3U);
}

TEST_F(StorageTest, AViewStaysWhenAnotherFileTakesThePlace) {
  WriteFile(folder + "/file", "old");
  auto view = FileView::Open(folder + "/file");
  // The new file replaces the old one instead of being written into it, so the open view keeps its
  // bytes.
  WriteFile(folder + "/file", "newer");
  ASSERT_TRUE(view);
  EXPECT_EQ(std::string(view->Bytes().begin(), view->Bytes().end()), "old");
  EXPECT_FALSE(FileView::Open(folder));
  EXPECT_FALSE(FileView::Open(folder + "/none"));
}

TEST_F(StorageTest, SettingsKeepTheirTypesAcrossStarts) {
  {
    Loop loop;
    auto& settings = Preferences::Current();
    settings.SetInt("number", -7);
    // Has to come back as a float, though a whole number could be read as an int.
    settings.SetFloat("whole float", 2);
    settings.SetString("text", "中\n\"x\"");
    settings.SetInt("gone", 1);
    settings.Delete("gone");
  }
  {
    Loop loop;
    auto& settings = Preferences::Current();
    EXPECT_EQ(settings.GetInt("number"), -7);
    EXPECT_EQ(settings.GetFloat("whole float"), 2);
    EXPECT_EQ(settings.GetString("text"), "中\n\"x\"");
    EXPECT_FALSE(settings.Has("gone"));
    EXPECT_EQ(settings.GetInt("text", 5), 5) << "a value of another type counts as absent";
    settings.SetInt("later", 1);
    // Gives the change time to be saved while the loop runs. If it were still pending, the end of
    // this block could write over the broken text below.
    for (int i = 0; i < 200; ++i) loop.Step();
    EXPECT_TRUE(ReadFile(folder + "/preferences.json"));
    std::ofstream(folder + "/preferences.json") << "{broken";
  }
  {
    Loop loop;
    Log::Capture log;
    EXPECT_EQ(Preferences::Current().GetInt("number"), -7) << "as before the last change";
    EXPECT_TRUE(log.Has("damaged"));
    EXPECT_TRUE(ReadFile(folder + "/preferences.json.damaged")) << "for whoever can mend it";
  }
  // Now even the main file is absent, and the values have to come from the copy kept beside it.
  std::filesystem::remove(folder + "/preferences.json");
  Loop loop;
  EXPECT_EQ(Preferences::Current().GetInt("number"), -7) << "the file has vanished";
}

TEST_F(StorageTest, OneOddValueDoesNotCostTheOthers) {
  {
    Loop loop;
    auto& settings = Preferences::Current();
    settings.SetInt("number", 7);
    // The last two bytes begin a UTF-8 character of three bytes and lack the third. JSON has no
    // form for this, nor for the NaN and the infinity below.
    settings.SetString("cut", "a\xE4\xB8");
    settings.SetFloat("none", std::nanf(""));
    settings.SetFloat("endless", INFINITY);
  }
  Loop loop;
  EXPECT_EQ(Preferences::Current().GetInt("number"), 7);
  EXPECT_TRUE(Preferences::Current().GetString("cut").starts_with('a'));
}

}  // namespace
