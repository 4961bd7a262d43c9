/*
 * Shows the guild's log with the newest entry on top, formatted from the guild record whenever the
 * screen is shown.
 */
#include "features/social/guild/screens/GuildNoticeView.h"

#include "features/social/guild/screens/GuildUtil.h"
#include "game/interfaces/social/guild/IGuildModel.h"

namespace App::Runtime::View {

using namespace Modules;

void GuildNoticeView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().back->Set([this] { Close(); });
  Ui().title->Set("日志", GetModel<IGuildModel>()->GetGuildConstant().RuleIntroNotice);
}

void GuildNoticeView::OnShow() {
  // This is a copy, so reversing it leaves the model's log in its own order.
  auto logs = GetModel<IGuildModel>()->GetGuildData().Logs;
  std::ranges::reverse(logs);  // so that the later of two lines from the same second comes first
  std::vector<std::string> lines;
  // The reversal only helps as long as SortDown keeps entries with an equal Ts in their order.
  for (const GuildLog& log : GuildUtil::SortDown(logs, &GuildLog::Ts)) lines.push_back(log.GetFormattedLog());
  ListAdapter<GuildNoticeItem, std::string>::On(*Ui().list).SetItems(std::move(lines));
}

}  // namespace App::Runtime::View
