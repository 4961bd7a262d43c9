#include "ui/main/lobby/GeneralMenuItem.h"

#include "config/Features.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void GeneralMenuItem::OnAwake() {
  iconOriginY_ = imgIcon->Object().Rect()->AnchoredPosition().y;
  originFontSizeMax_ = txtName->maxFont;
  originFontSizeMin_ = txtName->minFont;
  originFontSize_ = txtName->font;
  RegisterEvent<Modules::UnlockChangedEvent>([this] { UnlockRefresh(); }).UnregisterWhenGameObjectDestroyed(*this);
}

void GeneralMenuItem::Set(const Cfg::FeatureCfg& cfg) {
  type_ = cfg.Type;
  viewName_ = cfg.ViewName;
  hidesWhenLocked_ = cfg.NeedEnablePay || cfg.HideOnLocked;
  ShowSprite(*imgIcon, FindSprite(cfg.Icon));
  txtName->text = LocalModel::SwitchLanguage(cfg.Name);
  UnlockRefresh();
}

void GeneralMenuItem::UnlockRefresh() {
  auto features = GetSystem<Modules::IFeatureSystem>();
  unlocked_ = features->IsUnlocked(type_);
  txtLock->text = LocalModel::SwitchLanguage(features->GetUnlockDesc(type_));
  btnLock->Object().SetActive(!unlocked_);
  btnLock->SetClick([this] { Helper::StaticHelper::ShowToast(txtLock->text); });
  Object().SetActive(unlocked_ || !hidesWhenLocked_);
  Tint();
}

void GeneralMenuItem::ShowSelected(bool on) {
  Object().Get<Engine::LayoutElement>()->flexWidth = on ? 1.6f : 1;
  Engine::RectTransform& icon = *imgIcon->Object().Rect();
  icon.SetAnchoredPosition({icon.AnchoredPosition().x, iconOriginY_ + (on ? 20 : 0)});
  txtName->maxFont = on ? 0 : originFontSizeMax_;  // 0: it has the size of `font`
  txtName->minFont = on ? 0 : originFontSizeMin_;
  txtName->font = on ? originFontSize_ * 1.2f : originFontSize_;
  Tint();
}

void GeneralMenuItem::Tint() {
  Engine::Color color = GetToggle().IsOn() ? chosenColor : usualColor;
  if (!unlocked_) color = {0.5f, 0.5f, 0.5f, 1};
  imgIcon->color = txtName->color = color;
}

}  // namespace App::Runtime::View
