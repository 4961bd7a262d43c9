/*
 * Fills the widget of a rune and the rows of its attributes, and formats attribute values. The
 * caller supplies the config, level and texts; only the quality is looked up in the model.
 */
#include "features/heroes/runes/screens/RuneItem.h"

#include "engine/base/Format.h"
#include "features/heroes/runes/IRuneModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void RuneItem::Set(const Cfg::RuneCfg* cfg, int32_t level, std::function<void()> onClick) {
  // Null hides the whole item and leaves its old content and click handler in place.
  Object().SetActive(cfg != nullptr);
  if (!cfg) return;
  const auto* quality = GetModel<Modules::IRuneModel>()->GetRuneQualityCfg(cfg->Quality);
  ShowSprite(*imgStone, quality ? FindSprite(quality->HeaderBg) : nullptr);
  ShowSprite(*imgIcon, FindSprite(cfg->Icon));
  // A rune below level 1 has a faint icon, no highlight and no level line.
  imgIcon->color.a = level < 1 ? 0.35f : 1;
  imgHighlight->color.a = level < 1 ? 0 : 1;
  txtName->text = Text(cfg->Name);
  if (level > 0) txtName->text += fmt::format("\n<size=28>{}</size>", InGreen(Text("Lv.{0}", level)));
  btn->SetClick(std::move(onClick));
}

void RuneAttrItem::Set(std::string_view name, std::string_view value) {
  txtName->text = Text(name);
  txtValue->text = Text(value);
}

void RuneAttrItem::Set(std::string_view name, std::string_view value, bool showArrow, bool isUp, Engine::Color color) {
  Set(name, value);
  // At most one arrow shows, and none without showArrow, whatever isUp says.
  goArrowUp->SetActive(showArrow && isUp);
  goArrowDown->SetActive(showArrow && !isUp);
  txtName->color = txtValue->color = color;
}

std::string RuneAttrText(bool isMain, int64_t value) {
  // Main values are shown as they are, others as hundredths of a percent: 250 becomes +250 or
  // +2.5%.
  return isMain ? fmt::format("+{}", value) : Engine::Format("+{0}%", static_cast<float>(value) / 100);
}

}  // namespace App::Runtime::View
