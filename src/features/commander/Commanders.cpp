/*
 * Plugs the commander feature into the game: its model and system, its screens and widgets, its
 * red dots and the unlock conditions that depend on commanders. AddCommanders does the
 * registering, and EachCommander builds the red dot rules from an event, a path and a question.
 * The rules and conditions look up the system or model when they run, so they answer from the
 * state of that moment.
 */
#include "config/UnlockConditions.h"
#include "features/commander/CommanderModel.h"
#include "features/commander/CommanderSystem.h"
#include "features/commander/screens/CommanderSkillTipsView.h"
#include "features/commander/screens/CommanderSkinUpgradeStarView.h"
#include "features/commander/screens/CommanderSkinView.h"
#include "features/commander/screens/CommanderUpgradePopupView.h"
#include "features/commander/screens/CommanderUpgradeResultView.h"
#include "features/commander/screens/CommanderUpgradeStarView.h"
#include "features/commander/screens/CommanderView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"
#include "game/interfaces/commander/CommanderEvents.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// A red dot for each commander, at `path`/id + `end`.
template <class Event, class Ask>
RedDotRule EachCommander(std::string_view path, std::string_view end, Ask ask) {
  // The lambda copies the string views but not their characters, so path and end must refer to
  // text that outlives the rule, as string literals do.
  return OnEach<Event>([=](const RedDotRule::Game& game, const RedDotRule::Show& show) {
    ICommanderSystem* commanders = game.GetSystem<ICommanderSystem>();
    // Without a commander system the rule ends before it shows anything.
    if (!commanders) return;
    // Each commander gets its own path: id 101 with end "/LevelUp" gives path + "/101/LevelUp".
    // The answer is passed to show even when it's false, not just for commanders that can be
    // upgraded.
    for (const CommanderDbModel& commander : game.GetModel<ICommanderModel>()->GetAllCommanders())
      show(fmt::format("{}/{}{}", path, commander.CfgId, end), ask(*commanders, commander));
  });
}

}  // namespace

void AddCommanders(GameParts& game) {
  game.Model<ICommanderModel, CommanderModel>();
  game.System<ICommanderSystem, CommanderSystem>();
  game.Screen<CommanderSkillTipsView>("CommanderSkillTipsView");
  game.Screen<CommanderSkinUpgradeStarView>("CommanderSkinUpgradeStarView");
  game.Screen<CommanderSkinView>("CommanderSkinView");
  game.Screen<CommanderUpgradePopupView>("CommanderUpgradePopupView");
  game.Screen<CommanderUpgradeResultView>("CommanderUpgradeResultView");
  game.Screen<CommanderUpgradeStarView>("CommanderUpgradeStarView");
  game.Screen<CommanderView>("CommanderView");
  game.Widgets<CommanderInfo, CommanderRoleItem, CommanderSkillItem>();

  // This rule and the skin rule below share COMMANDER_LEVEL, so their different ends keep the two
  // dots of one commander apart.
  game.RedDot(EachCommander<CommanderUpgradeLevelEvent>(
      COMMANDER_LEVEL, "/LevelUp", [](const ICommanderSystem& system, const CommanderDbModel& commander) {
        // False for showTips: the rule runs on an event, for commanders that the player may not be
        // looking at.
        return system.CanUpgradeLevel(commander, false);
      }));
  game.RedDot(EachCommander<CommanderUpgradeStarEvent>(
      COMMANDER_STAR, "", [](const ICommanderSystem& system, const CommanderDbModel& commander) {
        return system.CanUpgradeStar(commander, false);
      }));
  game.RedDot(EachCommander<CommanderSkinUpgradeStarEvent>(
      COMMANDER_LEVEL, "/Skin", [](const ICommanderSystem& system, const CommanderDbModel& commander) {
        // The level test comes first, so a commander at level 0 gets no skin dot and the system
        // isn't asked about it.
        return commander.Level > 0 && system.CanSkinUpgradeStar(commander, false);
      }));
  // The two totals need nothing from the condition's row, so a pointer to the model's getter is
  // enough; the level condition further down needs its CommanderId and so takes a lambda.
  game.Unlock<Cfg::CommanderTotalLevelUnlock>(Of<ICommanderModel>(&ICommanderModel::GetTotalLevel));
  game.Unlock<Cfg::CommanderTotalStarUnlock>(Of<ICommanderModel>(&ICommanderModel::GetTotalStar));
  game.Unlock<Cfg::CommanderLevelUnlock>(
      Of<ICommanderModel>([](const ICommanderModel& commanders, const Cfg::CommanderLevelUnlock& c) {
        const CommanderDbModel* commander = commanders.GetCommander(c.CommanderId);
        // A commander that the model doesn't find counts as level 0, which also avoids a null
        // dereference.
        return commander ? commander->Level : 0;
      }));
}

}  // namespace App::Runtime
