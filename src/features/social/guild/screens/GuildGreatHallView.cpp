/*
 * Drives the guild hall: the guild's summary, its member list and the menu for managing a member.
 * Refresh rebuilds the summary and the list from IGuildModel, both on opening and on guild events.
 * A row's settings button does not open the menu itself: it calls IGuildSystem, and
 * GuildOpenSettingViewEvent leads to OpenSetting, which picks the entries by the player's job.
 * Changes to the guild are requested from the system or made in other popups.
 */
#include "features/social/guild/screens/GuildGreatHallView.h"

#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildCreatPopupView.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "features/social/leaderboard/PlayerCards.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "rules/Calendar.h"
#include "ui/kit/Children.h"
#include "ui/main/tips/PlaceAtTap.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Kestrel::Core::Utils::TimeUtil;

// --- A member

std::string_view LastOnline(double hoursAgo) {
  // The bounds are in hours and must ascend, because the first one that is not exceeded wins. 6
  // hours still gives "在线", 6.5 gives "1天内", 30 gives "1天前", and anything above 168 falls through
  // to "7天前". A negative value, from a login time ahead of the clock, also counts as "在线".
  static constexpr std::pair<int, std::string_view> Spans[]{
      {6, "在线"}, {24, "1天内"}, {48, "1天前"}, {72, "2天前"}, {168, "3天前"}};
  const auto* span = std::ranges::find_if(Spans, [=](const auto& each) { return hoursAgo <= each.first; });
  return span == std::end(Spans) ? "7天前" : span->second;
}

void GuildGreatHallItem::SetData(const GuildMemberDbModel& member) {
  const IGuildModel& model = *GetModel<IGuildModel>();
  const IColorModel& colors = *GetModel<IColorModel>();
  const GuildMemberDbModel& me = model.MyGuildMemberData();
  bool isMe = member.MemberId == me.MemberId;
  // The player's own row has a different background, so both the ink and the green need a variant
  // for it.
  Engine::Color ink = isMe ? ownInk : usualInk, green = isMe ? colors.GetDarkGreenColor() : colors.GetGreenColor();
  goMine->SetActive(isMe);
  head->SetHeadPortraitAndFrame(member.PortraitId, member.HeadFrameId);
  const auto* rank = model.GetGuildMemberRank(member.RankId);
  // The badge needs a rank that is found in the model and an id above 1, so members of rank 1 show
  // none.
  goJob->SetActive(rank && member.RankId > 1);
  txtJob->text = NameOf(rank);
  txtName->text = member.MemberName;
  txtName->color = isMe ? green : ink;
  txtPower->text = std::to_string(member.Power);
  txtPower->color = imgPower->color = ink;
  txtContribution->text = fmt::format("{}/{}", member.TodayContribution, member.TotalContribution);
  txtContribution->color = ink;
  // Dividing as double keeps the fraction, so that 6.5 hours is not cut to 6 and shown as online.
  double hours = (TimeUtil::CurrentUnixTime() - static_cast<double>(member.LastLoginTime)) / Rules::Hour;
  std::string_view online = LastOnline(hours);
  txtOnline->text = Text(online);
  // Compares with the label itself, so a change to the first text in LastOnline has to be repeated
  // here.
  txtOnline->color = online == "在线" ? green : ink;
  btnHead->SetClick([id = member.MemberId, name = member.MemberName] { OpenCardOf(id, name); });
  // Needs the permission and a strictly lower rank: a player of rank 3 gets the button for ranks 1
  // and 2, but not for another 3.
  btnSetting->Object().SetActive(model.GetPermissions().IsCanJobChange && member.RankId < me.RankId);
  btnSetting->SetClick([this, member] { GetSystem<IGuildSystem>()->GuildOpenSettingViewEvent(member); });
}

// Relies on a Button on the same object as this component, so the menu's template has to carry
// both.
void GuildSettingPopupItem::SetItem(std::string_view label, std::function<void()> action) {
  name->text = Text(label);
  Object().Get<Engine::Button>()->SetClick(std::move(action));
}

void GuildSettingPopupItem::Set(Engine::SceneObject& parent, const Pairs& pairs) {
  for (auto [row, pair] : ShowEach(parent, pairs)) row.Get<GuildSettingPopupItem>()->SetItem(pair.first, pair.second);
}

// --- The hall

void GuildGreatHallView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().title->Set("公会大厅", GetModel<IGuildModel>()->GetGuildConstant().RuleIntroGreatHall);
  std::vector<GeneralBackItemData> entries;
  // The entries are passed on in this order, and only the applications have a red dot path.
  for (FeatureType type : {FeatureType::GuildApplication, FeatureType::GuildNotice, FeatureType::GuildExit})
    entries.push_back(
        {.Type = type,
         .OnAction = [this](FeatureType chosen) { OnSelect(chosen); },
         .RedDotPath = std::string(type == FeatureType::GuildApplication ? RedDotPaths::GUILD_GREATHALL_APPLY : "")});
  Ui().back->Set([this] { Close(); }, std::move(entries));
  Ui().btnDonate->Init("捐献", [] { ViewUtility::OpenView("GuildDonationPopupView").Forget(); });
  Ui().btnDonate->SetRedDotListener(RedDotPaths::GUILD_GREATHALL_DONATION);
  // The permission is checked at the tap and not while wiring, so a change of rank counts without
  // reopening the hall.
  Ui().btnDesc->SetClick([this] { IfAllowed([] { ViewUtility::OpenView("GuildChangeInfoPopupView").Forget(); }); });
  Ui().btnMask->SetClick([this] { Ui().popup->SetActive(false); });

  WhileOpen<GuildRefreshEvent, GuildDataUpdateEvent>(*this, [this] { Refresh(); });
  WhileOpen<GuildOpenSettingViewEvent>(*this, [this](const GuildOpenSettingViewEvent& member) { OpenSetting(member); });
}

