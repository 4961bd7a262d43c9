/*
 * Checks that SDL events reach the engine's input and loop, that the renderers draw the same
 * picture, and that addresses other than web ones are refused. A global environment first looks
 * for a display or starts one, so that windows can be made on a machine without a screen. The
 * event tests push into SDL's queue and then step the loop, which hands the events on. The picture
 * test draws one list with each renderer and measures the result against the software renderer's.
 */
#include "engine/window/Window.h"

#include <SDL.h>
#include <gtest/gtest.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "engine/core/Input.h"
#include "engine/window/WindowRenderer.h"

// The display's own libraries never free some of their memory.
extern "C" int __lsan_is_turned_off() { return 1; }

namespace Engine {
namespace {

/// The display of this machine, or else a virtual one, or else SDL's dummy, which takes events but can't draw.
class Display : public testing::Environment {
 public:
  // Starts Xvfb as a child and learns its display number through a pipe: an answer of "99" and a
  // line break gives DISPLAY ":99". If fork or exec fails, the pipe ends without a letter, the
  // name stays empty and the dummy driver is chosen.
  void SetUp() override {
    if (getenv("DISPLAY") || getenv("WAYLAND_DISPLAY")) return;
    int answer[2];
    if (pipe(answer) != 0) return;
    server_ = fork();
    if (server_ == 0) {
      // Ends the server with its parent, even if the tests crash before `TearDown`.
      prctl(PR_SET_PDEATHSIG, SIGTERM);
      dup2(answer[1], 3);
      // Without -noreset it would restart after each window, and not answer meanwhile.
      execlp("Xvfb", "Xvfb", "-displayfd", "3", "-noreset", "-screen", "0", "1280x1280x24", "-nolisten", "tcp",
             nullptr);
      // Reached only when exec fails. `_exit` leaves out the exit handlers that the child
      // inherited from the test program.
      _exit(1);
    }
    // Must come before the reading: while the parent holds a writing end itself, `read` would
    // never see the end of the pipe if the child died.
    close(answer[1]);
    std::string name;
    for (char letter; read(answer[0], &letter, 1) == 1 && letter != '\n';) name += letter;
    close(answer[0]);
    hasCard = !name.empty();
    setenv("SDL_VIDEODRIVER", hasCard ? "x11" : "dummy", 1);
    if (hasCard) setenv("DISPLAY", (":" + name).c_str(), 1);
  }
  void TearDown() override {
    // The id is 0 if no server was started and -1 if fork failed; `kill` with -1 would signal
    // every process it may reach.
    if (server_ <= 0) return;
    kill(server_, SIGTERM);
    waitpid(server_, nullptr, 0);
  }
  static inline bool hasCard = true;

 private:
  pid_t server_ = 0;
};
// Registered before the tests run; googletest owns the object and deletes it.
const auto* const display = testing::AddGlobalTestEnvironment(new Display);

class WindowTest : public testing::Test {
 protected:
  // Queues a zeroed event after `change` has filled in its fields. Nothing sees it before the next
  // `loop.Step()`.
  template <class Change>
  void Send(uint32_t type, Change change) {
    SDL_Event event{};
    event.type = type;
    change(event);
    SDL_PushEvent(&event);
  }
  void SendWindow(uint8_t what) {
    Send(SDL_WINDOWEVENT, [&](SDL_Event& e) { e.window.event = what; });
  }

