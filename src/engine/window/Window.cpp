/*
 * Opens the game's SDL window and translates its events for the engine. `Pump` empties SDL's queue
 * and `Impl::Handle` sorts the events: pointer, keys, fingers and text go to `Input`, focus, pause
 * and quitting to `Loop`. While the window is minimised, the renderer is taken out of `Drawing`
 * and kept aside. The rest wraps small services of the desktop: icon, clipboard, opening addresses
 * and folders, and the language.
 */
#include "engine/window/Window.h"

#include <SDL.h>

#include <filesystem>

#include "engine/base/Errors.h"
#include "engine/base/Utf8.h"
#include "engine/core/Input.h"
#include "engine/draw/Camera.h"
#include "engine/window/WindowRenderer.h"

namespace Engine {

// Members are destroyed in reverse order, so a resting renderer and the subscriptions go before
// this reference to the window.
struct Window::Impl {
  std::shared_ptr<SDL_Window> window;
  ScopedSubscription pump, idlePump;
  bool minimised = false;
  std::unique_ptr<Renderer> resting;  // the renderer, while the window is minimised and nothing is drawn
  std::vector<SDL_FingerID> fingers;  // their index here is the number that the game sees; 0 marks a free one
  bool isCommand = false;             // the last key was a non-Latin letter with Ctrl, which also arrives as text

