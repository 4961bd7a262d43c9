/*
 * Follows one small game through start, use and end, judging the order of events by words that the
 * fakes append to the shared string steps. A Screen sends a BuyCommand, which goes through the
 * Shop system to the Purse model, whose event travels back to the listeners. Game.Init registers
 * the parts, and the first call of Game::Interface() in a test starts them. The fixture owns the
 * engine loop, and ending that loop takes the architecture down.
 */
#include "framework/base/architecture/Architecture.h"

#include <gtest/gtest.h>

#include "engine/core/ComponentType.h"
#include "engine/core/Scenes.h"

namespace Brook::Runtime {
namespace {

std::string steps;

struct IPurse {
  virtual ~IPurse() = default;
  virtual int Gold() const = 0;
  virtual void Add(int gold) = 0;
};
struct IShop {
  virtual ~IShop() = default;
  virtual bool Buy(int price) = 0;
};
struct GoldChangedEvent {
  int gold;
};

struct Purse : AbstractModel, IPurse {
  // The default of 10 gold must match the check in Shop.OnInit; a patched purse needs the same
  // amount.
  explicit Purse(std::string name = "purse", int gold = 10) : name(std::move(name)), gold(gold) {}
  void OnInit() override { steps += name + " "; }
  void OnDeinit() override { steps += "~" + name + " "; }
  int Gold() const override { return gold; }
  void Add(int amount) override {
    gold += amount;
    // The event carries the new total, not the change: buying for 4 out of 10 sends 6.
    SendEvent(GoldChangedEvent{gold});
  }
  std::string name;
  int gold;
};

struct Shop : AbstractSystem, IShop {
  void OnInit() override {
    steps += "shop ";
    EXPECT_EQ(GetModel<IPurse>()->Gold(), 10);
  }
  void OnDeinit() override { steps += "~shop "; }
  bool Buy(int price) override {
    // Refusing before Add means that a failed purchase neither changes the purse nor sends an
    // event.
    if (GetModel<IPurse>()->Gold() < price) return false;
    GetModel<IPurse>()->Add(-price);
    return true;
  }
};

struct Listener : AbstractSystem {
  void OnInit() override {
    handlers_.Add(RegisterEvent<GoldChangedEvent>([] { steps += "heard "; }));
  }
};

struct BrokenSystem : AbstractSystem {
  void OnInit() override { throw Engine::Error("broken"); }
};

struct GoldQuery : AbstractQuery {
  int OnExecute() { return GetModel<IPurse>()->Gold(); }
};
struct BuyCommand : AbstractCommand {
  int Price = 0;
  // The query runs only after a successful purchase, because && stops at false.
  bool OnExecute() { return GetSystem<IShop>()->Buy(Price) && SendQuery(GoldQuery()) >= 0; }
};

class Game : public Architecture<Game> {
  void Init() override {
    steps += "init ";
    // Interface() must already return this object while Init is still running, without starting a
    // second one.
    EXPECT_EQ(&Interface(), this);
    // Systems are deliberately registered ahead of models, yet the models must start first. The
    // purse named "old" is replaced before the start, so it leaves no word in steps, and its
    // successor still starts ahead of "second".
    RegisterSystem<IShop>(std::make_shared<Shop>());
    RegisterSystem<BrokenSystem>(std::make_shared<BrokenSystem>());
    RegisterModel<IPurse>(std::make_shared<Purse>("old", 0));
    RegisterModel<Purse>(std::make_shared<Purse>("second"));
    RegisterModel<IPurse>(std::make_shared<Purse>());
  }
};

struct Screen : Engine::Component, IController {
  IArchitecture& GetArchitecture() const override { return Game::Interface(); }
  // Reading the purse here proves that models outlive the screens.
  void OnDestroy() override { steps += "screen sees " + std::to_string(GetModel<IPurse>()->Gold()) + " "; }
};

class ArchitectureTest : public testing::Test {
 protected:
  // Members are built before this body runs, so steps is empty once the loop exists. The log is
  // declared before the loop and therefore still captures while the loop is torn down.
  ArchitectureTest() { steps.clear(); }
  Engine::Log::Capture log;
  std::optional<Engine::Loop> loop{std::in_place};
};

TEST_F(ArchitectureTest, ModelsStartBeforeSystemsAndAReplacedOneDoesNot) {
  Game& game = Game::Interface();
  EXPECT_EQ(steps, "init purse second shop ");
  EXPECT_TRUE(log.Has("BrokenSystem.OnInit: broken"));
  EXPECT_EQ(&Game::Interface(), &game);
  EXPECT_TRUE(game.GetModel<IPurse>());
  EXPECT_FALSE(game.GetSystem<Shop>()) << "found only under its interface";
  EXPECT_THROW(game.GetSystem<Shop>()->Buy(1), Engine::InvalidOperationError);

  // After the start a new part is initialised at once. It takes the place of "second", so two
  // purses remain, and a failing OnInit now throws to the caller instead of being logged.
  game.RegisterModel<Purse>(std::make_shared<Purse>("late"));
  EXPECT_EQ(steps, "init purse second shop late ");
  EXPECT_EQ(game.GetInstancesByType<IPurse>().size(), 2u);
  EXPECT_THROW(game.RegisterSystem<BrokenSystem>(std::make_shared<BrokenSystem>()), Engine::Error);
}

TEST_F(ArchitectureTest, AScreenBuysByCommandAndHearsOfIt) {
  auto& object = Engine::SceneObject::Create("Screen");
  Screen& screen = object.Add<Screen>();
  int gold = 0;
  screen.RegisterEvent<GoldChangedEvent>([&](const GoldChangedEvent& e) { gold = e.gold; })
      .UnregisterWhenGameObjectDestroyed(object);
  EXPECT_TRUE(screen.SendCommand(BuyCommand{.Price = 4}));
  EXPECT_EQ(gold, 6);
  EXPECT_FALSE(screen.SendCommand(BuyCommand{.Price = 7}));
  EXPECT_EQ(screen.SendQuery(GoldQuery()), 6);

  object.Destroy();
  loop->Step();
  // The purse goes from 6 to 7, but the handler went with the object, so gold stays 6.
  Game::Interface().GetModel<IPurse>()->Add(1);
  EXPECT_EQ(gold, 6);
}

TEST_F(ArchitectureTest, TheEndOfTheLoopTakesScreensThenSystemsThenModels) {
  Engine::SceneObject::Create("Screen").Add<Screen>();
  Game::Interface();
  steps.clear();
  loop.reset();
  EXPECT_EQ(steps, "screen sees 10 ~shop ~purse ~second ");

  loop.emplace();
  steps.clear();
  Game& game = Game::Interface();
  game.Deinit();
  EXPECT_FALSE(game.GetModel<IPurse>());
  // The ended game is still used through this reference, so the object must outlive its own
  // Deinit.
  EXPECT_NE(&Game::Interface(), &game);
  EXPECT_EQ(steps, "init purse second shop ~shop ~purse ~second init purse second shop ");
}

TEST_F(ArchitectureTest, ASystemHearsNothingAfterItsEnd) {
  Game& game = Game::Interface();
  auto listener = std::make_shared<Listener>();
  game.RegisterSystem<Listener>(listener);
  steps.clear();
  game.SendEvent<GoldChangedEvent>();
  game.Deinit();
  game.SendEvent<GoldChangedEvent>();
  EXPECT_EQ(steps, "heard ~shop ~purse ~second ");
}

TEST_F(ArchitectureTest, APatchReplacesBeforeTheStart) {
  Game::OnRegisterPatch = [](Game& game) { game.RegisterModel<IPurse>(std::make_shared<Purse>("patched", 10)); };
  Game::Interface();
  // The hook is static and would otherwise patch the games of later tests.
  Game::OnRegisterPatch = nullptr;
  EXPECT_EQ(steps, "init patched second shop ");
}

}  // namespace
}  // namespace Brook::Runtime
