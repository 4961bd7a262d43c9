#pragma once
#include "config/Shared.h"

namespace Cfg {

/// Colours of texts, each as "#rrggbb".
struct ColorConstantCfg {
  std::string Red, Orange, Purple, Blue, Green, Black, Gray, TipsTextDefaultColor, DarkRed, DarkGreen, Yellow,
      TopAttring;
};
BOOST_DESCRIBE_STRUCT(ColorConstantCfg, (),
                      (Red, Orange, Purple, Blue, Green, Black, Gray, TipsTextDefaultColor, DarkRed, DarkGreen, Yellow,
                       TopAttring))

}  // namespace Cfg
