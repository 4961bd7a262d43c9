/*
 * Works out which markers the map shows and turns a tap on one into a move and then into a battle,
 * shop or offer. OnClickModule opens a dialog whose confirm button calls Go; Go waits for the
 * system to set the target, and Enter then chooses by the type of the model's record. Offers are
 * shown from the model if they are there and requested otherwise. The model can change during a
 * request, so the steps after a wait look their records up again instead of keeping pointers.
 */
#include "features/dungeons/secret/SecretDungeonModuleCtrl.h"

#include "battle/world/PrepareBattle.h"
#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "features/dungeons/secret/SecretBattle.h"
#include "features/dungeons/secret/SecretDungeonBuffCtrl.h"
#include "features/dungeons/secret/SecretDungeonParams.h"
#include "game/core/GameArchitecture.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"

namespace App::Runtime::Modules {

using Cfg::SecretPosType;
using Helper::StaticHelper;
using View::ViewUtility;
namespace Battle = ::Game::Runtime::System::Battle;

// --- The map

std::pair<int32_t, int32_t> SecretDungeonModuleCtrl::PostToLayerAndIndex(int32_t pos) {
  // `before` counts the positions in the layers already passed. With layers of 1 and 3 positions,
  // position 3 fails 0 + 1 >= 3, then meets 1 + 3 >= 3 with `before` at 1, which gives layer 1,
  // place 2.
  int32_t layer = 0, before = 0;
  for (const auto& row : Rows().SecretLayer.DataList()) {
    if (before + row.GirdCount >= pos) return {layer, pos - before};
    before += row.GirdCount;
    ++layer;
  }
  throw Engine::ArgumentOutOfRangeError("Position is out of range. (pos)");
}

/// The enemies at a position, or null if the tables lack them.
static const Cfg::EnemyChapterSetting* EnemyAt(const DungeonDetail& run, const ISecretModuleData& module) {
  const auto* row = run.Cfg();
  const auto* enemy = dynamic_cast<const ISecretModuleEnemy*>(&module);
  if (!row || !enemy) return nullptr;
  // Any enemy type other than Boss and Elite takes the normal list.
  const auto& list = module.PosType() == SecretPosType::Boss    ? row->BossEnemyChapterList
                     : module.PosType() == SecretPosType::Elite ? row->EliteEnemyChapterList
                                                                : row->NomalEnemyChapterList;
  // A negative index turns into a huge unsigned one, so the single comparison below rejects both
  // ends.
  auto index = static_cast<size_t>(enemy->CfgIndex);
  return index < list.size() ? &list[index] : nullptr;
}

std::vector<SecretModuleData> SecretDungeonModuleCtrl::GetCurShowModuleDataList(const std::string& playerSkeletonData,
                                                                                int32_t playerPos,
                                                                                int32_t showLayerCount) const {
  constexpr float playerScale = 0.4f;
  std::vector<SecretModuleData> shown;
  const auto* run = model_.GetChallengeDungeonDetail();
  if (!run) return shown;
  const auto& tables = Rows();
  const SecretLevelData& level = run->CurrentLevelData;
  // Without a row for the player's position, no marker counts as linked.
  const auto* here = tables.SecretGird.GetOrDefault(playerPos);
  auto isLinked = [&](int32_t pos) { return here && Engine::Contains(here->LinkGridIdList, pos); };
  // The returned reference points into `shown` and holds only until the next call, which may move
  // the elements.
  auto add = [&](int32_t pos, SecretPosType type) -> SecretModuleData& {
    const auto* row = tables.SecretModule.GetOrDefault(type);
    return shown.emplace_back(SecretModuleData{.Cfg = row,
                                               .IconAtlasData = row ? row->ImageResKey : std::nullopt,
                                               .IsShowSelect = isLinked(pos),
                                               .Index = pos - 1,
                                               .Pos = pos,
                                               .Type = type});
  };
  int32_t layer = PostToLayerAndIndex(playerPos).first;
  for (const auto& module : level.Modules) {
    // This check has to come before the layer lookup, which throws for positions beyond the last
    // layer.
    if (!tables.SecretGird.GetOrDefault(module->Pos)) continue;
    int32_t ahead = PostToLayerAndIndex(module->Pos).first - layer;
    // Drops the player's own layer and those behind. For a player in layer 2 with showLayerCount
    // 2, layers 3 and 4 remain.
    if (ahead < 1 || ahead > showLayerCount) continue;
    auto& marker = add(module->Pos, module->PosType());
    // A target that differs from the player's position means a move is under way. Then only the
    // target can be chosen, whatever the links say; otherwise the links decide.
    if (level.PlayerPos != level.TargetPos) marker.IsShowSelect = module->Pos == level.TargetPos;
    const auto* enemy = EnemyAt(*run, *module);
    // Markers without an enemy keep just the icon from their row.
    if (!enemy || !enemy->Id_Ref) continue;
    marker.SkeletonData = enemy->Id_Ref->SpineRes;
    marker.Scale = enemy->Id_Ref->SpineScale;
  }
  // Added after the loop, so the player is the last element, as the header promises.
  auto& player = add(playerPos, SecretPosType::Player);
  player.SkeletonData = playerSkeletonData;
  player.Scale = playerScale;
  return shown;
}

// --- A tap

void SecretDungeonModuleCtrl::OnClickModule(const SecretModuleData& module) {
  if (!module.IsShowSelect) return StaticHelper::ShowToast("不能移动到该位置");
  // Copies the position, because `module` is only a reference and the button may be pressed after
  // it is gone. The controller itself must outlive the dialog.
  auto go = [this, pos = module.Pos] { Go(pos).Forget(); };
  switch (module.Type) {
    case SecretPosType::Player:
      return;
    case SecretPosType::Enemy:
    case SecretPosType::Elite:
    case SecretPosType::Boss: {
      const auto* run = model_.GetChallengeDungeonDetail();
      if (!run) return;
      // The label on the sure button reflects CanSkipBattle at the time of the tap. Enter asks
      // again after the move, and that answer decides what happens.
      ViewUtility::OpenView("SecretEnemyView",
                            View::SecretEnemyViewParam{
                                .titleStr = "本层怪物",
                                .enemyDataDataList = GetEnemyDatas(module.Pos),
                                .generalItemModelList = GetRewardList(module.Type, run->CurrentLevelData.IsAbnormal),
                                .btnCancelStr = "我再想想",
                                .btnSureStr = model_.CanSkipBattle() ? "快速扫荡" : "立即挑战",
                                .BtnSureCallback = go})
          .Forget();
      return;
    }
    default:
      // The texts of the dialog come from the row, so without it there is nothing to ask.
      if (!module.Cfg) return;
      View::UIManagerExtension::OpenConfirmPopup({.Title = module.Cfg->DialogTitle,
                                                  .Content = module.Cfg->DialogContent,
                                                  .BtnConfirmText = module.Cfg->DialogRightButton,
                                                  .BtnCancelText = module.Cfg->DialogLeftButton,
                                                  .BtnConfirmCallback = go})
          .Forget();
  }
}

Engine::Task<> SecretDungeonModuleCtrl::Go(int32_t pos) {
  // On a refusal nothing is entered; the system has already shown the message.
  if (co_await system_.SetTargetPos(pos)) Enter(pos);
}

void SecretDungeonModuleCtrl::Enter(int32_t pos) {
  // Goes by the model's record, not by the type on the tapped marker, which was built before the
  // request.
  const auto* module = model_.GetSecretPosData(pos);
  if (!module) return StaticHelper::ShowToast("数据错误");
  switch (module->PosType()) {
    case SecretPosType::Player:
      return;
    case SecretPosType::Enemy:
    case SecretPosType::Elite:
    case SecretPosType::Boss:
      // A skipped battle is settled by a request alone; StartBattle, and with it SetBattlePos,
      // isn't reached.
      return model_.CanSkipBattle() ? system_.SkipBattle(pos).Forget() : StartBattle(pos);
    case SecretPosType::MysteriousShop:
      return ViewUtility::OpenView("SecretMysteriousShopView", View::SecretMysteriousShopViewParam{pos}).Forget();
    case SecretPosType::MysteriousEvent:
      // The ids serve only to tell that the offer has arrived. The buff controller supplies the
      // list by position.
      return ShowOffer(pos, &ISecretDungeonSystem::GetMysteriousEvent, [this, pos](const auto&) {
        ViewUtility::OpenView(
            "SecretBuffView",
            View::SecretBuffViewParam{.SecretBuffDataList = system_.BuffCtrl().GetShowRandomBuffData(pos), .Pos = pos})
            .Forget();
      });
    case SecretPosType::LifeEvent:
      return ShowOffer(pos, &ISecretDungeonSystem::GetLifeEvent, [pos](const std::vector<int32_t>& ids) {
        // Ids without a row are left out of the choice.
        View::SecretEffectViewParam param{.Pos = pos};
        for (int32_t id : ids)
          if (const auto* row = Rows().SecretEffect.GetOrDefault(id)) param.SecretEffectDataList.push_back(row);
        ViewUtility::OpenView("SecretEffectView", std::move(param)).Forget();
      });
  }
}

void SecretDungeonModuleCtrl::ShowOffer(int32_t pos, Fetch fetch,
                                        std::function<void(const std::vector<int32_t>& ids)> show) {
  // `tell` shows the offer if the model has it and says whether it did. It runs once right away
  // and, if that fails, again as the callback of the request, so a known offer opens without
  // asking the server. It looks the record up each time, since the request may have replaced it.
  auto tell = [this, pos, show = std::move(show)] {
    const auto* module = dynamic_cast<ISecretModuleOffer*>(model_.GetSecretPosData(pos));
    // An empty list counts as unknown: it leads to a request at first, and shows nothing after
    // one.
    bool isKnown = module && module->Ids && !module->Ids->empty();
    if (isKnown) show(*module->Ids);
    return isKnown;
  };
  if (!tell()) (system_.*fetch)(pos, [tell] { tell(); }).Forget();
}

// --- Battles

std::vector<EnemyData> SecretDungeonModuleCtrl::GetEnemyDatas(int32_t pos) const {
  const auto* run = model_.GetChallengeDungeonDetail();
  const auto* module = model_.GetSecretPosData(pos);
  const auto* setting = run && module ? EnemyAt(*run, *module) : nullptr;
  return EnemiesOf(setting ? setting->ChapterId_Ref : nullptr);
}

std::vector<GeneralItemData> SecretDungeonModuleCtrl::GetRewardList(SecretPosType type, bool isAbnormal) const {
  const auto* run = model_.GetChallengeDungeonDetail();
  const auto* row = run ? run->Cfg() : nullptr;
  if (!row) return {};
  // This is a copy, so the change below doesn't touch the tables. Types that aren't enemies give
  // no rewards.
  auto rewards = type == SecretPosType::Boss    ? row->BossEnemyReward
                 : type == SecretPosType::Elite ? row->EliteEnemyReward
                 : type == SecretPosType::Enemy ? row->NomalEnemyReward
                                                : std::vector<Cfg::item::Simple>();
  // With a ChangeRatio of 1.5, a reward of 10 becomes 15.
  if (isAbnormal)
    for (auto& item : rewards) item.Num = Engine::Saturate<int64_t>(row->ChangeRatio * static_cast<float>(item.Num));
  return GameArchitecture::Interface().GetSystem<IItemSystem>()->ToGeneralItems(rewards);
}

void SecretDungeonModuleCtrl::StartBattle(int32_t pos) {
  const auto* run = model_.GetChallengeDungeonDetail();
  const auto* module = model_.GetSecretPosData(pos);
  const auto* enemy = run && module ? EnemyAt(*run, *module) : nullptr;
  // Behind the special gate, the last floor has its own strength.
  int32_t floor = run ? run->CurrentLevel + (run->CurrentLevelData.IsAbnormal ? 1 : 0) : 0;
  // On level 3 the row is looked up under floor 3, or under floor 4 if IsAbnormal is set. The
  // layer in the key counts from 0.
  const auto* strength =
      run ? Rows().SecretLayerDifficult.Get(run->DungeonId, floor, PostToLayerAndIndex(pos).first) : nullptr;
  if (!enemy || !enemy->ChapterId_Ref || !strength || !strength->ChapterId_Ref)
    return StaticHelper::ShowToast("数据错误");
  // Set only after the checks above, so a battle that can't start leaves no position behind.
  model_.SetBattlePos(pos);
  auto battle =
      PrepareSecretBattle(run->SaveBattleData, pos, GetRewardList(module->PosType(), run->CurrentLevelData.IsAbnormal));
  // The enemies come from the run's own list, while the attack and HP additions come from the row
  // for this floor and layer.
  battle.EnemyChapterData = std::make_shared<Battle::EnemyChapterData>(
      *enemy->ChapterId_Ref, strength->ChapterId_Ref->AddAttackPer, strength->ChapterId_Ref->AddHPPer);
  battle.LeaveAction = Battle::LeaveTo(Cfg::FeatureType::Challenge, {"SecretDungeonView", "SecretChallengeView"});
  // Sent last, because the event carries the whole battle and has to be complete.
  GameArchitecture::Interface().SendEvent(battle);
}

}  // namespace App::Runtime::Modules
