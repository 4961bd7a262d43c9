#pragma once
#include <cstdint>
#include <vector>

namespace App::Runtime::Modules {

/// The heroes who fought in the player's last battle, by their ids; whoever did most comes first. It stays on the
/// device, and each account has its own.
std::vector<int32_t> LastTeam();
void SetLastTeam(const std::vector<int32_t>& heroes);

}  // namespace App::Runtime::Modules
