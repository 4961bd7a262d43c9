/*
 * Checks what the player sees of the wall and the field around it. One test follows the wall's
 * picture, number, tint and camera shake through losses and repair to its fall and its next life.
 * The others cover the scale of the field in windows of different widths, and the count of
 * resisted hits that gives way to the health. Changes are made in the role's data or the renderer,
 * and the checks read the scene objects.
 */
#include "LooksTest.h"
#include "battle/looks/BattleWallHP.h"

namespace Game::Runtime::System::Battle {

struct WoodenWall final : IBattleWallDataProvider {
  std::vector<int32_t> GetSkillList() override { return {}; }
  WallSetData GetWallSetData() override { return {}; }
  std::vector<int32_t> GetPASkillList() override { return {}; }
  float GetAttackDistance() override { return 0; }
  float GetSkillCd() override { return 0; }
  // The order counts: whole, cracked, broken. Of 100 health, the second is expected at 70 and the
  // third at 30.
  std::vector<std::string> GetWallSpriteList() override { return {"Wall2Whole", "Wall2Cracked", "Wall2Broken"}; }
  int GetDefenseTimes() override { return 0; }
  App::Runtime::AllAttrsCtrl GetAllAttrsCtrl() override { return {}; }
  std::vector<Engine::Vector2> GetTowerPos() override { return {}; }
};

TEST_F(LooksTest, TheWallShowsHowItStands) {
  Enter();
  // Has to be set before the wall is spawned, so that its components find these pictures.
  battle.Entry.WallDataProvider = std::make_shared<WoodenWall>();
  auto& wall = Spawn("BattleWall", {0, -7.16f},
                     {"BattleWallHP", "BattleWallStatus", "SpriteChangeColor", "WallHitShake"}, false);
  auto* art = wall.Object().Find("Art")->Get<Engine::SpriteRenderer>();
  auto& text = wall.Object().FindBelow("HPValue")->Get<Engine::TextRenderer>()->text;
  // Reaches a health value by adding the difference: at(71) adds -29 to 100. Run(3) gives the
  // looks time to follow the data.
  auto at = [&](int64_t hp) {
    wall.RefRoleData()->AddHP(hp - wall.RefRoleData()->CurHP());
    Run(3);
    return art->sprite->name + " " + text;
  };
  EXPECT_EQ(at(100), "Wall2Whole 100");
  EXPECT_EQ(at(71), "Wall2Whole 71");
  // The limit itself belongs to the worse picture: 71 is whole, 70 is cracked.
  EXPECT_EQ(at(70), "Wall2Cracked 70");
  EXPECT_LT(art->color.g, 0.8f);
  EXPECT_NE(art->Object().LocalPosition().y, 0) << "it jumps";
  Run(10);
  EXPECT_EQ(art->color, Engine::Color::White);
  EXPECT_EQ(art->Object().LocalPosition().y, 0);
  // A loss of 1 leaves the camera at rest, the loss of 39 that follows shakes it.
  EXPECT_EQ(at(69), "Wall2Cracked 69");
  EXPECT_FALSE(effects.Camera.IsSharking());
  EXPECT_EQ(at(30), "Wall2Broken 30");
  EXPECT_TRUE(effects.Camera.IsSharking()) << "only heavy hits shake the screen";
  EXPECT_EQ(at(80), "Wall2Whole 80") << "mended";
  wall.RefRoleData()->AddHP(-90);
  // No time has passed since the hit, so the number is still the old one. Recycle below brings it
  // up to date, and it reads 0, not -10.
  EXPECT_EQ(text, "80");
  // The fall is given the battle and not a wall, so the battle must know this one first.
  battle.Wall = wall;
  effects.Fall.Begin(battle);
  Run(40);
  EXPECT_LT(art->Object().LocalPosition().y, -4) << "it falls";
  effects.Fall.End();
  EXPECT_EQ(art->Object().LocalPosition().y, 0) << "for the next battle";
  wall.Recycle();
  EXPECT_EQ(text, "0");

  auto data = std::make_shared<WallData>();
  // The second life starts damaged, and its first picture has to match without any hit.
  data->InitHp = 20;
  wall.Begin(1, false, {"BattleWallHP", "BattleWallStatus"}, data);
  Run(3);
  EXPECT_EQ(art->sprite->name + " " + text, "Wall2Broken 20") << "as the last battle has left it";
}

TEST_F(LooksTest, AWideWindowShowsTheFieldAsAPhoneDoes) {
  Enter();
  Spawn("BattleWall", {0, -7.16f}, {}, false);
  auto &field = *battle.Parents.Scene->Find("BG"), &beside = *battle.Parents.Scene->Find("Beside");
  auto& drawing = Engine::Drawing::Current();
  battle.Clock.Pause("test");  // the window may change then, too
  // At first the scale grows with the width: 600 is 10/9 of 540, and 1.03 * 10/9 = 10.3/9. At 1600
  // it is 1.03 again and "Beside" is switched on.
  for (auto [width, scale, isWide] : {std::tuple{540, 1.03f, false}, {600, 10.3f / 9, false}, {1600, 1.03f, true}}) {
    drawing.renderer = Engine::MakeSoftwareRenderer(width, 1080);
    Run(2);
    EXPECT_NEAR(field.LocalScale().x, scale, 1e-3f) << width;
    EXPECT_EQ(beside.IsActive(), isWide) << width;
  }
}

TEST_F(LooksTest, TheWallShowsItsHealthOnceItResistsNoMoreHits) {
  Enter();
  auto& wall = Spawn("BattleWall", {0, -7.16f}, {}, false);
  wall.Recycle();
  auto data = std::make_shared<WallData>();
  data->InitDefenseTimes(2);
  wall.Begin(1, false, {"BattleWallHP", "BattleWallDefense"}, data);
  // Joins only the active texts, so a number shown beside the other would spoil the comparison.
  auto seen = [&] {
    std::string all;
    for (auto* name : {"DefenseValue", "HPValue"}) {
      const auto& text = *wall.Object().FindBelow(name)->Get<Engine::TextRenderer>();
      if (text.Object().IsActive()) all += text.text;
    }
    return all;
  };
  EXPECT_EQ(seen(), "2/2");
  // Each of the first two hits costs one of the 2 resisted hits and no health, whatever its size.
  // The third is the first to count: 100 - 10 = 90.
  data->AddHP(-50);
  EXPECT_EQ(seen(), "1/2");
  data->AddHP(-50);
  EXPECT_EQ(seen(), "100");
  data->AddHP(-10);
  EXPECT_EQ(seen(), "90");
}

}  // namespace Game::Runtime::System::Battle
