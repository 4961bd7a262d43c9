#include "app/boot/Procedure.h"

#include "app/boot/Loader.h"
#include "app/platform/PluginBridgeService.h"
#include "engine/base/Log.h"

namespace Kestrel::App::GameProcedure {

void Procedure::OnEnter() {
  isDone_ = false;
  Run().Forget();
}

Engine::Task<> Procedure::Run() {
  try {
    co_await Work();
    isDone_ = true;
    co_return;
  } catch (const Engine::TaskCancelled&) {
    throw;
  } catch (const std::exception& error) {
    Engine::Log::Exception(error, typeid(*this).name());
  }
  if (Loader* loader = Loader::Current())
    loader->PopupConfirm(
        Loader::Text("资源加载失败，请确认网络通畅后，重试！"),
        [loader = Engine::Ref(*loader), self = Engine::Ref(*this)] {
          if (loader) loader->CloseConfirm();
          if (self) self->OnEnter();
        },
        PluginBridgeService::ExitGame, Loader::Text("重试"), Loader::Text("退出游戏"));
}

void ProcedureManager::StartProcedure(std::type_index type) {
  auto next = std::ranges::find(procedures_, type, [](const auto& one) { return std::type_index(typeid(*one)); });
  if (next == procedures_.end()) throw Engine::ArgumentError(std::string("There is no procedure ") + type.name());
  if (current_) current_->OnLeave();
  current_ = next->get();
  Engine::Log::Info("Start: {}", typeid(*current_).name());
  current_->OnEnter();
}

void ProcedureManager::Update() {
  if (!current_) return;
  if (auto next = current_->OnUpdate()) StartProcedure(*next);
}

}  // namespace Kestrel::App::GameProcedure
