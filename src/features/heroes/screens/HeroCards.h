#pragma once
#include "ui/kit/HeroItem.h"

namespace App::Runtime::View {

/// The data that lists need to show one of the player's heroes. A tap opens his card.
HeroItemData MakeHeroItem(int32_t heroId);

}  // namespace App::Runtime::View
