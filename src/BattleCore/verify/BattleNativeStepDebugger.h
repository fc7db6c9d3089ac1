// Two guards of the determinism on which the server's check rests: a shadow battle that runs beside the live one from
// nothing but what the server would get, and the verdict on a replay.
#pragma once

#include <cstdint>
#include <memory>

#include "GameProto/net/CSBattleCheckResult.h"

namespace net {
struct CSBattlePlayerRunCheckData;
}

namespace BattleCore {

class Battle;
class InputCmdDataSet;
struct StartLevelParam;

class BattleNativeStepDebugger {
 public:
  BattleNativeStepDebugger();
  ~BattleNativeStepDebugger();

  // `startParam` is what the live battle was started with. A failure is logged, and leaves no shadow battle.
  void Init(const Battle& battle, const StartLevelParam& startParam);
  // The live step's late-step action. Logs where the two battles differ.
  void StepNext(const Battle& mainBattle, uint32_t frameId);
  // The ticks after which both battles were the same.
  uint32_t AgreedTickCount() const { return m_agreedTickCount; }

  // The server also replays stages that were given up; that they end undecided is no error there.
  enum class Undecided { IsLogged, IsUsual };

  // Judges a replayed battle against what its player reported, and logs the first difference.
  static net::CSBattleCheckResult CheckResult(Battle& battle, const InputCmdDataSet& inputDataSet,
                                              const net::CSBattlePlayerRunCheckData& checkData,
                                              Undecided undecided = Undecided::IsLogged);

 private:
  struct Shadow;

  std::unique_ptr<Shadow> m_shadow;
  bool m_stepLastFrame = false;
  uint32_t m_agreedTickCount = 0;
};

}  // namespace BattleCore
