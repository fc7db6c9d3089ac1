// One running battle: its ordered systems, its level logic, the record of its input and its check snapshot.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "BattleCore/kernel/battle/BattleRuntimeCheckSnap.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "QorFixLib/TSVector.h"
#include "QorFixLib/TSVector2.h"

namespace BattleCore {

class BattleContext;
class BattleGmMgr;
class BattleInput;
class BattleLevelLogic;
class BattleStep;
class BattleSystem;
class InputCmdDataSet;
class SkillDamageHelper;
class SkillShootUtil;

class Battle {
 public:
  explicit Battle(BattleContext& context);
  ~Battle();

  // Builds and starts the systems; destroys them again when one fails.
  bool Create();
  // The host keeps the input and the step alive until it has destroyed the battle.
  bool StartLevel(StartLevelParam startParam, BattleInput& input, BattleStep& step);
  void FixedUpdate(uint32_t frameId);
  // Adds the tick's commands to the record, unless they are in it.
  void RecordTick(uint32_t frameId);
  void Destroy();

  bool IsStartBattle() const;
  // Until the tick in which the battle is decided, if the start parameters ask for a record.
  bool IsRecording() const { return m_startParam.m_needRecordInputSet && !m_hasProcessBattleFin; }
  BattleContext& Context() const { return m_context; }
  BattleStep* Step() const { return m_step; }
  BattleGmMgr& GmMgr() const { return *m_gmMgr; }
  InputCmdDataSet& InputSet() const { return *m_inputSet; }
  uint32_t CurrFrameId() const { return m_currFrameId; }

  // Follows the battle until the tick in which it is decided, and stays as it was then.
  const BattleRuntimeCheckSnap& GetCurrSnap();

  // For the host's display only.
  float TimeFloat() const;
  bool Raycast(const TSVector2& origin, FP height, const TSVector2& direction, FP maxDistance, int32_t layerMask,
               TSVector& hitPoint, TSVector& hitNormal) const;

 private:
  template <class System>
  System* AddSystem();
  bool CallSystemInit();
  void TakeModeFromStartParam();
  bool DoStartLevel();
  void ProcessBattleFin();

  BattleContext& m_context;
  StartLevelParam m_startParam;
  std::vector<std::unique_ptr<BattleSystem>> m_listSystem;
  std::unique_ptr<SkillDamageHelper> m_damageHelper;
  std::unique_ptr<SkillShootUtil> m_shootUtil;
  std::unique_ptr<BattleLevelLogic> m_logic;
  std::unique_ptr<InputCmdDataSet> m_inputSet;
  BattleGmMgr* m_gmMgr = nullptr;
  BattleStep* m_step = nullptr;
  BattleRuntimeCheckSnap m_snap;
  uint32_t m_currFrameId = 0;
  bool m_hasProcessBattleFin = false;
  bool m_destroyed = false;
};

}  // namespace BattleCore
