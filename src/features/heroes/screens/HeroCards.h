#pragma once
#include "ui/kit/HeroItem.h"

namespace App::Runtime::View {

/// A hero as the player has him, for lists. A tap opens his card.
HeroItemData MakeHeroItem(int32_t heroId);

}  // namespace App::Runtime::View
