/*
 * Registers the artifact feature with the game: its model, system, screens, widgets, red dots and
 * one unlock condition. AddArtifacts is the entry point, and the two helpers above it are handed
 * over as callbacks. ArtifactCanUpLevelOrStarEvent leads to ShowArtifacts, which asks the system
 * about each artifact and reports the answers as red dots.
 */
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "engine/base/Describe.h"
#include "features/commander/artifacts/ArtifactEvents.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "features/commander/artifacts/ArtifactSystem.h"
#include "features/commander/artifacts/IArtifactModel.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeStarSuccessView.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeView.h"
#include "features/commander/artifacts/screens/ArtifactView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/artifacts/IArtifactSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

void ShowArtifacts(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  IArtifactSystem* artifacts = game.GetSystem<IArtifactSystem>();
  if (!artifacts) return;
  for (const ArtifactDbModel& artifact : game.GetModel<IArtifactModel>()->GetAllArtifacts()) {
    // The path must match the one ArtifactUpgradeView builds, or its buttons listen to a dot that
    // is never set. For id 7 it is ARTIFACT, then 7, then the name of the feature, joined by
    // slashes.
    auto leaf = [&](Cfg::FeatureType feature) {
      return fmt::format("{}/{}/{}", ARTIFACT, artifact.CfgId, Engine::EnumName(feature));
    };
    // Negative answers are reported as well, so a dot can go out once the upgrade is no longer
    // possible.
    show(leaf(Cfg::FeatureType::ArtifactUpgradeLevel), artifacts->IsCanUpLevel(artifact));
    show(leaf(Cfg::FeatureType::ArtifactUpgradeStar), artifacts->IsCanUpStar(artifact));
  }
}

std::string DescribeArtifacts(const UnlockRule::Game&, const Cfg::UnlockCondition& c) {
  // The cast is unchecked. It holds because this function is registered for
  // ArtifactQualityTotalLevelUnlock alone.
  auto& condition = static_cast<const Cfg::ArtifactQualityTotalLevelUnlock&>(c);
  return Text(c.FormatDesc, Engine::EnumName(condition.QualityType), condition.Level);
}

}  // namespace

void AddArtifacts(GameParts& game) {
  game.Model<IArtifactModel, ArtifactModel>();
  game.System<IArtifactSystem, ArtifactSystem>();
  game.Screen<ArtifactUpgradeStarSuccessView>("ArtifactUpgradeStarSuccessView");
  game.Screen<ArtifactUpgradeView>("ArtifactUpgradeView");
  game.Screen<ArtifactView>("ArtifactView");
  game.Widgets<ArtifactAttrChangeBar, ArtifactInfo, ArtifactItem, ArtifactList, ArtifactSkillInfo, ArtifactUpgradeLevel,
               ArtifactUpgradeStar>();
  game.RedDot(OnEach<ArtifactCanUpLevelOrStarEvent>(ShowArtifacts));
  game.Unlock<Cfg::ArtifactQualityTotalLevelUnlock>(
      Of<IArtifactModel>([](const IArtifactModel& artifacts, const Cfg::ArtifactQualityTotalLevelUnlock& c) {
        // Gives only the progress, the total level within one quality; the comparison with the
        // wanted level is not made here.
        return artifacts.GetTotalLevel(c.QualityType);
      }),
      {.describe = DescribeArtifacts});
}

}  // namespace App::Runtime
