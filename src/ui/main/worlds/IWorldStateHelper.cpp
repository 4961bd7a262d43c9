/*
 * Maps a world's status to a sprite and a text colour, without keeping any state.
 */
#include "ui/main/worlds/IWorldStateHelper.h"

#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Modules::WorldStatus;

void IWorldStateHelper::SetStateHead(Engine::Image& image, WorldStatus status) {
  // Normal and New share a sprite, so only the text colour tells them apart.
  bool open = status == WorldStatus::Normal || status == WorldStatus::New;
  // The last sprite is for Maintenance and also for any status not named here.
  const char* sprite = open                         ? "Denglu_Xuanfu_Dian_1"
                       : status == WorldStatus::Hot ? "Denglu_Xuanfu_Dian_2"
                                                    : "Denglu_Xuanfu_Dian_3";
  ShowSprite(image, FindSprite(Cfg::SpriteAtlasData{"GeneralAtlas", sprite}));
}

void IWorldStateHelper::SetTextColor(Engine::Text& text, WorldStatus status) {
  // Unlike the sprite, the colour falls back to the look of a normal world: a status not named
  // here is white.
  text.color = status == WorldStatus::Maintenance ? Engine::Color::Gray
               : status == WorldStatus::New       ? Engine::Color::Green
               : status == WorldStatus::Hot       ? Engine::Color{1, 0x53 / 255.0f, 0x4c / 255.0f}
                                                  : Engine::Color::White;
}

}  // namespace App::Runtime::View
