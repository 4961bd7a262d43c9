#pragma once
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class IInfoModel {
 public:
  virtual ~IInfoModel() = default;
};

/// For notices of the game. It has none yet, and isn't registered.
class InfoModel : public Brook::Runtime::AbstractModel, public IInfoModel {
 protected:
  void OnInit() override {}
};

}  // namespace App::Runtime::Modules
