/*
 * Fills the widgets that the pet screens share: the large picture, the list entry and the skill
 * icon. Each Set can run again on the same widget, so it replaces what the last call left,
 * including the handlers of taps.
 */
#include "features/heroes/pets/screens/PetItems.h"

#include "features/heroes/pets/screens/PetSkillTipsView.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/pets/IPetSystem.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Protobuf::PetDbModelPb;

void PetInfo::Set(const PetDbModelPb& pet) {
  const IPetSystem& system = *GetSystem<IPetSystem>();
  txtName->text = Text(system.GetShowName(pet));
  starBar->Set(pet.star(), GetModel<IPetModel>()->GetMaxStar(pet));
  std::string spineRes = system.GetShowSpine(pet);
  // Stores the new figure and compares it with the old one in one step. If the pet still has the
  // same figure, it isn't started again, while name and stars are already refreshed.
  if (std::exchange(spineRes_, spineRes) == spineRes) return;
  PlayFigure(*sgIcon, spineRes);
}

void PetRoleItem::Set(const PetDbModelPb& pet, const Cfg::SpriteAtlasData& icon, std::function<void()> onChosen) {
  ShowSprite(*imgIcon, FindSprite(icon));
  starBar->Object().SetActive(pet.star() > 0);
  starBar->Set(pet.star(), pet.star());  // only the stars that it has, so that they fit
  goLock->SetActive(pet.star() <= 0);
  // Without this, a second Set would leave the earlier onChosen in place and both would run.
  toggle->onChanged.Clear();
  toggle->onChanged.Add([onChosen = std::move(onChosen)](bool isOn) {
    // Switching off is ignored, so the entry that loses the selection doesn't report itself as
    // chosen.
    if (isOn) onChosen();
  });
  redDotListener->UpdateListener(fmt::format("{}/{}", RedDotPaths::COMMANDER_PET, pet.cfg_id()));
}

void PetRoleItem::SetQualityTypeBg(const PetDbModelPb& pet, const Cfg::SpriteAtlasData& icon,
                                   std::function<void()> onChosen, Cfg::QualityType quality) {
  Set(pet, icon, std::move(onChosen));
  ShowSprite(*Frame, FindSprite(GetModel<IQualityModel>()->GetGeneralBg(quality)));
  // Has to follow Set, which has just pointed the listener at the pet's own path.
  redDotListener->UpdateListener("");
}

void PetSkillItem::Set(const SimplePetSkillData& data, const Look& look) {
  bool isWon = data.IsUnlocked || look.ForceUnlock;
  ShowSprite(*imgIcon, FindSprite(data.Icon));
  txtName->Object().SetActive(!look.HideName);
  // A skill that needs star 3 reads "3星解锁" in red until it is won, then shows its name in white.
  txtName->text = isWon ? Text(data.Name) : Text("{0}星解锁", data.RequireStar);
  txtName->color = look.ForceUnlock ? Engine::Color::Green : isWon ? Engine::Color::White : Engine::Color::Red;
  goLock->SetActive(!data.IsUnlocked);
  btn->interactable = look.ShowTips;
  // The skill is captured by value, because the tap comes long after the caller's data may be
  // gone.
  btn->SetClick(
      [data] { ViewUtility::OpenView("PetSkillTipsView", PetSkillTipsViewParam{.PetSkillData = data}).Forget(); });
}

}  // namespace App::Runtime::View
