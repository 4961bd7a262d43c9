/*
 * Draws the map of the current floor from the challenge state in the model. OnCreate wires the
 * parts that stay the same, OnShow starts the countdown and the clouds, and DoShow places isles,
 * markers and transport. DoShow also runs when the player's position changes, so it can be
 * repeated while the screen is open. Clicks on markers and the way to the next level go back to
 * the dungeon system.
 */
#include "features/dungeons/secret/screens/SecretChallengeView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "features/dungeons/secret/SecretDungeonModuleCtrl.h"
#include "features/dungeons/secret/SecretDungeonParams.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"
#include "game/interfaces/dungeons/secret/SecretDungeonEvents.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void SecretChallengeView::OnCreate() {
  Ui().btnBack->SetClick([this] { Close(); });
  Ui().resBar->Set(std::array{Cfg::ItemType::SkyCoin, Cfg::ItemType::Gold, Cfg::ItemType::Gem});
  // The buff list is fetched at the click, so the popup shows the buffs held at that moment rather
  // than those at creation.
  Ui().featureButton->Set([this] {
    ViewUtility::OpenView("SecretBuffIntroView",
                          SecretBuffIntroViewParam{GetModel<ISecretDungeonModel>()->GetSecretBuffDataList()})
        .Forget();
  });
  // Calls DoShow rather than OnShow, so a move doesn't restart the countdown or the cloud
  // animation.
  WhileOpen<SecretDungeonPlayerPosChangeEvents>(*this, [this] { DoShow(); });
}

void SecretChallengeView::OnShow() {
  Ui().countdown->Backward(static_cast<int64_t>(GetModel<ISecretDungeonModel>()->GetEndTime().ToUnixTime()));
  Ui().skeletonCloud->Play("Sky_1003");
  DoShow();
}

void SecretChallengeView::OnClose() {
  // The markers are closed before the base class closes the screen they belong to.
  Ui().secretModuleViewCtrl->Close();
  Screen::OnClose();
}

void SecretChallengeView::DoShow() {
  ISecretDungeonModel* model = GetModel<ISecretDungeonModel>();
  const DungeonDetail* run = model->GetChallengeDungeonDetail();
  const Cfg::SecretDungeonCfg* row = run ? run->Cfg() : nullptr;
  // Covers both no run and a run without a config row; everything below reads the row and the run
  // without further checks.
  if (!row) return Close();  // there is nothing to show
  ISecretDungeonSystem* system = GetSystem<ISecretDungeonSystem>();
  Ui().root->SetActive(true);
  Ui().secretTreatrueCtrl->Show(*row, system->GetProcess());

  SecretPosCtrl& isles = *Ui().secretPosCtrl;
  int32_t pos = run->CurrentLevelData.PlayerPos, layer = isles.PostToLayerAndIndex(pos).first;
  // Scrolls the map by whole layers: none for layers below 4, two for 4 to 7, three from 8. With a
  // layer height of 400, layer 5 moves the map to y = -800.
  float down = isles.GetLayerHeightInUIView() * static_cast<float>(layer >= 8 ? 3 : layer >= 4 ? 2 : 0);
  isles.Object().SetLocalPosition({0, -down, 0});
  // The transport is a separate object and needs the same shift to stay in line with the isles.
  Ui().secretTransportCtrl->Object().SetLocalPosition({0, -down, 0});
  const auto& abnormal = Rows().SecretDungeonSetting->AbnormalPosIcon;
  isles.Show(FindSprite(run->CurrentLevelData.IsAbnormal ? abnormal : row->PosIcon), pos);
  Ui().secretModuleViewCtrl->Show(system->GetCurShowModuleDataList(), isles, [this](const SecretModuleData& module) {
    GetSystem<ISecretDungeonSystem>()->ModuleCtrl().OnClickModule(module);
  });
  // The wrapper ties the action to this screen, so entering the next level is not started from a
  // screen that has closed meanwhile.
  auto goOn = IfStillOpen(
      *this, [this](bool isAbnormal) { GetSystem<ISecretDungeonSystem>()->EnterNextLevel(isAbnormal).Forget(); });
  Ui().secretTransportCtrl->Show(run->CurrentLevel, model->IsPlayerAtLastPos(), goOn);
}

}  // namespace App::Runtime::View
