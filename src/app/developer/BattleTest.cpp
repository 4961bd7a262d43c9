/*
 * Prepares a battle without the start-up procedures: it sets test mode, loads the settings and the
 * tables, announces them and opens two views.
 */
#include "app/developer/BattleTest.h"

#include "app/settings/AppPreferences.h"
#include "battle/core/Battle.h"
#include "config/ConfigManager.h"
#include "framework/services/resources/ResManager.h"
#include "game/core/GameEvents.h"
#include "game/core/popups/ViewUtility.h"

namespace App::Runtime {

void BattleTest::OnStart() { Startup().Forget(); }

void BattleTest::SetFrameRate(int framesPerSecond) { Engine::Loop::Current().targetFrameRate = framesPerSecond; }

Engine::Task<> BattleTest::Startup() {
  SetFrameRate(30);
  ::Game::Runtime::System::Battle::Battle::Current().IsTestMode = true;
  co_await Kestrel::App::Settings::AppPreferences::Init();
  auto tables = co_await Kestrel::Core::Manager::ResManager::LoadAssetAsync<Engine::Bytes>("AllConfigData");
  // No WithRetry surrounds this, so missing tables end the preparation before the event and the
  // views.
  if (!tables) throw Engine::AssetError("The tables are missing.");
  Kestrel::App::Config::ConfigManager::Load(tables->data);
  // Sent after Load, so listeners can already read the tables, and before the views are opened.
  GetArchitecture().SendEvent<Modules::GameConfigLoadedEvent>();
  // Neither view is awaited, so the second doesn't wait for the first.
  for (const char* name : {"BattleTestView", "GMView"}) View::ViewUtility::OpenView(name).Forget();
}

}  // namespace App::Runtime
