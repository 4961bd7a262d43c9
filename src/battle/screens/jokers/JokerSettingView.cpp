/*
 * Lets the player ban or allow jokers in four presets and choose which preset is in use. OnShow
 * hides the controls until the model has its data; ShowPresets then builds the preset tabs, whose
 * action sets preset_ and returns to the first quality tab. That tab fills the list and the counts
 * from preset_ and tab_, so both must be set before anything is refreshed. Each item changes its
 * own joker through the setting system and redraws itself.
 */
#include "battle/screens/jokers/JokerSettingView.h"

#include "battle/cards/IJokerSettingModel.h"
#include "battle/cards/IJokerSettingSystem.h"
#include "battle/screens/jokers/JokerItem.h"
#include "battle/screens/popups/JokerTipsView.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/battle/Jokers.h"
#include "game/core/StaticHelper.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "ui/kit/Labels.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;
using Cfg::FeatureType;
using Cfg::QualityType;
using Helper::StaticHelper;

void JokerSetItem::SetData(const JokerSetItemData& data) {
  // The button handlers read data_ when they are pressed, and ShowStatus reads it below, so it is
  // stored first.
  data_ = data;
  ShowSprite(*imgQuality, FindSprite(GetModel<Modules::IQualityModel>()->GetJokerBg(data.Cfg->Quality)));
  imgQualityTitle->color = JokerTitleColor(data.Cfg->Quality);
  ShowSprite(*imgIcon, FindSprite(data.Cfg->JokerIcon));
  txtName->text = Text(data.Cfg->Name);
  txtDes->text = Text(data.Cfg->Des);
  btnClick->SetClick(
      [joker = data.Cfg] { ViewUtility::OpenView("JokerTipsView", JokerTipsViewParam{joker}).Forget(); });
  ShowStatus();
}

// Shows one button for the joker's status in its preset: allowed offers a ban, banned offers to
// allow it, locked only explains itself. It runs again after every change made here, since the
// system holds the status and the item keeps no copy.
void JokerSetItem::ShowStatus() {
  bool canChange = data_.Preset > 0;
  // With a preset the buttons appear instead of the description, which a tap on the joker still
  // opens.
  txtDes->Object().SetActive(!canChange);
  auto settings = GetSystem<IJokerSettingSystem>();
  // Without a preset there is no status to ask for. Use stands in for it, which hides both signs
  // and the other two buttons, while canChange hides the ban button.
  auto status = canChange ? settings->GetJokerStatus(*data_.Cfg, data_.Preset) : JokerStatus::Use;
  btn_InUseOerUse->Object().SetActive(canChange && status == JokerStatus::Use);
  btn_Use->Object().SetActive(status == JokerStatus::Ban);
  btn_unLock->Object().SetActive(status == JokerStatus::Lock);
  objBan->SetActive(status == JokerStatus::Ban);
  objLock->SetActive(status == JokerStatus::Lock);

  // Despite its name, this is the button that bans.
  btn_InUseOerUse->Init("禁用", [this] { Ban(); });
  btn_Use->Init("启用", [this] {
    GetSystem<IJokerSettingSystem>()->UseJokerCard(data_.Cfg->ID, data_.Preset);
    ShowStatus();
    StaticHelper::ShowToast("该小丑牌已启用");
  });
  btn_unLock->Init("未解锁", [] { StaticHelper::ShowToast("该小丑牌未解锁"); });
}

void JokerSetItem::Ban() {
  auto settings = GetSystem<IJokerSettingSystem>();
  // This counts the bans still left for the quality in this preset, so 0 means that the limit is
  // reached. The check comes before the change, and the joker stays allowed.
  if (settings->JokerCanInUseCount(data_.Preset, data_.Cfg->Quality) < 1)
    return StaticHelper::ShowToast("已达到禁用上限");
  settings->InUseJokerCard(data_.Cfg->ID, data_.Preset);
  ShowStatus();
  StaticHelper::ShowToast("该小丑牌已禁用");
}

// The position here is the tab number that ShowQuality receives and tab_ keeps, so reordering the
// entries reorders the tabs. Jokers of a quality missing here would appear under no tab.
static constexpr std::array Tabs{std::pair(QualityType::SSR, "SSR"), std::pair(QualityType::SR, "SR"),
                                 std::pair(QualityType::R, "R")};

void JokerSettingView::OnCreate() {
  std::vector<ToggleItem> tabs;
  for (size_t i = 0; i < Tabs.size(); ++i)
    tabs.push_back({.Name = Tabs[i].second, .OnToggleIsOn = [this, i] { ShowQuality(i); }});
  Ui().cardLevelToggles->Init(std::move(tabs));
  Ui().btn_info->SetClick([this] {
    UIManagerExtension::OpenInfoPopup(
        {.Title = "规则", .Content = GetModel<IJokerSettingModel>()->GetJokerSettingRule()})
        .Forget();
  });
  Ui().useBtn->Init("启用本预设", [this] {
    // RefreshUseBtn asks the model which preset is in use, so the switch has to come before it.
    GetSystem<IJokerSettingSystem>()->UseJokerCardPre(preset_);
    Ui().generalBack->SetUseIn(preset_ - 1);
    RefreshUseBtn();
  });
  Ui().inUseBtn->Init("已启用", [] { StaticHelper::ShowToast("已启用本预设"); });
  // The items redraw only themselves after a change; this event brings the counts up to date.
  WhileOpen<JokerSetTxtRefreshEvent>(*this, [this] { RefreshTxtShow(); });
}

