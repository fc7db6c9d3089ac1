/*
 * Names the team windows and the states of the level page, each with the steps that lead there.
 * One group invites somebody from the elite chapter, the other is invited by the command
 * teaminvite. Semicolons set commands and waits apart from the taps.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {

const WindowSamples kTeamSamples = {
    {"InviteTeammateUI", "m_btnInfo m_itemElite m_btnSelect m_itemMakeTeam/m_btnInvite"},
    {"InviteTeammateUI.online", "m_btnInfo m_itemElite m_btnSelect m_itemMakeTeam/m_btnInvite m_itemOnlineTab"},
    {"TeamInviteInfoUI", "gm teaminvite; m_btnTeamInvite"},
    {"TeamInviteInfoUI.hell", "gm teaminvite 3; m_btnTeamInvite"},
    {"TeamInviteInfoUI.empty", "gm teaminvite; m_btnTeamInvite m_btnRefuse"},
    {"MainLevelPage.elite", "m_btnInfo m_itemElite m_btnSelect"},
    {"MainLevelPage.waiting", "m_btnInfo m_itemElite m_btnSelect m_itemMakeTeam/m_btnInvite m_btnOperation m_btnClose"},
    {"MainLevelPage.captain", "m_btnInfo m_itemElite m_btnSelect m_itemMakeTeam/m_btnInvite m_btnOperation; wait 5"},
    {"MainLevelPage.mate", "gm teaminvite; m_btnTeamInvite m_btnAccept"},
};

}  // namespace TzGame
