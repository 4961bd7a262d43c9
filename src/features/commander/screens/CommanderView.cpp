/*
 * Runs the main commander screen: a list to choose from, a level tab, a star tab and the buttons
 * for skin, pet and battle. Drawing goes one way: SetRole rebuilds the list and switches on one
 * item's toggle, the item's callback runs Choose, and Choose stores the id and redraws each part.
 * Buttons only send commands or open other screens; the display changes when the resulting events
 * lead back to SetRole. The callbacks look the commander up again by selected_ when clicked, so
 * they act on his current data.
 */
#include "features/commander/screens/CommanderView.h"

#include "config/units/Commanders.h"
#include "features/commander/CommanderCommands.h"
#include "features/commander/screens/CommanderSkillItem.h"
#include "features/commander/screens/CommanderSkinView.h"
#include "features/commander/screens/CommanderUpgradePopupView.h"
#include "features/commander/screens/CommanderUpgradeResultView.h"
#include "features/commander/screens/CommanderUpgradeStarView.h"
#include "framework/base/extensions/StringExtension.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/CommanderEvents.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/heroes/pets/IPetSystem.h"
#include "game/interfaces/heroes/pets/PetEvents.h"
#include "ui/kit/Children.h"
#include "ui/kit/Figures.h"
#include "ui/kit/HeroItem.h"
#include "ui/kit/PriceItem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic;
using Helper::StaticHelper;

void CommanderView::OnCreate() {
  WhileOpen<CommanderUpgradeLevelEvent>(*this, [this](const auto& event) { OnLevel(event.Commander); });
  WhileOpen<CommanderUpgradeStarEvent>(*this, [this](const auto& event) { OnStar(event.Commander); });
  // None of these events changes the choice, so the present commander is simply selected again,
  // which redraws everything about him.
  WhileOpen<CommanderGoIntoBattleEvent, CommanderSkinSwitchEvent, CommanderSkinUpgradeStarEvent>(
      *this, [this] { SetRole(selected_, false); });
  WhileOpen<CommanderSystemTipsEvent>(
      *this, [](const CommanderSystemTipsEvent& event) { StaticHelper::ShowToast(event.Message); });
  WhileOpen<PetGoIntoBattleEvent, PetGoOffBattleEvent>(*this, [this] { RefreshPet(); });
  WhileOpen<CombatCapacityChangeEvent>(
      *this, [this] { Ui().commanderInfo->SetBattlePower(GetSystem<IAttrSystem>()->GetBattlePower()); });

  // selected_ is read at the click, so the skin screen opens for whoever is chosen then.
  Ui().btnSkin->SetClick(
      [this] { ViewUtility::OpenView("CommanderSkinView", CommanderSkinViewParam{selected_}).Forget(); });
  Ui().btnPet->SetClick([] { ViewUtility::OpenView("PetView").Forget(); });
  Ui().btnPetRedDotListener->UpdateListener(RedDotPaths::COMMANDER_PET);
}

void CommanderView::OnShow() {
  // This must be set before SetRole, because the redraw it starts ends in RefreshTab, which reads
  // the flag.
  isLevelTab_ = true;
  SetRole(Params().CommanderId, false);
  auto tab = [this](Cfg::FeatureType type, bool isLevelTab, std::string_view redDot) {
    // The flag does two jobs: it tells SelectTab which tab was pressed, and it marks the level tab
    // as the one that is on at the start, in line with isLevelTab_ above.
    return GeneralBackItemData{.Type = type,
                               .OnAction = [this, isLevelTab](auto) { SelectTab(isLevelTab); },
                               .IsOn = isLevelTab,
                               .RedDotPath = std::string(redDot)};
  };
  Ui().generalBack->Set([this] { Close(); },
                        {tab(Cfg::FeatureType::CommanderUpgrade, true, RedDotPaths::COMMANDER_LEVEL),
                         tab(Cfg::FeatureType::CommanderUpstar, false, RedDotPaths::COMMANDER_STAR)},
                        false, true);
}

