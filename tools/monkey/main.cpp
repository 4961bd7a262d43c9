/*
 * Plays the real game with random input against a server in the same process and looks for trouble
 * after each move. main repeats sessions until the time is up; a session is one start of the game,
 * while the server, its players and the saved files outlive it, so the next session continues from
 * them. Game and server share one clock, which advances by fixed frames and can be moved forward.
 * Warnings from the game and errors from the checks take the same way through the log to Report,
 * which decides what counts as a fault.
 */
#include <unistd.h>

#include <atomic>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <random>
#include <set>
#include <thread>

#include "Backend.h"
#include "app/Game.h"
#include "app/main_scene/GameStart.h"
#include "battle/core/Battle.h"
#include "config/ConfigManager.h"
#include "config/Features.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Audio.h"
#include "engine/base/Json.h"
#include "engine/base/Numbers.h"
#include "engine/core/Scenes.h"
#include "engine/storage/Storage.h"
#include "engine/ui/Events.h"
#include "engine/web/Http.h"
#include "engine/window/Window.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/account/SwitchAccountManager.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/LocalModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "ui/main/lobby/MainView.h"

namespace {

using Engine::Vector2;
using Game::Runtime::System::Battle::Battle;
using Kestrel::Core::UI::UIManager;

// Seconds of play per step, however long the step really takes, so played time and real time drift
// apart.
constexpr float frame = 1.0F / 30;

/// The connection to the server, on good days and bad ones.
struct Network : Engine::Http {
  // The order matters. Good is 0 and is tested as false elsewhere, and from LosesReplies on, the
  // server may have done more than the game knows.
  enum Mood { Good, Slow, Refusing, Gone, LosesReplies, SaysThingsTwice } mood = Good;
  // Has to name the last mood: Move picks 1 + Pick(5), which gives 1 to 5 and thus leaves out
  // Good.
  static constexpr int worst = SaysThingsTwice;

  // Gone and Refusing fail without reaching the server. LosesReplies lets the server do its work
  // and then drops the answer. The mood is read again after each wait, so a change can affect a
  // request that is under way.
  Engine::Task<Engine::HttpResponse> Send(Engine::HttpRequest request) override {
    if (mood == Slow) co_await Engine::RealDelay(3);
    if (mood == Gone) {
      // Waits a frame, so that the failure arrives later, as a real one would, and not inside the
      // call.
      co_await Engine::NextFrame();
      co_return Engine::HttpResponse{.failed = true, .neverSent = true, .error = "gone"};
    }
    if (mood == Refusing) {
      co_await Engine::NextFrame();
      co_return Engine::HttpResponse{.failed = true, .status = 500, .error = "out of order"};
    }
    auto reply = co_await Http::Send(request);
    // The first sending takes a copy because the request is needed again here. The game gets the
    // first reply; the second is dropped.
    if (mood == SaysThingsTwice) co_await Http::Send(std::move(request));
    if (mood == LosesReplies) co_return Engine::HttpResponse{.failed = true, .error = "lost"};
    co_return reply;
  }
};

/// Taps through the real game at random, on a backend of its own, with bad networks, changes of date and restarts. The
/// seed also decides who plays: a new player, one who has made some progress, one who follows the tutorial, or one who
/// skips ahead. Half of those who skip ahead are also given all items.
class Monkey {
 public:
  // Seed 4 gives a new player, 1 one with progress and 2 the tutorial. Seeds 3 and 7 both skip
  // ahead: 3 also gets the items, and 7 starts the game with its developer option.
  Monkey(unsigned seed, std::string content, bool isSeen)
      : random_(seed),
        content_(std::move(content)),
        isSeen_(isSeen),
        grows_(seed % 4 == 3),
        isRich_(seed % 8 == 3),
        hasPanel_(seed % 16 == 7),
        folder_(fmt::format("{}/monkey-{}", std::filesystem::temp_directory_path().string(), getpid())),
        served_{.content = content_,
                .players = folder_ + "-server",
                .grown = seed % 2 == 1,
                .tutorial = seed % 4 == 2,
                .developer = seed % 4 == 3,
                .clock = [this] { return now_.load(); }} {
    // Set before the server starts, so that its warnings are heard too. The sink holds `this`, so
    // the destructor has to take it away.
    Engine::Log::SetSink([this](Engine::Log::Level level, std::string_view text) {
      if (level >= Engine::Log::Level::Warning) Report(text);
    });
    // A process id can come round again, and the folders of an earlier run would bring its players
    // along.
    RemoveFolders();
    Engine::SetPersistentFolder(folder_);
    server_.emplace(served_);
    // Keeps the port of the first start, so that a restarted server is found at the address the
    // running game already has. An address ending in ":8080" gives 8080.
    served_.port = std::stoi(server_->Address().substr(server_->Address().rfind(':') + 1));
  }
  // The server goes first, as it uses the folder that is removed and may still write to the log.
  // Then the catalogue's entries that are registered as views are compared with the screens seen
  // in all sessions.
  ~Monkey() {
    server_.reset();
    Engine::Log::SetSink({});
    RemoveFolders();
    auto catalog = Engine::ReadFile(content_ + "/catalog.json").value();
    std::string text(catalog.begin(), catalog.end());
    std::string unseen;
    for (const auto& asset : Engine::Json::Read<Engine::Catalog>(text).entries)
      if (Kestrel::Core::UI::ViewRegistry::Shared().Find(asset.key) && !seen_.contains(asset.key))
        unseen += asset.key + " ";
    Say("never saw " + unseen);
  }

