/*
 * Gives tests a game loop with real content files in a temporary folder of their own. A test adds
 * files with Own, which records them in the catalog in memory, then calls Open, which writes that
 * catalog to disk and opens it, and moves the game on with Steps. Files added after Open are
 * missing from the written catalog.
 */
#pragma once
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/base/Json.h"
#include "engine/content/Content.h"
#include "engine/core/Input.h"
#include "engine/core/Template.h"
#include "engine/storage/Storage.h"
#include "engine/ui/RecyclingList.h"
#include "framework/base/utils/SecurityUtil.h"

/// A running game without a window, with content written by the test.
struct ContentTest : testing::Test {
  // The six X are the pattern mkdtemp needs; it overwrites them in place, so the paths below must
  // be built after that call.
  std::string folder = (std::filesystem::temp_directory_path() / "kestrel-services-XXXXXX").string();
  Engine::Log::Capture log;  // outlives the loop, which may still complain while it ends
  Engine::Loop loop;
  Engine::Catalog catalog{"1", {}};

  ContentTest() {
    EXPECT_TRUE(mkdtemp(folder.data()));
    Engine::SetPersistentFolder(folder + "/player");
    Engine::AddCanvasElements(Engine::Templates::Current());
    Engine::AddContentKinds(Engine::Assets::Current());
  }
  ~ContentTest() override { std::filesystem::remove_all(folder); }

  static Engine::CatalogEntry Entry(const std::string& key, const std::string& kind, std::string_view bytes,
                                    std::vector<std::string> labels) {
    return {key,
            kind,
            key,
            static_cast<int64_t>(bytes.size()),
            Kestrel::Utils::Security::SHA::GetSHA256Hash(bytes, true),
            labels,
            {}};
  }
  /// Adds a file to the game's own content.
  void Own(const std::string& key, const std::string& kind, std::string_view bytes,
           std::vector<std::string> labels = {}) {
    catalog.entries.push_back(Entry(key, kind, bytes, std::move(labels)));
    Engine::WriteFile(folder + "/own/" + key, bytes);
  }
  void Open(const std::string& remoteCatalog = {}) {
    Engine::WriteFile(folder + "/own/catalog.json", Engine::Json::Text(catalog));
    Engine::Assets::Current().Open({folder + "/own", remoteCatalog, folder + "/cache"});
  }
  void Steps(int count) {
    while (count-- > 0) loop.Step();
  }
};
