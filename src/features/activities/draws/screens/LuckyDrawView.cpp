#include "features/activities/draws/screens/LuckyDrawView.h"

#include "config/ItemType.h"
#include "engine/base/Format.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "features/activities/draws/IOpActivityLuckyDrawSystem.h"
#include "features/activities/draws/screens/LuckyDrawRuleView.h"
#include "framework/base/extensions/NumberExtension.h"
#include "framework/base/runtime/PlayerPrefs.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/ItemPopupParams.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/popups/Announcement.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"
#include "game/interfaces/shop/gifts/GiftPackViewParams.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;
namespace Events = GameLogic::OperationActivity;
using Cfg::FeatureType;
using Cfg::ItemType;
using Kestrel::Core::Storage::PlayerPrefs;

LuckyDrawView::Kind LuckyDrawView::GetKind() const {
  return {FeatureType::LuckyDraw, FeatureType::LuckGiftPack, ItemType::SignLuckyItem, "CT_LUCKY_DRAW_SKIP_ANIMATION"};
}
LuckyDrawView::Kind MysticalDrawView::GetKind() const {
  return {FeatureType::MysticalDraw, FeatureType::MysticalGiftPack, ItemType::MysticalToken,
          "CT_MYSTICAL_DRAW_SKIP_ANIMATION"};
}

void LuckyDrawView::OnCreate() {
  Kind kind = GetKind();
  Ui().generalResBar->Set();
  tokens_ = GetSystem<IItemSystem>()->RegisterOnValueChangedWithInitValue(
      kind.token, [this](int64_t count) { Ui().txtDrawItemCount->text = std::to_string(count); });
  auto select = [this](FeatureType type) { OnSelect(type); };
  Ui().generalBack->Set(
      [this] { Close(); },
      {{.Type = FeatureType::LuckyDrawTask,
        .OnAction = select,
        .RedDotPath = std::string(RedDotPaths::LUCKY_DRAW_TASK)},
       {.Type = kind.giftPack, .OnAction = select, .RedDotPath = std::string(RedDotPaths::LUCKY_DRAW_GIFT_PACK)}});
  Ui().togSkipAnimation->SetOnSilently(PlayerPrefs::GetInt(kind.skipAnimation) == 1);
  Ui().togSkipAnimation->onChanged.Add([kind](bool isOn) {
    PlayerPrefs::SetInt(kind.skipAnimation, isOn);
    PlayerPrefs::Save();
  });
  WhileOpen<Events::OperationActivityResultEvent, Events::SignLuckyDrawCardEvent,
            Events::SignLuckyAccruedLuckyDrawEvent>(*this, [this] { RefreshView(); });
}

void LuckyDrawView::OnClose() {
  UIView::OnClose();
  if (reward_) Finish();
  freeDraw_.Cancel();
}

void LuckyDrawView::OnSelect(FeatureType type) {
  if (type == FeatureType::LuckyDrawTask)
    ViewUtility::OpenView("LuckyDrawTaskView").Forget();
  else
    ViewUtility::OpenView("GiftPackView", GiftPackViewParam{{{type, std::string(RedDotPaths::LUCKY_DRAW_GIFT_PACK)}}})
        .Forget();
}

const LuckyDrawView::Activity* LuckyDrawView::Find() const {
  return GetModel<OpActivityLuckyDrawModel>()->GetOpeningOpActivityLuckyDrawData(GetKind().feature);
}

std::vector<LuckyDrawItem*> LuckyDrawView::Prizes() const {
  std::vector<LuckyDrawItem*> prizes;
  for (auto* object : ShownChildren(*Ui().luckyDrawItems)) prizes.push_back(object->Get<LuckyDrawItem>());
  return prizes;
}

void LuckyDrawView::RefreshView() {
  const Activity* activity = Find();
  if (!activity) return;
  const auto& row = *activity->LuckyDrawCfg();
  Ui().luckyDrawReward->Set(*activity);
  RefreshInfo(*activity);
  const auto& prizes = row.LuckyDrawPools_Ref;
  auto places = ShowPlaces(*Ui().luckyDrawItems, prizes.size());
  for (size_t i = 0; i < places.size(); ++i)
    places[i]->Get<LuckyDrawItem>()->Set(*prizes[i], activity->GetPoolIsCanDraw(*prizes[i]).second);
  std::vector<LuckyDrawRewardData> winners(activity->LuckyDrawRewards.rbegin(), activity->LuckyDrawRewards.rend());
  ListAdapter<LuckyDrawInfoItem, LuckyDrawRewardData>::On(*Ui().commonListAdapter).SetItems(std::move(winners));
  Ui().btnDrawTen->Update([this] { Draw(false); }).SetPrice(row.MutipleDrawCost);
  RefreshSingleDraw();
}

