/*
 * Lists the difficulties of the secret dungeon and starts or continues a run. Refresh joins the
 * config rows with the unlock state and the current run into item data, which the list items draw.
 * A click comes back to the screen, which shows the unlock reason, enters directly or asks for
 * confirmation first. Refresh runs on opening and again on the events of entering a dungeon or
 * changing unlocks, so the list follows the state of the run.
 */
#include "features/dungeons/secret/screens/SecretDungeonView.h"

#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"
#include "game/interfaces/dungeons/secret/SecretDungeonEvents.h"
#include "game/interfaces/shop/funds/GrowthFundViewParam.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Helper::StaticHelper;

// --- A difficulty

void SecretDungeonItem::Set(const SecretDungeonItemData& data) {
  ShowSprite(*imgBg, FindSprite({"Panels", data.Cfg->Icon}));
  txtName->text = Text(data.Cfg->Name);
  txtMuite->text = Text("积分倍率：");
  txtRatio->text = Text(data.Cfg->ProductDesc);
  objLock->SetActive(!data.IsUnlocked);
  txtLock->Object().SetActive(!data.IsUnlocked);
  // The condition is only asked for when the item is locked; otherwise the text is cleared, as the
  // item may have shown a locked difficulty before.
  txtLock->text = data.IsUnlocked ? "" : Text(data.GetUnlockDesc());
  // Index 0 is the picture for unlocked, 1 for locked, so the list needs two sprites in this
  // order.
  btnClick->SetBackground(sprites.at(data.IsUnlocked ? 0 : 1));
  // The whole record is copied into the handler and then passed to its own OnClick, so the click
  // doesn't depend on the list's data.
  btnClick->Init([data] { data.OnClick(data); });
}

// --- The screen

void SecretDungeonView::OnCreate() {
  Ui().resBar->Set(std::array{Cfg::ItemType::SkyCoin, Cfg::ItemType::Gold, Cfg::ItemType::Gem});
  // The second one also comes when runs are closed at midnight: then every difficulty can be chosen again.
  WhileOpen<SecretDungeonEnterDungeonEvent, UnlockChangedEvent>(*this, [this] { Refresh(); });
}

void SecretDungeonView::OnShow() {
  // Both feature buttons share OnSelect, which tells them apart by their type; only the token has
  // a red dot.
  Ui().generalBack->Set([this] { Close(); }, {{.Type = FeatureType::SecretDungeonToken,
                                               .OnAction = OnSelect,
                                               .RedDotPath = std::string(RedDotPaths::SECRET_DUNGEON_TOKEN)},
                                              {.Type = FeatureType::SecretDungeonShop, .OnAction = OnSelect}});
  Refresh();
}

void SecretDungeonView::Refresh() {
  const auto& setting = Rows().SecretDungeonSetting.Data();
  Ui().countdown->Backward(static_cast<int64_t>(GetModel<ISecretDungeonModel>()->GetEndTime().ToUnixTime()));
  Ui().dungeonCommonTitle->Set("天空秘境", setting.RuleIntro);
  Ui().generalItemList->SetItems(GetSystem<IItemSystem>()->ToGeneralItems(setting.PreviewReward));

  ISecretDungeonSystem* system = GetSystem<ISecretDungeonSystem>();
  // An id below 1 means that no run is going on.
  int32_t current = GetModel<ISecretDungeonModel>()->GetChallengeDungeonData().current_dungeon_id();
  std::vector<SecretDungeonItemData> items;
  for (const auto& row : Rows().SecretDungeon.DataList()) {
    // A run locks all other difficulties. With run 3 only row 3 stays unlocked, even if rows 1 and
    // 2 are open; without a run, all open rows can be chosen.
    bool isOpen = system->IsUnlocked(row.Id);
    items.push_back({.Cfg = &row,
                     .IsUnlocked = isOpen && (current < 1 || current == row.Id),
                     .GetUnlockDesc = [system, isOpen, id = row.Id] { return isOpen ? "" : system->GetUnlockDesc(id); },
                     .OnClick = [this](const SecretDungeonItemData& data) { OnClick(data); }});
  }
  // The adapter type is qualified with View:: because the controller has a member of the same
  // name.
  View::ListAdapter<SecretDungeonItem, SecretDungeonItemData>::On(*Ui().ListAdapter).SetItems(std::move(items), true);
}

void SecretDungeonView::OnClick(const SecretDungeonItemData& data) {
  if (!data.IsUnlocked) {
    // The reason is empty for a difficulty that is open but held back by another run, so no toast
    // appears then.
    if (std::string reason = data.GetUnlockDesc(); !reason.empty()) StaticHelper::ShowToast(reason);
    return;
  }
  // Keeps the id rather than the record, and does nothing once this screen has closed, which
  // matters as the popup may answer later.
  auto enter =
      IfStillOpen(*this, [this, id = data.Cfg->Id] { GetSystem<ISecretDungeonSystem>()->SelectDiff(id).Forget(); });
  // With a run going on, an unlocked item can only be that run, so it is continued without asking.
  if (GetModel<ISecretDungeonModel>()->GetChallengeDungeonData().current_dungeon_id() >= 1) return enter();
  const auto& setting = Rows().SecretDungeonSetting.Data();
  // Starting fresh needs a confirmation, with the difficulty's translated name inserted into the
  // question. Only the confirm button carries a callback.
  ViewUtility::OpenView("ConfirmPopupView",
                        ConfirmPopupViewParam{.Title = setting.DiffSelectTitle,
                                              .Content = Text(setting.DiffSelectContent, Text(data.Cfg->Name)),
                                              .BtnConfirmText = setting.DiffSelectBtn2,
                                              .BtnCancelText = setting.DiffSelectBtn1,
                                              .BtnConfirmCallback = enter})
      .Forget();
}

// Feature types other than these two are ignored.
void SecretDungeonView::OnSelect(FeatureType type) {
  if (type == FeatureType::SecretDungeonShop) ViewUtility::OpenView("SecretDungeonShopView").Forget();
  if (type == FeatureType::SecretDungeonToken)
    ViewUtility::OpenView("GrowthFundView", GrowthFundViewParam{{{Cfg::GrowthFundType::SecretDungeonToken}}}).Forget();
}

}  // namespace App::Runtime::View
