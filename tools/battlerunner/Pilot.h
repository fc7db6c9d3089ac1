// A player of modest skill, for tests and for tuning stages. He walks until he sees a foe, stands and strikes, and
// backs away from what comes close. He dodges no shot and minds no trap.
#pragma once

#include <cstdint>
#include <optional>

namespace BattleCore {
class ActorEntity;
}

namespace BattleRunner {

class Pilot {
 public:
  // Once a tick: where to hold the stick, in hundredths of a degree; nothing to let it go. With no foe left he
  // makes for the middle gate.
  std::optional<uint16_t> Steer(BattleCore::ActorEntity& hero);

 private:
  int m_ticksSinceRetreat = 1'000;
};

}  // namespace BattleRunner
