/*
 * Registers the mailbox's model, system, screens, list entry and red dot with the game.
 */
#include "features/social/mail/MailDetailView.h"
#include "features/social/mail/MailEvents.h"
#include "features/social/mail/MailModel.h"
#include "features/social/mail/MailSystem.h"
#include "features/social/mail/MailView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/social/mail/IMailSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

void AddMail(GameParts& game) {
  game.Model<IMailModel, MailModel>();
  game.System<IMailSystem, MailSystem>();
  // MailViewItem opens the screen by this string, so the two must stay the same.
  game.Screen<MailDetailView>("MailDetailView");
  game.Screen<MailView>("MailView");
  game.Widgets<MailViewItem>();

  // The dot is tied to this event, so code that changes mails has to send it.
  game.RedDot(On<RefreshMailRedDotEvent>({{MAIL, If<IMailSystem>(&IMailSystem::IsHasRedDot)}}));
}

}  // namespace App::Runtime
