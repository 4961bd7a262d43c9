// Battles: as they are played, and everything that they can show.
#include "battle/core/Battle.h"
#include "Tour.h"
#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/levels/LevelScreens.h"
#include "battle/roles/AllEnemyCtrl.h"
#include "battle/screens/bonds/BattleFetterView.h"
#include "battle/screens/frame/BattleLoadView.h"
#include "battle/screens/frame/NewBattlePauseView.h"
#include "battle/screens/hud/NewBattleView.h"
#include "battle/screens/jokers/BattleJokerIntroView.h"
#include "battle/screens/jokers/BattleJokerView.h"
#include "battle/screens/jokers/BattleNewJokerView.h"
#include "battle/screens/popups/EliteIntroView.h"
#include "battle/screens/popups/NewEnemyView.h"
#include "battle/screens/recruit/BattleRecruitView.h"
#include "battle/screens/result/NewBattleResultView.h"
#include "battle/world/BattleModel.h"
#include "battle/world/PrepareBattle.h"
#include "battle/world/TestProviders.h"
#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/battle/Enemies.h"
#include "config/battle/Jokers.h"
#include "config/modes/Chapters.h"
#include "config/units/Heroes.h"
#include "engine/ui/Events.h"
#include "game/core/GameArchitecture.h"
#include "game/core/text/Text.h"
#include "ui/main/features/FeatureUnlockView.h"
#include "ui/main/lobby/MainView.h"
#include "ui/main/rewards/GeneralRewardView.h"
#include "ui/main/tips/WordEntryTipsView.h"

using namespace Game::Runtime::System::Battle;
namespace View = App::Runtime::View;
using App::Runtime::GameArchitecture;
using App::Runtime::Rows;
using App::Runtime::Text;