// Returns null when no commander has the selected id, so each caller tests the result.
const CommanderDbModel* CommanderView::Selected() const { return GetModel<ICommanderModel>()->GetCommander(selected_); }

// --- The list

void CommanderView::SetRole(int32_t id, bool isUpgrade) {
  const ICommanderModel& model = *GetModel<ICommanderModel>();
  std::vector<CommanderDbModel> commanders = model.GetAllCommanders();
  if (commanders.empty()) return;
  // An unknown id falls back to the commander in battle. If there is none either, the id becomes
  // 0, and unless an item has that id the function returns below without changing the selection.
  if (!model.GetCommander(id)) id = model.GetBattleCommander() ? model.GetBattleCommander()->CfgId : 0;
  Engine::Ref<CommanderRoleItem> chosen;
  for (auto [child, commander] : ShowEach(*Ui().roleItemRoot, commanders)) {
    auto& item = *child.Get<CommanderRoleItem>();
    // The callback captures the id by value, because the vector of commanders is gone once SetRole
    // returns.
    item.Set(commander, GetSystem<ICommanderSystem>()->GetShowIcon(commander), model.IsUnlocked(commander.CfgId),
             [this, own = commander.CfgId] { Choose(own); });
    if (commander.CfgId == id) chosen = &item;
  }
  if (!chosen) return;
  // Must be set before the toggle is switched on, since SetCommon uses it up during the redraw
  // that follows.
  isUpgrade_ = isUpgrade;
  // Choose is reached only through an item's callback, so the redraw depends on the toggle firing.
  // Switching all of them off first makes SetOn a real change even when the same commander is
  // selected again.
  Ui().roleItemRoot->Get<Engine::ToggleGroup>()->SetAllOff(true);
  chosen->_toggle->SetOn(true);
}

void CommanderView::Choose(int32_t id) {
  // Stored before the lookup, because Selected() searches by this id.
  selected_ = id;
  const CommanderDbModel* commander = Selected();
  if (!commander) return;
  SetLevelAndSkill(*commander);
  // Has to run before SetUpgradeStarCost: both write txtEffect, and an unmet star condition must
  // replace the description set here.
  SetStarEffect(*commander);
  SetUpgradeLevelCost(*commander);
  SetUpgradeStarCost(*commander);
  SetCommon(*commander);
  RefreshTab();
}

// --- The chosen one

void CommanderView::SetLevelAndSkill(const CommanderDbModel& commander) {
  const ICommanderSystem& system = *GetSystem<ICommanderSystem>();
  int64_t now = system.GetAttack(commander), next = system.GetAttack(commander, commander.Level + 1);
  bool isLast = commander.Level >= GetModel<ICommanderModel>()->MaxLevel();
  Ui().txtAttackBefore->text = fmt::format("+{}", now);
  // The second figure is the gain, not the new total: 100 now and 112 at the next level show as
  // "+100" and "+12". At the top level "Max" takes its place.
  Ui().txtAttackAfter->text = isLast ? Text("Max") : fmt::format("+{}", next - now);
  constexpr size_t most = 5;
  auto skills = system.GetSkillDataList(commander);
  // Taking the smaller size means the list is only ever cut: seven skills become the first five,
  // and three stay three.
  skills.resize(std::min(skills.size(), most));
  ShowSkills(*Ui().skillItemRoot, skills);
}

void CommanderView::SetStarEffect(const CommanderDbModel& commander) {
  const ICommanderModel& model = *GetModel<ICommanderModel>();
  const auto* now = model.GetStarData(commander);
  const auto* next = model.GetStarData(commander, commander.Star + 1);
  if (!now) return;
  Ui().txtLevelBefore->text = std::to_string(now->LevelUpperLimit);
  // No row for the next star means the last one is reached, so "Max" stands in for both the level
  // limit and the attack bonus.
  Ui().txtLevelAfter->text = next ? std::to_string(next->LevelUpperLimit) : Text("Max");
  Ui().txtAttackAdditionBefore->text = PercentOf(now->AttackAddition);
  Ui().txtAttackAdditionAfter->text = next ? PercentOf(next->AttackAddition) : Text("Max");
  Ui().txtEffect->text = Text(now->ActionUnlockDesc);
  Ui().effectGroup->SetActive(!Brook::IsNullOrEmptyOrWhiteSpace(now->ActionUnlockDesc));
}

