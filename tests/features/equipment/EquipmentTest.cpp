/*
 * Checks the rules of equipment through the system, the model and the server interface, without
 * any page. The usual path is a call to the system, Settle for the answer, and then a look at the
 * piece, the player's total attributes or the item counts. Where a toast is read without Settle,
 * the client has refused on its own before any answer could arrive. Strength levels, jewels and
 * stars belong to the part and not to the piece in it, so several tests change the piece and
 * expect the progress to remain. Totals are taken before a step and compared afterwards, which
 * makes the order of the steps important.
 */
#include "EquipTest.h"
#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "game/core/tasks/TaskModel.h"
#include "game/equipment.pb.h"
#include "net/feature_api/DungeonApis.h"
#include "net/feature_api/EquipmentApis.h"

namespace App::Runtime::Modules {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

TEST_F(EquipTest, PiecesAreWornAndFelt) {
  // Starts with a value that none of the checks expects, so a callback that was never called would
  // be noticed.
  int result = 7;
  auto quick = [&] {
    System().QuickWearEquip([&](int32_t r) { result = r; }).Forget();
    Settle();
    return result;
  };
  EXPECT_EQ(quick(), -1) << "the bag is empty";
  EquipItem sword = GivePiece(300101);
  EquipItem better = GivePiece(300103);
  EquipItem armour = GivePiece(300120);
  EXPECT_EQ(Model().GetEquipCountByBag(), 3);
  // Both swords are for the same part, and only the better one is proposed, together with the
  // armour.
  EXPECT_THAT(System().GetQuickWearEquipIds(), ElementsAre(better->Id, armour->Id));

  int64_t attack = Total(Attr::Attack), life = Total(Attr::HP);
  EXPECT_EQ(quick(), 1);
  EXPECT_EQ(quick(), 0) << "nothing is better";
  // The armour counts only with its secondary attributes here, as its main attribute isn't attack.
  EXPECT_EQ(Total(Attr::Attack) - attack, better->GetMainAttrValue() +
                                              better->GetSecondaryAttrValueByAll()[Attr::Attack] +
                                              armour->GetSecondaryAttrValueByAll()[Attr::Attack]);
  EXPECT_GT(Total(Attr::HP), life);

  // Wearing a piece puts the former one of that part back into the bag: three pieces, two of them
  // worn, leave one.
  System().EquipWear(sword->Id, 0).Forget();
  Settle();
  EXPECT_TRUE(sword->IsWear);
  EXPECT_FALSE(better->IsWear) << "the former one is back in the bag";
  EXPECT_EQ(Model().GetEquipCountByBag(), 1);

  // Only the selected suit counts, and a piece can only be in one.
  System().SetSelectEquipSuitIndex(1).Forget();
  Settle();
  // The second suit is still empty, so the total is back at the value from before anything was
  // worn.
  EXPECT_EQ(Total(Attr::Attack), attack);
  // The sword moves over from the first suit, which keeps only the armour.
  System().EquipWear(sword->Id, 1).Forget();
  Settle();
  EXPECT_THAT(Model().GetEquipSuit(0), SizeIs(1));
  EXPECT_THAT(Model().GetSelectEquipSuit(), SizeIs(1));
  System().EquipUnload(sword->Id, 1).Forget();
  Settle();
  EXPECT_THAT(Model().GetSelectEquipSuit(), IsEmpty());

  // Everything is back at the next login, but not for another account.
  Enter();
  EXPECT_THAT(Model().GetAllEquipData(), SizeIs(3));
  EXPECT_EQ(Model().SelectEquipSuitIndex(), 1);
  EXPECT_THAT(Model().GetEquipSuit(0), SizeIs(1));
  Enter("ben");
  EXPECT_THAT(Model().GetAllEquipData(), IsEmpty());
}

TEST_F(EquipTest, PartsAreStrengthened) {
  EquipItem ring = WearPiece(300140);
  System().EquipLevelUp(ring->Id).Forget();
  EXPECT_EQ(Toasts(), "道具不足！");
  // Takes the log out and empties it in one go, so that later checks don't see these messages
  // again. The lack of materials must also have offered a gift pack.
  EXPECT_THAT(std::exchange(told, {}), testing::Contains("pop EquipLevelUp"));
  Give({{Gold, 100000}, {Ore, 100}});
  int effects = 0;
  System().EquipLevelUp(ring->Id, [&] { ++effects; }).Forget();
  Settle();
  EXPECT_EQ(ring->StrengthLevel(), 1);
  // Goes on to the highest level in one call, and its callback runs once, not once per level.
  // Together with the single step that makes 2.
  System().EquipQuickLevelUp(ring->Id, [&] { ++effects; }).Forget();
  Settle();
  EXPECT_EQ(effects, 2);
  EXPECT_EQ(ring->StrengthLevel(), 10) << "as far as a simple piece of the first step leads";
  EXPECT_FALSE(System().CanEquipLevelUp(ring->Id));
  System().EquipLevelUp(ring->Id).Forget();
  EXPECT_EQ(Toasts(), "装备已达最大等级!");

  // The level belongs to the slot, not to the piece.
  EquipItem next = WearPiece(300143);
  EXPECT_EQ(next->StrengthLevel(), 10);
  // A piece of a better quality allows a higher level, so the slot that was at its limit of 10 can
  // go on.
  EXPECT_TRUE(System().CanEquipLevelUp(next->Id));

  // A player with nothing left to strengthen isn't told to do so.
  WearAll(3);
  Give({{Gold, 5000000}, {Ore, 50000}});
  for (const auto& [part, item] : Model().GetSelectEquipSuit()) System().EquipQuickLevelUp(item->Id).Forget();
  Settle();
  // The levels reach their limit on the day before. On the new day nothing can be strengthened any
  // more, and the task must count as done without it.
  now += 86400;
  Settle();
  constexpr int32_t strengthen = 8;
  EXPECT_TRUE(Game().GetModel<TaskModel>()->GetTaskById(strengthen)->CanReceiveReward());
}

TEST_F(EquipTest, PiecesAreEnhancedWashedAndTakenApart) {
  Give({{Ore, 1000}, {WashStone, 100}});
  EquipItem sword = GivePiece(300101);
  int64_t before = sword->GetMainAttrValue(), ore = Count(Ore);
  for (int step = 1; step <= 5; ++step) {
    // The progress before each step is 0, 20, 40, 60 and 80; the fifth step completes it and
    // brings the next quality.
    EXPECT_EQ(System().GetEquipEnhanceProcess(*sword), (step - 1) * 20);
    int64_t promised = sword->GetNextMainAttrValue();
    System().EquipEnhance(sword->Id).Forget();
    Settle();
    EXPECT_EQ(sword->GetMainAttrValue(), promised);
  }
  EXPECT_GT(sword->GetMainAttrValue(), before);
  EXPECT_EQ(sword->GetCfg().Quality, Cfg::QualityType::SR);
  EXPECT_THAT(sword->SecondAttrs, SizeIs(3)) << "the quality has opened one more";

  System().SetEquipSecondaryAttrLock(sword->Id, 1).Forget();
  Settle();
  EXPECT_TRUE(sword->SecondAttrs[1].IsLock);
  auto kept = sword->SecondAttrs[1].type;
  // One lock raises the price from 1 to 2 stones, so five washes cost 10 of the 100.
  for (int i = 0; i < 5; ++i) {
    System().EquipWash(sword->Id).Forget();
    Settle();
  }
  EXPECT_EQ(sword->SecondAttrs[1].type, kept);
  EXPECT_EQ(Count(WashStone), 90) << "each costs one more for the lock";
  System().SetEquipSecondaryAttrLock(sword->Id, 0).Forget();
  // The lock on the second attribute is still set and the first is now locked as well, so a wash
  // costs 3 stones. 90 + 90 - 30 × 3 leaves the 90 on which the last check of this test counts.
  Give({{WashStone, 90}});
  // The third attribute is the only one left to change, and each wash must give it a type other
  // than the one it had.
  for (int i = 0; i < 30; ++i) {
    auto former = sword->SecondAttrs[2].type;
    System().EquipWash(sword->Id).Forget();
    Settle();
    EXPECT_NE(sword->SecondAttrs[2].type, former);
  }
  // Now all three attributes are locked and there is nothing to wash, so the request is refused.
  System().SetEquipSecondaryAttrLock(sword->Id, 2).Forget();
  Settle();
  System().EquipWash(sword->Id).Forget();
  EXPECT_EQ(Toasts(), "未选择洗练词条");

  // A piece that is locked or worn in a suit can't be taken apart.
  std::vector ids = {sword->Id};
  System().SetEquipLock(sword->Id).Forget();
  Settle();
  System().EquipDecomposeEquips(ids).Forget();
  Settle();
  EXPECT_EQ(Toasts(), "装备已锁定，不能分解");
  // The same call switches the lock on and off, so this second one releases the piece.
  System().SetEquipLock(sword->Id).Forget();
  Settle();
  auto gains = System().GetEquipDecomposeGainItems(*sword);
  ASSERT_THAT(gains, SizeIs(2));
  int64_t oreNow = Count(Ore);
  // Taking a piece apart returns 5 ore and 80% of what was spent on it, rounded down. 100 spent
  // ore would give 5 + 100 × 8 / 10 = 85.
  EXPECT_EQ(gains[0].Num, 5 + (ore - oreNow) * 8 / 10);
  System().EquipDecomposeEquips(ids).Forget();
  Settle();
  EXPECT_EQ(Count(Ore), oreNow + gains[0].Num);
  EXPECT_EQ(Count(WashStone), 90 + gains[1].Num);
  EXPECT_THAT(Model().GetAllEquipData(), IsEmpty());
}

TEST_F(EquipTest, JewelsSitInSocketsAndBecomeBetter) {
  EquipItem ring = WearPiece(300240);  // two sockets
  Give({{Ruby, 4}, {Emerald, 1}});
  int64_t attack = Total(Attr::Attack);
  // Each jewel is listed on its own with its own Uid: four rubies and one emerald are five
  // entries.
  auto rubies = Model().GetCanWearJewel(Part::PartFive, 0);
  ASSERT_THAT(rubies, SizeIs(5));
  System().WearEquipJewel(0, rubies[0].Uid, ring->Id).Forget();
  Settle();
  EXPECT_EQ(Total(Attr::Attack), attack + 3);
  // A ruby already sits in the first socket, so the second one can only take the emerald. The
  // first socket may still take the three other rubies or the emerald, which makes 4.
  EXPECT_THAT(Model().GetCanWearJewel(Part::PartFive, 1), SizeIs(1)) << "one ruby a part";
  EXPECT_THAT(Model().GetCanWearJewel(Part::PartFive, 0), SizeIs(4)) << "it would be replaced";
  EXPECT_FALSE(System().HasGreaterEquipJewelCanWear(0, ring->Id));

  ASSERT_TRUE(System().CanSynthesisJewel());
  System().SynthesisJewel().Forget();
  Settle();
  // The worn ruby, the emerald and the new ruby are left. The worn one isn't used up, so the first
  // socket now has something better to exchange.
  EXPECT_THAT(Model().GetJewelDatas(), SizeIs(3)) << "three loose rubies have become one";
  EXPECT_TRUE(System().HasGreaterEquipJewelCanWear(0, ring->Id));
  // The new jewel was added last. It replaces the worn ruby, so the gain is 7 in all and not 3 +
  // 7.
  System().WearEquipJewel(0, Model().GetJewelDatas().back().Uid, ring->Id).Forget();
  Settle();
  EXPECT_EQ(Total(Attr::Attack), attack + 7);
  EXPECT_EQ(ring->GetJewelCount(), 1);
  System().EquipUnload(ring->Id, 0).Forget();
  Settle();
  // The base value was taken with the ring on, so without it the total falls even below that.
  EXPECT_LT(Total(Attr::Attack), attack) << "jewels work for what is worn";
  // The jewel stays in its place when the ring is taken off, and can be removed without wearing
  // the ring again.
  System().UnWearEquipJewel(ring->GetJewelDataByIndex(0)->Uid).Forget();
  Settle();
  EXPECT_EQ(ring->GetJewelCount(), 0);
  System().SynthesisJewel().Forget();
  EXPECT_EQ(Toasts(), "当前没有可以合成的宝石！");
}

TEST_F(EquipTest, AJewelBehindTheLastSocketTakesNoPlace) {
  Give({{Ruby, 1}, {Emerald, 1}});
  // The jewel must have been given before, since the result of the search is used at once.
  auto wear = [&](int32_t socket, int32_t jewel, const EquipItem& ring) {
    int64_t uid = std::ranges::find(Model().GetJewelDatas(), jewel, &EquipJewelData::Cid)->Uid;
    System().WearEquipJewel(socket, uid, ring->Id).Forget();
    Settle();
    const EquipJewelData* worn = ring->GetJewelDataByIndex(socket);
    EXPECT_TRUE(worn && worn->Uid == uid) << Toasts();
  };
  // The ruby goes into the second socket. The ring of the next line has only one, so the ruby is
  // then behind a closed socket and must not keep the emerald out.
  wear(1, Ruby, WearPiece(300240));
  wear(0, Emerald, WearPiece(300140));  // with one socket
}

TEST_F(EquipTest, PartsWinStarsTogether) {
  Game().SendEvent<EnterGameEvent>();
  EquipItem ring = WearPiece(300140);
  Give({{StarStone, 50}});
  // Hands the model an answer as the server would send it, with one star more than the part has.
  // No stone is spent and the server doesn't learn of it.
  auto raise = [&](Part part) {
    auto& model = dynamic_cast<EquipModel&>(Model());
    Protobuf::EquipLevelStarResponse star;
    star.set_part_type(static_cast<int32_t>(part));
    star.set_awake_level(model.GetEquipPartData(part)->AwakeLevel + 1);
    model.EquipLevelStar(star);
  };
  EXPECT_EQ(Model().GetLevelStarLimit(), 1);
  EXPECT_FALSE(System().CanEquipLevelStar(Part::PartFive, StarStone)) << "the feature is locked";
  raise(Part::PartFive);
  // The first star adds 4% of the main attribute; a value of 200 would give 8.
  EXPECT_EQ(ring->GetLevelStarAttr(), ring->GetMainAttrValue() * 4 / 100);
  EXPECT_EQ(Model().GetLevelStarLimit(), 1) << "the others have none";
  // PartFive has the index 4 and already has its star, so the other five follow. The limit rises
  // to 2 only when all six have one.
  for (int32_t part = 0; part < 6; ++part)
    if (part != 4) raise(static_cast<Part>(part));
  EXPECT_EQ(Model().GetLevelStarLimit(), 2);

  // The server checks this, too.
  auto& api = *Game().GetUtility<ApiEndPoint>()->EquipApi;
  api.EquipLevelStar(Part::PartOne, Gold, [](const auto& reply) { EXPECT_EQ(reply.ErrMsg(), "升星消耗道具错误"); });
  int32_t stars = 0;
  // On the server the parts still have no stars. All six parts get a level before the next one
  // begins, because no part may run ahead of the others. That takes 6 × 6 = 36 stones.
  for (int32_t level = 1; level <= 6; ++level)
    for (int32_t part = 0; part < 6; ++part)
      api.EquipLevelStar(static_cast<Part>(part), StarStone, [&](const auto& reply) {
        auto tried = reply.template Get<Protobuf::EquipLevelStarResponse>();
        // A ratio of 0 in the answer marks a star that was won, so stars holds the level of the
        // last success.
        if (tried && tried->ehance_ratio() == 0) stars = tried->awake_level();
      });
  Settle();
  EXPECT_EQ(Count(StarStone), 50 - 36);
  EXPECT_EQ(stars, 6) << "a perfect stone never fails that early";
  // The seventh star puts this part one ahead of the others, which have six. The eighth must wait
  // for them.
  api.EquipLevelStar(Part::PartOne, StarStone);
  Settle();
  api.EquipLevelStar(Part::PartOne, StarStone,
                     [&](const auto& reply) { EXPECT_EQ(reply.ErrMsg(), "其他部位的星级太低"); });
  Settle();
}

TEST_F(EquipTest, WhatIsWornGoesIntoBattles) {
  WearAll(1, 3);
  EXPECT_THAT(System().GetEquipBattleSkills(), IsEmpty()) << "only the best quality";
  WearAll(1);
  auto skills = System().GetEquipBattleSkills();
  ASSERT_THAT(skills, SizeIs(6));
  EXPECT_EQ(skills[0].SkillId, 35001);

  // Pieces of a suit only add up within the same step.
  for (const auto& [part, item] : Model().GetSelectEquipSuit()) item->SuitType = Cfg::EquipSuitType::None;
  EXPECT_THAT(System().GetEquipSuitAttr(), IsEmpty());
  for (const auto& [part, item] : Model().GetSelectEquipSuit()) item->SuitType = Cfg::EquipSuitType::AttackSuit;
  using Pair = std::pair<const Attr, int64_t>;
  EXPECT_THAT(System().GetEquipSuitAttr(),
              ElementsAre(Pair(Attr::CritRate, 120), Pair(Attr::AttSpeedP, 200), Pair(Attr::FinalAttackP, 600)));
  // Three of the six pieces are replaced by some of step 2. Each step now has three pieces, which
  // is enough for its first bonus only: 120 for step 1 and 210 for step 2.
  for (int32_t part = 0; part < 3; ++part) WearPiece(300204 + 10 * part)->SuitType = Cfg::EquipSuitType::AttackSuit;
  EXPECT_THAT(System().GetEquipSuitAttr(), ElementsAre(Pair(Attr::CritRate, 120 + 210)));
  EXPECT_EQ(Model().GetWearSuitCount(Cfg::EquipSuitType::AttackSuit, 2), 3);
}

TEST_F(EquipTest, ChaptersDropPieces) {
  PassChapter(2);
  auto& chapters = *Game().GetUtility<ApiEndPoint>()->ChapterApi;
  // A drop is a matter of chance, so the rewards are collected every 12 hours until the first
  // piece appears, at most 20 times.
  for (int day = 0; day < 20 && Model().GetAllEquipData().empty(); ++day) {
    now += 12 * 3600;
    chapters.GetIdleRewards();
    Settle();
  }
  size_t idle = Model().GetAllEquipData().size();
  EXPECT_GT(idle, 0u);
  Give({{301101, 3}});
  EquipItem ring = GivePiece(301044);
  // The three boxes turn into a piece each, and the fourth piece is the ring, whose id decides its
  // part and quality.
  ASSERT_THAT(Model().GetAllEquipData(), SizeIs(idle + 4)) << "boxes hold pieces";
  EXPECT_EQ(ring->GetCfg().PartType, Part::PartFive);
  EXPECT_EQ(ring->GetCfg().Quality, Cfg::QualityType::UR);

  // Nothing drops once the bag is full.
  Give({{300100, 200}});
  EXPECT_TRUE(System().EquipContentIsMax());
  size_t full = Model().GetAllEquipData().size();
  // The same wait that can bring a piece above must leave the number unchanged now.
  now += 12 * 3600;
  chapters.GetIdleRewards();
  Settle();
  EXPECT_THAT(Model().GetAllEquipData(), SizeIs(full));
}

}  // namespace
}  // namespace App::Runtime::Modules
