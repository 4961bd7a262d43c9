/*
 * Holds the behaviour of all three tower screens: the abyss, the list of suit towers and the suit
 * tower open today. Each one reads its progress from a model, fills its widgets through the
 * helpers at the top and leaves fighting and sweeping to the systems. The abyss also listens for
 * TowerRedDotEvent, so an answer from the server reaches it without a callback. The open suit
 * tower is checked again at each press, because it may change while the screen stays open.
 */
#include "features/dungeons/towers/screens/TowerScreens.h"

#include "battle/world/PrepareBattle.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/dungeons/towers/ITowerDungeonModel.h"
#include "features/dungeons/towers/ITowerDungeonSystem.h"
#include "features/dungeons/towers/TowerEvents.h"
#include "features/dungeons/towers/TowerLayers.h"
#include "features/shop/ShopViewParams.h"
#include "features/social/LeaderboardViewParam.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/RankRewards.h"
#include "ui/kit/Sprites.h"
#include "ui/main/popups/AskLineUp.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Cfg::ItemType;

namespace {

// Goes through the config manager on each call instead of keeping a reference, so it follows the
// tables that are loaded now.
const Cfg::TowerDungeonSettingCfg& Setting() {
  return Kestrel::App::Config::ConfigManager::Tables()->TowerDungeonSetting.Data();
}

/// The entry of a list that has one for each tower.
template <class T>
T Of(const std::vector<T>& list, int32_t index) {
  // An index outside the list gives an empty value instead of failing. In a list of 4, index 3 is
  // the last entry and index 4 gives T(). Index -1 becomes a huge number through the cast and
  // gives T() as well.
  return static_cast<size_t>(index) < list.size() ? list[static_cast<size_t>(index)] : T();
}

void ShowLayer(const TowerController& ui, const Cfg::TowerDungeonLayerCfg* layer) {
  // Without a layer the number shown is 0, while rewards and enemies are left empty.
  ui.txtLayer->text = std::to_string(layer ? layer->Layer : 0);
  ShowItems(*ui.rewards, layer ? layer->Reward : std::vector<Cfg::item::Simple>());
  ui.dungeonEnemyItemCtrl->Show(EnemiesOf(layer));
}

void SetButton(GeneralButton& button, ItemType ticket, std::string_view text, std::string_view redDot,
               std::function<void()> action) {
  // A helper outside any screen has no GetSystem of its own, so it goes through the architecture.
  // The row may be null, and the button then gets no icon.
  const auto* row = GameArchitecture::Interface().GetSystem<IItemSystem>()->GetCfg(ticket);
  // The price is always shown as 1, the amount that HasTicket asks for.
  button.Init(row ? row->ResIcon : std::nullopt, "1", std::move(action), text);
  button.SetRedDotListener(redDot);
}

}  // namespace

// --- The abyss

void TowerDungeonView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::TowerDungeonChallenge, ItemType::Gold, ItemType::Gem});
  // This event is sent after a challenge, a sweep or newly fetched data, so the layer and the
  // sweep button follow those changes.
  WhileOpen<TowerRedDotEvent>(*this, [this] { Refresh(); });
}

void TowerDungeonView::OnShow() {
  auto entry = [](FeatureType type, std::string_view redDot) {
    // OnSelect is static, so the entry keeps no pointer to this screen.
    return GeneralBackItemData{.Type = type, .OnAction = OnSelect, .RedDotPath = std::string(redDot)};
  };
  // Set again at each show; the empty path leaves Ranking without a red dot.
  Ui().generalBack->Set([this] { Close(); },
                        {entry(FeatureType::AbyssToken, RedDotPaths::ABYSS_TOKEN), entry(FeatureType::Ranking, ""),
                         entry(FeatureType::FlushTowerDungeon, RedDotPaths::ABYSS_FLUSH)});
  Ui().dungeonCommonTitle->Set("地心深渊", Setting().RuleIntro);
  SetButton(*Ui().btnChallenge, ItemType::TowerDungeonChallenge, Setting().ChallengeText, RedDotPaths::ABYSS_BATTLE,
            [this] { AskLineUp([towers = GetSystem<ITowerDungeonSystem>()] { towers->EnterDungeon(); }); });
  SetButton(*Ui().btnMopUp, ItemType::TowerDungeonChallenge, Setting().SweepText, RedDotPaths::ABYSS_BATTLE,
            [this] { GetSystem<ITowerDungeonSystem>()->SweepDungeon(); });
  // Shows what the model has at once; the request below may bring a second Refresh through the
  // event.
  Refresh();
  // Tasks lead here past the hub; its answer refreshes the screen.
  GetSystem<ITowerDungeonSystem>()->GetReady();
}

void TowerDungeonView::Refresh() {
  const auto& model = *GetModel<ITowerDungeonModel>();
  // Reads the model without asking IsReady, so until an answer comes this shows the progress
  // stored last.
  ShowLayer(Ui(), model.GetChallengeCfg());
  // With nothing passed there is nothing to sweep, so the button is hidden at layer 0.
  Ui().btnMopUp->Object().SetActive(model.GetHighestPassedLayer() > 0);
  Ui().battleWordEntryCtrl->Show(model.GetDungeonWordEntryCfgList());
}

void TowerDungeonView::OnClose() {
  // The enemy display is closed before the base class ends the screen.
  Ui().dungeonEnemyItemCtrl->Close();
  Screen::OnClose();
}

