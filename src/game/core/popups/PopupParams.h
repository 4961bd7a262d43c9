#pragma once
#include <functional>
#include <optional>
#include <string>

#include "config/Shared.h"
#include "engine/draw/Text.h"
#include "framework/services/ui/UIView.h"

namespace App::Runtime::View {

// What every screen of the game is made of.
using Kestrel::Core::UI::Screen;
using Kestrel::Core::UI::UIController;
using Kestrel::Core::UI::UIManager;
using Kestrel::Core::UI::UIViewParam;

/// A plain record as the parameter of a screen.
template <class Record>
struct ParamOf : UIViewParam, Record {
  ParamOf(Record record = {}) : Record(std::move(record)) {}  // NOLINT
};

template <class Record>
std::shared_ptr<UIViewParam> MakeParam(Record record) {
  return std::make_shared<ParamOf<Record>>(std::move(record));
}

/// A screen that is opened with such a record; without one it has its defaults.
template <class ControllerType, class Record>
class RecordScreen : public Screen<ControllerType, ParamOf<Record>> {
 public:
  const Record& Params() const {
    static const Record none;
    return this->Args() ? *this->Args() : none;
  }
};

/// A question with one or two buttons. All texts go through the language lookup.
struct ConfirmPopupViewParam {
  std::string Title;  // blank: no title row
  std::string Content;
  Engine::TextAlign Alignment = Engine::TextAlign::center;
  std::string BtnConfirmText = "确定", BtnCancelText = "取消";
  std::optional<Cfg::SpriteAtlasData> BtnConfirmIcon, BtnCancelIcon;
  Engine::SpriteRef BtnConfirmBg, BtnCancelBg;  // none: those of the template
  /// Run once the popup has vanished, so they may open the next one.
  std::function<void()> BtnConfirmCallback, BtnCancelCallback;
  bool OnlyShowConfirmButton = false;
  bool ShowCloseButton = false;     // a corner button that answers nothing
  bool DontCloseOnConfirm = false;  // the callback closes it
};

/// A title and a text to read, closed by a tap beside it. All texts go through the language lookup.
struct InfoPopupViewParam {
  enum class Size { Small = 0, Medium = 1, Large = 2 };
  Size PopupSize = Size::Medium;
  std::string Title, Content;
  Engine::TextAlign Alignment = Engine::TextAlign::topLeft;
  bool ShowCloseButton = true;
  std::string Tips = "点击空白处返回";
};

/// A long text that slides up from the lower edge. Both texts go through the language lookup.
struct DrawerPopupViewParam {
  std::string Title, Content;
};

/// A spinner that keeps the player from tapping. Times are seconds of real time.
struct WaitingViewParam {
  float Speed = -30;  // degrees a step; below 0 it turns clockwise
  float Interval = 0.05f;
  float Duration = 5;  // 0: until somebody closes it
};

/// The tutorial's layer over the screens, going through one group of steps.
struct GuideTempViewParam {
  int32_t groupId = 0;
};

}  // namespace App::Runtime::View