namespace {

// Gives heroes three times the attack of their table row, so a row with 100 fights with 300. The
// other attributes stay as WithAllAttrs sets them, and an id without a row gets an attack of 0
// instead of failing.
struct StrongHeroes : TestBattleHeroDataProvider {
  App::Runtime::AllAttrsCtrl GetHeroAllAttrsCtrl(int heroId) override {
    auto attrs = App::Runtime::AllAttrsCtrl::WithAllAttrs();
    const auto* hero = Rows().TbHero.GetOrDefault(heroId);
    attrs.SetValue(Cfg::Role::AttrType::Attack, hero ? static_cast<int64_t>(hero->Attack * 3) : 0);
    return attrs;
  }
};

// Starts a battle with the settings that the tours share. The event is a copy, so the caller's own
// stays as it was. The fixed seed keeps chance the same from run to run, and TourModes later takes
// the missing HeroDataProvider as the sign that the battle has been left.
void Enter(EnterBattleEvent event) {
  event.Seed = 7;
  event.HeroDataProvider = std::make_shared<StrongHeroes>();
  event.LeaveAction = LeaveTo(Cfg::FeatureType::Main);
  GameArchitecture::Interface().SendEvent(event);
}

// The recruit screen, but only while its offers are active; otherwise null, even if the screen
// itself is open. Callers ask again after waiting instead of keeping the pointer, because the
// screen may have closed by then.
View::BattleRecruitView* Offers() {
  auto* recruit = Find<View::BattleRecruitView>();
  return recruit && recruit->Ui().offers->IsActive() ? recruit : nullptr;
}

/// Opens a screen over the battle, calls `show` after some frames, and closes the screen.
template <class Param>
void Show(Tour& tour, const std::string& view, Param param, int frames, const std::function<void()>& show) {
  // The parameter is moved into the screen, so `show` must not count on finding it in the caller's
  // temporary. NewBattleView stays open below, since the battle needs it for the next screen.
  Battle::Current().Open(view, std::move(param));
  tour.Wait(frames);
  show();
  tour.CloseAllBut("NewBattleView");
}

/// A chapter's first 45 seconds.
void Fight(Tour& tour) {
  auto& battle = Battle::Current();
  std::map<std::string, int> kinds;
  // Counts each kind on its own and goes on counting past the limit, so a limit of 3 for "hand"
  // gives battle-hand-0 to battle-hand-2 and then nothing more.
  auto snap = [&](const std::string& kind, int most) {
    if (int number = kinds[kind]++; number < most) tour.Snap(fmt::format("battle-{}-{}", kind, number));
  };
  std::vector<std::string> last;
  // Counts down to the next picture of the open field. Only turns in which nothing had to be
  // answered count: the first picture comes after 90 of them, later ones after 240 each.
  int next = 90;
  // The limit of 12000 is on turns of this loop, and a turn with a popup takes many frames. It
  // ends the loop even if the battle's clock stands still.
  for (int frames = 0; frames < 12000 && battle.IsBattle && battle.Clock.BattleTime() < 45; ++frames) {
    auto* bond = Find<View::BattleFetterView>();
    // The exchange comes first in the condition so that `last` follows the screens on every turn,
    // also when no bond screen is open. The hand is thus pictured once when the screens change,
    // not on every frame that the bond screen stays.
    if (auto now = Tour::Screens(); std::exchange(last, now) != now && bond) {
      tour.Pass(22);
      snap("hand", 3);
      // Looked up again because the screen may have closed while the frames went by; the old
      // pointer would then dangle.
      bond = Find<View::BattleFetterView>();
    }
    auto* joker = Find<View::BattleJokerView>();
    // The bond screen can't be closed yet, and Answer would find nothing to tap on it, so this
    // gives it one more frame.
    if (bond && !bond->Ui().btnClose->Object().IsActive()) {
      tour.Wait(1);
    } else if (bond || joker || Offers() || Find<View::NewEnemyView>()) {
      // Lets the popup settle before its picture is taken; Answer comes after the picture because
      // its tap can close the popup.
      tour.Wait(30);
      if (joker)
        snap(joker->Ui().objDesc->IsActive() ? "jokertarget" : "joker", 4);
      else
        snap(bond ? "bonds" : Offers() ? "recruit" : "enemy", 4);
      Answer(tour);
      tour.Wait(6);
    } else if (!Answer(tour)) {
      if (--next == 0) {
        snap("field", 5);
        next = 240;
      }
      tour.Wait(1);
    }
  }
}

/// The screens that the buttons of the battle's display open.
void Display(Tour& tour) {
  auto* view = Find<View::NewBattleView>();
  if (!view || !Battle::Current().IsBattle) return;
  // Clicks a button, takes a picture of what it opens and returns to the bare battle. Inactive
  // buttons are passed over, since a battle needn't show all of them.
  auto open = [&](const std::string& name, Engine::Button& button) {
    if (!button.Object().IsActive()) return;
    Engine::PointerEvents::Click(button.Object());
    tour.Wait(25);
    tour.Snap(name);
    // The pause screen is left through its own resume button, before the other screens are closed.
    if (auto* pause = Find<View::NewBattlePauseView>())
      Engine::PointerEvents::Click(pause->Ui().genBtnResume->Object());
    tour.Wait(5);
    tour.CloseAllBut("NewBattleView");
  };
  open("battle-pause", *view->Ui().btnPause);
  open("battle-jokers", *view->Ui().btnJokerSelected);
  open("battle-allbonds", *view->Ui().btnFetter);
  open("battle-enemies", *view->Ui().btnChapterEnemy);
  // The bonds in the list depend on the battle that was fought, so there may be none; two are
  // enough as examples.
  auto bonds = view->Ui().fetterListCtrl->Object().GetAllBelow<Engine::Button>();
  for (size_t i = 0; i < std::min<size_t>(bonds.size(), 2); ++i) open(fmt::format("battle-bondtip-{}", i), *bonds[i]);
}

// Shows each hero at each of his stars in the recruit screen's items, which are filled in turn and
// drawn once a round is full. Needs the offers to be open and a hand with at least one hero, as
// the last place in the hand is what a higher star replaces.
void AllHeroes(Tour& tour, const HeroPrepareTeamList& hand) {
  auto* recruit = Offers();
  if (!recruit) return;
  auto& cards = *GameArchitecture::Interface().GetSystem<BattleHerosPrepareSystem>();
  auto& items = recruit->Ui().battleHeroItemList;
  size_t shown = 0;
  for (const auto& hero : Rows().TbHero.DataList())
    for (size_t star = 0; star < hero.Skills_Ref.size(); ++star) {
      auto& item = *items[shown++ % items.size()];
      auto his = hand;  // he is in it already, unless this is his first star
      // The place is in the copy `his`, so the real hand stays untouched. For star 0 the condition
      // is false and the hand is used as it is.
      if (auto& place = his.HeroList().back(); star) {
        place.Cfg = &hero;
        place.Star = static_cast<int>(star);
        place.MaxStar = static_cast<int>(hero.Skills_Ref.size());
      }
      item.Show(hero, his, cards.AddHeroCalculateFetters(hero.Id), {});
      // Goes on until the last item of the round is filled: with three items, it draws after
      // heroes 3, 6, 9 and so on.
      if (shown % items.size()) continue;
      tour.Step();
      tour.Measure("BattleRecruitView");
      // This line is reached only at the end of a round, so the count must be a multiple of both
      // 99 and the number of items. With three items the pictures come at 99, 198, 297, 396 and
      // 495, numbered 1 to 5.
      if (shown % 99 == 0 && shown < 500) tour.Snap(fmt::format("all-heroes-{}", shown / 99));
    }
}

// Puts the jokers through the offer, the book and the screen for new ones. The table needs at
// least six, since the first and last of these open with fixed rows 0 to 2 and 3 to 5.
void AllJokers(Tour& tour) {
  std::vector<const Cfg::JokerCfg*> jokers;
  for (const auto& joker : Rows().Joker.DataList()) jokers.push_back(&joker);
  Show(tour, "BattleJokerView", BattleJokerParam{.jokerCfgList = {jokers[0], jokers[1], jokers[2]}}, 30, [&] {
    auto* offer = Find<View::BattleJokerView>();
    // Takes full threes only, as the offer has three items: of 10 jokers it shows nine in three
    // pictures, and the tenth is left to the book, which gets the whole list.
    for (size_t i = 0; offer && i + 3 <= jokers.size(); i += 3) {
      for (size_t k = 0; k < 3; ++k) offer->Ui().jokerItemList[k]->Show(*jokers[i + k], {}, false);
      tour.Snap(fmt::format("all-jokers-{:02}", i / 3));
    }
  });
  // The list is copied into the parameter, because the next call still reads from it.
  Show(tour, "BattleJokerIntroView", View::BattleJokerIntroViewParam{jokers, 20}, 30,
       [&] { tour.Snap("all-jokerbook"); });
  Show(tour, "BattleNewJokerView", BattleNewJokerViewParam{.jokerCfgList = {jokers[3], jokers[4], jokers[5]}}, 40,
       [&] { tour.Snap("all-newjoker"); });
}

/// The hands with great effects, then all bonds.
void AllBonds(Tour& tour, const std::vector<HeroPrepare>& hand) {
  // Each bond is set up at its highest level, which is the number of its qualities, with the last
  // of its skills and the same hand.
  std::vector<FetterItemBase> bonds;
  for (const auto& bond : Rows().TbHeroBond.DataList()) {
    FetterItemBase& item = bonds.emplace_back();
    item.BondCfg = &bond;
    item.BondType = bond.Type;
    item.FetterLevel = static_cast<int>(bond.Quality.size());
    if (!bond.Skills.empty()) item.SkillId = bond.Skills.back();
    item.isUp = true;
    item.HeroPrepareList = hand;
  }
  int number = 0;
  for (auto type :
       {FetterEffectType::Four, FetterEffectType::Shunzi, FetterEffectType::Suit, FetterEffectType::ShunziSuit}) {
    // Opened without Show, because the frames have to go by with Pass here, as in Fight where the
    // hand is pictured. One bond is enough, since the effect of the hand is what matters.
    Battle::Current().Open("BattleFetterView", BattleFetterViewParam{.PlayFetterEffectEvents = {{type, hand}},
                                                                     .FetterItemBaseList = {bonds.front()}});
    tour.Pass(25);
    tour.Snap(fmt::format("all-hand-{}", number++));
    tour.CloseAllBut("NewBattleView");
  }
  for (size_t i = 0; i < bonds.size(); i += 5) {
    // The end is capped at the size of the list: 12 bonds make groups of 5, 5 and 2, saved as
    // all-bonds-0 to all-bonds-2.
    std::vector five(bonds.begin() + static_cast<long>(i),
                     bonds.begin() + static_cast<long>(std::min(i + 5, bonds.size())));
    Show(tour, "BattleFetterView", BattleFetterViewParam{.FetterItemBaseList = five}, 25,
         [&] { tour.Snap(fmt::format("all-bonds-{}", i / 5)); });
  }
}

// Shows the enemies one after another in a single screen, changing only its details. The table
// must not be empty, since its first row opens the screen.
void AllEnemies(Tour& tour) {
  const auto& enemies = Rows().Enemy.DataList();
  Show(tour, "NewEnemyView", NewEnemyViewParam{.cfg = &enemies.front()}, 30, [&] {
    auto* met = Find<View::NewEnemyView>();
    std::set<std::string> known;
    for (const auto& enemy : enemies) {
      // Enemies with the same name and description would look the same here, so only the first of
      // them is shown.
      if (!met || !known.insert(enemy.Name + enemy.Desc).second) continue;
      met->Ui().enemyDetailsItem->Show(App::Runtime::Modules::EnemyData(enemy));
      tour.Step();
      tour.Measure("NewEnemyView");
      // Takes the 1st, 9th, 17th, 25th and 33rd different enemy, numbered 0 to 4; the others are
      // only measured.
      if (known.size() % 8 == 1 && known.size() < 40) tour.Snap(fmt::format("all-enemies-{}", known.size() / 8));
    }
  });
}

/// The rules that chapters add.
void AllRules(Tour& tour) {
  const auto& rules = Rows().TbChapterWordEntry.DataList();
  for (size_t i = 0; i < rules.size(); ++i)
    Show(tour, "WordEntryTipsView", View::WordEntryTipsViewParam{.WordEntryCfg = &rules[i]}, 3, [&] {
      tour.Step();
      tour.Measure("WordEntryTipsView");
      // Rules 0, 10 and 20 get a picture, numbered 0 to 2.
      if (i % 10 == 0 && i < 30) tour.Snap(fmt::format("all-words-{}", i / 10));
    });
  for (size_t i = 0; i < std::min<size_t>(rules.size(), 60); i += 4) {
    // The parameter of EliteIntroView carries no rules, so they are put into the entry of the
    // running battle, four at a time. The list is refilled before each opening and keeps the last
    // four afterwards.
    auto& shown = Battle::Current().Entry.ChapterWordEntryCfgList;
    shown.clear();
    for (size_t k = i; k < std::min(i + 4, rules.size()); ++k) shown.push_back(&rules[k]);
    Show(tour, "EliteIntroView", EliteIntroViewParam{}, 12, [&] {
      tour.Step();
      tour.Measure("EliteIntroView");
      // Only the first two groups, which start at rules 0 and 4, get a picture.
      if (i < 8) tour.Snap(fmt::format("all-elite-{}", i / 4));
    });
  }
}

void AllResults(Tour& tour) {
  // One case for each look of the result screen. Fields that a case doesn't name keep their
  // defaults, so each differs only by what is written here; none of them needs a battle that
  // really ended this way.
  const std::pair<const char*, NewBattleResultViewParam> results[] = {
      {"won", {.isSuc = true, .levelType = LevelType::Normal, .chapterId = 3}},
      {"lost", {.isSuc = false, .levelType = LevelType::Normal, .chapterId = 3}},
      {"dragon", {.levelType = LevelType::Elite, .isDragon = true, .bossDamageStr = "123.4K", .bossTreasureStr = "12"}},
      {"peak", {.isSuc = true, .levelType = LevelType::Elite, .isPeakBoss = true, .bossDamageStr = "123.4K"}},
      {"endless", {.isSuc = true, .levelType = LevelType::Elite, .isEndlessTrial = true, .wave = 112, .point = 12345}},
      {"arena",
       {.isSuc = true, .levelType = LevelType::Elite, .isPvpArena = true, .curScore = 1234, .resultScore = 25}},
      {"abyss", {.levelType = LevelType::Elite, .highestLayer = 123}}};
  for (const auto& [name, param] : results)
    Show(tour, "NewBattleResultView", param, 90, [&] { tour.Snap(fmt::format("result-{}", name)); });
}

}  // namespace

