#include "battle/screens/recruit/CardJobAttrListCtrl.h"

#include "game/core/text/Text.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void CardJobAttrListCtrl::Show(const std::vector<CardJobAttrLevelData>& rules) {
  cardJobAttrTips->Object().SetActive(false);
  auto items = ShowChildren(*list, static_cast<int>(rules.size()));
  for (size_t i = 0; i < items.size(); ++i) {
    ShowSprite(*items[i]->FindBelow("icon")->Get<Engine::Image>(),
               FindSprite({rules[i].AtlasName, rules[i].SpriteName}));
    items[i]->Get<Engine::Button>()->SetClick([this, rule = rules[i]] { ShowTips(rule); });
  }
}

void CardJobAttrListCtrl::ShowTips(const CardJobAttrLevelData& rule) {
  txtName->text = Text(rule.Name);
  txtDesc->text = Text(rule.Desc);
  cardJobAttrTips->Object().SetActive(true);
  cardJobAttrTips->SetClick([this] { cardJobAttrTips->Object().SetActive(false); });
}

}  // namespace App::Runtime::View
