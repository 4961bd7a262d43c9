/*
 * Draws the slots for skill stones, one at a time or all six of a tower. A slot goes through
 * either `ShowStone` or `ShowEmpty`, and each sets again what the other may have left behind,
 * since cells are reused. The tower's list picks between them for each slot and colours the
 * numbers in the stones' descriptions, which other tips use for their own texts as well.
 */
#include "features/defenses/towers/screens/EquipStoneItem.h"

#include "framework/base/utils/Pattern.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

// A stone id wins over both flags. An open slot with `isEquip` and no stone matches neither branch
// and is left untouched.
void EquipStoneItem::Set(int64_t stoneId, bool isLock, bool isEquip) {
  if (stoneId != 0)
    ShowStone(stoneId);
  else if (isLock || !isEquip)
    ShowEmpty(isLock, isLock ? "未解锁" : "未装备", "");
}

bool EquipStoneItem::ShowStone(int64_t stoneId, std::string_view desc) {
  const auto* stone = GetModel<Modules::IDefenseTowerModel>()->GetDefensiveTowerStone(stoneId);
  const auto* item = stone ? GetSystem<Modules::IItemSystem>()->GetCfg(stone->CfgId) : nullptr;
  // Returns before any widget is changed, so that the caller can still fall back to `ShowEmpty`.
  if (!item) return false;
  const auto& qualities = *GetModel<Modules::IQualityModel>();
  lockObj->SetActive(false);
  ShowSprite(*stoneIcon, FindSprite(item->Icon));
  ShowSprite(*stoneQuality, FindSprite(qualities.GetFlag(item->Quality)));
  stoneLevel->text = Text("lv.{0}", stone->Level);
  stoneLevel->Object().Parent()->SetActive(true);
  stoneName->text = Text(item->Name);
  stoneName->color = qualities.GetColor(item->Quality);
  // `ShowEmpty` hides the name if it is empty, so it has to be switched on again.
  stoneName->Object().SetActive(true);
  stoneDesc->text = desc.empty() ? Text(item->Desc) : desc;
  return true;
}

void EquipStoneItem::ShowEmpty(bool isLock, std::string_view name, std::string_view desc) {
  lockObj->SetActive(isLock);
  for (auto& image : {stoneIcon, stoneQuality}) ShowSprite(*image, nullptr);
  stoneLevel->Object().Parent()->SetActive(false);
  stoneName->text = Text(name);
  // Takes the neutral colour of the description, as the name may still have the quality colour of
  // an earlier stone.
  stoneName->color = stoneDesc->color;
  stoneName->Object().SetActive(!name.empty());
  stoneDesc->text = desc;
}

void GeneralEquipStoneTipItem::SetStoneTipItem(const std::vector<StoneItemData>& stones) {
  const auto& system = *GetSystem<Modules::IDefenseTowerSystem>();
  const auto& model = *GetModel<Modules::IDefenseTowerModel>();
  int32_t open = system.GetSlotCount();
  auto cells = ShowChildren(Object(), Slots);
  for (int32_t i = 0; i < Slots; ++i) {
    auto& cell = *cells[i]->Get<EquipStoneItem>();
    const StoneItemData* stone = i < std::ssize(stones) ? &stones[i] : nullptr;
    // A stone that can't be shown doesn't end the loop: its slot is drawn below as empty or
    // locked.
    if (stone && stone->Id != 0 &&
        cell.ShowStone(stone->Id,
                       ProcessTextWithGreenElements(model.GetDefensiveTowerStoneDesc(stone->Id, stone->Level))))
      continue;
    // With two stones and four open slots, cells 0 and 1 show stones, 2 and 3 say that they are
    // empty, and 4 and 5 tell what unlocks them.
    if (i < open)
      cell.ShowEmpty(false, "", InColor("#292726", Text("未装备")));
    else
      cell.ShowEmpty(true, "", system.GetSlotUnlockDesc(i));
  }
}

std::string GeneralEquipStoneTipItem::ProcessTextWithGreenElements(std::string_view text) {
  // The first alternative matches a whole tag and then rejects it, so digits and slashes inside
  // markup are never coloured. In "+12.5%", the sign, "12.5" and the percent sign are three
  // matches. A minus counts only before a digit, which leaves hyphens in words alone. Static, so
  // the pattern is built once.
  static const Kestrel::Core::Utils::Pattern elements(R"(<[^<>]*>(*SKIP)(*F)|\d+([.,]\d+)?|[+*/%]|-(?=\d))");
  std::string green;
  size_t done = 0;
  while (auto match = elements.Find(text, done)) {
    auto [start, end] = *match;
    green += text.substr(done, start - done);
    green += InColor("#17aa2d", text.substr(start, end - start));
    // Each alternative takes at least one character, so `done` moves forward every time and the
    // loop ends.
    done = end;
  }
  return green += text.substr(done);
}

}  // namespace App::Runtime::View
