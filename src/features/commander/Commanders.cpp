#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "features/AllFeatures.h"
#include "features/commander/CommanderEvents.h"
#include "features/commander/CommanderModel.h"
#include "features/commander/CommanderSystem.h"
#include "features/commander/ICommanderModel.h"
#include "features/commander/ICommanderSystem.h"
#include "features/commander/artifacts/ArtifactEvents.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "features/commander/artifacts/ArtifactSystem.h"
#include "features/commander/artifacts/IArtifactModel.h"
#include "features/commander/artifacts/IArtifactSystem.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeStarSuccessView.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeView.h"
#include "features/commander/artifacts/screens/ArtifactView.h"
#include "features/commander/screens/CommanderSkillTipsView.h"
#include "features/commander/screens/CommanderSkinUpgradeStarView.h"
#include "features/commander/screens/CommanderSkinView.h"
#include "features/commander/screens/CommanderUpgradePopupView.h"
#include "features/commander/screens/CommanderUpgradeResultView.h"
#include "features/commander/screens/CommanderUpgradeStarView.h"
#include "features/commander/screens/CommanderView.h"
#include "features/heroes/IHeroModel.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// One leaf for each commander, below `path`.
template <class Event, class Ask>
RedDotRule EachCommander(std::string_view path, std::string_view end, Ask ask) {
  return OnEach<Event>([=](const RedDotRule::Game& game, const RedDotRule::Show& show) {
    ICommanderSystem* commanders = game.GetSystem<ICommanderSystem>();
    if (!commanders) return;
    for (const CommanderDbModel& commander : game.GetModel<ICommanderModel>()->GetAllCommanders())
      show(fmt::format("{}/{}{}", path, commander.CfgId, end), ask(*commanders, commander));
  });
}

void ShowArtifacts(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  IArtifactSystem* artifacts = game.GetSystem<IArtifactSystem>();
  if (!artifacts) return;
  for (const ArtifactDbModel& artifact : game.GetModel<IArtifactModel>()->GetAllArtifacts()) {
    auto leaf = [&](Cfg::FeatureType feature) {
      return fmt::format("{}/{}/{}", ARTIFACT, artifact.CfgId, Engine::EnumName(feature));
    };
    show(leaf(Cfg::FeatureType::ArtifactUpgradeLevel), artifacts->IsCanUpLevel(artifact));
    show(leaf(Cfg::FeatureType::ArtifactUpgradeStar), artifacts->IsCanUpStar(artifact));
  }
}

std::string DescribeArtifacts(const UnlockRule::Game&, const Cfg::UnlockCondition& c) {
  auto& condition = static_cast<const Cfg::ArtifactQualityTotalLevelUnlock&>(c);
  return Engine::Format(DescriptionOf(c), Engine::EnumName(condition.QualityType), condition.Level);
}

}  // namespace

void AddCommanders(GameParts& game) {
  game.Model<ICommanderModel, CommanderModel>();
  game.Model<IArtifactModel, ArtifactModel>();
  game.System<ICommanderSystem, CommanderSystem>();
  game.System<IArtifactSystem, ArtifactSystem>();
  game.Screen<ArtifactUpgradeStarSuccessView>("ArtifactUpgradeStarSuccessView");
  game.Screen<ArtifactUpgradeView>("ArtifactUpgradeView");
  game.Screen<ArtifactView>("ArtifactView");
  game.Screen<CommanderSkillTipsView>("CommanderSkillTipsView");
  game.Screen<CommanderSkinUpgradeStarView>("CommanderSkinUpgradeStarView");
  game.Screen<CommanderSkinView>("CommanderSkinView");
  game.Screen<CommanderUpgradePopupView>("CommanderUpgradePopupView");
  game.Screen<CommanderUpgradeResultView>("CommanderUpgradeResultView");
  game.Screen<CommanderUpgradeStarView>("CommanderUpgradeStarView");
  game.Screen<CommanderView>("CommanderView");
  game.Widgets<ArtifactAttrChangeBar, ArtifactInfo, ArtifactItem, ArtifactList, ArtifactSkillInfo, ArtifactUpgradeLevel,
               ArtifactUpgradeStar, CommanderInfo, CommanderRoleItem, CommanderSkillItem>();

  game.RedDot(EachCommander<CommanderUpgradeLevelEvent>(
      COMMANDER_LEVEL, "/LevelUp", [](const ICommanderSystem& system, const CommanderDbModel& commander) {
        return system.CanUpgradeLevel(commander, false);
      }));
  game.RedDot(EachCommander<CommanderUpgradeStarEvent>(
      COMMANDER_STAR, "", [](const ICommanderSystem& system, const CommanderDbModel& commander) {
        return system.CanUpgradeStar(commander, false);
      }));
  game.RedDot(EachCommander<CommanderSkinUpgradeStarEvent>(
      COMMANDER_LEVEL, "/Skin", [](const ICommanderSystem& system, const CommanderDbModel& commander) {
        return commander.Level > 0 && system.CanSkinUpgradeStar(commander, false);
      }));
  game.RedDot(OnEach<ArtifactCanUpLevelOrStarEvent>(ShowArtifacts));
  game.Unlock<Cfg::CommanderTotalLevelUnlock>(Of<ICommanderModel>(&ICommanderModel::GetTotalLevel));
  game.Unlock<Cfg::CommanderTotalStarUnlock>(Of<ICommanderModel>(&ICommanderModel::GetTotalStar));
  game.Unlock<Cfg::CommanderLevelUnlock>(
      Of<ICommanderModel>([](const ICommanderModel& commanders, const Cfg::CommanderLevelUnlock& c) {
        const CommanderDbModel* commander = commanders.GetCommander(c.CommanderId);
        return commander ? commander->Level : 0;
      }));
  game.Unlock<Cfg::ArtifactQualityTotalLevelUnlock>(
      Of<IArtifactModel>([](const IArtifactModel& artifacts, const Cfg::ArtifactQualityTotalLevelUnlock& c) {
        return artifacts.GetTotalLevel(c.QualityType);
      }),
      {.describe = DescribeArtifacts});
}

}  // namespace App::Runtime
