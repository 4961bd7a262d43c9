/*
 * Runs the main pet screen: a list of pets, and the details of the chosen one. SetRole rebuilds
 * the list and switches on one toggle, whose handler calls Choose; that stores the ID in selected_
 * and fills the details. Buttons send commands, and the screen changes only when the resulting
 * events arrive and call SetRole again. Only the ID is kept, so the pet is always read afresh from
 * the model.
 */
#include "features/heroes/pets/screens/PetView.h"

#include "features/heroes/pets/PetCommands.h"
#include "features/heroes/pets/screens/PetTipsView.h"
#include "features/heroes/pets/screens/PetUpgradeStarView.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/pets/PetEvents.h"
#include "ui/kit/Children.h"
#include "ui/kit/HeroItem.h"
#include "ui/kit/PriceItem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic;

void PetView::OnCreate() {
  // The player may have chosen another pet before the answer.
  WhileOpen<PetUpgradeStarEvent>(*this, [this](const PetUpgradeStarEvent& event) {
    // Refreshes the list and details behind the popup, keeping the player's current choice, while
    // the popup shows the pet from the event.
    SetRole(selected_);
    ViewUtility::OpenView("PetUpgradeStarView", PetUpgradeStarViewParam{event.Pet}).Forget();
  });
  WhileOpen<PetGoIntoBattleEvent, PetGoOffBattleEvent>(*this, [this] { SetRole(selected_); });
  WhileOpen<PetSystemTipsEvent>(
      *this, [](const PetSystemTipsEvent& event) { Helper::StaticHelper::ShowToast(event.Message); });
}

void PetView::OnShow() {
  SetRole(Params().PetId);
  Ui().generalBack->Set([this] { Close(); });
}

void PetView::SetRole(int32_t id) {
  const IPetModel& model = *GetModel<IPetModel>();
  std::vector<Pet> pets = model.GetAllPetData();
  // Runs before the check for an empty list, so that old entries don't remain when there are no
  // pets.
  auto items = ShowEach(*Ui().roleItemRoot, pets);
  if (pets.empty()) return;
  // An unknown ID falls back to the pet in battle, then to the first one. This must be settled
  // before the loop, which finds the toggle by this ID.
  if (!model.GetPetData(id)) id = model.GetInBattlePet() ? model.GetInBattlePet()->cfg_id() : pets[0].cfg_id();
  Engine::Ref<Engine::Toggle> chosen;
  for (auto [child, pet] : items) {
    auto& item = *child.Get<PetRoleItem>();
    int32_t own = pet.cfg_id();
    // Captures the ID, not the pet, since pets is a local list that is gone when the player taps.
    item.Set(pet, GetSystem<IPetSystem>()->GetShowIcon(pet), [this, own] { Choose(own); });
    if (own == id) chosen = item.toggle;
  }
  // Turning all toggles off first makes the next line a real change even for the pet that was
  // already chosen. Its handler then runs Choose, which is the only way the details get refreshed
  // here.
  Ui().roleItemRoot->Get<Engine::ToggleGroup>()->SetAllOff(true);
  chosen->SetOn(true);
}

void PetView::Choose(int32_t id) {
  selected_ = id;
  const Pet* pet = Selected();
  // The three methods below use the pet's row without checking it, so they must not be called
  // before this test.
  if (!pet || !GetModel<IPetModel>()->GetPetCfg(id)) return;
  SetAttrAndSkill(*pet);
  SetUpgradeStarCost(*pet);
  SetCommon(*pet);
}

void PetView::SetAttrAndSkill(const Pet& pet) {
  const IPetModel& model = *GetModel<IPetModel>();
  const Cfg::PetAttr& attr = model.GetPetCfg(pet.cfg_id())->Attr;
  std::string suit = Text(GetSystem<IPetSystem>()->GetPetAttrTypeName(attr.Type));
  std::string chance = Text("{0} 刷新概率", suit);
  // Only an owned pet below its maximum shows two values. With a Value of 8 and a maximum of 5,
  // star 3 shows "+24%" and "+32%"; star 0 shows just "+8%" and star 5 just "+40%", both in the
  // goLockedAttr block.
  bool isOwned = pet.star() > 0, isGrowing = isOwned && pet.star() < model.GetMaxStar(pet);
  Ui().goUnlockedAttr->SetActive(isGrowing);
  Ui().goLockedAttr->SetActive(!isGrowing);
  Ui().txtUnlockedAttr->text = chance;
  Ui().txtUnlockedAttrValueBefore->text = PetBonus(attr, pet.star());
  Ui().txtUnlockedAttrValuefter->text = PetBonus(attr, pet.star() + 1);
  Ui().txtLockedAttr->text = chance + " " + PetBonus(attr, pet.star());

  auto skills = model.GetSkillDataList(pet);
  for (auto [item, skill] : ShowEach(*Ui().skillItemRoot, skills)) item.Get<PetSkillItem>()->Set(skill, {});
}

void PetView::SetUpgradeStarCost(const Pet& pet) {
  auto cost = GetModel<IPetModel>()->GetUpgradeStarCost(pet);
  // No cost means there is nothing to buy, so the button and the price disappear together.
  Ui().btnUpgradeStar->Object().SetActive(cost.has_value());
  Ui().costItemRoot->SetActive(cost.has_value());
  if (!cost) return;
  ShowPrice(*Ui().costItemRoot, *cost);
  // The label reads "unlock" at star 0 and "upgrade" from star 1. The tap looks the pet up again,
  // as the reference passed in may be outdated by then.
  Ui().btnUpgradeStar->Update(pet.star() > 0 ? "升星" : "解锁", [this] {
    if (const Pet* selected = Selected()) SendCommand(PetUpgradeStarCommand(*selected));
  });
  // Asks without tips, because this runs on every selection and not on a request by the player.
  Ui().btnUpgradeStar->SetInteractable(GetSystem<IPetSystem>()->CanUpgradeStar(pet, false));
}

void PetView::SetCommon(const Pet& pet) {
  Ui().petInfo->Set(pet);
  const Cfg::PetAttr& attr = GetModel<IPetModel>()->GetPetCfg(pet.cfg_id())->Attr;
  ShowSprite(*Ui().desk, FindSprite(DeskOf(attr.Type)));
  Ui().txtTips->text = Text("与【{0}】一同上阵概率翻倍", CompanionName(attr));

  bool isInBattle = pet.is_go_into_battle();
  // A pet at star 0 isn't owned yet and can't be sent into battle.
  Ui().btnBattle->Object().SetActive(pet.star() > 0);
  ShowSprite(*Ui().btnBattleImage,
             FindSprite(Cfg::SpriteAtlasData{"GeneralAtlas", isInBattle ? "Fun_510" : "Fun_509"}));
  Ui().txtBattle->text = Text(isInBattle ? "下阵" : "上阵");
  // The handler keeps the state that the label shows, so a tap does what the button says. The
  // battle events lead back here and set both anew.
  Ui().btnBattle->SetClick([this, isInBattle] {
    const Pet* selected = Selected();
    if (!selected) return;
    if (isInBattle)
      SendCommand(PetGoOffBattleCommand(*selected));
    else
      SendCommand(PetGoIntoBattleCommand(*selected));
  });
}

}  // namespace App::Runtime::View
