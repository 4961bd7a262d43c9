#include "framework/services/widgets/SafeAreaAdapter.h"

namespace Kestrel::Core::UI {

void SafeAreaAdapter::OnAwake() {
  if (Object().Rect()) return;
  Engine::Log::Error("Cannot apply safe area - no RectTransform found on {}", Object().name);
  Engine::Destroy(this);
}

void SafeAreaAdapter::Refresh() {
  Engine::Vector2 screen = Engine::Drawing::Current().ScreenSize();
  if (screen.x < 1 || screen.y < 1 || !Object().Rect()) return;
  Engine::Rect area = Engine::SafeArea::Get();
  auto edge = [](EdgeEvaluationMode mode, float safe, float whole) {
    return mode == EdgeEvaluationMode::On ? safe : whole;
  };
  Engine::Vector2 min{edge(paddings.left, area.Left(), 0), edge(paddings.bottom, area.Bottom(), 0)};
  Engine::Vector2 max{edge(paddings.right, area.Right(), screen.x), edge(paddings.top, area.Top(), screen.y)};
  if (min.x < 0 || min.y < 0 || max.x < 0 || max.y < 0) return;
  Object().Rect()->SetAnchors({min.x / screen.x, min.y / screen.y}, {max.x / screen.x, max.y / screen.y});
}

}  // namespace Kestrel::Core::UI
