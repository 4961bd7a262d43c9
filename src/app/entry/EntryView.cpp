/*
 * Runs the entry screen, from the choice of a world to the start of the login. OnCreate wires the
 * buttons and preselects the suggested world; SelectWorld keeps the choice in selectedWorldId_,
 * which Start later hands to the world system. SetUsable locks the start and world buttons
 * together while a login is under way, and the login events registered in OnCreate lock or release
 * them from outside.
 */
#include "app/entry/EntryView.h"

#include "app/entry/UIManagerExtension.h"
#include "app/platform/PluginBridgeService.h"
#include "engine/storage/Storage.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"
#include "game/core/worlds/IWorldSystem.h"
#include "net/login/LoginEvents.h"
#include "net/platform/AgreementApi.h"
#include "platform/agreements.pb.h"
#include "ui/main/worlds/IWorldStateHelper.h"
#include "ui/main/worlds/WorldSelectView.h"

namespace Kestrel::App::Views {

using namespace ::App::Runtime::Modules;
using ::App::Runtime::Text;
using ::App::Runtime::Helper::StaticHelper;
using ::App::Runtime::View::IWorldStateHelper;
using ::App::Runtime::View::WorldSelectView;
using ::App::Runtime::View::WorldSelectViewParam;
using Brook::Runtime::TypeEventSystem;
using Core::UI::UIManager;
using Popups = ::App::Runtime::View::UIManagerExtension;

static void ShowAgeTips() {
  Api::AgreementApi::Get(PluginBridgeService::GetChannel(), Protobuf::AgreementType::AgeTips, [](const auto& info) {
    if (info)
      Popups::OpenInfoPopup({.Title = info->title(), .Content = info->content()}).Forget();
    else
      StaticHelper::ShowToast("信息获取失败");
  });
}

static constexpr const char* Agreement = "Kestrel.Agreement_EntryView";
// SetAgree stores the bool as 1 or 0, so a missing key counts as not agreed as long as GetInt
// doesn't yield 1 for it.
bool EntryView::GetIsAgree() { return Engine::Preferences::Current().GetInt(Agreement) == 1; }
void EntryView::SetAgree(bool isAgree) {
  Engine::Preferences::Current().SetInt(Agreement, isAgree);
  Engine::Preferences::Current().Save();
}

void EntryView::OnCreate() {
  handlers_.Add(TypeEventSystem::Global().Register<Events::LoginFailureEvent>([this] { SetUsable(true); }));
  handlers_.Add(TypeEventSystem::Global().Register<Events::LoginInitUInTap>([this] { SetUsable(false); }));
  Ui().txtVersion->text =
      fmt::format("{}_{}", Engine::EnumText(PluginBridgeService::GetChannel()), PluginBridgeService::GetVersion());
  Ui().btnAgeTips->SetClick(ShowAgeTips);
  Ui().btnNotice->SetClick(UIManagerExtension::OpenNotice);
  Ui().btnStart->SetClick([this] { Start(); });
  Ui().btnWorldSelect->SetClick([this] {
    // Holds a Ref instead of this, because the choice may arrive after the entry screen is gone;
    // the Ref then tests false and the choice is dropped.
    WorldSelectViewParam param{[view = Engine::Ref(*this)](int32_t world) {
      if (view) view->SelectWorld(world);
    }};
    UIManager::Instance().OpenView<WorldSelectView>(MakeParam(std::move(param))).Forget();
  });
  // Stored as soon as the screen is created, without waiting for a tap on start.
  SetAgree(true);
  TypeEventSystem::Global().Send(Events::ShowEntryViewEvent{});
  SelectWorld(GetSystem<IWorldSystem>()->GetSuggestWorldId());
}

void EntryView::SelectWorld(int32_t worldId) {
  // Without a valid suggestion or choice, the former selection and its label stay as they are.
  if (worldId == IWorldSystem::InvalidateWorldId) return;
  selectedWorldId_ = worldId;
  Ui().txtWorldName->text = Text("Server{0}", worldId);
  const auto* world = GetSystem<IWorldSystem>()->GetServerInfo(worldId);  // null if the world no longer exists
  IWorldStateHelper::SetStateHead(*Ui().imgHead, world ? world->Status : WorldStatus::Maintenance);
}

void EntryView::Start() {
  auto worlds = GetSystem<IWorldSystem>();
  const auto* world = worlds->GetServerInfo(selectedWorldId_);
  // A world without server info passes this test, and SelectWorld below decides about it.
  if (world && world->Status == WorldStatus::Maintenance) return StaticHelper::ShowToast("服务器维护中");
  SetUsable(false);
  // On success the buttons stay locked; a LoginFailureEvent releases them again.
  if (worlds->SelectWorld(selectedWorldId_)) return;
  StaticHelper::ShowToast("服务器选择失败");
  SetUsable(true);
}

void EntryView::SetUsable(bool usable) { Ui().btnStart->interactable = Ui().btnWorldSelect->interactable = usable; }

}  // namespace Kestrel::App::Views