void GuildGreatHallView::OnSelect(FeatureType type) {
  if (type == FeatureType::GuildApplication) ViewUtility::OpenView("GuildApplicationView").Forget();
  if (type == FeatureType::GuildNotice) ViewUtility::OpenView("GuildNoticeView").Forget();
  // The system may answer after the view is gone, so the callback holds an Engine::Ref and tests
  // it before closing.
  if (type == FeatureType::GuildExit)
    GetSystem<IGuildSystem>()->LeaveGuild([self = Engine::Ref(this)] {
      if (self) self->Close(true);
    });
}

// Runs `change` if the player may edit the guild's information, and otherwise shows a toast. The
// description and the flag both pass through here.
void GuildGreatHallView::IfAllowed(std::function<void()> change) const {
  if (GetModel<IGuildModel>()->GetPermissions().IsCanChangeInformation) return change();
  Helper::StaticHelper::ShowToast("您无权使用该功能！");
}

void GuildGreatHallView::Refresh() {
  const IGuildModel& model = *GetModel<IGuildModel>();
  const IColorModel& colors = *GetModel<IColorModel>();
  const GuildDbModel& guild = model.GetGuildData();
  // The menu and its highlight belong to a row of the old list, which is replaced below, so the
  // menu is closed first.
  Ui().popup->SetActive(false);
  // The default parameter leaves IsCreateNewGuild false, which opens the popup as a flag picker.
  Ui().flag->SetFlag(guild.Flag, [this] {
    IfAllowed([] { ViewUtility::OpenView("GuildCreatPopupView", GuildCreatPopupViewParam{}).Forget(); });
  });
  Ui().txtName->text = guild.Name;
  Ui().txtLevel->text = Text("Lv.{0}", guild.Level);
  Ui().txtLevel->color = model.GuildIsFull() ? colors.GetRedColor() : Engine::Color::White;
  Ui().txtMembers->text = fmt::format("{}/{}", guild.MemberCount, guild.MaxMemberCount);
  Ui().txtDesc->text = Text(guild.Description);
  Ui().txtPower->text = std::to_string(guild.TotalPower);
  const auto* level = model.GetGuildLevelByLevel(guild.Level);
  Ui().exp->Set(guild.GuildExp, level ? level->Exp : 0);

  // Tuples compare from left to right: being online counts first, then rank, then today's
  // contribution. An online member of rank 1 therefore stands above an offline one of rank 3.
  auto members = GuildUtil::SortDown(model.GetGuildMembers(), [](const GuildMemberDbModel& member) {
    return std::tuple(member.IsOnline, member.RankId, member.TodayContribution);
  });
  ListAdapter<GuildGreatHallItem, GuildMemberDbModel>::On(*Ui().list).SetItems(std::move(members), true);
}

// --- The menu of a member

void GuildGreatHallView::OpenSetting(const GuildOpenSettingViewEvent& member) {
  IGuildSystem& system = *GetSystem<IGuildSystem>();
  // Builds a menu action that asks first and calls `act` only from the confirm button. The closure
  // copies what it needs, because `member` and `ask` are gone when the entry is tapped. `question`
  // is a view, so pass text that lasts, such as the literals below.
  auto ask = [&system, id = member.PlayerId](std::string_view question, void (IGuildSystem::*act)(int64_t)) {
    return [&system, id, question, act] {
      UIManagerExtension::OpenConfirmPopup(
          {.Content = std::string(question), .BtnConfirmCallback = [&system, id, act] { (system.*act)(id); }})
          .Forget();
    };
  };
  GuildSettingPopupItem::Pairs rows;
  const IGuildModel& model = *GetModel<IGuildModel>();
  if (model.CurrentJobType() == GuildJobType::President) {
    rows.emplace_back("转让会长", ask("是否转让会长？", &IGuildSystem::TransferGuild));
    // A vice president can only be dismissed and another member only appointed. When the posts are
    // full, neither entry appears for an ordinary member.
    if (member.JobLevel == static_cast<int32_t>(GuildJobType::VicePresident))
      rows.emplace_back("卸任副会长", [&system, id = member.PlayerId] { system.RemoveVicePresident(id); });
    else if (!model.IsVicePresidentFull())
      rows.emplace_back("任命副会长", [&system, id = member.PlayerId] { system.SetVicePresident(id); });
  }
  // With >= the entry is offered from VicePresident upwards, outside the block for the president.
  if (model.CurrentJobType() >= GuildJobType::VicePresident)
    rows.emplace_back("逐出公会", ask("是否逐出公会？", &IGuildSystem::ExpelGuild));
  GuildSettingPopupItem::Set(*Ui().popupRows, rows);
  const auto& members = ListAdapter<GuildGreatHallItem, GuildMemberDbModel>::On(*Ui().list).Items();
  // The highlight needs the member's cell, so the position is looked up in the items as the list
  // shows them. Without a cell the hole gets no target, and the menu opens all the same.
  auto chosen = std::ranges::find(members, member.PlayerId, &GuildMemberDbModel::MemberId);
  auto* cell = Ui().list->CellOf(static_cast<int>(chosen - members.begin()));
  Ui().rowHole->target = cell ? cell->Rect() : nullptr;
  Ui().popup->SetActive(true);
  PlaceAtTap(*Ui().popupDesk, -64, Engine::Vector2{1, 1});
}

}  // namespace App::Runtime::View
