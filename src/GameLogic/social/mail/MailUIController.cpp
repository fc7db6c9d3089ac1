/*
 * Binds the ShowMailUI event to the MailUI window through ShowOn.
 */
#include "GameLogic/events/IMailUI.h"
#include "GameLogic/social/mail/MailUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterMailUIController() { ShowOn<MailUI>(IMailUI::ShowMailUI); }

}  // namespace TzGame