// Taps once on what the battle is waiting for and returns whether there was anything to tap. The
// order matters: popups that can lie over the others are asked for first. A joker may take several
// calls, first for the choice and then for its target.
bool Answer(Tour& tour) {
  if (Find<View::GeneralRewardView>() || Find<View::NewEnemyView>() || Find<View::FeatureUnlockView>() ||
      Find<View::EliteIntroView>()) {
    // Taps a point at 42% of the width and 2% of the height, such as (420, 40) on a screen of 1000
    // by 2000, rather than any one button.
    tour.Tap(Engine::Vector2{0.42F, 0.02F} * Engine::Drawing::Current().ScreenSize());
    tour.Wait(30);
  } else if (auto* recruit = Offers()) {
    auto& items = recruit->Ui().battleHeroItemList;
    // Prefers the first offer with an active ribbon; an item may have no ribbon at all. Without a
    // match the first offer is taken, so the battle goes on in any case.
    auto best = std::ranges::find_if(items, [](auto& item) { return item->ribbon && item->ribbon->IsActive(); });
    tour.Tap((best != items.end() ? *best : items.front())->btnGet->Object());
  } else if (auto* joker = Find<View::BattleJokerView>()) {
    auto& cards = joker->Ui().battleHeroCardItems->GeneralHeroCardList;
    auto shining = std::ranges::find_if(cards, [](auto& card) { return card->joined->IsActive(); });
    // With the description showing, the joker wants a card as its target: the first that is marked
    // as joined, or else the first card. Before that, the first joker is chosen.
    tour.Tap(joker->Ui().objDesc->IsActive() ? (shining != cards.end() ? *shining : cards.front())->Object()
                                             : joker->Ui().jokerItemList.front()->btnClick->Object());
  } else if (auto* unlocked = Find<View::BattleNewJokerView>()) {
    // Reached only when no other popup above is open.
    tour.Tap(unlocked->Ui().btnClose->Object());
  } else if (auto* bond = Find<View::BattleFetterView>(); bond && bond->Ui().btnClose->Object().IsActive()) {
    tour.Tap(bond->Ui().btnClose->Object());
  } else {
    return false;
  }
  return true;
}

