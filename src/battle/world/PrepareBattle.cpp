/*
 * Fills in the start event that modes share, and makes the function that brings the player back
 * afterwards. PrepareBattle runs before the battle and leaves the enemies to the caller. LeaveTo
 * only stores the destination; the work happens in Leave once the stored function is called, which
 * opens the screens, waits for the lobby to show and then starts its music.
 */
#include "battle/world/PrepareBattle.h"

#include "battle/world/DefaultProviders.h"
#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "framework/services/audio/AudioManager.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/privileges/IPrivilegeSystem.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::Rows;
using App::Runtime::View::ViewUtility;

EnterBattleEvent PrepareBattle(LevelType type) {
  const auto& privileges =
      *App::Runtime::GameArchitecture::Interface().GetSystem<App::Runtime::Modules::IPrivilegeSystem>();
  EnterBattleEvent battle;
  battle.LevelType = type;
  battle.BattleUIType = "NewBattleView";
  // Privileges are read once, here: the numbers and flags stay as they are in this event if a
  // privilege changes later. The providers below, in contrast, look things up when they are asked.
  battle.RecruitRefreshTimes = privileges.GetPrivilegeNum<Cfg::Privilege::BattleRefreshHeroTimes>();
  battle.JokerRefreshTimes = privileges.GetPrivilegeNum<Cfg::Privilege::JokerRefreshTimes>();
  battle.AdRecruitRefreshTimes = Rows().Vertical->AdRecruitRefreshTimes;
  battle.IsCanUseDoubleSpeed = privileges.HasPrivilege<Cfg::Privilege::BattleSpeed2X>();
  battle.IsCanUseTrebleSpeed = privileges.HasPrivilege<Cfg::Privilege::BattleSpeed3X>();
  battle.HeroDataProvider = std::make_shared<DefaultHeroBattleDataProvider>();
  battle.WallDataProvider = std::make_shared<DefaultBattleWallDataCtrl>();
  battle.CommanderDataProvider = std::make_shared<DefaultBattleCommanderDataProvider>();
  battle.TowerDataProvider = std::make_shared<DefaultBattleTowerDataProvider>();
  battle.ArtifactSkillDataProvider = std::make_shared<DefaultBattleArtifactDataProvider>();
  return battle;
}

// A menu view that is open but still fully transparent doesn't count.
static bool IsLobbySeen() {
  return std::ranges::any_of(Kestrel::Core::UI::UIManager::Instance().SortedViews(), [](const auto* view) {
    return ViewUtility::IsInMenu(*view) && view->Controller()->canvasGroup->alpha > 0;
  });
}

// The parameters are taken by value, because the coroutine goes on using them after it has first
// been suspended.
static Engine::Task<> Leave(Cfg::FeatureType tab, std::vector<std::string> views) {
  co_await ViewUtility::OpenView("MenuView", App::Runtime::View::MenuViewParam{.Type = tab});
  for (const std::string& view : views) co_await ViewUtility::OpenView(view);
  // The page of the tab appears a moment later: until then, the covered field stays.
  for (int frames = 30; frames > 0 && !IsLobbySeen(); --frames) co_await Engine::NextFrame();
  Kestrel::Core::Audio::AudioManager::Instance().PlayBGM(Rows().TbAudioConstant->BGMzhujiemian).Forget();
}

// The views are copied for each call, so the function can be called again.
std::function<Engine::Task<>()> LeaveTo(Cfg::FeatureType tab, std::vector<std::string> views) {
  return [tab, views = std::move(views)] { return Leave(tab, views); };
}

}  // namespace Game::Runtime::System::Battle
