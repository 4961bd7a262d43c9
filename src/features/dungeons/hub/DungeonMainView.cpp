#include "features/dungeons/hub/DungeonMainView.h"

#include "features/dungeons/dragon/IDragonDungeonSystem.h"
#include "features/dungeons/endless/IEndlessTrialsSystem.h"
#include "features/dungeons/hunt/IPeakHuntSystem.h"
#include "features/dungeons/towers/ITowerDungeonSystem.h"
#include "features/dungeons/trials/IArtifactDungeonSystem.h"
#include "features/poker/IPokerDungeonSystem.h"
#include "features/social/arena/IPvpArenaSystem.h"
#include "game/core/GameEvents.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/LanguageType.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using PvpArena::IPvpArenaSystem;

namespace {

/// One that the game doesn't have yet is ready: its screen says the rest.
template <class System>
void GetReady(std::function<void()> then) {
  if (System* system = GameArchitecture::Interface().GetSystem<System>()) return system->GetReady(std::move(then));
  if (then) then();
}

struct Mode {
  Engine::Ref<DungeonItem> DungeonMainViewController::* Entry;
  FeatureType Type;
  /// Opens once its data are there; the feature's row names none, so that nobody comes past them.
  const char* View;
  void (*GetReady)(std::function<void()> then);
};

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
  RegisterEvent<LanguageChangeEvent>([this] { SetEntries(); }).UnregisterWhenGameObjectDestroyed(Ui().Object());
  WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
}

/// Fetches what the red dots go by.
void DungeonMainView::OnShow() {
  for (const Mode& mode : Modes)
    if (GetSystem<IFeatureSystem>()->IsUnlocked(mode.Type)) mode.GetReady({});
  if (auto poker = GetSystem<IPokerDungeonSystem>()) poker->RefreshDungeonMainRedDot();
  if (auto arena = GetSystem<IPvpArenaSystem>()) arena->RefreshPvpRedDot();
  if (auto hunt = GetSystem<IPeakHuntSystem>()) hunt->RefreshRedDot();
}

void DungeonMainView::SetEntries() {
  for (const Mode& mode : Modes)
    (Ui().*mode.Entry)->Set(mode.Type, [this, &mode] {
      mode.GetReady([self = Engine::Ref(this), &mode] {
        if (self && self->IsOpen()) ViewUtility::OpenView(mode.View).Forget();  // he may have left, or logged out
      });
    });
}

}  // namespace App::Runtime::View
