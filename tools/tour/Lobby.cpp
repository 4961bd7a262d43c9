// Everything that taps lead to from the lobby.
#include <deque>
#include <iostream>

#include "Tour.h"
#include "engine/ui/Events.h"
#include "game/core/popups/ViewUtility.h"

using App::Runtime::View::ViewUtility;
using Engine::Vector2;

namespace {

// A place on the screen to tap, and the path of the object that it hits.
struct Button {
  Vector2 at;
  std::string path;
};
using Way = std::vector<Vector2>;

/// The topmost screen that takes taps. Some always lie over the others and don't count.
std::string Top() {
  // Returns the first name that counts, so it relies on Screens listing the topmost screen first.
  // Empty if nothing else is open.
  for (const auto& name : Tour::Screens())
    if (name != "MenuView" && name != "GuideTempView" && name != "CombatCapacityChangeView") return name;
  return "";
}

// Moves through the lobby and keeps the pictures taken so far. A screen is reached by replaying
// its taps from MainView, because there is no way to open it directly.
class Walk {
 public:
  explicit Walk(Tour& tour) : tour_(tour) {}

  void Tap(Vector2 at) {
    tour_.Tap(at);
    tour_.Wait(30);
  }
  void Go(const Way& way) {
    // Closes one screen at a time, as closing one may bring up another; 40 tries keep a screen
    // that won't close from holding up the walk.
    for (int tries = 0; tries < 40; ++tries) {
      auto open = Tour::Screens();
      std::erase_if(open,
                    [](auto& name) { return name == "MenuView" || name == "MainView" || name == "GuideTempView"; });
      if (open.empty()) break;
      Tour::Close(open.front());
      tour_.Wait(3);
    }
    ViewUtility::OpenViewByMenu("MainView");
    tour_.Wait(20);
    for (Vector2 at : way) Tap(at);
  }
  /// Saves what looks new, up to seven pictures of each screen.
  void Look() {
    std::string top = Top();
    tour_.Measure(top);
    auto picture = tour_.Draw();
    // This makes an entry even if no picture is saved, so Count gives the number of different
    // topmost screens.
    auto& older = seen_[top];
    if (older.size() >= 7 || std::ranges::any_of(older, [&](auto& other) { return IsAlike(picture, other); })) return;
    tour_.Save(picture, fmt::format("{}-{}", top, older.size()));
    older.push_back(std::move(picture));
  }
  size_t Count() const { return seen_.size(); }

 private:
  // Compares the first two channels of every seventh pixel and allows for small changes such as
  // animations. Both pictures must have the same size, since `b` is read at the places of `a`.
  // With 1000 samples, 119 that differ are still alike and 120 are not.
  static bool IsAlike(const Engine::Pixels& a, const Engine::Pixels& b) {
    size_t differ = 0, all = 0;
    for (size_t i = 0; i < a.data.size(); i += 4 * 7, ++all)
      differ += std::abs(a.data[i] - b.data[i]) > 24 || std::abs(a.data[i + 1] - b.data[i + 1]) > 24;
    return differ * 100 < all * 12;
  }

  Tour& tour_;
  std::map<std::string, std::vector<Engine::Pixels>> seen_;
};

/// What can be tapped now, from top to bottom; only a few of many alike.
std::vector<Button> Buttons() {
  // Climbs from the object that is hit to the nearest parent that takes clicks, or gives null if
  // there is none.
  auto hit = [](Vector2 at) {
    auto* object = Engine::PointerEvents::Current().Hit(at);
    while (object && !object->Get<Engine::IPointerClick>()) object = object->Parent();
    return object;
  };
  Vector2 size = Engine::Drawing::Current().ScreenSize();
  std::map<Engine::SceneObject*, Vector2> found;
  // Probes a grid of 35 by 89 points inside the edges; a button that lies between the points isn't
  // found.
  for (int y = 1; y < 90; ++y)
    for (int x = 1; x < 36; ++x) {
      Vector2 at = Vector2{static_cast<float>(x) / 36, static_cast<float>(y) / 90} * size;
      if (auto* object = hit(at); object && !found.contains(object)) {
        Vector2 middle =
            object->Rect() ? Engine::WorldToScreen(*object, object->ToWorld(object->Rect()->LocalRect().Center())) : at;
        // The middle is the better place to tap, but something else may cover it; then the point
        // that found the object is kept.
        found[object] = hit(middle) == object ? middle : at;
      }
    }
  std::map<std::string, int> kinds;
  std::vector<Button> buttons;
  for (auto [object, at] : found) {
    std::string path = object->Path(), kind = path;
    auto has = [&](const char* part) { return path.find(part) != path.npos; };
    if (has("Logout") || has("LanguageView") || object->name.find("Exit") != std::string::npos) continue;
    // Without digits, brackets and spaces, "Item (1)" and "Item (12)" are of one kind and share
    // its limit.
    std::erase_if(kind, [](char c) { return (c >= '0' && c <= '9') || c == '(' || c == ')' || c == ' '; });
    if (++kinds[kind] <= (has("Menu") || has("Tab") || has("tab") || has("FeatureButton") ? 9 : 3))
      buttons.push_back({at, path});
  }
  // The height grows upwards, so the negative sorts from the top down, and then from left to
  // right.
  std::ranges::sort(buttons, {}, [](const Button& button) { return std::pair(-button.at.y, button.at.x); });
  return buttons;
}

}  // namespace

// Searches breadth first: each way in the queue is replayed, and a tap that leads to a new screen
// adds a longer way at the end. The first way is empty and stands for the lobby itself.
void TourLobby(Tour& tour, double minutes, const std::string& only) {
  auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(minutes * 60);
  auto late = [&] { return std::chrono::steady_clock::now() > end; };
  Walk walk(tour);
  std::set<std::string> known;
  std::deque<Way> ways{{}};
  for (; !ways.empty() && !late(); ways.pop_front()) {
    const Way way = ways.front();
    walk.Go(way);
    walk.Look();
    const std::string top = Top();
    const auto screens = Tour::Screens();
    for (const auto& button : Buttons()) {
      if (late()) break;
      // The last tap may have opened or closed something, which would make the other buttons'
      // places wrong.
      if (Tour::Screens() != screens) walk.Go(way);
      // The replay ended somewhere else, so the remaining buttons no longer apply and this way is
      // given up.
      if (Top() != top) break;
      walk.Tap(button.at);
      walk.Look();
      std::string now = Top();
      // A way of four taps isn't made longer. This is tested before the insert, so a screen first
      // met at that depth can still be followed from a shorter way.
      if (now == top || way.size() >= 4 || !known.insert(now).second) continue;
      // `only` may hold several names, as a screen is followed if its name occurs anywhere in it.
      // Other screens still get their picture.
      if (!only.empty() && only.find(now) == only.npos) continue;
      ways.push_back(way);
      ways.back().push_back(button.at);
    }
  }
  std::cout << fmt::format("saw {} screens, {} wait\n", walk.Count(), ways.size());
}
