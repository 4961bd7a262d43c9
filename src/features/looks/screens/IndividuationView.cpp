/*
 * Shows the player's name, id, head and title along with EquipHero, and leads on to other screens
 * by name. OnCreate ties up the buttons and lets a group of events call Draw, which fills the page
 * from the models and leaves the title to DrawTitle. The looks are read anew each time, so another
 * Draw is enough to catch up with a change.
 */
#include "features/looks/screens/IndividuationView.h"

#include "features/looks/screens/LookCell.h"
#include "game/core/IPlatform.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/interfaces/looks/IndividuationEvents.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic::Individuation;

void IndividuationView::OnCreate() {
  // The page has no other trigger for a redraw while it is open. The language belongs here as
  // well, since the title is a translated text.
  WhileOpen<SuccessRenameEvent, SuccessReplaceHeadPortraitEvent, SuccessReplaceHeadFrameEvent, HeadFrameRefreshEvent,
            SuccessReplaceNickNameEvent, NickNameRefreshEvent, LanguageChangeEvent>(*this, [this] { Draw(); });
  Ui().BtnNotice->SetClick([this] { GetUtility<IPlatform>()->OpenNotice(); });
  Ui().BtnSetting->SetClick([] { ViewUtility::OpenView("SettingView").Forget(); });
  Ui().btnTitle->SetClick([] { ViewUtility::OpenView("IndividuationSettingView").Forget(); });
  Ui().generalBack->Set([this] { Close(); });
}

void IndividuationView::Draw() {
  const IIndividuationModel& looks = *GetModel<IIndividuationModel>();
  // The two callbacks capture nothing, so they stay valid however long the widget holds them.
  Ui().playerInfoCtrl->Show({.Name = looks.PlayerName(),
                             .Id = std::to_string(GetModel<IPlayerModel>()->PlayerId()),
                             .ChangeHeadFrame = [] { ViewUtility::OpenView("IndividuationDecorateView").Forget(); },
                             .ChangeName = [] { ViewUtility::OpenView("RenameView").Forget(); }});
  Ui().playerInfoCtrl->SetHeadPortraitAndFrame(looks.CurrHeadPortrait(), looks.CurrHeadFrame());
  Ui().EquipHero->Init(true);
  DrawTitle();
}

// Text and picture are decided apart: a title without an item row gets the general word and no
// picture, while one that lacks just the icon shows its name alone.
void IndividuationView::DrawTitle() {
  int32_t title = GetModel<IIndividuationModel>()->CurrNickName();
  const auto* item = GetSystem<IItemSystem>()->GetCfg(title);
  const auto* icon = LookIcon(LookKind::NickName, title);
  Ui().txtTitle->text = Text(item ? item->Name : "形象");
  Ui().imgTitle->Object().SetActive(icon != nullptr);
  if (icon) ShowSprite(*Ui().imgTitle, FindSprite(*icon));
}

}  // namespace App::Runtime::View
