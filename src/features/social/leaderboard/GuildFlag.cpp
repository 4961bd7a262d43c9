/*
 * Draws a guild's flag by table row or by sprite, and makes it clickable if an action is given.
 */
#include "features/social/leaderboard/GuildFlag.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void GuildFlag::SetFlag(int32_t flagId, std::function<void()> action) {
  if (const auto* row = Rows().TbGuildIcon.GetOrDefault(flagId)) ShowSprite(*imgFlag, FindSprite(row->IconData));
  SetAction(std::move(action));
}

void GuildFlag::SetFlag(const Cfg::SpriteAtlasData& sprite, std::function<void()> action) {
  ShowSprite(*imgFlag, FindSprite(sprite));
  SetAction(std::move(action));
}

void GuildFlag::ShowFlag(int32_t flagId) {
  // Ids below 1 mean no flag: the object is hidden and the table isn't asked.
  Object().SetActive(flagId >= 1);
  if (flagId >= 1) SetFlag(flagId);
}

void GuildFlag::SetAction(std::function<void()> action) {
  // Must precede the move below, after which `action` can no longer be tested reliably.
  btnFlag->interactable = static_cast<bool>(action);
  btnFlag->SetClick(std::move(action));
}

}  // namespace App::Runtime::View
