#pragma once
#include "battle/cards/CardEvents.h"
#include "battle/levels/LevelScreens.h"
#include "battle/screens/BattleScreen.h"
#include "battle/screens/hud/CommonClickListCtrl.h"

namespace App::Runtime::View {

struct NewBattleViewController : UIController {
  Engine::Ref<Engine::Button> btnFetter, btnPause, btnSwitchSpeed, btnSkill1, btnSkill2, btnSkill3, btnSkill4,
      btnChapterEnemy, btnRefreshJoker, btnJokerSelected;
  Engine::Ref<Engine::Text> txtWave, txtLvl, txtSpeed, txtDialog, txtDamage, txtTreasureCount, txtTotalDamage, txtTime,
      txtTimeLimit, txtState;
  Engine::Ref<Engine::RectTransform> transSliderLvl, transSliderDamage, rectAttackRange;
  Engine::Ref<Engine::SceneObject> goSkill1Num, jokerCount, imgChapterEnemy, objLvlParent, objTreasureParent, nextCard,
      title, goPet, objDialog, objTime, objTimeLimit, refreshJokerOpen, refreshJokerClose;
  Engine::Ref<CommonClickListCtrl> wordEntryListCtrl, fetterListCtrl;
  Engine::Ref<Engine::SkeletonGraphic> petSG, skeletonTreasure;
  Engine::Ref<Engine::Image> alarm;
  Engine::Color colorLock;  // for anything that is locked or used up
};
BOOST_DESCRIBE_STRUCT(NewBattleViewController, (UIController),
                      (btnFetter, btnPause, btnSwitchSpeed, btnSkill1, btnSkill2, btnSkill3, btnSkill4, btnChapterEnemy,
                       btnRefreshJoker, btnJokerSelected, txtWave, txtLvl, txtSpeed, txtDialog, txtDamage,
                       txtTreasureCount, txtTotalDamage, txtTime, txtTimeLimit, txtState, transSliderLvl,
                       transSliderDamage, rectAttackRange, goSkill1Num, jokerCount, imgChapterEnemy, objLvlParent,
                       objTreasureParent, nextCard, title, goPet, objDialog, objTime, objTimeLimit, refreshJokerOpen,
                       refreshJokerClose, wordEntryListCtrl, fetterListCtrl, petSG, skeletonTreasure, alarm, colorLock))

/// The battle's own screen, above the field: it shows the state of the battle, and has the player's buttons. Screens
/// that it opens pause the battle until they close.
class NewBattleView : public BattleScreen<NewBattleViewController, Fight::NewBattleViewParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void Listen();

  // The top of the screen
  void SetWaveText();
  void OnWaveChange();
  void SetLvl(int lvl);
  void SetSliderLvlProcess(float process);
  void SetSpeed();
  void UpdateTreasureInfo(const Fight::BossTresureInfoChangeEvent& event);

  // Skills
  /// Shows the ultimate until it is spent.
  void SetSkill1Icon();
  void OnBtnSkill1Click();
  void SetArtifactSkillIcon();
  void DoSetSkillIcon(Engine::Button& skillBtn, const Engine::SpriteRef& icon, bool isUnlocked, bool canUse);

  // Rules and bonds in effect
  void ShowWordEntryList();
  void ShowFetterList(const Fight::FetterList& risen);
  void ShowJokerCount();
  void SetPet();
  void DropPet();  // it falls with the wall that it sits on
  /// Sounds the alarm when the wall first loses HP, and again after each further fifth.
  void WatchWall();
  void ShowCommanderDialog(float seconds);

  void OnBtnChapterEnemyClick();
  void RefreshJokerBtn();
  void OnBtnRefreshJokerClick();

  float sliderWidth_ = 0, damageWidth_ = 0;  // when they are full
  int lastTreasureCount_ = 0;
  Engine::Timer dialogTimer_;
  Engine::ScopedSubscription wallHurt_, wallFalls_;
};

}  // namespace App::Runtime::View
