/*
 * Lets the player browse all portraits, frames and titles and put on one that is owned. Each kind
 * keeps its own selection in chosen_, and tab_ says which kind the list, the texts and the button
 * refer to. Tabs and click events change this state and end in Draw, which rebuilds the preview
 * and the list. Use only sends the request; the success events then lead to another Draw.
 */
#include "features/looks/screens/IndividuationSettingView.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/interfaces/looks/IndividuationEvents.h"
#include "game/records_shop.pb.h"
#include "rules/Calendar.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace GameLogic::Individuation;
using enum LookKind;

namespace {

/// How long a title lasts.
std::string Duration(const Protobuf::NickNameDataInfo& title) {
  std::string time = Text("永久");
  if (!title.is_forever()) {
    int64_t left = title.end_time() - Kestrel::Core::Utils::TimeUtil::CurrentUnixSeconds();
    // Days are whole, hours and minutes are remainders: 93780 seconds left give 1 day, 26 % 24 = 2
    // hours and 1563 % 60 = 3 minutes.
    time = Text("{0}天{1}小时{2}分", left / Rules::Day, left / Rules::Hour % 24, left / Rules::Minute % 60);
  }
  return Text("持续时长：") + InColor("#7CCE46", time);
}

/// How to win a portrait, frame or title.
std::string Origin(LookKind kind, int32_t id) {
  const auto& tables = Rows();
  if (kind == HeadPortrait) {
    const auto* row = tables.HeadPortrait.GetOrDefault(id);
    return row ? Text(row->Desc) : "";
  }
  if (kind == HeadFrame) {
    const auto* row = tables.HeadFrame.GetOrDefault(id);
    return row ? Text(row->Desc) : "";
  }
  // What remains is a title, the one kind whose text gets a label and a colour here.
  const auto* row = tables.NickName.GetOrDefault(id);
  return row ? Text("获得方式：") + InColor("#FED845", Text(row->GetWay)) : "";
}

}  // namespace

void IndividuationSettingView::OnCreate() {
  WhileOpen<HeadPortraitClickEvent>(*this, [this](const auto& event) { Choose(HeadPortrait, event.Id); });
  WhileOpen<HeadFrameClickEvent>(*this, [this](const auto& event) { Choose(HeadFrame, event.Id); });
  WhileOpen<NickNameClickEvent>(*this, [this](const auto& event) { Choose(NickName, event.Id); });
  WhileOpen<SuccessReplaceHeadPortraitEvent, SuccessReplaceHeadFrameEvent, SuccessReplaceNickNameEvent,
            HeadFrameRefreshEvent, NickNameRefreshEvent>(*this, [this] { Draw(); });

  auto tab = [this](Engine::Toggle& toggle, LookKind kind) {
    toggle.onChanged.Add([this, kind](bool isOn) {
      if (isOn) Open(kind);
    });
  };
  tab(*Ui().HeadPortraitTog, HeadPortrait);
  tab(*Ui().HeadFrameTog, HeadFrame);
  tab(*Ui().NickNameTog, NickName);
  Ui().generalBack->Set([this] { Close(); });
}

void IndividuationSettingView::OnShow() {
  // Selections from an earlier visit are replaced by the worn looks before the toggle or Draw can
  // read them.
  for (LookKind kind : {HeadPortrait, HeadFrame, NickName}) Chosen(kind) = WornLook(kind);
  Ui().HeadPortraitTog->SetOn(true);
  Draw();
}

void IndividuationSettingView::Open(LookKind tab) {
  tab_ = tab;
  Draw();
}

void IndividuationSettingView::Choose(LookKind kind, int32_t id) {
  Chosen(kind) = id;
  Draw();
}

void IndividuationSettingView::Draw() {
  DrawPreview();
  int32_t chosen = Chosen(tab_);
  std::vector<int32_t> ids = AllLooks(tab_);
  // The pair compares the negated flag first, and false is less than true: with ids 1, 2 and 3 and
  // only 3 owned, the order is 3, 1, 2.
  std::ranges::sort(ids, {}, [this](int32_t id) { return std::pair(!IsLookOwned(tab_, id), id); });  // owned ones first
  ShowLooks(*Ui().list, tab_, ids, chosen);

  bool isWorn = chosen == WornLook(tab_);
  Ui().UseBtn->Object().SetActive(IsLookOwned(tab_, chosen));
  Ui().UseBtn->Init(isWorn ? "使用中" : "使用", [this] { Use(); });
  if (isWorn)
    Ui().UseBtn->SetGrey(true);
  else
    Ui().UseBtn->SetInteractable(true);
}

void IndividuationSettingView::DrawPreview() {
  // The portrait and frame tabs share HeadTrans, so switching between them doesn't change which
  // preview is active.
  Ui().HeadTrans->SetActive(tab_ != NickName);
  Ui().NickNameTrans->SetActive(tab_ == NickName);
  auto show = [this](Engine::Image& image, LookKind kind) {
    const auto* icon = LookIcon(kind, Chosen(kind));
    ShowSprite(image, icon ? FindSprite(*icon) : nullptr);
  };
  // The bare names are kinds, brought in by using enum; the images of the same name are reached
  // through Ui().
  show(*Ui().HeadPortrait, HeadPortrait);
  show(*Ui().HeadFrame, HeadFrame);
  show(*Ui().NickName, NickName);

  const auto* item = Rows().Item.GetOrDefault(Chosen(tab_));
  Ui().Name->text = Text(item ? item->Name : "选择称号");  // only a title can be missing
  Ui().Desc->text = Origin(tab_, Chosen(tab_));
  // Null on the other tabs and for a title without a record; both cases hide the duration.
  const auto* title =
      tab_ == NickName ? GetModel<Modules::IIndividuationModel>()->GetNickNameInfo(Chosen(NickName)) : nullptr;
  Ui().NickNameDuration->Object().SetActive(title != nullptr);
  if (title) Ui().NickNameDuration->text = Duration(*title);
}

// Tests again what Draw shows on the button, so the command goes out only for an owned look that
// isn't worn yet.
void IndividuationSettingView::Use() {
  int32_t id = Chosen(tab_);
  if (id == WornLook(tab_)) return;
  if (!IsLookOwned(tab_, id)) return Helper::StaticHelper::ShowToast("未获得");
  WearLook(tab_, id);
}

}  // namespace App::Runtime::View
