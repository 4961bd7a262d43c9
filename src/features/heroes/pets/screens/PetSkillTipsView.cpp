/*
 * Fills the popup that explains one skill and places it near the tap. The skill comes complete in
 * the parameters; only the look of its type is fetched from the pet system.
 */
#include "features/heroes/pets/screens/PetSkillTipsView.h"

#include "game/core/text/Text.h"
#include "game/interfaces/heroes/pets/IPetSystem.h"
#include "ui/kit/Sprites.h"
#include "ui/main/tips/PlaceAtTap.h"

namespace App::Runtime::View {

void PetSkillTipsView::OnShow() {
  const Modules::SimplePetSkillData& data = Params().PetSkillData;
  // Tips are off, so a tap on this icon can't open the same popup again.
  Ui().petSkillItem->Set(data, {.HideName = true, .ShowTips = false});
  // Without a row for the type, its backgrounds and label are left untouched.
  if (const auto* kind = GetSystem<Modules::IPetSystem>()->GetPetSkillConstant(data.SkillData.Type)) {
    ShowSprite(*Ui().imgHeaderBg, FindSprite(kind->HeaderBg));
    ShowSprite(*Ui().imgSkillTypeBg, FindSprite(kind->NameBg));
    Ui().txtSkillType->text = Text(kind->Name);
  }
  Ui().txtName->text = Text(data.Name);
  Ui().txtDesc->text = Text(data.DescText);
  PlaceAtTap(*Ui().root, Params().OffsetY);
}

}  // namespace App::Runtime::View
