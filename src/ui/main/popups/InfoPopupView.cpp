/*
 * Shows a text with tips in a container of one of three heights. The height is worked out anew on
 * each show from the size measured at creation.
 */
#include "ui/main/popups/InfoPopupView.h"

#include "framework/base/extensions/StringExtension.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

void InfoPopupView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  // Measured once, before OnShow resizes the container. Measuring again after a large show would
  // double 800 instead of 400.
  originSize_ = Ui().rtContainer->Size();
}

void InfoPopupView::OnShow() {
  const InfoPopupViewParam& param = Params();
  // A container of 400 becomes 200, 400 or 800 high. Any size but Small and Large keeps the
  // original.
  float height = param.PopupSize == InfoPopupViewParam::Size::Small   ? 0.5f
                 : param.PopupSize == InfoPopupViewParam::Size::Large ? 2.0f
                                                                      : 1.0f;
  Ui().rtContainer->SetSize({originSize_.x, originSize_.y * height});

  Ui().txtTitle->Object().SetActive(!Brook::IsNullOrEmptyOrWhiteSpace(param.Title));
  Ui().txtTitle->text = Text(param.Title);
  Ui().txtTips->text = Text(param.Tips);
  Ui().txtContent->text = Text(param.Content);
  Ui().txtContent->align = param.Alignment;
  Ui().btnClose->Object().SetActive(param.ShowCloseButton);
  Ui().scrollRect->Content()->SetAnchoredPosition({});
  Ui().scrollRect->StopMoving();
}

}  // namespace App::Runtime::View
