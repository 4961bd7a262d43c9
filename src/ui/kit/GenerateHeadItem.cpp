/*
 * Puts a player's head together from two sources: the portrait and its quality colour come from
 * the item catalogue, the frame from the `HeadFrame` table. Each is looked up by itself, so an
 * unknown id for one leaves the other intact.
 */
#include "ui/kit/GenerateHeadItem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Modules::IItemSystem;

void GenerateHeadItem::SetHeadPortraitAndFrame(int32_t portraitId, int32_t frameId) {
  SetHeadBgColor(portraitId);
  const auto* portrait = GetSystem<IItemSystem>()->GetCfg(portraitId);
  ShowSprite(*imageHeadPortrait, portrait ? FindSprite(portrait->Icon) : nullptr);
  const auto* frame = Rows().HeadFrame.GetOrDefault(frameId);
  ShowSprite(*imageFrameIcon, frame ? FindSprite(frame->Icon) : nullptr);
}

void GenerateHeadItem::SetHeadBgColor(int32_t portraitId) {
  // For an unknown portrait the background keeps the colour it had.
  if (const auto* row = GetSystem<IItemSystem>()->GetCfg(portraitId))
    imageHeadBg->color = GetModel<Modules::IQualityModel>()->GetColor(row->Quality);
}

}  // namespace App::Runtime::View
