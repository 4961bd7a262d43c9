/*
 * Draws a hero card from the config tables and, if the player has the hero, from his own progress.
 * One id may name a hero or its fragment item, and the same card serves for drops, owned heroes
 * and those not owned yet. `Set` first finds the hero's row, then draws what depends on the row
 * alone, and last shows or hides the parts for each of these cases.
 */
#include "ui/kit/HeroItem.h"

#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"
#include "engine/base/Describe.h"
#include "game/core/text/Text.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

std::string RankText(Cfg::HeroJobType rank) {
  auto number = static_cast<int32_t>(rank);
  // Ranks up to 10 are shown as digits, higher ones by the name of their enumerator.
  return number > 10 ? std::string(Engine::EnumName(rank)) : std::to_string(number);
}

Cfg::SpriteAtlasData DeskOf(Cfg::HeroAttrType suit) {
  static constexpr std::array desks = {"DeskSky", "DeskWine", "DeskSea", "DeskEarth"};
  // The order of `desks` must follow the values of `HeroAttrType`; `at` throws for a suit outside
  // the four.
  return {"Growth", desks.at(static_cast<size_t>(suit))};
}

void HeroItem::Set(const HeroItemData& data) {
  const auto& tables = Rows();
  const Cfg::HeroCfg* hero = tables.TbHero.GetOrDefault(data.HeroOrFragmentCfgId);
  // Settled before the search below, which fills `hero` for fragments too.
  bool fragment = !hero;
  // Runs through the table for the hero that the fragment belongs to. The test of `!hero` keeps a
  // direct hit, or else the first match.
  for (const Cfg::HeroCfg& row : tables.TbHero.DataList())
    if (!hero && row.FragmentItemId == data.HeroOrFragmentCfgId) hero = &row;
  redDotListener->UpdateListener(data.RedDotPath);
  if (!hero) return;

  const auto& suit = tables.TbAttrCommonConstant.Get(hero->Attr);
  ShowSprite(*imgBg, FindSprite(suit.HeroBg));
  for (auto& flag : {imgFlag, imgFlag2}) ShowSprite(*flag, FindSprite(hero->CornerFlag));
  txtRank->text = RankText(hero->Job);
  ShowSprite(*imgQuality, FindSprite(tables.TbQualityConstant.Get(hero->Quality).FlagIcon));

  // Null for a drop even if the player has the hero, so a drop shows no level, progress or
  // awakening. It points into `data` and is used only during this call.
  const HeroItemData::Owned* owned = data.FromDrop || !data.Hero ? nullptr : &*data.Hero;
  // A skin replaces the hero's own figure and has one variant for each suit, picked by the suit's
  // value.
  if (data.Skin)
    PlayFigure(*sgIcon, data.Skin->SpineRes, data.SkinAnimation,
               data.Skin->HeroSkinName.at(static_cast<size_t>(hero->Attr)));
  else
    PlayFigure(*sgIcon, hero->SpineRes, "idle", hero->Skin);

  imgAwaken->Object().SetActive(owned && owned->Awakened > 0);
  // Awakening 1 gets the first frame, 2 and above the second.
  if (owned && owned->Awakened > 0)
    ShowSprite(*imgAwaken, FindSprite(owned->Awakened > 1 ? suit.HeroAwkenTwoKuangBg : suit.HeroAwkenOneKuangBg));
  // Switches the label's parent, so that whatever surrounds the level goes with it.
  txtLevel->Object().Parent()->SetActive(owned != nullptr);
  progressBar->Object().SetActive(owned != nullptr);
  if (owned) {
    txtLevel->text = std::to_string(owned->Level);
    progressBar->Set(owned->Fragments, owned->NextLevelFragments);
    // 20 of 20 fragments turn the bar gold, 19 of 20 leave it blue.
    bool isFull = owned->Fragments >= owned->NextLevelFragments;
    ShowSprite(*progressBar->imgProgress, FindSprite(Cfg::SpriteAtlasData{"Common", isFull ? "BarGold" : "BarBlue"}));
  }
  tNotOwned->SetActive(!owned && !data.FromDrop);
  goNew->SetActive(data.FromDrop && data.IsNew);
  // Only a drop whose id was a fragment item shows an amount; a whole hero has none.
  txtFragment->Object().SetActive(data.FromDrop && fragment);
  txtFragment->text = Text("x{0}", data.Fragment);
  Object().GetOrAdd<Engine::Button>().SetClick(data.OnClick);
}

}  // namespace App::Runtime::View
