#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/looks/decorations/DecorationViewParams.h"
#include "ui/kit/GeneralBack.h"

namespace App::Runtime::View {

struct DecorationViewController : UIController {
  Engine::Ref<Engine::Text> HeroName;
  Engine::Ref<Engine::Image> imgHero;
  Engine::Ref<Engine::Toggle> WeaponBtn, ClothesBtn;
  Engine::Ref<Engine::SceneObject> ChildViewRoot;
  Engine::Ref<Engine::Button> LeftBtn, RightBtn;
  Engine::Ref<GeneralBack> generalBack;
};
BOOST_DESCRIBE_STRUCT(DecorationViewController, (UIController),
                      (HeroName, imgHero, WeaponBtn, ClothesBtn, ChildViewRoot, LeftBtn, RightBtn, generalBack))

/// The wardrobe: one hero at a time, starting with the requested one, followed by all others who have something to
/// wear. The list of his things is a screen of its own below him.
class DecorationView : public RecordScreen<DecorationViewController, DecorationViewParam>, public GameController {
 public:
  void Refresh(Modules::DecorationType type);

 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Step(int by);
  void ShowHero();

  std::vector<int32_t> heroes_;
  size_t index_ = 0;
  Modules::DecorationType type_{};
};

}  // namespace App::Runtime::View