void TowerDungeonView::OnSelect(FeatureType type) {
  using enum Cfg::GrowthFundType;
  // Each type opens one screen, and a type that isn't listed opens none.
  if (type == FeatureType::Ranking)
    ViewUtility::OpenView("LeaderboardView", LeaderboardViewParam{Cfg::LeaderboardType::TowerDungeon}).Forget();
  if (type == FeatureType::FlushTowerDungeon) ViewUtility::OpenView("FlushTowerDungeonView").Forget();
  // The three funds share one screen, and each brings the path of its own red dot.
  if (type == FeatureType::AbyssToken)
    ViewUtility::OpenView(
        "GrowthFundView",
        GrowthFundViewParam{.List = {{AbyssToken, std::string(RedDotPaths::ABYSS_TOKEN_BOTTOM)},
                                     {AbyssMidLvlToken, std::string(RedDotPaths::ABYSS_TOKEN_MIDDLE)},
                                     {AbyssUpperLvlToken, std::string(RedDotPaths::ABYSS_TOKEN_UPPER)}}})
        .Forget();
}

// --- The towers of the suits

void FlushTowerDungeonItem::Set(const FlushTowerDungeonItemData& data) {
  // Image, title and opening time come from parallel lists, so their entries must stand in the
  // same order of towers.
  ShowSprite(*imgBg, FindSprite(Of(Setting().FlushDungeonImage, data.Index)));
  txtName->text = LocalModel::SwitchLanguage(Of(Setting().FlushTitleName, data.Index));
  std::string time(LocalModel::SwitchLanguage(Of(Setting().FlushOpenTimeText, data.Index)));
  // An open tower has its time set in green by a rich text tag; a closed one keeps the plain
  // colour.
  txtTime->text = data.IsOpen ? "<color=#36ff6a>" + time + "</color>" : time;
  txtLayers->text =
      fmt::format("{}{}", LocalModel::SwitchLanguage(Setting().FlushDungeonChallengesLayers), data.ChallengeMaxLayers);
  // Both states are written each time, so filling an item again leaves no lock or dot from the
  // tower before.
  objLock->SetActive(!data.IsOpen);
  redDotListener->Object().SetActive(data.IsOpen);
  redDotListener->UpdateListener(data.IsOpen ? RedDotPaths::ABYSS_FLUSH_EDIT : "");
  // Only the flag is captured, by value, since data is a reference and may be gone when the click
  // comes.
  btnClick->SetClick([isOpen = data.IsOpen] {
    if (isOpen) ViewUtility::OpenView("FlushTowerDungeonMainView").Forget();
  });
}

void FlushTowerDungeonView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::FlushTowerDungeonChallenge, ItemType::Gold, ItemType::Gem});
  Ui().generalBack->Set([this] { Close(); });
}

void FlushTowerDungeonView::OnShow() {
  Ui().dungeonCommonTitle->Set(Setting().FlushDungeonTitle, Setting().FlushRuleIntro);
  // The list is taken from the model as it is; this screen sends no request of its own.
  ListAdapter<FlushTowerDungeonItem, FlushTowerDungeonItemData>::On(*Ui().listAdapter)
      .SetItems(GetModel<IFlushTowerDungeonModel>()->GetFlushTowerDungeonItemDataList());
}

void FlushTowerDungeonMainView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::FlushTowerDungeonChallenge, ItemType::Gold, ItemType::Gem});
  Ui().generalBack->Set([this] { Close(); });
}

void FlushTowerDungeonMainView::OnShow() {
  const auto& model = *GetModel<IFlushTowerDungeonModel>();
  auto tower = model.GetFlushTowerDungeonItemData();
  // Everything after this needs a tower, so the screen tells the player and closes before filling
  // anything.
  if (!tower) {
    Helper::StaticHelper::ShowToast("本活动已结束");
    return Close();
  }
  // It may be left open until another one has its day.
  auto ifOpen = [this, type = tower->Type](std::function<void()> action) {
    // Wraps an action so that it first compares today's tower with the one on display. If the
    // screen shows one type and another has since opened, the press gives the message and neither
    // sweeps nor fights.
    return [this, type, action = std::move(action)] {
      auto now = GetModel<IFlushTowerDungeonModel>()->GetFlushTowerDungeonItemData();
      if (!now || now->Type != type) return Helper::StaticHelper::ShowToast("本活动已结束");
      action();
    };
  };
  Ui().dungeonCommonTitle->Set(Of(Setting().FlushTitleName, tower->Index), Setting().FlushRuleIntro);
  // The model is asked with the tower found above, so layer, words and end all belong to the same
  // one.
  ShowLayer(Ui(), model.GetChallengeCfg(*tower));
  Ui().battleWordEntryCtrl->Show(model.GetDungeonWordEntryCfgList(*tower));
  // Appears once ChallengeMaxLayers is at least 1.
  Ui().btnMopUp->Object().SetActive(tower->ChallengeMaxLayers > 0);
  SetButton(*Ui().btnMopUp, ItemType::FlushTowerDungeonChallenge, Setting().SweepText, RedDotPaths::ABYSS_FLUSH_BATTLE,
            ifOpen([this] { GetSystem<IFlushTowerDungeonSystem>()->SweepDungeon(); }));
  SetButton(*Ui().btnChallenge, ItemType::FlushTowerDungeonChallenge, Setting().ChallengeText,
            RedDotPaths::ABYSS_FLUSH_BATTLE, ifOpen([this, isEnd = model.IsEnd(*tower)] {
              if (isEnd) return Helper::StaticHelper::ShowToast(Setting().FlushBtnCannotChallengeClick);
              // Reached only if the tower is still open and not finished, so the player isn't
              // asked for a line-up in vain.
              AskLineUp([towers = GetSystem<IFlushTowerDungeonSystem>()] { towers->EnterDungeon(); });
            }));
}

void FlushTowerDungeonMainView::OnClose() {
  // Same order as in the abyss: first the enemy display, then the screen.
  Ui().dungeonEnemyItemCtrl->Close();
  Screen::OnClose();
}

}  // namespace App::Runtime::View
