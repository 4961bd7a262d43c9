#pragma once
#include "../PlayerTest.h"
#include "config/economy/Equipment.h"
#include "features/commander/CommanderModel.h"
#include "features/commander/CommanderSystem.h"
#include "features/equipment/EquipEvents.h"
#include "features/equipment/EquipModel.h"
#include "features/equipment/EquipSystem.h"
#include "features/equipment/EquipViews.h"
#include "features/heroes/HeroModel.h"
#include "features/heroes/HeroSystem.h"
#include "features/shop/GiftPackEvents.h"
#include "features/shop/goods/ShopResModel.h"
#include "features/shop/goods/ShopResSystem.h"

namespace App::Runtime::Modules {

/// A player who gets the pieces that a test gives him. Their items are 300000 + 100 × step + 10 × part + quality.
struct EquipTest : PlayerTest {
  using Attr = Cfg::Role::AttrType;
  using Part = Cfg::EquipPartType;
  static constexpr int32_t Gold = 100001, Ore = 100030, WashStone = 100045, StarStone = 100047, Ruby = 303001,
                           Emerald = 303011;

  EquipTest()
      : PlayerTest([](GameArchitecture& game) {
          game.RegisterModel<ILocalModel>(std::make_shared<LocalModel>());
          game.RegisterModel<IHeroModel>(std::make_shared<HeroModel>());
          game.RegisterModel<ICommanderModel>(std::make_shared<CommanderModel>());
          game.RegisterModel<IShopResModel>(std::make_shared<ShopResModel>());
          game.RegisterModel<IEquipModel>(std::make_shared<EquipModel>());
          game.RegisterSystem<ICommanderSystem>(std::make_shared<CommanderSystem>());
          game.RegisterSystem<IHeroSystem>(std::make_shared<HeroSystem>());
          game.RegisterSystem<IShopResSystem>(std::make_shared<ShopResSystem>());
          game.RegisterSystem<IEquipSystem>(std::make_shared<EquipSystem>());
        }) {
    View::RegisterEquipViews();
    View::AddEquipComponents(Engine::Templates::Current());
    Game().RegisterEvent<GiftPackCustomPopEvent>([this](const auto& e) { told.push_back("pop " + e.PopName); });
    Enter();
  }

  static IEquipModel& Model() { return *Game().GetModel<IEquipModel>(); }
  static IEquipSystem& System() { return *Game().GetSystem<IEquipSystem>(); }
  static int64_t Total(Attr type) { return Game().GetSystem<IAttrSystem>()->GetAttrs(true).GetAttrValue(type); }
  /// Of a new piece.
  EquipItem GivePiece(int32_t item) {
    Give({{item, 1}});
    return Model().GetAllEquipData().back();
  }
  EquipItem WearPiece(int32_t item) {
    EquipItem piece = GivePiece(item);
    System().EquipWear(piece->Id, Model().SelectEquipSuitIndex());
    Settle();
    return piece;
  }
  /// Six parts of a step, of the best quality unless told otherwise.
  void WearAll(int32_t step, int32_t quality = 4) {
    for (int32_t part = 0; part < 6; ++part) WearPiece(300000 + 100 * step + 10 * part + quality);
  }
};

}  // namespace App::Runtime::Modules
