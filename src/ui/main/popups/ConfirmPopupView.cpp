#include "ui/main/popups/ConfirmPopupView.h"

#include "framework/base/extensions/StringExtension.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime::View {

void ConfirmPopupView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
}

void ConfirmPopupView::OnShow() {
  const ConfirmPopupViewParam& param = Params();
  Ui().txtTitle->Object().Parent()->SetActive(!Brook::IsNullOrEmptyOrWhiteSpace(param.Title));
  Ui().txtTitle->text = LocalModel::SwitchLanguage(param.Title);
  Ui().txtContent->text = param.Content;
  Ui().txtContent->align = param.Alignment;

  Ui().btnConfirm->Init(param.BtnConfirmIcon, param.BtnConfirmText,
                        [this, keep = param.DontCloseOnConfirm, callback = param.BtnConfirmCallback] {
                          if (!keep) Close();
                          if (callback) callback();
                        });
  Ui().btnConfirm->SetBackground(param.BtnConfirmBg);
  Ui().btnCancel->Init(param.BtnCancelIcon, param.BtnCancelText, [this, callback = param.BtnCancelCallback] {
    Close();
    if (callback) callback();
  });
  Ui().btnCancel->SetBackground(param.BtnCancelBg);
  Ui().btnClose->Object().SetActive(param.ShowCloseButton);
  Ui().btnCancel->Object().SetActive(!param.OnlyShowConfirmButton);
}

}  // namespace App::Runtime::View
