#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/RecyclingList.h"
#include "features/equipment/screens/EquipInfoItem.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

/// A socket of the part: with its jewel, open or locked. A tap chooses it.
class JewelWearItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> btn, RemoveBtn;
  Engine::Ref<Engine::SceneObject> InfoGo, NullGo, LockGo, goChosen;
  Engine::Ref<Engine::Image> Icon;
  Engine::Ref<Engine::Text> JewelName, JewelAttr, txtEmptySlot;
  Engine::Ref<Engine::SkeletonGraphic> effect;
  Engine::Ref<RedDotListener> redDotListener;

  /// `isWorn`: a jewel has just been set.
  void RefreshView(const Modules::EquipItemData& item, int32_t index, bool isChosen, bool isWorn);

 private:
  int64_t jewel_ = 0;
};
BOOST_DESCRIBE_STRUCT(JewelWearItem, (),
                      (btn, RemoveBtn, InfoGo, NullGo, LockGo, goChosen, Icon, JewelName, JewelAttr, txtEmptySlot,
                       effect, redDotListener))

/// A kind of jewel, with the id of one of them.
struct JewelKindData {
  int64_t JewelUID = 0;
  int32_t Cid = 0;
  int32_t Count = 0;
  bool IsSelect = false;
  std::function<void()> OnClick;
};
class EquipJewelSelectBagItem : public Engine::Component {
 public:
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Text> JewelLevel, JewelAttr;
  Engine::Ref<Engine::SceneObject> goChosen;

  void SetData(const JewelKindData& data);
};
BOOST_DESCRIBE_STRUCT(EquipJewelSelectBagItem, (), (generalItem, JewelLevel, JewelAttr, goChosen))

struct EquipJewelViewController : UIController {
  Engine::Ref<View::EquipInfoItem> EquipInfoItem;
  Engine::Ref<Engine::SceneObject> WearJewelRoot, goEmpty;
  Engine::Ref<Engine::RecyclingList> GridAdapter;
  Engine::Ref<GeneralButton> WearBtn, JewelSynthesisBtn;
};
BOOST_DESCRIBE_STRUCT(EquipJewelViewController, (UIController),
                      (EquipInfoItem, WearJewelRoot, goEmpty, GridAdapter, WearBtn, JewelSynthesisBtn))

/// The sockets of the part that the piece is worn on, and the jewels that fit into the chosen one.
class EquipJewelView : public ForgePage<EquipJewelViewController, Modules::UnWearEquipJewelEvent,
                                        Modules::SynthesisJewelEvent, Modules::EquipLevelStarEvent> {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void Draw() override { Draw(false); }

 private:
  void Draw(bool isWorn);
  void DrawBag();
  void Choose(int32_t socket);
  void Wear();

  int32_t socket_ = 0;
  int32_t chosen_ = 0;  // the selected kind of jewel; 0 for none
};

struct EquipJewelSynthesisController : UIController {
  Engine::Ref<Engine::RecyclingList> ListAdapter;
  Engine::Ref<GeneralButton> SynthesisBtn;
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<Engine::SceneObject> goEmpty;
};
BOOST_DESCRIBE_STRUCT(EquipJewelSynthesisController, (UIController), (ListAdapter, SynthesisBtn, btnClose, goEmpty))

class EquipJewelSynthesisItem : public Engine::Component {
 public:
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Text> JewelName, JewelDesc;

  void SetData(const JewelKindData& data);
};
BOOST_DESCRIBE_STRUCT(EquipJewelSynthesisItem, (), (generalItem, JewelName, JewelDesc))

/// All loose jewels, and a button that combines equal ones into better ones.
class EquipJewelSynthesisView : public Screen<EquipJewelSynthesisController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Draw(); }

 private:
  void Draw();
};

}  // namespace App::Runtime::View
