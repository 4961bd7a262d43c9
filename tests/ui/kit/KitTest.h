/*
 * Sets up what a test of the UI kit needs: fake systems for items, features and the player, small
 * tables, and a canvas on which pieces are built from the template files under assets/ui. The
 * KitTest constructor connects templates, sprites, tables and systems and runs a first frame; its
 * destructor takes back the global hooks. A test then builds a piece with Show, uses it with Click
 * and Wait, and changes the fakes and sends events through them. The asset paths are relative, so
 * tests must run from the folder that holds assets.
 */
#pragma once
#include <gtest/gtest.h>

#include <fstream>

#include "config/ConfigManager.h"
#include "config/Content.h"
#include "config/Tables.h"
#include "engine/core/Input.h"
#include "engine/core/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/storage/Storage.h"
#include "engine/ui/RecyclingList.h"
#include "framework/services/reddot/RedDotMananger.h"
#include "framework/services/widgets/ServiceComponents.h"
#include "game/core/GameArchitecture.h"
#include "game/core/features/FeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/LookModels.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "ui/kit/KitComponents.h"

namespace App::Runtime::Modules {

/// The player's items, as set by the test.
struct FakeItems : Brook::Runtime::AbstractSystem, IItemSystem {
  // Counts by item id. A missing id and one with count 0 differ: GetItem gives null for the first
  // and an item for the second.
  std::map<int32_t, int64_t> owned;
  std::vector<std::string> shown;  // items whose tips were opened
  // The one object behind each pointer that GetItem returns; it is mutable because GetItem is
  // const and writes the count into it.
  mutable Item item;

  // Stores the count before it sends the event, so a receiver that reads GetItemCount gets the new
  // number.
  void Own(int32_t id, int64_t count) {
    owned[id] = count;
    SendEvent<UpdateItemDataEvent>();
  }

  const Item* GetItem(ItemType type) const override {
    const ItemCfg* row = GetCfg(type);
    return row ? GetItem(row->ID) : nullptr;
  }
  const Item* GetItem(int32_t id) const override {
    // Each call overwrites the shared item, so a pointer from an earlier call shows the count of
    // the id asked for last. Only the quantity is filled in.
    item.Data.ItemQuantity = GetItemCount(id);
    return owned.contains(id) ? &item : nullptr;
  }
  int64_t GetItemCount(int32_t id) const override { return owned.contains(id) ? owned.at(id) : 0; }
  Engine::Subscription RegisterOnValueChanged(ItemType, ValueChanged) override { return {}; }
  Engine::Subscription RegisterOnValueChangedWithInitValue(ItemType, ValueChanged) override { return {}; }
  const ItemCfg* GetCfg(int32_t id) const override { return Rows().Item.GetOrDefault(id); }
  const ItemCfg* GetCfg(ItemType type) const override {
    for (const ItemCfg& row : Rows().Item.DataList())
      if (row.Type == type) return &row;
    return nullptr;
  }
  std::vector<const ItemCfg*> GetCfgs(ItemType) const override { return {}; }
  std::vector<const ItemCfg*> GetCfgs(ItemType, Cfg::QualityType) const override { return {}; }
  // The check by type fails whatever Own has stored; tests that depend on having enough must go by
  // id.
  bool IsEnough(ItemType, int64_t) const override { return false; }
  // Owning exactly the count is enough. An id that was never given to Own isn't enough even for a
  // count of 0.
  bool IsEnough(int32_t id, int64_t count) const override { return owned.contains(id) && owned.at(id) >= count; }
  bool IsEnough(std::span<const Simple>) const override { return false; }
  void ShowItem(int32_t) override {}
  void ShowItem(int32_t, ItemType, const std::vector<int32_t>&, int64_t, bool) override {}
  // This is the overload that records; the two above leave no trace in shown. A count of 25600 of
  // item 100001 becomes "100001 x25600".
  void ShowItem(const ItemTipsCommonData& data, const ItemTipsExtraData*) override {
    shown.push_back(fmt::format("{} x{}", data.ItemId, data.ItemCount));
  }
  Engine::Subscription RegisterItemShowAction(ItemType, ItemShow) override { return {}; }
  Engine::Subscription RegisterCustomItemShowAction(ItemType, CustomItemShow) override { return {}; }
  std::vector<GeneralItemData> ToGeneralItems(const Protobuf::CommonReward&) const override { return {}; }
  std::vector<GeneralItemData> ToGeneralItems(std::span<const Simple>) const override { return {}; }
  std::vector<GeneralItemData> ToGeneralItems(std::span<const Kestrel::Protobuf::RewardsInfo>) const override {
    return {};
  }
  int64_t GetRewardNumBySimple(const Simple& simple) const override { return simple.Num; }
  std::optional<Cfg::SpriteAtlasData> GetItemIcon(int32_t) const override { return std::nullopt; }
  void AddRewardCallback(std::function<void()>) override {}
};

/// Features and conditions are open unless they are named here.
struct FakeFeatures : Brook::Runtime::AbstractSystem, IFeatureSystem, IUnlockSystem {
  // Adding or clearing here tells nobody; a piece on screen follows once UnlockChangedEvent has
  // been sent.
  std::set<Cfg::FeatureType> locked;
  bool conditionsHold = true;

