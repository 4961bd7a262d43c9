/*
 * Shows a title and a text in a panel that slides in to position 0 and leaves to just below the
 * screen. Each show puts the scroll area back to its start.
 */
#include "ui/main/popups/DrawerPopupView.h"

#include "game/core/text/Text.h"
#include "ui/main/popups/SlideContent.h"

namespace App::Runtime::View {

void DrawerPopupView::OnShow() {
  Ui().txtTitle->text = Text(Params().Title);
  Ui().txtContent->text = Text(Params().Content);
  Ui().scrollRect->Content()->SetAnchoredPosition({});
  Ui().scrollRect->StopMoving();
}

float DrawerPopupView::OnShowAnimation() { return SlideContent(Ui(), 1, 0, Seconds); }
float DrawerPopupView::OnCloseAnimation() { return SlideContent(Ui(), 0, HiddenY(Ui()), Seconds); }

}  // namespace App::Runtime::View
