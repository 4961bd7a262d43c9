#include "battle/screens/popups/CommonSkeletonView.h"

namespace App::Runtime::View {

void CommonSkeletonView::OnCreate() {
  Ui().skeleton->onComplete.Add([this](const std::string&) { Close(); });
}

void CommonSkeletonView::OnShow() {
  Ui().objMask->SetActive(Params().isShowMask);
  Ui().skeleton->Rectangle().SetAnchoredPosition(Params().offsetPos);
  Ui().skeleton->SetData(Engine::SkeletonSource()(Params().resKey));
  // Figures of the field are small, and are enlarged. Animations made for the whole screen fill its width.
  constexpr float tall = 800, largest = 3.4f, usualWidth = 1080;
  float height = Ui().skeleton->Bounds().height;
  float scale = height > 0 ? std::clamp(tall / height, 1.0f, largest) : Ui().Object().Rect()->Size().x / usualWidth;
  Ui().skeleton->Object().SetLocalScale({scale, scale, 1});
  if (!Ui().skeleton->Play(Params().animName, false)) Close();
}

void CommonSkeletonView::OnClose() {
  RecordScreen::OnClose();
  if (Params().onCompleteAction) Params().onCompleteAction();
}

}  // namespace App::Runtime::View
