#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/RedDotListener.h"

namespace Cfg {
struct ArtifactCfg;
}

namespace App::Runtime::View {

/// The number of tickets for a trial. A tap buys one.
class ArtifactDungeonResItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgIcon, imgPlus;
  Engine::Ref<Engine::Text> txtCount;

  void Set(int32_t dungeonId);

  void OnAwake() override;

 private:
  void Refresh();

  int32_t dungeonId_ = 0;
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonResItem, (), (imgIcon, imgPlus, txtCount))

/// The artifacts that a trial's shop offers.
class ArtifactDungeonDropCtrl : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> TransParent;

  void Show(const std::vector<const Cfg::ArtifactCfg*>& artifacts);
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonDropCtrl, (), (TransParent))

/// A suit's trial, as a picture with its name.
class ArtifactDungeonItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgBg, imgDropBg, imgCoin;
  Engine::Ref<ArtifactDungeonResItem> resItemCost;
  Engine::Ref<Engine::Text> txtCoins, txtName, txtLock;
  Engine::Ref<Engine::SceneObject> objLock;
  Engine::Ref<Engine::Button> btnClick;
  Engine::Ref<RedDotListener> redDotListener;

  /// For the list of trials: a tap opens the trial's levels.
  void Set(int32_t dungeonId);
  /// For the header of the trial's own screens.
  void ShowHead(int32_t dungeonId);

  void OnAwake() override;

 private:
  void Show(int32_t dungeonId);
  void ShowCoins();

  int32_t dungeonId_ = 0;
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(ArtifactDungeonItem, (),
                      (imgBg, imgDropBg, imgCoin, resItemCost, txtCoins, txtName, txtLock, objLock, btnClick,
                       redDotListener))

/// The red dot paths of a trial, found by its name; empty for an unknown trial.
struct TrialPaths {
  std::string_view Trial, Battle, Token;
};
TrialPaths PathsOf(std::string_view dungeonName);

}  // namespace App::Runtime::View