  /// From the start of the program to its end.
  void Session() {
    // `loop_` points to this local, so Wait and Move may be called only while a session runs.
    Engine::Loop loop;
    loop_ = &loop;
    loop.clock.unixTime = [this] { return static_cast<double>(now_.load()); };
    network_ = std::make_shared<Network>();
    isBehind_ = false;
    Engine::Http::Replace(network_);
    std::optional<Engine::Window> window;
    if (isSeen_) {
      window.emplace("Monkey");
      Engine::Drawing::Current().renderer = window->MakeRenderer();
      Engine::Audio::Current().OpenDevice();
    }
    Kestrel::App::Game game({.content = content_, .server = server_->Address(), .developer = hasPanel_});
    Say("starts the game");
    // Forgets the screens of the last session and starts the wait for a change anew, or the time
    // before this start would count as being stuck.
    screens_.clear();
    changed_ = time_;
    for (int moves = Pick(3000); moves > 0 && !loop.IsQuitting(); --moves) {
      Move();
      // Three times in four a short pause of 1 to 20 frames, otherwise 1 to 90, which is up to
      // three seconds.
      Wait(Pick(4) ? Pick(20) : Pick(90));
      if (!Check()) break;
    }
    // Notes the purse for the next start, but only if the game can be trusted to agree with the
    // server: not after lost or doubled requests.
    if (Count().player && !loop.IsQuitting() && !isBehind_) {
      network_->mood = Network::Good;
      // The sleeps add up to half a second of real time, in which the server can answer what is
      // still under way; played time alone would run ahead of it.
      for (int i = 0; i < 100; ++i, std::this_thread::sleep_for(std::chrono::milliseconds(5))) Wait(0);
      kept_ = Count();
    }
    int objects = 0;
    for (const auto& scene : Engine::Scenes::Current().All())
      for (const auto* root : scene->Roots()) objects += CountBelow(*root);
    Say(fmt::format("ends the game with {} objects", objects));
  }

  std::atomic<bool> hasFaults = false;

 private:
  struct Goods {
    int64_t player = 0, gold = 0, gems = 0;  // 0 until the player is known
  };

  void RemoveFolders() {
    for (const char* end : {"", "-server"}) std::filesystem::remove_all(folder_ + end);
  }

  // From 0 to count - 1; `count` must be above 0.
  int Pick(int count) { return static_cast<int>(random_() % static_cast<unsigned>(count)); }

