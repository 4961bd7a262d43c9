/*
 * Shows the recommended games in a list that scrolls by itself. GamePushView clones the template
 * for each entry of IGamePush, and GamePushItem shows the picture or downloads it first. A click
 * travels as a global event back to the view, which sets the list moving again.
 */
#include "app/promotion/GamePushView.h"

#include "app/settings/AppPreferences.h"
#include "engine/web/Http.h"
#include "framework/base/extensions/StringExtension.h"

namespace Kestrel::App::GamePush::Runtime::UI {

using Brook::Runtime::TypeEventSystem;
using Core::IGamePush;

// --- The list

void AutoScrollRect::SetMoving(bool moving) {
  autoMove_ = moving;
  // Restarts the pause in both cases, so scrolling resumes a full second after the last call with
  // true.
  waited_ = 0;
}
void AutoScrollRect::OnBeginDrag(const Engine::PointerEvent& event) {
  ScrollView::OnBeginDrag(event);
  SetMoving(false);
}
void AutoScrollRect::OnEndDrag(const Engine::PointerEvent& event) {
  ScrollView::OnEndDrag(event);
  SetMoving(true);
}

void AutoScrollRect::OnUpdate() {
  constexpr float Pause = 1;
  if (!autoMove_ || !Content()) return;
  float seconds = Engine::GetClock().deltaTime;
  if (waited_ < Pause) {
    waited_ += seconds;
    return;
  }
  float position = VerticalPosition();
  // Position 1 is the top and 0 the bottom. Near either end the list turns round and pauses.
  if (position > 0.999f || position < 0.001f) {
    waited_ = 0;
    direction_ = position > 0.5f ? -1 : 1;
  }
  // This step still runs in the frame that turns round. At 60 frames per second and a speed of
  // 0.15 it moves 0.0025, which leaves the end zone of 0.001, so the pause is not started twice.
  SetVerticalPosition(position + seconds * direction_ * Settings::GamePushSetting::Instance().scrollSpeed);
}

// --- An entry

void GamePushItem::OnAwake() {
  button->SetClick([this] {
    TypeEventSystem::Global().Send(GamePushItemClickedEvent{});
    // Empty until SetData has run; a click before that sends the event but opens nothing.
    if (navigationData_) IGamePush::Current().NavigateToMiniProgram(*navigationData_);
  });
}

void GamePushItem::SetData(std::shared_ptr<Core::GamePushData> data) {
  navigationData_ = {data->appid, data->page};
  ShowIcon(data->texture);
  if (!data->texture) DownloadTexture(std::move(data)).Forget();
}

void GamePushItem::ShowIcon(std::shared_ptr<Engine::Texture> texture) {
  icon->Object().SetActive(texture != nullptr);
  icon->texture = std::move(texture);
}

Engine::Task<> GamePushItem::DownloadTexture(std::shared_ptr<Core::GamePushData> data) {
  if (Brook::IsNullOrEmptyOrWhiteSpace(data->resUrl)) co_return;
  auto reply = co_await Engine::Http::Current().Get(data->resUrl);
  if (reply.failed) {
    Engine::Log::Error("{}", reply.error);
    co_return;
  }
  // Stored in the shared entry, so showing the same entry again needs no download.
  data->texture = std::make_shared<Engine::Texture>(Engine::Pixels::Decode(reply.body), data->resUrl);
  ShowIcon(data->texture);
}

// --- The screen

void GamePushView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  handlers_.Add(
      TypeEventSystem::Global().Register<GamePushItemClickedEvent>([this] { Ui().scrollRect->SetMoving(true); }));
}

void GamePushView::OnShow() {
  Engine::SceneObject& content = Ui().content->Object();
  // Inactive children stay, so an inactive template inside the content survives for the cloning
  // below.
  for (Engine::SceneObject* old : content.Children())
    if (old->IsActive()) old->Destroy();
  for (auto& game : IGamePush::Current().GetData()) {
    Engine::SceneObject& entry = Ui().itemTemplate->Object().Clone(&content);
    entry.SetActive(true);
    entry.Get<GamePushItem>()->SetData(std::move(game));
  }
  Ui().scrollRect->SetVerticalPosition(1);
}

void GamePushView::OnDestroy() {
  // The handler captures this view, so it must be gone before the view is.
  handlers_.UnregisterAll();
  IGamePush::Current().ClearRes();
}

}  // namespace Kestrel::App::GamePush::Runtime::UI
