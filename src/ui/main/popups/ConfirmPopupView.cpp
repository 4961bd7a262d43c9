#include "ui/main/popups/ConfirmPopupView.h"

#include "framework/base/extensions/StringExtension.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime::View {

void ConfirmPopupView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
}

void ConfirmPopupView::OnShow() {
  const ConfirmPopupViewParam& param = *Args();
  Ui().txtTitle->Object().Parent()->SetActive(!Brook::IsNullOrEmptyOrWhiteSpace(param.Title));
  Ui().txtTitle->text = LocalModel::SwitchLanguage(param.Title);
  Ui().txtContent->text = param.Content;
  Ui().txtContent->align = param.Alignment;

  auto setUp = [this](Engine::Button& button, const std::string& name, bool closes, std::function<void()> callback) {
    button.Object().GetBelow<Engine::Text>(true)->text = LocalModel::SwitchLanguage(name);
    button.SetClick([this, closes, callback] {
      if (closes) Close();
      if (callback) callback();
    });
  };
  setUp(*Ui().btnConfirm, param.BtnConfirmText, !param.DontCloseOnConfirm, param.BtnConfirmCallback);
  setUp(*Ui().btnCancel, param.BtnCancelText, true, param.BtnCancelCallback);
  Ui().btnClose->Object().SetActive(param.ShowCloseButton);
  Ui().btnCancel->Object().SetActive(!param.OnlyShowConfirmButton);
}

}  // namespace App::Runtime::View
