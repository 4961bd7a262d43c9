/*
 * Joins the talent requests with the player's attributes: as an attribute container, the system
 * supplies the values of the learnt talents through AddAttrs. The learnt ids themselves stay in
 * ITalentModel, which is fetched on each use.
 */
#pragma once
#include "features/heroes/talents/ITalentModel.h"
#include "features/heroes/talents/ITalentSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/attributes/AttrContainerOf.h"

namespace App::Runtime::Modules {

class TalentSystem : public Brook::Runtime::AbstractSystem,
                     public ITalentSystem,
                     public AttrContainerOf<SystemType::Talent> {
 public:
  Engine::Task<> ActiveTalent(int32_t id) override;
  bool IsCanActive() const override;
  bool IsCanActive(int32_t id) const override;

 protected:
  void OnInit() override;
  void AddAttrs() override;

 private:
  ITalentModel& Model() const { return *GetModel<ITalentModel>(); }
};

}  // namespace App::Runtime::Modules
