/*
 * Checks that images, skeletons and fonts are taken from packed content without disturbing what is
 * on screen when a load fails or is cancelled. The fixture packs a small atlas and a skeleton,
 * then opens them. Loads finish only as the loop runs, so a test starts them, calls Steps and then
 * looks at the target and at the number of callbacks.
 */
#include "../../framework/services/Content.h"
#include "engine/draw/Typography.h"
#include "engine/skeleton/Skeleton.h"
#include "game/core/loading/ImageUtility.h"
#include "game/core/loading/SkeletonUtility.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime {
namespace {

using Engine::SceneObject;

struct LoadingTest : ContentTest {
  LoadingTest() {
    auto png = Engine::Pixels(2, 2).EncodePng();
    Own("Icons.png", "texture", {reinterpret_cast<const char*>(png.data()), png.size()});
    Own("Icons", "atlas", R"({"pages": ["Icons.png"], "sprites": [{"name": "Red", "width": 2, "height": 1}]})");
    // The order of the animations matters, as they are also played by index: idle is 0, run 1 and
    // bite 2.
    Own("Wolf", "skeleton", "part body\nanimation idle 2\nanimation run 0.5\nanimation bite 1\n");
    Open();
  }
  ~LoadingTest() override { LocalModel().ClearData(); }
  // Both are references to components owned by their scene objects. They are created after the
  // base fixture and before the constructor's body.
  Engine::Image& image = SceneObject::Create("Image").Add<Engine::Image>();
  Engine::SkeletonGraphic& figure = SceneObject::Create("Figure").Add<Engine::SkeletonGraphic>();
};

TEST_F(LoadingTest, ImagesKeepWhatTheyShowUntilThereIsMore) {
  int calls = 0;
  // Accepts whatever arguments a loader passes, so one counter fits different callbacks.
  auto count = [&calls](auto&&...) { ++calls; };
  image.Object().SetActive(false);
  ImageUtility::LoadImageSpriteByRes(&image, "Icons", "Red", count);
  ImageUtility::LoadImageSpriteByRes(&image, "Icons", "", count);
  ImageUtility::LoadImageSpriteByRes(nullptr, "Icons", "Red", count);
  // Nothing has loaded yet. The object is switched on together with its new sprite, so it doesn't
  // appear without one.
  EXPECT_FALSE(image.Object().IsActiveSelf());
  Steps(5);
  ASSERT_TRUE(image.sprite);
  EXPECT_EQ(image.sprite->name, "Red");
  EXPECT_TRUE(image.Object().IsActiveSelf());

  loop.RunUntilDone(ImageUtility::LoadImageSpriteByResAsync(&image, "Icons", "None such"));
  ImageUtility::LoadImageSpriteByRes(&image, "Nowhere", count);
  Steps(5);
  EXPECT_EQ(image.sprite->name, "Red");
  // Only the load that brought a sprite called back; an empty name, a null image and missing
  // resources stay silent.
  EXPECT_EQ(calls, 1);

  Engine::CancelToken token;
  token.Cancel();
  ImageExtension::SetImage(&image, "Icons", "None such", true, count, token);
  Steps(5);
  EXPECT_TRUE(image.sprite) << "the load was cancelled";
  // Unlike the loaders above, SetImage clears the image when the sprite is missing, and still
  // calls back. The cancelled call before it did neither.
  ImageExtension::SetImage(&image, "Icons", "None such", false, [&] { ++calls; });
  Steps(5);
  EXPECT_FALSE(image.sprite);
  EXPECT_EQ(calls, 2);
}

TEST_F(LoadingTest, SkeletonsPlayOnceTheyAreThere) {
  int calls = 0;
  auto count = [&calls] { ++calls; };
  Engine::CancelToken cancelled;
  SkeletonUtility::LoadSkeletonDataAssetAndPlay(&figure, "Wolf", "run", true, count, cancelled);
  // Cancelling after the start but before the first step must keep the skeleton from being set and
  // the callback from running.
  cancelled.Cancel();
  SkeletonUtility::LoadSkeletonDataAssetAndPlay(&figure, "", "run", true, count);
  SkeletonUtility::LoadSkeletonDataAssetAndPlay(&figure, "Nowhere", "run", true, count);
  Steps(5);
  EXPECT_FALSE(figure.Data());
  EXPECT_EQ(SkeletonUtility::PlayAnimationByIndex(&figure), 0);

  figure.Object().SetActive(false);
  SkeletonUtility::LoadSkeletonDataAssetAndSetSkinAndPlay(&figure, "Wolf", "run", true, "", count);
  Steps(5);
  EXPECT_EQ(figure.Current(), "run");
  EXPECT_TRUE(figure.Object().IsActive());
  EXPECT_EQ(calls, 1);
  // Index 3 is past the last animation: the result is 0 and the current one plays on. A valid
  // index returns the duration.
  EXPECT_EQ(SkeletonUtility::PlayAnimationByIndex(&figure, 3), 0);
  EXPECT_EQ(figure.Current(), "run");
  EXPECT_EQ(SkeletonUtility::PlayAnimationByIndex(&figure, 1), 0.5f);
  EXPECT_EQ(SkeletonUtility::GetAnimationByName(figure, "bite")->duration, 1);
}

TEST_F(LoadingTest, StartsWithTheLanguagesFontAndWords) {
  // The fallback fonts are shared by the whole process, so the former ones are put back at the
  // end.
  auto former = Engine::FontFallbacks::Shared().Get();
  auto bytes = Engine::ReadFile("/usr/share/fonts/truetype/wqy/wqy-microhei.ttc");
  if (!bytes) GTEST_SKIP() << "no font here";
  std::string_view font(reinterpret_cast<const char*>(bytes->data()), bytes->size());
  for (const char* name : {"Latin", "Chinese", "Russian"}) Own(name, "font", font);
  Own("GeneralConfig", "text", R"({"fallbackFont_ENG": "Latin", "fallbackFont_CHS": "Chinese",
                                   "fallbackFont_Russian": "Russian", "fallbackFont_JAP": "Chinese"})");
  Own("ChineseWords", "text", "敌人 城墙\n");
  // Content added after the fixture's own Open needs a second one.
  Open();
  auto fonts = [] {
    std::string names;
    for (auto& font : Engine::FontFallbacks::Shared().Get()) names += font->name + " ";
    return names;
  };
  LocalModel::ChangeLanguage(LanguageType::Eng);
  loop.RunUntilDone(LocalModel::Config());
  // The chosen language's font comes first. Chinese is listed once although two languages name it,
  // and Russian joins when its language is chosen.
  EXPECT_EQ(fonts(), "Latin Chinese ");
  // The word list keeps 城墙 together but allows a break between 敌人 and 城墙.
  EXPECT_TRUE(Engine::IsInsideWord(U'城', U'墙') && !Engine::IsInsideWord(U'人', U'城'));
  LocalModel::ChangeLanguageAndFont(LanguageType::RU);
  EXPECT_EQ(fonts(), "Russian Latin Chinese ");
  LocalModel::ChangeLanguage(LanguageType::Chs);  // for the tests that follow
  Engine::FontFallbacks::Shared().Set(former);
}

}  // namespace
}  // namespace App::Runtime
