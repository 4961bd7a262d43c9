#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/RecyclingList.h"
#include "features/equipment/screens/EquipInfoItem.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// A socket of the part: with its jewel, empty or locked.
class JewelWearItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> InfoGo, NullGo, LockGo;
  Engine::Ref<GeneralItem> JewelItem;
  Engine::Ref<Engine::Text> JewelName, JewelAttr, LockTip;
  Engine::Ref<GeneralButton> ChangeBtn;
  Engine::Ref<Engine::Button> RemoveBtn, AddBtn;
  Engine::Ref<Engine::SkeletonGraphic> effect;
  Engine::Ref<RedDotListener> redDotListener;

  /// `isWorn`: a jewel has just been set.
  void RefreshView(const Modules::EquipItemData& item, int32_t index, bool isWorn);

 private:
  int64_t jewel_ = 0;
};
BOOST_DESCRIBE_STRUCT(JewelWearItem, (),
                      (InfoGo, NullGo, LockGo, JewelItem, JewelName, JewelAttr, LockTip, ChangeBtn, RemoveBtn, AddBtn,
                       effect, redDotListener))

struct EquipJewelViewController : UIController {
  Engine::Ref<View::EquipInfoItem> EquipInfoItem;
  Engine::Ref<Engine::ScrollView> JewelScrollRect;
  Engine::Ref<Engine::SceneObject> WearJewelRoot;
  Engine::Ref<GeneralButton> JewelSynthesisBtn;
};
BOOST_DESCRIBE_STRUCT(EquipJewelViewController, (UIController),
                      (EquipInfoItem, JewelScrollRect, WearJewelRoot, JewelSynthesisBtn))

/// The sockets of the part that the piece is worn on.
class EquipJewelView
    : public ForgePage<EquipJewelViewController, Modules::UnWearEquipJewelEvent, Modules::EquipLevelStarEvent> {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void Draw() override { Draw(false); }

 private:
  void Draw(bool isWorn);
};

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
  Engine::Ref<Engine::Image> Bg;
  Engine::Ref<Engine::Button> OnClickBtn;
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Text> JewelLevel;

  void SetData(const JewelKindData& data);
};
BOOST_DESCRIBE_STRUCT(EquipJewelSelectBagItem, (), (Bg, OnClickBtn, generalItem, JewelLevel))

/// Opens the choice of a jewel for a socket of the part that this piece is worn on.
struct EquipJewelSelectBagViewParams {
  int32_t Index = 0;
  int64_t EquipUid = 0;
};

struct EquipJewelSelectBagController : UIController {
  Engine::Ref<Engine::RecyclingList> GridAdapter;
  Engine::Ref<GeneralButton> WearBtn;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(EquipJewelSelectBagController, (UIController), (GridAdapter, WearBtn, btnClose))

/// The jewels that fit into a socket.
class EquipJewelSelectBagView : public RecordScreen<EquipJewelSelectBagController, EquipJewelSelectBagViewParams>,
                                public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Draw(); }

 private:
  using Grid = ListAdapter<EquipJewelSelectBagItem, JewelKindData>;
  void Draw();
  void Select(int64_t jewel);
  void Wear();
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
