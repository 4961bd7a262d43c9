/*
 * Sells gift packs and decides when to offer them in a popup. A game event selects packs through
 * `Trigger`, a name or id through `PopCustomGiftPack`, and both put entries into `waitingPopups_`.
 * `ProcessWaiting` runs one entry when the current screen allows it; for an offer, that entry only
 * asks the server. The server's push reply leads to `Show`, which puts the actual popup into the
 * same queue, so an offer passes through it twice. No entry runs before "MainView" has come up
 * once, which `alreadyEnterGame_` records.
 */
#include "features/shop/gifts/GiftPackSystem.h"

#include <typeinfo>

#include "config/ClientConstants.h"
#include "config/ItemType.h"
#include "config/economy/GiftPacks.h"
#include "config/modes/Chapters.h"
#include "engine/base/Format.h"
#include "engine/base/Lists.h"
#include "features/shop/mall/IMallSystem.h"
#include "framework/base/utils/TimeUtil.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/popups/Announcement.h"
#include "game/core/text/Text.h"
#include "game/gift_packs.pb.h"
#include "game/interfaces/chapters/ChapterEvents.h"
#include "game/interfaces/dungeons/secret/SecretDungeonEvents.h"
#include "game/interfaces/dungeons/towers/TowerEvents.h"
#include "game/interfaces/heroes/runes/RuneEvents.h"
#include "game/interfaces/shop/gifts/GiftPackViewParams.h"
#include "game/interfaces/shop/mall/IFirstChargeModel.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ShopApis.h"
#include "ui/kit/ResButton.h"

