/*
 * Collects the idle rewards when the screen is shown, lists them, and hands them to a reward popup
 * when the player leaves. The chapter system answers through a callback, which fills both the grid
 * and commonReward_; the leaving handler takes the reward out again. The advert path requests a
 * quick reward and, once that has come, runs the same collection again.
 */
#include "ui/main/idle/ChapterIdleEarningsView.h"

#include "config/economy/Shops.h"
#include "config/modes/Chapters.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/ItemPopupParams.h"
#include "game/core/popups/Announcement.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using Modules::IChapterModel, Modules::IChapterSystem;

void ChapterIdleEarningsView::OnCreate() {
  Ui().btnAdReceive->Init([this] { OnClickBtnAdReceive(); });
  Ui().btnNormalReceive->Init([this] { OnClickBtnNormalReceive(); });
  // The count is for the day, so it can change while the screen stays open without a tap.
  WhileOpen<Modules::ClockStruckEvent>(*this, [this] { ShowRemaining(); });
  Ui().generalBack->Set([this] { OnClickBtnNormalReceive(); });
  Ui().btnDuration->Set([this] {
    const auto* texts = GetModel<IChapterModel>()->ChapterConstant();
    UIManagerExtension::OpenInfoPopup({.Title = "规则", .Content = texts ? texts->IdleEarningsHelptext : ""}).Forget();
  });
}

void ChapterIdleEarningsView::OnShow() {
  // Both are emptied before the request, so that a reward from an earlier showing is neither
  // listed nor announced while the answer is awaited.
  commonReward_.reset();
  Ui().generalGridAdapter->SetItems({});
  SetChapterInfo();
  SetIdleRewards();
}

void ChapterIdleEarningsView::SetChapterInfo() {
  auto model = GetModel<IChapterModel>();
  const Cfg::ChapterCfg* chapter = model->HighestPassedNormalChapterCfg();
  // Before any normal chapter has been passed, the texts and the figure stay as they are.
  if (!chapter) return;
  const auto* status = model->GetChapterStatus(chapter->Id);
  Ui().txtCurrentChapter->text = Text(chapter->Name);
  Ui().txtHighestWave->text = Labelled("最高波数", status ? status->HighestWave : 0);
  Ui().imgChapterIcon->Show(chapter->SkeletonRes);
  Ui().txtSpeed->text = Text("{0}/分钟", GetSystem<IChapterSystem>()->GetIdleGoldEarningsPerMinuteWithAddition());
}

void ChapterIdleEarningsView::SetIdleRewards() {
  auto chapters = GetSystem<IChapterSystem>();
  chapters->GetIdleRewards(
      IfStillOpen(*this, [this, hold = Engine::Drawing::Current().HoldPicture()](const Protobuf::CommonReward& reward) {
        commonReward_ = reward;
        Ui().generalGridAdapter->SetItems(GetSystem<Modules::IItemSystem>()->ToGeneralItems(reward));
      }));
  ShowRemaining();
}

void ChapterIdleEarningsView::ShowRemaining() {
  Ui().txtRemaining->text = Labelled("今日剩余次数", GetSystem<IChapterSystem>()->GetQuickHangUpGainCount());
}

// Serves the back button as well. The reward is moved out of commonReward_, so a second call
// announces nothing; if no answer has come yet, the screen just closes.
void ChapterIdleEarningsView::OnClickBtnNormalReceive() {
  // First, because new features and offers wait for it.
  if (auto reward = std::exchange(commonReward_, std::nullopt))
    Announcement::Open("GeneralRewardView", GeneralRewardViewParam{.Reward = reward});
  Close();
}

void ChapterIdleEarningsView::OnClickBtnAdReceive() {
  if (!GetSystem<IChapterSystem>()->CanQuickHangUpGain())
    return Helper::StaticHelper::ShowToast("本日快速挂机次数已用完！");
  auto refresh = IfStillOpen(*this, [this](const Protobuf::CommonReward&) { SetIdleRewards(); });
  // The advert may outlast the screen. So this callback doesn't use `this` but reaches the system
  // through the architecture, and the quick reward is requested even if the screen has closed;
  // only `refresh` depends on it.
  Helper::StaticHelper::EarnByAd(Cfg::ADInfoType::ADQuickHangUpReward, [refresh] {
    GameArchitecture::Interface().GetSystem<IChapterSystem>()->GetQuickHangUpReward(refresh);
  });
}

}  // namespace App::Runtime::View
