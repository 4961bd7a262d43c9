/*
 * Pairs a struct of references to the widgets with the class that shows the result through them;
 * `RecordScreen` takes that struct and the type of the battle's result as template arguments. The
 * struct's fields are listed a second time for Boost.Describe, so both lists have to change
 * together. Showing the drops, claiming and asking for a rating return tasks, so they can take
 * longer than one call, and the view's own state is just a timer and a flag.
 */
#pragma once
#include "battle/levels/LevelScreens.h"
#include "battle/screens/frame/StatisticsViewCtrl.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/ListAdapter.h"

namespace Cfg {
// Only a reference to it is passed here, so a declaration is enough and the config header stays
// out of this one.
struct ChapterCfg;
}

namespace App::Runtime::View {

struct NewBattleResultController : UIController {
  Engine::Ref<GeneralButton> genBtnDouble, genBtnOne, genBtnCommonOne;
  Engine::Ref<Engine::SkeletonGraphic> skeletonSucess, skeletonFail;
  Engine::Ref<Engine::SceneObject> BossAccount, PeakBossAccount, PvpArenaResult, EndlessTrials, buttons,
      NormalBottomParent, CommonBottomParent, recommendPanel, adviceNow, adviceLater, roomForAdvice, victory, defeat;
  Engine::Ref<Engine::Text> txtTodayLeftDoubleTimes, txtBossDamageValue, txtBossTreasureValue, txtHigestValue,
      txtPeakBossDamageValue, txtCurEloScore, txtCurResultEloScore, txtWave, txtPoint, txtWallHP, txtChapter,
      txtRecommendHero, txtRecommendBond, txtMeantPower, txtNextChest, txtRewards;
  Engine::Ref<Engine::Image> wallHP, recommendHeroImage, recommendBondImage, laterHeroImage, laterBondImage;
  Engine::Ref<GeneralListAdapter> generalListAdapter;
  Engine::Ref<StatisticsViewCtrl> statisticsViewCtrl;
};
// Code that walks the fields through Boost.Describe sees just the names in this list. A field
// added above but not here compiles, yet stays invisible to it.
BOOST_DESCRIBE_STRUCT(NewBattleResultController, (UIController),
                      (genBtnDouble, genBtnOne, genBtnCommonOne, skeletonSucess, skeletonFail, BossAccount,
                       PeakBossAccount, PvpArenaResult, EndlessTrials, buttons, NormalBottomParent, CommonBottomParent,
                       recommendPanel, adviceNow, adviceLater, roomForAdvice, victory, defeat, txtTodayLeftDoubleTimes,
                       txtBossDamageValue, txtBossTreasureValue, txtHigestValue, txtPeakBossDamageValue, txtCurEloScore,
                       txtCurResultEloScore, txtWave, txtPoint, txtWallHP, txtChapter, txtRecommendHero,
                       txtRecommendBond, txtMeantPower, txtNextChest, txtRewards, wallHP, recommendHeroImage,
                       recommendBondImage, laterHeroImage, laterBondImage, generalListAdapter, statisticsViewCtrl))

/// The result of a battle and its rewards, which an advert doubles. The player claims them to leave.
class NewBattleResultView : public RecordScreen<NewBattleResultController, Fight::NewBattleResultViewParam>,
                            public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;
  // Empty on purpose of the override: a click on the mask area does nothing here.
  void OnClickMaskArea() override {}

 private:
  void ShowMode();
  void ShowRecommendation();
  /// Says how much of the wall has to remain next time for one more of the chapter's chests.
  void ShowNextChest(const Cfg::ChapterCfg& chapter);
  Engine::Task<> ShowDrops();
  void ClaimDouble();
  void StartClaim(bool isDouble);
  Engine::Task<> Claim(bool isDouble);
  void Leave();
  // Static and without arguments, so it gets no `this` and can't rely on the view still being
  // there.
  static Engine::Task<> AskRating();

  Engine::Timer firstLook_;  // until the buttons appear
  bool isClaiming_ = false;  // only one request at a time
};

}  // namespace App::Runtime::View
