#pragma once
#include <functional>
#include <string>
#include <vector>

#include "battle/core/EnterBattleEvent.h"

namespace Cfg {
struct JokerCfg;
}

/// Parameters of the screens that levels open.
namespace Game::Runtime::System::Battle {

/// The screen of the battle itself. Its name is in `EnterBattleEvent`.
struct NewBattleViewParam {
  std::vector<const Cfg::ChapterWordEntryCfg*> wordEntryList;
  bool isShowLvlInfo = true, isShowTreasure = false, isShowTime = true, isShowChapterEnemy = false;
};

/// "NewBattleResultView"
struct NewBattleResultViewParam {
  bool isSuc = false;
  LevelType levelType = LevelType::Normal;
  int32_t chapterId = 0;
  // Additions of some modes.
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

/// "CommonSkeletonView": plays an animation once, over the battle.
struct CommonSkeletonViewParam {
  std::string resKey, animName;
  std::function<void()> onCompleteAction;  // also called when it cannot be played
  Engine::Vector2 offsetPos;
  bool isShowMask = false;
};

/// "BattleNewJokerView"
struct BattleNewJokerViewParam {
  std::vector<const Cfg::JokerCfg*> jokerCfgList;
  std::function<void()> closeAction;
};

}  // namespace Game::Runtime::System::Battle
