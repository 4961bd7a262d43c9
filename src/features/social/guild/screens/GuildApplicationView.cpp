/*
 * Lists the players who applied to join the guild and edits the conditions for joining. OnCreate
 * connects the buttons to IGuildSystem and GuildApplicationEvent to Refresh, which redraws the
 * rows and the settings from IGuildModel. No handler here writes to the model: a tap goes to the
 * system, and the screen shows the outcome the next time Refresh runs.
 */
#include "features/social/guild/screens/GuildApplicationView.h"

#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "features/social/leaderboard/PlayerCards.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/IGuildModel.h"

namespace App::Runtime::View {

using namespace Modules;

void GuildApplicationItem::SetData(const GuildApplicationDbModel& data) {
  head->SetHeadPortraitAndFrame(data.PortraitId, data.HeadFrameId);
  txtName->text = data.PlayerName;
  txtPower->text = std::to_string(data.Power);
  // The id and name are copied into the closures, because `data` is only a reference and the taps
  // come after this call has returned.
  btnHead->SetClick([id = data.PlayerId, name = data.PlayerName] { OpenCardOf(id, name); });
  btnRefuse->Init("拒绝", [this, id = data.PlayerId] { GetSystem<IGuildSystem>()->RefuseApplication(id); });
  btnAgree->Init("同意", [this, id = data.PlayerId] { GetSystem<IGuildSystem>()->AgreeApplication(id); });
}

void GuildApplicationView::OnCreate() {
  // The closures below keep this reference, so the system has to outlive the view's buttons.
  IGuildSystem& system = *GetSystem<IGuildSystem>();
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().back->Set([this] { Close(); });
  Ui().title->Set("申请", GetModel<IGuildModel>()->GetGuildConstant().RuleIntroApplication);
  Ui().btnQuickJoin->SetClick([&system] { system.QuickJoinGuild(); });
  Ui().btnPowerLimit->SetClick([&system] { system.PowerConditionJoin(); });
  Ui().inputPower->onChanged.Add([this](const std::string&) { GuildUtil::TrimInput(*Ui().inputPower); });
  Ui().btnChange->Init("修改", [this, &system] { system.SetPowerCondition(Ui().inputPower->GetText()); });
  Ui().btnRefuseAll->Init("全部拒绝", [&system] { system.AllRefuseApplication(); });
  WhileOpen<GuildApplicationEvent>(*this, [this] { Refresh(); });
}

void GuildApplicationView::Refresh() {
  const IGuildModel& model = *GetModel<IGuildModel>();
  const GuildDbModel& guild = model.GetGuildData();
  const auto& applications = model.GetGuildApplicationList();
  ListAdapter<GuildApplicationItem, GuildApplicationDbModel>::On(*Ui().list).SetItems(applications, true);
  Ui().goEmpty->SetActive(applications.empty());
  // Both marks follow the stored guild record, not the tap, so they cannot run ahead of the
  // system.
  Ui().goQuickJoin->SetActive(guild.GuildApplyType == Cfg::GuildApplyType::Auto);
  Ui().goPowerLimit->SetActive(guild.IsPowerLimit);
  // Each Refresh puts the stored limit back, replacing a number that was typed but not sent with
  // btnChange.
  Ui().inputPower->SetTextSilently(std::to_string(guild.PowerLimit));
  Ui().inputPower->interactable = guild.IsPowerLimit;
  Ui().btnChange->SetInteractable(guild.IsPowerLimit);
}

}  // namespace App::Runtime::View
