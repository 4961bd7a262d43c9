/*
 * Draws a tab of the lobby menu from its feature's row and changes its size when it is selected.
 * OnAwake must run before ShowSelected, which works from the measures stored there.
 */
#include "ui/main/lobby/GeneralMenuItem.h"

#include "config/Features.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "ui/kit/RedDotListener.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

// Keeps the unselected measures, so that growth doesn't add up: a font of 30 becomes 36 on every
// selection, never 43.2.
void GeneralMenuItem::OnAwake() {
  iconOriginY_ = imgIcon->Object().Rect()->AnchoredPosition().y;
  originFontSizeMax_ = txtName->maxFont;
  originFontSize_ = txtName->font;
}

void GeneralMenuItem::Set(const Cfg::FeatureCfg& cfg) {
  viewName_ = cfg.ViewName;
  ShowSprite(*imgIcon, FindSprite(cfg.Icon));
  txtName->text = Text(cfg.Name);
  bool isOpen = GameArchitecture::Interface().GetSystem<Modules::IFeatureSystem>()->IsUnlocked(cfg.Type);
  imgIcon->color = txtName->color = isOpen ? Engine::Color::White : Engine::Color::Gray;
  lock->Set(cfg.Type);
  // There is no screen behind this tab, so its red dot isn't left on its former path.
  if (!ViewUtility::Exists(viewName_)) Object().GetBelow<RedDotListener>(true)->UpdateListener("");
}

void GeneralMenuItem::ShowSelected(bool on) {
  Object().Get<Engine::LayoutElement>()->flexWidth = on ? 1.6f : 1;
  Engine::RectTransform& icon = *imgIcon->Object().Rect();
  icon.SetAnchoredPosition({icon.AnchoredPosition().x, iconOriginY_ + (on ? 20 : 0)});
  float growth = on ? 1.2f : 1;
  txtName->font = originFontSize_ * growth;
  txtName->maxFont = originFontSizeMax_ * growth;
  // Its frame has one width, however wide the tab is.
  Engine::RectTransform& name = *txtName->Object().Rect();
  // Selected, both anchors meet in the middle and the size delta is the width itself, 214.
  // Otherwise the anchors span the tab and the delta is relative: a tab of 200 leaves 184.
  name.SetAnchors({on ? 0.5f : 0, 0}, {on ? 0.5f : 1, 0});
  name.SetSizeDelta({on ? 214.0f : -16.0f, name.SizeDelta().y});
}

}  // namespace App::Runtime::View
