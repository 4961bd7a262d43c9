#include "battle/screens/jokers/JokerSelectedView.h"

#include "battle/cards/IJokerSystem.h"
#include "battle/screens/jokers/JokerItem.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Fight;

void JokerSelectedView::OnShow() {
  Ui().txtMainTitle->text = Text("本局获得小丑牌");
  Ui().generalBack->Set([this] { Close(); });
  ListAdapter<JokerItem, const Cfg::JokerCfg*>::On(*Ui().jokerCardGridAdapter)
      .SetItems(GetSystem<IJokerSystem>()->GetSelectedPassiveJokerCfgList());
}

void JokerSelectedView::OnClose() {
  Screen::OnClose();
  Battle::Current().Clock.Resume(TimeScalePause::s_pasue);
}

}  // namespace App::Runtime::View
