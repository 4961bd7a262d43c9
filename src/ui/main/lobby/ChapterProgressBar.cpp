/*
 * Draws a chapter's progress and its row of reward boxes, one button for each reward of the
 * chapter's row. The bar gives each button its looks, name, status and two actions; the button
 * chooses animation and action by the status. A tap on a reached box starts the opening at once
 * and asks the chapter system for the reward, and a later Set with the new status leaves the box
 * open.
 */
#include "ui/main/lobby/ChapterProgressBar.h"

#include "config/Enumerations.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "ui/kit/Children.h"
#include "ui/main/rewards/BoxRewardView.h"

namespace App::Runtime::View {

using Modules::RewardStatus;

void ChapterProgressButton::Set(const Cfg::ChapterProgressBoxData& box, std::string_view name, RewardStatus status,
                                std::function<void()> onPreview, std::function<void()> onOpen) {
  if (!name.empty()) txtName->text = Text(name);
  bool reached = status == RewardStatus::Reached, received = status == RewardStatus::Received;
  txtName->color =
      reached || received ? GetModel<Modules::IQualityModel>()->GetColor(Cfg::QualityType::N) : Engine::Color::White;
  // Steps by index: 0 not reached, 1 ready to open, 2 opening, 3 received. A box with fewer names
  // gets an empty one for the rest.
  auto step = [&](size_t index) { return index < box.StepNames.size() ? box.StepNames[index] : std::string(); };
  std::string opening = step(2);
  // The server's answer may arrive before the lid is up.
  bool justOpened = received && !opening.empty() && sgIcon->Current() == opening;
  // The running animation had to be looked up before this, since the skeleton's data is set anew
  // here. A running opening is then played again, with the open box queued behind it.
  sgIcon->SetData(Engine::SkeletonSource()(box.SkeletonRes), box.SkeletonSkin);
  if (justOpened) sgIcon->Play(opening);
  sgIcon->Queue(step(received ? 3 : reached ? 1 : 0), true);
  // Without a name for the opening nothing counts as opening, so no tap is swallowed.
  auto isOpening = [this, opening] { return !opening.empty() && sgIcon->Current() == opening; };
  if (reached)
    btn->SetClick([this, isOpening, opening, ready = step(1), onOpen = std::move(onOpen)] {
      if (isOpening()) return;  // a second tap
      sgIcon->Play(opening);
      sgIcon->Queue(ready, true);  // until the server's answer changes it
      onOpen();
    });
  else
    btn->SetClick([isOpening, onPreview = std::move(onPreview)] {
      if (!isOpening()) onPreview();
    });
}

void ChapterProgressBar::Set(int32_t chapterId, float progress) {
  imgProgress->fillAmount = Engine::Clamp01(progress);
  auto chapters = GetModel<Modules::IChapterModel>();
  const Cfg::ChapterRewardCfg* row = chapters->GetRewardCfg(chapterId);
  const Cfg::ChapterConstantCfg* looks = chapters->ChapterConstant();
  // Without looks there would be no last entry to fall back on below.
  if (!row || !looks || looks->ProgressRewardBoxList.empty()) return boxes->SetActive(false);
  boxes->SetActive(true);
  const auto& rewards = row->ProgressRewards;
  auto buttons = ShowChildren(*boxes, static_cast<int>(rewards.size()));
  for (size_t i = 0; i < rewards.size(); ++i) {
    std::string name = "成功通关";
    if (i > 0) {
      // Of three boxes, the first is named for passing at all, the second for the health left (an
      // HpPercent of 5000 reads "50%") and the third for a perfect pass. A single box has the
      // first name.
      bool isLast = i == rewards.size() - 1;
      name = isLast ? "完美通关" : Text("{0}血量通关", fmt::format("{}%", rewards[i].HpPercent / 100));
    }
    auto index = static_cast<int32_t>(i);
    // Boxes beyond the list of looks reuse its last entry.
    buttons[i]->Get<ChapterProgressButton>()->Set(
        looks->ProgressRewardBoxList[std::min(i, looks->ProgressRewardBoxList.size() - 1)], name,
        chapters->GetChapterProgressBoxStatus(chapterId, index),
        [items = rewards[i].Rewards] { ViewUtility::OpenView("BoxRewardView", BoxRewardViewParam{items}).Forget(); },
        [this, chapterId, index] { GetSystem<Modules::IChapterSystem>()->GetChapterBoxReward(chapterId, index); });
  }
}

// With 4 segments the step is 0.25: 0.4 has the base 0.25 and lies past the middle at 0.375, so it
// becomes 0.5, while 0.3 becomes 0.25. Fewer than two segments leave only 0 and 1 for values in
// that range.
float ChapterProgressBar::SnapToNearestSegment(float value, int32_t segments) {
  float step = segments >= 2 ? 1.0f / static_cast<float>(segments) : 1;
  float base = step * std::trunc(value / step);
  return value >= base + step / 2 ? std::min(base + step, 1.0f) : base;
}

}  // namespace App::Runtime::View
