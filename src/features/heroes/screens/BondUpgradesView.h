/*
 * Declares the popup that is opened with a bond's type and pages through its three awakenings. The
 * type is the key to what is shown: config and level are fetched anew through Row and Awakened,
 * not stored here.
 */
#pragma once
#include "features/heroes/screens/HeroBondItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralReachableItem.h"

namespace App::Runtime::View {

struct BondUpgradesParam {
  Cfg::HeroBondType Type{};
  // May be empty; otherwise called when the popup closes.
  std::function<void()> OnClose;
};

struct BondUpgradesViewController : UIController {
  Engine::Ref<HeroBondItem> bondAwakenItemLeft, bondAwakenItemRight;
  Engine::Ref<Engine::Text> txtContent_1, txtContent_2, txtContent_3, condition_1, condition_2, txtCondition,
      txtMainTitle, txtAwakenEff, txtAwakenCondition;
  Engine::Ref<Engine::SceneObject> Icon_1, Icon_2;
  Engine::Ref<Engine::Toggle> Tog1, Tog2, Tog3;
  Engine::Ref<GeneralReachableItem> generalReachableItem;
  Engine::Ref<GeneralButton> btnBond;
  Engine::Ref<Engine::Button> btnBack;
  Engine::Ref<Engine::SceneObject> btnBondDisabled;
};
BOOST_DESCRIBE_STRUCT(BondUpgradesViewController, (UIController),
                      (bondAwakenItemLeft, bondAwakenItemRight, txtContent_1, txtContent_2, txtContent_3, condition_1,
                       condition_2, txtCondition, txtMainTitle, txtAwakenEff, txtAwakenCondition, Icon_1, Icon_2, Tog1,
                       Tog2, Tog3, generalReachableItem, btnBond, btnBack, btnBondDisabled))

/// The three awakenings of a bond, with their effects, conditions and costs.
class BondUpgradesView : public RecordScreen<BondUpgradesViewController, BondUpgradesParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  // Needs a config for the type; OnShow closes the popup if there is none.
  const Cfg::HeroBondCfg& Row() const;
  int32_t Awakened() const;
  // In stage order, so the index is the stage; an entry can be null.
  std::array<Engine::Toggle*, 3> Tabs() const;
  /// Shows a stage from 0 to 2; 3 shows the last one.
  void Choose(int32_t stage);
  void Draw(int32_t stage);
  void DrawButton(int32_t stage, bool isMet);
  // The stage picks the step of the bond, and next picks the value after the awakening; level
  // matters only for the changed text of the third.
  std::string EffectText(int32_t stage, int32_t level, bool next) const;
  std::string BonusText(int32_t stage) const;
  void Awaken();
};

}  // namespace App::Runtime::View