  // Runs one frame more than it is told, so Wait(0) is a single frame. The date is `begin_` plus
  // the played seconds, which is why adding to `begin_` moves the date without playing.
  void Wait(int frames) {
    for (; frames >= 0; --frames) {
      time_ = time_ + frame;
      now_ = begin_ + static_cast<int64_t>(time_);
      loop_->Step(frame);
    }
  }

  // Of 1000 moves about 700 tap a button, 100 tap anywhere and 100 drag; the rest are rare events
  // or nothing. A bad network starts with a chance of 5 in 1000 and ends with 36 in 1000, so it
  // lasts some 28 moves on average.
  void Move() {
    auto& input = Engine::Input::Current();
    Vector2 size = Engine::Drawing::Current().ScreenSize();
    auto anywhere = [&] {
      return Vector2{static_cast<float>(Pick(1000)), static_cast<float>(Pick(1000))} * size / 1000;
    };
    int chance = Pick(1000);
    if (chance < 800) {
      Tap(chance < 700 ? Button() : anywhere());
    } else if (chance < 900) {
      Vector2 from = anywhere(), to = anywhere();
      Say("drags");
      input.MovePointer(from);
      input.Press();
      // Six moves with a frame after each let the game see a path rather than a jump.
      for (int step = 1; step <= 6; ++step) {
        input.MovePointer(from + (to - from) * (static_cast<float>(step) / 6));
        Wait(0);
      }
      input.Release();
    } else if (chance < 910) {
      // Without a focused object the text would go nowhere, so this move is dropped.
      if (!Engine::PointerEvents::Current().focused) return;
      std::string text = std::to_string(Pick(Pick(2) ? 10 : 200000));
      Say("types " + text);
      input.Type(text);
    } else if (chance < 920) {
      Say("goes back");
      input.KeyDown("escape");
      Wait(0);
      input.KeyUp("escape");
    } else if (chance < 925) {
      Say("looks elsewhere");
      loop_->focusChanged(false);
      loop_->pauseChanged(true);
      // The clock jumps by 5 seconds or by over an hour between pause and return, without a frame
      // in between, as when the program is in the background.
      begin_ += Pick(2) ? 5 : 4000;
      loop_->pauseChanged(false);
      loop_->focusChanged(true);
    } else if (chance < 927) {
      Say("sleeps until tomorrow");
      begin_ += 86400;
    } else if (chance < 929) {
      Change();
    } else if (chance < 934) {
      network_->mood = static_cast<Network::Mood>(1 + Pick(Network::worst));
      // Stays set when the network recovers, until the next session starts: the game may still
      // lack what it missed.
      if (network_->mood >= Network::LosesReplies) isBehind_ = true;
      Say(fmt::format("has a bad network: {}", static_cast<int>(network_->mood)));
    } else if (chance < 970 && network_->mood) {
      network_->mood = Network::Good;
      // Time on a bad network must not count towards being stuck.
      changed_ = time_;
      Say("has a good network");
    }
  }

  /// Something that players seldom do, at an inconvenient moment.
  void Change() {
    auto* start = Engine::Scenes::Current().FindComponent<App::Runtime::GameStart>();
    // Until the game is ready, these changes are skipped.
    if (!start || !start->IsReady()) return;
    switch (Pick(4)) {
      case 0: {
        Say("logs in as somebody else");
        auto& stored = Engine::Preferences::Current();
        for (const char* key : {"LocalChannel.User", "LocalChannel.Token"}) {
          // Swaps the stored login with the one set aside. The first time none is set aside, so
          // the keys are deleted; from then on two logins take turns.
          std::string other = std::exchange(others_[key], stored.GetString(key));
          if (other.empty())
            stored.Delete(key);
          else
            stored.SetString(key, other);
        }
        return App::Runtime::SwitchAccountManager::SwitchAccout();
      }
      case 1: {
        auto language = static_cast<App::Runtime::LanguageType>(Pick(11));
        Say(fmt::format("speaks language {}", static_cast<int>(language)));
        return App::Runtime::LocalModel::ChangeLanguageAndFont(language);
      }
      case 2: {
        constexpr Vector2 sizes[]{{1080, 2160}, {1080, 1920}, {540, 1200}, {1600, 1200}, {300, 300}};
        auto& size = Engine::Drawing::Current().screenSize;
        size = sizes[Pick(std::size(sizes))];
        return Say(fmt::format("has a screen of {} × {}", size.x, size.y));
      }
      default:
        Say("sees the server restart");
        server_.reset();
        // The server is away for 1 to 60 frames and returns with the same options, thus the same
        // port and players.
        Wait(Pick(60));
        server_.emplace(served_);
    }
  }

