#pragma once
#include <cstdint>

#include "engine/base/Describe.h"

namespace App::Runtime {

/// The numbers are those of the stored setting "Language".
enum class LanguageType : int32_t {
  No = -1,
  Chs = 0,  // simplified Chinese, which code and tables are written in
  Eng = 1,
  JP = 2,
  KOR = 3,
  SPA = 4,
  FTC = 5,  // traditional Chinese
  ITA = 6,
  GER = 7,
  FR = 8,
  RU = 9,
  POR = 10
};
BOOST_DESCRIBE_ENUM(LanguageType, No, Chs, Eng, JP, KOR, SPA, FTC, ITA, GER, FR, RU, POR)

/// The player has picked a language: screens that stay open update their texts.
struct LanguageChangeEvent {
  LanguageType Language{};
};

}  // namespace App::Runtime
