/*
 * Runs the chapter part of the main screen: the chapter's details, its boxes, challenge and sweep
 * buttons, the fan of heroes and the ways to chat and idle earnings. Refresh draws the cards and
 * selects the toggle of the current chapter's type, whose handler passes the type to the chapter
 * system. The details follow in OnRefresh, which the events for a switched chapter and for new
 * chapter data call. Nothing about the chapter is stored here; each step reads the models anew.
 */
#include "ui/main/lobby/MainChapterSubView.h"

#include "config/ConfigManager.h"
#include "config/Features.h"
#include "config/Privileges.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"
#include "engine/ui/Layout.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/player/LastTeam.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/text/Text.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/social/chat/IGameChatSystem.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Labels.h"
#include "ui/kit/Sprites.h"
#include "ui/main/lobby/MainView.h"
#include "ui/main/tips/WordEntryTipsView.h"

namespace App::Runtime::View {
namespace {

using Cfg::ChapterType, Cfg::FeatureType;
using Helper::StaticHelper;
using Modules::IChapterModel, Modules::IChapterSystem, Modules::RewardStatus, Modules::SwitchDirection;

/// The heroes who fought last, as the player knows these.
std::vector<const Cfg::HeroCfg*> LastHeroes() {
  std::vector<const Cfg::HeroCfg*> heroes;
  // An id without a row gives null and is dropped below; the others keep the team's order. An
  // empty result makes SetCards turn to the best heroes.
  for (int32_t id : Modules::LastTeam()) heroes.push_back(Rows().TbHero.GetOrDefault(id));
  std::erase(heroes, nullptr);
  return heroes;
}

/// The player's best heroes, the best first.
std::vector<const Cfg::HeroCfg*> BestHeroes(size_t count) {
  std::vector<const Cfg::HeroCfg*> heroes;
  // Without a hero model, the heroes unlocked by default stand in for the owned ones.
  if (auto model = GameArchitecture::Interface().GetModel<Modules::IHeroModel>()) {
    for (const auto& hero : model->GetOwnedHeroes()) heroes.push_back(model->GetHeroCfg(hero.CfgId));
  } else {
    for (const Cfg::HeroCfg& hero : Rows().TbHero.DataList())
      if (hero.DefaultUnlock) heroes.push_back(&hero);
  }
  // The sort reads through each pointer, so the nulls have to go first.
  std::erase(heroes, nullptr);
  // Quality decides, then Job, then Id, the higher first: (5, 1, 10) comes before (4, 3, 20). As
  // the id settles ties, the order doesn't depend on that of the source.
  std::ranges::sort(heroes, std::greater(), [](auto* hero) { return std::tuple(hero->Quality, hero->Job, hero->Id); });
  // Cuts only; if there are fewer heroes than asked for, the list isn't padded with nulls.
  heroes.resize(std::min(heroes.size(), count));
  return heroes;
}

}  // namespace

MainChapterSubView::MainChapterSubView(Engine::Ref<Kestrel::Core::UI::UISubController> controller)
    : LobbyPart(std::move(controller)) {
  // The handlers capture `this`. LobbyPart keeps their subscriptions, so they end with the part.
  On<Modules::ChapterSwitchEvent>([this] { OnRefresh(); });
  On<Modules::ChapterDataUpdateEvent>([this] { OnRefresh(); });
  On<Modules::ChapterBoxRewardRefreshEvent>([this] { SetBoxes(); });
  On<Modules::ChapterPassedRefreshEvent>(
      [this](const Modules::ChapterPassedRefreshEvent& event) { SelectType(event.Data.ChapterType); });
  On<Modules::HeroUpdateEvent>([this] { SetCards(); });
  On<Modules::UnlockChangedEvent>([this] {
    Ui().btnChat->Object().SetActive(GetSystem<Modules::IFeatureSystem>()->IsUnlocked(FeatureType::GameChat));
  });

  auto type = [this](Engine::Toggle& toggle, ChapterType type) {
    toggle.onChanged.Add([this, type](bool on) {
      // Switching one toggle on switches the other off, and that change must not choose a type.
      if (on) GetSystem<IChapterSystem>()->ChangeChapterType(type);
    });
  };
  type(*Ui().toggleNormal, ChapterType::Normal);
  type(*Ui().toggleElite, ChapterType::Elite);
  Ui().eliteLock->Set(FeatureType::EliteDungeon);
  Ui().btnLeft->SetClick([this] { GetSystem<IChapterSystem>()->SwitchChapter(SwitchDirection::Backward); });
  Ui().btnRight->SetClick([this] { GetSystem<IChapterSystem>()->SwitchChapter(SwitchDirection::Forward); });
  Ui().btnChat->SetClick([this] { GameChatBtn(); });
}

void MainChapterSubView::Refresh() {
  Ui().btnChat->Object().SetActive(GetSystem<Modules::IFeatureSystem>()->IsUnlocked(FeatureType::GameChat));
  Ui().btnIdleEarnings->Init([this] { OnClickBtnIdleEarnings(); });
  SetCards();
  const Cfg::ChapterCfg* chapter = GetModel<IChapterModel>()->CurrentChapterCfg();
  // Comes last and draws no details itself. Without a current chapter the normal type is selected.
  SelectType(chapter ? chapter->Type : ChapterType::Normal);
}

void MainChapterSubView::SelectType(ChapterType type) {
  // With both off first, switching one on is a change even if it was selected before, so its
  // handler runs again.
  Ui().toggleGroup->SetAllOff(true);
  (type == ChapterType::Elite ? Ui().toggleElite : Ui().toggleNormal)->SetOn(true);  // the chapter system does the rest
}

void MainChapterSubView::OnRefresh() {
  const Cfg::ChapterCfg* chapter = GetModel<IChapterModel>()->CurrentChapterCfg();
  // What was drawn before stays if there is no current chapter.
  if (!chapter) return;
  SetChapterInfo(*chapter);
  SetChapterSelection(*chapter);
  SetBoxes();
  SetSweep(*chapter);
  Ui().btnIdleEarnings->Object().SetActive(
      GetSystem<Modules::IFeatureSystem>()->IsUnlocked(FeatureType::ChapterIdleBox));
}

void MainChapterSubView::SetChapterInfo(const Cfg::ChapterCfg& chapter) {
  auto model = GetModel<IChapterModel>();
  bool elite = chapter.Type == ChapterType::Elite;
  Ui().txtChapter->text = Text("第{0}章", model->GetChapterNumber(chapter.Id));
  Ui().txtName->text = Text(chapter.Name);
  Ui().imgChapterIcon->Show(chapter.SkeletonRes);
  if (const auto* looks = model->ChapterConstant())
    ShowSprite(*Ui().imgCurrentChapterType, FindSprite(elite ? looks->EliteChapterIcon : looks->NormalChapterIcon));

  auto enemies = GetSystem<IChapterSystem>()->GetChapterEnemyDataList(chapter.Id);
  Ui().chapterEnemyRoot->Show({enemies.begin(), enemies.end()});
  auto cells = ShownChildren(*Ui().chapterEnemyRoot->objContainer);
  // Up to nine cells shrink to fit, so that none is cut off at the edge.
  float width = std::min(110.0f, 560.0f / static_cast<float>(std::clamp<size_t>(cells.size(), 1, 9)));
  // Up to five cells keep the full width of 110, as 560 / 5 is 112; nine get about 62 each. The
  // index serves both lists, so the cells shown must match the enemies in number and order.
  for (size_t i = 0; i < cells.size(); ++i) {
    cells[i]->GetOrAdd<Engine::LayoutElement>().preferredWidth = width;
    float scale = enemies[i].SpineScale;
    cells[i]->Get<DungeonEnemyItem>()->skeletonRole->Object().SetLocalScale({scale, scale, 1});
  }

  std::vector<GeneralItemData> drops;
  // A chapter without a reward row ends up with an empty list, which clears the drops of the one
  // shown before.
  if (const auto* rewards = model->GetRewardCfg(chapter.Id))
    for (const auto& drop : rewards->BattleDropItems) drops.push_back({.ItemId = drop.ItemId, .Class = drop.Class});
  Ui().chapterDropListAdapter->SetItems(std::move(drops));

  auto entries = model->GetWordEntryCfgs(chapter.Id);
  Ui().eliteWordEntryRoot->SetActive(elite && !entries.empty());
  for (auto [word, entry] : ShowEach(*Ui().eliteWordEntryRoot, entries)) word.Get<WordEntryItem>()->Set(*entry);
}

void MainChapterSubView::SetChapterSelection(const Cfg::ChapterCfg& chapter) {
  auto model = GetModel<IChapterModel>();
  auto chapters = GetSystem<IChapterSystem>();
  // Each arrow disappears at its end of the range: the left one at the type's first chapter, the
  // right one at the highest that can be opened.
  Ui().btnLeft->Object().SetActive(model->GetMinChapterId(chapter.Type) < chapter.Id);
  Ui().btnRight->Object().SetActive(chapter.Id < chapters->OpenableChapterUpperLimit(chapter.Type));

  const auto* status = model->GetChapterStatus(chapter.Id);
  // The wave record is shown only at full progress. Its parent is switched, so that whatever
  // surrounds the text goes with it.
  bool isPerfect = status && status->RewardProgress >= 1;
  Ui().txtHighestWave->Object().Parent()->SetActive(isPerfect);
  if (isPerfect)
    Ui().txtHighestWave->text = Labelled("最高波数", fmt::format("{}/{}", status->HighestWave, chapter.WaveUplimit));

  ResButton::Conditions conditions;
  if (chapter.UnlockCondition) conditions.push_back(std::make_shared<Cfg::ChapterUnlock>(*chapter.UnlockCondition));
  // The click keeps the chapter's id and the system, not the reference to the row.
  Ui().btnChallenge->Set(
      {}, "挑战", chapter.EnterCost, [chapters, id = chapter.Id] { chapters->EnterDungeon(id); }, conditions, true);

  // Looks for an earlier chapter with a box still to be collected; 0 means that there is none. The
  // indicator then gives way to the team, so one of the two is shown at a time.
  int32_t waiting = chapters->GetClosestUnreceivedBoxRewardChapterId(SwitchDirection::Backward);
  Ui().btnBoxRewardIndicator->Object().SetActive(waiting > 0);
  Ui().btnBoxRewardIndicator->SetClick([chapters, waiting] { chapters->JumpToChapter(waiting); });
  Ui().team->SetActive(waiting == 0);
  if (waiting) SetWaiting(waiting);
}

void MainChapterSubView::SetBoxes() {
  auto model = GetModel<IChapterModel>();
  // Looks the chapter up itself, because the event for collected boxes calls this without
  // OnRefresh.
  const Cfg::ChapterCfg* chapter = model->CurrentChapterCfg();
  if (!chapter) return;
  bool normal = chapter->Type == ChapterType::Normal;
  Ui().chapterProgressBar->Object().SetActive(normal);
  const auto* status = model->GetChapterStatus(chapter->Id);
  // The bar is for normal chapters only; one without a status yet starts at 0.
  if (normal) Ui().chapterProgressBar->Set(chapter->Id, status ? status->RewardProgress : 0);
}

// Advertises the waiting chapter with the hero of the highest Job among its boxes that are reached
// but not collected. If they bring no hero, or the hero model or the reward row is missing, a
// general caption for chapter boxes is shown.
void MainChapterSubView::SetWaiting(int32_t chapterId) {
  auto chapters = GetModel<IChapterModel>();
  auto heroes = GetModel<Modules::IHeroModel>();
  const Cfg::HeroCfg* best = nullptr;
  const auto* rewards = chapters->GetRewardCfg(chapterId);
  for (size_t box = 0; rewards && heroes && box < rewards->ProgressRewards.size(); ++box) {
    if (chapters->GetChapterProgressBoxStatus(chapterId, static_cast<int32_t>(box)) != RewardStatus::Reached) continue;
    // Only a higher Job replaces the choice, so of equals the first found stays.
    for (const auto& item : rewards->ProgressRewards[box].Rewards)
      if (const auto* hero = heroes->GetHeroCfgByItemId(item.Id); hero && (!best || hero->Job > best->Job)) best = hero;
  }
  Ui().waitingHero->Object().SetActive(best);
  if (best) Ui().waitingHero->Set(*best);
  Ui().txtWaiting->text = Text(best ? best->Name : "章节宝箱");
}

void MainChapterSubView::SetSweep(const Cfg::ChapterCfg& chapter) {
  auto model = GetModel<IChapterModel>();
  auto features = GetSystem<Modules::IFeatureSystem>();
  auto type = chapter.Type == ChapterType::Elite ? FeatureType::EliteDungeonSweep : FeatureType::NormalDungeonSweep;
  const Cfg::FeatureCfg* feature = GetModel<Modules::IFeatureModel>()->GetCfg(type);
  bool unlocked = features->IsUnlocked(type);
  // A locked sweep stays visible if its feature has a row that doesn't hide it; the button then
  // gets the feature's unlock conditions.
  Ui().btnSweep->Object().SetActive(unlocked || (feature && !feature->HideOnLocked));

  std::string caption = Text("扫荡");
  // The sweeps of both types count there. They can exceed the limit if a card that lifted it has expired.
  int32_t left = std::max(chapter.SweepCount - model->NormalChapterData().SweepCount, 0);
  bool unlimited = GetSystem<Modules::IPrivilegeSystem>()->HasPrivilege<Cfg::Privilege::NormalChapterQuickChellage>();
  // With a limit of 5 and 3 sweeps used the caption ends in a green "2/5"; with 7 used, in a red
  // "0/5". Without a limit, while locked or with the privilege there is no count.
  if (unlocked && chapter.SweepCount > 0 && !unlimited) {
    auto count = fmt::format("{}/{}", left, chapter.SweepCount);
    caption += " " + (left < 1 ? InRed(count) : InGreen(count));
  }
  // DungeonSweep is told only the type, so name and cost come from the highest chapter passed in
  // it, not from the one on display. Before the first pass, the type's first chapter stands in.
  const Cfg::ChapterCfg* swept = model->GetCfg(model->GetChapterData(chapter.Type).HighestPassedChapterCfgId);
  if (!swept) swept = model->GetCfg(model->GetMinChapterId(chapter.Type));
  Ui().txtSwept->text = swept ? Text("第{0}章", model->GetChapterNumber(swept->Id)) : "";
  Ui().btnSweep->Set(
      {}, caption, swept ? swept->SweepCost : Cfg::item::Simple(),
      [this, type = chapter.Type] { GetSystem<IChapterSystem>()->DungeonSweep(type); },
      feature ? feature->UnlockConditions : ResButton::Conditions(), true);
}

void MainChapterSubView::SetCards() {
  auto places = Ui().cards->GetAllBelow<LobbyCard>(true);
  auto heroes = LastHeroes();
  Ui().txtCards->text = Text(heroes.empty() ? "最强英雄" : "上次出战");
  if (heroes.empty()) heroes = BestHeroes(places.size());
  // A team larger than the fan is cut to the cards there are. From here on each hero has a card.
  heroes.resize(std::min(heroes.size(), places.size()));
  for (size_t i = 0; i < places.size(); ++i) {
    places[i]->Object().SetActive(i < heroes.size());
    if (i >= heroes.size()) continue;
    // The best in the middle of a fan.
    size_t middle = heroes.size() / 2, place = i % 2 == 1 ? middle - (i + 1) / 2 : middle + i / 2;
    // With five heroes the best takes place 2, then follow 1, 3, 0 and 4, so exactly the cards
    // switched on above are filled. `aside` runs from -2 to 2 around the centre; with four heroes
    // it runs from -1.5 to 1.5.
    float aside = static_cast<float>(place) - static_cast<float>(heroes.size() - 1) / 2;
    Engine::SceneObject& card = places[place]->Object();
    // The height falls with the square of the distance: the middle card of five sits at 4, the
    // outer ones at -44, 260 to either side and tilted by 16 degrees.
    card.Rect()->SetAnchoredPosition({aside * 130, 4 - aside * aside * 12});
    card.SetLocalEulerAngles({0, 0, aside * -8});
    places[place]->Set(*heroes[i]);
  }
}

// The screen collects as soon as it is shown, so the checks come before it opens: at least 60
// seconds of idling, a normal chapter passed, and room for equipment. The last is skipped if there
// is no equipment system.
void MainChapterSubView::OnClickBtnIdleEarnings() {
  auto model = GetModel<IChapterModel>();
  auto equipment = GetSystem<Modules::IEquipSystem>();
  if (model->IdleTotalSeconds() < 60) return StaticHelper::ShowToast("挂机时间过短");
  if (!model->HighestPassedNormalChapterCfg()) return StaticHelper::ShowToast("未通关章节");
  if (equipment && equipment->EquipContentIsMax()) return StaticHelper::ShowToast("装备背包已满请清理后再试");
  ViewUtility::OpenView("ChapterIdleEarningsView").Forget();
}

void MainChapterSubView::GameChatBtn() {
  // Captures nothing, because it may run only after the chat data has arrived, when this part may
  // no longer exist.
  auto open = [] {
    if (UIManager::Instance().GetViews(typeid(MainView)).empty()) return;  // the player has gone elsewhere meanwhile
    ViewUtility::OpenView("GameChatView", GameChatViewParam{}).Forget();
  };
  // New messages are fetched before the chat opens; without a chat system it opens at once.
  if (auto chat = GetSystem<Modules::IGameChatSystem>())
    chat->GetNewData(open);
  else
    open();
}

}  // namespace App::Runtime::View
