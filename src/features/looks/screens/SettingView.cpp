/*
 * Drives the settings screen: OnCreate wires the buttons once, and OnShow reads the current state
 * afresh each time. The sound switches change the AudioManager, save its preferences and then
 * redraw themselves from what it reports. Gift codes are sent to the server, and a success is
 * announced through the global event system instead of being handled here.
 */
#include "features/looks/screens/SettingView.h"

#include "features/looks/GiftPackCodeExchangeEvent.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/base/extensions/TextExtension.h"
#include "framework/base/runtime/BrookGlobal.h"
#include "framework/services/audio/AudioManager.h"
#include "framework/services/resources/ResManager.h"
#include "game/core/IPlatform.h"
#include "game/core/StaticHelper.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "net/platform/FunctionApi.h"
#include "net/platform/GiftPackApi.h"
#include "net/transport/INetHost.h"

namespace App::Runtime::View {

using Helper::StaticHelper;
using Kestrel::Core::Audio::AudioManager;
using namespace Kestrel::App::Api;

/// Names the authors of the pictures, fonts and instruments, as their licences require.
static Engine::Task<> ShowCredits() {
  auto credits = co_await Kestrel::Core::Manager::ResManager::LoadAssetAsync<Engine::Bytes>("Credits");
  // If the asset couldn't be loaded, no popup opens.
  if (credits) co_await UIManagerExtension::OpenDrawerPopup({"制作名单", std::string(credits->Text())});
}

void SettingSwitch::Show(bool isOn) {
  image->sprite = isOn ? on : off;
  icon->sprite = isOn ? iconOn : iconOff;
  // Ends a slide still running, so that two quick taps don't leave two tweens pulling the knob to
  // opposite ends.
  Engine::StopTweens(slider.Get());
  Engine::TweenValue<float>(
      slider.Get(), [this] { return slider->Value(); }, [this](float value) { slider->SetValue(value); },
      isOn ? 1.f : 0.f, 0.2f);
}

void SettingView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  Ui().btnMusic->button->SetClick([this] {
    auto& audio = AudioManager::Instance();
    audio.ToggleBGMMute(!audio.IsMusicOn());
    audio.SaveBGMPreferences();
    // Asks the manager again instead of assuming the change, so the switch shows the state that
    // took effect.
    Ui().btnMusic->Show(audio.IsMusicOn());
  });
  Ui().btnSfx->button->SetClick([this] {
    auto& audio = AudioManager::Instance();
    audio.ToggleSFXMute(!audio.IsSoundOn());
    audio.SaveSFXPreferences();
    Ui().btnSfx->Show(audio.IsSoundOn());
  });
  Ui().inputField->onChanged.Add([this](const std::string& typed) {
    std::string code(Kestrel::Core::Extensions::Trim(typed));
    // Set silently because a reported change would call this handler again. Text without outer
    // blanks is left alone.
    if (code != typed) Ui().inputField->SetTextSilently(std::move(code));
  });
  Ui().btnRedeemUse->Init([this] { OnUseGiftPackCode(Ui().inputField->GetText()); });
  Ui().btnLanguage->Init([] { ViewUtility::OpenView("LanguageView").Forget(); });
  // Two handlers below keep this reference, so the utility has to outlive the screen's buttons.
  IPlatform& platform = *GetUtility<IPlatform>();
  Ui().btnJoinQQ->Init([&platform] {
    if (!platform.JoinPlayerGroup()) StaticHelper::ShowToast("未安装手机QQ或者版本不支持！");
  });
  Ui().btnCredits->Init([] { ShowCredits().Forget(); });
  Ui().btnDelAccount->Init([&platform] { platform.OpenUrl(platform.AccountDeletionPage()); });
  // Asked once for a created screen, not at each showing.
  Engine::Start(this, [this] { return UseGiftPackCode(); }).Forget();
}

void SettingView::OnShow() {
  auto& audio = AudioManager::Instance();
  Ui().btnMusic->Show(audio.IsMusicOn());
  Ui().btnSfx->Show(audio.IsSoundOn());
  const IPlatform& platform = *GetUtility<IPlatform>();
  // Without a page there is nothing for the button to open, so its handler can't be reached with
  // an empty address.
  Ui().btnDelAccount->Object().SetActive(!platform.AccountDeletionPage().empty());
  Ui().txtID->text = fmt::format("ID: {}", GetModel<Modules::IPlayerModel>()->PlayerId());
  Ui().txtVersion->text = fmt::format("v{}", INetHost::Current().GetVersion());
}

/// Shows the field for gift codes only where the backend allows them. Released builds go by its list for test builds.
Engine::Task<> SettingView::UseGiftPackCode() {
  bool isRelease = GetUtility<Brook::Runtime::IWeChatUtility>()->IsReleaseVersion();
  bool isOpen = co_await FunctionApi::CanUnlockFunction(Kestrel::Protobuf::GameFunction::RedeemCode, isRelease);
  // Runs only once the backend has answered; until then the group stays as it was.
  Ui().codeGroup->SetActive(isOpen);
}

void SettingView::OnUseGiftPackCode(const std::string& code) {
  // The field is trimmed during typing, so a code of nothing but blanks arrives here empty too.
  if (code.empty()) return StaticHelper::ShowToast("兑换码不能为空！");
  // The callback captures nothing of the screen, so the answer may come after it was closed.
  GiftPackCodeApi::Use(code, [](const GiftPackCodeResult& result) {
    if (result.errCode == Kestrel::Protobuf::ErrorCode::Success)
      Brook::Runtime::TypeEventSystem::Global().Send(Modules::GiftPackCodeExchangeEvent{result.reply});
    else if (!result.errMsg.empty())  // if no answer came, a popup says so
      StaticHelper::ShowToast(result.errMsg);
  });
}

}  // namespace App::Runtime::View
