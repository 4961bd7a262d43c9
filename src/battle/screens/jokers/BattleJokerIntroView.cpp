/*
 * Fills the book of jokers and its items. OnShow hands the configs from Params to the grid's
 * adapter, and each item is then set from one config, with a tap that opens JokerTipsView.
 */
#include "battle/screens/jokers/BattleJokerIntroView.h"

#include "battle/cards/IJokerSystem.h"
#include "battle/screens/jokers/JokerItem.h"
#include "battle/screens/popups/JokerTipsView.h"
#include "config/battle/Jokers.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

void JokerIntroItem::Set(const Cfg::JokerCfg* joker) {
  ShowSprite(*imgQuality, FindSprite(GetModel<Modules::IQualityModel>()->GetJokerIntroBg(joker->Quality)));
  imgQualityTitle->color = JokerTitleColor(joker->Quality);
  ShowSprite(*imgIcon, FindSprite(joker->JokerIcon));
  txtName->text = Text(joker->Name);
  bool isLocked = !GetSystem<IJokerSystem>()->GetIsUnlocked(*joker);
  objMask->SetActive(isLocked);
  // UnlockCondition is read only for a locked joker, and copied into a new shared pointer, as
  // GetUnlockDesc takes an UnlockConditionPtr.
  if (isLocked)
    txtLock->text = Text(GetSystem<Modules::IUnlockSystem>()->GetUnlockDesc(
        Modules::UnlockConditionPtr(std::make_shared<Cfg::ChapterUnlock>(*joker->UnlockCondition))));
  btnClick->SetClick([joker] { ViewUtility::OpenView("JokerTipsView", JokerTipsViewParam{joker}).Forget(); });
}

void BattleJokerIntroView::OnCreate() {
  Ui().btnReturn->SetClick([this] { Close(); });
}

void BattleJokerIntroView::OnShow() {
  ListAdapter<JokerIntroItem, const Cfg::JokerCfg*>::On(*Ui().jokerIntroGridAdapter).SetItems(Params().jokerCfgList);
  // The total is the length of the list passed in: 12 owned out of 40 listed ends in "12/40".
  Ui().txtCount->text = fmt::format("{}/{}", WithValue("小丑牌图鉴", std::to_string(Params().curJokerAccount)),
                                    Params().jokerCfgList.size());
}

}  // namespace App::Runtime::View
