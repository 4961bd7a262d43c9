#include "battle/screens/recruit/BattleHeroItem.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/screens/bonds/BondLooks.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "config/battle/Skills.h"
#include "config/units/Heroes.h"
#include "game/core/StaticHelper.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Labels.h"
#include "ui/kit/SkillText.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

static constexpr const char* Gold = "#FFD24A";

/// How much of the heroes' damage a card deals, in gold if no other deals more. Some have joined late, so each second
/// counts.
static std::string ShareOfDamage(const HeroPrepare& card, const HeroPrepareTeamList& hand) {
  const auto& battle = Battle::Current();
  auto damage = [&](const HeroPrepare* of) {
    const auto* hero = battle.Heroes->GetBattleHero(of->Index);
    double dealt = hero ? static_cast<double>(hero->RefRoleData()->HurtCount()) : 0;
    return dealt / std::max(battle.Clock.BattleTime() - of->Since, 1.0f);
  };
  double own = damage(&card), all = 0, most = 0;
  for (const auto* other : hand.Cards()) {
    all += damage(other);
    most = std::max(most, damage(other));
  }
  auto percent = all > 0 ? std::lround(100 * own / all) : 0;
  if (percent == 0 || percent == 100) return "";
  auto words = Text("输出占{0}%", percent);
  return own < most ? words : InColor(Gold, words);
}

/// What speaks for a hero who completes no bond: how much he deals, or which bond he brings closer.
static std::string Hint(const Cfg::HeroCfg& hero, const HeroPrepareTeamList& hand) {
  if (const auto* card = hand.RisingCard(hero.Id)) return ShareOfDamage(*card, hand);
  auto bond = GameArchitecture::Interface().GetSystem<BattleHerosPrepareSystem>()->NextBond(hero.Id);
  return bond ? fmt::format("{} {}/{}", BondHand(*bond), bond->StayNum(), bond->NextNumber()) : "";
}

/// A line about a hero who is strong or weak against the next boss. It names the boss, since the next one may be
/// another. Empty if the opposite is true of a later one, as the hero stays until then.
static std::string BossWords(const Cfg::HeroCfg& hero) {
  auto* level = CurrentLevel();
  const auto* boss = level ? level->NextBoss() : nullptr;
  int64_t more = boss ? IEnemyBattleLevelCtrl::MoreDamageTo(*boss, hero) : 0;
  if (more == 0) return "";
  const auto& bosses = Battle::Current().Entry.EnemyChapterData->BossList;
  auto disagrees = [&](int id) {
    const auto* later = Battle::Current().Tables->Enemy.GetOrDefault(id);
    return later && more * IEnemyBattleLevelCtrl::MoreDamageTo(*later, hero) < 0;
  };
  if (std::any_of(std::ranges::find(bosses, boss->ID), bosses.end(), disagrees)) return "";
  auto words = Text(more > 0 ? "克制{0}" : "被{0}克制", Text(boss->Name));
  return (more > 0 ? InGreen(words) : InRed(words)) + "\n";
}

void BattleHeroItem::Show(const Cfg::HeroCfg& hero, const HeroPrepareTeamList& hand, const FetterList& rising,
                          std::function<void(int)> addHeroSuccessCallBack) {
  Object().SetActive(true);
  skeletonRefresh->PlayAt(0);
  ShowStar(hero, hand);
  txtName->text = Text(hero.Name);
  int level = Battle::Current().Entry.HeroDataProvider->GetHeroLevel(hero.Id);
  txtLevel->text = level > 1 ? Text("Lv.{0}", level) : "";  // what the player has raised

  auto heroes = GetModel<Modules::IHeroModel>();
  if (heroes && heroes->GetWornSkinCfg(hero.Id))  // the skin's animation depends on its star
    face->skeletonView->Play(heroes->HeroSkinAniName(heroes->GetHeroSkinData(hero.Id).Star), true);
  const auto& suit = GetModel<Modules::IQualityModel>()->GetCfg(hero.Attr);
  ShowSprite(*imgAwakenFlag, !heroes || !heroes->IsAwaken(hero.Id) ? nullptr
                             : heroes->IsAwakenTwo(hero.Id)        ? FindSprite(suit.HeroAwkenTwoKuangBg)
                                                                   : FindSprite(suit.HeroAwkenOneKuangBg));
  ShowSprite(*imgQuality, FindSprite(GetModel<Modules::IQualityModel>()->GetFlag(hero.Quality)));

  ShowBonds(rising);
  txtHint->text = rising.empty() ? Hint(hero, hand) : "";
  txtHint->Object().SetActive(!txtHint->text.empty());

  auto get = [this, id = hero.Id, success = std::move(addHeroSuccessCallBack)] { Get(id, success); };
  btnGet->SetClick(get);
  btnGetBg->Object().GetOrAdd<Engine::Button>().SetClick(get);
}

