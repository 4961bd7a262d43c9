#pragma once
#include <gtest/gtest.h>

#include <filesystem>

#include "config/Content.h"
#include "engine/storage/Storage.h"

/// The game's tables from `assets`, packed once for all tests of a program.
struct PackedTables {
  std::vector<uint8_t> bytes = Cfg::PackTables(std::filesystem::path("assets"));
  std::string folder = testing::TempDir() + "tables-XXXXXX";  // enough content for a server

  static const PackedTables& Get() {
    static const PackedTables tables;
    return tables;
  }
  PackedTables(const PackedTables&) = delete;
  PackedTables& operator=(const PackedTables&) = delete;

 private:
  PackedTables() {
    EXPECT_TRUE(mkdtemp(folder.data()));
    Engine::WriteFile(folder + "/tables.bin", bytes);
    Engine::WriteFile(folder + "/catalog.json", R"({"entries": [{"key": "AllConfigData", "file": "tables.bin"}]})");
  }
  ~PackedTables() { std::filesystem::remove_all(folder); }
};
