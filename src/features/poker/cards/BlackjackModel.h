#pragma once
#include <vector>

#include "features/poker/cards/PlayingCard.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class IBlackjackModel {
 public:
  virtual ~IBlackjackModel() = default;
};

/// Stores cards beyond the end of a game. Unused: the present games keep their cards themselves.
class BlackjackModel : public Brook::Runtime::AbstractModel, public IBlackjackModel {
 public:
  int32_t GetHeroTotalLevel() const { return 0; }

  std::vector<PlayingCard> CardDb;

 protected:
  void OnInit() override { CardDb.clear(); }
};

}  // namespace App::Runtime::Modules
