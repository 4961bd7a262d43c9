/*
 * Shows the endless trials as a list, with a countdown for the current round and tabs to the
 * related screens. Names, icons and ticket costs come from the tables, records from the model, and
 * unlock states from the system. The list is therefore drawn at once and drawn again when data
 * that was missing has arrived. The countdown is worked out anew from the clock each second, so it
 * keeps no state of its own.
 */
#include "features/dungeons/endless/EndlessTrialsView.h"

#include "battle/world/PrepareBattle.h"
#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/core/text/TimeText.h"
#include "game/endless_trials.pb.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsSystem.h"
#include "game/interfaces/shop/funds/GrowthFundViewParam.h"
#include "game/interfaces/social/leaderboard/LeaderboardViewParam.h"
#include "rules/Calendar.h"
#include "ui/kit/Sprites.h"
#include "ui/main/popups/AskLineUp.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Kestrel::Core::Utils::TimeUtil;

// --- A trial

void EndlessTrialItem::Set(int32_t trial) {
  const auto& tables = Rows();
  const auto* row = tables.EndlessTrials.GetOrDefault(trial);
  // A trial without a row leaves the item as it was, its old texts and button included.
  if (!row) return;
  IEndlessTrialsSystem* system = GetSystem<IEndlessTrialsSystem>();
  bool isOpen = system->IsUnlock(trial);
  txtTitle->text = Text(row->Name);
  txtProValue->text = Text(row->ProductDesc);
  txtLock->text = system->GetUnlockDesc(trial);
  // The unlock condition and the record exclude each other: a locked trial shows txtLock and
  // lockGo, an open one shows txtWave.
  txtLock->Object().SetActive(!isOpen);
  lockGo->SetActive(!isOpen);
  txtWave->text = Text("{0} ：{1}", Text("最高波数"), GetModel<IEndlessTrialsModel>()->GetDifficultyItem(trial).wave());
  txtWave->Object().SetActive(isOpen);
  ShowSprite(*bg, FindSprite({"Panels", row->Icon}));
  // The callbacks capture the system and the trial's id but not the item, so a tap that is still
  // waiting for the line-up enters the trial it was made for, whatever the item shows by then.
  btnChallenge->Init(std::to_string(tables.EndlessTrialsSetting->Ticket.Num),
                     [system, trial] { AskLineUp([system, trial] { system->EnterEndlessTrial(trial).Forget(); }); });
}

// --- The screen

void EndlessTrialsView::OnCreate() {
  Ui().resBar->Set(std::array{Cfg::ItemType::EndlessKey, Cfg::ItemType::Gold, Cfg::ItemType::Gem});
  EachSecond(*this, [this] { ShowTime(); });
}

void EndlessTrialsView::OnShow() {
  using namespace RedDotPaths;
  // OnSelect is static, so the tabs hold no pointer to this screen. An empty path, as for the
  // ranking, stands for a tab without a red dot.
  auto tab = [](FeatureType type, std::string_view redDot = "") {
    return GeneralBackItemData{.Type = type, .OnAction = OnSelect, .RedDotPath = std::string(redDot)};
  };
  const auto& tables = Rows();
  Ui().dungeonCommonTitle->Set("无尽试炼", tables.EndlessTrialsSetting->RuleIntro);
  Ui().btnBack->Set([this] { Close(); }, {tab(FeatureType::EndlessPass, ENDLESSTRIALS_PASS),
                                          tab(FeatureType::EndlessTrialPoints, ENDLESSTRIALS_POINT_REWARD),
                                          tab(FeatureType::Reward, ENDLESSTRIALS_REWARD), tab(FeatureType::Ranking)});
  ShowTrials();
  // Fills in the countdown now instead of leaving it to the next tick.
  ShowTime();
  // Tasks open this screen without the hub, which fetches the data.
  if (!GetModel<IEndlessTrialsModel>()->IsReady())
    GetSystem<IEndlessTrialsSystem>()->GetReady(IfStillOpen(*this, [this] { ShowTrials(); }));
}

// Keeps the order of the table. Only ids go to the items, which look up row, lock and record
// themselves, so calling this again is enough to show new records.
void EndlessTrialsView::ShowTrials() {
  std::vector<int32_t> trials;
  for (const auto& row : Rows().EndlessTrials.DataList()) trials.push_back(row.Id);
  ListAdapter<EndlessTrialItem, int32_t>::On(*Ui().EndlessTrialsViewListAdapter).SetItems(std::move(trials));
}

// A round begins with a pause. With a round from 1000 to 2000 and a pause of 100, at 1050 the
// title is that of the reset and the time runs to 1100; from 1100 on it is that of the settlement
// and runs to 2000.
void EndlessTrialsView::ShowTime() {
  auto now = TimeUtil::CurrentUnixSeconds();
  auto round = Rules::EndlessRounds.Of(now);
  int64_t open = round.start + Rules::EndlessPause;
  const char* title = now < open ? "重置倒计时" : "结算倒计时";
  Ui().txtTitle->text = Text("{0}：", Text(title));
  Ui().txtTime->text = FormatTimeRemaining(now < open ? open : round.end);
}

// Opens the screen of a tab; a type without a branch here does nothing. The pass opens the shared
// fund screen with four funds, each paired with the red dot path of its own page, so the pairs
// have to stay matched.
void EndlessTrialsView::OnSelect(FeatureType type) {
  using namespace RedDotPaths;
  using enum Cfg::GrowthFundType;
  if (type == FeatureType::EndlessPass)
    ViewUtility::OpenView("GrowthFundView", GrowthFundViewParam{{{EndlessToken1, std::string(ENDLESSTRIALS_PASS_1)},
                                                                 {EndlessToken2, std::string(ENDLESSTRIALS_PASS_2)},
                                                                 {EndlessToken3, std::string(ENDLESSTRIALS_PASS_3)},
                                                                 {EndlessToken4, std::string(ENDLESSTRIALS_PASS_4)}}})
        .Forget();
  if (type == FeatureType::EndlessTrialPoints) ViewUtility::OpenView("EndlessTrialPointsView").Forget();
  if (type == FeatureType::Reward) ViewUtility::OpenView("EndlessTrialsRewardView").Forget();
  if (type == FeatureType::Ranking)
    ViewUtility::OpenView("LeaderboardView", LeaderboardViewParam{Cfg::LeaderboardType::EndlessTrials}).Forget();
}

}  // namespace App::Runtime::View
