#pragma once
#include <set>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/reddots/IRedDotSystem.h"

namespace App::Runtime::Modules {

struct RedDotRule;

/// Each feature decides itself when its dots show: see `GameParts::RedDot`.
class RedDotSystem : public Brook::Runtime::AbstractSystem, public IRedDotSystem, public IClearData {
 public:
  void RefreshRedDot() override;
  void RefreshRedDot(std::string_view path, bool isShow) override;
  /// Hides every dot: the next player may not have what it stands for.
  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  void Refresh(const RedDotRule& rule);

  bool hasFirstInit_ = false;
  std::set<std::string, std::less<>> shown_;  // paths that have shown a dot
};

}  // namespace App::Runtime::Modules
