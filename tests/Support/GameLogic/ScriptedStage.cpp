/*
 * Plays a server that sends a client into stages and waits for it to react. SetUp logs a role in,
 * Stage and Hero make the message, and EnterStage delivers it and waits for loading to end. The
 * waiting all goes through RunUntil, which keeps the connection alive and steps the game until a
 * condition holds.
 */
#include "Support/GameLogic/ScriptedStage.h"

#include "GameBase/services/DResources.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelMapGroupConfig.h"
#include "GameProto/ResDef/LevelRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/BattleStatus.h"
#include "GameProto/net/CSHeatBeatReq.h"
#include "GameProto/net/CSHeatBeatRes.h"
#include "GameProto/net/CSReportLevelRunDataReq.h"
#include "GameProto/net/CSRoleBaseData.h"
#include "Support/GameLogic/StageBot.h"
#include "startup/services/ScriptOnlyCallerImp.h"

namespace TzGame {

void ScriptedStage::SetUp() {
  DScriptOnlyCaller::RegistImp(std::make_shared<ScriptOnlyCallerImp>());
  StartGame();
  // Nobody steers without one.
  BattleSys::Instance().GetCameraMgr()->Init(DResources::AllocObject("Level/CameraRoot", nullptr));
  Enter();
  net::CSRoleBaseData role;
  role.RoleID = kOwnRole;
  role.IsFinGuide = 1;
  LogIn(role);
  RunFor(1);  // the login's loading screen
  // Clears the login's requests, so that TakeSentCmds starts with those of the test itself.
  server->TakeSent();
}

net::CSActorBattleData ScriptedStage::Hero(uint64_t roleId) {
  using BattleCore::FP;
  net::CSActorBattleData hero;
  hero.ActorLevel = 1;
  net::CSBattleLevelPlayData& build = hero.PlayerData;
  build.BaseData.RoleID = roleId;
  build.BaseData.BodyType = 1;
  build.BaseData.WeaponID = IntParam(ResDef::FuncIdDef::DefaultWeaponID);
  build.ActorRunData.Hp = build.AttrData.MaxHP = 1000000;
  // The message carries fixed-point numbers in their raw form, so these go through FP; the plain
  // number would mean another value.
  build.AttrData.Damage = FP(100000).RawValue();
  build.AttrData.MoveSpeed = FP(5).RawValue();
  build.AttrData.AttackSpeed = FP::Half.RawValue();
  return hero;
}

net::CSLevelNotifyEnterStage ScriptedStage::Stage(int stage, int difficult) {
  const LevelCfgMgr& levels = LevelCfgMgr::Instance();
  const ResDef::LevelBaseConfig& row = *levels.GetLevelCfgs(1, ResDef::LevelDifficultType(difficult)).at(stage);
  net::CSLevelNotifyEnterStage message;
  message.Chapter = {1, difficult};
  message.Stage = stage;
  message.LevelID = static_cast<int>(row.LevelID);
  using Group = ResDef::LevelMapGroupConfig;
  // A group may have several maps; the first one listed is taken, so the same stage gives the same
  // map each time.
  message.MapID = static_cast<int>(Table<Group>().Where(&Group::GroupID, row.LevelGroupID).front()->MapID);
  message.BattleStatus = static_cast<int>(net::BattleStatus::BATTLE_STATUS_START_STAGE);
  message.PlayerData.push_back(Hero(kOwnRole));
  return message;
}

void ScriptedStage::RunUntil(const std::function<bool()>& condition, double maxSeconds) {
  constexpr int kFramesPerSecond = 60;
  // The condition is asked before the first step, so one that already holds costs no frame.
  for (int frame = 0; !condition(); ++frame) {
    // The default of 10 seconds allows 600 frames. A failed assertion leaves only this function,
    // so the caller goes on with its next line.
    ASSERT_LT(frame, maxSeconds * kFramesPerSecond) << "in " << EnumName(LevelMgr::Instance().Status());
    // Any package counts as a sign of life.
    if (frame % kFramesPerSecond == 0) server->Push(net::CSHeatBeatRes{});
    if (eachFrame) eachFrame();
    RunFrame(1.0 / kFramesPerSecond);
  }
}

void ScriptedStage::EnterStage(const net::CSLevelNotifyEnterStage& stage) {
  server->Push(stage);
  // Waiting for the start of loading comes first, because after an earlier stage the status may
  // still be loaded and the second wait would end at once.
  RunUntil([] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoading; });
  RunUntil([] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoaded; });
}

void ScriptedStage::WinStage() {
  const LevelMgr& level = LevelMgr::Instance();
  StageBot bot;
  RunUntil(
      [&] {
        // The condition runs once before each frame, which makes it the place to steer from. The
        // limit of 120 seconds is 7200 frames.
        bot.Fight();
        return level.Status() != LevelStatus::StatusLoaded || level.IsGateOpen();
      },
      120);
}

std::vector<int> ScriptedStage::TakeSentCmds() {
  std::vector<int> commands;
  for (const net::CSPkg& request : server->TakeSent()) {
    const int command = request.Head.Cmd;
    if (command != net::CSHeatBeatReq::kCmd && command != net::CSReportLevelRunDataReq::kCmd) {
      commands.push_back(command);
    }
  }
  return commands;
}

}  // namespace TzGame
