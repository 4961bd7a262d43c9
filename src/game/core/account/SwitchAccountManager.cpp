#include "game/core/account/SwitchAccountManager.h"

#include "framework/services/resources/ResManager.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/schedule/TaskScheduler.h"
#include "net/transport/ApiManager.h"

namespace App::Runtime {

void SwitchAccountManager::ClearData() {
  Kestrel::App::Api::ApiManager::EndSession();  // late answers would fill in again what is cleared now
  for (IClearData* holder : GameArchitecture::Interface().GetInstancesByType<IClearData>()) {
    try {
      holder->ClearData();
    } catch (...) {  // nothing of the former player may stay behind in the others
      Engine::Log::CurrentException("clearing the account");
    }
  }
  // The main scene adds the tasks anew.
  if (Modules::TaskScheduler::HasInstance()) Modules::TaskScheduler::Instance().ClearData();
  Kestrel::App::Api::ApiManager::EndSession();  // nor is anything asked because of what was cleared
}

void SwitchAccountManager::SwitchAccout() {
  Brook::Runtime::TypeEventSystem::Global().Send(Kestrel::App::Events::SwitchAccountEvent{});
  auto& screens = Kestrel::Core::UI::UIManager::Instance();
  constexpr bool immediately = true;  // screens that are kept would go on asking for the former player
  screens.CloseAllView({}, immediately);
  screens.CloseAllView({}, immediately);  // what others opened when they came to the top for a moment
  Kestrel::Core::Manager::ResManager::LoadSceneAsync("Loader").Forget();
  ClearData();
}

}  // namespace App::Runtime