// Plays a chapter, then pauses the clock and puts the content of the tables through the screens of
// that same battle. The order matters: AllHeroes needs the recruit screen that is opened just
// before it, and the later steps need the battle to be still there. Chapter 3 has to exist in the
// table.
void TourBattle(Tour& tour) {
  auto& battle = Battle::Current();
  const auto* chapter = Rows().TbChapter.GetOrDefault(3);
  auto event = MakeTestBattle(*chapter->EnemyChapterId_Ref);
  event.ChapterId = chapter->Id;
  event.Chapter = 3;
  Enter(event);
  // The loading screen is there only for a while, so it is caught as soon as it appears, within
  // the limit of 300.
  tour.Until([] { return Find<View::BattleLoadView>() != nullptr; }, 300);
  tour.Pass(4);
  tour.Snap("battle-load");
  if (auto* load = Find<View::BattleLoadView>())
    for (const auto& tip : TextsOf(Text(Rows().Vertical->BattleLoadTipsList))) {
      // Writes each tip over the one on the screen, so that long ones are measured as well and not
      // just the one that came up.
      load->Ui().txtTipsValue->text = Text("{0}：{1}", Text("小提示"), tip);
      tour.Measure("BattleLoadView");
    }
  tour.Until([&] { return battle.IsBattle; });
  Fight(tour);
  Display(tour);

  // Everything in its place, whether it comes up or not.
  battle.Clock.Pause("tour");
  tour.CloseAllBut("NewBattleView");
  const auto& hand = GameArchitecture::Interface().GetSystem<BattleHerosPrepareSystem>()->Hand();
  // Opened by hand, since the paused battle won't offer heroes by itself.
  battle.Open("BattleRecruitView", BattleRecruitParam{.Title = battle.Level->GetBattleTitle()});
  tour.Until([] { return Offers() != nullptr; }, 400);
  tour.Wait(20);
  AllHeroes(tour, hand);
  tour.CloseAllBut("NewBattleView");
  AllJokers(tour);
  std::vector<HeroPrepare> cards;
  // Copies the heroes themselves, because the bond screens take values, not pointers into the
  // hand.
  for (const auto* card : hand.Cards()) cards.push_back(*card);
  AllBonds(tour, cards);
  AllEnemies(tour);
  AllRules(tour);
  AllResults(tour);
}

