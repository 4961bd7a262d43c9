#include "features/dungeons/hub/DungeonMainView.h"

#include "features/dungeons/dragon/IDragonDungeonSystem.h"
#include "features/dungeons/endless/IEndlessTrialsSystem.h"
#include "features/dungeons/hunt/IPeakHuntSystem.h"
#include "features/dungeons/towers/ITowerDungeonSystem.h"
#include "features/dungeons/trials/IArtifactDungeonSystem.h"
#include "features/poker/IPokerDungeonSystem.h"
#include "features/social/IPvpArenaSystem.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/LanguageType.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using PvpArena::IPvpArenaSystem;

template <class System>
static Engine::Task<> Await(System* system, std::function<void()> then) {
  co_await system->GetReady();
  then();
}

/// Systems answer by a callback or by a task. One that the game doesn't have yet is ready: its screen says the rest.
template <class System>
static void WhenReady(System* system, std::function<void()> then) {
  if (!system) return then();
  if constexpr (requires { system->GetReady(then); })
    system->GetReady(std::move(then));
  else
    Await(system, std::move(then)).Forget();
}

void DungeonMainView::OnCreate() {
  SetEntries();
  RegisterEvent<LanguageChangeEvent>([this] { SetEntries(); }).UnregisterWhenGameObjectDestroyed(Ui().Object());
}

void DungeonMainView::OnShow() {
  Prepare<ITowerDungeonSystem>(FeatureType::TowerDungeon);
  Prepare<IArtifactDungeonSystem>(FeatureType::ArtifactDungeon);
  Prepare<IDragonDungeonSystem>(FeatureType::ConquerDragon);
  Prepare<IEndlessTrialsSystem>(FeatureType::EndlessDungeon);
  Prepare<IPeakHuntSystem>(FeatureType::PeakHunt);
  Prepare<IPvpArenaSystem>(FeatureType::PvpArena);
  Prepare<IPokerDungeonSystem>(FeatureType::PokerDungeon);
  if (auto poker = GetSystem<IPokerDungeonSystem>()) poker->RefreshDungeonMainRedDot();
  if (auto arena = GetSystem<IPvpArenaSystem>()) arena->RefreshPvpRedDot();
  if (auto hunt = GetSystem<IPeakHuntSystem>()) hunt->RefreshRedDot();
}

template <class System>
void DungeonMainView::Prepare(FeatureType type) {
  if (GetSystem<IFeatureSystem>()->IsUnlocked(type)) WhenReady<System>(GetSystem<System>(), [] {});
}

template <class System>
void DungeonMainView::Set(DungeonItem& entry, FeatureType type, std::string view) {
  entry.Set(type, [this, view = std::move(view)] {
    WhenReady<System>(GetSystem<System>(), [self = Engine::Ref(this), view] {
      if (self && self->IsOpen()) ViewUtility::OpenView(view).Forget();  // he may have left, or logged out
    });
  });
}

void DungeonMainView::SetEntries() {
  Ui().HigherDungeon->Set(FeatureType::HigherDungeon);
  Set<ITowerDungeonSystem>(*Ui().TowerDungeon, FeatureType::TowerDungeon, "TowerDungeonView");
  Set<IArtifactDungeonSystem>(*Ui().ArtifactDungeon, FeatureType::ArtifactDungeon, "ArtifactDungeonView");
  Set<IPvpArenaSystem>(*Ui().PVPDungeon, FeatureType::PvpArena, "PvpDungeonView");
  Set<IPokerDungeonSystem>(*Ui().PokerDungeon, FeatureType::PokerDungeon, "PokerHallView");
  Set<IDragonDungeonSystem>(*Ui().ConquerDragon, FeatureType::ConquerDragon, "DragonDungeonView");
  Set<IEndlessTrialsSystem>(*Ui().EndlessDungeon, FeatureType::EndlessDungeon, "EndlessTrialsView");
  Set<IPeakHuntSystem>(*Ui().PeakHuntDungeon, FeatureType::PeakHunt, "PeakHuntDungeonView");
}

}  // namespace App::Runtime::View
