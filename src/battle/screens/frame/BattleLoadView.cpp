/*
 * Draws a loading bar that follows the reported progress smoothly, and runs the caller's action
 * once loading is done. Events only store the target and the permission to close; `Step` does the
 * rest in each frame between `OnShow` and `OnClose`.
 */
#include "battle/screens/frame/BattleLoadView.h"

#include "battle/core/BattleEvents.h"
#include "battle/world/BattleModel.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "game/core/text/Text.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Fight;

void BattleLoadView::OnCreate() {
  sliderWidth_ = Ui().transSlider->Size().x;
  On<BattleLoadProcess>([this](const auto& e) { targetProcess_ = e.Process; });
  On<BattleLoadFinish>([this] { isCanClose_ = true; });
}

/// Keeps `targetProcess_`, since loading may have progressed while the screen was opening.
void BattleLoadView::OnShow() {
  DoSetSliderProcess(0);
  std::string tip = OneOf(Text(Rows().Vertical->BattleLoadTipsList));
  Ui().txtTipsValue->text = tip.empty() ? "" : Labelled("小提示", tip);
  steps_ = Engine::Loop::Current().updates.Add([this] { Step(); });
}

// The progress is reset here, not in `OnShow`, so that the next loading starts from nothing yet
// keeps what is reported before the screen shows.
void BattleLoadView::OnClose() {
  steps_.End();
  targetProcess_ = 0;
  isCanClose_ = false;
  BattleScreen::OnClose();
}

void BattleLoadView::DoSetSliderProcess(float process) {
  curProcess_ = process;
  Ui().transSlider->SetSize(Engine::Axis::Horizontal, sliderWidth_ * process);
  Ui().txtProcessValue->text = Text("{0}%", static_cast<int>(process * 100));
}

/// Moves the bar by a quarter of the remaining way in each frame.
void BattleLoadView::Step() {
  if (targetProcess_ > curProcess_) DoSetSliderProcess(curProcess_ + (targetProcess_ - curProcess_) * 0.25f);
  // Quarter steps approach the target without quite reaching it, hence 0.95 and not 1: from 0.9
  // towards 1, three more frames are enough.
  if (curProcess_ <= 0.95f || !isCanClose_) return;
  // Copied before `Close`, so that the call doesn't depend on the parameters of a closed screen.
  auto start = Params().closeAction;
  Close();
  if (start) start();
}

}  // namespace App::Runtime::View
