#pragma once
#include <gtest/gtest.h>

#include <filesystem>

#include "config/ConfigManager.h"
#include "config/Content.h"
#include "engine/core/Loop.h"
#include "engine/storage/Storage.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime {

/// A loop with an empty device, tables of a few rows, and an architecture with only what is tested.
class GameTest : public testing::Test {
 protected:
  GameTest() {
    std::filesystem::remove_all(folder_);
    Engine::SetPersistentFolder(folder_);
    loop.emplace();
  }
  ~GameTest() override {
    GameArchitecture::Members = nullptr;
    loop.reset();
    std::filesystem::remove_all(folder_);
  }

  static void UseTables(const std::map<std::string, std::string>& rows) {
    Kestrel::App::Config::ConfigManager::Load(Cfg::PackTables(rows));
  }
  static GameArchitecture& Game() { return GameArchitecture::Interface(); }

  std::optional<Engine::Loop> loop;

 private:
  const std::string folder_ = testing::TempDir() + "game_core";
};

}  // namespace App::Runtime