  bool IsUnlocked(Cfg::FeatureType type) const override { return !locked.contains(type); }
  std::string GetUnlockDesc(Cfg::FeatureType) const override { return "通关第3章解锁"; }
  void ReceiveUnlockReward(Cfg::FeatureType) override {}
  void AppearUnlockPopup(Cfg::FeatureType) override {}
  bool HasUnreceivedReward() const override { return false; }

  bool IsUnlocked(const std::vector<UnlockConditionPtr>&) const override { return conditionsHold; }
  bool IsUnlocked(const UnlockConditionPtr&) const override { return conditionsHold; }
  std::string GetUnlockDesc(const std::vector<UnlockConditionPtr>&) const override { return "通关第3章解锁"; }
  std::string GetUnlockDesc(const UnlockConditionPtr&) const override { return "通关第3章解锁"; }
  std::string GetJumpViewName(const UnlockConditionPtr&) const override { return ""; }
  int32_t GetTargetValue(const UnlockConditionPtr&) const override { return 0; }
  int32_t GetCurrentValue(const UnlockConditionPtr&) const override { return 0; }
  std::vector<UnlockResult> GetUnlockResults(const std::vector<UnlockConditionPtr>&) const override { return {}; }
};

struct FakePlayer : Brook::Runtime::AbstractSystem, IPlayerSystem, IPrivilegeSystem {
  int64_t strengthSyncTime = 0;
  int32_t strengthLimit = 120;

  void SetPlayerData(const Kestrel::Protobuf::LoginDataReply&) override {}
  int64_t GetPlayerId() const override { return 1; }
  int64_t GetStrengthSyncTime() const override { return strengthSyncTime; }
  Kestrel::Core::Utils::DateTime GetCreatePlayerTime() const override { return {}; }
  int32_t GetCreatePlayerDays() const override { return 1; }
  void WatchADCostItem(std::function<void(bool)>) override {}

  // Gives the stamina limit for whatever privilege is asked, which is where the 120 in 118/120
  // comes from.
  int32_t GetPrivilegeNum(int32_t) const override { return strengthLimit; }
  bool HasPrivilege(int32_t) const override { return false; }
  std::string GetUnlockDesc(int32_t) const override { return ""; }
  bool GetSpecificPrivilegeGiftState(int32_t) const override { return false; }
  void BuyPrivilegeGift(int32_t) override {}
  std::map<int32_t, std::string> GePrivilegeDetailString(int32_t) const override { return {}; }
  std::string GetJokerRefreshDesc() const override { return ""; }
  void GetPrivilegeDailyFreeReward() override {}
  bool IsCanGetGetPrivilegeDailyFreeReward() const override { return false; }
};

}  // namespace App::Runtime::Modules

