/*
 * Runs the main artifact screen: the list, the details of the selected artifact, and the count of
 * battle slots. Taps, arrows and events end in RefreshArtifactList, which rebuilds the list, then
 * the slots, then the details. The selection lives in `selected_`, which OnShow takes from the
 * parameters and RefreshArtifactInfo replaces once it has found the artifact. Battle changes are
 * sent as commands, and the screen is drawn again when an event reports them.
 */
#include "features/commander/artifacts/screens/ArtifactView.h"

#include "config/Attributes.h"
#include "config/ItemType.h"
#include "config/units/Artifacts.h"
#include "engine/base/Lists.h"
#include "features/commander/artifacts/ArtifactCommands.h"
#include "features/commander/artifacts/ArtifactEvents.h"
#include "features/commander/artifacts/IArtifactModel.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeView.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic;

namespace {

// Gives the size of the list, one past the last index, when no artifact has this id. Callers must
// check for that before using it as an index.
int IndexOf(const std::vector<ArtifactDbModel>& artifacts, int32_t id) {
  return static_cast<int>(std::ranges::find(artifacts, id, &ArtifactDbModel::CfgId) - artifacts.begin());
}

}  // namespace

void ArtifactView::OnCreate() {
  Ui().generalResBar->Set(std::array{Cfg::ItemType::ArtifactFragment, Cfg::ItemType::Gold});
  Ui().btnInfo->Set([this] {
    UIManagerExtension::OpenInfoPopup(
        {.Title = "规则", .Content = GetModel<IArtifactModel>()->ArtifactConstant().ArtifactHelptext})
        .Forget();
  });
  Ui().btnLeft->SetClick([this] { ScrollBy(-1); });
  Ui().btnRight->SetClick([this] { ScrollBy(1); });

  // The event's artifact becomes the selected one, even if another was selected here before.
  WhileOpen<ArtifactUpLevelSuccessEvent>(*this, [this](const ArtifactUpLevelSuccessEvent& event) {
    RefreshArtifactList(event.ArtifactId);
    Helper::StaticHelper::ShowToast("强化成功");
  });
  WhileOpen<ArtifactUpStarSuccessEvent>(*this, [this](const ArtifactUpStarSuccessEvent& event) {
    RefreshArtifactList(event.ArtifactId);
    ViewUtility::OpenView("ArtifactUpgradeStarSuccessView",
                          ArtifactUpgradeStarSuccessViewParam{.ArtifactId = event.ArtifactId})
        .Forget();
  });
  // The player may have chosen another one before the answer.
  WhileOpen<ArtifactToBattleEvent>(*this, [this] { RefreshArtifactList(selected_); });
  // A step of 0 keeps the selection but looks up its index again, so the list also scrolls to its
  // present place.
  WhileOpen<GetNewArtifactEvent>(*this, [this] { ScrollBy(0); });
}

void ArtifactView::OnShow() {
  Ui().generalBack->Set([this] { Close(); });
  if (GetModel<IArtifactModel>()->IsHaveNewArtifact()) SendCommand(EnterArtifactCommand());
  // Must come before ScrollBy, which looks up its starting place from `selected_`.
  selected_ = Params().ArtifactId;
  ScrollBy(0);
}

// Does nothing while there are no artifacts, so the index below always has a valid range.
void ArtifactView::ScrollBy(int step) {
  auto artifacts = GetModel<IArtifactModel>()->GetAllArtifacts();
  if (artifacts.empty()) return;
  int index = IndexOf(artifacts, selected_), last = static_cast<int>(artifacts.size()) - 1;
  // An unknown id starts at the first artifact and the step is ignored. With 5 artifacts, `last`
  // is 4: an unknown id gives 5 and becomes 0, while a step of 1 from index 4 is held at 4.
  index = index > last ? 0 : std::clamp(index + step, 0, last);
  RefreshArtifactList(artifacts[index].CfgId);
  Ui().artifactList->ScrollTo(index);
}

