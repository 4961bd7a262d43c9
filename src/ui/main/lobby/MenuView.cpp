#include "ui/main/lobby/MenuView.h"

#include "game/core/items/Item.h"
#include "game/core/reddots/IRedDotSystem.h"
#include "game/core/text/LanguageType.h"

namespace App::Runtime::View {

void MenuView::OnCreate() {
  auto& object = Ui().Object();
  RegisterEvent<Modules::UpdateItemDataEvent>([this] {
    GetSystem<Modules::IRedDotSystem>()->RefreshRedDot();
  }).UnregisterWhenGameObjectDestroyed(object);
  RegisterEvent<LanguageChangeEvent>([this] {
    if (IsOpen()) Ui().generalMenu->Set(Params().Type, true);
  }).UnregisterWhenGameObjectDestroyed(object);
}

void MenuView::OnShow() {
  Ui().generalMenu->Set(Params().Type, Params().IgnoreNotify, Params().Param);
  GetSystem<Modules::IRedDotSystem>()->RefreshRedDot();
}

}  // namespace App::Runtime::View
