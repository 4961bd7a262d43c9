#include "features/social/arena/PvpZombieView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "features/social/arena/PvpDungeonView.h"
#include "features/social/arena/PvpLockEnemyDetailsView.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "game/interfaces/social/arena/IPvpArenaSystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace Modules::PvpArena;
using Cfg::QualityType;
using Helper::StaticHelper;

QualityType GetQualityType(const Cfg::EnemyCfg& row) {
  if (row.MainComp == "BattleBoss") return row.IsElite ? QualityType::R : QualityType::SSR;
  return row.IsElite ? QualityType::SR : QualityType::R;
}

void PvpZombieItem::SetCommon(const PvpZombieItemData& data) {
  const IQualityModel& qualities = *GetModel<IQualityModel>();
  ShowSprite(*imgBg, FindSprite(qualities.GetHeroBg(data.Quality)));
  ShowSprite(*imgFlag, FindSprite(qualities.GetEnemyFlag(data.Quality)));
  const auto* row = Rows().Enemy.GetOrDefault(data.EnemyId);
  figure->Show(row ? row->SpineRes : "");
  if (row) figure->Object().SetLocalScale({row->SpineScale, row->SpineScale, 1});
  txtName->text = NameOf(row);
  goLock->SetActive(row && !data.Enabled);
  goChosen->SetActive(data.IsChosen);
  btnClick->SetClick(data.OnClick);
}

void PvpZombieView::OnCreate() {
  ShowArenaResources(*Ui().resBar);
  Ui().back->Set([this] { Close(); });
  auto tab = [this](QualityType quality, size_t slot) {
    return [this, quality, slot] {
      if (LineUpPlaces[slot_] != quality) slot_ = slot;
      Refresh();
    };
  };
  Ui().tabs->Init({{.Name = "小怪", .OnToggleIsOn = tab(QualityType::R, 0)},
                   {.Name = "精英", .OnToggleIsOn = tab(QualityType::SR, 1)},
                   {.Name = "首领", .OnToggleIsOn = tab(QualityType::SSR, 3)}});
  Ui().btnSave->Init("保存", [this] {
    GetSystem<IPvpArenaSystem>()->ChangeDefenseZombieLineup(GetModel<IPvpArenaModel>()->DefenseZombieLineup(),
                                                            [] { StaticHelper::ShowToast("保存成功！"); });
  });
}

void PvpZombieView::OnShow() {
  IPvpArenaModel& model = *GetModel<IPvpArenaModel>();
  const auto& standard = model.GetSetting().DefaultLineup;
  auto lineup = model.DefenseZombieLineup();
  if (lineup.empty()) {
    lineup = standard;
    GetSystem<IPvpArenaSystem>()->ChangeDefenseZombieLineup(standard, {});
  }
  constexpr int32_t filler = 1001;  // an ordinary enemy
  lineup.resize(LineUpPlaces.size(), filler);
  model.SetDefenseZombieLineup(std::move(lineup));
  SelectSlot(0);
}

void PvpZombieView::SelectSlot(size_t slot) {
  slot_ = slot;
  Ui().tabs->SetToggle(LineUpPlaces[slot] == QualityType::R ? 0 : LineUpPlaces[slot] == QualityType::SR ? 1 : 2);
}

void PvpZombieView::Refresh() {
  const auto& lineup = GetModel<IPvpArenaModel>()->DefenseZombieLineup();
  IUnlockSystem& unlocks = *GetSystem<IUnlockSystem>();
  auto cells = ShowChildren(*Ui().lineup, static_cast<int>(LineUpPlaces.size()));
  for (size_t i = 0; i < LineUpPlaces.size(); ++i)
    cells[i]->Get<PvpZombieItem>()->Set({.EnemyId = lineup[i],
                                         .Quality = LineUpPlaces[i],
                                         .Enabled = true,
                                         .IsChosen = i == slot_,
                                         .OnClick = [this, i] { SelectSlot(i); }});
  std::vector<PvpZombieItemData> candidates, locked;
  for (const auto& row : Rows().Enemy.DataList()) {
    if (!row.IsPvpShow || GetQualityType(row) != LineUpPlaces[slot_]) continue;
    bool isUnlocked = unlocks.IsUnlocked(row.PvpUnlockConditions);
    (isUnlocked ? candidates : locked)
        .push_back({.EnemyId = row.ID,
                    .Quality = LineUpPlaces[slot_],
                    .Enabled = isUnlocked,
                    .IsChosen = Engine::Contains(lineup, row.ID),
                    .OnClick = [this, id = row.ID] {
                      ViewUtility::OpenView("PvpLockEnemyDetailsView",
                                            PvpLockEnemyDetailsViewsParam{id, [this, id] { Place(id); }})
                          .Forget();
                    }});
  }
  Engine::Append(candidates, locked);
  ListAdapter<PvpZombieItem, PvpZombieItemData>::On(*Ui().list).SetItems(std::move(candidates), true);
}

void PvpZombieView::Place(int32_t enemyId) {
  IPvpArenaModel& model = *GetModel<IPvpArenaModel>();
  auto lineup = model.DefenseZombieLineup();
  if (Engine::Contains(lineup, enemyId)) return StaticHelper::ShowToast("无法上阵相同的怪物！");
  lineup[slot_] = enemyId;
  model.SetDefenseZombieLineup(std::move(lineup));
  Refresh();
  StaticHelper::ShowToast("已上阵！");
}

}  // namespace App::Runtime::View
