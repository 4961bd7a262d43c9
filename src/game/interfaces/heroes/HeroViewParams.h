#pragma once
#include "game/interfaces/heroes/HeroDbModel.h"
#include "game/interfaces/items/GeneralItemData.h"

/// Parameters of the heroes' screens that other features open by name.
namespace App::Runtime::View {

/// Opens `HeroTipsView`, the card of one hero.
struct HeroTipsViewParam {
  int32_t HeroId = 0;
  bool OnlyShowStar = false;  // shows the hero as in a battle: only with `StarLevel` and the skills of his stars
  int32_t StarLevel = 0;
  bool HideUpgradeButton = false;
  std::function<void()> OnClickCustomButton;  // shows an additional button if set
  std::string CustomButtonText;
  std::function<void()> OnClose;
};

/// Additions to the tips of a hero that an item cell opens. By default, it hides the button to upgrade him.
struct HeroItemTipsExtraData : ItemTipsExtraData {
  bool HideUpgradeButton = true;
  std::function<void()> OnClickCustomButton;
  std::string CustomButtonText;
};

/// Opens `HeroSkinTipsView`, which shows a skin in each suit.
struct HeroSkinViewParam {
  int32_t HeroId = 0;
  int32_t SkinId = 0;
};

/// Opens the screens about bonds.
struct HeroBondViewParam {
  std::function<void()> OnClose;  // set by battles, where there are no rewards
};

/// Opens `HeroBondTipsView`, which explains one bond.
struct HeroBondTipsViewParam {
  float OffsetY = -100;
  Cfg::HeroBondType HeroBondType{};
  int32_t ActiveIndex = -1;  // the step that a battle has reached, from 0
  std::function<void()> OnCloseAction;
  bool ShowReward = false;
  int32_t Awakened = 0;
};

/// Opens `CommanderUpgradeAwakenBondView`, which shows what an awakening has changed.
struct CommanderUpgradeAwakenBondViewParam {
  std::vector<Modules::HeroBondDbModel> Items;
  std::vector<std::string> Texts;
  Cfg::HeroBondType Config{};
};

}  // namespace App::Runtime::View
