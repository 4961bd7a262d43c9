/*
 * Declares the screen that shortens the diviner's upgrade with items. It keeps only the chosen
 * number and a subscription to item changes. The items owned and the time left are read again
 * whenever they are needed.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

struct RuneDivinerSpeedUpViewController : UIController {
  Engine::Ref<Engine::Text> txtCountdown, txtSpeedUpDuration, txtItemQuantity;
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Button> btnAdd, btnSub;
  Engine::Ref<GeneralButton> btnCancel, btnConfirm;
};
BOOST_DESCRIBE_STRUCT(RuneDivinerSpeedUpViewController, (UIController),
                      (txtCountdown, txtSpeedUpDuration, txtItemQuantity, generalItem, btnAdd, btnSub, btnCancel,
                       btnConfirm))

/// Shortens the diviner's upgrade with items.
class RuneDivinerSpeedUpView : public Kestrel::Core::UI::Screen<RuneDivinerSpeedUpViewController>,
                               public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  int64_t Owned() const;
  /// Returns false if the player has no more items, or needs no more.
  bool AddCostItem();
  // Doesn't check any limit. The minus button makes sure that the number stays at 1 or more.
  void Choose(int64_t count);
  void SetCostItem();
  void SetCountdown();
  void OnSpeedUp();

  // At least 1, even if the player owns none.
  int64_t costItemNum_ = 1;
  // Holds the subscription whose handler captures this view, so it must not outlive the view.
  Engine::ScopedSubscription items_;
};

}  // namespace App::Runtime::View
