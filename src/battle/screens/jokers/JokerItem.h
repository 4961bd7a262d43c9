#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"

namespace Cfg {
enum class QualityType : int32_t;
struct JokerCfg;
}  // namespace Cfg

namespace App::Runtime::View {

/// The colour of the bar with a joker's name.
Engine::Color JokerTitleColor(Cfg::QualityType quality);

/// A joker's card, with its description.
class JokerItem : public Engine::Component {
 public:
  using Action = std::function<void(const Cfg::JokerCfg&)>;

  Engine::Ref<Engine::Image> imgQuality, imgIcon;
  Engine::Ref<Engine::Text> txtName, txtDes, txtOutlook;
  Engine::Ref<Engine::Button> btnClick;
  Engine::Ref<Engine::SkeletonGraphic> skeletonView;           // around the best ones
  Engine::Ref<Engine::SkeletonGraphic> SkeletonReplaceEffect;  // plays when another card replaces this one
  float animInitScale = 0.6f;

  /// Without an action it cannot be pressed.
  void Show(const Cfg::JokerCfg& joker, Action action = {}, bool isShowAnim = true);
  void ShowReplace();
  /// Its picture turns like a die. Returns how many seconds that lasts.
  float Roll();
  void ShowSideOfCoin(bool hasWon);
  /// Below the card: what it would bring.
  void ShowOutlook(std::string text) { txtOutlook->text = std::move(text); }

  void OnAwake() override;
};
BOOST_DESCRIBE_STRUCT(JokerItem, (),
                      (imgQuality, imgIcon, txtName, txtDes, txtOutlook, btnClick, skeletonView, SkeletonReplaceEffect,
                       animInitScale))

}  // namespace App::Runtime::View
