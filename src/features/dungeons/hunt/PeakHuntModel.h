/*
 * Declares the store behind the hunt's screens and system. It holds the server's info, the
 * pre-selection ranking, the stage selected on screen and the day the info arrived. Stage() is
 * where the competition stands, while CurrentSelectStage() is what the player is looking at, and
 * the two can differ.
 */
#pragma once
#include "features/dungeons/hunt/IPeakHuntModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/ReadyRequest.h"

namespace App::Runtime::Modules {

class PeakHuntModel : public Brook::Runtime::AbstractModel, public IPeakHuntModel, public IClearData {
 public:
  // False until SetData has run today; the ranking alone doesn't make the model ready.
  bool IsReady() const override { return state_.day.IsToday(); }
  void SetData(const Protobuf::GetPeakHuntDungeonInfoResponse& data) override;
  void SetPreselectionRankList(const Protobuf::GetLeaderboardResponse& ranking) override;
  EPeakHuntStage Stage() const override { return static_cast<EPeakHuntStage>(state_.data.current_stage()); }
  EPeakHuntStage CurrentSelectStage() const override { return state_.selected; }
  void SetCurrentSelectStage(EPeakHuntStage stage) override;

  EPeakHuntStageState GetPeakHuntStageState(EPeakHuntStage stage) const override;
  std::pair<std::string, std::string> GetStageTimeStatus(EPeakHuntStage stage) const override;

  const Cfg::PeakHuntDungeonLevelCfg* GetChallengeCfg(EPeakHuntStage stage) const override;
  const Protobuf::PeakHuntStageItem* GetPeakHuntStageItemByStage(EPeakHuntStage stage) const override;

  bool IsCanGetReward(EPeakHuntStage stage) const override;
  std::vector<PeakHuntRoundListItem> GetPeakHuntRoundItemsByStage(EPeakHuntStage stage) const override;
  PeakHuntRoundListItem GetRoundListItemById(EPeakHuntStage stage, int64_t uid) const override;
  LeaderboardData GetPreselectionLeaderboardData() const override;

  void ClearData() override { state_ = {}; }

 protected:
  void OnInit() override;

 private:
  // Everything that belongs to one account sits in this struct, because ClearData resets it with a
  // single assignment. A field placed outside would outlive a logout.
  struct State {
    DayOfData day;
    Protobuf::GetPeakHuntDungeonInfoResponse data;
    LeaderboardData preselection;
    EPeakHuntStage selected{};
  } state_;
};

}  // namespace App::Runtime::Modules