namespace App::Runtime::View {

/// A canvas of 1080 × 2160 pixels with the game's templates, sprites that only have names, and a player whom tests can
/// change.
struct KitTest : testing::Test {
  KitTest() {
    // mkdtemp replaces the XXXXXX at the end of folder in place, so folder names the real
    // directory from here on, also for the destructor.
    EXPECT_TRUE(mkdtemp(folder.data()));
    Engine::SetPersistentFolder(folder);
    auto& templates = Engine::Templates::Current();
    Engine::AddCanvasElements(templates);
    Engine::AddSkeletonElements(templates);
    Kestrel::Core::UI::AddServiceComponents(templates);
    AddKitComponents(templates);
    templates.onMistake = [](const std::string& mistake) { ADD_FAILURE() << mistake; };
    templates.source = FindTemplate;
    // Any name gives a sprite of 96 × 96, so no picture files are needed and tests compare names
    // through SpriteOf.
    Engine::SpriteSource() = [](std::string_view name) {
      auto sprite = std::make_shared<Engine::Sprite>();
      sprite->name = name;
      sprite->rect = {0, 0, 96, 96};
      return sprite;
    };
    Engine::SkeletonSource() = [](std::string_view name) {
      return Engine::SkeletonData::Parse(Read(fmt::format("assets/skeletons/{}.txt", name)), std::string(name));
    };
    // Loaded before the architecture is built, because the feature model is told below that the
    // config is there.
    Kestrel::App::Config::ConfigManager::Load(Cfg::PackTables(tables));
    // The fakes are registered by shared pointer, so what a test changes in its members is what
    // the game sees. features and player are each registered under two interfaces, which therefore
    // share one state.
    GameArchitecture::Members = [this](GameArchitecture& game) {
      game.RegisterModel<Modules::IQualityModel>(std::make_shared<Modules::QualityModel>());
      game.RegisterModel<Modules::IColorModel>(std::make_shared<Modules::ColorModel>());
      auto featureModel = std::make_shared<Modules::FeatureModel>();
      game.RegisterModel<Modules::IFeatureModel>(featureModel);
      featureModel->OnGameConfigLoaded();
      game.RegisterSystem<Modules::IItemSystem>(items);
      game.RegisterSystem<Modules::IFeatureSystem>(features);
      game.RegisterSystem<Modules::IUnlockSystem>(features);
      game.RegisterSystem<Modules::IPlayerSystem>(player);
      game.RegisterSystem<Modules::IPrivilegeSystem>(player);
    };
    GameArchitecture::Interface();
    Engine::Drawing::Current().screenSize = {1080, 2160};
    canvas = Engine::SceneObject::Create("Canvas").Add<Engine::Canvas>();
    loop.Step();
  }
  ~KitTest() override {
    // Members holds a lambda that captured this fixture, so it must not stay set once the fixture
    // is gone.
    GameArchitecture::Members = nullptr;
    Engine::SpriteSource() = nullptr;
    Engine::SkeletonSource() = nullptr;
    std::filesystem::remove_all(folder);
  }

  static std::optional<Engine::Templates::Source> FindTemplate(std::string_view name) {
    // The folder is searched once per process and the paths are kept, while the file itself is
    // read on each call. Templates are found by file name without folder or ending, so names must
    // be unique across the subfolders: of two equal ones, the last visited would win. less<>
    // allows the lookup by string_view.
    static const auto files = [] {
      std::map<std::string, std::string, std::less<>> found;
      for (const auto& entry : std::filesystem::recursive_directory_iterator("assets/ui"))
        if (entry.path().extension() == ".xml") found[entry.path().stem()] = entry.path();
      return found;
    }();
    auto file = files.find(name);
    if (file == files.end()) return std::nullopt;
    return Engine::Templates::Source{Read(file->second), file->second};
  }
  static std::string Read(const std::string& path) {
    std::ifstream stream(path);
    return {std::istreambuf_iterator<char>(stream), {}};
  }

