/*
 * Tests how content is loaded, updated and kept when something goes wrong, with real files in a
 * temporary folder and a small server in the same program. Own writes what the game ships with,
 * Serve sets what the server offers, and Open connects an Assets object to both and to a cache
 * folder. An update takes three steps in this order: CheckForUpdate fetches the newer catalog,
 * UseUpdate switches to it, and StartDownload brings the files. Until a file has arrived complete
 * and undamaged, the old content goes on serving.
 */
#include "engine/assets/Assets.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "../../LocalServer.h"
#include "engine/base/Json.h"
#include "engine/storage/Storage.h"

using namespace Engine;

namespace {

// SHA-256 of the texts below.
const std::map<std::string, std::string> hashes{
    {"one", "7692c3ad3540bb803c020b3aee66cd8887123234ea0c6e7143c0add73ff431ed"},
    {"two", "3fc4ccfe745870e2c0d99f71f30ff0656c8dedd41cc1d7d3d376b0dbe685e2f3"},
    {"three", "8b5b9db0c13db24256c829aa364aa90c6d2eba318b9232a4ab9313b954d3555f"}};

/// The game's own content in a folder, and a newer version on a server.
struct AssetsTest : testing::Test {
  std::string folder = (std::filesystem::temp_directory_path() / "kestrel-assets-XXXXXX").string();
  Loop loop;
  LocalServer server;
  std::string address;
  std::map<std::string, std::string> served;
  std::map<std::string, int> asked;
  std::string breakOff;  // a file whose first transfer ends in the middle

  AssetsTest() {
    // mkdtemp writes the unique name over the XXXXXX in place, so folder holds the real path from
    // here on.
    EXPECT_TRUE(mkdtemp(folder.data()));
    address = server.Begin([this](const auto& request, auto& reply) {
      std::string name = request.target().substr(1);
      // A request for the rest of a file counts under its own name, such as "b.txt rest", so a
      // test can tell a resumed transfer from a new one.
      ++asked[name + (request.count("Range") ? " rest" : "")];
      reply.body() = served[name];
      if (name != breakOff) return true;
      // Cleared at once, so the break happens a single time and the next request gets through.
      // Returning false ends the transfer early.
      breakOff.clear();
      return false;
    });
  }
  ~AssetsTest() override {
    // The handler uses this object, so the server has to stop before the members are gone.
    server.End();
    std::filesystem::remove_all(folder);
  }

