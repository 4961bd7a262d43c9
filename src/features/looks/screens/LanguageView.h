/*
 * Declares the language screen and its buttons, which the table in LanguageView.cpp refers to as
 * members of the controller struct.
 */
#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/popups/PopupParams.h"
#include "game/core/text/LanguageType.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct LanguageViewController : UIController {
  // A new language needs a button here, its name in the description below and a row in that table.
  Engine::Ref<GeneralButton> ChBtn, EngBtn, FTCBtn, ITABtn, GERBtn, JAPBtn, KOBtn, FRBtn, SPABtn, RUBtn, PORBtn;
  Engine::Ref<Engine::Button> BackBtn;
  Engine::Ref<Engine::Text> Text_Language;
};
BOOST_DESCRIBE_STRUCT(LanguageViewController, (UIController),
                      (ChBtn, EngBtn, FTCBtn, ITABtn, GERBtn, JAPBtn, KOBtn, FRBtn, SPABtn, RUBtn, PORBtn, BackBtn,
                       Text_Language))

/// The list of languages. A tap changes the language of all open screens.
class LanguageView : public Screen<LanguageViewController> {
 protected:
  void OnShow() override;

 private:
  void RefreshTxt(LanguageType current);
};

}  // namespace App::Runtime::View
