#include "battle/screens/recruit/BattleHeroItem.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/screens/bonds/BondLooks.h"
#include "config/battle/Skills.h"
#include "config/units/Heroes.h"
#include "game/core/StaticHelper.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

/// The card that would gain a star. Null if the hero would take a place of his own.
static const HeroPrepare* RisingCard(const Cfg::HeroCfg& hero, const HeroPrepareTeamList& hand) {
  const HeroPrepare* best = nullptr;
  for (const auto* card : hand.Cards())
    if (card->Cfg == &hero && !card->IsFullStar() && (!best || card->Star > best->Star)) best = card;
  return best;
}

/// How much of the heroes' damage a card deals.
static double DamageShare(const HeroPrepare& card, const HeroPrepareTeamList& hand) {
  const auto& battle = Battle::Current();
  auto damage = [&](const HeroPrepare& of) {  // each second, as some have joined late
    const auto* hero = battle.Heroes->GetBattleHero(of.Index);
    double dealt = hero ? static_cast<double>(hero->RefRoleData()->HurtCount()) : 0;
    return dealt / std::max(battle.Clock.BattleTime() - of.Since, 1.0f);
  };
  double all = 0;
  for (const auto* each : hand.Cards()) all += damage(*each);
  return all > 0 ? damage(card) / all : 0;
}

static int Repeats(const Cfg::BattleSkillCfg& skill) {
  const auto* repeat = dynamic_cast<const Cfg::SkillRepeatGenerate*>(&*skill.Generate);
  return repeat ? repeat->Times : 1;
}

/// How much more damage the heroes would deal together after his next star, in percent. In a full hand, where everybody
/// offered gains a star, this tells them apart. 0 in others, and as long as he has hardly fought.
static int TeamGain(const Cfg::HeroCfg& hero, const HeroPrepareTeamList& hand) {
  const auto* card = hand.IsFull() ? RisingCard(hero, hand) : nullptr;
  if (!card || card->Star < 1 || static_cast<size_t>(card->Star) >= hero.Skills_Ref.size()) return 0;
  auto damage = [](const Cfg::BattleSkillCfg* skill) {
    return skill ? skill->HurtRatio * static_cast<float>(Repeats(*skill) * std::max(skill->Target.Value, 1)) : 0;
  };
  float before = damage(hero.Skills_Ref[card->Star - 1]), after = damage(hero.Skills_Ref[card->Star]);
  return before > 0 ? static_cast<int>(std::lround(100 * DamageShare(*card, hand) * (after / before - 1))) : 0;
}

/// What speaks for a hero who completes no bond: what his star is worth, or a bond that he brings closer.
static std::string Hint(const Cfg::HeroCfg& hero, const HeroPrepareTeamList& hand) {
  if (RisingCard(hero, hand)) {
    int gain = TeamGain(hero, hand);
    return gain > 0 ? fmt::format("<color=#8FF09A>{}</color>", Engine::Format(Text("全队伤害 +{0}%"), gain)) : "";
  }
  auto bond = GameArchitecture::Interface().GetSystem<BattleHerosPrepareSystem>()->NextBond(hero.Id);
  return bond ? fmt::format("{} {}/{}", BondHand(*bond), bond->StayNum(), bond->NextNumber()) : "";
}

void BattleHeroItem::Show(const Cfg::HeroCfg& hero, const HeroPrepareTeamList& hand, const FetterList& rising,
                          std::function<void(int)> addHeroSuccessCallBack) {
  Object().SetActive(true);
  ShowStar(hero, hand);
  txtName->text = Text(hero.Name);
  SetEnhanceInfo(hero);

  auto heroes = GetModel<Modules::IHeroModel>();
  if (heroes && heroes->GetWornSkinCfg(hero.Id))  // the skin's animation depends on its star
    face->skeletonView->Play(heroes->HeroSkinAniName(heroes->GetHeroSkinData(hero.Id).Star), true);
  const auto& suit = GetModel<Modules::IQualityModel>()->GetCfg(hero.Attr);
  ShowSprite(*imgAwakenFlag, !heroes || !heroes->IsAwaken(hero.Id) ? nullptr
                             : heroes->IsAwakenTwo(hero.Id)        ? FindSprite(suit.HeroAwkenTwoKuangBg)
                                                                   : FindSprite(suit.HeroAwkenOneKuangBg));

  constexpr size_t room = 3;
  std::vector<CommonClickData> signs;
  for (const auto& bond : rising)
    if (signs.size() < room) signs.push_back(BondSign(bond, false, false));
  const auto* bond = BestBond(rising);
  bondPart->SetActive(bond);
  ribbon->SetActive(bond);
  if (bond) {
    bonds->SetItems(signs);
    txtBond->text = BondDesc(*bond);
    txtRibbon->text = Engine::Format(Text("凑成{0}！"), GreatestHand(rising));
  }
  txtHint->text = bond ? "" : Hint(hero, hand);
  txtHint->Object().SetActive(!txtHint->text.empty());
  btnGetBg->sprite = bond ? bondBg : usualBg;

  auto get = [this, id = hero.Id, success = std::move(addHeroSuccessCallBack)] { Get(id, success); };
  btnGet->SetClick(get);
  btnGetBg->Object().GetOrAdd<Engine::Button>().SetClick(get);
}

/// What a star adds to the skill of a card.
static std::string Gains(const Cfg::BattleSkillCfg& before, const Cfg::BattleSkillCfg& after, bool withDamage) {
  std::string text;
  auto add = [&](const std::string& gain) {
    text += fmt::format("{}<color=#8FF09A>{}</color>", text.empty() ? "" : "\n", gain);
  };
  auto percent = [&](std::string_view words, float more) {
    if (auto gain = std::lround(100 * more); gain > 0) add(Engine::Format(Text(words), gain));
  };
  auto count = [&](std::string_view words, int from, int to) {
    if (to > from) add(Engine::Format(Text(words), from, to));
  };
  if (withDamage) percent("伤害 +{0}%", before.HurtRatio > 0 ? after.HurtRatio / before.HurtRatio - 1 : 0);
  count("攻击次数 {0} → {1}", Repeats(before), Repeats(after));
  count("目标 {0} → {1}", before.Target.Value, after.Target.Value);
  percent("范围 +{0}%", after.AddDamageRange - before.AddDamageRange);
  return text;
}

/// Shows the number of stars that he would have in the hand, and what he can do with them.
void BattleHeroItem::ShowStar(const Cfg::HeroCfg& hero, const HeroPrepareTeamList& hand) {
  const auto* raises = RisingCard(hero, hand);
  objNew->SetActive(!raises && !hand.IsFull());
  int star = raises ? raises->Star + 1 : Battle::Current().Entry.HeroDataProvider->GetInitStar(hero.Id);
  face->Show(hero, star);
  auto skill = static_cast<size_t>(std::max(star, 1)) - 1;
  const auto* row = skill < hero.Skills_Ref.size() ? hero.Skills_Ref[skill] : nullptr;
  txtDesc->text = row ? Text(row->Desc) : "";
  const auto* before = raises && skill > 0 && skill <= hero.Skills_Ref.size() ? hero.Skills_Ref[skill - 1] : nullptr;
  std::string gains = row && before ? Gains(*before, *row, TeamGain(hero, hand) == 0) : "";
  if (!gains.empty()) txtDesc->text = gains + "\n" + txtDesc->text;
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
