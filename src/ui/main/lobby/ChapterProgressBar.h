#pragma once
#include "config/modes/Chapters.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/RewardStatus.h"

namespace App::Runtime::View {

/// A box on the way through a chapter. Once it is reached a tap opens it; before and after that a tap shows what is in
/// it.
class ChapterProgressButton : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<Engine::SkeletonGraphic> sgIcon;

  void Set(const Cfg::ChapterProgressBoxData& box, std::string_view name, Modules::RewardStatus status,
           std::function<void()> onPreview, std::function<void()> onOpen);
};
BOOST_DESCRIBE_STRUCT(ChapterProgressButton, (), (btn, txtName, sgIcon))

/// How far the player has come in a chapter, with its boxes.
class ChapterProgressBar : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgProgress;
  Engine::Ref<Engine::SceneObject> boxes;  // its first child is the template

  void Set(int32_t chapterId, float progress);
  /// Rounds to the nearest of `segments` equal steps.
  static float SnapToNearestSegment(float value, int32_t segments);
};
BOOST_DESCRIBE_STRUCT(ChapterProgressBar, (), (imgProgress, boxes))

}  // namespace App::Runtime::View
