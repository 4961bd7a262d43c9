/*
 * Checks loading, instantiating and unloading through the static ResManager, and updates fetched
 * from a local HTTP server. Requests return at once and finish while the loop steps, so tests run
 * the loop until a result is there. ResourceTest supplies a few assets by key and label, and
 * UpdateTest adds a newer catalogue on a server that can break off transfers.
 */
#include "../../LocalServer.h"
#include "Content.h"
#include "framework/services/resources/ResManager.h"

namespace {

using Engine::Bytes, Engine::Ref, Engine::SceneObject, Engine::Template;
using Kestrel::Core::Manager::LoadSceneMode, Kestrel::Core::Manager::ResManager;

struct ResourceTest : ContentTest {
  // Rules and Card share the label "Com" and Battle has none, which the label tests count on. A
  // test that adds assets calls Open again afterwards.
  ResourceTest() {
    Own("Rules", "text", "be kind", {"Com"});
    Own("Card", "template", "<Card/>", {"Com"});
    Own("Battle", "template", R"(<Battle space="world"><Node name="wall"/></Battle>)");
    Open();
  }
  template <class T = Bytes>
  std::shared_ptr<T> Load(const std::string& key) {
    return loop.RunUntilDone(ResManager::LoadAssetAsync<T>(key));
  }
};

// Four requests for one key lead to one load and one loaded event, which comes before the
// callbacks. A request for the wrong type gets null without disturbing the others.
TEST_F(ResourceTest, OneLoadServesEverybody) {
  std::string told;
  ResManager::OnAssetLoaded().Add([&](const std::string& key) { told += "loaded " + key; });
  std::shared_ptr<Bytes> called;
  auto first = ResManager::LoadAssetAsync<Bytes>("Rules"), second = ResManager::LoadAssetAsync<Bytes>("Rules");
  auto other = ResManager::LoadAssetAsync<Template>("Rules");
  ResManager::LoadAssetAsync<Bytes>("Rules", [&](auto asset) {
    called = asset;
    told += ", called";
  });
  EXPECT_TRUE(ResManager::IsLoading("Rules"));
  auto rules = loop.RunUntilDone(first);
  ASSERT_TRUE(rules);
  EXPECT_EQ(rules->Text(), "be kind");
  EXPECT_EQ(rules, loop.RunUntilDone(second));
  EXPECT_EQ(rules, called);
  EXPECT_EQ(loop.RunUntilDone(other), nullptr) << "of another kind";
  EXPECT_EQ(told, "loaded Rules, called");
  EXPECT_EQ(ResManager::LoadedAssetsCount(), 1);

  // For an asset that is already loaded the callback runs before LoadAssetAsync returns, so no
  // step is needed.
  called = nullptr;
  ResManager::LoadAssetAsync<Bytes>("Rules", [&](auto asset) { called = asset; });
  EXPECT_EQ(rules, called) << "inside the call";
}

TEST_F(ResourceTest, MissingKeysGiveNoneAndAreAskedForAnew) {
  int failed = 0;
  ResManager::OnAssetLoadFail().Add([&](auto&) { ++failed; });
  EXPECT_EQ(Load("Nothing"), nullptr);
  bool called = false;
  // A failed key is forgotten, so this starts a second load. The instantiation below joins it,
  // which makes two failures for three requests.
  ResManager::LoadAssetAsync<Bytes>("Nothing", [&](auto asset) { called = !asset; });
  EXPECT_FALSE(loop.RunUntilDone(ResManager::InstantiateAsync("Nothing")));
  EXPECT_TRUE(called);
  EXPECT_EQ(failed, 2);
  EXPECT_FALSE(ResManager::IsLoaded("Nothing") || ResManager::IsLoading("Nothing"));
  ResManager::Unload("Nothing");
  EXPECT_TRUE(log.Has("Cannot Unload 'Nothing': It is not loading or loaded."));
  EXPECT_EQ(loop.RunUntilDone(ResManager::LoadSceneAsync("Nothing")), nullptr);
}

TEST_F(ResourceTest, AReaderThatThrowsAnythingEndsTheLoad) {
  struct Odd {};
  Engine::Assets::Current().AddKind<Odd>(
      "odd", [](auto&, auto) -> std::shared_ptr<Odd> { throw std::out_of_range("a broken file"); });
  Own("Odd", "odd", "?");
  Open();
  // The second round shows that the exception did not leave the key marked as loading.
  for (int i = 0; i < 2; ++i) EXPECT_EQ(loop.RunUntilDone(ResManager::LoadAssetAsync<Odd>("Odd")), nullptr);
  EXPECT_FALSE(ResManager::IsLoading("Odd"));
  EXPECT_TRUE(log.Has("a broken file"));
}

TEST_F(ResourceTest, UnloadingWhileItLoadsEndsTheLoadWithNone) {
  auto first = ResManager::LoadAssetAsync<Bytes>("Rules");
  ResManager::Unload("Rules");
  auto second = ResManager::LoadAssetAsync<Bytes>("Rules");
  EXPECT_EQ(loop.RunUntilDone(first), nullptr);
  EXPECT_TRUE(loop.RunUntilDone(second));
  // These steps give the abandoned first load time to come to its end, which must not remove what
  // the second one loaded.
  Steps(3);
  EXPECT_TRUE(ResManager::IsLoaded("Rules"));
  auto held = second.Result();
  ResManager::Unload("Rules");
  EXPECT_EQ(held->Text(), "be kind") << "those who hold it may go on using it";
}

// Live instances are counted per key, and the asset is unloaded when the count reaches zero.
// Destruction shows in the count after a step.
TEST_F(ResourceTest, TheLastInstanceTakesTheAssetAlong) {
  auto first = loop.RunUntilDone(ResManager::InstantiateAsync("Card"));
  first->SetPosition({1, 2, 0});
  Ref<SceneObject> second;
  ResManager::InstantiateAsync("Card", first, [&](auto made) { second = made; });
  ASSERT_TRUE(second) << "inside the call";
  EXPECT_EQ(second->Parent(), first.Get());
  // The parent stands at (1, 2, 0), yet the new object reports a position of zero.
  EXPECT_EQ(second->Position(), Engine::Vector3());
  EXPECT_EQ(ResManager::InstantiatedCount("Card"), 2);
  second->Destroy();
  loop.Step();
  EXPECT_EQ(ResManager::InstantiatedCount("Card"), 1);
  EXPECT_TRUE(ResManager::IsLoaded("Card"));
  first->Destroy();
  loop.Step();
  EXPECT_FALSE(ResManager::IsLoaded("Card") || ResManager::IsInstantiated("Card"));

  // Without automatic release the asset outlives its last instance, and Unload is what removes it,
  // together with the instances that still live.
  ResManager::AutoReleaseInstantiatedAssets() = false;
  first = loop.RunUntilDone(ResManager::InstantiateAsync("Card"));
  first->Destroy();
  loop.Step();
  EXPECT_TRUE(ResManager::IsLoaded("Card") && ResManager::IsInstantiated("Card"));
  first = loop.RunUntilDone(ResManager::InstantiateAsync("Card"));
  ResManager::Unload("Card");
  loop.Step();
  EXPECT_FALSE(first);
}

// Additive loading leaves the existing object alone. The default mode replaces it, and the old
// reference turns null after a step.
TEST_F(ResourceTest, ScenesReplaceOthersOrStandBesideThem) {
  Ref<SceneObject> old = SceneObject::Create("old");
  ASSERT_TRUE(loop.RunUntilDone(ResManager::LoadSceneAsync("Battle", LoadSceneMode::Additive)));
  EXPECT_TRUE(old && Engine::Scenes::Current().FindObject("wall"));
  loop.RunUntilDone(ResManager::UnloadSceneAsync("Battle"));
  EXPECT_FALSE(Engine::Scenes::Current().FindObject("wall"));
  ASSERT_TRUE(loop.RunUntilDone(ResManager::LoadSceneAsync("Battle")));
  loop.Step();
  EXPECT_FALSE(old);
  EXPECT_TRUE(Engine::Scenes::Current().FindObject("wall"));
}

TEST_F(ResourceTest, LabelsLoadWholeAndTakeNothingFromOthers) {
  EXPECT_EQ(loop.RunUntilDone(ResManager::LoadAssetsByLabelAsync<Bytes>("Com")).size(), 2);
  auto card = Load<Template>("Card");
  EXPECT_TRUE(card);
  // Rules carries the label too but is no template, so it is left out of the result.
  EXPECT_EQ(loop.RunUntilDone(ResManager::LoadAssetsByLabelAsync<Template>("Com")), std::vector{card});
  // Card was also loaded by its own key, so releasing the label does not take it away.
  ResManager::UnloadByLabel("Com");
  EXPECT_TRUE(ResManager::IsLoaded("Card"));
  ResManager::UnloadByLabel("  ");
  EXPECT_TRUE(log.Has("Label cannot be empty."));
}

TEST_F(ResourceTest, SizesInMegabytes) {
  // A megabyte is 1048576 bytes here: 123456789 / 1048576 is 117.738, shown as "117.74", and 5000
  // bytes round down to "0.00".
  for (auto [bytes, text] : {std::pair{0, "0.00"}, {5000, "0.00"}, {1048576, "1.00"}, {123456789, "117.74"}})
    EXPECT_EQ(ResManager::ByteToM(bytes), text);
}

/// Newer content, on a server.
struct UpdateTest : ResourceTest {
  LocalServer server;
  // Guards served and broken, which the server's handler and the test both use.
  std::mutex lock;
  std::map<std::string, std::string> served;
  int broken = 0;  // transfers that will still break off in the middle