void JokerSettingView::OnShow() {
  Ui().txtMainTitle->text = Text("小丑牌");
  Ui().generalBack->Set([this] { Close(); });
  // Until the presets have arrived, nobody knows the counts, and a tap would use or change the wrong one.
  for (auto& count : {Ui().jokerCardCount, Ui().canUseJokerCardCount, Ui().canInUseJokerCardCount}) count->text = "";
  for (auto& button : {Ui().useBtn, Ui().inUseBtn}) button->Object().SetActive(false);
  Ui().cardLevelToggles->Object().SetActive(false);
  Ui().jokerCardGridAdapter->Object().SetActive(false);
  // The data may arrive after the player has left, and then the callback must not touch the
  // screen.
  GetModel<IJokerSettingModel>()->InitJokerData(IfStillOpen(*this, [this] { ShowPresets(); }));
}

void JokerSettingView::ShowPresets() {
  Ui().cardLevelToggles->Object().SetActive(true);
  Ui().jokerCardGridAdapter->Object().SetActive(true);
  int inUse = GetModel<IJokerSettingModel>()->TempPreNum();
  std::vector<GeneralBackItemData> presets;
  // Presets count from 1, so preset 3 gets the feature JokerSetPre1 + 2. The four features must
  // therefore have consecutive values.
  for (int preset = 1; preset <= 4; ++preset)
    presets.push_back({.Type = static_cast<FeatureType>(static_cast<int>(FeatureType::JokerSetPre1) + preset - 1),
                       .OnAction = [this, preset](FeatureType) { ShowJokerPre(preset); },
                       .IsOn = preset == inUse});
  Ui().generalBack->Set([this] { Close(); }, std::move(presets), false, true);
  // The tabs count from 0 and the presets from 1.
  Ui().generalBack->SetUseIn(inUse - 1);
}

void JokerSettingView::ShowJokerPre(int preset) {
  preset_ = preset;
  // Nothing else here reloads the list for the new preset, so this relies on the toggle to run
  // ShowQuality(0). preset_ must already be set by then.
  Ui().cardLevelToggles->SetToggle(0);
  RefreshUseBtn();
}

void JokerSettingView::ShowQuality(size_t tab) {
  tab_ = tab;
  std::vector<JokerSetItemData> jokers;
  for (const auto& joker : GetSystem<IJokerSettingSystem>()->GetJokerCardData(preset_))
    if (joker.Cfg->Quality == Tabs[tab].first) jokers.push_back({joker.Cfg, preset_});
  ListAdapter<JokerSetItem, JokerSetItemData>::On(*Ui().jokerCardGridAdapter).SetItems(std::move(jokers));
  RefreshTxtShow();
}

void JokerSettingView::RefreshTxtShow() {
  auto settings = GetSystem<IJokerSettingSystem>();
  auto [quality, name] = Tabs[tab_];
  auto green = [](int count) { return InColor("#17aa2d", std::to_string(count)); };
  // Only the first number is green: 2 of 5 gives a green 2, then "/5". The quality's name fills
  // {0} where the words have one.
  auto counts = [&](std::string_view words, int count, int most) {
    return fmt::format("{}/{}", Labelled(Text(words, name), green(count)), most);
  };
  // The collection's count ignores preset and quality, so it is compared with all rows of the
  // table; the two counts below depend on both.
  size_t all = Rows().Joker.DataList().size();
  Ui().jokerCardCount->text = counts("小丑牌图鉴", settings->GetJokerCount(), static_cast<int>(all));
  Ui().canUseJokerCardCount->text =
      Text("当前启用{0}品质的小丑牌数量：{1}/{2}", name, green(settings->JokerCanUseCount(preset_, quality)),
           settings->JokerMaxCanUseCount(preset_, quality));
  Ui().canInUseJokerCardCount->text =
      counts("当前可禁用{0}品质的小丑牌数量", settings->JokerCanInUseCount(preset_, quality),
             settings->JokerMaxCanInUseCount(preset_, quality));
}

void JokerSettingView::RefreshUseBtn() {
  // Compares the viewed preset with the one in use, so exactly one of the two buttons is visible.
  bool isInUse = GetModel<IJokerSettingModel>()->TempPreNum() == preset_;
  Ui().useBtn->Object().SetActive(!isInUse);
  Ui().inUseBtn->Object().SetActive(isInUse);
}

}  // namespace App::Runtime::View
