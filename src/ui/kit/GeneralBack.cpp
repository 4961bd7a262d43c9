/*
 * Fills a bar of feature tabs and keeps one selected in toggle mode. `GeneralBack::Set` stores the
 * list, makes one item per entry and draws them, then runs the action of the first entry that is
 * on. A tap goes through `Choose`, which runs the action, marks the tab in `list_` and draws
 * again. `items_` and `list_` share their indices.
 */
#include "ui/kit/GeneralBack.h"

#include "config/FeatureType.h"
#include "config/Features.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/LocalText.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

// --- GeneralBackItem

const Cfg::FeatureCfg* GeneralBackItem::GetCfg() const { return GetModel<IFeatureModel>()->GetCfg(type_); }

void GeneralBackItem::Set(const GeneralBackItemData& data, bool selected, std::function<void()> onClick) {
  type_ = data.Type;
  if (!data.ObjectName.empty()) Object().name = data.ObjectName;
  redDotListener->UpdateListener(data.RedDotPath);

  Engine::RectTransform& icon = *imgIcon->Object().Rect();
  // The resting height is read once and kept. With a height of 10, a selected icon stands at 30
  // and stays there when drawn again, instead of climbing to 50.
  if (!iconOriginY_) iconOriginY_ = icon.AnchoredPosition().y;
  icon.SetAnchoredPosition({icon.AnchoredPosition().x, *iconOriginY_ + (selected ? 20 : 0)});
  float scale = selected ? 1.1f : 1;
  txtName->Object().SetLocalScale({scale, scale, 1});
  goCheckmark->SetActive(selected);
  Object().GetOrAdd<Engine::Button>().SetClick(selected ? std::function<void()>() : std::move(onClick));
  bool isOpen = GetSystem<IFeatureSystem>()->IsUnlocked(type_);
  imgIcon->color = txtName->color = isOpen ? Engine::Color::White : Engine::Color::Gray;
  lock->Set(type_);
}

// Kept apart from `Set`, which leaves the sprite alone, so an icon chosen by `SetUseIn` outlasts a
// redraw.
void GeneralBackItem::SetNormalIcon(const GeneralBackItemData& data) {
  type_ = data.Type;
  const Cfg::FeatureCfg* row = GetCfg();
  if (!data.UseConfigIconAndName || !row) return;
  ShowSprite(*imgIcon, FindSprite(row->Icon));
  LocalText::Show(*txtName, row->Name);
}

void GeneralBackItem::SetAlertIcon(bool alert) {
  if (const Cfg::FeatureCfg* row = GetCfg()) ShowSprite(*imgIcon, FindSprite(alert ? row->AlertIcon : row->Icon));
}

// --- GeneralBack

void GeneralBack::Set(std::function<void()> back, std::vector<GeneralBackItemData> list, bool onlyOneHide,
                      bool toggleMode) {
  btnBack->SetClick(std::move(back));
  list_ = std::move(list);
  toggleMode_ = toggleMode;
  for (auto& item : items_) item->lock->Set(Cfg::FeatureType::None);  // an unlock would show those that are not used
  items_.clear();
  itemRoot->SetActive(!list_.empty() && !(onlyOneHide && list_.size() == 1));
  for (Engine::SceneObject* child : ShowChildren(*itemRoot, static_cast<int>(list_.size())))
    items_.emplace_back(child->Get<GeneralBackItem>());
  for (size_t i = 0; i < items_.size(); ++i) items_[i]->SetNormalIcon(list_[i]);
  Draw();
  for (size_t i = 0; i < list_.size(); ++i)
    if (list_[i].IsOn) return Choose(i);
}

void GeneralBack::Draw() {
  // Without `toggleMode` no tab is drawn as selected, so each keeps its click action even after it
  // was chosen.
  for (size_t i = 0; i < items_.size(); ++i)
    items_[i]->Set(list_[i], toggleMode_ && list_[i].IsOn, [this, i] { Choose(i); });
}

void GeneralBack::Choose(size_t index) {
  Cfg::FeatureType type = list_[index].Type;
  // The action is copied out and the type read beforehand, because a nested `Set` replaces
  // `list_`. For the same reason the tab is found again by type below: `index` may no longer fit.
  if (auto action = list_[index].OnAction) action(type);  // which may call `Set` again
  for (auto& item : list_) item.IsOn = item.Type == type;
  Draw();
}

// An index that matches no tab, such as -1, gives them all their normal icon.
void GeneralBack::SetUseIn(int index) {
  for (size_t i = 0; i < items_.size(); ++i) items_[i]->SetAlertIcon(static_cast<int>(i) == index);
}

}  // namespace App::Runtime::View
