/*
 * Builds one text row for each source of an item, and switches the whole block off when the list
 * is empty.
 */
#include "ui/main/tips/ItemSources.h"

#include "config/Items.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

void ItemSources::Set(const Cfg::Items::ItemCfg& item) {
  Object().SetActive(!item.SourceList.empty());
  txtGetSource->text = Text("获取途径");
  for (auto [row, source] : ShowEach(*sources, item.SourceList)) row.GetBelow<Engine::Text>(true)->text = Text(source);
}

}  // namespace App::Runtime::View
