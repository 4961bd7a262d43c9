/*
 * Builds portrait cells from a template and keeps their markers in step with the selection.
 * CreateAvatorItem adds one cell at a time to m_AvatorItems; selecting it leads to
 * RefreshAvatorList, which moves the marker and lets ShowHeadDescription switch between the use
 * button and the description of a portrait that isn't owned. Clear has to run before a list is
 * filled again, or the new cells join the old ones.
 */
#include "features/looks/screens/GeneralAvatorItem.h"

#include "features/looks/IIndividuationModel.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Modules::IIndividuationModel;

// The flag chosen lights the marker of the new cell and nothing else; chooseIndex and the
// description stay as they are.
void GeneralAvatorItem::CreateAvatorItem(int32_t id, bool owned, bool inUse, bool chosen) {
  if (!avatorItemPrefab) return Engine::Log::Error("空的.");
  Engine::SceneObject& object = avatorItemPrefab->Object().Clone(avatorItemPrefab->Object().Parent());
  AvatorItem& item = *object.Get<AvatorItem>();
  object.SetActive(true);
  item.AvatorSet(id);
  // Set for locked portraits too, so they can be selected and described.
  item.onSelect = [this](int32_t chooseId) { RefreshAvatorList(chooseId); };
  const auto* icon = GetModel<IIndividuationModel>()->GetPlayerHeadPortrait(id);
  ShowSprite(*item.AvatorImage, icon ? FindSprite(*icon) : nullptr);
  if (const auto* row = GetSystem<Modules::IItemSystem>()->GetCfg(id))
    item.AvatorBg->color = GetModel<Modules::IQualityModel>()->GetColor(row->Quality);
  item.AvatorLock->SetActive(!owned);
  item.TempShow->SetActive(inUse);
  item.AvatorChoose->Object().SetActive(chosen);
  m_AvatorItems.emplace_back(item);
}

void GeneralAvatorItem::Clear() {
  // The exchange empties the member before the first cell is destroyed, so no reference to a
  // destroyed cell stays in it.
  for (auto& item : std::exchange(m_AvatorItems, {}))
    if (item) item->Object().Destroy();
}

void GeneralAvatorItem::RefreshAvatorList(int32_t chooseId) {
  chooseIndex = chooseId;
  for (auto& item : m_AvatorItems) item->AvatorChoose->Object().SetActive(item->AvatorID == chooseId);
  InUseA->SetActive(GetModel<IIndividuationModel>()->CurrHeadPortrait() == chooseId);
  ShowHeadDescription(chooseId);
}

void GeneralAvatorItem::ShowHeadDescription(int32_t chooseId) {
  bool owned = GetModel<IIndividuationModel>()->IsHaveHeadPortrait(chooseId);
  Btn_AvatorChosse->Object().SetActive(owned);
  tempAvatorDesc->Object().SetActive(!owned);
  const auto* row = GetSystem<Modules::IItemSystem>()->GetCfg(chooseId);
  if (!owned) tempAvatorDesc->text = row ? LocalModel::SwitchLanguage(row->Desc) : "";
}

// An id that no cell has turns all the marks off.
void GeneralAvatorItem::RefreshAvatorTemp(int32_t tempId) {
  for (auto& item : m_AvatorItems) item->TempShow->SetActive(item->AvatorID == tempId);
}

}  // namespace App::Runtime::View