void BattleHeroItem::ShowBonds(const FetterList& rising) {
  const auto* best = BestBond(rising);
  bondPart->SetActive(best);
  ribbon->SetActive(best);
  btnGetBg->sprite = best ? bondBg : usualBg;
  if (!best) return;
  txtRibbon->text = Text("凑成{0}！", GreatestHand(rising));
  txtBond->text = BondDesc(*best);
  constexpr size_t room = 3;
  std::vector<CommonClickData> signs;
  for (const auto& bond : rising)
    if (signs.size() < room) signs.push_back(BondSign(bond, false, false));
  bonds->SetItems(signs);
}

/// What his skill gains with this star, other than damage.
static std::vector<std::string> Gains(const Cfg::HeroCfg& hero, int star) {
  std::vector<std::string> gains;
  const auto *before = MainSkillOf(hero, star - 1), *after = MainSkillOf(hero, star);
  if (!before || !after) return gains;
  if (int times = Salvos(*after); times > Salvos(*before)) gains.push_back(Text("连续攻击{0}次", times));
  // Bonds may add targets, too: how many he has now isn't in the skill.
  if (int more = after->Target.Value - before->Target.Value; more > 0) gains.push_back(Text("目标 +{0}", more));
  if (auto wider = std::lround(100 * (after->AddDamageRange - before->AddDamageRange)); wider > 0)
    gains.push_back(Text("范围 +{0}%", wider));
  return gains;
}

/// What a card gains with its next star. If that is only damage, also which later one will bring more.
static std::string StarWords(const Cfg::HeroCfg& hero, const HeroPrepare& card) {
  std::string text;
  const auto *before = MainSkillOf(hero, card.Star), *after = MainSkillOf(hero, card.Star + 1);
  if (before && after && before->HurtRatio > 0)
    if (auto more = std::lround(100 * (after->HurtRatio / before->HurtRatio - 1)); more > 0)
      text += InGreen(Text("伤害 +{0}%", more)) + "\n";
  auto gains = Gains(hero, card.Star + 1);
  for (const auto& gain : gains) text += InGreen(gain) + "\n";
  if (!gains.empty()) return text;
  for (int star = card.Star + 2; star <= card.MaxStar; ++star)
    if (auto later = Gains(hero, star); !later.empty())
      return text + InColor(Gold, Labelled(fmt::format("{}★", star), later.front())) + "\n";
  return text;
}

/// Shows the number of stars that he would have in the hand, and what he can do with them.
void BattleHeroItem::ShowStar(const Cfg::HeroCfg& hero, const HeroPrepareTeamList& hand) {
  const auto* card = hand.RisingCard(hero.Id);
  objNew->SetActive(!card && !hand.IsFull());
  int star = card ? card->Star + 1 : Battle::Current().Entry.HeroDataProvider->GetInitStar(hero.Id);
  face->Show(hero, star, card && card->IsFitAllAttr);
  const auto* skill = MainSkillOf(hero, std::max(star, 1));
  txtDesc->text = skill ? Text(skill->Desc) : "";
  std::string reasons = (card ? StarWords(hero, *card) : "") + BossWords(hero);
  txtReasons->Object().SetActive(!reasons.empty());
  txtReasons->text = reasons.substr(0, reasons.rfind('\n'));
  SetEnhanceInfo(hero);
}

void BattleHeroItem::SetEnhanceInfo(const Cfg::HeroCfg& hero) {
  const auto* level = CurrentLevel();
  int value = level ? level->GetHeroEnhance(hero) : 0;
  std::array shown{value == -1, value > 0, value > 1};
  for (size_t i = 0; i < std::min(shown.size(), imgEnhanceList.size()); ++i) imgEnhanceList[i]->SetActive(shown[i]);
}

void BattleHeroItem::Get(int heroId, const std::function<void(int)>& success) {
  switch (GetSystem<BattleHerosPrepareSystem>()->AddHeroInList(heroId)) {
    case AddPrepareHeroResult::MAXTEAMLIMIT:
      return Helper::StaticHelper::ShowToast("队伍人数已达上限");
    case AddPrepareHeroResult::FULLSTAR:
      return Helper::StaticHelper::ShowToast("英雄已满星");
    case AddPrepareHeroResult::SUCCESS:
      Object().SetActive(false);
      success(heroId);
  }
}

}  // namespace App::Runtime::View
