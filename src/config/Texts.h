#pragma once
#include "config/Shared.h"

namespace Cfg {

/// A text of the game in every language, found by how code and tables write it.
struct TextTable {
  std::string Key, OriginText, Eng, FTC, JP, SPA, ITA, GER, KO, FR, RU, POR;
};
BOOST_DESCRIBE_STRUCT(TextTable, (), (Key, OriginText, Eng, FTC, JP, SPA, ITA, GER, KO, FR, RU, POR))

/// How a price reads, found by a product's id or by an amount. Mind the order of the languages.
struct LocalMoneyCfg {
  std::string Id, Chn, Eng, FTC, ITA, GER, FR, SPA, JP, KO, RU, POR;
};
BOOST_DESCRIBE_STRUCT(LocalMoneyCfg, (), (Id, Chn, Eng, FTC, ITA, GER, FR, SPA, JP, KO, RU, POR))

struct ExChangeRateCfg {
  int32_t Id = 0;
  float Eng = 0, Thai = 0, Vie = 0, IDR = 0, SGD = 0, MYR = 0, VND = 0, KHR = 0, JPA = 0, KOR = 0, SPA = 0, GER = 0,
        ITA = 0, RUS = 0, ARA = 0, POR = 0;
};
BOOST_DESCRIBE_STRUCT(ExChangeRateCfg, (),
                      (Id, Eng, Thai, Vie, IDR, SGD, MYR, VND, KHR, JPA, KOR, SPA, GER, ITA, RUS, ARA, POR))

}  // namespace Cfg
