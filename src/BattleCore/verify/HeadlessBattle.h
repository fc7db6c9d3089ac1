// A battle that nobody watches, stepped by hand: the server's replay of a stage, or the shadow of a live one.
#pragma once

#include <memory>

#include "BattleCore/kernel/battle/BattleStep.h"

namespace net {
struct CSBattleLevelStartParam;
}

namespace BattleCore {

class BattleInput;
struct StartLevelParam;

class HeadlessBattle {
 public:
  // Takes tick rate, seed and weakening ratio from the record.
  explicit HeadlessBattle(const net::CSBattleLevelStartParam& record);
  ~HeadlessBattle();

  // The input must outlive this. After a failure only Context() may be called.
  bool Start(StartLevelParam startParam, BattleInput& input);
  void Tick() { m_step.StepNext(); }

  BattleContext& Context() const { return *m_context; }
  Battle& Core() const;

 private:
  BattleStep m_step;
  std::unique_ptr<BattleContext> m_context;
};

}  // namespace BattleCore
