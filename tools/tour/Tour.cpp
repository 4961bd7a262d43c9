/*
 * Drives the game frame by frame in place of a player and a window. Waiting, tapping and closing
 * all advance the one loop through Step, and a replaced Http counts the replies still due, which
 * decides whether a waited frame counts and how long to sleep. Snap ties the rest together: it
 * steps once, measures the texts, then draws and saves the picture. Faults already printed are
 * remembered over the whole tour, and a text under a disabled canvas is passed over.
 */
#include "Tour.h"

#include <iostream>
#include <thread>

#include "engine/base/Utf8.h"
#include "engine/core/Input.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Typography.h"
#include "engine/ui/Graphics.h"
#include "engine/web/Http.h"
#include "game/core/popups/ViewUtility.h"

using Engine::Vector2;
using Kestrel::Core::UI::UIManager;

/// Knows whether a reply is still awaited.
struct Tour::Requests : Engine::Http {
  int open = 0;
  Engine::Task<Engine::HttpResponse> Send(Engine::HttpRequest request) override {
    ++open;
    auto reply = co_await Http::Send(std::move(request));
    --open;
    co_return reply;
  }
};

namespace {

using Letters = std::vector<Engine::TextLayout::Character>;

struct Fault {
  std::string kind, detail;
};

std::string Part(const Letters& letters, size_t from, size_t to) {
  std::string text;
  for (; from < to; ++from) Engine::Utf8::Append(text, letters[from].code);
  return text;
}

std::vector<Fault> FaultsOf(Engine::Text& text) {
  std::vector<Fault> faults;
  const auto& layout = text.GetLayout();
  const Letters& letters = layout.characters;
  if (letters.empty()) return faults;

  // A position past the end is no letter, which ends the search for a word at the last character.
  // Only alphabets and Hangul count, so a line that ends between characters of other scripts is no
  // split.
  auto isLetter = [&](size_t at) {
    auto script = at < letters.size() ? Engine::ScriptOf(letters[at].code) : Engine::Script::None;
    return script == Engine::Script::Alphabet || script == Engine::Script::Hangul;
  };
  size_t last = 0;  // where the last line starts
  for (size_t i = 1; i < letters.size(); ++i) {
    if (letters[i - 1].line == letters[i].line) continue;
    last = i;
    if (!isLetter(i - 1) || !isLetter(i)) continue;
    // In "an apple" with the break before the second p, i is 5, from goes back to 3 and to goes on
    // to 8, which gives "ap/ple".
    size_t from = i, to = i;
    while (from > 0 && isLetter(from - 1)) --from;
    while (isLetter(to)) ++to;
    faults.push_back({"SPLIT", Part(letters, from, i) + "/" + Part(letters, i, to)});
  }
  // With a layout 300 wide, a last line under 66 is reported, unless a line break in the text
  // itself put it there.
  float width = letters.back().rect.Right() - letters[last].rect.x;
  if (last > 0 && letters[last - 1].code != '\n' && letters[last].code != '\n' && width < layout.size.x * 0.22F)
    faults.push_back({"ALONE", Part(letters, last, letters.size())});
  // A limit of 30 shrunk to 20 is reported as "20 of 30"; a limit of 22 shrunk to 20 is not, as 20
  // is above 19.8.
  if (text.maxFont > 0 && letters[0].size < 22 && letters[0].size < text.maxFont * 0.9F)
    faults.push_back({"SMALL", fmt::format("{:.0f} of {:.0f}", letters[0].size, text.maxFont)});
  Vector2 over = layout.size - text.Rectangle().Size();
  if (over.x > 2 || over.y > 4)
    faults.push_back({"TIGHT", fmt::format("{:.0f}\t{:.0f}", std::max(over.x, 0.0F), std::max(over.y, 0.0F))});
  return faults;
}

/// Anything below a full page, or closed, only gets its layout when it is shown again.
bool IsCovered(const Engine::SceneObject& object) {
  const auto* canvas = object.GetInParents<Engine::Canvas>();
  while (canvas && canvas->IsEnabled())
    canvas = canvas->Object().Parent() ? canvas->Object().Parent()->GetInParents<Engine::Canvas>() : nullptr;
  return canvas != nullptr;
}

}  // namespace

Tour::Tour(std::string folder, int width, int height)
    : requests_(std::make_shared<Requests>()),
      folder_(std::move(folder)),
      renderer_(Engine::MakeSoftwareRenderer(width, height)) {
  Engine::Http::Replace(requests_);
  Engine::Drawing::Current().screenSize = renderer_->Size();
}

void Tour::Wait(int frames) {
  // Patience limits all steps, so a reply that never comes ends the wait after 3000 of them.
  for (int patience = 3000; (frames > 0 || requests_->open) && patience > 0; --patience) {
    Step();
    if (requests_->open)
      std::this_thread::sleep_for(std::chrono::microseconds(500));
    else
      --frames;
  }
}

bool Tour::Until(const std::function<bool()>& condition, int frames) {
  for (; frames > 0 && !condition(); --frames) {
    Step();
    std::this_thread::sleep_for(std::chrono::microseconds(requests_->open ? 500 : 50));
  }
  return frames > 0;
}

void Tour::Tap(Vector2 at) {
  auto& input = Engine::Input::Current();
  input.MovePointer(at);
  input.Press();
  // Press and release get a frame each, so that the game sees the pointer down before it goes up.
  Step();
  input.Release();
  Step();
}

void Tour::Tap(const Engine::SceneObject& widget) {
  Tap(Engine::WorldToScreen(widget, widget.ToWorld(widget.Rect()->LocalRect().Center())));
}

void Tour::Close(const std::string& view) { App::Runtime::View::ViewUtility::CloseView(view); }

void Tour::CloseAllBut(const std::string& view) {
  // The list is read anew each time, since closing one screen can change the others. A screen that
  // doesn't close uses up the 20 tries instead of blocking the tour.
  for (int tries = 0; tries < 20; ++tries) {
    auto others = Screens();
    std::erase(others, view);
    if (others.empty()) return;
    Close(others.front());
    Wait(3);
  }
}

std::vector<std::string> Tour::Screens() {
  std::vector<std::string> names;
  if (UIManager::HasInstance())
    for (auto* view : UIManager::Instance().SortedViews()) names.push_back(view->Name());
  return names;
}

void Tour::Measure(const std::string& screen) {
  for (const auto& scene : Engine::Scenes::Current().All())
    for (auto* root : scene->Roots())
      for (auto* text : root->GetAllBelow<Engine::Text>()) {
        if (text->text.empty() || !text->Object().Rect() || IsCovered(text->Object())) continue;
        std::string path = text->Object().Path();
        for (const auto& fault : FaultsOf(*text)) {
          // The key leaves out the screen's name: the same text at the same path is told once even
          // if several pictures show it.
          if (!told_.insert(fault.kind + path + text->text).second) continue;
          std::string line = fmt::format("{} {}\t{}\t{}\t{}", fault.kind, screen, path, fault.detail, text->text);
          std::ranges::replace(line, '\n', '|');
          std::cout << line << std::endl;
        }
      }
}

Engine::Pixels Tour::Draw() {
  Engine::Drawing::Current().DrawFrame(*renderer_);
  return renderer_->Read();
}

void Tour::Snap(const std::string& name) {
  Step();
  Measure(name);
  Save(Draw(), name);
}

void Tour::Save(const Engine::Pixels& picture, const std::string& name) {
  std::string file = fmt::format("{}/{}.png", folder_, name);
  picture.SavePng(file);
  std::cout << "PICTURE " << file << std::endl;
}
