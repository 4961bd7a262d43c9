#include "features/defenses/towers/screens/StoneDecomposeView.h"

#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Items.h"
#include "config/units/Defenses.h"
#include "engine/base/Numbers.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void StoneDecomposeView::OnShow() {
  const auto* stone = GetModel<IDefenseTowerModel>()->GetDefensiveTowerStone(Params().stone.Id);
  const auto* item = stone ? GetSystem<IItemSystem>()->GetCfg(stone->CfgId) : nullptr;
  const auto* exp = GetSystem<IItemSystem>()->GetCfg(Cfg::ItemType::SkillStoneExperience);
  if (!item || !exp) return Close();
  ShowSprite(*Ui().StoneIcon, FindSprite(item->Icon));
  ShowSprite(*Ui().StoneBg, FindSprite(GetModel<IQualityModel>()->GetGeneralBg(item->Quality)));
  Ui().StoneLV->text = std::to_string(stone->Level);
  Ui().generalItem->Set({.ItemId = exp->ID, .ItemCount = stone->Exp});
  Ui().CancelBtn->Init([this] { Close(); });
  Ui().DisassemableBtn->Init([this] { Ask(); });
}

void StoneDecomposeView::Ask() {
  const auto* row = GetModel<IDefenseTowerModel>()->GetDefensiveTowerStoneByStoneId(Params().stone.Id);
  if (!row) return Close();
  if (row->Quality < Cfg::QualityType::SSR) return DecomposeStone();
  UIManagerExtension::OpenConfirmPopup({.Content = "高品质技能石确认分解？",
                                        .BtnConfirmText = "确认",
                                        .BtnConfirmCallback = IfStillOpen(*this, [this] { DecomposeStone(); }),
                                        .BtnCancelCallback = IfStillOpen(*this, [this] { Close(); })})
      .Forget();
}

void StoneDecomposeView::DecomposeStone() {
  const auto* stone = GetModel<IDefenseTowerModel>()->GetDefensiveTowerStone(Params().stone.Id);
  if (!stone) return Close();
  auto close = IfStillOpen(*this, [this] { Close(); });
  auto exp = Engine::Saturate<int32_t>(static_cast<double>(stone->Exp));
  GetSystem<IDefenseTowerSystem>()->TowerStoneDecompose({stone->Id}, exp, [close] {
    auto& game = GameArchitecture::Interface();
    game.SendEvent<DefenseTowerRefreshStoneBagEvent>();
    game.SendEvent<DefenseTowerRefreshEvent>();
    game.SendEvent<RefreshStudyingEvent>();
    close();
  });
}

}  // namespace App::Runtime::View
