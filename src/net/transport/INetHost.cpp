#include "net/transport/INetHost.h"

#include "engine/core/Loop.h"

namespace Kestrel::App::Api {
namespace {

class NoHost : public INetHost {
 public:
  Protobuf::GameChannel GetChannel() const override { return Protobuf::GameChannel::Default; }
  Protobuf::GamePlatform GetPlatform() const override { return Protobuf::GamePlatform::Android; }
  std::string GetVersion() const override { return {}; }
  std::string GetAppIdentifier() const override { return {}; }
  std::string GetDeviceIdentifier() const override { return "n/a"; }
  std::string GetDevicePassPhrase() const override { return {}; }
  std::string GetGiftCodeKey() const override { return {}; }
  std::string SwitchLanguage(std::string_view text) const override { return std::string(text); }
  std::string GetDefaultText(std::string_view text) const override { return std::string(text); }
  void ExitGame() override { Engine::Loop::Current().Quit(); }
  Login::IPollexManager* GetPollexManager() const override { return nullptr; }
  bool HasViews() const override { return false; }
  void OpenWaiting(float, float) override {}
  void CloseWaiting() override {}
  Engine::Task<> OpenConfirmPopup(NetPopup) override { return Engine::Done(); }
  void ShowLogin() override {}
};

struct Installed {
  std::shared_ptr<INetHost> host = std::make_shared<NoHost>();
};

}  // namespace

INetHost& INetHost::Current() { return *Engine::Loop::Current().Service<Installed>().host; }
void INetHost::Install(std::shared_ptr<INetHost> host) {
  Engine::Loop::Current().Service<Installed>().host = std::move(host);
}

}  // namespace Kestrel::App::Api
