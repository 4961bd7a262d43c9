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
  bondPart->SetActive(!signs.empty());
  if (!signs.empty()) {
    bonds->SetItems(signs);
    txtBond->text = BondDesc(rising.front());
  }
  ShowBest(nullptr);

  auto get = [this, id = hero.Id, success = std::move(addHeroSuccessCallBack)] { Get(id, success); };
  btnGet->SetClick(get);
  btnGetBg->Object().GetOrAdd<Engine::Button>().SetClick(get);
}

/// What a star adds to the skill of a card.
static std::string Gains(const Cfg::BattleSkillCfg& before, const Cfg::BattleSkillCfg& after) {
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
  auto times = [](const Cfg::BattleSkillCfg& skill) {
    const auto* repeat = dynamic_cast<const Cfg::SkillRepeatGenerate*>(&*skill.Generate);
    return repeat ? repeat->Times : 1;
  };
  percent("伤害 +{0}%", before.HurtRatio > 0 ? after.HurtRatio / before.HurtRatio - 1 : 0);
  count("攻击次数 {0} → {1}", times(before), times(after));
  count("目标 {0} → {1}", before.Target.Value, after.Target.Value);
  percent("范围 +{0}%", after.AddDamageRange - before.AddDamageRange);
  return text;
}

/// Shows the number of stars that he would have in the hand, and what he can do with them.
void BattleHeroItem::ShowStar(const Cfg::HeroCfg& hero, const HeroPrepareTeamList& hand) {
  int star = 0;
  for (const auto* card : hand.Cards())
    if (card->Cfg == &hero && !card->IsFullStar()) star = std::max(star, card->Star + 1);
  bool raises = star > 0;
  objNew->SetActive(!raises && !hand.IsFull());
  if (star == 0) star = Battle::Current().Entry.HeroDataProvider->GetInitStar(hero.Id);
  face->Show(hero, star);
  auto skill = static_cast<size_t>(std::max(star, 1)) - 1;
  const auto* row = skill < hero.Skills_Ref.size() ? hero.Skills_Ref[skill] : nullptr;
  txtDesc->text = row ? Text(row->Desc) : "";
  const auto* before = raises && skill > 0 && skill <= hero.Skills_Ref.size() ? hero.Skills_Ref[skill - 1] : nullptr;
  std::string gains = row && before ? Gains(*before, *row) : "";
  if (!gains.empty()) txtDesc->text = gains + "\n" + txtDesc->text;
}

void BattleHeroItem::SetEnhanceInfo(const Cfg::HeroCfg& hero) {
  const auto* level = CurrentLevel();
  int value = level ? level->GetHeroEnhance(hero) : 0;
  std::array shown{value == -1, value > 0, value > 1};
  for (size_t i = 0; i < std::min(shown.size(), imgEnhanceList.size()); ++i) imgEnhanceList[i]->SetActive(shown[i]);
}

void BattleHeroItem::ShowBest(const FetterItemBase* bond) {
  best->SetActive(bond);
  btnGetBg->sprite = bond ? bestBg : usualBg;
  Object().Rect()->SetAnchoredPosition({Object().Rect()->AnchoredPosition().x, bond ? 50.0f : 0.0f});
  if (bond) best->GetBelow<Engine::Text>(true)->text = Engine::Format(Text("组成{0}！"), BondHand(*bond));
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
