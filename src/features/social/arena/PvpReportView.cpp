#include "features/social/arena/PvpReportView.h"

#include "features/social/arena/PvpDungeonView.h"
#include "features/social/leaderboard/PlayerCards.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "game/core/text/TimeText.h"
#include "game/interfaces/social/arena/IPvpArenaSystem.h"

namespace App::Runtime::View {

using namespace Modules::PvpArena;
using Kestrel::Core::Utils::DateTime, Kestrel::Core::Utils::TimeUtil;

void PvpReportItem::Set(const Protobuf::PvpArenaBattleReport& report) {
  std::string name = report.attacker_name().empty() ? Text("Tessel主") : report.attacker_name();
  txtName->text = name;
  int32_t change = report.score_change();
  bool isLost = change < 0;
  txtScore->text =
      change > 0 ? InColor("#36ff6a", fmt::format("+{}", change)) : InColor("#ff542c", std::to_string(change));
  DateTime time = TimeUtil::ToLocalDateTime(static_cast<double>(report.time()));
  txtTime->text = MomentText("{1}月{2}日{3}:{4}", time);
  head->SetHeadPortraitAndFrame(report.head_portrait(), report.head_frame());
  goWon->SetActive(!isLost);
  goLost->SetActive(isLost);
  int64_t attacker = report.attacker_id();
  btnHead->SetClick([attacker, name] { OpenCardOf(attacker, name, true); });
  btnChallenge->Object().SetActive(isLost);
  constexpr int64_t unknownPower = -1;  // so the battle is never skipped
  btnChallenge->Init(
      "挑战", [this, attacker] { GetSystem<IPvpArenaSystem>()->ChallengeOpponent(attacker, unknownPower).Forget(); });
}

void PvpReportView::OnCreate() {
  ShowArenaResources(*Ui().resBar);
  Ui().title->Set("Tessel战报", GetModel<IPvpArenaModel>()->GetSetting().RuleIntroReport);
  Ui().back->Set([this] { Close(); });
}

void PvpReportView::OnShow() {
  const auto& reports = GetModel<IPvpArenaModel>()->BattleReportList();
  Ui().goEmpty->SetActive(reports.empty());
  ListAdapter<PvpReportItem, Protobuf::PvpArenaBattleReport>::On(*Ui().list).SetItems(reports);
}

}  // namespace App::Runtime::View
