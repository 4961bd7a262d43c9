/*
 * Runs the merchant's screen, where one button first bargains and then buys. `Refresh` draws the
 * offer from the guild's record and the player's own, and sets `hasBargained_`, which the button's
 * handler reads. Guild events refresh the offer; the time left is drawn apart from it, once a
 * second.
 */
#include "features/social/guild/screens/GuildXingShangView.h"

#include "config/ItemType.h"
#include "engine/base/Lists.h"
#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Labels.h"
#include "ui/kit/RankRewards.h"

namespace App::Runtime::View {

using namespace Modules;
using Kestrel::Core::Utils::TimeUtil;

void GuildHaggleItem::Set(const BargainInfo& cut) {
  txtName->text = cut.PlayerName;
  txtState->text = Text("砍价");
  txtPrice->text = std::to_string(cut.BargainPrice);
}

void GuildXingShangView::OnCreate() {
  GuildUtil::ShowResources(*Ui().resBar);
  Ui().title->Set("行商", GetModel<IGuildModel>()->GetGuildConstant().RuleIntroXingShan);
  Ui().back->Set([this] { Close(); });
  const auto* gem = GetSystem<IItemSystem>()->GetCfg(Cfg::ItemType::Gem);
  // Only once: another `Init` would end the cooldown, and who still taps to beat down the price would pay it.
  Ui().btnBuy->Init(gem ? gem->Icon : std::optional<Cfg::SpriteAtlasData>(), {}, [this] {
    // Read at the tap, so one handler serves both steps and needs no second `Init`.
    if (hasBargained_)
      GetSystem<IGuildSystem>()->XingShangBuy();
    else
      GetSystem<IGuildSystem>()->XingShangBargain();
  });
  Ui().btnBuy->SetRedDotListener(RedDotPaths::GUILD_XINGSHANG_HAGGLE);
  WhileOpen<GuildXingShangUpdateEvent, GuildRefreshEvent>(*this, [this] { Refresh(); });
  EachSecond(*this, [this] { ShowTime(); });
}

void GuildXingShangView::OnShow() {
  Refresh();
  ShowTime();
}

void GuildXingShangView::ShowTime() {
  Ui().txtTime->text = Labelled("离开倒计时", InGreen(TimeUtil::FormatRemainingTime(GuildUtil::UntilMerchantMoves())));
}

void GuildXingShangView::Refresh() {
  const IGuildModel& model = *GetModel<IGuildModel>();
  const GuildDbModel& guild = model.GetGuildData();
  const PlayerGuildDbModel& me = model.GetPersonalGuildData();
  // Without a merchant's record or a matching config row there is no offer. The early return then
  // also guards the reads of `XingShangInfo` below.
  const auto* offer = guild.XingShangInfo ? model.GetGuildXingShangCfg(guild.XingShangInfo->ItemId) : nullptr;
  Ui().goOffer->SetActive(offer != nullptr);
  Ui().btnBuy->Object().SetActive(offer != nullptr);
  if (!offer) return;

  ShowItems(*Ui().goods, offer->Items);
  const auto& cuts = guild.BargainInfos;
  Ui().txtMembers->text = Text("{0}：{1}/{2}", Text("砍价人数"), cuts.size(), guild.Members.size());
  // Total of the cuts, for display: 30 and 20 give 50. The price on the button comes from the
  // record and isn't worked out from this.
  int64_t sum = 0;
  for (const BargainInfo& cut : cuts) sum += cut.BargainPrice;
  Ui().txtCut->text = std::to_string(sum);
  Ui().txtStartPrice->text = std::to_string(offer->ExchangeCostItem.Num);

  // Must be set before the label and the icon, which depend on it.
  hasBargained_ = Engine::Contains(cuts, me.PlayerId, &BargainInfo::PlayerId);
  bool hasBought = me.XingshangBuyNum > 0;
  std::string price = std::to_string(guild.XingShangInfo->Price);
  // Having bought comes first, then having bargained: a member who did both sees the bought label,
  // one who has only bargained sees the price with its icon.
  Ui().btnBuy->SetName(hasBought ? "已购买" : hasBargained_ ? price : "砍价");
  Ui().btnBuy->ActiveIcon(hasBargained_ && !hasBought);
  Ui().btnBuy->SetInteractable(!hasBought);

  // Largest reduction first; equal ones keep the order of the record.
  ListAdapter<GuildHaggleItem, BargainInfo>::On(*Ui().list)
      .SetItems(GuildUtil::SortDown(cuts, &BargainInfo::BargainPrice));
}

}  // namespace App::Runtime::View
