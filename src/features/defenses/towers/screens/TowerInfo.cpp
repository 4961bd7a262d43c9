#include "features/defenses/towers/screens/TowerInfo.h"

#include "config/Items.h"
#include "config/units/Defenses.h"
#include "engine/base/Format.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Labels.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void TowerInfo::Set(int64_t towerId) {
  const DefensiveTower* tower = GetModel<IDefenseTowerModel>()->GetDefensiveTower(towerId);
  const IDefenseTowerSystem& system = *GetSystem<IDefenseTowerSystem>();
  SetBasicBhavior(tower ? tower->CfgId : 0);
  levelRow->SetActive(tower != nullptr);
  attrRow->SetActive(tower != nullptr);
  if (!tower) return;
  _txtLevel->text = std::to_string(tower->Level);
  _starBar->Set(tower->Star, MostStars);
  _txtAttr->text = Labelled("攻击力", fmt::format("+{}", system.GetAllOnerTowerAddAttack()));
  _txtInheritAttr->text =
      Labelled("继承英雄最高攻击力", PercentText(system.GetStarAddExtendAttrPercent(tower->CfgId, tower->Star)));
}

void TowerInfo::SetBasicBhavior(int32_t cfgId) {
  const auto* row = GetModel<IDefenseTowerModel>()->GetDefensiveTowerCfg(cfgId);
  for (auto* part : {&*nameRow, &_sgIcon->Object()}) part->SetActive(row != nullptr);
  levelRow->SetActive(false);
  attrRow->SetActive(false);
  if (!row) return;
  _txtName->text = Text(row->Name);
  ShowSprite(*_imgQuality, FindSprite(GetModel<IQualityModel>()->GetFlag(row->Quality)));
  if (std::exchange(_lastSpineRes, row->SpineRes) == row->SpineRes) return;
  PlayFigure(*_sgIcon, row->SpineRes);
}

void TowerInfo::PlayUpgradeLevel() {
  _sgUpgradeLevel->PlayAt(0);
  Swell(_sgIcon->Object());
}

GeneralTowerItemData ItemOf(const DefensiveTower& tower, bool isWear) {
  auto& game = GameArchitecture::Interface();
  const auto* row = game.GetModel<IDefenseTowerModel>()->GetDefensiveTowerCfg(tower.CfgId);
  return {.OnlyId = tower.Id,
          .ItemId = tower.CfgId,
          .ItemCount = row ? game.GetSystem<IItemSystem>()->GetItemCount(row->FragmentItemId) : 0,
          .Level = tower.Level,
          .RedDotPath = fmt::format("{}/{}", RedDotPaths::DEfENSERISE, tower.Id),
          .Star = tower.Star,
          .IsWear = isWear};
}

StoneItemData ItemOf(const DefensiveTowerStone& stone, bool isInStudying) {
  const auto* item = GameArchitecture::Interface().GetSystem<IItemSystem>()->GetCfg(stone.CfgId);
  return {.Id = stone.Id,
          .CfgId = stone.CfgId,
          .Name = item ? item->Name : "",
          .Level = stone.Level,
          .WearTowerId = stone.WearTowerId,
          .IsWear = stone.WearTowerId != 0,
          .IsInStudying = isInStudying};
}

std::string PercentText(float share) { return Engine::Format("{0}%", std::round(share * 1e5f) / 1e3f); }

}  // namespace App::Runtime::View
