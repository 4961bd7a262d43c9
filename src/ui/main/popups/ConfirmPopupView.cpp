/*
 * Fills a two-button popup from its parameters on each show and fits its scroll area to the text.
 * The button backgrounds are remembered at creation, and a show that brings none of its own falls
 * back to them. The texts are set before the fitting, which measures them.
 */
#include "ui/main/popups/ConfirmPopupView.h"

#include "engine/ui/Layout.h"
#include "framework/base/extensions/StringExtension.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

void ConfirmPopupView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  // Must be read before the first show, since OnShow may put other sprites on these buttons.
  confirmBg_ = Ui().btnConfirm->Object().Get<Engine::Image>()->sprite;
  cancelBg_ = Ui().btnCancel->Object().Get<Engine::Image>()->sprite;
}

void ConfirmPopupView::OnShow() {
  const ConfirmPopupViewParam& param = Params();
  Ui().txtTitle->Object().Parent()->SetActive(!Brook::IsNullOrEmptyOrWhiteSpace(param.Title));
  Ui().txtTitle->text = Text(param.Title);
  Ui().txtContent->text = Text(param.Content);
  Ui().txtContent->align = param.Alignment;
  FitText();

  Ui().btnConfirm->Init(param.BtnConfirmIcon, param.BtnConfirmText,
                        [this, keep = param.DontCloseOnConfirm, callback = param.BtnConfirmCallback] {
                          // Closing comes first, so whatever the callback opens follows the close.
                          // The callback is a copy held by the button and does not depend on the
                          // parameters any more. With DontCloseOnConfirm the popup stays and a
                          // further click calls it again.
                          if (!keep) Close();
                          if (callback) callback();
                        });
  Ui().btnConfirm->SetBackground(param.BtnConfirmBg ? param.BtnConfirmBg : confirmBg_);
  Ui().btnConfirm->ActiveIcon(param.BtnConfirmIcon.has_value());
  Ui().btnCancel->Init(param.BtnCancelIcon, param.BtnCancelText, [this, callback = param.BtnCancelCallback] {
    Close();
    if (callback) callback();
  });
  Ui().btnCancel->SetBackground(param.BtnCancelBg ? param.BtnCancelBg : cancelBg_);
  Ui().btnCancel->ActiveIcon(param.BtnCancelIcon.has_value());
  Ui().btnClose->Object().SetActive(param.ShowCloseButton);
  Ui().btnCancel->Object().SetActive(!param.OnlyShowConfirmButton);
}

/// Vanishes at once, but still takes taps for a moment: a second tap on its button must not buy what lies below.
float ConfirmPopupView::OnCloseAnimation() {
  Ui().canvasGroup->alpha = 0;
  return 0.4f;
}

void ConfirmPopupView::FitText() {
  // The first `Content` makes the text as wide as the popup, and its height depends on that.
  Ui().scrollRect->Content()->SetAnchoredPosition({});
  Engine::RebuildLayout(*Ui().Object().Rect());
  // The text gets at most 60% of the height: with 1000 units, a text of 300 gets 300, and one of
  // 900 gets 600 and has to be scrolled.
  float room = Ui().Object().Rect()->Size().y * 0.6f;
  float height = Engine::MeasureLayout(*Ui().txtContent->Object().Rect(), Engine::Axis::Vertical).preferred;
  Ui().scrollRect->Object().GetOrAdd<Engine::LayoutElement>().preferredHeight = std::min(height, room);
  Ui().scrollRect->StopMoving();
}

}  // namespace App::Runtime::View
