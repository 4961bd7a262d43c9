#include "app/entry/AgreementView.h"

namespace Kestrel::App::Views {

void AgreementView::OnShow() {
  auto answer = [this](Engine::Button& button, std::function<void()> callback) {
    button.SetClick([this, callback = std::move(callback)] {
      Close();
      if (callback) callback();
    });
  };
  answer(*Ui().btnConfirm, Args()->btnConfirmCallback);
  answer(*Ui().btnCancel, Args()->btnCancelCallback);
}

}  // namespace Kestrel::App::Views
