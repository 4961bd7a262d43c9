/*
 * Keeps the team as JSON text in the device's preferences, under a key made from the player's id.
 */
#include "game/core/player/LastTeam.h"

#include "engine/base/Json.h"
#include "framework/base/runtime/PlayerPrefs.h"
#include "game/core/GameArchitecture.h"
#include "game/core/player/IPlayerModel.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Storage::PlayerPrefs;

static std::string Key() {
  auto player = GameArchitecture::Interface().GetModel<IPlayerModel>();
  // Player 42 gets "LastTeam42"; without a player model the id is 0.
  return fmt::format("LastTeam{}", player ? player->PlayerId() : 0);
}

std::vector<int32_t> LastTeam() {
  // Text that can't be read as a list of numbers gives an empty team.
  return Engine::Json::TryRead<std::vector<int32_t>>(PlayerPrefs::GetString(Key())).value_or(std::vector<int32_t>());
}

void SetLastTeam(const std::vector<int32_t>& heroes) { PlayerPrefs::SetString(Key(), Engine::Json::Text(heroes)); }

}  // namespace App::Runtime::Modules
