#pragma once
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/kit/FeatureLock.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/ResButton.h"
#include "ui/main/lobby/ChapterProgressBar.h"
#include "ui/main/lobby/IdleEarningsButton.h"
#include "ui/main/lobby/LobbyPart.h"

namespace Cfg {
struct HeroCfg;
}
namespace App::Runtime::Modules {
struct ChapterData;
}

namespace App::Runtime::View {

/// A hero's card in the fan of the main screen.
class LobbyCard : public Engine::Component {
 public:
  Engine::Ref<Engine::SkeletonGraphic> sgHero;
  Engine::Ref<Engine::Image> imgRank, imgSuit;
  void Set(const Cfg::HeroCfg& hero);
};
BOOST_DESCRIBE_STRUCT(LobbyCard, (), (sgHero, imgRank, imgSuit))

struct MainChapterSubViewController : Kestrel::Core::UI::UISubController {
  Engine::Ref<Engine::Text> txtChapter, txtName, txtHighestWave, txtPerfect, txtIBoxReward;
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
  Engine::Ref<Engine::SceneObject> cards;
};
BOOST_DESCRIBE_STRUCT(MainChapterSubViewController, (),
                      (txtChapter, txtName, txtHighestWave, txtPerfect, txtIBoxReward, imgCurrentChapterType,
                       imgChapterIcon, chapterEnemyRoot, toggleGroup, toggleNormal, toggleElite, eliteLock,
                       chapterDropListAdapter, btnLeft, btnRight, btnChat, btnBoxRewardIndicator, chapterProgressBar,
                       btnChallenge, btnSweep, eliteWordEntryRoot, btnIdleEarnings, cards))

/// The chapter that comes next: its enemies, drops and boxes, and the ways to play it. It draws itself anew whenever
/// the chapter system tells of a change; each return to the main screen leads back to the latest chapter.
class MainChapterSubView : public LobbyPart<MainChapterSubViewController> {
 public:
  explicit MainChapterSubView(Engine::Ref<Kestrel::Core::UI::UISubController> controller);
  /// Chooses the latest chapter of the present type.
  void Refresh() override;

 private:
  void SelectType(Cfg::ChapterType type);
  void OnRefresh();
  void SetChapterInfo(const Cfg::ChapterCfg& chapter);
  void SetChapterSelection(const Cfg::ChapterCfg& chapter);
  void SetBoxes();
  void SetSweep(const Cfg::ChapterCfg& chapter);
  void SetCards();
  void OnClickBtnIdleEarnings();
  void GameChatBtn();
};

}  // namespace App::Runtime::View
