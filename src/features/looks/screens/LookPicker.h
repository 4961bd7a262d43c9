#pragma once
#include "features/looks/screens/LookCell.h"

namespace App::Runtime::View {

/// All looks of one kind, owned ones first. A tap selects one: an owned one can then be used, for any other it says how
/// to win it.
class LookPicker : public Engine::Component {
 public:
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<Engine::Button> UseBtn;
  Engine::Ref<Engine::SceneObject> InUse;  // covers the button while the selected one is in use
  Engine::Ref<Engine::Text> Desc;
  int32_t chooseIndex = 0;  // the id of the chosen one

  void Choose(int32_t id);
  void Draw() { Choose(chooseIndex); }

 protected:
  explicit LookPicker(LookKind kind) : kind_(kind) {}
  void OnAwake() override {
    UseBtn->SetClick([this] { WearLook(kind_, chooseIndex); });
  }

 private:
  LookKind kind_;
};
BOOST_DESCRIBE_STRUCT(LookPicker, (), (list, UseBtn, InUse, Desc))

struct GeneralAvatorItem : LookPicker {
  GeneralAvatorItem() : LookPicker(LookKind::HeadPortrait) {}
};
BOOST_DESCRIBE_STRUCT(GeneralAvatorItem, (LookPicker), ())

struct GeneralFrameItem : LookPicker {
  GeneralFrameItem() : LookPicker(LookKind::HeadFrame) {}
};
BOOST_DESCRIBE_STRUCT(GeneralFrameItem, (LookPicker), ())

}  // namespace App::Runtime::View
