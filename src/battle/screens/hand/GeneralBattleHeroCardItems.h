#pragma once
#include "battle/cards/Bonds.h"
#include "battle/screens/hand/GeneralHeroCard.h"

namespace App::Runtime::View {

/// The hand as it stands on the wall, with the commander behind it. Every screen with a choice shows it.
class GeneralBattleHeroCardItems : public Engine::Component {
 public:
  Engine::Ref<Engine::SkeletonGraphic> skeletonRole;
  std::vector<Engine::Ref<GeneralHeroCard>> GeneralHeroCardList;  // from the left

  void Show(const Fight::HeroPrepareTeamList& heroPrepareTeamList, std::function<void(int)> onClickAction);
  void ShowCommander(const Fight::CommanderSetData& commander);
  /// Shows how a choice would affect a place.
  void ShowPart(const Fight::HeroPrepare& place, GeneralHeroCard::Part part, std::string outlook = {}) const;
  /// Shows how the card that has changed since `before` lands in the hand. Returns how many seconds that lasts.
  float Land(const Fight::HeroPrepareTeamList::Places& before,
             const Fight::HeroPrepareTeamList& heroPrepareTeamList) const;
  /// Shows how cards have changed since `before`, or that the chosen one hasn't. Returns how many seconds that lasts.
  float ShowChanges(const Fight::HeroPrepareTeamList::Places& before,
                    const Fight::HeroPrepareTeamList& heroPrepareTeamList, std::optional<int> chosen) const;
  void ShowStarEffect(const Fight::HeroPrepareTeamList& heroPrepareTeamList, int index);
  void StopStarEffect(const Fight::HeroPrepareTeamList& heroPrepareTeamList, int index);
  /// Shows what would happen if a hero joined: the cards of the bond that he would raise shine, and the gap shows his
  /// rank. Null: shows nothing special.
  void ShowPreview(const Fight::HeroPrepareTeamList& heroPrepareTeamList, const Cfg::HeroCfg* hero,
                   const Fight::FetterItemBase* bond);

 private:
  GeneralHeroCard* CardOf(const Fight::HeroPrepare& place) const;
};
BOOST_DESCRIBE_STRUCT(GeneralBattleHeroCardItems, (), (skeletonRole, GeneralHeroCardList))

}  // namespace App::Runtime::View
