/*
 * Creating the endpoint installs the handler that translates a refusal's words and shows them to
 * the player as a toast.
 */
#include "net/feature_api/ApiEndPoint.h"

#include "framework/services/ui/UIManager.h"
#include "net/transport/INetHost.h"

namespace App::Runtime {

ApiEndPoint::ApiEndPoint() {
  Kestrel::App::Api::Reply::ShowRefusalsWith([](const std::string& words) {
    Kestrel::Core::UI::UIManager::Instance().ShowToast(Kestrel::App::Api::INetHost::Current().SwitchLanguage(words));
  });
}

}  // namespace App::Runtime
