#pragma once
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class IInfoModel {
 public:
  virtual ~IInfoModel() = default;
};

/// Meant for the game's notices. Still empty, and not registered.
class InfoModel : public Brook::Runtime::AbstractModel, public IInfoModel {};

}  // namespace App::Runtime::Modules