  static std::string Text(std::string version, std::map<std::string, std::string> files) {
    Catalog catalog{std::move(version), {}};
    // Size and hash describe the right text, whatever the server sends later. A text without an
    // entry in hashes throws here.
    for (auto& [key, text] : files)
      catalog.entries.push_back(
          {key, "text", key + ".txt", static_cast<int64_t>(text.size()), hashes.at(text), {}, {}});
    return Json::Text(catalog);
  }
  void Own(std::string version, std::map<std::string, std::string> files) {
    for (auto& [key, text] : files) WriteFile(folder + "/own/" + key + ".txt", text);
    WriteFile(folder + "/own/catalog.json", Text(std::move(version), files));
  }
  void Serve(std::string version, std::map<std::string, std::string> files) {
    // Adds to what is served already: files from an earlier call stay until they are overwritten.
    for (auto& [key, text] : files) served[key + ".txt"] = text;
    served["catalog.json"] = Text(std::move(version), files);
  }
  void Open(Assets& assets) {
    assets.Open({folder + "/own", address + "/catalog.json", folder + "/cache"});
    assets.UseDownloads();
  }
  static std::string Read(Assets& assets, const std::string& key) {
    // Copies the text, because the loaded object may be gone after this line.
    return std::string(assets.LoadNow<Bytes>(key)->Text());
  }
};

TEST_F(AssetsTest, AnUpdateFetchesOnlyWhatChangedAndGoesOnAfterABreak) {
  Own("1", {{"a", "one"}, {"b", "two"}});
  Serve("2", {{"a", "one"}, {"b", "three"}});
  {
    Assets assets;
    Open(assets);
    EXPECT_EQ(Read(assets, "b"), "two");
    ASSERT_TRUE(loop.RunUntilDone(assets.CheckForUpdate()));
    assets.UseUpdate();
    // The empty key stands for the whole content. Only "b" differs, and "three" has 5 bytes.
    EXPECT_EQ(assets.DownloadSize({""}), 5);
    EXPECT_EQ(Read(assets, "b"), "two") << "the old file serves until the new one is here";

    breakOff = "b.txt";
    auto download = assets.StartDownload({""});
    EXPECT_THROW(loop.RunUntilDone(download.task), AssetError);
    EXPECT_FALSE(download.state->error.empty());
  }
  Assets assets;  // another start of the game
  Open(assets);
  EXPECT_EQ(Read(assets, "b"), "two");
  ASSERT_TRUE(loop.RunUntilDone(assets.CheckForUpdate())) << "the rest is still to come";
  assets.UseUpdate();
  auto download = assets.StartDownload({""});
  loop.RunUntilDone(download.task);
  EXPECT_EQ(Read(assets, "b"), "three");
  EXPECT_EQ(asked["a.txt"], 0);
  // The second start asked for the remaining bytes instead of the whole file, so the part from
  // before the break was kept on disk.
  EXPECT_EQ(asked["b.txt rest"], 1);
  EXPECT_FALSE(loop.RunUntilDone(assets.CheckForUpdate()));
}

TEST_F(AssetsTest, WhatBelongsTogetherChangesTogether) {
  Own("1", {{"atlas", "one"}});
  // The content of "moved" exists already under another name. The atlas is listed before the picture that it needs.
  Catalog newer{"2",
                {{"moved", "text", "elsewhere.txt", 3, hashes.at("one"), {}, {}},
                 {"atlas", "text", "atlas.txt", 3, hashes.at("two"), {}, {"picture"}},
                 {"picture", "text", "picture.txt", 5, hashes.at("three"), {}, {}}}};
  // "elsewhere.txt" isn't served: "moved" must be found by its hash among the game's own files.
  served = {{"catalog.json", Json::Text(newer)}, {"atlas.txt", "two"}, {"picture.txt", "three"}};
  Assets assets;
  Open(assets);
  loop.RunUntilDone(assets.CheckForUpdate());
  assets.UseUpdate();
  EXPECT_EQ(Read(assets, "moved"), "one");
  // 3 bytes for the atlas and 5 for the picture that it needs; "moved" isn't part of it.
  EXPECT_EQ(assets.DownloadSize({"atlas"}), 8) << "a key stands for all that it needs";

  breakOff = "picture.txt";
  EXPECT_THROW(loop.RunUntilDone(assets.StartDownload({"atlas"}).task), AssetError);
  EXPECT_EQ(Read(assets, "atlas"), "one") << "the new one has no picture yet";
  loop.RunUntilDone(assets.StartDownload({"atlas"}).task);
  EXPECT_EQ(Read(assets, "atlas"), "two");
  Assets again;
  again.Open({folder + "/own", address + "/catalog.json", folder + "/cache"});
  EXPECT_EQ(Read(again, "atlas"), "one") << "the game starts with what is its own";
  again.UseDownloads();
  EXPECT_EQ(Read(again, "atlas"), "two");

  // The game's own version 3 is newer than the downloaded 2, so opening it empties the cache.
  Own("3", {{"atlas", "one"}});
  Assets later;
  Open(later);
  EXPECT_TRUE(std::filesystem::is_empty(folder + "/cache/files")) << "old downloads go";
}

TEST_F(AssetsTest, DamagedFilesAreNeverUsed) {
  Own("1", {{"a", "one"}});
  Serve("2", {{"a", "two"}});
  // As long as "two", so the size fits and just the hash gives the damage away.
  served["a.txt"] = "owt";
  Assets assets;
  Open(assets);
  loop.RunUntilDone(assets.CheckForUpdate());
  assets.UseUpdate();
  EXPECT_THROW(loop.RunUntilDone(assets.StartDownload({""}).task), AssetError);
  EXPECT_EQ(Read(assets, "a"), "one");

  served["a.txt"] = "two";
  loop.RunUntilDone(assets.StartDownload({""}).task);
  EXPECT_EQ(Read(assets, "a"), "two");
  // Downloads are stored under their hash. This one is damaged after it was checked, and reading
  // it must notice that and fall back to the game's own file.
  WriteFile(folder + "/cache/files/" + hashes.at("two"), "bad");
  EXPECT_EQ(Read(assets, "a"), "one");

  // The file is complete, but can't be read.
  assets.AddKind<int>("text", [](const CatalogEntry&, std::vector<uint8_t> bytes) {
    // Refuses "two" but accepts "one", so the load as int must fall back to the older file, while
    // the load as Bytes still uses the new one.
    if (bytes[0] == 't') throw Error("an odd one");
    return std::make_shared<int>(1);
  });
  loop.RunUntilDone(assets.StartDownload({""}).task);
  EXPECT_EQ(Read(assets, "a"), "two");
  EXPECT_EQ(*assets.LoadNow<int>("a"), 1) << "the game's own";

  Own("3", {{"a", "three"}});  // an update of the game itself
  Assets later;
  Open(later);
  EXPECT_EQ(Read(later, "a"), "three");
}

TEST_F(AssetsTest, ContentThatIsPackedAnewMeanwhileIsGoneOnWith) {
  Own("1", {{"a", "one"}, {"b", "one"}});
  Assets assets;
  Open(assets);
  auto held = assets.LoadNow<Bytes>("a");
  // The files change while Assets is open and "a" is held. New loads must see the new text, and
  // the held object keeps the old one.
  for (auto [version, text] : {std::pair("2", "two"), {"3", "three"}}) {
    Own(version, {{"a", text}, {"b", text}});
    EXPECT_EQ(Read(assets, "b"), text);
    EXPECT_EQ(Read(assets, "a"), text);
  }
  EXPECT_EQ(held->Text(), "one");
  // The damaged file is the game's own and there is no older one to fall back on, so the load
  // fails.
  WriteFile(folder + "/own/b.txt", std::string("damaged"));
  EXPECT_THROW(Read(assets, "b"), AssetError);
}

TEST_F(AssetsTest, RefusesWhatTheServerMustNotName) {
  Own("1", {{"a", "one"}});
  Assets assets;
  Open(assets);
  // The hash and size are fine, but the path leads out of the folder, so the catalog is refused
  // before a file is fetched.
  Catalog evil{"2", {{"a", "text", "../../x", 3, hashes.at("one"), {}, {}}}};
  served["catalog.json"] = Json::Text(evil);
  EXPECT_THROW(loop.RunUntilDone(assets.CheckForUpdate()), AssetError);
  served["catalog.json"] = "<html>";
  EXPECT_THROW(loop.RunUntilDone(assets.CheckForUpdate()), AssetError);
  EXPECT_EQ(Read(assets, "a"), "one");
}

TEST_F(AssetsTest, LoadsAreSharedWhileHeld) {
  Own("1", {{"a", "one"}});
  Assets assets;
  Open(assets);
  auto first = assets.LoadNow<Bytes>("a");
  // Both ways of loading return the same object as long as someone holds it.
  EXPECT_EQ(first, loop.RunUntilDone(assets.Load<Bytes>("a")));
  EXPECT_THROW(assets.LoadNow<Bytes>("nothing"), AssetError);
  // The key exists, but no kind was added that turns a "text" into an int.
  EXPECT_THROW(assets.LoadNow<int>("a"), AssetError);
}

}  // namespace
