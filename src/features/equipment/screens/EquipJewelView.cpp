#include "features/equipment/screens/EquipJewelView.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Equipment.h"
#include "engine/base/Format.h"
#include "engine/base/Lists.h"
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
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

namespace {

const Cfg::Items::ItemCfg& ItemOf(int32_t jewel) { return Rows().Item.Get(Rows().EquipJewel.Get(jewel).Itemid); }

std::string EffectOf(int32_t jewel) {
  const auto& row = Rows().EquipJewel.Get(jewel);
  return Raised(AttrName(row.AttrType), AttrValue(row.AttrType, row.AttrValue));
}

/// Groups loose jewels by kind, the best kind first.
std::vector<JewelKindData> KindsOf(const std::vector<EquipJewelData>& jewels) {
  std::vector<JewelKindData> kinds;
  for (const EquipJewelData& jewel : jewels) {
    if (jewel.IsWear) continue;
    auto known = std::ranges::find(kinds, jewel.Cid, &JewelKindData::Cid);
    if (known == kinds.end())
      kinds.push_back({.JewelUID = jewel.Uid, .Cid = jewel.Cid, .Count = 1});
    else
      ++known->Count;
  }
  std::ranges::sort(kinds, std::greater(), [](const JewelKindData& kind) {
    return std::pair(Rows().EquipJewel.Get(kind.Cid).Level, -kind.Cid);
  });
  return kinds;
}

}  // namespace

// --- Sockets

void JewelWearItem::RefreshView(const EquipItemData& item, int32_t index, bool isChosen, bool isWorn) {
  const EquipJewelData* jewel = item.GetJewelDataByIndex(index);
  bool isOpen = index < item.GetCfg().WearJewelCount;
  bool isNew = isWorn && jewel && jewel->Uid != jewel_;
  jewel_ = jewel ? jewel->Uid : 0;
  InfoGo->SetActive(jewel != nullptr);
  NullGo->SetActive(!jewel && isOpen);
  LockGo->SetActive(!jewel && !isOpen);
  RemoveBtn->Object().SetActive(jewel != nullptr);
  goChosen->SetActive(isChosen);
  JewelName->Object().SetActive(jewel != nullptr);
  JewelAttr->Object().SetActive(jewel != nullptr);
  txtEmptySlot->Object().SetActive(!jewel);
  txtEmptySlot->text =
      isOpen ? Text("点击镶嵌宝石")
             : Engine::Format(Text("需要装备{0}阶解锁"),
                              GameArchitecture::Interface().GetModel<IEquipModel>()->JewelUnlockStep(index + 1));
  redDotListener->UpdateListener(
      fmt::format("{}/{}/{}", RedDotPaths::EQUIP_ENHANCE_JEWEL, Engine::EnumName(item.GetCfg().PartType), index));
  effect->Object().SetActive(isNew);
  if (isNew) effect->Play("Equ_1002");
  if (!jewel) return;
  ShowSprite(*Icon, FindSprite(ItemOf(jewel->Cid).Icon));
  ShowName(*JewelName, ItemOf(jewel->Cid));
  JewelAttr->text = EffectOf(jewel->Cid);
  RemoveBtn->SetClick(
      [uid = jewel->Uid] { GameArchitecture::Interface().GetSystem<IEquipSystem>()->UnWearEquipJewel(uid).Forget(); });
}

// --- The page

void EquipJewelSelectBagItem::SetData(const JewelKindData& data) {
  generalItem->Set({.ItemId = ItemOf(data.Cid).ID, .ItemCount = data.Count, .OnClick = data.OnClick});
  ShowName(*JewelLevel, ItemOf(data.Cid));
  JewelAttr->text = EffectOf(data.Cid);
  goChosen->SetActive(data.IsSelect);
}

void EquipJewelView::OnCreate() {
  ForgePage::OnCreate();
  WhileOpen<WearEquipJewelEvent>(*this, [this] { Draw(true); });
  Ui().EquipInfoItem->TipBtn->SetClick([] { ShowRule(Rows().Vertical->EquipJewelRule); });
  Ui().WearBtn->Init("镶嵌", [this] { Wear(); });
  Ui().JewelSynthesisBtn->Init("宝石合成", [] { ViewUtility::OpenView("EquipJewelSynthesisView").Forget(); });
  Ui().JewelSynthesisBtn->SetRedDotListener(RedDotPaths::EQUIP_ENHANCE_JEWEL_SYNTHESIS);
}

void EquipJewelView::OnShow() {
  socket_ = chosen_ = 0;
  ForgePage::OnShow();
}

void EquipJewelView::Draw(bool isWorn) {
  Ui().EquipInfoItem->RefreshView(*item_);
  socket_ = std::clamp(socket_, 0, std::max(item_->GetCfg().WearJewelCount - 1, 0));
  int32_t index = 0;
  for (auto* socket : ShowChildren(*Ui().WearJewelRoot, GetModel<IEquipModel>()->WearJewelMaxCount())) {
    auto& place = *socket->Get<JewelWearItem>();
    place.RefreshView(*item_, index, index == socket_, isWorn);
    place.btn->SetClick([this, index] { Choose(index); });
    ++index;
  }
  DrawBag();
}

void EquipJewelView::Choose(int32_t socket) {
  if (socket >= item_->GetCfg().WearJewelCount) return;
  socket_ = socket;
  Draw();
  if (Ui().goEmpty->IsActiveSelf()) StaticHelper::ShowToast("没有可以镶嵌的宝石！");
}

void EquipJewelView::DrawBag() {
  auto kinds = KindsOf(GetModel<IEquipModel>()->GetCanWearJewel(item_->GetCfg().PartType, socket_));
  if (!Engine::Contains(kinds, chosen_, &JewelKindData::Cid)) chosen_ = 0;
  for (JewelKindData& kind : kinds) {
    kind.IsSelect = kind.Cid == chosen_;
    kind.OnClick = [this, cid = kind.Cid] {
      chosen_ = cid;
      DrawBag();
    };
  }
  Ui().goEmpty->SetActive(kinds.empty());
  ListAdapter<EquipJewelSelectBagItem, JewelKindData>::On(*Ui().GridAdapter).SetItems(std::move(kinds), true);
}

void EquipJewelView::Wear() {
  for (const EquipJewelData& jewel : GetModel<IEquipModel>()->GetCanWearJewel(item_->GetCfg().PartType, socket_))
    if (jewel.Cid == chosen_) return GetSystem<IEquipSystem>()->WearEquipJewel(socket_, jewel.Uid, item_->Id).Forget();
  StaticHelper::ShowToast("请选择宝石");
}

// --- Synthesis

void EquipJewelSynthesisItem::SetData(const JewelKindData& data) {
  const auto& item = ItemOf(data.Cid);
  generalItem->Set({.ItemId = item.ID, .ItemCount = data.Count});
  ShowName(*JewelName, item);
  JewelDesc->text = EffectOf(data.Cid);
}

void EquipJewelSynthesisView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  Ui().SynthesisBtn->Init("合成", [this] { GetSystem<IEquipSystem>()->SynthesisJewel().Forget(); });
  WhileOpen<SynthesisJewelEvent>(*this, [this] { Draw(); });
}

void EquipJewelSynthesisView::Draw() {
  auto kinds = KindsOf(GetModel<IEquipModel>()->GetJewelDatas());
  Ui().goEmpty->SetActive(kinds.empty());
  View::ListAdapter<EquipJewelSynthesisItem, JewelKindData>::On(*Ui().ListAdapter).SetItems(std::move(kinds), true);
}

}  // namespace App::Runtime::View
