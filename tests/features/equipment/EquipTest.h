#pragma once
#include "../PlayerTest.h"
#include "config/economy/Equipment.h"
#include "features/commander/CommanderSystem.h"
#include "features/equipment/EquipModel.h"
#include "features/equipment/EquipSystem.h"
#include "features/heroes/HeroModel.h"
#include "features/heroes/HeroSystem.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"

namespace App::Runtime::Modules {

/// A player with the pieces that a test gives him. The id of their item is 300000 + 100 × step + 10 × part + quality.
struct EquipTest : PlayerTest {
  using Attr = Cfg::Role::AttrType;
  using Part = Cfg::EquipPartType;
  static constexpr int32_t Gold = 100001, Ore = 100030, WashStone = 100045, StarStone = 100047, Ruby = 303001,
                           Emerald = 303011;

  EquipTest() : PlayerTest({AddGoods, AddCommanders, AddHeroes, AddEquipment}) {
    Game().RegisterEvent<GiftPackCustomPopEvent>([this](const auto& e) { told.push_back("pop " + e.PopName); });
    Enter();
  }

  static IEquipModel& Model() { return *Game().GetModel<IEquipModel>(); }
  static IEquipSystem& System() { return *Game().GetSystem<IEquipSystem>(); }
  static int64_t Total(Attr type) { return Game().GetSystem<IAttrSystem>()->GetAttrs(true).GetAttrValue(type); }
  /// Gives a new piece, and returns it.
  EquipItem GivePiece(int32_t item) {
    Give({{item, 1}});
    return Model().GetAllEquipData().back();
  }
  EquipItem WearPiece(int32_t item) {
    EquipItem piece = GivePiece(item);
    System().EquipWear(piece->Id, Model().SelectEquipSuitIndex()).Forget();
    Settle();
    return piece;
  }
  /// Wears all six parts of a step, by default of the best quality.
  void WearAll(int32_t step, int32_t quality = 4) {
    for (int32_t part = 0; part < 6; ++part) WearPiece(300000 + 100 * step + 10 * part + quality);
  }
};

}  // namespace App::Runtime::Modules