void CommanderView::SetUpgradeLevelCost(const CommanderDbModel& commander) {
  // Level 0 marks a commander not yet won. He can't be levelled, so the button and the price are
  // hidden and the rest is skipped.
  bool isOwned = commander.Level > 0;
  Ui().btnUpgradeLevel->Object().SetActive(isOwned);
  Ui().levelCostItemRoot->SetActive(isOwned);
  if (!isOwned) return;
  ShowPrice(*Ui().levelCostItemRoot, GetModel<ICommanderModel>()->GetUpgradeLevelCost(commander.Level));
  Ui().btnUpgradeLevel->Init("升级", [this] { AskForLevel(); });
  Ui().btnUpgradeLevel->SetRedDotListener(fmt::format("{}/{}/LevelUp", RedDotPaths::COMMANDER_LEVEL, commander.CfgId));
}

/// A level that unlocks or upgrades a skill is confirmed first.
void CommanderView::AskForLevel() {
  const CommanderDbModel* commander = Selected();
  if (!commander) return;
  // Asks about the level to come, hence the + 1. OnLevel asks the same question afterwards with
  // the level already reached.
  auto skill = GetSystem<ICommanderSystem>()->GetLevelUnlockOrUpgradeSkillData(commander->CfgId, commander->Level + 1);
  if (skill)
    ViewUtility::OpenView("CommanderUpgradePopupView", CommanderUpgradePopupViewParam{*commander, *skill}).Forget();
  else
    SendCommand(CommanderUpgradeLevelCommand(*commander));
}

void CommanderView::SetUpgradeStarCost(const CommanderDbModel& commander) {
  const ICommanderModel& model = *GetModel<ICommanderModel>();
  // An empty cost means there is no star to buy; the button and the price are then both hidden.
  auto cost = model.GetUpgradeStarCost(commander);
  Ui().btnUpgradeStar->Object().SetActive(cost.has_value());
  Ui().starCostItemRoot->SetActive(cost.has_value());
  if (!cost) return;
  ShowPrice(*Ui().starCostItemRoot, *cost);
  // One command serves both cases; only the label depends on whether the commander is already
  // owned.
  Ui().btnUpgradeStar->Update(commander.Level > 0 ? "升星" : "解锁", [this] {
    if (const CommanderDbModel* selected = Selected()) SendCommand(CommanderUpgradeStarCommand(*selected));
  });
  Ui().btnUpgradeStar->SetRedDotListener(fmt::format("{}/{}", RedDotPaths::COMMANDER_STAR, commander.CfgId));

  const IUnlockSystem& unlocks = *GetSystem<IUnlockSystem>();
  UnlockConditionPtr condition = ToConditionPtr(model.GetStarData(commander)->Condition);
  bool isOpen = unlocks.IsUnlocked(condition);
  // An unmet condition leaves the button visible but unusable, and the effect text then names the
  // condition with its progress, such as 3/10.
  Ui().btnUpgradeStar->SetInteractable(isOpen);
  if (isOpen) return;
  Ui().txtEffect->text =
      Text("<color=#fff>{0}:<color=#ff534c>{1}（{2}/{3}）</color></color>", Text("升星条件"),
           unlocks.GetUnlockDesc(condition), unlocks.GetCurrentValue(condition), unlocks.GetTargetValue(condition));
}