namespace App::Runtime::Modules {

using Cfg::GiftPackCfg;
using Cfg::GiftPackType;
using Helper::StaticHelper;
using Kestrel::Core::UI::UIManager;
using Kestrel::Core::Utils::TimeUtil;

void GiftPackSystem::OnInit() {
  IGiftPackModel* model = GetModel<IGiftPackModel>();
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GiftPackDataResponse>([this, model](const auto& reply) {
    // The records are stored before the events go out, so a listener that reads the model in
    // response sees the new counts.
    for (const auto& pack : reply.gift_packs()) model->UpdateData(pack);
    // Carries the id of the first pack only, or 0 for an empty reply. An open popup compares it
    // with its own pack to decide whether to close.
    SendEvent(GiftPackDataUpdateEvent{reply.gift_packs().empty() ? 0 : reply.gift_packs(0).gift_pack_id()});
    SendEvent<GiftPackRedDotEvent>();
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GiftPackPushResponse>([this, model](const auto& reply) {
    model->UpdateData(reply.gift_pack());
    SendEvent<GiftPackDataUpdateEvent>();
    // The popup is queued only here, after the server has answered `PushGiftPack` and its record
    // is in the model.
    Show(reply.gift_pack().gift_pack_id());
    SendEvent<GiftPackRedDotEvent>();
  }));

  handlers_.Add(RegisterEvent<ChapterPassedRefreshEvent>([this](const ChapterPassedRefreshEvent& event) {
    // Only normal chapters can bring up a clearance pack. Passing another kind just gives the
    // popups that already wait another chance.
    if (event.Data.ChapterType == Cfg::ChapterType::Normal)
      Trigger(GiftPackType::ClearanceGiftPack, event.Data.HighestPassedChapterCfgId);
    else
      ProcessWaiting();
  }));
  handlers_.Add(RegisterEvent<AbyssDungeonPassedEvent>(
      [this](const auto& event) { Trigger(GiftPackType::AbyssGiftPack, event.HighestPassedLayer); }));
  handlers_.Add(RegisterEvent<SecretDungeonPassedEvent>(
      [this](const auto& event) { Trigger(GiftPackType::SkyGiftPack, event.DungeonId); }));
  handlers_.Add(RegisterEvent<RuneDivinerClickUpgradeEvent>(
      [this](const auto& event) { Trigger(GiftPackType::DivinationGiftPack, event.DivinerLevel); }));
  handlers_.Add(RegisterEvent<GiftPackCustomPopEvent>([this](const auto& event) { PopCustomGiftPack(event.PopName); }));
  handlers_.Add(RegisterEvent<EnterGameEvent>([this] {
    WatchScreens();
    constexpr float delay = 2;
    auto greet = [this] {  // until the offer for first purchases is complete, the player is shown that one instead
      if (GetModel<IFirstChargeModel>()->IsComplete()) SendEvent(GiftPackCustomPopEvent{"Login"});
    };
    // Entering the game again restarts the delay, so two greetings can't be pending at once.
    // Whether the first purchase offer is complete is checked when the timer fires, not when it
    // starts.
    login_.Cancel();
    login_ = Engine::StartTimer(delay, greet, {.mode = Engine::TimeMode::Real});
  }));
  // The callback holds `this`, so `OnDeinit` has to remove the entry again.
  View::ResButton::Offers()[Cfg::ItemType::Gold] = [this] { PopCustomGiftPack("CommonGold"); };
}

void GiftPackSystem::OnDeinit() {
  View::ResButton::Offers().erase(Cfg::ItemType::Gold);
  login_.Cancel();
  screens_.UnregisterAll();
}

// --- Buttons

Cfg::GeneralColorType GiftPackSystem::GetPurchaseButtonBgColorType(const Cfg::PurchaseType& type) const {
  // Only free packs get a green button; a pack paid for by watching an ad is yellow like the
  // priced ones.
  return dynamic_cast<const Cfg::FreePurchase*>(&type) ? Cfg::GeneralColorType::Green : Cfg::GeneralColorType::Yellow;
}

std::optional<Cfg::SpriteAtlasData> GiftPackSystem::GetPurchaseButtonIcon(const Cfg::PurchaseType& type) const {
  if (auto* advert = dynamic_cast<const Cfg::AdPurchase*>(&type)) return advert->Icon;
  auto* price = dynamic_cast<const Cfg::ItemPurchase*>(&type);
  // Only the first item of a price supplies the icon. Packs for real money, free packs and prices
  // without items have none, and callers hide the icon then.
  const auto* item = price && !price->Items.empty() ? GetSystem<IItemSystem>()->GetCfg(price->Items[0].Id) : nullptr;
  return item ? item->ResIcon : std::nullopt;
}

std::string GiftPackSystem::GetPurchaseButtonName(const Cfg::PurchaseType& type, const std::string& packageId) const {
  // An item price shows just the number of its first item, since the icon beside it says which
  // item it is. Ad packs fall through to the same label as free ones.
  if (auto* price = dynamic_cast<const Cfg::ItemPurchase*>(&type); price && !price->Items.empty())
    return std::to_string(price->Items[0].Num);
  if (dynamic_cast<const Cfg::PayPurchase*>(&type)) return GetSystem<IMallSystem>()->GetPrice(packageId);
  return Text("免费");
}

// --- Buying

bool GiftPackSystem::CanPurchase(GiftPackType type, int32_t giftPackId) const {
  // The feature is looked up by `type` and not by the pack's own row, so the caller has to pass
  // the type that the pack belongs to.
  const auto* look = Model().GetGiftPackUICfg(type);
  const GiftPackCfg* row = Model().GetGiftPackCfg(giftPackId);
  if (!look || !row || !GetSystem<IFeatureSystem>()->IsUnlocked(look->FeatureType)) return false;
  auto pack = Model().GetGiftPack(giftPackId);
  // A pack without a record has not been bought yet, so only its unlock conditions count.
  return (!pack || !pack->IsPurchased) && GetSystem<IUnlockSystem>()->IsUnlocked(row->UnlockConditions);
}

void GiftPackSystem::PurchaseGiftPack(int32_t giftPackId) {
  const GiftPackCfg* row = Model().GetGiftPackCfg(giftPackId);
  if (!row) return StaticHelper::ShowToast("礼包不存在");
  auto pack = Model().GetGiftPack(giftPackId);
  if (pack && pack->IsPurchased) return StaticHelper::ShowToast("礼包购买次数已达上限");
  // Captures the id by value, because the callback of an ad runs after this method has returned.
  auto buy = [this, giftPackId] { GetUtility<ApiEndPoint>()->GeneralGiftPackApi->PurchaseGiftPack(giftPackId); };
  const Cfg::PurchaseType* type = row->PurchaseType.get();
  if (dynamic_cast<const Cfg::PayPurchase*>(type)) {
    // Real money goes through the mall with the package id; the gift pack request is not sent from
    // here.
    GetSystem<IMallSystem>()->PayBuyProduct(row->PackageId);
  } else if (dynamic_cast<const Cfg::AdPurchase*>(type)) {
    StaticHelper::WatchRewardAd(
        [buy](bool earned) {
          // An ad that was broken off earns nothing, so no request is sent for it.
          if (earned) buy();
        },
        Engine::Format("礼包: {0}", giftPackId))
        .Forget();
  } else if (auto* price = dynamic_cast<const Cfg::ItemPurchase*>(type)) {
    if (GetSystem<IItemSystem>()->IsEnough(price->Items)) return buy();
    TellShortage(price->Items.front().Id);
  } else if (dynamic_cast<const Cfg::FreePurchase*>(type)) {
    buy();
  }
}

std::vector<std::pair<std::string, int32_t>> GiftPackSystem::GetAllFreeGiftPackRedDotPathAndId(
    GiftPackType type, const std::string& redDotPathPrefix) const {
  std::vector<std::pair<std::string, int32_t>> dots;
  const auto* look = Model().GetGiftPackUICfg(type);
  if (!look) return dots;
  for (const GiftPackDbModel& pack : Model().GetGiftPacks(type)) {
    const Cfg::PurchaseType* kind = Model().GetGiftPackCfg(pack.GiftPackId)->PurchaseType.get();
    // Leaves out item and money prices, so ad packs count as free here too. With the prefix
    // "shop", the type name "Daily" and pack 7, the path is "shop/Daily/7".
    if (!dynamic_cast<const Cfg::ItemPurchase*>(kind) && !dynamic_cast<const Cfg::PayPurchase*>(kind))
      dots.emplace_back(fmt::format("{}/{}/{}", redDotPathPrefix, look->Name, pack.GiftPackId), pack.GiftPackId);
  }
  return dots;
}

void GiftPackSystem::Execute() {
  auto packs = Model().GetGiftPacks(GiftPackType::DailyGiftPack);
  // The first daily pack stands for all of them: if it was refreshed today, no request is needed.
  // Without any daily pack the data is requested in any case.
  if (!packs.empty() && TimeUtil::IsToday(packs.front().LastRefreshTime)) return;
  GetUtility<ApiEndPoint>()->GeneralGiftPackApi->GetGiftPackData();
}

// --- Packs that are offered automatically

bool GiftPackSystem::IsPopupGiftPack(const GiftPackCfg& row) const {
  // Where payment isn't possible, packs for real money are not offered at all.
  if (!StaticHelper::IsCanPay && dynamic_cast<const Cfg::PayPurchase*>(row.PurchaseType.get())) return false;
  const IUnlockSystem& unlocks = *GetSystem<IUnlockSystem>();
  if (row.PopupCondition && !unlocks.IsUnlocked(row.PopupCondition)) return false;
  if (!unlocks.IsUnlocked(row.UnlockConditions)) return false;
  auto pack = Model().GetGiftPack(row.Id);
  // A pack without a record passes, as it was never offered. Otherwise the count has to be below
  // the daily limit: with a limit of 2, counts 0 and 1 pass and 2 does not.
  return !pack || (!pack->IsPurchased && pack->PopupCount < row.DailyPopupNum);
}

std::vector<const GiftPackCfg*> GiftPackSystem::FilterGiftPacks(GiftPackType type, int32_t targetValue) const {
  const auto* look = Model().GetGiftPackUICfg(type);
  auto packs = Model().GetGiftPackCfgs(type);
  // Packs that can't be offered go first, so the filters below choose among the remaining ones.
  // "First" is thus the first pack that can be offered, not the first row of the table.
  std::erase_if(packs, [this](const GiftPackCfg* row) { return !IsPopupGiftPack(*row); });
  if (!look || packs.empty()) return {};
  switch (look->FilterType) {
    case Cfg::GiftPackFilterType::All:
      return packs;
    case Cfg::GiftPackFilterType::First:
      return {packs.front()};
    case Cfg::GiftPackFilterType::Match:
      std::erase_if(packs, [&](const GiftPackCfg* row) {
        // Keeps the packs whose condition names exactly the value just reached. For the value 20,
        // a target of 20 stays while 10 and 30 go. A row without a popup condition has the target
        // 0 and so matches only 0.
        int32_t target = row->PopupCondition ? GetSystem<IUnlockSystem>()->GetTargetValue(row->PopupCondition) : 0;
        return target != targetValue;
      });
      packs.resize(std::min<size_t>(packs.size(), 1));
      return packs;
    case Cfg::GiftPackFilterType::FirstRule1: {  // the last one that he hasn't been offered yet, or else the last one
      // Searches from the back. If rows 1, 2 and 3 remain and only 3 has a record, the result is
      // 2; if all three have records, it is 3.
      auto fresh = std::ranges::find_if(packs.rbegin(), packs.rend(),
                                        [this](const GiftPackCfg* row) { return !Model().GetGiftPack(row->Id); });
      return {fresh == packs.rend() ? packs.back() : *fresh};
    }
  }
  return {};
}

void GiftPackSystem::Trigger(GiftPackType type, int32_t value) {
  // The UI row can't be null inside the loop, because `FilterGiftPacks` returns nothing without
  // it. All packs are queued before the queue is processed, and the ones that can't open now stay
  // in it.
  for (const GiftPackCfg* pack : FilterGiftPacks(type, value))
    Wait(*pack, Model().GetGiftPackUICfg(type)->PopupOnFocusView);
  ProcessWaiting();
}

void GiftPackSystem::Wait(const GiftPackCfg& pack, const std::string& focusView) {
  // Keeps the id rather than the row, and copies the screen name, since the entry may run much
  // later. The name is noted just before the request so that `Show` finds it when the reply
  // arrives.
  auto push = [this, id = pack.Id, focusView] {
    focusViews_[id] = focusView;
    PushGiftPack(id);
  };
  waitingPopups_.push_back({.OnPopup = push, .FocusView = focusView});
}

void GiftPackSystem::PopCustomGiftPack(const std::string& popName) {
  // The rows come best first, so the search ends at the first one that can be offered.
  for (const GiftPackCfg* pack : Model().GetCustomGiftPackCfgs(popName))
    if (Offer(*pack)) return;
}
void GiftPackSystem::PopCustomGiftPack(int32_t giftPackId) {
  if (const GiftPackCfg* pack = Model().GetGiftPackCfg(giftPackId)) Offer(*pack);
}

bool GiftPackSystem::Offer(const GiftPackCfg& pack) {
  // The result says whether the pack was queued, not whether it is visible: during a battle or a
  // guide it still returns true and the pack waits.
  if (!IsPopupGiftPack(pack)) return false;
  Wait(pack, "");  // right where something has run short
  ProcessWaiting();
  return true;
}

void GiftPackSystem::PushGiftPack(int32_t giftPackId) {
  const GiftPackCfg* row = Model().GetGiftPackCfg(giftPackId);
  if (!row) return StaticHelper::ShowToast("礼包不存在");
  // The checks of `IsPopupGiftPack` may be out of date by now, because the entry can have waited
  // while the pack was bought or offered elsewhere. The limits are therefore tested again before
  // the request.
  auto pack = Model().GetGiftPack(giftPackId);
  if (pack && pack->IsPurchased) return StaticHelper::ShowToast("礼包购买次数已达上限");
  if (pack && pack->PopupCount >= row->DailyPopupNum) return StaticHelper::ShowToast("礼包弹窗次数已达上限");
  GetUtility<ApiEndPoint>()->GeneralGiftPackApi->PushGiftPack(giftPackId);
}

/// Opens the offer at once, unless the player has left the screen on which it may open: then it waits for him there.
void GiftPackSystem::Show(int32_t giftPackId) {
  auto open = [giftPackId] { View::Announcement::Open("GiftPackPopupView", View::GiftPackPopupViewParam{giftPackId}); };
  // Goes to the front, ahead of offers that have not been sent to the server yet. A pack that the
  // server pushes without a noted screen gets an empty name here and may open on any screen.
  waitingPopups_.insert(waitingPopups_.begin(), {.OnPopup = open, .FocusView = focusViews_[giftPackId]});
  ProcessWaiting();
}

void GiftPackSystem::RegisterPopupData(ICollectPushPopupData& collector) {
  // Compares addresses, so two collectors of the same class may both register. A repeated one is
  // logged and ignored, otherwise its popups would be queued twice.
  if (Engine::Contains(popupDataList_, &collector))
    return Engine::Log::Error("RegisterPopupData 重复注册弹窗数据：{}", Engine::ShortTypeName(typeid(collector)));
  popupDataList_.push_back(&collector);
}

static bool IsInBattle() {
  // Looks through all open views and not just the top one, because another view may cover the
  // battle.
  return std::ranges::any_of(UIManager::Instance().SortedViews(), [](const auto* view) {
    return view->Name() == "NewBattleView" || view->Name() == "NewBattleResultView";
  });
}

void GiftPackSystem::WatchScreens() {
  // Drops the earlier registration, so that entering the game again doesn't handle each screen
  // event twice.
  screens_.UnregisterAll();
  screens_.Add(UIManager::Instance().UIEventHub.Register<Kestrel::Core::UI::OnProcessViewLogicEvent>(
      [this](const Kestrel::Core::UI::OnProcessViewLogicEvent& event) {
        // The collectors are asked only at the first "MainView"; the flag stays set until
        // `ClearData`. It has to be set before `ProcessWaiting`, which returns early without it.
        if (!alreadyEnterGame_ && event.view && event.view->Name() == "MainView") {
          alreadyEnterGame_ = true;
          for (auto* collector : popupDataList_)
            std::ranges::move(collector->CollectPushPopupData(), std::back_inserter(waitingPopups_));
        }
        ProcessWaiting();
      }));
}

void GiftPackSystem::ProcessWaiting() {
  IGuideTempSystem* guide = GetSystem<IGuideTempSystem>();
  if (guide && guide->IsGuideShowing()) return;  // the guide comes first
  if (!alreadyEnterGame_ || IsInBattle() || View::Announcement::IsShown()) return;
  auto* top = UIManager::Instance().GetTopView();
  // Below a question, an offer would go unseen.
  if (!top || top->SortingLayer() > Kestrel::Core::UI::UILayer::UIPopupBelowLoading) return;
  // Takes the first entry that fits the screen, so an entry for another screen doesn't hold up
  // those behind it. If the first waits for a different screen and the second has no screen name,
  // the second runs and the first stays. Each call runs one entry at most.
  auto ready = std::ranges::find_if(waitingPopups_, [top](const PushPopupData& popup) {
    return popup.FocusView.empty() || popup.FocusView == top->Name();
  });
  if (ready == waitingPopups_.end()) return;
  // Moved out first, since erasing the entry destroys its callback.
  auto show = std::move(ready->OnPopup);
  waitingPopups_.erase(ready);  // before calling it, because it may open a screen and so call this function again
  if (show) show();
}

}  // namespace App::Runtime::Modules
