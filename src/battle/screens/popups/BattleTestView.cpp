#include "battle/screens/popups/BattleTestView.h"

#include "battle/core/Battle.h"
#include "battle/world/PrepareBattle.h"
#include "battle/world/TestProviders.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"

namespace App::Runtime::View {

void BattleTestView::OnCreate() {
  Ui().genBtn->Init([this] {
    if (std::exchange(isClicked_, true)) return;
    auto battle = MakeTestBattle(Kestrel::App::Config::ConfigManager::Tables()->EnemyChapter.DataList().front());
    battle.LeaveAction =
        HasLobby() ? LeaveTo(Cfg::FeatureType::Main) : [] { return ViewUtility::OpenView("BattleTestView"); };
    GetArchitecture().SendEvent(battle);
  });
  Ui().btnClose->SetClick([this] { Close(); });
}

void BattleTestView::OnShow() {
  isClicked_ = false;
  Ui().btnClose->Object().SetActive(HasLobby());
}

bool BattleTestView::HasLobby() { return !Battle::Current().IsTestMode; }

}  // namespace App::Runtime::View
