/*
 * Fills a mode's header and lets its button open the rules in a popup.
 */
#include "ui/kit/DungeonCommonTitle.h"

#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

void DungeonCommonTitle::Set(std::string_view title, std::string rule) {
  txtName->text = Text(title);
  // Has to come before SetClick, whose handler takes `rule` by move.
  btnClick->Object().SetActive(!rule.empty());
  btnClick->SetClick(
      [rule = std::move(rule)] { UIManagerExtension::OpenInfoPopup({.Title = "规则", .Content = rule}).Forget(); });
}

}  // namespace App::Runtime::View
