#pragma once
#include <variant>

#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/GeneralStarBar.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/RedDotListener.h"

namespace Cfg {
struct SpriteAtlasData;
enum class QualityType : int32_t;
}  // namespace Cfg

namespace App::Runtime::View {

struct ArtifactItemViewModel {
  int32_t ArtifactLevel = 0, ArtifactId = 0, ArtifactStar = 0;
  bool IsGoIntoBattle = false, IsOwned = false;
  std::function<void(int32_t artifactId)> OnSelected;
  bool IsOn = false;
  std::string RedDotPath;
};

struct WallSkinItemViewModel {
  int32_t SkinId = 0;
  bool IsOwned = false;
  int32_t Star = 0;
  bool IsGoIntoBattle = false;  // whether the wall wears it
  std::function<void(int32_t skinId)> OnSelected;
  bool IsOn = false;
  std::string RedDotPath;
};

/// An artifact, or a skin of the wall, in a list.
class ArtifactItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> _imgHighlight, _imgBg, _imgIcon, _imgQualityIcon;
  Engine::Ref<Engine::Text> _txtName, _txtLevel, _txtStatus;
  Engine::Ref<GeneralStarBar> _generalStarBar;
  Engine::Ref<Engine::SceneObject> _goLock, levelBox;
  Engine::Ref<Engine::Button> _btn;
  Engine::Ref<RedDotListener> _redDotListener;

  using ViewModel = std::variant<ArtifactItemViewModel, WallSkinItemViewModel>;
  void SetData(const ViewModel& data);

 private:
  void Set(const ArtifactItemViewModel& data);
  void Set(const WallSkinItemViewModel& data);
  /// The part that artifacts and wall skins have in common.
  void ShowState(const auto& data, int32_t id);
  void ShowLooks(const Cfg::SpriteAtlasData& background, const Cfg::SpriteAtlasData& icon, std::string_view name,
                 Cfg::QualityType quality);
};
BOOST_DESCRIBE_STRUCT(ArtifactItem, (),
                      (_imgHighlight, _imgBg, _imgIcon, _imgQualityIcon, _txtName, _txtLevel, _txtStatus,
                       _generalStarBar, _goLock, levelBox, _btn, _redDotListener))

/// A list of artifacts or of wall skins.
class ArtifactList : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::RecyclingList> commonListAdapter;

  /// Sorts them: owned ones first, then by quality.
  void Set(std::vector<ArtifactItemViewModel> items);
  /// Keeps the given order.
  void Set(std::vector<WallSkinItemViewModel> items);
  void ScrollTo(int index) { commonListAdapter->ScrollTo(index, 0, 0.2f); }

 private:
  void Show(std::vector<ArtifactItem::ViewModel> items);
};
BOOST_DESCRIBE_STRUCT(ArtifactList, (), (commonListAdapter))

}  // namespace App::Runtime::View
