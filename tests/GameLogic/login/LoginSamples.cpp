/*
 * Lists the login windows that can be shown as samples, each with the steps that bring it up,
 * given either as a string or as a function run on the Playthrough. The functions build on one
 * another: one signs in and waits for the announcement, the next dismisses it and plays further
 * nodes, and the last then opens the agreement.
 */
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/Tip_NetDisconn.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/LoginTexts.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Asks for the sign-in directly instead of filling in the form. The wait matters because the
// button exists only once the announcement has come up.
void ReadAnnouncement(Playthrough& game) {
  DataCenterSys::Instance().AuthMgr().RequestAuth("newcomer", "secret");
  game.Await("m_btnKnow");
}

void PassAnnouncementAndTap(Playthrough& game, std::string_view nodes) {
  ReadAnnouncement(game);
  game.Tap("m_btnKnow");
  game.Play(nodes);
}

// Only the Chinese build has a button for it.
void ReadAgreement(Playthrough& game) {
  PassAnnouncementAndTap(game, "");
  ILoginUI::ShowUserPrivacyUI(Tr(TextDefine::ID_LABEL_LOGIN_CONVENTION_TITLE),
                              Tr(TextDefine::ID_LABEL_LOGIN_CONVENTION_TIPS), true);
}

}  // namespace

const WindowSamples kLoginSamples = {
    {"MainLoginUI", [](Playthrough& game) { PassAnnouncementAndTap(game, ""); }, Begin::LoginScreen},
    {"MainLoginUI.account", "", Begin::LoginScreen},
    {"MainLoginUI.announcement", ReadAnnouncement, Begin::LoginScreen},
    {"ServerSelectorUI", [](Playthrough& game) { PassAnnouncementAndTap(game, "m_btnSelectSrv"); }, Begin::LoginScreen},
    {"UserPrivacyUI", ReadAgreement, Begin::LoginScreen},
    {"InputRoleNameUI", "signin newcomer", Begin::LoginScreen},
    {"Tip_NetDisconn", [](Playthrough&) { UISys::Mgr().ShowWindow<Tip_NetDisconn>(); }},
};

}  // namespace TzGame