  Loop loop;
  Window window{"Test", 200, 300};
};

TEST_F(WindowTest, FeedsTheInput) {
  Input& input = Input::Current();
  loop.Step();
  Send(SDL_MOUSEBUTTONDOWN, [](SDL_Event& e) { e.button.button = SDL_BUTTON_LEFT, e.button.x = 10, e.button.y = 299; });
  Send(SDL_MOUSEWHEEL, [](SDL_Event& e) { e.wheel.y = -2, e.wheel.preciseY = -2; });
  Send(SDL_KEYDOWN, [](SDL_Event& e) { e.key.keysym.sym = SDLK_ESCAPE; });
  Send(SDL_KEYDOWN, [](SDL_Event& e) { e.key.keysym.sym = SDLK_BACKSPACE; });
  constexpr bool TakesText = !SDL_VERSION_ATLEAST(2, 32, 50);  // SDL 2 on top of SDL 3 falls over sent text
  if (TakesText) Send(SDL_TEXTINPUT, [](SDL_Event& e) { strcpy(e.text.text, "城"); });
  loop.Step();
  EXPECT_TRUE(input.WentDown());
  // Mouse positions mean pixel centres, with y counted from the bottom: 10 + 0.5, and 300 - 299 -
  // 0.5 = 0.5.
  EXPECT_EQ(input.PointerPosition(), (Vector2{10.5f, 0.5f}));
  EXPECT_EQ(input.ScrollDelta(), -2);
  EXPECT_TRUE(input.KeyWentDown("escape"));
  EXPECT_EQ(input.TypedText(), TakesText ? "\b城" : "\b");

  Send(SDL_MOUSEBUTTONUP, [](SDL_Event& e) { e.button.button = SDL_BUTTON_LEFT; });
  Send(SDL_FINGERDOWN, [](SDL_Event& e) { e.tfinger.fingerId = 77, e.tfinger.x = 0.5f, e.tfinger.y = 0.25f; });
  Send(SDL_FINGERDOWN, [](SDL_Event& e) { e.tfinger.fingerId = 12; });
  loop.Step();
  loop.Step();
  ASSERT_EQ(input.Touches().size(), 2u);
  // Fingers get small numbers instead of SDL's ids: 77 becomes 0, and once it is lifted, 78 takes
  // the free 0 although 12 is still down.
  EXPECT_EQ(input.Touches()[0].finger, 0);
  // SDL gives fingers as fractions of the window, from the top: 0.5 * 200 = 100, and 300 - 0.25 *
  // 300 = 225.
  EXPECT_EQ(input.PointerPosition(), (Vector2{100, 225}));
  Send(SDL_FINGERUP, [](SDL_Event& e) { e.tfinger.fingerId = 77; });
  loop.Step();
  loop.Step();
  Send(SDL_FINGERDOWN, [](SDL_Event& e) { e.tfinger.fingerId = 78; });
  loop.Step();
  EXPECT_EQ(input.Touches().back().finger, 0);
}

TEST_F(WindowTest, PassesNoticesOn) {
  loop.Step();
  std::string log;
  loop.focusChanged.Add([&](bool on) { log += on ? "F" : "f"; });
  loop.pauseChanged.Add([&](bool on) { log += on ? "P" : "p"; });
  SendWindow(SDL_WINDOWEVENT_FOCUS_LOST);
  SendWindow(SDL_WINDOWEVENT_MINIMIZED);
  SendWindow(SDL_WINDOWEVENT_RESTORED);
  SendWindow(SDL_WINDOWEVENT_RESTORED);  // as from full size, without a pause before
  SendWindow(SDL_WINDOWEVENT_FOCUS_GAINED);
  loop.Step();
  EXPECT_EQ(log, "fPpF");
  Send(SDL_QUIT, [](SDL_Event&) {});
  loop.Step();
  EXPECT_TRUE(loop.IsQuitting());
}

TEST_F(WindowTest, ShowsTheSamePictureByCardAndByMemory) {
  Pixels pixels(64, 64);
  // Alpha falls from 255 in the first row to 129 in the last, and the colours wrap at 256, so
  // neighbours differ and a mistake in sampling or blending shows.
  for (int y = 0; y < 64; ++y)
    for (int x = 0; x < 64; ++x)
      for (int i = 0; i < 4; ++i)
        pixels.At(x, y)[i] = static_cast<uint8_t>(i == 3 ? 255 - y * 2 : (x * 7 + y * 3) * (i + 1));
  auto texture = std::make_shared<Texture>(std::move(pixels));
  DrawList list;
  auto fill = [&] {
    list.Clear();
    // Turns y round: what lies at y = 10 lands at 300 - 10 = 290.
    list.SetSpace({{1, 0, 0}, {0, -1, 0}, {0, 0, 1}, {0, 300, 0}}, {0, 0, 200, 300});
    list.Quad(texture, {}, {10, 10, 64, 64}, {0, 0, 64, 64}, {});
    list.Quad(texture, {}, {10, 100, 20, 20}, {0, 0, 64, 64}, {1, 0.5f, 1, 0.5f});
    list.grey = true;
    list.clip = {100, 0, 50, 250};
    list.Quad(texture, Matrix::Make({130, 100, 0}, Quaternion::Euler(0, 0, 20), {2, 2, 1}), {-30, -30, 60, 60},
              {0, 0, 64, 64}, {});
    list.blend = Blend::Add;
    list.Quad(nullptr, {}, {0, 0, 200, 200}, {}, {0.2f, 0, 0, 1});
  };
  auto show = [&](Renderer& renderer) {
    renderer.Begin({0.1f, 0.2f, 0.3f, 1});
    renderer.Draw(list);
    renderer.End();
    return renderer.Read();
  };
  fill();
  auto memory = MakeSoftwareRenderer(200, 300);
  Pixels wanted = show(*memory);
  // A window can never change to another kind of renderer.
  std::shared_ptr<SDL_Window> other(SDL_CreateWindow("Other", 0, 0, 200, 300, 0), SDL_DestroyWindow);
  EXPECT_EQ(show(*MakeSurfaceRenderer(other)).data, wanted.data);

  // Skips only here, so the comparison in memory above runs without a card, too.
  if (!Display::hasCard) GTEST_SKIP() << "no display for the card";
  std::shared_ptr<SDL_Window> third(SDL_CreateWindow("Third", 0, 0, 200, 300, 0), SDL_DestroyWindow);
  auto renderer = MakeGpuRenderer(third);
  ASSERT_TRUE(renderer);
  EXPECT_EQ(renderer->Size(), (Vector2{200, 300}));
  // The second round draws the same list after the texture was edited, against a `wanted` redrawn
  // in memory. A renderer that held on to its old copy of the texture would fail there.
  for (int round = 0; round < 2; ++round) {
    Pixels shown = show(*renderer);
    int worst = 0;
    for (size_t i = 0; i < shown.data.size(); ++i) worst = std::max(worst, std::abs(shown.data[i] - wanted.data[i]));
    // The card may round differently, so a channel may be off by 4 of 255, while the surface above
    // has to match exactly.
    EXPECT_LE(worst, 4);
    // Once more after a change to the texture.
    texture->Edit() = Pixels(64, 64, Color::Green);
    wanted = show(*memory);
  }
}

TEST(Platform, OpensOnlyWebAddresses) {
  for (const char* url : {"", "file:///etc/passwd", "javascript:alert(1)", "HTTP//x", "https://a b", "--help"})
    EXPECT_FALSE(OpenUrl(url)) << url;
}

}  // namespace
}  // namespace Engine
