#include "ui/main/lobby/MenuView.h"

#include "game/core/text/LanguageType.h"

namespace App::Runtime::View {

void MenuView::OnCreate() {
  auto& object = Ui().Object();
  RegisterEvent<LanguageChangeEvent>([this] { RefreshView(); }).UnregisterWhenGameObjectDestroyed(object);
}

void MenuView::RefreshView() { Ui().generalMenu->Set(Params().Type, Params().IgnoreNotify); }

}  // namespace App::Runtime::View
