#pragma once
#include <typeindex>

#include "framework/services/ui/UIView.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GeneralTagToggles.h"

namespace App::Runtime::View {

/// A tab whose page is a screen of its own. What it did when switched on gives way to opening that.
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

  /// After the page of a tab was opened.
  std::function<void(const ToggleItemWithUIView&)> OnToggleIsOn;

  /// `host` is the screen that this stands on. No tab is on at first.
  void Init(UIView& host) { host_ = host; }
  void SetToggle(std::vector<ToggleItemWithUIView> items);
  void SelectToggle(int index) { tagToggles->SetToggle(index); }
  /// Stamina, gold and gems for none.
  void SetResBar(std::span<const Cfg::ItemType> types = {});
  /// An empty one is hidden.
  void SetTitle(std::string_view text);

 private:
  void OpenPage(const ToggleItemWithUIView& item);
  Engine::Ref<UIView> host_;
};
BOOST_DESCRIBE_STRUCT(CommonToggleFramework, (), (resBar, title, tagToggles, scrollView, content))

}  // namespace App::Runtime::View
