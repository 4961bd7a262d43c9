#pragma once
#include <string>

#include "game/core/text/Markup.h"

namespace Cfg::Role {
enum class AttrType : int32_t;
}

/// How screens speak of attributes.
namespace App::Runtime::View {

/// In the player's language; empty for an attribute that the tables lack.
std::string AttrName(Cfg::Role::AttrType type);
/// "12.5%" or "120", and the same with a plus.
std::string AttrValue(Cfg::Role::AttrType type, int64_t value);
std::string AttrGain(Cfg::Role::AttrType type, int64_t value);

/// For what the player has reached, gets or can pay, and for what he lacks.
std::string InGreen(std::string_view text);
std::string InRed(std::string_view text);

}  // namespace App::Runtime::View
