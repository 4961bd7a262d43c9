#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/commander/CommanderDbModel.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

/// A large picture of a commander, with his name, rank, level and stars, and the player's battle power.
class CommanderInfo : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> _txtName, _txtLevel, _txtBattlePower;
  Engine::Ref<Engine::Image> _imgBadge;
  Engine::Ref<GeneralStarBar> _starBar;
  Engine::Ref<Engine::SkeletonGraphic> _sgIcon, _sgUpgradeLevel;
  Engine::Ref<Engine::Button> _btnBattlePowerDetails;

  void Set(const Modules::CommanderDbModel& commander, bool isUpgrade);
  /// The same with another player's battle power, which is hidden if negative.
  void Set(const Modules::CommanderDbModel& commander, int64_t battlePower, bool isUpgrade);
  /// Shows the commander in his skin, with the skin's stars.
  void SetSkin(const Modules::CommanderSkinData& skin);
  void SetBattlePower(int64_t power);

 private:
  void SetLevel(int32_t level);
  void SetStar(int32_t star, const Modules::CommanderDbModel& commander);
  void SetSpine(const std::string& spineRes);

  std::string spineRes_;
};
BOOST_DESCRIBE_STRUCT(CommanderInfo, (),
                      (_txtName, _txtLevel, _txtBattlePower, _imgBadge, _starBar, _sgIcon, _sgUpgradeLevel,
                       _btnBattlePowerDetails))

}  // namespace App::Runtime::View
