#pragma once
#include "config/Shared.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/commander/artifacts/ArtifactDbModel.h"

namespace App::Runtime::View {

/// The skill of an artifact, and for a passive one the bonus collected so far. Also used for skills of the wall.
class ArtifactSkillInfo : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> _imgIcon;
  Engine::Ref<Engine::Text> _txtLevel, _txtDesc, _txtTotalAddition, _txtTimesLimit;

  void Set(const Modules::ArtifactDbModel& artifact);
  void SetCommonSkillInfo(const Cfg::SpriteAtlasData& icon, int32_t level, std::string_view desc);
};
BOOST_DESCRIBE_STRUCT(ArtifactSkillInfo, (), (_imgIcon, _txtLevel, _txtDesc, _txtTotalAddition, _txtTimesLimit))

}  // namespace App::Runtime::View
