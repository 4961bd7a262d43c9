#pragma once
#include "Call.h"

namespace Backend {

/// A Chinese text in the language that the client speaks: what its own text table can't translate, such as news that
/// it asks for before it has the tables, and names that stand beside those of players.
std::string Words(const Call& call, std::string_view chinese);

}  // namespace Backend
