/*
 * Lists the possible guild donations and sends the chosen one to the system. Refresh hands the
 * config rows to the list, and each GuildDonationItem looks up how often the player has used its
 * offer, which decides the count, the colour and the button. GuildRefreshEvent repeats this, so
 * the counts follow the model.
 */
#include "features/social/guild/screens/GuildDonationPopupView.h"

#include "engine/base/Lists.h"
#include "features/social/guild/IGuildSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "ui/kit/RankRewards.h"

namespace App::Runtime::View {

using namespace Modules;

void GuildDonationItem::Set(const Cfg::GuilDonatCfg& row) {
  int32_t count = Engine::At(GetModel<IGuildModel>()->GetPersonalGuildData().DonateCount, row.Id);
  bool isUsedUp = count >= row.MaxNum;
  txtTitle->text = Text(row.Desc);
  txtTitle->color = GetModel<IQualityModel>()->GetColor(row.Quality);
  // Shows the donations left, floored at 0: with a MaxNum of 3, a count of 1 gives 2/3 and a count
  // of 4 gives 0/3.
  txtCount->text = Text("{0}:{1}/{2}", Text("次数"), std::max(row.MaxNum - count, 0), row.MaxNum);
  txtCount->color = isUsedUp ? GetModel<IColorModel>()->GetRedColor() : Engine::Color::White;
  ShowItems(*rewards, row.SellItem);

  // Without a BuyItem the cost stays null, which means no icon and the free label, unless the
  // offer is used up.
  const auto* cost = row.BuyItem ? GetSystem<IItemSystem>()->GetCfg(row.BuyItem->Id) : nullptr;
  btnDonate->Init(cost ? cost->Icon : std::optional<Cfg::SpriteAtlasData>(),
                  isUsedUp      ? "已捐献"
                  : row.BuyItem ? std::to_string(row.BuyItem->Num)
                                : "免费",
                  [this, id = row.Id] { GetSystem<IGuildSystem>()->GuildDonate(id, {}); });
  btnDonate->ActiveIcon(cost && !isUsedUp);
  btnDonate->SetInteractable(!isUsedUp);
}

void GuildDonationPopupView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  WhileOpen<GuildRefreshEvent>(*this, [this] { Refresh(); });
}

void GuildDonationPopupView::Refresh() {
  auto rows = GetModel<IGuildModel>()->GetGuildDonationData();
  std::vector<Cfg::GuilDonatCfg> sorted(rows.begin(), rows.end());
  // The empty braces keep the default less-than, so the offers are ordered by ascending Id.
  std::ranges::sort(sorted, {}, &Cfg::GuilDonatCfg::Id);
  ListAdapter<GuildDonationItem, Cfg::GuilDonatCfg>::On(*Ui().list).SetItems(std::move(sorted), true);
}

}  // namespace App::Runtime::View
