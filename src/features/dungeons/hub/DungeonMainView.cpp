/*
 * Runs the page of challenges from one table, Modes, which ties each entry to its feature, its
 * screen and the way to fetch its data. SetEntries gives the entries their names and taps; a tap
 * first makes the mode's data ready and then opens its screen. OnShow asks for the data of all
 * unlocked modes ahead of any tap, so that their red dots can be right.
 */
#include "features/dungeons/hub/DungeonMainView.h"

#include "game/core/GameEvents.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/LanguageType.h"
#include "game/interfaces/dungeons/dragon/IDragonDungeonSystem.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsSystem.h"
#include "game/interfaces/dungeons/hunt/IPeakHuntSystem.h"
#include "game/interfaces/dungeons/towers/ITowerDungeonSystem.h"
#include "game/interfaces/dungeons/trials/IArtifactDungeonSystem.h"
#include "game/interfaces/poker/IPokerDungeonSystem.h"
#include "game/interfaces/social/arena/IPvpArenaSystem.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using PvpArena::IPvpArenaSystem;

namespace {

/// Modes without a system yet count as ready: their screen tells the player.
template <class System>
void GetReady(std::function<void()> then) {
  // The system gets the callback and decides when to run it.
  if (System* system = GameArchitecture::Interface().GetSystem<System>()) return system->GetReady(std::move(then));
  // OnShow passes an empty function, and calling that would throw.
  if (then) then();
}

// A row of the table. Entry is a pointer to a member, so the table can be constant and is applied
// to the controller of the open screen with Ui().*mode.Entry.
struct Mode {
  Engine::Ref<DungeonItem> DungeonMainViewController::* Entry;
  FeatureType Type;
  /// Opened once its data has arrived. The feature's row names no screen, so that it can't be opened before.
  const char* View;
  // An instance of the template above, which hides the type of the mode's system from the loops.
  void (*GetReady)(std::function<void()> then);
};

// A new mode needs a row here and a field in DungeonMainViewController. The table lives as long as
// the program, which is why callbacks may keep references to its rows.
constexpr Mode Modes[] = {
    {&DungeonMainViewController::TowerDungeon, FeatureType::TowerDungeon, "TowerDungeonView",
     GetReady<ITowerDungeonSystem>},
    {&DungeonMainViewController::ArtifactDungeon, FeatureType::ArtifactDungeon, "ArtifactDungeonView",
     GetReady<IArtifactDungeonSystem>},
    {&DungeonMainViewController::ConquerDragon, FeatureType::ConquerDragon, "DragonDungeonView",
     GetReady<IDragonDungeonSystem>},
    {&DungeonMainViewController::EndlessDungeon, FeatureType::EndlessDungeon, "EndlessTrialsView",
     GetReady<IEndlessTrialsSystem>},
    {&DungeonMainViewController::PeakHuntDungeon, FeatureType::PeakHunt, "PeakHuntDungeonView",
     GetReady<IPeakHuntSystem>},
    {&DungeonMainViewController::PVPDungeon, FeatureType::PvpArena, "PvpDungeonView", GetReady<IPvpArenaSystem>},
    {&DungeonMainViewController::PokerDungeon, FeatureType::PokerDungeon, "PokerHallView",
     GetReady<IPokerDungeonSystem>},
};

}  // namespace

void DungeonMainView::OnCreate() {
  SetEntries();
  // Names are translated when they are set, so a new language means setting all entries again.
  RegisterEvent<LanguageChangeEvent>([this] { SetEntries(); }).UnregisterWhenGameObjectDestroyed(Ui().Object());
  // Fetches again when the clock strikes while the page is open.
  WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
}

/// Fetches the data that the red dots depend on.
void DungeonMainView::OnShow() {
  // Locked modes are skipped, so nothing is requested for them. The empty callback means that
  // nothing opens afterwards.
  for (const Mode& mode : Modes)
    if (GetSystem<IFeatureSystem>()->IsUnlocked(mode.Type)) mode.GetReady({});
  // These don't wait for the requests above. Each system is checked, as a mode may lack one.
  if (auto poker = GetSystem<IPokerDungeonSystem>()) poker->RefreshDungeonMainRedDot();
  if (auto arena = GetSystem<IPvpArenaSystem>()) arena->RefreshPvpRedDot();
  if (auto hunt = GetSystem<IPeakHuntSystem>()) hunt->RefreshRedDot();
}

void DungeonMainView::SetEntries() {
  for (const Mode& mode : Modes)
    (Ui().*mode.Entry)->Set(mode.Type, [this, &mode] {
      // The data may arrive late; if the player has left the page by then, the mode's screen must
      // not pop up.
      mode.GetReady(IfStillOpen(*this, [&mode] { ViewUtility::OpenView(mode.View).Forget(); }));
    });
}

}  // namespace App::Runtime::View
