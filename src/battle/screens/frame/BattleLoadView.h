/*
 * Declares the loading screen, which keeps the reported progress apart from the drawn one so that
 * the bar can glide.
 */
#pragma once
#include "battle/screens/BattleScreen.h"
#include "battle/world/BattleSystem.h"

namespace App::Runtime::View {

struct BattleLoadViewController : UIController {
  Engine::Ref<Engine::Text> txtProcessValue, txtTipsValue;
  Engine::Ref<Engine::RectTransform> transSlider;
};
BOOST_DESCRIBE_STRUCT(BattleLoadViewController, (UIController), (txtProcessValue, txtTipsValue, transSlider))

/// Covers the screen while a battle is loading, then starts it.
class BattleLoadView : public BattleScreen<BattleLoadViewController, Fight::BattleLoadViewParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void Step();
  void DoSetSliderProcess(float process);

  // The full width of the bar, measured on creation before anything resizes it.
  float sliderWidth_ = 0;
  // Shares from 0 to 1: what events report, and what the bar shows.
  float targetProcess_ = 0, curProcess_ = 0;
  // Set by `BattleLoadFinish`; the bar must also be nearly full before the screen closes.
  bool isCanClose_ = false;
  Engine::ScopedSubscription steps_;
};

}  // namespace App::Runtime::View
