/*
 * Runs the guild page, which shows either the member's buildings, merchant and last chat message
 * or a list of guilds to join. `ChoosePage` sets `isMember_` and starts the requests of that side;
 * answers can arrive later, so callbacks check the state again before drawing. Recommended and
 * searched guilds both pass through `ShowGuilds`, which sorts, numbers and hands them to the
 * `GuildItem` rows.
 */
#include "features/social/guild/screens/GuildView.h"

#include "engine/base/Lists.h"
#include "engine/base/Utf8.h"
#include "features/social/chat/IGameChatModel.h"
#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildCreatPopupView.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Helper::StaticHelper;
using Kestrel::Core::Utils::TimeUtil;

// --- A row

void GuildItem::SetData(const GuildItemData& data) {
  guild_ = data.GuildDbModel;
  power_ = GetSystem<IAttrSystem>()->GetBattlePower();
  txtRank->text = std::to_string(data.Rank);
  // Ranks 1 to 3 have objects of their own, so the number appears from 4 on.
  txtRank->Object().Parent()->SetActive(data.Rank > 3);
  ShowOnly(data.Rank, {One, Two, Three});
  flag->SetFlag(guild_.Flag);
  txtName->text = guild_.Name;
  const IColorModel& colors = *GetModel<IColorModel>();
  txtLevel->text = Text("Lv.{0}", guild_.Level);
  txtLevel->color = colors.GetGreenColor();
  txtLeader->text = guild_.LeaderName;
  txtMembers->text = fmt::format("{}/{}", guild_.MemberCount, guild_.MaxMemberCount);
  txtMembers->color = guild_.MemberCount < guild_.MaxMemberCount ? colors.GetGreenColor() : colors.GetRedColor();
  ShowButton();
}

// Sets colour, state and action in each case, since the row may have shown something else before.
void GuildItem::ShowButton() {
  bool isFull = guild_.MemberCount >= guild_.MaxMemberCount;
  bool hasApplied = Engine::Contains(GetModel<IGuildModel>()->GetPersonalGuildData().ApplyGuildIds, guild_.GuildId);
  btnJoin->SetBackground(hasApplied ? Cfg::GeneralColorType::Yellow : Cfg::GeneralColorType::Green);
  btnJoin->SetInteractable(!isFull);
  if (hasApplied)
    btnJoin->Init("已申请", [] { StaticHelper::ShowToast("已申请"); });
  else
    btnJoin->Init("申请入会", [this] { Join(); });
  // Comes last, because both `Init` calls above set a name, which a full guild must override.
  if (isFull) btnJoin->SetName("已满员");
}

void GuildItem::Join() {
  if (!GetModel<IGuildModel>()->GuildCanApply()) {
    // The power limit only picks the reason here, after the model has refused. With power 900 and
    // a limit of 1000 the first text appears; without a limit, the second.
    bool isTooWeak = guild_.IsPowerLimit && power_ < guild_.PowerLimit;
    return StaticHelper::ShowToast(isTooWeak ? "不符合战力条件" : "一小时内不能申请");
  }
  // The row may be destroyed before the answer, so the reference is tested. `ShowButton` reads the
  // model and the row's present guild, so it also fits a row that has been reused.
  GetSystem<IGuildSystem>()->GuildApply(guild_.GuildId, [self = Engine::Ref(this)] {
    if (self) self->ShowButton();
  });
}

// --- The page

void GuildView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  WhileOpen<GuildListUpdateEvent, GuildLeaveEvent>(*this, [this] { OnShow(); });
  WhileOpen<GuildRefreshEvent>(*this, [this] {
    // Switches sides only when membership has changed, as `ChoosePage` sends requests and can
    // clear the search.
    if (isMember_ != GetModel<IGuildModel>()->IsPlayerInGuild()) ChoosePage();
    if (!isMember_) return;
    DrawMerchant();
    DrawChat();
  });
  EachSecond(*this, [this] {
    if (isMember_) DrawMerchant();
  });

  Ui().btnHall->Set(FeatureType::GuildGreatHall, {}, false);
  Ui().btnShop->Set(FeatureType::GuildShop, {}, false);
  Ui().btnMerchant->Set(FeatureType::GuildXingShang, {}, false);
  // Has an action of its own, because the boss data must be fetched before the screen opens.
  Ui().btnRealm->Set(FeatureType::GuildSecretRealm, [this] { EnterRealm(); }, false);
  Ui().btnChat->SetClick(
      [] { ViewUtility::OpenView("GameChatView", GameChatViewParam{ChatChannelType::Guild}).Forget(); });

  Ui().inputSearch->onChanged.Add([this](const std::string&) { GuildUtil::TrimInput(*Ui().inputSearch); });
  Ui().btnSearch->Init("查询", [this] { Search(); });
  Ui().btnCreate->Init("创建公会", [] {
    ViewUtility::OpenView("GuildCreatPopupView", GuildCreatPopupViewParam{.IsCreateNewGuild = true}).Forget();
  });
  Ui().btnQuickJoin->Init("快速加入", [this] { GetSystem<IGuildSystem>()->GuildQuickJoin(); });
}

