/*
 * Declares the screen of recommended games and its parts. The controller holds the references to
 * widgets, the view fills the list from IGamePush, and the items report clicks through the global
 * event bus instead of knowing the view. The list keeps its own scrolling state, which pointer
 * events and the view change through SetMoving.
 */
#pragma once
#include "app/promotion/GamePush.h"
#include "engine/ui/Widgets.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/services/ui/UIManager.h"

namespace Kestrel::App::GamePush::Runtime::UI {

// Carries no data, because the item opens the game itself and the view just needs to know that a
// click happened.
struct GamePushItemClickedEvent {
  using Bus = Brook::Runtime::GlobalBus;
};

/// A list that scrolls up and down by itself, except while it is touched and for a moment afterwards.
class AutoScrollRect : public Engine::ScrollView, public Engine::IPointerEnter, public Engine::IPointerExit {
 public:
  void OnBeginDrag(const Engine::PointerEvent& event) override;
  void OnEndDrag(const Engine::PointerEvent& event) override;
  // Hovering is enough to stop the list; no press is needed.
  void OnPointerEnter(const Engine::PointerEvent&) override { SetMoving(false); }
  void OnPointerExit(const Engine::PointerEvent&) override { SetMoving(true); }
  void OnUpdate() override;
  /// Stops scrolling, or starts it again after a moment.
  void SetMoving(bool moving);

 private:
  // True from the start, so the list begins to move without any touch, once the first pause is
  // over.
  bool autoMove_ = true;
  // The direction is -1 towards the bottom and 1 towards the top; waited_ counts the seconds of
  // the current pause.
  float direction_ = -1, waited_ = 0;
};
BOOST_DESCRIBE_STRUCT(AutoScrollRect, (Engine::ScrollView), ())

/// One recommended game.
class GamePushItem : public Engine::Component {
 public:
  Engine::Ref<Engine::RawImage> icon;
  Engine::Ref<Engine::Button> button;

  void OnAwake() override;
  void SetData(std::shared_ptr<Core::GamePushData> data);

 private:
  // Hides the icon while there is no texture, so no blank picture is shown.
  void ShowIcon(std::shared_ptr<Engine::Texture> texture);
  Engine::Task<> DownloadTexture(std::shared_ptr<Core::GamePushData> data);
  std::optional<Core::NavigationData> navigationData_;
};
BOOST_DESCRIBE_STRUCT(GamePushItem, (), (icon, button))

struct GamePushViewController : ::Kestrel::Core::UI::UIController {
  Engine::Ref<Engine::RectTransform> content;
  // Cloned once per game; the clones are activated, the template itself is left as it is.
  Engine::Ref<GamePushItem> itemTemplate;
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<AutoScrollRect> scrollRect;
};
BOOST_DESCRIBE_STRUCT(GamePushViewController, (::Kestrel::Core::UI::UIController),
                      (content, itemTemplate, btnClose, scrollRect))

/// A list of recommended games.
class GamePushView : public ::Kestrel::Core::UI::Screen<GamePushViewController> {
 protected:
  // Pulls the data that OnShow reads through GetData.
  Engine::Task<> OnPreload() override { return Core::IGamePush::Current().PullData(); }
  void OnCreate() override;
  void OnShow() override;
  void OnDestroy() override;

 private:
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace Kestrel::App::GamePush::Runtime::UI
