/*
 * Connects the rules of `GameParts` to the dots on screen. A rule's own trigger refreshes that
 * rule, while clock and unlock events refresh them all. Both are ignored until someone has called
 * `RefreshRedDot()` once. Each result passes through `RefreshRedDot(path, isShow)`, which also
 * records shown paths for `ClearData`.
 */
#include "game/core/reddots/RedDotSystem.h"

#include "framework/services/reddot/RedDotMananger.h"
#include "game/core/GameEvents.h"
#include "game/core/GameParts.h"

namespace App::Runtime::Modules {

using Kestrel::RedDot::Runtime::RedDotMananger;

void RedDotSystem::OnInit() {
  // The handlers keep references to these rules, so the list must outlive them.
  for (const RedDotRule& rule : GameParts::Current().RedDots())
    handlers_.Add(rule.listen(*this, [this, &rule] {
      if (hasFirstInit_) Refresh(rule);
    }));
  auto refreshAll = [this] {
    if (hasFirstInit_) RefreshRedDot();
  };
  handlers_.Add(RegisterEvent<ClockStruckEvent>(refreshAll));
  handlers_.Add(RegisterEvent<UnlockChangedEvent>(refreshAll));  // dots wait until their feature is open
}

void RedDotSystem::Refresh(const RedDotRule& rule) {
  try {
    rule.refresh(*this, [this](std::string_view path, bool isShow) { RefreshRedDot(path, isShow); });
  } catch (...) {  // the others still get theirs
    Engine::Log::CurrentException("red dots");
  }
}

void RedDotSystem::RefreshRedDot() {
  for (const RedDotRule& rule : GameParts::Current().RedDots()) Refresh(rule);
  hasFirstInit_ = true;
}

void RedDotSystem::RefreshRedDot(std::string_view path, bool isShow) {
  RedDotMananger::Instance().ChangeValue(path, isShow ? 1 : 0);
  // Hiding leaves the path in the set, so `ClearData` may hide it again.
  if (isShow && !shown_.contains(path)) shown_.emplace(path);
}

void RedDotSystem::ClearData() {
  for (const std::string& path : std::exchange(shown_, {})) RefreshRedDot(path, false);
}

}  // namespace App::Runtime::Modules
