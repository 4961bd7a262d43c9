/*
 * Pages through the unlocked jokers: each press of the close button moves on by one full set of
 * items, and closes the screen once none are left.
 */
#include "battle/screens/jokers/BattleNewJokerView.h"

namespace App::Runtime::View {

void BattleNewJokerView::OnCreate() {
  Ui().btnClose->SetClick([this] {
    // With three items and five jokers, the first press makes this 3 and shows two more; the
    // second makes it 6 and closes.
    shown_ += Ui().jokerItemList.size();
    shown_ < Params().jokerCfgList.size() ? ShowNext() : Close();
  });
}

void BattleNewJokerView::OnShow() {
  shown_ = 0;
  ShowNext();
}

void BattleNewJokerView::ShowNext() {
  auto jokers = std::span(Params().jokerCfgList).subspan(shown_);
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