  // Names the target before pressing, since the tap may destroy it. Press and release fall into
  // separate frames, so the game sees both.
  void Tap(Vector2 at) {
    auto* hit = Engine::PointerEvents::Current().Hit(at);
    Say(fmt::format("taps {}", hit ? hit->Path() : "nothing"));
    auto& input = Engine::Input::Current();
    input.MovePointer(at);
    input.Press();
    Wait(0);
    input.Release();
    Wait(0);
  }

  static Kestrel::Core::UI::UIView* Lobby() {
    if (!UIManager::HasInstance()) return nullptr;
    auto views = UIManager::Instance().GetViews(typeid(App::Runtime::View::MainView));
    return views.empty() ? nullptr : views.front();
  }

  /// A point on something that can be tapped. Small things are as likely as large ones; half of the time, it is the one
  /// that was tapped least.
  Vector2 Button() {
    // One time in ten the lobby's button is aimed at directly, without asking what covers it. If
    // it is not found, the search below goes on.
    if (auto* fight = Lobby() && !Pick(10) ? Lobby()->ViewObject()->FindBelow("btnChallenge") : nullptr)
      return Engine::WorldToScreen(*fight, fight->ToWorld(fight->Rect()->LocalRect().Center()));
    // Probes 150 random points and climbs from each hit to the nearest parent that takes clicks.
    // An object keeps the first point that found it, so many hits do not make it likelier among
    // those found.
    std::map<Engine::SceneObject*, Vector2> buttons;
    Vector2 size = Engine::Drawing::Current().ScreenSize();
    for (int i = 0; i < 150; ++i) {
      Vector2 at = Vector2{static_cast<float>(Pick(1000)), static_cast<float>(Pick(1000))} * size / 1000;
      for (auto* object = Engine::PointerEvents::Current().Hit(at); object; object = object->Parent())
        if (object->Get<Engine::IPointerClick>()) {
          buttons.emplace(object, at);
          break;
        }
    }
    if (buttons.empty()) return size / 2;
    auto button = std::next(buttons.begin(), Pick(static_cast<int>(buttons.size())));
    // Counts go by path, because the objects themselves do not last. A path not tapped before
    // counts as 0.
    auto taps = [this](const auto& entry) { return taps_[entry.first->Path()]; };
    if (Pick(2)) button = std::ranges::min_element(buttons, {}, taps);
    ++taps_[button->first->Path()];
    return button->second;
  }

  /// False if only a restart helps.
  bool Check() {
    std::string screens;
    if (UIManager::HasInstance())
      for (auto* view : UIManager::Instance().SortedViews()) {
        screens += view->Name() + " ";
        seen_.insert(view->Name());
      }
    if (screens != screens_) {
      Say(fmt::format("sees {}with {} MB", screens, Megabytes()));
      screens_ = screens;
      // Any change in the list of open screens counts as progress.
      changed_ = time_;
    }
    Goods goods = Count();
    if (goods.gold < 0 || goods.gems < 0) Engine::Log::Error("less than nothing in the purse");
    if (goods.player) {
      // Takes the noted purse away, so it is compared once, as soon as the player is known. The
      // same player may come back with more, but 500 gold that became 480 are an error.
      Goods kept = std::exchange(kept_, {});
      if (goods.player == kept.player && (goods.gold < kept.gold || goods.gems < kept.gems))
        Engine::Log::Error("{} gold and {} gems became {} and {} over a new start", kept.gold, kept.gems, goods.gold,
                           goods.gems);
    }
    // GetRich counts an item as given without waiting for an answer, so a gift lost on a bad
    // network would not be repeated.
    if (isRich_ && goods.player && network_->mood == Network::Good) GetRich(goods.player);
    if (isRich_ && goods.player && !Pick(40) && !Battle::Current().IsBattle) Jump();
    if (grows_ && goods.player && !Pick(300)) {
      using namespace App::Runtime;
      const auto& chapters = Kestrel::App::Config::ConfigManager::Tables()->TbChapter.DataList();
      int32_t chapter = chapters[Pick(static_cast<int>(chapters.size()))].Id;
      Say(fmt::format("has passed chapter {}", chapter));
      auto& game = GameArchitecture::Interface();
      game.GetUtility<ApiEndPoint>()->GMApi->GMAddItem(Modules::ItemIDFlag::Energy, 100, false);
      game.GetSystem<Modules::IChapterSystem>()->GMChapterSetHighestPassed(chapter);
    }
    bool fights = Battle::Current().IsBattle;
    // Being stuck means 180 played seconds without a new screen, or 1200 in a battle, and only on
    // a good network. At second 500 with the last change at 300, that is 200: stuck, unless there
    // is a battle.
    if (network_->mood || time_ - changed_ < (fights ? 1200 : 180)) return true;
    Engine::Log::Error("stuck in {}", screens);
    Picture();
    return false;
  }

