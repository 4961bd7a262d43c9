#pragma once
#include "engine/ui/Widgets.h"
#include "framework/services/ui/UIManager.h"
#include "protocol/Enums.h"

namespace Kestrel::App::Views {

using Core::UI::Screen;
using Core::UI::UIController;

struct LoginViewController : UIController {
  Engine::Ref<Engine::Button> btnVisitor, btnPollex, btnInfo;
};
BOOST_DESCRIBE_STRUCT(LoginViewController, (UIController), (btnVisitor, btnPollex, btnInfo))

/// One button for each way to log in. This build refuses visitors.
class LoginView : public Screen<LoginViewController> {
 public:
  void VisitorConfirm() { Choose(Protobuf::AuthSource::Visitor); }
  /// An id for this installation, created on first use.
  static std::string GetOrCreateUniqueId();

 protected:
  void OnCreate() override;

 private:
  void Choose(Protobuf::AuthSource source);
};

}  // namespace Kestrel::App::Views
