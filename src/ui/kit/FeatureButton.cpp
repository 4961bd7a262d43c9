/*
 * Makes a button stand for a feature: its configuration row supplies icon, name and screen, a
 * table supplies the red dot, and `current_` records which feature is shown. Set does the whole
 * job and may be called from code; OnStart calls it for the button's own `type` if nobody has.
 * Reset lets go of the feature.
 */
#include "ui/kit/FeatureButton.h"

#include "config/Enumerations.h"
#include "config/Features.h"
#include "engine/base/Lists.h"
#include "framework/base/extensions/StringExtension.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/popups/ScreenParams.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {
namespace {

using Cfg::FeatureType;

// Maps a feature to its red dot. Some share one, such as both seven-day celebrations, so their
// buttons light up together. SetRedDot handles a feature that has no path.
std::string_view RedDotPathOf(FeatureType type) {
  using namespace Modules::RedDotPaths;
  static const std::map<FeatureType, std::string_view> paths{
      {FeatureType::FirstCharge, FIRST_CHARGE},
      {FeatureType::GrowthFund, GROWTH_FUND},
      {FeatureType::MonthCard, CARDFEATURE},
      {FeatureType::GiftPack, GIFT_PACK},
      {FeatureType::SevenDayLogin, SEVEN_DAY_LOGIN},
      {FeatureType::Activity, OPERATION_ACTIVITY},
      {FeatureType::Commander, COMMANDER},
      {FeatureType::DefensiveWall, WALL},
      {FeatureType::Rune, RUNE},
      {FeatureType::Artifact, ARTIFACT},
      {FeatureType::SevenDayCelebrationNormal, SEVEN_DAY_CELEBRATION},
      {FeatureType::SevenDayCelebrationElite, SEVEN_DAY_CELEBRATION},
      {FeatureType::VIP, VIP},
      {FeatureType::LuckyDraw, LUCKY_DRAW},
      {FeatureType::MysticalDraw, LUCKY_DRAW},
      {FeatureType::Mail, MAIL},
      {FeatureType::Questionnaire, QUESTIONNAIRE},
      {FeatureType::LuckyCat, LUCKY_CAT},
      {FeatureType::RushingLeaderBoard, RUSHING},
  };
  return Engine::At(paths, type);
}

// The default action of a button. A feature without a screen does nothing, and the month card
// opens the shop at its tab, since it has no screen of its own.
void OpenScreen(const std::string& viewName) {
  if (viewName.empty()) return;
  if (viewName == "ShopMonthCard")
    ViewUtility::OpenViewByMenu("ShopView", false, MakeParam(ShopViewParam{Cfg::Shop::ShopTagType::MonthCard}));
  else
    ViewUtility::OpenViewByMenu(viewName);
}

}  // namespace

const Cfg::FeatureCfg* FeatureButton::GetCfg(FeatureType feature) const {
  return GetModel<Modules::IFeatureModel>()->GetCfg(feature);
}

void FeatureButton::Set(FeatureType feature, Action onClick, bool useConfigIconAndName) {
  const Cfg::FeatureCfg* row = GetCfg(feature);
  // A feature without a row leaves the button as it was, `current_` included.
  if (!row) return;
  current_ = feature;
  SetRedDot(feature);
  if (useConfigIconAndName) {
    if (row->Icon) ShowSprite(*icon, FindSprite(row->Icon));
    SetName(feature);
  }
  // Only a caller that passes no action gets the default. The handler copies the view's name and
  // so doesn't hold on to the row.
  if (!onClick) onClick = [viewName = row->ViewName] { OpenScreen(viewName); };
  btn->SetClick(std::move(onClick));
  RefreshUnlockStatus(feature);
}

void FeatureButton::OnStart() {
  // A feature set from code before the start wins over `type`; such a button also skips the
  // language handler below.
  if (type == FeatureType::None || current_ != FeatureType::None) return;
  Set(type);
  translated_ = RegisterEvent<LanguageChangeEvent>([this] {
    // The button may stand for another feature by now, whose name must not be overwritten.
    if (current_ == type) SetName(type);
  });
}

// Detaches the red dot and the lock from the feature. Icon, name and click action stay until the
// next Set.
void FeatureButton::Reset() {
  current_ = FeatureType::None;
  redDotListener->UpdateListener("");
  lock->Set(FeatureType::None);
}

void FeatureButton::SetRedDot(FeatureType feature) {
  std::string_view path = RedDotPathOf(feature);
  // Without a path in the table, the listener is given the one it already holds, so a path set on
  // the listener itself still works.
  redDotListener->UpdateListener(path.empty() ? redDotListener->redDotPath : path);
}

void FeatureButton::SetName(std::string_view text) { name->text = Text(text); }
void FeatureButton::SetName(FeatureType feature) {
  const Cfg::FeatureCfg* row = GetCfg(feature);
  // A blank name in the configuration keeps the text that the label already has.
  if (row && !Brook::IsNullOrEmptyOrWhiteSpace(row->Name)) SetName(row->Name);
}

}  // namespace App::Runtime::View
