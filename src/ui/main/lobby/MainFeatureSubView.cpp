/*
 * Fills the feature columns at both sides of the main screen, shows the current festival with its
 * countdown, and polls for mail. Events arrive at different depths: some rebuild the whole part,
 * some just the columns, some just the festival button. A refresh hides the festival button and
 * asks the festival system to check; the button returns through the entry event. The mail poll
 * runs beside this on its own timer, which starts in the constructor and is cancelled in the
 * destructor.
 */
#include "ui/main/lobby/MainFeatureSubView.h"

#include "config/economy/Activities.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/ICloseSystem.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/activities/festival/IFestivalActivitySystem.h"
#include "game/interfaces/activities/small/IQuestionnaireModel.h"
#include "game/interfaces/social/mail/IMailSystem.h"
#include "rules/Calendar.h"
#include "ui/kit/Children.h"
#include "ui/kit/Labels.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Cfg::FeatureAlignmentOptions;
using Modules::IFestivalActivitySystem;

MainFeatureSubView::MainFeatureSubView(Engine::Ref<Kestrel::Core::UI::UISubController> controller)
    : LobbyPart(std::move(controller)) {
  On<Modules::RefreshQuestionnaireEvent>([this] { Refresh(); });
  // Rebuilds just the columns, because a full `Refresh` would also hide the festival button until
  // the next answer.
  On<Modules::ClockStruckEvent>([this] { SetColumns(); });
  On<Modules::RefreshFestivalActivityEntryEvent>([this] { OnRefreshFestivalActivityEntryEvent(); });
  On<LanguageChangeEvent>([this] { OnRefreshFestivalActivityEntryEvent(); });
  timer_ =
      Engine::StartTimer(1, [this] { OnUpdate(); }, {.mode = Engine::TimeMode::Real, .loop = true, .owner = &Ui()});
  // Asks for mail at once: `lastExecuteTime_` is still 0, so the interval has long passed by the
  // clock.
  OnUpdate();
}

void MainFeatureSubView::Refresh() {
  SetColumns();
  Ui().btnFestivalActivity->Object().SetActive(false);  // it appears once the server has answered
  if (auto festivals = GetSystem<IFestivalActivitySystem>()) festivals->CheckCurrentActivity();
}

void MainFeatureSubView::SetColumns() {
  SetColumn(*Ui().featureLeftRoot, *Ui().featureLeftTop, FeatureAlignmentOptions::Left);
  SetColumn(*Ui().featureRightRoot, *Ui().featureRightTop, FeatureAlignmentOptions::Right);
}

void MainFeatureSubView::SetColumn(Engine::SceneObject& root, Engine::SceneObject& top, FeatureAlignmentOptions side) {
  auto system = GetSystem<Modules::IFeatureSystem>();
  auto ends = GetSystem<Modules::ICloseSystem>();
  Modules::IFeatureModel::Cfgs shown;
  // A feature gets a button if it is unlocked and its close condition isn't met. The order of the
  // rows is kept, so it decides which ones fit below.
  for (const Cfg::FeatureCfg* row : GetModel<Modules::IFeatureModel>()->GetCfgs(side))
    if (system->IsUnlocked(row->Type) && !ends->CanClose(row->CloseCondition.get())) shown.push_back(row);
  constexpr size_t room = 4;  // above the menu
  auto show = [](Engine::SceneObject& column, std::span<const Cfg::FeatureCfg* const> rows) {
    // Reset before the rows are dealt out, because a shorter list than last time leaves some
    // buttons without a row.
    for (auto* entry : column.GetAllBelow<FeatureButton>(true)) entry->Reset();
    for (auto [button, row] : ShowEach(column, rows)) button.Get<FeatureButton>()->Set(row->Type);
    column.SetActive(!rows.empty());
  };
  auto rows = std::span(shown);
  // The `min` keeps both spans within the list. With 6 rows, 4 go to `root` and 2 to `top`; with
  // 3, `root` takes them all, and `top` gets an empty span and is hidden.
  show(root, rows.first(std::min(room, rows.size())));
  show(top, rows.subspan(std::min(room, rows.size())));
}

void MainFeatureSubView::OnUpdate() {
  constexpr int64_t mailInterval = 180;
  // By the clock, because timers stand still while the game is in the background.
  int64_t now = Kestrel::Core::Utils::TimeUtil::CurrentUnixSeconds();
  // The absolute difference also covers a clock that is set back. 179 seconds after the last
  // request this returns, at 180 it goes on; a jump back by an hour counts as 3600 and asks at
  // once, instead of waiting for the clock to catch up.
  if (std::abs(now - lastExecuteTime_) < mailInterval) return;
  lastExecuteTime_ = now;
  DoMinuteTask();
}

// Runs about every three minutes, as `mailInterval` sets it. The result isn't awaited, and the
// time is noted beforehand, so a failed request isn't repeated until the next interval.
void MainFeatureSubView::DoMinuteTask() {
  if (auto mails = GetSystem<Modules::IMailSystem>()) mails->GetMailList().Forget();
}

void MainFeatureSubView::OnRefreshFestivalActivityEntryEvent() {
  const auto* festival = GetSystem<IFestivalActivitySystem>()->GetCurActivityCfg();
  Ui().btnFestivalActivity->Object().SetActive(festival != nullptr);
  if (!festival) return;
  auto now = static_cast<int64_t>(Engine::GetClock().unixTime());  // festivals go by the device's own calendar
  auto days = Rules::FestivalDays(*festival, now);
  bool started = now >= days.start;
  // Counts down to the start until the festival begins, then to its end. With 93784 seconds left,
  // the text shows 1 day, 2 hours and 3 minutes; the remaining 4 seconds are dropped.
  int64_t left = (started ? days.end : days.start) - now;
  Ui().TxtTimeCountdown->text =
      Labelled(started ? "剩余时间" : "开启倒计时",
               Text("{0}天 {1}时 {2}分", left / Rules::Day, left / Rules::Hour % 24, left / Rules::Minute % 60));
  Ui().TxtTitle->text = Text(festival->Name);
  if (festival->EntryBg)
    ShowSprite(*Ui().btnFestivalActivity->Object().Get<Engine::Image>(), FindSprite(festival->EntryBg));
  // `started` is copied into the handler, since the click comes after this method has returned.
  Ui().btnFestivalActivity->SetClick([started] {
    if (started)
      ViewUtility::OpenView("FestivalActivityView").Forget();
    else
      Helper::StaticHelper::ShowToast("活动尚未开启，请耐心等待");
  });
}

}  // namespace App::Runtime::View
