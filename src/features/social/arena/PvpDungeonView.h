#pragma once
#include "features/social/leaderboard/LeaderboardMainFrame.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

/// Shows the currencies of the arena.
void ShowArenaResources(GeneralResBar& bar);

struct PvpDungeonViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<LeaderboardHerosCtrl> heros;
  Engine::Ref<LeaderboardRankInfoCtrl> rankInfo;
  Engine::Ref<LeaderboardViewListAdapter> list;
  Engine::Ref<LeaderboardContentItemCtrl> self;
  Engine::Ref<GeneralButton> btnLineup, btnRefresh;
  Engine::Ref<GeneralBack> back;
};
BOOST_DESCRIBE_STRUCT(PvpDungeonViewController, (UIController),
                      (resBar, title, heros, rankInfo, list, self, btnLineup, btnRefresh, back))

/// The arena: the top three players, three opponents, and the player himself.
class PvpDungeonView : public Screen<PvpDungeonViewController>, public GameController {
 public:
  // The players on the podium leave it while another screen lies over this one.
  void OnFocus() override { Ui().heros->Object().SetActive(true); }
  void OnBlur() override { Ui().heros->Object().SetActive(false); }

 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
  void Draw(const Modules::LeaderboardData& board);
  void OnSelect(Cfg::FeatureType type);
};

}  // namespace App::Runtime::View
