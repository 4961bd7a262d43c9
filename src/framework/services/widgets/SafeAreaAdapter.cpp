/*
 * Turns the safe area, given in pixels, into anchors of the rectangle. Waking and new paddings
 * force this; the late update goes through `Refresh`, which compares area and screen with the last
 * ones.
 */
#include "framework/services/widgets/SafeAreaAdapter.h"

namespace Kestrel::Core::UI {

void SafeAreaAdapter::OnAwake() {
  if (Object().Rect()) return Refresh(true);
  Engine::Log::Error("Cannot apply safe area - no RectTransform found on {}", Object().name);
  Engine::Destroy(this);
}

void SafeAreaAdapter::SetPaddings(PerEdgeEvaluationModes modes) {
  paddings = modes;
  Refresh(true);
}

void SafeAreaAdapter::Refresh(bool force) {
  Engine::Rect area = Engine::SafeArea::Get();
  Engine::Vector2 screen = Engine::Drawing::Current().ScreenSize();
  if (!force && area == lastArea_ && screen == lastScreen_) return;
  lastScreen_ = screen;
  ApplySafeArea(area);
}

void SafeAreaAdapter::ApplySafeArea(Engine::Rect area) {
  lastArea_ = area;
  Engine::Vector2 screen = Engine::Drawing::Current().ScreenSize();
  // A screen without extent would make the divisions below meaningless; its next change of size
  // brings another try.
  if (screen.x < 1 || screen.y < 1 || !Object().Rect()) return;
  auto edge = [](EdgeEvaluationMode mode, float safe, float whole) {
    return mode == EdgeEvaluationMode::On ? safe : whole;
  };
  Engine::Vector2 min{edge(paddings.left, area.Left(), 0), edge(paddings.bottom, area.Bottom(), 0)};
  Engine::Vector2 max{edge(paddings.right, area.Right(), screen.x), edge(paddings.top, area.Top(), screen.y)};
  if (min.x < 0 || min.y < 0 || max.x < 0 || max.y < 0) return;
  // Anchors are fractions of the screen: a left edge at 100 of 2000 pixels becomes 0.05.
  Object().Rect()->SetAnchors({min.x / screen.x, min.y / screen.y}, {max.x / screen.x, max.y / screen.y});
}

}  // namespace Kestrel::Core::UI
