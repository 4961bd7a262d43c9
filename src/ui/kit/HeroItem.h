#pragma once
#include "config/Shared.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/RedDotListener.h"

namespace Cfg {
struct HeroSkinCfg;
}

namespace App::Runtime::View {

/// A card's rank as text: "2" to "10", then letters.
std::string RankText(Cfg::HeroJobType rank);
/// The background for figures of a suit.
Cfg::SpriteAtlasData DeskOf(Cfg::HeroAttrType suit);

/// A hero among those collected, or one that was just received. The heroes' feature fills in what the player has.
struct HeroItemData {
  /// What the player has of a hero.
  struct Owned {
    int32_t Level = 1;
    int64_t Fragments = 0, NextLevelFragments = 0;
    int32_t Awakened = 0;  // 0 to 2 times
  };

  int32_t HeroOrFragmentCfgId = 0;  // a hero, or the item for its fragments
  bool FromDrop = false;
  int64_t Fragment = 0;  // how many were received
  bool IsNew = false;    // received for the first time
  std::optional<Owned> Hero;
  const Cfg::HeroSkinCfg* Skin = nullptr;  // that he wears
  std::string SkinAnimation;
  std::function<void()> OnClick;
  std::string RedDotPath;
};

class HeroItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgBg, imgFlag, imgFlag2, imgAwaken, imgQuality;
  Engine::Ref<Engine::SkeletonGraphic> sgIcon;
  Engine::Ref<GeneralProgressBar> progressBar;
  Engine::Ref<Engine::Text> txtRank, txtLevel, txtFragment;
  Engine::Ref<Engine::SceneObject> tNotOwned, goNew;
  Engine::Ref<RedDotListener> redDotListener;

  /// Ignores an unknown id.
  void Set(const HeroItemData& data);
};
BOOST_DESCRIBE_STRUCT(HeroItem, (),
                      (imgBg, imgFlag, imgFlag2, imgAwaken, imgQuality, sgIcon, progressBar, txtRank, txtLevel,
                       txtFragment, tNotOwned, goNew, redDotListener))

}  // namespace App::Runtime::View
