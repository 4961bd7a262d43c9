/*
 * Draws one item cell from its catalogue row and the caller's display data, and decides what a tap
 * on it does. `Set` sets up the whole cell and installs the default tap action, which a later
 * `SetButtonListener` replaces. `ShowQuality` stands outside the class because it needs only an
 * image and an effect, so other cells share the same frame and light.
 */
#include "ui/kit/GeneralItem.h"

#include "config/ItemType.h"
#include "framework/base/extensions/StringExtension.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void GeneralItem::Set(const GeneralItemData& data) {
  // Comes before the catalogue check, so a reused cell gets its new red dot path even if the item
  // is unknown and the rest stays as it was.
  redDotListener->UpdateListener(data.RedDotPath);
  const Cfg::Items::ItemCfg* row = GetSystem<Modules::IItemSystem>()->GetCfg(data.ItemId);
  if (!row) return;

  if (data.UseQualityBg) ShowQuality(row->Quality, *background, *sgQualityVFX);
  ShowSprite(*icon, FindSprite(row->Icon));
  SetCountStr(ToHumanReadable(data.ItemCount));
  // An amount of 0 hides the label even where the caller asked for a count.
  count->Object().SetActive(data.ShowCount && data.ItemCount > 0);
  step->text = Text("阶{0}", data.Class);
  step->Object().SetActive(data.Class > 0);
  goLock->SetActive(data.ShowLock);
  goReceived->SetActive(data.ShowReceived);
  goUpgrade->SetActive(data.ShowUpgrade);
  goFragment->SetActive(row->Type == Cfg::ItemType::CommanderFragment || row->Type == Cfg::ItemType::HeroFragment ||
                        row->Type == Cfg::ItemType::DefenseTowerFragment);
  sgCanReceiveVFX->Object().SetActive(data.CanReceive);
  if (data.CanReceive) sgCanReceiveVFX->PlayAt(0, true);

  // The lambda keeps its own copy of `data`, since a tap comes after this call has returned. The
  // caller's `OnClick` wins over the item's tips.
  SetButtonListener([this, data] {
    if (data.OnClick) return data.OnClick();
    GetSystem<Modules::IItemSystem>()->ShowItem({data.ItemId, data.ItemCount}, data.ItemTipsExtraData.get());
  });
}

void GeneralItem::SetCountStr(std::string_view text) { count->text = Text(text); }

void GeneralItem::SetButtonListener(std::function<void()> action) {
  Object().GetOrAdd<Engine::Button>().SetClick(std::move(action));
}

void ShowQuality(Cfg::QualityType quality, Engine::Image& background, Engine::SkeletonGraphic& effect) {
  const auto& row = GameArchitecture::Interface().GetModel<Modules::IQualityModel>()->GetCfg(quality);
  ShowSprite(background, FindSprite(row.GeneralBg));
  bool shines = !Brook::IsNullOrEmptyOrWhiteSpace(row.VFX);
  effect.Object().SetActive(shines);
  // Leaves before `SetData`, so no skeleton is looked up for a quality without an effect.
  if (!shines) return;
  effect.SetData(Engine::SkeletonSource()(row.VFX));
  effect.PlayAt(0, true);
}

}  // namespace App::Runtime::View

template const Engine::ComponentType& Engine::TypeOf<App::Runtime::View::GeneralItem>();
