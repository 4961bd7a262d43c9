#pragma once
#include "battle/cards/Bonds.h"
#include "battle/screens/hand/GeneralHeroCard.h"

namespace App::Runtime::View {

/// The hand as it stands on the wall, with the commander behind it. Every screen with a choice shows it.
class GeneralBattleHeroCardItems : public Engine::Component {
 public:
  Engine::Ref<Engine::SkeletonGraphic> skeletonRole;
  std::vector<Engine::Ref<GeneralHeroCard>> GeneralHeroCardList;  // from the left

  void Show(const HeroPrepareTeamList& heroPrepareTeamList, std::function<void(int)> onClickAction);
  void ShowCommander(const CommanderSetData& commander);
  /// Shows how a choice would affect a place.
  void ShowPart(const HeroPrepare& place, GeneralHeroCard::Part part);
  /// Shows how a hero who has just been taken lands in the hand. Returns how many seconds that lasts.
  float Land(const HeroPrepareTeamList& heroPrepareTeamList, int heroId) const;
  void ShowStarEffect(const HeroPrepareTeamList& heroPrepareTeamList, int index);
  void StopStarEffect(const HeroPrepareTeamList& heroPrepareTeamList, int index);
  /// Shows what would happen if a hero joined: the cards of the bond that he would raise shine, and the gap shows his
  /// rank. Null: shows nothing special.
  void ShowPreview(const HeroPrepareTeamList& heroPrepareTeamList, const Cfg::HeroCfg* hero,
                   const FetterItemBase* bond);

 private:
  GeneralHeroCard* CardOf(const HeroPrepare& place) const;
};
BOOST_DESCRIBE_STRUCT(GeneralBattleHeroCardItems, (), (skeletonRole, GeneralHeroCardList))

}  // namespace App::Runtime::View
