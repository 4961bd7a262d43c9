#pragma once
#include "Call.h"

namespace Backend {

/// Translates a Chinese text into the client's language. It is for texts that the client's own tables can't translate,
/// such as news that it requests before it has the tables, and names that appear among those of players.
std::string Translate(const Call& call, std::string_view chinese);

}  // namespace Backend
