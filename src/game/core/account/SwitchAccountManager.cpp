#include "game/core/account/SwitchAccountManager.h"

#include "framework/services/resources/ResManager.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/schedule/TaskScheduler.h"
#include "net/transport/ApiManager.h"

namespace App::Runtime {

void SwitchAccountManager::ClearData() {
  Kestrel::App::Api::ApiManager::EndSession();  // late answers would refill what is cleared now
  for (IClearData* holder : GameArchitecture::Interface().GetInstancesByType<IClearData>()) {
    try {
      holder->ClearData();
    } catch (...) {  // the others still have to be cleared
      Engine::Log::CurrentException("clearing the account");
    }
  }
  // The main scene adds its tasks again.
  if (Modules::TaskScheduler::HasInstance()) Modules::TaskScheduler::Instance().ClearData();
  Kestrel::App::Api::ApiManager::EndSession();  // drops requests that the clearing has caused
}

void SwitchAccountManager::SwitchAccout() {
  Brook::Runtime::TypeEventSystem::Global().Send(Kestrel::App::Events::SwitchAccountEvent{});
  auto& screens = Kestrel::Core::UI::UIManager::Instance();
  constexpr bool immediately = true;  // cached screens would go on asking for the former player
  screens.CloseAllView({}, immediately);
  screens.CloseAllView({}, immediately);  // closes what others opened while they were briefly on top
  Kestrel::Core::Manager::ResManager::LoadSceneAsync("Loader").Forget();
  ClearData();
}

}  // namespace App::Runtime
