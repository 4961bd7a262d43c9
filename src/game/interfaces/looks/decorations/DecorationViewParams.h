#pragma once
#include "game/interfaces/looks/decorations/DecorationData.h"

namespace App::Runtime::View {

/// Opens "DecorationView", the heroes' wardrobe.
struct DecorationViewParam {
  Modules::DecorationType DecorationType = Modules::DecorationType::Clothes;  // the tab to show first
  int32_t HeroId = 0;                                                         // 0 means the first one who has clothes
};
struct DecorationSubViewParam {
  Modules::DecorationType DecorationType{};
  int32_t HeroId = 0;
};
struct DecorationUpStarViewParam {
  Modules::DecorationDataInfo DataInfo;
};
struct DecorationTipViewParam {
  int32_t ItemId = 0;
};

}  // namespace App::Runtime::View