// Plays a few seconds of each mode that has a test battle and leaves it again before the next one
// begins.
void TourModes(Tour& tour) {
  auto& battle = Battle::Current();
  for (auto mode : Engine::EnumValues<LevelType>()) {
    auto event = MakeTestBattle(mode);
    if (!event) continue;
    std::string name = "mode-" + std::string(Engine::EnumName(mode));
    Enter(*event);
    if (!tour.Until([&] { return battle.IsBattle; })) continue;
    bool isOffered = false;
    // Ends after 7 seconds of battle time; the limit of 3000 turns is for modes whose clock stands
    // still behind a popup.
    for (int i = 0; i < 3000 && battle.IsBattle && battle.Clock.BattleTime() < 7; ++i) {
      tour.Wait(1);
      // The exchange is only reached when there are offers, so the first offer of a mode gets a
      // picture and later ones are just answered.
      if (Offers() && !std::exchange(isOffered, true)) {
        tour.Wait(20);
        tour.Snap(name + "-recruit");
      }
      Answer(tour);
    }
    battle.Clock.Pause("tour");
    tour.CloseAllBut("NewBattleView");
    tour.Wait(3);
    tour.Snap(name);
    // The dialog's texts don't depend on the mode, so they are shown in one mode only.
    if (auto* view = Find<View::NewBattleView>(); view && mode == LevelType::Normal) {
      int number = 0;
      for (const auto& text : TextsOf(Text(Rows().TbDialogConstant->ContentList))) {
        view->Ui().objDialog->SetActive(true);
        view->Ui().txtDialog->text = text;
        tour.Wait(4);
        tour.Snap(fmt::format("mode-dialog-{}", number++));
      }
    }
    GameArchitecture::Interface().SendEvent(LeaveBattleEvent{true});
    // Waits for both signs of a finished exit: the provider that Enter set is gone from the entry,
    // and the lobby is open. Starting the next battle earlier would mix it with the old one.
    tour.Until([] { return !Battle::Current().Entry.HeroDataProvider && Find<View::MainView>(); }, 3000);
    tour.Wait(20);
  }
}
