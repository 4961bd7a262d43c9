#pragma once
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/core/attributes/IAttrSystem.h"

namespace App::Runtime::Modules {

/// The base of systems with a share in the player's attributes. They only say what their feature gives:
///
///   class TalentSystem : public AttrContainerOf<SystemType::Talent> { void AddAttrs() override; … };
template <SystemType Type>
class AttrContainerOf : public IAttrContainer {
 public:
  Modules::SystemType SystemType() const override { return Type; }
  const AllAttrsCtrl& AttrContainer() const override { return attrs_; }
  void RefreshAttrContainer() override {
    attrs_ = AllAttrsCtrl::WithAllAttrs();
    if (!attrs_.AllAttrs().empty()) AddAttrs();  // otherwise the tables aren't loaded yet
  }

 protected:
  /// Adds what the feature gives to `attrs_`, where everything is 0.
  virtual void AddAttrs() = 0;
  AllAttrsCtrl attrs_;
};

}  // namespace App::Runtime::Modules
