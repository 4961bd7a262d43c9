/*
 * Watches for the moment to start a group of the guide, has the overlay show it and records its
 * end. Startup adds a late update listener, which checks the conditions while no group is showing.
 * StartGuide opens the overlay, and EndGuide or BreakOff finishes the group through StopShowing. A
 * nonzero showing_ keeps a second group from starting. Groups in ended_ are over for this session,
 * while those in the model are completed and reported to the server.
 */
#include "features/tutorial/GuideTempSystem.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/core/Battle.h"
#include "config/economy/Guides.h"
#include "config/modes/Chapters.h"
#include "engine/base/Lists.h"
#include "features/tutorial/GuideCondition.h"
#include "features/tutorial/IGuideTempModel.h"
#include "features/tutorial/screens/GuideTempView.h"
#include "framework/base/runtime/UpdateManager.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/PopupEvents.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "game/interfaces/tutorial/FeatureGuideEvents.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Engine::Contains;
using View::UIManagerExtension;
namespace Battle = Game::Runtime::System::Battle;

static bool IsOverlayOpen() {
  auto* view = Kestrel::Core::UI::UIManager::Instance().GetSingletonView<View::GuideTempView>();
  return view && view->IsOpen();
}

void GuideTempSystem::OnInit() {
  actions_.Listen();
  // The closing of any view ends the wait, whichever view it was.
  handlers_.Add(RegisterEvent<CloseViewEvent>([this] { isWaitViewClose_ = false; }));
  handlers_.Add(RegisterEvent<FeatureUnlockViewCloseEvent>(
      [this](const FeatureUnlockViewCloseEvent& event) { readFeatures_.insert(event.FeatureType); }));
  handlers_.Add(RegisterEvent<Battle::LevelResultEvent>([this](const Battle::LevelResultEvent& result) {
    if (result.LevelType != Battle::LevelType::Normal) return;
    RunStepAction("UnregisterAll");
    // After a win, the group on screen may continue.
    if (result.LevelResult == Battle::LevelResult::Win) return;
    // After a defeat, groups that are over but not completed may start again. StopShowing is used
    // because BreakOff would put the current group back into this list.
    ended_.clear();
    StopShowing();
  }));
  handlers_.Add(RegisterEvent<Battle::LeaveBattleEvent>([this] {
    // Only a group that began in a battle ends with it. If none is showing, BreakOff changes
    // nothing.
    if (isInBattle_) BreakOff();
  }));
}

void GuideTempSystem::OnDeinit() {
  actions_.StopListening();
  lateUpdate_.UnregisterAll();
}

// Drops what this session knows about the player. The completed groups are in the model, which
// clears them itself.
void GuideTempSystem::ClearData() {
  StopShowing();
  RunStepAction("UnregisterAll");
  ended_.clear();
  readFeatures_.clear();
  isWaitViewClose_ = false;
}

// --- Starting groups

bool GuideTempSystem::IsGuideComplete() const {
  auto model = GetModel<IGuideTempModel>();
  // Also true for an empty table, and then Startup adds no listener.
  return std::ranges::all_of(model->GetTb(),
                             [&](const auto& group) { return Contains(model->CompletedGroupIds(), group.Id); });
}

// Groups with IsFuncGuide never start from the regular check; RunDesignGuide can start them, as it
// doesn't ask this method.
bool GuideTempSystem::IsOpen(const Cfg::GuideGroup& group) const {
  return !group.IsFuncGuide && !Contains(GetModel<IGuideTempModel>()->CompletedGroupIds(), group.Id) &&
         !Contains(ended_, group.Id);
}

void GuideTempSystem::Startup() {
  if (IsGuideComplete()) return;
  // Removes an earlier listener, so that a second Startup doesn't check twice in each frame.
  lateUpdate_.UnregisterAll();
  lateUpdate_.Add(Brook::Runtime::UpdateManager::Instance().AddLateUpdateListener([this] { OnLateUpdate(); }));
}

void GuideTempSystem::OnLateUpdate() {
  if (IsGuideShowing()) {
    // While the overlay is still opening it isn't open yet, and without the isOpening_ test each
    // group would be broken off at once.
    if (!isOpening_ && !IsOverlayOpen()) BreakOff();  // something has closed all screens
    return;
  }
  if (!IsGuideComplete()) return ConditionCheck().Forget();
  // Nothing is left to start, so the checks in every frame stop here.
  lateUpdate_.UnregisterAll();
  UIManagerExtension::CloseGuide();
}

