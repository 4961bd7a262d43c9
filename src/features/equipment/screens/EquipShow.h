#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Graphics.h"
#include "game/interfaces/equipment/EquipItemData.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/GeneralEquipItem.h"
#include "ui/kit/GeneralStarBar.h"

namespace Cfg::Items {
struct ItemCfg;
}

/// Helpers that make all equipment screens look alike.
namespace App::Runtime::View {

/// The data that a cell needs to show a piece.
GeneralEquipData ToCell(const Modules::EquipItemData& item);
/// Writes the name in the colour of the quality.
void ShowName(Engine::Text& text, const Cfg::Items::ItemCfg& item);
void ShowName(Engine::Text& text, const Modules::EquipItemData& item);
/// A picture of it that is larger than its icon.
Engine::SpriteRef FigureOf(const Modules::EquipItemData& item);

/// Plays the light behind a piece, in the colour of its quality.
void ShowQuality(Engine::SkeletonGraphic& light, Cfg::QualityType quality);

/// The stars of a part, in as many places as the quality of the piece has; all are empty if the part has none.
void ShowStars(GeneralStarBar& bar, const Modules::EquipItemData& item, int32_t starLevel);

/// What an upgrade costs: one line for each item, in red if the player has too little. A tap tells where to get it.
void ShowCost(Engine::SceneObject& root, const std::vector<Cfg::item::Simple>& cost);

/// Opens a popup with a text from the constants.
void ShowRule(const std::string& text);

}  // namespace App::Runtime::View
