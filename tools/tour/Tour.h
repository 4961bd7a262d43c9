#pragma once
#include <functional>
#include <set>
#include <string>
#include <vector>

#include "engine/core/Loop.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Widgets.h"
#include "framework/services/ui/UIManager.h"

/// Steps through the game: taps, saves pictures and reports texts that don't fit well. Only frames that are saved are
/// drawn.
class Tour {
 public:
  Tour(std::string folder, int width, int height);

  void Step() { loop_.Step(1 / 30.0F); }
  /// Steps a number of frames, not counting those spent waiting for the server.
  void Wait(int frames);
  /// Waits for a condition; false if it doesn't hold in time. Doesn't wait for replies, so that it notices things that
  /// are over soon.
  bool Until(const std::function<bool()>& condition, int frames = 6000);
  void Pass(int frames) {
    Until([] { return false; }, frames);
  }

  void Tap(Engine::Vector2 at);
  void Tap(const Engine::SceneObject& widget);
  static void Close(const std::string& view);
  void CloseAllBut(const std::string& view);

  /// The names of all open screens, topmost first.
  static std::vector<std::string> Screens();

  /// Prints each text of the screen that doesn't sit well, once:
  ///   TIGHT  needs more room than it has        (screen, path, units too wide, units too high, text)
  ///   SPLIT  a line ends inside a word          (… the word in its pieces)
  ///   ALONE  the last line is next to nothing   (… that line)
  ///   SMALL  had to shrink below 22 units       (… its size)
  void Measure(const std::string& screen);
  Engine::Pixels Draw();
  /// Measures, and saves a picture under this name.
  void Snap(const std::string& name);
  void Save(const Engine::Pixels& picture, const std::string& name);

 private:
  struct Requests;

  Engine::Loop loop_;
  std::shared_ptr<Requests> requests_;
  std::string folder_;
  std::unique_ptr<Engine::Renderer> renderer_;
  std::set<std::string> told_;
};

/// The topmost open screen of a type, or null.
template <class T>
T* Find() {
  using Kestrel::Core::UI::UIManager;
  if (!UIManager::HasInstance()) return nullptr;
  auto views = UIManager::Instance().GetViews(typeid(T));
  return views.empty() ? nullptr : dynamic_cast<T*>(views.back());
}

void TourStart(Tour& tour);
void TourTutorial(Tour& tour);
void TourBattle(Tour& tour);
void TourModes(Tour& tour);
void TourCards(Tour& tour);
/// Taps everything that leads to another screen, for so many minutes. Beyond the lobby, goes on only from the
/// screens in `only`, if there are any.
void TourLobby(Tour& tour, double minutes, const std::string& only);

/// Answers whatever a battle asks. Returns whether there was a question.
bool Answer(Tour& tour);
