#pragma once
#include <set>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/reddots/IRedDotSystem.h"

namespace App::Runtime::Modules {

struct RedDotRule;

/// What shows where, each feature says itself: see `GameParts::RedDot`.
class RedDotSystem : public Brook::Runtime::AbstractSystem, public IRedDotSystem, public IClearData {
 public:
  void RefreshRedDot() override;
  void RefreshRedDot(std::string_view path, bool isShow) override;
  /// The next player may not have what some of them stand for.
  void ClearData() override;

 protected:
  void OnInit() override;
  void OnDeinit() override { handlers_.UnregisterAll(); }

 private:
  void Refresh(const RedDotRule& rule);

  bool hasFirstInit_ = false;
  std::set<std::string, std::less<>> shown_;  // at some time
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace App::Runtime::Modules
