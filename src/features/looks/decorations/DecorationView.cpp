/*
 * Shows one hero at a time with a tab for weapons and one for clothes, and opens the matching
 * DecorationSubView as his list. OnShow rebuilds the state in heroes_, index_ and type_; after
 * that Refresh changes the tab and Step the hero. A new tab opens the sub view again, while a new
 * hero is only announced to DecorationSystem.
 */
#include "features/looks/decorations/DecorationView.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/units/Decorations.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"
#include "features/looks/decorations/DecorationEvents.h"
#include "features/looks/decorations/DecorationModel.h"
#include "features/looks/decorations/DecorationSubView.h"
#include "features/looks/decorations/DecorationSystem.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Modules::DecorationType;

void DecorationView::OnCreate() {
  auto tab = [this](Engine::Toggle& toggle, DecorationType type) {
    toggle.onChanged.Add([this, type](bool isOn) {
      if (isOn) Refresh(type);
    });
  };
  tab(*Ui().WeaponBtn, DecorationType::Weapon);
  tab(*Ui().ClothesBtn, DecorationType::Clothes);
  Ui().LeftBtn->SetClick([this] { Step(-1); });
  Ui().RightBtn->SetClick([this] { Step(1); });
  Ui().generalBack->Set([this] { Close(); });
  WhileOpen<Modules::RefreshModelEvent>(*this, [this] { ShowHero(); });
}

void DecorationView::OnShow() {
  heroes_.clear();
  index_ = 0;
  if (Params().HeroId) heroes_.push_back(Params().HeroId);
  for (const auto& row : Rows().SkinBase.DataList())
    if (!Engine::Contains(heroes_, row.HeroId)) heroes_.push_back(row.HeroId);
  // None lets the Refresh at the end see a change; a type left from an earlier opening could make
  // it return without opening the list.
  type_ = DecorationType::None;
  bool isWeapon = Params().DecorationType == DecorationType::Weapon;
  // Set silently, since a reported change would already run Refresh through the handlers from
  // OnCreate.
  Ui().WeaponBtn->SetOnSilently(isWeapon);
  Ui().ClothesBtn->SetOnSilently(!isWeapon);
  ShowHero();
  Refresh(Params().DecorationType);
}

void DecorationView::Refresh(DecorationType type) {
  if (type == type_ || heroes_.empty()) return;
  type_ = type;
  UIManager::Instance()
      .OpenView<DecorationSubView>(MakeParam(DecorationSubViewParam{type, heroes_[index_]}),
                                   {.parentView = *this, .parentNode = Ui().ChildViewRoot})
      .Forget();
}

void DecorationView::Step(int by) {
  if (heroes_.empty()) return;
  // Adding the size first keeps a step to the left in range: from index 0 of 3, -1 gives (0 + 3 -
  // 1) % 3 = 2. The cast makes -1 a huge number, but the unsigned sum wraps around to the same
  // result.
  index_ = (index_ + heroes_.size() + static_cast<size_t>(by)) % heroes_.size();
  ShowHero();
  GetSystem<Modules::DecorationSystem>()->ChangeHero(heroes_[index_]);
}

// Falls back in steps: without a hero row the picture is cleared, and without a worn item the
// portrait is shown.
void DecorationView::ShowHero() {
  const auto* hero = heroes_.empty() ? nullptr : Rows().TbHero.GetOrDefault(heroes_[index_]);
  Ui().HeroName->text = NameOf(hero);
  if (!hero) return ShowSprite(*Ui().imgHero, nullptr);
  const auto* worn = Rows().Item.GetOrDefault(GetModel<Modules::DecorationModel>()->Worn(hero->Id));
  ShowSprite(*Ui().imgHero, FindSprite(worn ? worn->Icon : hero->Portrait));  // pictures of clothes include the hero
}

}  // namespace App::Runtime::View
