/*
 * Fills the two popups that tell what the boxes hold. FillRates asks the lottery system for the
 * levels of one pool type, adds the player's own level to each row and hands the rows to a list
 * adapter, whose items draw one row each in SetData. The popup for EquipPool has a second list,
 * with the chapter that unlocks each step, and shows one of the two at a time. The other popup is
 * a plain list for HeroPool.
 */
#include "features/shop/boxes/screens/ShopLotteryBoxRateDetailViews.h"

#include <cmath>

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Lottery.h"
#include "engine/base/Format.h"
#include "features/shop/boxes/IShopLotteryModel.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/shop/boxes/IShopLotterySystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::LotteryPoolType;

void ShopLotteryEquipBoxRateDetailItem::SetData(const ShopLotteryEquipBoxRateDetailData& data) {
  goCurrent->SetActive(data.Level == data.CurrentLevel);
  txtLevel->text = Text("Lv.{0}", data.Level);
  const auto* box = Rows().TbLotteryPool.GetOrDefault(data.LotteryPoolId);
  // With no row for the pool the count is 0, so the loop below doesn't run and `box` isn't read.
  auto entries = ShowChildren(*rates, box ? static_cast<int>(box->ItemPools.size()) : 0);
  for (size_t i = 0; i < entries.size(); ++i) {
    const auto& pool = box->ItemPools[i].Pools;
    auto* icon = entries[i]->Find("QualityIcon")->Get<Engine::Image>();
    ShowSprite(*icon, pool.ID_Ref ? FindSprite(GetModel<IQualityModel>()->GetFlag(pool.ID_Ref->Quality)) : nullptr);
    auto* rate = entries[i]->Find("QualityRate")->Get<Engine::Text>();
    // Weight is a fraction of 1, shown as a percentage with at most two decimals: 0.12346 becomes
    // 1234.6, is rounded to 1235 and shown as 12.35.
    double percent = std::nearbyint(static_cast<double>(pool.Weight) * 10000) / 100;
    rate->text = Engine::Format("={0}%", percent);
    // Levels above the player's are gray. At level 3, the row of level 4 is gray, and those of
    // levels 2 and 3 are green.
    rate->color = data.CurrentLevel < data.Level ? Engine::Color::Gray : Engine::Color::Green;
  }
}

void ShopLotteryEquipBoxUnlockDetailItem::SetData(const ShopLotteryEquipBoxUnlockDetailData& data) {
  goCurrent->SetActive(data.Step == data.CurrentStep);
  txtDesc->text = Text("通关普通第{0}章：解锁<color=#84DE43>阶{1}装备宝箱</color>", data.UnlockChapter, data.Step);
  txtDesc->color = data.CurrentStep < data.Step ? Engine::Color::Gray : Engine::Color::White;
}

static void FillRates(Engine::RecyclingList& list, LotteryPoolType type) {
  auto& game = GameArchitecture::Interface();
  std::vector<ShopLotteryEquipBoxRateDetailData> rows;
  for (auto [level, pool] : game.GetSystem<IShopLotterySystem>()->GetAllCardPoolCfgByType(type))
    rows.push_back({level, game.GetModel<IShopLotteryModel>()->GetLotteryPoolLevel(type), pool});
  ListAdapter<ShopLotteryEquipBoxRateDetailItem, ShopLotteryEquipBoxRateDetailData>::On(list).SetItems(std::move(rows));
}

void ShopLotteryHeroBoxRateDetailView::OnShow() {
  Ui().TagTogglesRoot->Init({{.Name = "装备宝箱", .OnToggleIsOn = [this] { ShowRates(false); }},
                             {.Name = "概率公示", .OnToggleIsOn = [this] { ShowRates(true); }}});
  Ui().TagTogglesRoot->SetToggle(0);
}

// Switches between the two lists, and fills the one that is shown again at each switch.
void ShopLotteryHeroBoxRateDetailView::ShowRates(bool shown) {
  Ui().Tips->SetActive(shown);
  Ui().RateCommonListAdapter->Object().SetActive(shown);
  Ui().UnlockCommonListAdapter->Object().SetActive(!shown);
  if (shown) return FillRates(*Ui().RateCommonListAdapter, LotteryPoolType::EquipPool);
  // Without the equipment system, step 1 counts as the current one.
  IEquipSystem* equipment = GetSystem<IEquipSystem>();
  std::vector<ShopLotteryEquipBoxUnlockDetailData> rows;
  for (auto [step, chapter] : GetSystem<IShopLotterySystem>()->GetChapterEquipStepInfos())
    rows.push_back({step, equipment ? equipment->ShopEquipStep() : 1, chapter});
  ListAdapter<ShopLotteryEquipBoxUnlockDetailItem, ShopLotteryEquipBoxUnlockDetailData>::On(
      *Ui().UnlockCommonListAdapter)
      .SetItems(std::move(rows));
}

void ShopLotteryEquipBoxRateDetailView::OnShow() { FillRates(*Ui().CommonListAdapter, LotteryPoolType::HeroPool); }

}  // namespace App::Runtime::View