void ArtifactView::RefreshArtifactList(int32_t id) {
  const IArtifactModel& model = *GetModel<IArtifactModel>();
  std::vector<ArtifactItemViewModel> items;
  // `IsOn` is fixed here from `id`, so a new selection needs the whole list built again. Choosing
  // an item therefore comes back into this method.
  for (const ArtifactDbModel& artifact : model.GetAllArtifacts())
    items.push_back({.ArtifactLevel = artifact.Level,
                     .ArtifactId = artifact.CfgId,
                     .ArtifactStar = artifact.Star,
                     .IsGoIntoBattle = Engine::Contains(model.InBattleArtifacts(), artifact.CfgId),
                     .IsOwned = artifact.IsOwned,
                     .OnSelected = [this](int32_t chosen) { RefreshArtifactList(chosen); },
                     .IsOn = artifact.CfgId == id,
                     .RedDotPath = fmt::format("{}/{}", RedDotPaths::ARTIFACT, artifact.CfgId)});
  Ui().artifactList->Set(std::move(items));
  ShowSlots();
  RefreshArtifactInfo(id);
}

void ArtifactView::ShowSlots() {
  const IArtifactSystem& system = *GetSystem<IArtifactSystem>();
  // With 2 artifacts in battle and 4 slots unlocked this gives "2/4".
  std::string used =
      fmt::format("{}/{}", GetModel<IArtifactModel>()->InBattleArtifacts().size(), system.GetUnlockCount());
  Ui().txtBattleSlotCountDesc->text = Labelled("当前可上阵", InColor("#36ff6a", used));
  auto next = system.GetNextUnlockDesc();
  // No value means that there is no further slot to announce, and the group is hidden. Otherwise
  // slots are counted from 0 but shown from 1, so `Slot` 2 appears as number 3.
  Ui().slotUnlockGroup->SetActive(next.has_value());
  if (next)
    Ui().txtBattleSlotUnlockDesc->text =
        Text("{0}: {1} ({2}/{3})", next->Desc, Text("第{0}个栏位", next->Slot + 1), next->Current, next->Target);
}

void ArtifactView::RefreshArtifactInfo(int32_t id) {
  const IArtifactModel& model = *GetModel<IArtifactModel>();
  const ArtifactDbModel* artifact = model.GetArtifact(id);
  // The config is read further down for the cost and the type. Leaving before `selected_` is set
  // keeps the former selection when the artifact can't be shown.
  if (!artifact || !artifact->Cfg) return;
  selected_ = id;
  auto all = model.GetAllArtifacts();
  // The arrows disappear at the ends of the list. With 3 artifacts, index 0 hides the left one and
  // index 2 the right one; a single artifact hides both.
  Ui().btnLeft->Object().SetActive(IndexOf(all, id) > 0);
  Ui().btnRight->Object().SetActive(IndexOf(all, id) < static_cast<int>(all.size()) - 1);
  Ui().artifactInfo->Set(id, false);
  Ui().artifactSkillInfo->Set(*artifact);

  Ui().goActiveGroup->SetActive(!artifact->IsOwned);
  Ui().goUpgradeGroup->SetActive(artifact->IsOwned);
  Ui().generalReachableItem->Set(artifact->Cfg->ActivationCost);

  bool isInBattle = Engine::Contains(model.InBattleArtifacts(), id);
  // An artifact already in battle keeps the button whatever its type, so that it can be taken out
  // again. Others get it only if they are of the active type.
  Ui().btnGoIntoBattle->Object().SetActive(isInBattle || artifact->Cfg->Type == Cfg::ArtifactType::Active);
  // The click uses the battle state as it was drawn. The button has to be set up again after that
  // state changes, or it would send the opposite command.
  Ui().btnGoIntoBattle->Init(isInBattle ? "下阵" : "上阵", [this, id, isInBattle] {
    if (isInBattle)
      SendCommand(RemoveArtifactFromBattleCommand(id));
    else
      SendCommand(ArtifactToBattleCommand(id));
  });
  Ui().btnUpgrade->Init([id] { ViewUtility::OpenView("ArtifactUpgradeView", ArtifactUpgradeViewParam{id}).Forget(); });
  // The same path as the artifact's item in the list, so both follow one red dot.
  Ui().btnUpgrade->SetRedDotListener(fmt::format("{}/{}", RedDotPaths::ARTIFACT, id));

  // This total doesn't depend on `id`; it is read anew with every redraw so that it keeps up with
  // upgrades.
  constexpr auto attack = Cfg::Role::AttrType::FinalAttackP;
  Ui().txtFinalAttackSum->text =
      Text("全部英雄最终攻击力") + AttrGain(attack, GetSystem<IArtifactSystem>()->GetAttrTotalValueByType(attack));
}

}  // namespace App::Runtime::View
