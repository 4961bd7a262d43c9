/*
 * Builds the list of head frames from a template cell and keeps its marks up to date.
 * `CreateFrameItem` adds a cell whose tap leads to `RefreshFrameList`, which moves the choice mark
 * and updates the description and the use button. `Clear` has to come before a refill, since new
 * cells are added to those in `m_FrameItems`.
 */
#include "ui/kit/GeneralFrameItem.h"

#include "features/looks/IIndividuationModel.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using Modules::IIndividuationModel;

void GeneralFrameItem::CreateFrameItem(int32_t id, bool owned, bool inUse, bool chosen) {
  if (!FrameItemPrefab) return Engine::Log::Error("空的.");
  Engine::SceneObject& object = FrameItemPrefab->Object().Clone(FrameItemPrefab->Object().Parent());
  FrameItem& item = *object.Get<FrameItem>();
  object.SetActive(true);
  item.FrameSet(id);
  item.onSelect = [this](int32_t chooseId) { RefreshFrameList(chooseId); };
  const auto* icon = GetModel<IIndividuationModel>()->GetPlayerHeadFrame(id);
  ShowSprite(*item.FrameImage, icon ? FindSprite(*icon) : nullptr);
  item.FrameLock->SetActive(!owned);
  item.TempShow->SetActive(inUse);
  item.FrameChoose->Object().SetActive(chosen);
  m_FrameItems.emplace_back(item);
}

void GeneralFrameItem::Clear() {
  // The list is emptied before the cells go, and a cell that is already gone is skipped.
  for (auto& item : std::exchange(m_FrameItems, {}))
    if (item) item->Object().Destroy();
}

void GeneralFrameItem::RefreshFrameList(int32_t chooseId) {
  chooseIndex = chooseId;
  for (auto& item : m_FrameItems) item->FrameChoose->Object().SetActive(item->FrameID == chooseId);
  InUseF->SetActive(GetModel<IIndividuationModel>()->CurrHeadFrame() == chooseId);
  ShowFrameDescription(chooseId);
}

void GeneralFrameItem::ShowFrameDescription(int32_t chooseId) {
  bool owned = GetModel<IIndividuationModel>()->IsHaveHeadFrame(chooseId);
  // Frame 0 never offers the use button, even if it is owned.
  Btn_FrameChoose->Object().SetActive(owned && chooseId != 0);
  tempFromeDesc->Object().SetActive(!owned);
  const auto* row = GetSystem<Modules::IItemSystem>()->GetCfg(chooseId);
  if (!owned) tempFromeDesc->text = row ? LocalModel::SwitchLanguage(row->Desc) : "";
}

// Moves the marks on the cells only. `InUseF` is compared with the model in `RefreshFrameList`.
void GeneralFrameItem::RefreshFrameTemp(int32_t tempId) {
  for (auto& item : m_FrameItems) item->TempShow->SetActive(item->FrameID == tempId);
}

}  // namespace App::Runtime::View
