#include <gtest/gtest.h>

#include "../Finger.h"
#include "Backend.h"
#include "Device.h"
#include "battle/world/DefaultProviders.h"
#include "config/modes/Chapters.h"
#include "features/equipment/IEquipModel.h"
#include "features/equipment/SimpleEquipmentSkillData.h"
#include "features/equipment/screens/EquipForgView.h"
#include "features/equipment/screens/EquipView.h"
#include "framework/services/reddot/RedDotMananger.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/chapters/IChapterSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"

using namespace App::Runtime;
using namespace App::Runtime::Modules;

namespace {

GameArchitecture& Game() { return GameArchitecture::Interface(); }
int Dots(std::string_view path) { return Kestrel::RedDot::Runtime::RedDotMananger::Instance().GetValue(path); }

/// Equipment as a part of the whole game.
struct EquipmentInTheGame : DeviceTest {
  int64_t Power() {
    device.Wait(25);  // it is worked out three times a second
    return Game().GetSystem<IAttrSystem>()->GetBattlePower();
  }
  Backend::Server server{{.content = "build/content", .developer = true, .clock = SinceNoon}};
  Device device{{.content = "build/content", .server = server.Address()}};
};

TEST_F(EquipmentInTheGame, IsPointedAtWornAndTakenIntoBattles) {
  device.Until(Device::IsInLobby);
  Game().GetSystem<IChapterSystem>()->SetCanShowFeatureUnlockView(false);  // its popups would take the taps
  auto& developer = *Game().GetUtility<ApiEndPoint>()->GMApi;
  developer.GMChapterSetHighestPassed(3, Cfg::ChapterType::Normal);
  EXPECT_EQ(Dots(RedDotPaths::EQUIP_ONEKEY_EQUIP), 0);
  for (int32_t part = 0; part < 6; ++part) developer.GMAddItem(300104 + 10 * part, 1, false);
  for (int32_t part = 0; part < 6; ++part) developer.GMAddItem(300102 + 10 * part, 2, false);
  device.Until([] { return Game().GetModel<IEquipModel>()->GetAllEquipData().size() == 18; });
  EXPECT_GT(Dots(RedDotPaths::EQUIP_ONEKEY_EQUIP), 0);

  int64_t power = Power();
  View::ViewUtility::OpenViewByMenu("EquipView");
  device.Until([] { return Device::Find<View::EquipView>() != nullptr; });
  device.Wait(25);
  auto& ui = Device::Find<View::EquipView>()->Ui();
  Finger{*device.loop}.Tap(ui.QuicklyWearBtn->Object());
  device.Until([] { return Game().GetModel<IEquipModel>()->GetSelectEquipSuit().size() == 6; });
  device.Until([] { return Dots(RedDotPaths::EQUIP_ONEKEY_EQUIP) == 0; });
  EXPECT_GT(Power(), power);
  device.Look("Equipment");
  ::Game::Runtime::System::Battle::DefaultBattleCommanderDataProvider provider;
  size_t best = 0;
  for (const auto& [part, item] : Game().GetModel<IEquipModel>()->GetSelectEquipSuit()) best += item->Cid % 10 == 4;
  EXPECT_GT(best, 0u);
  EXPECT_EQ(provider.GetCurEquipmentSkillData().size(), best);

  EXPECT_EQ(Dots(RedDotPaths::EQUIP_ENHANCE_STRENGTH), 0);
  for (int32_t item : {100001, 100030}) developer.GMAddItem(item, 10000, false);
  device.Until([] { return Dots(RedDotPaths::EQUIP_ENHANCE_STRENGTH) == 6; });
  Finger{*device.loop}.Tap(ui.EquipForgBtn->Object());
  device.Until([] { return Device::Find<View::EquipForgView>() != nullptr; });
  device.Look("Forge");
}

}  // namespace
