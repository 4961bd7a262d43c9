// What players wait for, in processor time of all the game's threads: from the start to the lobby, and from the last
// tap to a battle. Then what a frame costs while nothing is tapped: in the lobby, on the given screens, and in a
// battle. Needs `kestrel_backend` in the same folder.
//
//   xvfb-run -s '-screen 0 1280x2400x24' bench_Waits [screens]
#include <fmt/format.h>
#include <sys/prctl.h>
#include <unistd.h>

#include <csignal>
#include <ctime>
#include <filesystem>
#include <thread>

#include "../../tests/Finger.h"
#include "app/Game.h"
#include "app/entry/EntryView.h"
#include "app/main_scene/GameStart.h"
#include "battle/core/Battle.h"
#include "engine/core/Scenes.h"
#include "engine/storage/Storage.h"
#include "engine/window/Window.h"
#include "features/activities/days/ISevenDayLoginSystem.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/ViewUtility.h"
#include "ui/main/lobby/MainView.h"
#include "ui/main/lobby/MenuView.h"

namespace {

using App::Runtime::View::MainView;
using App::Runtime::View::MenuView;
using App::Runtime::View::ViewUtility;
using Game::Runtime::System::Battle::Battle;
using Kestrel::Core::UI::UIManager;

// Sleeping costs no processor time, so the pauses in `Wait` don't count. Neither does the server,
// which is another process.
double Milliseconds() {
  timespec time{};
  clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
  return 1e3 * static_cast<double>(time.tv_sec) + 1e-6 * static_cast<double>(time.tv_nsec);
}

template <class View>
View* Find() {
  // Asked from the first frames on, when there may be no manager yet. Callers get null until such
  // a view exists.
  if (!UIManager::HasInstance()) return nullptr;
  auto views = UIManager::Instance().GetViews(typeid(View));
  return views.empty() ? nullptr : dynamic_cast<View*>(views.back());
}

// The members are destroyed in reverse order: the game goes first, while its window and loop still
// exist.
struct Player {
  Engine::Loop loop;
  Engine::Window window{"Waits", 540, 1080};
  std::optional<Kestrel::App::Game> game;

  explicit Player(const std::string& server) {
    // The renderer has to be in place before the game is built, which is why `game` is optional
    // and filled here.
    Engine::Drawing::Current().renderer = window.MakeRenderer();
    game.emplace(Kestrel::App::GameOptions{.content = "build/content", .server = server});
  }
  void Wait(int frames) {
    for (; frames > 0; --frames) {
      std::this_thread::sleep_for(std::chrono::milliseconds(25));  // for the server
      loop.Step();
    }
  }
  void Until(const std::function<bool()>& condition) {
    // Gives up after 1000 frames, which is at least 25 seconds with the pause of 25 ms in each.
    for (int patience = 1000; !condition(); --patience) {
      if (patience == 0) throw Engine::InvalidOperationError("What was waited for did not happen in time.");
      Wait(1);
    }
  }
  void EnterLobby() {
    // The condition also acts: on each pass it taps the start button if that can be tapped, until
    // the scene reports that it is ready.
    Until([this] {
      auto* entry = Find<Kestrel::App::Views::EntryView>();
      if (entry && entry->Ui().btnStart->interactable) Finger{loop}.Tap(entry->Ui().btnStart->Object());
      auto* start = Engine::Scenes::Current().FindComponent<App::Runtime::GameStart>();
      return start && start->IsReady();
    });
  }
  void LookAt(std::string_view what) {
    constexpr int frames = 150;
    Wait(60);  // until it has appeared
    double begin = Milliseconds();
    Wait(frames);
    // The first 60 frames stay out of the mean: 450 ms for the 150 that follow make 3.0 ms a
    // frame.
    fmt::print("{}: {:.1f} ms a frame (goal: 5)\n", what, (Milliseconds() - begin) / frames);
  }
};

/// Returns the server's address. The server ends with this program.
std::string StartServer() {
  int ends[2];
  if (pipe(ends) != 0) return {};
  if (fork() == 0) {
    // This setting outlives execl, so the server gets SIGTERM when the thread that forked it ends.
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    dup2(ends[1], STDOUT_FILENO);
    std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "kestrel_backend";
    execl(program.c_str(), program.c_str(), "build/content", "--grown", nullptr);
    // Reached only if execl failed. _exit skips the exit handlers and buffers copied from the
    // parent.
    _exit(1);
  }
  // With this end left open here, the loop below would wait forever if the server died without a
  // word. Closed, read returns 0 and the loop ends.
  close(ends[1]);
  std::string address;
  for (char c = 0; read(ends[0], &c, 1) == 1 && c != '\n';) address += c;
  return address;
}

}  // namespace

int main(int count, char** words) {
  std::string folder = fmt::format("{}/waits-{}", std::filesystem::temp_directory_path().string(), getpid());
  Engine::SetPersistentFolder(folder);
  std::string server = StartServer();
  // This player is gone at the end of the statement, before the clock starts. The start measured
  // next finds the folder as this one left it.
  Player(server).EnterLobby();  // the very first start

  double begin = Milliseconds();
  Player player(server);
  player.EnterLobby();
  fmt::print("From the start to the lobby: {:.0f} ms (goal: 200)\n", Milliseconds() - begin);
  // Offers would cover the lobby.
  App::Runtime::GameArchitecture::Interface()
      .GetModel<App::Runtime::Modules::ISevenDayLoginModel>()
      ->SetPopupAlreadyAppeared(true);
  player.Until(Find<MainView>);
  player.Wait(30);
  UIManager::Instance().CloseAllView({typeid(MainView), typeid(MenuView)}, true);
  player.LookAt("The lobby");
  for (int i = 1; i < count; ++i) {
    ViewUtility::OpenView(words[i]).Forget();
    player.LookAt(words[i]);
    ViewUtility::CloseView(words[i]);
  }
  begin = Milliseconds();
  // The button is looked up below the lobby's view, so that view must still be open after the
  // screens above were closed.
  Finger{player.loop}.Tap(*Find<MainView>()->ViewObject()->FindBelow("btnChallenge"));
  player.Until([] { return Battle::Current().IsBattle; });
  fmt::print("From the last tap to the battle: {:.0f} ms (goal: 100)\n", Milliseconds() - begin);
  player.LookAt("A battle");
  std::filesystem::remove_all(folder);
}
