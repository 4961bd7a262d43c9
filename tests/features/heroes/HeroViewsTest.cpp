/*
 * Drives the hero, skin and bond screens as a player would, over the game's tables and a fake
 * backend. The fixture starts the game parts, announces the configuration and then feeds in one
 * server message with chapters, heroes, items and a bond. Tests show a screen, tap its widgets,
 * let time pass with Step and compare texts, visible objects or pictures. Requests end in the
 * fake, where a test can script an answer, hold answers back or read what was sent.
 */
#include "../../net/FakeBackend.h"
#include "../../ui/ScreenTest.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"
#include "features/chapters/ChapterModel.h"
#include "features/heroes/HeroModel.h"
#include "features/heroes/HeroSystem.h"
#include "features/heroes/screens/BondAwakenView.h"
#include "features/heroes/screens/BondUpgradesView.h"
#include "features/heroes/screens/CommanderUpgradeAwakenBondView.h"
#include "features/heroes/screens/HeroBondTipsView.h"
#include "features/heroes/screens/HeroBondView.h"
#include "features/heroes/screens/HeroSkinTipsView.h"
#include "features/heroes/screens/HeroTipsView.h"
#include "features/heroes/screens/HeroView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/reddots/IRedDotSystem.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Cfg::HeroBondType;
using Kestrel::App::Api::ServerMessage;

/// The game's own heroes, for a player in the middle of the chapters.
struct HeroViewsTest : ScreenTest {
  // The fake transport goes in before the API starts, and the configuration is announced before
  // the reply, whose heroes refer to the tables.
  HeroViewsTest() {
    Engine::Http::Replace(http);
    Kestrel::App::Api::ApiManager::Startup("http://backend");
    GameParts::Add({AddCore, AddChapters, AddHeroes});
    Game().SendEvent<GameConfigLoadedEvent>();

    ServerMessage reply;
    reply.mutable_normal_chapter_data_response()->mutable_chapter()->set_highest_passed_chapter_cfg_id(5);
    int place = 0;
    // The place in the table decides the numbers, so they vary but are the same in each run. The
    // 7th hero gets 0 fragments and, if owned, level 11; the 9th gets 2 fragments and level 4.
    // Heroes above SSR are counted too but stay unowned, which gives the tests locked ones.
    for (const auto& hero : Rows().TbHero.DataList()) {
      AddItem(reply, hero.FragmentItemId, ++place % 7);
      if (hero.Quality > Cfg::QualityType::SSR) continue;
      auto& owned = *reply.mutable_hero_data_response()->add_heroes();
      owned.set_cfg_id(hero.Id);
      owned.set_level(4 + place % 9);
    }
    AddItem(reply, 100001, 25600);
    AddItem(reply, 100034, 40);
    AddItem(reply, 234013, 9);
    // One bond with its three steps in different states: 3 is claimed, 2 waits to be claimed and 1
    // is not reached yet.
    auto& bond = *reply.mutable_hero_data_response()->add_hero_bonds();
    bond.set_bond_type(13);
    for (int status : {3, 2, 1}) bond.add_bond_reward_status_list(status);
    Receive(reply);
  }
  static void AddItem(ServerMessage& reply, int32_t id, int64_t count) {
    auto& item = *reply.mutable_get_item_info_data_list_response()->add_item_info_data_list();
    item.set_id(id);
    item.set_num(count);
    item.set_monitor_change(id == 100001);
  }
  static void Receive(const ServerMessage& reply) {
    Kestrel::App::Api::ApiManager::SendProtoMsg(Kestrel::App::Api::Reply(std::make_shared<const ServerMessage>(reply)));
  }
  // Half a second lets queued requests go out. The list is emptied as it is read, so a call
  // returns only what was sent since the last one. Of each URL the part after the last slash is
  // kept.
  std::vector<std::string> Requests() {
    Step(0.5);
    std::vector<std::string> paths;
    for (auto& sent : std::exchange(http->sent, {})) paths.push_back(sent.url.substr(sent.url.rfind('/') + 1));
    return paths;
  }
  // The type of the record selects the parameter wrapper, so a caller names only the view and
  // fills in a plain struct.
  template <class T, class Record>
  T& Open(Record record) {
    return Show<T>(std::make_shared<ParamOf<Record>>(std::move(record)));
  }
  static GameArchitecture& Game() { return GameArchitecture::Interface(); }

