// From the start of the program to the lobby, and the tutorial.
#include "Tour.h"
#include "app/entry/EntryView.h"
#include "app/entry/LoginView.h"
#include "app/entry/UIManagerExtension.h"
#include "app/main_scene/GameStart.h"
#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/screens/result/NewBattleResultView.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Events.h"
#include "features/tutorial/screens/GuideTempView.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/core/account/SwitchAccountManager.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"

namespace View = App::Runtime::View;
namespace Entry = Kestrel::App::Views;
using App::Runtime::Text;

void TourStart(Tour& tour) {
  for (int i = 0; i < 4; ++i) {
    // Pass, unlike Wait, goes on while replies are awaited, so the first pictures can catch the
    // loading under way: after 5, 10, 35 and 60 passed frames, plus the one frame that each Snap
    // steps.
    tour.Pass(i < 2 ? 5 : 25);
    tour.Snap(fmt::format("start-{}", i));
  }
  tour.Until(
      [] {
        auto* start = Engine::Scenes::Current().FindComponent<App::Runtime::GameStart>();
        return start && start->IsReady();
      },
      20000);
  tour.Wait(30);
  App::Runtime::SwitchAccountManager::SwitchAccout();
  tour.Until([] { return Find<Entry::EntryView>() != nullptr; });
  tour.Wait(30);
  tour.Snap("entry");

  // Every popup is pictured and then closed before the next one opens. EntryView must stay, since
  // the buttons tapped below belong to it.
  auto show = [&](const std::string& name) {
    tour.Wait(30);
    tour.Snap(name);
    tour.CloseAllBut("EntryView");
  };
  auto& entry = Find<Entry::EntryView>()->Ui();
  for (auto& [name, button] : {std::pair{"entry-age", entry.btnAgeTips.Get()},
                               {"entry-notice", entry.btnNotice.Get()},
                               {"entry-server", entry.btnWorldSelect.Get()}}) {
    tour.Tap(button->Object());
    show(name);
  }
  // The task is let go, not awaited: the tour itself has to step the frames in which the popup
  // opens.
  Entry::UIManagerExtension::ShowLogin().Forget();
  tour.Wait(30);
  tour.Snap("login");
  if (auto* login = Find<Entry::LoginView>()) tour.Tap(login->Ui().btnInfo->Object());
  show("login-guest");
  Entry::UIManagerExtension::ShowAgreement({}, {}).Forget();
  show("terms");
  int questions = 0;
  for (auto [content, confirm, cancel] : {std::array{"资源加载失败，请确认网络通畅后，重试！", "重试", "退出游戏"},
                                          {"网络波动较大，请检查网络，请重试。", "重试", "取消"},
                                          {"发现新版本，赶快下载吧！", "更新", "跳过"},
                                          {"会话已过期（令牌无效）", "重新登录", "退出游戏"},
                                          {"What do you think of our game？", "GOOD", "BAD"}}) {
    View::UIManagerExtension::OpenConfirmPopup(
        {.Content = Text(content), .BtnConfirmText = Text(confirm), .BtnCancelText = Text(cancel)})
        .Forget();
    show(fmt::format("start-question-{}", questions++));
  }
}

void TourTutorial(Tour& tour) {
  using namespace Game::Runtime::System::Battle;
  // Gives the parts of the lesson on show, or null while the view is missing, closed or has its
  // parts hidden. A lesson can end in any frame, so the pointer has to be fetched anew after a
  // wait.
  auto lesson = [] {
    auto* view = Find<View::GuideTempView>();
    return view && view->IsOpen() && view->Ui().parts->IsActive() ? &view->Ui() : nullptr;
  };
  std::vector<std::string> last;
  // Ends after 26 lessons, or after 400 rounds in a row without one. A round without a lesson
  // lasts at least 60 frames, and a lesson that appears sets the count of idle rounds back to 0.
  for (int done = 0, idle = 0; done < 26 && idle < 400;) {
    if (tour.Until([&] { return lesson() != nullptr; }, 60)) {
      idle = 0;
      tour.Wait(25);
      auto* ui = lesson();
      // The lesson may have ended within those 25 frames; then nothing is counted.
      if (!ui) continue;
      tour.Snap(fmt::format("lesson-{:02}", done++));
      auto& next = ui->clickHole->Object().IsActive()    ? ui->btn
                   : ui->btnObvious->Object().IsActive() ? ui->btnObvious
                                                         : ui->btnDialog;
      tour.Tap(next->Object());
      tour.Wait(5);
      continue;
    }
    // Between two lessons, the battle continues.
    if (++idle == 120 && Battle::Current().IsBattle) Brook::Runtime::TypeEventSystem::Global().Send(PassLevel{12});
    if (auto* result = Find<View::NewBattleResultView>()) {
      tour.Wait(60);
      for (auto& button : {result->Ui().genBtnOne, result->Ui().genBtnCommonOne})
        if (button->Object().IsActive()) Engine::PointerEvents::Click(button->Object());
    } else if (Tour::Screens() != last || idle % 5 == 0) {
      // Reached when the open screens have changed, and otherwise at every fifth idle round, so
      // that a question on unchanged screens gets its answer too.
      last = Tour::Screens();
      Answer(tour);
    }
  }
}
