#pragma once
#include "engine/skeleton/Skeleton.h"
#include "features/equipment/screens/EquipInfoItem.h"
#include "ui/kit/EquipEnchanceAttr.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralProgressBar.h"

namespace App::Runtime::View {

/// The chance of the next star, and what the stone adds to it, in percent.
class EquipLevelStarRatio : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> Ratio, EnhanceRatio;
  Engine::Ref<GeneralProgressBar> ProgressBar;

  void SetRatio(int32_t all, int32_t enhance);
};
BOOST_DESCRIBE_STRUCT(EquipLevelStarRatio, (), (Ratio, EnhanceRatio, ProgressBar))

/// One of the stones that can be used for an attempt.
class EquipLevelStarCostItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> CostBtn;
  Engine::Ref<GeneralItem> ItemBtn;
  Engine::Ref<Engine::Text> CostName, CostCount, CostRatio;
  Engine::Ref<Engine::SceneObject> CostSelect;

  void RefreshView(int32_t itemId, bool isChosen);
};
BOOST_DESCRIBE_STRUCT(EquipLevelStarCostItem, (), (CostBtn, ItemBtn, CostName, CostCount, CostRatio, CostSelect))

struct EquipLevelStarViewController : UIController {
  Engine::Ref<View::EquipInfoItem> EquipInfoItem;
  Engine::Ref<Engine::Image> LevelLimitImage;
  Engine::Ref<Engine::Text> LevelLimit;
  Engine::Ref<View::EquipLevelStarRatio> EquipLevelStarRatio;
  Engine::Ref<EquipEnchanceAttr> MainAttr;
  Engine::Ref<EquipLevelStarCostItem> Cost1, Cost2;
  Engine::Ref<GeneralButton> LevelStarBtn;
  Engine::Ref<Engine::Button> LevelStarTipBtn;
};
BOOST_DESCRIBE_STRUCT(EquipLevelStarViewController, (UIController),
                      (EquipInfoItem, LevelLimitImage, LevelLimit, EquipLevelStarRatio, MainAttr, Cost1, Cost2,
                       LevelStarBtn, LevelStarTipBtn))

/// Adds stars to the part that the piece is worn on. An attempt may fail, which makes the next one more likely to
/// succeed.
class EquipLevelStarView : public ForgePage<EquipLevelStarViewController, Modules::EquipLevelStarEvent> {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void Draw() override;

 private:
  void Try();

  int32_t cost_ = 0;  // the chosen stone
};

/// The result of an attempt.
struct EquipLevelStarResultViewParams {
  Modules::EquipItem equipItemData;
  int32_t EnhanceRatio = 0;  // chance added by the stone that was used
  bool IsSuc = false;
};

struct EquipLevelStarResultViewController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> SucessSpine, ItemBgSpine;
  Engine::Ref<Engine::Image> figure;
  Engine::Ref<Engine::Text> SuccessTitle, SecondaryAttrTitle, MainAttrName, MainAttrValue;
  Engine::Ref<View::GeneralStarBar> GeneralStarBar;
  Engine::Ref<Engine::SceneObject> SecondaryAttrRoot;
  Engine::Ref<View::EquipLevelStarRatio> EquipLevelStarRatio;
};
BOOST_DESCRIBE_STRUCT(EquipLevelStarResultViewController, (UIController),
                      (SucessSpine, ItemBgSpine, figure, SuccessTitle, SecondaryAttrTitle, MainAttrName, MainAttrValue,
                       GeneralStarBar, SecondaryAttrRoot, EquipLevelStarRatio))

class EquipLevelStarResultView
    : public RecordScreen<EquipLevelStarResultViewController, EquipLevelStarResultViewParams>,
      public GameController {
 protected:
  void OnShow() override;
};

struct EquipLevelStarTipViewController : UIController {
  Engine::Ref<Engine::Image> CurImg, TarImg;
  Engine::Ref<Engine::Text> CurStar, TarStar, Tip;
  Engine::Ref<GeneralButton> CertatinBtn;
};
BOOST_DESCRIBE_STRUCT(EquipLevelStarTipViewController, (UIController),
                      (CurImg, TarImg, CurStar, TarStar, Tip, CertatinBtn))

/// The highest star that parts can reach now, and what raises that limit.
class EquipLevelStarTipView : public Screen<EquipLevelStarTipViewController>, public GameController {
 protected:
  void OnCreate() override {
    Ui().CertatinBtn->Init("确定", [this] { Close(); });
  }
  void OnShow() override;
};

}  // namespace App::Runtime::View