  // Initialised before the constructor body runs, which hands it to the transport at once.
  std::shared_ptr<Kestrel::App::Api::FakeHttp> http = std::make_shared<Kestrel::App::Api::FakeHttp>();
};

// A deck has 52 cards and a suit 13. The second Show is expected to reuse the same view, since the
// old reference is read again, and to drop the suit filter.
TEST_F(HeroViewsTest, TheDeckIsChosenBySuit) {
  auto& view = Show<HeroView>();
  Step(0.5);
  Picture("HeroView");
  EXPECT_EQ(view.Ui().heroGridAdapter->Count(), 52);
  Tap(*view.Ui().togR);
  EXPECT_EQ(view.Ui().heroGridAdapter->Count(), 13);
  Picture("HeroViewHearts");
  Show<HeroView>();
  EXPECT_EQ(view.Ui().heroGridAdapter->Count(), 52) << "every showing begins with all";
  EXPECT_FALSE(view.Ui().btnBondUnlock->Object().IsActive());
}

// Follows hero 113 through the level, star and skin pages, then opens the card for others. The ui
// reference is taken once and stays in use, so the view must be reused between openings.
TEST_F(HeroViewsTest, ACardTellsWhatAHeroIsWorth) {
  auto& ui = Open<HeroTipsView>(HeroTipsViewParam{.HeroId = 113}).Ui();
  Step(0.5);
  Picture("HeroTipsLevel");
  ServerMessage raised;
  auto& hero = *raised.mutable_hero_upgarde_level_response()->mutable_hero();
  hero.set_cfg_id(113);
  hero.set_level(12);
  Receive(raised);
  EXPECT_EQ(ui.txtLevel->text, "12");
  Step(0.2);
  Picture("HeroTipsRaised");
  Tap(*ui.togStar);
  Step(0.2);
  Picture("HeroTipsStar");
  EXPECT_EQ(ShownChildren(*ui.starItemRoot)[1]->Get<HeroTipsViewStarItem>()->_txtDesc->text, "瞄准目标 +1");
  Tap(*ui.toSkin);
  Step(0.2);
  Picture("HeroTipsSkin");
  EXPECT_TRUE(ui.goSkin->IsActive());
  ui.btn_skinUpStar->Object().Get<Engine::Button>()->onClick();
  EXPECT_EQ(Requests(), std::vector<std::string>{"UpgradeHeroSkinStar"});
  EXPECT_TRUE(ui.skinUse->Object().IsActive());
  // Only this next request is refused. The one before had no script and was answered with success,
  // which is why the skin could be worn.
  http->script.push_back(Kestrel::App::Api::Answer(-1, "you have no king"));
  Game().GetSystem<IHeroSystem>()->UpgradeHeroSkinStar(13, {});
  // Called for the time it lets pass; the list itself is not needed.
  Requests();
  EXPECT_EQ(Toast(), "you have no king");

  // The same screen for other heroes: nothing is left of the first one.
  Open<HeroTipsView>(HeroTipsViewParam{.HeroId = 214});
  Step(0.2);
  Picture("HeroTipsLocked");
  EXPECT_TRUE(ui.goLevel->IsActive() && ui.goLock->IsActive());
  EXPECT_FALSE(ui.goSkin->IsActive() || ui.btnUpgrade->Object().IsActive());
  // In this mode the star page stands alone: the tabs that would lead to the level page are hidden
  // as well.
  Open<HeroTipsView>(HeroTipsViewParam{.HeroId = 309, .OnlyShowStar = true, .StarLevel = 2});
  Step(0.2);
  Picture("HeroTipsBattle");
  EXPECT_TRUE(ui.goStar->IsActive());
  EXPECT_FALSE(ui.goLevel->IsActive() || ui.toggleGroup->IsActive());
}

// The deck and the card can both show the same tip. One event must give one toast while the card
// lies on top, and the deck must speak again once it is closed.
TEST_F(HeroViewsTest, OnlyTheCardSpeaksWhileItIsOpen) {
  Show<HeroView>();
  auto& card = Open<HeroTipsView>(HeroTipsViewParam{.HeroId = 113});
  auto toasts = [] { return UIManager::Instance().SafeArea().Find("UIToast")->Children().size(); };
  Game().SendEvent(HeroSystemTipsEvent{"refused"});
  Step(0.2);
  EXPECT_EQ(Toast(), "refused");
  EXPECT_EQ(toasts(), 1u);
  card.Close();
  Game().SendEvent(HeroSystemTipsEvent{"again"});
  Step(0.2);
  EXPECT_EQ(Toast(), "again");
}

