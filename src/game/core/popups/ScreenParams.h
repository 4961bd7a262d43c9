#pragma once
#include "config/Enumerations.h"

/// Parameters of screens that others open by name, from any floor.
namespace App::Runtime::View {

/// Opens the shop on one of its pages.
struct ShopViewParam {
  Cfg::Shop::ShopTagType Type{};
};

}  // namespace App::Runtime::View
