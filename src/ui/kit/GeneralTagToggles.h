#pragma once
#include "engine/ui/Widgets.h"
#include "ui/kit/RedDotListener.h"

namespace App::Runtime::View {

struct ToggleItem {
  std::string Name;      // a source text, shown through the language lookup
  std::string FullName;  // the title of its page
  std::string RedDotKey;
  std::function<void()> OnToggleIsOn;
};

/// One tab of a `GeneralTagToggles`.
class GeneralTag : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> name;
  Engine::Ref<RedDotListener> redDotListener;
  Engine::Color usualColor, chosenColor;

  Engine::Toggle& Toggle() const { return Object().GetOrAdd<Engine::Toggle>(); }
  void OnLateUpdate() override { name->color = Toggle().IsOn() ? chosenColor : usualColor; }
};
BOOST_DESCRIBE_STRUCT(GeneralTag, (), (name, redDotListener, usualColor, chosenColor))

/// A bar of tabs made from a list:
///
///   tags->Init({{.Name = "日常任务", .OnToggleIsOn = [this] { ShowDaily(); }}, …});
///   tags->SetToggle(0);
class GeneralTagToggles : public Engine::Component {
 public:
  /// Selects no tab and runs no action.
  void Init(std::vector<ToggleItem> items);
  /// Selects a tab and runs its action, even if it is selected already.
  void SetToggle(int index);
  void UpdateRedDotListener(int index, std::string_view redDotKey);
  /// The names are shown as they are.
  void SetToggleName(const std::vector<std::string>& names);
  int ToggleCount() const { return static_cast<int>(tags_.size()); }

 private:
  std::vector<Engine::Ref<GeneralTag>> tags_;
};
BOOST_DESCRIBE_STRUCT(GeneralTagToggles, (), ())

}  // namespace App::Runtime::View
