#pragma once
#include "config/economy/Activities.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"
#include "ui/kit/InfoButton.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

/// Sets the title of a festival's page, such as "花灯·游园", and the button that explains its rules.
inline void ShowFestivalTitle(const Cfg::FestivalActivityCfg& festival, std::string_view page, const std::string& rules,
                              Engine::Text& title, Engine::Image& background, InfoButton& intro) {
  title.text = fmt::format("{}{}", Text(festival.TitlePrefix), Text(page));
  if (festival.TitleBg) ShowSprite(background, FindSprite(festival.TitleBg));
  intro.Set([rules] { UIManagerExtension::OpenInfoPopup({.Title = "规则", .Content = rules}).Forget(); });
}

}  // namespace App::Runtime::View
