/*
 * Opens and closes the screens before the game through the UIManager, and fetches the channel's
 * notice on request. The screen openers are thin coroutines that a caller can await, while
 * OpenNotice starts its own task and returns at once. That task reports a failed request with a
 * toast.
 */
#include "app/entry/UIManagerExtension.h"

#include "app/entry/AgreementView.h"
#include "app/entry/EntryView.h"
#include "app/entry/LoginView.h"
#include "app/platform/PluginBridgeService.h"
#include "framework/base/runtime/BrookGlobal.h"
#include "game/core/OneAtATime.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/UIManagerExtension.h"
#include "net/platform/NoticeApi.h"
#include "platform/notices.pb.h"

namespace Kestrel::App::Views {

using ::App::Runtime::GameArchitecture;
using ::App::Runtime::OneAtATime;
using ::App::Runtime::Helper::StaticHelper;
using ::App::Runtime::View::InfoPopupViewParam;
using Core::UI::UIManager;
using Popups = ::App::Runtime::View::UIManagerExtension;

Engine::Task<> UIManagerExtension::ShowAgreement(std::function<void()> confirm, std::function<void()> cancel) {
  AgreementViewParam param;
  param.btnConfirmCallback = std::move(confirm);
  param.btnCancelCallback = std::move(cancel);
  co_await UIManager::Instance().OpenView<AgreementView>(std::move(param));
}
Engine::Task<> UIManagerExtension::ShowEntry() { co_await UIManager::Instance().OpenView<EntryView>(); }
void UIManagerExtension::CloseEntry() { UIManager::Instance().CloseView<EntryView>(); }
Engine::Task<> UIManagerExtension::ShowLogin() { co_await UIManager::Instance().OpenView<LoginView>(); }

void UIManagerExtension::OpenNotice() {
  Engine::Start([]() -> Engine::Task<> {
    // Static, so that repeated taps share it: a call that gets no turn ends here instead of
    // sending a second request. The turn is a local of the coroutine and lasts until that ends.
    static OneAtATime asking;
    auto turn = asking.Take();
    if (!turn) co_return;
    // Remembers the top screen before the request, to compare it once the reply is here.
    Engine::Ref page = UIManager::Instance().GetTopView();
    auto reply = co_await Api::NoticeApi::Get(PluginBridgeService::GetChannel());
    if (page != UIManager::Instance().GetTopView()) co_return;  // the player has left the screen
    auto notice = reply.Get<Protobuf::GetNoticeReply>();
    if (!reply.Succeeded() || !notice || !notice->has_info()) {
      StaticHelper::ShowToast("信息获取失败");
      co_return;
    }
    const auto& info = notice->info();
    // Release versions show the public title and text, others the debug fields of the same notice.
    bool isRelease = GameArchitecture::Interface().GetUtility<Brook::Runtime::IWeChatUtility>()->IsReleaseVersion();
    co_await Popups::OpenInfoPopup({.PopupSize = InfoPopupViewParam::Size::Large,
                                    .Title = isRelease ? info.title() : info.debug_title(),
                                    .Content = isRelease ? info.content() : info.debug_content()});
    // Sent after the popup call has been awaited; the early returns above send nothing.
    Brook::Runtime::TypeEventSystem::Global().Send(Events::ShowNoticeEvent{});
  }).Forget();
}

}  // namespace Kestrel::App::Views
