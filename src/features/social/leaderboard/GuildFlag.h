#pragma once
#include "config/Shared.h"
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// The flag of a guild, used on all screens.
class GuildFlag : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgFlag;
  Engine::Ref<Engine::Button> btnFlag;

  /// `flagId` is a row of TbGuildIcon; if the table lacks it, the flag stays as it is. Without an action, clicks are
  /// ignored.
  void SetFlag(int32_t flagId, std::function<void()> action = {});
  void SetFlag(const Cfg::SpriteAtlasData& sprite, std::function<void()> action = {});
  /// Shows a flag from a ranking; hidden if the player has no guild.
  void ShowFlag(int32_t flagId);

 private:
  void SetAction(std::function<void()> action);
};
BOOST_DESCRIBE_STRUCT(GuildFlag, (), (imgFlag, btnFlag))

}  // namespace App::Runtime::View
