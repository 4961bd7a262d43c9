#include "ui/main/tips/ItemSources.h"

#include "config/Items.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

void ItemSources::Set(const Cfg::Items::ItemCfg& item) {
  Object().SetActive(!item.SourceList.empty());
  txtGetSource->text = Text("获取途径");
  auto rows = ShowChildren(*sources, static_cast<int>(item.SourceList.size()));
  for (size_t i = 0; i < rows.size(); ++i) rows[i]->GetBelow<Engine::Text>(true)->text = Text(item.SourceList[i]);
}

}  // namespace App::Runtime::View