void CommanderView::SetCommon(const CommanderDbModel& commander) {
  const ICommanderModel& model = *GetModel<ICommanderModel>();
  // Reads the flag and clears it in one step, so a level gain marks this one draw and later
  // redraws don't repeat it.
  Ui().commanderInfo->Set(commander, std::exchange(isUpgrade_, false));
  if (const auto* row = model.GetCfg(commander.CfgId)) ShowSprite(*Ui().desk, FindSprite(DeskOf(row->Attr)));
  RefreshPet();

  // The button is offered only for a commander who has a skin configured.
  Ui().btnSkin->Object().SetActive(model.GetCommanderSkinCfg(commander) != nullptr);
  Ui().BtnSkinRedDotListener->UpdateListener(fmt::format("{}/{}/Skin", RedDotPaths::COMMANDER_LEVEL, commander.CfgId));

  // A commander at level 0 isn't owned and can't be sent into battle.
  Ui().btnBattle->Object().SetActive(commander.Level > 0);
  Ui().txtBattle->text = Text(commander.IsGoIntoBattle ? "已上阵" : "上阵");
  ShowSprite(*Ui().btnBattleImage,
             FindSprite(Cfg::SpriteAtlasData{"GeneralAtlas", commander.IsGoIntoBattle ? "Fun_504" : "Fun_503"}));
  Ui().btnBattle->SetClick([this] {
    const CommanderDbModel* selected = Selected();
    if (!selected) return;
    // The button stays clickable for the commander already in battle; the click then only shows a
    // toast and sends nothing.
    if (selected->IsGoIntoBattle) return StaticHelper::ShowToast("已上阵");
    SendCommand(CommanderGoToBattleCommand(*selected));
  });
}

void CommanderView::RefreshPet() {
  auto pets = GetSystem<IPetSystem>();
  // The pet system may be absent. The pet model is asked only when it is there, and a null pet
  // hides the whole pet group.
  const auto* pet = pets ? GetModel<IPetModel>()->GetInBattlePet() : nullptr;
  Ui().goPet->SetActive(pet != nullptr);
  if (!pet) return;
  PlayFigure(*Ui().petSG, pets->GetShowSpine(*pet));
}

// --- Tabs

void CommanderView::SelectTab(bool isLevelTab) {
  // Switching tabs changes only what is visible; the contents of both tabs were already filled by
  // Choose.
  isLevelTab_ = isLevelTab;
  RefreshTab();
}

/// The star button also serves to win a new commander, so it is then shown on both tabs.
void CommanderView::RefreshTab() {
  const CommanderDbModel* commander = Selected();
  // With no commander found this is false, so the star button group is shown on either tab.
  bool isOwned = commander && commander->Level > 0;
  Ui().goUpgradeLevel->SetActive(isLevelTab_);
  Ui().goUpgradeStar->SetActive(!isLevelTab_);
  Ui().starButtonGroup->SetActive(!isLevelTab_ || !isOwned);
  // The list's red dots follow the open tab, so they are refreshed at each switch as well as after
  // each choice.
  for (Engine::SceneObject* item : ShownChildren(*Ui().roleItemRoot))
    item->Get<CommanderRoleItem>()->RefreshRedDot(isLevelTab_);
}

// --- Events

void CommanderView::OnLevel(const CommanderDbModel& commander) {
  // With 3 selected and an event for 5 the flag is false, so commander 3 is redrawn without being
  // marked as upgraded.
  SetRole(selected_, commander.CfgId == selected_);  // the player may have chosen another one meanwhile
  auto skill = GetSystem<ICommanderSystem>()->GetLevelUnlockOrUpgradeSkillData(commander.CfgId, commander.Level);
  if (skill)
    ViewUtility::OpenView("CommanderUpgradeResultView", CommanderUpgradeResultViewParam{commander, *skill}).Forget();
  // Every gained level is counted, whether or not it opened a result popup.
  Kestrel::App::Stats::StatsService::Instance().Track(Kestrel::App::Stats::UpgradingEventData());
}

void CommanderView::OnStar(const CommanderDbModel& commander) {
  // A star is not a level gain, so the upgrade flag stays off; the popup gets the commander from
  // the event, not the selected one.
  SetRole(selected_, false);
  ViewUtility::OpenView("CommanderUpgradeStarView", CommanderUpgradeStarViewParam{commander}).Forget();
}

}  // namespace App::Runtime::View
