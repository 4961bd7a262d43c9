/*
 * Declares the screen for a single mail, its parameter and the widgets it fills.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

// Carries the id alone, so that the screen reads the mail's present state from the model instead
// of a copy.
struct MailDetailViewParam {
  int64_t MailId = 0;
};

struct MailDetailViewController : UIController {
  Engine::Ref<Engine::Text> Title, Content;
  // Hidden for a mail without attachments.
  Engine::Ref<Engine::SceneObject> RewardRoot;
  Engine::Ref<GeneralListAdapter> ItemList;
  // Claims the attachments, or closes the screen if there are none.
  Engine::Ref<GeneralButton> GetRewardBtn;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(MailDetailViewController, (UIController),
                      (Title, Content, RewardRoot, ItemList, GetRewardBtn, btnClose))

/// One mail. Opening it marks it as read.
class MailDetailView : public RecordScreen<MailDetailViewController, MailDetailViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Draw();
};

}  // namespace App::Runtime::View
