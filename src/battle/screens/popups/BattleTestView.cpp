#include "battle/screens/popups/BattleTestView.h"

#include "battle/world/TestProviders.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"

namespace App::Runtime::View {

void BattleTestView::OnCreate() {
  Ui().genBtn->Init([this] {
    if (std::exchange(isClicked_, true)) return;
    auto battle = MakeTestBattle(Kestrel::App::Config::ConfigManager::Tables()->EnemyChapter.DataList().front());
    battle.LeaveAction = [] { return ViewUtility::OpenView("BattleTestView"); };
    GetArchitecture().SendEvent(battle);
  });
}

}  // namespace App::Runtime::View
