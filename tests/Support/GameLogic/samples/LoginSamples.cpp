/*
 * Builds the samples of the login windows and of those about a role's name and summary. Where a
 * window needs the world list, a canned directory is loaded first, and role data is put into the
 * game before the window that shows it. LoginSamples pairs each window with its opener, and
 * nothing opens until a sample is run.
 */
#include "GameBase/services/DHttpRequest.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/MainLoginUI.h"
#include "GameLogic/login/ServerSelectorUI.h"
#include "GameLogic/login/Tip_NetDisconn.h"
#include "GameLogic/login/UserPrivacyUI.h"
#include "GameLogic/mainui/home/ChangeNameUI.h"
#include "GameLogic/mainui/home/RoleSummaryUI.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "GameProto/net/CSQueryRandNameRes.h"
#include "Support/GameLogic/WindowSamples.h"

namespace TzGame {
namespace {

// Calls back before Request returns, so no frame has to pass before the directory is there.
struct SampleDirectoryService : IHttpRequest {
  void Request(const std::string&, const WebForm*, HttpCallBack callback, float, bool) override {
    callback(CSMsgResult::NoError, R"({
      "world_list": [{"world_id": 1, "world_name": "1区 青崖问月", "state": "open|run|hot"},
                     {"world_id": 2, "world_name": "2区 白鹿踏云", "state": "open|run"},
                     {"world_id": 3, "world_name": "3区 松风听剑", "state": ""},
                     {"world_id": 11, "world_name": "11区 剑啸九霄", "state": "open|run|new"}],
      "last_vist_worlds": ["2"],
      "role_world_ids": [{"world_id": "2", "level": "32", "role_name": "云中鹤"}]})");
  }
  // Drops the callback, so whoever asks this way gets no answer.
  void RequestHTTPWebRequest(const std::string&, const std::string&, HttpCallBack, float, bool) override {}
};

void LoadDirectory() {
  // Registered before the load, which is meant to be answered by it.
  DHttpRequest::RegistImp(std::make_shared<SampleDirectoryService>());
  DataCenterSys::Instance().DirMgr().LoadDir(Preselect::Yes);
}

void OpenLoginScreen(SampleGame&) {
  ILoginUI::ShowMainLogin();
  LoadDirectory();
}

void OpenServerSelector(SampleGame&) {
  LoadDirectory();
  UISys::Mgr().ShowWindow<ServerSelectorUI>();
}

void OpenConvention(SampleGame&) {
  const TextConfigMgr& texts = TextConfigMgr::Instance();
  UISys::Mgr().ShowWindow<UserPrivacyUI>()->Init(texts.GetText(TextDefine::ID_LABEL_LOGIN_CONVENTION_TITLE),
                                                 texts.GetText(TextDefine::ID_LABEL_LOGIN_CONVENTION_TIPS), true);
}

// The window waits for the server's proposal.
void OpenRoleCreation(SampleGame& game, const std::string& proposedName) {
  ILoginUI::ShowCreateRoleUI();
  // The push borrows the echo of the last packet sent, so it passes for the answer to it. Opening
  // the window must therefore have sent its request already, and nothing else may be sent in
  // between.
  game.server->Push(net::CSQueryRandNameRes{.Name = proposedName}, game.server->TakeSent().back().Head.Echo);
}

void OpenRoleSummary(SampleGame& game) {
  LoadDirectory();
  // World 2 is one of the directory's worlds, so the role's world has a name there.
  game.Role().UpdateRoleBaseData(
      {.RoleNO = 100001, .WorldID = 2, .RoleName = "云中鹤", .Level = 32, .FightVal = 1286000, .Gold = 1280000},
      RoleDataSource::Login);
  UISys::Mgr().ShowWindow<RoleSummaryUI>();
}

}  // namespace

std::vector<WindowSample> LoginSamples() {
  // Two samples are written out by hand because their windows open through an event and not
  // through ShowWindow. They bring their own opener without data: an empty name for one, an empty
  // message for the other.
  return {SampleOf<MainLoginUI>(OpenLoginScreen),
          SampleOf<ServerSelectorUI>(OpenServerSelector),
          SampleOf<UserPrivacyUI>(OpenConvention),
          {"InputRoleNameUI", [](SampleGame& game) { OpenRoleCreation(game, "慕容长风"); },
           [](SampleGame& game) { OpenRoleCreation(game, ""); }},
          SampleOf<RoleSummaryUI>(OpenRoleSummary),
          SampleOf<Tip_NetDisconn>(),
          SampleOf<ChangeNameUI>(),
          {"GameWorldTip", [](SampleGame&) { ICommUI::ShowGameWorldTip({.Msg = "恭喜云中鹤获得紫霄剑胚"}); },
           [](SampleGame&) { ICommUI::ShowGameWorldTip({}); }}};
}

}  // namespace TzGame