void GuildView::OnShow() {
  GetSystem<IGuildSystem>()->GetGuildData();
  ChoosePage();
}

void GuildView::ChoosePage() {
  isMember_ = GetModel<IGuildModel>()->IsPlayerInGuild();
  Ui().memberPanel->SetActive(isMember_);
  Ui().joinPanel->SetActive(!isMember_);
  if (!isMember_) {
    Ui().inputSearch->SetTextSilently("");
    return Engine::Start(this, [this] { return FindGuilds(); }).Forget();
  }
  DrawMerchant();
  Ui().btnHall->SetName(FeatureType::GuildGreatHall);
  Ui().btnShop->SetName(FeatureType::GuildShop);
  Ui().btnRealm->SetName(FeatureType::GuildSecretRealm);
  Ui().btnMerchant->SetName(FeatureType::GuildXingShang);
  Ui().txtChat->text = "";
  GetSystem<IGameChatSystem>()->GetNewData(IfStillOpen(*this, [this] {
    // The player may have left the guild while the answer was on its way.
    if (!isMember_) return;
    DrawMerchant();
    DrawChat();
  }));
}

void GuildView::DrawMerchant() {
  Ui().goMerchant->SetActive(GetModel<IGuildModel>()->IsMerchantThere());
  Ui().txtMerchant->text = TimeUtil::FormatRemainingTime(GuildUtil::UntilMerchantMoves(), false);
}

void GuildView::DrawChat() {
  auto draw = IfStillOpen(*this, [this] {
    const auto& messages = GetModel<IGameChatModel>()->GetChatMsg(ChatChannelType::Guild);
    Ui().txtChat->text = "";
    if (messages.empty()) return;
    const auto& last = messages.back();
    std::string text = last.emoji() == IGameChatModel::TextMessage ? last.chat_content() : Text("[表情]");
    // Escaped before the green is added, so markup typed by players shows as plain text while the
    // page's own colour still works.
    Ui().txtChat->text = InGreen(EscapeMarkup(last.msg_sender().name())) + ":" + EscapeMarkup(text);
  });
  GetSystem<IGameChatSystem>()->RefreshChatMsg(ChatChannelType::Guild, draw).Forget();
}

void GuildView::EnterRealm() {
  GetSystem<IGuildSystem>()->GetGuildBossInfo(IfStillOpen(*this, [this] {
    // Asked of the model again, as the player may no longer be a member when the answer comes.
    if (GetModel<IGuildModel>()->IsPlayerInGuild()) return ViewUtility::OpenView("GuildSecretRealmView").Forget();
    StaticHelper::ShowToast("您当前未加入公会");
    ViewUtility::OpenViewByMenu("MainView");
  }));
}

// --- Guilds to join

Engine::Task<> GuildView::FindGuilds() {
  co_await GetSystem<IGuildSystem>()->GetRecommendGuilds();
  // After the wait the screen may be closed or the player may have joined; then the list isn't
  // drawn.
  if (IsOpen() && !isMember_) ShowGuilds(GetModel<IGuildModel>()->GetGuildItemData());
}

/// A guild matches if its name contains any of the characters.
void GuildView::Search() {
  // Decoded to whole characters: in raw UTF-8, different Chinese characters share bytes, and
  // `find_first_of` would match unrelated names.
  std::u32string asked = Engine::Utf8::Decode(Ui().inputSearch->GetText());
  if (asked.empty()) return Engine::Start(this, [this] { return FindGuilds(); }).Forget();
  // A copy, so erasing leaves the model's list whole for the next search.
  auto guilds = GetModel<IGuildModel>()->GetGuildItemData();
  std::erase_if(guilds, [&](const GuildItemData& item) {
    return Engine::Utf8::Decode(item.GuildDbModel.Name).find_first_of(asked) == std::u32string::npos;
  });
  ShowGuilds(std::move(guilds));
}

void GuildView::ShowGuilds(std::vector<GuildItemData> guilds) {
  // The pair compares level first, then members: level 5 with 10 members precedes level 4 with 30.
  guilds = GuildUtil::SortDown(guilds, [](const GuildItemData& item) {
    return std::pair(item.GuildDbModel.Level, item.GuildDbModel.MemberCount);
  });
  // Numbered after sorting, so in a search the ranks count the matches alone.
  for (size_t i = 0; i < guilds.size(); ++i) guilds[i].Rank = static_cast<int32_t>(i) + 1;
  if (guilds.empty()) StaticHelper::ShowToast("暂无公会");
  ListAdapter<GuildItem, GuildItemData>::On(*Ui().list).SetItems(std::move(guilds));
}

}  // namespace App::Runtime::View
