/*
 * Draws the jewel sockets of an equipment part, the popup that picks a jewel for one socket and
 * the popup that combines loose jewels. A socket's buttons open the picker with the socket index
 * and the piece id, and the picker sends one jewel's unique id to the equipment system. Nothing
 * here changes the model directly: requests go to the system, and events trigger the redraws. Both
 * popups group jewels by kind through the same helper, and the picker keeps its selection inside
 * the grid's items.
 */
#include "features/equipment/screens/EquipJewelView.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Equipment.h"
#include "features/equipment/screens/EquipShow.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

namespace {

// Takes the jewel's config id (Cid), not its unique id, and goes through the jewel row to reach
// the item row with name and description.
const Cfg::Items::ItemCfg& ItemOf(int32_t jewel) { return Rows().Item.Get(Rows().EquipJewel.Get(jewel).Itemid); }

/// Groups loose jewels by kind, the best kind first.
std::vector<JewelKindData> KindsOf(const std::vector<EquipJewelData>& jewels) {
  std::vector<JewelKindData> kinds;
  for (const EquipJewelData& jewel : jewels) {
    // Jewels that sit in a socket are left out, so the counts cover loose ones only.
    if (jewel.IsWear) continue;
    // Loose jewels with Cids 5, 7, 5 give two entries: 5 with count 2 and 7 with count 1. The
    // entry keeps the unique id of the first jewel found, which then stands for the whole kind.
    auto known = std::ranges::find(kinds, jewel.Cid, &JewelKindData::Cid);
    if (known == kinds.end())
      kinds.push_back({.JewelUID = jewel.Uid, .Cid = jewel.Cid, .Count = 1});
    else
      ++known->Count;
  }
  // Sorts descending by level, and the negated Cid puts the lower Cid first among equals: (3, -12)
  // comes before (3, -15), and both before (2, -4).
  std::ranges::sort(kinds, std::greater(), [](const JewelKindData& kind) {
    return std::pair(Rows().EquipJewel.Get(kind.Cid).Level, -kind.Cid);
  });
  return kinds;
}

}  // namespace

// --- The page

void JewelWearItem::RefreshView(const EquipItemData& item, int32_t index, bool isWorn) {
  const IEquipModel& model = *GetModel<IEquipModel>();
  auto part = item.GetCfg().PartType;
  const EquipJewelData* jewel = item.GetJewelDataByIndex(index);
  // The index counts from 0, so a piece with WearJewelCount 2 has sockets 0 and 1 open.
  bool isOpen = index < item.GetCfg().WearJewelCount;
  // Compares with the id from the previous draw, so this must run before jewel_ is overwritten. A
  // wear event redraws all sockets, and this picks out the one whose jewel changed.
  bool isNew = isWorn && jewel && jewel->Uid != jewel_;
  jewel_ = jewel ? jewel->Uid : 0;
  // Exactly one of the three states is active; a jewel takes precedence even if the socket's index
  // is beyond the open count.
  InfoGo->SetActive(jewel != nullptr);
  NullGo->SetActive(!jewel && isOpen);
  LockGo->SetActive(!jewel && !isOpen);
  LockTip->text = Text("需要装备{0}阶解锁", model.JewelUnlockStep(index + 1));
  auto redDot = fmt::format("{}/{}/{}", RedDotPaths::EQUIP_ENHANCE_JEWEL, Engine::EnumName(part), index);
  // The path contains the part and the index, so it is set again on each refresh in case the
  // widget now shows another part.
  redDotListener->UpdateListener(redDot);

  // The part and the popup parameters are copied, because the handler outlives this call and the
  // item reference. The check for fitting jewels runs at the click, so it sees the jewels held
  // then and not those at the last draw.
  auto choose = [&model, part, params = EquipJewelSelectBagViewParams{index, item.Id}] {
    if (model.GetCanWearJewel(part, params.Index).empty()) return StaticHelper::ShowToast("没有可以镶嵌的宝石！");
    ViewUtility::OpenView("EquipJewelSelectBagView", params).Forget();
  };
  AddBtn->SetClick(choose);
  ChangeBtn->Init(choose);
  if (isNew) {
    effect->Object().SetActive(true);
    effect->Play("Equ_1002");
  }
  // The old jewel's texts may stay in place here, since InfoGo, which is for sockets with a jewel,
  // is already hidden.
  if (!jewel) return;
  JewelItem->Set({.ItemId = ItemOf(jewel->Cid).ID, .RedDotPath = redDot});
  ShowName(*JewelName, ItemOf(jewel->Cid));
  const auto& row = Rows().EquipJewel.Get(jewel->Cid);
  JewelAttr->text = Raised(AttrName(row.AttrType), AttrValue(row.AttrType, row.AttrValue));
  // Reads jewel_ at the click, so the request names the jewel of the latest refresh.
  RemoveBtn->SetClick([this] { GetSystem<IEquipSystem>()->UnWearEquipJewel(jewel_).Forget(); });
}

