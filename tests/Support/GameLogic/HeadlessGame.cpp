/*
 * Brings the game logic up with the test's own services and drives it frame by frame. The
 * constructor registers the services, StartGame starts the logic, Enter and LogIn play the
 * server's side, and RunFrame moves everything on. Afterwards the destructor turns unexpected
 * reports of missing things into test failures.
 */
#include "Support/GameLogic/HeadlessGame.h"

#include "Engine/Frame/Frame.h"
#include "GameBase/json/JsonImp.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/root/GameLogicMain.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSRoleLoginRes.h"
#include "QorProtoBase/Missing.h"
#include "startup/services/UIUtilImp.h"

namespace TzGame {

HeadlessGame::HeadlessGame() {
  DJson::RegistImp(std::make_shared<JsonImp>());
  DUIUitl::RegistImp(std::make_shared<UIUtilImp>());
  DPlatform::RegistImp(platform);
  DQorLib::RegistImp(host);
  Frame::Step();  // from here on the clocks move only by hand
}

HeadlessGame::~HeadlessGame() {
  // The listener holds this object, so it must go before the object does. A filled log tells that
  // StartGame has added it.
  if (log) UISys::Mgr().onTipShown.Clear();
  for (const std::string& report : TakeMissingReports()) {
    const bool isOfATable = report.starts_with("missing row") || report.starts_with("missing parameter");
    if (!isOfATable && !m_meantMisses.contains(report)) ADD_FAILURE() << report;
  }
}

void HeadlessGame::StartGame() {
  GameLogicMain::Init();
  GameLogicMain::Start();
  log.emplace();
  UISys::Mgr().onTipShown += [this](const std::string& tip) { m_tips.push_back(tip); };
}

void HeadlessGame::Enter() {
  GameClient::Instance().Connect("game.example", 7000, ConnectKind::First);
  server->Accept();
  GameClient::Instance().SetStatus(GameClientStatus::StatusEnter);
  // Drops what connecting has sent, so the test sees only later requests.
  server->TakeSent();
}

void HeadlessGame::LogIn(const net::CSRoleBaseData& base) {
  net::CSRoleLoginRes response;
  response.RoleData.HaveBaseData = 1;
  response.RoleData.BaseData = base;
  Enter();
  server->Push(response);
}

void HeadlessGame::RunFrame(double seconds) {
  Frame::Step(seconds);
  GameLogicMain::Update();
  GameLogicMain::LateFrameUpdate();
}

void HeadlessGame::RunFor(double seconds) {
  constexpr double kFrameSeconds = 1.0 / 60;
  // Rounds up to whole frames: 0.04 seconds take three.
  for (double passed = 0; passed < seconds; passed += kFrameSeconds) RunFrame(kFrameSeconds);
}

PlayerData& HeadlessGame::Role() { return *Ref(DataCenterSys::Instance().CurPlayerData()); }

}  // namespace TzGame
