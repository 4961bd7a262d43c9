/*
 * Shows one mail, which it looks up by id at each draw because pointers into the model don't
 * outlast the next reply.
 */
#include "features/social/mail/MailDetailView.h"

#include "features/social/mail/IMailModel.h"
#include "features/social/mail/MailEvents.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/social/mail/IMailSystem.h"

namespace App::Runtime::View {

using namespace Modules;

void MailDetailView::OnCreate() {
  WhileOpen<ReceiveMailEvent>(*this, [this] { Draw(); });
  Ui().btnClose->SetClick([this] { Close(); });
}

void MailDetailView::OnShow() {
  Draw();
  // Comes after Draw, so the mail is on screen without waiting for the server.
  GetSystem<IMailSystem>()->ReadMail(Params().MailId).Forget();
}

void MailDetailView::Draw() {
  const MailData* mail = GetModel<IMailModel>()->GetMail(Params().MailId);
  // The model may have been cleared since the screen was opened.
  if (!mail) return Close();
  Ui().Title->text = Text(mail->Title);
  Ui().Content->text = Text(mail->Content);
  Ui().RewardRoot->SetActive(!mail->Items.empty());
  GeneralButton& button = *Ui().GetRewardBtn;
  if (mail->Items.empty()) {
    // Without attachments there is nothing to claim, so the same button just closes the screen.
    button.Init("确定", [this] { Close(); });
    // Both paths set this, or the state from an earlier draw would remain.
    return button.SetInteractable(true);
  }
  // Decides three things together: the marks on the items, the button's label and whether it can
  // be pressed.
  bool received = mail->Status == MailStatus::Reward;
  auto items = GetSystem<IItemSystem>()->ToGeneralItems(mail->Items);
  for (GeneralItemData& item : items) item.ShowReceived = received;
  Ui().ItemList->SetItems(std::move(items));
  button.Init(received ? "已领取" : "领取",
              [this] { GetSystem<IMailSystem>()->ReceiveMail(Params().MailId).Forget(); });
  button.SetInteractable(!received);
}

}  // namespace App::Runtime::View
