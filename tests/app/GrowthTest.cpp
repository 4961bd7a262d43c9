#include <gtest/gtest.h>

#include "../Finger.h"
#include "Backend.h"
#include "Device.h"
#include "config/modes/Chapters.h"
#include "features/commander/screens/CommanderView.h"
#include "features/heroes/pets/IPetModel.h"
#include "features/heroes/pets/IPetSystem.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/heroes/runes/screens/RuneTipsView.h"
#include "features/heroes/runes/screens/RuneView.h"
#include "features/heroes/talents/ITalentSystem.h"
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

/// Runes, pets and talents as a part of the whole game.
struct GrowthInTheGame : DeviceTest {
  int64_t Power() {
    device.Wait(25);  // it is worked out three times a second
    return Game().GetSystem<IAttrSystem>()->GetBattlePower();
  }
  void Tap(const Engine::SceneObject& object) {
    Finger{*device.loop}.Tap(object);
    device.Wait(25);
  }

  Backend::Server server{{.content = "build/content", .developer = true, .clock = SinceNoon}};
  Device device{{.content = "build/content", .server = server.Address()}};
};

TEST_F(GrowthInTheGame, IsPointedAtAndFelt) {
  device.Until(Device::IsInLobby);
  Game().GetSystem<IChapterSystem>()->SetCanShowFeatureUnlockView(false);  // its popups would take the taps
  auto& developer = *Game().GetUtility<ApiEndPoint>()->GMApi;
  developer.GMChapterSetHighestPassed(7, Cfg::ChapterType::Normal);
  for (auto path : {RedDotPaths::RUNE, RedDotPaths::COMMANDER_PET, RedDotPaths::TANLENT}) EXPECT_EQ(Dots(path), 0);
  for (int32_t item : {100041, 100043, 270001}) developer.GMAddItem(item, 12, false);
  device.Until([] {
    return Dots(RedDotPaths::RUNE) > 0 && Dots(RedDotPaths::COMMANDER_PET) > 0 && Dots(RedDotPaths::TANLENT) > 0;
  });

  int64_t power = Power();
  View::ViewUtility::OpenView("RuneView").Forget();
  device.Until([] { return Device::Find<View::RuneView>() != nullptr; });
  device.Wait(25);
  auto& runes = Device::Find<View::RuneView>()->Ui();
  EXPECT_TRUE(runes.btnDivination->redDotListener->redDotUI->IsActive());
  EXPECT_FALSE(runes.btnDiviner->redDotListener->redDotUI->IsActive()) << "she has nothing to learn yet";
  Tap(runes.btnDivination->Object());
  device.Until([] { return Device::Find<View::RuneTipsView>() != nullptr; });
  device.Wait(25);
  EXPECT_EQ(Dots(RedDotPaths::RUNE_DIVINATION), 0) << "a rune waits";
  Tap(Device::Find<View::RuneTipsView>()->Ui().btnDress->Object());
  device.Until([] { return !Game().GetModel<IRuneModel>()->GetDressedRunes().empty(); });
  int64_t stronger = Power();
  EXPECT_GT(stronger, power);
  Game().GetSystem<ITalentSystem>()->ActiveTalent(11).Forget();
  device.Until([] { return !Game().GetSystem<ITalentSystem>()->IsCanActive(11); });
  EXPECT_GT(Power(), stronger);

  auto& pets = *Game().GetModel<IPetModel>();
  Game().GetSystem<IPetSystem>()->UpgradeStar(*pets.GetPetData(1));
  device.Until([&] { return pets.IsUnlocked(1); });
  device.Wait(5);
  EXPECT_EQ(Dots(RedDotPaths::COMMANDER_PET), 0);
  Game().GetSystem<IPetSystem>()->GoIntoBattle(*pets.GetPetData(1));
  device.Until([&] { return pets.GetInBattlePet() != nullptr; });
  View::ViewUtility::OpenView("CommanderView").Forget();
  device.Until([] { return Device::Find<View::CommanderView>() != nullptr; });
  device.Wait(25);
  EXPECT_TRUE(Device::Find<View::CommanderView>()->Ui().goPet->IsActive()) << "it sits beside the commander";
}

}  // namespace
