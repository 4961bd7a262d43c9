/*
 * Tests how table content gets from text or bytes into records, and what happens when it is wrong.
 * Read feeds bytes straight to the schema of a record, here the small Step and Road, while
 * PackTables and LoadTables take rows in text form the whole way, with a map from table name to
 * text in place of the files. TextOf checks the way back to a readable form. The last test covers
 * ConfigManager, which holds the tables in use and swaps them on a successful load.
 */
#include <gmock/gmock.h>

#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Container.h"
#include "config/Content.h"
#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Items.h"
#include "config/Schema.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/battle/Skills.h"

namespace Cfg {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;
using Texts = std::map<std::string, std::string>;

// A row that points to the next one of its kind. Only Id is described, so a Step takes just its
// number from the bytes, and a test must set NextId_Ref itself.
struct Step {
  int32_t Id = 0;
  const Step* NextId_Ref = nullptr;
};
BOOST_DESCRIBE_STRUCT(Step, (), (Id))
CHAINS(Step, NextId)

struct Road {
  std::vector<Step> Steps;
  // Points into Steps, so the vector must not grow once the index is built. Moving a Road keeps
  // the vector's memory and thus the pointers; a copy's index would still point into the first
  // one.
  std::unordered_map<int32_t, const Step*> Steps_Index;
  // May be absent, which the bytes show with a 0 in place of the class's number. The AnyOf below
  // must have a class, so the same 0 is an error there.
  MaybeAnyOf<UnlockCondition> Condition;
  AnyOf<Privilege::PrivilegeDetail> Privilege;
};
// The order here is the order in the bytes: first the steps, then the condition, then the
// privilege.
BOOST_DESCRIBE_STRUCT(Road, (), (Steps, Condition, Privilege))
INDEXES(Road, (Steps, Id))

template <class T>
T Read(std::vector<uint8_t> bytes) {
  T record;
  TableBuffer from(bytes);
  Schema::Read(Schema::Of<T>(), from, &record);
  return record;
}

template <class T>
std::string TextOf(const T& record) {
  return Schema::ToString(Schema::Of<T>(), &record);
}

TEST(Tables, FindRowsAndReferences) {
  auto tables = LoadTables(PackTables(Texts{{"items_item", R"([
      {"ID": 7, "Name": "Gold", "Type": "Gold", "Quality": 4, "BuyPrice": {"Id": 8, "Num": 3}},
      {"ID": 8, "Icon": {"AtlasName": "Items", "SpriteName": "gem"}},  // a comment
    ])"}}));
  const auto& gold = tables->Item.Get(7);
  EXPECT_EQ(gold.Name, "Gold");
  EXPECT_EQ(gold.Type, ItemType::Gold);
  EXPECT_EQ(gold.Quality, QualityType::UR);
  // Row 7 names row 8 before that one appears, so references are resolved after the rows have been
  // read.
  EXPECT_EQ(gold.BuyPrice.Id_Ref, &tables->Item[8]);
  // A reference that isn't given stays null. Only one that names a missing row is refused, as the
  // packer test below shows.
  EXPECT_EQ(gold.ExChange.Id_Ref, nullptr);
  EXPECT_FALSE(gold.Icon);
  EXPECT_EQ(tables->Item[8].Icon->SpriteName, "gem");
  EXPECT_EQ(&tables->Item.DataList()[0], &gold);
  EXPECT_EQ(tables->Item.GetOrDefault(9), nullptr);
  EXPECT_THAT([&] { tables->Item.Get(9); }, ThrowsMessage<KeyNotFoundError>("Items.Item has no row 9"));
  EXPECT_EQ(tables->TbColorConstant->Red, "");  // the row of a single-row table always exists
}

TEST(Tables, ListsWithIndexesAndKindsOfFamilies) {
  TableWriter kind;
  kind.WriteInt(TypeId<Privilege::StrengthLimit>);
  kind.WriteInt(60);
  // Two steps with the numbers 5 and 9, then 0 for no condition. The privilege follows: the number
  // of its class and then its Num, 60.
  std::vector<uint8_t> bytes{2, 5, 9, 0};
  bytes.insert(bytes.end(), kind.bytes.begin(), kind.bytes.end());
  Road road = Read<Road>(bytes);
  EXPECT_EQ(road.Steps_Index.at(9), &road.Steps[1]);
  EXPECT_FALSE(road.Condition);
  EXPECT_EQ(dynamic_cast<const Privilege::StrengthLimit&>(*road.Privilege).Num, 60);

  // Now both steps have the number 5, which the index can't hold twice.
  bytes[2] = 5;
  EXPECT_THROW(Read<Road>(bytes), DuplicateKeyError);
  EXPECT_THROW(Read<Road>({0, 0, 0}), TableDecodeError);  // a kind that doesn't exist
  // The five bytes are -1 as the number of steps. A list refuses a negative length, whereas a text
  // reads it as empty.
  EXPECT_THROW(Read<Road>({0xF0, 0xFF, 0xFF, 0xFF, 0xFF, 0, 0}), TableDecodeError);

  road.Steps[0].NextId_Ref = &road.Steps[1];
  EXPECT_EQ(Schema::Of<Step>().chains[0].next(&road.Steps[0]), &road.Steps[1]);
}

TEST(Tables, TextForm) {
  // A comma follows each field, even the last. An absent value prints nothing after its colon, and
  // an enum value without a name prints as its number, like 77 below. References such as the
  // nullptr in item::Simple are left out.
  EXPECT_EQ(TextOf(RangeValue{1, 5}), "{ Min:1,Max:5,}");
  EXPECT_EQ(TextOf(RangeValue{1, {}}), "{ Min:1,Max:,}");
  EXPECT_EQ(TextOf(item::Simple{4, nullptr, 1LL << 40, {1, 2}}), "{ id:4,num:1099511627776,SpecialFuncIds:[1,2],}");
  EXPECT_EQ(TextOf(Items::ItemDropPoolCfg{3, ItemType::Gem, {{QualityType::R, 9}, {QualityType{77}, 1}}}),
            "{ PoolID:3,PoolType:Gem,RankProbability:{R:9,77:1,},}");
  EXPECT_EQ(TextOf(Engine::Vector2{0.5f, -2}), "{ x:0.5,y:-2,}");
  VipStatusUnlock condition;
  condition.Type = std::make_shared<Privilege::NoAd>();
  EXPECT_EQ(TextOf(condition), "{ Type:{ },JumpToView:,}");
  EXPECT_EQ(condition.Type->GetKind(), "NoAd");
}

TEST(Tables, PackerRefusesWhatDoesNotFit) {
  struct {
    const char *entry, *text, *problem;
  } cases[] = {
      {"items_item", "[{\"ID\": 1},\n{\"ID\": 2,", "items_item.json:2: not JSON"},
      {"items_item", "[\n{\"ID\": 1}\n{\"ID\": 2}]", "items_item.json:3: not JSON: a comma"},
      {"items_item", "[] // rows\n[]", "items_item.json:2: not JSON: there is more"},
      {"items_item", "{}", "items_item.json:1: should be a list of rows"},
      {"tbcolorconstant", "[]", "tbcolorconstant.json:1: should be one object"},
      {"items_itme", "[]", "items_itme.json:1: no table has this name"},
      {"items_item", "// Items\n[{\"ID\": 1},\n\n {\"ID\": 2, \"Nmae\": \"x\"}]",
       "items_item.json:4: the value has no field 'Nmae'"},
      {"items_item", R"([{"ID": 1, "Type": "Silver"}])", ":1: Type has no name 'Silver'"},
      {"items_item", R"([{"ID": 1, "SourceList": ["a", 2]}])", ":1: SourceList[1] should be a text"},
      {"items_item", "[{\"ID\": 4},\n{\"ID\": 4}]", "items_item.json:2: row 2 repeats the key 4 of row 1"},
      {"tbartifact", "[{\"Id\": 1},\n{\"Id\": 2, \"Skills\": [{\"Star\": 3}, {\"Star\": 3}]}]",
       "tbartifact.json:2: a list holds a key twice: 3"},
      {"items_item", R"([{"ID": 4, "ExChange": {"Id": 5}}])", "items_item.json:1: ID 4: Id 5 has no row in Item"},
      {"skillimpact", "[{\"ID\": 1, \"NextImpactID\": 2},\n{\"ID\": 2, \"NextImpactID\": 2}]",
       "skillimpact.json:2: ID 2: NextImpactID runs in a circle"},
      {"items_item", R"([{"ID": 1, "$like": 2}, {"ID": 2}])", ":1: $like: no row above has the ID 2"},
      {"items_item", R"([{"ID": 1, "$levels": {"MaxNum": [1, 2], "Name": ["a"]}}])",
       "Name has 1 values, others have 2"},
      {"items_item", R"([{"ID": 1, "$levels": {"MaxNum": 5}}])", "MaxNum should be a list with a value for each level"},
  };
  for (const auto& c : cases)
    EXPECT_THAT([&] { PackTables(Texts{{c.entry, c.text}}); }, ThrowsMessage<ContentError>(HasSubstr(c.problem)));
}

TEST(Tables, RowsSpareWhatRepeats) {
  // "$levels" makes a row for each value in its lists, with the ID counting up: 11, 12, 13.
  // "$like" starts from an entry above, levels included, and changes what is given. So 21 keeps
  // the levels of Target and has new ones for HurtRatio, while the plain 9 in 31 replaces a list.
  // Another "$kind" drops the old Times; null brings back the default, and for "$levels" leaves a
  // single row.
  auto tables = LoadTables(PackTables(Texts{{"skillmain", R"([{"ID": 7}])"}, {"battleskill", R"([
        {"ID": 11, "MainID": 7, "Name": "arrow", "Target": {"Type": "NearestEnemys"},
         "Generate": {"$kind": "SkillGenerateNearest", "Times": 1},
         "$levels": {"Level": [1, 2, 3], "HurtRatio": [1, 1.5, 2], "Target": {"Value": [1, 1, 2]}}},
        {"$like": 11, "ID": 21, "Name": "two arrows", "Generate": {"Times": 2}, "$levels": {"HurtRatio": [3, 4, 5]}},
        {"$like": 21, "ID": 31, "HurtRatio": 9, "Target": {"Value": 6}, "Generate": {"$kind": "SkillGenerateNormal"}},
        {"$like": 31, "ID": 41, "Name": null, "$levels": null},
      ])"}}));
  std::string rows;
  for (const auto& row : tables->BattleSkill.DataList()) {
    // Null for a class that doesn't repeat, such as SkillGenerateNormal; it shows as 0 in the
    // text.
    auto* repeat = dynamic_cast<const SkillRepeatGenerate*>(row.Generate.get());
    rows += fmt::format("{} {} {} {} {}*{}\n", row.ID, row.Name, row.Level, row.HurtRatio, row.Target.Value,
                        repeat ? repeat->Times : 0);
  }
  EXPECT_EQ(rows,
            "11 arrow 1 1 1*1\n12 arrow 2 1.5 1*1\n13 arrow 3 2 2*1\n"
            "21 two arrows 1 3 1*2\n22 two arrows 2 4 1*2\n23 two arrows 3 5 2*2\n"
            "31 two arrows 1 9 6*0\n32 two arrows 2 9 6*0\n33 two arrows 3 9 6*0\n"
            "41  0 9 6*0\n");
}

TEST(ConfigManager, KeepsWhatItHasWhenALoadFails) {
  using Kestrel::App::Config::ConfigManager;
  auto container = PackTables(Texts{});
  ConfigManager::Load(container);
  auto first = ConfigManager::Tables();
  ASSERT_TRUE(first);
  // The first 99 bytes are no complete container. The load must fail before the tables in use are
  // touched.
  EXPECT_THROW(ConfigManager::Load(std::span(container).first(99)), Engine::Error);
  EXPECT_EQ(ConfigManager::Tables(), first);
  ConfigManager::Load(container);
  // The same bytes still give a new object, so a successful load can be told by the pointer.
  EXPECT_NE(ConfigManager::Tables(), first);
}

}  // namespace
}  // namespace Cfg
