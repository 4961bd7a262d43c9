/*
 * Connects a row of tabs to the screens they open. SetToggle gives each tab a handler that ends in
 * OpenPage, which opens the screen inside `content` with `host_` as its host, so Init has to come
 * before a tab is selected.
 */
#include "ui/kit/CommonToggleFramework.h"

#include "framework/services/ui/UIManager.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

void CommonToggleFramework::SetToggle(std::vector<ToggleItemWithUIView> items) {
  // Copies only the ToggleItem part of each item, and has to do so before the loop moves the whole
  // items into the handlers.
  std::vector<ToggleItem> tabs(items.begin(), items.end());
  for (size_t i = 0; i < tabs.size(); ++i)
    tabs[i].OnToggleIsOn = [this, item = std::move(items[i])] { OpenPage(item); };
  tagToggles->Init(std::move(tabs));
  scrollView->SetNormalizedPosition({0, 1});
}

void CommonToggleFramework::OpenPage(const ToggleItemWithUIView& item) {
  Kestrel::Core::UI::UIManager::Instance().OpenView(item.ViewType, item.ViewParam, {host_, content}).Forget();
  if (OnToggleIsOn) OnToggleIsOn(item);
}

void CommonToggleFramework::SetResBar(std::span<const Cfg::ItemType> types) {
  if (types.empty())
    resBar->Set();
  else
    resBar->Set(types);
}

void CommonToggleFramework::SetTitle(std::string_view text) {
  title->Object().SetActive(!text.empty());
  title->text = Text(text);
}

}  // namespace App::Runtime::View
