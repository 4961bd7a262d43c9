/*
 * Builds tabs from a list and keeps them in `tags_`, whose order gives the index that the other
 * methods take. `Init` has to come first, since until then there are no tabs and the other methods
 * change nothing.
 */
#include "ui/kit/GeneralTagToggles.h"

#include "ui/kit/Children.h"
#include "ui/kit/LocalText.h"

namespace App::Runtime::View {

void GeneralTagToggles::Init(std::vector<ToggleItem> items) {
  auto& group = Object().GetOrAdd<Engine::ToggleGroup>();
  group.allowOff = false;
  tags_.clear();
  for (Engine::SceneObject* child : ShowChildren(Object(), static_cast<int>(items.size())))
    tags_.emplace_back(child->Get<GeneralTag>());
  for (size_t i = 0; i < tags_.size(); ++i) {
    GeneralTag& tag = *tags_[i];
    Engine::Toggle& toggle = tag.Toggle();
    // Children can be reused from an earlier `Init`; without this their old actions would run
    // beside the new ones.
    toggle.onChanged.Clear();
    toggle.group = group;
    toggle.SetOnSilently(false);
    if (items[i].OnToggleIsOn) {
      toggle.onChanged.Add([action = std::move(items[i].OnToggleIsOn)](bool on) {
        // A toggle also reports being switched off, which must not run the action.
        if (on) action();
      });
    }
    LocalText::Show(*tag.name, items[i].Name);
    tag.redDotListener->UpdateListener(items[i].RedDotKey);
  }
}

void GeneralTagToggles::SetToggle(int index) {
  if (index < 0 || index >= ToggleCount()) return;
  // Switching all off silently makes the next line a real change even for the selected tab, so its
  // action runs again.
  for (auto& tag : tags_) tag->Toggle().SetOnSilently(false);
  tags_[index]->Toggle().SetOn(true);
}

void GeneralTagToggles::UpdateRedDotListener(int index, std::string_view redDotKey) {
  if (index >= 0 && index < ToggleCount()) tags_[index]->redDotListener->UpdateListener(redDotKey);
}

void GeneralTagToggles::SetToggleName(const std::vector<std::string>& names) {
  // Extra names are ignored, and tabs without one go blank: two names on three tabs empty the
  // third.
  for (size_t i = 0; i < tags_.size(); ++i) tags_[i]->name->text = i < names.size() ? names[i] : "";
}

}  // namespace App::Runtime::View
