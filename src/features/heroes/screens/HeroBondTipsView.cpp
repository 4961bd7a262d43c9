/*
 * Shows the tips of a single bond: its header, its icon, a line for each step and, if asked for, a
 * reward to claim. `OnShow` checks that the bond exists and then calls `Draw`, which ends in
 * `ShowReward`; a `HeroBondUpdateEvent` runs the same drawing again. The parameters choose between
 * two readings of the steps: with `ShowReward` they follow the player's reward statuses, otherwise
 * only the step at `ActiveIndex` stands out.
 */
#include "features/heroes/screens/HeroBondTipsView.h"

#include "config/units/Heroes.h"
#include "game/core/StaticHelper.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"
#include "ui/main/tips/PlaceAtTap.h"

namespace App::Runtime::View {

using namespace Modules;

void HeroBondTipsView::OnCreate() {
  WhileOpen<HeroBondUpdateEvent>(*this, [this] { Draw(); });
}

void HeroBondTipsView::OnShow() {
  // `Draw` and `ShowReward` dereference this row without a check, so nothing may be drawn before
  // this test.
  if (!GetModel<IHeroModel>()->GetBondCfg(Params().HeroBondType)) {
    Engine::Log::Error("There is no bond {} to show.", static_cast<int>(Params().HeroBondType));
    return Close();
  }
  Draw();
  PlaceAtTap(*Ui().root, Params().OffsetY);
}

void HeroBondTipsView::Draw() {
  const HeroBondTipsViewParam& param = Params();
  const Cfg::HeroBondCfg& row = *GetModel<IHeroModel>()->GetBondCfg(param.HeroBondType);
  const HeroBondDbModel* bond = GetModel<IHeroModel>()->GetHeroBond(param.HeroBondType);
  const IColorModel& colors = *GetModel<IColorModel>();
  // A bond without a record, or a status list shorter than the steps, reads as `None`.
  auto status = [bond](size_t step) {
    return bond && step < bond->BondRewardStatusList.size() ? bond->BondRewardStatusList[step] : RewardStatus::None;
  };

  // A negative `ActiveIndex` means that no step is active. The header and name then use step 0,
  // but the loop below compares with the raw index and so lights no line.
  int32_t head = std::max(param.ActiveIndex, 0);
  if (static_cast<size_t>(head) < row.Quality.size())
    ShowSprite(*Ui().imgTop, FindSprite(GetModel<IQualityModel>()->GetHeroTipsHeader(row.Quality[head])));
  // The awakenings come from the parameters and not from the player's record. A local is enough,
  // as `Set` only reads the level from it during the call.
  HeroBondDbModel shown{.BondType = row.Type, .BondLevel = param.Awakened};
  Ui().heroBondItem->Set(row, &shown, param.ShowReward, head);
  // A tap would open these tips again without `OnCloseAction`, and leave the battle paused.
  Ui().heroBondItem->_btn->SetClick({});
  Ui().txtName->text = Text(GetSystem<IHeroSystem>()->GetBondName(row.Type, head));

  std::string numbers;
  auto lines = ShowChildren(*Ui().itemRoot, static_cast<int>(row.Number.size()));
  for (size_t step = 0; step < row.Number.size(); ++step) {
    bool isActive = static_cast<int32_t>(step) == param.ActiveIndex;
    // Relies on the order of `RewardStatus`: what comes after `Reached` counts as reached too. For
    // the numbers 2, 3 and 4 without rewards, an `ActiveIndex` of 1 gives "2|3|4" with only the 3
    // in green.
    bool isReached = param.ShowReward ? status(step) >= RewardStatus::Reached : isActive;
    std::string number = std::to_string(row.Number[step]);
    if (isReached) number = InGreen(number);
    numbers += (step ? "|" : "") + number;

    // Stricter than `isReached`: a step whose reward still waits has a green number but an unlit
    // line.
    bool isLit = param.ShowReward ? status(step) == RewardStatus::Received : isActive;
    std::string desc = GetSystem<IHeroSystem>()->GetBondDesc(row.Type, static_cast<int32_t>(step));
    auto texts = lines[step]->GetAllBelow<Engine::Text>();
    // The number was already added above, so the summary stays complete even if a line has no
    // text.
    if (texts.empty()) continue;
    texts.front()->text = Text("【{0}】{1}", row.Number[step], desc);
    lines[step]->Get<Engine::Image>()->SetEnabled(isLit);
    texts.front()->color = isLit ? colors.GetBlackColor() : colors.GetTipsTextDefaultColor();
  }
  Ui().txtNumber->text = numbers;
  ShowReward();
}

void HeroBondTipsView::ShowReward() {
  const Cfg::HeroBondCfg& row = *GetModel<IHeroModel>()->GetBondCfg(Params().HeroBondType);
  const HeroBondDbModel* bond = GetModel<IHeroModel>()->GetHeroBond(Params().HeroBondType);
  std::vector<RewardStatus> statuses = bond ? bond->BondRewardStatusList : std::vector<RewardStatus>();
  // Cut to the number of rewards, so that a `step` below the size is also a valid index into
  // `row.Reward`.
  statuses.resize(std::min(statuses.size(), row.Reward.size()));
  // The first reward that can be claimed, or else the next one to reach.
  auto claim = std::ranges::find(statuses, RewardStatus::Reached);
  bool canClaim = claim != statuses.end();
  size_t step = static_cast<size_t>(claim - statuses.begin());
  // Steps back from the end to just after the last received reward. Received, None, None stops at
  // 1; with none received it stops at 0; with all received it stays at the size, which hides the
  // group.
  if (!canClaim)
    for (step = statuses.size(); step > 0 && statuses[step - 1] != RewardStatus::Received;) --step;
  bool isShown = Params().ShowReward && step < statuses.size();
  Ui().rewardGroup->SetActive(isShown);
  if (!isShown) return;

  const IColorModel& colors = *GetModel<IColorModel>();
  Ui().txtReward->text = Text(canClaim ? "首次激活奖励" : "未激活羁绊");
  Ui().txtReward->color = canClaim ? colors.GetGreenColor() : colors.GetRedColor();
  // The click keeps `canClaim` and `step` as they are now. After a claim, it is the redraw on
  // `HeroBondUpdateEvent` that replaces them.
  Ui().generalItem->Set({.ItemId = row.Reward[step].Id,
                         .ItemCount = row.Reward[step].Num,
                         .OnClick =
                             [this, canClaim, step, type = row.Type] {
                               if (canClaim)
                                 GetSystem<IHeroSystem>()->GetBondActiveReward(type, static_cast<int32_t>(step));
                               else
                                 Helper::StaticHelper::ShowToast("未激活羁绊");
                             },
                         .RedDotPath = GetSystem<IHeroSystem>()->GetRedDotPath(row.Type)});
}

void HeroBondTipsView::OnClose() {
  RecordScreen::OnClose();
  // Copied out of the parameters, so the callback does not depend on them while it runs.
  if (auto onClose = Params().OnCloseAction) onClose();
}

}  // namespace App::Runtime::View
