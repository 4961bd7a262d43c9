#pragma once
#include "engine/ui/Graphics.h"
#include "features/equipment/EquipItemData.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/GeneralEquipItem.h"
#include "ui/kit/GeneralStarBar.h"

namespace Cfg::Items {
struct ItemCfg;
}

/// What all screens of equipment say in the same way.
namespace App::Runtime::View {

/// What a cell shows of a piece.
GeneralEquipData ToCell(const Modules::EquipItemData& item);
/// Its name, in the colour of its quality.
void ShowName(Engine::Text& text, const Cfg::Items::ItemCfg& item);
void ShowName(Engine::Text& text, const Modules::EquipItemData& item);
/// A picture of it that is larger than its icon.
Engine::SpriteRef FigureOf(const Modules::EquipItemData& item);

/// The stars of a part; none below 1. There are as many in a row as the piece's quality has.
void ShowStars(GeneralStarBar& bar, const Modules::EquipItemData& item, int32_t starLevel);

/// A popup with the rule that the constants hold.
void ShowRule(const std::string& text);

}  // namespace App::Runtime::View
