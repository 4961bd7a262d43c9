#include "game/core/text/TimeText.h"

#include <fmt/format.h>

#include "game/core/text/LocalModel.h"

namespace App::Runtime {

std::string FormatTimeDifference(Kestrel::Core::Utils::TimeSpan span) {
  std::string text;
  auto add = [&](int64_t value, std::string_view unit) {
    if (value > 0) text += fmt::format("{}{}{}", text.empty() ? "" : " ", value, LocalModel::SwitchLanguage(unit));
  };
  add(span.Days(), "天");
  add(span.Hours(), "时");
  add(span.Minutes(), "分");
  add(span.Seconds(), "秒");
  return text;
}

}  // namespace App::Runtime
