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
    auto close = IfStillOpen(*this, [this, shown = shown_] {
      if (shown_ == shown) Close();
    });
    GetSystem<IGuildSystem>()->ChangeGuildDesc(Ui().inputDesc->GetText(), close);
  });
}

void GuildChangeInfoPopupView::OnShow() {
  ++shown_;
  Ui().inputDesc->SetTextSilently(GetModel<IGuildModel>()->GetGuildData().Description);
}

}  // namespace App::Runtime::View
