#pragma once
#include <functional>

#include "features/dungeons/secret/SecretScreenData.h"
#include "game/interfaces/details/EnemyData.h"
#include "game/interfaces/items/GeneralItemData.h"

/// Parameters of the small screens of the secret dungeon.
namespace App::Runtime::View {

struct SecretBuffViewParam {
  std::vector<Modules::SecretBuffData> SecretBuffDataList;  // to choose one from
  int32_t Pos = 0;
  std::function<void()> FinishAction;
};

struct SecretBuffIntroViewParam {
  std::vector<Modules::SecretBuffData> secretBuffDataList;  // the ones owned in this run
};

struct SecretEffectViewParam {
  int32_t Pos = 0;
  std::vector<const Cfg::SecretEffectCfg*> SecretEffectDataList;  // to choose one from
  std::function<void()> FinishAction;
};

struct SecretEnemyViewParam {
  std::string titleStr;
  std::vector<Modules::EnemyData> enemyDataDataList;
  std::vector<GeneralItemData> generalItemModelList;
  std::string btnCancelStr;
  std::function<void()> BtnCancelCallback;
  std::string btnSureStr;
  std::function<void()> BtnSureCallback;
};

struct SecretMysteriousShopViewParam {
  int32_t Pos = 0;
};

}  // namespace App::Runtime::View
