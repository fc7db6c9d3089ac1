#include "GameLogic/social/mail/MailUIController.h"

#include "GameLogic/events/IMailUI.h"
#include "GameLogic/social/mail/MailUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void MailUIController::RegUIMessage() { ShowOn<MailUI>(IMailUI::ShowMailUI); }

}  // namespace TzGame
