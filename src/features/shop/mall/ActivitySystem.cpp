/*
 * Runs the offer for first purchases and the reward for rating the game. Register starts a timer
 * that waits for a quiet moment in the lobby and then opens the offer, at most once for each time
 * it was found due. A second path opens it after a battle. What was shown on which day lies in
 * local storage, while the rating state comes from the server and is dropped by ClearData.
 */
#include "features/shop/mall/ActivitySystem.h"

#include "config/FeatureType.h"
#include "engine/base/Numbers.h"
#include "framework/base/utils/TimeUtil.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/popups/Announcement.h"
#include "game/interfaces/shop/mall/IFirstChargeModel.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"
#include "game/offers.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/login/StorageUtility.h"
#include "net/platform/FunctionApi.h"

namespace App::Runtime::Modules {

using Helper::StaticHelper;
using Kestrel::App::IStorageUtility;
using Kestrel::App::Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

namespace {

// Stored under the player's id through Key, so accounts on one device do not share them. The first
// holds Unix seconds as text, the second 0 or 1.
constexpr std::string_view LastDay = "ChargeGiftPopupUnixTime", IsShown = "IsNeedChargeGiftPopup";

}  // namespace

void ActivitySystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetIosScoreRewardDataResponse>([this](const auto& reply) {
    rating_ = reply.ios_score_reward_info_data();
    SendEvent<RefreshIosScoreRewardEvent>();
  }));
  handlers_.Add(RegisterEvent<OpenFirstRechargeGiftEvent>(
      [this](const OpenFirstRechargeGiftEvent& event) { OfferAfterBattle(event.IsOverBattleAct).Forget(); }));
}

void ActivitySystem::ClearData() {
  // Register returns early while the timer runs, so it has to be stopped here for the next
  // player's storage to be read.
  watch_.Cancel();
  rating_.reset();
}

// --- First purchases

void ActivitySystem::Register() {
  if (watch_.IsRunning()) return;
  // Read once, before the timer starts; the ticks then use the field and leave storage alone until
  // the offer is shown.
  isOfferDue_ = IsOfferDue();
  watch_ = Engine::StartTimer(1, [this] { OfferFirstCharge(); }, {.loop = true});
}

std::string ActivitySystem::Key(std::string_view name) const {
  return fmt::format("{}_{}", GetSystem<IPlayerSystem>()->GetPlayerId(), name);
}

// Also writes, although it is const: the first call on a new day stores the time and resets the
// mark to 0. Further calls that day return true until OfferFirstCharge stores 1. A missing or
// unreadable time counts as 0, a day in 1970, and so as a new day.
bool ActivitySystem::IsOfferDue() const {
  auto& stored = *GetUtility<IStorageUtility>();
  double now = TimeUtil::CurrentUnixTime();
  auto day = Engine::ParseNumber<int64_t>(stored.GetString(Key(LastDay))).value_or(0);
  if (TimeUtil::IsLocalSameDay(static_cast<double>(day), now)) return stored.GetInt(Key(IsShown)) == 0;
  stored.SetString(Key(LastDay), std::to_string(static_cast<int64_t>(now)));
  stored.SetInt(Key(IsShown), 0);
  return true;
}

// FirstChargeModel also reports complete while it has no data, so nothing is offered before the
// server has answered.
bool ActivitySystem::CanOffer() const {
  return StaticHelper::IsCanPay && !GetModel<IFirstChargeModel>()->IsComplete() &&
         GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::FirstCharge);
}

// Takes the function by value, because the coroutine outlives the event that brought it. CanOffer
// is asked again each frame and after the wait, as a purchase may end the offer meanwhile. An
// empty function means no wait. The daily mark is neither read nor set here.
Engine::Task<> ActivitySystem::OfferAfterBattle(std::function<bool()> isOver) {
  while (CanOffer() && isOver && !isOver()) co_await Engine::NextFrame();
  if (CanOffer()) View::Announcement::Open("ChargeView");
}

void ActivitySystem::OfferFirstCharge() {
  if (!isOfferDue_ || !CanOffer()) return;
  IGuideTempSystem* guide = GetSystem<IGuideTempSystem>();
  auto* top = Kestrel::Core::UI::UIManager::Instance().GetTopView();
  // Returning keeps the offer due, so a later tick tries again once the guide, the other
  // announcement or the covering view is gone.
  if ((guide && guide->IsGuideShowing()) || View::Announcement::IsShown() || !top || top->Name() != "MainView") return;
  // Cleared before opening, so the next tick does not open it a second time; the stored mark does
  // the same for a later Register today.
  isOfferDue_ = false;
  GetUtility<IStorageUtility>()->SetInt(Key(IsShown), 1);
  View::Announcement::Open("ChargeView");
}

void ActivitySystem::ReceiveChargeAward(int32_t giftId, int32_t activityId) {
  api_.ReceiveChargeAward(giftId, activityId, [this](const Reply& reply) {
    if (auto received = reply.Accepted<Protobuf::ReceiveChargeAwardResponse>())
      StaticHelper::ShowToast(received->result_msg());
    // Sent after a refusal too, so listeners look at the state again in either case.
    SendEvent<FirstRechargeReddotEvent>();
  });
}

// --- Rating

void ActivitySystem::SetScoreIosScoreReward() {
  // Without rating data the score is sent as well; it is held back only when the server has
  // already reported one.
  if (!rating_ || !rating_->is_score()) api_.SetScoreIosScoreReward();
}

void ActivitySystem::ReceiveIosScoreReward() { api_.ReceiveIosScoreReward(); }

// The rating is read after the wait, since ClearData may have reset it in the meantime; has_value
// must stay ahead of the access.
Engine::Task<bool> ActivitySystem::CheckIosScoreReward() {
  bool isOpen = co_await Kestrel::App::Api::FunctionApi::IsOpenIosScoreReward();
  co_return rating_.has_value() && isOpen && !rating_->is_complete();
}

}  // namespace App::Runtime::Modules