  /// The memory that the whole program uses, including its server.
  static int64_t Megabytes() {
    std::ifstream pages("/proc/self/statm");
    int64_t all = 0, resident = 0;
    // The second number is the resident size in pages. For example, 51200 pages of 4096 bytes,
    // shifted by 20 bits, are 200 MB.
    pages >> all >> resident;
    return resident * sysconf(_SC_PAGESIZE) >> 20;
  }

  /// Gives the player a few items at a time, until he has them all.
  void GetRich(int64_t player) {
    using namespace App::Runtime;
    auto& game = GameArchitecture::Interface();
    auto tables = Kestrel::App::Config::ConfigManager::Tables();
    const auto& items = tables->Item.DataList();
    // A reference, so the loop below stores the progress of this player. While it is 0, the
    // chapters are marked as passed first.
    size_t& next = owned_[player];
    if (!next)
      for (const auto& chapter : tables->TbChapter.DataList())
        game.GetSystem<Modules::IChapterSystem>()->GMChapterSetHighestPassed(chapter.Id);
    // At most five items a call; at the end of the table `end` equals `next` and nothing more is
    // given.
    for (size_t end = std::min(next + 5, items.size()); next < end; ++next)
      game.GetUtility<ApiEndPoint>()->GMApi->GMAddItem(items[next].ID, items[next].MonitorChange ? 100000 : 30, false);
  }

  /// Follows a link to the feature that was visited least.
  void Jump() {
    using namespace App::Runtime;
    std::string next;
    // A row replaces the choice only if it has fewer visits, so the first one wins a tie. Screens
    // that do not exist or are still locked are passed over.
    for (const auto& row : Kestrel::App::Config::ConfigManager::Tables()->TbFeature.DataList())
      if (View::ViewUtility::Exists(row.ViewName) && (next.empty() || jumps_[row.ViewName] < jumps_[next]) &&
          GameArchitecture::Interface().GetSystem<Modules::IFeatureSystem>()->IsUnlocked(row.Type))
        next = row.ViewName;
    if (next.empty()) return;
    // Counted before it opens, so a screen that fails to open does not hold up the others.
    ++jumps_[next];
    Say("follows a link to " + next);
    View::ViewUtility::OpenView(next).Forget();
  }

  // Includes the object itself: a parent with two childless children counts as 3.
  static int CountBelow(const Engine::SceneObject& object) {
    int count = 1;
    for (const auto* child : object.Children()) count += CountBelow(*child);
    return count;
  }

  static Goods Count() {
    using namespace App::Runtime;
    auto* start = Engine::Scenes::Current().FindComponent<GameStart>();
    // Before the game is ready there is nobody to ask, and the zeros tell the callers that the
    // player is unknown.
    if (!start || !start->IsReady()) return {};
    auto& game = GameArchitecture::Interface();
    auto items = game.GetSystem<Modules::IItemSystem>();
    return {game.GetModel<Modules::IPlayerModel>()->PlayerId(), items->GetItemCount(Modules::ItemIDFlag::Gold),
            items->GetItemCount(Modules::ItemIDFlag::GemEssence)};
  }

