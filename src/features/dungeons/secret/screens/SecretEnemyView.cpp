#include "features/dungeons/secret/screens/SecretEnemyView.h"

#include "game/core/text/Text.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;

void SecretEnemyView::OnShow() {
  Ui().txtTitle->text = Text("本层怪物");
  Ui().dungeonEnemyItemCtrl->Show(Params().enemyDataDataList);
  const auto& rewards = Params().generalItemModelList;
  auto cells = ShowChildren(*Ui().generalListAdapter, static_cast<int>(rewards.size()));
  for (size_t i = 0; i < cells.size(); ++i) cells[i]->Get<GeneralItem>()->Set(rewards[i]);
  Ui().btnCancel->Init(Params().btnCancelStr, [this] { End(Params().BtnCancelCallback); });
  Ui().btnSure->Init(Params().btnSureStr, [this] { End(Params().BtnSureCallback); });
}

void SecretEnemyView::OnClose() {
  Ui().dungeonEnemyItemCtrl->Close();  // it holds their pictures
  Screen::OnClose();
}

void SecretEnemyView::End(const std::function<void()>& action) {
  if (action) action();
  Close();
}

}  // namespace App::Runtime::View
