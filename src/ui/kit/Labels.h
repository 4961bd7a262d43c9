#pragma once
#include "game/core/text/Text.h"

namespace App::Runtime::View {

/// A value after its name, "耐久：12", with the punctuation of the player's language.
template <class Value>
std::string Labelled(std::string_view name, const Value& value) {
  return Text("{0}：{1}", Text(name), value);
}

/// A gain, "攻击力 +12".
template <class Value>
std::string Raised(std::string_view name, const Value& value) {
  return Text("{0} +{1}", Text(name), value);
}

}  // namespace App::Runtime::View