  // Asked of SDL each time, so it follows when the player resizes the window.
  Vector2 Size() const {
    int width = 0, height = 0;
    SDL_GetWindowSize(window.get(), &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }
  void Handle(const SDL_Event& event);
  void HandleWindow(const SDL_WindowEvent& event);
  void HandleKey(const SDL_KeyboardEvent& event);
  void HandleFinger(const SDL_TouchFingerEvent& event, Input::Phase phase);
};

// A height of 0 lets the window choose its size, and `width` is then ignored. Otherwise the given
// size is only ever reduced to fit the screen.
Window::Window(const std::string& title, int width, int height) : impl_(std::make_unique<Impl>()) {
  // Otherwise SDL would report a touch a second time, as a mouse event.
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");  // input methods, as for Chinese, show what is being composed
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
    throw Error(std::string("No window can be opened (") + SDL_GetError() +
                "). Start the game on a desktop, or without one by xvfb-run.");
  constexpr int TitleBar = 40;
  const bool mayGrow = height == 0;
  if (mayGrow) {
    width = 540;
    height = 1080;
  }
  int left = SDL_WINDOWPOS_CENTERED, top = SDL_WINDOWPOS_CENTERED;
  if (SDL_Rect room; SDL_GetDisplayUsableBounds(0, &room) == 0 && room.h > 2 * TitleBar) {
    // With 2000 usable rows and no given height, this is max(1080, 1500) = 1500, and the width
    // becomes 540 * 1500 / 1080 = 750. With 1000 rows it is 960, and the width 480.
    const int fitting = std::min(mayGrow ? std::max(height, room.h * 3 / 4) : height, room.h - TitleBar);
    // Needs the old `height` for the proportions, so this has to come before the next line.
    width = width * fitting / height;
    height = fitting;
    // SDL would centre it on the whole screen, where a panel could cover its lower edge.
    left = room.x + (room.w - width) / 2;
    // Centred, but with at least `TitleBar` left free below the window.
    top = room.y + std::min((room.h - height) / 2, room.h - height - TitleBar);
  }
  SDL_Window* window = SDL_CreateWindow(title.c_str(), left, top, width, height, SDL_WINDOW_RESIZABLE);
  if (!window) {
    // Copied before the subsystem is shut down, as SDL calls may replace the error text.
    std::string reason = SDL_GetError();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw Error("No window can be opened (" + reason + ").");
  }
  // Runs when the last owner lets go. `MakeRenderer` shares the pointer, so that need not be this
  // object.
  impl_->window.reset(window, [](SDL_Window* ended) {
    SDL_DestroyWindow(ended);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  });
  SDL_StartTextInput();
  // Called before `Input` begins its frame, provided that the window is created first.
  impl_->pump = Loop::Current().arrivals.Add([this] { Pump(); });
  impl_->idlePump = Loop::Current().idle.Add([this] { Pump(); });
}

Window::~Window() = default;

std::unique_ptr<Renderer> Window::MakeRenderer() { return MakeWindowRenderer(impl_->window); }

// Uses the sprite's part of the texture in place, without cutting it out first. `pixels` has to
// outlive `icon`, which only points into it.
void Window::SetIcon(const Sprite& sprite) {
  Pixels pixels = sprite.texture->GetPixels();
  int width = static_cast<int>(sprite.rect.width), height = static_cast<int>(sprite.rect.height);
  // Sprites count y from the bottom, rows count from the top: in a texture 256 high, a sprite at y
  // 64 with height 32 starts at row 160.
  uint8_t* corner =
      pixels.At(static_cast<int>(sprite.rect.x), pixels.height - static_cast<int>(sprite.rect.y) - height);
  // The row length is that of the whole texture, so that each step down lands on the sprite's next
  // row.
  SDL_Surface* icon =
      SDL_CreateRGBSurfaceWithFormatFrom(corner, width, height, 32, pixels.width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(impl_->window.get(), icon);
  SDL_FreeSurface(icon);
}

void Window::Pump() {
  for (SDL_Event event; SDL_PollEvent(&event);) impl_->Handle(event);
}

void Window::Impl::Handle(const SDL_Event& event) {
  Input& input = Input::Current();
  // In a window 800 high, row 0 becomes 799.5 and row 799 becomes 0.5.
  auto place = [&](int x, int y) {  // the middle of a pixel, y up
    return Vector2{static_cast<float>(x) + 0.5f, Size().y - static_cast<float>(y) - 0.5f};
  };
  auto button = [&] {
    return event.button.button == SDL_BUTTON_LEFT ? 0 : event.button.button == SDL_BUTTON_RIGHT ? 1 : 2;
  };
  switch (event.type) {
    case SDL_QUIT:
      return Loop::Current().Quit();
    case SDL_WINDOWEVENT:
      return HandleWindow(event.window);
    case SDL_MOUSEMOTION:
      return input.MovePointer(place(event.motion.x, event.motion.y));
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      // Drops the extra side buttons, which `button` would otherwise report as the middle one.
      if (event.button.button > SDL_BUTTON_RIGHT) return;
      // Moves first, so that the press or release happens where the event took place.
      input.MovePointer(place(event.button.x, event.button.y));
      return event.type == SDL_MOUSEBUTTONDOWN ? input.Press(button()) : input.Release(button());
    case SDL_MOUSEWHEEL:
      return input.Scroll(event.wheel.preciseY);
    case SDL_FINGERDOWN:
      return HandleFinger(event.tfinger, Input::Phase::Began);
    case SDL_FINGERMOTION:
      return HandleFinger(event.tfinger, Input::Phase::Moved);
    case SDL_FINGERUP:
      return HandleFinger(event.tfinger, Input::Phase::Ended);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      return HandleKey(event.key);
    case SDL_TEXTINPUT:
      // Swallows the one text that belongs to a key combination, then lets typing through again.
      if (!std::exchange(isCommand, false)) input.Type(event.text.text);
      return;
    default:
      return;
  }
}

void Window::Impl::HandleWindow(const SDL_WindowEvent& event) {
  Loop& loop = Loop::Current();
  Drawing& drawing = Drawing::Current();
  switch (event.event) {
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      return loop.focusChanged(true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
      return loop.focusChanged(false);
    case SDL_WINDOWEVENT_MINIMIZED:
      // Repeated events are ignored, so listeners hear of one pause.
      if (std::exchange(minimised, true)) return;
      // Noted while the renderer is still in place, before the next line takes it away.
      drawing.screenSize = drawing.ScreenSize();
      resting = std::move(drawing.renderer);
      return loop.pauseChanged(true);
    case SDL_WINDOWEVENT_RESTORED:
      // SDL also sends this when a maximised window returns to its normal size, which is no end of
      // a pause.
      if (!std::exchange(minimised, false)) return;
      // A renderer that was set in the meantime is kept.
      if (!drawing.renderer) drawing.renderer = std::move(resting);
      return loop.pauseChanged(false);
    default:
      return;
  }
}

void Window::Impl::HandleKey(const SDL_KeyboardEvent& event) {
  Input& input = Input::Current();
  SDL_Keycode key = event.keysym.sym;
  std::string name = key == SDLK_AC_BACK ? "escape" : Utf8::ToLower(SDL_GetKeyName(key));
  // Keys without a character, such as the arrows, carry the scancode bit and count as Latin here.
  // A Cyrillic letter has a code above 127 without that bit.
  bool hasControl = (event.keysym.mod & KMOD_CTRL) != 0, isLatin = key < 128 || (key & SDLK_SCANCODE_MASK) != 0;
  isCommand = event.type == SDL_KEYDOWN && hasControl && !isLatin;
  if (event.type == SDL_KEYUP) return input.KeyUp(name);
  // A held key counts as pressed once, while the backspaces, line breaks and pastes below repeat
  // with it.
  if (event.repeat == 0) input.KeyDown(name);
  if (key == SDLK_BACKSPACE) input.Type("\b");
  if (key == SDLK_RETURN || key == SDLK_KP_ENTER) input.Type("\n");
  // On a non-Latin layout the V key yields another letter, so its position on the keyboard
  // decides.
  if (hasControl && (isLatin ? key == SDLK_v : event.keysym.scancode == SDL_SCANCODE_V)) input.Type(Clipboard());
}

// SDL's ids are raised by one, because 0 marks a free place in `fingers`. If fingers 0 and 1 are
// down and 0 is lifted, the next one becomes 0 while the other stays 1.
void Window::Impl::HandleFinger(const SDL_TouchFingerEvent& event, Input::Phase phase) {
  // Fingers are counted from 0; the number of a lifted one is used again.
  SDL_FingerID id = event.fingerId + 1;
  auto known = std::ranges::find(fingers, id);
  if (known == fingers.end()) {
    // A move or lift without a known beginning is ignored.
    if (phase != Input::Phase::Began) return;
    known = std::ranges::find(fingers, 0);
    if (known == fingers.end()) known = fingers.insert(known, 0);
    *known = id;
  }
  int finger = static_cast<int>(known - fingers.begin());
  if (phase == Input::Phase::Ended) *known = 0;
  // SDL gives fractions of the window with y down: (0.25, 0.25) in a window of 400 by 800 becomes
  // (100, 600).
  Input::Current().TouchAt(finger, phase, Vector2{event.x, 1 - event.y} * Size());
}

std::string Window::Clipboard() {
  char* text = SDL_GetClipboardText();
  std::string copy = text ? text : "";
  SDL_free(text);
  return copy;
}

void Window::SetClipboard(const std::string& text) { SDL_SetClipboardText(text.c_str()); }

bool OpenUrl(const std::string& url) {
  if (!url.starts_with("http://") && !url.starts_with("https://")) return false;
  // Compared as unsigned, so bytes above 127 pass while spaces and control characters don't.
  if (std::ranges::any_of(url, [](unsigned char c) { return c <= ' ' || c == 127; })) return false;
  return SDL_OpenURL(url.c_str()) == 0;  // hands the address to the desktop as one argument, without a shell
}

// Errors of the file system end up in `error` instead of being thrown; if the path can't be
// resolved, the folder is empty and the result false.
bool OpenFolder(const std::string& path) {
  std::error_code error;
  std::filesystem::path folder = std::filesystem::absolute(path, error);
  return std::filesystem::is_directory(folder, error) && SDL_OpenURL(("file://" + folder.string()).c_str()) == 0;
}

// Takes the first of the preferred languages: "de" with the country "AT" gives "de-AT", without a
// country just "de". If SDL knows none, it is "en-US".
std::string SystemLanguage() {
  SDL_Locale* locales = SDL_GetPreferredLocales();
  std::string name = "en-US";
  if (locales && locales->language) {
    name = locales->language;
    if (locales->country) name += std::string("-") + locales->country;
  }
  // The list is one block of memory, so a single call frees its strings too; they were copied into
  // `name` before.
  SDL_free(locales);
  return name;
}

}  // namespace Engine
