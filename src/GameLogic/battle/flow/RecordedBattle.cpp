/*
 * Reads a packed battle record from disk and plays it again as a client-only battle.
 * StartVisitLevel unpacks the file, PrepareVisitLevel refuses a record of another battle version
 * or with unreadable input, and CreateVisitBattle sets up players, frame rate and level entry. The
 * recorded commands and the reported result travel together in VisitStartParam, which is moved
 * along to the level entry.
 */
#include "GameLogic/battle/flow/RecordedBattle.h"

#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "BattleCore/verify/BattleHelper.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "GameBase/services/DFileUtil.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/LevelEntry.h"
#include "GameProto/net/CSLevelVerifyBattleReq.h"
#include "QorProtoBase/PbReadBuf.h"

namespace TzGame {
namespace {

bool CreateVisitBattle(const net::CSLevelVerifyBattleReq& record, VisitStartParam visit) {
  const net::CSBattleLevelStartParam& start = record.StartParam;
  std::vector<BattleRunData> players(start.PlayerData.size());
  for (size_t i = 0; i < players.size(); ++i) players[i].InitDataForVisit(start.PlayerData[i]);
  // BattleSys has to accept chapter, stage and players before the level is entered. A refusal
  // returns here, with the frame rate still as it was.
  if (!BattleSys::Instance().StartClientOnly(record.Chapter, record.Stage, std::move(players))) return false;

  // A replay runs one tick a frame.
  DEngineUtil::SetFrameRate(start.Fps);
  // Setting visit while relay stays empty is what makes RunningBattle choose the replay's step and
  // input, because it looks at relay first.
  LevelEntry entry{.mapID = start.MapID,
                   .battleParam = {.randSeed = start.RandomSeed,
                                   .monsterWeakenHpRatio = start.MonsterHpWeakenRatio,
                                   .levelType = static_cast<BattleCore::LevelLogicType>(start.BattleType)},
                   .isAutoFinish = start.IsAutoFin != 0,
                   .visit = std::move(visit)};
  // Has to come before EnterLevel, which moves the entry away.
  BattleCore::BattleHelper::ModeParamsFromCs(start, entry.modes);
  BattleSys::Instance().EnterLevel(std::move(entry));
  return true;
}

}  // namespace

void StartVisitLevel(const std::string& logFile) {
  const std::string folder = Engine::Files::Clean(Engine::Folders::Current().persistentData + "/../EditorData");
  const std::optional<Bytes> bytes = DFileUtil::ReadFile(folder + "/" + logFile);
  // An empty file counts as a failed read and does not reach the unpacking.
  if (!bytes || bytes->empty()) return DLogger::Error("read log file failed");

  net::CSLevelVerifyBattleReq record;
  PbReadBuf reader(*bytes);
  if (const PbResult code = record.unpack(reader)) {
    return DLogger::Error("unpack log file faild: {0}", PbError::getErrorString(code));
  }
  const net::CSBattleCheckResult result = PrepareVisitLevel(record);
  if (result != net::CSBattleCheckResult::CS_BATTLE_CHECK_OK) DLogger::Error("PrepareVisitLevel failed: {0}", result);
}

net::CSBattleCheckResult PrepareVisitLevel(const net::CSLevelVerifyBattleReq& record) {
  using enum net::CSBattleCheckResult;
  // Recorded commands lead to the same battle only under the same rules, so the version is
  // compared before anything is parsed or set up.
  if (record.BattleVersion != BattleCore::BattleCoreMgr::GetBattleVersion()) return CS_BATTLE_CHECK_BATTLE_VERSION_FAIL;

  VisitStartParam visit{.runCheckData = record.PlayerRunCheckData};
  PbReadBuf commands({record.InputData.Data.data(), record.InputData.Data.size()});
  if (!visit.visitCmdSet.FromSerilizeData(commands)) {
    DLogger::Error("parse input data failed");
    return CS_BATTLE_CHECK_INPUT_INVALID;
  }
  // Logged before the move below, which leaves nothing dependable in visit.
  DLogger::Info("start recorded battle, ticks: {0}, fps: {1}", visit.visitCmdSet.TotalRunFrameCount,
                record.StartParam.Fps);
  return CreateVisitBattle(record, std::move(visit)) ? CS_BATTLE_CHECK_OK : CS_BATTLE_CHECK_CREATE_BATTLE_FAILED;
}

}  // namespace TzGame
