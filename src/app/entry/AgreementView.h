#pragma once
#include "engine/ui/Widgets.h"
#include "framework/services/ui/UIManager.h"

namespace Kestrel::App::Views {

using Core::UI::Screen;
using Core::UI::UIController;
using Core::UI::UIViewParam;

struct AgreementViewController : UIController {
  Engine::Ref<Engine::Button> btnConfirm, btnCancel;
  Engine::Ref<Engine::Text> txtContent;
};
BOOST_DESCRIBE_STRUCT(AgreementViewController, (UIController), (btnConfirm, btnCancel, txtContent))

struct AgreementViewParam : UIViewParam {
  std::function<void()> btnConfirmCallback, btnCancelCallback;
};

/// Asks for consent. The names of the two documents in the text are links.
class AgreementView : public Screen<AgreementViewController, AgreementViewParam> {
 protected:
  void OnShow() override;
  float OnShowAnimation() override;
  float OnCloseAnimation() override;
};

}  // namespace Kestrel::App::Views