Engine::Task<> GuideTempSystem::ConditionCheck() {
  for (const auto& group : GetModel<IGuideTempModel>()->GetTb()) {
    const auto* condition = GuideCondition::Find(group.Condition);
    // Rows are tried in table order and the first match ends the search. Rows with an unknown
    // condition are skipped, and Holds is asked last, only for groups that are still open.
    if (condition && IsOpen(group) && condition->Holds()) co_return co_await StartGuide(group.Id);
  }
}

// A group in ended_ can start again this way. A completed one is refused by StartGuide.
Engine::Task<> GuideTempSystem::RunDesignGuide(int32_t groupId) {
  const auto* group = GetModel<IGuideTempModel>()->GetCfg(groupId);
  if (IsGuideShowing() || !group) co_return;
  const auto* condition = GuideCondition::Find(group->Condition);
  if (condition && condition->Holds()) co_await StartGuide(groupId);
}

Engine::Task<> GuideTempSystem::MakeSureOpenView() {
  Engine::Log::Info("MakeSureOpenView Begin");
  // If a group is being opened, its outcome must be known first. When it did open, the next line
  // returns.
  co_await Engine::Until([this] { return !isOpening_; });
  if (IsGuideShowing() || IsGuideComplete()) co_return;
  co_await ConditionCheck();
  Engine::Log::Info("MakeSureOpenView End");
}

// --- Running a group

Engine::Task<> GuideTempSystem::StartGuide(int32_t groupId) {
  if (groupId <= 0 || Contains(GetModel<IGuideTempModel>()->CompletedGroupIds(), groupId)) co_return;
  // Set before the first wait, so that the next late update sees a group and doesn't start
  // another.
  showing_ = groupId;
  isOpening_ = true;
  isInBattle_ = Battle::Battle::Current().IsBattle;
  // Stays in use when ShowGuide returns without an exception but the overlay isn't open.
  std::string error = "it did not open";
  try {
    co_await UIManagerExtension::ShowGuide({groupId});
  } catch (const std::exception& e) {
    if (Engine::Loop::Current().IsQuitting()) co_return;
    error = e.what();
  }
  isOpening_ = false;
  // If the group was stopped during the wait, showing_ is 0 or already another id, and this call
  // must not touch that state.
  if (showing_ != groupId) co_return;  // it has ended meanwhile
  if (!IsOverlayOpen()) {
    Engine::Log::Error("The guide cannot show group {}: {}", groupId, error);
    BreakOff();
    co_return;
  }
  const auto* group = GetModel<IGuideTempModel>()->GetCfg(groupId);
  // With EndType 0 a group counts as over as soon as it is on screen. Others wait for EndGuide.
  if (group && group->EndType == 0) AddCompletedGroupId(groupId);
}

void GuideTempSystem::StopShowing() {
  // Set to 0 before anything closes, so a repeated or nested call returns here and the battle is
  // resumed once.
  if (!std::exchange(showing_, 0)) return;
  UIManagerExtension::CloseGuide();
  LetBattleGoOn();
}

void GuideTempSystem::BreakOff() {
  // Has to come before StopShowing, which resets showing_.
  if (showing_) ended_.push_back(showing_);
  StopShowing();
}

void GuideTempSystem::EndGuide(int32_t groupId) {
  // A different group on screen stays open, while the given one is still recorded.
  if (showing_ == groupId) StopShowing();
  AddCompletedGroupId(groupId);
}

void GuideTempSystem::LetBattleGoOn() {
  auto& battle = Battle::Battle::Current();
  RunStepAction("BattleResume");
  auto cards = GetSystem<Battle::BattleHerosPrepareSystem>();
  // Asks for the first heroes only in a guide battle with an empty hand, and only if nothing else
  // still pauses the clock. With one card in hand, no request is sent.
  if (battle.IsBattle && battle.Entry.IsGuide && !battle.Clock.IsPaused() && cards && cards->Hand().GetCount() == 0)
    SendEvent<Battle::RecruitHeroesEvent>();
}

