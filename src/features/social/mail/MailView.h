/*
 * Declares the mailbox screen, the entry it repeats for each mail, and the text for a mail's
 * dates.
 */
#pragma once
#include "features/social/mail/IMailModel.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// The text that says when a mail was sent and when it expires, with colours for a light background.
std::string MailTimeText(const Modules::MailData& mail, Kestrel::Core::Utils::DateTime now);

// Set fills every widget anew, so an entry can be given another mail without keeping traces of the
// last one.
class MailViewItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> TitleText, TimeText;
  // The first three follow the mail's status, of which it has one at a time, so at most one of
  // them is visible.
  Engine::Ref<Engine::SceneObject> StateRead, StateUnRead, StateReceived, RewardRoot;
  Engine::Ref<Engine::Button> DetailBtn;

  void Set(const Modules::MailData& mail);
};
// Reflection sees only the members named here, so a new widget has to be added to the list as
// well.
BOOST_DESCRIBE_STRUCT(MailViewItem, (),
                      (TitleText, TimeText, StateRead, StateUnRead, StateReceived, RewardRoot, DetailBtn))

struct MailViewController : UIController {
  Engine::Ref<Engine::RecyclingList> CommonListAdapter;
  Engine::Ref<GeneralButton> OneKeyReceiveButton;
  Engine::Ref<DungeonCommonTitle> txtMailTiTle;
  // Visible only while there is no mail to list.
  Engine::Ref<Engine::SceneObject> goEmpty;
  Engine::Ref<GeneralBack> back;
};
BOOST_DESCRIBE_STRUCT(MailViewController, (UIController),
                      (CommonListAdapter, OneKeyReceiveButton, txtMailTiTle, goEmpty, back))

class MailView : public Screen<MailViewController>, public GameController {
 protected:
  void OnCreate() override;
  // Opening the screen doesn't keep the old scroll position, unlike the redraws caused by events.
  void OnShow() override { Draw(false); }

 private:
  void Draw(bool keepPosition);
};

}  // namespace App::Runtime::View
