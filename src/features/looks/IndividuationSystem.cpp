/*
 * Passes changes of the player's looks between the server, the model and the screens. Requests are
 * first checked against the model, then sent, and the model changes only when a successful reply
 * arrives; screens then learn of it by event. Messages that the server sends by itself go into the
 * model through the handlers of OnInit. The battle power takes a separate path: each change event
 * compares the current power with the last one shown, and new highs are reported to the server.
 */
#include "features/looks/IndividuationSystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Graphics.h"
#include "game/core/GameEvents.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/looks/IndividuationEvents.h"
#include "game/looks.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "rules/Names.h"
#include "ui/kit/Sprites.h"
#include "ui/main/power/CombatCapacityChangeView.h"

namespace App::Runtime::Modules {

using namespace GameLogic::Individuation;
using Kestrel::App::Api::Reply;

void IndividuationSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetIndividuationDataResponse>([this](const auto& response) {
    // Read the old count before LoadData can replace it. The event depends only on a difference: 0
    // before and 3 after sends it, 3 and 3 doesn't.
    int32_t before = Model().TodayCanRenameNum();
    Model().LoadData(response);
    if (Model().TodayCanRenameNum() != before) SendEvent<IndividuationEnterNewDayEvent>();
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::AddHeadPortraitResponse>(
      [this](const auto& gained) { Model().Add(gained); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::NewAddHeadFrameResponse>([this](const auto& all) {
    Model().Add(all);
    SendEvent<HeadFrameRefreshEvent>();
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::AddNickNameResponse>([this](const auto& all) {
    Model().Add(all);
    SendEvent<NickNameRefreshEvent>();
  }));
  handlers_.Add(
      ApiEndPoint::SubscribeProtoMsg<Protobuf::SameNameResponse>([this](const auto&) { SendEvent<SameNameEvent>(); }));
  handlers_.Add(RegisterEvent<EnterGameEvent>([this] {
    // Sets the starting point for later comparisons. Without it shownPower_ would stay 0 and
    // ShowCombatCapacityChange would ignore every change. No popup opens here, as entering the
    // game is not a change.
    shownPower_ = GetSystem<IAttrSystem>()->GetBattlePower();
    TellPower(shownPower_);
  }));
  // The event carries no numbers and only asks for a comparison, so features such as the wardrobe
  // can send it without knowing whether the power really moved.
  handlers_.Add(RegisterEvent<CombatCapacityChangeEvent>([this] { ShowCombatCapacityChange(); }));
}

// --- The name

int32_t IndividuationSystem::GetChineseCharacterCount(const std::string& text) const {
  // Counts code points, not bytes, since one such character takes three bytes in UTF-8. Both ends
  // of the range are included; Latin letters, digits and Chinese punctuation fall outside it, so
  // "ab中文" gives 2.
  auto codes = Engine::Utf8::Decode(text);
  return static_cast<int32_t>(
      std::ranges::count_if(codes, [](char32_t code) { return code >= 0x4E00 && code <= 0x9FA5; }));
}

int32_t IndividuationSystem::GetNameWidth(const std::string& name) const { return Rules::NameWidth(name); }

void IndividuationSystem::Rename(const std::string& newName) {
  const Cfg::VerticalDefine& rules = Rows().Vertical.Data();
  // An unchanged or too wide name ends here without any message; a width equal to the limit still
  // passes.
  if (newName == Model().PlayerName() || GetNameWidth(newName) > rules.PlayerNameLength) return;
  const auto& cost = rules.PlayerNameChangeCost;
  // The first rename skips this check. Later ones need both a rename left today and enough of the
  // cost item: with 0 left, owning the item doesn't help. Nothing is deducted here.
  if (Model().IsChangedName() &&
      (Model().TodayCanRenameNum() < 1 || !GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num)))
    return;
  api_.Rename(newName, [this](const Reply& reply) {
    auto renamed = reply.Accepted<Protobuf::RenameResponse>();  // only the server knows which names it refuses
    if (!renamed) return;
    // All three values come from the reply, and are stored before the event so that listeners read
    // the new state.
    Model().SetPlayerName(renamed->name());
    Model().SetTodayCanRenameNum(renamed->today_can_rename_num());
    Model().SetIsChangedName(renamed->is_changed_name());
    SendEvent<SuccessRenameEvent>();
  });
}

// --- Portrait, frame and title

void IndividuationSystem::ReplaceHeadPortrait(int32_t id, std::function<void()> onCompleted) {
  // Wearing the same portrait again or one that isn't owned sends nothing. In that case, and when
  // the reply is no success, onCompleted is never called, so callers must not wait for it.
  if (id == Model().CurrHeadPortrait() || !Model().IsHaveHeadPortrait(id)) return;
  // The callback is moved into the lambda because the reply can arrive after this method has
  // returned.
  api_.ReplaceHeadPortrait(id, [this, onCompleted = std::move(onCompleted)](const Reply& reply) {
    auto worn = reply.IfSucceeded<Protobuf::ReplaceHeadPortraitResponse>();
    if (!worn) return;
    // The order matters: the model first, then the event, then the caller's callback, so that both
    // see the new id.
    Model().SetCurrHeadPortrait(worn->id());
    SendEvent<SuccessReplaceHeadPortraitEvent>();
    if (onCompleted) onCompleted();
  });
}

void IndividuationSystem::ReplaceHeadFrame(int32_t id, std::function<void()> onCompleted) {
  // Same rules as for portraits: onCompleted runs only after a successful change.
  if (id == Model().CurrHeadFrame() || !Model().IsHaveHeadFrame(id)) return;
  api_.ReplaceHeadFrame(id, [this, onCompleted = std::move(onCompleted)](const Reply& reply) {
    auto worn = reply.IfSucceeded<Protobuf::ReplaceHeadFrameResponse>();
    if (!worn) return;
    Model().SetCurrHeadFrame(worn->id());
    SendEvent<SuccessReplaceHeadFrameEvent>();
    if (onCompleted) onCompleted();
  });
}

void IndividuationSystem::ReplaceNickName(int32_t id) {
  if (id == Model().CurrNickName() || !Model().IsHaveNickName(id)) return;
  api_.ReplaceNickName(id, [this](const Reply& reply) {
    auto worn = reply.IfSucceeded<Protobuf::ReplaceNickNameResponse>();
    if (!worn) return;
    Model().SetCurrNickName(worn->id());
    SendEvent<SuccessReplaceNickNameEvent>();
  });
}

void IndividuationSystem::SetHeadPortraitAndFrame(Engine::Ref<Engine::Image> headIcon,
                                                  Engine::Ref<Engine::Image> headFrame,
                                                  Engine::Ref<Engine::Image> headBg, int32_t headPortraitId,
                                                  int32_t headFrameId) {
  // Both ids are needed. If either is 0, all three images stay as they were.
  if (!headPortraitId || !headFrameId) return;
  const auto* portrait = GetSystem<IItemSystem>()->GetCfg(headPortraitId);
  // A missing background is logged but doesn't stop the portrait and frame from being shown. A
  // portrait without a config row leaves the background's colour unchanged.
  if (!headBg)
    Engine::Log::Error("头像背景为空");
  else if (portrait)
    headBg->color = GetModel<IQualityModel>()->GetColor(portrait->Quality);
  auto show = [](const Engine::Ref<Engine::Image>& image, const Cfg::SpriteAtlasData* icon) {
    if (!image) return;
    View::ShowSprite(*image, icon ? View::FindSprite(*icon) : nullptr);
    // Has to follow ShowSprite, because the native size is that of the sprite in place.
    image->SetNativeSize();
  };
  show(headIcon, Model().GetPlayerHeadPortrait(headPortraitId));
  show(headFrame, Model().GetPlayerHeadFrame(headFrameId));
}

// --- Battle power

void IndividuationSystem::ShowCombatCapacityChange() {
  // 0 means that the player hasn't entered the game yet, so there is no earlier power to compare
  // with.
  if (!shownPower_) return;
  int64_t power = GetSystem<IAttrSystem>()->GetBattlePower();
  if (power == shownPower_) return;
  // From 1000 to 1200, the popup gets {1000, 1200} and 1200 is reported. A later drop to 900 opens
  // {1200, 900} but reports nothing, as the high stays 1200.
  TellPower(power);
  View::ViewUtility::OpenView("CombatCapacityChangeView", View::CombatCapacityChangeViewParam{shownPower_, power})
      .Forget();
  // Updated last, since the popup above still needs the old value.
  shownPower_ = power;
}

void IndividuationSystem::TellPower(int64_t power) {
  // The high is counted from the start or the last ClearData, so the first positive power after
  // that is reported even if the server already knows a higher one.
  if (power <= highestPower_) return;
  highestPower_ = power;
  powerApi_.RecordPlayerHistoryHighPower(power);
}

}  // namespace App::Runtime::Modules
