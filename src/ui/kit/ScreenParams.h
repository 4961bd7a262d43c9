#pragma once
#include "config/Enumerations.h"

/// Parameters of screens that pieces of the kit open by name.
namespace App::Runtime::View {

/// Opens the shop on one of its pages.
struct ShopViewParam {
  Cfg::Shop::ShopTagType Type{};
};

}  // namespace App::Runtime::View