  /// Builds a piece of the kit, with the attributes of its <Use>.
  template <class T>
  T& Show(std::string_view piece, std::string_view attributes = {}) {
    // The attributes go into the XML as they stand, so they need their own quotes, as in
    // label="购买".
    auto made = Engine::Templates::Current().Build(
        {fmt::format(R"(<Screen anchor="fill"><Use template="{}" name="piece" {}/></Screen>)", piece, attributes),
         "Screen.xml"});
    Engine::SceneObject& screen = made->Instantiate(&canvas->Object());
    // One frame lets the piece start up before the test sees it; a test that must come earlier has
    // to instantiate its template itself.
    loop.Step();
    return *screen.Find("piece")->Get<T>();
  }
  // Goes in frames of 0.1 seconds and rounds up: 0.25 takes three frames, 0.3 seconds in all.
  void Wait(float seconds) {
    for (; seconds > 0; seconds -= 0.1f) loop.Step(0.1f);
  }
  // No frame runs here, so two clicks in a row come without any time between them on the loop's
  // clock.
  static void Click(Engine::Component& part) { Engine::PointerEvents::Click(part.Object()); }
  static std::string SpriteOf(const Engine::Image& image) {
    return image.IsEnabled() && image.sprite ? image.sprite->name : "";
  }

  // JSON rows by table name. A test may change them but must then pack and load them again. Fields
  // left out are cases too: among the features only Guild has HideOnLocked and only Mail has an
  // icon, and tests rely on both.
  std::map<std::string, std::string> tables{
      {"items_item", R"([
         {"ID": 100001, "Name": "金币", "Type": "Gold", "Quality": "R",
          "Icon": {"AtlasName": "Items", "SpriteName": "Gold"}, "ResIcon": {"AtlasName": "Items", "SpriteName": "Gold"}},
         {"ID": 100002, "Name": "宝石", "Type": "Gem", "Quality": "SSR"},
         {"ID": 100005, "Name": "体力", "Type": "Strength", "Quality": "R"},
         {"ID": 210102, "Name": "雪鸦碎片", "Type": "HeroFragment", "Quality": "N"}])"},
      {"tbqualityconstant", R"([
         {"Quality": "N", "Color": "#9AA3AF", "GeneralBg": {"AtlasName": "Common", "SpriteName": "QualityN"},
          "StarIcon": {"AtlasName": "Common", "SpriteName": "StarN"}},
         {"Quality": "R", "Color": "#4FA3FF", "GeneralBg": {"AtlasName": "Common", "SpriteName": "QualityR"},
          "StarIcon": {"AtlasName": "Common", "SpriteName": "StarR"}},
         {"Quality": "SSR", "Color": "#FFB02E", "GeneralBg": {"AtlasName": "Common", "SpriteName": "QualitySSR"}},
         {"Quality": "UR", "Color": "#FF5A5A"}])"},
      {"tbfeature", R"([{"Type": "Hero", "Name": "英雄"}, {"Type": "Equip", "Name": "装备"},
                        {"Type": "Guild", "Name": "公会", "HideOnLocked": true},
                        {"Type": "Mail", "Name": "邮件", "Icon": {"AtlasName": "Icons", "SpriteName": "Mail"}}])"},
      {"tbtexttable", R"([{"Key": "离开", "OriginText": "离开", "Eng": "Leave"}])"},
      {"tbcolorconstant", R"({"Red": "#E5484D", "Gray": "#A79BC9"})"}};

  std::string folder = testing::TempDir() + "ui_kit-XXXXXX";  // its own folder: the same tests may run twice at once
  std::shared_ptr<Modules::FakeItems> items = std::make_shared<Modules::FakeItems>();
  std::shared_ptr<Modules::FakeFeatures> features = std::make_shared<Modules::FakeFeatures>();
  std::shared_ptr<Modules::FakePlayer> player = std::make_shared<Modules::FakePlayer>();
  Engine::Loop loop;
  Engine::Ref<Engine::Canvas> canvas;
};

}  // namespace App::Runtime::View
