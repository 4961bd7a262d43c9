#pragma once
#include "features/heroes/HeroDbModel.h"
#include "game/core/items/GeneralItemData.h"

namespace Cfg {
struct HeroBondCfg;
}

/// Parameters of the heroes' screens that others open by name.
namespace App::Runtime::View {

/// Of `HeroTipsView`, the card of one hero.
struct HeroTipsViewParam {
  int32_t HeroId = 0;
  bool OnlyShowStar = false;  // as the hero stands in a battle: with `StarLevel` and its skills, nothing else
  int32_t StarLevel = 0;
  bool HideUpgradeButton = false;
  std::function<void()> OnClickCustomButton;  // a button of the opener's, if set
  std::string CustomButtonText;
  std::function<void()> OnClose;
};

/// What an item cell can add to the tips of a hero. By itself it takes away the button to upgrade him.
struct HeroItemTipsExtraData : ItemTipsExtraData {
  bool HideUpgradeButton = true;
  std::function<void()> OnClickCustomButton;
  std::string CustomButtonText;
};

/// Of `HeroSkinTipsView`, which shows a skin in each suit.
struct HeroSkinViewParam {
  int32_t HeroId = 0;
  int32_t SkinId = 0;
};

/// Of the bonds' own screens.
struct HeroBondViewParam {
  std::function<void()> OnClose;  // set by battles, where there are no rewards
};

/// Of `HeroBondTipsView`, which explains one bond.
struct HeroBondTipsViewParam {
  float OffsetY = -100;
  Cfg::HeroBondType HeroBondType{};
  int32_t ActiveIndex = -1;  // the step that a battle has reached, from 0
  std::function<void()> OnCloseAction;
  bool ShowReward = false;
  int32_t Awakened = 0;
};

/// Of `CommanderUpgradeAwakenBondView`, which tells what an awakening has brought.
struct CommanderUpgradeAwakenBondViewParam {
  std::vector<Modules::HeroBondDbModel> Items;
  std::vector<std::string> Texts;
  Cfg::HeroBondType Config{};
};

}  // namespace App::Runtime::View