void EquipJewelView::OnCreate() {
  ForgePage::OnCreate();
  // Wearing has its own listener because it needs Draw(true); the override without arguments
  // passes false, so it plays no effect.
  WhileOpen<WearEquipJewelEvent>(*this, [this] { Draw(true); });
  Ui().EquipInfoItem->TipBtn->SetClick([] { ShowRule(Rows().Vertical->EquipJewelRule); });
  Ui().JewelSynthesisBtn->Init("宝石合成", [] { ViewUtility::OpenView("EquipJewelSynthesisView").Forget(); });
  Ui().JewelSynthesisBtn->SetRedDotListener(RedDotPaths::EQUIP_ENHANCE_JEWEL_SYNTHESIS);
}

void EquipJewelView::OnShow() {
  ForgePage::OnShow();
  Ui().JewelScrollRect->SetVerticalPosition(1);
}

void EquipJewelView::Draw(bool isWorn) {
  Ui().EquipInfoItem->RefreshView(*item_);
  int32_t index = 0;
  for (auto* socket : ShowChildren(*Ui().WearJewelRoot, GetModel<IEquipModel>()->WearJewelMaxCount()))
    socket->Get<JewelWearItem>()->RefreshView(*item_, index++, isWorn);
}

// --- The choice of a jewel

void EquipJewelSelectBagItem::SetData(const JewelKindData& data) {
  // The icon and the row's own button get the same handler, so a click on either selects the kind.
  generalItem->Set({.ItemId = ItemOf(data.Cid).ID, .ItemCount = data.Count, .OnClick = data.OnClick});
  OnClickBtn->SetClick(data.OnClick);
  JewelLevel->text = Text(ItemOf(data.Cid).Name);
  Bg->color = Engine::Color::Rgb(data.IsSelect ? 0x6AC9FF : 0xCFE7FD);
}

void EquipJewelSelectBagView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  Ui().WearBtn->Init("镶嵌", [this] { Wear(); });
  WhileOpen<SynthesisJewelEvent>(*this, [this] { Draw(); });
}

void EquipJewelSelectBagView::Draw() {
  const IEquipModel& model = *GetModel<IEquipModel>();
  // The piece is looked up by id on each draw, and the popup closes if the model no longer returns
  // one.
  EquipItem item = model.GetEquipItemData(Params().EquipUid);
  if (!item) return Close();
  auto kinds = KindsOf(model.GetCanWearJewel(item->GetCfg().PartType, Params().Index));
  // The id is captured by value, since the list is moved into the grid right after. New entries
  // start unselected, so a redraw after a synthesis clears the choice.
  for (JewelKindData& kind : kinds) kind.OnClick = [this, jewel = kind.JewelUID] { Select(jewel); };
  Grid::On(*Ui().GridAdapter).SetItems(std::move(kinds));
}

void EquipJewelSelectBagView::Select(int64_t jewel) {
  auto& grid = Grid::On(*Ui().GridAdapter);
  // Works on a copy of the grid's items and hands it back. Setting the flag on each kind also
  // clears the former choice, so at most one is selected.
  auto kinds = grid.Items();
  for (JewelKindData& kind : kinds) kind.IsSelect = kind.JewelUID == jewel;
  grid.SetItems(std::move(kinds), true);
}

void EquipJewelSelectBagView::Wear() {
  const auto& kinds = Grid::On(*Ui().GridAdapter).Items();
  auto chosen = std::ranges::find(kinds, true, &JewelKindData::IsSelect);
  // Without a selection the popup stays open for another try.
  if (chosen == kinds.end()) return StaticHelper::ShowToast("请选择宝石");
  // The request is not awaited: the popup closes at once, and the page redraws when the wear event
  // arrives.
  GetSystem<IEquipSystem>()->WearEquipJewel(Params().Index, chosen->JewelUID, Params().EquipUid).Forget();
  Close();
}

// --- Synthesis

void EquipJewelSynthesisItem::SetData(const JewelKindData& data) {
  const auto& item = ItemOf(data.Cid);
  generalItem->Set({.ItemId = item.ID, .ItemCount = data.Count});
  JewelName->text = Text(item.Name);
  JewelDesc->text = Text(item.Desc);
}

void EquipJewelSynthesisView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  Ui().SynthesisBtn->Init("合成", [this] { GetSystem<IEquipSystem>()->SynthesisJewel().Forget(); });
  WhileOpen<SynthesisJewelEvent>(*this, [this] { Draw(); });
}

void EquipJewelSynthesisView::Draw() {
  auto kinds = KindsOf(GetModel<IEquipModel>()->GetJewelDatas());
  // Must come before the next line, which moves the list away.
  Ui().goEmpty->SetActive(kinds.empty());
  View::ListAdapter<EquipJewelSynthesisItem, JewelKindData>::On(*Ui().ListAdapter).SetItems(std::move(kinds), true);
}

}  // namespace App::Runtime::View
