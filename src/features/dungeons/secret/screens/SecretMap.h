#pragma once
#include "engine/skeleton/Skeleton.h"
#include "features/dungeons/secret/SecretScreenData.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/EnemyFigure.h"
#include "ui/main/lobby/ChapterProgressBar.h"

/// The parts of the secret dungeon's map.
namespace App::Runtime::View {

/// An isle of the map.
class SecretPosItem : public Engine::Component {
 public:
  Engine::Ref<Engine::RectTransform> markerRect;
  Engine::Ref<Engine::Image> imgIcon;

  void Show(const Engine::SpriteRef& sprite, Engine::Color color);
  Engine::Vector3 GetPos() const { return markerRect->Object().Position(); }
  Engine::Vector3 GetLocalPos() const { return markerRect->Object().LocalPosition(); }
};
BOOST_DESCRIBE_STRUCT(SecretPosItem, (), (markerRect, imgIcon))

/// All isles. Its children are the layers, starting with the one where the player enters, and their children are the
/// isles, in the order of their positions.
class SecretPosCtrl : public Engine::Component {
 public:
  /// The layer, counted from 0, and the place in it, from 1. Throws `ArgumentError` beyond the last isle.
  std::pair<int32_t, int32_t> PostToLayerAndIndex(int32_t pos);
  /// Isles are bright up to the layer after the player's, and dark beyond it.
  void Show(const Engine::SpriteRef& sprite, int32_t playerPos);

  // The position of an isle in the world, or the origin if it doesn't exist. Indices are positions - 1.
  Engine::Vector3 GetVector3PosInUIView(int32_t index);
  Engine::Vector3 GetVector3PosInUIView(int32_t layer, int32_t index);
  Engine::Vector3 GetLastItemVector3PosInUIView();
  /// The distance between two layers, in local units.
  float GetLayerHeightInUIView();

 private:
  using Layer = std::vector<SecretPosItem*>;
  const std::vector<Layer>& Table();

  std::vector<Layer> secretPosTable_;
};
BOOST_DESCRIBE_STRUCT(SecretPosCtrl, (), ())

/// The figure or thing on an isle, or the player himself.
class SecretModuleItem : public Engine::Component {
 public:
  using Action = std::function<void(const Modules::SecretModuleData&)>;

  Engine::Ref<EnemyFigure> skeleton;
  Engine::Ref<Engine::SkeletonGraphic> eliteSkeleton;
  Engine::Ref<Engine::Image> imgIcon, imgSelect, imgNext;  // the last one marks an isle that can be reached
  Engine::Ref<Engine::Button> btnClick;

  void Show(const Modules::SecretModuleData& data, Action onClick, Engine::Vector3 position);
};
BOOST_DESCRIBE_STRUCT(SecretModuleItem, (), (skeleton, eliteSkeleton, imgIcon, imgSelect, imgNext, btnClick))

/// All of these markers; its first child is their template.
class SecretModuleViewCtrl : public Engine::Component {
 public:
  void Show(const std::vector<Modules::SecretModuleData>& dataList, SecretPosCtrl& isles,
            const SecretModuleItem::Action& onClick);
  /// Releases their pictures.
  void Close();
};
BOOST_DESCRIBE_STRUCT(SecretModuleViewCtrl, (), ())

/// The gates at the end of a floor.
class SecretTransportCtrl : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> CommonTransportRoot, SpecialTransportRoot;
  Engine::Ref<Engine::Text> CommonTransportText, SpecialTransportText;
  Engine::Ref<Engine::Button> CommonTransportBtn, SpecialTransportBtn;

  /// `onClick` runs once the player has confirmed; its argument is true for the special gate.
  void Show(int32_t level, bool isShow, const std::function<void(bool)>& onClick);
};
BOOST_DESCRIBE_STRUCT(SecretTransportCtrl, (),
                      (CommonTransportRoot, SpecialTransportRoot, CommonTransportText, SpecialTransportText,
                       CommonTransportBtn, SpecialTransportBtn))

/// The progress of a run, with its three boxes.
class SecretTreatrueCtrl : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtDiff, txtProcess;
  Engine::Ref<Engine::Image> imgProcess;
  std::vector<Engine::Ref<ChapterProgressButton>> chapterProgressButtonList;

  void Show(const Cfg::SecretDungeonCfg& row, int32_t process);

 private:
  static const std::vector<Cfg::item::Simple>& GetBoxRewardCfg(const Cfg::SecretDungeonCfg& row, int32_t level);
};
BOOST_DESCRIBE_STRUCT(SecretTreatrueCtrl, (), (txtDiff, txtProcess, imgProcess, chapterProgressButtonList))

}  // namespace App::Runtime::View