// From a card, the skin opens for that card's hero, 213, although 113 comes first among those who
// can wear it. With no card open, 113 is taken.
TEST_F(HeroViewsTest, TheItemOfASkinShowsItOnTheHeroAtHand) {
  auto& card = Open<HeroTipsView>(HeroTipsViewParam{.HeroId = 213});
  card.Ui().skinUpStarItem->generalItem->Object().Get<Engine::Button>()->onClick();
  Step(0.5);
  EXPECT_FALSE(card.IsOpen());
  EXPECT_EQ(Find<HeroSkinTipsView>()->Params().HeroId, 213);
  Find<HeroSkinTipsView>()->Close();
  Game().GetSystem<IItemSystem>()->ShowItem({234013, 1}, nullptr);
  Step(0.5);
  EXPECT_EQ(Find<HeroSkinTipsView>()->Params().HeroId, 113) << "elsewhere, the first who can wear it";
}

TEST_F(HeroViewsTest, ASkinIsShownInEverySuit) {
  auto& ui = Open<HeroSkinTipsView>(HeroSkinViewParam{.HeroId = 113}).Ui();
  Step(0.5);
  Picture("HeroSkinTips");
  // Only the tapped suit may carry the mark; the first button is checked to have lost it or never
  // had it.
  Tap(*ui.jobBtns->Children()[2]->Get<Engine::Button>());
  EXPECT_TRUE(ui.jobBtns->Children()[2]->Find("choose")->IsActive());
  EXPECT_FALSE(ui.jobBtns->Children()[0]->Find("choose")->IsActive());
}

TEST_F(HeroViewsTest, BondsAreExplainedClaimedAndAwakened) {
  Show<HeroBondView>();
  Step(0.3);
  Picture("HeroBond");
  auto& tips = Open<HeroBondTipsView>(HeroBondTipsViewParam{.HeroBondType = HeroBondType::K, .ShowReward = true});
  Step(0.3);
  Picture("HeroBondTips");
  EXPECT_EQ(tips.Ui().txtReward->text, "首次激活奖励");
  tips.Ui().generalItem->Object().Get<Engine::Button>()->onClick();
  EXPECT_EQ(Requests(), std::vector<std::string>{"GetBondActiveReward"});
  tips.Close();
  auto& bonds = Show<BondAwakenView>();
  Step(0.3);
  EXPECT_EQ(ShownChildren(*bonds.Ui().flushRoot).size(), 4u);
  Picture("BondAwaken");
  auto& upgrades = Open<BondUpgradesView>(BondUpgradesParam{.Type = HeroBondType::K});
  // Red dots are brought up to date by hand here, so that the check does not depend on when they
  // would refresh by themselves.
  Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
  EXPECT_TRUE(upgrades.Ui().bondAwakenItemLeft->_redDotListener->redDotUI->IsActive());
  Step(0.3);
  Picture("BondUpgrades");
  // Kept before the taps, because choosing another step changes the text on the screen.
  std::string effect = upgrades.Ui().txtContent_2->text;
  // With the answer held back, the player can turn to the third step while the awakening of the
  // second is still under way.
  http->silent = true;
  Tap(*upgrades.Ui().btnBond);
  Tap(*upgrades.Ui().Tog3);
  http->silent = false;
  EXPECT_EQ(Requests(), std::vector<std::string>{"UpgradeBondLevel"});
  // Clicked directly through the handler; the pending success must block it, or the bond would be
  // paid for twice.
  upgrades.Ui().btnBond->Object().Get<Engine::Button>()->onClick();  // a second tap before the success appeared
  EXPECT_TRUE(Requests().empty());
  Step(0.5);
  Picture("BondAwakened");
  auto* success = Find<CommanderUpgradeAwakenBondView>();
  // Stops the test here if the view is absent, as the lines below dereference it.
  ASSERT_TRUE(success && success->IsOpen());
  EXPECT_EQ(success->Ui().textEffect2->text, effect) << "whatever he has tapped since";
  EXPECT_TRUE(upgrades.Ui().Tog2->IsOn());
  success->Close();
  Step(0.5);
  Picture("BondUpgradesNext");
}

}  // namespace
}  // namespace App::Runtime::View