  void Picture() {
    auto& drawing = Engine::Drawing::Current();
    // Borrows the place of the current renderer, so pictures work without a window too. The frame
    // that follows draws into the new renderer; afterwards the old one has to be put back.
    auto window = std::exchange(drawing.renderer, Engine::MakeSoftwareRenderer(1080, 2160));
    Wait(0);
    std::string file = fmt::format("monkey-{}-{}.png", getpid(), static_cast<int>(time_));
    drawing.renderer->Read().SavePng(file);
    drawing.renderer = std::move(window);
    Say("saved " + file);
  }

  // Flushes each line, so the last moves can be read even if the game crashes.
  void Say(const std::string& what) { std::cout << fmt::format("{:8.1f} {}\n", time_.load(), what) << std::flush; }
  /// Reports each fault once, whatever numbers it contains. Called by the log, one thread at a time.
  void Report(std::string_view fault) {
    // These failures are caused on purpose, by Network or by stopping the server. The endings have
    // to match the error texts in Network::Send.
    for (std::string_view known : {": gone", ": lost", ": out of order", ": Couldn't connect to server"})
      if (fault.ends_with(known)) return;
    std::string plain(fault);
    // Without digits, "stuck 12" and "stuck 7" are the same fault, and the second is not reported.
    std::erase_if(plain, [](char c) { return c >= '0' && c <= '9'; });
    if (!known_.insert(plain).second) return;
    hasFaults = true;
    Say(fmt::format("FAULT {}{}", fault, isBehind_ ? " (after replies were lost)" : ""));
  }

  std::mt19937 random_;
  std::string content_;
  bool isSeen_, grows_, isRich_, hasPanel_;
  std::string folder_;
  // Must be declared before `begin_`, which starts from it. Atomic, like `time_`, as it can be
  // read outside the thread that plays.
  std::atomic<int64_t> now_ = std::time(nullptr);
  int64_t begin_ = now_;
  // Built from `content_` and `folder_`, so it has to be declared after them.
  Backend::Options served_;
  std::optional<Backend::Server> server_;
  Engine::Loop* loop_ = nullptr;
  std::shared_ptr<Network> network_;
  std::atomic<double> time_ = 0;  // seconds that were played
  double changed_ = 0;            // when the screens last changed
  std::string screens_;
  std::atomic<bool> isBehind_ = false;         // the game may not know what the server has done
  Goods kept_;                                 // at the end of the last game
  std::set<std::string> known_, seen_;         // faults; screens
  std::map<std::string, int> jumps_;           // by screen
  std::map<std::string, int> taps_;            // by path
  std::map<std::string, std::string> others_;  // the login of the other account
  std::map<int64_t, size_t> owned_;            // how many kinds of items each player has got
};

}  // namespace

/// monkey [SEED] [MINUTES] [seen]: plays for MINUTES, and prints what it does and, after "FAULT", what went wrong; if
/// anything did, it returns 1. With `seen` it plays in a window, which is much slower.
int main(int count, char** words) {
  auto seed = Engine::ParseNumber<unsigned>(count > 1 ? words[1] : "1");
  auto minutes = Engine::ParseNumber<int>(count > 2 ? words[2] : "10");
  // Unreadable numbers end in 2, which keeps them apart from the 1 for faults.
  if (!seed || !minutes) {
    std::cerr << "monkey [SEED] [MINUTES] [seen]\n";
    return 2;
  }
  // Any third word opens the window, as its text is not looked at. The content path is relative,
  // so start the program from the folder that contains `build`.
  Monkey monkey(*seed, "build/content", count > 3);
  // The time is checked between sessions, so the last one may run past it.
  auto end = std::chrono::steady_clock::now() + std::chrono::minutes(*minutes);
  while (std::chrono::steady_clock::now() < end) monkey.Session();
  return monkey.hasFaults;
}
