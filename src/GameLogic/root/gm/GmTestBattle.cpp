// The self-test of battle verification.
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "GameBase/CSMsgResult.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/net/ProtoUtil.h"
#include "GameLogic/root/gm/GMPanel.h"
#include "GameLogic/root/gm/GmCmdHandle.h"
#include "GameProto/net/CSBattleCheckResult.h"
#include "GameProto/net/CSGmTestBattleReq.h"
#include "GameProto/net/CSGmTestBattleRes.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/PbReadBuf.h"

namespace TzGame::GmCmdHandle {
namespace {

// The body is read only after NoError; any other result goes to the log and not to the console.
// The verdict arrives as a plain int and is cast to the enum for printing.
void HandleTestBattleRes(CSMsgResult result, const net::CSPkg* package) {
  if (result != CSMsgResult::NoError) return DLogger::Error("handle battle response: {0}", result);
  const int verdict = package->Body.Get<net::CSGmTestBattleRes>().CheckResult;
  GMPanel::Print(Format("simulat check result: {0}", static_cast<net::CSBattleCheckResult>(verdict)));
}

}  // namespace

// Checks the recorded input locally before the server gets it. The request is filled from the
// running battle, its packed input is unpacked again and compared with the live set, and only a
// match is sent. Each failed step prints its reason and ends the test.
void TestBattle() {
  if (LevelMgr::Instance().Status() != LevelStatus::StatusLoaded) return GMPanel::Print("not in battle");
  BattleCoreSys& battleSys = BattleCoreSys::Instance();
  // The loaded status alone does not settle that there is a battle, so the pointer is tested as
  // well.
  const BattleCore::Battle* battle = battleSys.CurrentBattle();
  if (battle == nullptr) return GMPanel::Print("Invalid battle");

  net::CSGmTestBattleReq request;
  int moveFrames = 0;
  if (!battleSys.FillCSLevelStartParam(request.StartParam, request.InputData, request.PlayerRunCheckData, moveFrames)) {
    return GMPanel::Print(Format("FillCSStartParam failed: {0}", LevelMgr::Instance().GetCurMapId()));
  }

  PbReadBuf packed(request.InputData.Data);
  BattleCore::InputCmdDataSet readBack;
  if (!readBack.FromSerilizeData(packed)) return GMPanel::Print("from serize data failed");
  if (!readBack.Compare(battle->InputSet())) return GMPanel::Print("input seriaze and deserialize check failed");

  BLogger::Info("compare input ok~~");
  // Has to come before the send, which moves the request away together with its input data.
  GMPanel::Print(Format("RunFrame[{0}] MoveFrame[{1}] serilize input size: {2}", battle->InputSet().TotalRunFrameCount,
                        moveFrames, request.InputData.DataSize()));
  GameClient::Instance().SendCSMsg(ProtoUtil::BuildCSMsg(std::move(request)), net::CSGmTestBattleRes::kCmd,
                                   Bind<&HandleTestBattleRes>());
}

}  // namespace TzGame::GmCmdHandle
