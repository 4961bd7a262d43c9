#pragma once
#include "engine/base/Format.h"
#include "game/core/StaticHelper.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime::View {

/// Says in a toast that something of the game isn't there yet.
inline void ShowComingSoon(std::string_view name) {
  Helper::StaticHelper::ShowToast(
      Engine::Format(LocalModel::SwitchLanguage("{0}即将开放"), LocalModel::SwitchLanguage(name)));
}

}  // namespace App::Runtime::View