void GuideTempSystem::AddCompletedGroupId(int32_t groupId) {
  auto model = GetModel<IGuideTempModel>();
  if (groupId < 1 || Contains(model->CompletedGroupIds(), groupId)) return;
  if (!Contains(ended_, groupId)) ended_.push_back(groupId);
  const auto* group = model->GetCfg(groupId);
  // Suppose group 5 names 3 and 4 in Prebigstep. If ended_ holds only 3 and 5, nothing is saved
  // yet; with 3, 4 and 5 in it, all are completed and reported together.
  if (!group || !std::ranges::all_of(group->Prebigstep, [this](int32_t id) { return Contains(ended_, id); })) return;
  for (int32_t id : ended_)
    if (!Contains(model->CompletedGroupIds(), id)) model->AddCompletedGroupId(id);
  // Sends the whole list and not just the new ids.
  GetUtility<ApiEndPoint>()->GuideApi->UpdateGuideData(model->CompletedGroupIds());
}

// --- Actions and conditions of steps

void GuideTempSystem::RunStepAction(const std::string& actionName) {
  // An action can throw when its parameters are missing. Caught here, it doesn't interrupt the
  // callers, such as StopShowing on its way to the battle's first heroes.
  try {
    actions_.Run(actionName);
  } catch (const std::exception& e) {
    Engine::Log::Error("The guide's action {} failed: {}", actionName, e.what());
  }
}

bool GuideTempSystem::CheckNextAddConditons(const std::string& conditionName) const {
  // An empty or blank name means that the step has no condition.
  if (conditionName.find_first_not_of(' ') == std::string::npos) return true;
  const auto* condition = GuideStepNextAddCondition::Find(conditionName);
  return condition && condition->Holds();
}

// --- Chapters

bool GuideTempSystem::IsEnterBattle() {
  if (IsGuideComplete()) return false;
  // Applies only as long as no normal chapter after the first can be opened.
  if (GetSystem<IChapterSystem>()->OpenableChapterUpperLimit(Cfg::ChapterType::Normal) > 1) return false;
  const auto* chapter = GetModel<IChapterModel>()->CurrentChapterCfg();
  if (!chapter || !GetSystem<IItemSystem>()->IsEnough(chapter->EnterCost.Id, chapter->EnterCost.Num)) return false;
  // The battle is entered here, so a true result means it has been requested already.
  GetSystem<IChapterSystem>()->EnterDungeon(chapter->Id);
  return true;
}

/// In a lesson, the battle deals no heroes by itself. So if the group that would do it is over, this is a normal
/// battle.
bool GuideTempSystem::IsGuideLevel(int32_t chapterId) {
  // The names must equal those in the guide's Condition column. With chapter 4 current and its
  // "EnterGroup_601" group completed, the result is false.
  static const std::map<int32_t, std::string_view> lessons{
      {1, "EnterGroup_101"}, {2, "EnterGroup_301"}, {4, "EnterGroup_601"}};
  auto lesson = lessons.find(chapterId);
  if (lesson == lessons.end() || !IsFitChapter(chapterId)) return false;
  bool isDue = std::ranges::any_of(GetModel<IGuideTempModel>()->GetTb(), [&](const auto& group) {
    return group.Condition == lesson->second && IsOpen(group);
  });
  // End the group that led the player here, even if he came on his own.
  if (isDue) BreakOff();
  return isDue;
}

bool GuideTempSystem::IsFitChapter(int32_t chapterId) const {
  auto chapters = GetModel<IChapterModel>();
  const auto* current = chapters->CurrentChapterCfg();
  // The chapter must be the current one and directly follow the highest passed. With 1 passed,
  // chapter 2 fits; going back to chapter 1 doesn't, since 1 + 1 is not 1.
  return current && current->Id == chapterId &&
         chapters->NormalChapterData().HighestPassedChapterCfgId + 1 == chapterId;
}

bool GuideTempSystem::IsFitChapterDuration(int32_t first, int32_t last) const {
  auto chapters = GetModel<IChapterModel>();
  // For 5 to 10, current chapter 7 with 9 passed fits. Once 10 is passed, no current chapter does.
  const auto* current = chapters->CurrentChapterCfg();
  return current && first <= current->Id && current->Id <= last &&
         chapters->NormalChapterData().HighestPassedChapterCfgId < last;
}

bool GuideTempSystem::IsNormalChapterLose() const { return GetModel<IChapterModel>()->IsLoseInLastChapterBattle(); }

}  // namespace App::Runtime::Modules
