/*
 * Plays battles through their screens and checks what the player sees, from the loading and the
 * choice of heroes to jokers, popups and the reward. Most tests send the event that enters a
 * battle, wait for the recruit screen, and then tap, deal fixed cards or open a single screen
 * directly. Small data providers set the hand, the reward or an artifact, so the outcome is known.
 * Time passes only in steps, which is why the pauses between two taps matter: many of them decide
 * whether a tap counts.
 */
#include "BattleScreenTest.h"
#include "battle/screens/bonds/BattleFetterView.h"
#include "battle/screens/bonds/BondLooks.h"
#include "battle/screens/frame/BattleLoadView.h"
#include "battle/screens/frame/NewBattlePauseView.h"
#include "battle/screens/hud/NewBattleView.h"
#include "battle/screens/jokers/BattleJokerIntroView.h"
#include "battle/screens/jokers/BattleJokerView.h"
#include "battle/screens/jokers/BattleNewJokerView.h"
#include "battle/screens/jokers/JokerSelectedView.h"
#include "battle/screens/jokers/JokerSettingView.h"
#include "battle/screens/popups/ChapterEnemyView.h"
#include "battle/screens/popups/CommonSkeletonView.h"
#include "battle/screens/popups/JokerTipsView.h"
#include "battle/screens/popups/NewEnemyView.h"
#include "battle/screens/recruit/BattleRecruitView.h"
#include "battle/screens/result/NewBattleResultView.h"
#include "config/Enumerations.h"
#include "config/battle/Jokers.h"
#include "config/modes/Chapters.h"
#include "game/core/popups/UIManagerExtension.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::View {
namespace {

using Offer = std::vector<const Cfg::HeroCfg*>;

/// Offers these heroes, as the tutorial does.
void Deal(std::initializer_list<int> heroes) {
  // Held by a shared pointer, so the list can outlive this call if the receiver keeps it.
  auto offer = std::make_shared<Offer>();
  for (int id : heroes) offer->push_back(&Battle::Current().Tables->TbHero.Get(id));
  GameArchitecture::Interface().SendEvent(ChangeRecruitHeroEvent{.CfgList = offer});
}

/// Takes a while, and fails when the player claims it for the first time.
struct SlowReward : TestBattleDropDataProvider {
  int asked = 0;
  Engine::Task<bool> GetReward(std::string, bool, bool, int, float, int64_t) override {
    // Counted when the request starts, but compared after the delay. Requests 1 and 2 fail and the
    // third succeeds, as long as they don't overlap.
    ++asked;
    co_await Engine::RealDelay(0.3);
    co_return asked > 2;  // the first request only stores it
  }
};

/// Starts with a hand, and has raised one hero.
struct OwnHeroes : TestBattleHeroDataProvider {
  std::vector<HeroPrepareSaveData> hand;
  std::vector<HeroPrepareSaveData> GetHeroPrepareSaveDataList() override { return hand; }
  // Only 409 has a level worth showing. The offers below print "Lv.12" for him and nothing for the
  // others.
  int GetHeroLevel(int heroId) override { return heroId == 409 ? 12 : 1; }
  /// One of them may count as every suit.
  void Hold(const std::vector<int>& heroes, int wildCard) {
    // Replaces the former hand. The cards get their places in the given order, and a wildCard of
    // -1 matches none of them.
    hand.clear();
    for (int i = 0; i < std::ssize(heroes); ++i)
      hand.push_back({.Index = i, .Id = heroes[i], .Star = 1, .IsFitAllAttr = i == wildCard});
  }
};

TEST_F(BattleScreenTest, ABattleIsPlayedFromItsLoadingToItsReward) {
  auto event = TestBattle();
  auto reward = std::make_shared<SlowReward>();
  event.DropDataProvider = reward;
  bool isOut = false;
  // Records that the battle has been left, which may happen only after a reward was granted.
  event.LeaveAction = [&]() -> Engine::Task<> {
    isOut = true;
    co_return;
  };
  Game().SendEvent(event);
  auto* recruit = WaitFor<BattleRecruitView>();
  ASSERT_TRUE(recruit);
  EXPECT_FALSE(Find<BattleLoadView>());
  EXPECT_TRUE(battle.Clock.IsPaused());

  // The offered cards turn first, and taps on them count only afterwards.
  Step(1);
  // The battle entry holds the remaining refreshes, so the tap must lower this number by one.
  int refreshes = battle.Entry.RecruitRefreshTimes;
  Tap(*recruit->Ui().btnRefresh);
  Step(1);
  EXPECT_EQ(battle.Entry.RecruitRefreshTimes, refreshes - 1);
  Picture("Recruit");
  Tap(*recruit->Ui().battleHeroItemList[1]->btnGet);
  Step(0.5);
  EXPECT_EQ(Cards().Hand().GetCount(), 1);
  EXPECT_FALSE(Find<BattleRecruitView>());
  EXPECT_FALSE(battle.Clock.IsPaused());

  auto* hud = Find<NewBattleView>();
  ASSERT_TRUE(hud);
  // The battle begins at the highest speed, and the next tap goes round to the lowest.
  EXPECT_EQ(hud->Ui().txtSpeed->text, "x3");
  Tap(*hud->Ui().btnSwitchSpeed);
  EXPECT_EQ(hud->Ui().txtSpeed->text, "x1");
  Tap(*hud->Ui().btnPause);
  Step(0.5);
  EXPECT_TRUE(battle.Clock.IsPaused());
  Picture("Pause");
  Tap(*Find<NewBattlePauseView>()->Ui().genBtnResume);
  Step(0.5);
  EXPECT_FALSE(battle.Clock.IsPaused());
  Picture("Hud");
  // The great spell needs time to charge, so the button is tapped once a second until something
  // pauses the clock, for at most 30 seconds.
  for (int i = 0; i < 30 && !battle.Clock.IsPaused(); ++i) {
    Step(1);
    Tap(*hud->Ui().btnSkill1);
  }
  Step(0.6);
  // Asks for the pause of the spell by its key, because an offer of heroes would also have paused
  // the clock in the loop above.
  EXPECT_TRUE(battle.Clock.IsPaused(TimeScalePause::s_commanderSkill)) << "everybody watches the great spell";
  EXPECT_FALSE(hud->Ui().btnSkill1->Object().IsActive()) << "it is spent";
  Picture("Spell");
  Step(1.5);
  EXPECT_FALSE(battle.Clock.IsPaused(TimeScalePause::s_commanderSkill));
  EXPECT_FALSE(hud->Ui().btnSkill1->Object().IsActive());
  Step(1);
  // Whether this offer appears depends on how many enemies the spell has killed, so both cases are
  // accepted.
  if (auto* offer = Find<BattleRecruitView>()) Tap(*offer->Ui().battleHeroItemList[0]->btnGet);  // for his kills
  Step(0.5);

  Tap(*hud->Ui().btnPause);
  Step(0.5);
  Tap(*Find<NewBattlePauseView>()->Ui().genBtnLeave);
  auto* result = WaitFor<NewBattleResultView>(5);
  ASSERT_TRUE(result);
  EXPECT_FALSE(result->Ui().buttons->IsActive()) << "who still taps for the great spell claims nothing";
  // After this wait the buttons are there and taps count as claims.
  Step(0.6);
  Picture("Defeat");
  EXPECT_TRUE(result->Ui().defeat->IsActive());
  Tap(*result->Ui().genBtnOne);
  // This second tap falls into the 0.3 seconds that the first claim takes, so it must be ignored.
  Tap(*result->Ui().genBtnDouble);
  Step(1.2);
  // Request 1 stored the reward and request 2 was the claim that failed. A second claim at the
  // same time would have made it 3.
  EXPECT_EQ(reward->asked, 2) << "one claim at a time";
  EXPECT_FALSE(isOut);
  // After a failed claim the buttons must work again. This is request 3, which succeeds and leaves
  // the battle.
  Tap(*result->Ui().genBtnOne);
  Step(1);
  EXPECT_TRUE(isOut);
  EXPECT_FALSE(Find<NewBattleView>());

  // The same event again: nothing of the first battle may keep the second one from loading.
  Game().SendEvent(event);
  EXPECT_TRUE(WaitFor<BattleRecruitView>()) << "the next one";
}

TEST_F(BattleScreenTest, NobodyPaysForASecondBattleBeforeTheLoadingScreenIsThere) {
  int paid = 0;
  UIManagerExtension::OpenConfirmPopup({.Content = "进入战斗", .BtnConfirmCallback = [&] { ++paid; }}).Forget();
  auto* entrance = WaitFor<ConfirmPopupView>();
  ASSERT_TRUE(entrance);
  Step(0.5);
  // Registered before the tap, so the battle is entered at the end of a frame in which the button
  // is pressed but not yet released. The release must then no longer confirm, and paid stays 0.
  Engine::EndOfFrame().OnDone([](auto&) { Game().SendEvent(TestBattle()); });  // while his finger is down
  Tap(*entrance->Ui().btnConfirm);
  EXPECT_EQ(paid, 0);
}

TEST_F(BattleScreenTest, ABossCanBeLookedUpBeforeHeComes) {
  Game().SendEvent(TestBattle());
  auto* recruit = WaitFor<BattleRecruitView>();
  ASSERT_TRUE(recruit);
  Step(1);
  Tap(*recruit->Ui().battleHeroItemList[0]->btnGet);
  Step(1);
  Tap(*Find<NewBattleView>()->Ui().btnChapterEnemy);
  auto* enemies = WaitFor<ChapterEnemyView>(2);
  ASSERT_TRUE(enemies);
  // The list must name each boss of the chapter, in the language of the test.
  for (int id : battle.Entry.EnemyChapterData->BossList)
    EXPECT_NE(enemies->Ui().txtBosses->text.find(Text(Rows().Enemy.Get(id).Name)), std::string::npos) << id;
}

/// An offered card shows what it would complete.
TEST_F(BattleScreenTest, AnOfferShowsWhatItWouldBring) {
  auto event = TestBattle();
  event.HeroDataProvider = std::make_shared<OwnHeroes>();
  Game().SendEvent(event);
  auto* recruit = WaitFor<BattleRecruitView>();
  ASSERT_TRUE(recruit);
  Step(1);
  auto& items = recruit->Ui().battleHeroItemList;
  // The hand is still empty, so these cards can show only what speaks for them against the next
  // boss, and no bond.
  Deal({409, 102, 209});
  Step(1);
  EXPECT_EQ(items[0]->txtReasons->text, "") << "he resists diamonds, but the next boss fears them";
  EXPECT_EQ(items[2]->txtReasons->text, InGreen("克制攻城蛮羊")) << "nobody resists hearts";
  // An id is the suit times 100 plus the rank, so the hand now holds a nine of suit 2 and a five
  // of suit 1.
  Cards().AddHeroInList(209);
  Cards().AddHeroInList(105);
  Deal({102, 409, 209});
  Step(1);
  EXPECT_FALSE(items[0]->bondPart->IsActive());
  // 102 would be the second card of suit 1 after 105, and a flush needs three. The hint counts
  // this, while the part for completed bonds stays hidden.
  EXPECT_EQ(items[0]->txtHint->text, "同花 2/3");
  EXPECT_EQ(items[0]->txtLevel->text, "");
  EXPECT_EQ(items[1]->txtLevel->text, "Lv.12");
  // 409 has the rank of 209, which completes the pair.
  EXPECT_TRUE(items[1]->ribbon->IsActive()) << "two nines are a pair";
  EXPECT_EQ(items[1]->txtRibbon->text, "凑成对子！");
  EXPECT_TRUE(items[1]->objNew->IsActive());
  EXPECT_FALSE(items[2]->objNew->IsActive()) << "he is in the hand and would get his second star";

  auto& hand = recruit->Ui().battleHeroCardItems->GeneralHeroCardList;
  // The screen arranges its cards differently from the hand, so a place in the hand has to go
  // through the index map first.
  auto shown = [&](int index) -> GeneralHeroCard& { return *hand[BattleCfg::s_BattleHeroShowIndexMap[index]]; };
  EXPECT_TRUE(shown(0).joined->IsActive());
  EXPECT_FALSE(shown(1).joined->IsActive());
  // Two cards are in the hand, so the next hero would take the third place.
  EXPECT_TRUE(shown(2).imgGap->IsEnabled()) << "there he would stand";
  EXPECT_FALSE(shown(3).imgGap->IsEnabled());
  Picture("Pair");
  auto& stars = *shown(0).face->stars;
  // Five images must be enough for seven stars: all are lit, and the last one changes its sprite.
  stars.Show(7);
  auto lit = ShownChildren(stars.Object());
  ASSERT_EQ(lit.size(), 5u);
  EXPECT_EQ(lit[4]->Get<Engine::Image>()->sprite, stars.Star7) << "the seventh star is of another kind";

  // 409 pairs with 209 and 405 with 105, so neither offer is better than the other.
  Deal({409, 405});
  Step(1);
  EXPECT_TRUE(items[0]->ribbon->IsActive() && items[1]->ribbon->IsActive()) << "both complete a pair";
  EXPECT_FALSE(shown(2).imgGap->IsEnabled()) << "the hand recommends none of them";
  Picture("Pairs");

  Deal({102, 103});
  Step(1);
  EXPECT_FALSE(items[2]->Object().IsActive()) << "a short offer leaves no old card behind";

  Tap(*items[0]->btnGet);
  Step(0.5);
  EXPECT_FALSE(Find<BattleRecruitView>());
  // The view was closed by the choice and is asked for again, so it must not keep the hidden third
  // card of the short offer.
  Game().SendEvent(RecruitHeroesEvent{});
  recruit = WaitFor<BattleRecruitView>(5);
  Step(1);
  EXPECT_TRUE(recruit->Ui().battleHeroItemList[0]->Object().IsActive()) << "the screen is used again";

  // 209 is still in the hand, so this card completes a pair and the bond screen has to follow.
  Deal({409});
  Step(1);
  Tap(*recruit->Ui().battleHeroItemList[0]->btnGet);
  // An open view can still be transparent, so the alpha decides whether the player sees it.
  auto isSeen = [](const auto* view) { return view && view->Controller()->canvasGroup->alpha > 0; };
  // Checked frame by frame, since a gap of a single frame would show the battle. After 60 frames
  // without the bond screen the loop gives up and the checks below fail.
  for (int frame = 0; frame < 60 && !isSeen(Find<BattleFetterView>()); ++frame) {
    EXPECT_TRUE(isSeen(Find<BattleRecruitView>())) << "the battle doesn't flash up before the new pair";
    loop.Step();
  }
  EXPECT_TRUE(isSeen(Find<BattleFetterView>()));
  EXPECT_FALSE(isSeen(Find<BattleRecruitView>()));
}

TEST_F(BattleScreenTest, AnOfferOfStarsTellsHowMuchEachDeals) {
  Game().SendEvent(TestBattle());
  auto* recruit = WaitFor<BattleRecruitView>();
  ASSERT_TRUE(recruit);
  for (int id : {102, 202, 305, 407, 109, 211}) Cards().AddHeroInList(id);
  // Hurt is counted by the roles in battle, so the hand has to become roles before anyone can have
  // dealt damage.
  loop.RunUntilDone(battle.Heroes->TakeHand(Cards().Hand()), 5);
  Cards().RememberBonds();
  auto shares = [&] {
    // Dealing the same offer again makes the cards compute their hints anew.
    Deal({102, 202, 305});
    Step(1);
    std::string shares;
    for (auto& item : recruit->Ui().battleHeroItemList) shares += item->txtHint->text + "|";
    return shares;
  };
  // Three empty hints, each followed by the separator. This also keeps the case without any damage
  // from dividing by zero.
  EXPECT_EQ(shares(), "|||") << "nobody has fought";
  for (auto [index, damage] : {std::pair(0, 100), std::pair(1, 300)})
    battle.Heroes->GetBattleHero(index)->RefRoleData()->AddHurtValue(damage);
  // 100 and 300 make 400 in total, so the shares are 25% and 75%, and the greatest is highlighted.
  // 305 has dealt nothing and gets no text.
  EXPECT_EQ(shares(), "输出占25%|<color=#FFD24A>输出占75%</color>||");
  Picture("FullHand");
}

/// The ribbon of a card names the greatest hand that it completes.
TEST_F(BattleScreenTest, HandsAreNamedAsInCardGames) {
  // No battle is entered here, so the tables that the rules need are set by hand.
  battle.Tables = Kestrel::App::Config::ConfigManager::Tables();
  BondRules rules{.Rows = BondRules::RowsByPriority()};
  struct Case {
    std::vector<int> hand;  // suit and rank
    int joins;
    std::string name;
  };
  for (const auto& [hand, joins, name] : std::initializer_list<Case>{
           {{209}, 409, "对子"},
           {{209, 409}, 309, "三条"},
           {{105, 206}, 307, "顺子"},
           {{105, 109}, 102, "同花"},
           {{105, 106}, 107, "同花顺"},
           {{102, 103, 104, 105, 106}, 107, "同花顺"},  // its bond was at the highest level before
           {{102, 103, 104, 105, 207}, 106, "同花顺"},  // within a longer straight
       }) {
    std::vector<HeroPrepare> cards;
    auto add = [&](int id) {
      // The size before the insertion is the place of the new card, so the cards are numbered
      // without gaps.
      cards.push_back({.Index = static_cast<int>(cards.size()), .Cfg = &battle.Tables->TbHero.Get(id)});
    };
    std::ranges::for_each(hand, add);
    // Calculated before the last card joins, because the name comes from the bonds that rise
    // between the two states.
    auto before = rules.Calculate(cards);
    add(joins);
    EXPECT_EQ(GreatestHand(RisenBonds(before, rules.Calculate(cards))), name) << joins;
  }
}

TEST_F(BattleScreenTest, GreatHandsAreCelebratedOneAfterAnother) {
  Game().SendEvent(TestBattle());
  auto* recruit = WaitFor<BattleRecruitView>();
  ASSERT_TRUE(recruit);
  Step(1);
  Tap(*recruit->Ui().battleHeroItemList[0]->btnGet);
  Step(0.5);
  auto* hud = Find<NewBattleView>();
  using enum FetterEffectType;
  struct Case {
    std::vector<int> cards;
    std::vector<std::pair<FetterEffectType, std::string>> effects;
  };
  // The first hand is a straight in one suit and therefore celebrates three effects in a row. The
  // second has five nines, 209 twice, which use the effect for four but another name.
  for (const auto& [ids, effects] :
       {Case{{102, 103, 104, 105, 106}, {{Shunzi, "顺子"}, {Suit, "同花"}, {ShunziSuit, "同花顺"}}},
        Case{{109, 209, 309, 409, 209}, {{Four, "五条"}}}}) {  // by a joker
    std::vector<HeroPrepare> cards;
    for (int id : ids) cards.push_back({.Cfg = &battle.Tables->TbHero.Get(id), .Star = 1});
    BattleFetterViewParam param{.FetterItemBaseList = BondRules{.Rows = BondRules::RowsByPriority()}.Calculate(cards)};
    // Bonds that the hand doesn't reach have a level below 1 and are not shown.
    std::erase_if(param.FetterItemBaseList, [](const auto& bond) { return bond.FetterLevel < 1; });
    for (const auto& [type, name] : effects) param.PlayFetterEffectEvents.push_back({type, cards});
    // The test opens the screen itself, so it also has to set the pause that the close action
    // lifts.
    battle.Clock.Pause(TimeScalePause::s_fetterEffect);
    param.CloseAction = [&](const auto&) { battle.Clock.Resume(TimeScalePause::s_fetterEffect); };
    battle.Open("BattleFetterView", param);
    auto* view = WaitFor<BattleFetterView>();
    ASSERT_TRUE(view);
    for (const auto& [type, name] : effects) {
      // Each effect must be replaced by the next within 1.25 seconds, in the order of the list.
      EXPECT_EQ(view->Ui().fetterEffectCtrl->txtName->text, name);
      Picture("GreatHand");
      Step(1.25);
    }
    EXPECT_TRUE(view->Ui().rectKuang->Object().IsActive());
    Step(3);
    EXPECT_TRUE(Find<BattleFetterView>()) << "it waits for the player";
    // The button lies below the open screen, so the tap has to close the screen and must not reach
    // the spell.
    Tap(*hud->Ui().btnSkill1);
    EXPECT_FALSE(Find<BattleFetterView>()) << "he may tap anywhere";
    // Now the screen is gone and the tap could reach the button. A cast spell would pause the
    // clock, which the next check rules out.
    Tap(*hud->Ui().btnSkill1);
    EXPECT_FALSE(battle.Clock.IsPaused()) << "the second tap spends nothing";
    Step(0.5);
  }

  Brook::Runtime::TypeEventSystem::Global().Send(WallDieEvent{});
  // Sent in the same frame as the fall of the wall, before the result screen can cover the button.
  Engine::PointerEvents::Click(hud->Ui().btnPause->Object());
  Step(0.5);
  EXPECT_TRUE(Find<NewBattleResultView>());
  EXPECT_FALSE(Find<NewBattlePauseView>()) << "it would cover the result";
}

struct OneHorn : IBattleArtifactDataProvider {
  std::vector<ArtifactSkillData> GetArtifactSkillData() override {
    // A single artifact with a single use: it fills the second skill button, leaves the third one
    // locked, and is spent after one tap.
    return {{.SkillId = 80021,
             .MaxUseTimes = 1,
             .Icon = {"Artifacts", "Horn"},
             .ArtifactSpine = "ArtifactHorn",
             .ArtifactAnimName = "cast"}};
  }
};

TEST_F(BattleScreenTest, TheDisplayFollowsTheBattle) {
  auto event = TestBattle();
  event.ArtifactSkillDataProvider = std::make_shared<OneHorn>();
  // Without any faster speed there is nothing to switch, so the button must be hidden.
  event.IsPassLevel = event.IsCanUseDoubleSpeed = event.IsCanUseTrebleSpeed = false;
  event.TimeLimit = 90.7f;
  Game().SendEvent(event);
  auto* hud = WaitFor<NewBattleView>();
  ASSERT_TRUE(hud);
  auto& ui = hud->Ui();
  EXPECT_FALSE(ui.btnSwitchSpeed->Object().IsActive());
  // 90.7 seconds are shown as one minute and 30 seconds, as the fraction is cut off.
  EXPECT_EQ(ui.txtTimeLimit->text, "01:30");
  EXPECT_FALSE(ui.fetterListCtrl->Object().IsActive());
  EXPECT_FALSE(ui.goSkill1Num->IsActive()) << "one great spell needs no count";

  auto* recruit = WaitFor<BattleRecruitView>();
  Step(1);
  Tap(*recruit->Ui().battleHeroItemList[0]->btnGet);
  Step(0.5);
  EXPECT_TRUE(ui.btnSkill3->Object().IsActive() && !ui.btnSkill3->interactable) << "there is one artifact";
  Tap(*ui.btnSkill2);
  Step(0.5);
  Picture("Artifact");

  ui.fetterListCtrl->Object().SetActive(true);
  // Four equal entries are enough here, because only the layout is measured.
  ui.fetterListCtrl->SetItems(std::vector<CommonClickData>(4, {.Icon = FindSprite({"Signs", "Straight"})}));
  Step(0.1);
  Picture("Bonds");
  auto bonds = ui.fetterListCtrl->Object().GetAllBelow<CommonClickItem>(false);
  ASSERT_EQ(bonds.size(), 4U);
  // Corner 0 supplies the left edge and corner 2 the right one, so neighbours don't overlap when
  // the right edge of one is at most the left edge of the next.
  auto edge = [&](int icon, int corner) { return bonds[icon]->Object().Rect()->WorldCorners()[corner].x; };
  EXPECT_LE(edge(0, 2), edge(1, 0)) << "they lie side by side";
  EXPECT_LE(edge(3, 2), ui.btnJokerSelected->Object().Rect()->WorldCorners()[0].x);
  Step(1.5);
  EXPECT_FALSE(ui.btnSkill2->interactable) << "it is spent";
  EXPECT_FALSE(battle.Clock.IsPaused());

  float full = ui.transSliderDamage->Size().x;
  std::vector<std::string> played;
  // The chest plays step2 only when the count has grown: 0 to 1 and 1 to 2 do, while the repeated
  // 1 doesn't. Setting step1 after each event makes the next change visible.
  for (int count : {0, 1, 1, 2}) {
    Game().SendEvent(BossTresureInfoChangeEvent{.TresureCount = count, .SliderPer = 0.5f, .TotalDamage = "12345"});
    played.push_back(ui.skeletonTreasure->Current());
    ui.skeletonTreasure->Play("step1", true);
  }
  EXPECT_EQ(played, (std::vector<std::string>{"step1", "step2", "step1", "step2"}));
  EXPECT_FLOAT_EQ(ui.transSliderDamage->Size().x, full / 2);
  Game().SendEvent(BattleTimeChangeEvent{3725});
  // 3725 seconds are 1 hour (3600), 2 minutes (120) and 5 seconds.
  EXPECT_EQ(ui.txtTime->text, "01:02:05");
  Game().SendEvent(ShowAttackRangeEvent{true, 5});
  EXPECT_TRUE(ui.rectAttackRange->Object().IsActive());
  Game().SendEvent(ShowAttackRangeEvent{});
}

TEST_F(BattleScreenTest, JokersChangeTheHand) {
  Game().SendEvent(TestBattle());
  auto* recruit = WaitFor<BattleRecruitView>();
  ASSERT_TRUE(recruit);
  Step(1);
  Deal({209, 105, 113});
  Step(0.6);
  // 0.6 seconds after the new offer is too early, so this tap must not take a hero.
  Tap(*recruit->Ui().battleHeroItemList[0]->btnGet);
  EXPECT_EQ(Cards().Hand().GetCount(), 0) << "the last card is still turning";
  Step(1);
  Tap(*recruit->Ui().battleHeroItemList[0]->btnGet);
  Step(0.5);

  std::vector offer{&battle.Tables->Joker.Get(101), &battle.Tables->Joker.Get(120)};  // one hero becomes a spade
  int chosen = -1;
  // The offer is captured by reference, so the later calls open the screen with whatever it holds
  // by then.
  auto open = [&] {
    battle.Clock.Pause(TimeScalePause::s_joker);
    battle.Open("BattleJokerView", BattleJokerParam{offer, [&](int id) { chosen = id; }});
    return WaitFor<BattleJokerView>(5);
  };
  auto* view = open();
  Step(1);
  Picture("Jokers");
  // Two jokers are offered, so the third item of the screen stays hidden.
  EXPECT_FALSE(view->Ui().jokerItemList[2]->Object().IsActive());
  // Card 2 on the screen shows the first place of the hand, and card 3 the second.
  auto& card = *view->Ui().battleHeroCardItems->GeneralHeroCardList[2];
  Tap(*card.btnClick);
  EXPECT_EQ(Cards().Hand().HeroList()[0].ID(), 209) << "no joker is chosen yet";
  Tap(*view->Ui().jokerItemList[0]->btnClick);
  Step(0.1);
  EXPECT_TRUE(view->Ui().objDesc->IsActive());
  // Going back drops the chosen joker without using it, so it has to be chosen again below.
  Tap(*view->Ui().btnReturn);
  EXPECT_FALSE(view->Ui().objDesc->IsActive());
  Step(0.5);
  Tap(*view->Ui().jokerItemList[0]->btnClick);
  Step(0.1);
  Picture("JokerTarget");
  Tap(*card.btnClick);
  Step(0.5);
  // The rank stays and the suit changes: 209 becomes 109.
  EXPECT_EQ(Cards().Hand().HeroList()[0].ID(), 109);
  EXPECT_TRUE(Find<BattleJokerView>()) << "he sees what it has done to the card";
  Picture("JokerResult");
  EXPECT_EQ(view->Ui().txtResult->text, "火花女巫 → 寒流女巫");
  // The result stays readable for a while. Only then does the screen close, report the joker and
  // lift the pause.
  Step(1.5);
  EXPECT_EQ(chosen, 101);
  EXPECT_FALSE(Find<BattleJokerView>());
  EXPECT_FALSE(battle.Clock.IsPaused());

  // Stars only help heroes who lack some.
  while (!Cards().Hand().IsHeroIdFullStar(109)) Cards().AddHeroInList(109);
  // The hand now holds one hero with full stars and one with a single star, so the next joker can
  // help only the second.
  Cards().AddHeroInList(105);
  offer = {&battle.Tables->Joker.Get(1)};
  view = open();
  Step(1);
  Tap(*view->Ui().jokerItemList[0]->btnClick);
  Step(0.1);
  Picture("JokerStar");
  EXPECT_EQ(view->Ui().battleHeroCardItems->GeneralHeroCardList[3]->txtOutlook->text, "星级 +2");
  // This hero has all stars already, so the tap must use up neither the joker nor the choice.
  Tap(*card.btnClick);
  Step(0.5);
  EXPECT_EQ(view, Find<BattleJokerView>()) << "he may choose again";
  Tap(*view->Ui().battleHeroCardItems->GeneralHeroCardList[3]->btnClick);
  Step(1);
  Picture("JokerStars");
  EXPECT_EQ(view->Ui().txtResult->text, "冰锥骑士：星级 +2");
  Step(1.5);
  // One star from joining the hand plus two from the joker.
  EXPECT_EQ(Cards().Hand().HeroList()[1].Star, 3);
  EXPECT_EQ(chosen, 1);

  battle.Entry.JokerRefreshTimes = 1;
  view = open();
  Step(1);
  Tap(*view->Ui().genBtnRefresh);
  // Comes right after the refresh, as from a player who taps twice, and must be ignored. The same
  // button works again after half a second.
  Tap(*view->Ui().genBtnGiveup);
  EXPECT_TRUE(Find<BattleJokerView>()) << "who taps twice gives nothing up";
  Step(0.5);
  // The one refresh is spent, so its button disappears.
  EXPECT_FALSE(view->Ui().genBtnRefresh->Object().IsActive());
  Tap(*view->Ui().genBtnGiveup);
  Step(0.5);
  // Giving up reports 0 instead of the id of a joker.
  EXPECT_EQ(chosen, 0);

  Tap(*Find<NewBattleView>()->Ui().btnJokerSelected);
  auto* selected = WaitFor<JokerSelectedView>(5);
  ASSERT_TRUE(selected);
  Step(0.3);
  Picture("Selected");
  Tap(*selected->Ui().generalBack->btnBack);
  EXPECT_FALSE(battle.Clock.IsPaused());
}

TEST_F(BattleScreenTest, JokersSayWhetherAStraightIsNewOrGetsLonger) {
  Game().SendEvent(TestBattle());
  ASSERT_TRUE(WaitFor<BattleRecruitView>());
  std::vector offer{&Rows().Joker.Get(125)};  // a hero goes back by three ranks
  std::string words;
  // With 102, 203 and 307 the seven becomes a four, and 2-3-4 is a new straight. The second group
  // adds 4, 6 and 8 to the same hand: two straights of three, which join to 2-3-4-5-6-7 when the
  // eight becomes a five.
  for (auto heroes : {std::array{102, 203, 307}, std::array{304, 406, 108}}) {
    for (int id : heroes) Cards().AddHeroInList(id);
    battle.Open("BattleJokerView", BattleJokerParam{offer, {}});
    auto* view = WaitFor<BattleJokerView>(5);
    ASSERT_TRUE(view);
    words += view->Ui().jokerItemList[0]->txtOutlook->text + " ";
    Step(1);
    Picture("JokerGain");
    Tap(*view->Ui().jokerItemList[0]->btnClick);
    Step(0.5);
    Picture("JokerGains");
    ViewUtility::CloseView("BattleJokerView");
    Step(0.5);
  }
  // The no-break spaces keep the old and the new length on one line, so the comparison has to
  // contain them, too.
  EXPECT_EQ(words, InGreen("+顺子") + " " + InGreen("顺子 3\u00A0→\u00A06") + " ");
}

TEST_F(BattleScreenTest, JokersThatDependOnTheHandSayWhatTheyGiveNow) {
  auto heroes = std::make_shared<OwnHeroes>();
  auto event = TestBattle();
  event.HeroDataProvider = heroes;
  Game().SendEvent(event);
  ASSERT_TRUE(WaitFor<BattleRecruitView>());
  constexpr int perBond = 11, fewBonds = 20, allSuits = 23;
  struct Case {
    std::vector<int> hand;
    int wildCard;
    std::array<std::string, 3> words;
  };
  // The first hand has two pairs and all four suits. The second has three suits and no bond. The
  // third marks 102 as a card of every suit, which still doesn't supply the missing fourth suit.
  for (const auto& [hand, wildCard, words] :
       {Case{{102, 202, 305, 405, 107}, -1, {InGreen("当前 +20%"), InRed("当前 +0%"), InGreen("当前 +20%")}},
        Case{{102, 204, 306}, -1, {InRed("当前 +0%"), InGreen("当前 +30%"), InRed("当前 +0%")}},
        Case{{102, 204, 306}, 0, {InRed("当前 +0%"), InGreen("当前 +30%"), InRed("当前 +0%")}}}) {
    // Hold has to come before Enter of the cards, which takes the hand from the provider.
    heroes->Hold(hand, wildCard);
    Cards().Enter();
    loop.RunUntilDone(battle.Heroes->TakeHand(Cards().Hand()), 5);
    const auto& jokers = Rows().Joker;
    battle.Open("BattleJokerView",
                BattleJokerParam{{&jokers.Get(perBond), &jokers.Get(fewBonds), &jokers.Get(allSuits)}, {}});
    auto* view = WaitFor<BattleJokerView>(5);
    ASSERT_TRUE(view);
    // A bonus that gives nothing at present is shown in red, so the colour is part of the expected
    // text.
    for (size_t i = 0; i < words.size(); ++i)
      EXPECT_EQ(view->Ui().jokerItemList[i]->txtOutlook->text, words[i]) << i << " of " << hand.size();
    Step(0.5);
    Picture("JokersNow");
    ViewUtility::CloseView("BattleJokerView");
    Step(0.5);
  }
}

TEST_F(BattleScreenTest, JokersShowAllThatTheyWouldCompleteAndBreak) {
  auto heroes = std::make_shared<OwnHeroes>();
  auto event = TestBattle();
  event.HeroDataProvider = heroes;
  Game().SendEvent(event);
  ASSERT_TRUE(WaitFor<BattleRecruitView>());
  constexpr int wild = 7, toHearts = 102;
  struct Case {
    std::vector<int> hand;
    int wildCard, joker, target;  // the cards by their place in the hand
    std::string gains, loss;
  };
  // The wild joker on 107 fits suit 4 and makes 5-6-7 a flush and a straight flush. On 309 it
  // completes a flush with 102 and 105 and another with 208 and 211. In the last hand 102 changes
  // to hearts: these grow from 4 to 5 with the wild nine, while the spades drop from 3 to 2 and
  // lose their flush.
  for (const auto& [hand, wildCard, joker, target, gains, loss] :
       {Case{{405, 406, 107, 207}, -1, wild, 2, "+同花顺</color>\n<color=#8FF09A>+同花"},
        Case{{102, 105, 208, 211, 309}, -1, wild, 4, "+同花\u00A0×2"},
        // The wild nine belongs to both flushes.
        Case{{102, 105, 208, 211, 309, 213},
             4,
             toHearts,
             0,
             "<sprite=Common/SuitHearts>同花 4\u00A0→\u00A05",
             "-<sprite=Common/SuitSpades>同花"}}) {
    heroes->Hold(hand, wildCard);
    Cards().Enter();
    battle.Open("BattleJokerView", BattleJokerParam{{&Rows().Joker.Get(joker)}, {}});
    auto* view = WaitFor<BattleJokerView>(5);
    ASSERT_TRUE(view);
    // The gains are wrapped as a whole, which is why the first case, with two lines of gains,
    // carries the colour change between them in its own text.
    auto words = InGreen(gains);
    if (!loss.empty()) words += "\n" + InRed(loss);
    EXPECT_EQ(view->Ui().jokerItemList[0]->txtOutlook->text, words);
    Step(1);
    Picture(fmt::format("JokerOffer{}", hand.size()));
    Tap(*view->Ui().jokerItemList[0]->btnClick);
    Step(0.1);
    Picture(fmt::format("JokerTarget{}", hand.size()));
    auto& cards = view->Ui().battleHeroCardItems->GeneralHeroCardList;
    // The card of the target must promise the same as the joker did before a target was chosen.
    EXPECT_EQ(cards[BattleCfg::s_BattleHeroShowIndexMap[target]]->txtOutlook->text, words);
    ViewUtility::CloseView("BattleJokerView");
    Step(0.5);
  }
}

TEST_F(BattleScreenTest, AGambleRollsBeforeItTellsWhoHasWon) {
  Game().SendEvent(TestBattle());
  ASSERT_TRUE(WaitFor<BattleRecruitView>());
  // Only 203 is of hearts, so the winner is known whatever the dice say.
  for (int id : {102, 203}) Cards().AddHeroInList(id);
  constexpr int raffleOfHearts = 202;
  battle.Open("BattleJokerView", BattleJokerParam{{&battle.Tables->Joker.Get(raffleOfHearts)}, {}});
  auto* view = WaitFor<BattleJokerView>(5);
  ASSERT_TRUE(view);
  Step(1);
  Tap(*view->Ui().jokerItemList[0]->btnClick);
  Step(0.4);
  // While the roll runs, the star isn't given yet and a mask covers the screen.
  EXPECT_EQ(Cards().Hand().HeroList()[1].Star, 1);
  EXPECT_TRUE(view->Ui().objMask->IsActive());
  Picture("Roll");
  Step(1);
  // The star arrives with the end of the roll, together with the text that names the winner.
  EXPECT_EQ(Cards().Hand().HeroList()[1].Star, 2);
  EXPECT_EQ(view->Ui().txtResult->text, "火爆兔：星级 +1");
  Picture("Rolled");
}

TEST_F(BattleScreenTest, NewJokersAreShownBeforeTheBattleIsLeft) {
  bool isLeft = false;
  const auto& jokers = Rows().Joker.DataList();
  battle.Open("BattleNewJokerView", BattleNewJokerViewParam{{&jokers[0], &jokers[1]}, [&] { isLeft = true; }});
  auto* view = WaitFor<BattleNewJokerView>(5);
  ASSERT_TRUE(view);
  Step(1);
  Picture("NewJokers");
  // The action to leave hangs on the closing of this screen, so without the tap the battle would
  // stay.
  Tap(*view->Ui().btnClose);
  Step(0.5);
  EXPECT_TRUE(isLeft);
}

TEST_F(BattleScreenTest, LoadingEndsWhenEverythingIsThere) {
  bool isDone = false;
  battle.Open("BattleLoadView", BattleLoadViewParam{[&] { isDone = true; }});
  auto* view = WaitFor<BattleLoadView>(5);
  ASSERT_TRUE(view);
  // Sent too early on purpose: the end of loading must be remembered but take effect only when the
  // progress is full.
  Game().SendEvent(BattleLoadFinish{});
  Game().SendEvent(BattleLoadProcess{0.5f});
  Step(1);
  EXPECT_FALSE(isDone);
  Picture("Loading");
  // With the progress at 1 both conditions hold, so the screen closes itself and calls back.
  Game().SendEvent(BattleLoadProcess{1});
  Step(1);
  EXPECT_TRUE(isDone);
  EXPECT_FALSE(Find<BattleLoadView>());
}

TEST_F(BattleScreenTest, PresetsOfJokersAreEdited) {
  ViewUtility::OpenView("JokerSettingView").Forget();
  auto* view = WaitFor<JokerSettingView>(5);
  ASSERT_TRUE(view);
  Step(0.2);
  Picture("Presets");
  auto& settings = *Game().GetSystem<IJokerSettingSystem>();
  // Looks up the cell and its item on each call instead of keeping a reference, as the list
  // recycles its cells.
  auto first = [&]() -> JokerSetItem& { return *view->Ui().jokerCardGridAdapter->CellOf(0)->Get<JokerSetItem>(); };
  // The number of jokers of this quality that may still be used in preset 1. A ban lowers it by
  // one, and lifting the ban restores it.
  int left = settings.JokerCanInUseCount(1, Cfg::QualityType::SSR);
  ASSERT_GT(left, 0);
  Tap(*first().btn_InUseOerUse);
  EXPECT_EQ(settings.JokerCanInUseCount(1, Cfg::QualityType::SSR), left - 1);
  EXPECT_TRUE(first().objBan->IsActive());
  Step(1.1);
  Tap(*first().btn_Use);
  EXPECT_EQ(settings.JokerCanInUseCount(1, Cfg::QualityType::SSR), left);

  auto& last = *view->Ui().jokerCardGridAdapter->CellOf(2)->Get<JokerSetItem>()->btnClick;
  Tap(last);
  Step(0.5);
  Picture("JokerTips");
  auto* tips = Find<JokerTipsView>();
  ASSERT_TRUE(tips);
  // The middle between the left and the right edge of the tapped card. The tips must end there,
  // with one unit allowed for rounding.
  float middle = last.Object().Rect()->WorldCorners()[0].x / 2 + last.Object().Rect()->WorldCorners()[2].x / 2;
  EXPECT_LE(tips->Ui().root->WorldCorners()[2].x, middle + 1) << "they lie on the side that has room";

  ViewUtility::CloseView("JokerSettingView");
  Step(0.5);
  auto& stored = dynamic_cast<StoredJokerSettings&>(*Game().GetModel<IJokerSettingModel>());
  // From here on the model keeps the callback, so the reopened screen has to show itself without
  // data.
  stored.isSlow = true;
  ViewUtility::OpenView("JokerSettingView").Forget();
  view = WaitFor<JokerSettingView>(5);
  ASSERT_TRUE(view);
  auto isShown = [](const auto& button) { return button->Object().IsActive(); };
  EXPECT_FALSE(isShown(view->Ui().useBtn) || isShown(view->Ui().inUseBtn)) << "nobody knows yet which one is in use";
  EXPECT_EQ(view->Ui().canUseJokerCardCount->text, "");
  // Delivers the answer by hand, after which the button for the used preset must appear without
  // another step.
  stored.arrived();
  EXPECT_TRUE(isShown(view->Ui().inUseBtn));
}

/// Popups that pause the battle resume it, even if there is nothing to show.
TEST_F(BattleScreenTest, PopupsEnd) {
  int ended = 0;
  auto count = [&] { ++ended; };
  battle.Open("CommonSkeletonView",
              CommonSkeletonViewParam{.resKey = "nobody", .animName = "x", .onCompleteAction = count});
  // Both popups share the counter: the unknown skeleton must end at once, while this one plays on
  // until after the first check.
  battle.Open("CommonSkeletonView", CommonSkeletonViewParam{.resKey = std::string(BattleCfg::s_BossComeSkeleton),
                                                            .animName = "Battle_013",
                                                            .onCompleteAction = count});
  Step(0.6);
  EXPECT_EQ(ended, 1);
  Picture("Boss");
  Step(2);
  EXPECT_EQ(ended, 2);

  const auto& tables = Rows();
  battle.Entry.ChapterWordEntryCfgList = {&tables.TbChapterWordEntry.DataList()[0],
                                          &tables.TbChapterWordEntry.DataList()[1]};
  // The first five enemies of the table. Only the EnemyData part of each entry is assigned, and
  // the rest keeps its defaults.
  std::vector<Modules::ChapterEnemyData> enemies(5);
  for (size_t i = 0; i < enemies.size(); ++i)
    static_cast<Modules::EnemyData&>(enemies[i]) = Modules::EnemyData(tables.Enemy.DataList()[i]);
  struct Popup {
    std::string name;
    std::function<void()> open;
  };
  for (const Popup& popup :
       {Popup{"EliteIntroView", [&] { battle.Open("EliteIntroView", EliteIntroViewParam{count}); }},
        Popup{"NewEnemyView",
              [&] { battle.Open("NewEnemyView", NewEnemyViewParam{&tables.Enemy.DataList()[0], count}); }},
        Popup{"ChapterEnemyView", [&] {
                battle.Open("ChapterEnemyView", ChapterEnemyViewParam{"章 第 1", "ChapterBog", enemies, count});
              }}}) {
    // Counted anew for each popup, so closing must call back exactly once: a missing call would
    // leave the battle paused, and a second one would resume it twice.
    ended = 0;
    popup.open();
    Step(1);
    Picture(popup.name);
    ViewUtility::CloseView(popup.name);
    EXPECT_EQ(ended, 1) << popup.name;
  }

  battle.Open("NewEnemyView", NewEnemyViewParam{&tables.Enemy.DataList()[0], count});
  Step(1);
  Tap(*Find<NewEnemyView>()->Ui().enemyDetailsItem);
  // The loop left the counter at 1, so this tap makes it 2.
  EXPECT_EQ(ended, 2) << "a tap on the description ends it, too";
}

}  // namespace
}  // namespace App::Runtime::View
