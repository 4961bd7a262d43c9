#include "battle/screens/jokers/BattleNewJokerView.h"

#include "config/battle/Jokers.h"

namespace App::Runtime::View {

void BattleNewJokerView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
}

void BattleNewJokerView::OnShow() {
  const auto& jokers = Params().jokerCfgList;
  for (size_t i = 0; i < Ui().jokerItemList.size(); ++i) {
    auto& item = *Ui().jokerItemList[i];
    item.Object().SetActive(i < jokers.size());
    if (i < jokers.size()) item.Show(*jokers[i]);
  }
  Ui().skeletonActive->PlayAt(0, false);
}

void BattleNewJokerView::OnClose() {
  RecordScreen::OnClose();
  if (Params().closeAction) Params().closeAction();
}

}  // namespace App::Runtime::View
