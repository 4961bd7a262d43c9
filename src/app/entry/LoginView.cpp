/*
 * Turns a tap on a login button into a SelectLoginAuthEvent that carries the chosen source, and
 * keeps the installation's id in the preferences. The login itself is left to whoever handles the
 * event.
 */
#include "app/entry/LoginView.h"

#include "engine/base/Random.h"
#include "engine/storage/Storage.h"
#include "game/core/popups/UIManagerExtension.h"
#include "net/login/LoginEvents.h"

namespace Kestrel::App::Views {

using Brook::Runtime::TypeEventSystem;
using Popups = ::App::Runtime::View::UIManagerExtension;

void LoginView::Choose(Protobuf::AuthSource source) {
  Close();
  TypeEventSystem::Global().Send(Events::SelectLoginAuthEvent{source});
}

std::string LoginView::GetOrCreateUniqueId() {
  auto& stored = Engine::Preferences::Current();
  constexpr const char* Key = "UniqueUserID";
  // An empty string counts as no id. The new one is saved at once, so that later starts read the
  // same id.
  if (stored.GetString(Key).empty()) {
    stored.SetString(Key, Engine::NewGuid());
    stored.Save();
  }
  return stored.GetString(Key);
}

void LoginView::OnCreate() {
  Ui().btnVisitor->SetClick([this] { VisitorConfirm(); });
  Ui().btnPollex->SetClick([this] { Choose(Protobuf::AuthSource::Pollex); });
  Ui().btnInfo->SetClick([] {
    Popups::OpenInfoPopup(
        {.Title = "Friendly Reminder", .Content = "Visitor Login Warning", .Tips = "Tap blank to return"})
        .Forget();
  });
}

}  // namespace Kestrel::App::Views
