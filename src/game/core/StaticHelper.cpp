/*
 * Decides how a player earns an advert's reward, and adds small helpers for toasts and item lists.
 * A rewarded advert is granted at once, paid for with an item, or shown as a video, and each way
 * ends in the same `finish` step with the result. `EarnByAd` builds on this for rewards that
 * matter only on success. After a payment, taps are held until the open requests have been
 * answered.
 */
#include "game/core/StaticHelper.h"

#include <unordered_map>

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "engine/ui/ClickWork.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/text/Text.h"
#include "net/platform/IAd.h"

namespace App::Runtime::Helper {

using namespace Modules;
using View::UIManagerExtension;

bool StaticHelper::WatchADByCostItem() {
  return GameArchitecture::Interface().GetModel<IPlayerModel>()->ADIsCostItem();
}

void StaticHelper::ShowToast(std::string_view content) {
  Kestrel::Core::UI::UIToastParam toast;
  toast.content = Text(content);
  toast.bgColor = {1, 1, 1, 1};
  Kestrel::Core::UI::UIManager::Instance().ShowToast(toast);
}

Engine::Task<> StaticHelper::HoldTapsUntilAnswered() {
  auto taps = Kestrel::Core::UI::UIManager::Instance().HoldTaps();
  const auto& requests = Engine::ClickWork::Current();
  // Both counts are read anew at each check, so a request counted in the meantime prolongs the
  // wait. `taps` lives as long as this coroutine does.
  co_await Engine::Until([&requests] { return requests.ended >= requests.started; });
}

Engine::Task<> StaticHelper::WatchRewardAd(std::function<void(bool)> compeleteAd, std::string WatchAdName) {
  auto& game = GameArchitecture::Interface();
  // The callback runs before the event is sent, so whoever listens to the event finds the reward
  // already handled.
  auto finish = [compeleteAd = std::move(compeleteAd), &game](bool earned) {
    if (compeleteAd) compeleteAd(earned);
    if (earned) game.SendEvent<SuccessWatchAdEvent>();
  };

  bool paysWithItem = WatchADByCostItem();
  // `BFreeAD` beats everything else. The privilege counts only for accounts that don't pay with an
  // item.
  if (BFreeAD || (!paysWithItem && game.GetSystem<IPrivilegeSystem>()->HasPrivilege<Cfg::Privilege::NoAd>())) {
    finish(true);
  } else if (paysWithItem) {
    const auto& items = *game.GetSystem<IItemSystem>();
    if (items.IsEnough(Cfg::ItemType::CharteredBook, 1)) {
      game.GetSystem<IPlayerSystem>()->WatchADCostItem(finish);
      // The voucher is gone as soon as it is paid. Until what it pays for has been answered, too, a tap could spend
      // another one for the same thing, or leave without it.
      HoldTapsUntilAnswered().Forget();
    } else {
      finish(false);
      ShowToast(Text("{0}不足,购买丹书特权可以获得海量特许丹书！", NameOf(items.GetCfg(ItemIDFlag::CharteredBook))));
    }
  } else {
    // The callback below closes this screen again, whether or not the reward was earned.
    co_await UIManagerExtension::OpenWaiting(5);
    game.GetUtility<Kestrel::App::Ads::IAd>()->ShowVideoAd(
        [finish](bool earned) {
          finish(earned);
          UIManagerExtension::CloseWaiting();
          if (!earned) ShowToast("没有适合的广告，请稍等一段时间后再试");
        },
        "", WatchAdName);
  }
}

void StaticHelper::EarnByAd(Cfg::ADInfoType occasion, std::function<void()> reward) {
  const auto* advert = Rows().ADInfo.GetByADType(occasion);
  auto finish = [reward = std::move(reward)](bool earned) {
    if (earned) reward();
  };
  WatchRewardAd(std::move(finish), advert ? advert->ADName : "").Forget();
}

std::vector<ItemExtend> StaticHelper::CombineItemExtendList(const std::vector<ItemExtend>& items) {
  std::vector<ItemExtend> result;
  // Holds the index in `result` for each id. An index stays valid when `push_back` moves the
  // elements; a pointer would not.
  std::unordered_map<int32_t, size_t> places;
  for (const ItemExtend& item : items) {
    bool isSingle = item.Cfg && item.Cfg->Type == Cfg::ItemType::Equip;
    // Ids 7, 9, 7 with quantities 2, 1, 3 become 7 with 5 and 9 with 1. Equipment never enters the
    // map, so nothing is merged into it either. An item without a `Cfg` is merged by its id.
    auto [place, isNew] = isSingle ? std::pair(places.end(), true) : places.try_emplace(item.Id, result.size());
    if (isNew)
      result.push_back(item);
    else
      result[place->second].Quantity += item.Quantity;
  }
  return result;
}

}  // namespace App::Runtime::Helper
