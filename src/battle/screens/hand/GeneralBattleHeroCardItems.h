#pragma once
#include "battle/cards/Bonds.h"
#include "battle/screens/hand/GeneralHeroCard.h"

namespace App::Runtime::View {

/// The hand as it stands on the wall, with the commander behind it; on the screens of all choices.
class GeneralBattleHeroCardItems : public Engine::Component {
 public:
  Engine::Ref<Engine::SkeletonGraphic> skeletonRole;
  std::vector<Engine::Ref<GeneralHeroCard>> GeneralHeroCardList;  // from the left

  void Show(const HeroPrepareTeamList& heroPrepareTeamList, std::function<void(int)> onClickAction);
  void ShowCommander(const CommanderSetData& commander);
  /// What a choice would make of a place.
  void ShowPart(const HeroPrepare& place, GeneralHeroCard::Part part);
  /// He has just been taken. Answers how many seconds it takes him to land.
  float Land(const HeroPrepareTeamList& heroPrepareTeamList, int heroId) const;
  void ShowStarEffect(const HeroPrepareTeamList& heroPrepareTeamList, int index);
  void StopStarEffect(const HeroPrepareTeamList& heroPrepareTeamList, int index);
  /// What would rise if a hero joined: the cards of that bond shine, the gap shows his rank. Null: nothing special.
  void ShowPreview(const HeroPrepareTeamList& heroPrepareTeamList, const Cfg::HeroCfg* hero,
                   const FetterItemBase* bond);

 private:
  GeneralHeroCard* CardOf(const HeroPrepare& place) const;
};
BOOST_DESCRIBE_STRUCT(GeneralBattleHeroCardItems, (), (skeletonRole, GeneralHeroCardList))

}  // namespace App::Runtime::View
