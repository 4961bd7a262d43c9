/*
 * Makes the guild's screens and their components known to the user interface. One function adds
 * the views under names to a shared registry, the other adds component types to the templates that
 * the caller passes in. A new screen usually needs an entry in both, and its header included here,
 * because the registries need the complete types.
 */
#include "features/social/guild/GuildViews.h"

#include "engine/core/Template.h"
#include "features/social/guild/screens/GuildApplicationView.h"
#include "features/social/guild/screens/GuildCreatPopupView.h"
#include "features/social/guild/screens/GuildDonationPopupView.h"
#include "features/social/guild/screens/GuildGreatHallView.h"
#include "features/social/guild/screens/GuildNoticeView.h"
#include "features/social/guild/screens/GuildSecretRealmView.h"
#include "features/social/guild/screens/GuildShopView.h"
#include "features/social/guild/screens/GuildView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// Other code opens a screen by the text given here, not by its type. StartBossBattle, for example,
// returns to "GuildSecretRealmView", so renaming a class mustn't change its text by accident.
void RegisterGuildViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<GuildApplicationView>("GuildApplicationView");
  views.Add<GuildChangeInfoPopupView>("GuildChangeInfoPopupView");
  views.Add<GuildCreatPopupView>("GuildCreatPopupView");
  views.Add<GuildDonationPopupView>("GuildDonationPopupView");
  views.Add<GuildGreatHallView>("GuildGreatHallView");
  views.Add<GuildNoticeView>("GuildNoticeView");
  views.Add<GuildSecretRealmBossRewardView>("GuildSecretRealmBossRewardView");
  views.Add<GuildSecretRealmEveryWeekRewardView>("GuildSecretRealmEveryWeekRewardView");
  views.Add<GuildSecretRealmView>("GuildSecretRealmView");
  views.Add<GuildShopView>("GuildShopView");
  views.Add<GuildView>("GuildView");
  views.Add<GuildXingShangView>("GuildXingShangView");
}

// The header only declares Templates; its definition is needed here to reach `components`.
void AddGuildComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  // No name is passed, so the type itself must identify the component. Besides the controllers of
  // the screens, the list holds the items that appear inside them.
  types.Add<GuildApplicationItem>();
  types.Add<GuildApplicationViewController>();
  types.Add<GuildChangeInfoPopupViewController>();
  types.Add<GuildCreatPopupViewController>();
  types.Add<GuildDonationItem>();
  types.Add<GuildDonationPopupViewController>();
  types.Add<GuildGreatHallItem>();
  types.Add<GuildGreatHallViewController>();
  types.Add<GuildHaggleItem>();
  types.Add<GuildIconItem>();
  types.Add<GuildItem>();
  types.Add<GuildNoticeItem>();
  types.Add<GuildNoticeViewController>();
  types.Add<GuildSecretRealmBossRewardItem>();
  types.Add<GuildSecretRealmBossRewardViewController>();
  types.Add<GuildSecretRealmEveryWeekRewardViewController>();
  types.Add<GuildSecretRealmViewController>();
  types.Add<GuildSettingPopupItem>();
  types.Add<GuildShopViewController>();
  types.Add<GuildViewController>();
  types.Add<GuildXingShangViewController>();
}

}  // namespace App::Runtime::View
