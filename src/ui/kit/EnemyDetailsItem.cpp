/*
 * Writes an enemy's translated name, description, resistance and weakness, and passes the address
 * of its skeleton to the figure, which loads it separately.
 */
#include "ui/kit/EnemyDetailsItem.h"

#include "game/core/text/Text.h"

namespace App::Runtime::View {

void EnemyDetailsItem::Show(const Modules::EnemyData& data) {
  auto set = [](Engine::Text& text, std::string_view value) { text.text = Text(value); };
  set(*txtName, data.Name);
  set(*txtDesc, data.Desc);
  set(*txtResistance, data.Resistance);
  set(*txtWeakness, data.Weakness);
  sgIcon->Show(data.SpineRes);
}

}  // namespace App::Runtime::View
