#pragma once
#include "features/defenses/wall/IDefensiveWallSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/core/attributes/IAttrSystem.h"

namespace App::Runtime::Modules {

class DefensiveWallSystem final : public Brook::Runtime::AbstractSystem,
                                  public IDefensiveWallSystem,
                                  public IAttrContainer {
 public:
  const Cfg::DefensiveWallCfg& GetCfg() const override;

  Modules::SystemType SystemType() const override { return Modules::SystemType::DefensiveWall; }
  const AllAttrsCtrl& AttrContainer() const override { return attrs_; }
  void RefreshAttrContainer() override;

 protected:
  void OnInit() override;

 private:
  AllAttrsCtrl attrs_;
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace App::Runtime::Modules
