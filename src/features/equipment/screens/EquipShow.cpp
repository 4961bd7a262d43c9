/*
 * Turns equipment records and item rows into what widgets display: cell data, coloured names,
 * pictures, star bars and cost lines. The functions keep no state; the caller hands in the widget
 * and the record, and the rest is looked up in the config tables or through the architecture. A
 * piece's own row holds neither name nor picture here: it leads to an item row, which has both.
 */
#include "features/equipment/screens/EquipShow.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/economy/Equipment.h"
#include "game/core/GameArchitecture.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"
#include "ui/kit/EquipEnchanceAttr.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

GeneralEquipData ToCell(const Modules::EquipItemData& item) {
  return {.CfgId = item.Cid,
          .SuitType = item.SuitType,
          .IsWear = item.IsWear,
          .StrengthLevel = item.StrengthLevel(),
          .StarLevel = item.StarLevel()};
}

void ShowName(Engine::Text& text, const Cfg::Items::ItemCfg& item) {
  text.text = Text(item.Name);
  text.color = GameArchitecture::Interface().GetModel<Modules::IQualityModel>()->GetColor(item.Quality);
}
void ShowName(Engine::Text& text, const Modules::EquipItemData& item) {
  ShowName(text, Rows().Item.Get(item.GetCfg().ItemID));
}

Engine::SpriteRef FigureOf(const Modules::EquipItemData& item) {
  const auto& icon = Rows().Item.Get(item.GetCfg().ItemID).Icon;
  // An item row may lack an icon; the result is then a null sprite. The picture has the same
  // sprite name as the icon.
  return icon ? FindSprite({"Gear", icon->SpriteName}) : nullptr;
}

void ShowQuality(Engine::SkeletonGraphic& light, Cfg::QualityType quality) {
  // Animations are named by the number of the quality, so a new quality needs one with its number.
  light.Play(std::to_string(static_cast<int32_t>(quality)), true);
}

void ShowStars(GeneralStarBar& bar, const Modules::EquipItemData& item, int32_t starLevel) {
  const auto& stars = Rows().EquipLevelStar;
  // The star table has one row for each star of a quality, so counting its rows gives the places:
  // five rows make a bar of 5, whatever starLevel is.
  auto total = static_cast<int>(
      std::ranges::count(stars.DataList(), item.GetCfg().Quality, &Cfg::Equip::EquipLevelStarCfg::Quality));
  // starLevel is a key of the table, not a number of stars; the row tells which quality and star
  // it stands for.
  if (const auto* row = stars.GetOrDefault(starLevel))
    bar.SetWithPreQuality(row->Quality, row->Star, total);
  else
    bar.Set(0, total);
}

void ShowCost(Engine::SceneObject& root, const std::vector<Cfg::item::Simple>& cost) {
  const auto& items = *GameArchitecture::Interface().GetSystem<Modules::IItemSystem>();
  for (auto [line, item] : ShowEach(root, cost)) {
    line.Get<EquipEnchanceRes>()->Set(item, items.IsEnough(item.Id, item.Num));
    // The handler outlives this loop, so it copies the id and asks for the system again when
    // tapped.
    line.GetOrAdd<Engine::Button>().SetClick(
        [id = item.Id] { GameArchitecture::Interface().GetSystem<Modules::IItemSystem>()->ShowItem(id); });
  }
}

void ShowRule(const std::string& text) {
  UIManagerExtension::OpenInfoPopup({.Title = "规则", .Content = text}).Forget();
}

}  // namespace App::Runtime::View