  UpdateTest() {
    std::string address = server.Begin([this](const auto& request, auto& reply) {
      std::lock_guard guard(lock);
      reply.body() = served[request.target().substr(1)];
      // Returning false breaks the transfer off. The catalogue is tested first, so it is never
      // broken and does not use up the count. Good transfers push broken below zero, so a test has
      // to assign it, not add to it.
      return request.target() == "/catalog.json" || broken-- <= 0;
    });
    Open(address + "/catalog.json");
    Serve("2", {});
  }
  // The handler uses members declared after the server, which are destroyed before it, so the
  // server has to end here first. One test has ended it already, so End is called twice there.
  ~UpdateTest() override { server.End(); }
  struct File {
    std::string kind, bytes;
  };
  // Every call starts from the fixture's own entries, not from what was served before, and
  // replaces those with the same key. Files from an earlier call therefore drop out of the
  // catalogue.
  void Serve(const std::string& version, const std::map<std::string, File>& files) {
    std::lock_guard guard(lock);
    Engine::Catalog newer{version, catalog.entries};
    for (auto& [key, file] : files) {
      std::erase_if(newer.entries, [&](auto& entry) { return entry.key == key; });
      newer.entries.push_back(Entry(key, file.kind, file.bytes, {"Com"}));
      served[key] = file.bytes;
    }
    served["catalog.json"] = Engine::Json::Text(newer);
  }
};

TEST_F(UpdateTest, FetchesWhatIsNewAndTellsFailureFromSuccess) {
  EXPECT_FALSE(loop.RunUntilDone(ResManager::CheckUpdate()).hasUpdate) << "nothing to download";

  // 3 << 20 is 3145728 bytes, hence "3.00" as the size. Random content is not needed, just a
  // length that differs from the old text.
  std::string text(3 << 20, 'x');
  Serve("3", {{"Rules", {"text", text}}});
  auto update = loop.RunUntilDone(ResManager::CheckUpdate());
  EXPECT_TRUE(update.hasUpdate);
  EXPECT_EQ(update.size, "3.00");
  EXPECT_EQ(loop.RunUntilDone(ResManager::GetDownloadSize({"Com", "Rules"})), 3 << 20) << "each file counts once";

  std::vector<std::string> progress;
  std::vector<bool> ends;
  ResManager::ProgressEvent() = [&](float fraction, const std::string& shown) {
    EXPECT_TRUE(fraction >= 0 && fraction <= 1);
    progress.push_back(shown);
  };
  ResManager::CompletionEvent() = [&](bool good) { ends.push_back(good); };
  {
    std::lock_guard guard(lock);
    // The next file transfer fails and the one after it succeeds, which is why the two completion
    // events are false and then true.
    broken = 1;
  }
  EXPECT_FALSE(loop.RunUntilDone(ResManager::DownloadAssets({"Com"})));
  ASSERT_FALSE(progress.empty());
  EXPECT_EQ(progress.front(), "0.00MB/3.00MB");
  EXPECT_EQ(Load("Rules")->Text(), "be kind") << "the old text until the new one is whole";
  // The old text is still loaded, and without this the Load after the download would return it
  // again.
  ResManager::Unload("Rules");

  EXPECT_EQ(loop.RunUntilDone(ResManager::GetDownloadSize({"Com"})), 3 << 20) << "still missing";
  progress.clear();
  // The second argument switches the progress text from megabytes to a percentage.
  EXPECT_TRUE(loop.RunUntilDone(ResManager::DownloadAssets({"Com", "Rules"}, true)));
  EXPECT_TRUE(!progress.empty() && progress.front().ends_with("%"));
  EXPECT_EQ(ends, (std::vector{false, true}));
  EXPECT_EQ(Load("Rules")->Text(), text);
  EXPECT_EQ(loop.RunUntilDone(ResManager::GetDownloadSize({"Com"})), 0);
}

TEST_F(UpdateTest, SpritesThatWereMissedAreThereAfterIt) {
  // This lookup fails before the update, and the failure must not be remembered: the same name has
  // to be found once the atlas and its page have arrived.
  EXPECT_FALSE(Engine::SpriteSource()("Icons/gem"));
  auto page = Engine::Pixels(2, 2).EncodePng();
  Engine::AtlasFile icons{{"Page"}, {{.name = "gem", .width = 1, .height = 1}}};
  Serve("3", {{"Icons", {"atlas", Engine::Json::Text(icons)}}, {"Page", {"texture", {page.begin(), page.end()}}}});
  loop.RunUntilDone(ResManager::CheckUpdate());
  ASSERT_TRUE(loop.RunUntilDone(ResManager::DownloadAssets({"Com"})));
  EXPECT_TRUE(Engine::SpriteSource()("Icons/gem"));
}

TEST_F(UpdateTest, AServerThatIsGoneIsAnError) {
  server.End();
  EXPECT_THROW(loop.RunUntilDone(ResManager::CheckUpdate()), Engine::AssetError);
  EXPECT_TRUE(Load("Rules"));
}

}  // namespace
