#pragma once
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/kit/FeatureLock.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/ResButton.h"
#include "ui/main/lobby/ChapterProgressBar.h"
#include "ui/main/lobby/IdleEarningsButton.h"
#include "ui/main/lobby/LobbyCard.h"
#include "ui/main/lobby/LobbyPart.h"

namespace App::Runtime::View {

struct MainChapterSubViewController : Kestrel::Core::UI::UISubController {
  Engine::Ref<Engine::Text> txtChapter, txtName, txtHighestWave, txtPerfect, txtIBoxReward, txtWaiting, txtCards,
      txtSwept;
  Engine::Ref<Engine::Image> imgCurrentChapterType;
  Engine::Ref<EnemyFigure> imgChapterIcon;
  Engine::Ref<DungeonEnemyItemCtrl> chapterEnemyRoot;
  Engine::Ref<Engine::ToggleGroup> toggleGroup;
  Engine::Ref<Engine::Toggle> toggleNormal, toggleElite;
  Engine::Ref<FeatureLock> eliteLock;
  Engine::Ref<GeneralListAdapter> chapterDropListAdapter;
  Engine::Ref<Engine::Button> btnLeft, btnRight, btnChat, btnBoxRewardIndicator;
  Engine::Ref<ChapterProgressBar> chapterProgressBar;
  Engine::Ref<ResButton> btnChallenge, btnSweep;
  Engine::Ref<Engine::SceneObject> eliteWordEntryRoot;  // its first child is the template
  Engine::Ref<IdleEarningsButton> btnIdleEarnings;
  Engine::Ref<Engine::SceneObject> team, cards;
  Engine::Ref<LobbyCard> waitingHero;
};
BOOST_DESCRIBE_STRUCT(MainChapterSubViewController, (),
                      (txtChapter, txtName, txtHighestWave, txtPerfect, txtIBoxReward, txtWaiting, txtCards, txtSwept,
                       imgCurrentChapterType, imgChapterIcon, chapterEnemyRoot, toggleGroup, toggleNormal, toggleElite,
                       eliteLock, chapterDropListAdapter, btnLeft, btnRight, btnChat, btnBoxRewardIndicator,
                       chapterProgressBar, btnChallenge, btnSweep, eliteWordEntryRoot, btnIdleEarnings, team, cards,
                       waitingHero))

/// The next chapter: its enemies, drops and boxes, and the ways to play it. It redraws itself whenever the chapters
/// change; each time the main screen opens, it selects the latest chapter again.
class MainChapterSubView : public LobbyPart<MainChapterSubViewController> {
 public:
  explicit MainChapterSubView(Engine::Ref<Kestrel::Core::UI::UISubController> controller);
  /// Selects the latest chapter of the current type.
  void Refresh() override;

 private:
  void SelectType(Cfg::ChapterType type);
  void OnRefresh();
  void SetChapterInfo(const Cfg::ChapterCfg& chapter);
  void SetChapterSelection(const Cfg::ChapterCfg& chapter);
  void SetBoxes();
  /// Tells of the best thing in the boxes that wait in an earlier chapter: a hero, if there is one.
  void SetWaiting(int32_t chapterId);
  void SetSweep(const Cfg::ChapterCfg& chapter);
  void SetCards();
  void OnClickBtnIdleEarnings();
  void GameChatBtn();
};

}  // namespace App::Runtime::View
