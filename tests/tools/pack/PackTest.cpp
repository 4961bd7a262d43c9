/*
 * Packs a small temporary project and checks the result, either through Assets as a running game
 * would or by the mistakes that are told. The fixture writes a valid set of sources, each test
 * adds or overwrites some, and Make packs them into the content folder beside them. Make returns
 * complaints about references and rows as a list, while a source it can't work with ends it with
 * an exception. Tests that read the content create a Loop before they open Assets.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "../../../tools/pack/Pack.h"
#include "config/Container.h"
#include "config/Content.h"
#include "config/Tables.h"
#include "config/Texts.h"
#include "engine/audio/Audio.h"
#include "engine/content/Content.h"
#include "engine/storage/Storage.h"

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

/// A small folder of assets, packed and then read as the game reads it.
struct PackTest : testing::Test {
  std::filesystem::path folder;

  PackTest() {
    // mkdtemp writes the unique name over the six X, so it needs a string that can be changed.
    // Every test gets a folder of its own.
    std::string made = (std::filesystem::temp_directory_path() / "kestrel-pack-XXXXXX").string();
    EXPECT_TRUE(mkdtemp(made.data()));
    folder = made;
    // The path covers the whole icon in currentColor, so the color in a recipe decides what every
    // pixel shows.
    Write("icons/set/icons.json", R"({"width": 10, "height": 10, "icons": {"full": {
        "body": "<path fill='currentColor' d='M0 0h10v10H0z'/>"}}})");
    Write("assets/sprites/Colors.txt", "red #ff0000\n");
    // A line that begins with a bar adds a layer to the picture above it. Large is big enough to
    // get a texture apart from the small ones, which a test below relies on.
    Write("assets/sprites/Marks.txt",
          "// Marks\n"
          "Flag 20x10 border 1 2 3 4 | box red\n"
          "Icon 16    pivot 0.5 0    | icon set/full #00ff00\n"
          "  | box #0000ff size 4 at 2 14\n"
          "Large 300 radius 20 | icon More/Dot size 300 mirror\n");
    Write("assets/sprites/More.txt", "Dot 20 | box red size 10 20 at 5 10\n");
    Write("assets/sprites/OldNames.txt", "Old_1 = Marks/Icon key\n");
    // Theme has steps of 0.1 seconds and two steps in a bar. The harp plays the two steps of beat
    // twice, and the taiko fills the same four steps with two notes of two steps each.
    Write("assets/sounds/Sounds.txt",
          "Click synth 0.05 sine 1000\n"
          "beat = C4 E4 |\n"
          "Theme score 0.1 2 harp: beat*2 taiko:80 x:2 x!:2 norm -6 loop\n");
  }
  ~PackTest() override { std::filesystem::remove_all(folder); }

  // Nothing here creates the subfolders, so this relies on WriteFile to do it.
  void Write(const std::string& file, std::string_view text) { WriteFile((folder / file).string(), text); }
  std::vector<std::string> Make() { return Pack::Make(folder / "assets", folder / "content", folder / "icons"); }
  // Reads the color at a place counted from the lower left corner of the sprite. Places outside
  // the sprite are allowed and show what surrounds it in the texture.
  static std::array<int, 4> At(const SpriteRef& sprite, int x, int y) {
    int left = static_cast<int>(sprite->rect.x), bottom = static_cast<int>(sprite->rect.y);
    // The rect counts from the bottom but rows of pixels from the top. In a texture 64 high, the
    // lowest row of a sprite at bottom 10 is row 53.
    const uint8_t* pixel = sprite->texture->GetPixels().At(left + x, sprite->texture->Height() - 1 - bottom - y);
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
  }
};

TEST_F(PackTest, TheGameFindsWhatRecipesDescribe) {
  ASSERT_THAT(Make(), ElementsAre());
  Loop loop;
  auto& assets = Assets::Current();
  assets.Open({.folder = (folder / "content").string()});
  // Sprites and clips are loaded below, which needs these kinds. Tests that only read bytes or ask
  // for keys do without them.
  AddContentKinds(assets);

  auto flag = SpriteSource()("Marks/Flag"), icon = SpriteSource()("Marks/Icon");
  ASSERT_TRUE(flag && icon);
  EXPECT_EQ(flag->rect.width, 20);
  EXPECT_EQ(flag->rect.height, 10);
  // Of the four border numbers in the recipe, the second is the bottom and the fourth the top.
  EXPECT_EQ(flag->borderBottom, 2);
  EXPECT_EQ(flag->borderTop, 4);
  EXPECT_EQ(At(flag, 0, 0), (std::array{255, 0, 0, 255}));
  // This is three pixels left of the flag and three rows above it. Such a margin keeps the colors
  // of neighbours out when the edge is drawn smoothly.
  EXPECT_EQ(At(flag, -3, 12), (std::array{255, 0, 0, 255})) << "the edge goes on around it";
  EXPECT_EQ(icon->pivot.y, 0);
  EXPECT_EQ(At(icon, 8, 8), (std::array{0, 255, 0, 255}));
  // The recipe places the middle of the box at 2 14 from the upper left, so it covers the lowest
  // four rows of the 16, at the left.
  EXPECT_EQ(At(icon, 1, 1), (std::array{0, 0, 255, 255}));

  auto large = SpriteSource()("Marks/Large");
  ASSERT_TRUE(large);
  EXPECT_NE(large->texture, icon->texture) << "small pictures are loaded without the large ones";
  // Dot is red only in its left half. Enlarged to 300 and mirrored, its empty half lies on the
  // left, so 100 is clear and 200 red.
  EXPECT_EQ(At(large, 100, 150)[3], 0);
  EXPECT_EQ(At(large, 200, 150), (std::array{255, 0, 0, 255}));
  EXPECT_EQ(At(large, 299, 0)[3], 0) << "corners are cut round";
  // The left side is missing because the mirrored half doesn't reach it. The round corners don't
  // keep the other three from counting as filled.
  EXPECT_EQ(large->filledSides, RightSide | BottomSide | TopSide);
  const auto &whole = large->texture->GetPixels(), &half = large->texture->GetHalf();
  // Odd widths are rounded up, so 301 would become 151.
  EXPECT_EQ(half.width, (whole.width + 1) / 2);
  EXPECT_EQ(half.data, whole.Halved().data) << "small windows read nothing else";

  auto same = SpriteSource()("OldNames/Old_1");
  ASSERT_TRUE(same);
  // The old name leads to the same place in the same texture and takes no room for a second copy.
  EXPECT_EQ(same->texture, icon->texture);
  EXPECT_EQ(same->rect.x, icon->rect.x);
  EXPECT_EQ(assets.LoadNow<Sprite>("Old_1"), same) << "by its name alone";
  EXPECT_NEAR(assets.LoadNow<AudioClip>("Click")->Length(), 0.05, 0.01);
  // Two bars of two steps at 0.1 seconds make 0.4. A fading last note must not lengthen it, or the
  // loop would pause before it starts again.
  EXPECT_NEAR(assets.LoadNow<AudioClip>("Theme")->Length(), 0.4, 0.001) << "a loop ends with its last bar";
  EXPECT_EQ(assets.Keys("Com"), assets.Keys(""));
}

TEST_F(PackTest, OnlyWhatChangedIsMadeAgain) {
  Make();
  // Finds a picture by the start of its name, since what follows the dash isn't known here. The
  // path is empty if there is none.
  auto picture = [&](std::string_view atlas) {
    for (const auto& entry : std::filesystem::directory_iterator(folder / "content/sprites"))
      if (entry.path().extension() == ".png" && entry.path().stem().string().starts_with(std::string(atlas) + "-"))
        return entry.path();
    return std::filesystem::path();
  };
  auto marks = picture("Marks");
  // An unchanged time of writing shows that the file was left alone, which equal content would
  // not.
  auto written = last_write_time(marks);
  Write("assets/sprites/Other.txt", "Dot 8 | disc red\n");
  Make();
  EXPECT_FALSE(picture("Other").empty());
  EXPECT_EQ(last_write_time(marks), written);
  Write("assets/sprites/Marks.txt", "Icon 8 | box red\n");
  Make();
  EXPECT_FALSE(exists(marks)) << "what is not used any more goes";
}

TEST_F(PackTest, AGameThatRunsMeanwhileFindsOldContentUntilAllIsNew) {
  Write("assets/text/Greeting.txt", "old");
  Make();
  Loop loop;
  auto& assets = Assets::Current();
  assets.Open({.folder = (folder / "content").string()});
  // Loads the text anew at each call. Assets is opened only once, so new content has to be noticed
  // without another Open.
  auto greeting = [&] { return std::string(assets.LoadNow<Bytes>("Greeting")->Text()); };
  Write("assets/text/Greeting.txt", "new");
  // By the time this broken table stops the run, the new text has been dealt with, and still the
  // game must not see it.
  Write("assets/tables/enemy.json", "[");  // tables are packed last
  EXPECT_ANY_THROW(Make());
  EXPECT_EQ(greeting(), "old");
  Write("assets/tables/enemy.json", "[]");
  Make();
  EXPECT_EQ(greeting(), "new");
}

TEST_F(PackTest, WhatAnInterruptionLeavesIsMadeAgain) {
  // The folder now holds a leftover but no finished content. Make must still accept it as its own
  // and not refuse it like a folder with other things.
  Write("content/catalog.json.tmp", "");
  ASSERT_THAT(Make(), ElementsAre());
  // Checks that no sound is empty and, if asked, then empties each one, as a run that broke off
  // while writing might leave them.
  auto sounds = [&](bool empty) {
    for (const auto& sound : std::filesystem::directory_iterator(folder / "content/sounds")) {
      EXPECT_FALSE(is_empty(sound.path())) << sound;
      if (empty) resize_file(sound.path(), 0);
    }
  };
  sounds(true);
  // Without the stamp the last run doesn't count as finished, so files that merely exist must not
  // be taken as done.
  std::filesystem::remove(folder / "content.stamp");
  Make();
  sounds(false);
}

TEST_F(PackTest, AFolderMayBeWrittenWithASlash) {
  // The stamp and the lock stand beside the content folder. Appending their endings to a path with
  // a slash would put them inside it.
  Pack::Make(folder / "assets", folder / "content/", folder / "icons");
  EXPECT_TRUE(exists(folder / "content.stamp"));
  EXPECT_FALSE(exists(folder / "content/.lock"));
}

TEST_F(PackTest, MistakesAreToldWithTheirPlace) {
  // Each case below overwrites the file of the one before, so that just one mistake is left to be
  // found.
  auto make = [this] { Make(); };
  Write("assets/sprites/Bad.txt", "Good 8 | box red\nBad 8\n | icon set/missing\n");
  EXPECT_THAT(make, ThrowsMessage<Pack::Mistake>(HasSubstr("Bad.txt:2: there is no icon 'set/missing'")));
  Write("assets/sprites/Bad.txt", "Bad 330x2160 | box red\n");
  EXPECT_THAT(make, ThrowsMessage<Pack::Mistake>(HasSubstr("Bad.txt:1: '330x2160' is too large")));
  Write("assets/sprites/Bad.txt", "\nBad = Marks/Nothing\n");
  EXPECT_THAT(make, ThrowsMessage<Pack::Mistake>(HasSubstr("Bad.txt:2: no sprite Marks/Nothing")));
  // Bad only uses the picture from Worse, and the mistake is told where it was made.
  Write("assets/sprites/Bad.txt", "Shown 8 | icon Worse/Dot\n");
  Write("assets/sprites/Worse.txt", "\nDot 8 | disc red size big\n");
  EXPECT_THAT(make, ThrowsMessage<Pack::Mistake>(HasSubstr("Worse.txt:2: 'big' is no number")));
  // Mends the sheet, or its mistake would still be there when the sounds are tried.
  Write("assets/sprites/Worse.txt", "Dot 8 | box red\n");
  Write("assets/sounds/Sounds.txt", "\nClick\n");
  EXPECT_THAT(make, ThrowsMessage<Pack::Mistake>(HasSubstr("Sounds.txt:2: Click has no recipe")));
  // The score asks for four steps in a bar, and this bar has two.
  Write("assets/sounds/Sounds.txt", "Theme score 0.1 4 harp: C4 D4 |\n");
  EXPECT_THAT(make, ThrowsMessage<Pack::Mistake>(HasSubstr("Sounds.txt:1: harp: bar 1 has 2 steps")));
  Write("assets/sounds/Sounds.txt", "Theme score 0.1 4 harp: C4 H4\n");
  EXPECT_THAT(make, ThrowsMessage<Pack::Mistake>(HasSubstr("what does 'H4' mean?")));
  // The length begins with the letter O. It is sox that refuses it, and its failure is told with
  // the line of the sound.
  Write("assets/sounds/Sounds.txt", "\nClick synth O.1 sine 1000\n");
  EXPECT_THAT(make, ThrowsMessage<Pack::Mistake>(HasSubstr("Sounds.txt:2: this failed: sox")));
  Write("assets/sounds/Sounds.txt", "");
  // The target is the folder of icons, which was never made by packing, so Make must refuse it.
  EXPECT_THAT([&] { Pack::Make(folder / "assets", folder / "icons", folder / "icons"); },
              ThrowsMessage<Pack::Mistake>(HasSubstr("holds other things")));

  Write("assets/ui/deep/MainView.xml", "<MainView>\n  <Image>\n</MainView>");
  EXPECT_THAT(make, ThrowsMessage<Pack::Mistake>(HasSubstr("MainView.xml:3: Start-end tags mismatch")));
  // From here on references are wrong but the files can be read, so Make returns a list. A sprite
  // named by a placeholder is known only when the view is used and brings no complaint.
  Write("assets/ui/deep/MainView.xml",
        "<MainView sprite=\"Marks/Flag\">\n  <Use template=\"Missing\"/>\n  <Image sprite=\"Marks/Fleg\"/>\n"
        "  <Image sprite=\"${icon}\"/>\n</MainView>");
  Write("assets/skeletons/Pole.txt",
        "part flag Marks/Flag  // not Marks/Old\nskin * flag Marks/F*\nanimation wave\n"
        "  flag sprite 0: Marks/Flag, 1: Marks/Flog, 2: Marks/Flag\n");
  // Mast takes over the parts of Pole, and sail is not among them.
  Write("assets/skeletons/Deck/Mast.txt", "like Pole\npart flag on sail\n");
  EXPECT_THAT(Make(), ElementsAre(HasSubstr("Mast.txt:2: there is no part \"sail\""),
                                  HasSubstr("Pole.txt:3: there is no sprite Marks/Flog"),
                                  HasSubstr("MainView.xml:2: there is no template Missing"),
                                  HasSubstr("MainView.xml:3: there is no sprite Marks/Fleg")));

  // The first condition passes and the second throws, although the files with the complaints above
  // are still there.
  Write("assets/tables/tbfeature.json",
        "[{\"Type\": \"Hero\", \"UnlockConditions\": [{\"$kind\": \"LoginDaysUnlock\"}]},\n"
        " {\"Type\": \"Shop\", \"UnlockConditions\": [{\"$kind\": \"AdvertisementAmountUnlock\"}]}]");
  EXPECT_THAT(make, ThrowsMessage<Cfg::ContentError>(
                        HasSubstr("tbfeature.json:2: nobody can answer AdvertisementAmountUnlock")));
}

TEST_F(PackTest, LanguagesAreJoinedAndCompared) {
  // The key is the original text itself unless this file gives another one, as it does for lv.
  Write("assets/text/Chinese.json", R"({"lv.": "等级"})");
  Write("assets/text/English.json",
        "{\n  \"lv.\": \"Lv.\",\n  \"{0}章\": \"Chapter {0}\",\n  \"第一行\\n<b>第二行</b>\": \"Two <b>lines</b>\",\n"
        "  \"标题\": \"Title\"\n}");
  Write("assets/text/German.json", "{\n  \"lv.\": \"Lv.\",\n  \"{0}章\": \"Kapitel\",\n  \"旧\": \"Alt\"\n}");
  // The default after the equals sign counts as a text that is shown.
  Write("assets/ui/Level.xml", R"(<Level text="${title=标题}"><Text text="lv."/></Level>)");
  Write("assets/tables/items_item.json", "[\n  // 箱子\n  {\"ID\": 1, \"Name\": \"标题\", \"Desc\": \"忘了\"}]");
  // Neighbouring literals are joined as C++ does it, or the key of two lines would not be found.
  Write("code/Level.cpp", "Text(\"第一行\\n\"\n     \"<b>第二行</b>\");");
  auto check = [this] { return Pack::CheckTexts(folder / "assets", {folder / "code"}); };
  EXPECT_THAT(check(), ElementsAre(HasSubstr("English.json:3: nothing shows this text"),
                                   HasSubstr("items_item.json:3: English lacks this text: \"忘了\""),
                                   HasSubstr("German.json:3: the translation has other places"),
                                   HasSubstr("German.json:4: English lacks this text"),
                                   HasSubstr("German.json:4: here a translation is missing: \"第一行"),
                                   HasSubstr("German.json:4: here a translation is missing: \"标题")));

  auto tables = Cfg::LoadTables(Cfg::PackTables(folder / "assets"));
  const auto &level = tables->TbTextTable.Get("lv."), &title = tables->TbTextTable.Get("标题");
  // A text without a translation is kept as an empty string in the tables.
  EXPECT_THAT((std::vector{level.OriginText, level.GER, title.OriginText, title.Eng, title.GER}),
              ElementsAre("等级", "Lv.", "标题", "Title", ""));

  for (const auto& [text, problem] : {std::pair{"{\n\"a\": \"b\"\n\"c\": \"d\"}", "German.json:3: not JSON"},
                                      {"{\"a\": \"b\",\n\"a\": \"c\"}", "German.json:2: stands there twice: a"}}) {
    Write("assets/text/German.json", text);
    EXPECT_THAT([&] { Cfg::ReadTables(folder / "assets"); }, ThrowsMessage<Cfg::ContentError>(HasSubstr(problem)));
  }
}

TEST_F(PackTest, RowsSayWhatTheyCostAndLeaveNoLevelOut) {
  // The costs below refer to this item.
  Write("assets/tables/items_item.json", R"([{"ID": 1}])");
  // A Num of 0 that is written out is fine, but a missing one is told. Level 5 brings no complaint
  // about its number, since each level is compared with the row before it.
  Write("assets/tables/tbrunedivinerlevel.json",
        "[{\"Level\": 1, \"UpgradeCost\": {\"Id\": 1, \"Num\": 0}},\n {\"Level\": 2},\n"
        " {\"Level\": 4, \"UpgradeCost\": {\"Id\": 1}},\n {\"Level\": 5, \"UpgradeCost\": {\"Id\": 1, \"Num\": -5}},\n"
        " {\"Level\": 6, \"UpgradeCost\": {}}]");
  EXPECT_THAT(Make(), ElementsAre(HasSubstr("level.json:2: UpgradeCost is missing, which other rows have"),
                                  HasSubstr("level.json:3: Level 4 stands where 3 should"),
                                  HasSubstr("level.json:3: UpgradeCost says nothing but Id"),
                                  HasSubstr("level.json:4: UpgradeCost has a Num below 0"),
                                  HasSubstr("level.json:5: UpgradeCost is empty")));
}

TEST_F(PackTest, AFileMayHoldManyTemplates) {
  // The rows of both loops are combined: two suits and two sizes make four templates, ShotHearts1
  // to ShotClubs2. Upper and lower case differ, so MARK is replaced while Marks stays.
  Write("assets/battle/Shots.xml", R"(<!-- What flies. -->
<Templates>
  <Each>
    <Row SUIT="Hearts" MARK="Flag"/>
    <Row SUIT="Clubs" MARK="Fleg"/>
    <!-- Both. -->
    <Each>
      <Row BIG="1"/><Row BIG="2"/>
      <ShotSUITBIG space="world">
        <Sprite sprite="Marks/MARK" scale="BIG"/>
      </ShotSUITBIG>
    </Each>
  </Each>
  <Alone/>
</Templates>)");
  Write("assets/tables/enemy.json", R"([{"ID": 7, "Res": "ShotHearts2", "DeadEff": "Nothing"}])");
  Write("assets/tables/skillimpact.json",
        R"([{"ID": 1, "LogicName": "ImpactDamage"}, {"ID": 2, "LogicName": "ImpactDamige"}])");
  // Both sizes of Clubs lack the sprite, but the line they share is told once, as it is numbered
  // in the source.
  EXPECT_THAT(Make(), ElementsAre(HasSubstr("Shots.xml:10: there is no sprite Marks/Fleg"),
                                  HasSubstr("skillimpact.json:1: there is no impact ImpactDamige"),
                                  HasSubstr("enemy.json:1: there is no template Nothing for DeadEff")));
  Loop loop;
  Assets::Current().Open({.folder = (folder / "content").string()});
  // Complaints don't keep templates out: the Clubs are packed although their sprite is missing.
  for (const char* key : {"ShotHearts1", "ShotHearts2", "ShotClubs1", "ShotClubs2", "Alone"})
    EXPECT_TRUE(Assets::Current().Has(key)) << key;
}

}  // namespace
