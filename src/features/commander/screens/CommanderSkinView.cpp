/*
 * Runs the screen of a commander's skin: its stars, bonus and skills, with buttons to raise a star
 * and to wear it. The skin isn't stored but fetched through Skin() whenever it is needed, so each
 * redraw or click works with present data. Clicks send commands, and the events subscribed in
 * OnCreate bring the result back to the screen.
 */
#include "features/commander/screens/CommanderSkinView.h"

#include "config/units/Commanders.h"
#include "features/commander/CommanderCommands.h"
#include "features/commander/screens/CommanderSkillItem.h"
#include "features/commander/screens/CommanderSkinUpgradeStarView.h"
#include "features/commander/screens/CommanderUpgradeResultView.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/CommanderEvents.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "ui/kit/PriceItem.h"
#include "ui/kit/Sprites.h"
#include "ui/main/tips/SkinTipsView.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic;

void CommanderSkinView::OnCreate() {
  WhileOpen<CommanderSkinUpgradeStarEvent>(*this, [this](const CommanderSkinUpgradeStarEvent& event) {
    // The event may concern another commander than the one shown here.
    if (event.Commander.CfgId != Params().CommanderId) return;
    Draw();
    auto skin = Skin();
    if (!skin) return;
    // The model already holds the new star, so the old values are worked out backwards. With star
    // 3 and an addition of 200 per star, the old star is 2 and the old bonus 400. For a skin just
    // unlocked, both are 0.
    ViewUtility::OpenView("CommanderSkinUpgradeStarView",
                          CommanderSkinUpgradeStarViewParam{.SpineRes = skin->Cfg->SpineRes,
                                                            .OldStar = skin->Star - 1,
                                                            .NewStar = skin->Star,
                                                            .MaxStar = skin->Cfg->MaxStar,
                                                            .OldValue = (skin->Star - 1) * skin->Cfg->AttackAddition,
                                                            .NewValue = skin->CurAttr})
        .Forget();
  });
  // The wear state comes from the event itself, and only the wear button is redrawn.
  WhileOpen<CommanderSkinSwitchEvent>(
      *this, [this](const CommanderSkinSwitchEvent& event) { DrawWearButton(event.Commander.IsWearSkin); });
  WhileOpen<CommanderSystemTipsEvent>(
      *this, [](const CommanderSystemTipsEvent& event) { Helper::StaticHelper::ShowToast(event.Message); });
  Ui().btnWear->SetClick([this] { SwitchSkin(); });
}

void CommanderSkinView::OnShow() {
  Ui().generalBack->Set([this] { Close(); });
  Draw();
}

// Empty if the commander is unknown or the system has no skin data for him, so each caller has to
// check.
std::optional<CommanderSkinData> CommanderSkinView::Skin() const {
  const CommanderDbModel* commander = GetModel<ICommanderModel>()->GetCommander(Params().CommanderId);
  return commander ? GetSystem<ICommanderSystem>()->GetSkinData(*commander) : std::nullopt;
}

void CommanderSkinView::ShowSkinTips() const {
  auto skin = Skin();
  if (!skin) return;
  auto skills = GetSystem<ICommanderSystem>()->GetSkinSkillDataList(*skin);
  // Takes the first skill of a type, or an empty one if the skin has none, so the tips can always
  // be filled. `skills` is captured by reference, which is fine only because the lambda doesn't
  // outlive this call.
  auto first = [&skills](Cfg::CommanderSkillType type) {
    auto skill = std::ranges::find(skills, type, &SimpleCommanderSkillData::SkillType);
    return skill == skills.end() ? SkinTipsViewParam::Skill()
                                 : SkinTipsViewParam::Skill{skill->SkillId, skill->SkillLevel, skill->Icon};
  };
  ViewUtility::OpenView("SkinTipsView",
                        SkinTipsViewParam{.ItemId = skin->Cfg->ItemId,
                                          .Star = skin->Star,
                                          .MaxStar = skin->Cfg->MaxStar,
                                          .SkeletonRes = skin->Cfg->SpineRes,
                                          .Name = skin->Cfg->Name,
                                          .AttrValue = skin->CurAttr,
                                          .normalSkillData = first(Cfg::CommanderSkillType::Normal),
                                          .ultimateSkillData = first(Cfg::CommanderSkillType::Ultimate)})
      .Forget();
}

void CommanderSkinView::Draw() {
  auto skin = Skin();
  // There is nothing to show without a skin, and the lines below read its config.
  if (!skin) return Close();
  Ui().commanderInfo->SetSkin(*skin);
  DrawWearButton(skin->IsWearSkin);
  Ui().txtBefore->text = "+" + PercentOf(skin->CurAttr);
  // At the highest star there is no next bonus: with a maximum of 5, star 5 shows "Max" and star 4
  // still shows a percentage.
  Ui().txtAfter->text = skin->Star >= skin->Cfg->MaxStar ? Text("Max") : "+" + PercentOf(skin->NextAttr);
  ShowSkills(*Ui().skillItemRoot, GetSystem<ICommanderSystem>()->GetSkinSkillDataList(*skin));

  // A commander's level starts at 1 once he is owned. Before that, the upgrade button and its cost
  // are hidden.
  bool isOwned = skin->Commander.Level > 0;
  Ui().btnUpgradeStar->Object().SetActive(isOwned);
  Ui().levelCostItemRoot->SetActive(isOwned);
  ShowPrice(*Ui().levelCostItemRoot, {skin->Cfg->UpgradeCost});
  // Star 0 means that the skin isn't unlocked yet, so the first star is offered as an unlock. The
  // click fetches the skin again, as the one drawn may be out of date by then.
  Ui().btnUpgradeStar->Update(skin->Star > 0 ? "升星" : "解锁", [this] {
    if (auto present = Skin()) SendCommand(CommanderSkinUpgradeStarCommand(present->Commander));
  });
  Ui().btnUpgradeStar->SetInteractable(true);
  // The check decides only how the button looks; a click on the grey button still sends the
  // command.
  if (!GetSystem<ICommanderSystem>()->CanSkinUpgradeStar(skin->Commander, false))
    Ui().btnUpgradeStar->SetGrey(true);  // a click says what is missing
}

// Text and sprite name what the next tap will do, so a worn skin offers to take it off.
void CommanderSkinView::DrawWearButton(bool isWorn) {
  Ui().txtWearBtn->text = Text(isWorn ? "卸下" : "穿戴");
  ShowSprite(*Ui().btnWearImage, FindSprite(Cfg::SpriteAtlasData{"GeneralAtlas", isWorn ? "Fun_507" : "Fun_506"}));
}

void CommanderSkinView::SwitchSkin() {
  auto skin = Skin();
  if (!skin) return;
  // A skin without a star can't be worn; the player gets a toast and no command is sent.
  if (skin->Star < 1) return Helper::StaticHelper::ShowToast("未解锁");
  // The button isn't changed here but when CommanderSkinSwitchEvent arrives, so it never runs
  // ahead of the answer.
  SendCommand(CommanderSkinSwitchCommand(skin->Commander));
}

}  // namespace App::Runtime::View
