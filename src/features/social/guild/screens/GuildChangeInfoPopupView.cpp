/*
 * Lets the player rewrite the guild's description, starting from the stored text and passing each
 * edit through GuildUtil's length handling.
 */
#include "features/social/guild/screens/GuildChangeInfoPopupView.h"

#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/social/guild/IGuildModel.h"

namespace App::Runtime::View {

using namespace Modules;

void GuildChangeInfoPopupView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  Ui().inputDesc->onChanged.Add(
      [this](const std::string&) { GuildUtil::OnInputClick(*Ui().inputDesc, GuildValidLengthType::GuildDeclaration); });
  Ui().btnConfirm->Init("确定", [this] {
    // The popup stays up until the system runs the callback. IfStillOpen covers a reply that comes
    // after the player has already closed it.
    GetSystem<IGuildSystem>()->ChangeGuildDesc(Ui().inputDesc->GetText(), IfStillOpen(*this, [this] { Close(); }));
  });
}

void GuildChangeInfoPopupView::OnShow() {
  Ui().inputDesc->SetTextSilently(GetModel<IGuildModel>()->GetGuildData().Description);
}

}  // namespace App::Runtime::View
