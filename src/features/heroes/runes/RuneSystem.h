/*
 * Declares the system behind IRuneSystem, which also serves as a container of attribute bonuses
 * and as a repeated task. The runes and settings themselves live in IRuneModel and are fetched
 * through Model. Kept here is only what a running session needs: whether automatic divination is
 * on, the time scale raised for it and the guards against doubled requests.
 */
#pragma once
#include "features/heroes/runes/IRuneModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/OneAtATime.h"
#include "game/core/attributes/AttrContainerOf.h"
#include "game/core/schedule/IScheduledTask.h"
#include "game/interfaces/heroes/runes/IRuneSystem.h"
#include "net/transport/ApiManager.h"

namespace App::Protobuf {
// Named only by reference below, so this declaration spares users of the header the generated
// protobuf code.
class RuneDivinationResponse;
}

namespace App::Runtime::Modules {

class RuneSystem : public Brook::Runtime::AbstractSystem,
                   public IRuneSystem,
                   public AttrContainerOf<SystemType::Rune>,
                   public IRepeatScheduledTask {
 public:
  bool CanDivination() const override;
  Engine::Task<> Divination(bool isAuto) override;
  bool IsOpeningAutoDivination() const override { return isAuto_; }
  void SetOpenAutoDivinationState(bool state) override;
  void SetTimeScale(int32_t scale) override;
  void SetAutoDivinationOption(Cfg::AutomaticDivinationType type, int32_t option) override;
  void SetAutoDivinationOptionStatus(Cfg::AutomaticDivinationType type) override;
  void ChangeReserveAttrCondition() override;

  void Dress() override;
  void Decompose() override;
  void ChangeDecomposeState(bool state) override;

  int64_t GetAllDressedRuneAttrValue(Cfg::Role::AttrType type) const override;
  std::map<Cfg::Role::AttrType, double> GetAllRuneAttrValue() const override;
  int64_t GetRuneAttrValue(const RuneDbModel* rune, Cfg::Role::AttrType type) const override;

  bool CanUpgrade() const override;
  void DivinerUpgradeStart() override;
  bool CanSpeedUpUpgrade() const override;
  void ReduceDivinerUpgradeLevelTime(int64_t items) override;
  void PopRuneLevelUpGift() override;
  void RefreshTime() override;

  /// In minute 10 of every hour. Screens with a countdown also refresh when it ends.
  std::vector<std::string> CronExpressions() const override { return {"* 10 * * * *"}; }
  // Lets a new day or a finished upgrade be noticed even if no rune screen is open.
  void Execute() override { RefreshTime(); }

 protected:
  void OnInit() override;
  void AddAttrs() override;

 private:
  IRuneModel& Model() const { return *GetModel<IRuneModel>(); }
  void OnDivination(bool isAuto, const Protobuf::RuneDivinationResponse& drawn);
  // Leaves out whether the feature is unlocked, which CanUpgrade adds.
  bool IsReadyToUpgrade() const;

  // Separate from IsOpenAutoDivination in the record, and not sent to the server.
  bool isAuto_ = false;
  // Zero means that there is nothing of its own to reset.
  float raisedTo_ = 0;  // the time scale that this system has set
  // One guard for each kind of request, so an open question about the new day doesn't hold up a
  // draw or the end of an upgrade.
  OneAtATime drawing_, askingForDay_, askingForEnd_;
};

}  // namespace App::Runtime::Modules
