#pragma once
#include "engine/ui/Widgets.h"
#include "features/equipment/EquipEvents.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/equipment/EquipViewParams.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

/// A large picture of the piece selected in the forge, with its name, quality and stars.
class EquipInfoItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> figure, QualityImg;
  Engine::Ref<Engine::Text> Name, QualityStep;
  Engine::Ref<Engine::SceneObject> LockGme;
  Engine::Ref<GeneralStarBar> StarBar;
  Engine::Ref<Engine::Button> TipBtn;

  void RefreshView(const Modules::EquipItemData& item);
};
BOOST_DESCRIBE_STRUCT(EquipInfoItem, (), (figure, QualityImg, Name, QualityStep, LockGme, StarBar, TipBtn))

/// A page of the forge. It works on the piece selected there, and refreshes on each of these events.
template <class ControllerType, class... Events>
class ForgePage : public RecordScreen<ControllerType, EquipPieceParams>, public GameController {
 protected:
  void OnCreate() override {
    WhileOpen<Events...>(*this, [this] { Draw(); });
    Brook::Runtime::TypeEventSystem::Global()
        .Register<Modules::ChangeForgEquipEvent>([this](const Modules::ChangeForgEquipEvent& event) {
          if (!this->IsOpen()) return;
          item_ = event.equipItemData;
          Draw();
        })
        .UnregisterWhenGameObjectDestroyed(this->Ui().Object());
  }
  void OnShow() override {
    item_ = this->Params().equipItemData;
    Draw();
  }
  virtual void Draw() = 0;

  Modules::EquipItem item_;
};

}  // namespace App::Runtime::View
