/*
 * Shows one icon for each rule and explains the tapped one in a single shared panel, which a tap
 * on itself hides again.
 */
#include "battle/screens/recruit/CardJobAttrListCtrl.h"

#include "game/core/text/Text.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

void CardJobAttrListCtrl::Show(const std::vector<CardJobAttrLevelData>& rules) {
  // A panel left open could still explain a rule from an earlier list.
  cardJobAttrTips->Object().SetActive(false);
  for (auto [item, rule] : ShowEach(*list, rules)) {
    ShowSprite(*item.FindBelow("icon")->Get<Engine::Image>(), FindSprite({rule.AtlasName, rule.SpriteName}));
    // The rule is captured by value, so the tap doesn't depend on the caller's list.
    item.Get<Engine::Button>()->SetClick([this, rule] { ShowTips(rule); });
  }
}

void CardJobAttrListCtrl::ShowTips(const CardJobAttrLevelData& rule) {
  ShowSprite(*imgIcon, FindSprite({rule.AtlasName, rule.SpriteName}));
  txtName->text = Text(rule.Name);
  txtDesc->text = Text(rule.Desc);
  cardJobAttrTips->Object().SetActive(true);
  cardJobAttrTips->SetClick([this] { cardJobAttrTips->Object().SetActive(false); });
}

}  // namespace App::Runtime::View
