#pragma once
#include "features/heroes/talents/ITalentModel.h"
#include "features/heroes/talents/ITalentSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/core/attributes/IAttrSystem.h"

namespace App::Runtime::Modules {

class TalentSystem : public Brook::Runtime::AbstractSystem, public ITalentSystem, public IAttrContainer {
 public:
  Engine::Task<> ActiveTalent(int32_t id) override;
  bool IsCanActive() const override;
  bool IsCanActive(int32_t id) const override;

  Modules::SystemType SystemType() const override { return Modules::SystemType::Talent; }
  const AllAttrsCtrl& AttrContainer() const override { return attrs_; }
  void RefreshAttrContainer() override;

 protected:
  void OnInit() override;
  void OnDeinit() override { handlers_.UnregisterAll(); }

 private:
  ITalentModel& Model() const { return *GetModel<ITalentModel>(); }

  AllAttrsCtrl attrs_;
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace App::Runtime::Modules
