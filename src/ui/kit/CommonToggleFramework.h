#pragma once
#include <typeindex>

#include "framework/services/ui/UIView.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GeneralTagToggles.h"

namespace App::Runtime::View {

/// A tab whose page is a screen of its own. Its `OnToggleIsOn` is replaced: it opens that screen.
struct ToggleItemWithUIView : ToggleItem {
  std::type_index ViewType = typeid(void);
  std::shared_ptr<Kestrel::Core::UI::UIViewParam> ViewParam;
};

/// A screen of pages: tabs open other screens inside it. Title and currencies may change with the page.
class CommonToggleFramework : public Engine::Component {
 public:
  using UIView = Kestrel::Core::UI::UIView;

  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<GeneralTagToggles> tagToggles;
  Engine::Ref<Engine::ScrollView> scrollView;  // the one that holds the tabs
  Engine::Ref<Engine::SceneObject> content;    // where the pages are opened

  /// Called when a tab starts to open its page.
  std::function<void(const ToggleItemWithUIView&)> OnToggleIsOn;

  /// `host` is the screen that contains this. No tab is selected at first.
  void Init(UIView& host) { host_ = host; }
  void SetToggle(std::vector<ToggleItemWithUIView> items);
  void SelectToggle(int index) { tagToggles->SetToggle(index); }
  /// Shows stamina, gold and gems if `types` is empty.
  void SetResBar(std::span<const Cfg::ItemType> types = {});
  /// An empty title is hidden.
  void SetTitle(std::string_view text);

 private:
  void OpenPage(const ToggleItemWithUIView& item);
  Engine::Ref<UIView> host_;
};
BOOST_DESCRIBE_STRUCT(CommonToggleFramework, (), (resBar, title, tagToggles, scrollView, content))

}  // namespace App::Runtime::View
