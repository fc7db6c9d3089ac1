// The blackboard of one battle, through which all its objects reach the clock, the dice, the systems and the mode.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>

#include "BattleCore/kernel/battle/BattleKinds.h"
#include "BattleCore/kernel/battle/BattleStore.h"
#include "BattleCore/kernel/entity/EntityVisualFactory.h"
#include "QorFixLib/FP.h"
#include "QorFixLib/TSRandom.h"

namespace BattleCore {

class ActorEntityMgr;
class Battle;
class BattleContextGlobalAttr;
class BattleInput;
class BattleLevel;
class BattleLevelLogic;
class BulletMgr;
class FTimerMgr;
class IBattleCoreDriver;
class MoveAgentMgr;
class SkillDamageHelper;
class SkillShootUtil;
struct CustomBossParam;
struct GuardBlitzStartParam;
struct HellMonsterExtAddParam;
struct WorldBossParam;
struct WuXingBossParam;
struct XianYuanStartParam;

namespace Physics2D {
class PhyWorld;
}

class BattleContext : public BattleStore {
 public:
  BattleContext(int32_t ticksPerSecond, int32_t randSeed, int64_t monsterWeakenHpRatio);
  ~BattleContext();
  BattleContext(const BattleContext&) = delete;
  BattleContext& operator=(const BattleContext&) = delete;

  // The host's driver, one for the process. Throws GameError while none is registered.
  static IBattleCoreDriver& Driver();
  static void SetDriver(IBattleCoreDriver& driver);

  uint32_t AllocNextSkillGID() { return m_nextSkillGID++; }

  // 1 unless the start parameters say otherwise.
  int32_t GuardBlitzDifficult() const;

  // Logs an error after which this battle may no longer agree with another run of it.
  void Fault(std::string_view reason);
  bool IsFaulted() const { return m_faulted; }

  const int32_t fps;
  const FP deltaTime;
  FP time;  // of the running tick: deltaTime times its number

  const int32_t randomSeed;
  TSRandom random;
  const FP monsterWeakHpRatio;

  BattleKinds kinds;
  EntityVisualFactory visualFactory;
  const std::unique_ptr<Physics2D::PhyWorld> world;
  std::unique_ptr<Battle> battle;

  // Owned by the battle.
  BattleContextGlobalAttr* globalAttr = nullptr;
  FTimerMgr* timerMgr = nullptr;
  BattleLevel* battleLevel = nullptr;
  ActorEntityMgr* actorMgr = nullptr;
  MoveAgentMgr* agentMgr = nullptr;
  SkillDamageHelper* damageHelper = nullptr;
  SkillShootUtil* shootUtil = nullptr;
  BulletMgr* bulletMgr = nullptr;
  BattleLevelLogic* logic = nullptr;  // null until the logic's own start has succeeded

  BattleInput* input = nullptr;  // owned by the host

  bool IsSkillEditor = false;
  bool IsPvpBattle = false;
  bool IsMiJingBattle = false;
  bool IsGuardBlitzBattle = false;
  bool IsHellLevel = false;
  bool IsBattleFinish = false;     // set by the level logic when the battle is decided
  bool isStepDebugBattle = false;  // set by the host on a battle that only runs to be compared with another

  // The parts of the battle's start parameters that belong to a mode; null in every other mode.
  const XianYuanStartParam* m_xianYuanStartParam = nullptr;
  const WorldBossParam* m_worldBossParam = nullptr;
  const CustomBossParam* m_customBossParam = nullptr;
  const WuXingBossParam* m_wuxingBossParam = nullptr;
  const GuardBlitzStartParam* m_guardBlitzStartParam = nullptr;
  const HellMonsterExtAddParam* m_hellMonsterExtAddParam = nullptr;

 private:
  uint32_t m_nextSkillGID = 1;
  bool m_faulted = false;
};

}  // namespace BattleCore
