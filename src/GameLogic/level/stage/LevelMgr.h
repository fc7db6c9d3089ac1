// One stage of a chapter: builds its map and battle, reports its end to the server, opens the gate and leads through
// it.
#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "GameLogic/app/GameTimerMgr.h"
#include "GameLogic/level/stage/LevelMapCreater.h"
#include "GameProto/net/HellLevelType.h"
#include "QorFixLib/FP.h"
#include "QorProtoBase/NamedEnum.h"
#include "QorProtoBase/Singleton.h"

namespace net {
struct CSLevelFinStageRes;
struct CSPkg;
}  // namespace net

namespace ResDef {
struct LevelBaseConfig;
}

namespace TzGame {

class LevelEventMgr;
class StageEffects;
struct LevelEntry;

// WaitFinStage: the end of the stage or the chapter is reported. FinStage: the server has accepted the stage.
// WaitGoNext: the hero is in the gate. WaitExitHome: the result is shown.
NAMED_ENUM(LevelStatus, int32_t, StatusInit, StatusLoading, StatusLoadingErr, StatusLoaded, StatusWaitFinStage,
           StatusFinStage, StatusWaitGoNext, StatusWaitExitHome);

class LevelMgr : public Singleton<LevelMgr> {
 public:
  LevelMgr();
  ~LevelMgr();

  LevelStatus Status() const { return m_status; }
  // Another status starts the time until a resend anew.
  void SetStatus(LevelStatus status);
  bool IsLoadedStatus() const;
  bool IsInBattleScene() const { return m_map.Exists(); }
  bool IsBattleFinished() const;

  // False, in StatusLoadingErr, when the map or the battle can't be made.
  bool StartLevel(const LevelEntry& entry);
  void LeaveLevel();
  // The battle is won.
  void OnLevelEnd();
  void OnFinStage(const net::CSLevelFinStageRes& result);
  void OpenGate(bool open);
  bool IsGateOpen() const { return m_isGateOpen; }
  // The hero has died: after a moment he is offered a relive, or the chapter ends.
  void ShowReliveUI();
  // 0: a body's touch.
  void SetHeroFelledBy(uint32_t skillId) { m_skillThatFelledHero = skillId; }

  // Goes to StatusWaitFinStage, and sends the request again and again until the stage moves on.
  void SetWaitFinStageReq(const net::CSPkg& sentRequest);
  bool IsWaitingFor(int requestCmd) const;
  void StopResending();
  void OnUpdate();

  const LevelMapCreater& Map() const { return m_map; }
  LevelEventMgr& Events() const { return *m_levelEventMgr; }
  // Null and 0 without a map.
  const ResDef::MapConfig* CurrMapCfg() const { return m_map.CurMapCfg(); }
  uint32_t GetCurMapId() const;
  // Which of the three looks of the map and its items this stage has.
  int MapResIdx() const { return m_mapResIdx; }
  // 0xRRGGBB; 0 for no tint.
  uint32_t GetSceneColor() const;
  BattleCore::FP CurBossWeakenHpRatio() const { return m_monsterWeakenHpRatio; }

  bool IsBossLevel() const;
  bool IsNextBossLevel() const;
  bool IsLastLevel() const;
  // What lies behind a gate of a hell stage; HELL_LEVEL_TYPE_NONE elsewhere.
  net::HellLevelType GateType(Gate gate) const { return m_gateTypes[IndexOf(gate)]; }
  bool CheckGateTypeIsSame() const;

  static float GetCameraHalfWidthLimit();
  static float GetCameraHalfHeightLimit();

 private:
  bool InitMap(const LevelEntry& entry);
  bool InitBattleCore(const LevelEntry& entry, const ResDef::LevelBaseConfig& stage);
  void ProcessHellData(const net::CSLevelFinStageRes& result);
  void ShowHellGates();
  void DoEnterGateTrigger(const Engine::SceneObject& visitor, Gate gate);
  void EnterLastGate();
  void CheckRelive();
  void HelpUp();
  void KeepForResend(LevelStatus status, const net::CSPkg& sentRequest);

  LevelStatus m_status = LevelStatus::StatusInit;
  float m_statusTime = 0;  // unscaled; of the last change or resend
  std::unique_ptr<net::CSPkg> m_waitReqPkg;

  LevelMapCreater m_map;
  int m_mapResIdx = 0;
  BattleCore::FP m_monsterWeakenHpRatio;
  bool m_isGateOpen = false;
  std::array<net::HellLevelType, kGates.size()> m_gateTypes{};
  std::unique_ptr<LevelEventMgr> m_levelEventMgr;
  std::unique_ptr<StageEffects> m_effects;

  GameTimer m_delayOpenGateTimer;
  GameTimer m_resultExpTimer;
  GameTimer m_checkReliveTimer;
  uint32_t m_skillThatFelledHero = 0;
};

}  // namespace TzGame
