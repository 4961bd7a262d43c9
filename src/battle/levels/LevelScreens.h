#pragma once
#include <functional>
#include <string>
#include <vector>

#include "battle/core/EnterBattleEvent.h"

namespace Cfg {
struct JokerCfg;
}

/// What levels open.
namespace Game::Runtime::System::Battle {

/// The screen that a battle is played on; `EnterBattleEvent` names it.
struct NewBattleViewParam {
  std::vector<const Cfg::ChapterWordEntryCfg*> wordEntryList;
  bool isShowLvlInfo = true, isShowTreasure = false, isShowTime = true, isShowChapterEnemy = false;
};

/// "NewBattleResultView"
struct NewBattleResultViewParam {
  bool isSuc = false;
  std::string feat;  // how far it went: said in place of a defeat
  LevelType levelType = LevelType::Normal;
  int32_t chapterId = 0;
  // What modes add to it.
  bool isDragon = false, isPvpArena = false, isPeakBoss = false, isEndlessTrial = false;
  std::string bossDamageStr, bossTreasureStr;
  int32_t highestLayer = 0;
  int32_t curScore = 0, resultScore = 0;
  int32_t wave = 0, point = 0;
  std::function<void()> closeAction;
};

/// "EliteIntroView"
struct EliteIntroViewParam {
  std::function<void()> onClose;
};

/// "CommonSkeletonView": plays an animation once over everything.
struct CommonSkeletonViewParam {
  std::string resKey, animName;
  std::function<void()> onCompleteAction;  // also when it cannot be played
  Engine::Vector2 offsetPos;
  bool isShowMask = false;
};

/// "BattleNewJokerView"
struct BattleNewJokerViewParam {
  std::vector<const Cfg::JokerCfg*> jokerCfgList;
  std::function<void()> closeAction;
};

}  // namespace Game::Runtime::System::Battle