void LuckyDrawView::RefreshInfo(const Activity& activity) {
  const auto& row = *activity.LuckyDrawCfg();
  auto sure = std::ranges::find_if(row.LuckyDrawPools_Ref, [](const auto* pool) { return pool->CountLimit > 0; });
  std::string text = Text("规则");
  if (sure != row.LuckyDrawPools_Ref.end()) {
    const Cfg::LuckyDrawPoolCfg& pool = **sure;
    std::string prize = InRed(NameOf(GetSystem<IItemSystem>()->GetCfg(pool.Reward.Id)));
    bool isLucky = GetKind().feature == FeatureType::LuckyDraw;
    std::string draws = InColor(GetModel<IColorModel>()->GetYellowColorString(),
                                Engine::Format(isLucky ? Text("{0} 次") : "{0}",
                                               pool.MaxCountLitmit - activity.GetLimitPoolDrawCount(pool.Id)));
    text = activity.GetPoolIsCanDraw(pool).first ? Text("{0}后必定获得{1}", draws, prize)
                                                 : Text("{0}获得次数已达上限", prize);
  }
  Ui().btnInfo->Set(text, [row] {
    ViewUtility::OpenView("LuckyDrawRuleView", LuckyDrawRuleViewParam{row.Helptext, row.LuckyDrawPools}).Forget();
  });
}

void LuckyDrawView::RefreshSingleDraw() {
  freeDraw_.Cancel();
  const Activity* activity = Find();
  if (!activity) return;
  int64_t seconds = activity->SecondsToFreeDraw();
  auto& button = Ui().btnDrawOne->Update("免费", [this] { Draw(true); });
  if (seconds) button.SetPrice(activity->LuckyDrawCfg()->SingleDrawCost);
  button.SetRedDotListener(RedDotPaths::LUCKY_DRAW_FREE);
  button.ActiveIcon(seconds);
  button.ActiveLabel(seconds);
  Ui().txtCountdown->Object().SetActive(seconds);
  if (!seconds) return;
  Ui().txtCountdown->text = Text("{0}后免费", Brook::ToCountdownTime(seconds));
  freeDraw_ =
      Engine::StartTimer(1,
                         [this, seconds] {
                           if (seconds > 1) return RefreshSingleDraw();
                           GetArchitecture().SendEvent<Events::SignLuckyDrawCardEvent>();  // its red dot is lit, too
                         },
                         {.mode = Engine::TimeMode::Real, .owner = &Ui()});
}

void LuckyDrawView::Draw(bool isSingle) {
  const Activity* activity = Find();
  if (!activity) return Helper::StaticHelper::ShowToast("活动已结束");
  GetSystem<IOpActivityLuckyDrawSystem>()
      ->SignLuckyDrawCard(activity->Id, isSingle,
                          [self = Engine::Ref<LuckyDrawView>(*this)](const auto& pools, const auto& reward) {
                            if (self && self->IsOpen())
                              self->ShowResult(pools, reward);
                            else
                              Announcement::Open("GeneralRewardView", GeneralRewardViewParam{.Reward = reward});
                          })
      .Forget();
}

void LuckyDrawView::ShowResult(const std::vector<int32_t>& poolIds, const Protobuf::CommonReward& reward) {
  reward_ = reward;
  std::vector<size_t> places;
  if (const Activity* activity = Find())
    for (int32_t id : poolIds) {
      const auto& pools = activity->LuckyDrawCfg()->LuckyDrawPools;
      auto place = static_cast<size_t>(std::ranges::find(pools, id) - pools.begin());
      if (place < Prizes().size()) places.push_back(place);
    }
  if (places.empty()) return Finish();
  Ui().goMask->SetActive(true);
  Reveal(std::move(places)).Forget();
}

Engine::Task<> LuckyDrawView::Reveal(std::vector<size_t> places) {
  int round = ++round_;
  try {
    if (!Ui().togSkipAnimation->IsOn()) co_await ShowAnimation(places.front());
    if (round != round_) co_return;
    auto prizes = Prizes();
    for (size_t i = 0; i < prizes.size(); ++i) prizes[i]->SetHighlight(Engine::Contains(places, i));
    co_await Engine::RealDelay(0.5);
  } catch (...) {  // the player gets his reward all the same
    Engine::Log::CurrentException("showing a draw");
  }
  if (round == round_) Finish();
}

Engine::Task<> LuckyDrawView::ShowAnimation(size_t target) {
  constexpr float slowing = 0.5f;
  int round = round_;
  auto prizes = Prizes();
  auto& random = Engine::Random::Shared();
  auto lit = static_cast<size_t>(random.Range(0, static_cast<int>(prizes.size())));
  float spinning = random.Range(1.0f, 2.0f) - slowing, pause = random.Range(0.01f, 0.03f);
  auto moveOn = [&] {
    prizes[lit]->SetHighlight(false);
    lit = (lit + 1) % prizes.size();
    prizes[lit]->SetHighlight(true);
  };
  for (float time = 0; time < spinning && round == round_; time += pause) {
    moveOn();
    co_await Engine::RealDelay(pause);
  }
  auto distance = [&] { return static_cast<float>(std::max(lit, target) - std::min(lit, target)); };
  float first = distance();
  while (lit != target && round == round_) {
    float left = distance();
    moveOn();
    co_await Engine::RealDelay(pause * 5 * std::max(1.0f, first - left));
  }
}

void LuckyDrawView::Finish() {
  ++round_;
  for (auto* prize : Prizes()) prize->SetHighlight(false);
  Ui().goMask->SetActive(false);
  auto reward = std::exchange(reward_, {});
  if (reward) Announcement::Open("GeneralRewardView", GeneralRewardViewParam{.Reward = *reward});
}

}  // namespace App::Runtime::View
