#pragma once
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "protocol/Enums.h"
#include "ui/kit/GeneralButton.h"

namespace Kestrel::App::Views {

using Core::UI::Screen;
using Core::UI::UIController;
using Core::UI::UIViewParam;

struct EntryViewController : UIController {
  Engine::Ref<Engine::Button> btnAgeTips, btnNotice, btnStart, btnWorldSelect;
  Engine::Ref<Engine::Text> txtVersion, txtWorldName;
  Engine::Ref<Engine::Image> imgHead;  // the state of the world
};
BOOST_DESCRIBE_STRUCT(EntryViewController, (UIController),
                      (btnAgeTips, btnNotice, btnStart, btnWorldSelect, txtVersion, txtWorldName, imgHead))

/// The door of the game: notice, world, start.
class EntryView : public Screen<EntryViewController>, public ::App::Runtime::GameController {
 public:
  /// The consent of an earlier start; from then on this screen is shown.
  static bool GetIsAgree();
  static void SetAgree(bool isAgree);

 protected:
  void OnCreate() override;
  void OnDestroy() override { handlers_.UnregisterAll(); }

 private:
  void SelectWorld(int32_t worldId);
  void Start();
  void SetUsable(bool usable);

  int32_t selectedWorldId_ = 0;
  Brook::Runtime::UnregisterList handlers_;
};

struct AgreementViewController : UIController {
  Engine::Ref<Engine::Button> btnConfirm, btnCancel;
  Engine::Ref<Engine::Text> txtContent;
};
BOOST_DESCRIBE_STRUCT(AgreementViewController, (UIController), (btnConfirm, btnCancel, txtContent))

struct AgreementViewParam : UIViewParam {
  std::function<void()> btnConfirmCallback, btnCancelCallback;
};

/// Asks for consent; the two documents open from their names in the text.
class AgreementView : public Screen<AgreementViewController, AgreementViewParam> {
 protected:
  void OnShow() override;
};

struct LoginViewController : UIController {
  Engine::Ref<Engine::Button> btnVisitor, btnPollex, btnInfo;
};
BOOST_DESCRIBE_STRUCT(LoginViewController, (UIController), (btnVisitor, btnPollex, btnInfo))

/// One button for each way to log in that this build has.
class LoginView : public Screen<LoginViewController> {
 public:
  void VisitorConfirm() { Choose(Protobuf::AuthSource::Visitor); }
  /// Of this installation, made when it is first asked for.
  static std::string GetOrCreateUniqueId();

 protected:
  void OnCreate() override;

 private:
  void Choose(Protobuf::AuthSource source);
};

}  // namespace Kestrel::App::Views
