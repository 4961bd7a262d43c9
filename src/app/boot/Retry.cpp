/*
 * Repeats a piece of work until it succeeds, asking the player before each new attempt. The
 * question goes to a popup or to the loader's own box, and the button's callback completes a task
 * source on which the loop waits.
 */
#include "app/boot/Retry.h"

#include "app/boot/Loader.h"
#include "app/platform/PluginBridgeService.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"

namespace Kestrel::App {

using ::App::Runtime::Text;

namespace {

void Ask(std::function<void()> retry) {
  std::string problem = Text("资源加载失败，请确认网络通畅后，重试！");
  std::string again = Text("重试"), quit = Text("退出游戏");
  Loader* loader = Loader::Current();
  if (!loader || Core::UI::UIManager::Instance().GetTopView()) {  // which would hide the loader's own box
    ::App::Runtime::View::UIManagerExtension::OpenConfirmPopup({.Content = std::move(problem),
                                                                .BtnConfirmText = std::move(again),
                                                                .BtnCancelText = std::move(quit),
                                                                .BtnConfirmCallback = std::move(retry),
                                                                .BtnCancelCallback = PluginBridgeService::ExitGame})
        .Forget();
  } else {
    loader->PopupConfirm(
        problem,
        [loader = Engine::Ref(*loader), retry = std::move(retry)] {
          // Closing comes before the retry: if the new attempt failed at once and asked again, a
          // later close would hide that new question.
          if (loader) loader->CloseConfirm();
          retry();
        },
        PluginBridgeService::ExitGame, again, quit);
  }
}

}  // namespace

Engine::Task<> WithRetry(Engine::Tracked& /*owner*/, std::string name, std::function<Engine::Task<>()> work) {
  for (;;) {
    try {
      co_await work();
      co_return;
    } catch (const Engine::TaskCancelled&) {
      // Cancellation is no failure, so it passes through without a log entry or a question.
      throw;
    } catch (const std::exception& error) {
      Engine::Log::Exception(error, name);
    }
    // C++ allows no co_await inside a handler, so the question is asked after it. Each round needs
    // its own source, as the previous one is already completed.
    Engine::TaskSource<> again;
    Ask([again] { again.SetResult(); });
    co_await again.GetTask();
  }
}

}  // namespace Kestrel::App
