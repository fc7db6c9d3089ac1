/*
 * Lists the steps to the mail windows; skipping 31 days leaves the newcomer's mailbox empty.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kMailSamples = {
    {"MailUI", "m_btnMail MailItem[1] m_btnClose"},
    {"MailUI.empty", "skip 31d; restart; m_btnMail", Begin::Newcomer},
    {"MailContentUI", "m_btnMail MailItem"},
    {"MailContentUI.plain", "m_btnMail MailItem[1]"},
    {"MailContentUI.fetched", "m_btnMail MailItem m_btnReceive; wait 2; 375,100 MailItem"},
};

}  // namespace
}  // namespace TzGame
