#pragma once
#include "config/Shared.h"
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// The flag of a guild, wherever one is shown.
class GuildFlag : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgFlag;
  Engine::Ref<Engine::Button> btnFlag;

  /// A row of TbGuildIcon. One that the table lacks leaves the flag as it was. Without an action it takes no clicks.
  void SetFlag(int32_t flagId, std::function<void()> action = {});
  void SetFlag(const Cfg::SpriteAtlasData& sprite, std::function<void()> action = {});
  /// As a board tells it: hidden for who has no guild.
  void ShowFlag(int32_t flagId);

 private:
  void SetAction(std::function<void()> action);
};
BOOST_DESCRIBE_STRUCT(GuildFlag, (), (imgFlag, btnFlag))

}  // namespace App::Runtime::View
