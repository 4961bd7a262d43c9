/*
 * Checks how a server's answer about another player is turned into equipment by part, and how
 * little of it is kept for a robot. The fixture fills one response with valid, duplicate and
 * unknown entries, and each test builds its PlayerDetailData from it.
 */
#include "GameTest.h"
#include "config/economy/Equipment.h"
#include "game/interfaces/details/PlayerDetailData.h"
#include "game/looks.pb.h"

namespace App::Runtime::Modules {
namespace {

using Cfg::EquipPartType;
using Protobuf::GetPlayerDetailDataResponse;

struct PlayerDetailTest : GameTest {
  PlayerDetailTest() {
    UseTables({{"equip_equips", R"([{"ID": 1, "PartType": "PartTwo"}, {"ID": 2, "PartType": "PartTwo"}])"}});
    response->set_power(900);
    response->add_defense_zombie_lineup(5);
    response->set_total_hero_level(70);
    auto& equip = *response->mutable_equip_data();
    // Items 1 and 2 compete for the same part, and 99 isn't in the catalogue, so a single entry
    // remains.
    for (int32_t id : {1, 2, 99}) equip.add_equip_datas()->set_cid(id);
    // Parts are numbered from 0: 1 is PartTwo, and 6 lies past PartSix.
    for (int32_t part : {1, 6}) {
      auto& info = *equip.add_equip_part_info_datas();
      info.set_part_type(part);
      info.set_strength_level(12);
    }
    for (bool isWear : {true, false}) {
      auto& jewel = *equip.add_equip_jewel_info_datas();
      jewel.set_part_type(1);
      jewel.set_cid(isWear ? 7 : 8);
      jewel.set_is_wear(isWear);
    }
  }
  std::shared_ptr<GetPlayerDetailDataResponse> response = std::make_shared<GetPlayerDetailDataResponse>();
};

TEST_F(PlayerDetailTest, TellsTheEquipmentByPart) {
  PlayerDetailData detail(response);
  ASSERT_EQ(detail.EquipDataMap().size(), 1u);
  EXPECT_EQ(detail.EquipDataMap().at(EquipPartType::PartTwo)->cid(), 1) << "the first of a part counts";

  const EquipPartData& part = *detail.Equip().GetEquipPartData(EquipPartType::PartTwo);
  EXPECT_EQ(part.StrengthLevel, 12);
  // Of the two jewels only the one being worn, 7, is kept.
  ASSERT_EQ(part.EquipJewelDatas.size(), 1u);
  EXPECT_EQ(part.EquipJewelDatas[0].Cid, 7);
  // A part the server didn't mention still has an entry, with strength 0. Number 6 has none,
  // although the response contains it.
  EXPECT_EQ(detail.Equip().GetEquipPartData(EquipPartType::PartSix)->StrengthLevel, 0);
  EXPECT_EQ(detail.Equip().GetEquipPartData(EquipPartType{6}), nullptr);
  EXPECT_EQ(detail.Equip().GetWearSuitCount({}, 0), 6);
}

TEST_F(PlayerDetailTest, HidesMostOfARobot) {
  // Set before the detail is built. Power and line-up stay visible, but the hero level of 70 reads
  // as 0.
  response->set_is_robot(true);
  PlayerDetailData detail(response);
  EXPECT_EQ(detail.Data().power(), 900);
  EXPECT_EQ(detail.Data().defense_zombie_lineup(0), 5);
  EXPECT_EQ(detail.Data().total_hero_level(), 0);
  EXPECT_TRUE(detail.EquipDataMap().empty());
}

}  // namespace
}  // namespace App::Runtime::Modules
