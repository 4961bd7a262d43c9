/*
 * Declares the diviner's screen, the row that shows the odds of one quality, and
 * RemainingUpgradeTime, which the speed-up screen uses too. The view fills a
 * RuneQualityRateItemModel for each quality and hands it to the row's Set. It has no fields of its
 * own and reads the level and the upgrade from the model each time.
 */
#pragma once
#include "config/units/Runes.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralReachableItem.h"

namespace App::Runtime::Modules {
// A forward declaration is enough, because this header only takes the model by reference.
class IRuneModel;
}

namespace App::Runtime::View {

struct RuneQualityRateItemModel {
  Cfg::RuneQuality Quality{};
  // Weights, not percentages: 30 with a TotalRate of 120 is shown as 25%.
  int32_t CurLevelWeight = 0, NextLevelWeight = 0;
  int32_t TotalRate = 0;  // the total of all weights
};

/// The probability of a quality now, and at the diviner's next level.
class RuneQualityRateItem : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> imgBgs, band, goRises;
  Engine::Ref<Engine::Image> imgStone;
  Engine::Ref<Engine::Text> txtQuality, txtCurLevelRate, txtNextLevelRate;

  // The view sets hideBg for the last row only. A quality without a config row still gets its
  // rates, but keeps its old name, color and stone.
  void Set(const Modules::IRuneModel& runeModel, const RuneQualityRateItemModel& model, bool hideBg);
};
BOOST_DESCRIBE_STRUCT(RuneQualityRateItem, (),
                      (imgBgs, band, goRises, imgStone, txtQuality, txtCurLevelRate, txtNextLevelRate))

struct RuneDivinerViewController : UIController {
  Engine::Ref<Engine::Text> txtTitle, txtCurLevel, txtNextLevel, txtUpgradeTakeTime, txtLevelLimitBefore,
      txtLevelLimitAfter, txtUpgradeCountdown, txtDivinationCount, txtUpgradeCostNum;
  // SetBottom switches all of these except the first, which holds the quality rows. The normal
  // upgrade and its cost are always shown or hidden together.
  Engine::Ref<Engine::SceneObject> runeQualityRateRoot, normalUpgradeRoot, upgradeCostRoot, quickUpgradeRoot,
      transFullLevel;
  Engine::Ref<Engine::Image> imgUpgradeCostIcon;
  Engine::Ref<GeneralButton> btnUpgrade;
  Engine::Ref<GeneralReachableItem> reachableItem;
};
BOOST_DESCRIBE_STRUCT(RuneDivinerViewController, (UIController),
                      (txtTitle, txtCurLevel, txtNextLevel, txtUpgradeTakeTime, txtLevelLimitBefore, txtLevelLimitAfter,
                       txtUpgradeCountdown, txtDivinationCount, txtUpgradeCostNum, runeQualityRateRoot,
                       normalUpgradeRoot, upgradeCostRoot, quickUpgradeRoot, transFullLevel, imgUpgradeCostIcon,
                       btnUpgrade, reachableItem))

/// The diviner. At higher levels she draws better runes. Each upgrade takes time.
class RuneDivinerView : public Kestrel::Core::UI::Screen<RuneDivinerViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Does nothing as long as there is no rune data.
  void Refresh();
  void SetTitle();
  void SetRuneQualityRateList();
  // Needs the rune data to exist, as do the two setters before it.
  void SetBottom();
  void SetNormalUpgrade();
  // Runs each second, and also from SetBottom while an upgrade is running.
  void SetUpgradeCountdown();
  void OnClickUpgrade();
};

/// Seconds until the running upgrade ends, by the server's clock; 0 if there is none.
int64_t RemainingUpgradeTime(const Modules::IRuneModel& model);

}  // namespace App::Runtime::View
