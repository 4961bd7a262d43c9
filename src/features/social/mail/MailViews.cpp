/*
 * Makes the mailbox screens available by name in the shared view registry, and adds the component
 * types that their templates use to the template set passed in.
 */
#include "features/social/mail/MailViews.h"

#include "engine/core/Template.h"
#include "features/social/mail/MailView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterMailViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<MailDetailView>("MailDetailView");
  views.Add<MailView>("MailView");
}

void AddMailComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<MailDetailViewController>();
  types.Add<MailViewController>();
  types.Add<MailViewItem>();
}

}  // namespace App::Runtime::View
