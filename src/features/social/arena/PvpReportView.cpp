#include "features/social/arena/PvpReportView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/core/Timer.h"
#include "features/social/IPvpArenaSystem.h"
#include "features/social/PlayerCards.h"
#include "features/social/PvpArenaEvents.h"
#include "features/social/arena/PvpDungeonView.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/LocalModel.h"
#include "game/core/text/Text.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

using namespace Modules::PvpArena;
using Kestrel::Core::Utils::DateTime, Kestrel::Core::Utils::TimeSpan, Kestrel::Core::Utils::TimeUtil;

// --- Reports

void PvpReportItem::Set(const Protobuf::PvpArenaBattleReport& report) {
  std::string name = report.attacker_name().empty() ? Text("Tessel主") : report.attacker_name();
  txtName->text = name;
  bool isLost = report.score_change() < 0;
  txtScore->text = fmt::format("<color={}>{:+}</color>", isLost ? "#ff8a7c" : "#36ff6a", report.score_change());
  DateTime time = TimeUtil::ToLocalDateTime(static_cast<double>(report.time()));
  txtTime->text = fmt::format("{:02}{}{:02}{}{:02}:{:02}", time.Month(), LocalModel::SwitchLanguage("月"), time.Day(),
                              LocalModel::SwitchLanguage("日"), time.Hour(), time.Minute());
  head->SetHeadPortraitAndFrame(report.head_portrait(), report.head_frame());
  goWon->SetActive(!isLost);
  goLost->SetActive(isLost);
  int64_t attacker = report.attacker_id();
  btnHead->SetClick([attacker, name] { OpenCardOf(attacker, name, true); });
  btnChallenge->Object().SetActive(isLost);
  constexpr int64_t unknownPower = -1;  // always fought out
  btnChallenge->Init("挑战",
                     [this, attacker] { GetSystem<IPvpArenaSystem>()->ChallengeOpponent(attacker, unknownPower); });
}

void PvpReportView::OnCreate() {
  ShowArenaResources(*Ui().resBar);
  Ui().title->Set("Tessel战报", GetModel<IPvpArenaModel>()->GetSetting().RuleIntroReport);
  Ui().back->Set([this] { Close(); });
}

void PvpReportView::OnShow() {
  Refresh();
  GetSystem<IPvpArenaSystem>()->GetReady([self = Engine::Ref(this)] {  // others attack meanwhile
    if (self && self->IsOpen()) self->Refresh();
  });
}

void PvpReportView::Refresh() {
  const auto& reports = GetModel<IPvpArenaModel>()->BattleReportList();
  Ui().goEmpty->SetActive(reports.empty());
  ListAdapter<PvpReportItem, Protobuf::PvpArenaBattleReport>::On(*Ui().list).SetItems(reports);
}

// --- Rewards

void PvpRewardView::OnCreate() {
  ShowArenaResources(*Ui().resBar);
  Ui().title->Set("排名奖励", "");
  Ui().back->Set([this] { Close(); });
  Ui().btnReceive->Init("领取", [this] { GetSystem<IPvpArenaSystem>()->ReceivedDayReward(); });
  Ui().btnReceive->SetRedDotListener("挑战/Tessel争霸/奖励");
  WhileOpen<PvpArenaUpdateDayRewardEvent>(*this, [this] { Refresh(); });
  Engine::StartTimer(1, [this] { ShowTime(); }, {.mode = Engine::TimeMode::Real, .loop = true, .owner = &Ui()});
}

void PvpRewardView::OnShow() {
  Refresh();
  ShowTime();
}

void PvpRewardView::Refresh() {
  std::vector<DragonRewardItem> rows;
  for (const auto& row : Kestrel::App::Config::ConfigManager::Tables()->PvpArenaRankDayReward.DataList())
    rows.push_back(FormatRankReward(row.Rank, row.Rewards));
  Ui().list->SetItems(std::move(rows));
  const IPvpArenaModel& model = *GetModel<IPvpArenaModel>();
  int32_t rank = model.LastDayRank();
  Ui().txtMyRank->text = rank < 1 ? Text("无") : std::to_string(rank);
  const auto& rewards = model.DayRewards();
  Ui().btnReceive->SetInteractable(rank >= 1 && model.IsCanGetDayReward());
  Ui().btnReceive->SetName(model.IsReceivedDailyReward() && !rewards.empty() ? "已领取" : "领取");
  Ui().goNoReward->SetActive(rewards.empty());
  Ui().rewards->SetActive(!rewards.empty());
  ShowItems(*Ui().rewards, rewards);
}

void PvpRewardView::ShowTime() {
  auto now = static_cast<int64_t>(TimeUtil::CurrentUnixTime());
  auto rounds = Rules::ArenaRounds(*Kestrel::App::Config::ConfigManager::Tables());
  auto left = TimeSpan::FromSeconds(static_cast<double>(rounds.Of(now).end - now));
  Ui().txtTime->text = fmt::format("{}: {}:{:02}:{:02}", LocalModel::SwitchLanguage("奖励结算倒计时"), left.Hours(),
                                   left.Minutes(), left.Seconds());
}

// --- The shop

void PvpShopView::OnCreate() {
  ShowArenaResources(*Ui().resBar);
  Ui().title->Set("商店", "");
  Ui().back->Set([this] { Close(); });
  WhileOpen<RefreshPvpArenaShopEvent, ExchangePvpArenaShopItemEvent>(*this, [this] { Refresh(true); });
}

void PvpShopView::Refresh(bool keepPosition) {
  std::vector<DungeonShopItemData> offers;
  for (const auto& row : Kestrel::App::Config::ConfigManager::Tables()->PvpArenaShop.DataList())
    offers.push_back(
        {.Cfg = std::make_shared<ShopOffer>(row.ID, row.Item, row.ExchangeCount, row.ExchangeCostItem, row.LimitType),
         .ExchangedCount = static_cast<int32_t>(GetModel<IPvpArenaModel>()->GetShopItemExchangedCount(row.ID)),
         .OnClick = [this](int32_t id) { GetSystem<IPvpArenaSystem>()->ExchangeShopItem(id); }});
  Ui().grid->SetItems(std::move(offers), keepPosition);
}

}  // namespace App::Runtime::View
