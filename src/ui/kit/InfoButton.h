#pragma once
#include "config/Shared.h"
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// A small button with an icon and a name, as large as they are.
class InfoButton : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> name;

  void Set(std::function<void()> action) { Set({}, {}, std::move(action)); }
  void Set(std::string_view caption, std::function<void()> action) { Set({}, caption, std::move(action)); }
  /// Anything not given stays as it was.
  void Set(const std::optional<Cfg::SpriteAtlasData>& sprite, std::string_view caption, std::function<void()> action);
};
BOOST_DESCRIBE_STRUCT(InfoButton, (), (icon, name))

}  // namespace App::Runtime::View
