#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "features/commander/screens/CommanderInfo.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/equipment/EquipItemData.h"
#include "ui/kit/GeneralEquipItem.h"

namespace App::Runtime::View {

/// A slot for a piece of equipment, with the piece worn there.
class EquipWearItem : public Engine::Component {
 public:
  using Action = std::function<void(const Modules::EquipItem&)>;

  Engine::Ref<GeneralEquipItem> _equipItem;
  Engine::Ref<Engine::SceneObject> _addGo;

  /// Null means an empty slot, which ignores taps.
  void OnRefresh(const Modules::EquipItem& item, bool showStars, const std::string& redDotPath, Action onClick);
};
BOOST_DESCRIBE_STRUCT(EquipWearItem, (), (_equipItem, _addGo))

/// A player's commander, surrounded by the slots for his equipment, with his pet.
class EquipHero : public Engine::Component, public GameController {
 public:
  Engine::Ref<CommanderInfo> commanderInfo;
  Engine::Ref<Engine::SkeletonGraphic> petSG;
  Engine::Ref<Engine::SceneObject> goPet, equips;

  /// Shows the player himself and follows his changes. A tap on a piece opens its tips, with buttons unless `onlyShow`
  /// is set.
  void Init(bool onlyShow = false);
  void RefreshView();
  /// Shows any player, without functions. `petId` is 0 for no pet.
  void Init(const Modules::EquipSuit& suit, const Modules::CommanderDbModel& commander, int64_t battlePower,
            int32_t petId);

 private:
  void Show(const Modules::EquipSuit& suit, const Modules::CommanderDbModel& commander, int64_t battlePower,
            int32_t petId, bool onlyShow);
  bool isOwn_ = false, onlyShow_ = false;
};
BOOST_DESCRIBE_STRUCT(EquipHero, (), (commanderInfo, petSG, goPet, equips))

}  // namespace App::Runtime::View
