// Owns the one running battle of the core: makes it, steps it in every frame, and passes the player's commands to it.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "Engine/Math/Vector.h"
#include "GameLogic/app/BaseLogicSys.h"

namespace BattleCore {
class ActorEntity;
class Battle;
class BattleClient;
class BattleRuntimeInput;
struct StartLevelParam;
enum class BattleClientStatus : int32_t;
enum class SendCmdResult : uint8_t;
}  // namespace BattleCore

namespace net {
struct CSBattleLevelStartParam;
struct CSBattlePackData;
struct CSBattlePlayerRunCheckData;
struct PvpBattleResult;
}  // namespace net

namespace TzGame {

class BattleCoreDriver;
struct LevelEntry;
struct RunningBattle;
enum class CmdReliveType : uint8_t;
struct TextId;

class BattleCoreSys : public BaseLogicSys<BattleCoreSys> {
 public:
  BattleCoreSys();
  ~BattleCoreSys();

  bool OnInit() override;
  void OnUpdate() override;
  void OnLateUpdate() override;

  // Replaces the running battle. The entry gives the seed, and whether it is played alone, on the relay or as a replay.
  bool InitBattle(BattleCore::StartLevelParam param, const LevelEntry& entry);
  // May be called from within a tick.
  void DestroyBattle();
  // From the next battle on, a shadow battle runs beside it and is compared with it after every tick.
  void SetStepDebug(bool stepDebug) { m_stepDebug = stepDebug; }
  uint32_t ShadowAgreedTickCount() const;

  // Null without a battle.
  BattleCore::Battle* CurrentBattle() const;
  const BattleCore::StartLevelParam* GetStartParam() const;
  BattleCore::ActorEntity* GetCurrCtrlEntity() const;
  // Also without a battle.
  bool IsCurrBattleFinish() const;
  float GetBattleTime() const;
  uint32_t GetFrameID() const;
  int BattleFps() const;
  // Whether the hero has yet to answer that offer of the battle's own.
  bool IsSkillOfferOpen(uint32_t eventGid) const;
  // Fills what the server needs to verify the running battle.
  bool FillCSLevelStartParam(net::CSBattleLevelStartParam& startParam, net::CSBattlePackData& inputData,
                             net::CSBattlePlayerRunCheckData& checkData, int& totalMoveFrame) const;
  // The players of a ranked battle in the order of their places.
  bool FillCSPvpBattleResult(net::PvpBattleResult& result) const;

  // The player's commands (BattleCoreSysCommands.cpp). Without a battle or a hero, and in a replay, they do nothing.
  void SetRuntimeInput(bool touch, Engine::Vector2 direction = {});
  void UseSkill(uint32_t skillId);
  void UseLingQiSkill(uint32_t skillId);
  void UseLongHunSkill();
  void SummonPet();
  void UseBianShen(uint32_t bianShenType);
  void RelivePlayer(CmdReliveType reliveType);
  // False when the line is not ready to take it.
  bool SelectRandomSkill(uint32_t eventGid, int skillId);
  void UpdateWorldBossHP(int currHP, int hpCount);
  void SendBattleGm(const std::string& line);
  // In hundredths of a degree, counter-clockwise from the x axis.
  static uint16_t GetDegree100(Engine::Vector2 direction);

  // Onto the GM console, while that is open.
  static void ShowGmText(const std::string& text);

  // The relay's figures; 0 in any other battle.
  bool IsInRelayBattle() const { return RelayClient() != nullptr; }
  uint32_t DelayFrameCount() const;
  int FrameCountInQueue() const;
  int SmoothWindowCount() const;
  // The milliseconds by which the smoothing holds frames back.
  int BattlePing() const;
  BattleCore::BattleClientStatus ClientStatus() const;
  int64_t SendBattleSize() const;
  int64_t RecvBattleSize() const;
  // The battle is racing through frames that it has missed.
  bool IsTraceReadyStatus() const;

 private:
  const BattleCore::BattleClient* RelayClient() const;
  BattleCore::BattleRuntimeInput* Input() const;
  // Null unless he can be given commands.
  BattleCore::ActorEntity* CommandedHero() const;
  BattleCore::ActorEntity* HeroAbleToFight(TextId tipWhenFinished) const;
  // The same, but null while a move that he has paid for waits to begin: the next would take its place.
  BattleCore::ActorEntity* HeroFreeForMove(TextId tipWhenFinished) const;
  void NoteMove(BattleCore::SendCmdResult result, bool isPaidAtTap) const;
  void CheckStatusAudio();

  std::unique_ptr<BattleCoreDriver> m_driver;
  std::shared_ptr<RunningBattle> m_running;
  bool m_stepDebug = false;
  bool m_lastIsTraceReadyStatus = false;
};

}  // namespace TzGame
