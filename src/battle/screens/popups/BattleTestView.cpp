/*
 * Offers the level types for which a test battle can be made, and sends the chosen battle as an
 * event.
 */
#include "battle/screens/popups/BattleTestView.h"

#include "battle/core/Battle.h"
#include "battle/world/PrepareBattle.h"
#include "battle/world/TestProviders.h"
#include "engine/base/Describe.h"

namespace App::Runtime::View {

using namespace Fight;

void BattleTestView::OnCreate() {
  std::vector<std::string> names;
  for (LevelType mode : Engine::EnumValues<LevelType>()) {
    if (!MakeTestBattle(mode)) continue;
    // Both lists grow together, so the dropdown's value is also an index into modes_.
    modes_.push_back(mode);
    names.emplace_back(Engine::EnumName(mode));
  }
  Ui().modes->SetOptions(names);
  Ui().genBtn->Init([this] {
    // Further presses are ignored until OnShow resets the flag, so one visit starts one battle.
    if (std::exchange(isClicked_, true)) return;
    auto battle = *MakeTestBattle(modes_[Ui().modes->Value()]);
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

// In test mode there is no lobby to return to, so leaving a battle reopens this screen.
bool BattleTestView::HasLobby() { return !Battle::Current().IsTestMode; }

}  // namespace App::Runtime::View
