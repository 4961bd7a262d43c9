/*
 * Lists the passive jokers taken so far, or a notice if there are none, and lets the battle's
 * clock run again on closing.
 */
#include "battle/screens/jokers/JokerSelectedView.h"

#include "battle/cards/IJokerSystem.h"
#include "battle/screens/jokers/JokerSettingView.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Fight;

void JokerSelectedView::OnShow() {
  Ui().txtMainTitle->text = Text("本局获得小丑牌");
  Ui().generalBack->Set([this] { Close(); });
  std::vector<JokerSetItemData> jokers;
  // Preset stays 0, so the items show descriptions and offer no buttons to ban or allow.
  for (const auto* joker : GetSystem<IJokerSystem>()->GetSelectedPassiveJokerCfgList()) jokers.push_back({joker});
  Ui().empty->SetActive(jokers.empty());
  ListAdapter<JokerSetItem, JokerSetItemData>::On(*Ui().jokerCardGridAdapter).SetItems(std::move(jokers));
}

void JokerSelectedView::OnClose() {
  Screen::OnClose();
  Battle::Current().Clock.Resume(TimeScalePause::s_pasue);
}

}  // namespace App::Runtime::View
