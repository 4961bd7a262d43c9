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
  Engine::Ref<Engine::SceneObject> goSkill1Num, jokerCount, imgChapterEnemy, objLvlParent, objTreasureParent, title,
      goPet, objDialog, objTime, objTimeLimit, refreshJokerOpen, refreshJokerClose;
  Engine::Ref<CommonClickListCtrl> wordEntryListCtrl, fetterListCtrl;
  Engine::Ref<Engine::SkeletonGraphic> petSG, skeletonTreasure;
  Engine::Ref<Engine::Image> alarm;
  Engine::Color colorLock;  // of what is locked or spent
};
BOOST_DESCRIBE_STRUCT(NewBattleViewController, (UIController),
                      (btnFetter, btnPause, btnSwitchSpeed, btnSkill1, btnSkill2, btnSkill3, btnSkill4, btnChapterEnemy,
                       btnRefreshJoker, btnJokerSelected, txtWave, txtLvl, txtSpeed, txtDialog, txtDamage,
                       txtTreasureCount, txtTotalDamage, txtTime, txtTimeLimit, txtState, transSliderLvl,
                       transSliderDamage, rectAttackRange, goSkill1Num, jokerCount, imgChapterEnemy, objLvlParent,
                       objTreasureParent, title, goPet, objDialog, objTime, objTimeLimit, refreshJokerOpen,
                       refreshJokerClose, wordEntryListCtrl, fetterListCtrl, petSG, skeletonTreasure, alarm, colorLock))

/// Lies over the field for the whole battle: tells how it stands, and takes what the player does besides his choices.
/// What it opens pauses the battle until it is closed.
class NewBattleView : public BattleScreen<NewBattleViewController, NewBattleViewParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void Listen();

  // Above
  void SetWaveText();
  void OnWaveChange();
  void SetLvl(int lvl);
  void SetSliderLvlProcess(float process);
  void SetSpeed();
  void UpdateTreasureInfo(const BossTresureInfoChangeEvent& event);

  // Skills
  void SetSkill1Icon();
  void OnBtnSkill1Click();
  void SetArtifactSkillIcon();
  void DoSetSkillIcon(Engine::Button& skillBtn, const Engine::SpriteRef& icon, bool isUnlocked, bool canUse);

  // What is in force
  void ShowWordEntryList();
  void ShowFetterList(const FetterList& risen);
  void ShowJokerCount();
  void SetPet();
  void DropPet();  // with the wall that he sits on
  /// Warns once, when the wall first loses health: nothing resists the hits any more.
  void WatchWall();
  void ShowCommanderDialog(float seconds);

  void OnBtnChapterEnemyClick();
  void RefreshJokerBtn();
  void OnBtnRefreshJokerClick();

  float sliderWidth_ = 0, damageWidth_ = 0;  // of full bars
  int lastTreasureCount_ = 0;
  Engine::Timer dialogTimer_;
  Engine::ScopedSubscription wallHurt_, wallFalls_;
};

}  // namespace App::Runtime::View
