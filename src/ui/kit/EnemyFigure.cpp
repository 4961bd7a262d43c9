/*
 * Swaps the figure on a skeleton graphic: the old one goes at once, the new one is loaded in a
 * routine and then loops its idle animation.
 */
#include "ui/kit/EnemyFigure.h"

#include "engine/assets/Assets.h"
#include "engine/skeleton/Skeleton.h"

namespace App::Runtime::View {

void EnemyFigure::Show(const std::string& address) {
  // Otherwise an older, slower load could finish last and replace the newer figure.
  loading_.End();
  Object().Get<Engine::SkeletonGraphic>()->SetData(nullptr);
  if (address.empty()) return;
  loading_ = StartRoutine([this, address]() -> Engine::Task<> {
    auto hold = Engine::Drawing::Current().HoldPicture();
    auto data = co_await Engine::Assets::Current().Load<Engine::SkeletonData>(address);
    auto& figure = *Object().Get<Engine::SkeletonGraphic>();
    figure.SetData(std::move(data));
    figure.Play("idle", true);
  });
}

}  // namespace App::Runtime::View
