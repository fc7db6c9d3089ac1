/*
 * Feeds damaged or unsuitable recordings to StartVisitLevel and checks that each is refused with
 * its own log message and no battle begins. The cases follow the order of the checks: each file
 * gets past the stage at which the one before it failed.
 */
#include "GameLogic/battle/flow/RecordedBattle.h"

#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/Folders.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameProto/net/CSLevelVerifyBattleReq.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using RecordedBattles = HeadlessGame;

TEST_F(RecordedBattles, AFileThatCannotBePlayedIsNamedInTheLogAndStartsNothing) {
  StartGame();
  const int32_t version = BattleCore::BattleCoreMgr::GetBattleVersion();
  const auto packed = [](const net::CSLevelVerifyBattleReq& record) {
    // The bytes are copied out, as the buffer ends with the lambda.
    PbWriteBuf bytes(1 << 16);
    record.pack(bytes);
    return Bytes(bytes.getUsedBytes().begin(), bytes.getUsedBytes().end());
  };
  const std::pair<Bytes, const char*> files[] = {
      {{}, "read log file failed"},
      {Bytes(200, 0x7f), "unpack log file faild"},
      {packed({.Chapter = {1, 1}, .BattleVersion = version + 1}), "CS_BATTLE_CHECK_BATTLE_VERSION_FAIL"},
      {packed({.Chapter = {1, 1}, .BattleVersion = version}), "CS_BATTLE_CHECK_INPUT_INVALID"},
  };
  for (const auto& [bytes, complaint] : files) {
    // The file lies beside the persistent data folder, while StartVisitLevel is given just its
    // name.
    Engine::Files::Write(Engine::Folders::Current().persistentData + "/../EditorData/last", bytes);
    StartVisitLevel("last");
    EXPECT_EQ(log->Count(complaint), 1) << complaint;
    EXPECT_FALSE(BattleSys::Instance().IsInBattle());
  }
}

}  // namespace
}  // namespace TzGame
