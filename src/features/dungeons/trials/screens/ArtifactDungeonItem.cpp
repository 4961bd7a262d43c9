/*
 * Draws one trial as a card from its config row, the item counts and its lock state, and maps
 * trial names to red dot paths. Set makes the card tappable for a list, ShowHead makes it inert
 * for a header, and both go through Show. The card and its ticket counter listen for item updates
 * separately, so a change of items redraws coins and tickets but not the background or the lock.
 */
#include "features/dungeons/trials/screens/ArtifactDungeonItem.h"

#include "config/modes/Dungeons.h"
#include "config/units/Artifacts.h"
#include "features/dungeons/trials/IArtifactDungeonModel.h"
#include "features/dungeons/trials/screens/ArtifactDungeonParams.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/trials/IArtifactDungeonSystem.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

// Compares with the exact name in the config row, so a trial renamed there has to be renamed here
// too, or it gets empty paths.
TrialPaths PathsOf(std::string_view dungeonName) {
  using namespace RedDotPaths;
  if (dungeonName == "黑桃试炼")
    return {ARTIFACTDUNGEON_SPADE, ARTIFACTDUNGEON_SPADE_BATTLE, ARTIFACTDUNGEON_SPADE_TOKEN};
  if (dungeonName == "红桃试炼")
    return {ARTIFACTDUNGEON_HEARTS, ARTIFACTDUNGEON_HEARTS_BATTLE, ARTIFACTDUNGEON_HEARTS_TOKEN};
  if (dungeonName == "梅花试炼")
    return {ARTIFACTDUNGEON_CLUBS, ARTIFACTDUNGEON_CLUBS_BATTLE, ARTIFACTDUNGEON_CLUBS_TOKEN};
  if (dungeonName == "方块试炼")
    return {ARTIFACTDUNGEON_DIAMONDS, ARTIFACTDUNGEON_DIAMONDS_BATTLE, ARTIFACTDUNGEON_DIAMONDS_TOKEN};
  return {};
}

static Engine::SpriteRef IconOf(const IItemSystem& items, int32_t item) {
  const auto* row = items.GetCfg(item);
  return row ? FindSprite(row->ResIcon) : nullptr;
}

// --- Tickets

void ArtifactDungeonResItem::OnAwake() {
  listening_ = RegisterEvent<UpdateItemDataEvent>([this] { Refresh(); });
}

void ArtifactDungeonResItem::Set(int32_t dungeonId) {
  dungeonId_ = dungeonId;
  // The handler reads dungeonId_ at the tap, so it buys for the trial that was set last.
  Object().Get<Engine::Button>()->SetClick([this] { GetSystem<IArtifactDungeonSystem>()->BuyTicket(dungeonId_); });
  Refresh();
}

void ArtifactDungeonResItem::Refresh() {
  const auto* row = GetModel<IArtifactDungeonModel>()->GetDungeonCfg(dungeonId_);
  if (!row) return;
  constexpr int daily = 2;
  auto items = GetSystem<IItemSystem>();
  int64_t held = items->GetItemCount(row->BattleCost.Id);
  ShowSprite(*imgIcon, IconOf(*items, row->BattleCost.Id));
  // The 2 is only displayed, not enforced here: 3 tickets read 3/2 in green, none read 0/2 in red.
  txtCount->text = InColor(held > 0 ? "#30F262" : "#F7534B", fmt::format("{}/{}", ToHumanReadable(held), daily));
}

// --- Artifacts

void ArtifactDungeonDropCtrl::Show(const std::vector<const Cfg::ArtifactCfg*>& artifacts) {
  for (auto [place, artifact] : ShowEach(*TransParent, artifacts))
    ShowSprite(*place.Get<Engine::Image>(), artifact ? FindSprite(artifact->Icon) : nullptr);
}

// --- The trial

void ArtifactDungeonItem::OnAwake() {
  listening_ = RegisterEvent<UpdateItemDataEvent>([this] { ShowCoins(); });
}

void ArtifactDungeonItem::Set(int32_t dungeonId) {
  Show(dungeonId);
  const auto* row = GetModel<IArtifactDungeonModel>()->GetDungeonCfg(dungeonId);
  // Updated on each call, if need be to an empty path, so a reused card drops the last trial's red
  // dot.
  redDotListener->UpdateListener(row ? PathsOf(row->Name).Trial : "");
  btnClick->SetClick([this] {
    auto trials = GetSystem<IArtifactDungeonSystem>();
    if (!trials->IsUnlocked(dungeonId_)) return Helper::StaticHelper::ShowToast(trials->GetUnlockDesc(dungeonId_));
    // The id is copied, because the card may show another trial by the time the callback runs.
    trials->GetReady([id = dungeonId_] {
      ViewUtility::OpenView("ArtifactDungeonLevelView", ArtifactDungeonLevelViewParams{id}).Forget();
    });
  });
}

void ArtifactDungeonItem::ShowHead(int32_t dungeonId) {
  Show(dungeonId);
  // Clears what an earlier Set may have left, so that a tap on the header doesn't open the levels
  // again.
  redDotListener->UpdateListener("");
  btnClick->SetClick({});
}

void ArtifactDungeonItem::Show(int32_t dungeonId) {
  // Stored before the row is looked up, since taps and coin updates use it later. Without a row
  // the old pictures stay.
  dungeonId_ = dungeonId;
  const auto* row = GetModel<IArtifactDungeonModel>()->GetDungeonCfg(dungeonId);
  if (!row) return;
  auto trials = GetSystem<IArtifactDungeonSystem>();
  ShowSprite(*imgBg, FindSprite(Cfg::SpriteAtlasData{row->IconAtlas, row->Icon}));
  ShowSprite(*imgDropBg, FindSprite(Cfg::SpriteAtlasData{row->DropAtlas, row->DropIcon}));
  txtName->text = Text(row->Name);
  imgDropBg->Object().Get<ArtifactDungeonDropCtrl>()->Show(row->ExchangeItemList_Ref);
  resItemCost->Set(dungeonId);
  ShowSprite(*imgCoin, IconOf(*GetSystem<IItemSystem>(), row->Currency));
  ShowCoins();
  bool isLocked = !trials->IsUnlocked(dungeonId);
  // Switched both ways, so the lock goes away once the trial is unlocked.
  objLock->SetActive(isLocked);
  if (isLocked) txtLock->text = Text(trials->GetUnlockDesc(dungeonId));
}

void ArtifactDungeonItem::ShowCoins() {
  // An item update can arrive before the first Set, while the id is still 0, hence the check for a
  // row.
  if (const auto* row = GetModel<IArtifactDungeonModel>()->GetDungeonCfg(dungeonId_))
    txtCoins->text = ToHumanReadable(GetSystem<IItemSystem>()->GetItemCount(row->Currency));
}

}  // namespace App::Runtime::View
